/*
 * Fills the controls of the options window from Settings and writes each change back through a
 * listener. The three fill overloads do this for drop-downs, sliders and toggles: value first,
 * listener second. Full screen is the exception, because it lives in Window and is read again
 * whenever the component is enabled. Some rows are hidden at the end, depending on the device and
 * the project.
 */
namespace Pellan.Game;

/// <summary>The options window. Every change counts and is stored at once; there is nothing to confirm.</summary>
public class UIOptions : Component
{
    /// <summary>
    /// What is stored is a number and not the name, so a new order here would change the meaning of
    /// choices already stored.
    /// </summary>
    static readonly string[] difficulties = ["Easy", "Medium", "Hard"], inputModes = ["Screen", "Joypad"];

    public DropDown ddQuality;
    public DropDown ddDifficulty;
    /// <summary>How fingers move.</summary>
    public DropDown ddModeMove;
    /// <summary>How fingers aim.</summary>
    public DropDown ddModeAim;
    /// <summary>The rows that mean something on phones alone.</summary>
    public SceneObject phoneRows;
    /// <summary>Look speed.</summary>
    public Slider sSens;
    public Slider sGuiScale;
    public Toggle tgAutoAim;
    public Toggle tgShowEnemyHealthBars;
    public Toggle tgGameEventsText;
    public Toggle tgGrass;
    public Toggle tgFullScreen;

    /// <summary>The controls get their values before anybody listens: to open the window changes nothing.</summary>
    public override void OnCreate()
    {
        phoneRows.setVisibleSafe(Input.IsPhone);
        fill(ddDifficulty, difficulties, Settings.getDifficulty(), Settings.setDifficulty);
        fill(ddQuality, Quality.Levels.Select(x => x.Name), Settings.getQuality(), x =>
        {
            // applyQualityChange takes no argument, so the level is stored before it is called.
            Settings.setQuality(x);
            Settings.applyQualityChange();
        });
        fill(ddModeAim, inputModes, Settings.getInputModeAim(), Settings.setModeAim);
        fill(ddModeMove, inputModes, Settings.getInputModeMove(), Settings.setModeMove);
        fill(sSens, 0.5f, 5.5f, Settings.getSens(), Settings.setSens);
        fill(sGuiScale, 0.8f, 1.5f, Settings.getGUIScale(), Settings.setGUIScale);
        fill(tgAutoAim, Settings.getAutoAim(), Settings.setAutoAim);
        fill(tgShowEnemyHealthBars, Settings.getShowHealthBars(), Settings.setShowHealthBars);
        fill(tgGameEventsText, Settings.getShowGameEventsText(), Settings.setShowGameEventsText);
        fill(tgGrass, Settings.getGrass(), Settings.setGrass);
        tgFullScreen.setVisibleSafe(!Input.IsPhone);
        if (tgFullScreen) tgFullScreen.Changed += static on => Window.FullScreen = on;
        // The three rows are hidden after they were filled. Their settings keep the stored values,
        // and the player merely cannot change them here.
        if (!CurrentProjectName.hasFewerOptions()) return;
        setSettingAutoAimVisible(false);
        setSettingHealthbarsVisible(false);
        setSettingGrassVisible(false);
    }

    /// <summary>Keys change it as well.</summary>
    public override void OnEnable()
    {
        // If this raises Changed, the listener writes back the value just read from the window.
        if (tgFullScreen) tgFullScreen.On = Window.FullScreen;
    }

    [Operation] public void onClickedClose() => Object.SetActive(false);

    public void setSettingAutoAimVisible(bool b) => tgAutoAim.setVisibleSafe(b);
    public void setSettingHealthbarsVisible(bool b) => tgShowEnemyHealthBars.setVisibleSafe(b);
    public void setSettingGrassVisible(bool b) => tgGrass.setVisibleSafe(b);

    static void fill(DropDown control, IEnumerable<string> options, int value, Action<int> store)
    {
        // A layout may leave a control out. Its setting is then neither shown nor changed here.
        if (!control) return;
        control.SetOptions(options);
        control.Value = value;
        control.Changed += store;
    }

    static void fill(Slider control, float min, float max, float value, Action<float> store)
    {
        // The range is assigned before the value, left to right, so the value meets its own limits
        // and not those the slider had before.
        if (!control) return;
        (control.Min, control.Max, control.Value) = (min, max, value);
        control.Changed += store;
    }

    static void fill(Toggle control, int value, Action<int> store)
    {
        if (!control) return;
        // Switches are stored as numbers: 1 is on, and another number shows as off. The listener
        // turns the state back into 1 or 0.
        control.On = value == 1;
        control.Changed += on => store(on ? 1 : 0);
    }
}
