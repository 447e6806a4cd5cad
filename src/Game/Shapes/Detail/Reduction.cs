using System.Numerics;

namespace Pellan.Game;

/// <summary>The order in which the vertices of some triangles merge. Levels of any size are cut from it.</summary>
public class Reduction
{
    public readonly List<int> map, permutation;
    public readonly int minResolution;

    public Reduction(Vector3[] positions, int[] triangles) =>
        new LODGen3().ProgressiveMesh(positions, triangles, out map, out permutation, out minResolution);

    /// <summary>What a renumbered vertex has become when mx are left.</summary>
    public int MapVertex(int a, int mx)
    {
        if (mx <= 0) return 0;
        while (a >= mx) a = map[a];
        return a;
    }

    /// <summary>What is left of renumbered triangles with a share of the vertices.</summary>
    public int[] buildIndices(int[] triangles, float frac, bool bIgnoreMinResolution = false)
    {
        int mx = Math.Max((int)(map.Count * frac), bIgnoreMinResolution ? 0 : minResolution);
        var kept = new List<int>();
        for (int i = 0; i + 2 < triangles.Length; i += 3)
        {
            int a = MapVertex(triangles[i], mx), b = MapVertex(triangles[i + 1], mx), c = MapVertex(triangles[i + 2], mx);
            if (a != b && b != c && c != a) kept.AddRange([a, b, c]);
        }
        return [.. kept];
    }

    protected int[] Renumbered(int[] triangles) => Array.ConvertAll(triangles, i => permutation[i]);

    /// <summary>For each new number the old one.</summary>
    protected int[] OldNumbers()
    {
        var old = new int[permutation.Count];
        for (int i = 0; i < old.Length; i++) old[permutation[i]] = i;
        return old;
    }
}

/// <summary>The reduction of one submesh by itself: where it meets the others stays as it is.</summary>
public sealed class LODSubmesh : Reduction
{
    public readonly int[] permutedTris, permutedTrisInv;

    public LODSubmesh(Mesh mesh, int submesh) : base(mesh.Positions, mesh.GetTriangles(submesh)) =>
        (permutedTris, permutedTrisInv) = (Renumbered(mesh.GetTriangles(submesh)), OldNumbers());

    /// <summary>In the numbers of the source mesh.</summary>
    public int[] buildIndices(float frac) => Array.ConvertAll(buildIndices(permutedTris, frac), i => permutedTrisInv[i]);
}

/// <summary>The reduction of a mesh as a whole. Its levels keep the submeshes and all that the vertices carry.</summary>
public sealed class AnimatedLODGenForSingle : Reduction
{
    public readonly int[] origTris;

    readonly Mesh renumbered;

    public AnimatedLODGenForSingle(Mesh source) : base(source.Positions, source.Triangles)
    {
        PermuteVertices(renumbered = source.Copy());
        origTris = renumbered.Triangles;
    }

    public void PermuteVertices(Mesh m_orig)
    {
        for (int s = 0; s < m_orig.SubmeshCount; s++) m_orig.SetTriangles(s, Renumbered(m_orig.GetTriangles(s)));
        m_orig.PickPoints(OldNumbers());
    }

    public Mesh MakeLevel(string name, float frac, bool bIgnoreMinResolution = false)
    {
        var level = renumbered.Copy();
        level.Name = name;
        setupLOD(level, frac, bIgnoreMinResolution);
        return level;
    }

    /// <summary>Reduces a renumbered mesh in place.</summary>
    public void setupLOD(Mesh m_orig, float frac, bool bIgnoreMinResolution = false)
    {
        for (int s = 0; s < m_orig.SubmeshCount; s++)
            m_orig.SetTriangles(s, buildIndices(m_orig.GetTriangles(s), frac, bIgnoreMinResolution));
    }

    /// <summary>The same, leaving one submesh.</summary>
    public void setupLOD_OLD(Mesh m_orig, float frac) => m_orig.Triangles = buildIndices(origTris, frac);
}
