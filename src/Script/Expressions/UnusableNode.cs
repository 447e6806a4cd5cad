namespace Pellan.Script;

/// <summary>
/// A comma or closing parenthesis where no expression can have one. Members of enumerations look like that and are never evaluated.
/// </summary>
sealed class UnusableNode(LexemType type) : ASTNode(type)
{
    internal override Operand evaluate(ScriptThreadCall call)
    {
        call.surroundings.processASTError();
        ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"TODO - {type}");
        return Operand.Missing;
    }
}
