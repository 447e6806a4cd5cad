using NVorbis;

namespace Pellan.Engine;

/// <summary>A sound of one channel. The samples are decoded when it is first heard; the length is known at once.</summary>
public sealed class SoundClip : EngineObject
{
    string path;
    internal uint Buffer;           // the device's copy, 0 until it is first played

    /// <summary>Seconds.</summary>
    public float Length { get; private set; }
    internal int Rate { get; private set; }

    internal static SoundClip Read(string name)
    {
        string path = Content.PathOf("sounds", name + ".ogg");
        if (!File.Exists(path)) return null;
        using var file = new VorbisReader(path);
        return new SoundClip { Name = name, path = path, Rate = file.SampleRate, Length = (float)file.TotalTime.TotalSeconds };
    }

    internal short[] Decode()
    {
        using var file = new VorbisReader(path);
        var samples = new float[file.TotalSamples * file.Channels];
        int count = 0;
        for (int read; count < samples.Length && (read = file.ReadSamples(samples, count, samples.Length - count)) > 0;) count += read;
        var mono = new short[count / file.Channels];
        for (int i = 0; i < mono.Length; i++) mono[i] = (short)(Math.Clamp(samples[i * file.Channels], -1, 1) * short.MaxValue);
        return mono;
    }
}
