/*
 * Holds the map's range of view for callers that may run without a controller; they then get 1000,
 * or 1000000 squared.
 */
namespace Pellan.Game;

public class MapWeatherController : Published<MapWeatherController>
{
    /// <summary>Nobody sees or hears farther than this.</summary>
    public float far = 1000;

    public static float getZFarSafe() => Singleton ? Singleton.far : 1000;
    public static float getZFarSafe_SQUARE() => getZFarSafe() * getZFarSafe();
    public static void applyWeatherToCameraNow(Camera camera) { }
}
