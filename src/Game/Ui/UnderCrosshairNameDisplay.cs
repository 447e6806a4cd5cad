/*
 * Accepts a name, a group and a color for display, but each call has no effect.
 */
namespace Pellan.Game;

public class UnderCrosshairNameDisplay : Component
{
    public static void show() { }
    public static void hide() { }
    public static void setValues(string name, string group) { }
    public static void setColors(Color color) { }
}
