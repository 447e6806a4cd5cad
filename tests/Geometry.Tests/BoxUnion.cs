namespace Pellan.Geometry.Tests;

/// <summary>The true union of axis-aligned boxes, found by filling a grid of cells between all their faces.</summary>
class BoxUnion
{
    readonly double[][] cuts = new double[3][];
    readonly bool[,,] filled;

    public double Volume { get; }
    public double Area { get; }

    /// <summary>Middle and outward normal of every piece of the surface.</summary>
    public List<(dVec3 Middle, dVec3 Out)> Surface { get; } = [];

    public BoxUnion(List<dBounds> boxes)
    {
        for (int axis = 0; axis < 3; axis++)
            cuts[axis] = [.. boxes.SelectMany(b => new[] { b.mins[axis], b.maxs[axis] }).Select(v => Math.Round(v, 6)).Distinct().Order()];
        filled = new bool[cuts[0].Length + 1, cuts[1].Length + 1, cuts[2].Length + 1];
        foreach ((int x, int y, int z) in Cells())
        {
            dVec3 middle = Middle(x, y, z);
            filled[x, y, z] = boxes.Exists(b => b.isInside(middle));
        }
        foreach ((int x, int y, int z) in Cells())
        {
            if (!filled[x, y, z])
                continue;
            dVec3 size = Size(x, y, z);
            Volume += size.x * size.y * size.z;
            for (int axis = 0; axis < 3; axis++)
            {
                for (int step = -1; step <= 1; step += 2)
                {
                    dVec3 normal = dVec3.zero;
                    normal[axis] = step;
                    if (filled[x + (int)normal.x, y + (int)normal.y, z + (int)normal.z])
                        continue;
                    Area += size.x * size.y * size.z / size[axis];
                    Surface.Add((Middle(x, y, z) + normal * (size[axis] / 2), normal));
                }
            }
        }
    }

    // A row of empty cells lies around the grid, so that cell i reaches from cut i - 1 to cut i.
    IEnumerable<(int X, int Y, int Z)> Cells()
        => from x in Enumerable.Range(1, cuts[0].Length - 1)
           from y in Enumerable.Range(1, cuts[1].Length - 1)
           from z in Enumerable.Range(1, cuts[2].Length - 1)
           select (x, y, z);

    dVec3 Middle(int x, int y, int z)
        => new dVec3(cuts[0][x] + cuts[0][x - 1], cuts[1][y] + cuts[1][y - 1], cuts[2][z] + cuts[2][z - 1]) / 2;

    dVec3 Size(int x, int y, int z)
        => new(cuts[0][x] - cuts[0][x - 1], cuts[1][y] - cuts[1][y - 1], cuts[2][z] - cuts[2][z - 1]);
}
