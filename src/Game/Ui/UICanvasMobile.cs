namespace Pellan.Game;

public class UICanvasMobile : Published<UICanvasMobile>
{
    public UIPauseMenu pauseMenu;
    public UIShopMenu shopMenu;
    public UIInventoryMenu invMenu;

    public static void setOrderButtonVisibleSafe(bool visible) { }
    public static void setCenterTextSafe(string text, float seconds) => setCenterTextSafe(text, seconds, Color.White);
    public static void setCenterTextSafe(string text, float seconds, Color color) { }
    public static void toggleShopMenu() { }
    public void showShopMenu() { }
    public void setTimeLeftVal(int seconds) { }
    public void setTeamCountsVisible(bool visible) { }
}
