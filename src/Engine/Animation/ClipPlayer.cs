using System.Numerics;

namespace Pellan.Engine;

/// <summary>Plays clips by name on the objects below it, matched by their names.</summary>
public sealed class ClipPlayer : Component
{
    struct Bone
    {
        public SceneObject Object;
        public Vector3 RestPlace;
        public Quaternion RestTurn;
    }

    [Stored] public ClipSet Clips { get; set; }
    /// <summary>Started when this is created.</summary>
    [Stored] public string PlayOnCreate { get; set; } = "";
    [Stored] public ClipEnd End { get; set; } = ClipEnd.HoldLastFrame;

    readonly Dictionary<string, ClipState> states = [];
    readonly List<ClipState> playing = [];
    Bone[] bones;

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
        if (fade <= 0) Stop();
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

    internal void Advance(float seconds)
    {
        if (playing.Count == 0) return;
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            var state = playing[i];
            state.Time += seconds * state.Speed;
            state.Weight = Maths.MoveTowards(state.Weight, state.Target, state.Fade * seconds);
            bool over = state.End == ClipEnd.Once && state.Time >= state.Length;
            if (!over && (state.Weight > 0 || state.Target > 0)) continue;
            Reset(state);
            playing.RemoveAt(i);
        }
        if (playing.Count > 0) Pose();
    }

    ClipState MakeState(string clip)
    {
        FindBones();
        var state = new ClipState { Clip = Clips.Find(clip), End = End };
        state.TrackOfBone = [.. bones.Select(b => Array.FindIndex(state.Clip.Tracks, t => t.Bone == b.Object.Name))];
        return state;
    }

    static void FadeTo(ClipState state, float weight, float seconds) => (state.Target, state.Fade) = (weight, 1 / seconds);

    static void Reset(ClipState state)
    {
        state.Playing = false;
        state.Time = state.Weight = state.Target = 0;
    }

    void FindBones()
    {
        if (bones != null) return;
        var moved = Clips.Clips.Values.SelectMany(c => c.Tracks).Select(t => t.Bone).ToHashSet();
        var found = new List<Bone>();
        void Search(SceneObject o)
        {
            if (moved.Contains(o.Name)) found.Add(new Bone { Object = o, RestPlace = o.LocalPosition, RestTurn = o.LocalRotation });
            foreach (var child in o.Children) Search(child);
        }
        Search(Object);
        bones = [.. found];
    }

    /// <summary>Writes every bone anew: late changes by game code must not add up.</summary>
    void Pose()
    {
        for (int b = 0; b < bones.Length; b++)
        {
            ref var bone = ref bones[b];
            if (!bone.Object) continue;
            var (place, turn, sum) = (bone.RestPlace, bone.RestTurn, 0f);
            foreach (var state in playing)
            {
                if (state.Weight <= 0) continue;
                int track = state.TrackOfBone[b];
                var turns = track < 0 ? null : state.Clip.Tracks[track].Turns;
                var places = track < 0 ? null : state.Clip.Tracks[track].Places;
                float part = PartOf(state);
                var clipTurn = turns == null ? bone.RestTurn : AnimationClip.Sample(turns, part);
                var clipPlace = places == null ? bone.RestPlace : AnimationClip.Sample(places, part);
                sum += state.Weight;
                float share = state.Weight / sum;
                place = share >= 1 ? clipPlace : Vector3.Lerp(place, clipPlace, share);
                turn = share >= 1 ? clipTurn : Quaternion.Slerp(turn, clipTurn, share);
            }
            bone.Object.LocalPosition = place;
            bone.Object.LocalRotation = turn;
        }
    }

    static float PartOf(ClipState state)
    {
        float at = state.NormalizedTime;
        return state.End == ClipEnd.Loop ? at - MathF.Floor(at) : Math.Clamp(at, 0, 1);
    }
}
