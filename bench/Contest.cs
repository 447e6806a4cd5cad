/*
 * Times rival actions against each other and prints the median milliseconds, the ratio to the
 * first contestant and the bytes allocated. Each action runs three times unmeasured, then once in
 * each of 15 rounds, so that a slow spell of the machine is spread over all of them. The first
 * contestant is therefore the yardstick, and its place in the list matters.
 */
using System.Diagnostics;

/// <summary>Contestants take turns in one run. The table shows medians, and how each compares with the first.</summary>
static class Contest
{
    const int Rounds = 15;

    public static void Run(string title, params (string name, Action action)[] contestants)
    {
        var times = contestants.Select(_ => new List<double>()).ToArray();
        var bytes = new long[contestants.Length];
        foreach (var (_, action) in contestants)
            for (int i = 0; i < 3; i++) action();
        for (int round = 0; round < Rounds; round++)
            for (int i = 0; i < contestants.Length; i++)
            {
                long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
                contestants[i].action();
                times[i].Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                // Overwritten in each round, so the table shows the last round's bytes, and only
                // those of this thread.
                bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
            }
        Console.WriteLine($"{title,-50} {"ms",9} {"ratio",7} {"bytes",10}");
        double first = 0;
        for (int i = 0; i < contestants.Length; i++)
        {
            times[i].Sort();
            // Of 15 sorted times, index 7 is the middle one.
            double median = times[i][Rounds / 2];
            if (i == 0) first = median;
            Console.WriteLine($"  {contestants[i].name,-48} {median,9:0.000} {median / first,7:0.00} {bytes[i],10}");
        }
    }
}
