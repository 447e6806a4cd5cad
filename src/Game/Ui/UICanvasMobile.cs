using System.Numerics;

namespace Pellan.Game;

public class UICanvasMobile : Published<UICanvasMobile>
{
    public UIPauseMenu pauseMenu;
    public UIShopMenu shopMenu;
    public UIInventoryMenu invMenu;

    public override void OnFirstFrame() => pauseMenu.Object.SetActive(false);

    public static void setOrderButtonVisibleSafe(bool visible) { }
    public static void setUseButtonVisibleSafe(bool visible) { }
    public static void setFlyButtonHighlightSafe(bool on) { }
    public static void showScopeZoomButtonsSafe(bool visible) { }
    public static void setCenterTextSafe(string text, float seconds) => setCenterTextSafe(text, seconds, Color.White);
    public static void setCenterTextSafe(string text, float seconds, Color color) { }
    public static void clearCenterTextSafe() { }
    public static void toggleShopMenu() { }
    public static void togglePauseMenu()
    {
        if (!Singleton) return;
        var menu = Singleton.pauseMenu.Object;
        menu.SetActive(!menu.ActiveSelf);
    }
    public void showShopMenu() { }
    public void showInventoryMenu() { }
    public void refreshShopMenu() { }
    public void setTimeLeftVal(int seconds) { }
    public void setTeamCountsVisible(bool visible) { }
    public void setGrenadesCount(int count) { }
    public void setHealablesCount(int count) { }
    public void setHealButtonVisible(bool visible) { }
    public void setNoiseLevelFrac(float part) { }
    public void setNoiseLevelColor(Color color) { }
    public void setNoiseLevelText(string text) { }
    public Vector2 getMoveInput() => default;
    public Vector2 getLookInput() => default;
}
