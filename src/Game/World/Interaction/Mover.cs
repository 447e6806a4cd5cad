/*
 * Carries its object between posA and posB as a small state machine. OnCreate works out both ends,
 * startMovement sets off from whichever end it stands at, and OnFrame moves it and changes the
 * state on arrival. A call to startMovement on the way does nothing.
 */
using System.Numerics;

namespace Pellan.Game;

public enum MoverState { PosA, MoveToPosB, PosB, MoveToPosA }
public enum MoverAxis { LocalForward, LocalRight, LocalUp, WorldUp }

/// <summary>Slides between two places.</summary>
public class Mover : Component
{
    const float Arrived = 0.00001f;

    public MoverAxis axis;
    /// <summary>Metres along the axis.</summary>
    public float moveOfs = 0.25f;
    /// <summary>Metres a second.</summary>
    public float speed = 1;

    [NotStored] public MoverState state;
    [NotStored] public Vector3 posA, posB;
    /// <summary>Comes back at once, for this time.</summary>
    [NotStored] public bool bReturnFromPosBOnceNow;

    public override void OnCreate() => initMover();

    public void initMover()
    {
        // The place it has at this moment becomes posA, so a second call while it is away from
        // there shifts both ends.
        posA = Object.Position;
        var way = axis switch
        {
            MoverAxis.LocalForward => Object.Forward,
            MoverAxis.LocalRight => Object.Right,
            MoverAxis.LocalUp => Object.Up,
            MoverAxis.WorldUp => Vector3.UnitY,
            _ => Vector3.UnitZ,
        };
        posB = posA + way * moveOfs;
    }

    public override void OnFrame()
    {
        // At most one change of state a frame; bReturnFromPosBOnceNow, when set early, waits until
        // PosB and is cleared as it is used.
        if (state == MoverState.MoveToPosB && runMoveToPos(posB)) state = MoverState.PosB;
        else if (state == MoverState.MoveToPosA && runMoveToPos(posA)) state = MoverState.PosA;
        else if (state == MoverState.PosB && bReturnFromPosBOnceNow) (state, bReturnFromPosBOnceNow) = (MoverState.MoveToPosA, false);
    }

    public bool isBusy() => state is MoverState.MoveToPosB or MoverState.MoveToPosA;

    [Operation]
    public void startMovement()
    {
        if (state == MoverState.PosA) state = MoverState.MoveToPosB;
        else if (state == MoverState.PosB) state = MoverState.MoveToPosA;
    }

    /// <summary>True in the frame after it has arrived. While time stands still nothing does.</summary>
    public bool runMoveToPos(Vector3 target)
    {
        // A step of no length would pass for arrival below and throw the object to the target.
        if (Time.Delta <= 0) return false;
        var next = Maths.MoveTowards(Object.Position, target, speed * Time.Delta);
        bool arrived = Vector3.Distance(Object.Position, next) < Arrived;
        Object.Position = arrived ? target : next;
        return arrived;
    }
}
