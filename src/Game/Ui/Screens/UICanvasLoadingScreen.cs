namespace Pellan.Game;

/// <summary>Covers the view while scenes change. It comes once and stays for the whole run; whoever is ready uncovers the view.</summary>
public class UICanvasLoadingScreen : Published<UICanvasLoadingScreen>
{
    static bool requested;

    /// <summary>Covers the whole screen.</summary>
    public Image img;
    /// <summary>What stands on the cover.</summary>
    public SceneObject extraObj;
    public Text txtDownload;

    public override void OnCreate()
    {
        base.OnCreate();
        requested = false;
        Scenes.Keep(Object);
        UIScaler.applyUIScale(Object);
        txtDownload.Value = "";
        KeyBinding.Silenced = true;
    }

    public override void OnDestroy() => KeyBinding.Silenced = false;

    /// <summary>True when it was not there yet. Several callers ask before the first request is worked off.</summary>
    public static bool loadLoadingScreenSceneIfNotPresent()
    {
        if (Singleton || requested) return false;
        return requested = Scenes.Add("Module_LoadingScreen_Default");
    }

    /// <summary>The road of every scene change. Where there is no such scene, the player stays and is told.</summary>
    public static bool showLoadingScreenAndLoadScene(string s)
    {
        MapDef.cur_bundle_map = BundlesManager.Singleton.precacheMap(s);
        bool found = Scenes.Load(s);
        if (found) showLoadingScreenSafe();
        else tellUnknownPlace();
        return found;
    }

    public static void tellUnknownPlace() =>
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.Info, "This place cannot be found. It may not be installed.", "Nothing there");

    public static void showLoadingScreenSafe()
    {
        if (Singleton) Singleton.showLoadingScreen();
    }

    public static void showLoadingScreenFadeInSafe(float delay)
    {
        if (Singleton) Singleton.showLoadingScreenFadeIn(delay);
    }

    public static void startFadeOutSafe(float duration)
    {
        if (Singleton) Singleton.startFadeOut(duration);
    }

    public static void hideLoadingScreenNow() => startFadeOutSafe(0.1f);

    public static void setDownloadTextSafe(string text)
    {
        if (Singleton) Singleton.setDownloadText(text);
    }

    public void showLoadingScreen() => showLoadingScreenFadeIn(0);

    public void showLoadingScreenFadeIn(float delay)
    {
        txtDownload.Value = "";
        cover(true, delay);
    }

    public void startFadeOut(float duration) => cover(false, duration);
    public void setDownloadText(string text) => txtDownload.Value = text;

    void cover(bool on, float seconds)
    {
        img.FadeAlphaTo(on ? 1 : 0, seconds, realTime: true);
        img.TakesHits = KeyBinding.Silenced = on;
        extraObj.SetActive(on);
        txtDownload.Object.SetActive(on);
    }
}
