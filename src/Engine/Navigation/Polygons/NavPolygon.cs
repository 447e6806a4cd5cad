using System.Numerics;
using static Pellan.Engine.FromAbove;

namespace Pellan.Engine;

/// <summary>Where one polygon opens into the next. Left and right as seen by somebody who goes through.</summary>
readonly record struct Gate(NavPolygon To, Vector2 Left, Vector2 Right);

/// <summary>
/// A convex piece of walkable ground, with its inside on the left of its edges. A tile holds whole ones; areas and obstacles cut
/// them into pieces, and ways lead over the pieces. A whole one that nothing cuts is its own only piece.
/// </summary>
sealed class NavPolygon
{
    /// <summary>Edges that lie within so many metres of each other are one.</summary>
    const float Hair = 0.004f;

    public readonly Vector2[] Corners;
    public readonly Sheet Sheet;
    public readonly Bounds Bounds;
    public readonly NavPolygon Whole;
    public readonly int AreaBit = 1;
    public Gate[] Gates = [];

    /// <summary>No part of the mesh at present: cut up, or its tile was made anew.</summary>
    public bool Gone;

    // Of whole ones. There is no way between two islands, whatever the obstacles do.
    public NavPolygon[] Pieces, Neighbours = [];
    public int Island;

    // Notes of the search that came by last.
    public int Visit;
    public bool Settled;
    public float Cost;
    public Vector2 Entry;
    public NavPolygon CameFrom;

    public NavPolygon(Vector2[] corners, Sheet sheet)
    {
        (Corners, Sheet, Whole, Pieces) = (corners, sheet, this, [this]);
        Bounds = Bounds.Empty;
        foreach (var corner in corners) Bounds = Bounds.With(corner.AtHeight(sheet.Lowest));
        Bounds = Bounds.With(corners[0].AtHeight(sheet.Highest));
    }

    public NavPolygon(Vector2[] corners, NavPolygon whole, int areaBit) : this(corners, whole.Sheet) => (Whole, AreaBit) = (whole, areaBit);

    public Vector3 OnGround(Vector2 point) => point.AtHeight(Sheet.HeightAt(point));

    /// <summary>The point itself when it lies inside.</summary>
    public Vector2 Nearest(Vector2 point)
    {
        var (nearest, least, a) = (point, float.MaxValue, Corners[^1]);
        foreach (var b in Corners)
        {
            if (Cross(b - a, point - a) < 0)
            {
                var onEdge = NearestOnLine(a, b, point);
                float distance = Vector2.DistanceSquared(onEdge, point);
                if (distance < least) (nearest, least) = (onEdge, distance);
            }
            a = b;
        }
        return nearest;
    }

    public ref readonly Gate GateTo(NavPolygon next)
    {
        int i = 0;
        while (Gates[i].To != next) i++;
        return ref Gates[i];
    }

    /// <summary>Finds the stretch of an edge that both share at the same height. Both get the same answer about each other.</summary>
    public bool Borders(NavPolygon other, out Gate gate)
    {
        gate = default;
        if (other == this || !IsNear(other.Bounds)) return false;
        var a = Corners[^1];
        foreach (var b in Corners)
        {
            var c = other.Corners[^1];
            foreach (var d in other.Corners)
            {
                if (Vector2.Dot(b - a, d - c) < 0 && Share(a, b, c, d, out var left, out var right))
                {
                    gate = new(other, left, right);
                    var middle = (left + right) / 2;
                    return Sheet == other.Sheet || MathF.Abs(Sheet.HeightAt(middle) - other.Sheet.HeightAt(middle)) < 2 * NavGrid.Step;
                }
                c = d;
            }
            a = b;
        }
        return false;
    }

    public bool IsNear(in Bounds box)
    {
        var reach = new Vector3(Hair, NavGrid.Step, Hair);
        return Vector3.LessThanOrEqualAll(Vector3.MaxNative(Bounds.Min, box.Min), Vector3.MinNative(Bounds.Max, box.Max) + reach);
    }

    /// <summary>For edges that run against each other. Measured along the longer one, whichever of the two asks.</summary>
    static bool Share(Vector2 a, Vector2 b, Vector2 c, Vector2 d, out Vector2 left, out Vector2 right)
    {
        var way = b - a;
        float own = way.LengthSquared(), others = (d - c).LengthSquared();
        if (own < others || own == others && (a.X, a.Y).CompareTo((c.X, c.Y)) > 0) return Share(c, d, a, b, out right, out left);
        float length = MathF.Sqrt(own);
        way /= length;
        float from = Vector2.Dot(d - a, way), to = Vector2.Dot(c - a, way);
        (right, left) = (from > 0 ? d : a, to < length ? c : b);
        return MathF.Abs(Cross(way, c - a)) < Hair && MathF.Abs(Cross(way, d - a)) < Hair
            && Math.Min(to, length) - Math.Max(from, 0) > Hair;
    }
}
