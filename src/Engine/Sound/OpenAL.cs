/*
 * Declares the OpenAL calls and constants with which Audio plays its voices. A device is opened
 * first, then a context is created on it and made current; the al calls work on that current
 * context, while the alc calls are handed their device or context. Closing goes the opposite way.
 */
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>The calls of the sound library that the game needs.</summary>
static unsafe partial class OpenAL
{
    /// <summary>
    /// Offset counts in seconds. BufferOf set to 0 takes the buffers off a stopped source.
    /// </summary>
    public const int Position = 0x1004, SourceRelative = 0x202, Pitch = 0x1003, Gain = 0x100A, Looping = 0x1007, BufferOf = 0x1009,
        ReferenceDistance = 0x1020, Rolloff = 0x1021, Offset = 0x1024, Orientation = 0x100F, Mono16 = 0x1101, InverseClamped = 0xD002;
    /// <summary>Of a context: presses what would clip.</summary>
    public const int OutputLimiter = 0x199A;
    /// <summary>What a device that renders into memory is asked for.</summary>
    public const int Channels = 0x1990, Stereo = 0x1501, SampleType = 0x1991, Float = 0x1406, Frequency = 0x1007;

    /// <summary>
    /// Null asks for the default device; 0 comes back when none opens.
    /// </summary>
    [LibraryImport("openal")] public static partial nint alcOpenDevice(byte* name);
    /// <summary>
    /// Such a device makes no sound and advances only through alcRenderSamplesSOFT.
    /// </summary>
    [LibraryImport("openal")] public static partial nint alcLoopbackOpenDeviceSOFT(byte* name);
    [LibraryImport("openal")] public static partial void alcDevicePauseSOFT(nint device);
    [LibraryImport("openal")] public static partial void alcDeviceResumeSOFT(nint device);
    /// <summary>
    /// The attributes are pairs of name and value, ended by a single 0.
    /// </summary>
    [LibraryImport("openal")] public static partial nint alcCreateContext(nint device, int* attributes);
    /// <summary>
    /// 0 lets go of the current context, which must happen before it is destroyed.
    /// </summary>
    [LibraryImport("openal")] public static partial byte alcMakeContextCurrent(nint context);
    [LibraryImport("openal")] public static partial void alcDestroyContext(nint context);
    [LibraryImport("openal")] public static partial byte alcCloseDevice(nint device);
    /// <summary>
    /// Counts frames, not floats: 800 in stereo fill 1600 floats.
    /// </summary>
    [LibraryImport("openal")] public static partial void alcRenderSamplesSOFT(nint device, void* into, int count);
    [LibraryImport("openal")] public static partial void alDistanceModel(int model);
    [LibraryImport("openal")] public static partial void alGenSources(int count, uint* sources);
    [LibraryImport("openal")] public static partial void alGenBuffers(int count, uint* buffers);
    /// <summary>
    /// OpenAL refuses to delete a buffer that a source still holds.
    /// </summary>
    [LibraryImport("openal")] public static partial void alDeleteBuffers(int count, uint* buffers);
    /// <summary>
    /// Takes bytes, so 1000 samples of Mono16 are 2000. The library copies them, and the array need
    /// not stay pinned afterwards.
    /// </summary>
    [LibraryImport("openal")] public static partial void alBufferData(uint buffer, int format, void* data, int bytes, int rate);
    [LibraryImport("openal")] public static partial void alSourcei(uint source, int what, int value);
    [LibraryImport("openal")] public static partial void alSourcef(uint source, int what, float value);
    [LibraryImport("openal")] public static partial void alSource3f(uint source, int what, float x, float y, float z);
    [LibraryImport("openal")] public static partial void alSourceQueueBuffers(uint source, int count, uint* buffers);
    [LibraryImport("openal")] public static partial void alSourcePlay(uint source);
    [LibraryImport("openal")] public static partial void alSourceStop(uint source);
    [LibraryImport("openal")] public static partial void alListener3f(int what, float x, float y, float z);
    /// <summary>
    /// Orientation reads six floats: the direction ahead, then up.
    /// </summary>
    [LibraryImport("openal")] public static partial void alListenerfv(int what, float* values);
}
