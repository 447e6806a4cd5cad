namespace Pellan.Game;

/// <summary>Shows a rewarded video and starts one of three script functions, named FILE::FUNCTION, by how it ended.</summary>
public static class SVMAdsWrapper
{
    public static string name, fqfn_watched, fqfn_skipped, fqfn_failed;

    public static void showRewardedVideo(string videoName, string watched, string skipped, string failed)
    {
        (name, fqfn_watched, fqfn_skipped, fqfn_failed) = (videoName, watched, skipped, failed);
        MyAdsLib.showRewardVideo(myHandler);
    }

    public static void myHandler(MyAdResult result)
    {
        string function = result switch
        {
            MyAdResult.Finished => fqfn_watched,
            MyAdResult.Skipped => fqfn_skipped,
            MyAdResult.Bad or MyAdResult.Failed => fqfn_failed,
            _ => null,
        };
        ScriptManager.Singleton.runScriptFileOn(null, function, null, false);
    }
}
