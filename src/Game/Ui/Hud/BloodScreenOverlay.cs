namespace Pellan.Game;

/// <summary>Reddens the screen when the player is hurt, for up to two and a half seconds.</summary>
[Needs<Image>]
public class BloodScreenOverlay : Component
{
    public static BloodScreenOverlay Singleton;

    /// <summary>Seconds in which the fullest red fades.</summary>
    public float totalTime = 2.5f;

    Image img;
    float curTime;

    public override void OnFirstFrame()
    {
        if (MyDebugConfig.bRemove_BloodOverlay)
        {
            Destroy(Object);
            return;
        }
        Singleton = this;
        img = Get<Image>();
        updateAlpha();
    }

    public override void OnFrame()
    {
        if (curTime <= 0) return;
        curTime -= Time.Delta;
        updateAlpha();
    }

    public void onPlayerDamage(float frac) => curTime = Math.Min(totalTime, curTime + totalTime * frac);

    public void updateAlpha() => img.Color = img.Color.WithAlpha(Math.Max(0, curTime / totalTime));
}
