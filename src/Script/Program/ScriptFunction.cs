namespace Pellan.Script;

/// <summary>The word for the type is kept but never checked.</summary>
public readonly record struct ScriptFunctionArgument(string type, string name);

public sealed class ScriptFunction(ScriptFile ownerFile)
{
    const int MostSlots = 256;      // names beyond that are looked up by text

    readonly Dictionary<string, int> slots = [];

    public ScriptFile ownerFile { get; } = ownerFile;
    /// <summary>From the header to the closing brace.</summary>
    public List<ScriptBlock> blocks = [];
    /// <summary>Empty while the header is not understood: nobody finds the function then.</summary>
    public string name = "";
    public List<ScriptFunctionArgument>? args;

    /// <summary>An argument has the name of a static variable, and so writes that.</summary>
    internal bool takesStatics;
    internal int slotCount => slots.Count;
    internal ScriptBlock[] code = [];
    internal int[] argumentSlots = [];

    public bool isBlockType(int i, BlockType type) => (uint)i < (uint)blocks.Count && blocks[i].type == type;
    public ScriptBlock? getBlockOnlyIf(int i, BlockType type) => isBlockType(i, type) ? blocks[i] : null;

    public string getFileName() => ownerFile.fileName;
    public string getFQFN() => $"{ownerFile.fileName}::{name}";
    public void addArgument(string type, string name) => (args ??= []).Add(new(type, name));

    /// <summary>The place of a local variable in the calls of this function, or -1.</summary>
    internal int slotOf(string variable)
    {
        if (slots.TryGetValue(variable, out int slot)) return slot;
        if (slots.Count == MostSlots) return -1;
        return slots[variable] = slots.Count;
    }
}
