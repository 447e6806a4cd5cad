namespace Pellan.Script;

/// <summary>
/// Runs script functions, a piece in every frame, until it waits, ends or has used up its share. For the expressions that it
/// runs it is their surroundings. How a step goes on stands in ScriptThread.Step.cs.
/// </summary>
public partial class ScriptThread : ASTInput
{
    public enum TestResult { Ok, Error }

    public static int uniqueIndexer;

    readonly List<ScriptThreadCall> calls = [];
    ScriptThreadCall? top;          // the last of them

    public readonly int uniqueThreadID = ++uniqueIndexer;

    public int curDelayFrames;
    public float curDelaySeconds;
    /// <summary>Name of the key that must go down before the thread runs on.</summary>
    public string? waitingForKeyDown;
    public EventForThreadToWait waitingFor;
    /// <summary>The object that must send that event, if it has to come from one.</summary>
    public ScriptHandle? waitingForSource;
    public IScriptDownload? currentDownload;

    Operand lastResult = Operand.Missing;
    ScriptThreadCall? running;      // the call whose block is being carried out; it may have called others meanwhile

    /// <summary>The result of the call that ended last.</summary>
    public ScriptValue? lastReturnValue => lastResult.toValue();
    public ScriptValue? getLastReturnValue() => lastReturnValue;

    /// <summary>The calls that are being run; the innermost is the last.</summary>
    public IReadOnlyList<ScriptThreadCall> stack => calls;
    public ScriptThreadCall? getTopCall() => top;
    public ScriptThreadCall? getPrevCall() => calls.Count > 1 ? calls[^2] : null;
    public bool isFinished() => top == null;

    /// <summary>Where variables are read and written.</summary>
    internal ScriptThreadCall? frame => running ?? top;

    /// <summary>Starts a function within this thread. Missing values leave its arguments undefined, others are ignored.</summary>
    public ScriptThreadCall addFunctionCall(ScriptFunction function, ScriptValue?[]? values)
    {
        var call = new ScriptThreadCall(this, function) { caller = frame };
        push(call);
        for (int i = 0; i < function.args?.Count && i < values?.Length; i++) call.setVariableInternal(function.args[i].name, values[i]);
        return call;
    }

    /// <summary>The same for a call in a script, without making values for the arguments.</summary>
    internal void startCall(ScriptFunction function, ScriptThreadCall caller, ASTNode[] arguments)
    {
        var call = ScriptThreadCall.take(this, function);
        for (int i = 0; i < arguments.Length; i++)
        {
            var value = arguments[i].read(caller);
            if (i < function.argumentSlots.Length) call.bind(i, value);
        }
        call.caller = caller;
        if (!isFinished()) push(call);      // an argument may have stopped the thread
    }

    private protected void push(ScriptThreadCall call)
    {
        if (calls.Count < ScriptLimits.CallFrames) calls.Add(top = call);
        else fail($"{ScriptLimits.CallFrames} functions have called each other");
    }

    /// <summary>Ends the innermost call and gives its result to the variable that waits for it.</summary>
    public void finishCurrentCall(ScriptValue? result)
    {
        if (top != null) finishCurrentCall(Operand.of(result));
    }

    void finishCurrentCall(Operand result)
    {
        result.keep();          // whoever gets it may add to it
        lastResult = result;
        var call = top!;
        calls.RemoveAt(calls.Count - 1);
        top = calls.Count > 0 ? calls[^1] : null;
        if (call.caller is { } caller && !result.isMissing)
        {
            if (call.givesCallersResult) caller.result = result;
            else if (call.returnTarget is NameNode name) name.set(caller, result);
            else if (call.returnTarget != null)
            {
                warning("Return target should be of type Variable! You can only set Variable to given value!");
                caller.setVariableInternal("", result.toValue());
            }
        }
        call.release();
    }

    /// <summary>Ends the thread.</summary>
    public void forceStop()
    {
        calls.Clear();
        top = null;
        (waitingFor, waitingForKeyDown, waitingForSource, currentDownload) = (EventForThreadToWait.None, null, null, null);
    }

    /// <summary>Ends the wait for this event when it comes from the awaited object.</summary>
    public void processScriptEvent(EventForThreadToWait kind, ScriptHandle? source)
    {
        if (kind == waitingFor && ScriptHandle.same(source, waitingForSource))
            (waitingFor, waitingForSource) = (EventForThreadToWait.None, null);
    }

    public bool isBlockedByCurrentDownload() => currentDownload is { isPending: true };

    public void setSelf(ScriptValue? value) => top?.vars.setVariableInternal("self", value);

    public void setArguments(ScriptValue?[]? values, int offset)
    {
        if (top is not { function.args: { } declared } call) return;
        for (int i = 0; i < declared.Count && i < values?.Length - offset; i++)
            call.setVariableInternal(declared[i].name, values![offset + i]);
    }

    public void setArgument(int index, ScriptValue? value)
    {
        if (top is not { function: { } function } call) return;
        if (index < function.args?.Count) call.setVariableInternal(function.args[index].name, value);
        else if (function.args == null)
            error("ScriptThread::setArgument: this function/thread has no arguments, but you tried to set one"
                + $" - check {function.getFQFN()}");
        else error($"ScriptThread::setArgument: index {index} out of range <0,{function.args.Count}) for {function.getFQFN()}");
    }

    public void setArgument(int index, string text) => setArgument(index, new ScriptValue(text));

    // The surroundings of expressions.

    public ScriptValue? runFunctionCall(string name, ScriptValue?[]? args, out SVMFunctionCallType callType)
    {
        if (frame?.getFile()?.findFunction(name) is { } function)
        {
            callType = SVMFunctionCallType.ScriptThread;
            addFunctionCall(function, args);
            return null;
        }
        hasCalledOut = true;
        var result = ScriptWorld.current.functions.callFunction(this, name, args, out bool found);
        callType = found ? SVMFunctionCallType.BuiltInFunction : SVMFunctionCallType.Failed;
        if (!found) error($"Function {name} not found!");
        return result;
    }

    public void setVariable(string name, ScriptValue? value) => frame?.setVariableInternal(name, value);
    public ScriptValue? getVariable(string name) => frame?.getVariableInternal(name);

    public ScriptValue? resolveVariable(ScriptValue? value) =>
        value is { type: ValueType.Variable } ? getVariable(value.valueString) : value;

    public void setDelayedReturnTarget(ScriptValue? value) =>
        setReturnTarget(value is { type: ValueType.Variable } ? new NameNode(value.valueString) : new LiteralNode(0));

    internal void setReturnTarget(ASTNode target)
    {
        if (top != null) top.returnTarget = target;
    }

    public void processASTError() =>
        error($"ScriptThread: AST Error caught, please check file {frame?.getFileName()}"
            + $" and function {frame?.getFuncName()}, line number {frame?.currentLine}!");

    // What a thread tells about itself.

    public string getFullThreadDesc() =>
        top == null ? "[EmptyThread]" : $"{top.getFQFN()}::block{top.curBlock} ({top.currentBlock?.shortText})";

    public string getCallStack() =>
        string.Join("<-", Enumerable.Reverse(calls).Select((call, i) => call.getFQFN_WithLineNumber(i == 0 ? 0 : -1)));

    public string getCurrentThreadUniqueIDsString() =>
        $"ThreadID: {uniqueThreadID}" + (top != null ? $" (top call file: {top.getSourceFileUniqueID()})" : "");

    public string getStaticVarsString() => top?.getFile()?.getStaticVarsString() ?? "";

    /// <summary>Where the running thread stands, for messages of those who do not know it.</summary>
    public static string getCurrentThreadInfoIfPossible() => currentThread?.top is { } top ? $"[{top.getFQFN()}]" : "[ERROR]";

    public TestResult assertVariableValue(string name, string val) =>
        assertVariableValue(name, val, x => x.getStringValue() == val, x => x.getStringValue());

    public TestResult assertVariableValue(string name, float val) =>
        assertVariableValue(name, NumberText.of(val),
            x => Math.Abs(x.getFloatValue() - val) <= 0.001f, x => NumberText.of(x.getFloatValue()));

    TestResult assertVariableValue(string name, string expected, Func<ScriptValue, bool> isRight, Func<ScriptValue, string> print)
    {
        if (top?.vars.findVariable(name) is not { } variable)
        {
            error($"AssertVariableValue: - ERROR - not found {name}");
            return TestResult.Error;
        }
        var actual = ScriptAST.resolveNullRref(variable.value);
        if (isRight(actual))
        {
            ScriptWorld.log?.Invoke(ScriptLogLevel.Information, $"AssertVariableValue: - {name} is OK (its {expected})");
            return TestResult.Ok;
        }
        error($"AssertVariableValue: - ERROR - var {name} should be {expected}, it is {print(actual)}");
        return TestResult.Error;
    }

    static void error(string text) => ScriptWorld.log?.Invoke(ScriptLogLevel.Error, text);
    static void warning(string text) => ScriptWorld.log?.Invoke(ScriptLogLevel.Warning, text);
}
