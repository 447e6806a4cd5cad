using System.Numerics;

namespace Pellan.Game;

/// <summary>Circles a character with the mouse, also while it falls, and keeps in front of walls. The camera hangs on the pivot.</summary>
public class VxFreeLookCam : Component
{
    const float WallGap = 0.3f;

    public VxRagdoll target;
    /// <summary>A child of this; its own first child is the camera.</summary>
    public SceneObject pivot;
    public float distance = 3;
    public float degreesPerPixel = 0.2f;
    /// <summary>Seconds by which it lags behind mouse and character.</summary>
    public float smoothing = 0.08f;
    /// <summary>Degrees downwards.</summary>
    public float minPitch = -30, maxPitch = 70;

    float yaw, pitch = 15;

    public override void OnCreate()
    {
        if (pivot && pivot.Children.Count > 0) return;
        Log.Error("CameraFree Missing pivot");
        Enabled = false;
    }

    public override void OnLateFrame()
    {
        var moved = Input.TakeMovement() * degreesPerPixel;
        (yaw, pitch) = (yaw + moved.X, Math.Clamp(pitch + moved.Y, minPitch, maxPitch));
        float share = 1 - MathF.Exp(-Time.Delta / Math.Max(smoothing, 0.001f));
        var hips = target ? target.Get<Animator>().Bone(HumanBone.Hips) : null;
        if (hips) Object.Position = Vector3.Lerp(Object.Position, hips.Position, share);
        pivot.Rotation = Quaternion.Slerp(pivot.Rotation, Maths.Euler(pitch, yaw, 0), share);
        bool hit = Physics.SphereCast(pivot.Position, WallGap, -pivot.Forward, out var wall, distance, Layers.Default);
        float room = hit ? wall.Distance : distance;
        pivot.Children[0].LocalPosition = -Vector3.UnitZ * room;
    }
}
