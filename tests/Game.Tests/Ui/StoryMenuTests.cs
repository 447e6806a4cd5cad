/*
 * Opens the level list from the main menu, reads its cards and answers the message box to see
 * which map, mode or role follows. The constructor runs the menu scene for each test, and Cards
 * always reads the list's current elements. The same cards serve three sources: the built-in story
 * levels, maps listed by the bundles manager, and roles of the town editions. The last two must be
 * set up before the button that opens the list is clicked, because the cards are filled then.
 */
namespace Pellan.Game.Tests;

/// <summary>The list of levels, and what the other editions make of it.</summary>
public class StoryMenuTests : GameTest
{
    static List<UICampagainElement> Cards => UICampagain.Singleton.elements;
    static string Asked => MessageBoxYesNoAd.isVisible() ? MessageBoxYesNoAd.Singleton.txt.Value : "";

    public StoryMenuTests()
    {
        OpenAndRun("MainMenu_Pellan");
        Frames(40);
    }

    /// <summary>Each card tells the title that its level's own film shows.</summary>
    [Fact]
    public void Ten_open_cards_stay_ten_and_a_Yes_starts_the_level()
    {
        foreach (string button in (string[])["btnStory", "btnClose", "btnStory"]) Click(button);
        // The parent holds one child more than there are cards. Both counts are taken after the
        // list was closed and opened again, so cards added twice would show here.
        Assert.Equal(11, Cards[0].Object.Parent.Children.Count());
        Assert.Equal(10, Cards.Count);
        for (int level = 1; level <= 10; level++)
        {
            var card = Cards[level - 1];
            string script = File.ReadAllText(Path.Combine(Content.Folder, $"scripts/story/Level{level}.txt"));
            Assert.Contains($"Begin(\"{card.levellName.Value}\")", script);
            Assert.Equal(($"Level {level}", $"Map_PellanStory_Level{level}", false),
                (card.levelIndex.Value, card.levelIcon.Texture.Name, card.lockIcon.Object.Active));
        }

        Drag(Cards[0].Object, 0);
        Assert.Equal("Do you want to start this level?", Asked);
        Click("btnNo");
        Drag(Cards[0].Object, 0);
        Click("btnYes");
        Assert.Equal(("Map_PellanStory_Level1", GameMode.CustomScriptableMode, 0, 0),
            (Scenes.Active.Name, MapDef.curMode, MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount));
    }

    [Fact]
    public void A_listed_map_shows_its_picture_and_is_open_when_the_build_has_it()
    {
        using var server = new LocalServer();
        server.Files["a.png"] = File.ReadAllBytes(Path.Combine(Content.Folder, "textures/interface/UI_Lock_64.png"));
        // The first map is in the build and has a picture the local server can deliver. The second
        // is not, so it is locked; it takes its scene name as title, and its file address must not
        // be loaded.
        BundlesManager.Singleton.allAvailableMaps =
        [
            new() { sceneName = "Map_Tomb", displayName = "Tomb", bPreferMapFromAssetsIfPresent = true, image = server.Address + "a.png" },
            new() { sceneName = "Elsewhere", bForFree = "1", image = "file:///a.png" },
        ];
        Click("btnStory");
        var authored = UICampagain.Singleton.pfb_elem.levelIcon.Texture;
        // The picture arrives in real time, not in game time, so frames are run on each try for up
        // to 20 seconds.
        Assert.True(SpinWait.SpinUntil(() => { Frames(); return Cards[0].levelIcon.Texture != authored; }, 20_000));
        Assert.Equal([("Tomb", false), ("Elsewhere", true)], Cards.Select(x => (x.levellName.Value, x.bLocked)));
        Assert.Same(authored, Cards[1].levelIcon.Texture);

        Drag(Cards[0].Object, 0);
        Assert.Equal("Do you want to start this level?", Asked);
        Click("btnNo");
        CurrentProjectName.current = ProjectName.ProjMorvane;
        Drag(Cards[1].Object, 0);
        Assert.Equal("Do you want to unlock this level for free?", Asked);
        Click("btnYes");
        Assert.Equal("Level unlocked, please wait for download to finish!", Asked);
    }

    /// <summary>
    /// A role in brackets is a locked card. Only the first edition has any, so only that row goes
    /// through the unlocking below.
    /// </summary>
    [Theory]
    [InlineData(ProjectName.ProjHalvard, "Citizen Medic Police Driver Tanker Bomber (Plasma Hero) (Rocket Hero)")]
    [InlineData(ProjectName.ProjAerin, "Plasmer Rockeeter Gunner Police Tanker")]
    public void The_towns_editions_offer_roles_and_a_video_unlocks_one(ProjectName edition, string roles)
    {
        CurrentProjectName.current = edition;
        Click("btnPlay");
        Assert.Equal(roles, string.Join(' ', Cards.Select(x => x.bLocked ? $"({x.levelIndex.Value})" : x.levelIndex.Value)));

        var last = Cards[^1];
        if (last.bLocked)
        {
            last.onClicked();
            Click("btnYes");
            Assert.Equal("Mode unlocked for this session!", Asked);
        }
        last.onClicked();
        Assert.Equal("Do you want to start this mode?", Asked);
        // The answer is handed straight to the handler instead of clicking btnYes, and the role of
        // the chosen card must end up in MapDef.
        UICampagain.Singleton.onMSGBox_Yes(MsgBoxType.StartCampagainLevel);
        Assert.Equal((GameMode.FreeRoamTown, last.freeRoamStartingRole), (MapDef.curMode, MapDef.freeRoamStartingRole));
    }
}
