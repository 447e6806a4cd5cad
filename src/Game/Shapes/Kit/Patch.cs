using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>
/// The ground that an outline stands for: a closed one its area, an open one a band of some width, a single node a disc. A closed
/// one with a width is a band, too.
/// </summary>
/// <param name="ragged">Metres by which its rim wanders in and out.</param>
public sealed class Patch(Course course, float width, float ragged = 0, int seed = 0)
{
    /// <param name="outside">Metres from the rim, negative within it.</param>
    /// <param name="y">The height of the nodes near by.</param>
    public delegate void Visit(int x, int z, float outside, float y);

    readonly bool isArea = course.isClosed && width == 0;
    readonly bool isLevel = course.points.TrueForAll(p => p.Y == course.points[0].Y);

    /// <summary>Each of the terrain's heights in it or up to a margin away. Rows are visited side by side.</summary>
    public void forHeights(Terrain terrain, float margin, Visit visit) =>
        scan(new(terrain.Corner.X, terrain.Corner.Z), new(terrain.Cell), terrain.Heights.Columns, terrain.Heights.Rows, margin, visit);

    /// <summary>The same for the middles of its cells.</summary>
    public void forCells(Terrain terrain, Visit visit) =>
        scanMiddles(terrain, new(terrain.Cell), terrain.Heights.Columns - 1, terrain.Heights.Rows - 1, 0, visit);

    /// <summary>The same for the spots of its cover.</summary>
    public void forSpots(Terrain terrain, float margin, Visit visit) =>
        scanMiddles(terrain, terrain.Cover.Spot, terrain.Cover.Width, terrain.Cover.Height, margin, visit);

    /// <summary>Keeps what is planted later off it.</summary>
    public void clear(Terrain terrain) => forSpots(terrain, 0, (x, z, _, _) => terrain.Cover.Clear(x, z));

    void scanMiddles(Terrain terrain, Vector2 step, int columns, int rows, float margin, Visit visit) =>
        scan(new Vector2(terrain.Corner.X, terrain.Corner.Z) + step / 2, step, columns, rows, margin, visit);

    void scan(Vector2 origin, Vector2 step, int columns, int rows, float margin, Visit visit)
    {
        float reach = width / 2 + margin + ragged;
        var edges = course.points.Count == 1 ? [new(course.points[0], course.points[0])]
            : course.points.Zip(course.points.Skip(1), (a, b) => new Edge(a, b)).ToArray();
        var first = (edges.Aggregate(Vector2.PositiveInfinity, (all, e) => Vector2.Min(all, e.min)) - new Vector2(reach) - origin) / step;
        var last = (edges.Aggregate(Vector2.NegativeInfinity, (all, e) => Vector2.Max(all, e.max)) + new Vector2(reach) - origin) / step;
        Parallel.For((int)Math.Clamp(first.Y, 0, rows), (int)Math.Clamp(last.Y + 1, 0, rows), z =>
        {
            float rowZ = origin.Y + z * step.Y;
            var near = Array.FindAll(edges, e => rowZ >= e.min.Y - reach && rowZ <= e.max.Y + reach);
            for (int x = (int)Math.Clamp(first.X, 0, columns); x < (int)Math.Clamp(last.X + 1, 0, columns); x++)
            {
                var at = new Vector2(origin.X + x * step.X, rowZ);
                float outside = distanceFromRim(at, near, reach);
                if (outside <= margin) visit(x, z, outside, isLevel ? course.points[0].Y : heightAt(at, edges));
            }
        });
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    float distanceFromRim(Vector2 at, Edge[] near, float reach)
    {
        float nearest = float.MaxValue;
        bool inside = false;
        foreach (ref readonly var edge in near.AsSpan())
        {
            if (isArea && edge.passesRightOf(at)) inside = !inside;
            if (at.X >= edge.min.X - reach && at.X <= edge.max.X + reach) nearest = Math.Min(nearest, edge.squareDistance(at, out _));
        }
        float distance = MathF.Sqrt(nearest);
        if (distance > reach) return inside ? -distance : distance;
        float spot = 3 + ragged * 3;
        float wander = ragged > 0 ? ragged * Math.Clamp(Noise.Layered(at.X / spot, at.Y / spot, seed, 3) * 1.3f, -1, 1) : 0;
        return (inside ? -distance : distance) - width / 2 + wander;
    }

    /// <summary>
    /// Near edges count far more than others, yet there is no step where another becomes the nearest. Across an area the change is
    /// gentler than between two bends of a road.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    float heightAt(Vector2 at, Edge[] edges)
    {
        double sum = 0, weights = 0;
        foreach (ref readonly var edge in edges.AsSpan())
        {
            double square = edge.squareDistance(at, out float y) + 0.01;
            double weight = isArea ? Vector2.Distance(edge.min, edge.max) / square : 1 / (square * square * square * square);
            (sum, weights) = (sum + y * weight, weights + weight);
        }
        return (float)(sum / weights);
    }

    readonly struct Edge(Vector3 from, Vector3 to)
    {
        readonly Vector2 start = new(from.X, from.Z), way = new(to.X - from.X, to.Z - from.Z);
        public readonly Vector2 min = new(Math.Min(from.X, to.X), Math.Min(from.Z, to.Z));
        public readonly Vector2 max = new(Math.Max(from.X, to.X), Math.Max(from.Z, to.Z));

        public float squareDistance(Vector2 at, out float y)
        {
            float share = way == Vector2.Zero ? 0 : Math.Clamp(Vector2.Dot(at - start, way) / way.LengthSquared(), 0, 1);
            y = float.Lerp(from.Y, to.Y, share);
            return Vector2.DistanceSquared(at, start + way * share);
        }

        public bool passesRightOf(Vector2 at) => from.Z > at.Y != to.Z > at.Y && at.X < start.X + way.X * (at.Y - start.Y) / way.Y;
    }
}
