namespace Pellan.Engine;

/// <summary>A text of the build, such as a level's script: a file NAME.txt below content/scripts.</summary>
public sealed class TextAsset(string name, string text) : EngineObject
{
    public override string Name { get; set; } = name;
    public string Text { get; } = text;

    /// <summary>Null, without a word, when there is none of that name.</summary>
    public static TextAsset Find(string name) => (TextAsset)Resources.Find(typeof(TextAsset), name);

    internal static TextAsset Read(string name)
    {
        // To the script language a bare line feed is nothing, not even a blank. Authors need not know.
        return Content.Find("scripts", name) is { } file ? new TextAsset(name, file.ReadText().ReplaceLineEndings("\r\n")) : null;
    }
}
