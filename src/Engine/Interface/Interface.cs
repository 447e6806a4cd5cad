namespace Pellan.Engine;

/// <summary>The interface toolkit's share of a frame: pointer events before the game moves on, fades and layout before it is drawn.</summary>
public static partial class Interface
{
    /// <summary>Pictures of the canvases are wanted: there is a window, or a test asks for them.</summary>
    internal static bool Draws => Window.IsOpen;

    internal static void Update()
    {
        Fades.Update();
        int letters = GlyphAtlas.Generation;
        RefreshAll();
        if (letters == GlyphAtlas.Generation) return;
        foreach (var canvas in Canvas.AllShown) canvas.Changed = true;      // they still show letters from the old pages
        RefreshAll();
    }

    static void RefreshAll()
    {
        var canvases = Canvas.AllShown;
        for (int i = 0; i < canvases.Count; i++) canvases[i].Refresh();
    }
}
