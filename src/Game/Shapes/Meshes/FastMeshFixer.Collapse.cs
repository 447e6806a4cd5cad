using System.Numerics;
using static Pellan.Game.MeshGraph;

namespace Pellan.Game;

// Simplifies flat parts of a mesh: a point on few planes is drawn onto its nearest neighbour on more.
public static partial class FastMeshFixer
{
    const float CornerReach = 0.1f;
    const int Levels = 2;

    /// <summary>Only looks at the mesh: it is <see cref="RemoveSkinnedMeshIslands"/> that removes loose pieces.</summary>
    public static Mesh removeMeshIslands(Mesh mesh, int maxIslandTris)
    {
        addMesh(mesh);
        return mesh;
    }

    /// <summary>Changes the mesh in place. Points stay where they are; triangles let go of them.</summary>
    public static Mesh fastFixMesh(Mesh mesh, int maxVertsToFix)
    {
        int before = mesh.Triangles.Length / 3, done = 0;
        addMesh(mesh);
        graph.tellEdges("BEFORE", mesh);
        for (int level = 1; level <= Levels; level++)
            while (done < maxVertsToFix && fixNextVert(mesh, level))
            {
                done++;
                addMesh(mesh);
            }
        graph.tellEdges("AFTER", mesh);
        for (int s = 0; s < mesh.SubmeshCount; s++)
        {
            var all = mesh.GetTriangles(s);
            int[] kept = [.. all.Chunk(3).Where(t => t[0] != t[1] && t[1] != t[2] && t[2] != t[0]).SelectMany(t => t)];
            mesh.SetTriangles(s, kept);
            Log.Info($"Submesh {s} removed {(all.Length - kept.Length) / 3} degs");
        }
        Log.Info($"Old tris count: {before} new count {mesh.Triangles.Length / 3}");
        return mesh;
    }

    /// <summary>False when no point of the level is left.</summary>
    static bool fixNextVert(Mesh mesh, int fixLevel)
    {
        foreach (var v in graph.wVerts)
        {
            int planes = countVertexPlanes(v);
            if (planes > fixLevel) continue;
            var target = v.edges.Select(e => e.findOther(v))
                .Where(o => o != v && countVertexPlanes(o) > planes)
                .MinBy(o => o.pos.distanceSq(v.pos));
            if (target == null) continue;
            int moved = collapseVertex(mesh, v, target);
            if (moved == 0) continue;
            Log.Info($"[FixLevel:{fixLevel}] Collapsed next {moved} indices");
            return true;
        }
        return false;
    }

    /// <summary>How many different ways the triangles around a point face.</summary>
    static int countVertexPlanes(Vertex v)
    {
        var normals = new List<Vector3>();
        foreach (var tri in v.tris)
        {
            Vector3 normal = tri.normal;
            if (!normals.Exists(n => Vector3.DistanceSquared(n, normal) < 0.001f)) normals.Add(normal);
        }
        return normals.Count;
    }

    /// <summary>Lets the corners at one point use the mesh's points at another instead, where the surface goes on smoothly.</summary>
    static int collapseVertex(Mesh mesh, Vertex v, Vertex tg)
    {
        int moved = 0;
        var normals = mesh.Normals;
        for (int s = 0; s < mesh.SubmeshCount; s++)
        {
            var triangles = mesh.GetTriangles(s);
            int[] targets = [.. triangles.Distinct().Where(r => isAt(mesh, r, tg))];
            for (int t = 0; t < triangles.Length; t += 3)
            {
                var corners = triangles.AsSpan(t, 3);
                int vi = findVertexIndex(mesh, corners, v), ti = findVertexIndex(mesh, corners, tg);
                if (vi < 0) continue;
                if (ti < 0)
                {
                    int smooth = Array.FindIndex(targets, r => normals.Length == 0 || Vector3.Dot(normals[vi], normals[r]) >= 0.5f);
                    if (smooth < 0) continue;
                    ti = targets[smooth];
                }
                corners.Replace(vi, ti);
                moved++;
            }
            mesh.SetTriangles(s, triangles);
        }
        return moved;
    }

    static int findVertexIndex(Mesh mesh, ReadOnlySpan<int> corners, Vertex v)
    {
        foreach (int corner in corners)
            if (isAt(mesh, corner, v)) return corner;
        return -1;
    }

    static bool isAt(Mesh mesh, int corner, Vertex v) => Vector3.Distance(mesh.Positions[corner], v.pos) < CornerReach;
}
