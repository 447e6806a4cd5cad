namespace Pellan.Game;

/// <summary>Gives a character a shield.</summary>
public class SetAIShield : AISetUp
{
    public Shield pfbShield;

    protected override void applyTo(VxThirdPersonAI ai) => ai.setShieldFromTemplate(pfbShield);
}
