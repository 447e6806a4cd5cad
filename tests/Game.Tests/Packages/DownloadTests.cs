/*
 * Drives package downloads from end to end against a server inside the test process: the fetch at
 * the start, updates on demand, the download window, repeated tries, refused addresses and the
 * promotion panel. The test class is itself the listener handed to the window, so its callbacks
 * fill heard, which Fetch clears before a download and then polls. Tests of the whole start call
 * Boot and wait for the main menu, while tests of the window call ReadList, which parses the list
 * without the network. Files and troubles have to be set on the server before the request that is
 * to meet them.
 */
using static Pellan.Game.Tests.LocalServer;

namespace Pellan.Game.Tests;

public class DownloadTests : PackagesTest, IMapDownloadedListener
{
    readonly List<string> heard = [];

    static UICanvasAssetDownload Window => UICanvasAssetDownload.Singleton;

    void IMapDownloadedListener.onDownloadSuccess() => heard.Add("success");
    void IMapDownloadedListener.onDownloadError(int retries, string error, string url) => heard.Add($"error {retries} {error}");
    /// <summary>
    /// Progress leaves no entry in heard, so an entry means that a download has ended in success or
    /// error.
    /// </summary>
    void IMapDownloadedListener.onDownloadProgress(int whichDone, int totalDownloads, string currentTargetName) { }

    [Fact]
    public void A_map_is_fetched_at_the_start_played_updated_and_still_there_without_the_server()
    {
        var loader = Boot();
        var shown = new HashSet<string>();
        // The texts change while the packages load, so they are gathered frame by frame into a
        // set. The condition turns true once the main menu exists.
        Until(() =>
        {
            if (UICanvasAssetDownload.isBusy()) shown.UnionWith([Window.txtPac.Value, Window.txtProgress.Value, loader.lastPreparedString]);
            return UIMainMenu.Singleton;
        });
        // The required texts come first in Assert.Superset; further texts seen in between do no
        // harm.
        Assert.Superset(new HashSet<string> { "Package 1 of 2", "Preparing... 1/2", "100%", "All packages ready." }, shown);
        Assert.Equal("installed", Global("island"));
        Assert.False(BundlesManager.bOfflineMode);
        PlayIsland("Version1");
        // OnInstalled wrote "installed", OnMapStarted replaced it with "started", and OnMapReady
        // copied that, so this one value proves the order of all three.
        Assert.Equal("started", Global("island_ready"));

        // These references are held across the next Boot to see that the assets of the old package
        // are really unloaded: they then count as false.
        var sand = World.Find("Beach").Get<MeshRenderer>().SharedMaterial.Texture;
        var surf = World.Find("Statue").Get<AudioSource>().Clip;
        Assert.True(sand && surf && World.Find("Statue").GetBelow<MeshRenderer>(inactive: false));
        Offer(version: 2);
        Boot();
        Assert.False(sand || surf || SceneFiles.Exists("Map_Island"));
        Until(() => UIMainMenu.Singleton);
        // Only one download, because Offer replaces the map but keeps the scripts package, whose
        // checksum stays the same.
        Assert.Contains("Information: [BundlesManager] There are 1 downloads.", log);
        PlayIsland("Version2");

        // From here on the start has only what was stored before, and Version2 must still be
        // playable.
        server.Dispose();
        SessionGlobalVariables.Singleton.setVariable("storm", new ScriptValue(1f));
        Boot();
        Until(() => UIMainMenu.Singleton);
        Assert.True(BundlesManager.bOfflineMode);
        PlayIsland("Version2");
        // The variable outlives a Boot, so it is set back before the test ends.
        SessionGlobalVariables.Singleton.setVariable("storm", new ScriptValue(0f));
        Assert.Equal("storm", Global("island_ready"));
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    [Fact]
    public void A_map_is_fetched_anew_on_demand_only_when_its_file_is_out_of_date()
    {
        Boot();
        Until(() => UIMainMenu.Singleton);
        Assert.False(Manager.startMapUpdateIfRequired("Map_Island") || Manager.startMapUpdateIfRequired("Map_Nowhere"));

        // The stored map gets other bytes than the list has a checksum for, which is what makes it
        // out of date.
        Storage.Replace(Stored(MapPath), Bundles.Assets("island", ("scenes/Map_Island.yaml", Bundles.Bytes("objects: []"))));
        // The check runs as a coroutine, so its result has to be awaited before the update is
        // asked for.
        Manager.Run(Manager.checkForRequiredUpdatesAndRefreshDataFromNet_coro(bFastMode: true));
        Until(() => Manager.requiresUpdate("Map_Island"));
        Assert.True(Manager.startMapUpdateIfRequired("Map_Island"));
        Until(() => log.Contains($"Information: Start fetching resource: andr_island.zip from URL: {Constants.serverPath}/{MapPath}"));
        Assert.True(UICanvasAssetDownload.isBusy());
    }

    [Fact]
    public void The_window_tells_how_far_it_is_and_stays_until_it_is_closed()
    {
        ReadList();
        // An unknown map is reported at once with -1 as the number of retries, and does not keep
        // the next download from starting.
        UICanvasAssetDownload.beginDownloadMap("Map_Nowhere", this);
        UICanvasAssetDownload.beginDownload([server.Address + MapPath], "", this);
        var progress = new List<float>();
        Until(() =>
        {
            progress.Add(UICanvasAssetDownload.getDownloadProgressSafe());
            return heard.Count > 1;
        });
        Assert.Equal(["error -1 Null map given", "success"], heard);
        // Equal to its own sorted copy means that progress never falls, though it may stand still.
        Assert.Equal(progress.Order(), progress);
        Assert.Equal((0, 1), (progress[0], progress[^1]));
        Assert.True(UICanvasAssetDownload.isBusy());
        Window.onClose();
        Assert.False(UICanvasAssetDownload.isBusy());
        // The window is shown again by hand so that the second way of closing it has something to
        // close.
        Window.Object.SetActive(true);
        UICanvasAssetDownload.hideNowSafe();
        Assert.False(UICanvasAssetDownload.isBusy());
    }

    [Fact]
    public void An_author_gives_materials_the_games_shaders_again_and_their_order_of_drawing_stays()
    {
        Boot();
        Until(() => UIMainMenu.Singleton);
        var wall = new SceneObject("Wall").Add<MeshRenderer>();
        // 2345 is a queue of the material's own, so it shows whether giving the shader anew resets
        // the order of drawing.
        var paint = new Material(Shader.Glass) { RenderQueue = 2345 };
        (wall.SharedMaterial, wall.LightmapIndex) = (paint, 2);
        Manager.freloadMaterials();
        Manager.freloadMaterials_delay(0.2f);
        // The cast is needed because foreach cannot infer a type for a collection expression.
        // "Nowhere" checks that an unknown scene passes without a complaint in the log.
        foreach (string scene in (string[])["MainMenu_Pellan", "Nowhere"]) Manager.fixSceneMaterialsAfterDelay_forEditor(scene);
        Frames(60);
        Assert.Equal((Shader.Glass, 2345), (paint.Shader, paint.RenderQueue));
        Assert.DoesNotContain(log, x => x.StartsWith("Error") || x.Contains("Invalid scene"));
        Manager.fDisableAllLightmaps();
        Assert.Equal(-1, wall.LightmapIndex);
    }

    [Fact]
    public void A_folder_stands_in_for_the_server_but_only_by_its_setting()
    {
        // The space in the name becomes %20 in AbsoluteUri, so the path must be unescaped again
        // before files are read. The slash added below keeps the last folder part of the address.
        string folder = Path.Combine(home.FullName, "my server");
        foreach (var (path, bytes) in server.Files) Storage.Replace(Path.Combine(folder, path), bytes);
        BundlesConfig.debug_local_path = new Uri(folder + "/").AbsoluteUri;
        Boot();
        Until(() => UIMainMenu.Singleton);
        Assert.True(Manager.hasMapBought("Map_Island"));
        // The same address that has just served the whole start must now give an error.
        BundlesConfig.bDownloadFromLocalFileSystem = false;
        Assert.NotNull(BundlesConfig.fetch(Manager, BundlesConfig.debug_local_path + ListPath, 1, 9999).Error);
    }

    [Fact]
    public void Without_a_list_and_a_cache_the_start_keeps_trying()
    {
        foreach (var trouble in new[] { Trouble.NotFound, Trouble.Garbage }) server.Troubles.Enqueue(trouble);
        Boot();
        Until(() => UIMainMenu.Singleton);
        Assert.Contains("Error: XML has been downloaded but it's not well formed, it's lenght is 11!", log);
        // Each of the two troubles costs one try, and both are logged as try 0.
        Assert.Equal(2, log.Count(x => x.EndsWith("Will do ttry 0 of 5")));
        Assert.StartsWith("<content>", BundlesManager.loadXMLFromCache());
    }

    [Fact]
    public void Bad_answers_are_tried_again()
    {
        ReadList();
        float silence = Http.LongestSilence;
        // Shortened so that the trouble of a silent server costs one second; it is static, hence
        // put back after the fetch.
        Http.LongestSilence = 1;
        // Each trouble is met once before the first good answer. Their number has to stay below
        // the eleven failures at which the window gives up.
        foreach (var trouble in Enum.GetValues<Trouble>()) server.Troubles.Enqueue(trouble);
        // The address already ends in a slash, so this one has two, and the file must still land
        // in its usual place.
        Fetch(server.Address + "/" + MapPath);
        Http.LongestSilence = silence;
        Assert.Equal(["success"], heard);
        Assert.Equal(server.Files[MapPath], File.ReadAllBytes(Stored(MapPath)));
        Assert.Contains(log, x => x.Contains("Error is no answer within 1 s"));
    }

    [Theory]
    [InlineData("wrong checksum")]
    [InlineData("404")]
    [InlineData("refused")]
    [InlineData(".new")]
    public void After_eleven_failures_the_window_gives_up_and_the_old_file_stays(string error)
    {
        ReadList();
        Storage.Replace(Stored(MapPath), [1, 2, 3]);
        if (error == "wrong checksum") server.Files[MapPath] = [4];
        if (error == "404") server.Files.Clear();
        if (error == "refused") server.Dispose();
        if (error == ".new") Directory.CreateDirectory(Storage.DraftOf(Stored(MapPath)));         // as good as a full disk
        // About one and a half seconds for each of the eleven tries, so there are pauses between
        // them.
        Assert.InRange(Fetch(server.Address + MapPath), 15.5, 17.5);
        // Assert.Single shows that the listener hears of the final failure only, not of each try.
        Assert.Matches($"^error 11 .*{error}", Assert.Single(heard));
        Assert.Equal(("Failed.", "Try again later.", true), (Window.txtPac.Value, Window.txtProgress.Value, Window.close.Active));
        Assert.Equal([1, 2, 3], File.ReadAllBytes(Stored(MapPath)));

        // A download that has given up must leave the window free for another. This one may fail
        // too, as with the server gone, since Fetch returns on either outcome.
        Fetch(server.Address + ScriptsPath);
        Assert.DoesNotContain(log, x => x.Contains("already working"));
    }

    [Theory]
    [InlineData("SERVER/unlisted.zip", "the list gives no checksum")]
    [InlineData("SERVER/a/..%2f..%2f..%2funlisted.zip", "no address")]
    [InlineData("SERVER/..%5c..%5cunlisted.zip", "no address")]
    [InlineData("http://[nonsense", "no address")]
    [InlineData("file:///etc/passwd", "is no http address")]
    public void What_cannot_be_trusted_is_not_stored(string target, string error)
    {
        ReadList();
        // The server does have this file, so the refusal comes from the missing checksum and not
        // from a 404.
        server.Files["unlisted.zip"] = [1];
        Fetch(target.Replace("SERVER/", server.Address));
        Assert.Contains(error, Assert.Single(heard));
        // The search covers home, the parent of the data folder, to catch a file that was written
        // outside of it.
        Assert.DoesNotContain(home.GetFiles("*", SearchOption.AllDirectories), x => x.Name is "unlisted.zip" or "passwd");
        Assert.Null(ScriptManager.Singleton.registerFile(server.Address + ScriptsPath + "/island.txt"));
    }

    [Fact]
    public void The_promotion_panel_shows_another_game_of_the_list()
    {
        Scenes.Load("Module_CrossPromotion");
        Frames();
        var panel = UICanvasCrossPromotion.Singleton;
        server.Files["kites.png"] = Content.Find("textures", "UI_Check_64").ReadBytes();
        // The server has no gone.png, so the width of 64 checked below can only come from
        // imgLarge.
        string picture = $"<img1>{server.Address}gone.png</img1><imgLarge>{server.Address}kites.png</imgLarge><img3>unused</img3>";
        string others = $"""
            <game><name>Off</name><disabled>10</disabled>{picture}</game>
            <game><name>Kites</name><topText>New!</topText><url>https://example.com/kites</url><disabled>01</disabled>{picture}</game>
            """;
        // The banned case comes first, while the panel is still closed; once shown it would stay
        // open.
        foreach (string banned in new[] { "1", "0" })
        {
            string own = $"<game><url>store/{App.PackageId}</url><banned>{banned}</banned>{picture}</game>";
            server.Put("games.xml", $"<games>{own}{others}</games>");
            Scripts.Start($"downloadAndShowCP('{server.Address}games.xml');");
            // A fixed number of frames, since waiting for a condition cannot prove that nothing
            // appears.
            Frames(20);
            Assert.Equal(banned == "0", panel.Object.Active);
        }
        Assert.Equal(("Kites", "New!", 64), (panel.txtName.Value, panel.txtTop.Value, panel.img.Texture.Width));
        Input.Post(InputEvent.Pointer(panel.img.UiRect.Center));
        // Press and release are posted in separate frames so that the panel sees both as a click.
        Input.Post(InputEvent.Down("MouseLeft"));
        Frames();
        Input.Post(InputEvent.Up("MouseLeft"));
        Frames();
        Assert.Contains("Information: Opens https://example.com/kites", log);
        Assert.False(panel.Object.Active);

        Scripts.Start($"downloadAndShowBanner('https://example.com/sale', '{server.Address}kites.png', 'Sale!', 'Kites 2', 0);");
        Until(() => panel.Object.Active);
        panel.onClickedAd();
        Assert.Equal(("Kites 2", "Sale!"), (panel.txtName.Value, panel.txtTop.Value));
        Assert.Contains("Information: Opens https://example.com/sale", log);
        UICanvasCrossPromotion.displayAdSafe(panel.img.Texture, "", "", "");
        panel.onClickedClose();
        Assert.False(panel.Object.Active || CrossPromotionAdsManager.hasAutoShowOnStart());
    }

    static void PlayIsland(string version)
    {
        // The mode is set before the scene loads, because the map starts by itself from there.
        MapDef.curMode = GameMode.Training;
        UICanvasLoadingScreen.showLoadingScreenAndLoadScene("Map_Island");
        Until(() => MapDef.Singleton && MapDef.bGameReady);
        Assert.True(World.Find(version));
        Assert.Equal("Map_Island", MapDef.cur_bundle_map.realSceneNameForVexa);
        // A height within this range means that he stands on the ground of the island and has not
        // fallen through it.
        Assert.InRange(MovementControllerTarnwick.Singleton.Object.Position.Y, 1, 1.5f);
    }

    /// <summary>
    /// Loads the scene of the window and parses the list straight from the server's bytes. The
    /// first map then gets the address that the tests fetch, so that its checksum is found.
    /// </summary>
    void ReadList()
    {
        Scenes.Load("Module_Download_Pellan");
        Frames();
        Manager.parseMapSettingsInternal(System.Text.Encoding.UTF8.GetString(server.Files[ListPath]));
        Manager.allAvailableMaps[0].package_map = server.Address + MapPath;
    }

    /// <summary>
    /// Starts one download and answers the seconds until the listener heard success or error.
    /// </summary>
    double Fetch(string target)
    {
        heard.Clear();
        UICanvasAssetDownload.beginDownload([target], null, this);
        return Until(() => heard.Count > 0);
    }
}
