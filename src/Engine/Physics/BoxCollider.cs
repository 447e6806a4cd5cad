/*
 * Stores a box in the object's axes and transforms it into world bounds at each read.
 */
using System.Numerics;

namespace Pellan.Engine;

public sealed class BoxCollider : Collider
{
    [Stored] public Vector3 Center { get; set; }
    [Stored] public Vector3 Size { get; set; } = Vector3.One;
    public override Bounds Bounds => Bounds.FromCenter(Center, Size).Transformed(Object.LocalToWorld);
}
