using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>
/// What physics steps move is drawn between its last two poses, with all that hangs on it, or it would jerk whenever frames and steps
/// do not fall together. The game itself never sees these poses.
/// </summary>
static class Smoothing
{
    const float Jump = 2;           // metres in a step that are no movement but another place

    struct Way
    {
        public SceneObject Object, Parent;
        public Vector3 From, To;
        public Quaternion TurnedFrom, TurnedTo;
        public bool Placed, Turned;         // by game code since the step: it then stands where it was put
    }

    static readonly List<Way> ways = [];
    static int step;

    /// <summary>A local place or rotation is about to be written.</summary>
    public static void Note(SceneObject o, bool place)
    {
        if (!Time.InPhysicsStep)
        {
            if (step != Time.StepCount || o.smoothed >= ways.Count || (object)ways[o.smoothed].Object != o) return;
            ref var way = ref CollectionsMarshal.AsSpan(ways)[o.smoothed];
            if (place) way.Placed = true;
            else way.Turned = true;
            return;
        }
        if (step != Time.StepCount)
        {
            step = Time.StepCount;
            ways.Clear();
        }
        if (o.smoothed < ways.Count && (object)ways[o.smoothed].Object == o) return;
        o.smoothed = ways.Count;
        ways.Add(new() { Object = o, Parent = o.Parent, From = o.LocalPosition, TurnedFrom = o.LocalRotation });
    }

    /// <summary>Puts everything where it is to be drawn.</summary>
    public static void Show()
    {
        if (step != Time.StepCount) return;
        foreach (ref var way in CollectionsMarshal.AsSpan(ways))
        {
            if (!way.Object) continue;
            (way.To, way.TurnedTo) = (way.Object.LocalPosition, way.Object.LocalRotation);
            var (position, rotation) = Between(way);
            way.Object.Show(position, rotation);
        }
    }

    /// <summary>Where in the world an object will be drawn in this frame.</summary>
    public static Pose Drawn(SceneObject o)
    {
        bool moves = step == Time.StepCount && o.smoothed < ways.Count && (object)ways[o.smoothed].Object == o;
        var local = moves ? Between(ways[o.smoothed]) : new Pose(o.LocalPosition, o.LocalRotation);
        return o.Parent ? (local with { Position = local.Position * o.Parent.WorldScale }).In(Drawn(o.Parent)) : local;
    }

    static Pose Between(in Way way)
    {
        var (to, turnedTo) = (way.Object.LocalPosition, way.Object.LocalRotation);
        if ((object)way.Object.Parent != way.Parent || (to - way.From).LengthSquared() > Jump * Jump) return new(to, turnedTo);
        bool turns = !way.Turned && way.TurnedFrom != turnedTo && !IsTurnedByHand(way.Object);
        return new(
            way.Placed ? to : Vector3.Lerp(way.From, to, Time.BetweenSteps),
            turns ? Quaternion.Slerp(way.TurnedFrom, turnedTo, Time.BetweenSteps) : turnedTo);
    }

    /// <summary>And back to where the game knows it.</summary>
    public static void Hide()
    {
        if (step != Time.StepCount) return;
        foreach (var way in ways)
            if (way.Object) way.Object.Show(way.To, way.TurnedTo);
    }

    /// <summary>The player's view follows the mouse at once.</summary>
    static bool IsTurnedByHand(SceneObject o)
    {
        var body = o.GetAbove<Body>();
        return body && body.FreezeRotation;
    }
}
