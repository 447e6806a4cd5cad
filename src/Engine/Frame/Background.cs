using System.Collections.Concurrent;

namespace Pellan.Engine;

/// <summary>What other threads have to tell the game. It hears them on its own thread, at the beginning of a frame.</summary>
public static class Background
{
    static readonly BlockingCollection<Action> results = [];
    static int pending;

    /// <summary>Runs an action on the game's thread at the next occasion. Can be called from anywhere.</summary>
    public static void Post(Action action) => results.Add(action);

    /// <summary>Works on another thread, then hands the result to the game. Called by the game's thread only.</summary>
    public static void Run<T>(Func<Task<T>> work, Action<T> then)
    {
        pending++;
        Task.Run(async () =>
        {
            try
            {
                var result = await work();
                Post(() => then(result));
            }
            catch (Exception e) { Post(() => Log.Exception(e, null)); }
            finally { Post(static () => pending--); }
        });
    }

    internal static void Deliver()
    {
        while (results.TryTake(out var action, App.Simulated && pending > 0 ? Timeout.Infinite : 0))
        {
            try { action(); }
            catch (Exception e) { Log.Exception(e, null); }
        }
    }
}
