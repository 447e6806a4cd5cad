/*
 * Measures frame times and soldier faults in an arena of seven computer fighters and the player,
 * then plays duels at three difficulties. Each arena match opens a Trial, is restarted with its
 * own settings, and is then played by a TestPlayer whose frame callback times each frame and asks
 * a SoldierWatch about the fighters. Duel does not call BattlesBench.Prepare itself, so the arena
 * run must come before it.
 */
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>What an arena of eight costs and how it plays, and how the duel goes: <c>arenas [SCENE]</c>.</summary>
static class ArenasBench
{
    const int Fighters = 7, FramesASecond = 60, WarmUpSeconds = 20, Seconds = 300, Duels = 10;

    public static void Run()
    {
        Run("Map_Arena_1");
        foreach (int difficulty in new[] { Easy, Medium, Hard }) Duel(difficulty);
    }

    public static void Run(string scene)
    {
        BattlesBench.Prepare();
        Head(scene);
        Match(new(scene, GameMode.ArenaDeathmatch, 1, true));
        Match(new(scene, GameMode.ArenaPlayerVersusAll, 1, true));
    }

    static void Match(Trial trial)
    {
        trial.Open();
        (MapDef.setting_enemiesCount, MapDef.setting_timeLeft) = (Fighters, WarmUpSeconds + Seconds);
        // The scene is already open, so the restart begins a match with the count and time just
        // set. The fighters are listed after it.
        MapDef.restartCurrentScene();
        TestMatch.AwaitStart();
        var fighters = AITargetBase.ai_targets.OfType<VxThirdPersonAI>().ToList();
        var (times, watch) = (new List<double>(), new SoldierWatch(Extent().Min.Y));
        void Frame(double seconds)
        {
            times.Add(SpeedChecks.TimedFrame(seconds));
            fighters.ForEach(x => watch.IsWell(x));
        }
        new TestPlayer { Frame = Frame, FrameSeconds = 1.0 / FramesASecond }.HuntDown(WarmUpSeconds + Seconds, () => false);
        // The warm-up is cut off before sorting, since afterwards the order of time is lost. A
        // full hunt of 320 s gives 19200 frames, of which 1200 are dropped.
        times = [.. times.Skip(WarmUpSeconds * FramesASecond).Order()];
        Console.WriteLine($"{trial.Mode}: the player killed {Player.kills} and died {Player.deaths} times");
        Remark("the others: " + string.Join(", ", fighters.Select(x => $"{x.getWeapon().itemType} {x.kills}:{x.deaths}")));
        Row($"median ms of a frame with {fighters.Count + 1}", times[times.Count / 2], "2");
        Row($"p99 ms; the worst had {times[^1]:0}", times[times.Count * 99 / 100], "6");
        Row($"stuck or lost; the longest halt took {watch.LongestHalt:0} s", watch.faults.Count, "0");
        watch.faults.ForEach(Remark);
    }

    static void Duel(int difficulty)
    {
        int won = 0;
        float seconds = 0;
        for (int seed = 1; seed <= Duels; seed++)
        {
            new Trial("Map_Duel", GameMode.NotSet, 1, false).Open(seed, difficulty);
            var map = MapDef.Singleton;
            // An unfinished duel ends after 600 s and still adds its rounds and time to the sums.
            new TestPlayer(seed).HuntDown(600, () => map.state1vs1 == State1vs1.Ending);
            (won, seconds) = (won + map.arena_playerWins, seconds + map.timeSpentOnMap);
        }
        Row($"duel, difficulty {difficulty}: rounds won of {3 * Duels}; a duel takes {seconds / Duels:0} s", won, "");
    }
}
