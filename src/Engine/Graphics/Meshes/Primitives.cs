/*
 * Builds simple meshes by calculation and makes objects of them with a renderer and a collider.
 * Cube and Plane are put together from flat quads; the round shapes are outlines of radius, height
 * and normal that Turned sweeps around the y axis. Both ways fill a Builder, which numbers points
 * in the order they are added, so triangles can only name points that are already there. Finish
 * then copies its lists into a mesh.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// The simple shapes that need no file: Cube, Plane, Sphere, Cylinder, Capsule. 1 m wide; cylinder and capsule 2 m high, the
/// plane 10 m wide.
/// </summary>
public static class Primitives
{
    /// <summary>
    /// Sides go once around, 15 degrees each; Rings go from a pole to the equator, 11.25 degrees
    /// each.
    /// </summary>
    const int Sides = 24, Rings = 8;

    /// <summary>Null when there is no shape of that name.</summary>
    public static Mesh Make(string name) => name switch
    {
        "Cube" => Cube(),
        "Plane" => Plane(),
        "Sphere" => Turned(name, Ball(0, 0.5f)),
        "Capsule" => Turned(name, Ball(0.5f, 0.5f)),
        "Cylinder" => Turned(name, [(0, -1, 0, -1), (0.5f, -1, 0, -1), (0.5f, -1, 1, 0), (0.5f, 1, 1, 0), (0.5f, 1, 0, 1), (0, 1, 0, 1)]),
        _ => null,
    };

    /// <summary>One of the shapes as a solid, visible object.</summary>
    public static SceneObject MakeObject(string name)
    {
        var made = new SceneObject(name);
        var shown = made.Add<MeshRenderer>();
        (shown.Mesh, shown.SharedMaterial) = (Resources.Get<Mesh>(name), Resources.Get<Material>("Palette"));
        // Cylinder has no case of its own and gets a capsule 2 m high, like Capsule.
        switch (name)
        {
            case "Cube": made.Add<BoxCollider>(); break;
            case "Sphere": made.Add<SphereCollider>(); break;
            case "Plane": made.Add<MeshCollider>().Mesh = shown.Mesh; break;
            default: made.Add<CapsuleCollider>().Height = 2; break;
        }
        return made;
    }

    static Mesh Cube()
    {
        var made = new Builder();
        ReadOnlySpan<Vector3> normals = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];
        foreach (var normal in normals)
        {
            // Up must not be parallel to the normal, or the cross product is zero; so top and
            // bottom take z. For the normal +x, up is y, right is z and the corner is (0.5, -0.5,
            // -0.5).
            var up = MathF.Abs(normal.Y) > 0 ? Vector3.UnitZ : Vector3.UnitY;
            var right = Vector3.Cross(up, -normal);
            made.Quad(normal / 2 - right / 2 - up / 2, up, right, normal);
        }
        return made.Finish("Cube");
    }

    static Mesh Plane()
    {
        var made = new Builder();
        made.Quad(new(-5, 0, -5), Vector3.UnitZ * 10, Vector3.UnitX * 10, Vector3.UnitY);
        return made.Finish("Plane");
    }

    /// <summary>
    /// The outline of a ball that is pulled apart in the middle: distance from the axis, height, and the normal's two parts.
    /// </summary>
    static (float r, float y, float nr, float ny)[] Ball(float apart, float radius)
    {
        // The equator stands in it twice, as entries 8 and 9 of 18, once for each half. In the
        // capsule they lie at -0.5 and 0.5 and the straight wall is between them; in the sphere
        // they coincide.
        var outline = new (float, float, float, float)[Rings * 2 + 2];
        for (int i = 0; i < outline.Length; i++)
        {
            bool upper = i > Rings;
            // Runs from -90 degrees at entry 0 to 90 at entry 17; the upper half counts one less
            // because of the doubled equator.
            float angle = MathF.PI / 2 * ((upper ? i - 1 : i) / (float)Rings - 1);
            float outwards = MathF.Cos(angle), upwards = MathF.Sin(angle);
            outline[i] = (outwards * radius, upwards * radius + (upper ? apart : -apart), outwards, upwards);
        }
        return outline;
    }

    static Mesh Turned(string name, (float r, float y, float nr, float ny)[] outline)
    {
        var made = new Builder();
        float lowest = outline[0].y, height = outline[^1].y - lowest;
        for (int i = 0; i < outline.Length; i++)
            for (int side = 0; side <= Sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
                var (r, y, nr, ny) = outline[i];
                made.Point(new(cos * r, y, sin * r), new(cos * nr, ny, sin * nr), new((float)side / Sides, (y - lowest) / height));
                // The first row and the first point of a row have nothing before them to join
                // with.
                if (i > 0 && side > 0) made.Between(i * (Sides + 1) + side, Sides + 1);
            }
        return made.Finish(name);
    }

    /// <summary>
    /// Points have the same number in all three lists, so they must only be added through Point.
    /// </summary>
    sealed class Builder
    {
        readonly List<Vector3> positions = [], normals = [];
        readonly List<Vector2> uv = [];
        readonly List<int> triangles = [];

        public void Point(Vector3 position, Vector3 normal, Vector2 place)
        {
            positions.Add(position);
            normals.Add(normal);
            uv.Add(place);
        }

        /// <summary>
        /// The order of corners is not checked here: up cross right must point along the normal, or
        /// the quad faces the wrong way.
        /// </summary>
        public void Quad(Vector3 corner, Vector3 up, Vector3 right, Vector3 normal)
        {
            int first = positions.Count;
            Point(corner, normal, new(0, 0));
            Point(corner + up, normal, new(0, 1));
            Point(corner + up + right, normal, new(1, 1));
            Point(corner + right, normal, new(1, 0));
            triangles.AddRange([first, first + 1, first + 2, first, first + 2, first + 3]);
        }

        /// <summary>The piece between a point, the one before it, and the two in the row below.</summary>
        public void Between(int point, int row)
        {
            // With rows of 25, point 26 makes the triangles 0, 25, 26 and 0, 26, 1; Add turns them
            // round if need be.
            Add(point - row - 1, point - 1, point);
            Add(point - row - 1, point, point - row);
        }

        public Mesh Finish(string name) =>
            new(name) { Positions = [.. positions], Normals = [.. normals], UV = [.. uv], Triangles = [.. triangles] };

        void Add(int a, int b, int c)
        {
            var across = Vector3.Cross(positions[b] - positions[a], positions[c] - positions[a]);
            // Also drops the pieces between two equal rows, as at the cylinder's edges, where
            // points are doubled for their different normals. It is not a test for zero, since the
            // cosine at a pole is only nearly zero.
            if (across.LengthSquared() < 1e-12f) return;        // at the poles
            // Corners are put in the order whose cross product points the way of the normals, so
            // an outline need not care about it.
            triangles.AddRange(Vector3.Dot(across, normals[a] + normals[b] + normals[c]) > 0 ? [a, b, c] : [a, c, b]);
        }
    }
}
