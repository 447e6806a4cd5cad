namespace Pellan.Script;

/// <summary>Replaces names by constants while an expression is parsed.</summary>
public interface ScriptConstantResolver
{
    /// <summary>Kind Float with the digits of a constant, or kind String with the name that takes this one's place.</summary>
    string resolveConstant(string text, out ValueType kind);
}
