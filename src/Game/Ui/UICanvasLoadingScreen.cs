namespace Pellan.Game;

public class UICanvasLoadingScreen : Published<UICanvasLoadingScreen>
{
    public static void loadLoadingScreenSceneIfNotPresent() { }
    public static void setDownloadTextSafe(string text) { }
    public static void startFadeOutSafe(float seconds) { }
    public static void showLoadingScreenAndLoadScene(string scene) => Scenes.Load(scene);
}
