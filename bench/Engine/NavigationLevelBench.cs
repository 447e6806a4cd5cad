/*
 * Builds a navigation mesh from the triangles of a level and times the build on one core and on
 * all of them. It then looks for ways between given pairs of points and compares them with known
 * lengths. Run reads both files, and the mesh left by the last build serves the searches. One
 * NavPath is used again for each search, so status and corners have to be read before the next
 * Find.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Pellan.Engine;

/// <summary>
/// The mesh of any OBJ file, and the ways between pairs of points: "ax ay az bx by bz length" a line, with the length as seen from
/// above that somebody else found, or -1 for no way.
/// </summary>
static class NavigationLevelBench
{
    public static void Run(string levelFile, string pairsFile)
    {
        var corners = ReadTriangles(levelFile);
        // Corners with a NaN or infinite coordinate would spoil the box. They are left out of it,
        // but stay among the triangles that the mesh gets.
        var bounds = corners.Where(p => float.IsFinite(p.LengthSquared())).Aggregate(Bounds.Empty, (box, p) => box.With(p));
        NavMesh mesh = null;
        void Build(int cores) => (mesh = new()).Build([new(bounds, 0, () => corners)], [bounds], cores);
        // The order counts: the first build also pays for compiling, and the last build on all
        // cores leaves the mesh that is searched below.
        double first = Milliseconds(() => Build(1)), one = Median(() => Build(1)), all = Median(() => Build(Environment.ProcessorCount));
        Console.WriteLine($"{corners.Length / 3} triangles, {mesh.Polygons.Count()} polygons");
        Console.WriteLine($"mesh on one core       {one,10:0.0} ms   (under 75; {first:0} the first time, with compiling)");
        Console.WriteLine($"mesh on all cores      {all,10:0.0} ms");

        var pairs = File.ReadLines(pairsFile).Select(Words).Where(words => words.Length >= 7)
            .Select(words => words.Select(Number).ToArray())
            .Select(n => (From: new Vector3(n), To: new Vector3(n.AsSpan(3)), Length: n[6])).ToArray();
        var path = new NavPath();
        long bytes = 0;
        double time = Median(() =>
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            foreach (var (from, to, _) in pairs) path.Find(mesh, from, to, Navigation.AllAreas);
            // Each run overwrites the number, so the bytes printed are those of the last run, when
            // the path has long been in use.
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        });
        Console.WriteLine($"ways a second          {pairs.Length / time * 1000,10:0}      (over 150000), {bytes} bytes (0)");

        var (agreed, ratios) = (0, new List<float>());
        foreach (var (from, to, length) in pairs)
        {
            path.Find(mesh, from, to, Navigation.AllAreas);
            bool reached = path.Status == NavPathStatus.Complete;
            // This reads as reached == (length >= 0): a known length of -1 agrees with any status
            // but Complete, and a length of 0 counts as a way.
            if (reached == length >= 0) agreed++;
            if (reached && length > 0) ratios.Add(LengthFromAbove(path) / length);
        }
        ratios.Sort();
        Console.WriteLine($"agrees on reachability {100.0 * agreed / pairs.Length,10:0.0} %    (95)");
        if (ratios.Count == 0) return;
        Console.WriteLine($"median ratio of lengths{ratios[ratios.Count / 2],10:0.000}      (within 3 %)");
        Console.WriteLine($"largest ratio          {ratios[^1],10:0.000}      (the smallest is {ratios[0]:0.000})");
    }

    static float LengthFromAbove(NavPath path)
    {
        float length = 0;
        for (int i = 1; i < path.Corners.Length; i++) length += (path.Corners[i] - path.Corners[i - 1]).Flat().Length();
        return length;
    }

    static Vector3[] ReadTriangles(string file)
    {
        List<Vector3> points = [], corners = [];
        foreach (string[] words in File.ReadLines(file).Select(Words))
        {
            if (words is ["v", var x, var y, var z, ..]) points.Add(new(Number(x), Number(y), Number(z)));
            if (words is not ["f", ..]) continue;
            // "12/4/7" gives 12, and the first point has number 1. Negative numbers count back
            // from the points read so far: with 20 of them, -1 is points[19].
            var face = words[1..].Select(word => int.Parse(word.Split('/')[0]))
                .Select(n => points[n > 0 ? n - 1 : points.Count + n]).ToArray();
            // A fan around the first corner: a face 0 1 2 3 becomes 0 1 2 and 0 2 3. Fewer than
            // three corners give nothing.
            for (int i = 2; i < face.Length; i++) corners.AddRange([face[0], face[i - 1], face[i]]);
        }
        return [.. corners];
    }

    static string[] Words(string line) => line.Split('#')[0].Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    public static double Milliseconds(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Of all runs in two seconds, and of five at least.</summary>
    public static double Median(Action action)
    {
        var times = new List<double>();
        // An action of one second runs five times, one of 100 ms about twenty times.
        for (double sum = 0; sum < 2000 || times.Count < 5; sum += times[^1]) times.Add(Milliseconds(action));
        times.Sort();
        return times[times.Count / 2];
    }
}
