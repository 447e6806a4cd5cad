/*
 * Plays days in one town map and checks what the running game shows. Each test starts with begin,
 * which opens the town, then acts through tester, keys and clicks, lets game time pass with
 * Frames, wait or until, and only then asserts. Nearly every test finishes by looking for errors
 * in the log or by saving. The two saving tests hand over to assertSameInTheNextRun, which sends
 * the slot through a second process and compares the text from kept before and after.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Days in Map_Town1, played by the test player.</summary>
public class TownLifeTests : TownTest
{
    const string Town = "Map_Town1";

    /// <summary>
    /// xunit makes a new instance of the class for each test, so a setting such as FightsBack =
    /// false does not reach the next one.
    /// </summary>
    readonly TestPlayer tester = new();

    /// <summary>
    /// Looked up anew at each use, because the mission is replaced or becomes null while a test
    /// runs. The cast lets null through, so callers can compare the job with null to see that it
    /// has ended.
    /// </summary>
    static VehicleMission_Targets job => (VehicleMission_Targets)World.First<VehicleMissionsController_OpenTown>().currentMission;

    /// <summary>All that a slot keeps, but for his place and turn.</summary>
    static string kept => $"{string.Join(", ", player.inv.slots.Select(x => $"{x.count} {x.type}"))}; {player.getActiveWeapon()}; "
        + (player.curVeh is CarNew car
            ? $"{car.vehicleKind} {car.plateText} {car.body_color} {car.current_roof} {car.current_spoiler} {car.current_wheels}"
            : "on foot");

    /// <summary>
    /// Has to come first in a test, since every lookup of doors, cars and roads needs the opened
    /// map. Pass false only where traffic and passers-by are themselves the subject.
    /// </summary>
    static void begin(bool quiet = true)
    {
        openTown(Town);
        if (quiet) emptyTown();
    }

    static CarNew carIn(string bay) => World.Find($"Parked cars/{bay}").Get<ParkedTrafficCarSpawn>().car;

    /// <summary>
    /// Asks for a way from where he stands now, without moving him, so the answer changes with his
    /// position.
    /// </summary>
    bool canWalkTo(Vector3 place) => NavDistanceUtil.IsNavReachable(tester.Feet, place, NavDistanceUtil.MASK_ALL);

    /// <summary>
    /// Compares the lines themselves with an empty list, so that a failure prints the errors and
    /// not merely their number.
    /// </summary>
    void assertNoErrors() => Assert.Equal([], log.Where(x => x.StartsWith("Error")));

    static void shootIntoTheAir()
    {
        player.rotation.X = -80;
        // The new view gets a moment to take effect before the shot goes off.
        wait(0.2f);
        Key("MouseLeft");
    }

    /// <summary>From a few steps before its door.</summary>
    Interior enter(TriggerInteriorEntrance door)
    {
        // The point is given in the door's own axes, 2.5 m out in front and a little below its
        // origin, so it suits doors facing any way.
        putPlayer(door.Object.Point(new(0, -0.4f, 2.5f)));
        Assert.True(tester.GoThrough(door), $"He stands at {tester.Feet}, before {door.targetInterior}");
        // The interior hangs on the paired entrance at the inner side, not on the street door.
        return door.pair.myInterior;
    }

    [Fact]
    public void Round_the_market_cars_drive_people_sit_stroll_and_talk_and_a_shot_scatters_them()
    {
        begin(quiet: false);
        var watch = new TownWatch();
        var people = PedsManager.Singleton.walkingPeds;
        var nodes = PedsManager.Singleton.findNodesWithinRadius(tester.Feet, Fog.End / 4);
        var seats = FakeInteriorForOutside.Singleton.hints;
        // More than half of the nodes near him need a seat within 15 m: of 10 nodes at least 6.
        Assert.True(nodes.Count(x => seats.Exists(seat => isAt(seat, x.Object.Position, 15))) > nodes.Count / 2, "Too few seats");
        Assert.Contains(people, x => x.getTopBeh() is VxBehaviourPed { state: PedState.Sit_Sitting });
        var regulars = World.All<SetAISitting>();
        Assert.NotEmpty(regulars);
        // A regular must still be the user of his own place, so nobody who strolls by may have
        // been given it.
        Assert.All(regulars, x => Assert.True(x.place.user == x.Get<VxThirdPersonAI>(), $"A passer-by took {x.place.Object.Position}"));
        // 1800 frames of 0.05 s make 90 seconds of town life, looked at after every frame.
        for (int frame = 0; frame < 1800; frame++)
        {
            Frames(1, 0.05);
            watch.Look();
        }
        Assert.Equal([], watch.Faults);
        Assert.True(watch.CarCounts.Average() > 2 && watch.PeopleCounts.Min() > 4);
        Assert.True(watch.LongestHalt.Seconds < 45, $"{watch.LongestHalt}");
        // Walkers may cross, but for 2000 sightings on the pavements there must be fewer than 100
        // in the road.
        Assert.True(watch.InTheRoad < watch.OnWalkway / 20, $"{watch.InTheRoad} in the road, {watch.OnWalkway} on the pavements");
        Assert.True(watch.Doings.Overlaps([PedState.Phone_Loop, PedState.Talk_Talking]));

        var witness = people.First(x => x.getTopBeh() is VxBehaviourPed && !x.isPolice());
        // One metre in front of the witness, so that the shot is surely near enough to be noticed.
        putPlayer(witness.Object.Point(new(0, 0, 1)));
        shootIntoTheAir();
        // Fright shows as another behaviour taking the top place from the ordinary one of a
        // pedestrian.
        until(() => witness.getTopBeh() is not VxBehaviourPed, 6);
        assertNoErrors();
    }

    /// <summary>A driver stops for whatever is straight ahead, also in a bend, and on his wheels he waits there for ever.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_car_gets_round_every_turn_and_bend(bool glides)
    {
        begin();
        var streamer = TownObjectsStreamer.Singleton;
        // Puts up whatever the streamer has not yet spawned, so that objects far from the player
        // stand in the way of the cars too. FindAll makes a list of its own, which stays intact
        // while spawning changes the cache.
        streamer.cache.FindAll(x => !x.inst).ForEach(streamer.spawnTownObject);
        Assert.DoesNotContain(roads.roads, x => x.line.calcWorldBounds().Max.Y > 1.3f);         // laid on something that hangs above it
        List<List<Vector3>> waiting = [];
        // A turn is four points: 3 m before the end of a lane, its end, the start of the next lane
        // and 8 m along that. The lane's own opposite direction is left out, so nobody has to turn
        // round on the spot.
        foreach (var lane in roads.roads)
            foreach (var next in lane.targetHub.exiting.Where(x => x.road != lane.complementRoad))
                waiting.Add([before(lane.line), lane.line.getEndWorld(), next.getStartWorld(), past(next)]);
        // Lanes with more than two nodes have bends and are driven from node to node.
        waiting.AddRange(roads.roads.Where(x => x.line.nodes.Count > 2).Select(x => nodesOf(x.line)));

        List<(CarNew car, List<Vector3> way, float until)> trying = [];
        List<string> halts = [];
        while (waiting.Count + trying.Count > 0)
        {
            // At most one car sets out per frame, and only where no point still ahead of another
            // car is within 25 m, or the cars would stop for each other. Ways shrink as they are
            // driven, which frees the road behind. With no car under way any way will do, so the
            // loop comes to an end.
            if (waiting.Find(way => !trying.Exists(x => areNear(x.way, way))) is { } free) trying.Add(setOut(free));
            // Goes through a copy, because finished trials are removed inside the loop.
            foreach (var trial in trying.ToList())
            {
                var (car, way, end) = trial;
                // Reached means closer than 0.8 m on the ground plan; height does not count. When
                // the last point goes, the trial ends in the same frame, so there is a first point
                // here every time.
                if ((way[0] - car.Object.Position).Flat().Length() < 0.8f) way.RemoveAt(0);
                car.setFakePhysics(glides);
                if (way.Count > 0 && Time.Now < end && glides) car.fakeMoveTowards(way[0], 4);
                else if (way.Count > 0 && Time.Now < end) car.steerTowards(way[0], 4, 1);
                else
                {
                    // Notes the place 4 m ahead of the car, where the obstacle should be, and
                    // carries on, so that one run names all the bad spots.
                    if (way.Count > 0) halts.Add($"{car.Object.Point(new(0, 0, 4)):0}");
                    trying.Remove(trial);
                    Destroy(car.Object);
                }
            }
            Frames(1, 0.04);
        }
        Assert.True(halts.Count == 0, $"Cars stop before {string.Join(' ', halts)}");

        (CarNew, List<Vector3>, float) setOut(List<Vector3> way)
        {
            waiting.Remove(way);
            var car = (CarNew)roads.instantiateCar(VehicleKind.Car_Ambulance);
            // He starts on the first point, which therefore counts as reached at once, and already
            // faces the second.
            car.Object.SetPose(way[0] - Vector3.UnitY * 0.4f, Maths.LookRotation((way[1] - way[0]).Flat()));
            car.Object.SetActive(true);
            // The time allowed grows with the length of the way. For 24 m a gliding car has 1 + 24
            // / 3 = 9 seconds, one on its wheels 12 + 24 / 2 = 24.
            return (car, way, Time.Now + (glides ? 1 : 12) + way.Zip(way.Skip(1), Vector3.Distance).Sum() / (glides ? 3 : 2));
        }
        static Vector3 before(Polyline lane) => lane.getPointForDist(lane.lenSum - 3);
        static Vector3 past(Polyline lane) => lane.getPointForDist(8);
        static List<Vector3> nodesOf(Polyline lane) => [.. Enumerable.Range(0, lane.nodes.Count).Select(lane.getWorldPoint)];
        static bool areNear(List<Vector3> a, List<Vector3> b) => a.Exists(x => b.Exists(y => Vector3.Distance(x, y) < 25));
    }

    [Fact]
    public void Each_interior_lies_below_its_door_is_peopled_for_his_visit_and_lets_him_out_again()
    {
        begin();
        // Taken in the street before the first door, as the measure for both the change indoors
        // and the return.
        var (sky, fog) = (Sky.Current, Fog.End);
        var doors = TriggerInteriorEntrance.entrances.FindAll(x => x.bReactToPlayer);
        Assert.Equal(5, doors.Count);
        foreach (var door in doors)
        {
            // Has to be asked while he is still outside, as the way is sought from his feet.
            Assert.True(canWalkTo(door.Object.Position), $"{door.targetInterior}");
            var hall = enter(door);
            // Interiors lie 54 m straight below their doors, so going in changes only his height.
            Assert.True(isAt(player, door.Object.Position - Vector3.UnitY * 54));
            // A product above 0.8 allows him to be turned about 37 degrees from the hall's own
            // direction.
            Assert.True(Vector3.Dot(player.Object.Forward, hall.Object.Forward) > 0.8f);
            Assert.True(Sky.Current != sky && Fog.End == fog && hall.sellers.Count == 1);
            Assert.InRange(hall.peds.Count, 7, 8);
            // The spot where someone really comes to sit may be at most 0.25 m from the hint;
            // otherwise something pushes him off.
            Assert.All(hall.hints, x => Assert.True(isAt(x, x.getRealSitPos(), 0.25f), $"{x.Object.Path} is blocked"));
            Assert.All(hall.wanderNodes, x => Assert.True(tester.WalkTo(x.Object.Position, 1.2f, 20), $"{x.Object.Position}"));
            // Height is measured in the hall's own axes, so all must stand on its floor, neither
            // sunk in nor floating.
            Assert.All(hall.peds, x => Assert.True(x.bIsAlive && MathF.Abs(hall.Object.InversePoint(x.Object.Position).Y) < 0.3f));

            // Copies of the list and the places, because the hall gives up its people when he
            // leaves and they run from where they stood.
            var people = hall.peds.ToList();
            var places = people.ConvertAll(x => x.Object.Position);
            shootIntoTheAir();
            // At least six of the seven or eight must have moved 3 m or raised their hands.
            until(() => people.Where((x, i) => !isAt(x, places[i], 3) || hasHandsUp(x)).Count() > 5, 8);
            tester.FightsBack = false;
            putPlayer(door.pair.Object.Point(new(0, -0.4f, 2.5f)));         // who holds his hands up may bar an aisle
            Assert.True(tester.GoThrough(door.pair) && isAt(player, door.Object.Position), hall.Name);
            Frames();
            // The visitors were made for this visit alone: after he has left, each one must be
            // destroyed.
            Assert.True(Sky.Current == sky && people.TrueForAll(x => !x));
        }
        // Clocks indoors and outdoors must agree, so only one distinct time may be left.
        Assert.Single(World.All<Clock>().Select(x => (x.hour, x.minutes)).Distinct());
        assertNoErrors();
    }

    [Fact]
    public void Who_dies_indoors_wakes_before_the_hospital_and_can_go_in()
    {
        begin();
        var hall = enter(TriggerInteriorEntrance.findEntrance(InteriorID.Gaming));
        // Far more damage than any health he could have, so one hit is enough.
        player.applyDamage(1_000_000, null, null, DamageType.Bullet);
        until(() => TestMatch.IsAsked(MsgBoxType.ReviveForAd), 2);
        wait(1);
        // Declining the offer to be revived is what leads to the hospital.
        Click("btnNo");
        wait(4);
        var hospital = TriggerInteriorEntrance.findEntrance(InteriorID.Hospital);
        // The hall he died in must be emptied as well, although he never went out through its
        // door.
        Assert.True(player.bIsAlive && isAt(player, hospital.Object.Position) && hall.peds.Count == 0);
        Assert.True(Vector3.Dot(player.Object.Forward, hospital.Object.Forward) > 0.9f, "He does not see the street");
        // The text reads as one bat in his slots, the bat in his hand and no car.
        Assert.Equal((Town, "1 WP_BaseballBat; WP_BaseballBat; on foot"), (Scenes.Active.Name, kept));
        Assert.True(tester.GoThrough(hospital));
        assertNoErrors();
    }

    [Theory, InlineData("Police bay"), InlineData("Ambulance bay")]
    public void A_job_is_done_stage_after_stage_until_its_time_is_up(string bay)
    {
        begin();
        Assert.True(tester.GetIn(carIn(bay)), $"{tester.Feet}");
        Key("F");
        // Counted only after the key press, so that the difference holds just what comes in from
        // here on.
        int coins = CoinsSystem.getTotal();
        Assert.True(tester.GetOut());
        for (int stage = 1; stage <= 2; stage++)
        {
            job.setTimeLeft(600);           // a suspect may run far
            // Also true when the job is over, or the tester would go on without a target. The
            // check below tells the two apart: without a job there is no score, and it fails.
            bool isDone() => job == null || job.stage > stage;
            if (job is VehicleMission_Medic) tester.Treat(job.currentTargetPed, isDone);
            else tester.HuntDown(500, isDone);
            Assert.True(job?.score == stage, $"{centerText} at {tester.Feet}");
        }
        // Two stages have to bring at least one coin each.
        Assert.True(CoinsSystem.getTotal() >= coins + 2);
        job.setTimeLeft(2);
        until(() => job == null, 3);
        Assert.Equal("TIMED OUT! MISSION FAILED!", centerText);
        assertNoErrors();
    }

    [Fact]
    public void A_car_is_taken_to_the_garage_tuned_and_saved_and_is_there_again_in_the_next_run()
    {
        begin();
        var (car, garage) = (carIn("Market car"), TriggerInteriorEntrance.findEntrance(InteriorID.TuningGarage1).Object);
        Assert.True(tester.GetIn(car) && tester.DriveTo(garage.Point(new(0, 0, 9)), 10), $"{car.Object.Position}");
        // Aims 2 m behind the door, so that he drives right in and does not stop at the threshold.
        tester.Drive([garage.Point(new(0, 0, -2))], 3, 20);
        until(() => UICanvasTuning.Singleton.Object.Active, 3);
        wait(1);
        // The buttons are a walk through the menus: Return leads back up before the next branch,
        // and the last two open the colour picker.
        foreach (string button in "Roof,Roof 2,Return,Wheels,Wheels 3,Return,Color,Custom".Split(',')) tune(button);
        Drag(World.First<UIColorPicker>().Object, -0.2f);
        // Three steps back lead from the picker out of the tuning menu.
        for (int i = 0; i < 3; i++) tune("Return");
        wait(6);
        // Roof 2 and Wheels 3 must be on the car that stands in the town again, not only on the
        // one shown in the garage.
        Assert.True(Scenes.Active.Name == Town && isAt(car, garage.Position) && car is { current_roof: 2, current_wheels: 3 });

        var point = World.Find("Garage save point").Position;
        // The last aim lies 3 m beyond the save point on the line from the garage, so he drives
        // over the point and does not halt short of it.
        tester.Drive([garage.Point(new(0, 0, 4)), point, point + (point - garage.Position).Normalized() * 3], 3, 30);
        assertSameInTheNextRun();

        static void tune(string button) => Click(World.First<UITuning>().Object.FindDeepChild(button).Path);
    }

    [Fact]
    public void Who_saves_on_foot_is_there_again_in_the_next_run()
    {
        begin();
        // Gives him something he does not start with, so that a load that merely began afresh
        // would show in the comparison.
        player.addItem(ItemType.WP_Uzi, 11);
        player.activateWeapon(ItemType.WP_Uzi);
        tester.WalkTo(World.Find("Market save point").Position, 0.1f);
        assertSameInTheNextRun();
    }

    /// <summary>A new process loads his slot, backs out of the save point, comes again and saves. That is loaded here.</summary>
    void assertSameInTheNextRun()
    {
        // The caller must have brought him onto a save point already; the window with the slots is
        // the proof.
        Assert.True(UISaveSlots.Singleton.Object.Active, $"No save point at {player.Object.Position}");
        wait(1);
        Click("Slot 0");
        Click("btnYes");
        // Remembered once the slot is written and before anything else can move him.
        var (had, place, facing) = (kept, player.Object.Position, player.Object.Forward);

        string folder = GameProcess.NewFolder(), input = Path.Combine(folder, "input.txt");
        // The other process gets a folder of its own with only this slot in it, so it can know
        // nothing but what was saved.
        File.Copy(SaveLoad_Slots.saveIndex2SavePath(0), Path.Combine(folder, "slot0.sav"));
        File.WriteAllText(Path.Combine(folder, "settings.json"), """{"AgreedGDPR": 1}""");
        // Each line is a time in seconds and an action. He loads by 3, walks back from 8 to 8.7
        // and forward from 9.5 to 11.5 to enter the save point anew, and saves in the other slot
        // by 13.5, just before the run ends at 14.
        File.WriteAllLines(input, ["2 press btnLoad", "2.5 press Slot 0", "3 press btnYes", "8 down S", "8.7 up S", "9.5 down W",
            "11.5 up W", "13 press Slot 1", "13.5 press btnYes"]);
        var (code, _, errors) = GameProcess.Run("--headless", "--seconds", "14", "--data", folder, "--input", input);
        Assert.Equal((0, ""), (code, errors));
        // Brings the other process's slot home under number 1, so that slot 0, written here,
        // cannot be loaded by mistake.
        Storage.Write("slot1.sav", File.ReadAllBytes(Path.Combine(folder, "slot1.sav")));

        SaveLoad_Slots.loadGame(1);
        until(() => MapDef.Singleton && MapDef.Singleton.bLoadedGame, 5);
        Assert.Equal(had, kept);
        // He walked off and came back in between, so 2 m and about 11 degrees are allowed.
        Assert.True(isAt(player, place, 2) && Vector3.Dot(facing, player.Object.Forward) > 0.98f, $"{player.Object.Position}, not {place}");
    }

    [Fact]
    public void Starts_and_save_points_are_free_and_the_map_shows_the_places()
    {
        begin();
        // Spawns hover about 1.25 m above the ground: the floor is sought there, within 0.5 m, and
        // must then be within walking reach.
        Assert.All(World.All<Spawn>(), x => Assert.True(Navigation.Nearest(x.Object.Position - Vector3.UnitY * 1.25f, 0.5f, out var floor)
            && canWalkTo(floor), $"{x.spawnType} at {x.Object.Position}"));
        foreach (var point in World.All<TriggerSaveGame>().Select(x => x.Object.Position))
        {
            Assert.True(canWalkTo(point), $"{point}");
            // Keeps 7 m from every lane, so that no traffic runs into someone who has just been
            // loaded.
            Assert.All(roads.roads, x => Assert.True((x.line.findNearestPointWorldXZ(point) - point).Flat().Length() > 7, $"{point}"));
            Assert.DoesNotContain(ParkedTrafficCarSpawn.allParks, x => isAt(x, point, 7));
        }

        UICanvasWorldMap.showMapSafe();
        Frames(3);
        var shown = WorldMarker.markers.Where(x => x.mapMarker && x.mapMarker.Object.Active).Select(x => x.type).ToHashSet();
        // The map may show further kinds of places, but these three must be among them.
        Assert.Superset(new HashSet<MapMarkerType> { MapMarkerType.Hospital, MapMarkerType.Repair, MapMarkerType.FloppyBlue }, shown);
        assertNoErrors();
    }

    [Fact]
    public void Where_there_are_roles_and_a_wanted_level_he_starts_in_his_role_and_the_police_come_out_of_the_fog()
    {
        // Has to be set before the town opens, because his start and his weapon are chosen then.
        MapDef.freeRoamStartingRole = FreeRoamStartingRole.Driver;
        begin();
        Assert.True(isAt(player, Spawn.getRandomSpawnOfType(SpawnType.StartingPoint_Driver).Object.Position));
        Assert.Equal(ItemType.WP_SledgeHammer, player.getActiveWeapon());

        // Near the end of the longest lane, in a fog that hides its start.
        Fog.End = 90;
        var lane = roads.roads.MaxBy(x => Vector3.Distance(x.line.getStartWorld(), x.line.getEndWorld()));
        // With the fog at 90 the point is 105 m along the lane, so the lane's start is out of
        // sight. He stands on the nearest pavement, not in the road.
        Assert.True(Navigation.Nearest(lane.line.getPointForDist(Fog.End + 15), 8, out var pavement, NavDistanceUtil.MASK_PEDWALK));
        putPlayer(pavement);
        CurrentProjectName.current = ProjectName.ProjHalvard;
        WantedLevel.setWantedLevel(2);
        until(() => roads.traffic.Count == 1, 20);
        var chaser = roads.traffic[0];
        // The car must come into being at least 89 m away, where the fog still hides it.
        Assert.True(chaser.isPoliceCar() && !isAt(chaser, pavement, Fog.End - 1));
        until(() => chaser.driverBeh != null && chaser.driverBeh.ai.hasAnyAttackBeh(), 60);
        until(() => isAt(chaser.driverBeh.ai, player.Object.Position, 50), 60);
        // The level is static and would outlast this test.
        WantedLevel.resetWantedLevel();
    }
}
