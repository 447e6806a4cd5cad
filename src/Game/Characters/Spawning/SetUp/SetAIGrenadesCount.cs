namespace Pellan.Game;

/// <summary>Decides whether a character throws grenades: he never uses them up.</summary>
public class SetAIGrenadesCount : AISetUp
{
    public int grenadesCountToSet;

    protected override void applyTo(VxThirdPersonAI ai) => ai.setGrenadesCount(grenadesCountToSet);
}
