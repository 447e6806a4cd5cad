/*
 * Checks how the BundlesManager reads its XML list of maps and packages, finds their archives on
 * disk, runs their scripts and stands up to damaged input. A test usually puts archives into the
 * bundle folder with Storage.Replace and Stored, hands a list to parseMapSettingsInternal, and
 * then asks Manager what it knows, opens or runs. The entries say which bundles belong together,
 * so the list is parsed before a map or package is opened by name. Warnings gather in log, where
 * tests compare them or take out the ones they expect. Some tests reset the manager halfway, to
 * see that what its bundles brought is gone.
 */
using System.Text;
using static Pellan.Game.BundlesManager.ParseMapSettingsResult;

namespace Pellan.Game.Tests;

public class ContentListTests : PackagesTest
{
    /// <summary>
    /// The rows fit a game of version 5: the list "3,5" shuts it out, a minimum of 5 lets it in and
    /// one of 6 does not. requireVersion may be repeated, and one match among several is enough. A
    /// skip script drops the entry when it returns something other than 0, as 1 &lt; 2 does.
    /// </summary>
    [Theory]
    [InlineData("<enabled>0</enabled>", false)]
    [InlineData("<skipInVersion>3,5</skipInVersion>", false)]
    [InlineData("<requireVersion>4</requireVersion>", false)]
    [InlineData("<requireVersion>4</requireVersion><requireVersion>5</requireVersion>", true)]
    [InlineData("<minVersionRequired>5</minVersionRequired><releaseOnly>1</releaseOnly>", true)]
    [InlineData("<minVersionRequired>6</minVersionRequired>", false)]
    [InlineData("<requiredBundleIdentifier>other</requiredBundleIdentifier>", false)]
    [InlineData("<debug>1</debug>", false)]
    [InlineData("<skipIfScriptTrue>void f() { delay_s(0.3); return 1 &lt; 2; }</skipIfScriptTrue>", false)]
    [InlineData("<skipIfScriptTrue>void f() { return 0; }</skipIfScriptTrue>", true)]
    public void An_entry_is_kept_for_the_games_that_it_is_meant_for(string elements, bool kept)
    {
        // A list whose entries are all filtered out is not a faulty one, so it has a result of its
        // own.
        Assert.Equal(kept ? Ok : ThereWere0Maps, Manager.parseMapSettingsInternal($"<a><map><sceneName>X</sceneName>{elements}</map></a>"));
        // The map is listed as X but asked for as Additive_X, so the lookup must see past such a
        // prefix.
        Assert.Equal(kept, Manager.hasMapAvailable("Additive_X"));
    }

    /// <summary>
    /// In turn: no sceneName element, a version that is no number, a script that would run forever,
    /// one that cannot be parsed, an entity that reaches for a local file, and a tag left open. The
    /// endless script has to be cut short for this test to end at all.
    /// </summary>
    [Theory]
    [InlineData("<a><map><displayName>Nameless</displayName></map></a>")]
    [InlineData("<map><sceneName>X</sceneName><requireVersion>five</requireVersion></map>")]
    [InlineData("<map><sceneName>X</sceneName><skipIfScriptTrue>void f() { while (1) { } }</skipIfScriptTrue></map>")]
    [InlineData("<map><sceneName>X</sceneName><skipIfScriptTrue>}</skipIfScriptTrue></map>")]
    [InlineData("""<!DOCTYPE map [<!ENTITY e SYSTEM "file:///etc/passwd">]><map><sceneName>&e;</sceneName></map>""")]
    [InlineData("<map><sceneName>X</sceneName>")]
    public void A_faulty_list_leaves_the_old_one(string list)
    {
        // A good list goes first, so that there is something to lose. The faulty one must then be
        // rejected whole, without emptying or changing what is known.
        Manager.parseMapSettingsInternal("<map><sceneName>Old</sceneName></map>");
        Assert.Equal(FailedToReadXMLContentsException, Manager.parseMapSettingsInternal(list));
        Assert.Equal("Old", Assert.Single(Manager.allAvailableMaps).sceneName);
        log.RemoveAll(x => x.Contains("Failed to read XML contests"));
    }

    [Fact]
    public void The_list_commands_the_menu_answers_events_and_has_its_oddities()
    {
        var menu = new SceneObject("Menu").Add<UIMainMenu>();
        menu.buttonMP = new SceneObject("Multiplayer");
        // Elements take effect in the order in which they stand. The first package gives its
        // commands before it is disabled, so they run and leave the button off; the second is
        // disabled first, so its command to turn the button on is not carried out. An empty
        // sceneName falls back on displayName, which makes two maps called X.
        Manager.parseMapSettingsInternal("""
            <list>
              <map><sceneName>BaseMap</sceneName></map>
              <map><sceneName/><displayName>X</displayName><teamCountA>3</teamCountA></map>
              <map><sceneName>X</sceneName><teamCountA>7</teamCountA><teamCountB>many</teamCountB></map>
              <package><runCommandNowIfAllowed>enableButtonMP; disableButtonMP now</runCommandNowIfAllowed><enabled>0</enabled></package>
              <package><enabled>0</enabled><runCommandNowIfAllowed>enableButtonMP</runCommandNowIfAllowed></package>
              <eventHandler>
                <handlerBody><eventName>onMainXMLReadyInMenu</eventName>
                  <script>void f() { setSessionGlobal("menu", "told"); }</script></handlerBody>
              </eventHandler>
            </list>
            """);
        Manager.callMainXMLReadyIfInMenu();
        // Both start at -1 so that a written 0 can be told from an untouched value. The later of
        // the two entries for X wins with 7 over 3, and "many" counts as 0.
        var (a, b) = (-1, -1);
        Manager.tryToGetMaxEnemiesCount("Map_X", ref a, ref b);
        Assert.Equal((7, 0, "told", false), (a, b, Global("menu"), menu.buttonMP.Active));
        // BaseMap is held apart from the available maps and has its own getter.
        Assert.Equal(["X", "X"], Manager.allAvailableMaps.Select(x => x.sceneName));
        Assert.Equal("BaseMap", Manager.getBaseMapSafe().sceneName);
    }

    /// <summary>
    /// The host of an address is dropped, the folder is put in front, and andr_ is added to a
    /// bundle's file name unless it is there already. A last part given twice, as in a/b/b, becomes
    /// a folder and a file of the same name, while .class archives keep theirs. Steps to a parent
    /// folder give null, even when their slashes are written as %2f.
    /// </summary>
    [Theory]
    [InlineData("https://example.com/pellanOrvo_2022/Maps/andr_forest.zip", "pellanOrvo_2022/Maps/andr_forest.zip")]
    [InlineData("pellanOrvo_2022/Maps/forest.zip", "pellanOrvo_2022/Maps/andr_forest.zip")]
    [InlineData("a/b/b", "pellanOrvo_2022/a/andr_b/andr_b.zip")]
    [InlineData("scripts.class", "pellanOrvo_2022/scripts.class")]
    [InlineData("../../maps.class", null)]
    [InlineData("https://example.com/..%2f..%2fx.zip", null)]
    public void A_name_leads_to_a_file_in_the_bundle_folder_or_nowhere(string name, string file) =>
        Assert.Equal(file == null ? null : Stored(file), BundlesManager.constructBundleZipPath(BundlesManager.sanitizeBundleName(name)));

    [Fact]
    public void Scripts_are_read_from_their_archive_until_it_is_freed()
    {
        Storage.Replace(Stored("pellanOrvo_2022/s.class"), Bundles.Scripts(("b.txt", "B"), ("a.meta", "?"), ("a.txt", "A")));
        // An archive named without an entry gives its first text by name: "A" from a.txt, although
        // b.txt was packed before it and a.meta is no script. What cannot be found gives an empty
        // string.
        string[] names = ["$XMLNAME$/s.class/b.txt", "s.class", "s.class/c.txt", "t.class", "plain"];
        Assert.Equal(["B", "A", "", "", ""], names.Select(x => Manager.readAllText(x, true)));
        Assert.Equal(["a.txt", "b.txt"], Manager.listFilesInArchive("s.class"));
        Manager.freeZipFile("s.class");
        // After freeing, the archive no longer answers. The second argument is false here, and
        // this read leaves no warning, so the log holds just the two from the names above; "plain"
        // adds none either.
        Assert.Equal("", Manager.readAllText("s.class", false));
        Assert.Equal(
        [
            "Warning: BundlesManager::readAllText: failed to open s.class/c.txt from bundle s.class",
            "Warning: BundlesManager::readAllText: failed to open t.class because there is no bundle t.class",
        ], log);
    }

    [Fact]
    public void A_second_bundle_brings_the_assets_and_scripts_of_a_map()
    {
        // The map's own bundle is laid on disk beforehand, so that opening the map needs no
        // download.
        Storage.Replace(Stored(MapPath), server.Files[MapPath]);
        Storage.Replace(Stored("pellanOrvo_2022/andr_extra.zip"), Bundles.Assets("extra",
            ("scripts/Island_Start.txt", Bundles.Bytes("""void OnMapStarted() { setSessionGlobal("extra", "ran"); }""")),
            ("templates/Island_Shell.yaml", Bundles.Bytes("model: Stool"))));
        // The second bundle is tied to the map by package_lighting alone, yet it brings a start
        // script and a template. Opening Island must therefore load both bundles.
        Manager.parseMapSettingsInternal(
            "<map><sceneName>Island</sceneName><package_map>Maps/island</package_map><package_lighting>extra</package_lighting></map>");
        var opening = Manager.Run(Manager.precacheMapAsync(Manager.findMap_any("Island")));
        Until(() => opening.Done);
        // The script is found by its name, Island_Start, which joins the scene's name with the
        // moment of starting.
        Manager.runSceneStartScripts("Map_Island");
        Frames(2);
        Assert.Equal("ran", Global("extra"));
        var shell = Manager.findLoadedBundle("extra").LoadTemplate("Island_Shell");
        Assert.True(shell && SceneFiles.Exists("Map_Island"));
        log.Clear();
        // One good name and two bad ones: a script where an object is wanted, and a name the
        // bundle lacks. The bad ones must end in a warning and not stop the script, as the second
        // warning proves.
        Scripts.Start("""
            printf(isActiveInHierarchy(instantiateSceneObjectFromBundle('extra', 'Island_Shell')));
            instantiateSceneObjectFromBundle('extra', 'Island_Start'); instantiateSceneObjectFromBundle('extra', 'Crate');
            """);
        Frames();
        Assert.Equal("1|Warning: Function_instantiateSceneObjectFromBundle: Wrong type of object: Island_Start inside extra"
            + "|Warning: Function_instantiateSceneObjectFromBundle: No such object: Crate inside extra", Scripts.Said(log));
        Manager.removeAllMaps();
        Assert.Equal(0, Manager.countBoughtMaps());
        BundlesManager.resetBundlesManagerInternal();
        // Both must be gone after the reset: the loaded template itself, which then counts as
        // false, and its name in the list of templates.
        Assert.False(shell || Templates.Names.Contains("Island_Shell"));
    }

    [Fact]
    public void A_stored_package_is_found_checked_run_and_removed()
    {
        byte[] archive = Bundles.Scripts(("a.txt", "A"));
        Storage.Replace(Stored("pellanOrvo_2022/s.class"), archive);
        Manager.parseMapSettingsInternal("""
            <all>
              <map><sceneName>Island</sceneName></map>
              <package><alias>Tools</alias><class>s.class</class>
                <postLoadScript>void f() { setSessionGlobal("tools", "loaded"); }</postLoadScript></package>
            </all>
            """);
        var package = Manager.findPackageByAlias("Tools");
        Assert.True(BundlesManager.hasPackageDownloaded(package) && Manager.isScriptDeploymentRequiredByCurrentProject("scripts/s"));
        // The checksum of the stored file means it is up to date, and a different one calls for an
        // update. Null, with nothing to compare, calls for none.
        string[] checksums = [Bundles.Md5(archive), "0", null];
        Assert.Equal([false, true, false], checksums.Select(x => BundlesManager.packageExistsAndRequiresUpdate("s.class", x)));
        package.runPostLoadScript();
        Assert.Equal("loaded", Global("tools"));
        Manager.removeAllPackages();
        // Removing the packages deletes the stored archive too, so there is no file left to
        // compute a checksum from and the answer is empty.
        Assert.Equal((false, ""), (BundlesManager.hasPackageDownloaded(package), BundlesManager.calcMD5ForPresentBundle("s.class")));
    }

    [Fact]
    public void A_package_runs_the_script_of_its_bundle_at_the_start_and_brings_a_module_scene()
    {
        // The script has two functions, so that Tools::Begin must pick the one it names and not
        // simply the first.
        Storage.Replace(Stored("pellanOrvo_2022/andr_tools.zip"), Bundles.Assets("tools",
            ("scripts/Tools.txt", Bundles.Bytes("""void Wrong() { } void Begin() { setSessionGlobal("tools", "begun"); }""")),
            ("scenes/Module_Tools.yaml", Bundles.Bytes("objects: [name: Toolbox]"))));
        Manager.parseMapSettingsInternal("""
            <all>
              <map><sceneName>Any</sceneName></map>
              <package><package_single>tools</package_single><scriptPath>Tools::Begin</scriptPath><bAutoRunOnStart>1</bAutoRunOnStart>
                <packageScene>Module_Tools</packageScene></package>
              <package><alias>Lost</alias><package_single>tools</package_single><scriptPath>Gone::Begin</scriptPath>
                <bAutoRunOnStart>yes</bAutoRunOnStart></package>
              <package><package_single>absent</package_single><packageScene>Module_Absent</packageScene></package>
            </all>
            """);
        // Both "1" and "yes" switch the automatic start on. The package Lost shows this by its
        // warning, since its script was looked for and not found.
        Manager.startAutoRunPackages();
        Assert.Equal("begun", Global("tools"));
        Assert.Contains("Warning: The package Lost has no script Gone::Begin", log);

        BundlesManager.resetBundlesManagerInternal();
        Assert.False(SceneFiles.Exists("Module_Tools"));
        // After the reset the scene is known just through this entry of packs, so precaching has
        // to find the bundle by the scene's name and open it again.
        Manager.allAvailablePacks = [new() { package = "tools", packageScenes = ["Module_Tools"] }];
        // A scene that no pack lists must be passed over without an exception.
        Manager.precachePackageScene("Module_Absent");
        Manager.precachePackageScene("Module_Tools");
        Scenes.Add("Module_Tools");
        Frames(2);
        Assert.True(World.Find("Toolbox"));
    }

    [Fact]
    public void A_map_is_read_with_all_that_the_list_says_of_it()
    {
        // Covers single values, values that repeat and values with attributes. randomItemsMax is
        // "many", which is no number and is read as 0, while the version stays a text.
        Manager.parseMapSettingsInternal("""
            <map>
              <sceneName>Island</sceneName><description>Sand</description><isForFree>1</isForFree><image>https://a/b.png</image>
              <version>7</version><randomItemsMin>2</randomItemsMin><randomItemsMax>many</randomItemsMax>
              <defaultGameMode>Training</defaultGameMode><bPreferMapFromAssetsIfPresent>1</bPreferMapFromAssetsIfPresent>
              <alwaysGiveWeaponOnStart>WP_Axe</alwaysGiveWeaponOnStart><allowCharacter>Monk</allowCharacter>
              <runScriptOnSceneStart condition="a">s.class/b</runScriptOnSceneStart>
              <linkMapScript condition="a +">s.class/c</linkMapScript><linkMapScript condition="">s.class/d</linkMapScript>
              <commands>a;b</commands><requirePackage>Tools</requirePackage><bAutoLoadSceneModule>1</bAutoLoadSceneModule>
              <bAutoRegisterOnMapPreSpawn>0</bAutoRegisterOnMapPreSpawn><releaseOnly>1</releaseOnly>
            </map>
            """);
        var map = Assert.Single(Manager.allAvailableMaps);
        Assert.Equal(("Sand", true, "https://a/b.png", "7", 2, 0, "Training"), (map.description, map.isForFree(), map.image, map.version,
            map.randomItemsMin, map.randomItemsMax, map.defaultGameMode));
        Assert.Equal((true, "WP_Axe", "Monk", "a s.class/b"), (map.bPreferMapFromAssetsIfPresent, map.alwaysGiveWeaponOnStart,
            map.allowedCharacters[0], $"{map.runScriptOnSceneStart[0].condition} {map.runScriptOnSceneStart[0].scriptPath}"));
        Assert.Equal(("a b", "Tools", true, false, true), (string.Join(' ', map.commands), map.requirements[0],
            map.hasAutoLoadSceneModule(), map.hasAutoRegisterOnMapPreSpawn(), map.isOnlyForReleaseVersion()));

        log.Clear();
        // A condition that cannot be parsed counts as not met, an empty one as met. The first is
        // asked twice and warns twice, so the outcome is worked out anew on each call.
        Assert.Equal([false, false, true], new[] { 0, 0, 1 }.Select(i => map.linkMapScript[i].isConditionMet()));
        Assert.Equal(2, log.Count(x => x == "Warning: Script XML s.class/c has condition which failed to parse, check a +"));
    }

    [Fact]
    public void A_listed_map_that_the_game_has_itself_opens_no_bundle()
    {
        // Three bytes are no archive, so an attempt to open this bundle could not succeed. The map
        // must come from the game itself, and the entry of the list is handed back as it is.
        Storage.Replace(Stored("pellanOrvo_2022/andr_yard.zip"), [1, 2, 3]);
        Manager.parseMapSettingsInternal("<map><sceneName>Training</sceneName><package_map>yard</package_map></map>");
        Assert.Same(Manager.allAvailableMaps[0], Manager.precacheMap("Map_Training"));
        Assert.Contains("Information: BundlesManager::precacheMap: determined that this map is already in build settings!", log);
        Assert.Null(Manager.findLoadedBundle("yard"));
    }

    [Fact]
    public void Authors_have_their_folders_of_scripts_packed_anew()
    {
        string former = ScriptsDeployer.workingDirectory;
        ScriptsDeployer.workingDirectory = Path.Combine(home.FullName, "scripts");
        string checksum = Path.Combine(ScriptsDeployer.workingDirectory, "island/checksum.md5");
        string script = Path.ChangeExtension(checksum, "txt");
        // Both files have the same content, so the checksums of the two orders below can differ
        // only if more than the joined content goes into them. For a single file the checksum is
        // that of its content.
        foreach (string file in (string[])[checksum, script]) Storage.Replace(file, "A"u8.ToArray());
        string before = BundlesManager.CalculateMD5([checksum, script]);
        Assert.NotEqual(before, BundlesManager.CalculateMD5([script, checksum]));
        // Deletes the stored checksums and leaves the scripts alone, so that the folders count as
        // changed and are packed again.
        ScriptsDeployer.ResetScriptBundlesMD5s();
        Assert.True(!File.Exists(checksum) && File.Exists(script));
        Assert.Equal(("", Bundles.Md5("A"u8.ToArray())), (BundlesManager.CalculateMD5(checksum), BundlesManager.CalculateMD5(script)));
        ScriptsDeployer.workingDirectory += "/nowhere";
        ScriptsDeployer.ResetScriptBundlesMD5s();
        Assert.StartsWith("Error: ResetScriptBundlesMD5s: cannot list dirs into", log[^1]);
        // The directory is static, so it is put back for the tests that follow.
        ScriptsDeployer.workingDirectory = former;
    }

    [Fact]
    public void An_archive_that_would_unpack_to_gigabytes_is_refused()
    {
        byte[] bomb = Bundles.Zipped(("bomb", new byte[1000]));
        // Finds the entry's record in the directory at the end of the ZIP, where the unpacked size
        // stands 24 bytes in. The content is really 1000 bytes, and just the stated size is raised
        // to 2 GB, so the refusal must rest on that statement.
        int sizeField = bomb.AsSpan().LastIndexOf("PK\x01\x02"u8) + 24;
        BitConverter.GetBytes(2_000_000_000).CopyTo(bomb, sizeField);
        Storage.Replace(Stored("pellanOrvo_2022/andr_bomb.zip"), bomb);
        Assert.Null(Manager.registerBundle("bomb"));
        Assert.Contains("an archive may hold", Assert.Single(log));
    }

    [Fact]
    public void A_picture_that_claims_a_gigabyte_is_refused()
    {
        // No pixels stand behind the claimed size, so the picture has to be refused for what its
        // header says, before memory is set aside for it.
        byte[] picture = [0x89, .. "PNG\r\n\x1a\n"u8, 0, 0, 0, 13, .. "IHDR"u8, 0, 0, 62, 0, 0, 0, 62, 0, 8, 6, 0, 0, 0, 0, 0, 0, 0,
            0, 0, 0, 0, .. "IDAT"u8, 0, 0, 0, 0];
        Storage.Replace(Stored("pellanOrvo_2022/andr_huge.zip"), Bundles.Assets("huge", ("textures/Huge.png", picture)));
        Manager.registerBundle_Vexa("huge").LoadAll();
        Assert.Contains("more than 4096 x 4096", Assert.Single(log));
    }

    [Fact]
    public void A_sound_that_claims_to_be_days_long_is_refused()
    {
        byte[] sound = Content.Find("sounds", "UI_Click").ReadBytes();
        // The last Ogg page holds the position of the final sample, 6 bytes after its start, and
        // players take the length from it. 2^34 samples at 48,000 a second are about 358,000
        // seconds, or four days.
        BitConverter.GetBytes(1L << 34).CopyTo(sound, sound.AsSpan().LastIndexOf("OggS"u8) + 6);
        Storage.Replace(Stored("pellanOrvo_2022/andr_drone.zip"), Bundles.Assets("drone", ("sounds/Drone.ogg", sound)));
        Manager.registerBundle_Vexa("drone").LoadAll();
        Assert.Contains("too long", Assert.Single(log));
    }

    [Fact]
    public void Thousands_of_damaged_lists_and_archives_do_no_harm()
    {
        // The fixed seed makes the damage the same in each run, so a failure can be repeated.
        var random = new Random(1);
        byte[] Damaged(byte[] whole)
        {
            // About one time in ten the data is also cut off, to at least one byte and less than
            // the whole. Then one to three bytes are overwritten, which may by chance leave a byte
            // as it was.
            byte[] bytes = whole[..(random.Next(10) == 0 ? random.Next(1, whole.Length) : whole.Length)];
            for (int n = random.Next(1, 4); n > 0; n--) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            return bytes;
        }

        byte[] assets = Bundles.Zipped(("templates/Wreck.yaml", Bundles.Bytes("model: Stool")), ("scripts/Wreck.txt", [1, 2, 3]));
        for (int i = 0; i < 1000; i++)
        {
            Manager.parseMapSettingsInternal(Encoding.UTF8.GetString(Damaged(server.Files[ListPath])));
            Manager.countBoughtMaps();
            Storage.Replace(Stored(ScriptsPath), Damaged(server.Files[ScriptsPath]));
            Manager.readAllText("island.class/island.txt", true);
            // Even rounds damage the outer archive. Odd ones damage the inner one and wrap it
            // intact, so that the fault gets past the outer layer and reaches the code that reads
            // the assets.
            var bundle = i % 2 == 0 ? Damaged(Bundles.Zipped(("island", assets))) : Bundles.Zipped(("island", Damaged(assets)));
            Storage.Replace(Stored(MapPath), bundle);
            // Registering may fail and give null, which is a proper answer to a damaged bundle;
            // what must not happen is an exception.
            Manager.registerBundle_Vexa("Maps/island")?.LoadAll();
            // Destroys the manager at the end of the round, so that the bundle it opened does not
            // linger when the same file is replaced.
            DestroyNow(Manager.Object);
        }
        // The two files written here must be all that is left under the home folder, so no damaged
        // archive may have unpacked anything beside them.
        Assert.Equal([Stored(MapPath), Stored(ScriptsPath)],
            home.GetFiles("*", SearchOption.AllDirectories).Select(x => x.FullName).Order(StringComparer.Ordinal));
        // Takes out the complaints that damage is expected to cause, so that messages of another
        // kind still stand out in the log.
        log.RemoveAll(x => x.Contains("Failed to read XML contests") || x.Contains("cannot be"));
    }

    [Fact]
    public void What_the_list_says_of_a_map_counts_in_part_only_once_it_is_fetched()
    {
        Boot();
        Until(() => UIMainMenu.Singleton);
        Manager.parseMapSettingsInternal($"<list>{entry("Island", MapPath)}{entry("Reef", "reef.zip")}</list>");
        // Island's bundle is on disk and Reef's is not. The ban on naming and saving, like the
        // search by the beginning of a name, counts for fetched maps, whereas the ban from random
        // games holds for a listed map at once.
        Assert.Equal((true, false), (Manager.hasMapDisabledNamingAndSaving("Island"), Manager.hasMapDisabledNamingAndSaving("Reef")));
        Assert.Equal((true, false), (Manager.isMapDisabledForRandomGame("Reef"), Manager.isMapDisabledForRandomGame("Atoll")));
        Assert.Equal(("Island", null), (Manager.findFirstMap_StartsWith("Map_I")?.sceneName, Manager.findFirstMap_StartsWith("Map_R")));

        Manager.allAvailableMaps.Clear();
        // With the maps cleared, the list must come back from what was stored at boot. The manager
        // then counts as offline, and that static flag is cleared again afterwards.
        Manager.tryToLoadDefaultSettingsFromMemory();
        Until(() => Manager.hasMapAvailable("Map_Island"));
        Assert.True(BundlesManager.bOfflineMode);
        BundlesManager.bOfflineMode = false;

        static string entry(string name, string bundle) => $"""
            <map><sceneName>{name}</sceneName><package_map>{bundle}</package_map>
            <bDisableGameNamingAndSaving>1</bDisableGameNamingAndSaving><bDisableForRandomGame>1</bDisableForRandomGame></map>
            """;
    }
}
