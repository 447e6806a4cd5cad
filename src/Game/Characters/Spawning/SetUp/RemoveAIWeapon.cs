namespace Pellan.Game;

/// <summary>Leaves a character with bare hands, whatever his template gives him.</summary>
public class RemoveAIWeapon : AISetUp
{
    protected override void applyTo(VxThirdPersonAI ai)
    {
        ai.removeComponentSetWeapon();
        ai.removeAnyWeapon();
    }
}
