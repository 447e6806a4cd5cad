using System.Numerics;

namespace Pellan.Engine;

/// <summary>One layer on one figure: the state that it plays or enters, and those that are still fading out.</summary>
sealed class PlayingLayer
{
    readonly LayerPlan plan;
    readonly Skeleton skeleton;
    readonly int[] masked, sampled;
    readonly float freeSeconds;
    /// <summary>The oldest first; the last of those in use is the one that stays.</summary>
    readonly PlayingState[] states = [new(), new(), new(), new()];
    int count;
    float fadeSeconds, faded;

    public float Weight;

    public PlayingLayer(LayerPlan plan, Skeleton skeleton, SceneObject maskTop, float freeSeconds)
    {
        (this.plan, this.skeleton, this.freeSeconds, Weight) = (plan, skeleton, freeSeconds, plan.Weight);
        masked = plan.Mask == null ? skeleton.Present : skeleton.From(maskTop);
        sampled = plan.Steady == 0 || masked.Length == 0 ? masked : [.. Above(masked[0]), .. masked];
        Reset();
    }

    public bool InTransition => count > 1;
    public PlayingState Newest => states[count - 1];
    public AnimatorStateInfo Current => states[Math.Max(0, count - 2)].Info;
    public AnimatorStateInfo Next => InTransition ? Newest.Info : default;
    ReadOnlySpan<PlayingState> Playing => states.AsSpan(0, count);

    /// <summary>How much of it is states to which the later layers give way.</summary>
    public float WholeBodyShare
    {
        get
        {
            float share = 0;
            foreach (var playing in Playing)
                if (playing.State.WholeBody) share += playing.Weight;
            return share;
        }
    }

    public void Reset() => Play(plan.States[0], 0);

    public void Play(State state, float time)
    {
        count = 1;
        Newest.Begin(state, time, freeSeconds);
        Newest.Weight = 1;
    }

    public void FadeTo(State state, float seconds)
    {
        if (seconds <= 0) { Play(state, 0); return; }
        if (count == states.Length) DropOldest();           // transitions may be interrupted again and again
        count++;
        Newest.Begin(state, 0, freeSeconds);
        (Newest.Weight, fadeSeconds, faded) = (0, seconds, 0);
    }

    /// <summary>Takes the first exit that is open and answers it; null when there is none.</summary>
    public Exit TakeExit(float[] parameters)
    {
        var exit = FirstOpen(plan.Exits, parameters) ?? (InTransition ? null : FirstOpen(Newest.State.Exits, parameters));
        if (exit == null || InTransition && exit.To == Newest.State) return null;
        FadeTo(exit.To, exit.Seconds);
        return exit;
    }

    public void Advance(float seconds, float[] parameters)
    {
        if (InTransition) Fade(seconds);
        foreach (var playing in Playing) playing.Advance(seconds, parameters);
    }

    public void AddTravel(ref Vector3 move, ref Quaternion turn)
    {
        foreach (var playing in Playing) playing.AddTravel(ref move, ref turn);
    }

    /// <summary>Lays itself over a pose, as far as its states have clips. <paramref name="own"/> is room to work in.</summary>
    public void Cover(BonePoses pose, BonePoses own, float share)
    {
        share *= Weight;
        if (share <= 0) return;
        own.Clear();
        foreach (var playing in Playing) playing.AddTo(own, skeleton.Rest, sampled);
        if (own.Weight == 0) return;
        if (sampled != masked) Steady(pose, own);
        share *= 1 - EmptyShare();
        foreach (int bone in masked) pose.Blend(bone, own.Places[bone], own.Turns[bone], share);
    }

    /// <summary>The first bones of the mask take back by how much the hips are turned otherwise than in its clips.</summary>
    void Steady(BonePoses pose, BonePoses own)
    {
        int parent = skeleton.Parents[masked[0]], steps = Math.Min(plan.Steady, masked.Length);
        Quaternion carried = InFigure(pose, parent), meant = InFigure(own, parent), above = carried;
        for (int i = 0; i < steps; i++)
        {
            ref var turn = ref own.Turns[masked[i]];
            (carried, meant) = (carried * turn, meant * turn);
            var between = BonePoses.Mix(carried, meant, (i + 1f) / steps);
            (turn, above) = (Quaternion.Conjugate(above) * between, between);
        }
    }

    Quaternion InFigure(BonePoses pose, int bone) =>
        bone < 0 ? Quaternion.Identity : InFigure(pose, skeleton.Parents[bone]) * pose.Turns[bone];

    IEnumerable<int> Above(int bone)
    {
        while ((bone = skeleton.Parents[bone]) >= 0) yield return bone;
    }

    float EmptyShare()
    {
        float share = 0;
        foreach (var playing in Playing)
            if (playing.State.Motion == null) share += playing.Weight;
        return share;
    }

    Exit FirstOpen(Exit[] exits, float[] parameters)
    {
        foreach (var exit in exits)
            if ((exit.When < 0 || parameters[exit.When] != 0) && (exit.Unless < 0 || parameters[exit.Unless] == 0)
                && (!exit.AtEnd || Newest.Time >= 1)) return exit;
        return null;
    }

    void Fade(float seconds)
    {
        faded += seconds / fadeSeconds;
        if (faded >= 0.999f)
        {
            while (count > 1) DropOldest();
            Newest.Weight = 1;
            return;
        }
        float weight = faded * faded * (3 - 2 * faded), kept = (1 - weight) / (1 - Newest.Weight);
        foreach (var playing in Playing) playing.Weight *= kept;
        Newest.Weight = weight;
    }

    void DropOldest()
    {
        var oldest = states[0];
        states[1].Weight += oldest.Weight;
        Array.Copy(states, 1, states, 0, --count);
        states[count] = oldest;
    }
}
