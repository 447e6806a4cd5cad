using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Who has died goes on where his chapter begins.</summary>
public class ChapterTests : StoryTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    [InlineData(8)]
    [InlineData(9)]
    [InlineData(10)]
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
            var marker = World.Find("Chapters").Children[chapter - 1];
            Assert.InRange(Vector3.Distance(Player.Object.Position, marker.Position), 0, 1);
            Assert.InRange(Vector3.Dot(Player.Object.Forward, marker.Forward), 0.99f, 1.01f);
            string goal = Goal;
            Play(() => Goal != goal, 300);
        }
    }
}
