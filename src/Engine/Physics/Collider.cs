using System.Numerics;

namespace Pellan.Engine;

/// <summary>A solid shape. It belongs to the nearest object above it, or its own, that has a Body.</summary>
public abstract class Collider : Component
{
    bool trigger;
    PhysicsMaterial material;

    /// <summary>Reports who is inside and stops nobody.</summary>
    [Stored]
    public bool Trigger { get => trigger; set => trigger = value; }

    [Stored]
    public PhysicsMaterial Material { get => material; set => material = value; }

    /// <summary>The body that carries this collider, or null.</summary>
    public Body Body => Object.GetAbove<Body>();

    /// <summary>The box around it in the world.</summary>
    public abstract Bounds Bounds { get; }
}
