namespace Pellan.Game;

/// <summary>Flashes in the middle of the screen when a shot of the player hits somebody.</summary>
public class HitMarker : Published<HitMarker>
{
    public float seconds = 0.25f;

    Image image;
    float left;

    public override void OnFirstFrame()
    {
        image = Get<Image>();
        image.Enabled = false;
    }

    public override void OnFrame()
    {
        if (left <= 0) return;
        left -= Time.Delta;
        image.Enabled = left > 0;
        image.Color = image.Color.WithAlpha(Math.Clamp(left / seconds, 0, 1));
    }

    /// <summary>Red for the hit that kills.</summary>
    public static void showSafe(bool killed)
    {
        if (!Singleton) return;
        Singleton.left = Singleton.seconds;
        Singleton.image.Color = killed ? Color.Red : Color.White;
    }
}
