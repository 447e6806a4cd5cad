using System.Numerics;

namespace Pellan.Game;

/// <summary>Slides out and in.</summary>
public class InteractionableFurnitureDrawer : InteractionableFurnitureMoving
{
    const float Margin = 0.001f;

    /// <summary>Metres that it comes out along its own axes, as are the next two.</summary>
    public float openOfsForward;
    public float openOfsRight;
    public float openOfsUp;
    /// <summary>Metres a second along each axis of the world.</summary>
    public float moveSpeed = 1;

    [NotStored] public Vector3 closedPos, openPos;

    public override void OnFirstFrame()
    {
        closedPos = Object.Position;
        openPos = closedPos + Object.Direction(new(openOfsRight, openOfsUp, openOfsForward));
        base.OnFirstFrame();
    }

    protected override bool move(bool open) => moveTowardsMarg(open ? openPos : closedPos);

    public bool moveTowardsMarg(Vector3 target) => moveTowards(target) < Margin;

    /// <summary>Answers how far it still has to go, all axes added.</summary>
    public float moveTowards(Vector3 target)
    {
        float step = moveSpeed * Time.Delta;
        var at = Object.Position;
        at = new(Maths.MoveTowards(at.X, target.X, step), Maths.MoveTowards(at.Y, target.Y, step), Maths.MoveTowards(at.Z, target.Z, step));
        Object.Position = at;
        var left = Vector3.Abs(target - at);
        return left.X + left.Y + left.Z;
    }
}
