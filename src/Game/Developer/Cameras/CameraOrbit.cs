/*
 * Holds yaw, pitch and distance, changes them by the mouse and sets the pose behind the target
 * from them. The angles start from the object's own, but its place is worked out anew in each late
 * frame. Without a target it does nothing.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Circles its target with the mouse, and comes nearer when something stands between them.</summary>
public class CameraOrbit : Component
{
    public SceneObject target;
    public float distance = 5;                  // metres
    public float xSpeed = 120;
    public float ySpeed = 120;
    public float yMinLimit = -20;               // degrees of pitch
    public float yMaxLimit = 80;
    public float distanceMin = 0.5f;
    public float distanceMax = 15;

    float x, y;                                 // yaw and pitch

    public override void OnFirstFrame()
    {
        (x, y) = (Object.EulerAngles.Y, Object.EulerAngles.X);
        var rigidbody = Get<Body>();
        if (rigidbody) rigidbody.FreezeRotation = true;
    }

    public override void OnLateFrame()
    {
        if (!target) return;
        var mouse = MouseAxes.TakeMovement();
        // Yaw grows with the distance and pitch does not: a movement of 1 at distance 5 gives 12
        // degrees of yaw but 2.4 of pitch.
        x += mouse.X * xSpeed * distance * 0.02f;
        y = ClampAngle(y - mouse.Y * ySpeed * 0.02f, yMinLimit, yMaxLimit);
        distance = Math.Clamp(distance - 5 * MouseAxes.Wheel, distanceMin, distanceMax);
        // Looks from the target to where the camera still stands from before. The hit replaces
        // distance itself, so the camera stays near when the way is free again, until the wheel
        // takes it back.
        if (Physics.Line(target.Position, Object.Position, out var hit)) distance = hit.Distance;
        var rotation = Maths.Euler(y, x, 0);
        Object.SetPose(target.Position + Vector3.Transform(new Vector3(0, 0, -distance), rotation), rotation);
    }

    /// <summary>
    /// Takes off one turn at most: -370 becomes -10, while 750 becomes 390 and then max. Throws if
    /// min is above max.
    /// </summary>
    public static float ClampAngle(float angle, float min, float max) =>
        Math.Clamp(angle < -360 ? angle + 360 : angle > 360 ? angle - 360 : angle, min, max);
}
