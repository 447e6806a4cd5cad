namespace Pellan.Game;

/// <summary>What has just happened, line by line. The oldest lines make room for new ones.</summary>
public class UIPanelNotifications : Component
{
    public static UIPanelNotifications instance;

    /// <summary>The first child, hidden.</summary>
    public Text pfb_text;

    public override void OnFirstFrame()
    {
        instance = this;
        pfb_text.Object.SetActive(false);
        clearAllNotifs();
    }

    public override void OnFrame()
    {
        var rows = Object.Children;
        if (rows.Count < 2) return;
        float height = 0;
        for (int i = 1; i < rows.Count; i++) height += rows[i].UiRect.Size.Y;
        if (height > Object.UiRect.Size.Y) Destroy(rows[1]);
    }

    public static void AddNotification(string text, Color color, FontStyle style)
    {
        if (!instance || Settings.getShowGameEventsText() == 0) return;
        var row = instance.pfb_text.Clone(instance.Object);
        (row.Value, row.Color, row.Style) = (text, color, style);
        row.Object.SetActive(true);
    }

    public static void clearAllNotifs_Safe()
    {
        if (instance) instance.clearAllNotifs();
    }

    public void clearAllNotifs()
    {
        for (int i = 1; i < Object.Children.Count; i++) Destroy(Object.Children[i]);
    }
}
