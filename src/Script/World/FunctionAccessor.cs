namespace Pellan.Script;

/// <summary>
/// The shape of every built-in function. The caller is absent while a file is parsed; the arguments are absent for a call
/// written with empty parentheses, and one of them is where it yielded nothing.
/// </summary>
public delegate ScriptValue? DelegateFunction(ScriptThread? caller, ScriptValue?[]? args);

/// <summary>A built-in function under one of its names.</summary>
public sealed class FunctionAccessor(string name, DelegateFunction func)
{
    const int WorkOfAnException = 2_000;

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
            reportException($"Function_{name}", e);
            return null;
        }
    }

    /// <summary>One line for the script's author: what went wrong in the game, and where his script stands.</summary>
    public static void reportException(string what, Exception e)
    {
        caughtExceptions++;
        ScriptThread.charge(WorkOfAnException);
        ScriptWorld.log?.Invoke(ScriptLogLevel.Error,
            $"{what}: {e.Message} ({e.GetType().Name}), check {ScriptThread.currentThread?.getCallStack()}");
    }
}
