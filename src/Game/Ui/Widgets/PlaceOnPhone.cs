using System.Numerics;

namespace Pellan.Game;

/// <summary>Another place for an element on phones, where thumbs cover the lower corners of the screen.</summary>
public class PlaceOnPhone : Component
{
    public Anchor anchor;
    /// <summary>From that anchor, in units of the canvas.</summary>
    public Vector2 position;

    bool onPhone;

    public override void OnFrame()
    {
        if (Input.IsPhone == onPhone) return;
        onPhone = Input.IsPhone;
        var rect = Object.UiRect;
        (anchor, rect.Anchor) = (rect.Anchor, anchor);
        (position, rect.AnchoredPosition) = (rect.AnchoredPosition, position);
    }
}
