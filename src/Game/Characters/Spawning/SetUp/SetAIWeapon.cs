/*
 * Passes pfbWeapon to the body once, through the first-frame step of AISetUp.
 */
namespace Pellan.Game;

/// <summary>Arms a character.</summary>
public class SetAIWeapon : AISetUp<VxThirdPersonControl>
{
    public Weapon pfbWeapon;

    protected override void applyTo(VxThirdPersonControl body) => body.setWeaponFromTemplate(pfbWeapon);
}
