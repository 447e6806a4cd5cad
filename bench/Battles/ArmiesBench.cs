/*
 * Plays rounds between teams of bots on a map and watches or plays the sniper levels, to show
 * whether the map suits them. Run with a scene picks the checks from the words given, or from
 * whether sniper levels use that scene. Each check seeds and loads its own match through one of
 * the two Open methods, then drives the game frame by frame and prints rows with a target. The
 * checks share the game's static state, such as MapDef and Player, so they must run one after
 * another.
 */
using System.Diagnostics;
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>
/// Whether a map is fit for team rounds or for the sniper: <c>armies SCENE [rounds] [speed] [sniper] [wins] [seeds=20] [size=8]</c>.
/// Without a check those run that suit the scene. The size is the number of bots on each side of a round.
/// </summary>
static class ArmiesBench
{
    const int LargestTeam = 16, RoundSeconds = 300, SniperWatches = 60;
    const double Step = 0.02;

    /// <summary>The nine maps of the team rounds, and the sniper's five.</summary>
    public static void Run()
    {
        SniperLevels.ensureHasLevels();
        BattlesBench.Prepare();
        // A scene in both lists runs once. With no words given it then gets the sniper checks and
        // not the team checks, because it has levels.
        foreach (string scene in UICustomGame.aimMaps.Concat(SniperLevels.levels.Select(x => x.sceneName)).Distinct())
        {
            if (Content.Find("scenes", scene) != null) Run(scene, []);
            else Console.WriteLine($"{scene}: there is no such scene");
        }
    }

    public static void Run(string scene, string[] words)
    {
        BattlesBench.Prepare();
        SniperLevels.ensureHasLevels();
        var levels = SniperLevels.levels.FindAll(x => x.sceneName == scene);
        // A check that is named runs on any scene. One that is not named runs if it suits the
        // scene and no bare word was given: "seeds=5" keeps the default checks, while "speed
        // seeds=5" runs speed alone.
        bool IsWanted(string check, bool suits) => words.Contains(check) || suits && words.All(x => x.Contains('='));
        var wishes = new Wishes(words);

        Head(scene);
        if (IsWanted("rounds", levels.Count == 0)) Rounds(scene, wishes.Number("seeds", 20), wishes.Number("size", 8));
        if (IsWanted("speed", levels.Count == 0)) Speed(scene);
        if (IsWanted("sniper", levels.Count > 0)) Sniper(levels);
        if (IsWanted("wins", levels.Count > 0)) SniperWins(levels);
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    /// <summary>Soldiers near the camera look about more often, so the dead player lies on each side in turn.</summary>
    static void Rounds(string scene, int seeds, int size)
    {
        var (reds, blues, lengths) = (0, 0, new List<float>());
        for (int seed = 1; seed <= seeds; seed++)
        {
            // The player's side gets one more, because he is killed at once and the bots must then
            // be equal in number. With 20 seeds he lies ten times on each side.
            Open(scene, seed, seed % 2 == 0 ? AI_Team.Attackers : AI_Team.Defenders, size + 1, size);
            TestMatch.AwaitStart(takesBonus: false);
            Player.applyDamage(Immortal, null, null, DamageType.Impact);
            if (seed <= 2 && (Alive(AI_Team.Attackers).Count != size || Alive(AI_Team.Defenders).Count != size))
                Remark($"too few spawn points: {Alive(AI_Team.Attackers).Count} reds against {Alive(AI_Team.Defenders).Count} blues");
            while (IsUndecided()) Loop.Frame(Step);
            // The loop also ends after RoundSeconds. Such a round is named as open and left out of
            // the lengths and of both sides' wins.
            if (MapDef.roundsGameState != RoundsGameState.Finishing)
            {
                Remark($"seed {seed} is open: reds at {Places(AI_Team.Attackers)}; blues at {Places(AI_Team.Defenders)}");
                continue;
            }
            lengths.Add(MapDef.Singleton.timeSpentOnMap);
            // The sides are counted separately by who still lives, so a decided round with no
            // survivors adds to neither.
            if (Alive(AI_Team.Attackers).Count > 0) reds++;
            if (Alive(AI_Team.Defenders).Count > 0) blues++;
        }
        // For 20 seeds the targets are 18 decided rounds and 5 wins for each side, which leaves
        // room for chance but shows a map that favours one side.
        Row($"rounds: decided of {seeds}, {size} a side, within five minutes", lengths.Count, $"{seeds * 0.9:0.#}");
        Row("rounds: won by the reds (Attackers)", reds, $"{seeds / 4.0:0.#}");
        Row("rounds: won by the blues (Defenders)", blues, $"{seeds / 4.0:0.#}");
        if (lengths.Count > 0) Row("rounds: median seconds to the decision", lengths.Order().ElementAt(lengths.Count / 2), "");
    }

    /// <summary>The first minute of four full rounds; the first only warms up. The player looks on.</summary>
    static void Speed(string scene)
    {
        List<double> frames = [], searches = [], restarts = [];
        Open(scene, 1, AI_Team.Attackers, LargestTeam, LargestTeam);
        // Round 0 plays the scene as Open has just loaded it, and the three after it are restarts.
        // The times of round 0 are thrown away below.
        for (int round = 0; round < 4; round++)
        {
            var start = Stopwatch.GetTimestamp();
            if (round > 0) MapDef.restartCurrentScene();
            do Loop.Frame(Step);
            while (!MapDef.bGameReady || !TestMatch.IsAsked(MsgBoxType.StartingBonus));
            // Taken before the bonus question is answered, so it covers the restart and the frames
            // until the match is ready and asks.
            restarts.Add(Stopwatch.GetElapsedTime(start).TotalSeconds);
            // Set anew in each round, after the restart, so that the player draws no fire and
            // lives through the measured minute.
            Player.bNoTarget = true;
            Player.curHealth = Immortal;
            MessageBoxYesNoAd.Singleton.onClickedNo();
            // Drops the warm-up frames. This must come before the count is stored in first, or the
            // search frames of round 1 would be looked for past the start of the list.
            if (round == 1) frames.Clear();
            int first = frames.Count;
            while (IsUndecided() && MapDef.Singleton.timeSpentOnMap < 60) frames.Add(SpeedChecks.TimedFrame(1 / 60.0));
            // The soldiers begin their search for camp spots as the round opens, so the worst of
            // its first five frames stands for that load.
            searches.Add(frames.Skip(first).Take(5).Max());
        }
        // Leaves out round 0 and takes the median of the other three: 9, 3, 5, 4 becomes 3, 4, 5
        // and gives 4.
        static double Middle(List<double> ofEachRound) => ofEachRound.Skip(1).Order().ElementAt(1);
        frames.Sort();
        Row($"speed: median ms of a frame with {AITargetBase.ai_targets.Count} fighters", frames[frames.Count / 2], "2");
        Row($"speed: p99 ms; the worst had {frames[^1]:0}", frames[frames.Count * 99 / 100], "6");
        Row($"speed: ms of the frame in which all search among {CampSpot.campSpots.Count} spots", Middle(searches), "16");
        Row("speed: seconds to restart a round, without the fixed waits", Middle(restarts), "1");
    }

    /// <summary>He fires into the air, so that all go to where they will stay, and then only watches.</summary>
    static void Sniper(List<SniperLevelDef> levels)
    {
        int fit = 0;
        foreach (var level in levels)
        {
            Open(level, level.internalNumber);
            Player.curHealth = Immortal;
            // The people are counted before Unseen fires the shot and runs its minute, during
            // which some could die and spoil the count.
            var faults = SetUpFaults(level).Concat(Unseen().Select(x => $"one stays hidden, at last at {x.Object.Position:0}")).ToList();
            foreach (string fault in faults) Remark($"level {level.internalNumber}: {fault}");
            if (faults.Count == 0) fit++;
        }
        Row("sniper: levels with the right people, and every enemy in sight", fit, $"{levels.Count}");
    }

    /// <summary>With ordinary health. He never ducks, as a player would.</summary>
    static void SniperWins(List<SniperLevelDef> levels)
    {
        int won = 0;
        foreach (var level in levels)
        {
            Open(level, level.internalNumber);
            var match = new TestMatch();
            var outcome = match.Play(RoundSeconds);
            if (outcome == Outcome.Won) won++;
            Remark($"level {level.internalNumber}, {level.mode} of {level.numEnemies}: {outcome} after "
                + $"{MapDef.Singleton.timeSpentOnMap:0} s, harm {match.Harm}");
        }
        Row($"wins: levels of {levels.Count} that the test player wins", won, "");
    }

    /// <summary>
    /// Seed, difficulty and the cleared set-up come before the level is run, so that it starts
    /// under them. Other benches may pass their own seed and difficulty.
    /// </summary>
    public static void Open(SniperLevelDef level, int seed, int difficulty = Medium)
    {
        Rng.Seed(seed);
        Preferences.Set("Difficulty", difficulty);
        UIMainMenu.bWasEverMainMenuLoaded = true;
        MapDef.resetMatchSetUp();
        SniperLevels.runSniperLevel(level);
        TestMatch.AwaitStart(takesBonus: false);
        for (double time = 0; time < 1; time += Step) Loop.Frame(Step);         // until he holds the rifle
    }

    /// <summary>
    /// Gives an empty list if the numbers of living enemies and bystanders fit the mode. With
    /// numEnemies 5, EliminateTarget wants 1 and 4, SaveHumanShieldVictim 1 and 1 whatever the
    /// number, and other modes 5 and 0.
    /// </summary>
    static List<string> SetUpFaults(SniperLevelDef level)
    {
        var wanted = level.mode switch
        {
            SniperGameMode.EliminateTarget => (1, level.numEnemies - 1),
            SniperGameMode.SaveHumanShieldVictim => (1, 1),
            _ => (level.numEnemies, 0),
        };
        var found = (Alive(AI_Team.Military).Count, Alive(AI_Team.Peds).Count);
        return found == wanted ? [] : [$"enemies and bystanders are {found}, not {wanted}"];
    }

    /// <summary>Those whose head is not in the open for three seconds in the second half of his watch.</summary>
    static List<AITargetBase> Unseen()
    {
        // Holds the enemies alive at the start of the watch; later arrivals are not followed.
        var seenFor = Alive(AI_Team.Military).ToDictionary(x => x, _ => 0.0);
        AISoundEvents.onPlayerShoot(Player, Player.Object);
        for (double time = 0; time < SniperWatches; time += Step)
        {
            Loop.Frame(Step);
            foreach (var enemy in seenFor.Keys)
            {
                var head = enemy.getHeadPosOrOrigin();
                bool shows = Vector3.Distance(head, Eyes.Position) < Player.getZFar() && Eyes.IsInTheOpen(head, enemy.Object);
                // The first 30 s are for walking to their places and do not count. After that each
                // frame in view adds 0.02 s, so three seconds are about 150 frames, which need not
                // be in a row.
                if (shows && time > SniperWatches / 2) seenFor[enemy] += Step;
            }
        }
        // Those who died during the watch are left out, as they can no longer show themselves.
        return [.. seenFor.Keys.Where(x => x.bIsAlive && seenFor[x] < 3)];
    }

    /// <summary>
    /// The number for his own side includes the player. The settings are written after the reset,
    /// which could otherwise undo them, and before the load, so that the scene starts with them.
    /// </summary>
    static void Open(string scene, int seed, AI_Team side, int ours, int theirs)
    {
        Rng.Seed(seed);
        MapDef.resetMatchSetUp();
        (UIMainMenu.bWasEverMainMenuLoaded, MapDef.curMode, MapDef.chosenTeam) = (true, GameMode.TeamDeathMatch_Round, side);
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (ours, theirs);
        if (!Scenes.Load(scene)) throw new ArgumentException($"There is no scene {scene}");
    }

    static bool IsUndecided() => MapDef.roundsGameState == RoundsGameState.Active && MapDef.Singleton.timeSpentOnMap < RoundSeconds;
    /// <summary>
    /// The player is left out whether he lives or not, so the numbers are those of the bots alone.
    /// </summary>
    static List<AITargetBase> Alive(AI_Team team) => AITargetBase.ai_targets.FindAll(x => x.bIsAlive && x.team == team && x != Player);
    static string Places(AI_Team team) =>
        string.Join(" ", Alive(team).Select(x => $"{x.Object.Position:0}{(x.getWeapon() ? "" : " unarmed")}"));
}
