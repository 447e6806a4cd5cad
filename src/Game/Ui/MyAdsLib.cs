namespace Pellan.Game;

public enum MyAdResult { Bad, Finished, Skipped, Failed }

/// <summary>
/// The one place that the game asks for advertising. This edition has none: a wish for a picture between two screens only
/// raises a flag, and every rewarded video counts as watched at once.
/// </summary>
public class MyAdsLib : Published<MyAdsLib>
{
    /// <summary>Seconds that must lie between a video and a picture.</summary>
    public const float AdInterval = 300;

    public static Action<MyAdResult> adHandlerRewarded;
    /// <summary>When the last video ended, in seconds since the start. Negative: never.</summary>
    public static float LastAdTime = -1;
    public static bool bShowingAd;
    /// <summary>Percent of the wishes that go any further. Negative: all.</summary>
    public static float baseNormalAdChance = -1;

    public static void ensureExistsAds()
    {
        if (Singleton) return;
        var holder = new SceneObject("MyAdsLib");
        Scenes.Keep(holder);
        holder.Add<MyAdsLib>();
    }

    /// <summary>Asks for a picture, with a chance in percent.</summary>
    public static void showNormalAddIfCanWithRandomChance(int ch)
    {
        if (baseNormalAdChance >= 0 && baseNormalAdChance < Rng.Range(0, 100)) return;
        if (Rng.Percent(ch) && CanShowNormalAd()) showNormalAd();
    }

    public static bool CanShowNormalAd() => LastAdTime < 0 || Time.Real - LastAdTime >= AdInterval;
    public static void showNormalAd() => bShowingAd = true;

    /// <summary>The handler hears the result before this returns.</summary>
    public static void showRewardVideo(Action<MyAdResult> vHandler)
    {
        adHandlerRewarded = vHandler;
        Time.Scale = 1;
        bShowingAd = false;
        adCallbackRewarded_finished();
    }

    public static void adCallbackRewarded_finished() => EndVideo(MyAdResult.Finished);
    public static void adCallbackRewarded_skipped() => EndVideo(MyAdResult.Skipped);
    public static void adCallbackRewarded_failed() => EndVideo(MyAdResult.Failed);

    static void EndVideo(MyAdResult result)
    {
        if (result != MyAdResult.Failed) LastAdTime = (float)Time.Real;
        adHandlerRewarded?.Invoke(result);
        adHandlerRewarded = null;
    }
}
