using System.Xml;

namespace Pellan.Game;

/// <summary>A script that goes with a map, if a condition over the session's variables holds.</summary>
public sealed class LinkMapScript
{
    public readonly string scriptPath;
    /// <summary>An expression, or null for always.</summary>
    public readonly string condition;

    ScriptAST conditionParsed;

    public LinkMapScript(XmlReader reader)
    {
        condition = reader.GetAttribute("condition");
        scriptPath = reader.readChildVal();
    }

    public bool isConditionMet()
    {
        if (string.IsNullOrEmpty(condition)) return true;
        var globals = SessionGlobalVariables.Singleton;
        try { conditionParsed ??= ParseAST.parseAST(condition, globals); }
        catch (ScriptParseException)
        {
            Log.Warning($"Script XML {scriptPath} has condition which failed to parse, check {condition}");
            return false;
        }
        return globals.resolveVariable(conditionParsed.evaluateAST(globals))?.isTrue() == true;
    }
}
