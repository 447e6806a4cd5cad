namespace Pellan.Script;

/// <summary>What a piece of an expression is, and what a node of its tree does.</summary>
public enum LexemType
{
    Bad,
    Number,
    Operation_AddTo,
    Operation_Add,
    Operation_SubTo,
    Operation_Sub,
    Operation_MulTo,
    Operation_Mul,
    Operation_DivTo,
    Operation_Div,
    Operation_Equals,
    Operation_Set,
    Brace_Open,
    Brace_Close,
    Text,
    FunctionCall,
    Comma,
    QuotedText,
    Operation_Less,
    Operation_More,
    Operation_LessEq,
    Operation_MoreEq,
    Operation_And,
    Operation_Or,
    Operation_NotEquals,
}
