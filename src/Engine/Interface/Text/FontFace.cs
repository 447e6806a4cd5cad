using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Pellan.Engine;

/// <summary>One weight of a font: its measures, as shares of the font size, and the pictures of its letters.</summary>
sealed unsafe class FontFace
{
    readonly stbtt_fontinfo font;
    readonly float unit;                                                    // one step of the font's own grid
    readonly Dictionary<int, (int glyph, float advance)> letters = [];
    readonly Dictionary<(int, int), float> kerning = [];

    public readonly float Ascent, Descent, Capital;                         // heights above and below the baseline, all positive
    public readonly int Number;                                             // tells faces apart in the atlas

    public FontFace(string resource, int number)
    {
        using var stream = typeof(FontFace).Assembly.GetManifestResourceStream(resource);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        font = CreateFont(bytes, 0);
        unit = stbtt_ScaleForMappingEmToPixels(font, 1);
        int ascent, descent, gap;
        stbtt_GetFontVMetrics(font, &ascent, &descent, &gap);
        int x0, y0, x1, y1;
        stbtt_GetGlyphBox(font, stbtt_FindGlyphIndex(font, 'H'), &x0, &y0, &x1, &y1);
        (Ascent, Descent, Capital, Number) = (ascent * unit, -descent * unit, y1 * unit, number);
    }

    public (int glyph, float advance) Letter(int codepoint)
    {
        if (letters.TryGetValue(codepoint, out var known)) return known;
        int advance, bearing, glyph = stbtt_FindGlyphIndex(font, codepoint);
        stbtt_GetGlyphHMetrics(font, glyph, &advance, &bearing);
        return letters[codepoint] = (glyph, advance * unit);
    }

    public float Kerning(int glyph, int next)
    {
        if (kerning.TryGetValue((glyph, next), out float known)) return known;
        return kerning[(glyph, next)] = stbtt_GetGlyphKernAdvance(font, glyph, next) * unit;
    }

    /// <summary>
    /// Draws a letter for this size in pixels and this part of a pixel to the right: coverage in red and, for outlines, the distance to the
    /// edge in green. X and y lead from the pen on the baseline to the upper left pixel, y counting down.
    /// </summary>
    public uint[] Draw(int glyph, float size, float shift, bool outlined, out int width, out int height, out int x, out int y)
    {
        float scale = unit * size;
        int x0, y0, x1, y1;
        stbtt_GetGlyphBitmapBoxSubpixel(font, glyph, scale, scale, shift, 0, &x0, &y0, &x1, &y1);
        (width, height, x, y) = (x1 - x0, y1 - y0, x0, y0);
        if (width <= 0 || height <= 0) return null;
        byte* distances = null;
        int farWidth = 0, farHeight = 0, farX, farY;
        if (outlined)
        {
            distances = stbtt_GetGlyphSDF(font, scale, glyph, GlyphAtlas.OutlineReach, GlyphAtlas.OnEdge, GlyphAtlas.StepsPerPixel, &farWidth, &farHeight, &farX, &farY);
            (width, height, x, y) = (farWidth + 1, farHeight, farX, farY);      // one column more for the shift
        }
        var coverage = new byte[width * height];
        fixed (byte* to = coverage)
            stbtt_MakeGlyphBitmapSubpixel(font, to + (y0 - y) * width + x0 - x, x1 - x0, y1 - y0, width, scale, scale, shift, 0, glyph);
        var pixels = new uint[width * height];
        for (int i = 0; i < pixels.Length; i++)
        {
            uint distance = 0;
            if (distances != null)
            {
                // Distances can be blended to where the shifted letter stands; coverage cannot.
                int column = i % width, row = i / width * farWidth;
                float here = column < farWidth ? distances[row + column] : 0, left = column > 0 ? distances[row + column - 1] : 0;
                distance = (uint)(here + (left - here) * shift);
            }
            pixels[i] = coverage[i] | distance << 8 | 0xFF000000;
        }
        if (distances != null) stbtt_FreeSDF(distances, null);
        return pixels;
    }
}
