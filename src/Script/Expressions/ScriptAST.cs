namespace Pellan.Script;

/// <summary>A parsed expression: built once, evaluated any number of times.</summary>
public sealed class ScriptAST(ASTNode root)
{
    /// <summary>Stands for a missing operand. Nobody changes it.</summary>
    public static readonly ScriptValue NullVariable = new(0f);

    public ASTNode root { get; } = root;

    /// <summary>The value; for a bare name a Variable value that the input resolves.</summary>
    public ScriptValue? evaluateAST(ASTInput input) =>
        root is NameNode name
            ? name.asVariable(input)
            : root.evaluate((input as ScriptThread)?.frame ?? new ScriptThreadCall(input)).toValue();

    public static ScriptValue resolveNullRref(ScriptValue? value) => value ?? NullVariable;
}
