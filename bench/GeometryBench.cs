/*
 * Scatters boxes, merges them through a BSP tree, and then joins the faces that come out, for 100,
 * 300 and 1000 boxes. Measure runs either step once untimed and then seven times, and prints the
 * median time and the mean allocation. The second step works on the faces that the last run of the
 * first has left behind, so their order matters.
 */
using System.Diagnostics;
using Pellan.Geometry;

/// <summary>Merging boxes: how the time grows with their number.</summary>
internal static class GeometryBench
{
    private const int ROUNDS = 7;

    public static void Run()
    {
        Console.WriteLine("geometry                               ms       MB");
        foreach (int count in (int[])[100, 300, 1000])
        {
            List<Brush> boxes = ScatteredBoxes(count);
            List<BrushSide> faces = [];
            // The boxes are cloned in each run, as are the faces below, so that all runs start
            // from the same input. The cloning is part of the time.
            Measure($"merge {count} boxes", () => faces = dBSPSimple.buildBSP(Brush.cloneBrushList(boxes), true).getAllGeometry());
            Measure($"  join {faces.Count} faces", () => Brush.mergeBrushSides([.. faces.Select(f => f.cloneSide())]));
        }
    }

    /// <summary>Boxes of 1 to 6 m in a field that grows with their number, so that each meets a few others.</summary>
    private static List<Brush> ScatteredBoxes(int count)
    {
        // A fixed seed gives the same boxes in every run of the bench.
        var random = new Random(1);
        // In steps of 0.05 m. The side grows with the cube root, so the density stays the same:
        // about 800 steps or 40 m for 1000 boxes, which is 64 cubic metres for each.
        int field = (int)(Math.Cbrt(count) * 80);
        var boxes = new List<Brush>();
        for (int i = 0; i < count; i++)
        {
            dVec3 corner = new dVec3(random.Next(field), random.Next(field), random.Next(field)) * 0.05;
            dVec3 size = new dVec3(random.Next(20, 120), random.Next(20, 120), random.Next(20, 120)) * 0.05;
            boxes.Add(Brush.brushFromBounds(corner, corner + size));
        }
        return boxes;
    }

    private static void Measure(string name, Action action)
    {
        // Untimed, so that first-time work such as compiling stays out of the figures.
        action();
        var times = new List<double>();
        long bytes = GC.GetTotalAllocatedBytes(true);
        for (int i = 0; i < ROUNDS; i++)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        double megabytes = (GC.GetTotalAllocatedBytes(true) - bytes) / (ROUNDS * 1e6);
        Console.WriteLine($"{name,-32} {times[ROUNDS / 2],8:0.0} {megabytes,8:0.0}");
    }
}
