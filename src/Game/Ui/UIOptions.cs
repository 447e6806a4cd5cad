namespace Pellan.Game;

/// <summary>The options window. Every change counts and is stored at once; there is nothing to confirm.</summary>
public class UIOptions : Component
{
    static readonly string[] difficulties = ["Easy", "Medium", "Hard"], inputModes = ["Screen", "Joypad"];

    public DropDown ddQuality, ddDifficulty;
    /// <summary>How fingers move and aim.</summary>
    public DropDown ddModeMove, ddModeAim;
    /// <summary>The rows that mean something on phones alone.</summary>
    public SceneObject phoneRows;
    public Slider sSens, sGuiScale, sVolume;
    public Toggle tgAutoAim, tgShowEnemyHealthBars, tgGameEventsText, tgGrass, tgFullScreen;

    /// <summary>The controls get their values before anybody listens: to open the window changes nothing.</summary>
    public override void OnCreate()
    {
        if (phoneRows) phoneRows.SetActive(Input.IsPhone);
        Fill(ddDifficulty, difficulties, Settings.getDifficulty(), Settings.setDifficulty);
        Fill(ddQuality, Quality.Levels.Select(x => x.Name), Settings.getQuality(), x =>
        {
            Settings.setQuality(x);
            Settings.applyQualityChange();
        });
        Fill(ddModeAim, inputModes, Settings.getInputModeAim(), Settings.setModeAim);
        Fill(ddModeMove, inputModes, Settings.getInputModeMove(), Settings.setModeMove);
        Fill(sSens, 0.5f, 5.5f, Settings.getSens(), Settings.setSens);
        Fill(sGuiScale, 0.8f, 1.5f, Settings.getGUIScale(), Settings.setGUIScale);
        Fill(sVolume, 0, 1, Settings.getVolume(), Settings.setVolume);
        Fill(tgAutoAim, Settings.getAutoAim(), Settings.setAutoAim);
        Fill(tgShowEnemyHealthBars, Settings.getShowHealthBars(), Settings.setShowHealthBars);
        Fill(tgGameEventsText, Settings.getShowGameEventsText(), Settings.setShowGameEventsText);
        Fill(tgGrass, Settings.getGrass(), Settings.setGrass);
        Show(tgFullScreen, !Input.IsPhone);
        if (tgFullScreen) tgFullScreen.Changed += static on => Window.FullScreen = on;
    }

    /// <summary>Keys change it as well.</summary>
    public override void OnEnable()
    {
        if (tgFullScreen) tgFullScreen.On = Window.FullScreen;
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);

    public void setSettingAutoAimVisible(bool b) => Show(tgAutoAim, b);
    public void setSettingHealthbarsVisible(bool b) => Show(tgShowEnemyHealthBars, b);
    public void setSettingGrassVisible(bool b) => Show(tgGrass, b);

    static void Show(Toggle toggle, bool visible)
    {
        if (toggle) toggle.Object.SetActive(visible);
    }

    static void Fill(DropDown control, IEnumerable<string> options, int value, Action<int> store)
    {
        if (!control) return;
        control.SetOptions(options);
        control.Value = value;
        control.Changed += store;
    }

    static void Fill(Slider control, float min, float max, float value, Action<float> store)
    {
        if (!control) return;
        (control.Min, control.Max, control.Value) = (min, max, value);
        control.Changed += store;
    }

    static void Fill(Toggle control, int value, Action<int> store)
    {
        if (!control) return;
        control.On = value == 1;
        control.Changed += on => store(on ? 1 : 0);
    }
}
