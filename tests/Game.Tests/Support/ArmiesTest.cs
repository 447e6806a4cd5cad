namespace Pellan.Game.Tests;

/// <summary>A game on the field for armies, with the match as the test has set it up.</summary>
public abstract class ArmiesTest : MatchTest
{
    protected const string Field = "Test_Armies";

    protected static void beginOnField(GameMode mode, AI_Team team = AI_Team.Player, bool takesBonus = false)
    {
        (UIMainMenu.bWasEverMainMenuLoaded, MapDef.curMode, MapDef.chosenTeam) = (true, mode, team);
        Scenes.Load(Field);
        TestMatch.AwaitStart(takesBonus);
        player.curHealth = 100_000;
    }

    protected static List<VxThirdPersonAI> of(AI_Team team) => soldiers.FindAll(x => x.team == team);
}
