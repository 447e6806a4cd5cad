using System.Numerics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

// How heavy a free solid is, and where.
sealed partial class Solid
{
    // Square metres. A thin limb resists turning about its length so little that its joints would shake it for ever.
    const float LimbSteadiness = 0.02f;

    bool massChanged, isLimb;
    Vector3 middle;                             // of its shape, in the object's axes

    /// <summary>Its mass or its shapes are others now.</summary>
    public void Reweigh()
    {
        if (massChanged) return;
        massChanged = true;
        Physics.Reweighed.Add(this);
    }

    /// <summary>Mass, its center and how it resists turning, from the volumes of the colliders.</summary>
    public void UpdateMass()
    {
        massChanged = false;
        if (!Free) return;
        Stir();
        float volume = 0;
        middle = Vector3.Zero;
        halfSize = float.MaxValue;
        foreach (var c in Colliders)
        {
            if (c.entryTrigger || c.entry is not ColliderShape shape) continue;
            shape.CalculateMassInertia(out _, out var com, out float part);
            volume += part;
            middle += (com + center) * part;
            var size = shape.WorldBoundingBox.Max - shape.WorldBoundingBox.Min;
            halfSize = Math.Min(halfSize, Math.Min(size.X, Math.Min(size.Y, size.Z)) / 2);
        }
        if (volume > 0) middle /= volume;
        MoveCenter(Body.GivenCenter ?? middle);
        if (volume == 0) middle = center;
        var inertia = JSymmetricMatrix.Zero;
        foreach (var c in Colliders)
        {
            if (c.entryTrigger || c.entry is not ColliderShape shape) continue;
            shape.CalculateMassInertia(out var part, out _, out _);
            inertia += part;
        }
        isLimb = Body.Joints.Exists(static x => x is CharacterJoint);
        if (isLimb) inertia += JSymmetricMatrix.Identity * (LimbSteadiness * volume);
        var plain = JSymmetricMatrix.Identity * (0.1f * Body.Mass);
        inertia = volume > 0 ? inertia * (Body.Mass / volume) : plain;
        if (Body.Inertia != Vector3.Zero) inertia = new() { M11 = Body.Inertia.X, M22 = Body.Inertia.Y, M33 = Body.Inertia.Z };
        try { Rigid.SetMassInertia(inertia, Body.Mass); }
        catch (ArgumentException)
        {
            Log.Error($"{Object.Path} is too large, too thin or too heavy to work out how it turns");
            Rigid.SetMassInertia(plain, Body.Mass);
        }
    }

    void MoveCenter(Vector3 to)
    {
        var shift = to - center;
        if (shift.LengthSquared() < 1e-10f || !Object.Takes(to, "center of mass")) return;
        center = to;
        foreach (var c in Colliders)
            if (c.entry is ColliderShape shape) shape.Translation -= shift;
        var way = Vector3.Transform(shift, known.Rotation);
        Rigid.Velocity += (JVector)Vector3.Cross(Rigid.AngularVelocity, way);
        Rigid.Position += way;
        Body.RefreshJoints();                               // the library counts their anchors from the center
    }
}
