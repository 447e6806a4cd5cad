using System.Numerics;

namespace Pellan.Engine;

/// <summary>Where an element holds on to its parent: at a corner, at the middle of a side, along a side, or all over.</summary>
public enum Anchor
{
    Free, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight,
    AlongTop, AlongMiddle, AlongBottom, AlongLeft, AlongCenter, AlongRight, Fill,
}

static class Anchors
{
    /// <summary>Lower left and upper right anchor, in shares of the parent.</summary>
    public static (Vector2 min, Vector2 max) Of(Anchor anchor)
    {
        float x = anchor switch
        {
            Anchor.TopLeft or Anchor.Left or Anchor.BottomLeft or Anchor.AlongLeft => 0,
            Anchor.TopRight or Anchor.Right or Anchor.BottomRight or Anchor.AlongRight => 1,
            _ => 0.5f,
        };
        float y = anchor switch
        {
            Anchor.BottomLeft or Anchor.Bottom or Anchor.BottomRight or Anchor.AlongBottom => 0,
            Anchor.TopLeft or Anchor.Top or Anchor.TopRight or Anchor.AlongTop => 1,
            _ => 0.5f,
        };
        bool wide = anchor is Anchor.AlongTop or Anchor.AlongMiddle or Anchor.AlongBottom or Anchor.Fill;
        bool tall = anchor is Anchor.AlongLeft or Anchor.AlongCenter or Anchor.AlongRight or Anchor.Fill;
        return (new(wide ? 0 : x, tall ? 0 : y), new(wide ? 1 : x, tall ? 1 : y));
    }
}
