using System.Numerics;

namespace Pellan.Game;

/// <summary>Makes one of points that share place, color and texture.</summary>
public static class MeshRemoveDoubles
{
    /// <summary>In metres, and in repetitions of the texture.</summary>
    const float Same = 0.003163f;

    /// <summary>Changes the mesh in place.</summary>
    public static Mesh removeDoubles(Mesh mesh, out int totalFixed)
    {
        var (positions, uvs) = (mesh.Positions, mesh.UV);
        var kept = new PointWelder<(int old, int number)>(Same);
        int[] map = [.. positions.Select((place, i) => kept.At(place, (_, number) => (i, number), twin => looksAlike(i, twin.old)).number)];
        totalFixed = positions.Length - kept.Points.Count;
        Log.Info($"Total {totalFixed} dups found!");
        Log.Info($"Verts coumt changed from {positions.Length} to {kept.Points.Count}!");

        for (int s = 0; s < mesh.SubmeshCount; s++) mesh.SetTriangles(s, [.. mesh.GetTriangles(s).Select(corner => map[corner])]);
        mesh.PickPoints(kept.Points.ConvertAll(point => point.old));
        mesh.SmoothNormals();
        return mesh;

        bool looksAlike(int a, int b) => mesh.PaintOf(a) == mesh.PaintOf(b) && (uvs.Length == 0 || Vector2.Distance(uvs[a], uvs[b]) < Same);
    }
}
