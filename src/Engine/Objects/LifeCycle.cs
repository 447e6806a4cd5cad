/*
 * Turns the flags of a component into callbacks. Refresh compares what should run with what does
 * and, on a change, enters or leaves the phase lists before it calls OnEnable or OnDisable; End
 * does the closing calls on removal. A component newly running waits in newcomers until
 * RunFirstFrames, and only then joins the lists that the other Run methods walk. Which lists those
 * are comes from CallsOf, which inspects each class once by reflection.
 */
using System.Reflection;

namespace Pellan.Engine;

/// <summary>Calls the life-cycle methods of components: only those that a class overrides, each guarded for itself.</summary>
static class LifeCycle
{
    /// <summary>
    /// Early is no callback: it only decides which of the two OnFrame lists a component joins.
    /// </summary>
    [Flags] enum Calls { PhysicsStep = 1, Frame = 2, LateFrame = 4, Early = 8, Contact = 16, Trigger = 32 }

    static readonly Dictionary<Type, Calls> callsOf = [];
    static readonly PhaseList earlyFrames = new(), frames = new(), lateFrames = new(), physicsSteps = new();
    static List<Component> newcomers = [], starting = [];

    /// <summary>Brings a component's state in line with its object's and its own switch.</summary>
    public static void Refresh(Component c)
    {
        bool active = c.Object.Active;
        if (c.creating || c.ended) return;      // switched off and on inside its own creation: what comes after that decides
        if (!c.created && active && !c.gone && !c.Object.IsLeaving)
        {
            // Both are set before the call: a nested Refresh then returns at once, and an OnCreate
            // that throws is not repeated.
            c.created = c.creating = true;
            Guard(c, static x => x.OnCreate());
            c.creating = false;
        }
        // Read anew, since OnCreate may have disabled, deactivated or removed the component.
        bool run = c.created && !c.gone && c.Enabled && c.Object.Active;
        if (run == c.running) return;
        // Set before the callbacks, so an OnEnable that disables its own component gets its
        // OnDisable from a nested Refresh, which also takes it off the lists.
        c.running = run;
        Listen(c, run);
        if (run)
        {
            if (c.started) Join(c);
            else AwaitFirstFrame(c);
            Guard(c, static x => x.OnEnable());
        }
        else
        {
            Leave(c);
            Guard(c, static x => x.OnDisable());
        }
    }

    /// <summary>The last calls of a component that is being removed, with its object still readable.</summary>
    public static void End(Component c)
    {
        if (c.running)
        {
            c.running = false;
            Listen(c, false);
            Leave(c);
            Guard(c, static x => x.OnDisable());
        }
        // Without OnCreate there is no OnDestroy. Setting ended first keeps Refresh from reviving
        // the component during that last call.
        if (!c.created || c.ended) return;
        c.ended = true;
        Guard(c, static x => x.OnDestroy());
    }

    public static void RunFirstFrames()
    {
        (starting, newcomers) = (newcomers, starting);
        // What starts running during this loop lands in the other list, so it waits for the next
        // call.
        for (int i = 0; i < starting.Count; i++)
        {
            var c = starting[i];
            c.waiting = false;
            // One disabled meanwhile is dropped without its first frame; as waiting is already
            // cleared, enabling it later queues it again.
            if (!c.running || c.started) continue;
            c.started = true;
            Join(c);
            Guard(c, static x => x.OnFirstFrame());
        }
        starting.Clear();
    }

    public static void RunPhysicsSteps() => physicsSteps.Run(static x => x.OnPhysicsStep());

    public static void RunFrames()
    {
        earlyFrames.Run(static x => x.OnFrame());
        frames.Run(static x => x.OnFrame());
    }

    public static void RunLateFrames() => lateFrames.Run(static x => x.OnLateFrame());

    /// <summary>An exception ends only the callback it arises in.</summary>
    public static void Guard(Component c, Action<Component> call)
    {
        try { call(c); }
        catch (Exception e) { Log.Exception(e, c); }
    }

    static void AwaitFirstFrame(Component c)
    {
        // Switching off and on before the first frame must not queue it twice.
        if (c.waiting) return;
        c.waiting = true;
        newcomers.Add(c);
    }

    static void Listen(Component c, bool on)
    {
        // Contacts are heard from enabling on, even before OnFirstFrame.
        if ((CallsOf(c.GetType()) & Calls.Contact) != 0) Reports.Listen(c, on);
    }

    static void Join(Component c)
    {
        var calls = CallsOf(c.GetType());
        if ((calls & Calls.PhysicsStep) != 0) physicsSteps.Add(c);
        if ((calls & Calls.Frame) != 0) ((calls & Calls.Early) != 0 ? earlyFrames : frames).Add(c);
        if ((calls & Calls.LateFrame) != 0) lateFrames.Add(c);
    }

    /// <summary>
    /// Also called for components that never joined; PhaseList.Remove ignores those.
    /// </summary>
    static void Leave(Component c)
    {
        var calls = CallsOf(c.GetType());
        if ((calls & Calls.PhysicsStep) != 0) physicsSteps.Remove(c);
        if ((calls & Calls.Frame) != 0) ((calls & Calls.Early) != 0 ? earlyFrames : frames).Remove(c);
        if ((calls & Calls.LateFrame) != 0) lateFrames.Remove(c);
    }

    public static bool HearsTriggers(Component c) => (CallsOf(c.GetType()) & Calls.Trigger) != 0;

    static Calls CallsOf(Type type)
    {
        if (callsOf.TryGetValue(type, out var calls)) return calls;
        // GetMethod finds the most derived version, so an override in a class between Component
        // and this type counts, too.
        bool Overrides(string method, params Type[] arguments) => type.GetMethod(method, arguments).DeclaringType != typeof(Component);
        if (Overrides(nameof(Component.OnPhysicsStep))) calls |= Calls.PhysicsStep;
        if (Overrides(nameof(Component.OnFrame))) calls |= Calls.Frame;
        if (Overrides(nameof(Component.OnLateFrame))) calls |= Calls.LateFrame;
        if (Overrides(nameof(Component.OnContactBegin), typeof(Contact)) || Overrides(nameof(Component.OnContactStay), typeof(Contact))
            || Overrides(nameof(Component.OnContactEnd), typeof(Contact)))
            calls |= Calls.Contact;
        if (Overrides(nameof(Component.OnTriggerBegin), typeof(Collider)) || Overrides(nameof(Component.OnTriggerStay), typeof(Collider))
            || Overrides(nameof(Component.OnTriggerEnd), typeof(Collider)))
            calls |= Calls.Trigger;
        // The attribute is inherited, so classes derived from an early one are early as well.
        if (type.GetCustomAttribute<RunsEarlyAttribute>() != null) calls |= Calls.Early;
        return callsOf[type] = calls;
    }
}
