namespace Pellan.Engine;

/// <summary>Existence and removal. Its methods are imported everywhere, so that game code just says Destroy(x).</summary>
public static class Lifetime
{
    static readonly List<EngineObject> leaving = [];
    static readonly PriorityQueue<EngineObject, double> timed = new();

    /// <summary>For references typed as interfaces or generics, where == sees only the raw reference.</summary>
    public static bool Exists(object x) => x is EngineObject known ? !known.gone : x != null;

    /// <summary>Takes effect at the end of this frame, or after so many seconds of game time.</summary>
    public static void Destroy(EngineObject x, float seconds = 0)
    {
        if (!x) return;
        if (seconds > 0) timed.Enqueue(x, Time.ExactNow + seconds);
        else leaving.Add(x);
    }

    /// <summary>
    /// Gone from child lists, searches and physics before the call returns. Only for code that could not go on otherwise.
    /// </summary>
    public static void DestroyNow(EngineObject x)
    {
        if (x) x.Remove();
    }

    internal static void RemoveDestroyed()
    {
        while (timed.TryPeek(out _, out double due) && Time.IsOver(due)) leaving.Add(timed.Dequeue());
        for (int i = 0; i < leaving.Count; i++) DestroyNow(leaving[i]);
        leaving.Clear();
    }
}
