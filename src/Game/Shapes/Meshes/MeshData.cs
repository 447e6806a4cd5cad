/*
 * Builds up points, texture coordinates and corner numbers in growing lists, then turns them into
 * a mesh. The quad and triangle helpers that take positions append new points of their own, so
 * neighbouring faces share none, and their corner numbers go through addTri, which also files them
 * under the chosen submesh. Whoever wants submeshes sets curSubmesh before adding faces.
 * generateVexaMesh comes last: it copies the lists into the mesh and resets the collection for the
 * next one.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Collects triangles for a mesh that is made by code. Triangles added while a submesh is chosen belong to that one.</summary>
public class MeshData
{
    const int MaxPoints = 65000;

    /// <summary>Square of the shortest edge of a triangle.</summary>
    const float Degenerate = 0.001f;

    /// <summary>
    /// The numbers in ids and mats index this list, so points must not be removed or reordered
    /// without renumbering both.
    /// </summary>
    public readonly List<Vector3> points = [];
    /// <summary>One for each point.</summary>
    public readonly List<Vector2> uvs = [];
    /// <summary>All triangles, and once more those of each submesh.</summary>
    public readonly List<int> ids = [];
    /// <summary>
    /// The place in the outer list is the submesh number.
    /// </summary>
    public readonly List<List<int>> mats = [];
    /// <summary>-1: none.</summary>
    public int curSubmesh = -1;

    public void addTri(int a, int b, int c)
    {
        ids.AddRange([a, b, c]);
        // Choosing submesh 2 first creates empty lists for 0 and 1 as well, so numbers hold even
        // where one stays unused.
        if (curSubmesh == -1) return;
        while (mats.Count <= curSubmesh) mats.Add([]);
        mats[curSubmesh].AddRange([a, b, c]);
    }

    public void addQuad(int a, int b, int c, int d)
    {
        // Both halves run the same way round and share the diagonal from a to c, so they face the
        // same side.
        addTri(a, b, c);
        addTri(c, d, a);
    }

    public void addQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => addQuad(a, b, c, d, 1, 1);

    public void addQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float scaleS, float scaleT) =>
        addQuad(a, b, c, d, new(0, 0), new(0, scaleT), new(scaleS, scaleT), new(scaleS, 0));

    public void addQuad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 ta, Vector2 tb, Vector2 tc, Vector2 td)
    {
        // Taken before the points are appended, since the four corners will land at n to n + 3.
        int n = points.Count;
        addQuad(n, n + 1, n + 2, n + 3);
        points.AddRange([a, b, c, d]);
        uvs.AddRange([ta, tb, tc, td]);
    }

    public void addQuadInv(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => addQuad(d, c, b, a);

    public void addQuadInv(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float scaleS, float scaleT) => addQuad(d, c, b, a, scaleS, scaleT);

    /// <summary>
    /// The texture coordinates are reversed along with the corners, so each corner keeps its own.
    /// </summary>
    public void addQuadInv(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 ta, Vector2 tb, Vector2 tc, Vector2 td) =>
        addQuad(d, c, b, a, td, tc, tb, ta);

    public void addQuad(bool bi, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        if (bi) addQuadInv(a, b, c, d);
        else addQuad(a, b, c, d);
    }

    public void addQuad(bool bi, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 ta, Vector2 tb, Vector2 tc, Vector2 td)
    {
        if (bi) addQuadInv(a, b, c, d, ta, tb, tc, td);
        else addQuad(a, b, c, d, ta, tb, tc, td);
    }

    public void addTriangle(Vector3 a, Vector3 b, Vector3 c)
    {
        // Degenerate is a squared length, so corners closer than about 0.032 count as one. A
        // skipped triangle adds no points, so callers can't count on three more.
        if (isSame(a, b) || isSame(a, c) || isSame(b, c))
        {
            Log.Info($"ProcGenLib::addTriangle: degenerate triangle! Points {a}, {b}, {c}! Skipping...");
            return;
        }
        int n = points.Count;
        addTri(n, n + 1, n + 2);
        points.AddRange([a, b, c]);
        uvs.AddRange([new(0, 0), new(0, 1), new(1, 1)]);
    }

    public void addTriangleInv(Vector3 a, Vector3 b, Vector3 c) => addTriangle(c, b, a);

    public void addTriangle(bool bInv, Vector3 a, Vector3 b, Vector3 c)
    {
        if (bInv) addTriangleInv(a, b, c);
        else addTriangle(a, b, c);
    }

    /// <summary>A level rectangle.</summary>
    public void addQuadPlaneY(float x, float z, float sizeX, float sizeZ, float yh) =>
        addQuad(new Vector3(x, yh, z + sizeZ), new(x + sizeX, yh, z + sizeZ), new(x + sizeX, yh, z), new(x, yh, z));

    /// <summary>A wall on the ground along a line.</summary>
    public void addQuadYHeight(float x, float z, float x2, float z2, float h) =>
        addQuad(new Vector3(x, 0, z), new(x, h, z), new(x2, h, z2), new(x2, 0, z2));

    public void addQuadYHeight_twoSided(float x, float z, float x2, float z2, float h)
    {
        addQuadYHeight(x, z, x2, z2, h);
        // The same wall walked from its other end, which reverses the corner order and so the side
        // it faces.
        addQuadYHeight(x2, z2, x, z, h);
    }

    /// <summary>A closed box on the ground.</summary>
    public void addRect3D(float x, float z, float sizeX, float sizeZ, float h)
    {
        Vector3[] bottom = [new(x, 0, z), new(x + sizeX, 0, z), new(x + sizeX, 0, z + sizeZ), new(x, 0, z + sizeZ)];
        Vector3[] top = [.. bottom.Select(p => p with { Y = h })];
        for (int k = 0; k < 4; k++)
        {
            int next = (k + 1) % 4;
            // With positive sizes, the corner order here and in the two lids below turns each face
            // outward.
            addQuad(top[k], top[next], bottom[next], bottom[k]);
        }
        addQuad(top[3], top[2], top[1], top[0]);
        addQuad(bottom[0], bottom[1], bottom[2], bottom[3]);
    }

    /// <summary>
    /// Exchanging two axes mirrors the shape while the corner order stays: a level rectangle that
    /// faced +Y ends up facing -Z.
    /// </summary>
    public void swapYZ()
    {
        for (int i = 0; i < points.Count; i++) points[i] = new(points[i].X, points[i].Z, points[i].Y);
    }

    /// <summary>Turns all triangles round, but not those of the submeshes.</summary>
    public void swapIndices()
    {
        for (int i = 0; i + 2 < ids.Count; i += 3) ids.Swap(i, i + 2);
    }

    /// <summary>
    /// Leaves curSubmesh as it is, so triangles added next still go to the chosen submesh.
    /// </summary>
    public void clearMeshData()
    {
        points.Clear();
        uvs.Clear();
        ids.Clear();
        mats.Clear();
    }

    /// <summary>Makes the mesh and empties this collection; null when there are too many points.</summary>
    public Mesh generateVexaMesh(string name)
    {
        // Exactly 65000 points still pass. On refusal the collection is kept, not emptied.
        if (points.Count > MaxPoints)
        {
            Log.Info($"TOO MANY VERTICES. MAXIMUM IS {MaxPoints}. THERE ARE {points.Count}");
            return null;
        }
        var mesh = new Mesh(name) { Positions = [.. points], UV = [.. uvs], Triangles = [.. ids] };
        mesh.SmoothNormals();
        if (mats.Count > 0) mesh.SubmeshCount = mats.Count;
        for (int i = 0; i < mats.Count; i++) mesh.SetTriangles(i, [.. mats[i]]);
        // Only possible now because the mesh was given arrays copied from these lists.
        clearMeshData();
        curSubmesh = -1;
        return mesh;
    }

    static bool isSame(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < Degenerate;
}
