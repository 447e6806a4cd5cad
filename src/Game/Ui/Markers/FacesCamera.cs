using System.Numerics;

namespace Pellan.Game;

/// <summary>Turns its object to the main camera in every frame that has one.</summary>
public abstract class FacesCamera : Component
{
    public override void OnFrame()
    {
        var camera = Camera.Main;
        if (camera) face(camera.Object);
    }

    protected abstract void face(SceneObject camera);

    protected static Quaternion yawOf(SceneObject camera) => Maths.Euler(0, camera.EulerAngles.Y, 0);
}

/// <summary>Turned exactly as the camera is.</summary>
public class BillBoard : FacesCamera
{
    protected override void face(SceneObject camera) => Object.Rotation = camera.Rotation;
}

/// <summary>Turns with the camera and stays upright.</summary>
public class RotateTowardsCameraY : FacesCamera
{
    protected override void face(SceneObject camera) => Object.Rotation = yawOf(camera);
}

/// <summary>Points at the camera. It shows its back that way, so it is mirrored to be read.</summary>
public class LookAtCamera : FacesCamera
{
    public override void OnFirstFrame() => Object.LocalScale = new Vector3(-1, 1, 1);

    protected override void face(SceneObject camera) => Object.LookAt(camera.Position);
}
