using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Points and triangles, always readable: hits look up the material under a point, decals are cut from triangles.
/// The arrays are the mesh's own. After changing one in place, assign it again.
/// </summary>
public sealed class Mesh : EngineObject
{
    Vector3[] positions = [], normals = [];
    Vector4[] tangents = [], colors = [];
    Vector2[] uv = [], surface = [];
    BoneWeight[] weights = [];
    float[] sway = [];
    readonly List<int[]> submeshes = [[]];
    int[] joined;               // all of them in a row, once somebody has asked
    Bounds bounds = Bounds.Empty;
    float[] boneReach;
    int reachOf = -1;

    public Mesh(string name = "") => Name = name;

    internal GpuMesh Gpu;
    /// <summary>Counts changes, so that the graphics card's copy is renewed when the mesh is next drawn.</summary>
    internal int Version { get; private set; }

    public Vector3[] Positions
    {
        get => positions;
        set
        {
            positions = value;
            bounds = Bounds.Empty;
            foreach (var p in value) bounds = bounds.With(p);
            Version++;
        }
    }

    public Vector3[] Normals { get => normals; set => Set(ref normals, value); }
    public Vector4[] Tangents { get => tangents; set => Set(ref tangents, value); }
    /// <summary>Linear red, green and blue; the fourth number is baked occlusion: 1 in the open, 0 in a corner.</summary>
    public Vector4[] Colors { get => colors; set => Set(ref colors, value); }
    /// <summary>Places in the material's main texture, 0 to 1 from its lower left corner.</summary>
    public Vector2[] UV { get => uv; set => Set(ref uv, value); }
    /// <summary>The second set: gloss and glow.</summary>
    public Vector2[] UV2 { get => surface; set => Set(ref surface, value); }
    public BoneWeight[] Weights { get => weights; set => Set(ref weights, value); }
    /// <summary>Metres by which the wind moves each point.</summary>
    public float[] Sway { get => sway; set => Set(ref sway, value); }
    /// <summary>Thin sheets, such as blades of grass, are seen from both sides.</summary>
    public bool TwoSided { get; set; }
    /// <summary>From the mesh's axes to those of each bone.</summary>
    public Matrix4x4[] BindPoses { get; set; } = [];

    /// <summary>Around all points, right as soon as they are set. A wider one can be given, for points that a shader moves.</summary>
    public Bounds Bounds { get => bounds.IsEmpty ? default : bounds; set => bounds = value; }

    /// <summary>One list of triangles for each material. More submeshes keep the lists that are there.</summary>
    public int SubmeshCount
    {
        get => submeshes.Count;
        set
        {
            while (submeshes.Count > value) submeshes.RemoveAt(submeshes.Count - 1);
            while (submeshes.Count < value) submeshes.Add([]);
            joined = null;
            Version++;
        }
    }

    /// <summary>
    /// Three corners a triangle, clockwise as seen from the front. Reads all submeshes in a row; setting makes it one submesh.
    /// </summary>
    public int[] Triangles
    {
        get => submeshes.Count == 1 ? submeshes[0] : joined ??= [.. submeshes.SelectMany(x => x)];
        set
        {
            submeshes.Clear();
            submeshes.Add(value);
            joined = null;
            Version++;
        }
    }

    public int[] GetTriangles(int submesh) => submeshes[submesh];

    /// <summary>The corners of one triangle, counted through all submeshes, and the submesh that it belongs to.</summary>
    public ReadOnlySpan<int> GetTriangle(int number, out int submesh)
    {
        int first = number * 3;
        for (submesh = 0; first >= submeshes[submesh].Length; submesh++) first -= submeshes[submesh].Length;
        return submeshes[submesh].AsSpan(first, 3);
    }

    public void SetTriangles(int submesh, int[] corners)
    {
        submeshes[submesh] = corners;
        joined = null;
        Version++;
    }

    /// <summary>How far the points of each bone lie from it, 0 for bones that move none.</summary>
    internal float[] BoneReach
    {
        get
        {
            if (reachOf == Version) return boneReach;
            reachOf = Version;
            boneReach = new float[BindPoses.Length];
            for (int i = 0; i < weights.Length && i < positions.Length; i++)
            {
                var w = weights[i];
                Reach(w.Bone0, w.Weight0, positions[i]);
                Reach(w.Bone1, w.Weight1, positions[i]);
                Reach(w.Bone2, w.Weight2, positions[i]);
                Reach(w.Bone3, w.Weight3, positions[i]);
            }
            return boneReach;
        }
    }

    /// <summary>Makes a new list of points out of the old ones, with all that they carry. The caller renumbers the triangles.</summary>
    public void PickPoints(IReadOnlyList<int> old)
    {
        T[] Pick<T>(T[] channel) => channel.Length == 0 ? channel : [.. old.Select(i => channel[i])];
        (normals, tangents, colors, uv) = (Pick(normals), Pick(tangents), Pick(colors), Pick(uv));
        (surface, weights, sway, Positions) = (Pick(surface), Pick(weights), Pick(sway), Pick(positions));
    }

    /// <summary>Without the occlusion; black when the mesh has no colors.</summary>
    public Vector3 PaintOf(int point) => colors.Length > 0 ? colors[point].AsVector3() : default;

    public Mesh Copy()
    {
        var copy = new Mesh(Name)
        {
            positions = [.. positions], normals = [.. normals], tangents = [.. tangents], colors = [.. colors], uv = [.. uv],
            surface = [.. surface], weights = [.. weights], sway = [.. sway], bounds = bounds,
            TwoSided = TwoSided, BindPoses = [.. BindPoses], SubmeshCount = SubmeshCount,
        };
        for (int i = 0; i < submeshes.Count; i++) copy.submeshes[i] = [.. submeshes[i]];
        return copy;
    }

    /// <summary>For whoever sets other triangles and changes nothing else: all arrays are shared.</summary>
    public Mesh CopyForTriangles()
    {
        var copy = WithTriangles([]);
        copy.submeshes.Clear();
        copy.submeshes.AddRange(submeshes);
        return copy;
    }

    /// <summary>Other triangles between the very same points.</summary>
    internal Mesh WithTriangles(int[] corners)
    {
        var other = new Mesh(Name)
        {
            positions = positions, normals = normals, tangents = tangents, colors = colors, uv = uv, surface = surface, weights = weights,
            sway = sway, bounds = bounds, TwoSided = TwoSided, BindPoses = BindPoses, Triangles = corners,
        };
        if (reachOf == Version) (other.boneReach, other.reachOf) = (boneReach, other.Version);
        return other;
    }

    void Reach(int bone, float weight, Vector3 point)
    {
        if (weight > 0) boneReach[bone] = Math.Max(boneReach[bone], Vector3.Transform(point, BindPoses[bone]).Length());
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        Version++;
    }
}

/// <summary>Up to four bones that move a point. The shares add up to 1.</summary>
public record struct BoneWeight(int Bone0, int Bone1, int Bone2, int Bone3, float Weight0, float Weight1, float Weight2, float Weight3);
