/*
 * Turns the colliders of the world into what a build of the navigation mesh starts from: a list of
 * sources and a list of boxes that limit the ground. Navigation.Build calls Collect, which filters
 * the colliders and has SourceOf wrap each one left with world bounds, a stamp and a delayed read
 * of its triangles. NavObstacle.PutOn measures bodies with the same IsSolid and ShapeOf, so both
 * must keep suiting holes as well as ground.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>Decides which colliders of the open scenes the navigation mesh is made from, and reads their triangles.</summary>
static class SceneGround
{
    /// <summary>A scene that gives no bounds has a mesh up to so many metres from its middle.</summary>
    const float Furthest = 300;

    static readonly Mesh cube = Primitives.Make("Cube"), sphere = Primitives.Make("Sphere"), cylinder = Primitives.Make("Cylinder");

    public static void Collect(List<NavSource> sources, List<Bounds> limits)
    {
        var extents = new Dictionary<Scene, Bounds>();
        foreach (var collider in World.All<Collider>())
        {
            if (!IsSolid(collider) || collider.Object.GetAbove<NavIgnored>() || collider.Object.GetAbove<NavObstacle>()) continue;
            // What physics may move becomes an obstacle instead of ground. Once PutOn has added
            // one, the body's other colliders are passed over by the check above.
            if (collider.Body && !collider.Body.Kinematic)
            {
                NavObstacle.PutOn(collider.Body.Object);
                continue;
            }
            if (SourceOf(collider) is not { } source) continue;
            sources.Add(source);
            extents[collider.Object.Scene] = extents.GetValueOrDefault(collider.Object.Scene, Bounds.Empty).With(source.Bounds);
        }
        foreach (var given in World.All<NavBounds>())
        {
            limits.Add(given.Bounds);
            // Boxes given by the author replace the measured extent of their scene.
            extents.Remove(given.Object.Scene);
        }
        foreach (var extent in extents.Values)
        {
            // Half the size plus a metre, capped sideways only: a scene of 1000 by 20 by 100 gets
            // a reach of 300, 11 and 51.
            var reach = Vector3.Min(extent.Size / 2 + Vector3.One, new(Furthest, float.MaxValue, Furthest));
            limits.Add(new(extent.Center - reach, extent.Center + reach));
        }
    }

    /// <summary>Whether it stands in the way of those who walk.</summary>
    public static bool IsSolid(Collider collider) =>
        collider.Enabled && !collider.Trigger && (Navigation.GroundLayers >> collider.Object.Layer & 1) != 0;

    /// <summary>The shape of a collider as a mesh, and where that stands in the world.</summary>
    public static (Mesh Mesh, Matrix4x4 ToWorld) ShapeOf(Collider collider)
    {
        var o = collider.Object;
        switch (collider)
        {
            case MeshCollider given:
                return (given.Mesh, o.LocalToWorld);
            case BoxCollider box:
                return (cube, Matrix4x4.CreateScale(box.Size) * Matrix4x4.CreateTranslation(box.Center) * o.LocalToWorld);
            case CapsuleCollider capsule:
                var (length, radius) = capsule.Measure(o.WorldScale);
                var turn = Maths.FromTo(Vector3.UnitY, o.Direction(capsule.Line));
                // A capsule counts as a cylinder with flat ends. Measure has already used the
                // world scale, so LocalToWorld must not be applied on top.
                return (cylinder, Matrix4x4.CreateScale(2 * radius, length / 2 + radius, 2 * radius)
                    * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(o.Point(capsule.Center)));
            default:
                var around = collider.Bounds;
                var toWorld = Matrix4x4.CreateScale(around.Size) * Matrix4x4.CreateTranslation(around.Center);
                return (collider is SphereCollider ? sphere : cube, toWorld);
        }
    }

    static NavSource SourceOf(Collider collider)
    {
        var (mesh, toWorld) = ShapeOf(collider);
        if (!mesh) return null;
        var bounds = mesh.Bounds.Transformed(toWorld);
        // A single corner that is not finite spoils the whole box, so it is measured again from
        // the finite ones; TileOrder.Fill later drops the broken triangles.
        if (!float.IsFinite(bounds.Size.LengthSquared())) bounds = BoundsOfNumbers(Triangles(mesh, toWorld));
        int stamp = HashCode.Combine(collider.Number, mesh, mesh.Version, toWorld);
        return bounds.IsEmpty ? null : new(bounds, stamp, () => Triangles(mesh, toWorld));
    }

    static Bounds BoundsOfNumbers(Vector3[] points) =>
        points.Where(p => float.IsFinite(p.LengthSquared())).Aggregate(Bounds.Empty, (bounds, p) => bounds.With(p));

    static Vector3[] Triangles(Mesh mesh, Matrix4x4 toWorld)
    {
        int[] numbers = mesh.Triangles;
        var corners = new Vector3[numbers.Length];
        for (int i = 0; i < corners.Length; i++) corners[i] = Vector3.Transform(mesh.Positions[numbers[i]], toWorld);
        // Reversing everything keeps each triangle's three corners together: a b c d e f becomes f
        // e d c b a.
        if (toWorld.GetDeterminant() < 0) Array.Reverse(corners);           // mirrored: the corners run the other way round
        return corners;
    }
}
