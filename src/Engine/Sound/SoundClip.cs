using NVorbis;

namespace Pellan.Engine;

/// <summary>A sound of one channel. Its length is known at once; the samples are decoded in the background.</summary>
public sealed class SoundClip : EngineObject
{
    readonly string path;
    bool prepared;

    SoundClip(string name, string path)
    {
        using var file = new VorbisReader(path);
        (Name, this.path, Length) = (name, path, (float)file.TotalTime.TotalSeconds);
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }
    /// <summary>The device's copy, 0 until the samples are decoded.</summary>
    internal uint Buffer { get; private set; }

    internal static SoundClip Read(string name)
    {
        string path = Content.PathOf("sounds", name + ".ogg");
        if (!File.Exists(path)) return null;
        var clip = new SoundClip(name, path);
        if (Audio.IsOpen) clip.Prepare();
        return clip;
    }

    /// <summary>Decoding takes longer than a frame: this begins while the scene is loading.</summary>
    internal void Prepare()
    {
        if (prepared) return;
        prepared = true;
        Background.Run(() => Task.FromResult(Decode()), decoded => Buffer = Audio.MakeBuffer(decoded.samples, decoded.rate));
    }

    (short[] samples, int rate) Decode()
    {
        using var file = new VorbisReader(path);
        var samples = new float[file.TotalSamples * file.Channels];
        int count = 0;
        for (int read; count < samples.Length && (read = file.ReadSamples(samples, count, samples.Length - count)) > 0;) count += read;
        var mono = new short[count / file.Channels];
        for (int i = 0; i < mono.Length; i++) mono[i] = (short)(Math.Clamp(samples[i * file.Channels], -1, 1) * short.MaxValue);
        return (mono, file.SampleRate);
    }
}
