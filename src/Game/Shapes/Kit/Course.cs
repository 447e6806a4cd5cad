using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The way of an outline through the world, measured from above, as the pieces of the kit read it. A closed one ends with its
/// first point again.
/// </summary>
public sealed class Course
{
    const float SamePlace = 0.001f, Longest = 20_000;

    /// <summary>A bend of more degrees than this is a corner.</summary>
    const float Corner = 20;

    readonly float[] offsets;

    public Course(IEnumerable<Vector3> through, bool closed)
    {
        foreach (var point in through)
            if (points.Count == 0 || (point - points[^1]).Flat().Length() > SamePlace) points.Add(point);
        if (closed && points.Count > 1 && (points[0] - points[^1]).Flat().Length() > SamePlace) points.Add(points[0]);
        isClosed = closed;
        offsets = new float[points.Count];
        for (int i = 1; i < points.Count; i++) offsets[i] = offsets[i - 1] + (points[i] - points[i - 1]).Flat().Length();
    }

    public List<Vector3> points { get; } = [];
    public bool isClosed { get; }
    public float length => offsets[^1];

    /// <summary>
    /// Of the outline beside a piece, rounded if it asks for that. Null when it has too few nodes, which is reported once for all
    /// the pieces on it.
    /// </summary>
    public static Course of(Component piece, int leastNodes)
    {
        var line = piece.Get<Polyline>();
        if (!line || !line.Enabled) return null;
        if (piece.Get<Rounded>() is var rounded && rounded) rounded.apply();
        if (line.bCloseLoop) leastNodes = 3;
        var course = new Course(line.getWorldNodes(), line.bCloseLoop);
        if (course.points.Count - (course.isClosed ? 1 : 0) < leastNodes)
            line.Report($"a {piece.GetType().Name} needs at least {leastNodes} nodes here, in different places");
        else if (!(course.length <= Longest)) line.Report($"this outline is longer than {Longest} m");
        else return course;
        line.Enabled = false;
        return null;
    }

    /// <summary>So many metres along it.</summary>
    public Vector3 pointAt(float distance)
    {
        if (points.Count == 1) return points[0];
        int edge = edgeAt(distance);
        return Vector3.Lerp(points[edge], points[edge + 1], Maths.InverseLerp(offsets[edge], offsets[edge + 1], distance));
    }

    /// <summary>Level. At a node, halfway between its two edges.</summary>
    public Vector3 directionAt(float distance)
    {
        var (before, after) = directionsAround(distance);
        return before + after == Vector3.Zero ? after : (before + after).Normalized();
    }

    /// <summary>One metre to the right; at a corner further, so that lines beside the course keep their distance.</summary>
    public Vector3 rightAt(float distance)
    {
        var direction = directionAt(distance);
        return Vector3.Cross(Vector3.UnitY, direction) / Math.Max(0.4f, Vector3.Dot(direction, directionsAround(distance).after));
    }

    /// <summary>From where to where it runs when some stretches, each given as from and to, are left out.</summary>
    public List<(float from, float to)> without(IEnumerable<Vector2> gaps)
    {
        var stretches = new List<(float, float)>();
        float from = 0;
        foreach (var gap in gaps.OrderBy(x => x.X).Append(new(length)))
        {
            if (Math.Min(gap.X, length) > from + SamePlace) stretches.Add((from, Math.Min(gap.X, length)));
            from = Math.Max(from, gap.Y);
        }
        return stretches;
    }

    /// <summary>Distances from one to another: both ends, each node or each corner, and equal steps between those.</summary>
    /// <param name="stepsFor">How many steps a length between two of them takes.</param>
    public List<float> stops(float from, float to, bool onlyCorners, Func<float, int> stepsFor)
    {
        List<float> found = [from];
        var nodes = offsets.Where(x => x > from + SamePlace && x < to - SamePlace && (!onlyCorners || isCorner(x)));
        foreach (float next in nodes.Append(to))
        {
            float last = found[^1];
            int steps = Math.Max(1, stepsFor(next - last));
            for (int i = 1; i <= steps; i++) found.Add(float.Lerp(last, next, (float)i / steps));
        }
        return found;
    }

    bool isCorner(float distance)
    {
        var (before, after) = directionsAround(distance);
        return Maths.Angle(before, after) > Corner;
    }

    (Vector3 before, Vector3 after) directionsAround(float distance) => (direction(distance - SamePlace), direction(distance + SamePlace));

    Vector3 direction(float distance)
    {
        int edge = edgeAt(isClosed ? (distance + length) % length : distance);
        return (points[edge + 1] - points[edge]).Flat().Normalized();
    }

    int edgeAt(float distance)
    {
        int found = Array.BinarySearch(offsets, distance);
        return Math.Clamp(found < 0 ? ~found - 1 : found, 0, points.Count - 2);
    }
}
