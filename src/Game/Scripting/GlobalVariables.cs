/*
 * Holds named variables in one list and serves expressions as both their input and their constant
 * resolver. The text form of setVariable ends in the virtual one, so a derived store such as
 * MapGlobalVariables can react to both; a write made directly on vars bypasses that.
 */
namespace Pellan.Game;

/// <summary>A store of script variables against which expressions can be evaluated without a thread.</summary>
public class GlobalVariables : ASTInput, ScriptConstantResolver
{
    public readonly ASTVariableList vars = new();

    public virtual void setVariable(string name, ScriptValue value)
    {
        // A value whose name finds no room is dropped, and nothing is returned to tell the caller.
        if (vars.hasRoomFor(name)) vars.setVariableInternal(name, value);
    }

    public void setVariable(string name, string text) => setVariable(name, new ScriptValue(text));
    public ScriptValue getVariable(string name) => vars.getVariableInternal(name);
    /// <summary>
    /// Only a value of type Variable is looked up, by its valueString; anything else, null
    /// included, comes back unchanged.
    /// </summary>
    public ScriptValue resolveVariable(ScriptValue value) => value?.type == ValueType.Variable ? getVariable(value.valueString) : value;

    public ScriptValue runFunctionCall(string name, ScriptValue[] args, out SVMFunctionCallType callType)
    {
        var result = ScriptParser.defaultFunctionCallHandler(name, args, out callType);
        // A failed call is logged but does not throw: the caller has to look at callType.
        if (callType == SVMFunctionCallType.Failed) Log.Error($"{GetType().Name}: Failed to find function {name}");
        return result;
    }

    public void setDelayedReturnTarget(ScriptValue value) { }
    public void processASTError() => Log.Error($"{GetType().Name} - AST error");

    /// <summary>The stores define no constants: names stay names.</summary>
    public string resolveConstant(string text, out ValueType kind)
    {
        kind = ValueType.String;
        return text;
    }
}
