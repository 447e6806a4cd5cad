namespace Pellan.Game.Tests;

/// <summary>
/// A level of the story, begun by clicks in the menu. No script may warn of anything. Nothing kills the test player here: a fight
/// is a matter of chance, and how often he wins is for the benchmarks to tell.
/// </summary>
public abstract class StoryTest : GameTest
{
    public static TheoryData<int> Levels => [.. Enumerable.Range(1, UICampagain.storyLevels.Length)];

    protected TestStory Story { get; private set; }
    protected TestPlayer Tester => Story.Tester;

    protected static MovementControllerTarnwick Player => TestStory.Player;
    protected static string Goal => TestStory.Goal;

    public override void Dispose()
    {
        // Every map of the build is warned of for not being in the content list.
        var complaints = log.Where(x => x.StartsWith("Error") || x.StartsWith("Warning") && !x.Contains("no MapWrapper"))
            .Distinct().ToList();
        base.Dispose();
        Assert.True(complaints.Count == 0, string.Join('\n', complaints));
    }

    /// <summary>Ends in the opening film.</summary>
    protected void Begin(int level)
    {
        TestStory.Forget(UICampagain.storyLevels[level - 1]);
        Choose(level);
        Assert.True(TestStory.IsFilm, "There is no opening film");
    }

    protected void Choose(int level)
    {
        Scenes.Load("MainMenu");
        Frames(30);
        Click("btnStory");
        Drag(UICampagain.Singleton.elements[level - 1].Object, 0);
        Click("btnYes");
        Assert.Equal(TestStory.SceneOf(level), Scenes.Active.Name);
        Story = TestStory.Of(level);
        Story.IsSpared = true;
        AwaitStart();
    }

    protected void SkipFilm() => Play(() => !TestStory.IsFilm, 20);

    /// <summary>Until the goal begins with these words.</summary>
    protected void PlayTo(string goal, float seconds = 600) => Play(() => !TestStory.IsFilm && Goal.StartsWith(goal), seconds);

    protected void PlayToTheEnd(float seconds = 900) => Play(() => TestStory.IsWon, seconds);

    protected void Play(Func<bool> until, float seconds) =>
        Assert.True(Story.Play(until, seconds), $"{(TestStory.IsLost ? "Lost" : "Stuck")} at \"{Goal}\", at {Player.Object.Position}");

    protected void SitOutAPause(float seconds)
    {
        Key("Escape");
        for (float end = Time.Now + seconds; Time.Now < end;) Frames();
        Assert.True(PauseState.bPaused);
        Key("Escape");
        Frames(2);
    }

    protected void DieAndTryAgain()
    {
        Kill(Player);
        TryAgain();
    }

    /// <summary>For a level that has just been lost: wants him to be asked, and to go on at his Yes, with a film or a goal.</summary>
    protected void TryAgain()
    {
        for (int i = 0; i < 500 && !TestStory.IsLost; i++) Frames();
        Assert.True(TestStory.IsLost, $"He is not asked, and his goal is \"{Goal}\"");
        var lost = MapDef.Singleton;
        Click("btnYes");
        Assert.False(lost, "The level does not begin anew");
        AwaitStart();
    }

    protected static void Kill(AITargetBase victim) => victim.applyDamage(1_000_000, null, null, DamageType.Impact);

    protected void AwaitStart()
    {
        TestMatch.AwaitStart();
        Assert.True(Tester.WaitUntil(() => TestStory.IsFilm || Goal != "", 2), "There is neither a film nor a goal");
    }
}
