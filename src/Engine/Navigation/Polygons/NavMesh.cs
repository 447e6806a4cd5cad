using System.Collections.Concurrent;
using System.Numerics;

namespace Pellan.Engine;

/// <summary>A point on the navigation mesh, with the polygon that it lies in. Without a polygon it is none.</summary>
readonly record struct NavPlace(NavPolygon Polygon, Vector2 At)
{
    public bool Exists => Polygon != null;
    public Vector3 Point => Polygon.OnGround(At);
}

/// <summary>The walkable ground: square tiles of convex polygons, joined by gates.</summary>
sealed class NavMesh
{
    sealed record Tile(int X, int Z, int Stamp, NavPolygon[] Polygons)
    {
        /// <summary>Those of the polygons, close together for the search.</summary>
        public readonly Bounds[] Boxes = Array.ConvertAll(Polygons, static p => p.Bounds);
    }

    readonly Dictionary<(int, int), Tile> tiles = [];
    readonly List<Cutter> cutters = [];
    readonly List<NavPolygon> recut = [];
    readonly HashSet<NavPolygon> rejoined = [];

    /// <summary>Counts its changes.</summary>
    public int Version { get; private set; }

    /// <summary>All that can be walked on, in the same order in every run.</summary>
    public IEnumerable<NavPolygon> Polygons => Wholes.SelectMany(whole => whole.Pieces);

    IEnumerable<NavPolygon> Wholes => tiles.OrderBy(tile => tile.Key).SelectMany(tile => tile.Value.Polygons);

    /// <summary>Makes the tiles on which something has changed. No tile looks at another, so the number of cores does not matter.</summary>
    public void Build(List<NavSource> sources, List<Bounds> limits, int cores)
    {
        var orders = TileOrder.For(sources, limits);
        var changed = new HashSet<(int X, int Z)>();
        foreach (var (key, tile) in tiles)
        {
            if (orders.TryGetValue(key, out var order) && order.Stamp == tile.Stamp) orders.Remove(key);
            else changed.Add(key);
        }
        changed.UnionWith(orders.Keys);
        if (changed.Count == 0) return;

        foreach (var key in changed)
            if (tiles.Remove(key, out var old)) Array.ForEach(old.Polygons, Drop);
        TileOrder.Fill(orders, sources);
        var options = new ParallelOptions { MaxDegreeOfParallelism = cores };
        foreach (var tile in Make(orders.Values, options)) tiles[(tile.X, tile.Z)] = tile;
        var touched = changed.SelectMany(key => Around(key.X, key.Z)).Distinct().ToArray();
        Parallel.ForEach(touched, options, FindNeighbours);
        Parallel.ForEach(touched, options, tile => Array.ForEach(tile.Polygons, Join));
        NumberIslands();
        Version++;
    }

    /// <summary>One polygon left in somebody's scratch list must not keep a whole old mesh in memory.</summary>
    void Drop(NavPolygon whole)
    {
        whole.Neighbours = [];
        foreach (var piece in whole.Pieces) piece.Gone = true;
        if (Crowd.Agents.Count > 0) return;         // their routes may still be measured through it
        foreach (var piece in whole.Pieces) (piece.Gates, piece.CameFrom) = ([], null);
    }

    /// <summary>Takes one cutter out and puts another in. Either may be null.</summary>
    public void Exchange(Cutter old, Cutter now)
    {
        if (old == null && now == null) return;
        cutters.Remove(old);
        if (now != null) cutters.Insert(now.IsHole ? cutters.Count : cutters.FindLastIndex(static c => !c.IsHole) + 1, now);
        recut.Clear();
        if (old != null) CollectUnder(old);
        if (now != null) CollectUnder(now);
        rejoined.Clear();
        foreach (var whole in recut)
        {
            CutUp(whole);
            rejoined.Add(whole);
            foreach (var neighbour in whole.Neighbours) rejoined.Add(neighbour);
        }
        foreach (var whole in rejoined) Join(whole);
        if (recut.Count > 0) Version++;
    }

    /// <summary>The place of somebody, from any point between his feet and his chest. Mostly it is found at once, right below.</summary>
    public NavPlace Under(Vector3 point, float radius, int areas)
    {
        const float Chest = 1.3f, RightBelow = 0.2f;
        var place = Nearest(point, RightBelow, areas, Chest);
        return place.Exists ? place : Nearest(point, radius, areas, Chest);
    }

    /// <summary>The nearest place within a radius, in some areas, and on one island unless that is 0.</summary>
    /// <param name="above">Up to this height a point counts as standing on the ground below it.</param>
    public NavPlace Nearest(Vector3 point, float radius, int areas, float above = 0, int island = 0)
    {
        if (!float.IsFinite(point.LengthSquared()) || !(radius >= 0)) return default;
        var search = new NearestSearch(point, radius, areas, above, island);
        int x = NavGrid.TileOf(point.X), z = NavGrid.TileOf(point.Z);
        if (tiles.TryGetValue((x, z), out var own)) search.Try(own.Polygons, own.Boxes);

        float reach = search.Reach;
        if (reach > 4 * NavGrid.TileSize)
        {
            foreach (var tile in tiles.Values) Try(tile, ref search);
            return search.Best;
        }
        for (int row = NavGrid.TileOf(point.Z - reach); row <= NavGrid.TileOf(point.Z + reach); row++)
            for (int column = NavGrid.TileOf(point.X - reach); column <= NavGrid.TileOf(point.X + reach); column++)
                if ((column != x || row != z) && tiles.TryGetValue((column, row), out var tile)) Try(tile, ref search);
        return search.Best;
    }

    static void Try(Tile tile, ref NearestSearch search)
    {
        var corner = new Vector3(tile.X * NavGrid.TileSize, float.MinValue, tile.Z * NavGrid.TileSize);
        var box = new Bounds(corner, new(corner.X + NavGrid.TileSize, float.MaxValue, corner.Z + NavGrid.TileSize));
        if (search.MayGainIn(box)) search.Try(tile.Polygons, tile.Boxes);
    }

    IEnumerable<Tile> Make(IEnumerable<TileOrder> orders, ParallelOptions options)
    {
        var made = new ConcurrentBag<Tile>();
        var idle = new ConcurrentStack<TileMaker>();
        var largestFirst = orders.OrderByDescending(order => order.Triangles.Count);
        Parallel.ForEach(Partitioner.Create(largestFirst, EnumerablePartitionerOptions.NoBuffering), options, order =>
        {
            if (!idle.TryPop(out var maker)) maker = new();
            var polygons = maker.Make(order);
            idle.Push(maker);
            Array.ForEach(polygons, CutUp);
            made.Add(new(order.X, order.Z, order.Stamp, polygons));
        });
        return made.OrderBy(tile => (tile.X, tile.Z));
    }

    /// <summary>A tile and the four beside it, as far as they exist.</summary>
    IEnumerable<Tile> Around(int x, int z) =>
        new[] { (x, z), (x + 1, z), (x, z + 1), (x - 1, z), (x, z - 1) }.Where(tiles.ContainsKey).Select(key => tiles[key]);

    void FindNeighbours(Tile tile)
    {
        var around = Around(tile.X, tile.Z).ToArray();
        var found = new List<NavPolygon>();
        foreach (var whole in tile.Polygons)
        {
            found.Clear();
            foreach (var other in around)
                for (int i = 0; i < other.Boxes.Length; i++)
                    if (whole.IsNear(other.Boxes[i]) && whole.Borders(other.Polygons[i], out _)) found.Add(other.Polygons[i]);
            whole.Neighbours = [.. found];
        }
    }

    /// <summary>Gives the pieces of a whole polygon their gates.</summary>
    static void Join(NavPolygon whole)
    {
        var gates = new List<Gate>();
        foreach (var piece in whole.Pieces)
        {
            gates.Clear();
            AddGates(piece, whole, gates);
            foreach (var neighbour in whole.Neighbours) AddGates(piece, neighbour, gates);
            piece.Gates = [.. gates];
        }
    }

    static void AddGates(NavPolygon piece, NavPolygon whole, List<Gate> gates)
    {
        foreach (var other in whole.Pieces)
            if (piece.Borders(other, out var gate)) gates.Add(gate);
    }

    void NumberIslands()
    {
        var wholes = Wholes.ToArray();
        foreach (var whole in wholes) whole.Island = 0;
        var waiting = new Stack<NavPolygon>();
        for (int i = 0; i < wholes.Length; i++)
        {
            waiting.Push(wholes[i]);
            while (waiting.TryPop(out var whole))
            {
                if (whole.Island != 0) continue;
                whole.Island = i + 1;
                foreach (var neighbour in whole.Neighbours) waiting.Push(neighbour);
            }
        }
    }

    void CollectUnder(Cutter cutter)
    {
        var box = cutter.Bounds;
        for (int z = NavGrid.TileOf(box.Min.Z); z <= NavGrid.TileOf(box.Max.Z); z++)
            for (int x = NavGrid.TileOf(box.Min.X); x <= NavGrid.TileOf(box.Max.X); x++)
            {
                if (!tiles.TryGetValue((x, z), out var tile)) continue;
                foreach (var whole in tile.Polygons)
                    if (cutter.Reaches(whole) && !recut.Contains(whole)) recut.Add(whole);
            }
    }

    void CutUp(NavPolygon whole)
    {
        foreach (var piece in whole.Pieces) piece.Gone = true;
        List<NavPolygon> pieces = [whole];
        foreach (var cutter in cutters)
            if (whole.IsNear(cutter.Bounds)) cutter.Cut(pieces);
        foreach (var piece in pieces) piece.Gone = false;
        whole.Pieces = [.. pieces];
    }
}
