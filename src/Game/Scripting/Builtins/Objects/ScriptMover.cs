using System.Numerics;

namespace Pellan.Game;

public enum ScriptMoverKind { None, SimpleMovePosition, LerpPosAndRot }

/// <summary>Carries its object to a point, or onto another object, and tells the waiting scripts. At rest it is switched off.</summary>
public sealed class ScriptMover : Component
{
    const float ThereSquared = 0.001f, OnTarget = 0.01f;

    /// <summary>Metres a second.</summary>
    public float speed = 1;
    /// <summary>The point in the world.</summary>
    public Vector3 tg;
    /// <summary>The other object. It is followed when it moves.</summary>
    public SceneObject tgTransform;
    public ScriptMoverKind bMoving;

    Quaternion startRot = Quaternion.Identity;
    float startDist;

    public override void OnPhysicsStep() => runMovement(Time.Delta);

    public void beginMovementTowards(Vector3 target, float metresASecond) =>
        (tg, speed, bMoving, Enabled) = (target, metresASecond, ScriptMoverKind.SimpleMovePosition, true);

    /// <summary>On the way the object also takes on the target's rotation.</summary>
    public void beginLerpPosRotTowards(SceneObject target, float metresASecond)
    {
        (startRot, startDist) = (Object.Rotation, Vector3.Distance(target.Position, Object.Position));
        (tgTransform, speed, bMoving, Enabled) = (target, metresASecond, ScriptMoverKind.LerpPosAndRot, true);
    }

    public void runMovement(float dt)
    {
        if (bMoving == ScriptMoverKind.SimpleMovePosition) moveToPoint(speed * dt);
        else if (bMoving == ScriptMoverKind.LerpPosAndRot && tgTransform) moveOntoTarget(speed * dt);
        else if (bMoving == ScriptMoverKind.LerpPosAndRot) end();       // the target is gone, and nobody shall wait for ever
        Enabled = bMoving != ScriptMoverKind.None;
    }

    void moveToPoint(float step)
    {
        var next = Maths.MoveTowards(Object.Position, tg, step);
        bool arrives = Vector3.DistanceSquared(next, tg) < ThereSquared;
        Object.Position = arrives ? tg : next;
        if (arrives) end();
    }

    void moveOntoTarget(float step)
    {
        var (goal, turn) = (tgTransform.Position, tgTransform.Rotation);
        var next = Maths.MoveTowards(Object.Position, goal, step);
        float left = Vector3.Distance(next, goal), done = startDist > 0 ? Math.Clamp(1 - left / startDist, 0, 1) : 1;
        if (left >= OnTarget) Object.SetPose(next, Maths.Slerp(startRot, turn, done));
        else
        {
            Object.SetPose(goal, turn);
            end();
        }
    }

    void end()
    {
        bMoving = ScriptMoverKind.None;
        ScriptManager.broadcastScriptEvent_ifThisSceneObjectIsScriptObject(EventForThreadToWait.WaitForMoveDone, Object);
    }
}
