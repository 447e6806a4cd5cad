/*
 * Works out a binary operator over two subtrees and gives the result as an Operand. Two plain
 * numbers take a short path in evaluate for the commonest operators; other cases go to calculate,
 * which applies the rules kept in Operand. When the right side has effects, evaluateInTurn settles
 * the order of the two sides first and then uses calculate as well.
 */
using System.Runtime.CompilerServices;

namespace Pellan.Script;

/// <summary>Arithmetic, comparison, and the two logical operators, whose sides are both worked out always.</summary>
sealed class OperatorNode : ASTNode
{
    readonly ASTNode left, right;
    readonly bool rightHasEffects;

    public OperatorNode(LexemType type, ASTNode left, ASTNode right) : base(type, left, right)
    {
        (this.left, this.right) = (left, right);
        rightHasEffects = right.hasEffects;
    }

    internal override Operand evaluate(ScriptThreadCall call)
    {
        if (rightHasEffects) return evaluateInTurn(call);
        var a = left.read(call);
        var b = right.read(call);
        // A missing side is no plain number either, so it gets to calculate instead of passing for
        // 0 here.
        if (!a.isNumber || !b.isNumber) return calculate(a, b);
        float result;
        switch (type)
        {
            case LexemType.Operation_Add: result = a.number + b.number; break;
            case LexemType.Operation_Sub: result = a.number - b.number; break;
            case LexemType.Operation_Mul: result = a.number * b.number; break;
            case LexemType.Operation_Less: result = a.number < b.number ? 1 : 0; break;
            case LexemType.Operation_More: result = a.number > b.number ? 1 : 0; break;
            default: return calculate(a, b);
        }
        return new Operand(result);
    }

    /// <summary>A name is looked up when both sides are done: a + (a = 5) is 10.</summary>
    Operand evaluateInTurn(ScriptThreadCall call)
    {
        var a = left is NameNode ? default : left.evaluate(call);
        // The right side may append to the very text held in a; once marked as shared it stays as
        // it was read.
        a.keep();
        var b = right.evaluate(call);
        return calculate(left is NameNode name ? name.evaluate(call) : a, b);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    Operand calculate(Operand a, Operand b)
    {
        // Has to come before orZero, after which a missing side can't be told from the number 0.
        if (a.isMissing && b.isMissing && type is LexemType.Operation_Equals or LexemType.Operation_NotEquals)
            return new(type == LexemType.Operation_Equals);
        (a, b) = (a.orZero, b.orZero);
        // More and MoreEq swap the sides, as a > b is b < a. Both logical operators use & and |,
        // since their sides are done by now.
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
