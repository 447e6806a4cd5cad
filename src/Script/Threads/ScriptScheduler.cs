namespace Pellan.Script;

/// <summary>The running threads. Steps each once a frame, in the order in which they came.</summary>
public sealed class ScriptScheduler
{
    readonly List<ScriptThread> threads = [];
    int finished;       // threads that are still in the list while a frame runs

    public IReadOnlyList<ScriptThread> Threads => threads;

    /// <summary>False when too many run already.</summary>
    public bool add(ScriptThread thread)
    {
        if (threads.Count - finished >= ScriptLimits.Threads)
        {
            ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"Script: {ScriptLimits.Threads} threads run already, {thread.getFullThreadDesc()} is not started");
            return false;
        }
        threads.Add(thread);
        return true;
    }

    /// <summary>A thread started meanwhile gets its first step in the same frame.</summary>
    public void update(float dt)
    {
        int i = 0;
        for (; i < threads.Count && ScriptThread.workLeft > 0; i++)
        {
            threads[i].updateThread(dt);
            if (threads[i].isFinished()) finished++;
        }
        if (i < threads.Count) goFirst(i);
        if (finished > 0) threads.RemoveAll(static x => x.isFinished());
        finished = 0;
        ScriptThread.beginFrame();
    }

    public void broadcastScriptEvent(EventForThreadToWait kind, ScriptHandle? source)
    {
        for (int i = 0; i < threads.Count; i++) threads[i].processScriptEvent(kind, source);
    }

    /// <summary>The frame is full. Who had no turn is first in the next one.</summary>
    void goFirst(int next)
    {
        ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"Script: too much to do in one frame, {threads.Count - next} threads wait for the next");
        var waiting = threads[next..];
        threads.RemoveRange(next, waiting.Count);
        threads.InsertRange(0, waiting);
    }
}
