/*
 * Plays level 8 up the tower and down in the basket, then runs past everybody, and last drops
 * below the blown stairs. IsOpen asks the navigation whether a way is left between two named
 * places, so the stairs can be judged without walking them.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>High house.</summary>
public class Level8Tests : StoryTest
{
    [Fact]
    public void The_goals_lead_up_the_tower_and_the_basket_brings_him_down()
    {
        Begin(8);
        PlayTo("Take out");
        DieAndTryAgain();
        Assert.False(TestStory.IsFilm, "he has seen that film");

        PlayTo("Climb to the seventh");
        Assert.False(IsOpen("Door_5", "Door_0"), "the blown stairs can be passed");
        PlayTo("Shoot the man");
        // The type must match exactly; a class derived from it would fail.
        Assert.IsType<VxBehaviourHostageVictim>(TestStory8.Mara.getTopBeh());

        PlayTo("Ride down");
        var basket = World.Find("Basket");
        // He pushes along X for 15 and tries to get more than 2.6 from the basket; false means
        // that it kept him in all that time.
        bool left = Tester.Storm(Vector3.UnitX, 15, () => Vector3.Distance(Tester.Feet, basket.Position) > 2.6f);
        Assert.False(left, $"he is at {Tester.Feet}, the basket at {basket.Position}");
        PlayToTheEnd();
    }

    [Fact]
    public void Who_runs_past_everybody_loses_nothing_but_who_kills_the_hostage_does()
    {
        Begin(8);
        SkipFilm();
        Tester.FightsBack = false;
        Assert.True(Tester.WalkTo(World.Find("Landing_8").Position - Vector3.UnitY, seconds: 200), $"at {Tester.Feet}");
        PlayTo("Shoot the man");
        Kill(TestStory8.Mara);
        TryAgain();
    }

    [Fact]
    public void Who_jumps_down_once_the_stairs_are_blown_has_lost()
    {
        Begin(8);
        PlayTo("Fight through");
        // He is set down 1 above the landing rather than made to jump, as it is being so far down
        // that loses the level.
        Player.Object.Position = World.Find("Landing_2").Position + Vector3.UnitY;
        TryAgain();
    }

    static bool IsOpen(string from, string to)
    {
        var path = new NavPath();
        // A path may be found that ends on the way, so it counts only if it is also complete.
        return Navigation.FindPath(World.Find(from).Position, World.Find(to).Position, path) && path.Status == NavPathStatus.Complete;
    }
}
