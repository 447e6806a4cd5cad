using System.Diagnostics;
using System.Runtime.InteropServices;

/// <summary>Milliseconds for which this thread has worked, however busy the machine is. Outside Linux: the time of day.</summary>
static class ThreadClock
{
    const int ThisThread = 3;

    public static double Now => OperatingSystem.IsLinux() && clock_gettime(ThisThread, out var time) == 0
        ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
        : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    /// <summary>Runs a frame of so many seconds, and tells what it has cost.</summary>
    public static double Frame(double seconds)
    {
        double start = Now;
        Pellan.Engine.Loop.Frame(seconds);
        return Now - start;
    }

    [DllImport("libc")] static extern int clock_gettime(int clock, out Span time);

    record struct Span(long Seconds, long Nanoseconds);
}
