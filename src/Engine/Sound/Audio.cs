using System.Numerics;
using static Pellan.Engine.OpenAL;

namespace Pellan.Engine;

/// <summary>All voices that sound at the moment, on a device, on its silent stand-in, or on none at all.</summary>
public static unsafe class Audio
{
    const int Slots = 64, SilentRate = 48000;

    static readonly List<Voice> voices = [];
    static readonly uint[] slots = new uint[Slots];
    static readonly Stack<int> free = new();
    static nint device, context;
    static float[] silence;             // where the silent device renders to
    static bool open;

    /// <summary>0 to 1, over everything.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>Opens the default device. Where there is none the library renders into memory, so that all else stays the same.</summary>
    public static void Open()
    {
        device = alcOpenDevice(null);
        int[] format = null;
        if (device == 0)
        {
            device = alcLoopbackOpenDeviceSOFT(null);
            format = [0x1990, 0x1501, 0x1991, 0x1406, 0x1007, SilentRate, 0];       // stereo, float
            silence = new float[SilentRate];
        }
        fixed (int* attributes = format) context = alcCreateContext(device, attributes);
        alcMakeContextCurrent(context);
        alDistanceModel(InverseClamped);
        fixed (uint* p = slots) alGenSources(Slots, p);
        for (int i = Slots - 1; i >= 0; i--) free.Push(i);
        open = true;
    }

    public static void Close()
    {
        if (!open) return;
        open = false;
        alcMakeContextCurrent(0);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }

    internal static Voice Start(AudioSource source, SoundClip clip, float volume, bool loop)
    {
        var voice = new Voice { Clip = clip, Source = source, Volume = volume, Loop = loop };
        voices.Add(voice);
        MakeHeard(voice);
        return voice;
    }

    internal static bool IsPlaying(Voice voice) => voices.Contains(voice);

    internal static void Stop(Voice voice)
    {
        if (voices.Remove(voice)) Release(voice);
    }

    internal static void StopAll(AudioSource source)
    {
        for (int i = voices.Count - 1; i >= 0; i--)
            if ((object)voices[i].Source == source) Stop(voices[i]);
    }

    internal static void Update()
    {
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            var voice = voices[i];
            voice.At += Time.RealDelta * Math.Max(0.01f, voice.Source.Pitch);
            if (!voice.Loop && voice.At >= voice.Clip.Length) Stop(voice);
            else if (voice.Slot >= 0) Place(voice);
            else MakeHeard(voice);
        }
        if (!open) return;
        PlaceListener();
        if (silence == null) return;
        fixed (float* p = silence) alcRenderSamplesSOFT(device, p, Math.Min(silence.Length / 2, (int)(Time.RealDelta * SilentRate)));
    }

    /// <summary>Gives it one of the device's sources. When all are taken it joins in later, as far on as it would be by then.</summary>
    static void MakeHeard(Voice voice)
    {
        if (!open || !free.TryPop(out int number)) return;
        voice.Slot = number;
        uint slot = slots[number];
        alSourcei(slot, BufferOf, (int)DeviceBuffer(voice.Clip));
        alSourcef(slot, Offset, (float)(voice.At % Math.Max(0.01, voice.Clip.Length)));
        Place(voice);
        alSourcePlay(slot);
    }

    // The library is right-handed: z is negated.
    static void Place(Voice voice)
    {
        uint slot = slots[voice.Slot];
        var source = voice.Source;
        bool spatial = source.SpatialBlend > 0;
        var at = spatial ? source.Object.Position : Vector3.Zero;
        alSourcei(slot, Looping, voice.Loop ? 1 : 0);
        alSourcei(slot, SourceRelative, spatial ? 0 : 1);
        alSource3f(slot, Position, at.X, at.Y, -at.Z);
        alSourcef(slot, ReferenceDistance, source.NearDistance);
        alSourcef(slot, Rolloff, source.SpatialBlend);
        alSourcef(slot, Pitch, Math.Max(0.01f, source.Pitch));
        alSourcef(slot, Gain, voice.Volume * source.Volume * Volume);
    }

    static void PlaceListener()
    {
        var ears = Camera.Main;
        if (!ears) return;
        var (at, ahead, up) = (ears.Object.Position, ears.Object.Forward, ears.Object.Up);
        alListener3f(Position, at.X, at.Y, -at.Z);
        var turn = stackalloc float[] { ahead.X, ahead.Y, -ahead.Z, up.X, up.Y, -up.Z };
        alListenerfv(Orientation, turn);
    }

    static void Release(Voice voice)
    {
        if (voice.Slot < 0 || !open) return;
        alSourceStop(slots[voice.Slot]);
        alSourcei(slots[voice.Slot], BufferOf, 0);
        free.Push(voice.Slot);
        voice.Slot = -1;
    }

    static uint DeviceBuffer(SoundClip clip)
    {
        if (clip.Buffer != 0) return clip.Buffer;
        var samples = clip.Decode();
        uint buffer;
        alGenBuffers(1, &buffer);
        fixed (short* p = samples) alBufferData(buffer, Mono16, p, samples.Length * sizeof(short), clip.Rate);
        return clip.Buffer = buffer;
    }
}
