namespace Pellan.Engine;

/// <summary>One sound that is being heard. It ends by the clock, so that it lasts as long without a device.</summary>
sealed class Voice
{
    public SoundClip Clip;
    public AudioSource Source;
    public bool Loop;
    public float Volume;            // as a share of the source's
    public double At;               // seconds into the clip
    public int Slot = -1;           // the device's source that plays it, -1 when all were taken
}
