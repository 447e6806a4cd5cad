using System.Numerics;

namespace Pellan.Engine;

/// <summary>The interface toolkit's share of a frame: keys and pointers before the game moves on, fades and pictures after it.</summary>
public static class Interface
{
    /// <summary>Pictures of the canvases are wanted: there is a window, or a test asks for them.</summary>
    internal static bool Draws => Window.IsOpen && Graphics.On;

    /// <summary>A finger and its place, before anything is pressed there: what moves under it now takes the press.</summary>
    public static event Action<int, Vector2> FingerLands;

    internal static void TellFingerLands(int finger, Vector2 place) => FingerLands?.Invoke(finger, place);

    /// <summary>Clicks and bound keys act before the physics steps of their frame.</summary>
    internal static void TakeInput()
    {
        KeyBinding.UpdateAll();
        InputField.TakeKeys();
        Pointers.Update();
    }

    internal static void Update()
    {
        Fades.Update();
        if (!Draws) return;
        int letters = GlyphAtlas.Generation;
        PaintAll();
        if (letters == GlyphAtlas.Generation) return;
        foreach (var canvas in Canvas.AllShown) canvas.Changed = true;      // they still show letters from the old pages
        PaintAll();
    }

    static void PaintAll()
    {
        var canvases = Canvas.AllShown;
        for (int i = 0; i < canvases.Count; i++) canvases[i].Paint();
    }
}
