using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Moves a free body with an upright capsule on foot, and keeps it to the ground downhill. The body's own speed holds only falls,
/// jumps and pushes.
/// </summary>
static class Walker
{
    const float Press = 0.005f;         // as deep it stands in the floor, to touch it in every step
    const float Rising = 0.5f;          // m/s upwards from which it no longer keeps to the ground
    const float Wedged = 0.01f;         // metres deep in a wall
    const float WallNormal = 0.3f;      // upward part of the normal, at most

    public static void Move(Body body, Vector3 distance)
    {
        Stride.LookAround(body.Object);
        var capsule = body.Object.Get<CapsuleCollider>();
        if (!capsule || !Begin(capsule))
        {
            body.Object.Position += distance;
            return;
        }
        if (capsule.IsCramped) capsule.Grow();
        var solid = capsule.solid;
        bool grounded = HoldsFloor(solid, out float sunk) || solid.KeepsToGround;
        Vector3 from = capsule.Object.Point(capsule.Center), to = from + NotIntoWalls(solid, Stride.Walk(from, distance) - from);
        bool rises = body.Velocity.Y >= Rising;
        solid.KeepsToGround = Stride.Cast(to, new(0, -Stride.StepHeight, 0), out float fall, out _) && grounded && !rises;
        // A foot that comes below its own changes nothing, and a jump leads past whoever leans over it.
        bool stoodFirm = solid.StandsFirmIn >= Time.StepCount - 1;
        if (stoodFirm && (solid.KeepsToGround || rises) || solid.KeepsToGround && !body.IsUnmovedBy(Stride.Met))
            solid.StandsFirmIn = Time.StepCount;
        if (sunk > 2 * Press) to.Y += sunk / 2;             // a hard landing: a cast from within the floor would not find it
        else if (solid.KeepsToGround) to.Y -= fall + Press;
        body.Object.Position += to - from;
    }

    /// <summary>How far a capsule can grow upwards.</summary>
    public static float RoomAbove(CapsuleCollider capsule, float wanted)
    {
        Stride.LookAround(capsule.Object);
        if (!Begin(capsule)) return wanted;
        Stride.Cast(capsule.Object.Point(capsule.Center), new(0, wanted, 0), out float free, out _);
        return Math.Max(0, free);
    }

    static bool Begin(CapsuleCollider capsule)
    {
        if (capsule.solid is not { Free: true }) return false;
        Stride.Begin(capsule, capsule.Measure(capsule.Object.WorldScale));
        return true;
    }

    /// <summary>
    /// Who lands between a fence and a wall is pressed into the wall. A sweep does not see what it begins in, and would let him walk on
    /// through it.
    /// </summary>
    static Vector3 NotIntoWalls(Solid solid, Vector3 way)
    {
        foreach (var arbiter in solid.Rigid.Contacts)
        {
            bool isFirst = arbiter.Body1 == solid.Rigid;
            if ((isFirst ? arbiter.Body2 : arbiter.Body1).Tag is Solid { Free: true }) continue;
            for (int i = 0; i < ContactPoints.Most; i++)
            {
                ref var point = ref arbiter.Handle.Data.Point(i);
                if (!arbiter.Holds(i) || MathF.Abs(point.Normal.Y) > WallNormal) continue;
                Vector3 overlap = arbiter.Body1.Position + point.RelativePosition1 - arbiter.Body2.Position - point.RelativePosition2;
                if (Vector3.Dot(overlap, point.Normal) < Wedged) continue;
                var inwards = ((Vector3)point.Normal).Flat().Normalized() * (isFirst ? 1 : -1);
                way -= inwards * Math.Max(0, Vector3.Dot(way, inwards));
            }
        }
        return way;
    }

    /// <summary>
    /// Whether it stood on something in the last step, and how deep in it. Whoever walks has a firm stand there, but slips off what does
    /// not move it.
    /// </summary>
    static bool HoldsFloor(Solid solid, out float sunk)
    {
        bool holds = false;
        sunk = 0;
        foreach (var arbiter in solid.Rigid.Contacts)
        {
            ref var data = ref arbiter.Handle.Data;
            bool isFirst = arbiter.Body1 == solid.Rigid;
            data.Friction = solid.Body.IsUnmovedBy((Solid)(isFirst ? arbiter.Body2 : arbiter.Body1).Tag) ? 0 : 1;
            for (int i = 0; i < ContactPoints.Most; i++)
            {
                ref var point = ref data.Point(i);
                if (!arbiter.Holds(i) || point.Normal.Y * (isFirst ? -1 : 1) <= Stride.FloorNormal) continue;
                holds = true;
                float first = arbiter.Body1.Position.Y + point.RelativePosition1.Y;
                float second = arbiter.Body2.Position.Y + point.RelativePosition2.Y;
                sunk = Math.Max(sunk, isFirst ? second - first : first - second);
            }
        }
        return holds;
    }
}
