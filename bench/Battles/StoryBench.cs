/*
 * Lets a test player play levels of the story and reports either how hard and costly they are or
 * what they look like. Run turns a number or scene name into a trial, opens it once to learn the
 * story's title, then goes to Games, which plays the level once for each seed, or to Pictures,
 * which plays it once and saves images. Both start through Open, which uses the title to choose
 * the chapter, so the title must be known first. Both hand TestStory a frame function of their
 * own, and that is where the timing or the drawing happens.
 */
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>
/// The story as the test player plays it: <c>story 1 [seeds=5] [chapter=0]</c> tells how hard a level is and what it costs, and
/// <c>story 1 pictures=FOLDER</c> draws every shot of its films and every goal, and counts the triangles on the way.
/// A level that is not among the ten goes by its scene's name.
/// </summary>
static class StoryBench
{
    const float MostSeconds = 900, PictureEvery = 20;
    const double Frame = 1.0 / 60;

    /// <summary>
    /// Open needs this to set or forget the progress of the story, so Run fills it before Games or
    /// Pictures begins.
    /// </summary>
    static string title;

    public static void Run()
    {
        for (int level = 1; level <= UICampagain.storyLevels.Length; level++) Run($"{level}", []);
    }

    public static void Run(string numberOrScene, string[] words)
    {
        // For a scene's name TryParse leaves level at 0, and this 0 goes on to TestStory.Of and
        // into the names of the pictures.
        string scene = int.TryParse(numberOrScene, out int level) ? TestStory.SceneOf(level) : numberOrScene;
        var wishes = new Wishes(words);
        string folder = wishes["pictures"];
        if (folder != null && !Window.Open("Bench", 960, 540, offscreen: true)) return;
        BattlesBench.Prepare();
        var trial = new Trial(scene, GameMode.CustomScriptableMode, wishes.Number("seeds", 5), false);
        Head(trial.Scene);
        int chapter = wishes.Number("chapter", 0);
        if (folder == null) SpeedChecks.Load(trial);
        // The title is empty until the story has begun, so frames are run until it appears. Games
        // and Pictures open the level anew afterwards.
        trial.Open(1);
        while (TestStory.Title == "") Loop.Frame(Frame);
        title = TestStory.Title;
        if (folder != null) Pictures(level, trial, chapter, Directory.CreateDirectory(folder).FullName);
        else Games(level, trial, chapter);
        Row("errors and exceptions", Log.Errors + Log.Exceptions, "0");
    }

    static void Games(int level, Trial trial, int chapter)
    {
        List<(float Seconds, int Harm, int VehicleHarm, int VehicleLeft)> wins = [];
        List<double> frames = [];
        double scripts = 0;
        for (int seed = 1; seed <= trial.Seeds; seed++)
        {
            Open(trial, chapter, seed);
            // The frame function ignores the seconds it is offered and runs Frame, which is also
            // the length the story is given.
            var story = TestStory.Of(level, seed, _ => frames.Add(TimedFrame(ref scripts)), Frame);
            // The time is read from the open map, so it must be taken before the next seed opens
            // the level again.
            if (story.Play(() => TestStory.IsWon, MostSeconds))
                wins.Add((MapDef.Singleton.timeSpentOnMap, story.Harm, story.VehicleHarm, story.VehicleLeft));
            else Remark($"seed {seed}: {(TestStory.IsLost ? "lost" : "STUCK")} at \"{TestStory.Goal}\", {Player.Object.Position:0}");
        }
        Row($"wins of {trial.Seeds} on medium", wins.Count, "");
        // Average throws on an empty list, hence the test for wins. Lost and stuck games count in
        // the frame times but not in the harm.
        if (wins.Count > 0) Row($"harm that a win costs; it takes {wins.Average(x => x.Seconds):0} s", wins.Average(x => x.Harm), "");
        if (wins.Exists(x => x.VehicleHarm > 0))
            Row($"harm to his vehicle; it ends with {wins.Average(x => x.VehicleLeft):0}", wins.Average(x => x.VehicleHarm), "");
        frames.Sort();
        Row("frames: median ms of the game's thread", frames[frames.Count / 2], level == 4 ? "3" : "2");
        Row("frames: p99 ms", frames[frames.Count * 99 / 100], level == 4 ? "8" : "6");
        // The sum is in milliseconds: 180 ms over 3,600 frames would be 50 microseconds a frame.
        Row("scripts: mean microseconds a frame, with all that they make", scripts * 1000 / frames.Count, "100");
    }

    /// <summary>From chapter 1 on as one who has died there.</summary>
    static void Open(Trial trial, int chapter, int seed = 1)
    {
        if (chapter > 0) TestStory.FallIn(title, chapter);
        else TestStory.Forget(title);           // the seed before may have been lost
        trial.Open(seed);
    }

    /// <summary>The scripts' share is run by hand, so that it can be timed.</summary>
    static double TimedFrame(ref double scripts)
    {
        // The manager is off during Loop.Frame so that its work is not done twice, and on again
        // once the clock has been read. By hand it gets one OnFrame and one OnPhysicsStep in each
        // call.
        double start = ThreadClock.Now;
        ScriptManager.Singleton.Enabled = false;
        Loop.Frame(Frame);
        double between = ThreadClock.Now;
        ScriptManager.Singleton.OnFrame();
        ScriptManager.Singleton.OnPhysicsStep();
        double end = ThreadClock.Now;
        ScriptManager.Singleton.Enabled = true;
        scripts += end - between;
        return end - start;
    }

    static void Pictures(int level, Trial trial, int chapter, string folder)
    {
        Open(trial, chapter);
        // With drawsAt at its maximum nothing is drawn until the first text appears.
        var (shown, drawsAt, count, triangles) = ("", float.MaxValue, 0, 0);
        var story = TestStory.Of(level, frame: seconds =>
        {
            string now = TestStory.IsFilm ? UICanvasCinematicBotBar.Singleton.txt.Value : TestStory.Goal;
            // A new text in a film is due at once, a new goal after 1.5 s. If the text changes
            // again before that, the earlier one gets no picture.
            if (now != shown) (shown, drawsAt) = (now, Time.Now + (TestStory.IsFilm ? 0 : 1.5f));
            if (Time.Now < drawsAt) Loop.Frame(seconds);
            else
            {
                // Up to 120 frames of 0.02 s let a film run on for 2.4 s before the picture, or
                // less if it ends. Afterwards drawsAt moves 20 s ahead, so a text that stays is
                // drawn again.
                for (int i = 0; i < 120 && TestStory.IsFilm; i++) Loop.Frame(0.02);         // as long as one reads
                string file = Path.Combine(folder, $"{level}-{++count:00}.png");
                Graphics.On = true;
                Graphics.Screenshot(file);
                Loop.Frame(seconds);
                (Graphics.On, drawsAt, triangles) = (false, Time.Now + PictureEvery, Math.Max(triangles, Graphics.Triangles));
                Remark($"{Path.GetFileName(file)} at {MapDef.Singleton.timeSpentOnMap,3:0} s, {Graphics.Triangles} triangles: {shown}");
            }
        });
        story.IsSpared = true;
        if (!story.Play(() => TestStory.IsWon, MostSeconds)) Remark($"NOT WON at \"{TestStory.Goal}\", {Player.Object.Position:0}");
        Row($"triangles: the most in a picture on {Quality.Current.Name}", triangles, "500000");
    }
}
