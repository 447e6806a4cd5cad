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
        int x0, y0, x1, y1, rim = outlined ? GlyphAtlas.OutlineReach + 1 : 0;
        stbtt_GetGlyphBitmapBoxSubpixel(font, glyph, scale, scale, shift, 0, &x0, &y0, &x1, &y1);
        (width, height, x, y) = (x1 - x0 + 2 * rim, y1 - y0 + 2 * rim, x0 - rim, y0 - rim);
        if (x1 <= x0 || y1 <= y0) return null;
        var coverage = new byte[width * height];
        fixed (byte* to = coverage)
            stbtt_MakeGlyphBitmapSubpixel(font, to + rim * width + rim, x1 - x0, y1 - y0, width, scale, scale, shift, 0, glyph);
        var pixels = new uint[width * height];
        for (int i = 0; i < pixels.Length; i++) pixels[i] = coverage[i] | 0xFF000000;
        if (outlined) AddDistances(coverage, pixels, width, height, rim);
        return pixels;
    }

    /// <summary>Each covered pixel tells those around it how near the edge is that runs through it.</summary>
    static void AddDistances(byte[] coverage, uint[] pixels, int width, int height, int reach)
    {
        for (int i = 0; i < coverage.Length; i++)
        {
            if (coverage[i] == 0) continue;
            int column = i % width, row = i / width;
            float edge = coverage[i] / 255f - 0.5f;         // from the middle of the pixel outwards
            for (int dy = -Math.Min(reach, row); dy <= Math.Min(reach, height - 1 - row); dy++)
                for (int dx = -Math.Min(reach, column); dx <= Math.Min(reach, width - 1 - column); dx++)
                {
                    float beyond = MathF.Sqrt(dx * dx + dy * dy) - edge;
                    uint value = (uint)Math.Clamp(GlyphAtlas.OnEdge - beyond * GlyphAtlas.StepsPerPixel, 0, 255);
                    ref uint pixel = ref pixels[i + dy * width + dx];
                    if (value > (pixel >> 8 & 255)) pixel = pixel & 0xFFFF00FF | value << 8;
                }
        }
    }
}
