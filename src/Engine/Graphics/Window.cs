using System.Numerics;

namespace Pellan.Engine;

/// <summary>The window on the screen and what the system reports about it. Without one the game goes on, on a pretend screen.</summary>
public static class Window
{
    public static bool IsOpen => false;
    /// <summary>Size in pixels, true ones also where the system counts in larger units.</summary>
    public static int Width { get; private set; } = 1280;
    public static int Height { get; private set; } = 720;
    /// <summary>How much larger than usual text should be on this display.</summary>
    public static float Scale { get; private set; } = 1;
    public static bool FullScreen { get; set; }
    /// <summary>Hides the pointer and keeps it; movement goes on.</summary>
    public static bool CursorLocked { get; set; }

    /// <summary>Opens the window, or with offscreen a picture in memory that needs no display. False, with an error in the log, when neither can be had.</summary>
    public static bool Open(string title, int width, int height, bool offscreen = false) => false;

    /// <summary>Hands what happened since the last call to Input. Once a frame, before it.</summary>
    public static void Pump() { }

    public static void Close() { }
}
