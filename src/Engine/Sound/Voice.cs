namespace Pellan.Engine;

/// <summary>One sound that is being heard. It ends by the clock, so that it lasts as long without a device.</summary>
sealed class Voice
{
    public SoundClip Clip;
    public AudioSource Source;
    public bool Once;               // played on top: its source's loop is not meant for it
    public float Volume = 1;        // beside its source's
    public double At;               // seconds into the clip
    public int Slot = -1;           // the device's source that plays it, -1 while there is none

    public bool Loops => !Once && Source.Loop;
}
