/*
 * Plays level 10 twice: once through to the end, and once to be defeated by the fuse and then by a
 * death.
 */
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
        // The condition never holds, so the full 8 seconds pass.
        Tester.WaitUntil(() => false, 8);
        // Up.Y is the cosine of the tilt: at most 0.1 means tipped by 84 degrees or more.
        Assert.InRange(World.Find("Jammer").Child("JammerTower").Up.Y, 0, 0.1f);
        Assert.All(World.Find("Masts").Children, mast => Assert.True(mast.Child("Lamp").Active));
        PlayToTheEnd();
    }

    [Fact]
    public void The_fuse_waits_in_a_pause_and_who_stays_at_the_charge_or_dies_has_lost()
    {
        Begin(10);
        PlayTo("Get out");
        Key("Escape");
        Frames(30);
        string paused = Goal;
        Frames(200);
        Assert.Equal(paused, Goal);
        Key("Escape");
        Tester.WaitUntil(() => Goal == "", 90);
        TryAgain();
        SkipFilm();
        DieAndTryAgain();
    }
}
