using System.Globalization;

namespace Pellan.Script;

/// <summary>A parsed script: its blocks, grouped into functions, its enumerations and its static variables.</summary>
public sealed class ScriptFile : ScriptConstantResolver
{
    public static int uniqueIndexer;

    readonly Dictionary<string, ScriptFunction> functionsByName = [];
    readonly Dictionary<string, int> constants = [];

    public readonly int uniqueFileID = ++uniqueIndexer;
    public readonly List<ScriptEnum> enums = [];
    public readonly List<ScriptBlock> blocks = [];
    public readonly List<ScriptFunction> funcs = [];
    public readonly ASTVariableList staticVars = new();
    public readonly string fileName;
    /// <summary>The resource that the text came from, if it was one.</summary>
    public object? textAsset;

    public ScriptFile(string fileName) => this.fileName = fileName;

    public void addBlock(BlockType type, string text, int line, int level) => blocks.Add(new(type, text, line, level));

    public ScriptFunction? findFunction(string name) => functionsByName.GetValueOrDefault(name);
    public ScriptFunction? getFunction(int i) => (uint)i < (uint)funcs.Count ? funcs[i] : null;
    public bool isBlock(int i, BlockType type) => (uint)i < (uint)blocks.Count && blocks[i].type == type;

    /// <summary>Names of enumerated values become their numbers; the first enumeration that has a name wins.</summary>
    public string resolveConstant(string text, out ValueType kind)
    {
        bool known = constants.TryGetValue(text, out int number);
        kind = known ? ValueType.Float : ValueType.String;
        return known ? number.ToString(CultureInfo.InvariantCulture) : text;
    }

    public bool assertStaticVariable(string name, float number) => staticVars.assertVariable(name, number);
    public bool assertStaticVariable(string name, string text) => staticVars.assertVariable(name, text);

    public void printStaticVariablesList()
    {
        if (ScriptWorld.log is not { } log) return;
        log(ScriptLogLevel.Information, $"Static variables of {fileName}");
        for (int i = 0; i < staticVars.Count; i++)
        {
            var variable = staticVars.getByIndex(i);
            log(ScriptLogLevel.Information, $"Var - {variable.name} value {ScriptValue.getStringSafe(variable.value, "NULL")}");
        }
    }

    public string getStaticVarsString() => staticVars.getVarsAsString();

    internal void addEnum(ScriptEnum values)
    {
        enums.Add(values);
        foreach (var value in values.vals) constants.TryAdd(value.label, value.index);
    }

    /// <summary>Makes a function known by its name. Of several with one name the first wins.</summary>
    internal void nameFunction(ScriptFunction function, string name)
    {
        function.name = name;
        functionsByName.TryAdd(name, function);
    }
}
