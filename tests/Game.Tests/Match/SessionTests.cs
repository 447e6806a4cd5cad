/*
 * Follows a map through its life: loading, waiting until it is ready, the opening offer, death,
 * restart and removal by the next scene. Most tests load a real map or register a tiny scene in
 * SceneFiles, then step frame by frame and look at the static state of MapDef, the open scenes or
 * the log. A frame lasts about 0.02 s, so 50 make a second, and several checks count frames to pin
 * down a delay. Static fields outlive a scene, so tests set those they depend on.
 */
namespace Pellan.Game.Tests;

/// <summary>From the creation of a map to its end.</summary>
public class SessionTests : GameTest
{
    /// <summary>
    /// The stages come in order: the map exists, the time scale is reset, a quarter of a second
    /// passes, the needed objects are there, the enemies are spawned, and a second later the game
    /// is ready.
    /// </summary>
    [Fact]
    public void A_map_becomes_ready_once_all_that_it_waits_for_stands()
    {
        Time.Scale = 0.05f;                     // left behind by an earlier map
        MapDef.curMode = GameMode.Training;
        Scenes.Load("Map_Training");
        Frames();
        var map = MapDef.Singleton;
        Assert.Equal(("Map_Training", false, true), (MapDef.curSceneName, MapDef.bGameReady, map.bWantToCallSpawnEnemies));
        Frames();
        Assert.Equal(1, Time.Scale);
        Frames(8);
        Assert.DoesNotContain("Information: MapDef::spawnEnemies: called!", log);           // not within the first quarter of a second

        var arrow = UITargetArrow.Singleton;
        // Taking the arrow away leaves something to wait for. The quarter of a second ends after
        // some 13 frames, so about 8 of the 20 so far complain in the log, which the range of 5 to
        // 10 allows for.
        UITargetArrow.Singleton = null;
        Frames(10);
        Assert.InRange(log.Count(x => x.Contains("Have to wait a hile more")), 5, 10);
        UITargetArrow.Singleton = arrow;
        Frames();
        Assert.Equal((false, false, true), (map.bWantToCallSpawnEnemies, MapDef.bGameReady, MessageBoxYesNoAd.isVisible()));
        Frames(49);             // a whole second where grass grows
        Assert.False(MapDef.bGameReady);
        Frames(3);
        Assert.True(MapDef.bGameReady);         // also while the opening question is open
        // Ready or not, the time on the map stands still while the question is open, and begins to
        // run once it is answered.
        Assert.Equal(0, map.timeSpentOnMap);
        MessageBoxYesNoAd.Singleton.onClickedNo();
        Frames(51);
        Assert.Equal(1, map.timeSpentOnMap, 0.03f);
        // Told twice, once with the map alive and once after its destruction. A single warning
        // shows that the destroyed map no longer listens.
        App.TellLowMemory();
        DestroyNow(map);
        App.TellLowMemory();
        Assert.Single(log, x => x.StartsWith("Warning: MapDef::OnLowMemory! At time"));
    }

    /// <summary>
    /// The position in the list decides, not the name: A follows B here and is still passed over
    /// only because B comes again after it.
    /// </summary>
    [Theory]
    [InlineData("Module_Download_Caution", "Module_Gold")]
    [InlineData("Module_Download_B", "Module_Download_A", "Module_Download_B", "Module_Gold")]
    public void The_program_begins_with_the_last_download_module_of_its_list(string chosen, params string[] modules) =>
        Assert.Equal(chosen, MainMenuLoader.chooseDownloadModule(modules));

    /// <summary>
    /// One menu replaces Boot, two are added beside it, and with none Boot stays alone.
    /// </summary>
    [Theory]
    [InlineData("One", "One")]
    [InlineData("Boot One Additive_Two", "One", "Additive_Two")]
    [InlineData("Boot")]
    public void A_single_menu_takes_the_place_of_the_first_scene_and_several_join_it(string open, params string[] menus)
    {
        string[] all = ["Boot", "One", "Additive_Two"];
        foreach (string scene in all) SceneFiles.Add(scene, "objects: []");
        // A scene is also known by its name without the Additive_ prefix, but upper and lower case
        // must match.
        Assert.Equal((true, false), (ScenesHelper.isSceneKnown("Two"), ScenesHelper.isSceneKnown("one")));
        Scenes.Load("Boot");
        Frames();
        MainMenuLoader.doScenesLoad(menus);
        Frames();
        Assert.Equal(open, string.Join(' ', Scenes.Open.Select(x => x.Name).Intersect(all)));
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(40)]
    public void Beyond_the_snipers_levels_is_the_menu(int level)
    {
        SniperLevels.runSniperLevel(level);
        Frames(5);
        Assert.True(UIMainMenu.Singleton && MapDef.curMode == GameMode.NotSet);
    }

    [Fact]
    public void A_restart_reloads_the_map_from_within_an_interior_too()
    {
        Play("Map_Training");
        var map = MapDef.Singleton;
        MapDef.chosenTeam = AI_Team.Defenders;
        MovementControllerTarnwick.Singleton.Object.Position += System.Numerics.Vector3.UnitX * 5;
        SceneFiles.Add("Interior", "objects: [{name: Table}]");
        Scenes.Add("Interior");
        Frames();
        // With the interior active, a restart that reloaded the active scene would bring back the
        // wrong one.
        Scenes.Active = Scenes.Find("Interior");
        // Two requests fall before the same frame and a third comes when loading may be under way.
        // Together they must lead to one fresh map, ready within the usual time.
        for (int i = 0; i < 3; i++)             // rounds that are over ask in every frame
        {
            MapDef.restartCurrentScene();
            if (i == 1) Frames();
        }
        Frames(2);
        Assert.False(map);
        Assert.Equal("Map_Training", Scenes.Active.Name);
        Assert.Null(Scenes.Find("Interior"));
        Assert.Equal((false, AI_Team.Defenders), (MapDef.bGameReady, MapDef.chosenTeam));
        Frames(85);
        Assert.True(MapDef.bGameReady);
    }

    /// <summary>
    /// The lamp and its two components are held on purpose, like a reference somebody forgot. What
    /// hung on them, their meshes, the material and the neighbouring house, must still be collected
    /// once the scene is replaced.
    /// </summary>
    [Fact]
    public void A_forgotten_reference_into_the_last_map_does_not_keep_the_rest_of_it()
    {
        SceneFiles.Add("Street", "objects: [{name: Street, children: [name: Lamp, name: House]}]");
        Scenes.Load("Street");
        Frames();
        var lamp = World.Find("Lamp");
        var (drawn, solid) = (lamp.Add<MeshRenderer>(), lamp.Add<MeshCollider>());
        var rest = Watch(drawn, solid);
        Scenes.Load("Street");
        Frames(2);
        GC.Collect();
        Assert.DoesNotContain(rest, x => x.IsAlive);
        // Keeps the three references alive until after the check; otherwise the runtime could drop
        // them earlier and the test would prove nothing.
        GC.KeepAlive((lamp, drawn, solid));

        // Without inlining, the new meshes and the material stay in this method's own frame, so no
        // hidden local of the caller keeps them from being collected.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        static WeakReference[] Watch(MeshRenderer drawn, MeshCollider solid)
        {
            (drawn.Mesh, drawn.SharedMaterial, solid.Mesh) = (new Mesh(), new Material(Shader.Standard), new Mesh());
            return [new(drawn.Object.Parent.Children[1]), new(drawn.Mesh), new(drawn.SharedMaterial), new(solid.Mesh)];
        }
    }

    static void WaitUntilReady()
    {
        // One frame comes first, because the flag may still be true from the map before until the
        // new one has loaded. After that the wait ends at 100 frames, about 2 s, without failing
        // by itself.
        Frames();
        for (int i = 0; i < 100 && !MapDef.bGameReady; i++) Frames();
    }

    /// <summary>
    /// The game stands paused behind the offer, and either answer must let it go on. Only
    /// acceptance brings the 300 rounds.
    /// </summary>
    [Theory]
    [InlineData(true, 300)]
    [InlineData(false, 0)]
    public void The_game_begins_with_an_offer(bool accepted, int rounds)
    {
        MapDef.curMode = GameMode.Training;
        Scenes.Load("Map_Training");
        WaitUntilReady();
        var player = MovementControllerTarnwick.Singleton;
        int before = player.getTotalAmmo(ItemType.AmmoAssault);
        Assert.True(PauseState.bPaused && UICanvasMobile.Singleton.shopMenu.Object.Active);
        if (accepted) MessageBoxYesNoAd.Singleton.onClickedYes();
        else MessageBoxYesNoAd.Singleton.onClickedNo();
        Frames();
        Assert.Equal((before + rounds, false), (player.getTotalAmmo(ItemType.AmmoAssault), PauseState.bPaused));
    }

    [Fact]
    public void Scripted_maps_offer_nothing_unless_a_script_wants_it()
    {
        (UIMainMenu.bWasEverMainMenuLoaded, MapDef.curMode) = (true, GameMode.CustomScriptableMode);
        foreach (bool wanted in new[] { false, true })
        {
            SessionGlobalVariables.Singleton.setVariable("bAlwaysProposeFreeGun", new ScriptValue(wanted ? 1 : 0));
            Scenes.Load("Map_Training");
            WaitUntilReady();
            Assert.Equal((GameMode.CustomScriptableMode, wanted), (MapDef.curMode, MessageBoxYesNoAd.isVisible()));
        }
        // The variable belongs to the whole session and the mode is static, so both are set back
        // for whatever runs next.
        SessionGlobalVariables.Singleton.setVariable("bAlwaysProposeFreeGun", new ScriptValue(0));
        MapDef.curMode = GameMode.Training;
    }

    /// <summary>
    /// A fall is named by its damage type even though there is a killer, a bullet by the name of
    /// the killer, and a bullet from nobody brings no line.
    /// </summary>
    [Theory]
    [InlineData(DamageType.TriggerFallOutOfMap, true, "You have fallen out of map!")]
    [InlineData(DamageType.Bullet, true, "You have been killed by Mole!")]
    [InlineData(DamageType.Bullet, false, "")]
    public void The_player_hears_why_he_died(DamageType type, bool byMole, string message)
    {
        Play("Map_Training");
        UIPanelNotifications.clearAllNotifs_Safe();
        Frames();
        var mole = new SceneObject("Mole").Add<Dummy>();
        mole.uiName = "Mole";
        MovementControllerTarnwick.Singleton.applyDamage(1000, null, byMole ? mole : null, type);
        // The first child of the panel is passed over, as it is not one of the messages.
        var lines = UIPanelNotifications.instance.Object.Children.Skip(1).Select(x => x.Get<Text>().Value);
        Assert.Equal(message, string.Join('|', lines));
    }

    /// <summary>
    /// Adds nothing to its base; it only lets a bare object with a uiName serve as the killer.
    /// </summary>
    sealed class Dummy : AITargetBaseExt;

    [Fact]
    public void After_a_death_the_map_asks_whether_to_try_again()
    {
        Play("Map_Training");
        var first = MovementControllerTarnwick.Singleton;
        Frames(20);
        first.applyDamage(1000, null, null, DamageType.Bullet);
        // No question after 50 frames, but one after 120, so it comes between 1 and 2.4 s after
        // the death. No script thread is running, so the map itself must be asking.
        Frames(50);
        Assert.False(MessageBoxYesNoAd.isVisible());
        Frames(70);
        Assert.True(MessageBoxYesNoAd.isVisible());
        Assert.Equal("Mission failed. Do you want to try again?", MessageBoxYesNoAd.Singleton.txt.Value);
        Assert.Empty(ScriptManager.Singleton.threads);

        MessageBoxYesNoAd.Singleton.onClickedYes();
        // Both conditions are needed: the game still counts as ready until the old map goes, so
        // readiness alone would end the loop at once.
        for (int i = 0; i < 500 && (first || !MapDef.bGameReady); i++) Frames();
        Assert.True(!first && MovementControllerTarnwick.Singleton.bIsAlive);
    }

    /// <summary>
    /// With no menu loaded before, the forced mode and team of the map win. After a menu, the
    /// values already chosen stay as they are.
    /// </summary>
    [Theory]
    [InlineData(false, GameMode.TankAttack, AI_Team.Attackers)]
    [InlineData(true, GameMode.TombExploration, AI_Team.Player)]
    public void A_map_chooses_its_match_only_when_the_menu_did_not(bool cameFromMenu, GameMode mode, AI_Team team)
    {
        SceneFiles.Add("Tank range", "objects: [{name: Map, components: [{MapDef: {forcedGameMode: TankAttack, forcedTeam: Attackers}}]}]");
        (UIMainMenu.bWasEverMainMenuLoaded, MapDef.curMode, MapDef.chosenTeam) = (cameFromMenu, GameMode.TombExploration, AI_Team.Player);
        Scenes.Load("Tank range");
        Frames();
        Assert.Equal((mode, team), (MapDef.curMode, MapDef.chosenTeam));
    }

    /// <summary>
    /// The loaded valley becomes the active scene and keeps its tree, but its map object is removed
    /// so that no match starts behind the menu. After the next scene, nothing may still be waiting
    /// to catch a map.
    /// </summary>
    [Fact]
    public void A_map_behind_the_menu_is_scenery()
    {
        SceneFiles.Add("Valley", "objects: [{name: Map, components: [MapDef]}, {name: Tree}]");
        SceneFiles.Add("Menu with a view", "objects: [{name: View, components: [{MenuBackgroundMapLoader: {sceneNameToLoad: Valley}}]}]");
        MapDef.Singleton = null;
        Scenes.Load("Menu with a view");
        Frames(3);
        Assert.Equal(("Valley", null, null), (Scenes.Active.Name, MapDef.Singleton, World.Find("Map")));
        Assert.True(World.Find("Tree"));
        SceneFiles.Add("Next", "objects: []");
        Scenes.Load("Next");
        Frames();
        Assert.False(MenuBackgroundMapLoader.catchMenuBackgroundMapDefAwake());
    }

    [Fact]
    public void What_a_scene_brings_for_everybody_goes_with_it()
    {
        SceneFiles.Add("Empty", "objects: []");
        SceneFiles.Add("Shelf", """
            objects:
            - components:
              - AudioRef_DoorOpen: {clip: DoorOpen}
              - AssetRefVxAI: {refs: [SoldierDefender, SoldierAttacker]}
            - name: Second
              components: [{AssetRefVxAI: {refs: [SoldierDefender]}}]
            """);
        Scenes.Load("Empty");
        Frames();
        Assert.False(AssetRefVxAI.hasAnyTemplate());
        Assert.Equal((null, null), (AudioRef_DoorOpen.getClipSafe(), AssetRefVxAI.instantiateRandom()));
        Scenes.Load("Shelf");
        Frames(2);
        Assert.True(AudioRef_DoorOpen.getClipSafe());
        Assert.Equal("SoldierDefender SoldierAttacker SoldierDefender", Names());
        // Part of the name is enough to find a template.
        Assert.Equal("SoldierAttacker", AssetRefVxAI.findTemplateByName("Attack").Object.Name);
        Assert.Same(AssetRefVxAI.getTemplateByIndex(0), AssetRefVxAI.findTemplateByType(AssetRefVxAI.allRefs[0].charType));
        // Three entries have the indexes 0 to 2, so 3 is just past the end and gives null instead
        // of an exception.
        Assert.Null(AssetRefVxAI.getTemplateByIndex(3));
        DestroyNow(World.Find("Second"));
        // The same template was listed twice. Destroying the second object takes away one entry,
        // the first that matches, which is why the attacker now leads.
        Assert.Equal("SoldierAttacker SoldierDefender", Names());
        Scenes.Load("Empty");
        Frames();
        Assert.Equal((null, ""), (AudioRef_DoorOpen.getClipSafe(), Names()));

        static string Names() => string.Join(' ', AssetRefVxAI.allRefs.Select(x => x.Object.Name));
    }
}
