/*
 * Starts a story scene as on a phone, at a small and a large interface scale, and collects the
 * rectangles of the listed controls and the story lines. They are then shown together, given long
 * texts and compared pair by pair in screen pixels. The failure message names the pairs that
 * overlap.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>A phone shows every button at once, and the largest interface leaves them little room.</summary>
public class HudLayoutTests : GameTest
{
    /// <summary>
    /// A new control of the play interface is checked for overlaps only once its name is added
    /// here.
    /// </summary>
    static readonly string[] neighbours =
    [
        "Teams", "Enemies", "Purse", "Health", "Weapon", "Notifications", "Left joystick", "btnFireA", "btnFireB",
        "btnAim", "btnJump", "btnReload", "btnCrouch", "btnGrenade", "btnHeal", "btnRun", "buttonUse", "btnZoomPlus",
        "btnZoomMinus", "Job", "btnInventory", "btnPause", "Right joystick",
    ];

    [Theory]
    [InlineData(0.8f), InlineData(1.25f)]
    public void On_a_phone_no_button_figure_or_line_of_the_story_lies_on_another(float scale)
    {
        Input.IsPhone = true;
        Settings.setGUIScale(scale);
        TestMatch.Begin(TestStory.SceneOf(1), GameMode.CustomScriptableMode);
        TestStory.Of(1).Play(() => TestStory.Goal != "", 30);
        var lines = World.Find("StoryLines");
        var parts = UICanvasMobile.Singleton.Object.Children.Concat(World.First<UICanvasGold>().Object.Children)
            .Where(x => neighbours.Contains(x.Name)).Select(x => x.UiRect).ToList();
        // A renamed, missing or doubled control fails here; otherwise it would silently drop out
        // of the comparison.
        Assert.Equal(neighbours.Order(), parts.Select(x => x.Object.Name).Order());
        parts.AddRange(lines.Children.Select(x => x.UiRect));
        parts.ForEach(x => x.Object.SetActive(true));
        lines.FindDeepChild("StoryGoal").Get<Text>().Value = "Take the bandages from the table and go on";
        lines.FindDeepChild("StorySpeech").Get<Text>().Value = "They have flooded the vault. Turn the pieces until it runs.";
        Frames(2);

        var pad = UICanvasMobile.Singleton.rightJoystick.Object.UiRect;
        Assert.True(pad.Center.X - pixels(pad).X / 2 >= Screen.Width / 2);          // or it jumps there from under the thumb

        // Skip(i + 1) takes each pair once and no part with itself.
        var clashes = parts.SelectMany((a, i) => parts.Skip(i + 1).Where(b => overlap(a, b)),
            (a, b) => $"{a.Object.Name}/{b.Object.Name}");
        // Messages take no touches, so the see-through pad may lie over them.
        Assert.Equal("", string.Join(",", clashes.Except(["Notifications/Right joystick"])));
    }

    static bool overlap(UiRect a, UiRect b)
    {
        // Half the summed sizes less the distance of the centres: widths of 100 and 60 with
        // centres 70 apart share 80 - 70 = 10 pixels. Parts that merely touch give 0 and do not
        // clash.
        var shared = (pixels(a) + pixels(b)) / 2 - Vector2.Abs(a.Center - b.Center);
        return shared is { X: > 0, Y: > 0 };
    }

    /// <summary>
    /// Size is in the units of the interface, so the world scale must be applied before it is
    /// compared with centres on the screen.
    /// </summary>
    static Vector2 pixels(UiRect rect) => rect.Size * rect.Object.WorldScale.xy();
}
