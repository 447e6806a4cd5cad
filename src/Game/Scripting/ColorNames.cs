namespace Pellan.Game;

/// <summary>Colors as scripts write them: a few names of the game's own, the names of web pages, or # and hexadecimal digits.</summary>
static class ColorNames
{
    static readonly Dictionary<string, Color> own = new(StringComparer.OrdinalIgnoreCase)
    {
        ["red"] = new(1, 0, 0),
        ["green"] = new(0, 1, 0),
        ["gray"] = new(0.5f, 0.5f, 0.5f),
        ["blue"] = new(0, 0, 1),
        ["black"] = new(0, 0, 0),
        ["yellow"] = new(1, 0.92156863f, 0.015686275f),
        ["white"] = new(1, 1, 1),
        ["magenta"] = new(1, 0, 1),
        ["cyan"] = new(0, 1, 1),
        ["pink"] = new(1, 0.25f, 0.5f),
    };

    public static bool TryParse(string text, out Color color)
    {
        if (own.TryGetValue(text, out color) || Color.TryParse(text, null, out color)) return true;
        var known = System.Drawing.Color.FromName(text);
        if (!known.IsKnownColor || known.IsSystemColor) return false;
        color = new Color(known.R / 255f, known.G / 255f, known.B / 255f, known.A / 255f);
        return true;
    }
}
