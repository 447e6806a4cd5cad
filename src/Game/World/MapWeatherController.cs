namespace Pellan.Game;

public class MapWeatherController : Published<MapWeatherController>
{
    public static void applyWeatherToCameraNow(Camera camera) { }
}
