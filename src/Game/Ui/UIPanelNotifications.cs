namespace Pellan.Game;

public class UIPanelNotifications : Published<UIPanelNotifications>
{
    public static void AddNotification(string text, Color color, FontStyle style) { }
}
