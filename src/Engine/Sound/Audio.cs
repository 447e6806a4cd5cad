using System.Numerics;
using static Pellan.Engine.OpenAL;

namespace Pellan.Engine;

/// <summary>All voices that sound at the moment, on a device, on its silent stand-in, or on none at all.</summary>
public static unsafe class Audio
{
    const int Slots = 64, SilentRate = 48000;
    const float Inaudible = 0.002f;     // of full strength
    const float Louder = 1.25f;         // times as loud as the quietest, to take its place: two equals would take turns

    static readonly List<Voice> voices = [];
    static readonly Stack<Voice> ended = new(256);         // of those played once, which nobody else knows of
    static readonly uint[] slots = new uint[Slots];
    static readonly Stack<int> free = new();
    static nint device, context;
    static float[] memory;              // where the silent device renders to
    static int rendered;
    static Vector3 listener;

    internal static bool IsOpen { get; private set; }

    /// <summary>What the silent device played in the last frame, left and right in turn.</summary>
    internal static ReadOnlySpan<float> Heard => memory.AsSpan(0, rendered * 2);

    /// <summary>Opens the default device. Where there is none the library renders into memory, so that all else stays the same.</summary>
    public static void Open(bool silent = false)
    {
        device = silent ? 0 : alcOpenDevice(null);
        int[] attributes = [OutputLimiter, 1, 0];
        if (device == 0)
        {
            device = alcLoopbackOpenDeviceSOFT(null);
            attributes = [Channels, Stereo, SampleType, Float, Frequency, SilentRate, .. attributes];
            memory = new float[SilentRate];
        }
        fixed (int* wanted = attributes) context = alcCreateContext(device, wanted);
        alcMakeContextCurrent(context);
        alDistanceModel(InverseClamped);
        fixed (uint* p = slots) alGenSources(Slots, p);
        for (int i = Slots - 1; i >= 0; i--) free.Push(i);
        IsOpen = true;
    }

    public static void Close()
    {
        if (!IsOpen) return;
        foreach (var voice in voices) Release(voice);
        free.Clear();
        IsOpen = false;
        alcMakeContextCurrent(0);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }

    /// <summary>For a time without frames: sounds would play on, and loops never end.</summary>
    public static bool Paused
    {
        set
        {
            if (!IsOpen || memory != null) return;          // the silent device plays in frames anyway
            if (value) alcDevicePauseSOFT(device);
            else alcDeviceResumeSOFT(device);
        }
    }

    internal static void Start(Voice voice)
    {
        voices.Add(voice);
        voice.Began = Time.FrameCount;
        voice.Backward = voice.Source.Pitch < 0;
        if (!IsOpen) return;
        voice.Clip.Prepare();
        Begin(voice);
    }

    internal static void StartOnce(AudioSource source, SoundClip clip, float volume)
    {
        var voice = ended.Count > 0 ? ended.Pop() : new() { Once = true };
        (voice.Source, voice.Clip, voice.Volume, voice.At, voice.Loudness, voice.Slot) = (source, clip, volume, 0, 0, -1);
        Start(voice);
    }

    internal static uint MakeBuffer(short[] samples, int rate)
    {
        if (!IsOpen) return 0;
        uint buffer;
        alGenBuffers(1, &buffer);
        fixed (short* p = samples) alBufferData(buffer, Mono16, p, samples.Length * sizeof(short), rate);
        return buffer;
    }

    /// <summary>Silences a sound that is leaving.</summary>
    internal static void Forget(SoundClip clip)
    {
        for (int i = voices.Count - 1; i >= 0; i--)
            if (ReferenceEquals(voices[i].Clip, clip)) Stop(voices[i]);
    }

    internal static void DeleteBuffer(uint buffer)
    {
        if (IsOpen && buffer != 0) alDeleteBuffers(1, &buffer);
    }

    internal static bool IsPlaying(Voice voice) => voices.Contains(voice);

    internal static void Stop(Voice voice)
    {
        if (!voices.Remove(voice)) return;
        Release(voice);
        if (!voice.Once) return;
        (voice.Source, voice.Clip) = (null, null);
        ended.Push(voice);
    }

    internal static void StopAll(AudioSource source)
    {
        for (int i = voices.Count - 1; i >= 0; i--)
            if ((object)voices[i].Source == source) Stop(voices[i]);
    }

    internal static void Update()
    {
        if (IsOpen) PlaceListener();
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            var voice = voices[i];
            if (!voice.Source) { Stop(voice); continue; }
            if (voice.Backward != voice.Source.Pitch < 0) TurnRound(voice);
            if (IsOpen && voice.Buffer == 0) continue;
            if (voice.Slot < 0) Begin(voice);
            else if ((voice.Loudness = voice.HeardAt(listener)) < Inaudible / Louder) Release(voice);
            else Place(voice);
            voice.At += Time.RealDelta * voice.Speed;
            if (voice.At < voice.Clip.Length) continue;
            if (voice.Loops) voice.At -= voice.Clip.Length;
            else Stop(voice);
        }
        if (!IsOpen || memory == null) return;
        rendered = Math.Min(memory.Length / 2, (int)(Time.RealDelta * SilentRate));
        fixed (float* p = memory) alcRenderSamplesSOFT(device, p, rendered);
    }

    /// <summary>The device only plays forwards: the voice goes on from the same place in a reversed copy.</summary>
    static void TurnRound(Voice voice)
    {
        Release(voice);
        voice.Backward = !voice.Backward;
        if (voice.At > 0) voice.At = voice.Clip.Length - voice.At;
    }

    /// <summary>Once its samples are there and the device has room for it; after a wait it joins in where it would be by now.</summary>
    static void Begin(Voice voice)
    {
        if (!IsOpen || voice.Buffer == 0) return;
        voice.Loudness = voice.HeardAt(listener);
        if (!(voice.Loudness >= Inaudible) || IsDrowned(voice) || !MakeRoomFor(voice)) return;
        voice.Slot = free.Pop();
        uint slot = slots[voice.Slot];
        uint queue = voice.Buffer;
        alSourceQueueBuffers(slot, 1, &queue);          // the library crashes on fast loops that are not queued
        alSourcef(slot, Offset, (float)voice.At);
        Place(voice);
        alSourcePlay(slot);
    }

    /// <summary>
    /// When a sound starts at many places in the same frame only the loudest is played. A house that loses all its panes would deafen.
    /// </summary>
    static bool IsDrowned(Voice voice)
    {
        if (voice.Loops) return false;
        foreach (var other in voices)
        {
            if (other.Slot < 0 || other.Buffer != voice.Buffer || other.Loops || other.Began != voice.Began) continue;
            if (other.Loudness * Louder >= voice.Loudness) return true;
            Release(other);
        }
        return false;
    }

    /// <summary>When the device is full, what is quietest at the listener gives way.</summary>
    static bool MakeRoomFor(Voice voice)
    {
        if (free.Count > 0) return true;
        var quietest = voice;
        foreach (var other in voices)
            if (other.Slot >= 0 && other.Loudness < quietest.Loudness) quietest = other;
        if (quietest.Loudness * Louder >= voice.Loudness) return false;
        Release(quietest);
        return true;
    }

    // The library is right-handed: z is negated.
    static void Place(Voice voice)
    {
        uint slot = slots[voice.Slot];
        var source = voice.Source;
        bool spatial = source.SpatialBlend > 0;
        var at = spatial ? source.Object.Position : Vector3.Zero;
        alSourcei(slot, SourceRelative, spatial ? 0 : 1);
        alSource3f(slot, Position, at.X, at.Y, -at.Z);
        alSourcef(slot, ReferenceDistance, source.NearDistance);
        alSourcef(slot, Rolloff, source.SpatialBlend);
        alSourcef(slot, Pitch, voice.Speed);
        alSourcef(slot, Gain, Math.Max(0, source.Volume * voice.Volume));
        alSourcei(slot, Looping, voice.Loops ? 1 : 0);
    }

    static void PlaceListener()
    {
        var ears = Camera.Main;
        if (!ears) return;
        var (at, ahead, up) = (ears.Object.Position, ears.Object.Forward, ears.Object.Up);
        listener = at;
        alListener3f(Position, at.X, at.Y, -at.Z);
        var turn = stackalloc float[] { ahead.X, ahead.Y, -ahead.Z, up.X, up.Y, -up.Z };
        alListenerfv(Orientation, turn);
    }

    static void Release(Voice voice)
    {
        if (voice.Slot < 0 || !IsOpen) return;
        alSourceStop(slots[voice.Slot]);
        alSourcei(slots[voice.Slot], BufferOf, 0);
        free.Push(voice.Slot);
        voice.Slot = -1;
    }
}
