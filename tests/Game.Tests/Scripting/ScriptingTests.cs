/*
 * Checks the script host from the side of the program: starting threads, posting events,
 * properties of objects, session and map variables, downloads, contacts and scene changes. Most
 * tests register a text with script, which gives back a fresh file name, and start it with run or
 * name a function of it as file::Function in a handler. Scripts report by setting session
 * variables, which global reads back after some frames. Session variables outlast a scene, so
 * tests that change the mirrored ones set them back.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Scripts in the running game: threads of the host, events by name, objects and their callbacks.</summary>
public class ScriptingTests : GameTest
{
    /// <summary>
    /// Counts through all the tests of the class, so that two scripts do not get the same name, as
    /// in level1 and level2.
    /// </summary>
    static int files;

    /// <summary>Parses a script and gives the name under which its functions are known.</summary>
    static string script(string text)
    {
        string name = $"level{++files}";
        // A text that cannot be parsed fails here and not later as a missing function.
        Assert.NotNull(ScriptManager.Singleton.createFile(text, name));
        return name;
    }

    /// <summary>
    /// Gives "nothing" for a variable that was not set, which tells it from one set to an empty
    /// text.
    /// </summary>
    static string global(string name) => ScriptValue.getStringSafe(SessionGlobalVariables.Singleton.getVariable(name), "nothing");

    /// <summary>
    /// Wraps the statements in a Main and starts the first function, since no name is given.
    /// Callers let at least one frame pass before they read what the script has set.
    /// </summary>
    static ScriptThread run(string body, SceneObject self = null) =>
        ScriptManager.Singleton.runScriptFileOn(self, script($"void Main() {{ {body} }}"), null, false);

    [Fact]
    public void Authors_clear_templates_of_script_components_but_not_what_plays()
    {
        // Two script components, one of them on an inactive child, so the count also shows whether
        // inactive objects are reached.
        Templates.Add("Scripted", """
            components: [SVMObject]
            children:
            - name: Lid
              active: false
              components: [SVMObject]
            """);
        var template = Templates.Get("Scripted");
        var playing = template.Clone();
        // The template is cleared by way of its child Lid and still loses both components, so the
        // work covers the whole tree and not just what lies below. The clone is refused with a
        // warning and keeps its two.
        foreach (var o in new[] { template.Child("Lid"), playing }) o.Get<SVMObject>().deleteAllSVMObjectBehavioursInThisSceneObjectTree();
        Frames();
        Assert.Equal((0, 2), (template.GetAllBelow<SVMObject>(true).Count, playing.GetAllBelow<SVMObject>(true).Count));
        Assert.Contains("Information: Removved 2 svm objects", log);
        Assert.Contains("Warning: Cant do during runtime", log);
        DestroyNow(template);
    }

    [Fact]
    public void Posted_events_reach_scripts_and_the_game()
    {
        string file = script("""
            void First(var a, var b) { return a + 1; }
            void Second(var a) { return a * 10; }
            void Waits(var a) { delay_frames(1); return 99; }
            void Lost(var reason, var none) { setSessionGlobal("lost", reason); }
            """);
        // Collects what the handler in C# hears: the first value plus the fourth, or plus 0.5 when
        // there is no fourth.
        var heard = new List<float>();
        GenericEvents.addGenericEventHandler("goal", $"{file}::First");
        GenericEvents.addGenericEventHandler("goal",
            (self, a, b, c, d) => heard.Add(a.getFloatValue() + ScriptValue.getFloatSafe(d, 0.5f)));
        // First gives 7 + 1 = 8. The handler in C# returns nothing and does not replace that.
        Assert.Equal(8, GenericEvents.postGenericEvent("goal", null, 7, true).getFloatValue());
        GenericEvents.addGenericEventHandler("goal", $"{file}::Second");
        GenericEvents.addGenericEventHandler("goal", $"{file}::Waits");
        // The last value returned at once wins; who waits first has none yet.
        Assert.Equal(70, GenericEvents.postGenericEvent("goal", null, 7, true).getFloatValue());
        // With false as the last argument no result is handed back, yet the handler in C# still
        // hears of the event, which makes the third 7.5 below.
        Assert.Null(GenericEvents.postGenericEvent("goal", null, 7, false));
        GenericEvents.setGenericEventHandler("goal", $"{file}::First");
        // The number after the values is the place of the first one to pass on: from 1 and 4 the
        // handlers get 4, and First makes it 5. Second and Waits are gone, because setting a
        // handler replaces those of scripts.
        Assert.Equal(5, GenericEvents.postGenericEvent("goal", null, [new(1f), new(4f)], 1, true).getFloatValue());
        // The 4.5 at the end is 4 + 0.5: the handler in C# has outlived setGenericEventHandler.
        Assert.Equal([7.5f, 7.5f, 7.5f, 4.5f], heard);
        Assert.Null(GenericEvents.postGenericEvent("unheard of", null, 1, true));
        // Posting an unknown event has not put its name on the list, so goal is still the last.
        Assert.Equal("goal", GenericEvents.getGenericEventName(GenericEvents.getGenericEventsCount() - 1));

        GenericEvents.setGenericEventHandler("onDisconnectedFromServer", $"{file}::Lost");
        GenericEvents.addGenericEventHandler("onReconnectedFromServer", (_, reason, _, _, _) => heard.Add(reason.getFloatValue()));
        GenericEvents.onDisconnectedFromServer("timeout");
        GenericEvents.onReconnectedFromServer("3");
        // The text "0.25" is read as a number, and 0.25 + 0.5 gives the 0.75 expected last.
        GenericEvents.postGenericEventSafe("goal", null, "0.25", false);
        Frames();
        // The script handler needed the frame above, while the two numbers came from handlers in
        // C#.
        Assert.Equal(("timeout", 3, 0.75f), (global("lost"), heard[^2], heard[^1]));
    }

    [Fact]
    public void A_list_of_callbacks_hands_over_texts_numbers_and_objects()
    {
        string file = script("""
            void Hear(var a, var b) { setSessionGlobal("heard", getSessionGlobal("heard") + "(" + a + "," + b + ")"); }
            """);
        // Hear appends to this variable, so it has to begin as an empty text.
        SessionGlobalVariables.Singleton.setVariable("heard", "");
        var group = new SVMCallbacksGroup();
        group.addNext("shot", $"{file}::Hear");
        group.executeAll("shot", null, "a", "b");
        group.executeAll("shot", null, new SceneObject("Crate"));
        group.executeAll("shot", null, new ScriptValue(2f));
        group.find("shot").executeAllInteger(null, 7);
        group.find("shot").executeAllFloat(null, 0.5f);
        group.find("shot").clearAll();
        // Neither a list that was cleared nor a name that was never added may add to the text.
        group.executeAll("shot", null, "never", null);
        group.executeAll("missed", null, "never", null);
        Frames();
        // Where a call hands over one value, the second parameter reads as 0.
        Assert.Equal("(a,b)([Object=Crate],0)(2,0)(7,0)(0.5,0)", global("heard"));
    }

    [Fact]
    public void Every_second_and_every_ten_seconds_are_events()
    {
        int seconds = 0, tens = 0;
        ScriptManager.Singleton.registerFile("none");
        // The host gets two frames before the handlers are added, so that the seconds are counted
        // from a host already running.
        Frames(2);
        GenericEvents.addGenericEventHandler("onEverySecond", (_, _, _, _, _) => seconds++);
        GenericEvents.addGenericEventHandler("onEveryTenSeconds", (_, _, _, _, _) => tens++);
        // 340 frames of 0.03 make 10.2 seconds: ten full seconds and one full ten, with a little
        // to spare for rounding.
        Frames(340, 0.03);
        Assert.Equal((10, 1), (seconds, tens));
    }

    [Fact]
    public void Objects_are_found_by_name_and_carry_properties()
    {
        var door = new SceneObject("Door") { Position = new Vector3(1, 2, 3) };
        // The child's name ends in the same word and both children are inactive: $Door must match
        // the whole name, and $Trap must be found all the same.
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
            if ($Nowhere) { setSessionGlobal("same", "no"); }
            $Nowhere.open = 1;
            """, door);
        Frames();
        // A sum is worked out from the right: z 3 + x 7 = 10, open 5 + 10 = 15, and then the text
        // in front. From the left it would be yes537.
        Assert.Equal("yes15", global("found"));
        // A name that finds nothing counts as false, and writing a property to it does not end the
        // script or touch this value.
        Assert.Equal("1", global("same"));
        // Door was made without a script component; writing the property from the script has given
        // it one.
        Assert.Equal(5, door.Get<SVMObject>().getPropertyInt("open", 0));

        // Whatever enters a trigger arrives as a collider, which has a place but no notes.
        var part = ScriptValue.from(door.Add<BoxCollider>()).valueGo;
        // The place is the one the script has set, so the collider answers for its object. A
        // property such as open it cannot answer: that gives 0 and an error in the log.
        Assert.Equal(7, part.getPropertyValue("position").vec3.X);
        Assert.Equal(0, part.getPropertyValue("open").getFloatValue());
        Assert.Equal("Error: getPropertyValue: not supported case open!", log[^1]);

        DestroyNow(door);
        // A destroyed object is no longer found by its name, and what is not found equals 0.
        run("""if ($Door == 0) { setSessionGlobal("found", "gone"); }""");
        Frames();
        Assert.Equal("gone", global("found"));
    }

    [Fact]
    public void A_property_counts_for_numbers_and_grows_for_texts()
    {
        var o = new SceneObject("Counter").Add<SVMObject>();
        o.addPropertyValueInteger("hits", 1);
        // A property not yet set counts from 0, so two calls make 2. The text "5" gets the 1
        // appended and becomes 51.
        o.addPropertyValueInteger("hits", 1);
        o.setPropertyValue("text", "5");
        o.addPropertyValueInteger("text", 1);
        Assert.Equal("2 51", $"{o.getPropertyInt("hits", 0)} {o.getPropertyString("text")}");
        Assert.True(o.isVariableIntegerValue("hits", 2) && o.isVariableTrue("text") && !o.isVariableSet("other"));
        o.setPropertyValue("speed", 0);
        // Being false needs a value: speed was set to 0 and is false, other was not set and is
        // neither true nor false. For the same reason the default 1 is not used for speed, while
        // other gives its 2.5.
        Assert.Equal((true, false, 0, 2.5f), (o.isVariableFalse("speed"), o.isVariableFalse("other"),
            o.getPropertyFloat("speed", 1), o.getPropertyFloat("other", 2.5f)));
    }

    /// <summary>
    /// Variables that also have a static property, getFast_ and the name, with the value each test
    /// must leave behind.
    /// </summary>
    static readonly (string name, float usual)[] mirrors =
    [
        ("DisableBloodEffects", 0), ("DisableAllHitEffects", 0), ("FirstPersonCameraLookSensitivityMult", 1),
        ("ThirdPersonCameraLookSensitivityMult", 1), ("FirstPersonCameraLookSensitivityMult_AimOnly", 1),
        ("ThirdPersonCameraLookSensitivityMult_AimOnly", 1), ("ScaleFor2DProjectionHints", 1),
        ("ScaleFor2DProjectionHints_GlobalGUIScaleFactor", 0),
    ];

    [Fact]
    public void Globals_are_mirrored_where_the_game_reads_them_often()
    {
        // The values differ in kind on purpose: a text that holds a number, a fraction for a whole
        // number, and names written in small letters.
        run("""
            setSessionGlobal("FirstPersonCameraLookSensitivityMult", "2.5");
            setSessionGlobal("DisableBloodEffects", 1.9);
            setSessionGlobal("disableallhiteffects", 1);
            setMapGlobal("bdisablefriendlyfire_withinselfteam", 1);
            setMapGlobal("score", 3);
            """);
        Frames();
        Assert.Equal(2.5f, SessionGlobalVariables.getFast_FirstPersonCameraLookSensitivityMult);
        // The mirror is a whole number and drops the fraction of 1.9.
        Assert.Equal(1, SessionGlobalVariables.getFast_DisableBloodEffects);
        // Session names are matched with their case, so the one in small letters is another
        // variable and leaves the mirror at 0. The map flag below does take its name in small
        // letters.
        Assert.Equal(0, SessionGlobalVariables.getFast_DisableAllHitEffects);
        Assert.True(MapGlobalVariables.Singleton.bDisableFriendlyFire_WithinSelfTeam);
        Assert.Equal(3, MapGlobalVariables.Singleton.getVariable("score").getIntValue());

        var store = SessionGlobalVariables.Singleton;
        foreach (var (mirror, usual) in mirrors)
        {
            run($"setSessionGlobal(\"{mirror}\", 3);");
            Frames();
            // The property is looked up by its name, so an entry of the table without a property
            // fails here. The name is part of the comparison to show which one was wrong.
            var read = typeof(SessionGlobalVariables).GetProperty("getFast_" + mirror);
            Assert.Equal((mirror, 3f), (mirror, Convert.ToSingle(read.GetValue(null))));
            // Mirrors are static and would carry the 3 into other tests.
            store.setVariable(mirror, new ScriptValue(usual));
        }
        Assert.Equal(3, store.getSessionGlobalInteger("mirrored", 3));
        Assert.Equal(4, SessionGlobalVariables.getSessionGlobalIntegerSafe("mirrored", 4));
        // Parses the condition, evaluates it with the store as the source of its variables and
        // functions, and looks up the result if it is itself a variable. A condition that gives
        // nothing counts as false.
        bool holds(string condition) => store.resolveVariable(ParseAST.parseAST(condition, store).evaluateAST(store))?.isTrue() ?? false;
        store.setVariable("DisableBloodEffects", new ScriptValue(1.9f));
        // The variable keeps the full 1.9, so it is above 1.5 although its mirror reads 1. An
        // unset variable equals 0 and is false by itself.
        Assert.True(holds("DisableBloodEffects") && holds("DisableBloodEffects > 1.5 && never == 0") && !holds("never"));
        // An unknown function and a text that does not parse are both false, and each leaves its
        // own error in the log.
        Assert.True(holds("sqrt(16) == 4") && !holds("nobody(1)") && !holds("x = f, g"));
        Assert.Contains("Error: SessionGlobalVariables: Failed to find function nobody", log);
        Assert.Contains("Error: SessionGlobalVariables - AST error", log);
        store.setVariable("DisableBloodEffects", new ScriptValue(0f));
    }

    [Fact]
    public void Nothing_of_the_scripts_survives_a_change_of_the_scene_but_the_session()
    {
        // The thread would run for ever, so an empty list of threads means that the change of
        // scene has ended it.
        string file = script("void Main() { while(1) { delay_frames(1); } }");
        ScriptManager.Singleton.runScriptFileOn(null, file, null, false);
        MapGlobalVariables.Singleton.setVariable("score", "3");
        SessionGlobalVariables.Singleton.setVariable("kept", "3");
        SceneFiles.Add("Next map", "objects: []");
        Scenes.Load("Next map");
        Frames();
        Assert.Empty(ScriptManager.Singleton.threads);
        // The parsed file is forgotten as well: the name that worked before the change starts
        // nothing now.
        Assert.Null(ScriptManager.Singleton.runScriptFileOn(null, file, null, false));
        Assert.Null(MapGlobalVariables.Singleton.getVariable("score"));
        Assert.Equal("3", global("kept"));
    }

    [Fact]
    public void What_cannot_be_started_is_said()
    {
        string file = script("void Main() { }");
        var host = ScriptManager.Singleton;
        // Asked for twice, in both ways of starting, and still the log below has one warning about
        // the missing function.
        Assert.Null(host.runScriptFileOn(null, $"{file}::Missing", null, false));
        Assert.Null(host.runScriptFileOn(null, $"{file}::Missing", null, true));
        Assert.Null(host.runScriptFileOn(null, "../outside", null, false));
        // A file with nothing but a static variable is valid and can be created, but it has no
        // function to start.
        Assert.Null(host.runScriptFileOn(null, script("static_var a = 1;"), [], 0));
        Assert.Null(host.runScriptFileOn(null, (ScriptFile)null, null, null));
        Assert.Null(host.runScriptFileOn(null, host.registerFile(file), null, null));
        Assert.Null(host.registerFile(script("static_var a = 1;")).startFirstFunctionOn(null, true, null, 0));
        // The last three lines belong to the last three calls: no file, no function, and a file
        // without functions.
        Assert.Equal(["Warning: You've given null file ", "Warning: You've given null ScriptFunction "], log[^3..^1]);
        Assert.EndsWith(" has no functions!", log[^1]);
        // A handler may name a function that does not exist; that shows when the event is posted,
        // as a warning with the names of both.
        GenericEvents.addGenericEventHandler("lost", $"{file}::Lost");
        GenericEvents.postGenericEvent("lost", null, 0, true);
        Assert.Equal(
        [
            $"Warning: No function 'Missing' in file {file}",
            "Warning: \"../outside\" is no name of a TextAsset",
            "Warning: No functions at all in file ../outside",
        ], log.Take(3));
        Assert.Equal($"Warning: SVMCallbackList: failed to create tread for {file}::Lost for event lost!", log[^1]);
    }

    [Fact]
    public void A_handler_that_posts_its_own_event_cannot_hold_up_a_frame()
    {
        // Each run posts the event twice, so left alone the runs would double at every depth. The
        // static variable is shared by the runs of the file and counts them together.
        string file = script("""
            static_var runs = 0;
            void Again(var depth) {
                runs += 1;
                setSessionGlobal("runs", runs);
                processGenericEventNow("again", depth + 1);
                processGenericEventNow("again", depth + 1);
            }
            """);
        GenericEvents.setGenericEventHandler("again", $"{file}::Again");
        GenericEvents.postGenericEvent("again", null, 1, true);
        int first = int.Parse(global("runs"));
        // The call must come back after a limited number of runs, though not after the first few,
        // as some nesting is allowed.
        Assert.InRange(first, 10, 1001);
        Frames(5);
        // Work goes on in later frames, at least 10 more runs, while the number of threads stays
        // at or below its limit.
        Assert.InRange(int.Parse(global("runs")), first + 10, 1_000_000);
        Assert.InRange(ScriptManager.Singleton.threads.Count, 1, ScriptLimits.Threads);
        // Without a handler the posts start nothing new, so the remaining threads run out within
        // two frames.
        GenericEvents.resetEventHandlers();
        Frames(2);
        Assert.Empty(ScriptManager.Singleton.threads);
    }

    [Fact]
    public void A_file_that_is_still_being_read_cannot_be_asked_for()
    {
        SceneFiles.Add("Empty", "objects: []");
        GenericEvents.setGenericEventHandler("early", "early file::Main");
        // The static variable posts the event while the file is still being read, and the handler
        // points back into that same file.
        string text = "static_var a = processGenericEventNow(\"early\"); void Main() { return 1; }";
        Assert.NotNull(ScriptManager.Singleton.createFile(text, "early file"));
        Assert.Single(log, x => x.StartsWith("Error: ScriptManager: early file is asked for"));
        // Once the file is complete the same handler works; the early request has left no lasting
        // damage.
        Assert.Equal(1, GenericEvents.postGenericEvent("early", null, 1, true).getIntValue());
    }

    [Fact]
    public void Files_that_ask_for_each_other_while_they_are_read_come_to_an_end()
    {
        // Each reading adds an x to the path, makes the file of that name the next handler and
        // posts the event, so that another file is read inside it.
        const string text = """
            static_var name = setSessionGlobal("path", "x" + getSessionGlobal("path", ""));
            static_var handler = setGenericEventHandler("next file", getSessionGlobal("path") + "::Main");
            static_var now = processGenericEventNow("next file");
            """;
        // Each file of the list is another name for the same text.
        GenericEvents.addGenericEventHandler("next file", (_, _, _, _, _) => ScriptManager.Singleton.createFile(text, global("path")));
        ScriptManager.Singleton.createFile(text, "first");
        // Eight readings, one x from each: first, then the files x, xx and so on up to seven
        // letters. There the nesting is cut off.
        Assert.Equal("xxxxxxxx", global("path"));
    }

    [Fact]
    public void The_content_list_can_answer_events()
    {
        var entry = new EventHandlerWrapper();
        // The entry carries the script itself and names no function, so its first one runs,
        // whatever it is called. The second entry listens to another event and must stay silent.
        entry.handlers.Add(new() { eventName = "listed", script = """void Any(var a) { setSessionGlobal("listed", a); }""" });
        entry.handlers.Add(new() { eventName = "other", script = """void Any() { setSessionGlobal("listed", "wrong"); }""" });
        BundlesManager.Singleton.allAvailableHandlers.Add(entry);
        Assert.Null(GenericEvents.postGenericEvent("listed", null, 7, false));
        // The list belongs to a singleton, so it is emptied before the result is checked.
        BundlesManager.Singleton.allAvailableHandlers.Clear();
        // No frame has passed since the post, so the script has already run inside that call
        // although no value came back.
        Assert.Equal("7", global("listed"));
    }

    [Fact]
    public void Callbacks_of_an_object_run_with_it_as_self()
    {
        string file = script("""
            void Clicked() { setSessionGlobal("clicked", self.hits); }
            void Fast() { self.fast += 1; }
            void Slow() { self.slow += 1; }
            """);
        var o = new SceneObject("Switch").Add<SVMObject>();
        o.setPropertyValue("hits", 3);
        o.setPropertyValue("fast", 0);
        o.setPropertyValue("slow", 0);
        // The second call replaces this handler, so the click does not look for a function that is
        // not there.
        o.setOnClick("nothing::here");
        o.setOnClick($"{file}::Clicked");
        o.buttonClickHandler();
        // An interval of 0 means once per frame.
        o.setInterval($"{file}::Fast", 0);
        o.setInterval($"{file}::Slow", 0.19f);
        // 11 frames of 0.05 make 0.55 seconds. Fast is started in each of them and has run 10
        // times. Slow starts in the frames 1, 5 and 9, as four frames are needed to pass 0.19; if
        // it waited a whole interval first, there would be two runs.
        Frames(11, 0.05);
        Assert.Equal("3", global("clicked"));
        // The last ones have been started, and run in the next frame.
        Assert.Equal((10, 3), (o.getPropertyInt("fast", 0), o.getPropertyInt("slow", 0)));
    }

    [Fact]
    public void A_scene_starts_its_script()
    {
        string file = script("""void Main() { setSessionGlobal("started", self); }""");
        // Three ways to be started: at once, half a second after the start, and not at all because
        // the object is removed outside the editor.
        SceneFiles.Add("Scripted", $$"""
            objects:
            - name: Now
              components: [RunScriptOnAwake: {fileName: {{file}}}]
            - name: Later
              components: [RunScriptOnAwake: {fileName: {{file}}, mode: OnStart, extraDelay: 0.5}]
            - name: Never
              components: [RunScriptOnAwake: {fileName: {{file}}, bRemoveOutsideEditor: true}]
            """);
        Scenes.Add("Scripted");
        Frames(2);
        // Two frames are too short for the delay of 0.5, so the value can only be from Now.
        Assert.Equal("[Object=Now]", global("started"));
        Assert.False(World.Find("Never"));
        Frames(30);
        Assert.Equal("[Object=Later]", global("started"));
        // The name was overwritten by Later, so finding Now there again proves a second run.
        World.Find("Now").Get<RunScriptOnAwake>().fTestRunNow();
        Frames();
        Assert.Equal("[Object=Now]", global("started"));
        Assert.Contains($"Information: RunScriptOnAwake [scene Scripted]: Loading script {file} with function name ", log);
    }

    [Fact]
    public void A_thread_waits_for_what_it_fetches()
    {
        using var server = new LocalServer();
        server.Put("good", "hello");
        // Two names for the same picture, so that the texture needs a download of its own and
        // cannot lean on the one for the sprite.
        server.Files["check.png"] = server.Files["again.png"] = Content.Find("textures", "UI_Check_64").ReadBytes();
        string address = server.Address;
        // Each download holds the thread until it has ended, which is why the next line can
        // already use the result. Missing files, a text taken for a picture and a local address
        // must not stop the script.
        var thread = run($$"""
            downloadSprite("{{address}}check.png");
            downloadTexture("{{address}}again.png");
            sprite = findSprite("{{address}}check.png");
            texture = findTexture("{{address}}again.png");
            setSessionGlobal("pictures", sprite.classname + " " + texture.classname);
            downloadString("{{address}}good");
            setSessionGlobal("good", findString("{{address}}good"));
            downloadString("{{address}}bad");
            setSessionGlobal("bad", "[" + findString("{{address}}bad") + "]");
            downloadTexture("{{address}}good");
            downloadString("file:///etc/passwd");
            setSessionGlobal("local", "[" + findString("file:///etc/passwd") + "]");
            """);
        Frames();
        // One frame in, the thread stands at its first download; after the next 20 it has to be
        // through them, the failed ones included.
        Assert.True(thread.isBlockedByCurrentDownload());
        Frames(20);
        Assert.True(thread.isFinished());
        Assert.Equal("Sprite Texture2D", $"{global("pictures")}");
        // What could not be fetched reads as an empty text, and a local file is not read.
        Assert.Equal("hello [] []", $"{global("good")} {global("bad")} {global("local")}");
        Assert.Contains($"Information: findDownloaded: this download has failed {address}bad!", log);
    }

    [Fact]
    public void A_script_hears_of_contacts()
    {
        // The floor's upper side is at -0.5 and the gate hangs above it, so the crate falling from
        // 3 goes through the trigger first and then lands.
        var floor = new SceneObject("Floor") { Position = new(0, -1, 0) };
        floor.Add<BoxCollider>().Size = new(10, 1, 10);
        var gate = new SceneObject("Gate") { Position = new(0, 1, 0) };
        var volume = gate.Add<BoxCollider>();
        // As a trigger the gate reports the crate but does not hold it up.
        volume.Trigger = true;
        var crate = new SceneObject("Crate") { Position = new(0, 3, 0) };
        crate.Add<BoxCollider>();
        crate.Add<Body>();
        // The second assignment to onTriggerEnter replaces the first, so Wrong must not run.
        ScriptManager.Singleton.runScriptFileOn(null, script("""
            void Main()
            {
                $Gate.onTriggerEnter = "Wrong";
                $Gate.onTriggerEnter = "Entered";
                $Gate.onTriggerExit = "Left";
                $Crate.onCollisionEnter = "Landed";
                $Crate.onCollisionExit = "Rose";
            }
            void Wrong() { setSessionGlobal("entered", "wrong"); }
            void Entered(var other) { setSessionGlobal("entered", self + (" " + other)); }
            void Left(var other) { setSessionGlobal("left", other == $Crate); }
            void Landed(var contact) { setSessionGlobal("landed", self + (" " + contact)); }
            void Rose(var contact) { setSessionGlobal("rose", self); }
            """), null, false);
        Frames(150);
        Assert.Equal("[Object=Gate] [Object=Crate]", global("entered"));
        Assert.Equal("[Object=Crate] [Object=GenericSVMObject]", global("landed"));
        // The collider that left equals the object $Crate. While the crate lies on the floor the
        // end of the contact is not reported.
        Assert.Equal(("1", "nothing"), (global("left"), global("rose")));
        // Lifting it away by hand ends the contact, and the callback follows within a few frames.
        crate.Position = new(0, 9, 0);
        Frames(5);
        Assert.Equal("[Object=Crate]", global("rose"));
    }

    [Fact]
    public void A_map_tells_its_scripts_when_it_is_ready()
    {
        int ready = 0;
        GenericEvents.addGenericEventHandler("onMapReady", (_, _, _, _, _) => ready++);
        Scenes.Load("Test_Brushes");
        Frames();
        var thread = run("""waitForGameReady(); setSessionGlobal("ready", "yes");""");
        Frames(5);
        // Neither the event nor the waiting script may come before the map is ready, even though
        // frames are already running.
        Assert.Equal((0, "nothing"), (ready, global("ready")));
        // Loading takes an unknown number of frames, so this watches the flag and gives up after
        // 500.
        for (int i = 0; i < 500 && !MapDef.bGameReady; i++) Frames();
        // One more frame lets the waiting thread see the flag and finish.
        Frames();
        Assert.Equal((1, "yes", true), (ready, global("ready"), thread.isFinished()));
    }

    [Fact]
    public void The_host_calls_a_function_in_each_file_that_has_it_and_lists_files_and_threads()
    {
        // The pause of 9 seconds keeps this thread alive until the threads are listed below.
        string first = script("""void OnRollCall() { printf("one"); delay_s(9); }""");
        script("void Other() { }");
        script("""void OnRollCall() { printf("two"); }""");
        ScriptManager.callFunctionOnAllCachedFiles_Safe("OnRollCall");
        Frames();
        // The file without such a function is passed over without a warning, which would show up
        // here.
        Assert.Equal("one|two", Scripts.Said(log));

        ScriptManager.Singleton.fPrintFiles();
        ScriptManager.Singleton.fPrintStatics();
        ScriptManager.Singleton.fPrintThreads();
        ScriptManager.printLoadedScriptFilesSafe();
        // The numbers in the lists depend on what was registered before, so any digits will do,
        // while the file name must end the line.
        foreach (string line in new[] { $@"File \d+ is {first}$", @"Thread \d+ is .*OnRollCall", $@"Script file \d+/\d+ is {first}$" })
            Assert.Contains(log, x => System.Text.RegularExpressions.Regex.IsMatch(x, line));
    }
}
