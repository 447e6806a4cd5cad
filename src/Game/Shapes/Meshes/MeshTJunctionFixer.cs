using System.Numerics;
using System.Runtime.CompilerServices;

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

    /// <summary>A new point, at a share of the way from one point to another.</summary>
    readonly record struct Between(int A, int B, float Share);

    /// <summary>A new mesh without those places. -1 stands for four splits a point, any other number is the limit itself.</summary>
    public static Mesh fixTJunctions(Mesh m, int maxToRemove, out int totalFixed)
    {
        var made = splitAtJunctions(m, maxToRemove, OffLine, out totalFixed);
        Log.Info($"MeshTJunctionFixer: removed {totalFixed} tjunctions.");
        made.SmoothNormals();
        return made;
    }

    /// <summary>The same with a tolerance of one's own; the normals stay as they are.</summary>
    public static Mesh splitAtJunctions(Mesh m, int maxToRemove, float offLine, out int totalFixed)
    {
        int limit = maxToRemove == -1 ? 4 * m.Positions.Length : maxToRemove;
        var corners = new PointGrid(m.Positions);
        List<Vector3> pos = [.. m.Positions];
        var added = new List<Between>();
        totalFixed = 0;
        var made = m.Copy();
        made.Name += "_fixed";
        for (int s = 0; s < m.SubmeshCount; s++)
            made.SetTriangles(s, split(m.GetTriangles(s), corners, pos, added, offLine, limit, ref totalFixed));
        made.Positions = [.. pos];
        made.Normals = extend(m.Normals, added, Vector3.Lerp);
        made.UV = extend(m.UV, added, Vector2.Lerp);
        made.UV2 = extend(m.UV2, added, Vector2.Lerp);
        made.Colors = extend(m.Colors, added, Vector4.Lerp);
        made.Tangents = extend(m.Tangents, added, Vector4.Lerp);
        made.Sway = extend(m.Sway, added, float.Lerp);
        made.Weights = extend(m.Weights, added, (a, b, share) => share < 0.5f ? a : b);
        return made;
    }

    /// <summary>The place in the texture of a point in the plane of a triangle, also beyond its edges.</summary>
    public static Vector2 calcUV(Vector3 f, Vector3 p1, Vector3 p2, Vector3 p3, Vector2 uv1, Vector2 uv2, Vector2 uv3)
    {
        var whole = Vector3.Cross(p1 - p2, p1 - p3);
        return uv1 * weight(p2, p3) + uv2 * weight(p3, p1) + uv3 * weight(p1, p2);

        float weight(Vector3 a, Vector3 b)
        {
            var part = Vector3.Cross(a - f, b - f);
            return part.Length() / whole.Length() * (Vector3.Dot(part, whole) < 0 ? -1 : 1);
        }
    }

    static T[] extend<T>(T[] channel, List<Between> added, Func<T, T, float, T> mix)
    {
        if (channel.Length == 0) return channel;
        List<T> all = [.. channel];
        foreach (var (a, b, share) in added) all.Add(mix(all[a], all[b], share));
        return [.. all];
    }

    /// <summary>
    /// Works through the triangles like a queue: the halves of a split one go to the end and may be split again there. A new
    /// point lies on an old one, so triangles that are done stay done.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static int[] split(int[] triangles, PointGrid corners, List<Vector3> pos, List<Between> added, float offLine, int limit,
        ref int totalFixed)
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
                found = corners.FirstOn(new(pos[a], pos[b], pos[c], NearEnd, offLine));
                if (found < 0) continue;

                int n = pos.Count;
                pos.Add(pos[found]);
                float share = Math.Clamp(Vector3.Distance(pos[a], pos[n]) / Vector3.Distance(pos[a], pos[b]), 0, 1);
                added.Add(new(a, b, share));
                waiting.AddRange([a, n, c, n, b, c]);
                totalFixed++;
            }
            if (found < 0) done.AddRange([waiting[t], waiting[t + 1], waiting[t + 2]]);
        }
        return [.. done];
    }
}
