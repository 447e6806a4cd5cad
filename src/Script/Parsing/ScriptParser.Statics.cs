namespace Pellan.Script;

// Static variables get their first value while the file is parsed. Their expressions see the parser as their surroundings.
public sealed partial class ScriptParser
{
    const string staticVar = "static_var";

    void processStaticVariable(string text)
    {
        if (text.StartsWith(staticVar, StringComparison.Ordinal)) text = text[staticVar.Length..];
        if (parseAST(text).evaluateAST(this) is { type: ValueType.Variable } name) outFile.staticVars.registerVariable(name.valueString);
    }

    /// <summary>A call where no thread runs: only the game's own functions can be reached.</summary>
    public static ScriptValue? defaultFunctionCallHandler(string name, ScriptValue?[]? args, out SVMFunctionCallType callType)
    {
        var result = ScriptWorld.current.functions.callFunction(null, name, args, out bool found);
        callType = found ? SVMFunctionCallType.BuiltInFunction : SVMFunctionCallType.Failed;
        return result;
    }

    public ScriptValue? runFunctionCall(string name, ScriptValue?[]? vals, out SVMFunctionCallType callType)
    {
        warning($"Compile time function call to {name}");
        return defaultFunctionCallHandler(name, vals, out callType);
    }

    public void setVariable(string name, ScriptValue? value) => outFile.staticVars.setVariableInternal(name, value);
    public ScriptValue? getVariable(string name) => outFile.staticVars.getVariableInternal(name);

    /// <summary>Names stay names here: the operators make of them what they can.</summary>
    public ScriptValue? resolveVariable(ScriptValue? value) => value;

    public void setDelayedReturnTarget(ScriptValue? value) => error("setDelayedReturnTarget for ScriptParser is Not supported.");
    public void processASTError() => error("ScripParser had AST error");
}
