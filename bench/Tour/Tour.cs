/*
 * With a scene's name, Visit works out the games that can be played there, judges one drawn
 * picture if it is a map, and plays each game with each seed. Without a name, VisitAll starts this
 * same command in a process for each scene and adds up the lines they print. The two are tied
 * together by the words at the start of those lines. Play opens a game, feeds it random input
 * frame by frame, and opens it again whenever it has fallen back to the menu.
 */
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;

/// <summary>
/// Every scene in each of its modes, played with random input and drawn once: <c>tour [SCENE] [minutes=1] [seeds=1] [pictures=FOLDER]</c>.
/// A game is good when it gets ready and logs no error, a picture when it is neither blank nor black.
/// </summary>
static class Tour
{
    /// <summary>
    /// Tell begins its lines with these and VisitAll counts by them, so no other printed line may
    /// start with either.
    /// </summary>
    const string Good = "good", Failed = "FAILED";
    const float Frame = 0.02f;

    sealed record Game(string Scene, GameMode Mode, MissionSeason Season = MissionSeason.NotSet, SniperLevelDef Level = null)
    {
        public override string ToString() => $"{Scene} {Mode} {Level?.mode} {(Season == MissionSeason.Winter ? "in winter" : "")}".Trim();
    }

    static bool IsInMenu => Scenes.Active.Name == "MainMenu_Pellan";

    public static void Run() => Run([]);

    public static void Run(string[] words)
    {
        // The first word without an equals sign is the scene. Words such as seeds=3 alone lead to
        // all scenes, and are passed on to each.
        if (words.FirstOrDefault(x => !x.Contains('=')) is { } scene) Visit(scene, new(words));
        else VisitAll(words);
    }

    static void VisitAll(string[] words)
    {
        int good = 0, failed = 0;
        Series.SideBySide(Series.Scenes.Select(x => $"tour {x} {string.Join(' ', words)}"), told =>
        {
            // Several processes may end at once, hence the interlocked sums. A process that
            // crashed adds a line from Series that also begins with FAILED, and so counts as bad.
            Interlocked.Add(ref good, told.Split('\n').Count(x => x.StartsWith(Good)));
            Interlocked.Add(ref failed, told.Split('\n').Count(x => x.StartsWith(Failed)));
            Console.Write(told);
        });
        Console.WriteLine($"tour: {good} good, {failed} bad");
    }

    static void Visit(string scene, Wishes wishes)
    {
        bool draws = Window.Open("Tour", 320, 180, offscreen: true);
        BattlesBench.Prepare();
        var games = GamesOf(scene);
        // If no window could be opened the picture counts as failed, without an attempt to draw.
        if (scene.StartsWith("Map_")) Tell(draws && IsPicture(games[0], wishes["pictures"]), $"{scene} drawn");
        Window.Close();
        foreach (var game in games)
            for (int seed = 1; seed <= wishes.Number("seeds", 1); seed++)
            {
                // The first game answers for what loading and drawing have logged too. Later ones
                // answer for new faults alone: if 3 are there already, a game is good when there
                // are still 3 after it.
                int faults = game == games[0] && seed == 1 ? 0 : Log.Errors + Log.Exceptions;
                Tell(Play(game, seed, wishes.Number("minutes", 1) * 60) && Log.Errors + Log.Exceptions == faults, $"{game}, seed {seed}");
            }
    }

    static void Tell(bool good, string what) => Console.WriteLine($"{(good ? Good : Failed)} {what}");

    /// <summary>The scene's own modes, and those that the menu plays on it by other ways.</summary>
    static List<Game> GamesOf(string scene)
    {
        Scenes.Load(scene);
        Loop.Frame(Frame);
        if (!MapDef.Singleton) return [new(scene, GameMode.NotSet)];
        SniperLevels.ensureHasLevels();
        // One level for each mode is enough, however many the scene has.
        var levels = SniperLevels.levels.Where(x => x.sceneName == scene).DistinctBy(x => x.mode).ToList();
        var own = MapDef.Singleton.forcedGameMode;
        var modes = own == GameMode.KestroveArena ? [own] : new Trial(scene, GameMode.NotSet, 1, false).Modes();
        if (own == GameMode.ArenaDeathmatch) modes.Add(GameMode.ArenaPlayerVersusAll);
        // The plain sniper mode is dropped when there are levels, because these are added below
        // with their season and definition. Three modes with the sniper's among them and two
        // levels give four games, apart from a winter one.
        List<Game> games = [.. modes.Where(x => x != GameMode.SniperGame || levels.Count == 0).Select(x => new Game(scene, x))];
        if (own == GameMode.FrontlineAttack) games.Add(new(scene, own, MissionSeason.Winter));
        return [.. games, .. levels.Select(x => new Game(scene, GameMode.SniperGame, x.season, x))];
    }

    static bool Open(Game game)
    {
        // Keys held when the last game ended would otherwise still be down in this one.
        Input.ReleaseAll();
        if (game.Level != null) SniperLevels.runSniperLevel(game.Level);
        else
        {
            // Mode and season are set before the scene loads, so that they are in place when its
            // objects start.
            TestMatch.SetUp(game.Mode);
            MapDef.curSeason = game.Season;
            Scenes.Load(game.Scene);
        }
        // Neither a developer's scene without a game nor the animals' arena ever calls itself ready.
        bool waits = game.Mode is not (GameMode.NotSet or GameMode.KestroveArena);
        // At least 100 frames, or 2 s of game time, and up to 500 while a game that should get
        // ready has not.
        for (int i = 0; i < 100 || i < 500 && waits && !MapDef.bGameReady; i++) Loop.Frame(Frame);
        if (waits && !MapDef.bGameReady) Remark($"{game} does not get ready; the scene is {Scenes.Active.Name}");
        return !waits || MapDef.bGameReady;
    }

    static bool Play(Game game, int seed, float seconds)
    {
        // Seeded before the game opens, so that loading draws from the same numbers. The hands
        // have a generator of their own with the same seed.
        Rng.Seed(seed);
        if (!Open(game)) return false;
        var hands = new RandomHands(seed);
        for (float time = 0; time < seconds; time += Frame)
        {
            hands.Act(Frame);
            Loop.Frame(Frame);
            // A finished or abandoned game is started again and the clock runs on. The frames
            // spent on opening are not counted.
            if (IsInMenu && !Open(game)) return false;
        }
        return true;
    }

    /// <summary>What the player sees first, without the interface: that alone would pass for a picture.</summary>
    static bool IsPicture(Game game, string folder)
    {
        Open(game);
        // Canvases that belong to the world stay, as they are part of the view.
        foreach (var canvas in World.All<Canvas>()) canvas.Enabled = canvas.InWorld;
        Graphics.On = true;
        if (folder != null) Graphics.Screenshot(Path.Combine(Directory.CreateDirectory(folder).FullName, $"{game.Scene}.png"));
        Graphics.Draw();
        Graphics.On = false;
        // One colour channel, the second byte of a pixel, stands for the brightness.
        var greens = Array.ConvertAll(Gpu.ReadPixels(Screen.Width, Screen.Height), x => (int)(x >> 8 & 0xff));
        Array.Sort(greens);
        // The values a tenth from either end, so that a few stray pixels decide nothing. Of 57,600
        // pixels these are numbers 5,760 and 51,840.
        int dark = greens[greens.Length / 10], bright = greens[greens.Length * 9 / 10];
        // The first test rejects black and the second a single colour: an even 120 is bright
        // enough, but its difference is 0.
        return bright > 30 && bright - dark > 15;
    }
}
