namespace Pellan.Script;

// One step of a thread, and what all steps of a frame share.
public partial class ScriptThread
{
    const int CharactersPerWork = 128;

    static int depth, nestedSteps;
    static bool hasLeftGame;        // somebody has, in this frame

    string? failure;
    internal bool hasCalledOut;     // the game has had its hands on this thread since it was last looked at

    /// <summary>The thread that is being stepped.</summary>
    public static ScriptThread? currentThread { get; private set; }

    /// <summary>What threads may still do in this frame.</summary>
    internal static int workLeft = ScriptLimits.WorkPerFrame;

    internal static void beginFrame() => (workLeft, nestedSteps, hasLeftGame) = (ScriptLimits.WorkPerFrame, 0, false);

    /// <summary>
    /// Counts what the game does for the running thread as so many ordinary statements. When the frame is full, the thread finishes
    /// its statement and goes on in the next frame.
    /// </summary>
    public static void charge(int work)
    {
        if (currentThread == null) return;
        workLeft = Math.Max(0, workLeft - work);
        currentThread.hasCalledOut = true;
    }

    /// <summary>
    /// For what reaches beyond the game, as a page in the browser does. The running thread goes on in the next frame. A second time in
    /// one frame is as much work as there is room for.
    /// </summary>
    public static void chargeFrame()
    {
        if (hasLeftGame) charge(ScriptLimits.WorkPerFrame);
        else if (currentThread != null)
        {
            hasLeftGame = currentThread.hasCalledOut = true;
            currentThread.curDelayFrames = Math.Max(1, currentThread.curDelayFrames);
        }
    }

    /// <summary>Ends the running thread, because it has used up what a script may use.</summary>
    public static void fail(string reason)
    {
        if (currentThread == null)
        {
            error($"Script: {reason}");
            return;
        }
        currentThread.failure ??= reason;
        currentThread.hasCalledOut = true;
    }

    /// <summary>One step: goes on with the thread unless it waits.</summary>
    public void updateThread(float dt)
    {
        if (isHeldUp(dt) || !mayStep()) return;
        var (former, formerTexts) = (currentThread, TextBudget.moved);
        currentThread = this;
        depth++;
        TextBudget.moved = 0;
        long allocated = GC.GetAllocatedBytesForCurrentThread();
        try
        {
            runBlocks();
        }
        catch (Exception e)
        {
            failure = $"{e.Message} ({e.GetType().Name})";
        }
        if (!MemoryBudget.allows(GC.GetAllocatedBytesForCurrentThread() - allocated))
            failure ??= $"scripts keep more than {ScriptLimits.KeptBytes >> 20} MB";
        if (failure != null)
        {
            error($"Script thread ended: {failure} Check {getCallStack()}!");
            failure = null;
            forceStop();
        }
        running = null;
        workLeft -= TextBudget.moved / CharactersPerWork;
        (currentThread, TextBudget.moved) = (former, formerTexts);
        depth--;
    }

    /// <summary>Counts the waits down. Time beyond a delay is not carried over.</summary>
    bool isHeldUp(float dt)
    {
        if (isBlockedByCurrentDownload()) return true;
        if (waitingForKeyDown != null)
        {
            if (!ScriptWorld.current.keyWentDown(waitingForKeyDown)) return true;
            waitingForKeyDown = null;
        }
        if (waitingFor == EventForThreadToWait.WaitForGameReady)
        {
            if (!ScriptWorld.current.isGameReady) return true;
            waitingFor = EventForThreadToWait.None;
        }
        if (curDelayFrames > 0 && --curDelayFrames > 0) return true;
        if (curDelaySeconds > 0)
        {
            curDelaySeconds -= dt;
            if (curDelaySeconds > 0) return true;
            curDelaySeconds = 0;
        }
        return waitingFor != EventForThreadToWait.None;
    }

    /// <summary>A step inside a step, that is a function that wants its result at once, can set off the next without end.</summary>
    bool mayStep()
    {
        if (workLeft <= 0) return false;
        if (depth == 0) return true;
        if (depth <= ScriptLimits.NestedSteps && ++nestedSteps <= ScriptLimits.NestedStepsPerFrame) return true;
        error($"Too many script functions run inside each other at once. {getFullThreadDesc()} waits for the next frame.");
        return false;
    }

    void runBlocks()
    {
        int passes = 0, work = 0;
        while (top is { } call)
        {
            if (call.isReturning || call.curBlock >= call.blocks.Length)
            {
                finishCurrentCall(call.isReturning ? call.result : Operand.Missing);
                continue;
            }
            if (hasCalledOut && isBlockedByCurrentDownload()) break;
            if (++passes > ScriptLimits.BlocksPerStep)
            {
                ScriptWorld.log?.Invoke(ScriptLogLevel.Error,
                    $"Interrupting thread because of high loop count. Check {getFullThreadDesc()}!");
                break;
            }
            if (hasCalledOut && mustStop() || work >= ScriptLimits.WorkPerStep) break;

            var block = call.blocks[call.curBlock];
            work += block.work;
            if (running != call) running = call;
            switch (block.action)
            {
                case BlockAction.Pass:
                    call.curBlock++;
                    break;
                case BlockAction.Run:
                    block.expression!.evaluate(call);
                    call.curBlock++;
                    break;
                case BlockAction.Test:
                    // A missing value is false.
                    bool holds = block.expression != null && block.expression.evaluate(call).isTrue;
                    call.curBlock = holds ? call.curBlock + 1 : block.target;
                    break;
                case BlockAction.Jump:
                    block.expression?.evaluate(call);
                    call.curBlock = block.target;
                    break;
                case BlockAction.Return:
                    runReturn(call, block);
                    break;
                default:
                    fail($"{block.type} {block.buffer} leads nowhere.");
                    break;
            }
        }
        workLeft -= work;
    }

    /// <summary>Only the game can make a thread wait, and only its functions and the limits can end one.</summary>
    bool mustStop()
    {
        hasCalledOut = false;
        return failure != null || workLeft <= 0 || curDelaySeconds > 0 || curDelayFrames > 0
            || waitingForKeyDown != null || waitingFor != EventForThreadToWait.None;
    }

    void runReturn(ScriptThreadCall call, ScriptBlock block)
    {
        var result = Operand.Missing;
        if (block.expression is CallNode function)
        {
            result = function.evaluate(call, out var callType);
            if (callType == SVMFunctionCallType.ScriptThread && top != null) top.givesCallersResult = true;
        }
        else if (block.expression != null) result = block.expression.evaluate(call);

        if (top == call) finishCurrentCall(result);
        else (call.isReturning, call.result) = (true, result);      // first the functions that were called have to run
    }
}
