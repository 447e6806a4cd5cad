namespace Pellan.Script;

/// <summary>Ends the parse of a file. Whatever there is to say has been logged already.</summary>
public sealed class ScriptParseException : Exception;
