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

    internal override bool hasEffects => true;

    internal override Operand evaluate(ASTInput input)
    {
        if (!ReferenceEquals(left, target)) left.evaluate(input);
        if (type == LexemType.Operation_Set) return set(input);

        var change = right.evaluate(input).orZero;
        return target.change(input, type, change);
    }

    Operand set(ASTInput input)
    {
        Operand result;
        if (right is CallNode call)
        {
            result = call.evaluate(input, out var callType);
            if (callType == SVMFunctionCallType.ScriptThread)
            {
                // The called function will deliver its value when it returns.
                if (input is ScriptThread thread) thread.setReturnTarget(left);
                else input.setDelayedReturnTarget(target.asVariable(input));
                return Operand.Missing;
            }
        }
        else result = right.evaluate(input);
        target.set(input, result);
        return result;
    }
}
