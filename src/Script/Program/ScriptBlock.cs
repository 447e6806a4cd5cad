namespace Pellan.Script;

/// <summary>A statement, a brace or a label. Control flow is links between the blocks of a function.</summary>
public sealed class ScriptBlock(BlockType type, string text, int line, int level)
{
    const int LongestShortText = 500;

    public int indexInFunction;
    /// <summary>The line where the block ended.</summary>
    public readonly int line = line;
    public BlockType type = type;
    /// <summary>The text without its keyword; the name of a label or of a goto's target.</summary>
    public string buffer = text;
    /// <summary>Depth of braces: inside for an opening brace, outside for a closing one.</summary>
    public readonly int level = level;

    /// <summary>The statement, the condition or the returned value.</summary>
    public ScriptAST? ast;
    public ScriptAST? ast_for_startOperand, ast_for_postOperation;

    /// <summary>If, else-if, while and for: the brace that closes the body.</summary>
    public ScriptBlock? jumpIfFalse;
    /// <summary>Where a goto, break, continue or closing brace leads.</summary>
    public ScriptBlock? alwaysJumpTowards;
    /// <summary>The if or else-if whose body this brace closes.</summary>
    public ScriptBlock? myOwnerIf;

    /// <summary>What running the block means, made of its type and links (see BlockAction).</summary>
    internal BlockAction action;
    internal ASTNode? expression;
    internal int target;
    /// <summary>1 for an ordinary statement, more for very long ones: a frame has room for so much work.</summary>
    internal int work = 1;

    /// <summary>For messages, which come often.</summary>
    internal string shortText => buffer.Length <= LongestShortText ? buffer : buffer[..LongestShortText] + "...";

    public override string ToString() => $"[{type}; {level}] {buffer}";
}
