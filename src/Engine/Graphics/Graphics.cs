namespace Pellan.Engine;

/// <summary>Draws a frame, when there is something to draw on.</summary>
public static class Graphics
{
    static SceneDrawer drawer;
    static string picture;
    static bool isDrawn, isHeld;

    /// <summary>Once a frame, drawn or not, when cameras and all else stand as the picture shows them: the moment to set Culled.</summary>
    public static event Action Culling;

    /// <summary>Whether frames are drawn. Off while many frames pass and only the last one is wanted.</summary>
    public static bool On { get; set; } = true;

    /// <summary>Of the last frame that was drawn, shadows and interface included.</summary>
    public static int Triangles => Gpu.Triangles;

    /// <summary>For authors: while there is one, all triangles that are drawn are added to it under their mesh's name.</summary>
    public static Dictionary<string, int> Tally { get; set; }

    /// <summary>The processor draws in place of a graphics card.</summary>
    public static bool IsSoftware => Gpu.IsSoftware;

    /// <summary>Writes the next drawn frame into a PNG file.</summary>
    public static void Screenshot(string path) => picture = path;

    /// <summary>
    /// For a moment when the view is covered: the next frames make ready what it takes to draw all that the scenes hold. Else each kind
    /// of thing would hold the game up when it first comes into view.
    /// </summary>
    public static void Rehearse() => drawer?.Rehearse();

    /// <summary>Fills the window, while there is no scene yet.</summary>
    public static void ShowAlone(Texture picture)
    {
        Gpu.Fill(picture);
        Window.Present();
    }

    /// <summary>
    /// The last picture stays for this frame. For a cut: what is switched on for it takes its pose, its light and its place only in
    /// its first frame, which is the next.
    /// </summary>
    public static void Hold() => isHeld = true;

    internal static void Draw()
    {
        bool draws = Window.IsOpen && On && (!isHeld || picture != null);
        isHeld = false;
        if (!draws)
        {
            Cull();
            return;
        }
        Gpu.BeginFrame();
        drawer ??= new SceneDrawer();
        Smoothing.Show();
        Cull();
        drawer.Draw();
        Smoothing.Hide();
        if (picture != null)
        {
            Window.Save(Gpu.ReadPixels(Screen.Width, Screen.Height), Screen.Width, Screen.Height, picture);
            picture = null;
        }
        isDrawn = true;
        if (Gpu.IsSoftware) Gpu.GL.Flush();
        else Show();
    }

    /// <summary>
    /// Brings the last picture onto the screen. Software OpenGL may go on filling it while the next frame is thought out; whoever
    /// keeps the game waiting for longer calls this first.
    /// </summary>
    internal static void Show()
    {
        if (isDrawn) Window.Present();
        isDrawn = false;
    }

    static void Cull()
    {
        try { Culling?.Invoke(); }
        catch (Exception e) { Log.Exception(e, null); }
    }
}
