using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>A phone shows every button at once, and the largest interface leaves them little room.</summary>
public class HudLayoutTests : GameTest
{
    static readonly string[] neighbours =
    [
        "Teams", "Enemies", "Purse", "Health", "Weapon", "Notifications", "StoryGoal", "StoryRadio", "Left joystick", "btnFireA",
        "btnFireB", "btnAim", "btnJump", "btnReload", "btnCrouch", "btnGrenade", "btnHeal", "btnRun", "buttonUse", "btnZoomPlus",
        "btnZoomMinus", "btnInventory", "btnPause",
    ];

    public override void Dispose()
    {
        Input.IsPhone = false;
        Settings.setGUIScale(1.25f);
        base.Dispose();
    }

    [Theory]
    [InlineData(0.8f), InlineData(1.25f)]
    public void On_a_phone_no_button_figure_or_line_of_the_story_lies_on_another(float scale)
    {
        Input.IsPhone = true;
        Settings.setGUIScale(scale);
        TestMatch.Begin(TestStory.SceneOf(1), GameMode.CustomScriptableMode);
        TestStory.Of(1).Play(() => TestStory.Goal != "", 30);
        var parts = World.AllLoaded<UiRect>().Where(x => neighbours.Contains(x.Object.Name) && isOnTheHud(x.Object)).ToList();
        Assert.Equal(neighbours.Order(), parts.Select(x => x.Object.Name).Order());
        parts.Find(x => x.Object.Name == "StoryGoal").Get<Text>().Value = "Take the bandages from the table and go on";
        parts.Find(x => x.Object.Name == "StoryRadio").Object.SetActive(true);
        World.Find("StorySpeech").Get<Text>().Value = "They have flooded the vault. Turn the pieces until the pipe runs through.";
        Frames(2);

        var clashes = parts.SelectMany((a, i) => parts.Skip(i + 1).Where(b => overlap(a, b)), (a, b) => $"{a.Object.Name}/{b.Object.Name}");
        Assert.Equal("", string.Join(", ", clashes));
    }

    /// <summary>Windows have parts of the same names.</summary>
    static bool isOnTheHud(SceneObject part) => part.Parent && part.Parent.Name is "HUD" or "Coins" or "StoryLines";

    static bool overlap(UiRect a, UiRect b)
    {
        var shared = (pixels(a) + pixels(b)) / 2 - Vector2.Abs(a.Center - b.Center);
        return shared is { X: > 0, Y: > 0 };
    }

    static Vector2 pixels(UiRect rect) => rect.Size * rect.Object.WorldScale.xy();
}
