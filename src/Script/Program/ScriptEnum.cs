namespace Pellan.Script;

public readonly record struct ScriptEnumValue(string label, int index);

/// <summary>Names for whole numbers. The name of an enumeration itself plays no part.</summary>
public sealed class ScriptEnum
{
    public readonly List<ScriptEnumValue> vals = [];

    public void addValue(string name, int index) => vals.Add(new(name, index));
    public void addValue(string name) => addValue(name, getLastIndex() + 1);
    public int getLastIndex() => vals.Count == 0 ? -1 : vals[^1].index;

    public ScriptEnumValue? findValue(string name)
    {
        foreach (var value in vals)
            if (value.label == name) return value;
        return null;
    }
}
