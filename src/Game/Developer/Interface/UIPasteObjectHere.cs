using System.Numerics;

namespace Pellan.Game;

/// <summary>Fills this rectangle with a copy of a piece that several canvases share.</summary>
public class UIPasteObjectHere : Component
{
    public UiRect pfb;

    public override void OnCreate()
    {
        var copy = pfb.Object.Clone(Object);
        copy.LocalScale = Vector3.One;
        copy.UiRect.Anchor = Anchor.Fill;
        copy.UiRect.OffsetMin = copy.UiRect.OffsetMax = Vector2.Zero;
    }
}
