using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Floors drawn in letters, north up. Columns and rows are by turns as thin as a wall and as wide as a door, starting with a thin
/// one. A blank is open air, and so is what is missing at the end of a line.
/// </summary>
public sealed class LetterPlan
{
    const int Wide = 6;                     // cells
    /// <summary>Cells of open air around the plan. So many that the posts of textures meet the thin columns from both sides.</summary>
    const int Ring = 3;
    const int ShortestFlight = 8;           // letters: anything less is too steep

    public static readonly Dictionary<char, RoomType> roomTypes = new()
    {
        ['L'] = RoomType.LivingRoom, ['K'] = RoomType.Kitchen, ['k'] = RoomType.Kitchen_NoTilesTexture, ['B'] = RoomType.Bathroom,
        ['X'] = RoomType.BathroomOrKitchen, ['O'] = RoomType.ModernOffice, ['R'] = RoomType.LockerRoom, ['S'] = RoomType.SnackMachinesRoom,
    };

    static readonly (int right, int down)[] sides = [(1, 0), (-1, 0), (0, 1), (0, -1)];

    /// <summary>Where a letter stands; rows count from the top.</summary>
    public readonly record struct Spot(int Floor, int Column, int Row)
    {
        public Spot Moved(int right, int down, int up = 0) => new(Floor + up, Column + right, Row + down);
    }

    /// <summary>A block of equal arrows, from its upper left letter on.</summary>
    public readonly record struct Flight(Spot First, int Columns, int Rows)
    {
        public IEnumerable<Spot> Spots
        {
            get
            {
                for (int i = 0; i < Columns * Rows; i++) yield return First.Moved(i % Columns, i / Columns);
            }
        }
    }

    static readonly Dictionary<(string floors, bool bRoof), LetterPlan> known = [];

    /// <summary>The first thing that is wrong, and where it stands; null when the plan is sound.</summary>
    public readonly (int floor, int row, string fault)? fault;

    readonly string[][] lines;
    readonly bool bRoof;
    readonly int columns, rows;
    HGridData cells;

    LetterPlan(string[] floors, bool bRoof)
    {
        this.bRoof = bRoof;
        lines = Array.ConvertAll(floors, floor => (floor ?? "").ReplaceLineEndings("\n").TrimEnd('\n').Split('\n'));
        rows = lines.Length > 0 ? lines[0].Length : 0;
        columns = lines.SelectMany(floor => floor).Select(line => line.TrimEnd().Length).DefaultIfEmpty().Max();
        fault = findFault();
    }

    /// <summary>Each plan is read once, however many houses are drawn by it.</summary>
    public static LetterPlan of(string[] floors, bool bRoof)
    {
        var key = (string.Join('\0', floors), bRoof);
        return known.TryGetValue(key, out var plan) ? plan : known[key] = new(floors, bRoof);
    }

    /// <summary>Open air beyond the plan.</summary>
    public char this[Spot s] =>
        (uint)s.Floor < lines.Length && (uint)s.Row < lines[s.Floor].Length && (uint)s.Column < lines[s.Floor][s.Row].Length
            ? lines[s.Floor][s.Row][s.Column] : ' ';

    public IEnumerable<Spot> spots =>
        Enumerable.Range(0, lines.Length * rows * columns).Select(i => new Spot(i / (rows * columns), i % columns, i / columns % rows));

    public IEnumerable<Flight> flights => spots.Where(s => isStairs(this[s]) && !repeats(s, -1, 0) && !repeats(s, 0, -1))
        .Select(s => new Flight(s, runFrom(s, 1, 0), runFrom(s, 0, 1)));

    public NodeGroup allCells => new() { x = Ring, y = Ring, w = cellsBefore(columns), h = cellsBefore(rows) };

    /// <summary>The doors or windows of one letter that have open air on a side, and the direction of that side.</summary>
    public IEnumerable<(Spot spot, Vector3 outwards)> outerHoles(GridCellType kind) =>
        from s in spots
        where kindOf(this[s]) == kind && !sides.Any(side => repeats(s, side.right, side.down))
        from side in sides
        where kindOf(this[s.Moved(side.right, side.down)]) == GridCellType.Outside
        select (s, new Vector3(side.right, 0, -side.down));

    /// <summary>The sides of a flight's hole, but for that of its top, along which there is free floor in the storey above.</summary>
    public IEnumerable<Vector3> openEdgesAbove(Flight flight) =>
        from side in sides
        where side != directionOf(this[flight.First])
        where beside(flight, side).All(s => isCovered(this[s]) && this[s.Moved(0, 0, 1)] is var above && (isFree(above) || isStairs(above)))
        select new Vector3(side.right, 0, -side.down);

    public static GridCellType kindOf(char letter) => letter switch
    {
        '#' => GridCellType.Wall,
        'D' => GridCellType.Door,
        'W' => GridCellType.Window,
        ' ' => GridCellType.Outside,
        '_' => GridCellType.LowWall,
        '=' => GridCellType.HighWall,
        '^' or 'v' or '<' or '>' => GridCellType.StairsUp,
        _ when letter == '.' || roomTypes.ContainsKey(letter) => GridCellType.Empty,
        _ => GridCellType.Forbidden,
    };

    /// <summary>The cells of a letter in the grid.</summary>
    public NodeGroup cellsOf(Spot s) => new()
    {
        floor = s.Floor, x = Ring + cellsBefore(s.Column), w = s.Column % 2 == 0 ? 1 : Wide,
        y = Ring + cellsBefore(rows) - cellsBefore(s.Row + 1), h = s.Row % 2 == 0 ? 1 : Wide,
    };

    public HGridData toGrid() => new(cells ??= makeCells());

    HGridData makeCells()
    {
        var grid = new HGridData(allCells.endX + Ring, allCells.endY + Ring, lines.Length + (bRoof ? 1 : 0));
        foreach (var s in spots)
        {
            var kind = kindOf(this[s]);
            grid.fill(cellsOf(s), kind);
            if (bRoof && s.Floor == lines.Length - 1 && isCovered(this[s])) grid.fill(cellsOf(s.Moved(0, 0, 1)), GridCellType.Wall);
        }
        return grid;
    }

    (int floor, int row, string fault)? findFault()
    {
        if (columns == 0) return (0, 0, "a plan needs at least one floor with letters in it");
        for (int floor = 1; floor < lines.Length; floor++)
            if (lines[floor].Length != rows) return (floor, 0, $"this floor has {lines[floor].Length} lines, the ground floor has {rows}");
        foreach (var s in spots)
            if (faultAt(s) is { } wrong) return (s.Floor, s.Row, $"{wrong} (column {s.Column + 1})");
        foreach (var flight in flights)
            if (faultOf(flight) is { } wrong) return (flight.First.Floor, flight.First.Row, $"{wrong} (column {flight.First.Column + 1})");
        return null;
    }

    string faultAt(Spot s)
    {
        var kind = kindOf(this[s]);
        if (kind == GridCellType.Forbidden) return $"plans have no letter \"{this[s]}\"";
        if (kind == GridCellType.Empty && sides.Any(side => this[s.Moved(side.right, side.down)] == ' '))
            return "the plan is ragged: this room has no wall towards the open air";
        if (kind == GridCellType.Empty && s.Floor > 0 && this[s.Moved(0, 0, -1)] is var below && !isCovered(below) && !isStairs(below))
            return "this room has no floor: nothing below it has a ceiling";
        bool inThickWall = s.Column % 2 == 1 && s.Row % 2 == 1;
        if (kind is GridCellType.Door or GridCellType.Window && inThickWall)
            return "doors and windows belong into the thin columns and rows";
        return null;
    }

    string faultOf(Flight flight)
    {
        char arrow = this[flight.First];
        var (right, down) = directionOf(arrow);
        var (length, width) = right != 0 ? (flight.Columns, flight.Rows) : (flight.Rows, flight.Columns);
        if (flight.Spots.Any(s => this[s] != arrow)) return "stairs are a rectangle of equal arrows";
        if (length < ShortestFlight || length < width + 2)
            return $"stairs are at least {ShortestFlight} letters long, and longer than wide";
        if (bRoof && flight.First.Floor == lines.Length - 1) return "these stairs lead nowhere: the roof is above them";
        if (flight.Spots.Any(s => !isFree(this[s.Moved(0, 0, 1)]))) return "these stairs lead nowhere: something stands above them";
        var beyondTop = beside(flight, (right, down));
        bool arrives = beyondTop.Any(s => isCovered(this[s]) && this[s.Moved(0, 0, 1)] is var above && (isFree(above) || above == 'D'));
        return arrives ? null : "these stairs lead nowhere: there is no free floor beyond their top";
    }

    IEnumerable<Spot> beside(Flight flight, (int right, int down) side) =>
        flight.Spots.Where(s => !repeats(s, side.right, side.down)).Select(s => s.Moved(side.right, side.down));

    static (int right, int down) directionOf(char arrow) => arrow switch { '>' => (1, 0), '<' => (-1, 0), 'v' => (0, 1), _ => (0, -1) };

    bool repeats(Spot s, int right, int down) => this[s.Moved(right, down)] == this[s];

    int runFrom(Spot s, int right, int down) => repeats(s, right, down) ? 1 + runFrom(s.Moved(right, down), right, down) : 1;

    static int cellsBefore(int letters) => letters / 2 * (1 + Wide) + letters % 2;

    static bool isStairs(char letter) => kindOf(letter) == GridCellType.StairsUp;

    static bool isFree(char letter) => kindOf(letter) is GridCellType.Empty or GridCellType.Outside;

    /// <summary>Has a slab above it.</summary>
    static bool isCovered(char letter) =>
        kindOf(letter) is GridCellType.Empty or GridCellType.Wall or GridCellType.Door or GridCellType.Window;
}
