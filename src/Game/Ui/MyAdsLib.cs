namespace Pellan.Game;

public enum MyAdResult { Bad, Finished, Skipped, Failed }

public class MyAdsLib : Published<MyAdsLib>
{
    public static void ensureExistsAds() { }
    public static void showRewardVideo(Action<MyAdResult> handler) => handler(MyAdResult.Finished);
}
