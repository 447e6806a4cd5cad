namespace Pellan.Script;

/// <summary>A named variable. A number stays a plain number until the game asks for the value.</summary>
public sealed class ASTVariableValue
{
    ScriptValue? held = Operand.Missing.value;      // null for a plain number, as in an operand
    internal float number;

    public string name { get; internal set; } = "";

    public ScriptValue? value
    {
        get
        {
            var given = new Operand(held, number).toValue();
            // What the game holds and what scripts read from here on is one and the same object.
            if (given != null) held = given;
            return given;
        }
        set => (held, number) = Operand.of(value);
    }

    internal bool isNumber => held is null;

    internal Operand read() => held is { type: ValueType.Float } ? new Operand(held.valueFloat) : new Operand(held, number);

    internal void store(Operand given)
    {
        number = given.number;
        if (ReferenceEquals(held, given.value)) return;
        held = given.value;
        if (held is null) return;
        held.shared |= held.stored;
        held.stored = true;
    }

    internal void clear() => held = Operand.Missing.value;
}
