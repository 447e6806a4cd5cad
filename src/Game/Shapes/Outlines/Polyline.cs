using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// A line through points: an open path for traffic, a closed outline for zones, floors and cutters. Each operation says by its
/// nature which of the two it means; nothing asks <see cref="bCloseLoop"/> but drawings.
/// </summary>
public partial class Polyline : Component
{
    const float DroppedFrom = 1000, DropLength = 3000, RestsAbove = 1;

    public bool bCloseLoop;
    /// <summary>Relative to the object.</summary>
    public List<Vector3> nodes = [new(-3, 0, 0), new(3, 0, 0)];

    /// <summary>Lengths in the world as <see cref="calcEdgeLens"/> found them: of each edge, up to each node, of the open path.</summary>
    [NotStored] public float[] edgeLens = [], edgeOfs = [];
    [NotStored] public float lenSum;
    /// <summary>For whoever sorts outlines.</summary>
    [NotStored] public float sortValue;
    /// <summary>The lane that it is, if any.</summary>
    [NotStored] public PolylineRoad road;

    public int getPointsCount() => nodes.Count;
    public int getEdgesCount() => nodes.Count - 1;
    public int getLastPointIndex() => nodes.Count - 1;
    public bool isValidIndex(int curIndex) => curIndex >= 0 && curIndex < nodes.Count;
    public bool isLastPoint(int curPoint) => nodes.Count == curPoint + 1;
    public bool isWithinLen(float at) => at < lenSum;

    public Vector3 getWorldPoint(int curIndex) => Object.Point(nodes[curIndex]);
    public void setWorldPoint(int index, Vector3 pos) => nodes[index] = Object.InversePoint(pos);
    public Vector3 getStartWorld() => getWorldPoint(0);
    public Vector3 getEndWorld() => getWorldPoint(getLastPointIndex());
    public float getDistanceToStartWorld(Vector3 position) => Vector3.Distance(position, getStartWorld());
    public float getDistanceToEndWorld(Vector3 position) => Vector3.Distance(position, getEndWorld());
    public List<Vector3> getWorldNodes() => nodes.ConvertAll(Object.Point);

    /// <summary>Has to run again whenever nodes or object have moved, before anything that counts in distances.</summary>
    public void calcEdgeLens()
    {
        int edges = Math.Max(0, getEdgesCount());
        edgeLens = new float[edges];
        edgeOfs = new float[edges];
        lenSum = 0;
        for (int k = 0; k < edges; k++)
        {
            edgeLens[k] = Vector3.Distance(getWorldPoint(k), getWorldPoint(k + 1));
            edgeOfs[k] = lenSum;
            lenSum += edgeLens[k];
        }
    }

    /// <summary>The point so far along the path; its ends when the distance lies beyond them.</summary>
    public Vector3 getPointForDist(float d)
    {
        for (int k = 0; k < edgeLens.Length; k++)
        {
            if (d <= edgeLens[k]) return Maths.Lerp(getWorldPoint(k), getWorldPoint(k + 1), edgeLens[k] > 0 ? d / edgeLens[k] : 0);
            d -= edgeLens[k];
        }
        return getEndWorld();
    }

    public Vector3 getPointForFrac(float f) => getPointForDist(lenSum * f);

    /// <summary>Edges beyond the ends answer like the last one at that end.</summary>
    public Vector3 getEdgeDirectionLocal(int ei)
    {
        if (nodes.Count < 2) return Vector3.Zero;
        ei = Math.Clamp(ei, 0, nodes.Count - 2);
        return (nodes[ei + 1] - nodes[ei]).Normalized();
    }

    public Vector3 getEdgeDirectionWorld(int ei) => Object.Direction(getEdgeDirectionLocal(ei));

    /// <summary>The edge whose ends are seen in the most opposite directions.</summary>
    public int findEdgeIndexForPointWorld(Vector3 p)
    {
        float best = 999;
        int answer = 0;
        for (int k = 0; k < getEdgesCount(); k++)
        {
            float score = Vector3.Dot((getWorldPoint(k) - p).Flat().Normalized(), (getWorldPoint(k + 1) - p).Flat().Normalized());
            if (score < best) (best, answer) = (score, k);
        }
        return answer;
    }

    /// <summary>How far along the path a point lies.</summary>
    public float findTraveledForPointWorld(Vector3 p)
    {
        int k = findEdgeIndexForPointWorld(p);
        return k < edgeOfs.Length ? edgeOfs[k] + (p - getWorldPoint(k)).Flat().Length() : 0;
    }

    /// <summary>The nearest point of the path, seen from above.</summary>
    public Vector3 findNearestPointLocalXZ(Vector3 to)
    {
        var answer = nodes.Count > 0 ? nodes[0] : Vector3.Zero;
        float best = float.MaxValue;
        for (int k = 0; k < getEdgesCount(); k++)
        {
            myFindNearestPointOnLineSegment(nodes[k], nodes[k + 1], to, out var q);
            float d = (q - to).Flat().LengthSquared();
            if (d < best) (best, answer) = (d, q);
        }
        return answer;
    }

    public Vector3 findNearestPointWorldXZ(Vector3 to) => Object.Point(findNearestPointLocalXZ(Object.InversePoint(to)));

    public float findMaxVertexDistXZTo(Vector3 p)
    {
        float longest = 0;
        for (int i = 0; i < nodes.Count; i++) longest = Math.Max(longest, (getWorldPoint(i) - p).Flat().Length());
        return longest;
    }

    /// <summary>Points of the world about a step apart, in equal parts on each edge.</summary>
    public List<Vector3> sampleLine(float step)
    {
        var points = new List<Vector3>();
        for (int k = 0; k < getEdgesCount(); k++)
        {
            Vector3 a = getWorldPoint(k), b = getWorldPoint(k + 1);
            int count = (int)MathF.Ceiling(Vector3.Distance(a, b) / step);
            for (int j = 0; j < count; j++) points.Add(Vector3.Lerp(a, b, (float)j / count));
        }
        if (nodes.Count > 0) points.Add(getEndWorld());
        return points;
    }

    /// <summary>Lets every node rest a metre above the ground below it. Nodes above nothing stay.</summary>
    public void dropPointsToFloor()
    {
        for (int i = 0; i < nodes.Count; i++)
        {
            var w = getWorldPoint(i);
            if (Physics.Ray(w with { Y = DroppedFrom }, -Vector3.UnitY, out var hit, DropLength, Layers.Default))
                setWorldPoint(i, hit.Point + Vector3.UnitY * RestsAbove);
        }
    }

    public void debugDrawLines(Color col, float t)
    {
        for (int k = 0; k < getEdgesCount(); k++) DebugLines.Show(getWorldPoint(k), getWorldPoint(k + 1), col, t);
    }

    public static float distanceToSegment(Vector3 v, Vector3 a, Vector3 b)
    {
        FindNearestPointOnLineSegment(a, b - a, v, false, 0, out var nearest, out _);
        return Vector3.Distance(v, nearest);
    }

    /// <summary>The point nearest to B on the line from A along L. A line shorter than the limit is a point.</summary>
    public static void FindNearestPointOnLineSegment(Vector3 A, Vector3 L, Vector3 B, bool infinite_line, float epsilon_squared,
        out Vector3 nearestPoint, out float parameter)
    {
        float lengthSquared = L.LengthSquared();
        parameter = lengthSquared == 0 || lengthSquared < epsilon_squared ? 0 : Vector3.Dot(B - A, L) / lengthSquared;
        if (!infinite_line) parameter = Math.Clamp(parameter, 0, 1);
        nearestPoint = A + parameter * L;
    }

    public static void myFindNearestPointOnLineSegment(Vector3 from, Vector3 to, Vector3 pt, out Vector3 nearest) =>
        FindNearestPointOnLineSegment(from, to - from, pt, false, 0.001f, out nearest, out _);
}
