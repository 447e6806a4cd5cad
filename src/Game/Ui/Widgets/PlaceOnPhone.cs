using System.Numerics;

namespace Pellan.Game;

/// <summary>Another place for an element on phones, where thumbs cover the lower corners of the screen.</summary>
public class PlaceOnPhone : Component
{
    public Anchor anchor;
    /// <summary>From that anchor, in units of the canvas.</summary>
    public Vector2 position;
    /// <summary>As in a rect. Left out, the element keeps its size.</summary>
    public Vector2 size;

    public override void OnFirstFrame()
    {
        if (!Input.IsPhone) return;
        var rect = Object.UiRect;
        (rect.Anchor, rect.AnchoredPosition) = (anchor, position);
        if (size != Vector2.Zero) rect.SizeDelta = size;
    }
}
