namespace Pellan.Game;

public enum MyAdResult { Bad, Finished, Skipped, Failed }

/// <summary>
/// The one place that the game asks for advertising. This edition has none: a wish for a picture between two screens only
/// raises a flag, and every rewarded video counts as watched at once.
/// </summary>
public class MyAdsLib : Published<MyAdsLib>
{
    /// <summary>Seconds that must lie between a video and a picture.</summary>
    public static float AdInterval = 300;
    /// <summary>Hears of one video, the one that is running.</summary>
    public static Action<MyAdResult> adHandlerRewarded;
    /// <summary>Hears of all others.</summary>
    public static Action<MyAdResult> adHandlerGeneric;
    /// <summary>When the last video ended, in seconds since the start. Negative: never.</summary>
    public static float LastAdTime = -1;
    public static bool bShowingAd;
    /// <summary>Percent of the wishes that go any further. Negative: all.</summary>
    public static float baseNormalAdChance = -1;

    public override void OnFirstFrame()
    {
        Log.Info("MyAdsLib: started");
        Log.Info($"MyAdsLib: using ads id: {CurrentProjectName.adsID_android}");
    }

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

    public static void setInterstitialAdsChance(float ch) => baseNormalAdChance = ch;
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

    // For a network, should there ever be one.

    public static void adCallbackRewarded_finished() => endRewarded(MyAdResult.Finished);
    public static void adCallbackRewarded_skipped() => endRewarded(MyAdResult.Skipped);
    public static void adCallbackRewarded_failed() => endRewarded(MyAdResult.Failed);
    public static void adCallbackGeneric_finished() => end(adHandlerGeneric, MyAdResult.Finished);
    public static void adCallbackGeneric_skipped() => end(adHandlerGeneric, MyAdResult.Skipped);
    public static void adCallbackGeneric_failed() => end(adHandlerGeneric, MyAdResult.Failed);

    static void endRewarded(MyAdResult result)
    {
        end(adHandlerRewarded, result);
        adHandlerRewarded = null;
    }

    static void end(Action<MyAdResult> handler, MyAdResult result)
    {
        if (result != MyAdResult.Failed) LastAdTime = (float)Time.Real;
        handler?.Invoke(result);
    }
}
