namespace Pellan.Script;

/// <summary>A named variable. A number stays a plain number until the game asks for the value.</summary>
public sealed class ASTVariableValue
{
    internal Operand content = Operand.Missing;

    public string name { get; internal set; } = "";

    public ScriptValue? value
    {
        get
        {
            var given = content.toValue();
            // What the game holds and what scripts read from here on is one and the same object.
            if (given != null && !ReferenceEquals(given, content.value)) content = new Operand(given);
            return given;
        }
        set
        {
            if (value != null) value.shared = true;
            content = value == null ? Operand.Missing : new Operand(value);
        }
    }

    internal Operand read()
    {
        var it = content;
        return it.value is { type: ValueType.Float } boxed ? new Operand(boxed.valueFloat) : it;
    }

    internal void store(Operand given)
    {
        if (given.value is { } held && !ReferenceEquals(held, content.value))
        {
            held.shared |= held.stored;
            held.stored = true;
        }
        content = given;
    }
}
