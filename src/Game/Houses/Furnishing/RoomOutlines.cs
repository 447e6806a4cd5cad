using System.Numerics;

namespace Pellan.Game;

/// <summary>Questions to the outline of a room. Heights play no part.</summary>
public static class RoomOutlines
{
    /// <summary>Metres by which a box may hang over the outline.</summary>
    const float Overhang = 0.25f;

    public static bool isPointInsidePolyXZ(List<Vector3> poly, Vector3 p)
    {
        bool inside = false;
        for (int i = 0, j = poly.Count - 1; i < poly.Count; j = i++)
        {
            Vector3 a = poly[i], b = poly[j];
            if (p.Z < a.Z != p.Z < b.Z && p.X < (b.X - a.X) * (p.Z - a.Z) / (b.Z - a.Z) + a.X) inside = !inside;
        }
        return inside;
    }

    public static bool isBoxInsidePollyInaccurateXZ(List<Vector3> poly, Bounds bounds)
    {
        Vector3 low = bounds.Min + new Vector3(Overhang), high = bounds.Max - new Vector3(Overhang);
        foreach (var p in (ReadOnlySpan<Vector3>)[low, low with { X = high.X }, high, low with { Z = high.Z }, bounds.Center])
            if (!isPointInsidePolyXZ(poly, p)) return false;
        return true;
    }

    /// <summary>One for the wall that begins at each point. They look out of a room that runs counter-clockwise.</summary>
    public static List<Vector3> calcNormalsForPolyXZ(List<Vector3> poly) =>
        [.. edgesOf(poly).Select(edge => Vector3.Cross(-edge.Normalized(), Vector3.UnitY))];

    public static List<float> calcEdgeLensPolyXZ(List<Vector3> poly) => [.. edgesOf(poly).Select(edge => edge.Length())];

    static IEnumerable<Vector3> edgesOf(List<Vector3> poly) => poly.Select((p, i) => (poly[(i + 1) % poly.Count] - p) with { Y = 0 });
}
