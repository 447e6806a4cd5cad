/*
 * Wraps the constant once, so evaluation allocates nothing; isLiteral makes NameNode copy the text
 * before appending to it.
 */
namespace Pellan.Script;

/// <summary>A number or a quoted text.</summary>
sealed class LiteralNode : ASTNode
{
    internal readonly Operand value;

    public LiteralNode(float number) : base(LexemType.Number) => value = new Operand(number);
    public LiteralNode(string text) : base(LexemType.QuotedText) => value = new Operand(new ScriptValue(text) { isLiteral = true });

    internal override Operand evaluate(ScriptThreadCall call) => value;
}
