/*
 * Plays team battles and bomb missions against bots, from the menu click to the closing message.
 * The class shares its helpers with its other part: a game is chosen by clicks, start() accepts
 * the bonus, and then the test either steers a TestPlayer or leaves the bots to themselves. The
 * game's static state (MapDef, player, soldiers, question) is read back to judge the outcome. The
 * list of soldiers holds the bots only, without the player.
 */
using System.Numerics;
using static Pellan.Game.GameMode;

namespace Pellan.Game.Tests;

// The games of reds against blues in the desert town and on the radio base.
public partial class BattleTests
{
    [Fact]
    public void In_a_court_all_take_a_gun_from_the_rugs_and_the_bots_fight_it_out_from_their_spots()
    {
        Click("btnTeamRounds");
        Frames();
        var window = UIMainMenu.Singleton.customGame;
        (window.dd_map.Value, window.dd_team.Value, window.if_team_your.Value) = (3, 1, "5");
        Drag(window.Object.Child("Panel/btnPlay"), 0);
        TestMatch.AwaitStart(takesBonus: false);
        Assert.Equal(("Map_Aim_Egypt_4", AI_Team.Defenders), (MapDef.curSceneName, player.team));
        // Everyone must begin unarmed, or the count of eight armed bots below would not show that
        // they had picked up their guns.
        Assert.DoesNotContain(soldiers, x => x.hasWeapon());
        wait(3);
        var gun = Weapon.findNearestWeaponPickup(player.Object.Position);
        var kind = gun.itemType;
        Assert.True(new TestPlayer { FightsBack = false }.Use(gun.Object, 10));
        Assert.True(player.hasAny(kind) && player.getTotalAmmo(ItemType.AmmoSmg) >= 90);
        Assert.Equal(8, soldiers.Count(x => x.hasWeapon()));

        // With the player dead, only the bots can finish the round.
        kill(player);
        HashSet<VxThirdPersonAI> tookCover = [];
        until(() =>
        {
            // Collected at each check, because a bot may leave its spot before the round ends. The
            // set counts a bot once however often it is seen, and a spot that is reserved but not
            // yet reached does not count.
            tookCover.UnionWith(CampSpot.campSpots.Where(x => x.user && isAt(x.user, x.Object.Position)).Select(x => x.user));
            return MapDef.roundsGameState == RoundsGameState.Finishing;
        }, 300);
        Assert.Equal(8, tookCover.Count);
        var last = map;
        // The old map object turns false once it is destroyed. Waiting for that first keeps
        // bGameReady from being read from the round that has just ended.
        until(() => !last && MapDef.bGameReady, 10);
        Assert.Equal(("Map_Aim_Egypt_4", 8), (MapDef.curSceneName, soldiers.Count));
    }

    [Fact]
    public void The_bomb_is_lost_with_its_bearer_and_wins_on_its_site()
    {
        chooseMission("Map_BombAttack");
        wait(2);
        var plates = UICanvasMobile.Singleton.teamCounts;
        Assert.True(plates.plateLeft.Color.R > plates.plateRight.Color.R, "He is one of the reds, and so is his counter");
        kill(player);
        until(() => question == "You have been killed!", 3);
        playAgain();
        // Neither side can be shot down in time with this much health, so the mission can only end
        // by the bomb.
        foreach (var guard in soldiers.Where(x => x.team == AI_Team.Defenders)) guard.curHealth = 100_000;
        player.curHealth = 100_000;
        var tester = new TestPlayer { FightsBack = false, FrameSeconds = 0.04 };
        Assert.True(tester.Use(World.First<InteractionableRequireItemToActivateObject>().Object));
        // Using the site must take the bomb out of his hands; after that he walks away and waits
        // for the explosion.
        Assert.False(player.hasAny(ItemType.WP_Bomb_OldTimer));
        tester.WalkTo(new(34, 0, 0), 2, seconds: 20);
        until(() => question == "Target blown up! Good job!", 30);
    }

    [Fact]
    public void The_reds_come_for_the_store_and_its_defenders_win()
    {
        chooseMission("Map_BombDefence");
        Assert.Equal((AI_Team.Defenders, false), (player.team, player.hasAny(ItemType.WP_Bomb_OldTimer)));
        player.curHealth = 100_000;
        var store = World.First<TriggerBombsite>().Object.Position;
        // The attackers have to come within 25 of the store by themselves, before the player
        // starts to fight in the match below.
        until(() => soldiers.Exists(x => x.team == AI_Team.Attackers && Vector3.Distance(x.Object.Position, store) < 25), 60);
        Assert.Equal(Outcome.Won, new TestMatch(frameSeconds: 0.04).Play(300));
        Assert.Equal("Enemies eliminated! Good job!", question);
    }

    [Fact]
    public void The_endless_battle_is_won_at_the_enemys_tents()
    {
        // Set before the menu is loaded again, since the constructor has already opened it once
        // without this key.
        Preferences.Set("Map_MilitaryBase", 1);
        Scenes.Load("MainMenu_Pellan");
        awaitMenu();
        Click("btnFrontLine");
        Click("Radio base");
        Drag(UIMainMenu.Singleton.chooseRole.Object.Child("Panel/Cards/Soldier"), 0);
        start();
        // Two comrades and eight enemies: the player is not in the list, so his side is three
        // strong.
        Assert.Equal((TeamDeathMatch_Endless, 2, 8),
            (MapDef.curMode, soldiers.Count(x => x.team == player.team), soldiers.Count(x => x.team != player.team)));
        win();
        Assert.StartsWith("Good job! 10C", question);
    }

    static void chooseMission(string scene)
    {
        // The inherited ChooseMission only makes the clicks; start() then waits for the map and
        // answers the bonus offer.
        ChooseMission(scene);
        start();
    }

    /// <summary>From a game's last dialog by way of the scores.</summary>
    static void playAgain()
    {
        Click("btnYes");
        Click("btnAgain");
        start();
    }
}
