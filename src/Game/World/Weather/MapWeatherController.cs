namespace Pellan.Game;

/// <summary>How far one sees on this map, and the air that the player's cameras look through. This one leaves the air clear.</summary>
public class MapWeatherController : Published<MapWeatherController>
{
    const float WithoutCamera = 9999;

    /// <summary>Nobody sees or hears farther than this.</summary>
    public float far = 1000;

    /// <summary>Without a camera that of the player.</summary>
    public virtual void applyWeatherToCamera(Camera camera) { }

    public override void OnFrame() => applyWeatherToCamera(null);

    public static void applyWeatherToCameraNow(Camera camera)
    {
        if (Singleton) Singleton.applyWeatherToCamera(camera);
    }

    public static float getZFarSafe()
    {
        if (Singleton) return Singleton.far;
        var camera = MovementControllerTarnwick.getMainCameraSafe();
        if (!camera) camera = Camera.Main;
        return camera ? camera.Far : WithoutCamera;
    }

    public static float getZFarSafe_SQUARE() => getZFarSafe() * getZFarSafe();
}
