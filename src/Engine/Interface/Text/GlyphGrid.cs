namespace Pellan.Engine;

/// <summary>
/// A font as a sheet of equal cells, one for each character from the blank on, from which short texts are copied into textures:
/// number plates, signs. A cell is drawn when it is first needed.
/// </summary>
public sealed class GlyphGrid(Font font, int columns, int rows)
{
    const int Side = 960;               // pixels of the whole sheet
    const float Margin = 0.05f;         // share of a texture's width that stays free on each side

    readonly FontFace face = font.Bold;
    readonly int cellWidth = Side / Math.Max(1, columns), cellHeight = Side / Math.Max(1, rows);
    readonly byte[][] cells = new byte[Math.Max(0, columns * rows)][];
    readonly Dictionary<char, float> kerning = [];

    public Color Paper { get; init; } = Color.White;
    public Color Ink { get; init; } = Color.Black;

    float FontSize => Math.Min(cellWidth, cellHeight) * 0.8f;

    /// <summary>How far the next character is from this one, as a share of a cell's width. Otherwise the font knows.</summary>
    public void SetKerning(char character, float share) => kerning[character] = share;

    /// <summary>
    /// A new texture with the text in its middle. What is too wide is squeezed, and characters that the sheet lacks are blanks.
    /// Lines are so many cells apart.
    /// </summary>
    public Texture Render(string text, int width, int height, float lineSpacing = 1)
    {
        var coverage = new byte[width * height];
        string[] lines = text.Split('\n');
        float step = cellHeight * lineSpacing, top = (height - cellHeight - step * (lines.Length - 1)) / 2;
        for (int i = 0; i < lines.Length; i++) Write(lines[i], coverage, width, (int)(top + i * step));

        Span<uint> shades = stackalloc uint[256];
        for (int i = 0; i < shades.Length; i++) shades[i] = CanvasBatch.Pack(Color.Lerp(Paper, Ink, i / 255f));
        var made = new Texture(width, height, text) { Repeat = false };
        var pixels = made.Pixels;
        for (int i = 0; i < pixels.Length; i++) pixels[i] = shades[coverage[i]];
        made.Changed();
        return made;
    }

    void Write(string line, byte[] into, int width, int top)
    {
        float length = line.Sum(Advance), squeeze = Math.Min(1, width * (1 - 2 * Margin) / length);
        float pen = (width - length * squeeze) / 2;
        foreach (char character in line)
        {
            if (CellOf(character) is { } cell) Copy(cell, into, width, (int)pen, top, squeeze);
            pen += Advance(character) * squeeze;
        }
    }

    void Copy(byte[] cell, byte[] into, int width, int left, int top, float squeeze)
    {
        int wide = Math.Min((int)(cellWidth * squeeze), width - left), high = Math.Min(cellHeight, into.Length / width - top);
        for (int x = 0; x < wide; x++)
            for (int y = Math.Max(0, -top), column = (int)(x / squeeze); y < high; y++)
                into[(top + y) * width + left + x] |= cell[y * cellWidth + column];
    }

    bool Has(char character) => character > ' ' && character - ' ' < cells.Length;

    float Advance(char character) => kerning.TryGetValue(character, out float share)
        ? share * cellWidth
        : face.Letter(Has(character) ? character : ' ').advance * FontSize;

    byte[] CellOf(char character) => Has(character) ? cells[character - ' '] ??= DrawCell(character) : null;

    /// <summary>The pen begins at the left edge, and capitals stand in the middle of the height.</summary>
    byte[] DrawCell(char character)
    {
        var cell = new byte[cellWidth * cellHeight];
        var pixels = face.Draw(face.Letter(character).glyph, FontSize, 0, false, out int width, out _, out int left, out int top) ?? [];
        top += (int)(cellHeight + face.Capital * FontSize) / 2;
        for (int i = 0; i < pixels.Length; i++)
        {
            int x = left + i % width, y = top + i / width;
            if ((uint)x < cellWidth && (uint)y < cellHeight) cell[y * cellWidth + x] = (byte)pixels[i];
        }
        return cell;
    }
}
