/*
 * Gives scripts a byte stream in memory, with functions to write, read and move within it. Write
 * and Read wrap a single stream operation each in the checks it needs, so the operations in the
 * table can use the stream directly. getPosition stands apart, since it also takes things that
 * have a place in the world.
 */
namespace Pellan.Game;

// Bytes in memory that scripts write and read back.
public static partial class FunctionAccessors
{
    /// <summary>
    /// Script numbers are floats, so bytes and integers are cast on the way out. Above 16,777,216 a
    /// float can't hold every integer: 16,777,217 read by readInt arrives as 16,777,216.
    /// </summary>
    static FunctionAccessor[] streams =>
    [
        new("createBinaryStream", (_, _) => new ScriptValue(new ScriptBinaryStream())),
        Write("writeByte", "byte", (stream, value) => stream.WriteByte(value.getIntValue())),
        Write("writeInt", "va", (stream, value) => stream.WriteInt(value.getIntValue())),
        Write("writeFloat", "va", (stream, value) => stream.WriteFloat(value.getFloatValue())),
        Write("writeStr", "va", (stream, value) => stream.WriteStr(value.getStringValue())),
        Write("seek", "va", (stream, value) => stream.seek(value.getIntValue())),
        Read("readByte", stream => new ScriptValue((float)stream.ReadByte())),
        Read("readInt", stream => new ScriptValue((float)stream.ReadInt())),
        Read("readFloat", stream => new ScriptValue(stream.ReadFloat())),
        Read("readStr", stream => new ScriptValue(stream.ReadStr())),
        Checked("getPosition", (_, args) => PositionOf(args[0]),
            (FewerThan(1), "requires one argument (stream or transform)"), (Absent(0), "requires one argument (stream or transform)")),
    ];

    /// <summary>
    /// True for a null argument too. It reads args[0], so a test of the count has to come before
    /// it.
    /// </summary>
    static bool IsNoStream(ScriptValue[] args) => args[0]?.binaryStream == null;

    static FunctionAccessor Write(string name, string what, Action<ScriptBinaryStream, ScriptValue> write)
    {
        // One text serves all three checks, so the script's author sees the same message whichever
        // argument is wrong.
        string problem = $"requires two arguments (stream and {what})";
        return Checked(name, (_, args) =>
        {
            write(args[0].binaryStream, args[1]);
            return null;
        }, (NotExactly(2), problem), (Absent(1), problem), (IsNoStream, problem));
    }

    static FunctionAccessor Read(string name, Func<ScriptBinaryStream, ScriptValue> read) =>
        Checked(name, (_, args) => read(args[0].binaryStream),
            (NotExactly(1), "requires argument (stream)"), (IsNoStream, "requires argument (stream)"));

    /// <summary>
    /// The kind of result follows the argument: a number for a stream, a vector for an object with
    /// a position, and null for anything else.
    /// </summary>
    static ScriptValue PositionOf(ScriptValue value)
    {
        if (value.isBinaryStream()) return new ScriptValue((float)value.getStreamPosition());
        return value.handle != null && value.handle.tryGetPosition(out var position) ? new ScriptValue(position) : null;
    }
}
