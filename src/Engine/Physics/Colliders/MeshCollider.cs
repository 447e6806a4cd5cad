using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Pellan.Engine;

/// <summary>
/// The triangles of a mesh, solid from the front. As a trigger, on a body that moves freely, or when asked for, the tight
/// convex hull around them.
/// </summary>
public sealed class MeshCollider : Collider
{
    const float Thinnest = 0.005f;
    const int ManyPoints = 1000;

    Mesh mesh;
    bool convex;

    /// <summary>That of the object's renderer, unless another one is given.</summary>
    [Stored]
    public Mesh Mesh
    {
        get
        {
            if (mesh || !Object) return mesh;
            var renderer = Get<MeshRenderer>();
            return renderer ? renderer.Mesh : null;
        }
        set
        {
            mesh = value;
            Remake();                   // also when its triangles have changed
        }
    }

    [Stored] public bool Convex { get => convex; set => Set(ref convex, value); }

    public override Bounds Bounds => Mesh ? Mesh.Bounds.Transformed(Object.LocalToWorld) : new(Object.Position, Object.Position);

    /// <summary>Sorts the triangles of a mesh ahead of time, on any thread.</summary>
    public static void Prepare(Mesh mesh) => MeshTree.Of(mesh);

    internal override void Unload() => mesh = null;

    internal override MeshTree MakeTree(bool onFreeBody) => convex || onFreeBody || Trigger || !Mesh ? null : MeshTree.Of(Mesh);

    /// <summary>A level brings many large meshes at once: their trees are built side by side, before each is asked for its own.</summary>
    internal static void BuildTrees(List<PhysicalPart> changed)
    {
        List<Mesh> large = null;
        foreach (var part in changed)
            if (part is MeshCollider { entry: null, convex: false, Trigger: false, IsRunning: true } coming
                && coming.Mesh && coming.Mesh.Positions.Length >= ManyPoints) (large ??= []).Add(coming.Mesh);
        if (large?.Count > 1) MeshTree.BuildAll(large);
    }

    internal override RigidBodyShape MakeShape(Vector3 scale, out Pose place)
    {
        place = Pose.Identity;
        if (!Mesh || Mesh.Positions.Length == 0) return null;
        var size = Vector3.Abs(Mesh.Bounds.Size * scale);
        if (Math.Min(size.X, Math.Min(size.Y, size.Z)) < Thinnest)          // a pane: its hull would have no volume
        {
            place = new(Mesh.Bounds.Center * scale, Quaternion.Identity);
            return new BoxShape(Vector3.Max(size, new(Thinnest)));
        }
        return Hull.Of(Mesh, scale);
    }
}
