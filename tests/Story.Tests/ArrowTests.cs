/*
 * Walks each level along the arrow from every chapter, and fails when the player is held up longer
 * than LongestStop.
 */
namespace Pellan.Game.Tests;

/// <summary>The arrow leads round whatever is in the way.</summary>
public class ArrowTests : StoryTest
{
    const float LongestStop = 2;

    [Theory, MemberData(nameof(Levels))]
    public void Who_walks_straight_where_it_points_is_never_stopped(int level)
    {
        Begin(level);
        string title = TestStory.Title;
        Story.IsNewcomer = true;
        HashSet<string> later = [];
        // Backwards, so that a run can end once it reaches a goal already walked from a later
        // chapter; 0 is the level's own beginning.
        for (int chapter = World.Find("Chapters").Children.Count; chapter >= 0; chapter--)
        {
            if (chapter > 0) TestStory.FallIn(title, chapter);
            else TestStory.Forget(title);
            MapDef.restartCurrentScene();
            AwaitStart();
            if (TestStory.IsFilm) SkipFilm();
            List<string> goals = [Goal];
            // The first goal is played even if it is already known.
            while (!TestStory.IsWon && (Goal == goals[0] || !later.Contains(Goal)))
            {
                Play(() => TestStory.IsWon || Goal != goals[^1] || Story.LongestStop > LongestStop, 300);
                Assert.True(Story.LongestStop <= LongestStop, $"He is stopped at {Tester.Feet:0.0} on his way to {UITargetArrow.target:0.0}: {Goal}");
                goals.Add(Goal);
            }
            later.UnionWith(goals);
        }
    }
}
