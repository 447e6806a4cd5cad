namespace Pellan.Script;

/// <summary>The few symbols that conditions of the preprocessor know. They are the same on every platform.</summary>
sealed class ScriptParserPreprocessorTool : ASTInput
{
    public ScriptValue? getVariable(string name) => name switch
    {
        "XMLNAME" => new(ScriptWorld.current.contentListName),
        "VEXA_ANDROID" => new(1f),
        "VEXA_EDITOR" or "DEBUG" or "VEXA_IOS" => new(0f),
        _ => null,
    };

    public ScriptValue? resolveVariable(ScriptValue? value) =>
        value is { type: ValueType.Variable } ? getVariable(value.valueString) : value;

    public ScriptValue? runFunctionCall(string name, ScriptValue?[]? vals, out SVMFunctionCallType callType)
    {
        callType = SVMFunctionCallType.Failed;
        return null;
    }

    public void setVariable(string name, ScriptValue? value) { }
    public void setDelayedReturnTarget(ScriptValue? value) { }
    public void processASTError() { }
}
