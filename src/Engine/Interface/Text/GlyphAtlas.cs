using System.Numerics;

namespace Pellan.Engine;

/// <summary>A letter's picture on one of the atlas pages.</summary>
struct Glyph
{
    public Texture Page;        // null for blanks
    public Rect Part;           // in shares of the page, from its upper left corner
    public int X, Y, Width, Height;
}

/// <summary>
/// The pictures of all letters on the screen, each made once for its size in pixels and its quarter of a pixel, so that it is
/// shown without blending. When all pages are full, all is forgotten and made again as it is needed.
/// </summary>
static class GlyphAtlas
{
    public const int OutlineReach = 3, OnEdge = 128, StepsPerPixel = 36;
    const int Side = 1024, MostPages = 4;

    readonly record struct Key(int Face, int Glyph, int HalfPixels, int Quarter, bool Outlined);

    static readonly Dictionary<Key, Glyph> glyphs = [];
    static readonly List<Texture> pages = [];
    static int penX, penY, row;

    /// <summary>Counts how often everything was forgotten: whoever holds on to letters must ask again.</summary>
    public static int Generation { get; private set; }

    public static Glyph Get(FontFace face, int glyph, float size, int quarter, bool outlined)
    {
        var key = new Key(face.Number, glyph, (int)MathF.Round(size * 2), quarter, outlined);
        if (glyphs.TryGetValue(key, out var known)) return known;
        if (size > 2 * Side) return glyphs[key] = default;      // its picture would fill the memory
        var pixels = face.Draw(glyph, key.HalfPixels / 2f, quarter / 4f, outlined, out int width, out int height, out int x, out int y);
        var made = new Glyph { X = x, Y = y, Width = width, Height = height };
        if (pixels != null && width < Side && height < Side)
        {
            made.Page = MakeRoom(width, height);
            made.Part = new((float)penX / Side, (float)penY / Side, (float)width / Side, (float)height / Side);
            for (int line = 0; line < height; line++)
                pixels.AsSpan(line * width, width).CopyTo(made.Page.Pixels.AsSpan((penY + line) * Side + penX));
            made.Page.Changed(penY, penY + height);
            penX += width + 1;
            row = Math.Max(row, height);
        }
        return glyphs[key] = made;
    }

    static Texture MakeRoom(int width, int height)
    {
        if (penX + width > Side) (penX, penY, row) = (0, penY + row + 1, 0);
        if (pages.Count > 0 && penY + height <= Side) return pages[^1];
        (penX, penY, row) = (0, 0, 0);
        if (pages.Count == MostPages) Forget();
        pages.Add(new Texture(Side, Side, "Letters") { Repeat = false, Mipmaps = false });
        return pages[^1];
    }

    static void Forget()
    {
        glyphs.Clear();
        foreach (var page in pages) DestroyNow(page);
        pages.Clear();
        Generation++;
    }
}
