namespace Pellan.Engine;

/// <summary>What texts are written in. All names lead to the game's own font.</summary>
public sealed class Font : EngineObject
{
    internal readonly FontFace Regular = new("Inter-Regular.ttf", 0), Bold = new("Inter-Bold.ttf", 1);

    Font() => Name = "Inter";

    public static Font Default { get; } = new();

    /// <summary>Whether it has every letter of a text. It shows a box in place of those that it lacks.</summary>
    public bool Has(string text)
    {
        foreach (var letter in text.EnumerateRunes())
            if (Regular.Letter(letter.Value).glyph == 0) return false;
        return true;
    }

    internal FontFace Face(bool bold) => bold ? Bold : Regular;
}
