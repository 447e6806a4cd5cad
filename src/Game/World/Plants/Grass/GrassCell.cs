using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>One square of grass: its tufts, and one mesh with all of them. Both come about over several frames.</summary>
public class GrassCell : Component
{
    const int SamplesAFrame = 6, TuftsAFrame = 100, PointsOfATuft = 3 * 4;
    /// <summary>How far the wind moves the top of a tuft, as a share of its size.</summary>
    const float Sway = 0.05f;

    /// <summary>Where each blade leans to, 120 degrees apart.</summary>
    static readonly Vector3[] leanings = [Vector3.UnitX, new(-0.5f, 0, 0.8660254f), new(-0.5f, 0, -0.8660254f)];

    [NotStored] public GrassGeneratorForMeshWorld grassGen;
    [NotStored] public MeshRenderer myMr;
    /// <summary>Its middle, in cells from the origin of the world.</summary>
    [NotStored] public int cellX, cellZ;
    [NotStored] public float globalScale;
    [NotStored] public readonly List<GrassDef> grass = [];
    [NotStored] public bool bMeshInstantiated, bRuntimeGenerationInProgress;

    // The mesh while it is being built, and null at other times.
    Vector3[] pos;
    Vector2[] uv;
    float[] sway;
    int[] tris;

    public void addSimpleGrass(Vector3 center)
    {
        if (grass.Count == 0) grass.Capacity = 64;          // no earlier: most cells of a town stay bare
        grass.Add(new() { typeIndex = (byte)grassGen.getRandomAtlasUVIndex(), center = center });
    }

    public void startInGameGeneration()
    {
        if (bRuntimeGenerationInProgress) return;
        bRuntimeGenerationInProgress = true;
        Run(runtimeGeneration(), onlyWhileActive: true);
    }

    /// <summary>In this frame, with its mesh.</summary>
    public void growAtOnce()
    {
        for (int i = 0; i < samples; i++) sample(i);
        RebuildMesh();
    }

    public IEnumerator<Wait> buildMesh()
    {
        if (grass.Count == 0)
        {
            bMeshInstantiated = true;
            yield break;
        }
        int tufts = grass.Count, points = tufts * PointsOfATuft;
        (pos, uv, sway, tris) = (new Vector3[points], new Vector2[points], new float[points], new int[points / 4 * 6]);
        for (int i = 0; i < tufts; i++)
        {
            grass[i] = grass[i] with { vertexFirst = i * PointsOfATuft, vertexCount = PointsOfATuft };
            buildGrass(grass[i]);
            if (i % TuftsAFrame == 0) yield return Wait.NextFrame;
        }
        finishMesh();
        yield return Wait.NextFrame;
    }

    /// <summary>All at once, unless a build is under way.</summary>
    [EditorAction]
    public void RebuildMesh()
    {
        if (pos != null) return;
        for (var steps = buildMesh(); steps.MoveNext();) { }
        grassGen.forceGrassRefresh();
    }

    public void instantiateMeshIfNeeded()
    {
        if (!bRuntimeGenerationInProgress && !bMeshInstantiated) RebuildMesh();
    }

    public void deleteMesh()
    {
        if (myMr) DestroyNow(myMr);
        bMeshInstantiated = false;
    }

    /// <summary>True when one of its tufts is nearer than the best so far; distances are squared.</summary>
    public bool findNearestGrass(Vector3 hit, ref float bestDist, ref int bestIndex)
    {
        bool found = false;
        for (int i = 0; i < grass.Count; i++)
        {
            float distance = Vector3.DistanceSquared(grass[i].center, hit);
            if (distance < bestDist) (bestDist, bestIndex, found) = (distance, i, true);
        }
        return found;
    }

    /// <summary>The tuft shrinks to a point, until the mesh is built again.</summary>
    public void cutGrass(int bi, out int cutGrassTypeIndex)
    {
        var tuft = grass[bi];
        cutGrassTypeIndex = tuft.typeIndex;
        if (!myMr || !myMr.Mesh || tuft.vertexCount == 0) return;
        var mesh = myMr.Mesh;
        Array.Fill(mesh.Positions, mesh.Positions[tuft.vertexFirst], tuft.vertexFirst, tuft.vertexCount);
        Array.Clear(mesh.Sway, tuft.vertexFirst, tuft.vertexCount);         // or the wind would pull it open again
        mesh.Positions = mesh.Positions;
    }

    public void cutGrassAround(Vector3 middle, float radius)
    {
        for (int i = 0; i < grass.Count; i++)
            if (Vector3.DistanceSquared(grass[i].center, middle) < radius * radius) cutGrass(i, out _);
    }

    public void WriteGrassTo(BinaryWriter bw)
    {
        bw.Write(grass.Count);
        foreach (var tuft in grass)
        {
            bw.Write(tuft.typeIndex);
            bw.Write(tuft.center.X);
            bw.Write(tuft.center.Y);
            bw.Write(tuft.center.Z);
        }
    }

    IEnumerator<Wait> runtimeGeneration()
    {
        bool instant = GrassGeneratorForMeshWorld.remainingInstantLoadPatches > 0;
        if (instant)
        {
            GrassGeneratorForMeshWorld.remainingInstantLoadPatches--;
            int frames = (cellX + cellZ) % 3;           // spreads the first cells of a map over three frames
            if (frames > 0) yield return Wait.Frames(frames);
        }
        for (int i = 0; i < samples;)
        {
            sample(i++);
            if (i % SamplesAFrame == 0 && !instant) yield return Wait.NextFrame;
        }
        yield return Wait.NextFrame;
        yield return Wait.End(Run(buildMesh(), onlyWhileActive: true));
        yield return Wait.NextFrame;
        bRuntimeGenerationInProgress = false;
        grassGen.forceGrassRefresh();
        yield return Wait.NextFrame;
    }

    // Counted: far from the origin, adding a step would change nothing.
    int samplesAlong => (int)(grassGen.cellSize / grassGen.step) + 1;
    int samples => samplesAlong * samplesAlong;

    void sample(int number)
    {
        var (i, j) = Math.DivRem(number, samplesAlong);
        float x = grassGen.cellSize * (cellX - 0.5f) + i * grassGen.step, z = grassGen.cellSize * (cellZ - 0.5f) + j * grassGen.step;
        grassGen.tryToPlaceGrass2(x + grassGen.drawJitter(), z + grassGen.drawJitter(), this);
    }

    void buildGrass(in GrassDef gs) => buildGrass_ThreeQuads(gs);

    /// <summary>Three blades that cross at the foot and lean outwards, each half as wide at its top.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void buildGrass_ThreeQuads(in GrassDef gs)
    {
        float h = grassGen.getTypeScale(gs.typeIndex) * globalScale;
        var uvs = grassGen.getAtlasUV(gs.typeIndex);
        int n = gs.vertexFirst;
        foreach (var leaning in leanings)
        {
            var side = Vector3.Cross(leaning, Vector3.UnitY) * h;
            var top = gs.center + (Vector3.UnitY / 2 + leaning / 4) * h;
            addQuad(n, gs.center - side / 2, gs.center + side / 2, top + side / 4, top - side / 4, uvs);
            sway[n + 2] = sway[n + 3] = h * Sway;
            n += 4;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void addQuad(int n, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2[] useUVs)
    {
        (pos[n], pos[n + 1], pos[n + 2], pos[n + 3]) = (a, b, c, d);
        useUVs.CopyTo(uv, n);
        ReadOnlySpan<int> corners = [n, n + 1, n + 2, n + 2, n + 3, n];
        corners.CopyTo(tris.AsSpan(n / 4 * 6));
    }

    /// <summary>It stays unseen until the generator shows the cell.</summary>
    void finishMesh()
    {
        if (!myMr) myMr = Add<MeshRenderer>();
        var normals = new Vector3[pos.Length];
        Array.Fill(normals, Vector3.UnitY);         // lit like the ground
        myMr.Mesh = new Mesh(Object.Name) { Positions = pos, Normals = normals, UV = uv, Sway = sway, Triangles = tris, TwoSided = true };
        (myMr.Enabled, myMr.CastsShadow) = (false, false);
        if (grassGen.atlasMat) myMr.SharedMaterial = grassGen.atlasMat;
        (pos, uv, sway, tris, bMeshInstantiated) = (null, null, null, null, true);
        grassGen.cutClearings(this);
    }
}
