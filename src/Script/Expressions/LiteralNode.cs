namespace Pellan.Script;

/// <summary>A number or a quoted text.</summary>
sealed class LiteralNode : ASTNode
{
    readonly Operand literal;

    public LiteralNode(float number) : base(LexemType.Number) => literal = new Operand(number);
    public LiteralNode(string text) : base(LexemType.QuotedText) => literal = new Operand(new ScriptValue(text) { isLiteral = true });

    internal override Operand evaluate(ASTInput input) => literal;
}
