/*
 * Evaluates a call by one of three routes and reports through callType which one was taken. A
 * linked function that takes no statics is started on the thread, and its value arrives later.
 * Otherwise the arguments are worked out first, then go to a built-in function or to the
 * surroundings.
 */
namespace Pellan.Script;

/// <summary>A call of a function of the same file, or else of the game.</summary>
sealed class CallNode(string name, ASTNode[] arguments) : ASTNode(LexemType.FunctionCall, arguments)
{
    ScriptFunction? function;
    FunctionAccessor? builtIn;

    internal override void link(ScriptFunction caller)
    {
        base.link(caller);
        function = caller.ownerFile.findFunction(name);
    }

    internal override Operand evaluate(ScriptThreadCall call) => evaluate(call, out _);

    internal Operand evaluate(ScriptThreadCall call, out SVMFunctionCallType callType)
    {
        var thread = call.thread;
        if (thread != null && function is { takesStatics: false })
        {
            callType = SVMFunctionCallType.ScriptThread;
            // The argument nodes are handed over unevaluated, and Missing only fills the place of
            // a result that does not exist yet.
            thread.startCall(function, call, children);
            return Operand.Missing;
        }
        var values = evaluateArguments(call);
        // The accessor is looked up on the first call and kept; a failed lookup is repeated next
        // time.
        if (thread != null && function == null && (builtIn ??= ScriptWorld.current.functions.find(name)) is { } known)
        {
            callType = SVMFunctionCallType.BuiltInFunction;
            thread.hasCalledOut = true;
            return Operand.of(known.call(thread, values));
        }
        return Operand.of(call.surroundings.runFunctionCall(name, values, out callType));
    }

    ScriptValue?[]? evaluateArguments(ScriptThreadCall call)
    {
        if (children.Length == 0) return null;
        var values = new ScriptValue?[children.Length];
        for (int i = 0; i < values.Length; i++) values[i] = children[i].evaluate(call).toValue();
        return values;
    }
}
