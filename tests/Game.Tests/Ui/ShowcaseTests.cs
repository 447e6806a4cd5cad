/*
 * Clicks through the main menu's showcase window and checks the title it shows, the question it
 * asks and what it passes on to the settings, the coins or the loaded match. The constructor loads
 * the menu scene before each test, and the static shortcuts read the current singletons on every
 * use, so they still hold after OpenMenu loads the scene a second time. Tests of the selling
 * editions call OpenStands first, which sets the edition, adds a small scene with the stands and
 * hands its two selectors to the window. Statics that a test overwrites outlive the scene.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The menu's Character and Arena, and the stands of the editions that sell things.</summary>
public class ShowcaseTests : GameTest
{
    /// <summary>
    /// The order of each types list is the order in which the stand steps through it. Coin is
    /// listed as a weapon on purpose for the tests: it cannot be spawned there, which gives the
    /// case of a stand that stays empty.
    /// </summary>
    const string Stands = """
        objects:
        - {name: Characters, components: [AssetRefVxAI: {refs: [Knight, CombatVeteran]}]}
        - {name: Character stand, position: [2, 0, 0], components: [PlayerModelSelect: {types: [CombatCharacter, Knight]}]}
        - {name: Weapon stand, position: [4, 1, 0], components: [PlayerWeaponSelect: {types: [WP_Pistol, WP_Assault, Coin]}]}
        """;

    static UINewSelect Window => UINewSelect.Singleton;
    static UIGameSettings SetUp => UIMainMenu.Singleton.gameSettings;
    static string Shown => $"{Window.txtMode.Value}:{Window.txtTitle.Value}";
    /// <summary>
    /// Gives an empty text while the box is hidden, so comparing it with a question also proves
    /// that the box is open.
    /// </summary>
    static string Question => MessageBoxYesNoAd.isVisible() ? MessageBoxYesNoAd.Singleton.txt.Value : "";

    public ShowcaseTests()
    {
        OpenMenu();
    }

    static void OpenMenu()
    {
        Scenes.Load("MainMenu");
        Frames(40);
    }

    /// <summary>
    /// Both number rows have buttons of the same names, so the button is looked up below its own
    /// row. A drag of length 0 presses and releases in one place, which makes it a click.
    /// </summary>
    static void Press(Component row, string button) => Drag(row.Object.Child(button), 0);

    static void OpenStands(ProjectName edition)
    {
        // The edition is set before the scenes are added, so whatever starts up in them already
        // finds it. The selectors can only be looked up once the stands exist.
        CurrentProjectName.current = edition;
        SceneFiles.Add("Stands", Stands);
        Scenes.Add("Module_ItemDefs_Pellan");
        Scenes.Add("Stands");
        Frames(40);
        (Window.playerModel, Window.playerWeapon) = (World.First<PlayerModelSelect>(), World.First<PlayerWeaponSelect>());
    }

    [Fact]
    public void A_new_skin_is_kept_or_given_up_before_he_may_leave()
    {
        // Three steps on from skin 0 show skin 3, and leaving with an unsaved skin raises the
        // question. No puts skin 0 back.
        Clicks("btnCharacter", "btnFollowing", "btnFollowing", "btnFollowing", "btnBackToMenu");
        Assert.Equal(("Your Robot:Skin 3", "Do you want to change your skin for totally free today?"), (Shown, Question));
        Clicks("btnNo");
        Assert.Equal("Your Robot:Skin 0", Shown);
        // One step back from skin 0 wraps round to the last material, hence Count - 1. Yes saves
        // it, so the next btnEnter asks nothing and goes on to the arenas.
        Clicks("btnBackToMenu", "btnCharacter", "btnPrevious", "btnEnter", "btnYes");
        int last = Window.playerSkinner.mats.Count - 1;
        Assert.Equal(last, Settings.getPlayerSkin());
        Clicks("btnEnter");
        Assert.Equal("Select Arena:The ring", Shown);
        // Loading the menu anew shows that the skin is read from the saved setting and put on the
        // robot, not just remembered by the old window.
        OpenMenu();
        Assert.Equal(Window.playerSkinner.mats[last], Window.playerSkinner.tgs[0].SharedMaterial);
    }

    [Fact]
    public void The_camera_goes_to_the_table_where_one_arena_stands_at_a_time()
    {
        var (camera, ring) = (Camera.Main.Object, Window.arenas[0]);
        var start = camera.Position;
        // The second arena has no name of its own, so its title falls back to its index, "Arena
        // 1". With two entries btnPrevious wraps from 0 to 1, and btnFollowing wraps back to the
        // ring.
        Window.arenas = [ring, new() { sceneName = "Map_Training" }];
        Clicks("btnArena");
        Frames(120);
        Assert.True(Vector3.Distance(camera.Position, Window.camPosArena.Position) < 0.2f);
        Assert.True(Vector3.Distance(BoundsHelper.GetBounds(ring.visualInstance).Center, ring.targetScenePos.Position) < 0.01f);
        Key("Escape");
        Frames(120);
        Assert.True(Vector3.Distance(camera.Position, start) < 1);
        Clicks("btnArena", "btnPrevious");
        Assert.Equal(("Select Arena:Arena 1", false), (Shown, ring.visualInstance.Active));
        Clicks("btnFollowing", "btnEnter");
        Assert.Equal(("Map_Arena_1", GameMode.ArenaDeathmatch, 116), (Scenes.Active.Name, MapDef.curMode, MapDef.setting_timeLeft));
    }

    /// <summary>
    /// From 1, minus stays at 1; from 60, plus gives 90, a step of 30. Text that is no number ends
    /// at 1 and 30 after one plus. In the last row null presses nothing: 40 passes unchanged and a
    /// typed 0 reaches the match as 30.
    /// </summary>
    [Theory]
    [InlineData("1", "btnMinus", "60", "btnPlus", 1, 90)]
    [InlineData("many", "btnPlus", "long", "btnPlus", 1, 30)]
    [InlineData("40", null, "0", null, 40, 30)]
    public void Typed_and_stepped_numbers_reach_the_match(string players, string first, string time, string second, int foes, int seconds)
    {
        Clicks("btnCharacter", "btnSettings");             // no arena has been shown yet
        Key("Escape");
        Clicks("btnSettings");
        // The settings have been opened twice by now, so a count of 2 also shows that the rows
        // were not added again.
        Assert.Equal(2, World.All<UIGamePrefsInteger>().Count());
        (SetUp.set_players.field.Value, SetUp.set_timer.field.Value) = (players, time);
        if (first != null) Press(SetUp.set_players, first);
        if (second != null) Press(SetUp.set_timer, second);
        Clicks("btnStartMatch");
        Assert.Equal(("Map_Arena_1", foes, seconds), (Scenes.Active.Name, MapDef.setting_enemiesCount, MapDef.setting_timeLeft));
    }

    [Fact]
    public void Without_any_arena_he_is_told_so()
    {
        Window.arenas = [];
        Clicks("btnArena", "btnFollowing", "btnPrevious", "btnEnter");
        Assert.Equal("There is no arena to play in.", Question);
    }

    [Fact]
    public void The_animals_edition_sets_up_a_floor_in_place_of_a_mode()
    {
        // These are static and would leak into later tests. They are put back before the
        // assertion, so that a failing one cannot leave them changed.
        var before = (MapDef_Kestrove.arenaType, MapDef_Kestrove.arenaSize);
        CurrentProjectName.current = ProjectName.ProjKestrove;
        Clicks("btnArena", "btnSettings");
        Frames();
        (SetUp.set_shape.dd.Value, SetUp.set_arenaSize.field.Value) = (2, "2");
        SetUp.onClickedPlay();
        var chosen = (MapDef_Kestrove.arenaType, MapDef_Kestrove.arenaSize);
        (MapDef_Kestrove.arenaType, MapDef_Kestrove.arenaSize) = before;
        Frames(2);
        Assert.Equal((ShapeType.Rect, 4), chosen);
    }

    [Fact]
    public void A_weapon_on_the_stand_becomes_his_choice_once_it_is_paid_for()
    {
        OpenStands(ProjectName.ProjVantor);
        UIMainMenu.Singleton.onClickedWeapon();
        Assert.False(Window.playerModel.cur);
        Clicks("btnFollowing", "Lock", "btnYes");
        Assert.Equal("Sorry, you don't have enough coins. You need 50.", Question);
        var rifle = Window.playerWeapon.cur;
        Assert.Equal((ItemType.WP_Assault, new Vector3(4, 1, 0)), (rifle.Get<Weapon>().itemType, rifle.Position));
        Assert.NotEqual(Quaternion.Identity, rifle.Rotation);
        Assert.Equal("Clip size:30 Damage:18 Full-auto Shot delay:0.10",
            string.Join(' ', Window.panelNameValues.rows.Select(x => x.txtName.Value + x.txtValue.Value)));

        CoinsSystem.addCoins(60);
        // The first btnYes only closes the message about missing coins; Lock and the second btnYes
        // then buy. 60 coins less the price of 50 leave 10.
        Clicks("btnYes", "Lock", "btnYes");
        Assert.Equal((10, 4, false), (CoinsSystem.getTotal(), Preferences.Get("SelectedWeapon", 0), Window.lockIcon.Object.Active));
        // The next entry is Coin, which fails to spawn: the rifle is gone, nothing replaces it,
        // the lock shows, and the saved choice stays at 4.
        Clicks("btnFollowing");
        Assert.False(rifle || Window.playerWeapon.cur);
        Assert.Contains(log, x => x.EndsWith("Failed to spawn Coin"));
        Assert.Equal((4, true), (Preferences.Get("SelectedWeapon", 0), Window.lockIcon.Object.Active));
        Window.playerWeapon.nextModel();
        Assert.Equal(ItemType.WP_Pistol, Window.playerWeapon.curDisplay);
        Window.playerWeapon.prevModel();
        Assert.Equal(ItemType.Coin, Window.playerWeapon.curDisplay);
    }

    [Fact]
    public void A_character_on_the_stand_holds_the_chosen_weapon_and_gives_way_to_the_owned_one()
    {
        Preferences.Set("SelectedWeapon", (int)ItemType.WP_BaseballBat);
        OpenStands(ProjectName.ProjGorran);
        Clicks("btnCharacter");
        Assert.Equal("Your Character: Peasant", Shown);
        Clicks("btnPrevious");
        Assert.Equal(("Your Character: Knight", "500C"), (Shown, Window.lockIcon.txt.Value));
        // After the unlocking, btnFollowing wraps from Knight to the other character, who must
        // hold the bat saved before the stands opened. Leaving brings the Knight back, and Single
        // proves that the other one is gone.
        Clicks("Lock", "btnAd", "btnFollowing");
        Assert.True(Window.playerModel.cur.hasWeapon(ItemType.WP_BaseballBat));
        Clicks("btnBackToMenu");
        Assert.Equal(CharType.Knight, World.All<VxThirdPersonAI>().Single().charType);
    }
}
