using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>
/// What becomes of players who do the obvious: <c>fair SCENE [mode=2] [do=hide,run] [diff=0,1,2] [seeds=5] [max=600] [tell] [pistol]</c>.
/// Without a mode it is the map's own, or a sniper's with <c>level=7</c>. Each way of playing in turn, on medium, if nothing is said.
/// With "tell" each game has a line, and where it is still open after its seconds, those who are left. With "pistol" he declines the
/// free rifle and its bandages.
/// </summary>
static class FairBench
{
    static readonly GameMode[] battles =
        [GameMode.PlayerSoloAttackingBase, GameMode.PlayerSoloDefendingBase, GameMode.SoloSurvivalPlayerVsAll_Rounds];

    /// <summary>The battles in every way, and the two places that nobody should merely run through.</summary>
    public static IEnumerable<string> Commands =>
    [
        .. from scene in Series.Battles from mode in battles select $"fair {scene} mode={mode}",
        "fair Map_Stealth do=run seeds=10", "fair Map_Frontline2 do=run seeds=10",
    ];

    public static void Run() => Series.SideBySide(Commands, Console.Write);

    public static void Run(string scene, string[] words)
    {
        BattlesBench.Prepare();
        SniperLevels.ensureHasLevels();
        var wishes = new Wishes(words);
        var mode = Enum.Parse<GameMode>(wishes["mode"] ?? nameof(GameMode.NotSet));
        var trial = new Trial(scene, mode, wishes.Number("seeds", 5), !words.Contains("pistol"));
        var level = SniperLevels.levels.Find(x => x.internalNumber == wishes.Number("level", -1));
        int seconds = wishes.Number("max", 600);
        int games = 0, open = 0, frozen = 0, turned = 0;

        Head($"{scene} {wishes["mode"]}");
        foreach (int difficulty in (wishes["diff"] ?? $"{Medium}").Split(',').Select(int.Parse))
            foreach (string way in wishes["do"]?.Split(',') ?? Newcomer.Ways)
            {
                int won = 0, lost = 0;
                List<float> lengths = [];
                for (int seed = 1; seed <= trial.Seeds; seed++)
                {
                    if (level == null) trial.Open(seed, difficulty);
                    else ArmiesBench.Open(level, seed, difficulty);
                    var player = new Newcomer(seed, seconds);
                    player.Play(way);
                    frozen += player.Frozen;
                    turned += player.Turned.Count;
                    if (words.Contains("tell")) Tell(player, seed);
                    lengths.Add(MapDef.Singleton.timeSpentOnMap);
                    if (player.Match.Outcome == Outcome.Won) won++;
                    if (player.Match.Outcome == Outcome.Lost) lost++;
                }
                Row($"{way}, difficulty {difficulty}: won of {trial.Seeds}, {lost} lost; a game has {lengths.Average():0} s", won,
                    way == "run" && difficulty > Easy ? MostWins(trial.Seeds) : "");
                (games, open) = (games + trial.Seeds, open + trial.Seeds - won - lost);
            }
        Row($"open after {seconds} s, of {games} games", open, $"<= {games / 20}");
        Row("enemies who stood frozen, with the player to be found", frozen, "0");
        Row("comrades who took the player for their enemy", turned, "0");
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    /// <summary>For one who merely runs.</summary>
    static string MostWins(int games) => MapDef.curMode switch
    {
        GameMode.EscapeStealth => $"<= {games * 0.2:0.#}",
        GameMode.FrontlineAttack => $"<= {games * 0.4:0.#}",
        _ => "",
    };

    static void Tell(Newcomer player, int seed)
    {
        var match = player.Match;
        float seconds = MapDef.Singleton.timeSpentOnMap;
        Remark($"seed {seed}: {match.Outcome} after {seconds:0} s and {Player.kills} kills at {match.Tester.Feet:0}; "
            + $"first hit at {match.FirstHarm:0} s, harm {match.Harm}{VehicleLeft}");
        if (match.Outcome != Outcome.Open) return;
        Remark($"  {Newcomer.Enemies.Count} live, {MapDef.Singleton.remEnemiesToSpawn} are to come, the nearest are");
        foreach (var enemy in Newcomer.Enemies.Take(6))
            Remark($"  {enemy.Object.Position:0}, {Newcomer.DistanceTo(enemy):0} m away, idle for {player.IdleFor(enemy):0} s: "
                + $"{enemy.getTopBeh()}");
    }
}
