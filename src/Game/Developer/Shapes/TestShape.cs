using System.Numerics;

namespace Pellan.Game;

/// <summary>Gives this object's renderer a smooth, welded mesh in two submeshes, to try the mesh tools on.</summary>
[Needs<Renderer>]
public class TestShape : Component
{
    /// <summary>A closed figure 3 m tall in place of a hill 12 m wide. Its upper half follows the second bone.</summary>
    public bool figure;
    /// <summary>Each way; twice its square is the number of triangles.</summary>
    public int cells = 40;
    /// <summary>So many cells are left out.</summary>
    public int holes;

    /// <summary>Copies of this object keep the mesh that a tool gave them.</summary>
    public override void OnCreate()
    {
        var (plain, skinned, collider) = (Get<MeshRenderer>(), Get<SkinnedRenderer>(), Get<MeshCollider>());
        if (skinned ? skinned.Mesh : plain.Mesh) return;
        var mesh = figure ? Figure(cells, holes) : Hill(cells, holes);
        if (skinned) skinned.Mesh = mesh;
        else plain.Mesh = mesh;
        if (collider) collider.Mesh = mesh;
    }

    public static Mesh Hill(int cells, int holes = 0) => Sheet("Hill", cells, holes, (u, v) =>
    {
        var flat = new Vector2(u - 0.5f, v - 0.5f) * 12;
        return new(flat.X, MathF.Exp(-flat.LengthSquared() / 10) * (3 + Noise.At(u * 6, v * 6, 1)), flat.Y);
    });

    public static Mesh Figure(int cells, int holes = 0)
    {
        var mesh = Sheet("Figure", cells, holes, (u, v) =>
        {
            float radius = v is 0 or 1 ? 0 : MathF.Sin(v * MathF.PI) * (0.7f + 0.15f * MathF.Cos(v * 12));
            return new(MathF.Cos(u % 1 * MathF.Tau) * radius, 1.5f - 1.5f * MathF.Cos(v * MathF.PI), MathF.Sin(u % 1 * MathF.Tau) * radius);
        });
        mesh.Weights = [.. mesh.Positions.Select(p => Maths.SmoothStep(1, 2, p.Y)).Select(x => new BoneWeight(0, 1, 0, 0, 1 - x, x, 0, 0))];
        mesh.BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -1.5f, 0)];
        return mesh;
    }

    static Mesh Sheet(string name, int cells, int holes, Func<float, float, Vector3> shape)
    {
        var numbers = new OrderedDictionary<Vector3, int>();
        List<int>[] halves = [[], []];
        var leftOut = Enumerable.Range(0, holes).Select(i => (i * cells / holes, cells / 3 + i % 3 * 2)).ToHashSet();
        for (int x = 0; x < cells; x++)
            for (int z = 0; z < cells; z++)
            {
                if (leftOut.Contains((x, z))) continue;
                int a = At(x, z), b = At(x, z + 1), c = At(x + 1, z + 1), d = At(x + 1, z);
                if (b != c) halves[2 * z / cells].AddRange([a, b, c]);
                if (d != a) halves[2 * z / cells].AddRange([c, d, a]);
            }
        var mesh = new Mesh(name) { Positions = [.. numbers.Keys], SubmeshCount = 2 };
        Vector4 grass = new(0.08f, 0.22f, 0.04f, 1), rock = new(0.4f, 0.35f, 0.3f, 1);
        mesh.Colors = [.. mesh.Positions.Select(p => Vector4.Lerp(grass, rock, Math.Min(1, p.Y / 3)))];
        for (int s = 0; s < 2; s++) mesh.SetTriangles(s, [.. halves[s]]);
        mesh.SmoothNormals();
        return mesh;

        int At(int x, int z)
        {
            var place = shape(x / (float)cells, z / (float)cells);
            numbers.TryAdd(place, numbers.Count);
            return numbers[place];
        }
    }
}
