/*
 * Runs iterators as routines: Start takes the first step at once, then Run takes at most one per
 * frame, when the Wait that the last step gave is over.
 */
namespace Pellan.Engine;

/// <summary>Steps all routines once a frame.</summary>
static class Routines
{
    static readonly List<Routine> running = [];

    public static Routine Start(Component owner, IEnumerator<Wait> steps, bool onlyWhileActive)
    {
        var routine = new Routine { Owner = owner, Steps = steps, OnlyWhileActive = onlyWhileActive };
        Step(routine, true);
        if (!routine.Done) running.Add(routine);
        return routine;
    }

    public static void Run()
    {
        // The count is taken beforehand, so routines started by these steps are appended without
        // being visited. Nothing is removed until the loop is done, which keeps the indices valid.
        for (int i = 0, count = running.Count; i < count; i++)
        {
            var r = running[i];
            if (!r.Owner) r.Done = true;
            // SteppedIn keeps a routine that was started earlier in this frame from taking a
            // second step in it.
            if (!r.Done && (!r.OnlyWhileActive || r.Owner.Object.Active) && r.SteppedIn < Time.FrameCount) Step(r, false);
        }
        running.RemoveAll(static r => r.Done);
    }

    static bool IsOver(Routine r) => r.Waiting.For switch
    {
        Wait.Kind.Frames => Time.FrameCount >= r.Until,
        Wait.Kind.Seconds => Time.IsOver(r.Until),
        Wait.Kind.RealSeconds => Time.IsRealOver(r.Until),
        Wait.Kind.Condition => ((Func<bool>)r.Waiting.Subject)(),
        Wait.Kind.Routine => ((Routine)r.Waiting.Subject).Done,
        _ => false,
    };

    static void Step(Routine r, bool atOnce)
    {
        try
        {
            // Conditions are asked inside the try, so one that throws ends its routine as a
            // failing step does.
            if (!atOnce && !IsOver(r)) return;
            r.SteppedIn = Time.FrameCount;
            if (!r.Steps.MoveNext()) { r.Done = true; return; }
            r.Waiting = r.Steps.Current;
            // Two frames asked for in frame 10 give 12. Conditions and routines do not use this
            // value.
            r.Until = r.Waiting.Amount + r.Waiting.For switch
            {
                Wait.Kind.Frames => Time.FrameCount,
                Wait.Kind.Seconds => Time.ExactNow,
                Wait.Kind.RealSeconds => Time.Real,
                _ => 0,
            };
        }
        catch (Exception e)
        {
            r.Done = true;
            Log.Exception(e, r.Owner);
        }
    }
}
