/*
 * Turns the mouse into a distance, a rotation and a sideways shift, and sets the camera's pose
 * from these three in every frame. The object's own position counts only at the first frame, and
 * only for its direction from the origin. Whatever else moves the object is overruled at the next
 * frame.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Circles the world's origin like a globe. The left button turns, the right one turns the light, the middle one shifts.</summary>
[Needs<Camera>]
public class CameraCtrl : Component
{
    public SceneObject light;
    public MeshRenderer earthRenderer;
    public MeshRenderer atmosphereRenderer;
    public float MIN_DIST = 200;                // metres
    public float MAX_DIST = 5000;

    float dist = 400;
    Quaternion cameraRotation;
    Vector2 targetOffCenter, offCenter;

    public override void OnFirstFrame() => cameraRotation = Maths.LookRotation(-Object.Position);

    public override void OnFrame()
    {
        dist = Math.Clamp(dist * MouseAxes.Wheel switch { > 0 => 0.87f, < 0 => 1.15f, _ => 1 }, MIN_DIST, MAX_DIST);
        // Taken even when no button is held, or the movement would pile up and come as a jump at
        // the next press.
        var mouse = MouseAxes.TakeMovement();
        if (Input.Held("MouseLeft") && mouse != Vector2.Zero)
        {
            // Turns more slowly when near: the factor is 1.2 at 200 and 2 from about 267 on.
            // MIN_DIST has to stay above 100, where it reaches zero.
            var turn = mouse * MathF.Min(2, (dist - 100) / 100 * 1.2f);
            cameraRotation *= Maths.Euler(-turn.Y, turn.X, 0);
        }
        else if (Input.Held("MouseRight"))
        {
            if (light) light.Rotation *= Maths.Euler(0, -2 * mouse.X, 0);
        }
        else if (Input.Held("MouseMiddle")) shift(mouse);
        Object.SetPose(Vector3.Transform(new Vector3(offCenter, -dist), cameraRotation), cameraRotation);
    }

    void shift(Vector2 mouse)
    {
        targetOffCenter -= mouse * 10;
        // Half the height in view at the origin's distance: 60 degrees at 400 give about 231. A
        // later zoom leaves the shift as it is until the next drag.
        float halfHeight = MathF.Tan(Get<Camera>().FieldOfView / 2 * Maths.Radians) * dist;
        offCenter = targetOffCenter * Camera.Aspect * 0.5625f * halfHeight / Screen.Height / 2.5f;
    }
}
