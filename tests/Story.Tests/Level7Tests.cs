/*
 * Plays level 7, where lamps come on while he holds a clearing against the sick. The tests count
 * the burning lamps at each goal, then check what must stand still: the lamps in a pause or while
 * he is away, and the sick during a film. Those checks take a value, let time pass and compare.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Fog.</summary>
public class Level7Tests : StoryTest
{
    /// <summary>
    /// A lamp burns when its child Lit is active; the lamp itself may be there unlit.
    /// </summary>
    static int BurningLamps => World.Find("Lamps").Children.Count(x => x.Child("Lit").Active);

    [Fact]
    public void The_lamps_go_out_half_way_and_at_last_drive_the_sick_away()
    {
        Begin(7);
        PlayTo("Hold the clearing: 2");
        Assert.Equal(2, BurningLamps);
        PlayTo("Fetch fuel");
        Assert.Equal(0, BurningLamps);
        PlayTo("Put a new valve");
        Assert.Equal(4, BurningLamps);
        Assert.DoesNotContain(World.All<VxThirdPersonZombie>(), x => x.Object.Active && x.bIsAlive);
        PlayToTheEnd();
    }

    [Fact]
    public void No_lamp_warms_in_a_pause_or_for_one_who_has_run_off_and_a_death_brings_him_back_to_the_fight()
    {
        Begin(7);
        PlayTo("Hold the clearing");
        SitOutAPause(30);
        Assert.Equal(0, BurningLamps);
        Tester.FightsBack = false;
        Assert.True(Tester.WalkTo(new(-100, 3, -46), within: 3));
        // Some lamps may have come on before he was far enough away, so the count is taken on
        // arrival and must be the same 30 later.
        int burning = BurningLamps;
        Tester.WaitUntil(() => false, 30);
        Assert.Equal(("Go back to the generator", burning), (Goal, BurningLamps));
        DieAndTryAgain();
    }

    [Fact]
    public void The_sick_leave_him_alone_while_a_film_runs_and_go_on_after_it()
    {
        Begin(7);
        PlayTo("Hold the clearing: 1");
        Tester.FightsBack = false;
        Play(() => TestStory.IsFilm, 120);
        Tester.WaitUntil(() => false, 1);           // a blow may be on its way
        int harm = Story.Harm;
        var places = PlacesOfTheSick();
        Tester.WaitUntil(() => false, 15);
        // The film must still be running, or the 15 would prove nothing about it.
        Assert.Equal((true, harm), (TestStory.IsFilm, Story.Harm));
        // Two empty lists would be equal too, so there must be somebody who could have moved.
        Assert.NotEmpty(places);
        Assert.Equal(places, PlacesOfTheSick());
        SkipFilm();
        // Harm has to rise again, which shows that the sick were only held and not put out of the
        // fight.
        Assert.True(Tester.WaitUntil(() => Story.Harm > harm, 20));

        static List<Vector3> PlacesOfTheSick() =>
            [.. World.All<VxThirdPersonZombie>().Where(x => x.bIsAlive && x.myEnemy == Player).Select(x => x.Object.Position)];
    }
}
