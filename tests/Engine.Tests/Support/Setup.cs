/*
 * Puts engine tests into a simulated application and tidies the shared static state after each
 * one. The constructor subscribes to the log and notes the exception count, tests advance time
 * through Frames, and Dispose unsubscribes, resets the time scale and destroys what the open
 * scenes hold.
 */
using Pellan.Engine;

namespace Pellan.Engine.Tests;

/// <summary>Runs frames and keeps what the log said.</summary>
public abstract class GameTest : IDisposable
{
    protected readonly List<string> log = [];
    int exceptions;

    protected GameTest()
    {
        App.Simulated = true;
        ComponentTypes.Register(typeof(GameTest).Assembly);
        Log.Written += Keep;
        exceptions = Log.Exceptions;
    }

    /// <summary>Exceptions since the test began.</summary>
    protected int Exceptions => Log.Exceptions - exceptions;

    protected static void Frames(int count = 1, double seconds = 1 / 60.0)
    {
        for (int i = 0; i < count; i++) Loop.Frame(seconds);
    }

    public virtual void Dispose()
    {
        Log.Written -= Keep;
        // Hooks go before the objects, so that destroying a Recorder below runs no action of the
        // finished test.
        Recorder.Do.Clear();
        Time.Scale = 1;
        foreach (var scene in Scenes.Open.ToArray())
            foreach (var root in scene.Roots.ToArray()) DestroyNow(root);
        Recorder.Calls.Clear();
    }

    void Keep(LogLevel level, string text)
    {
        if (level is LogLevel.Warning or LogLevel.Error) log.Add(text);
    }
}
