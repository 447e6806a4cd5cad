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
            if ((object)way.Object.Parent != way.Parent || (way.To - way.From).LengthSquared() > Jump * Jump) continue;
            bool turns = !way.Turned && way.TurnedFrom != way.TurnedTo && !IsTurnedByHand(way.Object);
            way.Object.Show(
                way.Placed ? way.To : Vector3.Lerp(way.From, way.To, Time.BetweenSteps),
                turns ? Quaternion.Slerp(way.TurnedFrom, way.TurnedTo, Time.BetweenSteps) : way.TurnedTo);
        }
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
