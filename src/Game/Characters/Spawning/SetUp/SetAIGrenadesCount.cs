namespace Pellan.Game;

/// <summary>Decides whether a character throws grenades: he never uses them up.</summary>
public class SetAIGrenadesCount : AISetUp<VxThirdPersonControl>
{
    public int grenadesCountToSet;

    protected override void applyTo(VxThirdPersonControl body) => body.setGrenadesCount(grenadesCountToSet);
}
