using System.Numerics;

namespace Pellan.Engine;

/// <summary>A convex outline that cuts the ground between two heights: what lies inside becomes another area, or a hole.</summary>
sealed class Cutter(Vector2[] outline, float bottom, float top, int areaBit)
{
    public const int Hole = 0;

    /// <summary>A corner so near to a cut lies on it.</summary>
    const float Hair = 0.001f;

    public readonly Bounds Bounds = outline.Aggregate(Bounds.Empty, (box, p) => box.With(p.AtHeight(bottom)).With(p.AtHeight(top)));

    public bool IsHole => areaBit == Hole;

    public bool Reaches(NavPolygon polygon) => polygon.IsNear(Bounds) && Inside(polygon, null) != null;

    /// <summary>Replaces the pieces that it reaches by their parts.</summary>
    public void Cut(List<NavPolygon> pieces)
    {
        var outside = new List<Vector2[]>();
        for (int i = pieces.Count - 1; i >= 0; i--)
        {
            var piece = pieces[i];
            outside.Clear();
            if (piece.AreaBit == areaBit || !piece.IsNear(Bounds) || Inside(piece, outside) is not { } inside) continue;
            if (!IsAtItsHeight(inside, piece.Sheet)) continue;
            pieces.RemoveAt(i);
            foreach (var part in outside) pieces.Add(new(part, piece.Whole, piece.AreaBit));
            if (!IsHole) pieces.Add(new(inside, piece.Whole, areaBit));
        }
    }

    bool IsAtItsHeight(Vector2[] corners, Sheet sheet)
    {
        float height = sheet.HeightAt(corners.Aggregate(Vector2.Add) / corners.Length);
        return height >= bottom && height <= top;
    }

    /// <summary>The part of a polygon within the outline, or null. Each side of the outline cuts off one of the other parts.</summary>
    Vector2[] Inside(NavPolygon polygon, List<Vector2[]> outside)
    {
        var (rest, a) = (polygon.Corners, outline[^1]);
        foreach (var b in outline)
        {
            var inwards = (b - a).Normalized().TurnedLeft();
            if (outside != null && Part(rest, a, -inwards) is { } part) outside.Add(part);
            rest = Part(rest, a, inwards);
            if (rest == null) return null;
            a = b;
        }
        return rest;
    }

    /// <summary>The part on one side of a line, or null.</summary>
    static Vector2[] Part(Vector2[] corners, Vector2 through, Vector2 side)
    {
        Span<Vector2> kept = stackalloc Vector2[2 * corners.Length];
        var (count, any, a) = (0, false, corners[^1]);
        foreach (var b in corners)
        {
            float from = Vector2.Dot(a - through, side), to = Vector2.Dot(b - through, side);
            if (from > Hair && to < -Hair || from < -Hair && to > Hair) kept[count++] = a + (b - a) * (from / (from - to));
            if (to >= -Hair) kept[count++] = b;
            any |= to > Hair;
            a = b;
        }
        return any && count >= 3 ? kept[..count].ToArray() : null;
    }
}
