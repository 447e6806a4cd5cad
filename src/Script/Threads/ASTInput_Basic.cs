namespace Pellan.Script;

/// <summary>
/// A thread without a script, for single expressions: it has variables of its own, and all calls go to the built-in functions.
/// </summary>
public sealed class ASTInput_Basic : ScriptThread
{
    public ASTInput_Basic() => push(new ScriptThreadCall(this, null));
}
