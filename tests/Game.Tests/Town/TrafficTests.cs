/*
 * Tests the town's traffic, from the road network to what drivers and passengers do when they are
 * attacked. Most tests empty the town first, place cars with carAt on the south street, put the
 * player at a chosen distance and let game time pass until the cars have reacted. The long run and
 * the walkway checks use the town's own roads, cars and nodes instead.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class TrafficTests : TownTest
{
    /// <summary>Eastwards along the south street, with its people seated.</summary>
    static CarAI carAt(float x, VehicleKind kind = VehicleKind.Car_Ped, bool passenger = false)
    {
        roads.getNearestPointOnRoad(new(x, 0, -37), out var point, out var lane, 4, null);
        var car = roads.instantiateCar(kind);
        var driver = car.Object.Add<CarAI>();
        // The car gets its road and its pose while it is still inactive, so that it comes to life
        // on its lane; a yaw of 90 degrees faces it along X.
        driver.startFollowingRoad(lane, 1);
        car.Object.SetPose(point, Maths.Euler(0, 90, 0));
        car.Object.SetActive(true);
        wait(0.2f);
        // The wait before this lets the driver take his seat first. Tests rely on that order when
        // they take the second user for the passenger.
        if (passenger && driver.allUsersBehs.Count == 1) driver.spawnAIOnSeat(VehicleSeat.Passenger);
        wait(0.2f);
        return driver;
    }

    [Theory]
    [InlineData(-26, -27)]          // at a crossing, where cars drive on their wheels
    [InlineData(112, 112)]          // at the sharp bend
    public void Cars_keep_their_lanes_take_turns_and_come_and_go_in_the_fog(float x, float z)
    {
        const float WidestJunction = 23;            // metres; it has an acute corner
        openTown();
        putPlayer(new(x, 0, z));
        PedsManager.Singleton.g_MAX_PEDS = 0;
        // With no walkers about, nobody on a crossing can hold up a car and spoil the limit on
        // standing still.
        PedsManager.Singleton.deleteAllPeds();
        Dictionary<CarAI, (Vector3 place, int since)> seen = roads.traffic.ToDictionary(car => car, car => (car.Object.Position, 0));
        for (int second = 0; second < 300; second++)
        {
            // 25 frames of 0.04 seconds make one second, so the loop covers five minutes.
            Frames(25, 0.04);
            foreach (var car in roads.traffic)
            {
                var at = car.Object.Position;
                // A car that was not there a second ago must have come near the edge of the fog;
                // the 6 m allow for what it has driven since.
                if (!seen.TryGetValue(car, out var last)) Assert.True(Vector3.Distance(at, player.Object.Position) > Fog.End - 6);
                // The place is renewed after more than a metre of movement, so the time beside it
                // tells since when the car has stood.
                if (Vector3.Distance(at, last.place) > 1) seen[car] = last = (at, second);
                Assert.True(second - last.since < 40, $"stands at {at}");
                Assert.True(car.Object.Up.Y > 0.97f && at.Y is > 0.3f and < 0.8f && car.veh.getHealthFrac() == 1, $"hurt at {at}");
                // At the first point of its road a car may still be crossing a junction, away from
                // the lane's line, so a wider limit holds there.
                float offLane = (car.curRoad.line.findNearestPointWorldXZ(at) - at).Flat().Length();
                Assert.True(offLane < (car.curPoint == 0 ? WidestJunction : 2.2f), $"{offLane} m off its lane at {at}");
            }
            // The street may be empty during the first 30 seconds, but not later.
            Assert.InRange(roads.traffic.Count, second < 30 ? 0 : 1, 8);
        }
        // No more than 8 cars may be there at once, so 17 different ones prove that cars leave and
        // others come.
        Assert.True(seen.Count > 16, $"only {seen.Count} came");
        Assert.DoesNotContain(log, line => line.StartsWith("Error"));
    }

    [Fact]
    public void The_streets_are_linked_and_their_walkways_are_one_piece()
    {
        openEmptyTown();
        Assert.Equal((15, 46), (roads.hubs.Count, roads.roads.Count));
        // The opposite lane has to end at the very junction where this one starts, or the pair
        // would not form one street.
        Assert.All(roads.roads, lane => Assert.Same(lane.sourceHub, lane.complementRoad.targetHub));

        var nodes = PedsManager.Singleton.nodes;
        HashSet<PedNode> reached = [nodes[0]];
        // Spreads from the first node along the links until a round adds nothing. The neighbours
        // are gathered in a list first, because the set cannot grow while it is being read.
        for (int before = 0; before < reached.Count;)
        {
            before = reached.Count;
            reached.UnionWith([.. reached.SelectMany(node => node.connectedTo)]);
        }
        Assert.Equal(nodes.Count, reached.Count);
        Assert.All(nodes, node => Assert.DoesNotContain(nodes, x => x != node && isAt(x, node.Object.Position, 3)));

        var walker = PedsManager.Singleton.spawnPed(PedsManager.Singleton.findNearestNode(new(-30, 0, -10)));
        var (life, goal) = (walker.registerPedBeh(), PedsManager.Singleton.findNearestNode(new(-60, 0, -40)));
        // Keeps the walker from breaking off for something else on the way.
        life.timeUntilNextSpecial = 1000;
        life.setPedTarget(goal.Object);
        // Ends at the first step onto the asphalt, so that the check below still finds him there.
        until(() => isAt(walker, goal.Object.Position, 3) || isOnAsphalt(walker.Object.Position), 70);
        Assert.False(isOnAsphalt(walker.Object.Position), $"in the road at {walker.Object.Position}");

        // Two streets cross where X and Z are both -35, and the band from 3.3 m to 7.5 m from that
        // point is the crossing. At (-35, -30) the distances are 0 and 5, which is allowed; at
        // (-35, -25) they are 0 and 10, which is the road.
        static bool isOnAsphalt(Vector3 p) => Math.Min(MathF.Abs(p.X + 35), MathF.Abs(p.Z + 35)) < 3.3f
            && Math.Max(MathF.Abs(p.X + 35), MathF.Abs(p.Z + 35)) is < 3.3f or > 7.5f;
    }

    /// <summary>
    /// The second and third rows open the same objects, since one lone lane must cause both errors.
    /// </summary>
    [Theory]
    [InlineData("- {name: A, components: [Polyline: {nodes: [[0, 0, 0], [30, 0, 0]]}, Street]}", "where no other has a node")]
    [InlineData("- {name: R, components: [RoadsManager], children: [{name: A, components: [Polyline]}]}", "[A] has no complement")]
    [InlineData("- {name: R, components: [RoadsManager], children: [{name: A, components: [Polyline]}]}", "[A] ends at no junction")]
    [InlineData("- {name: R, components: [RoadsManager], children: [{name: A, components: [Polyline]}, "
        + "{name: H, components: [RoadHub: {entering: [../A]}]}]}", "[H] needs as many lanes out as in")]
    public void A_road_that_leads_nowhere_is_an_error(string objects, string error)
    {
        openField(objects);
        Assert.Contains(log, line => line.StartsWith("Error") && line.Contains(error));
    }

    [Fact]
    public void A_car_stops_for_the_player_and_the_next_for_it()
    {
        openEmptyTown();
        putPlayer(new(0, 0, -37.2f));
        CarAI first = carAt(-14), second = carAt(-24);
        wait(10);
        Assert.True(first.hasStopped() && second.hasStopped() && player.curHealth == 100_000);
        // The first car must stop short of the player, and the second must leave at least 4.2 m
        // between their middles.
        Assert.True(first.Object.Position.X is > -8 and < -2.2f && second.Object.Position.X < first.Object.Position.X - 4.2f);
        putPlayer(new(0, 0, -28));
        until(() => second.Object.Position.X > 5, 10);
    }

    [Theory]
    [InlineData(true, "Flee")]
    [InlineData(false, "Attack")]
    public void Who_is_attacked_in_his_car_stops_gets_out_and_runs_or_fights(bool gun, string then)
    {
        openEmptyTown();
        putPlayer(new(-6, 0, -28));
        var car = carAt(-20, passenger: true);
        // Taken while they are seated, so that they can be followed after they have left the car.
        var people = car.allUsersBehs.ConvertAll(x => x.ai);
        if (!gun) player.clearInventory();
        wait(2);
        if (gun) car.veh.onCarCollisionEvent(CarCollisionEvent.CarHitWithBullet, VehiclePartType.CarItself, default, player);
        else for (int i = 0; i < 4; i++) car.veh.onGenericPlayerMeleeHit(default, player, null);

        until(() => people.TrueForAll(x => !x.curVeh), 8);
        Assert.All(people, x => Assert.EndsWith(then, stackOf(x)));
        // Seen from the car, negative X is the left side: the driver has to stand 1 m to 2.2 m to
        // the left, and the passenger as far to the right.
        float[] aside = [.. people.Select(x => car.Object.InversePoint(x.Object.Position).X)];
        Assert.True(aside[0] is < -1 and > -2.2f && aside[1] is > 1 and < 2.2f, $"{aside[0]} {aside[1]}");
        Assert.True(car.veh.isInteractionableActive() && car.hasStopped() && MathF.Abs(people[0].Object.Position.Y) < 0.25f);

        // Those who have got out no longer belong to the car, so the explosion must leave them
        // alive.
        car.killPassengersWithExplosion(player, null);
        var from = people[0].Object.Position;
        until(() => !isAt(people[0], from, 3), 5);
        Assert.True(people.TrueForAll(x => x.bIsAlive && x.Object.Parent == null));
    }

    [Fact]
    public void Where_a_driver_ran_away_the_traffic_moves_on_once_the_player_looks_elsewhere()
    {
        openEmptyTown();
        putPlayer(new(0, 0, -37.2f));
        CarAI first = carAt(-14), second = carAt(-24);
        // carAt does not enter its cars in this list, so they are added by hand to be treated as
        // the town's traffic.
        roads.traffic.AddRange([first, second]);
        wait(8);
        first.veh.onCarCollisionEvent(CarCollisionEvent.CarHitWithBullet, VehiclePartType.CarItself, default, player);
        putPlayer(new(0, 0, -24));
        // A yaw of 200 degrees turns him towards the street, where the abandoned car must remain
        // for as long as he looks. At a yaw of 0 he has his back to it, and it may vanish.
        player.rotation = new(0, 200);
        wait(80);
        Assert.True(first && second.hasStopped());
        player.rotation = new(0, 0);
        until(() => !first, 3);
        until(() => second.Object.Position.X > 5, 15);
    }

    [Theory]
    [InlineData("killed")]
    [InlineData("scared")]
    [InlineData("taken")]
    public void A_car_without_its_driver_gives_up_the_junction(string how)
    {
        openEmptyTown();
        putPlayer(new(27, 0, -27));
        var car = carAt(18, passenger: true);
        until(() => car.curHub, 8);
        // Noted while the car still holds the junction, because these links may be gone once the
        // driver is.
        var (hub, driver, passenger) = (car.curHub, car.driverBeh.ai, car.allUsersBehs[1].ai);
        if (how == "scared") driver.onSoundEvent(player, car.Object, SoundEventType.PlayerShotHisGun);
        else driver.applyDamage(1000, null, player, DamageType.Bullet);
        // The player takes the wheel of the dead driver; the passenger must get out and the
        // junction become free in this case too.
        if (how == "taken") player.warpToVehicle(car.veh);
        until(() => !passenger.curVeh, 6);
        wait(2);
        Assert.True(!hub.curUser && car.Object.Up.Y > 0.95f && car.veh.rb.Velocity.Length() < 3);
        Assert.Equal(how == "taken", car.veh.isDrivedByPlayer());
    }

    [Theory]
    [InlineData(-6)]            // on its wheels
    [InlineData(-46)]           // gliding
    public void Who_dies_in_his_seat_is_left_lying_in_the_street(float playerX)
    {
        openEmptyTown();
        putPlayer(new(playerX, 0, -28));
        var car = carAt(-20, passenger: true);
        wait(2);
        // The place is where the passenger is shot. The car drives on for 22 m and is destroyed,
        // yet the body has to lie within 12 m of here, so it must have dropped out early.
        var (body, place) = (car.allUsersBehs[1].ai, car.Object.Position);
        body.applyDamage(1000, null, player, DamageType.Bullet);
        until(() => car.Object.Position.X > place.X + 22, 12);
        Destroy(car.Object);
        Frames(2);
        Assert.True(body && !body.isInVehicle() && Vector3.Distance(body.tag_spine.Position, place) < 12);
    }

    [Theory]
    [InlineData(-20, true)]         // on its wheels
    [InlineData(-50, true)]         // gliding
    [InlineData(-50, false)]
    public void A_car_that_lost_its_people_stands_level_is_pushed_away_and_drives_off(float playerX, bool killed)
    {
        openEmptyTown();
        putPlayer(new(playerX, 0, -28));
        var car = carAt(-20, passenger: true);
        wait(1.5f);
        if (killed) car.killPassengersWithExplosion(player, null);
        else car.veh.onCarCollisionEvent(CarCollisionEvent.CarHitWithBullet, VehiclePartType.CarItself, default, player);
        until(() => !car.veh.driver, 8);
        wait(3);
        var place = car.Object.Position;
        // An upward part above 0.998 allows a tilt of about 3.6 degrees.
        Assert.True(car.Object.Up.Y > 0.998f && place.Y is > 0.55f and < 0.65f, $"{place.Y} m up, tilted {car.Object.Up.Y}");

        var ram = roads.instantiateCar(VehicleKind.Car_Ped);
        // The second car starts 9 m behind with the same heading, so that driving straight on
        // pushes the first.
        ram.Object.SetPose(place - 9 * car.Object.Forward, car.Object.Rotation);
        ram.Object.SetActive(true);
        Frames(2);
        player.warpToVehicle(ram);
        hold("W", 3);
        Assert.True(Vector3.Distance(car.Object.Position, place) > 0.8f);
        place = car.Object.Position;
        player.warpToVehicle(car.veh);
        hold("W", 2);
        Assert.True(Vector3.Distance(car.Object.Position, place) > 4);
    }

    [Fact]
    public void An_officer_at_the_wheel_stays_there_when_he_is_bitten_or_his_mate_gets_out()
    {
        openEmptyTown();
        putPlayer(new(0, 0, -28));
        var car = carAt(-20, VehicleKind.Car_Police, passenger: true);
        var (driver, mate) = (car.driverBeh.ai, car.allUsersBehs[1]);
        driver.onMeleeHit(1, null, player, DamageType.Biting);
        Assert.False(driver.isRagdolled());

        // With its AI off and the brake on the car stays where it is, so that the mate's leaving
        // is the one thing that happens.
        car.Enabled = false;
        car.veh.fullBrake();
        mate.exitMyselfAndPassengers();
        until(() => !mate.ai.curVeh, 2.9f);         // before he takes himself to be stuck
        Assert.True(car.veh.driver == driver && !car.veh.isInteractionableActive());
    }

    [Fact]
    public void The_police_chase_who_is_wanted_and_get_out_beside_him()
    {
        openEmptyTown(ProjectName.ProjHalvard);
        putPlayer(new(20, 0, -33));
        var car = carAt(-20, VehicleKind.Car_Police);
        Assert.Equal((1, true), (CarAI.countActivePoliceCars(), car.driverBeh.state == PedDriverState.DrivingAround));
        WantedLevel.setWantedLevel(1);
        // The police car already in the street is enough for the first level, so no further one
        // may be sent.
        Assert.Equal((1, false), (WantedLevel.getWantedLevel(), WantedLevel.canSpawnNextPoliceCar()));
        until(() => car.veh.currentSpeed > 6, 5);
        until(() => !car.driverBeh.ai.curVeh, 20);
        Assert.True(isAt(car, player.Object.Position, 12) && car.driverBeh.ai.hasAnyAttackBeh());

        Fog.End = 60;
        putPlayer(new(-44, 0, -41));
        // The town was emptied with a limit of no cars, so the newcomer shows that the police may
        // exceed it.
        until(() => roads.traffic.Count == 1, 10);          // one more than the town has room for
        Assert.True(roads.traffic[0].isPoliceCar() && !isAt(roads.traffic[0], player.Object.Position, Fog.End - 1));
        roads.fprintSpawnedTrafficList();
        Assert.Equal($"Information: Traffic [0/1] is {roads.traffic[0].Name}", log[^1]);
        WantedLevel.resetWantedLevel();
    }

    [Fact]
    public void Parked_cars_and_small_things_come_when_he_is_near_and_stay()
    {
        static int lamps(float fromX) => World.All<TownObject>().Count(x => x.Object.Position.X >= fromX);
        // The second visit shows that opening the map again brings the same cars and the same
        // number of cached objects.
        for (int visit = 0; visit < 2; visit++)
        {
            openEmptyTown();
            Assert.Equal(VehicleKind.Car_Taxi, parked("Taxi bay").vehicleKind);
        }
        var far = World.Find("Far bay").Get<ParkedTrafficCarSpawn>();
        // The distant car and lamp are absent at first, though the cache already counts the lamp
        // among its 11.
        Assert.Equal((false, 0, 11), ((bool)far.car, lamps(100), TownObjectsStreamer.Singleton.cache.Count));
        putPlayer(new(100, 0, 40));
        until(() => far.car && lamps(100) == 1, 1);
        // Counted from far in the west, so it shows that the objects he left behind have stayed.
        Assert.Equal(11, lamps(-200));
        TownObjectsStreamer.Singleton.fPrintStats();
        Assert.Contains("Information: Town objects cached: 11", log);
        // One more lamp is hung under the streamer, and caching again must find it as the twelfth.
        TownObjectsStreamer.Singleton.instantiateForType(TownObjectType.Lamp).Object.SetParent(TownObjectsStreamer.Singleton.Object);
        TownObjectsStreamer.Singleton.fCacheTownObjectsToArray();
        Assert.Equal(12, TownObjectsStreamer.Singleton.cache.Count);
    }
}
