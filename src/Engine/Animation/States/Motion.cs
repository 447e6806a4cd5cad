using System.Numerics;

namespace Pellan.Engine;

/// <summary>What a state plays: one clip, or a mix that parameters decide.</summary>
abstract class Motion
{
    /// <summary>Less than this share is not worth the work of sampling it.</summary>
    protected const float Faint = 0.002f;

    /// <summary>Adds the clips that make it up at the moment.</summary>
    public abstract void Collect(float weight, float pace, float[] parameters, List<ClipShare> into);
}

/// <summary>
/// A clip in a mix. All clips of a mix keep step, so that feet come down together; a free one, such as the breathing of
/// somebody who stands, runs on its own clock. The pace is above 1 where the mix asks for more than its fastest clip.
/// </summary>
record struct ClipShare(AnimationClip Clip, float Weight, float Pace, bool Free);

sealed class ClipMotion(AnimationClip clip, bool free, float ownPace = 1) : Motion
{
    public override void Collect(float weight, float pace, float[] parameters, List<ClipShare> into)
    {
        if (weight > Faint) into.Add(new(clip, weight, pace * ownPace, free));
    }
}

/// <summary>Motions along a scale, in rising order. One parameter picks the two neighbours that are mixed.</summary>
sealed class ScaleMotion(int parameter, (float At, Motion Motion)[] steps) : Motion
{
    public override void Collect(float weight, float pace, float[] parameters, List<ClipShare> into)
    {
        if (weight > Faint) Collect(steps, parameters[parameter], weight, pace, parameters, into);
    }

    public static void Collect((float At, Motion Motion)[] steps, float at, float weight, float pace, float[] parameters,
        List<ClipShare> into)
    {
        int upper = 0;
        while (upper < steps.Length - 1 && steps[upper].At < at) upper++;
        float share = upper == 0 ? 1 : Maths.InverseLerp(steps[upper - 1].At, steps[upper].At, at);
        if (share < 1) steps[upper - 1].Motion.Collect(weight * (1 - share), pace, parameters, into);
        steps[upper].Motion.Collect(weight * share, pace, parameters, into);
    }
}

/// <summary>
/// Clips that travel in all directions and at several speeds, mixed so that the figure travels as two parameters say, in metres a
/// second to the right and ahead. A figure that is moved at that velocity does not slide.
/// </summary>
sealed class TravelMotion : Motion
{
    readonly int aside, ahead;
    readonly Motion standing;
    /// <summary>Clockwise as seen from above, each with its motions by speed.</summary>
    readonly (Vector2 Direction, (float At, Motion Motion)[] Steps)[] spokes;

    public TravelMotion(int aside, int ahead, Motion standing, IEnumerable<AnimationClip> clips)
    {
        (this.aside, this.ahead, this.standing) = (aside, ahead, standing);
        spokes = [.. clips.GroupBy(Heading).OrderBy(x => x.Key).Select(Spoke)];

        static float Heading(AnimationClip x) => Maths.WrapAngle(MathF.Round(x.Velocity.Yaw()));

        (Vector2, (float, Motion)[]) Spoke(IGrouping<float, AnimationClip> along) => (
            new(MathF.Sin(along.Key * Maths.Radians), MathF.Cos(along.Key * Maths.Radians)),
            [(0, standing), .. along.Select(x => (x.Velocity.Length(), (Motion)new ClipMotion(x, false))).OrderBy(x => x.Item1)]);
    }

    public override void Collect(float weight, float pace, float[] parameters, List<ClipShare> into)
    {
        if (weight <= Faint) return;
        var velocity = new Vector2(parameters[aside], parameters[ahead]);
        for (int i = 0; i < spokes.Length; i++)
        {
            var (left, right) = (spokes[i], spokes[(i + 1) % spokes.Length]);
            float between = Cross(right.Direction, left.Direction);
            if (between < Faint) continue;
            // The velocity is so much of the one direction and so much of the other.
            float ofLeft = Cross(right.Direction, velocity) / between, ofRight = Cross(velocity, left.Direction) / between;
            float speed = ofLeft + ofRight;
            if (ofLeft < 0 || ofRight < 0 || speed < Faint) continue;
            Along(left.Steps, ofLeft / speed);
            Along(right.Steps, ofRight / speed);
            return;

            void Along((float At, Motion Motion)[] steps, float share) =>
                ScaleMotion.Collect(steps, speed, weight * share, pace * Math.Max(1, speed / steps[^1].At), parameters, into);
        }
        standing.Collect(weight, pace, parameters, into);
    }

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
