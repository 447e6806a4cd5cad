using System.Runtime.CompilerServices;

namespace Pellan.Script;

/// <summary>A node of an expression's tree. Each kind knows how to work itself out.</summary>
public abstract class ASTNode(LexemType type, params ASTNode[] children)
{
    public LexemType type { get; } = type;
    public ASTNode[] children { get; } = children;

    /// <summary>The node's value within a call, with names replaced by what they hold.</summary>
    internal abstract Operand evaluate(ScriptThreadCall call);

    /// <summary>The same, without the detour for the two kinds that most operands are.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal Operand read(ScriptThreadCall call) =>
        this is NameNode name ? name.evaluate(call) : this is LiteralNode literal ? literal.value : evaluate(call);

    /// <summary>True when working this out can change variables.</summary>
    internal virtual bool hasEffects => children.Any(x => x.hasEffects);

    /// <summary>Ties names and calls to the function that the node stands in.</summary>
    internal virtual void link(ScriptFunction function)
    {
        foreach (var child in children) child.link(function);
    }

    internal int count => 1 + children.Sum(x => x.count);
}
