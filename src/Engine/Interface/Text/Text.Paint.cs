/*
 * Lays out the letters of a text and puts them on the canvas. Paint finds the size, has BreakLines
 * divide the body into lines, and PaintLetters then draws them with pictures from GlyphAtlas, once
 * more beforehand if there is an outline. Widths and advances are shares of the font size and are
 * multiplied by it on use. The lines in body fit only the size and width last given to BreakLines,
 * so that call has to come before they are read.
 */
using System.Numerics;

namespace Pellan.Engine;

// How the letters find their lines and their pixels.
public sealed partial class Text
{
    /// <summary>
    /// Lean to the right for each pixel above the baseline: 12 pixels up lean by 2.4.
    /// </summary>
    const float Slant = 0.2f;

    readonly TextBody body = new();
    /// <summary>
    /// Set while body does not hold the present words. A change of words, font or style has to set
    /// it, or the old letters stay.
    /// </summary>
    bool unread = true;
    (float size, float width) broken;               // what the present lines were made for
    (Vector2 area, float size) fitted;

    internal override bool MayStickOut => true;

    float ShownSize => bestFit ? FittedSize() : size;

    TextBody Letters
    {
        get
        {
            if (unread) body.Read(Words, font, style, plain);
            unread = false;
            return body;
        }
    }

    /// <summary>
    /// A share of the font size, taken from the regular face for bold letters too, so that bold
    /// marks do not move the lines.
    /// </summary>
    float LineHeight => (font.Regular.Ascent + font.Regular.Descent) * lineSpacing;

    void BreakLines(float size, float width)
    {
        // One width for all rectangles, so a change of width alone breaks nothing anew.
        if (!wrap) width = float.PositiveInfinity;
        if (!unread && broken == (size, width)) return;
        // Lines are measured in font sizes: 200 units at size 20 are 10. Size 0 must not divide.
        Letters.Break(size > 0 ? width / size : 0);
        broken = (size, width);
    }

    float FittedSize()
    {
        var area = UiRect.Size;
        // Size 0 means that nothing is kept. Only the area is compared, so other changes that
        // matter to the fit have to empty this.
        if (fitted.size > 0 && fitted.area == area) return fitted.size;
        int low = Math.Max(1, minSize), high = Math.Max(low, maxSize);
        while (low < high)
        {
            // Rounded up, or low = 16 and high = 17 would try 16 forever. From 10 to 20, where 16
            // is the largest that fits, it tries 15, 18, 16 and 17.
            int middle = (low + high + 1) / 2;
            if (Fits(middle, area)) low = middle;
            else high = middle - 1;
        }
        // The smallest size is taken even if it does not fit. The lines may be left broken for a
        // rejected size, so callers break them again.
        fitted = (area, low);
        return low;
    }

    bool Fits(float size, Vector2 area)
    {
        BreakLines(size, area.X);
        if (body.Lines.Count * LineHeight * size > area.Y + 0.01f) return false;
        // Lines can still be too wide, as without wrapping they are never broken to the area.
        foreach (var line in body.Lines)
            if (line.Width * size > area.X + 0.01f) return false;
        return true;
    }

    /// <summary>Start of the pen on the baseline of a line, as seen from the pivot.</summary>
    Vector2 StartOf(int line, float size, Rect area)
    {
        var (x, y) = Shares(alignment);
        float ascent = (alignByGeometry ? font.Regular.Capital : font.Regular.Ascent) * size;
        float height = alignByGeometry ? (body.Lines.Count - 1) * LineHeight * size + ascent : body.Lines.Count * LineHeight * size;
        // With y = 0 the text stands on the lower edge, with 1 it hangs from the upper. An area
        // from -50 to 50, a height of 40 and y = 0.5 give a top of 20.
        float top = area.Y + height + (area.Height - height) * y;
        return new(area.X + (area.Width - body.Lines[line].Width * size) * x, top - ascent - line * LineHeight * size);
    }

    /// <summary>Where the pen stands before a letter of a single line, as seen from the pivot.</summary>
    internal float LetterStart(int source)
    {
        float size = ShownSize;
        BreakLines(size, UiRect.Size.X);
        float x = StartOf(0, size, UiRect.Area).X;
        // Source is a place in the string, so the string's length as argument gives the end of the
        // line.
        foreach (var letter in body.Letters)
            if (letter.Source < source) x += letter.Advance * size;
        return x;
    }

    /// <summary>The place in the string whose letter begins nearest to this point.</summary>
    internal int LetterAt(float x)
    {
        int nearest = 0;
        // The length itself is a place too, behind the last letter. On a tie the earlier place
        // stays.
        for (int i = 1; i <= Words.Length; i++)
            if (MathF.Abs(LetterStart(i) - x) < MathF.Abs(LetterStart(nearest) - x)) nearest = i;
        return nearest;
    }

    internal override void Paint(CanvasBatch batch, in Placement at)
    {
        var color = Shade;
        if (Words.IsEmpty || color.A <= 0) return;
        float size = ShownSize;
        var area = UiRect.Area;
        BreakLines(size, area.Width);
        var outline = Get<Outline>();
        if (outline && outline.IsRunning)
        {
            float units = Math.Max(MathF.Abs(outline.Distance.X), MathF.Abs(outline.Distance.Y));
            // The atlas knows distances only up to OutlineReach, so a rim of 4 pixels is drawn
            // with 3.
            float pixels = Math.Min(units * at.Up.Length() * at.Detail, GlyphAtlas.OutlineReach);
            // A pass of its own with clear letters, so that no rim covers the letter beside it.
            PaintLetters(batch, at, size, area, Color.Clear, outline.Color.WithAlpha(outline.Color.A * color.A), pixels);
        }
        PaintLetters(batch, at, size, area, color, default, 0);
    }

    void PaintLetters(CanvasBatch batch, in Placement at, float size, Rect area, Color color, Color rim, float rimWidth)
    {
        float detail = at.Up.Length() * at.Detail;          // pixels to a unit
        bool onPixels = at.IsUpright && at.Detail == 1;
        Span<Vector2> corners = stackalloc Vector2[4];
        for (int l = 0; l < body.Lines.Count; l++)
        {
            var line = body.Lines[l];
            var pen = StartOf(l, size, area);
            for (int i = line.From; i < line.To; i++)
            {
                var letter = body.Letters[i];
                // Upright screen text is placed in canvas pixels, other text in pixels from its
                // pivot, which at.Point turns onto the canvas below.
                var start = onPixels ? at.Point(pen.X, pen.Y) : pen * detail;
                // To the nearest quarter across and whole pixel up: 10.4 becomes 10.5, which is
                // pixel 10 and quarter 2.
                if (onPixels) start = new(MathF.Floor(start.X * 4 + 0.5f) / 4, MathF.Floor(start.Y + 0.5f));
                float whole = onPixels ? MathF.Floor(start.X) : start.X;
                var glyph = GlyphAtlas.Get(font.Face(letter.Bold), letter.Glyph, size * detail, (int)((start.X - whole) * 4), rimWidth > 0);
                // Moves before blanks are skipped, or words would run together. The pen itself is
                // never rounded, so errors do not add up.
                pen.X += letter.Advance * size;
                if ((object)glyph.Page == null) continue;

                // The glyph's Y counts down from the baseline: with -12 the top is 12 pixels above
                // it.
                float left = whole + glyph.X, top = start.Y - glyph.Y, bottom = top - glyph.Height, right = left + glyph.Width;
                float leanTop = letter.Italic ? (top - start.Y) * Slant : 0, leanBottom = letter.Italic ? (bottom - start.Y) * Slant : 0;
                corners[0] = new(left + leanBottom, bottom);
                corners[1] = new(left + leanTop, top);
                corners[2] = new(right + leanTop, top);
                corners[3] = new(right + leanBottom, bottom);
                if (!onPixels)
                    foreach (ref var corner in corners) corner = at.Point(corner.X / detail, corner.Y / detail);
                // Marked letters stay clear in the outline pass as well.
                var fill = letter.Color < 0 || rimWidth > 0 ? color : Marked(body.Colors[letter.Color], color);
                batch.AddGlyph(glyph.Page, corners, glyph.Part, fill, rim, rimWidth);
            }
        }
    }

    /// <summary>A color of a mark, as transparent as the whole text.</summary>
    Color Marked(Color mark, Color whole) => new(mark.R * Tint.R, mark.G * Tint.G, mark.B * Tint.B, mark.A * whole.A);
}
