namespace Pellan.Script;

/// <summary>Arithmetic, comparison, and the two logical operators, whose sides are both worked out always.</summary>
sealed class OperatorNode : ASTNode
{
    readonly ASTNode left, right;
    readonly bool readsNameLast, rightHasEffects;

    public OperatorNode(LexemType type, ASTNode left, ASTNode right) : base(type, left, right)
    {
        (this.left, this.right) = (left, right);
        rightHasEffects = right.hasEffects;
        // A name is looked up when both sides are done: a + (a = 5) is 10.
        readsNameLast = rightHasEffects && left is NameNode;
    }

    internal override Operand evaluate(ASTInput input)
    {
        Operand a = default, b;
        if (!readsNameLast) a = left.evaluate(input);
        if (rightHasEffects) a.keep();
        b = right.evaluate(input);
        if (readsNameLast) a = left.evaluate(input);

        if (a.isNumber && b.isNumber)
            switch (type)
            {
                case LexemType.Operation_Add: return new(a.number + b.number);
                case LexemType.Operation_Sub: return new(a.number - b.number);
                case LexemType.Operation_Mul: return new(a.number * b.number);
                case LexemType.Operation_Less: return new(a.number < b.number);
                case LexemType.Operation_More: return new(a.number > b.number);
            }
        return calculate(a, b);
    }

    Operand calculate(Operand a, Operand b)
    {
        if (a.isMissing && b.isMissing && type is LexemType.Operation_Equals or LexemType.Operation_NotEquals)
            return new(type == LexemType.Operation_Equals);
        (a, b) = (a.orZero, b.orZero);
        return type switch
        {
            LexemType.Operation_Add => Operand.add(a, b),
            LexemType.Operation_Sub => Operand.subtract(a, b),
            LexemType.Operation_Mul => Operand.multiply(a, b),
            LexemType.Operation_Div => Operand.divide(a, b),
            LexemType.Operation_Less => new(Operand.less(a, b)),
            LexemType.Operation_More => new(Operand.less(b, a)),
            LexemType.Operation_LessEq => new(Operand.lessOrEqual(a, b)),
            LexemType.Operation_MoreEq => new(Operand.lessOrEqual(b, a)),
            LexemType.Operation_Equals => new(Operand.equal(a, b)),
            LexemType.Operation_NotEquals => new(!Operand.equal(a, b)),
            LexemType.Operation_And => new(a.isTrue & b.isTrue),
            _ => new(a.isTrue | b.isTrue),
        };
    }
}
