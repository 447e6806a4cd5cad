/*
 * Keeps delayed actions in a queue sorted by the game time at which they are due, which RunDue
 * empties up to the present once a frame.
 */
namespace Pellan.Engine;

/// <summary>Actions that components asked for after some game time. They run on while the game is paused or the object is off.</summary>
static class DelayedCalls
{
    sealed class Call
    {
        public Component Owner;
        public Action Action;
        public int AskedIn;
    }

    static readonly PriorityQueue<Call, (double due, long order)> calls = new();
    static readonly List<(Call, (double, long))> tooEarly = [];
    static long asked;

    public static void Add(Component owner, float seconds, Action action)
    {
        var call = new Call { Owner = owner, Action = action, AskedIn = Time.FrameCount };
        // The running number keeps calls of the same moment in the order of asking, which
        // PriorityQueue alone does not promise.
        calls.Enqueue(call, (Time.ExactNow + Math.Max(0, seconds), asked++));
    }

    public static void Cancel(Component owner, Action action)
    {
        // The entry stays queued without its action, and RunDue drops it when it falls due.
        foreach (var (call, _) in calls.UnorderedItems)
            if ((object)call.Owner == (object)owner && call.Action == action) call.Action = null;
    }

    public static void RunDue()
    {
        while (calls.TryPeek(out var call, out var order) && Time.IsOver(order.due))
        {
            calls.Dequeue();
            // An action that asks for itself again with 0 seconds would otherwise keep this loop
            // going forever. Such calls return to the queue only after the loop, with their old
            // order.
            if (call.AskedIn == Time.FrameCount) { tooEarly.Add((call, order)); continue; }
            if (!call.Owner || call.Action == null) continue;
            try { call.Action(); }
            catch (Exception e) { Log.Exception(e, call.Owner); }
        }
        foreach (var (call, order) in tooEarly) calls.Enqueue(call, order);
        tooEarly.Clear();
    }
}
