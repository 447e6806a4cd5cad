/*
 * Plays level 1 to its end in two orders and checks how long a hint lives. Each test begins the
 * level anew and uses the steps it inherits from StoryTest to reach the odd moment it is about.
 */
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Night post.</summary>
public class Level1Tests : StoryTest
{
    [Fact]
    public void The_arrow_leads_through_the_level_and_who_dies_goes_on_armed()
    {
        Begin(1);
        PlayTo("Fetch the rifle");
        DieAndTryAgain();

        PlayTo("Free the gate");
        Frames(2);
        Key("MouseRight");                              // while the pistol is being lowered
        // The click falls 2 frames after the goal is reached; these 100 let the change of weapon
        // finish before it is checked.
        Frames(100);
        Assert.Equal(ItemType.WP_Assault, Player.getActiveWeapon());
        PlayToTheEnd();
    }

    [Fact]
    public void Who_takes_the_rifle_and_frees_the_gate_before_he_is_asked_to_still_comes_to_the_end()
    {
        Begin(1);
        SkipFilm();
        Tester.FightsBack = false;
        Assert.True(Tester.Use(World.Find("Rifle")));
        Frames(100);
        Assert.Equal(ItemType.WP_Assault, Player.getActiveWeapon());
        Assert.True(Tester.HuntDown(120));
        Tester.FightsBack = true;
        PlayToTheEnd();
    }

    [Fact]
    public void A_pause_takes_nothing_from_the_hint_that_bandages_heal()
    {
        Begin(1);
        PlayTo("Fetch the rifle");
        // A hint whose time ran on in the pause would be gone at the first check; the second shows
        // that it still goes out by itself.
        SitOutAPause(8);
        Assert.True(isHinted());
        Assert.True(Tester.WaitUntil(() => !isHinted(), 8));

        static bool isHinted() => UICanvasHintArrow.Singleton.canvas.Object.Active;
    }
}
