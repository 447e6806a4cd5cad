/*
 * Plays the last stretch of level 10 in several ways: straight through, by a detour, through a
 * pause, and to defeat. Each test starts the level anew, plays to a named goal and then checks the
 * world or provokes a loss.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Signal.</summary>
public class Level10Tests : StoryTest
{
    [Fact]
    public void The_jammer_falls_and_all_masts_answer_however_fast_the_films_are_skipped()
    {
        Begin(10);
        PlayTo("Get out");
        Tester.FightsBack = false;
        PlayTo("Join Mara and Tomas");
        Tester.WaitUntil(() => false, 8);
        // Up.Y is near 0 once the tower lies on its side; upright it would be 1.
        Assert.InRange(World.Find("Jammer").Child("JammerTower").Up.Y, 0, 0.1f);
        Assert.All(World.Find("Masts").Children, mast => Assert.True(mast.Child("Lamp").Active));
        PlayToTheEnd();
    }

    [Fact]
    public void The_fight_for_the_gate_goes_on_while_the_film_shows_it_and_the_player_takes_no_harm()
    {
        Begin(10);
        PlayTo("Start the fuse");
        Play(() => TestStory.IsFilm, 120);
        Tester.FightsBack = false;
        Tester.WaitUntil(() => false, 1);           // a shot may be on its way
        World.All<VxThirdPersonAI>().Find(x => x.bIsAlive && x.Object.Name.StartsWith("SoldierComrade")).setPosition(new(0, 10, 25), false);
        // Taken after the second above, so a late shot isn't counted.
        int harm = Story.Harm;
        // Two different teams among the living who have an enemy show that both sides are still
        // fighting.
        Assert.True(Tester.WaitUntil(() => World.All<VxThirdPersonAI>().Where(x => x.Enabled && x.bIsAlive && x.myEnemy)
            .Select(x => x.team).Distinct().Count() == 2, 5));
        Tester.WaitUntil(() => false, 15);
        Assert.Equal((true, harm), (TestStory.IsFilm, Story.Harm));
    }

    [Fact]
    public void Who_flees_over_the_cliff_comes_to_Mara_too_and_may_not_shoot_her()
    {
        Begin(10);
        PlayTo("Get out");
        Tester.FightsBack = false;
        // Two points on the way over the cliff, in this order, in place of the usual route.
        foreach (var place in (Vector3[])[new(52, 18, 60), new(40, 2, -60)]) Tester.WalkTo(place, within: 4, seconds: 35);
        PlayTo("Join Mara and Tomas", 20);
        var mara = World.Find("Mara");
        Assert.InRange(Vector3.Distance(Tester.Feet, mara.Position), 0, 12);
        Kill(mara.Get<AITargetBase>());
        TryAgain();
    }

    [Fact]
    public void The_fuse_waits_in_a_pause_and_who_stays_at_the_charge_or_dies_has_lost()
    {
        Begin(10);
        PlayTo("Get out");
        SitOutAPause(10);
        // The countdown must still be in the seventies after ten seconds of pause.
        Assert.Matches(@": 7\d s$", Goal);
        // The goal turns empty when he has stayed too long at the charge.
        Tester.WaitUntil(() => Goal == "", 90);
        TryAgain();
        SkipFilm();
        DieAndTryAgain();
    }
}
