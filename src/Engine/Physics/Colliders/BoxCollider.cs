/*
 * Resolves one box lazily, from a set value, the mesh or a unit cube, and feeds both the world
 * bounds and the library's shape from it.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Pellan.Engine;

/// <summary>A box along the object's axes. A new one takes the size of the object's mesh.</summary>
public sealed class BoxCollider : Collider
{
    Bounds? box;

    [Stored] public Vector3 Center { get => Box.Center; set => Resize(value, Size); }
    [Stored] public Vector3 Size { get => Box.Size; set => Resize(Center, value); }

    public override Bounds Bounds => Box.Transformed(Object.LocalToWorld);

    Bounds Box
    {
        get
        {
            if (box == null && Object)
            {
                var renderer = Get<MeshRenderer>();
                if (renderer && renderer.Mesh) box = renderer.Mesh.Bounds;
            }
            // The unit cube is not stored, so a mesh that arrives later still sets the size.
            return box ?? Bounds.FromCenter(Vector3.Zero, Vector3.One);
        }
    }

    internal override RigidBodyShape MakeShape(Vector3 scale, out Pose place)
    {
        place = new(Center * scale, Quaternion.Identity);
        // Mirrored scales count as positive: size 1 at scale -2 gives 2. A flat side becomes 0.001
        // thick.
        return new BoxShape(Vector3.Max(Vector3.Abs(Size * scale), new Vector3(0.001f)));
    }

    void Resize(Vector3 center, Vector3 size)
    {
        // Setting only one half also fixes the other as it reads now.
        if (Takes(center, "collider") && Takes(size, "collider")) Set(ref box, Bounds.FromCenter(center, Vector3.Abs(size)));
    }
}
