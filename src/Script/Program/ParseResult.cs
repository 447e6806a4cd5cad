namespace Pellan.Script;

public enum ParseResult
{
    Ok,
    GenericError,
    NotSet,
    MissingClosingCurlyBrace,
    MissingOpenCurlyBrace,
    EndOfFileInsideQuote,
    EnumHeaderMissingBrace,
    UnexpectedEndOfFileInEnum,
}
