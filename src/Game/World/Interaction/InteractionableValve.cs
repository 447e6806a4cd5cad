using System.Numerics;

namespace Pellan.Game;

/// <summary>A wheel that shuts off the gas of a fire once it is turned all the way.</summary>
public class InteractionableValve : InteractionableFurnitureBase
{
    const float Margin = 0.1f;

    /// <summary>Degrees that it turns.</summary>
    public float targetAngle = 180;
    /// <summary>Degrees a second.</summary>
    public float angleSpeed = 90;
    public InteractionableFireToStopFromGasPipe linkedFire;

    [NotStored] public float curAngle;

    public override void OnFrame()
    {
        if (stage == FurniturePartMoveStage.Opening && moveTowardsAngle(targetAngle))
        {
            stage = FurniturePartMoveStage.Open;
            if (linkedFire) linkedFire.stopFire();
        }
        else if (stage == FurniturePartMoveStage.Closing && moveTowardsAngle(0))
        {
            stage = FurniturePartMoveStage.Closed;
            if (linkedFire) linkedFire.startFire();
        }
    }

    /// <summary>True when it has arrived.</summary>
    public bool moveTowardsAngle(float target)
    {
        curAngle = Maths.MoveTowards(curAngle, target, angleSpeed * Time.Delta);
        bool there = MathF.Abs(target - curAngle) <= Margin;
        if (there) curAngle = target;
        refreshEulerAngles();
        return there;
    }

    public void refreshEulerAngles() => Object.LocalEulerAngles = new Vector3(0, 0, curAngle);
}
