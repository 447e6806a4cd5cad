/*
 * Scripts write and read through one memory stream with a single position, so a script has to seek
 * back before it reads what it wrote. Every write first asks hasRoomFor, which keeps the size
 * limit and charges the running thread for growth. The reads go through unread and read, which
 * turn a shortage into a warning and a zero or shortened result instead of an exception.
 */
using System.Text;

namespace Pellan.Script;

/// <summary>Bytes in memory that scripts write and read back, lowest byte first. Texts are ASCII and end with a 0.</summary>
public sealed class ScriptBinaryStream
{
    const int BytesPerWork = 32;

    readonly MemoryStream ms = new();
    readonly BinaryWriter bw;

    public ScriptBinaryStream() => bw = new BinaryWriter(ms, Encoding.ASCII);

    public void WriteByte(int v) { if (hasRoomFor(1)) bw.Write((byte)v); }
    public void WriteInt(int v) { if (hasRoomFor(4)) bw.Write(v); }
    public void WriteFloat(float v) { if (hasRoomFor(4)) bw.Write(v); }
    public void WriteU16(ushort v) { if (hasRoomFor(2)) bw.Write(v); }
    public void WriteU32(uint v) { if (hasRoomFor(4)) bw.Write(v); }

    public void WriteStr(string s)
    {
        // Room is asked once for the text and its 0, so a text is written whole or not at all. One
        // byte per char, with '?' beyond ASCII, keeps that count exact.
        if (!hasRoomFor(s.Length + 1)) return;
        foreach (char c in s) ms.WriteByte(c < 128 ? (byte)c : (byte)'?');
        ms.WriteByte(0);
    }

    public int ReadByte() => read(1) is [var b] ? b : 0;
    /// <summary>
    /// With 3 bytes left this gives 0 and skips them, since read moves to the end.
    /// </summary>
    public int ReadInt() => read(4) is { Length: 4 } bytes ? BitConverter.ToInt32(bytes) : 0;
    public float ReadFloat() => read(4) is { Length: 4 } bytes ? BitConverter.ToSingle(bytes) : 0;

    /// <summary>The text up to the next 0, or with a warning up to the end.</summary>
    public string ReadStr()
    {
        var rest = unread;
        int length = rest.IndexOf((byte)0);
        // Asking for one byte more than is left makes read warn and move to the end; the text
        // still comes from rest.
        if (length < 0) read(length = rest.Length, 1);
        else ms.Position += length + 1;
        return string.Create(length, rest[..length], static (text, bytes) =>
        {
            for (int i = 0; i < text.Length; i++) text[i] = bytes[i] < 128 ? (char)bytes[i] : '?';
        });
    }

    public int getSize() => (int)ms.Length;
    public int getPosition() => (int)ms.Position;
    public MemoryStream getMemoryStream() => ms;

    public void seek(int p)
    {
        // A place past the end is accepted: a write there fills the gap with zeros, a read warns
        // and returns to the end.
        if (p >= 0) ms.Position = p;
        else ScriptWorld.log?.Invoke(ScriptLogLevel.Warning, $"ScriptBinaryStream: cannot seek to {p}");
    }

    /// <summary>
    /// A view into the stream's own buffer, to be used before the next write, which may replace
    /// that buffer.
    /// </summary>
    ReadOnlySpan<byte> unread =>
        ms.Position < ms.Length ? ms.GetBuffer().AsSpan((int)ms.Position, (int)(ms.Length - ms.Position)) : default;

    /// <summary>The next bytes. Where fewer are left there is a warning, nothing to read, and the position is the end.</summary>
    ReadOnlySpan<byte> read(int count, int beyond = 0)
    {
        var rest = unread;
        if (count + beyond <= rest.Length)
        {
            ms.Position += count;
            return rest[..count];
        }
        ScriptWorld.log?.Invoke(ScriptLogLevel.Warning, $"ScriptBinaryStream: read past the end, at {ms.Position} of {ms.Length}");
        ms.Position = ms.Length;
        return default;
    }

    bool hasRoomFor(int count)
    {
        if (ms.Position + count <= ScriptLimits.StreamBytes)
        {
            // Only growth counts, any gap included: at position 100 of 10 bytes, 4 more make 94,
            // so 2 work. Overwriting costs 0.
            ScriptThread.charge((int)Math.Max(0, ms.Position + count - ms.Length) / BytesPerWork);
            return true;
        }
        ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"ScriptBinaryStream: a stream may have {ScriptLimits.StreamBytes} bytes");
        return false;
    }
}
