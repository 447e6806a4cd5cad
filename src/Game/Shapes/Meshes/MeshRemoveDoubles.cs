using System.Numerics;

namespace Pellan.Game;

/// <summary>Makes one of points that share place, color and texture.</summary>
public static class MeshRemoveDoubles
{
    const float Same = 1e-5f;           // squares of distances
    const float Cell = 0.01f;

    /// <summary>Changes the mesh in place.</summary>
    public static Mesh removeDoubles(Mesh mesh, out int totalFixed)
    {
        var (positions, uvs) = (mesh.Positions, mesh.UV);
        var places = new Dictionary<(int, int, int), List<int>>();
        var kept = new List<int>();                     // old numbers of the points that stay
        var map = new int[positions.Length];
        for (int i = 0; i < positions.Length; i++)
        {
            map[i] = findTwin(i);
            if (map[i] >= 0) continue;
            map[i] = kept.Count;
            kept.Add(i);
            var cell = cellOf(positions[i]);
            if (!places.TryGetValue(cell, out var here)) places[cell] = here = [];
            here.Add(map[i]);
        }
        totalFixed = positions.Length - kept.Count;
        Log.Info($"Total {totalFixed} dups found!");
        Log.Info($"Verts coumt changed from {positions.Length} to {kept.Count}!");

        for (int s = 0; s < mesh.SubmeshCount; s++) mesh.SetTriangles(s, [.. mesh.GetTriangles(s).Select(corner => map[corner])]);
        mesh.PickPoints(kept);
        mesh.SmoothNormals();
        return mesh;

        int findTwin(int i)
        {
            int twin = int.MaxValue;
            var (x, y, z) = cellOf(positions[i] - new Vector3(Cell / 2));
            for (int corner = 0; corner < 8; corner++)
                if (places.TryGetValue((x + (corner & 1), y + (corner >> 1 & 1), z + (corner >> 2)), out var here))
                    foreach (int candidate in here)
                        if (candidate < twin && isSame(i, kept[candidate])) twin = candidate;
            return twin < int.MaxValue ? twin : -1;
        }

        bool isSame(int a, int b) => Vector3.DistanceSquared(positions[a], positions[b]) <= Same && mesh.PaintOf(a) == mesh.PaintOf(b) &&
            (uvs.Length == 0 || Vector2.DistanceSquared(uvs[a], uvs[b]) <= Same);
    }

    static (int, int, int) cellOf(Vector3 p) => ((int)MathF.Floor(p.X / Cell), (int)MathF.Floor(p.Y / Cell), (int)MathF.Floor(p.Z / Cell));
}
