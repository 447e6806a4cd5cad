[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Pellan.Game.Tests;

/// <summary>A test that runs frames of the game and reads what it says.</summary>
public abstract class GameTest : IDisposable
{
    protected readonly List<string> log = [];

    protected GameTest() => Log.Written += Write;
    public void Dispose() => Log.Written -= Write;

    void Write(LogLevel level, string text) => log.Add($"{level}: {text}");

    protected static void Frames(int count = 1, double seconds = 0.02)
    {
        for (int i = 0; i < count; i++) Loop.Frame(seconds);
    }
}
