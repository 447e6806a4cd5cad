/*
 * Offers enableLightsForCurrentScene with an empty body, so a call changes nothing.
 */
namespace Pellan.Game;

public class WorldLight : Component
{
    public static void enableLightsForCurrentScene() { }
}
