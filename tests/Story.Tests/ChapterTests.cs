/*
 * Checks from where a level goes on after a death. FallIn records a death in a chapter without
 * playing up to it; other tests play, kill the player and restart. Whether the opening film is
 * shown tells the outcome: it is skipped when a chapter is remembered and shown when the level
 * starts afresh.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Who has died goes on where his chapter begins.</summary>
public class ChapterTests : StoryTest
{
    [Theory, MemberData(nameof(Levels))]
    public void Each_chapter_can_be_begun_with_and_its_first_goal_be_met(int level)
    {
        Begin(level);
        string title = TestStory.Title;
        for (int chapter = 1; chapter <= World.Find("Chapters").Children.Count; chapter++)
        {
            TestStory.FallIn(title, chapter);
            MapDef.restartCurrentScene();
            AwaitStart();
            Assert.False(TestStory.IsFilm);
            // Chapters count from 1, the markers from 0.
            var marker = World.Find("Chapters").Children[chapter - 1];
            Assert.InRange(Vector3.Distance(Player.Object.Position, marker.Position), 0, 1);
            // A dot product near 1 means that he faces the way the marker does, within about eight
            // degrees.
            Assert.InRange(Vector3.Dot(Player.Object.Forward, marker.Forward), 0.99f, 1.01f);
            string goal = Goal;
            Play(() => Goal != goal, 300);
        }
    }

    [Fact]
    public void Each_level_remembers_where_he_died_last_and_a_healing_takes_that_back()
    {
        Begin(1);
        PlayTo("Free the gate");
        Kill(Player);
        // The condition is never met, so this simply lets half a second pass.
        Tester.WaitUntil(() => false, 0.5f);
        Player.fullHeal();                                  // as the pause menu does
        PlayTo("Save the last box");
        Kill(Player);
        for (int i = 0; i < 500 && !TestStory.IsLost; i++) Frames();
        Click("btnNo");
        Begin(7);
        DieAndTryAgain();
        Assert.False(TestStory.IsFilm);
        // Level 1 must still know its own chapter after a death in level 7.
        Choose(1);
        Assert.Equal("Save the last box of parts", Goal);

        Kill(Player);
        Tester.WaitUntil(() => false, 0.5f);
        Player.fullHeal();
        Tester.WaitUntil(() => false, 0.5f);
        // The healing has taken the last death back, so this restart begins with the film.
        MapDef.restartCurrentScene();
        AwaitStart();
        Assert.True(TestStory.IsFilm);
    }

    [Fact]
    public void Who_falls_into_the_exit_has_won_and_begins_the_level_from_the_beginning()
    {
        Begin(1);
        TestStory.FallIn(TestStory.Title, 1);
        MapDef.restartCurrentScene();
        AwaitStart();
        Kill(Player);
        Tester.WaitUntil(() => false, 0.5f);
        // The exit is set upon the dying player, so death and victory meet. Victory must win and
        // also clear the remembered chapter, or the film would be missing after the restart.
        Templates.Get("Way_Out").Clone(Player.Object.Position, Quaternion.Identity);
        for (int i = 0; i < 200 && !TestMatch.IsAsked(MsgBoxType.LevelCompleteGoodJob); i++) Frames();
        Assert.True(TestMatch.IsAsked(MsgBoxType.LevelCompleteGoodJob));
        Frames(10);
        MapDef.restartCurrentScene();
        AwaitStart();
        Assert.True(TestStory.IsFilm);
    }
}
