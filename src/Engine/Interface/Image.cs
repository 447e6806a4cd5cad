using System.Numerics;

namespace Pellan.Engine;

public enum ImageType { Simple, Sliced }

/// <summary>The side from which a partly filled image starts.</summary>
public enum FillFrom { Left, Right, Bottom, Top }

/// <summary>A sprite, or a plain colored area without one.</summary>
public sealed class Image : Graphic
{
    const float RimDetail = 2;          // pixels of a sprite's rim to a unit: sharp corners on large screens

    Sprite sprite;
    ImageType type;
    FillFrom fillFrom;
    float fillAmount = 1;
    bool keepAspect;

    [Stored] public Sprite Sprite { get => sprite; set => Set(ref sprite, value); }

    /// <summary>Sliced keeps the sprite's rims at their size and stretches the middle. One without rims is cut in its middle.</summary>
    [Stored] public ImageType Type { get => type; set => Set(ref type, value); }

    /// <summary>The share that shows, 0 to 1.</summary>
    [Stored] public float FillAmount { get => fillAmount; set => Set(ref fillAmount, Math.Clamp(value, 0, 1)); }
    [Stored] public FillFrom FillFrom { get => fillFrom; set => Set(ref fillFrom, value); }

    /// <summary>The sprite is shown as large as it fits, without stretching.</summary>
    [Stored] public bool KeepAspect { get => keepAspect; set => Set(ref keepAspect, value); }

    internal override void Paint(CanvasBatch batch, in Placement at)
    {
        var outline = Get<Outline>();
        if (outline && outline.IsRunning)
        {
            var (color, d) = (outline.Color.WithAlpha(outline.Color.A * Tint.A), WholePixels(outline.Distance, at));
            PaintAt(batch, at, d, color);
            PaintAt(batch, at, -d, color);
            PaintAt(batch, at, new(d.X, -d.Y), color);
            PaintAt(batch, at, new(-d.X, d.Y), color);
        }
        PaintAt(batch, at, default, Shade);
    }

    /// <summary>Edges lie on whole pixels: an outline of half a one would show on some sides only.</summary>
    static Vector2 WholePixels(Vector2 distance, in Placement at)
    {
        if (!at.IsUpright || at.Detail != 1) return distance;
        float scale = at.Up.Length();
        return new(Rounded(distance.X), Rounded(distance.Y));

        float Rounded(float length) => MathF.Ceiling(MathF.Abs(length) * scale - 0.4f) / scale;
    }

    void PaintAt(CanvasBatch batch, in Placement at, Vector2 offset, Color color)
    {
        var area = UiRect.Area;
        if (sprite && keepAspect) area = Fitted(area, sprite.Area.Size);
        area = area with { X = area.X + offset.X, Y = area.Y + offset.Y };
        var visible = Filled(area);
        if (!sprite) Quads.Add(batch, at, null, visible, Rect.One, color);
        else if (type == ImageType.Simple) AddPart(batch, at, area, sprite.Area, visible, color);
        else AddSlices(batch, at, visible, color);
    }

    /// <summary>A partly filled one keeps its round ends.</summary>
    void AddSlices(CanvasBatch batch, in Placement at, Rect area, Color color)
    {
        var (whole, border) = (sprite.Area, sprite.Border);
        if (border == default) border = new Vector4(whole.Width, whole.Height, whole.Width, whole.Height) / 2 - new Vector4(0.5f);
        var rim = border / RimDetail;
        rim *= Math.Min(1, Math.Min(area.Width / (rim.X + rim.Z), area.Height / (rim.Y + rim.W)));
        Span<float> x = [area.X, area.X + rim.X, area.Right - rim.Z, area.Right];
        Span<float> y = [area.Y, area.Y + rim.Y, area.Top - rim.W, area.Top];
        Span<float> u = [whole.X, whole.X + border.X, whole.Right - border.Z, whole.Right];
        Span<float> v = [whole.Top, whole.Top - border.Y, whole.Y + border.W, whole.Y];
        for (int i = 0; i < 3; i++)
            for (int j = 0; j < 3; j++)
            {
                var place = new Rect(x[i], y[j], x[i + 1] - x[i], y[j + 1] - y[j]);
                var pixels = new Rect(u[i], v[j + 1], u[i + 1] - u[i], v[j] - v[j + 1]);
                AddPart(batch, at, place, pixels, area, color);
            }
    }

    /// <summary>A part of the texture, in its pixels, over an area, as far as that is visible.</summary>
    void AddPart(CanvasBatch batch, in Placement at, Rect area, Rect pixels, Rect visible, Color color)
    {
        var shown = area.Overlap(visible);
        if (shown.Width <= 0 || shown.Height <= 0) return;
        var texture = sprite.Texture;
        Vector2 perUnit = pixels.Size / area.Size, size = new(texture.Width, texture.Height);
        var from = new Vector2(pixels.X + (shown.X - area.X) * perUnit.X, pixels.Y + (area.Top - shown.Top) * perUnit.Y) / size;
        var part = shown.Size * perUnit / size;
        Quads.Add(batch, at, texture, shown, new(from.X, from.Y, part.X, part.Y), color, slice: type == ImageType.Sliced);
    }

    Rect Filled(Rect area)
    {
        if (fillAmount >= 1) return area;
        bool across = fillFrom is FillFrom.Left or FillFrom.Right;
        float width = across ? area.Width * fillAmount : area.Width, height = across ? area.Height : area.Height * fillAmount;
        float x = fillFrom == FillFrom.Right ? area.Right - width : area.X, y = fillFrom == FillFrom.Top ? area.Top - height : area.Y;
        return new(x, y, width, height);
    }

    static Rect Fitted(Rect area, Vector2 picture)
    {
        float scale = Math.Min(area.Width / picture.X, area.Height / picture.Y);
        var size = picture * scale;
        return new(area.Center.X - size.X / 2, area.Center.Y - size.Y / 2, size.X, size.Y);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        UiRect.Redraw();
    }
}
