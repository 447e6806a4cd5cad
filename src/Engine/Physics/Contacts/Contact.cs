using System.Numerics;

namespace Pellan.Engine;

public struct ContactPoint
{
    public Vector3 Position;
    /// <summary>From the other surface to the one who is told.</summary>
    public Vector3 Normal;
    /// <summary>Gap between the surfaces; negative when they overlap.</summary>
    public float Separation;
}

/// <summary>Two colliders that touch, as told to one side.</summary>
public readonly ref struct Contact
{
    public Collider Own { get; init; }
    public Collider Other { get; init; }
    /// <summary>Of the other side against this one, before the impact.</summary>
    public Vector3 RelativeVelocity { get; init; }
    /// <summary>What this side was given in this step, in N s, along the normals.</summary>
    public Vector3 Impulse { get; init; }
    /// <summary>Valid during the call. An end has none.</summary>
    public ReadOnlySpan<ContactPoint> Points { get; init; }

    public SceneObject Object => Other.Object;
    public Body Body => Other.Body;
}
