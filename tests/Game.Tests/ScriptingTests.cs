/*
 * Runs small scripts inside the game and checks what they leave behind in globals, properties,
 * events and the log. The helper script parses a text under a fresh name, run wraps a body in Main
 * and starts it on an object, and global reads a session variable back as text. Script manager,
 * event table and variable stores are shared by the tests, so file names must differ and event
 * handlers are reset before each test.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Scripts in the running game: threads of the host, events by name, objects and their callbacks.</summary>
public class ScriptingTests : GameTest
{
    /// <summary>
    /// Static, because xUnit makes a new instance for each test while the script manager lives on;
    /// an instance counter would give level1 again and again.
    /// </summary>
    static int files;

    public ScriptingTests() => GenericEvents.resetEventHandlers();

    /// <summary>Parses a script and gives the name under which its functions are known.</summary>
    static string script(string text)
    {
        string name = $"level{++files}";
        Assert.NotNull(ScriptManager.Singleton.createFile(text, name));
        return name;
    }

    /// <summary>
    /// The word "nothing" stands for a variable without a value, so a script that never ran shows
    /// up as a plain mismatch.
    /// </summary>
    static string global(string name) => ScriptValue.getStringSafe(SessionGlobalVariables.Singleton.getVariable(name), "nothing");

    static ScriptThread run(string body, SceneObject self = null) =>
        ScriptManager.Singleton.runScriptFileOn(self, script($"void Main() {{ {body} }}"), null, false);

    [Fact]
    public void Posted_events_reach_scripts_and_the_game()
    {
        string file = script("""
            void First(var a, var b) { return a + 1; }
            void Second(var a) { return a * 10; }
            void Waits(var a) { delay_frames(1); return 99; }
            """);
        var heard = new List<float>();
        GenericEvents.addGenericEventHandler("goal", $"{file}::First");
        // The event carries no fourth argument, so d falls back to 0.5 and an event with 7 is
        // heard as 7.5.
        GenericEvents.addGenericEventHandler("goal", (self, a, b, c, d) => heard.Add(a.getFloatValue() + ScriptValue.getFloatSafe(d, 0.5f)));
        // First gives 7 + 1 = 8, and the handler of the game, which returns nothing, does not
        // displace it.
        Assert.Equal(8, GenericEvents.postGenericEvent("goal", null, 7, true).getFloatValue());
        GenericEvents.addGenericEventHandler("goal", $"{file}::Second");
        GenericEvents.addGenericEventHandler("goal", $"{file}::Waits");
        // The last value returned at once wins; who waits first has none yet.
        Assert.Equal(70, GenericEvents.postGenericEvent("goal", null, 7, true).getFloatValue());
        // With false no value comes back, yet the handlers still run: this call accounts for the
        // third 7.5 in heard.
        Assert.Null(GenericEvents.postGenericEvent("goal", null, 7, false));
        GenericEvents.setGenericEventHandler("goal", $"{file}::First");
        // One argument is taken from a list of two, and from its end: a is 4, so First gives 5 and
        // the game hears 4.5. That last entry also shows that setting a script handler leaves the
        // handler of the game in place.
        Assert.Equal(5, GenericEvents.postGenericEvent("goal", null, [new(1f), new(4f)], 1, true).getFloatValue());
        Assert.Equal([7.5f, 7.5f, 7.5f, 4.5f], heard);
        Assert.Null(GenericEvents.postGenericEvent("unheard of", null, 1, true));
        // The last event is still "goal", so posting an unknown name has not added it to the
        // table.
        Assert.Equal("goal", GenericEvents.getGenericEventName(GenericEvents.getGenericEventsCount() - 1));
    }

    [Fact]
    public void Every_second_and_every_ten_seconds_are_events()
    {
        int seconds = 0, tens = 0;
        ScriptManager.Singleton.registerFile("none");
        Frames(2);
        GenericEvents.addGenericEventHandler("onEverySecond", (_, _, _, _, _) => seconds++);
        GenericEvents.addGenericEventHandler("onEveryTenSeconds", (_, _, _, _, _) => tens++);
        // 340 frames of 0.03 s make 10.2 s: ten whole seconds and one whole ten, with a little to
        // spare so that rounding does not decide the count.
        Frames(340, 0.03);
        Assert.Equal((10, 1), (seconds, tens));
    }

    /// <summary>
    /// The sum in the script is worked out from the right: 3 + 7 = 10, then 5 + 10 = 15, and only
    /// then is it joined to "yes". From the left it would read "yes537". The child called "Cellar
    /// door" makes sure that $Door takes the whole name, and Trap that inactive objects are found.
    /// </summary>
    [Fact]
    public void Objects_are_found_by_name_and_carry_properties()
    {
        var door = new SceneObject("Door") { Position = new Vector3(1, 2, 3) };
        new SceneObject("Cellar door", door).SetActive(false);
        new SceneObject("Trap", door).SetActive(false);
        run("""
            $Door.open = 1;
            $Door.open += 4;
            $Door.position.x = 7;
            $Trap.armed = "yes";
            t = $Trap;
            setSessionGlobal("found", t.armed + $Door.open + self.position.z + $Door.position.x);
            setSessionGlobal("same", $Door == self);
            if ($Window) { setSessionGlobal("same", "no"); }
            $Window.open = 1;
            """, door);
        Frames();
        Assert.Equal("yes15", global("found"));
        Assert.Equal("1", global("same"));
        Assert.Equal(5, door.Get<SVMObject>().getPropertyInt("open", 0));

        DestroyNow(door);
        // A destroyed object compares equal to 0, just like a name that finds nothing.
        run("""if ($Door == 0) { setSessionGlobal("found", "gone"); }""");
        Frames();
        Assert.Equal("gone", global("found"));
    }

    /// <summary>
    /// Adding 1 to the number 1 gives 2, while adding 1 to the text "5" appends it and gives "51".
    /// </summary>
    [Fact]
    public void A_property_counts_for_numbers_and_grows_for_texts()
    {
        var o = new SceneObject("Counter").Add<SVMObject>();
        o.addPropertyValueInteger("hits", 1);
        o.addPropertyValueInteger("hits", 1);
        o.setPropertyValue("text", "5");
        o.addPropertyValueInteger("text", 1);
        Assert.Equal("2 51", $"{o.getPropertyInt("hits", 0)} {o.getPropertyString("text")}");
        Assert.True(o.isVariableIntegerValue("hits", 2) && o.isVariableTrue("text") && !o.isVariableSet("other"));
    }

    [Fact]
    public void Globals_are_mirrored_where_the_game_reads_them_often()
    {
        run("""
            setSessionGlobal("FirstPersonCameraLookSensitivityMult", "2.5");
            setSessionGlobal("DisableBloodEffects", 1.9);
            setSessionGlobal("disableallhiteffects", 1);
            setMapGlobal("bdisablefriendlyfire_withinselfteam", 1);
            setMapGlobal("score", 3);
            """);
        Frames();
        // The text "2.5" arrives as a number and 1.9 is cut to 1. The name in small letters does
        // not reach its mirror, which stays 0, so case matters for the session; the map variable
        // below is mirrored in spite of its small letters.
        Assert.Equal((2.5f, 1, 0), (SessionGlobalVariables.getFast_FirstPersonCameraLookSensitivityMult, SessionGlobalVariables.getFast_DisableBloodEffects,
            SessionGlobalVariables.getFast_DisableAllHitEffects));
        Assert.True(MapGlobalVariables.Singleton.bDisableFriendlyFire_WithinSelfTeam);
        Assert.Equal(3, MapGlobalVariables.Singleton.getVariable("score").getIntValue());

        var store = SessionGlobalVariables.Singleton;
        bool holds(string condition) => store.resolveVariable(ParseAST.parseAST(condition, store).evaluateAST(store))?.isTrue() ?? false;
        // The store still holds 1.9 although the mirror says 1, so the comparison with 1.5
        // succeeds. An unset name equals 0 and is false by itself.
        Assert.True(holds("DisableBloodEffects") && holds("DisableBloodEffects > 1.5 && never == 0") && !holds("never"));
    }

    [Fact]
    public void Nothing_of_the_scripts_survives_a_change_of_the_scene_but_the_session()
    {
        // The loop has no end of its own, so an empty thread list can only come from the change of
        // scene.
        string file = script("void Main() { while(1) { delay_frames(1); } }");
        ScriptManager.Singleton.runScriptFileOn(null, file, null, false);
        MapGlobalVariables.Singleton.setVariable("score", "3");
        SessionGlobalVariables.Singleton.setVariable("kept", "3");
        SceneFiles.Add("Next map", "objects: []");
        Scenes.Load("Next map");
        Frames();
        Assert.Empty(ScriptManager.Singleton.threads);
        // The parsed file is forgotten too: the same name that started a thread before now starts
        // none.
        Assert.Null(ScriptManager.Singleton.runScriptFileOn(null, file, null, false));
        Assert.Null(MapGlobalVariables.Singleton.getVariable("score"));
        Assert.Equal("3", global("kept"));
    }

    [Fact]
    public void What_cannot_be_started_is_said()
    {
        string file = script("void Main() { }");
        var host = ScriptManager.Singleton;
        Assert.Null(host.runScriptFileOn(null, $"{file}::Missing", null, false));
        // The same failure with true as last argument is silent, which is why the list below holds
        // the warning about Missing only once.
        Assert.Null(host.runScriptFileOn(null, $"{file}::Missing", null, true));
        Assert.Null(host.runScriptFileOn(null, "../outside", null, false));
        Assert.Null(host.runScriptFileOn(null, script("static_var a = 1;"), [], 0));
        GenericEvents.addGenericEventHandler("lost", $"{file}::Lost");
        GenericEvents.postGenericEvent("lost", null, 0, true);
        Assert.Equal(
        [
            $"Warning: No function 'Missing' in file {file}",
            "Warning: \"../outside\" is no name of a TextAsset",
            "Warning: No functions at all in file ../outside",
        ], log.Take(3));
        // The post before this one adds the last line of the log; texts are compared to the
        // letter, so a changed wording in the game must be changed here as well.
        Assert.Equal($"Warning: SVMCallbackList: failed to create tread for {file}::Lost for event lost!", log[^1]);
    }
}
