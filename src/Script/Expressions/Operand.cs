using System.Numerics;

namespace Pellan.Script;

/// <summary>
/// What an expression gives while it is being worked out: a plain number, for which no object is made, a value, or nothing.
/// The rules of the operators stand here.
/// </summary>
readonly struct Operand
{
    static readonly ScriptValue nothing = new();

    /// <summary>Null for a plain number, so that the usual case is also the cheapest to test.</summary>
    public readonly ScriptValue? value;

    // The number, in a field as wide as a register: a narrower one would go through memory with each returned operand.
    readonly long bits;

    public Operand(float number) => bits = BitConverter.SingleToUInt32Bits(number);
    public Operand(bool truth) : this(truth ? 1f : 0f) { }
    public Operand(ScriptValue value) => this.value = value;
    public Operand(ScriptValue? value, float number) : this(number) => this.value = value;

    public float number => BitConverter.UInt32BitsToSingle((uint)bits);

    public static Operand Missing => new(nothing);

    public void Deconstruct(out ScriptValue? value, out float number) => (value, number) = (this.value, this.number);

    /// <summary>A value that comes from the game, which may hold it too.</summary>
    public static Operand of(ScriptValue? value)
    {
        if (value == null) return Missing;
        if (value.type == ValueType.Float) return new(value.valueFloat);
        value.shared = true;
        return new(value);
    }

    public bool isNumber => value is null;
    public bool isMissing => ReferenceEquals(value, nothing);

    /// <summary>Nothing counts as the number 0 in most operations.</summary>
    public Operand orZero => isMissing ? default : this;

    public bool isTrue => value is null ? !isFalse(number) : value.isTrue();
    public static bool isFalse(float number) => Math.Abs((double)number) < 0.0001;

    /// <summary>A value for the game to keep, shared from then on; numbers and literals get an object of their own.</summary>
    public ScriptValue? toValue()
    {
        if (value is null) return new ScriptValue(number);
        if (isMissing) return null;
        if (value.isLiteral) return new ScriptValue(value.valueString);
        value.shared = true;
        TextBudget.spend(value.textLength);
        return value;
    }

    /// <summary>Something else runs before this is used: a text must not grow meanwhile.</summary>
    public void keep()
    {
        if (value is not null) value.shared = true;
    }

    public float asNumber => value is null ? number : value.getFloatValue();
    bool isText => value is { type: ValueType.String };
    bool isObject => value is { type: ValueType.SVMObject };
    bool isVector => value is { type: ValueType.Vector3 };

    public static Operand add(Operand a, Operand b)
    {
        if (a.isNumber && b.isNumber) return new(a.number + b.number);
        if (a.isMissing) return b.isText ? join("NULL", b.value!.valueString) : b;
        if (b.isMissing) return a.isText ? join(a.value!.valueString, "NULL") : a;
        if (a.isText || b.isText)
        {
            Span<char> left = stackalloc char[NumberText.Longest], right = stackalloc char[NumberText.Longest];
            return join(a.textIn(left), b.textIn(right));
        }
        if (a.isVector && b.isVector) return new(new ScriptValue(a.value!.vec3 + b.value!.vec3));
        return new(a.number + b.number);        // every other kind counts as 0
    }

    public static Operand subtract(Operand a, Operand b) =>
        a.isVector && b.isVector ? new(new ScriptValue(a.value!.vec3 - b.value!.vec3)) : new(a.asNumber - b.asNumber);

    public static Operand multiply(Operand a, Operand b)
    {
        if (a.isVector) return new(new ScriptValue(a.value!.vec3 * b.asNumber));
        if (b.isVector) return new(new ScriptValue(b.value!.vec3 * a.asNumber));
        return new(a.asNumber * b.asNumber);
    }

    public static Operand divide(Operand a, Operand b) =>
        a.isVector ? new(new ScriptValue(a.value!.vec3 / new Vector3(b.asNumber))) : new(a.asNumber / b.asNumber);

    /// <summary>Below, at or above: texts compare by the numbers they hold, vectors and objects as 0.</summary>
    public static bool less(Operand a, Operand b) => a.asNumber < b.asNumber;
    public static bool lessOrEqual(Operand a, Operand b) => a.asNumber <= b.asNumber;

    public static bool equal(Operand a, Operand b)
    {
        if (a.isNumber && b.isNumber) return near(a.number, b.number);
        if (a.isObject || b.isObject) return denoteTheSame(a, b);
        if (a.isText && b.isText || a.isWord || b.isWord)
        {
            Span<char> left = stackalloc char[NumberText.Longest], right = stackalloc char[NumberText.Longest];
            ReadOnlySpan<char> x = a.textIn(left), y = b.textIn(right);
            return x.Length == y.Length && TextBudget.spend(x.Length) && x.SequenceEqual(y);
        }
        return near(a.asNumber, b.asNumber);
    }

    static bool near(float a, float b) => Math.Abs(a - b) < 0.001f;

    bool isWord => value is not null && value.isNonNumericalString();

    /// <summary>Whether an object means what the other side does. A lost one equals Null and 0, a living one no number or text.</summary>
    static bool denoteTheSame(Operand a, Operand b)
    {
        if (!a.isObject) (a, b) = (b, a);
        if (b.isObject) return ScriptHandle.same(a.value!.handle, b.value!.handle);
        return ScriptHandle.same(a.value!.handle, null) && (b.isNumber ? near(b.number, 0) : b.value is { type: ValueType.Null });
    }

    /// <summary>The text of this; digits are written into the buffer.</summary>
    public ReadOnlySpan<char> textIn(Span<char> buffer) => value is null ? NumberText.write(number, buffer) : value.getStringValue();

    static Operand join(ReadOnlySpan<char> a, ReadOnlySpan<char> b) =>
        TextBudget.allowsLength(a.Length + b.Length) ? new(new ScriptValue(string.Concat(a, b))) : Missing;
}
