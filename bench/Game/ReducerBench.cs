/*
 * Times one reduction to a quarter on hills of 100 and 200 cells, after an unreported run on a
 * small one that warms up the code. For four times the triangles, a ratio of 4 means linear growth
 * and 16 quadratic.
 */
using Pellan.Game;

/// <summary>Reducing a hill to a quarter, and how that grows with the hill.</summary>
static class ReducerBench
{
    public static void Run()
    {
        Milliseconds(50);
        double small = Milliseconds(100), large = Milliseconds(200);
        Console.WriteLine($"20,000 triangles to a quarter: {small:F0} ms (target: under 1000)");
        Console.WriteLine($"four times as many take {large / small:F1} times as long (target: clearly under 16)");
    }

    static double Milliseconds(int cells)
    {
        var hill = TestShape.Hill(cells);
        double start = ThreadClock.Now;
        new AnimatedLODGenForSingle(hill).MakeLevel("Quarter", 0.25f);
        return ThreadClock.Now - start;
    }
}
