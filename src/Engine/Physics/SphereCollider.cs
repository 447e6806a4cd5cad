/*
 * Keeps a ball's center and radius, and works out its bounds from them.
 */
using System.Numerics;

namespace Pellan.Engine;

public sealed class SphereCollider : Collider
{
    [Stored] public Vector3 Center { get; set; }
    [Stored] public float Radius { get; set; } = 0.5f;
    /// <summary>
    /// Twice the radius per side: 0.5 gives 1.
    /// </summary>
    public override Bounds Bounds => Bounds.FromCenter(Object.Point(Center), new Vector3(2 * Radius));
}
