/*
 * Plays whole battles from the main menu to their last dialog and checks messages, coins and what
 * is left behind. The constructor seeds the random numbers and opens the menu, so each test begins
 * there; chooseBattle or chooseMission leads into a game and start() gets past the bonus offer.
 * After that lose() and win() drive a TestPlayer until the game is decided, and the dialogs lead
 * to a new try or back to the menu. State lives in the game's statics, so the order of clicks,
 * waits and checks matters. Some tests skip the menu and begin their map directly through
 * TestMatch.
 */
using System.Numerics;
using static Pellan.Game.GameMode;

namespace Pellan.Game.Tests;

/// <summary>The games behind Play on their real maps, by clicks and keys: each is lost, begun anew, won and left.</summary>
public partial class BattleTests : MatchTest
{
    const string Failed = "Mission failed. Do you want to try again?";

    public BattleTests()
    {
        // Seeded before anything is loaded, so that the scenes draw their random numbers from a
        // known start.
        Rng.Seed(1);
        Scenes.Load("MainMenu");
        awaitMenu();
    }

    [Theory]
    [InlineData("Map_MilitaryBase", PlayerSoloAttackingBase)]
    [InlineData("Map_Village", PlayerSoloDefendingBase)]
    public void A_fight_for_a_base_is_lost_and_won(string scene, GameMode mode)
    {
        chooseBattle(scene, mode);
        loseAndTryAgain();
        // Read after the lost game, so that only what the second try earns is compared below.
        int coins = CoinsSystem.getTotal();
        // Shortens the battle: only three more enemies are still to come.
        map.remEnemiesToSpawn = 3;
        win();
        // A win pays one coin for each kill and 10 on top, so seven kills add 17.
        Assert.Equal(("Mission Complete!", coins + player.kills + 10), (box.txtHeader.Value, CoinsSystem.getTotal()));
        Click("btnYes");
        awaitMenu();
    }

    /// <summary>One who stands is a sentry.</summary>
    [Theory]
    [InlineData("Map_MilitaryBase")]
    [InlineData("Map_Village")]
    [InlineData("Map_DesertTown")]
    public void No_guard_walks_round_and_round_on_one_spot(string scene)
    {
        TestMatch.Begin(scene, PlayerSoloAttackingBase);
        // Guards who noticed the player would leave their patrol, and their trails would say
        // nothing about it.
        player.bNoTarget = true;
        var guards = soldiers.FindAll(x => x.getTopBeh() is VxBehaviourPatrol);
        var trails = guards.ConvertAll(_ => new List<Vector3>());
        for (int second = 0; second < 20; second++)
        {
            // One position per guard is noted after every 50 frames, which makes trails of 20
            // points and 19 steps.
            Frames(50);
            for (int i = 0; i < guards.Count; i++) trails[i].Add(guards[i].Object.Position);
        }
        // Without enough patrols the next check would pass with nothing to look at.
        Assert.True(guards.Count > 10);
        Assert.DoesNotContain(trails, trail =>
        {
            // A fault needs both a long walk and no distance gained. Nineteen steps of 1 m within
            // 3.5 m of the start are 19 m walked and fail; a sentry walks about 0 m and passes,
            // and so does a guard who once gets 4 m away.
            float walked = trail.Zip(trail.Skip(1), Vector3.Distance).Sum();
            return walked > 10 && trail.TrueForAll(x => Vector3.Distance(x, trail[0]) < 3.5f);
        });
    }

    [Theory]
    [InlineData("Map_MilitaryBase", PlayerSoloDefendingBase)]
    [InlineData("Map_Village", PlayerSoloDefendingBase)]
    [InlineData("Map_DesertTown", TeamDeathMatch_Endless)]
    [InlineData("Map_TankAttack", TankAttack)]
    public void Enemies_open_fire_from_afar(string scene, GameMode mode)
    {
        TestMatch.Begin(scene, mode);
        player.curHealth = 100_000;
        // Shots alone do not tell the distance, so the enemy must also have a target at this
        // moment that is more than 25 away.
        bool firesFromAfar(VxThirdPersonAI x) => x.team != player.team && x.shotsFired > 0 && x.myEnemy && x.calcDistToMyEnemy() > 25;
        until(() => soldiers.Exists(firesFromAfar), 60);
    }

    [Theory]
    [InlineData("Map_Stealth", EscapeStealth)]
    [InlineData("Map_Breakout", EscapeAny)]
    public void An_escape_is_lost_and_won(string scene, GameMode mode)
    {
        chooseMission(scene);
        Frames(20);
        // The arrow's target has to lie within 60 degrees of where he looks at the start. Height
        // is left out, so a goal uphill or downhill does not count as a turn.
        Assert.InRange(Maths.Angle((UITargetArrow.target - player.Object.Position).Flat(), player.Object.Forward), 0, 60);
        loseAndTryAgain();
        Assert.Equal((scene, mode), (MapDef.curSceneName, MapDef.curMode));
        int coins = CoinsSystem.getTotal();
        // He only walks to the exit at first; win() lets him fight if that does not succeed.
        win(fights: false);
        // An escape pays 5 on top of the kills, where a battle won pays 10.
        Assert.Equal(("Level complete! Gold bonus awarded!", coins + player.kills + 5), (question, CoinsSystem.getTotal()));
        Click("btnYes");
        awaitMenu();
    }

    [Theory]
    [InlineData("Trenches", "Winter", "Map_Frontline2")]
    [InlineData("Mill valley", "Summer", "Map_WaterMillVillage")]
    public void The_front_line_is_taken_under_shells_and_with_comrades(string card, string season, string scene)
    {
        // The menu is loaded anew after the keys are set, because the constructor has already
        // opened it without them.
        foreach (string key in (string[])["WinterUnlocked", "Map_WaterMillVillage"]) Preferences.Set(key, 1);
        Scenes.Load("MainMenu_Pellan");
        awaitMenu();
        foreach (string button in (string[])["btnFrontLine", card, season]) Click(button);
        Drag(UIMainMenu.Singleton.chooseRole.Object.Child("Panel/Cards/Soldier"), 0);
        start();
        Assert.Equal((scene, FrontlineAttack), (MapDef.curSceneName, MapDef.curMode));
        // One check for both seasons: winter needs its own sky and no grass, summer needs another
        // sky and grass.
        Assert.Equal((season == "Winter", season == "Winter"), (Sky.Current.Name == "Winter", !GrassGeneratorForMeshWorld.Singleton));

        int coins = CoinsSystem.getTotal();
        win();
        Assert.Equal(("Victory! Frontline taken!", coins + player.kills + 10), (centerText, CoinsSystem.getTotal()));
        // Some soldier must hold a node beyond Z 10, so the line has moved forward and was not
        // just shot empty.
        Assert.Contains(World.All<AdvancerNode>(), x => x.user && x.Object.Position.Z > 10);
        foreach (var side in (AI_Team[])[player.team, AI_Team.Military])
        {
            // Taken from all targets and not from soldiers, and filtered by side, so that one busy
            // side cannot hide an idle one.
            int shots = AITargetBase.ai_targets.OfType<VxThirdPersonAI>().Where(x => x.team == side).Sum(x => x.shotsFired);
            Assert.True(shots > 50, $"The soldiers of {side} fired {shots} shots");
        }
        Assert.Contains(Scenes.Active.Roots, x => x.Name == "Mortar_Crater");
    }

    [Fact]
    public void Alone_against_all_goes_round_after_round_and_leaves_nothing_to_the_next_game()
    {
        // Counted in the menu before the first game and compared inside a later one: a handler
        // that outlives its map would raise the number.
        int handlers = GenericEvents.getGenericEventsCount();
        chooseBattle("Map_DesertTown", SoloSurvivalPlayerVsAll_Rounds);
        Assert.Equal("YOUR TEAM: 1/1|ENEMIES: 14/14", counters);
        // Takes effect with the next round only, which is why the counter reads 0/4 after the win
        // and not 0/14.
        MapDef.setting_enemyTeamCount = 4;
        lose();
        awaitNextRound("Game LOST! Prepare for next round...");
        win();
        Assert.Equal("YOUR TEAM: 1/1|ENEMIES: 0/4", counters);
        awaitNextRound("Game WON! Prepare for next round...");

        // Must be taken while the map is still loaded, and holds weak references only, so that the
        // list itself keeps nothing alive.
        var parts = watchMap();
        Key("Escape");
        // From here to the quit the game is left in as bad a state as possible: time run out, and
        // aim, crouch and fire pressed. The next game must show none of it.
        MapDef.setting_timeLeft = 0;
        PlayerInputListener.bAim = PlayerInputListener.bCrouchOnceFlag = PlayerInputListener.bFireOnceFlag = true;
        Click("btQuit");
        Click("btnYes");
        awaitMenu();
        chooseBattle("Map_Village", TrainingWithTargetsOnAnyMap);
        wait(4);
        // Both teams are back at 14, although the game before had set the enemies to 4.
        Assert.Equal((AI_Team.Player, 14, 14), (player.team, MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount));
        // After the wait of four seconds 116 are left, so the clock started afresh and not from
        // the 0 set before quitting.
        Assert.Equal((116f, "", "", 0), (map.timeLeftNow, counters, question, soldiers.Count));
        Assert.Equal(handlers, GenericEvents.getGenericEventsCount());
        // Weak references only turn dead once the collector has run.
        GC.Collect();
        Assert.InRange(parts.Count(x => x.IsAlive), 0, 20);         // of thousands; scratch lists may hold some
        Assert.False(player.isAiming() || player.isCrouched() || player.timeSinceLastAttack < 10);

        var target = World.All<PracticeTarget>().MinBy(x => (x.Object.Position - player.Object.Position).Length());
        Assert.True(new TestPlayer().Shoot(target.Object, () => target.isHit, 60));
        kill(player);
        until(() => question == Failed, 3);
        Click("btnNo");
        awaitMenu();
    }

    /// <summary>
    /// Limited to the map's own scene, because components of other open scenes may rightly live on.
    /// </summary>
    static List<WeakReference> watchMap() =>
        [.. World.AllLoaded<Component>().Where(x => x.Object.Scene == map.Object.Scene).Select(x => new WeakReference(x))];

    [Fact]
    public void Every_place_exists_and_every_battle_holds_all_modes()
    {
        var battles = UIMainMenu.Singleton.map;
        foreach (var window in battles.Object.GetAllBelow<UIMap>(inactive: true))
            Assert.All(window.locations, x => Assert.True(Content.Find("scenes", x.sceneName) != null, x.name));
        // Reads the scene's text instead of loading it: each place must name each mode that the
        // menu offers in a requiredMode entry, so a new mode needs an entry in every place.
        foreach (var place in battles.locations)
            Assert.All(battles.modes, x => Assert.Contains($"requiredMode: {x.mode}", Content.Find("scenes", place.sceneName).ReadText()));
    }

    static void awaitMenu()
    {
        Frames(30);
        Assert.Equal("MainMenu_Pellan", Scenes.Active.Name);
    }

    static void chooseBattle(string scene, GameMode mode)
    {
        var battles = UIMainMenu.Singleton.map;
        Click("btnPlay");
        // Both pages are turned by reading the menu's current entry, so it does not matter where
        // they open.
        turnTo(() => battles.locations[battles.curLocation].sceneName == scene);
        Click("btnPlayNext");
        Frames(25);                 // no double click
        turnTo(() => battles.modes[battles.curMode].mode == mode);
        Click("btnPlayNext");
        start();
        Assert.Equal((scene, mode), (MapDef.curSceneName, MapDef.curMode));
    }

    static void turnTo(Func<bool> shown)
    {
        // Stops after 20 clicks if the entry is missing. No fault is raised here; the check of
        // scene and mode in chooseBattle reports it.
        for (int i = 0; i < 20 && !shown(); i++) Click("btnNext");
    }

    /// <summary>He accepts the bonus and takes its rifle.</summary>
    static void start()
    {
        // Both are needed: a click before the offer is shown would hit nothing, and the map must
        // be ready to take the key for the rifle.
        until(() => MapDef.bGameReady && TestMatch.IsAsked(MsgBoxType.StartingBonus), 5);
        Click("btnYes");
        Key("2");
    }

    /// <summary>Badly hurt and without bandages, he walks up to the enemy and does not shoot.</summary>
    static void lose()
    {
        player.curHealth = 10;
        // Takes exactly what he has, so that he cannot heal himself on the way.
        player.takeAmmo(ItemType.Bandage, player.getTotalAmmo(ItemType.Bandage));
        map.timeSpentOnMap = 4;
        var tester = new TestPlayer { FightsBack = false, FrameSeconds = 0.04 };
        // The nearest enemy is chosen anew each second, 0.9 walking and 0.1 standing, because the
        // enemies move. It ends at his death or after 120 rounds, and then the message check
        // fails.
        for (int second = 0; second < 120 && player.bIsAlive; second++)
        {
            tester.WalkTo(soldiers.MinBy(x => (x.Object.Position - tester.Feet).Length()).Object.Position, 2, seconds: 0.9f);
            wait(0.1f);
        }
        Assert.Contains("You have been killed by ", told());
    }

    static void loseAndTryAgain()
    {
        lose();
        // The question comes some time after the death, so it is awaited and not read at once.
        until(() => question == Failed, 3);
        Click("btnYes");
        start();
    }

    static void awaitNextRound(string outcome)
    {
        // Each round loads a new map object. Keeping the old one lets the wait end when it is
        // destroyed, and the texts shown until then must end with the outcome.
        var last = map;
        Assert.EndsWith(outcome, centerTextsUntil(() => !last, 3.5f));
        start();
    }

    /// <summary>With more health than a player has, and without the pauses between waves.</summary>
    static void win(bool fights = true)
    {
        player.curHealth = 100_000;
        var match = new TestMatch(frameSeconds: 0.04, frame: seconds =>
        {
            // Done before each frame, so the next wave comes as soon as the last enemy of this one
            // is dead.
            if (map.areAllEnemiesDead()) map.waveDelay = 0;
            Loop.Frame(seconds);
        });
        match.Tester.FightsBack = fights;
        // The limit is a time on the map's clock, which may already be running, so the seconds
        // allowed are added to the time spent.
        match.Play(map.timeSpentOnMap + 200);
        match.Tester.FightsBack = true;         // one who cannot die gathers a crowd, and that can block a narrow path
        // Only a game still undecided or lost after the first 200 seconds gets the longer second
        // attempt.
        if (match.Outcome != Outcome.Won) match.Play(map.timeSpentOnMap + 1000);
        Assert.True(match.Outcome == Outcome.Won, $"After {map.timeSpentOnMap:0} s he is at {match.Tester.Feet:0.0}, "
            + $"{(GunHand.HasRounds ? "with" : "without")} rounds, "
            + $"and they at {string.Join(" ", soldiers.Select(x => x.Object.Position))}");
        Frames();
    }
}
