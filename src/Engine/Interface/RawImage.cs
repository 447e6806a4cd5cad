namespace Pellan.Engine;

/// <summary>A texture stretched over the rectangle.</summary>
public sealed class RawImage : Graphic
{
    Texture texture;

    /// <summary>None shows the plain color.</summary>
    [Stored] public Texture Texture
    {
        get => texture;
        set
        {
            if (ReferenceEquals(texture, value)) return;
            texture = value;
            UiRect.Redraw();
        }
    }

    internal override void Paint(CanvasBatch batch, in Placement at) => Quads.Add(batch, at, texture, UiRect.Area, Rect.One, Shade);
}
