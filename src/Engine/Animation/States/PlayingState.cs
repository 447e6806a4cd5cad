using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>One run of a state on one figure: its clocks and the clips that it mixes at the moment.</summary>
sealed class PlayingState
{
    /// <summary>What a state without clips takes for one run.</summary>
    const float EmptySeconds = 1;

    readonly List<ClipShare> clips = new(8);
    float timeBefore, seconds, secondsBefore, runsASecond;

    public State State { get; private set; }
    /// <summary>In runs.</summary>
    public float Time { get; private set; }
    public float Weight;

    public AnimatorStateInfo Info => new(State, Time);

    /// <summary>Free clips start so many seconds in, or a whole squad would breathe and look round as one.</summary>
    public void Begin(State state, float time, float freeSeconds) => (State, Time, seconds) = (state, time, freeSeconds);

    public void Advance(float delta, float[] parameters)
    {
        clips.Clear();
        State.Motion?.Collect(1, 1, parameters, clips);
        runsASecond = KeepStep();
        (timeBefore, secondsBefore) = (Time, seconds);
        Time += delta * runsASecond;
        seconds += delta;
    }

    /// <summary>Whether the last advance went past a moment of the state, given in seconds from its start.</summary>
    public bool HasPassed(float at)
    {
        float part = at * runsASecond;
        return State.Loops ? MathF.Ceiling(Time - part) > MathF.Ceiling(timeBefore - part) : timeBefore <= part && part < Time;
    }

    public void AddTo(BonePoses pose, BonePoses rest, ReadOnlySpan<int> bones)
    {
        foreach (var share in clips) pose.Add(share.Clip, PartOf(TimeOf(share, Time, seconds)), share.Weight * Weight, rest, bones);
    }

    /// <summary>Adds its share of how the last advance moved and turned the whole figure.</summary>
    public void AddTravel(ref Vector3 move, ref Quaternion turn)
    {
        foreach (var share in clips)
        {
            if (share.Clip.Way is { Places: null, Turns: null }) continue;
            float from = PartOf(TimeOf(share, timeBefore, secondsBefore)), to = PartOf(TimeOf(share, Time, seconds));
            var step = share.Clip.Travel(from, to < from ? 1 : to);
            if (to < from && share.Clip.Travel(0, to) is var anew) step = (step.move + anew.move, step.turn * anew.turn);
            move += step.move * (share.Weight * Weight);
            turn *= BonePoses.Mix(Quaternion.Identity, step.turn, share.Weight * Weight);
        }
    }

    /// <summary>
    /// Runs a second of the clips that keep step. A short clip that is slowed down to the common rate covers less ground, so it gets
    /// more weight: the mix then travels exactly as fast as its shares say.
    /// </summary>
    float KeepStep()
    {
        float weight = 0, rate = 0;
        foreach (var share in clips)
            if (!share.Free) (weight, rate) = (weight + share.Weight, rate + share.Weight * RateOf(share));
        if (weight == 0) return clips.Count > 0 ? RateOf(clips[0]) : 1 / EmptySeconds;
        rate /= weight;
        foreach (ref var share in CollectionsMarshal.AsSpan(clips))
            if (!share.Free) share.Weight *= RateOf(share) / rate;
        return rate;
    }

    static float RateOf(ClipShare share) => share.Pace / (share.Clip.Length > 0 ? share.Clip.Length : EmptySeconds);
    static float TimeOf(ClipShare share, float time, float seconds) => share.Free ? seconds * RateOf(share) : time;
    float PartOf(float time) => State.Loops ? time - MathF.Floor(time) : Math.Clamp(time, 0, 1);
}
