using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>Points and the edges between them: the edges of many faces go in, closed outlines come out.</summary>
public class SimpleEdgesMap
{
    /// <summary>Squares of distances.</summary>
    const double SamePoint = 1e-8, NearEnd = 1e-5;
    /// <summary>Cosine of the angle from which on two edges count as one line: about 172 degrees.</summary>
    const double Straight = -0.99;
    /// <summary>Points beyond this are corners of an endless plane.</summary>
    const double FarOut = 1000;

    static readonly Color[] colorTable =
    [
        new(0, 0, 0), new(0, 0, 1), new(0, 1, 1), new(0.5f, 0.5f, 0.5f), new(0, 1, 0), new(0.5f, 0.5f, 0.5f), new(1, 0, 1),
        new(1, 0, 0), new(1, 1, 1), Color.Yellow, new(1, 0, 0),
    ];

    public class SVertex(dVec3 point)
    {
        public readonly dVec3 point = point;
        public readonly List<SEdge> edges = [];
        /// <summary>The last search for loops that came by.</summary>
        public int floodCount;

        public bool isConnectedTo(SVertex v) => edges.Exists(e => e.hasVertex(v));
        public SEdge getOtherEdge(SEdge e) => edges.Find(other => other != e);
    }

    public class SEdge(SVertex a, SVertex b)
    {
        public readonly SVertex a = a, b = b;

        public bool hasVertex(SVertex v) => v == a || v == b;
        public SVertex getOtherVertex(SVertex v) => v == a ? b : v == b ? a : null;
        public dVec3 sampleEdge(double fr) => dVec3.lerp(a.point, b.point, fr);
        public dVec3 getDirection() => (b.point - a.point).getNormalized();
    }

    public readonly List<SVertex> points = [];
    public readonly List<SEdge> edges = [];
    /// <summary>Counts the searches for loops.</summary>
    public int floodCount;

    int curCo;

    public SVertex registerVertex(dVec3 p)
    {
        foreach (var known in points)
            if (known.point.distanceSq(p) <= SamePoint) return known;
        points.Add(new(p));
        return points[^1];
    }

    public void connectVertices(SVertex va, SVertex vb)
    {
        if (areConnected(va, vb)) return;
        var edge = new SEdge(va, vb);
        va.edges.Add(edge);
        vb.edges.Add(edge);
        edges.Add(edge);
    }

    public void addEdge(dVec3 a, dVec3 b) => connectVertices(registerVertex(a), registerVertex(b));

    public void addWinding(dWinding w)
    {
        for (int i = 0; i < w?.p.Count; i++) addEdge(w.p[i], w.p[(i + 1) % w.p.Count]);
    }

    public void addPointsFrom(List<BrushSide> fragments) => fragments.ForEach(face => addWinding(face.winding));

    public bool areConnected(SVertex va, SVertex vb) => va.isConnectedTo(vb);

    public void removeEdge(SEdge e)
    {
        e.a.edges.Remove(e);
        e.b.edges.Remove(e);
        edges.Remove(e);
    }

    public void removeVertex(int index)
    {
        var gone = points[index];
        points.RemoveAt(index);
        foreach (var edge in gone.edges.ToArray()) removeEdge(edge);
    }

    public void removePointsFartherFromThan(dVec3 p, double dist) => removeVerticesWhere(point => point.distance(p) > dist);

    /// <summary>
    /// Splits edges at the points that lie on them; with no limit above 0, twenty times for each point at most. The test goes by
    /// the angle, so a long edge also takes in points beside it, unless they are further off than given.
    /// </summary>
    public void removeTJunctions(int maxTries, double maxOffLine = double.MaxValue)
    {
        if (maxTries <= 0) maxTries = 20 * points.Count;
        int splits = 0;
        for (int next = 0; splits < maxTries && removeNextJunction(ref next, maxOffLine);) splits++;
        Log.Info($"SimpleEdgesMap: Fixed {splits} tjunctions!");
    }

    /// <summary>Drops points far out, and those in the middle of a straight run.</summary>
    public void removeNotNeededVertices()
    {
        removeVerticesWhere(point => point.hasCoordLargenThan(FarOut));
        int merged = 0;
        for (int i = points.Count - 1; i >= 0; i--)
        {
            var v = points[i];
            if (v.edges.Count != 2) continue;
            SVertex va = v.edges[0].getOtherVertex(v), vb = v.edges[1].getOtherVertex(v);
            if (!isStraight(va.point - v.point, vb.point - v.point)) continue;
            removeVertex(i);
            connectVertices(va, vb);
            merged++;
        }
        Log.Info($"Removed {merged} vertices, left {points.Count}");
    }

    /// <summary>Null when the way from there ends in the open.</summary>
    public List<dVec3> getPoly(int startVertex)
    {
        floodCount++;
        return getPolyInternal(startVertex);
    }

    /// <summary>A walk that meets an earlier one ends there and counts as it is. Edges that lead nowhere go first.</summary>
    public List<List<dVec3>> getPolys()
    {
        while (points.FindIndex(static v => v.edges.Count == 1) is >= 0 and int end) removeVertex(end);
        floodCount++;
        var polys = new List<List<dVec3>>();
        for (int i = 0; i < points.Count; i++)
            if (points[i].floodCount != floodCount && getPolyInternal(i) is { Count: > 2 } poly) polys.Add(poly);
        return polys;
    }

    public Color getNextColor() => colorTable[curCo = (curCo + 1) % colorTable.Length];

    public void debugDrawUpLines(double d, Color colour, float time, Matrix4x4 transform)
    {
        foreach (var v in points)
            DebugLines.Show(v.point.transform(transform), (v.point + dVec3.up * d).transform(transform), colour, time);
    }

    /// <summary>Each edge in a color of its own.</summary>
    public void debugDrawUpEdges(double d, float time, Matrix4x4 transform)
    {
        var lift = dVec3.up * d;
        foreach (var e in edges)
            DebugLines.Show((e.a.point + lift).transform(transform), (e.b.point + lift).transform(transform), getNextColor(), time);
    }

    void removeVerticesWhere(Predicate<dVec3> unwanted)
    {
        for (int i = points.Count - 1; i >= 0; i--)
            if (unwanted(points[i].point)) removeVertex(i);
    }

    /// <summary>Goes on where the last split was: halves join the end of the list, and no point comes or goes.</summary>
    bool removeNextJunction(ref int next, double maxOffLine)
    {
        for (; next < edges.Count; next++)
        {
            var edge = edges[next];
            foreach (var v in points)
            {
                dVec3 u = edge.a.point - v.point, w = edge.b.point - v.point;
                if (u.lenSq() < NearEnd || w.lenSq() < NearEnd || !isStraight(u, w)) continue;
                if (u.crossProduct(edge.getDirection()).len() > maxOffLine) continue;
                connectVertices(edge.a, v);
                connectVertices(v, edge.b);
                removeEdge(edge);
                return true;
            }
        }
        return false;
    }

    static bool isStraight(dVec3 u, dVec3 w) => u.dotProduct(w) < 0 && u.getNormalized().dotProduct(w.getNormalized()) <= Straight;

    List<dVec3> getPolyInternal(int startVertex)
    {
        if (startVertex >= points.Count) return null;
        var poly = new List<dVec3>();
        var v = points[startVertex];
        for (var e = v.edges.FirstOrDefault(); e != null; e = v.getOtherEdge(e))
        {
            poly.Add(v.point);
            v.floodCount = floodCount;
            v = e.getOtherVertex(v);
            if (v.floodCount != floodCount) continue;
            Log.Info($"Edges map: found poly, vertex count: {poly.Count}");
            return poly;
        }
        return null;
    }
}
