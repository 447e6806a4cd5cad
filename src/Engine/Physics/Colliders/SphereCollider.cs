/*
 * Turns a stored center and radius into world bounds and a library shape, both sized by RadiusAt
 * so that they agree.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Pellan.Engine;

public sealed class SphereCollider : Collider
{
    Vector3 center;
    float radius = 0.5f;

    [Stored] public Vector3 Center { get => center; set => Set(ref center, value); }
    [Stored] public float Radius { get => radius; set => Set(ref radius, value); }

    public override Bounds Bounds => Bounds.FromCenter(Object.Point(center), new Vector3(2 * RadiusAt(Object.WorldScale)));

    internal override RigidBodyShape MakeShape(Vector3 scale, out Pose place)
    {
        place = new(center * scale, Quaternion.Identity);
        return new SphereShape(RadiusAt(scale));
    }

    /// <summary>
    /// A sphere stays round, so the largest absolute scale counts: radius 0.5 at (1, -3, 2) gives
    /// 1.5.
    /// </summary>
    internal float RadiusAt(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        return Math.Max(0.001f, radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z)));
    }
}
