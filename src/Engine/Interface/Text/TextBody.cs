/*
 * Turns a string into measured letters and lets them fall into lines. Read comes first: it steps
 * over the tags that TextTags takes, makes a Letter of each remaining character, adds the kerning
 * and finds the unwrapped width. Break then works on the stored letters alone, so it can be called
 * again for another width without reading the text anew.
 */
using System.Text;

namespace Pellan.Engine;

/// <summary>The letters of a text and how they fall into lines. All lengths are shares of the font size.</summary>
sealed class TextBody
{
    public struct Letter
    {
        public int Glyph;
        public float Advance;           // to the next letter, kerning included
        public int Color;               // index into the text's own colors, or -1
        public int Source;              // place in the string
        public bool Bold, Italic, IsBlank, EndsLine;
    }

    /// <summary>
    /// Letters From up to but not including To, as indexes into Letters, not into the string.
    /// </summary>
    public readonly record struct Line(int From, int To, float Width);

    /// <summary>
    /// Colors whose tags are not closed yet, innermost last.
    /// </summary>
    readonly List<Color> open = [];

    public readonly List<Letter> Letters = [];
    public readonly List<Color> Colors = [];
    public readonly List<Line> Lines = [];

    /// <summary>Of the longest line when nothing is wrapped.</summary>
    public float Width { get; private set; }

    public void Read(ReadOnlySpan<char> text, Font font, FontStyle style, bool plain)
    {
        Letters.Clear();
        Colors.Clear();
        open.Clear();
        bool bold = style is FontStyle.Bold or FontStyle.BoldAndItalic, italic = style is FontStyle.Italic or FontStyle.BoldAndItalic;
        for (int i = 0; i < text.Length;)
        {
            int tag = text[i] == '<' && !plain ? TextTags.Read(text[i..], open, ref bold, ref italic) : 0;
            if (tag > 0) { i += tag; continue; }
            Rune.DecodeFromUtf16(text[i..], out var rune, out int length);       // half a pair gives the replacement letter
            // Dropping the carriage return makes "\r\n" a single line end. Source keeps the index
            // in the string, which runs ahead of the letter count after tags and pairs.
            if (rune.Value != '\r') Letters.Add(Make(rune, i, font.Face(bold), bold, italic));
            i += length;
        }
        // Has to come before the sum below, as it changes the advances.
        Kern(font);
        Width = 0;
        float width = 0;
        foreach (var letter in Letters)
        {
            width = letter.EndsLine ? 0 : width + letter.Advance;
            Width = Math.Max(Width, width);
        }
    }

    /// <summary>Makes lines of at most this width, at blanks where there are any.</summary>
    public void Break(float width)
    {
        Lines.Clear();
        int from = 0, blank = -1;
        float length = 0, atBlank = 0;
        for (int i = 0; i < Letters.Count; i++)
        {
            var letter = Letters[i];
            if (letter.EndsLine)
            {
                Lines.Add(new(from, i, length));
                (from, blank, length) = (i + 1, -1, 0);
                continue;
            }
            if (letter.IsBlank) (blank, atBlank) = (i, length);
            else if (length + letter.Advance > width + 0.001f && i > from)
            {
                // With advances of 1 and width 4, "ab cd" overflows at d: the line becomes letters
                // 0 to 2 with width 2, the blank is dropped, and c is measured again on the next
                // line. Without a blank the word is cut before the letter that overflows; i > from
                // leaves at least one letter on a line, so the loop moves on even at width 0.
                Lines.Add(blank < 0 ? new(from, i, length) : new(from, blank, atBlank));
                from = blank < 0 ? i : blank + 1;
                i = from - 1;
                (blank, length) = (-1, 0);
                continue;
            }
            length += letter.Advance;
        }
        // Added even when empty, so an empty text has one line and a final line break opens
        // another.
        Lines.Add(new(from, Letters.Count, length));
    }

    Letter Make(Rune rune, int source, FontFace face, bool bold, bool italic)
    {
        var (glyph, advance) = face.Letter(rune.Value == '\t' ? ' ' : rune.Value);
        // A new entry for each change of color, not for each color: red, blue inside it, then red
        // again gives indexes 0, 1, 2.
        if (open.Count > 0 && (Colors.Count == 0 || Colors[^1] != open[^1])) Colors.Add(open[^1]);
        return new()
        {
            Glyph = glyph, Advance = rune.Value == '\t' ? advance * 4 : advance, Source = source,
            Color = open.Count > 0 ? Colors.Count - 1 : -1, Bold = bold, Italic = italic,
            IsBlank = rune.Value is ' ' or '\t', EndsLine = rune.Value == '\n',
        };
    }

    void Kern(Font font)
    {
        for (int i = 1; i < Letters.Count; i++)
        {
            var letter = Letters[i - 1];
            // Kerning belongs to one face, so none is applied between bold and regular.
            if (letter.Bold != Letters[i].Bold) continue;
            letter.Advance += font.Face(letter.Bold).Kerning(letter.Glyph, Letters[i].Glyph);
            Letters[i - 1] = letter;
        }
    }
}
