/*
 * Mixes clips by weight and writes the result onto the objects below its own. Play picks a state
 * and sets the weights to move to, Advance moves times and weights on and drops clips that have
 * ended or faded out, and both finish in Pose while a clip is left. A state is kept in the
 * dictionary once made; the list holds those that count towards the pose.
 */
namespace Pellan.Engine;

/// <summary>Plays clips by name on the objects below it, matched by their names.</summary>
public sealed class ClipPlayer : Component, IAnimated
{
    [Stored] public ClipSet Clips { get; set; }
    /// <summary>Started when this is created.</summary>
    [Stored] public string PlayOnCreate { get; set; } = "";
    [Stored] public ClipEnd End { get; set; } = ClipEnd.HoldLastFrame;

    readonly Dictionary<string, ClipState> states = [];
    readonly List<ClipState> playing = [];
    Skeleton skeleton;
    BonePoses pose;

    public override void OnCreate()
    {
        if (PlayOnCreate != "" && playing.Count == 0) Play(PlayOnCreate);
    }

    public override void OnEnable() => Animation.Add(this);
    public override void OnDisable() => Animation.Remove(this);

    public bool Has(string clip) => Clips && Clips.Find(clip);

    /// <summary>The state of a clip, or null when there is no such clip.</summary>
    public ClipState this[string clip]
    {
        get
        {
            if (clip == null) return null;
            if (states.TryGetValue(clip, out var state)) return state;
            return Has(clip) ? states[clip] = MakeState(clip) : null;
        }
    }

    /// <summary>Plays a clip from its start in place of all others, faded in over some seconds.</summary>
    public void Play(string clip, float fade = 0)
    {
        var state = this[clip];
        if (state == null) { Log.Error($"{Object.Path} has no clip \"{clip}\""); return; }
        // Without a fade the list is emptied first, so FadeTo is not called and does not divide by
        // 0.
        if (fade <= 0) Stop();
        // The clip asked for may be among these: it gets its target of 1 back below and rises from
        // the weight it has.
        foreach (var other in playing) FadeTo(other, 0, fade);
        state.Time = 0;
        state.Playing = true;
        if (!playing.Contains(state)) playing.Add(state);
        if (fade <= 0) state.Weight = state.Target = 1;
        else FadeTo(state, 1, fade);
        Pose();
    }

    /// <summary>Stops all clips. The bones stay where they are until the next clip moves them.</summary>
    public void Stop()
    {
        foreach (var state in playing) Reset(state);
        playing.Clear();
    }

    void IAnimated.Advance(float seconds)
    {
        if (playing.Count == 0) return;
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            var state = playing[i];
            state.Time += seconds * state.Speed;
            // Fade is weight per second: fading over 0.25 seconds gives 4, so 0.1 seconds move the
            // weight by 0.4.
            state.Weight = Maths.MoveTowards(state.Weight, state.Target, state.Fade * seconds);
            bool over = state.End == ClipEnd.Once && state.Time >= state.Length;
            if (!over && (state.Weight > 0 || state.Target > 0)) continue;
            Reset(state);
            playing.RemoveAt(i);
        }
        // Once the last clip is dropped nothing is written, and the bones keep the last pose.
        if (playing.Count > 0) Pose();
    }

    ClipState MakeState(string clip)
    {
        // Skeleton records the rest pose when built, so it is made with the first state, before
        // this player moves a bone.
        skeleton ??= new Skeleton(Object, Clips);
        pose ??= new BonePoses(Clips.Bones.Count);
        return new ClipState { Clip = Clips.Find(clip), End = End };
    }

    static void FadeTo(ClipState state, float weight, float seconds) => (state.Target, state.Fade) = (weight, 1 / seconds);

    static void Reset(ClipState state)
    {
        state.Playing = false;
        state.Time = state.Weight = state.Target = 0;
    }

    void Pose()
    {
        pose.Clear();
        foreach (var state in playing) pose.Add(state.Clip, PartOf(state), state.Weight, skeleton.Rest, skeleton.Present);
        skeleton.Take(pose.Weight > 0 ? pose : skeleton.Rest);
    }

    static float PartOf(ClipState state)
    {
        float at = state.NormalizedTime;
        // A loop at 2.25 shows 0.25, and at exactly 1 its start again; other clips stay at 1.
        return state.End == ClipEnd.Loop ? at - MathF.Floor(at) : Math.Clamp(at, 0, 1);
    }
}
