/*
 * Runs the developer's aids as a developer would: by editor command, by pointer and key, or by
 * clicking buttons, mostly in one scene made for them. Each test opens its scene first and then
 * checks what the aids left behind in it. The tools page is itself under test, since its commands
 * are read from the text and executed, so a renamed action or a forgotten entry fails here.
 */
using System.Numerics;
using System.Text.RegularExpressions;

namespace Pellan.Game.Tests;

/// <summary>The developer's small aids, and the page that lists all tools.</summary>
public class AidTests : GameTest
{
    [Fact]
    public void Each_command_of_the_tools_page_runs_in_its_scene_and_no_action_is_missing_there()
    {
        string page = File.ReadAllText(Path.Combine(Content.Folder, "../docs/tools.md"));
        // The text before the first heading is skipped; each section after it names the scene its
        // commands run in.
        foreach (string section in page.Split("\n## ").Skip(1))
        {
            OpenAndRun(Regex.Match(section, @"--scene (\w+)").Groups[1].Value);
            // Finds commands in quotes within backticks. The first group is the whole command, the
            // second the component: for "Aids ToolSpriteReplace.fReplaceAll" that is
            // ToolSpriteReplace.
            foreach (Match command in Regex.Matches(section, "`\"(.+? (\\w+)\\.\\w+.*?)\"`"))
            {
                Assert.True(EditorActions.Run(command.Groups[1].Value), $"{command}: {log.LastOrDefault()}");
                var actions = ComponentTypes.Find(command.Groups[2].Value).GetMethods()
                    .Where(x => x.IsDefined(typeof(EditorActionAttribute), inherit: true));
                // Works backwards from the code: each editor action of a component used here must
                // be named as a whole word in the same section.
                Assert.All(actions, action => Assert.Matches($@"\b{action.Name}\b", section));
            }
        }
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    [Fact]
    public void The_aids_do_their_work()
    {
        OpenAndRun("Test_Aids");
        // These three must be absent once the scene has run, while the inventory stays.
        Assert.False(World.Find("Counter") || World.Find("Opener") || World.Find("Window"));
        Assert.True(World.Find("Inventory"));
        var pasted = World.Find("Pasted").Children.Single();
        Assert.Equal(new(96), pasted.UiRect.Size);

        // Each order names an object, then a component and its action; the checks below look at
        // the effects.
        foreach (string order in new[]
        {
            "Aids ToolSpriteReplace.fReplaceAll", "Aids ToolSetAllChildrenPhysicsMatTo.fSetNow",
            "Aids ToolSetAllParticlesSystemSpaceTo.ApplySet", "Posed EditorSetAnimationFrame.fsetAnimationFrameNow",
        })
            EditorActions.Run(order);
        Assert.Equal("UI_Gift_64", pasted.Get<Image>().Sprite.Name);
        Assert.Equal("PM_Metal", World.Find("Ground").Get<Collider>().Material.Name);
        Assert.True(World.First<ParticleSystem>().Local);
        Assert.True(World.Find("Posed").Get<Animator>().Current(0).Is("KickAttack"));

        // The pointer has to be in place before the button goes down, since the click acts where
        // it points.
        Input.Post(InputEvent.Pointer(new(Screen.Width * 0.75f, 300)));
        Key("MouseLeft");
        Frames(45);
        Assert.Equal(90, World.Find("Turned").EulerAngles.Y, 0.5f);
        // Wider tolerance than for the turned object above.
        Assert.Equal(90, World.Find("Spinning").EulerAngles.Y, 4f);
        Assert.True(World.First<Body>().Object.Position.Z > 0, "No ball was thrown");
        Click("Sound");
        Assert.True(World.Find("Sound").Get<AudioSource>().IsPlaying);
    }

    [Fact]
    public void The_developers_window_gives_coins_and_takes_things_away()
    {
        OpenAndRun("Test_Aids");
        int coins = CoinsSystem.getTotal();
        UICanvasDebugTools.Singleton.window.SetActive(true);
        // Gives the button against terrain something to remove.
        new SceneObject("Hills").Add<Terrain>();
        Frames();

        string[] buttons = ["100 coins", "500 coins", "2500 coins", "No grass", "No terrain", "No lights", "No figures", "Close"];
        foreach (string button in buttons) Click(button);

        // The three coin buttons add 100 + 500 + 2500 = 3100, so spending exactly that must
        // succeed and restore the old total.
        Assert.True(CoinsSystem.buyVal(3100));
        Assert.Equal(coins, CoinsSystem.getTotal());
        Assert.False(World.Find("Hills") || World.Find("Sun") || World.Find("Posed") || World.Find("Window"));
    }

    [Fact]
    public void The_frame_counter_settles_on_the_rate_where_it_is_wanted()
    {
        // Both settings must be made before the scene opens; the counter's flag is put back
        // straight after, so other tests are not affected.
        MyDebugConfig.bRemove_FPSCounter = false;
        CurrentProjectName.current = (ProjectName)7;
        OpenAndRun("Test_Aids");
        MyDebugConfig.bRemove_FPSCounter = true;
        // Frames of 16.5 ms make 60.6 a second; the pattern allows for rounding either way. There
        // are 200 of them so that the shown value can settle.
        Frames(200, 0.0165);

        Assert.Matches(@"^16\.[45] ms \(6[01] fps\)$", World.Find("Counter").Children[0].Get<Text>().Value);
        Assert.False(World.Find("Inventory"));
        FPSDisplay.hideSafe();
        Assert.False(World.Find("Counter"));
    }

    [Fact]
    public void Pictures_for_stores_are_named_by_size_and_time()
    {
        // Size, date and time end both kinds of name; only the fuller one also carries the kind of
        // screen.
        const string end = @"2732x2048_\d{4}-\d\d-\d\d_\d\d-\d\d-\d\d\.png$";
        var wide = new SceneObject("Maker").Add<MyScreenshotMaker>().types[3];
        Assert.Matches(@"^screenshots/screen_menu_Landscape-12\.9 inch_" + end, MyScreenshotMaker.ScreenShotName(wide, 2732, 2048, "menu"));
        Assert.Matches("^screenshots/screen_menu_" + end, MyScreenshotMaker.ScreenShotNameSimple(2732, 2048, "menu"));
    }
}
