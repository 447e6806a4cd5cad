namespace Pellan.Game;

/// <summary>What has just happened, line by line. The oldest lines make room for new ones.</summary>
public class UIPanelNotifications : Component
{
    const int Ready = 16;           // lines that wait from the beginning, so that no fight has to make any

    public static UIPanelNotifications instance;

    /// <summary>The first child, hidden. Below it wait the lines that have made room, for the next ones.</summary>
    public Text pfb_text;

    public override void OnFirstFrame()
    {
        instance = this;
        pfb_text.Object.SetActive(false);
        for (int i = 0; i < Ready; i++) pfb_text.Clone(Object).Write(" ");
        clearAllNotifs();
    }

    /// <summary>After the frame's new line has come, or that would stick out until the next one.</summary>
    public override void OnLateFrame()
    {
        var rows = Object.Children;
        if (rows.Count < 2) return;
        float height = 0;
        for (int i = 1; i < rows.Count; i++) height += rows[i].UiRect.Size.Y;
        if (height > Object.UiRect.Size.Y) rows[1].SetParentLocal(pfb_text.Object);
    }

    public static void AddNotification(ReadOnlySpan<char> text, Color color, FontStyle style = FontStyle.Bold)
    {
        if (!instance || Settings.getShowGameEventsText() == 0) return;
        var waiting = instance.pfb_text.Object.Children;
        var row = waiting.Count > 0 ? waiting[^1].Get<Text>() : instance.pfb_text.Clone(instance.Object);
        row.Object.SetParentLocal(instance.Object);
        row.Write(text);
        (row.Color, row.Style) = (color, style);
        row.Object.SetActive(true);
    }

    public static void clearAllNotifs_Safe()
    {
        if (instance) instance.clearAllNotifs();
    }

    public void clearAllNotifs()
    {
        while (Object.Children.Count > 1) Object.Children[^1].SetParentLocal(pfb_text.Object);
    }
}
