namespace Pellan.Script;

public enum BlockType
{
    Unknown,
    Bracket_Curly_Open,
    Bracket_Curly_Close,
    Operand,
    Operand_FunctionHeader,
    Operand_If,
    Operand_While,
    Operand_For,
    Operand_Else,
    Operand_ElseIf,
    Operand_Generic,
    Operand_StaticVariable,
    Operand_Return,
    Label,
    Operand_Goto,
    EnumHeader,
    Break,
    Continue,
}
