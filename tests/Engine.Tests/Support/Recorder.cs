namespace Pellan.Engine.Tests;

/// <summary>Writes down its life-cycle calls, and does what a test asks it to do inside them.</summary>
public class Recorder : Component
{
    public static readonly List<string> Calls = [];
    public static readonly Dictionary<string, Action<Recorder>> Do = [];

    public string label = "";
    public Recorder friend;

    public override void OnCreate() => Note("create");
    public override void OnEnable() => Note("enable");
    public override void OnFirstFrame() => Note("first");
    public override void OnPhysicsStep() => Note("step");
    public override void OnFrame() => Note("frame");
    public override void OnLateFrame() => Note("late");
    public override void OnDisable() => Note("disable");
    public override void OnDestroy() => Note("destroy");

    string Label => label != "" ? label : Name;

    void Note(string call)
    {
        Calls.Add($"{Label} {call}");
        if (Do.TryGetValue($"{Label} {call}", out var action)) action(this);
    }

    /// <summary>What was called since the last question, without the calls of every frame.</summary>
    public static string Take()
    {
        string calls = string.Join(", ", Calls.Where(x => !x.EndsWith(" frame") && !x.EndsWith(" late") && !x.EndsWith(" step")));
        Calls.Clear();
        return calls;
    }
}
