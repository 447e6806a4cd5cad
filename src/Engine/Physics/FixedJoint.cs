namespace Pellan.Engine;

/// <summary>Holds the object's body to another one, or to the world.</summary>
public sealed class FixedJoint : Component
{
    /// <summary>Null for the world.</summary>
    [Stored] public Body Connected { get; set; }
    /// <summary>Whether the two joined bodies still touch each other.</summary>
    [Stored] public bool Collide { get; set; }
    /// <summary>The force in newtons at which it gives way.</summary>
    [Stored] public float BreakForce { get; set; } = float.PositiveInfinity;
}
