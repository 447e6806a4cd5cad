namespace Pellan.Script;

/// <summary>A node of an expression's tree. Each kind knows how to work itself out.</summary>
public abstract class ASTNode(LexemType type, params ASTNode[] children)
{
    public LexemType type { get; } = type;
    public ASTNode[] children { get; } = children;

    /// <summary>The node's value, with names replaced by what they hold.</summary>
    internal abstract Operand evaluate(ASTInput input);

    /// <summary>The value as the game gets it.</summary>
    internal virtual ScriptValue? evaluateForGame(ASTInput input) => evaluate(input).toValue();

    /// <summary>True when working this out can change variables.</summary>
    internal virtual bool hasEffects => children.Any(x => x.hasEffects);

    /// <summary>Ties names and calls to the function that the node stands in.</summary>
    internal virtual void link(ScriptFunction function)
    {
        foreach (var child in children) child.link(function);
    }

    internal int count => 1 + children.Sum(x => x.count);
}
