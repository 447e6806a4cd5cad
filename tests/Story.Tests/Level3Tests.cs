/*
 * Plays level 3 in the order of its goals, then in an order of his own, and last with the death of
 * Tomas. The first test tries each barred way before the step that opens it, and there a walk that
 * fails is the proof. The second calls the single steps of TestStory3 itself while the first goal
 * still stands, then lets the level catch up.
 */
namespace Pellan.Game.Tests;

/// <summary>Cellar.</summary>
public class Level3Tests : StoryTest
{
    [Fact]
    public void The_goals_lead_through_the_level_and_each_lock_holds_until_its_turn()
    {
        Begin(3);
        PlayTo("Take the axe");
        Assert.False(Tester.WalkTo(World.Find("Grate").Position, seconds: 8));
        DieAndTryAgain();

        PlayTo("Enter the numbers");
        ((TestStory3)Story).UseOnce(World.Find("Own_Fuse"));
        Assert.StartsWith("Put the fuse", Goal);                                // he has taken it out again
        // Taking the fuse out set the goal back, so the same goal has to be reached a second time
        // before the stairs are tried.
        PlayTo("Enter the numbers");
        Assert.False(Tester.WalkTo(World.Find("Stairs").Position, seconds: 5));
        var pipes = World.First<InteractionableRotatingPuzzleParent>();
        if (pipes.bNowSolved) pipes.parts[0].onPlayerInteraction(Player);       // all may have begun as they fit
        PlayTo("Join the pipes");
        Assert.False(Tester.WalkTo(World.Find("Puddle").Position, seconds: 5));
        PlayTo("Hold the cellar");
        DieAndTryAgain();
        // The alarm must count as true even after a death and a new try, and as false once the
        // level is over.
        Assert.True(World.Find("Alarm"));
        Assert.All(World.Find("Pumps").GetAllBelow<RotateAroundYSmart>(inactive: true), x => Assert.True(x.Enabled));
        PlayToTheEnd();
        Assert.False(World.Find("Alarm"));
    }

    [Fact]
    public void Who_knows_the_way_may_do_everything_before_he_is_told()
    {
        Begin(3);
        SkipFilm();
        Tester.FightsBack = false;                      // so the first goal stands all the while
        foreach (var sentry in World.All<VxThirdPersonAI>()) sentry.bDisabledAI = true;
        var story = (TestStory3)Story;
        // The order matters: the axe comes before the vent, his own fuse goes in before the code
        // and out after it, and the cutters come before the wire.
        story.Take("Axe");
        story.UseOnce(World.Find("Their_Fuse"));
        story.Swing(ItemType.WP_FireAxe, "Vent");
        story.UseOnce(World.Find("Own_Fuse"));
        story.EnterCode();
        story.UseOnce(World.Find("Own_Fuse"));          // he takes the fuse along
        story.Take("Cutters");
        story.Swing(ItemType.WireCutter, "Wire");
        Assert.False(World.Find("Wire"));
        Assert.StartsWith("Take out", Goal);

        Tester.FightsBack = true;
        PlayToTheEnd();
    }

    [Fact]
    public void The_death_of_Tomas_loses_the_level()
    {
        Begin(3);
        SkipFilm();
        Kill(World.Find("Tomas").Get<AITargetBase>());
        // A condition that is never true makes this a plain wait. The loss comes with a delay, and
        // the pause that follows must not use that delay up.
        Tester.WaitUntil(() => false, 0.5f);
        SitOutAPause(5);
        Assert.False(TestStory.IsLost);
        TryAgain();
    }
}
