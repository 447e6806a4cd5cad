/*
 * Fills the view with fog that is complete at far, renewed each frame by the inherited OnFrame.
 */
namespace Pellan.Game;

/// <summary>One sees no farther than a stone's throw.</summary>
public class FogSandStorm : MapWeatherController
{
    /// <summary>
    /// With far at 50 the camera draws to 51, so things are cut off only where the fog already
    /// hides them.
    /// </summary>
    const float Sight = 50, BehindTheFog = 1;

    public Color fogColor = Color.Gray;

    public override void OnCreate()
    {
        base.OnCreate();
        if (CurrentProjectName.hasThickSandstorms()) far = Sight;
    }

    public override void applyWeatherToCamera(Camera camera)
    {
        (Fog.On, Fog.Start, Fog.End, Fog.Color) = (true, 0, far, fogColor);
        var player = MovementControllerTarnwick.Singleton;
        if (!camera && player) camera = player.eyes;
        if (!camera) return;
        (camera.Clear, camera.Background, camera.Far) = (CameraClear.Color, fogColor, far + BehindTheFog);
    }
}
