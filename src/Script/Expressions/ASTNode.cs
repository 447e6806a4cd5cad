using System.Runtime.CompilerServices;

namespace Pellan.Script;

/// <summary>A node of an expression's tree. Each kind knows how to work itself out.</summary>
public abstract class ASTNode
{
    public readonly LexemType type;
    public readonly ASTNode[] children;

    /// <summary>True when working this out can change variables.</summary>
    internal readonly bool hasEffects;
    /// <summary>Nodes of the whole tree below here, this one included.</summary>
    internal readonly int count = 1;

    protected ASTNode(LexemType type, params ASTNode[] children)
    {
        (this.type, this.children) = (type, children);
        hasEffects = type == LexemType.FunctionCall || isAssignment(type);
        foreach (var child in children)
        {
            hasEffects |= child.hasEffects;
            count += child.count;
        }
    }

    /// <summary>The node's value within a call, with names replaced by what they hold.</summary>
    internal abstract Operand evaluate(ScriptThreadCall call);

    /// <summary>The same, without the detour for the two kinds that most operands are.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal Operand read(ScriptThreadCall call) =>
        this is NameNode name ? name.evaluate(call) : this is LiteralNode literal ? literal.value : evaluate(call);

    internal static bool isAssignment(LexemType type) =>
        type is LexemType.Operation_Set or LexemType.Operation_AddTo or LexemType.Operation_SubTo
            or LexemType.Operation_MulTo or LexemType.Operation_DivTo;

    /// <summary>Ties names and calls to the function that the node stands in.</summary>
    internal virtual void link(ScriptFunction function)
    {
        foreach (var child in children) child.link(function);
    }
}
