/*
 * Checks whether a map can be played by running named checks from two tables: those in once run a
 * single time for the scene, those in inEachMode again for each game mode. Run sorts the words
 * into checks and wishes, builds one Trial and hands it to the checks, which print their own rows.
 * Prepare sets up the engine for this and for other benches, and must come before a scene is
 * opened.
 */
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;

/// <summary>
/// Whether a map is fit to be played: <c>battles SCENE [CHECK ...] [mode=1,20] [seeds=10] [pistol]</c>. Without a check all but the
/// triangles run, without a mode all that the scene holds; with "pistol" the player declines the starting bonus.
/// </summary>
static class BattlesBench
{
    static readonly Dictionary<string, Action<Trial>> inEachMode = new()
    {
        ["markers"] = GroundChecks.Markers, ["start"] = FightChecks.Start, ["open"] = FightChecks.InTheOpen, ["wins"] = FightChecks.Wins,
        ["hunt"] = FightChecks.Hunt, ["soak"] = FightChecks.Soak,
        ["comrades"] = FightChecks.Comrades, ["idle"] = FightChecks.Idle,
    };

    static readonly Dictionary<string, Action<Trial>> once = new()
    {
        ["load"] = SpeedChecks.Load, ["houses"] = GroundChecks.Houses, ["ways"] = GroundChecks.WaysOut, ["frames"] = SpeedChecks.Frames,
        ["memory"] = SpeedChecks.Memory, ["triangles"] = SpeedChecks.Triangles,
    };

    /// <summary>Every map that the menu's Play offers.</summary>
    public static void Run()
    {
        Prepare();
        // The menu is loaded so that its UIMap objects can be asked for their scenes. The names
        // are copied to a list before Run replaces the menu with other scenes.
        Scenes.Load("MainMenu_Pellan");
        Loop.Frame(0.02);
        var scenes = World.AllLoaded<UIMap>().SelectMany(x => x.locations).Select(x => x.sceneName).Distinct().ToList();
        foreach (string scene in scenes) Run(scene, []);
    }

    public static void Run(string scene, string[] words)
    {
        var checks = words.Where(x => !x.Contains('=') && x != "pistol").ToList();
        // An unknown word stops the run before anything is loaded, so a misspelt check cannot pass
        // as one that found nothing.
        if (checks.Exists(x => !once.ContainsKey(x) && !inEachMode.ContainsKey(x)))
        {
            Console.WriteLine($"The checks are: {string.Join(", ", inEachMode.Keys.Concat(once.Keys))}.");
            return;
        }
        if (checks.Contains("triangles") && !Window.Open("Bench", 320, 180, offscreen: true)) return;
        Prepare();
        // The triangles need the window opened above, so they run only when named.
        bool IsWanted(string check) => checks.Count == 0 ? check != "triangles" : checks.Contains(check);
        var wishes = new Wishes(words);

        var trial = new Trial(scene, GameMode.NotSet, wishes.Number("seeds", 10), !words.Contains("pistol"));
        Head(scene);
        foreach (var (name, check) in once)
            if (IsWanted(name)) check(trial);
        // Modes may be given by number or by name. Each check gets a copy of the trial with the
        // mode set, and the shared one stays unchanged.
        if (inEachMode.Keys.Any(IsWanted))
            foreach (var mode in wishes["mode"]?.Split(',').Select(Enum.Parse<GameMode>) ?? trial.Modes())
            {
                Console.WriteLine($"{mode} ({(int)mode})");
                foreach (var (name, check) in inEachMode)
                    if (IsWanted(name)) check(trial with { Mode = mode });
            }
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    public static void Prepare()
    {
        Graphics.On = false;
        // Prepare is called by many runs in one process. Removing the handler first keeps it from
        // being added twice and printing each error twice.
        Log.Written -= PrintError;
        Log.Written += PrintError;
        Physics.WarmUp();                       // as the game does while it loads
    }

    static void PrintError(LogLevel level, string text)
    {
        if (level == LogLevel.Error && Log.Errors + Log.Exceptions < 20) Remark(text);
    }
}
