namespace Pellan.Engine;

/// <summary>Draws a frame, when there is something to draw on.</summary>
public static partial class Graphics
{
    internal static void Draw() { }
}
