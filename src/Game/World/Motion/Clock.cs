namespace Pellan.Game;

/// <summary>A wall clock whose three hands go round.</summary>
public class Clock : Component
{
    /// <summary>With the hour: what it shows at the start.</summary>
    public int minutes;
    public int hour;
    /// <summary>Its seconds for each of the game; at most one a frame.</summary>
    public float clockSpeed = 1;

    [NotStored] public int seconds;
    /// <summary>Seconds that it has not shown yet.</summary>
    [NotStored] public float msecs;
    [NotStored] public SceneObject pointerSeconds, pointerMinutes, pointerHours;

    public override void OnFirstFrame()
    {
        pointerSeconds = Object.Child("rotation_axis_pointer_seconds");
        pointerMinutes = Object.Child("rotation_axis_pointer_minutes");
        pointerHours = Object.Child("rotation_axis_pointer_hour");
        (seconds, msecs) = (0, 0);
    }

    public override void OnFrame()
    {
        msecs += Time.Delta * clockSpeed;
        if (msecs >= 1) tick();
        point(pointerSeconds, 6 * seconds);
        point(pointerMinutes, 6 * minutes);
        point(pointerHours, 30 * hour + 0.5f * minutes);
    }

    void tick()
    {
        msecs -= 1;
        if (++seconds < 60) return;
        seconds = 0;
        if (++minutes < 60) return;
        minutes = 0;
        if (++hour >= 24) hour = 0;
    }

    static void point(SceneObject hand, float degrees)
    {
        if (hand) hand.LocalRotation = Maths.Euler(0, 0, degrees);
    }
}
