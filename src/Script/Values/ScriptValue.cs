using System.Buffers;
using System.Globalization;
using System.Numerics;

namespace Pellan.Script;

/// <summary>
/// The one value type of the language. Assignment, arguments and properties share a value, nothing copies it: after b = a
/// a change of b.x is seen in a too. Plain numbers have no value object until the game asks for one (see Operand).
/// </summary>
public sealed class ScriptValue
{
    const int LongestChain = 16, LongestNumber = 1000;

    readonly object? content;           // the handle, thread or stream
    string text = "";
    char[]? growing;                    // a text that is being added to; the string is made when somebody asks for it
    internal int textLength { get; private set; }

    /// <summary>Held by one variable, or by more than that. A text that only one variable holds grows in place.</summary>
    internal bool stored, shared;
    /// <summary>Belongs to a place in a script's text, so it must never change.</summary>
    internal bool isLiteral;

    public readonly ValueType type;
    /// <summary>A String that holds no text at all, such as a download that is not there. It reads like the empty text.</summary>
    public readonly bool lacksText;
    public float valueFloat;
    public Vector3 vec3;
    /// <summary>Resolves the name of a Variable value.</summary>
    public ASTInput? src;

    public ScriptValue() => type = ValueType.Null;
    public ScriptValue(float number) => (type, valueFloat) = (ValueType.Float, number);
    public ScriptValue(bool flag) : this(flag ? 1f : 0f) { }
    public ScriptValue(string? text) : this(ValueType.String, text) { }
    public ScriptValue(ValueType type, string? text)
    {
        this.type = type;
        lacksText = text == null;
        this.text = text ?? "";
        textLength = this.text.Length;
        if (TextBudget.allowsLength(textLength)) TextBudget.spend(textLength);
    }
    public ScriptValue(float x, float y, float z) : this(new Vector3(x, y, z)) { }
    public ScriptValue(Vector3 vector) => (type, vec3) = (ValueType.Vector3, vector);
    public ScriptValue(ScriptThread? thread) => (type, content) = (ValueType.ScriptThread, thread);
    public ScriptValue(ScriptBinaryStream? stream) => (type, content) = (ValueType.BinaryStream, stream);
    public ScriptValue(ScriptHandle? handle) => (type, content) = (ValueType.SVMObject, handle);

    /// <summary>What an SVMObject value points at.</summary>
    public ScriptHandle? handle => content as ScriptHandle;
    public ScriptThread? scriptThread => content as ScriptThread;
    public ScriptBinaryStream? binaryStream => content as ScriptBinaryStream;

    /// <summary>The text of a String value, the name of a Variable value.</summary>
    public string valueString
    {
        get
        {
            if (growing == null || !TextBudget.spend(textLength)) return text;
            text = new string(growing, 0, textLength);
            ArrayPool<char>.Shared.Return(growing);
            growing = null;
            return text;
        }
    }

    public float getFloatValue() => type switch
    {
        ValueType.Float => valueFloat,
        ValueType.String => tryParseNumber(out float number) ? number : 0,
        ValueType.Variable => resolve()?.getFloatValue() ?? 0,
        _ => 0,
    };

    /// <summary>Truncated towards zero. Large numbers stop at the bounds, but infinity has always given the lower one.</summary>
    public int getIntValue() => getFloatValue() switch
    {
        float.NaN => 0,
        float.PositiveInfinity or <= int.MinValue => int.MinValue,
        >= int.MaxValue => int.MaxValue,
        var number => (int)number,
    };

    public string getStringValue() => type switch
    {
        ValueType.Float => NumberText.of(valueFloat),
        ValueType.String => valueString,
        ValueType.SVMObject => $"[Object={handle?.getStringShortName() ?? "GenericSVMObject"}]",
        ValueType.Vector3 => string.Create(CultureInfo.InvariantCulture, $"({vec3.X:0.0}, {vec3.Y:0.0}, {vec3.Z:0.0})"),
        _ => "",
    };

    public static float getFloatSafe(ScriptValue? value, float otherwise) => value?.getFloatValue() ?? otherwise;
    public static int getIntSafe(ScriptValue? value, int otherwise) => value?.getIntValue() ?? otherwise;
    public static string getStringSafe(ScriptValue? value, string otherwise) => value?.getStringValue() ?? otherwise;

    public bool isFalse() => type switch
    {
        ValueType.Float => Operand.isFalse(valueFloat),
        ValueType.String or ValueType.Variable => textLength == 0,
        ValueType.SVMObject => handle == null,
        _ => true,
    };

    public bool isTrue() => !isFalse();

    public static bool isNull(ScriptValue? value) => value == null || value.type == ValueType.Null;
    public bool isNonNumericalString() => type == ValueType.String && !tryParseNumber(out _);
    public string getVariableName() => type == ValueType.Variable ? text : "";
    public bool isVec3() => type == ValueType.Vector3;
    public bool isBinaryStream() => type == ValueType.BinaryStream;

    public Vector3 getVec3() => vec3;

    /// <summary>A vector, or the place of an object in the world, or zero.</summary>
    public Vector3 getVec3OrPosition() => handle != null && handle.tryGetPosition(out var position) ? position : vec3;

    /// <summary>True when there is no value to read a place from.</summary>
    public static bool resolveVec3(ScriptValue? value, out Vector3 position)
    {
        position = value?.getVec3OrPosition() ?? Vector3.Zero;
        return value == null;
    }

    public void setX(float f) { if (isVec3()) vec3.X = f; }
    public void setY(float f) { if (isVec3()) vec3.Y = f; }
    public void setZ(float f) { if (isVec3()) vec3.Z = f; }

    /// <summary>Adds to a number, or appends the digits to a text, for everybody who holds this value.</summary>
    public void addToValue(int n)
    {
        if (type == ValueType.Float) valueFloat += n;
        else if (type == ValueType.String) append(n.ToString(CultureInfo.InvariantCulture));
        else ScriptWorld.log?.Invoke(ScriptLogLevel.Warning, $"addToValue: not handled for {type}");
    }

    public ScriptBinaryStream? getBinaryStream() => binaryStream;
    public int getStreamSize() => binaryStream?.getSize() ?? 0;
    public int getStreamPosition() => binaryStream?.getPosition() ?? 0;

    public bool isArray() => handle?.array != null;
    public int getArraySize() => handle?.array?.Count ?? 0;

    public ScriptValue? getArrayElement(int i)
    {
        var array = handle?.array;
        return array != null && (uint)i < (uint)array.Count ? array[i] : null;
    }

    /// <summary>The name under which a function is remembered for later: a bare name means the file that the thread runs in.</summary>
    public string getFullFunctionName(ScriptThread? thread)
    {
        string name = getStringValue();
        if (name == "" || name.Contains("::")) return name;
        return $"{thread?.getTopCall()?.getFileName()}::{name}";
    }

    /// <summary>Equality as scripts see it: a Float 1 or 0.</summary>
    public static ScriptValue myEquals(ScriptValue? a, ScriptValue? b) => new(Operand.equal(Operand.of(a).orZero, Operand.of(b).orZero));

    public override string ToString() =>
        type is ValueType.Float or ValueType.String or ValueType.Vector3
            ? $"ScriptValue[{type},{getStringValue()}]"
            : $"ScriptValue[{type}]";

    /// <summary>Adds to a String in place. Nothing happens beyond the longest text that scripts may make.</summary>
    internal void append(Operand more)
    {
        if (more.isNumber)
        {
            makeRoom(NumberText.Longest);
            add(NumberText.write(more.number, growing.AsSpan(textLength)).Length);
        }
        else append(more.value!.getStringValue());
    }

    void append(string more)
    {
        if (!TextBudget.allowsLength(textLength + more.Length)) return;
        makeRoom(more.Length);
        more.CopyTo(growing.AsSpan(textLength));
        add(more.Length);
    }

    void add(int length)
    {
        if (TextBudget.allowsLength(textLength + length) && TextBudget.spend(length)) textLength += length;
    }

    void makeRoom(int length)
    {
        if (growing != null && textLength + length <= growing.Length) return;
        var longer = ArrayPool<char>.Shared.Rent(Math.Max(textLength + length, growing?.Length * 2 ?? 32));
        if (growing == null) text.CopyTo(longer);
        else
        {
            growing.AsSpan(0, textLength).CopyTo(longer);
            ArrayPool<char>.Shared.Return(growing);
        }
        growing = longer;
    }

    /// <summary>What a Variable value stands for in the end. One can stand for another, and "static_var a = a;" for itself.</summary>
    ScriptValue? resolve()
    {
        var value = this;
        for (int i = 0; i < LongestChain; i++)
        {
            value = value.src?.getVariable(value.text);
            if (value is not { type: ValueType.Variable }) return value;
        }
        return null;
    }

    bool tryParseNumber(out float number)
    {
        number = 0;
        return textLength <= LongestNumber && float.TryParse(valueString, NumberStyles.Float, CultureInfo.InvariantCulture, out number);
    }
}
