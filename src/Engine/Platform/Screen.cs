using System.Numerics;

namespace Pellan.Engine;

/// <summary>The area that the interface fills: that of the window, or a pretend one without a window.</summary>
public static class Screen
{
    /// <summary>In pixels.</summary>
    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;

    public static Vector2 Size => new(Width, Height);

    /// <summary>The window tells its size here; tests choose one.</summary>
    public static void Resize(int width, int height)
    {
        if ((width, height) == (Width, Height) || width <= 0 || height <= 0) return;
        (Width, Height) = (width, height);
        Canvas.ScreenChanged();
    }
}
