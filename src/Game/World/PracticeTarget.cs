namespace Pellan.Game;

/// <summary>A target of the shooting range: falls when it is hit, and stands up again. Whoever hits it sets the flag.</summary>
public class PracticeTarget : Component
{
    /// <summary>Seconds that it stays down.</summary>
    public float standsUpAfter = 4;
    public SoundClip soundHit;

    [NotStored] public bool isHit;

    bool down;
    ClipPlayer clips;

    public override void OnFirstFrame() => clips = Object.GetAbove<ClipPlayer>();

    public override void OnFrame()
    {
        if (!isHit || down) return;
        down = true;
        clips.Play("target_down");
        TempSoundObjects.playSoundOnceSafe(Object.Position, soundHit);
        After(standsUpAfter, standUp);
    }

    void standUp()
    {
        clips.Play("target_up");
        After(clips["target_up"].Length, () => isHit = down = false);
    }
}
