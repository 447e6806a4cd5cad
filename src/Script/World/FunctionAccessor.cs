namespace Pellan.Script;

/// <summary>
/// The shape of every built-in function. The caller is absent while a file is parsed; the arguments are absent for a call
/// written with empty parentheses, and one of them is where it yielded nothing.
/// </summary>
public delegate ScriptValue? DelegateFunction(ScriptThread? caller, ScriptValue?[]? args);

/// <summary>A built-in function under one of its names.</summary>
public sealed class FunctionAccessor(string name, DelegateFunction func)
{
    /// <summary>Calls that ended in an exception since the start. Tests demand 0.</summary>
    public static int caughtExceptions;

    public string name { get; } = name;
    public DelegateFunction Func { get; } = func;

    /// <summary>No fault leaves a built-in: the call gives nothing then, and the thread goes on.</summary>
    public ScriptValue? call(ScriptThread? caller, ScriptValue?[]? args)
    {
        try
        {
            return Func(caller, args);
        }
        catch (Exception e)
        {
            caughtExceptions++;
            ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"Function_{name}: {e}");
            return null;
        }
    }
}
