namespace Pellan.Game;

/// <summary>Script functions that run again and again for one object.</summary>
public sealed class SVMIntervalList
{
    sealed class SVMInterval
    {
        public string fqfn;
        public float totalDelay, curDelay;
    }

    readonly List<SVMInterval> intervals = [];

    /// <summary>Runs the function in the next frame and then every so many seconds. 0 is every frame, a negative delay never.</summary>
    public void setInterval(string fqfn, float delay)
    {
        var interval = intervals.Find(x => x.fqfn == fqfn);
        if (interval == null) intervals.Add(interval = new SVMInterval { fqfn = fqfn });
        (interval.totalDelay, interval.curDelay) = (delay, 0);
    }

    public void runIntervals(SceneObject o, float dt)
    {
        for (int i = 0; i < intervals.Count; i++)
        {
            var interval = intervals[i];
            if (interval.fqfn == "" || interval.totalDelay < 0) continue;
            interval.curDelay -= dt;
            if (interval.curDelay > 0) continue;
            ScriptManager.Singleton.runScriptFileOn(o, interval.fqfn, null, false);
            interval.curDelay = interval.totalDelay;
        }
    }
}
