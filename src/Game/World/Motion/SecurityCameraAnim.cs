namespace Pellan.Game;

/// <summary>A camera on a wall that pans from side to side.</summary>
public class SecurityCameraAnim : Component
{
    /// <summary>Degrees to each side.</summary>
    public float yawMaxAngle = 30;
    /// <summary>Radians of its swing a second.</summary>
    public float yawSpeed = 0.25f;
    /// <summary>The part that turns.</summary>
    public SceneObject pivotYaw;

    public override void OnFrame()
    {
        if (pivotYaw) pivotYaw.LocalRotation = Maths.Euler(0, MathF.Sin(Time.Now * yawSpeed) * yawMaxAngle, 0);
    }
}
