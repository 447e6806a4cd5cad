namespace Pellan.Engine;

/// <summary>A state machine as a file of content/animators describes it. All animators that use it share it.</summary>
public sealed class AnimatorController : EngineObject
{
    internal ClipSet Clips;
    internal LayerPlan[] Layers = [];
    internal float[] Defaults = [];
    internal readonly Dictionary<HumanBone, string> Roles = [];

    // By the hashes of names: a state has up to three.
    internal readonly Dictionary<int, int> Parameters = [];
    internal readonly Dictionary<int, State> States = [];
    /// <summary>Hashes of what was asked for in vain. Each is told once, however many figures ask.</summary>
    internal readonly HashSet<int> Missed = [];
}

/// <summary>A set of states of which one is played at a time, over what the layers before it have posed.</summary>
sealed class LayerPlan
{
    public string Name;
    public float Weight = 1;
    /// <summary>It moves this bone and all below it; null: all bones.</summary>
    public string Mask;
    /// <summary>So many bones from the top of the mask share the twist that makes it face as in its clips, whatever the hips do.</summary>
    public int Steady;
    /// <summary>It begins with the first one.</summary>
    public readonly List<State> States = [];
    /// <summary>These lead out of any state.</summary>
    public Exit[] Exits = [];
}

sealed class State
{
    public int Layer, ShortHash, PathHash, FullHash;
    /// <summary>Null: the layers before shine through.</summary>
    public Motion Motion;
    public bool Loops;
    /// <summary>The layers after its own give way while it is played.</summary>
    public bool WholeBody;
    public Exit[] Exits = [];
    public StateEvent[] Events = [];
}

/// <summary>A way to another state that is taken by itself as soon as all its conditions hold.</summary>
sealed class Exit
{
    public State To;
    public float Seconds;
    /// <summary>Numbers of parameters that must be other than 0, and 0; -1 for none.</summary>
    public int When, Unless;
    /// <summary>Not before the state has been played once.</summary>
    public bool AtEnd;
}

/// <summary>At so many seconds into the state, the operation of this name is called on the components beside the animator.</summary>
sealed record StateEvent(float At, string Operation);
