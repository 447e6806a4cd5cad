namespace Pellan.Game;

/// <summary>How far the next character stands from this one.</summary>
public class PerCharacterKerning
{
    public string character = "";
    /// <summary>Share of the width of a cell.</summary>
    public float kerning;
}

/// <summary>Writes the texts of number plates into textures.</summary>
public class AddTextToTexture : Published<AddTextToTexture>
{
    public const string glyphs = "abcdefghijklmnopqrstuvwxyz0123456789";
    const int Width = 256, Height = 96;

    public Font customFont;
    /// <summary>Columns and rows of the font's grid, which begins with the blank.</summary>
    public int fontCountX, fontCountY;
    /// <summary>For characters that are to be spaced otherwise than the font says.</summary>
    public List<PerCharacterKerning> perCharacterKerning = [];
    /// <summary>In cells.</summary>
    public float lineSpacing = 1;

    GlyphGrid grid;

    /// <summary>Each call makes a new texture.</summary>
    public void CreateAndAddTextToTexture(Material mat, string text)
    {
        if (mat) mat.Texture = (grid ??= makeGrid()).Render(text, Width, Height, lineSpacing);
    }

    /// <summary>From min up to, but not including, max characters.</summary>
    public static string randStr(int min, int max) =>
        string.Concat(Enumerable.Range(0, Rng.Range(min, max)).Select(_ => glyphs[Rng.Range(0, glyphs.Length)]));

    /// <summary>For each character from the blank to the tilde.</summary>
    public static List<float> DefaultCharacterKerning() =>
        [.. Enumerable.Range(' ', 95).Select(x => " !',.:;I`ijl|".Contains((char)x) ? 0.25f : "%@MWmw".Contains((char)x) ? 0.75f : 0.55f)];

    GlyphGrid makeGrid()
    {
        var made = new GlyphGrid(customFont ? customFont : Font.Default, fontCountX, fontCountY)
        {
            Paper = new(0.9f, 0.89f, 0.82f), Ink = new(0.08f, 0.09f, 0.11f),
        };
        foreach (var entry in perCharacterKerning)
            if (entry.character != "") made.SetKerning(entry.character[0], entry.kerning);
        return made;
    }
}
