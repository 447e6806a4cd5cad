namespace Pellan.Script;

/// <summary>A name as scripts write it, cut at its dots: door, door.open, $Door.position.x.</summary>
sealed class VariableName
{
    public readonly string text, root;
    /// <summary>What follows the first dot: writing takes it as one name, reading goes from member to member.</summary>
    public readonly string? rest;
    public readonly string[] members = [];
    public readonly bool isObject, isPlain;

    public VariableName(string text)
    {
        this.text = text;
        int dot = text.IndexOf('.');
        root = dot < 0 ? text : text[..dot];
        isObject = root.StartsWith('$');
        isPlain = dot < 0 && !isObject;
        if (dot < 0) return;
        rest = text[(dot + 1)..];
        if (!isTooLong) members = rest.Split('.');
    }

    public bool isTooLong => text.Length > ScriptLimits.NameCharacters;

    /// <summary>The text before the member with this index.</summary>
    public string ownerOf(int member)
    {
        int end = root.Length;
        for (int i = 0; i < member; i++) end += 1 + members[i].Length;
        return text[..end];
    }
}
