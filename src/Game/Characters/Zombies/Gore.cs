using System.Numerics;

namespace Pellan.Game;

/// <summary>How the loss of a limb looks: it is this zombie's own limb that flies off, and blood spurts from the stump.</summary>
[Needs<VxThirdPersonZombie>]
public class Gore : Component
{
    const float Away = 2, Up = 2.2f, Tumble = 7;            // metres and radians a second

    /// <summary>The template that is hung on the stump.</summary>
    public SceneObject spurt;

    public void show(SceneObject bone, SceneObject severed, AITargetBase attacker)
    {
        var zombie = Get<VxThirdPersonZombie>();
        var away = attacker ? (bone.Position - attacker.Object.Position).Flat().Normalized() : Vector3.Zero;
        var (velocity, spin) = (away * Away + Vector3.UnitY * Up + Rng.OnUnitSphere, Rng.OnUnitSphere * Tumble);
        foreach (var body in severed.GetAllBelow<Body>(inactive: false))
        {
            (body.Velocity, body.AngularVelocity) = (velocity, spin);
            var own = Object.FindDeepChild(body.Object.Name);
            var (looks, part) = (body.Object.GetBelow<MeshRenderer>(inactive: true), own ? zombie.rendererOf(own) : null);
            if (!looks || !part) continue;
            // A whole arm has a hand, which he may have lost before.
            (looks.Mesh, looks.Enabled) = (part.Mesh, zombie.bs.has(VxThirdPersonZombie.hitZoneForName(own.Name)));
        }
        if (spurt) spurt.Clone(bone.Position, Maths.LookRotation(away + Vector3.UnitY), bone);
    }
}
