/*
 * Keeps one static number for all users; setCrosshairLinesVisible changes nothing.
 */
namespace Pellan.Game;

public class DynamicCrosshairController : Component
{
    public static float lastStanceMult_ExceptViewKick;
    public static void setCrosshairLinesVisible(bool visible) { }
}
