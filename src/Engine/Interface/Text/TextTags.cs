namespace Pellan.Engine;

/// <summary>
/// Marks inside a text: &lt;color=#FF8000&gt; or &lt;color=red&gt;, &lt;b&gt; and &lt;i&gt;, each with its end. All else is plain text.
/// </summary>
static class TextTags
{
    static readonly Dictionary<string, Color> names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = Color.Red, ["green"] = Color.Green, ["blue"] = Color.Blue,
        ["yellow"] = Color.Yellow, ["gray"] = Color.Gray, ["grey"] = Color.Gray, ["cyan"] = new(0, 1, 1), ["magenta"] = new(1, 0, 1),
        ["orange"] = new(1, 0.65f, 0), ["lime"] = new(0, 1, 0), ["purple"] = new(0.5f, 0, 0.5f), ["brown"] = new(0.65f, 0.16f, 0.16f),
    };

    /// <summary>Reads a tag at the start of the text and changes what it stands for. 0 when there is none, else its length.</summary>
    public static int Read(ReadOnlySpan<char> text, List<Color> colors, ref bool bold, ref bool italic)
    {
        int end = text.IndexOf('>');
        if (end < 0) return 0;
        var tag = text[1..end];
        if (tag.StartsWith("color=", StringComparison.OrdinalIgnoreCase))
        {
            if (!TryColor(tag[6..].Trim('"'), out var color)) return 0;
            colors.Add(color);
        }
        else if (tag.Equals("/color", StringComparison.OrdinalIgnoreCase))
        {
            if (colors.Count > 0) colors.RemoveAt(colors.Count - 1);
        }
        else if (tag.Equals("b", StringComparison.OrdinalIgnoreCase)) bold = true;
        else if (tag.Equals("/b", StringComparison.OrdinalIgnoreCase)) bold = false;
        else if (tag.Equals("i", StringComparison.OrdinalIgnoreCase)) italic = true;
        else if (tag.Equals("/i", StringComparison.OrdinalIgnoreCase)) italic = false;
        else return 0;
        return end + 1;
    }

    static bool TryColor(ReadOnlySpan<char> text, out Color color) =>
        names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color) || Color.TryParse(text.ToString(), null, out color);
}
