using System.Numerics;

namespace Pellan.Game;

/// <summary>Turns its object to given angles, the shorter way round, and tells the waiting scripts. At rest it is switched off.</summary>
public sealed class ScriptRotater : Component
{
    const float ThereSquared = 0.01f;

    /// <summary>Degrees a second, about each axis.</summary>
    public float speed = 180;
    /// <summary>The angles relative to the parent.</summary>
    public Vector3 tg;
    public bool bMoving;

    public override void OnFrame()
    {
        if (bMoving) turn(speed * Time.Delta);
        Enabled = bMoving;
    }

    public void beginRotationTowards(Vector3 angles, float degreesASecond) =>
        (tg, speed, bMoving, Enabled) = (angles, degreesASecond, true, true);

    void turn(float step)
    {
        var next = Object.LocalEulerAngles;
        for (int axis = 0; axis < 3; axis++) next[axis] = Maths.MoveTowardsAngle(next[axis], tg[axis], step);
        bMoving = Vector3.DistanceSquared(next, tg) >= ThereSquared;
        Object.LocalEulerAngles = bMoving ? next : tg;
        if (!bMoving) ScriptManager.broadcastScriptEvent_ifThisSceneObjectIsScriptObject(EventForThreadToWait.WaitForRotationDone, Object);
    }
}
