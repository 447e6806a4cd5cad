using System.Numerics;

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
        tell();
        After(standsUpAfter, standUp);
    }

    /// <summary>At 100 m one hardly sees it fall.</summary>
    void tell()
    {
        HitMarker.showSafe(killed: false);
        float distance = Vector3.Distance(MovementControllerTarnwick.getPositionSafe(), Object.Position);
        UIPanelNotifications.AddNotification($"Target down at {distance:0} m.", Color.Green, FontStyle.Normal);
    }

    void standUp()
    {
        clips.Play("target_up");
        After(clips["target_up"].Length, () => isHit = down = false);
    }
}
