using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Where a corner of one triangle lies in the middle of another's edge, rounding leaves a crack that lets the light through.
/// The other triangle is split there.
/// </summary>
public static class MeshTJunctionFixer
{
    /// <summary>Corners this near to an end of an edge do not split it.</summary>
    const float NearEnd = 0.1f;

    /// <summary>How far off the line a corner may lie.</summary>
    const float OffLine = 0.002f;

    /// <summary>Triangles of a smaller area, measured as the square of its double, are left alone.</summary>
    const float Degenerate = 1e-4f;

    /// <summary>A new mesh without those places. -1 stands for four splits a point, any other number is the limit itself.</summary>
    public static Mesh fixTJunctions(Mesh m, int maxToRemove, out int totalFixed)
    {
        int limit = maxToRemove == -1 ? 4 * m.Positions.Length : maxToRemove;
        var corners = new PointGrid(m.Positions);
        List<Vector3> pos = [.. m.Positions];
        List<Vector2> uvs = [.. m.UV];
        totalFixed = 0;
        var made = new Mesh(m.Name + "_fixed") { SubmeshCount = m.SubmeshCount };
        for (int s = 0; s < m.SubmeshCount; s++) made.SetTriangles(s, split(m.GetTriangles(s), corners, pos, uvs, limit, ref totalFixed));
        Log.Info($"MeshTJunctionFixer: removed {totalFixed} tjunctions.");
        made.Positions = [.. pos];
        made.UV = [.. uvs];
        made.SmoothNormals();
        return made;
    }

    /// <summary>
    /// Works through the triangles like a queue: the halves of a split one go to the end and may be split again there. A new
    /// point lies on an old one, so triangles that are done stay done.
    /// </summary>
    static int[] split(int[] triangles, PointGrid corners, List<Vector3> pos, List<Vector2> uvs, int limit, ref int totalFixed)
    {
        var waiting = new List<int>(triangles);
        var done = new List<int>(triangles.Length);
        for (int t = 0; t < waiting.Count; t += 3)
        {
            int found = -1;
            for (int j = 0; j < 3 && found < 0 && totalFixed < limit; j++)
            {
                int a = waiting[t + j], b = waiting[t + (j + 1) % 3], c = waiting[t + (j + 2) % 3];
                if (Vector3.Cross(pos[a] - pos[b], pos[a] - pos[c]).LengthSquared() < Degenerate) continue;
                found = corners.FirstOnLine(pos[a], pos[b], NearEnd, OffLine);
                if (found < 0) continue;

                int n = pos.Count;
                pos.Add(pos[found]);
                float share = Math.Clamp(Vector3.Distance(pos[a], pos[n]) / Vector3.Distance(pos[a], pos[b]), 0, 1);
                if (uvs.Count > 0) uvs.Add(Vector2.Lerp(uvs[a], uvs[b], share));
                waiting.AddRange([a, n, c, n, b, c]);
                totalFixed++;
            }
            if (found < 0) done.AddRange([waiting[t], waiting[t + 1], waiting[t + 2]]);
        }
        return [.. done];
    }
}
