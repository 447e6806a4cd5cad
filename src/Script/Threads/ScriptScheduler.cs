namespace Pellan.Script;

/// <summary>The running threads. Steps each once a frame, in the order in which they came.</summary>
public sealed class ScriptScheduler
{
    readonly List<ScriptThread> running = [];
    int finished;       // threads that are still in the list while a frame runs

    public ScriptScheduler() => MemoryBudget.begin();

    public IReadOnlyList<ScriptThread> threads => running;

    public bool isFull => running.Count - finished >= ScriptLimits.Threads;

    /// <summary>False when too many run already.</summary>
    public bool add(ScriptThread thread)
    {
        if (isFull)
        {
            ScriptWorld.log?.Invoke(ScriptLogLevel.Error,
                $"Script: {ScriptLimits.Threads} threads run already, {thread.getFullThreadDesc()} is not started");
            return false;
        }
        running.Add(thread);
        return true;
    }

    /// <summary>A thread started meanwhile gets its first step in the same frame.</summary>
    public void update(float dt)
    {
        int i = 0;
        for (; i < running.Count && ScriptThread.workLeft > 0; i++)
        {
            running[i].updateThread(dt);
            if (running[i].isFinished()) finished++;
        }
        if (i < running.Count) goFirst(i);
        if (finished > 0) running.RemoveAll(static x => x.isFinished());
        finished = 0;
        ScriptThread.beginFrame();
    }

    public void broadcastScriptEvent(EventForThreadToWait kind, ScriptHandle? source)
    {
        for (int i = 0; i < running.Count; i++) running[i].processScriptEvent(kind, source);
    }

    /// <summary>The frame is full. Who had no turn is first in the next one.</summary>
    void goFirst(int next)
    {
        ScriptWorld.log?.Invoke(ScriptLogLevel.Error,
            $"Script: too much to do in one frame, {running.Count - next} threads wait for the next");
        var waiting = running[next..];
        running.RemoveRange(next, waiting.Count);
        running.InsertRange(0, waiting);
    }
}
