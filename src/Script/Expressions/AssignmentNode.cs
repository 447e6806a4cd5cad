namespace Pellan.Script;

/// <summary>= and its forms that calculate first.</summary>
sealed class AssignmentNode : ASTNode
{
    readonly ASTNode left, right;
    readonly NameNode target;

    public AssignmentNode(LexemType type, ASTNode left, ASTNode right) : base(type, left, right)
    {
        (this.left, this.right) = (left, right);
        target = left as NameNode ?? new NameNode("");      // what has no name goes to the variable without a name
    }

    internal override Operand evaluate(ScriptThreadCall call)
    {
        if (!ReferenceEquals(left, target)) left.evaluate(call);
        if (type != LexemType.Operation_Set) return target.change(call, type, right.read(call).orZero);
        if (right is CallNode function) return setResult(call, function);
        var value = right.read(call);
        target.set(call, value);
        return value;
    }

    Operand setResult(ScriptThreadCall call, CallNode function)
    {
        var result = function.evaluate(call, out var callType);
        if (callType != SVMFunctionCallType.ScriptThread)
        {
            target.set(call, result);
            return result;
        }
        // The called function will deliver its value when it returns.
        if (call.thread != null) call.thread.setReturnTarget(left);
        else call.surroundings.setDelayedReturnTarget(target.asVariable(call.surroundings));
        return Operand.Missing;
    }
}
