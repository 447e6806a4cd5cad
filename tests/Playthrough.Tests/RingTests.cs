/*
 * Plays arena matches and melee missions and checks their scores, rules and fighters. All tests
 * but the one about heads and eyes start from the main menu, through beginArena or beginMission,
 * which wait for the match and confirm the scene. The constructor has to load that menu first, and
 * it seeds the random numbers. Within a match, a TestPlayer or direct calls steer the player while
 * the tests read the state of the map and of the soldiers.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The games in the ring and the other arena, from the menu on.</summary>
public class RingTests : MatchTest
{
    /// <summary>
    /// xUnit runs this before each case, so each one starts from a fresh menu and the same seed.
    /// </summary>
    public RingTests()
    {
        Scenes.Load("MainMenu");
        Frames(40);
        Rng.Seed(1);
    }

    static void beginArena(int mode, int fighters, string scene = "Map_Arena_1")
    {
        Click("btnArena");
        // The arena's index is the number of clicks needed, so the first takes none. An unknown
        // scene gives -1 and no click either, and then the check of the active scene below fails.
        for (int i = Array.FindIndex(UINewSelect.Singleton.arenas, x => x.sceneName == scene); i > 0; i--) Click("btnFollowing");
        Click("btnSettings");
        Frames();
        var settings = UIMainMenu.Singleton.gameSettings;
        (settings.set_mode.dd.Value, settings.set_players.field.Value) = (mode, $"{fighters}");
        Click("btnStartMatch");
        TestMatch.AwaitStart();
        Assert.Equal(scene, Scenes.Active.Name);
    }

    static void beginMission(string scene)
    {
        ChooseMission(scene);
        TestMatch.AwaitStart(takesBonus: false);
        Assert.Equal(scene, Scenes.Active.Name);
    }

    [Fact]
    public void A_deathmatch_runs_for_its_minute_and_ends_with_true_scores()
    {
        beginArena(0, 7);
        var (fighters, watch) = (soldiers, new SoldierWatch(lowestFloor: -2));
        var (fallen, returned, bonuses) = (new HashSet<AITargetBase>(), new HashSet<AITargetBase>(), new HashSet<Pickup>());
        int deaths = 0;
        // Handed to the test player as his frame function, so it plays each frame and looks at
        // everybody right after it.
        void look(double seconds)
        {
            Loop.Frame(seconds);
            bonuses.UnionWith(Pickup.pickups);
            fighters.ForEach(x => watch.IsWell(x));
            // Add is true only in the first frame in which somebody is seen dead, and Remove only
            // in the first in which he lives again. Fifty frames on the ground thus count as one
            // death, and a second fall counts as another, while returned holds each fighter once.
            foreach (var x in AITargetBase.ai_targets)
                if (!x.bIsAlive && fallen.Add(x)) deaths++;
                else if (x.bIsAlive && fallen.Remove(x)) returned.Add(x);
        }
        // The hunt has no early end and its 70 seconds outlast the minute of the match, so that
        // the end of the time is seen too.
        new TestPlayer { Frame = look }.HuntDown(70, () => false);

        Assert.Equal(("Time out! Game over!", 7, 60), (question, fighters.Count, (int)map.timeSpentOnMap));
        Assert.Empty(watch.faults);
        Assert.All(fighters, x => Assert.Equal(("ArenaFighter", "Arena", true), (x.Object.Name, stackOf(x), x.hasGun())));
        Assert.True(bonuses.Count > RandomItemSpawn.spawns.Count + 3, "The fighters take the bonuses, and new ones turn up");
        Assert.True(returned.Count >= 3 && fighters.Sum(x => x.kills) >= 3 && player.kills > 0);

        Click("btnYes");
        // The slices drop the first row and the first column, and what is left must parse as
        // numbers. Eight rows are seven fighters and the player, and both columns must add up to
        // the deaths counted above, so each death is also somebody's kill.
        var rows = UICanvasHighScores.Singleton.scores.entries[1..].ConvertAll(x => x.txts[1..].Select(t => int.Parse(t.Value)).ToArray());
        Assert.Equal((8, deaths, deaths), (rows.Count, rows.Sum(x => x[0]), rows.Sum(x => x[1])));
        // OrderByDescending keeps the order of equal elements, so fighters with the same number of
        // kills cannot fail this.
        Assert.Equal(rows.OrderByDescending(x => x[0]), rows);
        Click("btnAgain");
        TestMatch.AwaitStart();
        // Rounded because a few frames may have passed since the start: 59.9 seconds left must
        // still read as 60.
        Assert.Equal((7, 60), (soldiers.Count, (int)MathF.Round(map.timeLeftNow)));
    }

    [Fact]
    public void In_the_hunt_they_spare_each_other_and_the_player_comes_back()
    {
        beginArena(1, 6);
        Assert.Equal(GameMode.ArenaPlayerVersusAll, MapDef.curMode);
        var hunters = soldiers;
        putPlayer(new(4, 0, 13));
        until(() => !player.bIsAlive, 50);
        // A hunter may have no enemy at this moment, but if he has one it must be the player.
        Assert.All(hunters, x => Assert.True(!x.myEnemy || x.myEnemy == player));
        until(() => player.bIsAlive, 6);
    }

    [Theory]
    [InlineData("Map_Arena_1")]
    [InlineData("Map_Arena_2")]
    public void Every_bonus_can_be_walked_to_and_does_what_it_shows(string arena)
    {
        beginArena(0, 1, arena);
        // With the one opponent gone nobody shoots at the player, so a change in his health comes
        // from the bonuses; the longer time keeps the match from ending on the way.
        Destroy(soldiers[0].Object);
        map.timeLeftNow = 1000;
        var tester = new TestPlayer();
        wait(1);
        foreach (var place in RandomItemSpawn.spawns.OrderBy(x => x.Object.Position.Y).ThenBy(x => x.Object.Parent?.EulerAngles.Y).ToList())
        {
            until(() => place.spawned, 16);
            var (bonus, rockets) = (place.spawned, player.getTotalAmmo(ItemType.AmmoRocket));
            // Set back to 50 before each bonus, so that a gain shows whatever the last one gave.
            player.curHealth = 50;
            // Reaching the place is not enough: the bonus he walked to must be gone as well.
            Assert.True(tester.WalkTo(place.Object.Position, 0.5f, 30) && !bonus, $"He does not get the bonus at {place.Object.Position}");
            Assert.True(bonus.type == BonusPickupType.Rocket ? player.getTotalAmmo(ItemType.AmmoRocket) > rockets : player.curHealth > 50);
        }
    }

    [Theory]
    [InlineData(true, "Rounds end. You won the fight!")]
    [InlineData(false, "Rounds end. You lost the fight!")]
    public void The_duel_is_fought_with_the_sword_for_three_rounds(bool fights, string verdict)
    {
        beginMission("Map_Duel");
        var tester = new TestPlayer { FightsBack = fights };
        for (int round = 1; round <= 3; round++)
        {
            until(() => map.state1vs1 == State1vs1.Battle, 10);
            Assert.Equal((round, ItemType.WP_LongSword, 1), (map.roundNumber, player.getActiveWeapon(), player.inv.slots.Count));
            Assert.True(map.arenaEnemyAI.hasMeleeWeapon() && map.arenaEnemyAI.curHealth > 100);
            // Any state but Battle ends the round's wait, whoever has won.
            bool isDecided() => map.state1vs1 != State1vs1.Battle;
            // The extra health carries him through when he is to win. In the other case he just
            // stands there until the round is decided, so he loses.
            if (fights) player.curHealth = 1000;
            Assert.True(fights ? tester.HuntDown(120, isDecided) : tester.WaitUntil(isDecided, 180));
        }
        Assert.EndsWith(verdict, centerTextsUntil(() => figures != "", 10));
        Assert.True(player.stat_meleeHitsTaken > 0);
        // Works both ways: a blocked blow must be in the log if he fights back, and must not be
        // there if he does not.
        Assert.Equal(fights, log.Exists(x => x.EndsWith("Melee blocked!")));
    }

    [Theory]
    [InlineData("Map_Duel", 30), InlineData("Map_MeleeTraining", 60), InlineData("Map_Forest", 144)]
    public void He_who_runs_on_into_people_never_has_their_heads_in_his_eyes(string scene, int framesASecond)
    {
        TestMatch.Begin(scene, GameMode.NotSet, takesBonus: false);
        Input.Post(InputEvent.Down("W"));
        float nearest = 100;
        // 25 seconds of play at each rate: 750 frames at 30 and 3600 at 144.
        for (int i = 0; i < 25 * framesASecond; i++)
        {
            var prey = soldiers.MinBy(x => x.calcDistSquareToPlayer());
            // Turned to the nearest one before each frame, so that the held key keeps running him
            // into people.
            if (prey) player.rotation = new(0, (prey.Object.Position - player.Object.Position).Yaw());
            player.curHealth = 1000;
            Frames(1, 1.0 / framesASecond);
            var eyes = player.mainCamera.Object.Position;
            foreach (var x in soldiers)
                if (x._ragdoll.isOnFeet) nearest = Math.Min(nearest, Vector3.Distance(eyes, x.getHeadPosOrOrigin()));
        }
        // The lower bound keeps heads out of his view. The upper one proves that he did get close
        // to somebody, as the value starts at 100.
        Assert.InRange(nearest, 0.38f, 1.2f);
    }

    [Fact]
    public void Sparring_partners_wait_for_him_do_him_no_harm_and_come_back()
    {
        beginMission("Map_MeleeTraining");
        wait(5);
        Assert.All(ItemDef.getMeleeWeaponsDefs(), def => Assert.True(player.hasAny(def.type)));
        Assert.True(player.hasMeleeWeapon());
        Assert.All(soldiers, x => Assert.False(x.myEnemy));
        var partner = World.Find("Swordsman").Get<VxThirdPersonAI>();
        putPlayer(partner.Object.Position - new Vector3(1.5f, 0, 1.5f));
        // At least thirteen hits are awaited, and he must still be alive without a single death,
        // so the partner's blows do not kill.
        until(() => player.stat_meleeHitsTaken > 12, 30);
        Frames();
        Assert.Equal((true, 0), (player.bIsAlive, player.deaths));
        var place = partner.Object.Position;
        player.rotation = new(0, (place - player.Object.Position).Yaw());
        // Two seconds of running straight at the partner, who must stay within half a metre of his
        // place.
        hold("W", 2);
        Assert.True(isAt(partner, place, 0.5f), "He gives ground to one who runs on");
        kill(partner);
        until(() => partner.bIsAlive, 6);
        Assert.True(partner.hasMeleeWeapon());
    }
}
