namespace Pellan.Game;

/// <summary>Equips a character from a kit.</summary>
public class AIPrepareScriptCall : AISetUp
{
    public EnemyAIPrepareScript scr;

    protected override void applyTo(VxThirdPersonAI ai) => scr.executeOn(ai);
}
