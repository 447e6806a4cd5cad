namespace Pellan.Game;

/// <summary>Gives a character a shield.</summary>
public class SetAIShield : AISetUp<VxThirdPersonControl>
{
    public Shield pfbShield;

    protected override void applyTo(VxThirdPersonControl body) => body.setShieldFromTemplate(pfbShield);
}
