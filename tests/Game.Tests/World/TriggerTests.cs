/*
 * Walks a player through small levels and checks what trigger volumes, camp spots, weathers and
 * chance components do to him and to the scene. The constructor readies the game, volume<T> builds
 * a configured trigger, stepInto or stepTo puts the player inside it, and Frames lets the engine
 * notice. Messages come back through told(), which hands over the lines since it was last asked.
 * Enemy and Camp record calls instead of acting on them. Delays are measured in frames, including
 * those that the helpers run, so the counts in a test belong together.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What happens where the player walks, and what chance and weather do to a level.</summary>
public class TriggerTests : LevelTest
{
    /// <summary>
    /// Records instead of suffering: damage goes into hits in order of arrival and alerts are
    /// counted, so a test can compare both exactly and no blow takes the enemy out of the scene.
    /// </summary>
    sealed class Enemy : VxThirdPersonAI
    {
        public readonly List<(int damage, DamageType type)> hits = [];
        public int alerts;

        public override void applyDamage(int damage, SceneObject hitObject, AITargetBase attacker, DamageType type) =>
            hits.Add((damage, type));

        public override void alertAboutPlayer() => alerts++;
    }

    /// <summary>
    /// xUnit makes a new instance for each test and each row of a theory, so flag and position are
    /// set again before every test body.
    /// </summary>
    public TriggerTests()
    {
        MapDef.bGameReady = true;
        player.Object.Position = new(0, 1.25f, 0);
    }

    /// <summary>A volume 3 m wide, far from the player unless told otherwise.</summary>
    static T volume<T>(Vector3 at, Action<T> setUp = null) where T : Component, new()
    {
        var o = new SceneObject(typeof(T).Name) { Position = at, Layer = Layers.Number("Trigger") };
        // The object sleeps until collider, component and setUp are done, so its first active
        // frame finds the fields filled. The cube reaches 1.5 to either side: a volume at x = 10
        // covers 8.5 to 11.5, which the tests with overlapping volumes rely on.
        o.SetActive(false);
        var box = o.Add<BoxCollider>();
        (box.Size, box.Trigger) = (new(3), true);
        var made = o.Add<T>();
        setUp?.Invoke(made);
        o.SetActive(true);
        Frames();
        return made;
    }

    void stepInto(Component place) => stepTo(place.Object.Position);

    /// <summary>
    /// The position is set outright, so the player does not cross what lies between. The three
    /// frames let the contact be found and handled, and they count towards any delay that a test
    /// measures.
    /// </summary>
    void stepTo(Vector3 at)
    {
        player.Object.Position = at;
        Frames(3);
    }

    /// <summary>His steps have no sound here.</summary>
    [Fact]
    public void Who_walks_into_water_is_heard()
    {
        SceneFiles.Add("Pond", """
            objects:
            - components:
              - Polyline: {bCloseLoop: true, nodes: [[-5, 0, 3], [-5, 0, 9], [5, 0, 9], [5, 0, 3]]}
              - Fill: {material: Water, lift: 0.3}
            """);
        Scenes.Add("Pond");
        Audio.Open(silent: true);
        try
        {
            var splash = AudioRef_WaterSplash.Singleton.clip = SoundClip.Read("WaterSplash");
            // With the footsteps emptied, a loud sample can only be the splash. The wait for
            // Buffer keeps him from reaching the water before the clip is ready to sound.
            PlayerAudio.Singleton.sndFootstep_default = [];
            while (splash.Buffer == 0) Frames();
            Input.Post(InputEvent.Down("W"));
            float loudest = 0, reached = 0;
            // Stops at the first sample of 0.05 or more, or at z = 6 if nothing is heard. As
            // reached is taken before the frame runs, it is where he stood when the sound began; a
            // silent pond leaves it near 6, outside the range around the edge at z = 3.
            while (loudest < 0.05f && player.Object.Position.Z < 6)
            {
                reached = player.Object.Position.Z;
                Frames();
                foreach (float sample in Audio.Heard) loudest = Math.Max(loudest, sample);
            }
            Assert.InRange(reached, 2.3f, 4);
        }
        finally { Audio.Close(); }
    }

    /// <summary>
    /// The script stores whether who is the object named Range_Player, so the variable tells three
    /// cases apart: null if the function did not run, 0 if it ran for nobody, 1 if it ran for the
    /// player.
    /// </summary>
    [Fact]
    public void Only_plain_triggers_run_the_function_of_a_script()
    {
        string script = "void Enter(var who) { setSessionGlobal(\"trodden\", who == $Range_Player); }";
        Assert.NotNull(ScriptManager.Singleton.createFile(script, "doormat"));
        player.Object.Name = "Range_Player";
        var plain = volume<TriggerBase>(new(10, 1, 0), x => x.setOnPlayerTriggerEnter("doormat::Enter"));
        var message = volume<TriggerMessage>(new(20, 1, 0), x => (x.messageToShow, x.bAlsoForPlayerVehicle) = ("Mind the step", true));
        message.setOnPlayerTriggerEnter("doormat::Enter");
        stepInto(message);
        Frames();
        Assert.Equal(["Mind the step"], told());
        Assert.Null(SessionGlobalVariables.Singleton.getVariable("trodden"));
        Assert.True(message.Get<TriggerBaseFixForPlayerVehicle>());
        plain.fForceFakeTrigger();                      // by nobody
        Frames();
        Assert.Equal(0, SessionGlobalVariables.Singleton.getVariable("trodden").getFloatValue());
        stepInto(plain);
        Frames();
        Assert.Equal(1, SessionGlobalVariables.Singleton.getVariable("trodden").getFloatValue());
    }

    /// <summary>
    /// The pits cover x = 8.5 to 11.5 and 10.5 to 13.5, so x = 11 lies in both. Up to the first
    /// check 3 + 3 + 22 = 28 frames pass in lava, which is two burns of 10 and leaves 80; the
    /// second pit adds no burns of its own.
    /// </summary>
    [Fact]
    public void Lava_burns_at_the_rate_of_the_first_pit_until_the_last_is_left()
    {
        var (first, second) = (volume<TriggerLava>(new(10, 1, 0), x => x.per025damage = 10), volume<TriggerLava>(new(12, 1, 0)));
        stepInto(first);
        stepTo(new(11, 1.25f, 0));
        Frames(22);
        Assert.Equal((80, 2), (player.curHealth, player.ground.inLava.Count));
        World.First<PauseState>().Enabled = false;              // there is no window that it could ask
        PauseState.bPaused = true;
        Frames(50);
        PauseState.bPaused = false;
        Assert.Equal(80, player.curHealth);
        stepInto(second);
        stepTo(new(0, 1.25f, 0));
        // Read after he has stepped out, because the step through the second pit may still cost a
        // burn. From here on the value must stand still.
        int left = player.curHealth;
        Frames(50);
        Assert.Equal((left, 0), (player.curHealth, player.ground.inLava.Count));
        var enemy = new SceneObject("Enemy").Add<Enemy>();
        first.onAIEnter(enemy);
        Assert.Equal(Enumerable.Repeat((100, DamageType.Lava), 10), enemy.hits);
    }

    /// <summary>
    /// Two hundred frames without a key cost nothing, three frames with W kill. The messages are
    /// read together at the end, which checks their order too.
    /// </summary>
    [Fact]
    public void Among_mines_only_standing_still_is_safe()
    {
        var field = volume<TriggerMinefield>(new(10, 1, 0));
        stepInto(field);
        Frames(200);
        Assert.Equal(100, player.curHealth);
        Input.Post(InputEvent.Down("W"));
        Frames(3);
        Input.Post(InputEvent.Up("W"));
        Frames();
        Assert.Equal(0, player.curHealth);
        Assert.Equal(["You have entered mine field area. Get out of here fast!", "You have stepped on landmine and died!"], told());
        player.respawnPlayer();
        Assert.True(player.bIsAlive);
    }

    /// <summary>
    /// removeAllNoTargets is called while he stands inside, so the flag has to go although he does
    /// not walk out, and the place itself is destroyed.
    /// </summary>
    [Fact]
    public void Hidden_places_hide_the_player_as_long_as_they_are_there()
    {
        var place = volume<TriggerPlayerNoTarget>(new(10, 1, 0));
        stepInto(place);
        Assert.True(player.bNoTarget);
        stepTo(new(0, 1.25f, 0));
        Assert.False(player.bNoTarget);
        stepInto(place);
        TriggerPlayerNoTarget.removeAllNoTargets();
        Frames();
        Assert.Equal((false, false), (player.bNoTarget, (bool)place));
    }

    /// <summary>
    /// The marks are children of the volume at local x = 0, 4 and 8, so with the volume at 10 the
    /// enemies appear at 10, 14 and 18. It is set off twice with no frame between, and the count of
    /// three shows that the second call adds nobody.
    /// </summary>
    [Fact]
    public void An_ambush_comes_once_with_one_enemy_for_each_mark()
    {
        var template = new SceneObject("Enemy");
        template.SetActive(false);
        template.Add<Enemy>();
        var trigger = volume<TriggerSpawnEnemy>(new(10, 1, 0), x =>
        {
            (x.list, x.bAlertAboutPlayer) = (x.Add<AITemplateList>(), true);
            x.list.templates.Add(template.Get<Enemy>());
            for (int i = 0; i < 3; i++) new SceneObject("Mark", x.Object) { LocalPosition = new(i * 4, 0, 9) }.Add<EnemySpawnSimple>();
        });
        trigger.forceSpawnNow();
        trigger.onPlayerEnter(player);                  // a second wheel of the same car
        Frames();
        var made = World.All<Enemy>();
        Assert.Equal([10f, 14f, 18f], made.Select(x => x.Object.Position.X));
        Assert.All(made, x => Assert.Equal(1, x.alerts));
        Assert.Equal(3, made.Select(x => x.Object.Name).Distinct().Count());
        Assert.False(trigger);
    }

    /// <summary>
    /// TriggerActivate hides its target by itself, so hidden is inactive before anyone comes. The
    /// child of the second volume is switched off by hand.
    /// </summary>
    [Fact]
    public void Things_appear_and_doors_close_where_the_player_comes()
    {
        var (hidden, child) = (new SceneObject("Hidden"), new SceneObject("Child"));
        var door = Templates.Get("Door").Clone(new(0, 0, 20), Quaternion.Identity).GetBelow<InteractionableFurnitureDoor>(inactive: true);
        var one = volume<TriggerActivate>(new(10, 1, 0), x => x.tgToActivate = hidden);
        var all = volume<TriggerActivateChildren>(new(20, 1, 0), x => child.SetParentLocal(x.Object));
        child.SetActive(false);
        var shut = volume<TriggerCloseDoors>(new(30, 1, 0), x => x.toClose.Add(door));
        Assert.False(hidden.Active);
        door.startOpening();
        stepInto(one);
        stepInto(all);
        stepInto(shut);
        Assert.Equal((true, true, FurniturePartMoveStage.Closing), (hidden.Active, child.Active, door.stage));
        hidden.SetActive(false);
        stepInto(one);
        Assert.False(hidden.Active);                    // once only
    }

    /// <summary>
    /// The three volumes share one spot, far from the player, so whatever happens comes from the
    /// car he drives. Of the two TriggerActivate volumes the one without bAlsoForPlayerVehicle must
    /// stay idle. Health 1 makes the repair to 1000 plain to see.
    /// </summary>
    [Fact]
    public void The_players_car_sets_off_what_waits_for_it()
    {
        var hidden = new SceneObject("Hidden");
        var plain = volume<TriggerActivate>(new(20, 5, 0), x => x.tgToActivate = new SceneObject("Not for cars"));
        var deaf = plain.tgToActivate;
        volume<TriggerActivate>(new(20, 5, 0), x => (x.tgToActivate, x.bAlsoForPlayerVehicle) = (hidden, true));
        var barrel = volume<TriggerHealVehicle>(new(20, 5, 0), x => x.removeWhenTaken = x.Object);
        var car = new SceneObject("Car") { Position = new(30, 5, 0), Layer = Layers.Number("Vehicle") };
        car.Add<Body>().Kinematic = true;
        car.Add<BoxCollider>();
        var made = car.Add<DummyVehicle>().Add<VehicleHealth>();
        (made.health, made.bv.health, made.bv.driver) = (1, made, player);
        Frames();
        car.Position = new(20, 5, 0);
        Frames(3);
        Assert.Equal((true, false, 1000, false), (hidden.Active, deaf.Active, made.health, (bool)barrel));
        Assert.Equal(["Health barrel! Vehicle repaired!"], told());
    }

    /// <summary>
    /// Takes the place of the map singleton and notes the spots it is asked to fill, without making
    /// enemies. OnFirstFrame is empty so that nothing from the base class runs there.
    /// </summary>
    sealed class Camp : MapDef
    {
        public readonly List<CampSpot> filled = [];

        public override void OnCreate() => Singleton = this;
        public override void OnFirstFrame() { }
        public override void spawnExtraEnemyAtCampSpot(CampSpot cs, AI_Team team) => filled.Add(cs);
    }

    /// <summary>
    /// The first row fills a spot; the second spoils the chance and the third the team, as the
    /// player is one of the Attackers. The volume switches itself off in all three, so a failed try
    /// uses it up too.
    /// </summary>
    [Theory]
    [InlineData(100, AI_Team.Attackers, 1)]
    [InlineData(0, AI_Team.Attackers, 0)]
    [InlineData(100, AI_Team.Defenders, 0)]
    public void Free_camp_spots_of_a_team_fill_once_for_the_right_enemy(float chance, AI_Team wanted, int filled)
    {
        var camp = new SceneObject("Map").Add<Camp>();
        CampSpot spot(float x, AI_Team team)
        {
            var made = new SceneObject("Spot") { Position = new(x, 0, 50) }.Add<CampSpot>();
            made.team = team;
            return made;
        }
        // The area reaches from x = -5 to 5. Besides the free spot there is one of another team,
        // one outside at x = 9 and one with a user, so each of these fails by a single condition.
        var free = spot(0, AI_Team.Reds);
        spot(1, AI_Team.Zombies);
        spot(9, AI_Team.Reds);
        spot(2, AI_Team.Reds).user = new SceneObject("Camper").Add<Enemy>();
        var trigger = volume<TriggerOnceSpawnCampers>(new(10, 1, 0), x =>
            (x.tgTeam, x.requirePlayerTeam, x.spawnChancePercent) = (AI_Team.Reds, wanted, chance));
        trigger.spawnInArea = put<TriggerUse>(new(0, 0, 50), new(10, 4, 4)).Get<BoxCollider>();
        player.team = AI_Team.Attackers;
        stepInto(trigger);
        Assert.Equal(Enumerable.Repeat(free, filled), camp.filled);
        Assert.False(trigger.Object.Active);
    }

    /// <summary>
    /// The trigger itself makes the node wait; the test does not set waitForTriggerOnce. A delay of
    /// 0.5 has not run out after 21 frames and has after 31. With -1 it does not go off by itself
    /// in that time, and the player has to come.
    /// </summary>
    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(-1, true)]
    public void A_patrol_waits_for_the_player_or_for_its_time(float delay, bool playerComes)
    {
        var node = new SceneObject("Node").Add<PatrolNode>();
        var trigger = volume<TriggerPatrolNode>(new(10, 1, 0), x => (x.tgNode, x.autoTriggerDelay) = (node, delay));
        Frames(20);
        Assert.Equal(trigger, node.waitForTriggerOnce);
        if (playerComes) stepInto(trigger);
        else Frames(10);
        Assert.Equal((false, false), ((bool)node.waitForTriggerOnce, (bool)trigger));
    }

    /// <summary>
    /// Being in the bombsite and hearing of it are separate: the first visit counts at once but
    /// tells nothing. After the long wait two visits in quick succession give one message between
    /// them.
    /// </summary>
    [Fact]
    public void The_bombsite_is_announced_now_and_then_but_always_known()
    {
        var site = volume<TriggerBombsite>(new(10, 1, 0));
        stepInto(site);
        Assert.Equal((true, 0), (player.isInBombsite(), told().Length));
        stepTo(new(0, 1.25f, 0));
        Assert.False(player.isInBombsite());
        Frames(200, 0.1);
        for (int i = 0; i < 2; i++)
        {
            stepInto(site);
            stepTo(new(0, 1.25f, 0));
        }
        Assert.Equal(["You have entered the bombsite!"], told());
    }

    /// <summary>
    /// The number needed is left at its default, which the messages show to be 3. The third call
    /// tells triggerMessage instead of a remainder, and a fourth still reports, with -1.
    /// </summary>
    [Fact]
    public void A_counter_tells_how_many_are_missing_and_opens_its_door()
    {
        var count = new SceneObject("Count").Add<TriggerCount>();
        (count.increaseMessage, count.triggerMessage) = ("[$REM$] to go", "Open!");
        count.targetDoor = new SceneObject("Slide") { Position = new(5, 0, 5) }.Add<FuncDoor>();
        for (int i = 0; i < 4; i++) count.addOne();
        Assert.Equal(["2 to go", "1 to go", "Open!", "-1 to go"], told());
        // The door has moved 0.25 along z, and the surplus fourth call has not sent it back;
        // startMovement does.
        Frames(20);
        Assert.Equal((MoverState.PosB, new Vector3(5, 0, 5.25f)), (count.targetDoor.state, count.targetDoor.Object.Position));
        count.targetDoor.startMovement();
        Frames(20);
        Assert.Equal(MoverState.PosA, count.targetDoor.state);
    }

    /// <summary>
    /// setUp replaces the layer that volume gave the object. On Water the same component is entered
    /// in the same way and must not act.
    /// </summary>
    [Theory]
    [InlineData("Water", false)]
    [InlineData("Trigger", true)]
    public void Water_splashes_and_does_nothing_else(string layer, bool opens)
    {
        var hidden = new SceneObject("Hidden");
        stepInto(volume<TriggerActivate>(new(20, 1, 0), x => (x.tgToActivate, x.Object.Layer) = (hidden, Layers.Number(layer))));
        Assert.Equal(opens, hidden.Active);
    }

    /// <summary>
    /// With the edge at y = 50 the player is below it throughout. The question is held back first
    /// by his death and then by the notice that is already showing.
    /// </summary>
    [Fact]
    public void Who_is_stuck_below_is_asked_and_brought_back()
    {
        Scenes.Add("Module_MessageBox");
        Frames(2);
        var shore = new SceneObject("Shore") { Position = new(30, 1.25f, 0) };
        var edge = new SceneObject("Edge") { Position = new(0, 50, 0) }.Add<TriggerWhenPlayerBelowY_MessageBoxTeleport>();
        edge.tgTransform = shore;
        player.bIsAlive = false;
        Frames(200);
        Assert.False(MessageBoxYesNoAd.isVisible());
        player.bIsAlive = true;
        MessageBoxYesNoAd.inform("Time out!");
        Frames(200);
        Assert.Equal(MsgBoxType.Info, MessageBoxYesNoAd.Singleton.type);        // no question takes the place of another
        MessageBoxYesNoAd.Singleton.onClickedYes();
        // The question comes more than 149 and at most 152 frames after the notice was closed, so
        // the delay is pinned to within three frames.
        Frames(149);
        Assert.False(MessageBoxYesNoAd.isVisible());
        Frames(3);
        Assert.True(MessageBoxYesNoAd.isVisible());
        MessageBoxYesNoAd.Singleton.onClickedYes();
        Frames();
        Assert.Equal((30, true), (MathF.Round(player.Object.Position.X), MovementControllerTarnwick.hasPlayerJustTeleported()));
    }

    /// <summary>
    /// At y = -12 he is under both heights, -5 and -10, and ends up dead, locked and kinematic.
    /// Revival must undo the last two, or he could not walk again.
    /// </summary>
    [Fact]
    public void Who_falls_out_of_the_map_dies_and_comes_back_whole()
    {
        new SceneObject("Bottom") { Position = new(0, -5, 0) }.Add<TriggerKillUnderThisPositionY>();
        var guard = new SceneObject("Guard") { Position = new(0, -10, 0) }.Add<DontLetCameraFallBelowThisPositionY>();
        player.Object.Position = new(0, -12, 0);
        Frames(3);
        Assert.Equal((false, true, true), (player.bIsAlive, player.bLockMovement, player.rb.Kinematic));
        Destroy(guard.Object);
        player.revivePlayer();
        Assert.False(player.bLockMovement || player.rb.Kinematic);
        // The command on this spawn point removes the enemy, which leaves the player as the one AI
        // target. The walk from z = 3 to beyond 5 proves that he can move.
        var start = new SceneObject("Start") { Position = new(3, 1.3f, 3) }.Add<PlayerSpawn>();
        start.Add<PlayerSpawnCommandRemoveAllAIs>();
        new SceneObject("Enemy").Add<Enemy>();
        player.respawnPlayer();
        Input.Post(InputEvent.Down("W"));
        Frames(50);
        Input.Post(InputEvent.Up("W"));
        Frames();
        Assert.Equal((100, 3), (player.curHealth, MathF.Round(player.Object.Position.X)));
        Assert.InRange(player.Object.Position.Z, 5, 9);
        Assert.Equal([player], AITargetBase.ai_targets);

        player.setLockMovement(true);                   // by the level, which a fall does not undo
        // He is below this guard as well, so two locks are on him. Respawning frees the body but
        // leaves bLockMovement as the level set it.
        new SceneObject("Guard") { Position = new(0, 10, 0) }.Add<DontLetCameraFallBelowThisPositionY>();
        Frames(2);
        player.respawnPlayer();
        Assert.Equal((true, false), (player.bLockMovement, player.rb.Kinematic));
    }

    /// <summary>
    /// The weathers keep the order in which they were made: next leads from Rain1 to Rain2 and then
    /// round to Rain0. An unknown name such as Frogs changes nothing.
    /// </summary>
    [Fact]
    public void Weathers_follow_one_another_and_the_storm_shortens_all_sight()
    {
        Assert.Equal(player.mainCamera.Far, MapWeatherController.getZFarSafe());
        var rain = Enumerable.Range(0, 3).Select(i => new SceneObject($"Rain{i}")).ToArray();
        foreach (var drops in rain)
        {
            var weather = new SceneObject("Weather").Add<WeatherDef>();
            (weather.weatherName, weather.weatherObject) = (drops.Name, drops);
        }
        Frames(10);
        Assert.DoesNotContain(rain, x => x.Active);
        WeatherDef.setWeather("Rain1");
        WeatherDef.nextWeather();
        Frames(2);
        Assert.Equal([false, false, true], rain.Select(x => x.Active));
        Assert.Equal(Camera.Main.Object.Position, rain[2].Position);
        WeatherDef.nextWeather();
        WeatherDef.setWeather("Frogs");
        Assert.Equal([true, false, false], rain.Select(x => x.Active));

        // Rain1 gets its colours while Rain0 is on, so ActiveWeather reports none until the
        // delayed change, which comes between 5 and 15 frames later.
        var dusk = WeatherDef.getWeatherByIndex(1);
        (dusk.bHasSkyColor, dusk.skyColor, dusk.cloudsColor) = (true, Color.Red, Color.Blue);
        Assert.False(ActiveWeather.hasSkyColor());
        new SceneObject("Later").Attach(new SetWeatherAfterDelay { weatherName = "Rain1", del = 0.2f });
        Frames(5);
        Assert.False(rain[1].Active);
        Frames(10);
        Assert.Equal([false, true, false], rain.Select(x => x.Active));
        // The clouds have a colour but no flag: hasCloudsColor is false while getCloudsColor still
        // returns Blue, so a caller has to ask for the flag first.
        Assert.Equal((true, Color.Red, false, Color.Blue),
            (ActiveWeather.hasSkyColor(), ActiveWeather.getSkyColor(), ActiveWeather.hasCloudsColor(), ActiveWeather.getCloudsColor()));

        new SceneObject("Storm").Add<FogSandStorm>();
        Frames();
        // The camera's far plane lies one unit beyond the end of the fog, so things are wholly
        // hidden before they are cut off.
        Assert.Equal((50f, 51f), (MapWeatherController.getZFarSafe(), player.mainCamera.Far));
        Assert.Equal((true, 0f, 50f), (Fog.On, Fog.Start, Fog.End));
    }

    [Fact]
    public void Lamps_burn_only_in_the_scene_that_the_player_is_in()
    {
        var lamp = new SceneObject("Lamp").Add<WorldLight>();
        // First throws if no scene but the active one is open, so this needs a second scene.
        WorldLight.enableLightsForScene(Scenes.Open.First(x => x != Scenes.Active));
        Assert.False(lamp.Object.Active);
        WorldLight.enableLightsForCurrentScene();
        Assert.True(lamp.Object.Active);
    }

    /// <summary>
    /// Scale 2 doubles centre and size, so the box covers x = 6 to 14 and z = -6 to 6. The upper
    /// side does not belong to it: 13.9 is inside, 14 is not.
    /// </summary>
    [Fact]
    public void Boxes_of_the_level_tell_places()
    {
        var box = new SceneObject("Box") { Position = new(10, 0, 0), LocalScale = new(2) }.Add<BoxCollider>();
        (box.Center, box.Size) = (new(0, 1, 0), new(4, 2, 6));
        Assert.True(box.ContainsPoint(new(13.9f, 2, 0)));
        Assert.False(box.ContainsPoint(new(14, 2, 0)));
        for (int i = 0; i < 100; i++) Assert.True(box.Bounds.Contains(box.GetPointInCollider()));
        var map = box.Add<WorldBoundsForGUIMap>();
        // The fraction along z runs against the world, so the lowest corner gives (0, 1) and the
        // greatest z gives 0. At x = 10 the other one is (10 - 6) / 8 = 0.5.
        map.determineFrac(box.Bounds.Min, out float x, out float z);
        Assert.Equal((0, 1), (x, z));
        map.determineFrac(box.Bounds.Max with { X = 10 }, out x, out z);
        Assert.Equal((0.5f, 0), (x, z));
    }

    /// <summary>
    /// No luck is involved: whichever child is drawn, one stays active, and 0 and 100 are certain
    /// outcomes.
    /// </summary>
    [Fact]
    public void Chance_keeps_one_of_several_and_removes_by_the_hundred()
    {
        var parent = new SceneObject("Variants");
        for (int i = 0; i < 4; i++) new SceneObject($"{i}", parent);
        parent.Add<ActivateSingleRandomChild>();
        Assert.Single(parent.Children, x => x.Active);
        var never = new SceneObject("Never").Add<ChanceToRemove>();
        var always = new SceneObject("Always").Add<ChanceToRemove>();
        (never.chancePercentage, always.chancePercentage) = (0, 100);
        Frames(2);
        Assert.Equal((true, false), ((bool)never, (bool)always));
    }

    /// <summary>
    /// He leaves the spot by respawning, not by walking out. Waits of 200 to 212 frames shift that
    /// moment against the rhythm of the burns, and the few steps afterwards would set off a
    /// minefield that still held him.
    /// </summary>
    [Fact]
    public void Mines_and_lava_do_not_follow_him_to_the_spawn_point()
    {
        new SceneObject("Start") { Position = new(-30, 1.25f, 0) }.Add<Spawn>();
        volume<TriggerMinefield>(new(10, 1, 0));
        var lava = volume<TriggerLava>(new(10, 1, 0));
        for (int steps = 200; steps < 213; steps++)         // each moment between two burns
        {
            stepInto(lava);
            Frames(steps);
            player.respawnPlayer();
            Input.Post(InputEvent.Down("W"));
            Frames(3);
            Input.Post(InputEvent.Up("W"));
            Assert.Equal(100, player.curHealth);
        }
    }

    /// <summary>
    /// With a delay of 1, 3 + 40 = 43 frames are too early and 63 are enough. The shaking shows in
    /// the local position of camAnim, which is zero before.
    /// </summary>
    [Fact]
    public void A_quake_comes_late_and_ducks_the_player_and_a_lock_holds_him()
    {
        stepInto(volume<TriggerEarthquake>(new(10, 1, 0), x => (x.delayBeforeStart, x.bSetCrouchOnStart) = (1, true)));
        Frames(40);
        Assert.Equal((false, Vector3.Zero), (player.bCrouched, player.camAnim.Object.LocalPosition));
        Frames(20);
        Assert.True(player.bCrouched && player.camAnim.Object.LocalPosition != Vector3.Zero);

        stepInto(volume<TriggerLockMovement>(new(20, 1, 0)));
        Input.Post(InputEvent.Down("W"));
        Frames(25);
        Assert.Equal(0, player.Object.Position.Z, 0.05f);
    }

    /// <summary>
    /// Of the components, which start disabled, one survives and is enabled; the filter x =&gt; x
    /// asks whether a component still exists.
    /// </summary>
    [Fact]
    public void Chance_keeps_one_of_a_list_of_objects_or_components()
    {
        var shelf = new SceneObject("Shelf");
        List<SceneObject> wares = [new("Cup"), new("Jug"), new("Pot")];
        List<Component> motions = [new MoveUpDown { Enabled = false }, new RotateAroundY { Enabled = false }];
        motions.ForEach(x => shelf.Attach(x));
        shelf.Attach(new ActivateRandomlyOneFromList { list = wares });
        shelf.Attach(new ActivateRandomComponent { list = motions });
        Frames();
        Assert.Single(wares, x => x.Active);
        Assert.True(Assert.Single(motions, x => x).Enabled);
    }

    sealed class Switch : TriggerBase
    {
        public Component other;
        public override void onPlayerEnter(MovementControllerTarnwick player) => other.Object.SetActive(false);
    }

    [Fact]
    public void A_trigger_may_switch_off_another_volume_that_he_stands_in()
    {
        // The chained assignment gives both messages on this object the text Old. At x = 9 he is
        // in this volume alone, at x = 11 in both.
        var wide = volume<TriggerMessage>(new(10, 1, 0), x => x.messageToShow = x.Add<TriggerMessage>().messageToShow = "Old");
        volume<Switch>(new(12, 1, 0), x => (x.other, x.Add<TriggerMessage>().messageToShow) = (wide, "New"));
        stepTo(new(9, 1.25f, 0));
        // Takes out the Old lines, so that the last check sees what the second step tells: New,
        // from the trigger that shares its object with the Switch.
        told();
        stepTo(new(11, 1.25f, 0));
        Assert.Equal(["New"], told());
    }

    [Fact]
    public void What_is_hidden_cannot_be_used()
    {
        var lever = put<TriggerUse>(player.mainCamera.Object.Position + Vector3.UnitZ, new(0.2f));
        Frames(2);
        Assert.Same(lever, Interactionables.best);
        lever.Object.SetActive(false);
        Frames(2);
        Assert.Null(Interactionables.best);
    }

    /// <summary>
    /// The car's nose is at z = 2 and the lamp's near face at 4.9, a gap that speed 15 closes in
    /// about 0.2 s. Without gravity the car needs no ground, so what speed it loses, at most 4,
    /// goes into the lamp.
    /// </summary>
    [Fact]
    public void A_street_lamp_falls_and_the_car_drives_on()
    {
        var lamp = put<PropBreakForce>(new(50, 2, 5), new(0.2f, 4, 0.2f));
        var car = put<DummyVehicle>(new(50, 0.8f, 0), new(2, 1, 4)).Add<Body>();
        (car.Mass, car.Gravity, car.Velocity) = (1500, false, new(0, 0, 15));
        Frames(25);
        Assert.InRange(car.Velocity.Z, 11, 15);
        Assert.InRange(Maths.Angle(lamp.Object.Up, Vector3.UnitY), 30, 180);
    }
}
