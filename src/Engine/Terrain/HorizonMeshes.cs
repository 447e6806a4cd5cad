using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// The land beyond a terrain's edge, only to be looked at: ever wider rings that begin with the edge's own points, go on with its
/// hills and rise to a range that closes the view.
/// </summary>
sealed class HorizonMeshes(Terrain terrain)
{
    /// <summary>Metres from the edge. The first hangs below the second, and closes what a coarse tile leaves open there.</summary>
    static readonly float[] rings = [0, 0, 5, 12, 21, 32, 45, 60, 77, 96, 117, 140, 166, 196, 232, 280, 350, 460, 640];

    /// <summary>Metres from the edge: its own shape has faded, and the range has its full height.</summary>
    const float EdgeFades = 70, RangeAt = 170;

    /// <summary>Metres.</summary>
    const float Skirt = 0.5f;

    readonly Hills range = new() { Height = terrain.Horizon, Width = 170, Seed = terrain.Hills.Seed + 77, Crests = 0.55f };

    /// <summary>One mesh for each side, so that what lies behind the camera is left out.</summary>
    public IEnumerable<Mesh> Sides()
    {
        Vector2 size = terrain.Size;
        Vector2[] corners = [new(0, 0), new(size.X, 0), size, new(0, size.Y)];
        for (int i = 0; i < 4; i++) yield return Side(corners[i], corners[(i + 1) % 4]);
    }

    Mesh Side(Vector2 from, Vector2 to)
    {
        Vector2 along = Vector2.Normalize(to - from), outwards = new(along.Y, -along.X);
        var (points, triangles) = (new List<Vector3>(), new List<int>());
        int first = 0, steps = 0;
        for (int ring = 0; ring < rings.Length; ring++)
        {
            float distance = rings[ring], drop = ring == 0 ? Skirt : 0;
            Vector2 start = from + (outwards - along) * distance, end = to + (outwards + along) * distance;
            int inner = first, innerSteps = steps;
            first = points.Count;
            steps = (int)MathF.Round(Vector2.Distance(start, end) / (distance == 0 ? terrain.Cell : 8 + distance * 0.09f));
            for (int i = 0; i <= steps; i++) points.Add(PointAt(Vector2.Lerp(start, end, (float)i / steps)) - Vector3.UnitY * drop);
            if (ring > 0) Join(triangles, inner, innerSteps, first, steps);
        }
        return new("Horizon")
        {
            Positions = [.. points], Triangles = [.. triangles], Normals = [.. points.Select(NormalAt)],
            UV = [.. points.Select(p => new Vector2(p.X, p.Z) / terrain.Size)],
        };
    }

    /// <summary>Triangles between two rows of points, always going on in the row that lags behind.</summary>
    static void Join(List<int> triangles, int inner, int innerSteps, int outer, int outerSteps)
    {
        for (int i = 0, o = 0; i < innerSteps || o < outerSteps;)
        {
            bool innerLags = o == outerSteps || i < innerSteps && (i + 0.5f) / innerSteps < (o + 0.5f) / outerSteps;
            triangles.AddRange([outer + o, inner + i, innerLags ? inner + ++i : outer + ++o]);
        }
    }

    Vector3 PointAt(Vector2 at)
    {
        var edge = Vector2.Clamp(at, Vector2.Zero, terrain.Size);
        float distance = Vector2.Distance(at, edge), x = terrain.Corner.X + at.X, z = terrain.Corner.Z + at.Y;
        float height = float.Lerp(terrain.Heights.At(edge.X, edge.Y), terrain.Hills.At(x, z), Maths.SmoothStep(0, EdgeFades, distance));
        return new(at.X, height + range.At(x, z) * Maths.SmoothStep(0, RangeAt, distance), at.Y);
    }

    Vector3 NormalAt(Vector3 point)
    {
        const float step = 4;
        float Height(float dx, float dz) => PointAt(new(point.X + dx, point.Z + dz)).Y;
        return Vector3.Normalize(new(Height(-step, 0) - Height(step, 0), 2 * step, Height(0, -step) - Height(0, step)));
    }
}
