using NVorbis;

namespace Pellan.Engine;

/// <summary>A sound of one channel. Its length is known at once; the samples are decoded in the background.</summary>
public sealed class SoundClip : EngineObject
{
    /// <summary>Of all channels: twelve minutes of one. A small file from elsewhere can claim to be hours long.</summary>
    const long MostSamples = 32 << 20;

    readonly byte[] encoded;
    bool prepared, backwardPrepared;

    SoundClip(string name, byte[] encoded) => (Name, this.encoded, Length) = (name, encoded, LengthOf(encoded));

    /// <summary>Seconds.</summary>
    public float Length { get; }
    /// <summary>The device's copy, 0 until the samples are decoded.</summary>
    internal uint Buffer { get; private set; }

    /// <summary>The same from its end to its start. It is only made when it is first asked for.</summary>
    internal uint BackwardBuffer
    {
        get
        {
            if (backwardPrepared) return field;
            backwardPrepared = true;
            Background.Run(() => Task.FromResult(DecodeOrSayWhich()), decoded =>
            {
                Array.Reverse(decoded.samples);
                if (this) field = Audio.MakeBuffer(decoded.samples, decoded.rate);
            });
            return field;
        }
    }

    internal static SoundClip Read(string name)
    {
        if (Content.Find("sounds", name) is not { } file) return null;
        var clip = new SoundClip(name, file.ReadBytes());
        if (Audio.IsOpen) clip.Prepare();
        return clip;
    }

    /// <summary>
    /// The first page of a file names its rate, the last one its end. To open a decoder for each sound would hold up the scene.
    /// </summary>
    static float LengthOf(ReadOnlySpan<byte> file)
    {
        int last = file.LastIndexOf("OggS"u8);
        if (last < 0 || !file[29..].StartsWith("vorbis"u8)) throw new InvalidDataException("this is no OGG Vorbis file");
        if (!IsWholeLastPage(file[last..])) throw new InvalidDataException("the file is cut off");
        long samples = BitConverter.ToInt64(file[(last + 6)..]);
        if ((double)samples * file[39] is < 0 or > MostSamples) throw new InvalidDataException("the sound is too long");
        return (float)samples / BitConverter.ToInt32(file[40..]);
    }

    /// <summary>A page's head says whether it is the last one, and ends with the sizes of its parts.</summary>
    static bool IsWholeLastPage(ReadOnlySpan<byte> page)
    {
        const int Head = 27, EndOfStream = 4;
        if (page.Length < Head || (page[5] & EndOfStream) == 0 || page.Length < Head + page[Head - 1]) return false;
        int size = Head + page[Head - 1];
        foreach (byte part in page[Head..size]) size += part;
        return page.Length >= size;
    }

    /// <summary>Decoding takes longer than a frame: this begins while the scene is loading.</summary>
    internal void Prepare()
    {
        if (prepared) return;
        prepared = true;
        Background.Run(() => Task.FromResult(DecodeOrSayWhich()), decoded =>
        {
            if (this) Buffer = Audio.MakeBuffer(decoded.samples, decoded.rate);
        });
    }

    internal override void Remove()
    {
        Audio.Forget(this);
        Audio.DeleteBuffer(Buffer);
        if (backwardPrepared) Audio.DeleteBuffer(BackwardBuffer);
        base.Remove();
    }

    (short[] samples, int rate) DecodeOrSayWhich()
    {
        try { return Decode(); }
        catch (Exception e) { throw new InvalidDataException($"The sound \"{Name}\" cannot be read", e); }
    }

    (short[] samples, int rate) Decode()
    {
        using var file = new VorbisReader(new MemoryStream(encoded));
        var samples = new float[Math.Min(file.TotalSamples * file.Channels, MostSamples)];
        int count = 0;
        for (int read; count < samples.Length && (read = file.ReadSamples(samples, count, samples.Length - count)) > 0;) count += read;
        var mono = new short[count / file.Channels];
        for (int i = 0; i < mono.Length; i++) mono[i] = (short)(Math.Clamp(samples[i * file.Channels], -1, 1) * short.MaxValue);
        return (mono, file.SampleRate);
    }
}
