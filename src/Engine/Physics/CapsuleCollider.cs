using System.Numerics;

namespace Pellan.Engine;

public sealed class CapsuleCollider : Collider
{
    [Stored] public Vector3 Center { get; set; }
    [Stored] public float Radius { get; set; } = 0.5f;
    /// <summary>With both caps. Below twice the radius it is a sphere.</summary>
    [Stored] public float Height { get; set; } = 2;
    /// <summary>The object's own axis that it lies along.</summary>
    [Stored] public Axis Axis { get; set; } = Axis.Y;
    public override Bounds Bounds => Bounds.FromCenter(Center, new Vector3(2 * Radius, Height, 2 * Radius)).Transformed(Object.LocalToWorld);
}

public enum Axis { X, Y, Z }
