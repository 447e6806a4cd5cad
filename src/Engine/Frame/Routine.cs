namespace Pellan.Engine;

/// <summary>What a routine waits for before its next step.</summary>
public readonly struct Wait
{
    internal enum Kind { Frames, Seconds, RealSeconds, PhysicsStep, Condition, Routine }

    internal readonly Kind For;
    internal readonly double Amount;
    internal readonly object Subject;

    Wait(Kind kind, double amount = 0, object subject = null) => (For, Amount, Subject) = (kind, amount, subject);

    public static readonly Wait NextFrame = new(Kind.Frames, 1);
    public static readonly Wait PhysicsStep = new(Kind.PhysicsStep);
    public static Wait Frames(int count) => new(Kind.Frames, Math.Max(1, count));
    public static Wait Seconds(float game) => new(Kind.Seconds, game);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, 0, condition);
    public static Wait End(Routine other) => new(Kind.Routine, 0, other);
}

/// <summary>A running sequence of steps.</summary>
public sealed class Routine
{
    internal Component Owner;
    internal IEnumerator<Wait> Steps;
    internal bool OnlyWhileActive;
    internal Wait Waiting;
    internal double Until;
    internal int SteppedIn;

    public bool Done { get; internal set; }
    public void Stop() => Done = true;
}

/// <summary>Steps all routines once a frame, or after a physics step for those that wait for one.</summary>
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
        for (int i = 0, count = running.Count; i < count; i++)
        {
            var r = running[i];
            if (!r.Owner) r.Done = true;
            if (!r.Done && (!r.OnlyWhileActive || r.Owner.Object.Active) && r.SteppedIn < Time.FrameCount) Step(r, false);
        }
        running.RemoveAll(static r => r.Done);
    }

    public static void RunAfterPhysicsStep()
    {
        for (int i = 0, count = running.Count; i < count; i++)
            if (running[i] is { Done: false, Waiting.For: Wait.Kind.PhysicsStep } r && r.Owner) Step(r, true);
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
            if (!atOnce && !IsOver(r)) return;
            r.SteppedIn = Time.FrameCount;
            if (!r.Steps.MoveNext()) { r.Done = true; return; }
            r.Waiting = r.Steps.Current;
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
