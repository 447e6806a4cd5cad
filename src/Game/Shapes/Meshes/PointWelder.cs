using System.Numerics;

namespace Pellan.Game;

/// <summary>Makes one of points that lie within about three centimetres.</summary>
sealed class PointWelder<T>(Func<Vector3, T> make)
{
    const float Same = 0.001f;              // the square of a distance
    const float Cell = 0.064f;              // twice that distance: a point reaches into two cells each way

    readonly Dictionary<Vector3, List<int>> cells = [];
    readonly List<Vector3> places = [];

    public List<T> Points { get; } = [];

    /// <summary>The first point that is near enough, or a new one.</summary>
    public T At(Vector3 place)
    {
        int found = int.MaxValue;
        var first = CellOf(place - new Vector3(Cell / 2));
        for (int corner = 0; corner < 8; corner++)
            if (cells.TryGetValue(first + new Vector3(corner & 1, corner >> 1 & 1, corner >> 2), out var near))
                foreach (int i in near)
                    if (i < found && Vector3.DistanceSquared(places[i], place) < Same) found = i;
        if (found < int.MaxValue) return Points[found];

        if (!cells.TryGetValue(CellOf(place), out var own)) cells[CellOf(place)] = own = [];
        own.Add(places.Count);
        places.Add(place);
        Points.Add(make(place));
        return Points[^1];
    }

    static Vector3 CellOf(Vector3 p) => Vector3.Round(p / Cell, MidpointRounding.ToNegativeInfinity);
}
