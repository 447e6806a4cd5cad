namespace Pellan.Game;

/// <summary>Arms a character.</summary>
public class SetAIWeapon : AISetUp
{
    public Weapon pfbWeapon;

    protected override void applyTo(VxThirdPersonAI ai) => ai.setWeaponFromTemplate(pfbWeapon);
}
