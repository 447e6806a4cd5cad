namespace Pellan.Game;

public static class UIScaler
{
    public static void setUIScale(float scale) { }
    public static void resetUIScale() { }
}
