namespace Pellan.Engine;

/// <summary>What texts are written in. All names lead to the game's own font.</summary>
public sealed class Font : EngineObject
{
    internal readonly FontFace Regular = new("Inter-Regular.ttf", 0), Bold = new("Inter-Bold.ttf", 1);

    Font() => Name = "Inter";

    public static Font Default { get; } = new();

    internal FontFace Face(bool bold) => bold ? Bold : Regular;
}
