namespace Pellan.Game.Tests;

/// <summary>A test that runs frames of the game and reads what it says.</summary>
public abstract class GameTest : IDisposable
{
    protected readonly List<string> log = [];

    /// <summary>Before anything reads a setting: the player's own coins and options are none of the tests' business.</summary>
    [System.Runtime.CompilerServices.ModuleInitializer]
    internal static void BeforeAnyTest()
    {
        App.Simulated = true;
        ComponentTypes.Register(typeof(MapDef).Assembly);
    }

    protected GameTest()
    {
        BeginAnew();
        Log.Written += Write;
    }

    public virtual void Dispose()
    {
        Input.ReleaseAll();
        Frames();
        Log.Written -= Write;
        Assert.DoesNotContain(log, x => x.StartsWith("Error") && x.Contains("Exception"));
        foreach (var scene in Scenes.Open.ToArray())
            while (scene.Roots.Count > 0) DestroyNow(scene.Roots[^1]);
    }

    /// <summary>
    /// Every test finds the game as after its first start, so that it plays the same alone and among the others. Whatever a test
    /// changes for the whole program is put back here, and nowhere else.
    /// </summary>
    static void BeginAnew()
    {
        Rng.Seed(1);
        Time.StartAnew();
        (Input.IsPhone, Input.CursorLocked, DebugLines.On, Sky.Current) = (false, false, false, Sky.Find("Noon"));

        Preferences.DeleteAll();
        Preferences.Set("AgreedGDPR", 1);
        Settings.onGameStart();
        SaveLoad_Slots.deleteAllSaveSlots();

        CurrentProjectName.current = ProjectName.ProjPellan;
        UIMainMenu.bWasEverMainMenuLoaded = PauseState.bPaused = UITargetArrow.bVisible = false;
        MapDef.resetMatchSetUp();
        (MapDef_Kestrove.arenaType, MapDef_Kestrove.arenaSize) = (ShapeType.CircleInCircle, 10);
        MyAdsLib.baseNormalAdChance = -1;
        HiddenScenes.list.Clear();
        GenericEvents.resetEventHandlers();

        // In editions with a wanted level, even its end changes how the soldiers regard the player.
        WantedLevel.wantedLevel = WantedLevel.killedPoliceWithCurrentLevel = 0;
        TeamRelations.setRelation(AI_Team.Military, AI_Team.Player, TeamRelation.Enemy);
        TeamRelations.setRelation(AI_Team.Police, AI_Team.Player, TeamRelation.Neutral);
    }

    void Write(LogLevel level, string text) => log.Add($"{level}: {text}");

    /// <summary>Opens a scene and lets it run its first frames.</summary>
    protected static void OpenAndRun(string scene)
    {
        Assert.True(Scenes.Load(scene));
        Frames(3);
    }

    /// <summary>Opens a map and waits until the player can act, past the question that every game begins with.</summary>
    protected static void Play(string map)
    {
        UIMainMenu.bWasEverMainMenuLoaded = false;          // the map's own mode counts, whatever the test has played before
        Assert.True(Scenes.Load(map));
        Frames();
        for (int i = 0; i < 500 && !(MapDef.bGameReady && MessageBoxYesNoAd.isVisible()); i++) Frames();
        MessageBoxYesNoAd.Singleton.onClickedNo();
    }

    /// <summary>Starts the program and clicks through the menu until the mission's scene is open.</summary>
    protected static void StartMission(string scene)
    {
        Scenes.Load("MainMenu");
        Frames(30);
        ChooseMission(scene);
        for (int i = 0; i < 100 && Scenes.Active.Name != scene; i++)
        {
            Rng.Seed(1);                        // what the menu has drawn changes nothing in the game
            Frames();
        }
        Assert.Equal(scene, Scenes.Active.Name);
    }

    /// <summary>In the open menu.</summary>
    protected static void ChooseMission(string scene)
    {
        Click("btnPlay");
        Click("tabMissions");
        var missions = World.Find("Missions").Get<UIMap>();
        for (int i = 0; i < 40 && missions.locations[missions.curLocation].sceneName != scene; i++) Click("btnNext");
        Click("btnPlayNext");
    }

    protected static void Click(string name)
    {
        var target = World.Find(name);
        Assert.True(target, $"{name} cannot be seen");
        Drag(target, 0);
    }

    protected static void Clicks(params string[] names)
    {
        foreach (string name in names) Click(name);
    }

    /// <summary>Presses an element in its middle and lets it go so many of its widths further to the right.</summary>
    protected static void Drag(SceneObject target, float widths)
    {
        var from = target.UiRect.Center;
        Input.Post(InputEvent.Pointer(from));
        Input.Post(InputEvent.Down("MouseLeft"));
        Frames();
        float way = target.UiRect.Size.X * target.WorldScale.X * widths;
        if (way != 0) Input.Post(InputEvent.Pointer(from + System.Numerics.Vector2.UnitX * way));
        Frames();
        Input.Post(InputEvent.Up("MouseLeft"));
        Frames();
    }

    protected static void Key(string name)
    {
        Input.Post(InputEvent.Down(name));
        Frames();
        Input.Post(InputEvent.Up(name));
        Frames();
    }

    protected static void Frames(int count = 1, double seconds = 0.02)
    {
        for (int i = 0; i < count; i++) Loop.Frame(seconds);
    }
}
