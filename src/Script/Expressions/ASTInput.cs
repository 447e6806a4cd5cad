namespace Pellan.Script;

/// <summary>How an expression reaches its surroundings: the variables and functions of whoever evaluates it.</summary>
public interface ASTInput
{
    ScriptValue? runFunctionCall(string name, ScriptValue?[]? vals, out SVMFunctionCallType callType);
    void setVariable(string name, ScriptValue? value);
    ScriptValue? getVariable(string name);

    /// <summary>Turns a Variable value into what the variable holds; other values pass unchanged.</summary>
    ScriptValue? resolveVariable(ScriptValue? value);

    /// <summary>Names the variable that will receive the value of the script function just called.</summary>
    void setDelayedReturnTarget(ScriptValue? value);

    void processASTError();
}
