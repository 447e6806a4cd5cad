namespace Pellan.Engine;

/// <summary>Draws a frame, when there is something to draw on.</summary>
public static class Graphics
{
    static SceneDrawer drawer;
    static string picture;

    /// <summary>Whether frames are drawn. Off while many frames pass and only the last one is wanted.</summary>
    public static bool On { get; set; } = true;

    /// <summary>Of the last frame that was drawn, shadows and interface included.</summary>
    public static int Triangles => Gpu.Triangles;

    /// <summary>The processor draws in place of a graphics card.</summary>
    public static bool IsSoftware => Gpu.IsSoftware;

    /// <summary>Writes the next drawn frame into a PNG file.</summary>
    public static void Screenshot(string path) => picture = path;

    internal static void Draw()
    {
        if (!Window.IsOpen || !On) return;
        Gpu.BeginFrame();
        drawer ??= new SceneDrawer();
        Smoothing.Show();
        drawer.Draw();
        Smoothing.Hide();
        if (picture != null)
        {
            Window.Save(Gpu.ReadPixels(Screen.Width, Screen.Height), Screen.Width, Screen.Height, picture);
            picture = null;
        }
        Window.Present();
    }
}
