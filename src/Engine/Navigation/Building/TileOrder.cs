using System.Numerics;
using static Pellan.Engine.NavGrid;

namespace Pellan.Engine;

/// <summary>Something that stands in a level. Its stamp changes with it; its triangles, three corners each, come on demand.</summary>
sealed record NavSource(Bounds Bounds, int Stamp, Func<Vector3[]> Triangles);

/// <summary>All that one tile is made from.</summary>
sealed class TileOrder(int x, int z)
{
    public readonly int X = x, Z = z;
    public readonly List<(Vector3[] Corners, int First)> Triangles = [];

    /// <summary>The boxes that its ground must lie in; null when one holds all of it.</summary>
    public Bounds[] Limits;

    /// <summary>Equal for two orders that would give the same tile.</summary>
    public int Stamp;

    Bounds box = Bounds.Empty;

    /// <summary>Orders for all tiles within the limits on which something stands, still without their triangles.</summary>
    public static Dictionary<(int, int), TileOrder> For(List<NavSource> sources, List<Bounds> limits)
    {
        var orders = new Dictionary<(int, int), TileOrder>();
        foreach (var source in sources)
            foreach (var limit in limits)
            {
                if (!source.Bounds.Touches(limit)) continue;
                var part = new Bounds(Vector3.Max(source.Bounds.Min, limit.Min), Vector3.Min(source.Bounds.Max, limit.Max));
                var (west, south, east, north) = TilesUnder(part);
                for (int z = south; z <= north; z++)
                    for (int x = west; x <= east; x++)
                    {
                        if (!orders.TryGetValue((x, z), out var order)) orders[(x, z)] = order = new(x, z);
                        order.Stamp += source.Stamp;
                        order.box = order.box.With(source.Bounds);
                    }
            }
        foreach (var order in orders.Values) order.Limit(limits);
        return orders;
    }

    /// <summary>Hands each triangle to the orders that it reaches into.</summary>
    public static void Fill(Dictionary<(int, int), TileOrder> orders, List<NavSource> sources)
    {
        if (orders.Count == 0) return;
        var all = (West: orders.Values.Min(o => o.X), South: orders.Values.Min(o => o.Z),
            East: orders.Values.Max(o => o.X), North: orders.Values.Max(o => o.Z));
        int broken = 0;
        foreach (var source in sources)
        {
            var under = TilesUnder(source.Bounds);
            if (under.West > all.East || under.East < all.West || under.South > all.North || under.North < all.South) continue;
            var corners = source.Triangles();
            for (int i = 0; i + 2 < corners.Length; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                if (!float.IsFinite(Vector3.Cross(b - a, c - a).LengthSquared())) { broken++; continue; }
                var (west, south, east, north) = TilesUnder(new Bounds(a, a).With(b).With(c));
                for (int z = Math.Max(south, all.South); z <= Math.Min(north, all.North); z++)
                    for (int x = Math.Max(west, all.West); x <= Math.Min(east, all.East); x++)
                        if (orders.TryGetValue((x, z), out var order)) order.Triangles.Add((corners, i));
            }
        }
        if (broken > 0) Log.Warning($"The navigation mesh leaves out {broken} triangles whose corners are no numbers");
    }

    static (int West, int South, int East, int North) TilesUnder(Bounds box)
    {
        const float Reach = Margin * Cell;
        return (TileOf(box.Min.X - Reach), TileOf(box.Min.Z - Reach), TileOf(box.Max.X + Reach), TileOf(box.Max.Z + Reach));
    }

    void Limit(List<Bounds> limits)
    {
        var corner = new Vector3(X * TileSize - Margin * Cell, box.Min.Y, Z * TileSize - Margin * Cell);
        var tile = new Bounds(corner, corner + new Vector3(Side * Cell, box.Size.Y, Side * Cell));
        tile = new(Vector3.Max(tile.Min, box.Min), Vector3.Min(tile.Max, box.Max));
        if (limits.Exists(limit => limit.Contains(tile.Min) && limit.Contains(tile.Max))) return;
        Limits = [.. limits.Where(tile.Touches)];
        foreach (var limit in Limits) Stamp += limit.GetHashCode();
    }
}
