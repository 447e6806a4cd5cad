using System.Numerics;

namespace Pellan.Engine;

/// <summary>One sound that is being heard. It ends by the clock, so that it lasts as long without a device.</summary>
sealed class Voice
{
    public SoundClip Clip;
    public AudioSource Source;
    public bool Once;               // played on top: its source's loop is not meant for it
    public float Volume = 1;        // beside its source's
    public bool Backward;
    public double At;               // seconds into the clip, from the end at which it began
    public int Began;               // the frame it was started in
    public int Slot = -1;           // the device's source that plays it, -1 while there is none
    public float Loudness;          // at the listener, when it was last looked at

    public bool Loops => !Once && Source.Loop;

    public float Speed => Math.Max(0.01f, MathF.Abs(Source.Pitch));
    /// <summary>0 until the samples are there.</summary>
    public uint Buffer => Backward ? Clip.BackwardBuffer : Clip.Buffer;

    /// <summary>The share of its full strength that arrives there, by the sound library's own formula.</summary>
    public float HeardAt(Vector3 listener)
    {
        float gain = Source.Volume * Volume;
        if (Source.SpatialBlend <= 0 || Source.NearDistance <= 0) return gain;
        float beyond = Math.Max(0, Vector3.Distance(Source.Object.Position, listener) - Source.NearDistance);
        return gain * Source.NearDistance / (Source.NearDistance + Source.SpatialBlend * beyond);
    }
}
