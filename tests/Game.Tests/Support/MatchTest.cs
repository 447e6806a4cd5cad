namespace Pellan.Game.Tests;

/// <summary>A game of any mode on a bare field with points of every kind. A wall keeps the two sides from seeing each other.</summary>
public abstract class MatchTest : SoldierTest
{
    const string Field = """
        objects:
        - {name: Map, components: [MapDef]}
        - {name: Floor, position: [0, -0.5, 0], scale: [60, 1, 100], static: true, components: [BoxCollider]}
        - {name: Wall, position: [0, 2, 0], scale: [50, 4, 1], static: true, components: [BoxCollider]}

        """;

    protected static MapDef map => MapDef.Singleton;
    protected static MessageBoxYesNoAd box => MessageBoxYesNoAd.Singleton;
    protected static List<VxThirdPersonAI> soldiers => [.. AITargetBase.ai_targets.OfType<VxThirdPersonAI>().Where(x => x.bIsAlive)];

    protected static string centerText => UICanvasMobile.hasShowingCenterText() && UICanvasMobile.Singleton.centerText.txt is var line
        && line.Color.A > 0 ? line.Value : "";

    protected static string counters => UICanvasMobile.Singleton.teamCounts is var counts && counts.Object.Active
        ? $"{counts.txtLeft.Value}|{counts.txtRight.Value}" : "";

    protected static string question => MessageBoxYesNoAd.isVisible() ? box.txt.Value : "";

    protected static string figures => UIGameStatsWindow.Singleton.Object.Active
        ? string.Join(" ", UIGameStatsWindow.Singleton.rows.Select(x => x.leftText.Value + x.rightText.Value)) : "";

    /// <summary>The rest of the match is as the test has set it up. Nobody sees the player, and he declines the bonus.</summary>
    protected static void begin(GameMode mode, AI_Team team = AI_Team.Player, string objects = "")
    {
        Rng.Seed(1);
        string points = row(SpawnType.AttackerSpawn, -40) + row(SpawnType.DefenderSpawn, 40) + row(SpawnType.DeathMatch, 30)
            + row(SpawnType.DefaultSpawn, -30) + row(SpawnType.SniperSpawn, -20) + row(SpawnType.SnipeAttackersSpawns, 20);
        SceneFiles.Add("Match", Field + points + objects);
        (UIMainMenu.bWasEverMainMenuLoaded, MapDef.curMode, MapDef.chosenTeam) = (true, mode, team);
        Scenes.Load("Match");
        TestMatch.AwaitStart(takesBonus: false);
        player.bNoTarget = true;
    }

    protected static void kill(AITargetBase victim) => victim.applyDamage(1_000_000, null, null, DamageType.Impact);

    /// <summary>What the player was told since the last question.</summary>
    protected static string told()
    {
        var lines = UIPanelNotifications.instance.Object.Children.Skip(1).Select(x => x.Get<Text>().Value).ToArray();
        foreach (var line in UIPanelNotifications.instance.Object.Children.Skip(1).ToArray()) DestroyNow(line);
        return string.Join('|', lines);
    }

    /// <summary>The different lines that the middle of the screen shows until something holds.</summary>
    protected static string centerTextsUntil(Func<bool> reached, float seconds)
    {
        List<string> lines = [];
        until(() =>
        {
            if (centerText != "" && centerText != lines.LastOrDefault()) lines.Add(centerText);
            return reached();
        }, seconds);
        return string.Join('|', lines);
    }

    static string row(SpawnType type, int z) =>
        string.Concat(new[] { -10, 0, 10 }.Select(x => $"- {{position: [{x}, 1.3, {z}], components: [Spawn: {{spawnType: {type}}}]}}\n"));
}
