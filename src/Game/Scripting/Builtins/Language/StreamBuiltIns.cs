/*
 * Lets scripts create a binary stream in memory, write numbers and texts to it, move its position
 * and read values back. Write and Read build the rows: they unwrap the stream from the first
 * argument and attach the shared checks. The bytes and the position live in the stream object, so
 * a script must read values in the order and kinds in which it wrote them.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>Bytes in memory that scripts write and read back.</summary>
static class StreamBuiltIns
{
    /// <summary>
    /// The ?. makes this hold for a null first argument too, so Write and Read need no separate
    /// check for it.
    /// </summary>
    static readonly Fault NoStream = new(a => a[0]?.binaryStream == null);

    /// <summary>
    /// Integers come back to the script as floats, which are exact only up to 16,777,216: a written
    /// 16,777,217 reads back as 16,777,216.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Gives("createBinaryStream()", _ => new ScriptValue(new ScriptBinaryStream())),
        Write("writeByte(stream, number)", "byte", (stream, value) => stream.WriteByte(value.getIntValue())),
        Write("writeInt(stream, number)", "va", (stream, value) => stream.WriteInt(value.getIntValue())),
        Write("writeFloat(stream, number)", "va", (stream, value) => stream.WriteFloat(value.getFloatValue())),
        Write("writeStr(stream, text)", "va", (stream, value) => stream.WriteStr(value.getStringValue())),
        Write("seek(stream, position)", "va", (stream, value) => stream.seek(value.getIntValue())),
        Read("readByte(stream)", stream => new((float)stream.ReadByte())),
        Read("readInt(stream)", stream => new((float)stream.ReadInt())),
        Read("readFloat(stream)", stream => new(stream.ReadFloat())),
        Read("readStr(stream)", stream => new(stream.ReadStr())),
        Gives("getPosition(streamOrObject)", getPosition).Warns(Absent(0), "requires one argument (stream or transform)"),

        Inert("udpSendTo").Warns(NotExactly(1) | NoStream, "requires argument (stream)")
            .Warns(FewerThan(3), "requires 3 arguments (stream,ip,port)"),
    ];

    static BuiltIn Write(string signature, string what, Action<ScriptBinaryStream, ScriptValue> write) =>
        Does(signature, a => write(a[0].binaryStream, a[1]))
            .Warns(NotExactly(2) | Absent(1) | NoStream, $"requires two arguments (stream and {what})");

    static BuiltIn Read(string signature, Func<ScriptBinaryStream, ScriptValue> read) =>
        Gives(signature, a => read(a[0].binaryStream)).Warns(NotExactly(1) | NoStream, "requires argument (stream)");

    /// <summary>
    /// A stream gives its position as a number and a scene object gives its place; any other value
    /// gives null.
    /// </summary>
    static ScriptValue getPosition(Arguments a)
    {
        if (a[0].isBinaryStream()) return new((float)a[0].getStreamPosition());
        return a.sceneObject(0) ? new(a.place(0)) : null;
    }
}
