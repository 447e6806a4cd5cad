/*
 * Works out the blade's direction of travel from its positions in physics steps, for use when it
 * touches the player.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>The blade of a pendulum: hurts the player a little and throws him out of its path.</summary>
public class CryptPendulumPusher : Component
{
    const float MovedSquared = 0.001f, Lift = 0.1f, Force = 50000;
    const int Damage = 5;

    [NotStored] public Vector3 prevPos, direction;

    public override void OnPhysicsStep()
    {
        var moved = Object.Position - prevPos;
        // Waits for a move of about 0.032, the root of 0.001. Until then prevPos stays, so slow
        // moves add up and a zero vector is never normalized.
        if (moved.LengthSquared() > MovedSquared) (direction, prevPos) = (moved.Normalized(), Object.Position);
    }

    public override void OnContactBegin(Contact contact)
    {
        Log.Info($"Pendulum collides with {contact.Object.Name}");
        var player = contact.Object.Get<MovementControllerTarnwick>();
        if (!player) return;
        // Sideways to the travel and slightly up: travel along +x gives (0, 0, -1) before the
        // lift.
        var push = (Vector3.Cross(Vector3.UnitY, direction) + Vector3.UnitY * Lift).Normalized();
        player.addForce(push * Force);
        player.applyDamage(Damage, null, null, DamageType.Impact);
    }
}
