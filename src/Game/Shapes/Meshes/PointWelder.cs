using System.Numerics;

namespace Pellan.Game;

/// <summary>Makes one of points that lie closer together than its reach, in metres.</summary>
sealed class PointWelder<T>(float reach)
{
    /// <summary>Large enough that most points reach into few cells.</summary>
    readonly float cellSize = 4 * reach;
    readonly Dictionary<(int x, int y, int z), List<int>> cells = [];
    readonly List<Vector3> places = [];

    public List<T> Points { get; } = [];

    /// <summary>The first point that is near enough and fits, or a new one, made from its place and its number.</summary>
    public T At(Vector3 place, Func<Vector3, int, T> make, Predicate<T> fits = null)
    {
        if (Find(place, fits) is >= 0 and int found) return Points[found];
        if (!cells.TryGetValue(CellOf(place), out var own)) cells[CellOf(place)] = own = [];
        own.Add(places.Count);
        places.Add(place);
        Points.Add(make(place, Points.Count));
        return Points[^1];
    }

    public void Clear()
    {
        cells.Clear();
        places.Clear();
        Points.Clear();
    }

    int Find(Vector3 place, Predicate<T> fits)
    {
        int found = int.MaxValue;
        var (first, last) = (CellOf(place - new Vector3(reach)), CellOf(place + new Vector3(reach)));
        for (int x = first.x; x <= last.x; x++)
            for (int y = first.y; y <= last.y; y++)
                for (int z = first.z; z <= last.z; z++)
                    if (cells.TryGetValue((x, y, z), out var near))
                        foreach (int i in near)
                            if (i < found && Vector3.Distance(places[i], place) < reach && (fits == null || fits(Points[i]))) found = i;
        return found < int.MaxValue ? found : -1;
    }

    (int x, int y, int z) CellOf(Vector3 p) => (CellOf(p.X), CellOf(p.Y), CellOf(p.Z));

    int CellOf(float at) => (int)Math.Clamp(MathF.Floor(at / cellSize), -1e9f, 1e9f);
}
