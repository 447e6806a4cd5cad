/*
 * Thins out each submesh by itself: a union-find groups its points into islands, the points of
 * each island are counted, and every triangle then stays or goes by island size, area and edge
 * length, in that order. Islands are found once, on the unfiltered triangles, so a piece that
 * loses triangles to the later tests is not measured again. Only the index lists are replaced.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Removes what a coarse model does not need: small loose pieces, tiny triangles, and those with very short edges.</summary>
public static class RemoveSkinnedMeshIslands
{
    const float SamePlace = 0.01f;

    /// <summary>Changes the triangles of every submesh; the points stay.</summary>
    public static void removeSkinnedMeshIslands(Mesh m, int maxIslandVerts, float minTriangleArea, float minEdgeLen)
    {
        Log.Info($"removeSkinnedMeshIslands called for {m.Name}");
        for (int s = 0; s < m.SubmeshCount; s++)
        {
            string prefix = $"[{m.Name}] SM {s}";
            var triangles = m.GetTriangles(s);
            int[] islands = findIslands(m.Positions, triangles);
            int[] sizes = countPoints(triangles, islands);
            for (int k = 0; k < sizes.Length; k++) Log.Info($"{prefix} Flood {k + 1} has {sizes[k]} verts");

            var kept = new List<int>(triangles.Length);
            int byArea = 0, byIsland = 0, byEdge = 0;
            for (int t = 0; t < triangles.Length; t += 3)
            {
                Vector3 a = m.Positions[triangles[t]], b = m.Positions[triangles[t + 1]], c = m.Positions[triangles[t + 2]];
                // The first test that fails takes the count, so the three counters never overlap.
                // One corner is enough to find the island, as join has put all three in the same
                // one. With maxIslandVerts 10, an island of 9 points goes and one of 10 stays.
                if (sizes[islands[triangles[t]]] < maxIslandVerts) byIsland++;
                else if (triArea(a, b, c) < minTriangleArea) byArea++;
                else if (hasEdgeShorterThan(minEdgeLen, a, b, c)) byEdge++;
                else kept.AddRange(triangles.AsSpan(t, 3));
            }
            m.SetTriangles(s, [.. kept]);
            Log.Info($"{prefix} TRIS REMOVED BY AREA {byArea}");
            Log.Info($"{prefix} TRIS REMOVED BY ISLAND COUNT {byIsland}");
            Log.Info($"{prefix} TRIS REMOVED BY MIN EDGE LEN {byEdge}");
            Log.Info($"{prefix} Old tris count {triangles.Length / 3}, new {kept.Count / 3}");
            Log.Info($"{prefix} There was {sizes.Length} floods");
        }
    }

    static bool hasEdgeShorterThan(float length, Vector3 a, Vector3 b, Vector3 c) =>
        Vector3.Distance(a, b) < length || Vector3.Distance(b, c) < length || Vector3.Distance(c, a) < length;

    static float triArea(Vector3 a, Vector3 b, Vector3 c) => heron(Vector3.Distance(a, b), Vector3.Distance(b, c), Vector3.Distance(c, a));

    /// <summary>Area from the lengths of the edges. Rounding can make it NaN for corners in a line: never too small.</summary>
    static float heron(float a, float b, float c)
    {
        // Half the perimeter: edges 3, 4 and 5 give h = 6 and an area of sqrt(6 * 3 * 2 * 1) = 6.
        float h = (a + b + c) / 2;
        return MathF.Sqrt(h * (h - a) * (h - b) * (h - c));
    }

    /// <summary>The island of each point that has triangles. Points at one place belong together, also along seams.</summary>
    static int[] findIslands(Vector3[] positions, int[] triangles)
    {
        int[] leader = [.. Enumerable.Range(0, positions.Length)], used = [.. triangles.Distinct().Order()];
        for (int t = 0; t < triangles.Length; t += 3)
        {
            join(triangles[t], triangles[t + 1]);
            join(triangles[t], triangles[t + 2]);
        }
        // Along one axis only the next few points can be near.
        int[] sorted = [.. used.OrderBy(i => positions[i].X)];
        // Joining is transitive, so a chain of points each 0.009 apart becomes one island even if
        // its ends lie further apart than SamePlace.
        for (int i = 0; i < sorted.Length; i++)
            for (int j = i + 1; j < sorted.Length && positions[sorted[j]].X - positions[sorted[i]].X < SamePlace; j++)
                if (Vector3.Distance(positions[sorted[i]], positions[sorted[j]]) < SamePlace) join(sorted[i], sorted[j]);

        var numbers = new Dictionary<int, int>();
        // Points without triangles keep 0, which is also the number of a real island, so look up
        // only indices that occur in triangles.
        var islands = new int[positions.Length];
        foreach (int i in used)
        {
            // Count is read before the entry is added, so the numbers run 0, 1, 2 without gaps and
            // can index sizes.
            if (!numbers.TryGetValue(leaderOf(i), out int number)) numbers[leaderOf(i)] = number = numbers.Count;
            islands[i] = number;
        }
        return islands;

        // Each step also hangs i on its grandparent, which shortens the chain for later lookups.
        int leaderOf(int i)
        {
            while (leader[i] != i) i = leader[i] = leader[leader[i]];
            return i;
        }

        void join(int a, int b) => leader[leaderOf(b)] = leaderOf(a);
    }

    /// <summary>
    /// Counts indices, not places: a seam with two points at one spot adds two, while a corner
    /// shared by several triangles adds one.
    /// </summary>
    static int[] countPoints(int[] triangles, int[] islands)
    {
        var sizes = new List<int>();
        foreach (int i in triangles.Distinct())
        {
            while (sizes.Count <= islands[i]) sizes.Add(0);
            sizes[islands[i]]++;
        }
        return [.. sizes];
    }
}
