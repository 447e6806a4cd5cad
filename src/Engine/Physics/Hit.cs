using System.Numerics;

namespace Pellan.Engine;

/// <summary>Where a cast met a collider.</summary>
public struct Hit
{
    public Vector3 Point;
    /// <summary>Away from the surface that was hit.</summary>
    public Vector3 Normal;
    public float Distance;
    public Collider Collider;
    /// <summary>The triangle of a mesh collider's mesh, counted through all its submeshes; -1 for other shapes.</summary>
    public int Triangle;

    public readonly SceneObject Object => Collider.Object;
    /// <summary>The body that the collider belongs to, or null.</summary>
    public readonly Body Body => Collider.Body;
}
