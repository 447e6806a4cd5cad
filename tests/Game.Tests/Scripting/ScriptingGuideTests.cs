/*
 * Keeps the scripting guide true by running its examples and comparing the log with the output
 * printed under them. Run gives an example its own host and door and removes both afterwards. The
 * second test plays the level whose script the guide quotes.
 */
namespace Pellan.Game.Tests;

/// <summary>docs/scripting.md promises that its examples print what stands under them.</summary>
public class ScriptingGuideTests : SoldierTest
{
    [Fact]
    public void Every_example_prints_what_the_guide_says()
    {
        string guide = File.ReadAllText(Path.Combine(Content.Folder, "../docs/scripting.md"));
        string[] parts = guide.Split("```");
        int examples = 0;
        // Splitting at the fences leaves the code blocks at the odd places: for an example at 1
        // the text between is at 2 and the expected output at 3.
        for (int i = 1; i + 2 < parts.Length; i += 2)
        {
            if (!parts[i].StartsWith("c\n")) continue;
            Assert.StartsWith("text\n", parts[i + 2]);
            Assert.Equal(parts[i + 2]["text\n".Length..].Trim().Split('\n'), Run(parts[i][2..]));
            examples++;
        }
        // Without a lower bound a guide whose fences are no longer recognized would pass with
        // nothing checked.
        Assert.InRange(examples, 7, 100);
    }

    [Fact]
    public void The_whole_level_can_be_played_to_its_end()
    {
        string guide = File.ReadAllText(Path.Combine(Content.Folder, "../docs/scripting.md"));
        Assert.Contains(TextAsset.Find("Checkpoint").Text.ReplaceLineEndings("\n"), guide);
        open("Test_Script");
        until(() => UICanvasCinematicBotBar.Singleton.btnNext.Object.Active, 2);
        UICanvasCinematicBotBar.Singleton.btnNext.Click();
        wait(0.5f);
        Assert.Equal("Guards left: 2", World.Find("Goal/Image").Get<Text>().Value);
        var tester = new TestPlayer();
        Assert.True(tester.HuntDown(90));
        until(() => UITargetArrow.bVisible, 4);
        Assert.False(World.Find("Goal"));
        Assert.True(tester.WalkTo(new(0, 0, 6), seconds: 40), $"at {tester.Feet}");
        Assert.DoesNotContain(log, x => x.StartsWith("Error") || x.Contains("Function_"));
        // The arrow's visibility is static, so it is put back here.
        UITargetArrow.setArrowVisible(false);
    }

    string[] Run(string script)
    {
        // The script gets Windows line ends, so the parser must take them as well.
        new SceneObject("Door");
        var file = ScriptManager.Singleton.createFile(script.Replace("\n", "\r\n"), "guide");
        log.Clear();
        ScriptManager.Singleton.runScriptFileOn(null, file, "Main");
        Frames(150);
        var said = log.Select(x => x.Replace("Information: [SVM]: ", "")).ToArray();
        // The next example must not find threads or variables of this one.
        DestroyNow(ScriptManager.Singleton.Object);
        DestroyNow(World.Find("Door"));
        return said;
    }
}
