namespace Pellan.Engine;

/// <summary>
/// The components that take part in one phase of the frame. It may change while it is walked:
/// who leaves is skipped, who joins is called from the next time on.
/// </summary>
sealed class PhaseList
{
    readonly List<Component> members = [];
    readonly Dictionary<Component, int> places = [];
    int holes;
    bool walking;

    public void Add(Component c)
    {
        if (places.TryAdd(c, members.Count)) members.Add(c);
    }

    public void Remove(Component c)
    {
        if (!places.Remove(c, out int place)) return;
        members[place] = null;
        holes++;
        if (!walking && holes > 64 && holes > members.Count / 2) Close();
    }

    public void Run(Action<Component> call)
    {
        walking = true;
        for (int i = 0, count = members.Count; i < count; i++)
        {
            var c = members[i];
            if ((object)c == null) continue;
            try { call(c); }
            catch (Exception e) { Log.Exception(e, c); }
        }
        walking = false;
        if (holes > 0) Close();
    }

    void Close()
    {
        int to = 0;
        for (int i = 0; i < members.Count; i++)
        {
            var c = members[i];
            if ((object)c == null) continue;
            if (i != to) { members[to] = c; places[c] = to; }
            to++;
        }
        members.RemoveRange(to, members.Count - to);
        holes = 0;
    }
}
