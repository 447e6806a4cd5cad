namespace Pellan.Game.Tests;

/// <summary>The player on a floor where the game tells him things.</summary>
public abstract class LevelTest : FloorTest
{
    protected LevelTest()
    {
        var notes = new SceneObject("Notes", new SceneObject("Screen").Add<Canvas>().Object);
        notes.UiRect.SizeDelta = new(300, 1000);
        notes.Add<UIPanelNotifications>().pfb_text = new SceneObject("Line", notes).Add<Text>();
        Frames(2);
    }

    /// <summary>What the player was told since the last question.</summary>
    protected static string[] told()
    {
        var lines = UIPanelNotifications.instance.Object.Children.Skip(1).Select(x => x.Get<Text>().Value).ToArray();
        UIPanelNotifications.clearAllNotifs_Safe();
        Frames();
        return lines;
    }

    /// <summary>Presses the use button. What he is told comes back, with a bar between the lines.</summary>
    protected string use()
    {
        Frames(2);
        press(ButtonAction.Use);
        return string.Join('|', told());
    }
}
