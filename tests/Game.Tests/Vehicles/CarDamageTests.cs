/*
 * Subjects real car templates to bullets, bat swings, crashes, explosions and obstacles, and
 * checks what breaks, what comes off, what a repair restores and whether the car still drives. A
 * test opens a ground, gets a car from park, sitInCar or a template clone, acts on it and lets
 * game time pass with wait, until or drive before it asserts, because physics needs frames to
 * settle. shotsUntil repeats shoot until a condition holds, and blast sets off a single explosion;
 * both take places in the car's own axes. Exact shot and hit counts pin the present damage tuning,
 * so changing strengths will move them.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class CarDamageTests : DrivingTest
{
    /// <summary>
    /// Feeds the theories that run once per template. Its length is also the number of cars the
    /// rehearsal test expects to see blasted, so a template added here must take part in the
    /// rehearsal too.
    /// </summary>
    static readonly string[] cars = ["PassengerCar", "PoliceCar", "Ambulance", "DeliveryTruck", "MilitaryTruck"];

    public static TheoryData<string> Cars => [.. cars];

    /// <summary>A real bullet at the middle of its collider, from a place in the car's axes relative to that.</summary>
    static void shoot(CarNew car, Component target, Vector3 from)
    {
        // The middle is looked up anew for each shot, so a part that has moved is still hit. From
        // (0, 0, 3) the bullet starts 3 ahead of the part and flies backwards through its middle.
        var middle = target.Object.GetBelow<Collider>(inactive: false).Bounds.Center;
        var way = car.Object.Direction(from);
        WeaponShared.spawnProjectile(new Ray(middle + way, -way.Normalized()), Templates.Get("Bullet"), player, 400, 10);
        wait(0.3f);
    }

    /// <summary>
    /// Tests the condition before each shot, so it returns 0 if that already holds. It gives up at
    /// 40, which then fails the caller's count instead of looping for ever.
    /// </summary>
    static int shotsUntil(CarNew car, Component target, Vector3 from, Func<bool> reached)
    {
        int shots = 0;
        for (; shots < 40 && !reached(); shots++) shoot(car, target, from);
        return shots;
    }

    static void blast(CarNew car, Vector3 at) => ExplosionHelper.doExplosion(car.Object.Point(at), 10, player, null, 1, 1500);

    [Fact]
    public void Bullets_take_off_a_bumper_break_a_window_and_flatten_a_tyre()
    {
        openGround();
        var car = park<CarNew>("PassengerCar");
        Assert.InRange(shotsUntil(car, car.bump_front, new(0, 0, 3), () => car.bump_front.bDetachedFromVehicle), 6, 10);

        var glass = car.glasses.Find(x => x.Name == "glass_side_r");
        // Glass goes in two stages: within 1 to 3 shots the broken version appears, and exactly 4
        // more take the pane away altogether.
        Assert.InRange(shotsUntil(car, glass, new(3, 0, 0), () => glass.destroyedVersion.Active), 1, 3);
        Assert.Equal(4, shotsUntil(car, glass, new(3, 0, 0), () => !glass.Object.Active));

        var wheel = car.physLeftWheelsInfos[1];
        shoot(car, wheel.visual.Get<CarWheel>(), new(-3, 0, 0));
        Assert.True(wheel.tireDestroyed);
        // A flat tyre must survive setupWheels. The wheel part is fetched again afterwards and
        // still has to show its damaged mesh; only repairDamage brings back the whole one.
        car.setupWheels(0);
        var rim = wheel.visual.Get<CarWheel>();
        Assert.Same(rim.mesh_dam_lod0, rim.Object.GetBelow<MeshRenderer>(inactive: false).Mesh);
        car.repairDamage();
        Assert.NotSame(rim.mesh_dam_lod0, rim.Object.GetBelow<MeshRenderer>(inactive: false).Mesh);
        Assert.True(!wheel.tireDestroyed && rim.col.Enabled && glass.Object.Active && !glass.destroyedVersion.Active);
    }

    [Theory, MemberData(nameof(Cars))]
    public void A_flat_tyre_lies_on_the_road(string template)
    {
        openGround();
        var parked = Templates.Get(template).Clone(new(0, 0.6f, 0), Quaternion.Identity).Get<CarNew>();
        // The clone is still inactive here, so the car already has its parking spot when it starts
        // up and behaves as a parked one.
        parked.parkSpot = new SceneObject("Bay").Add<ParkedTrafficCarSpawn>();
        parked.Object.SetActive(true);
        wait(0.5f);
        // The flag tells the side of the car: those wheels are shot from the left and the others
        // from the right, so each bullet meets the tyre from outside and not through the body.
        foreach (var wheel in parked.whls) shoot(parked, wheel.visual.Get<CarWheel>(), new(wheel.bInverseRotationDirection ? -3 : 3, 0, 0));
        Assert.All(parked.whls, wheel => Assert.Equal(0, bottomOf(wheel), 0.02f));
        // Checked a second time with a driver, because a parked car's wheel colliders are off
        // until someone takes it over, and the flat tyre must rest at the same height either way.
        player.warpToVehicle(parked);
        wait(3);
        Assert.All(parked.whls, wheel => Assert.Equal(0, bottomOf(wheel), 0.02f));

        static float bottomOf(WheelInfo wheel)
        {
            var tyre = wheel.visual.GetBelow<MeshRenderer>(inactive: false);
            // Turns every vertex into world space and takes the lowest. The ground is at 0, so the
            // result is the gap below the tyre, or how deep it has sunk if negative.
            return tyre.Mesh.Positions.Min(x => tyre.Object.Point(x).Y);
        }
    }

    [Fact]
    public void A_bat_breaks_a_window_and_rings_on_a_door()
    {
        openGround();
        var car = park<CarNew>("PassengerCar");
        var glass = car.glasses.Find(x => x.Name == "glass_side_r");
        player.addItem(ItemType.WP_BaseballBat, 1);
        player.activateWeapon(ItemType.WP_BaseballBat);
        standAt(glass, pitch: 20);
        Assert.InRange(swingsUntil(() => !glass.Object.Active), 5, 7);
        standAt(car.door_right, pitch: 45);
        Assert.Equal(1, swingsUntil(() => car.door_right.cntBulletHits > 0));

        static void standAt(Component part, float pitch)
        {
            // Stands him to the right of the car, level with the part, and the yaw of -90 turns
            // him to face it.
            putPlayer(new(1.9f, 0, part.Get<MeshRenderer>().Bounds.Center.Z));
            player.rotation = new(pitch, -90);
            wait(1.5f);
        }

        static int swingsUntil(Func<bool> reached)
        {
            int swings = 0;
            for (; swings < 20 && !reached(); swings++)
            {
                // Each swing gets 2 seconds to finish before the next click, so that the count is
                // one of whole swings.
                hold("MouseLeft", 0.1f);
                wait(2);
            }
            return swings;
        }
    }

    [Fact]
    public void An_open_door_knocks_down_who_stands_beside_the_road()
    {
        openGround();
        var car = sitInCar();
        car.openDoor(CarSide.Left);
        wait(1);
        var victim = soldier(new(-1.9f, 0, 12));
        drive("W", 3);
        Assert.True(victim.isRagdolled() && car.currentSpeed > 3);
    }

    [Fact]
    public void Crashes_loosen_it_and_in_the_end_the_engine_smokes_and_burns()
    {
        // The wall is 1 thick and centred at 12, so its near face is at 11.5. Each crash starts
        // from the same place at 7 with the same speed, which makes the hit counts repeatable.
        openGround("- {name: Wall, position: [0, 2, 12], scale: [40, 4, 1], static: true, components: [BoxCollider]}");
        var car = sitInCar();
        var states = new List<(EngineDamageState, int)>();
        for (int crash = 0; crash < 40 && !car.bEngineDead; crash++)
        {
            car.Object.SetPose(new(0, 0.6f, 7), Quaternion.Identity);
            car.rb.Velocity = new(0, 0, 14);
            wait(0.6f);
            // Notes each engine state once, with the hard hits taken when it was first seen.
            // TrueForAll holds for an empty list, so the first state is added as well.
            if (states.TrueForAll(x => x.Item1 != car.engineDamageState)) states.Add((car.engineDamageState, car.hardHitsTaken));
        }
        Assert.Equal([EngineDamageState.Ok, EngineDamageState.Smoking, EngineDamageState.Firing], states.Select(x => x.Item1));
        // The count beside Ok is skipped: it only tells how many hits the first crash made. Smoke
        // begins at 16 hits and fire at 26.
        Assert.Equal([16, 26], states.Skip(1).Select(x => x.Item2));
        Assert.True(car.bump_front.bDetachedFromVehicle && car.engineFire.Count > 0);
        // Crashes wear down the engine by counting hard hits and leave the health untouched.
        Assert.Equal(1, car.getHealthFrac());

        car.repairDamage();
        drive("S", 2);
        Assert.True(car.currentSpeed < -3 && !car.engineFire && !car.engineSmoke);
    }

    [Theory, MemberData(nameof(Cars))]
    public void Explosions_strip_it_and_a_repair_puts_back_all_but_wheels_and_lights(string template)
    {
        openGround();
        var car = park<CarNew>(template);
        // Places are kept in the car's axes, so they can be compared after the repair although the
        // car has been thrown about and lifted.
        var parts = car.allParts.Where(x => x is CarBumper or CarHingedPart)
            .ToDictionary(x => x, x => car.Object.InversePoint(x.Object.Position));
        var nearest = car.physRightWheelsInfos[0];
        // The blast is by the front right corner, so it takes that wheel and only that one.
        // Bumpers, bonnets and the like still hold; doors are left out of the check because they
        // may go.
        blast(car, new(2, 0, 2));
        wait(2);
        Assert.True(nearest.bDetached && car.whls.Count == 3 && nearest.visual.Get<Body>());
        Assert.True(car.engineDamageState != EngineDamageState.Ok && car.glasses.TrueForAll(x => x.destroyedVersion.Active));
        Assert.DoesNotContain(parts.Keys, x => x.bDetachedFromVehicle && x is not CarDoor);

        for (int i = 0; i < 40; i++) car.onDirectExplosionHit(car.Object.Position, null, null);
        wait(1);
        Assert.All(parts.Keys, x => Assert.True(x.bDetachedFromVehicle && !x.Object.IsBelow(car.Object), x.Name));
        // Loose parts are cleared away once the player is far from them, and the repair must then
        // bring them back from being inactive.
        putPlayer(new(-60, 0, 0));
        until(() => parts.Keys.All(x => !x.Object.Active), 6);

        // A bullet on a wheel that has already come off must do no harm.
        nearest.visual.Get<CarWheel>().onBulletHit(null, player);
        car.Object.Position += new Vector3(0, 20, 0);           // clear of the ground, which would knock its bumpers off again
        car.repairDamage();
        car.setupWheels(1);
        car.setSirenState(true);
        wait(1);
        foreach (var (part, place) in parts)
        {
            Assert.True(part.Object.Active && part.Object.Layer == CarNew.layer_vehicleParts, part.Name);
            Assert.InRange(Vector3.Distance(car.Object.InversePoint(part.Object.Position), place), 0, 0.03f);
        }
        // Neither setupWheels nor the siren call after the repair may bring back wheels or a
        // working light. Templates without an emergency light pass by the null check.
        Assert.True(car.whls.Count == 0 && !(car.emergencyLight && car.emergencyLight.bSirenActive));

        Destroy(car.Object);
        Frames();
        // Destroying the car must also take its detached parts and the records of its lost wheels
        // with it.
        Assert.False(World.First<CarPart>() || World.First<WheelInfo>());
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }

    [Theory, MemberData(nameof(Cars))]
    public void Loose_parts_stay_shut_on_a_drive_doors_open_outwards_and_it_falls_asleep(string template)
    {
        openGround();
        var car = sitInCar(template);
        // One hit loosens a part without taking it off, so the drive that follows tests joints
        // that are really able to move.
        foreach (var part in car.allParts)
            if (part is CarBumper or CarHingedPart) part.onBulletHit(null, null);
        drive("W", 3);
        drive("W D", 2);
        drive("Space", 2);
        Assert.DoesNotContain(car.allParts, x => x.bDetachedFromVehicle);
        Assert.InRange(car.door_left.joint.Angle, -2, 2);
        Assert.InRange(car.door_right.joint.Angle, -2, 2);

        player.exitCurrentVehicle();
        putPlayer(car.Object.Position + new Vector3(10, 0, 0));
        car.openDoor(CarSide.Left);
        car.openDoor(CarSide.Right);
        wait(2);
        // In the car's axes left is negative and right positive, so a door whose middle lies
        // beyond 1.1 on its own side has swung outwards.
        Assert.True(sideOf(car.door_left) < -1.1f && sideOf(car.door_right) > 1.1f);
        until(() => car.rb.Sleeping, 8);

        float sideOf(CarDoor door) => car.Object.InversePoint(door.Get<Collider>().Bounds.Center).X;
    }

    [Fact]
    public void Sirens_flash_and_a_parked_car_gets_its_wheels_with_its_driver()
    {
        openGround();
        var car = Templates.Get("PoliceCar").Clone(new(0, 0.6f, 0), Quaternion.Identity).Get<CarNew>();
        car.parkSpot = new SceneObject("Bay").Add<ParkedTrafficCarSpawn>();
        car.initCarNewIfNeeded();           // as for a loaded game, before it is active
        car.Object.SetActive(true);
        until(() => car.rb.Sleeping, 4);
        var light = car.emergencyLight;
        Assert.False(light.red.Enabled || car.whls.Exists(x => x.wc.Enabled));

        car.setSirenState(true);
        // Red bright with blue dim, and then blue bright, shows that the two lamps take turns.
        until(() => light.red.Enabled && light.red.Brightness > 0.65f && light.blue.Brightness < 0.4f, 2);
        until(() => light.blue.Brightness > 0.65f, 2);
        player.warpToVehicle(car);
        Assert.False(light.bSirenActive);           // he could not switch it off
        drive("W", 2);
        Assert.True(car.currentSpeed > 5 && !light.bDetachedFromVehicle);
        drive("Space", 2);
        Assert.Equal(6, shotsUntil(car, light, new(0, 0.5f, 3), () => light.bDetachedFromVehicle));
        car.setSirenState(true);
        Assert.False(light.bSirenActive);

        // Copies a car that is already running, not the template. The copy's light must come off
        // by its own 6 shots, so its references have to point at its own parts.
        var copy = park<CarNew>("PoliceCar").Object.Clone(new(12, 0.6f, 0), Quaternion.Identity).Get<CarNew>();
        wait(2);
        Assert.Equal(6, shotsUntil(copy, copy.emergencyLight, new(0, 0.5f, 3), () => copy.emergencyLight.bDetachedFromVehicle));
    }

    [Fact]
    public void A_save_point_asks_once_while_a_car_rolls_across_it()
    {
        openGround("- {template: SavePoint, position: [20, 0, 20]}");
        var car = sitInCar(ground: new(20, 0, 14));
        wait(3);
        int asked = 0;
        // 48 steps of 0.25 carry the car 12 further, from 14 to about 26 and so right across the
        // save point at 20. The 6 seconds after closing the window would let a second question
        // come while the car is still near.
        for (int i = 0; i < 48; i++)
        {
            car.Object.Position += new Vector3(0, 0, 0.25f);
            wait(0.1f);
            if (!UISaveSlots.Singleton.Object.Active) continue;
            asked++;
            UISaveSlots.hideWindow();
            wait(6);
        }
        Assert.Equal(1, asked);
    }

    [Fact]
    public void A_burnt_out_police_car_is_silent_for_good()
    {
        openGround();
        var car = park<CarNew>("PoliceCar");
        car.setSirenState(true);
        Assert.True(car.emergencyLight.bSirenActive);
        car.health.applyDamage(100_000, null, DamageType.Bullet);
        Assert.False(car.emergencyLight.bSirenActive);
        // Switching the siren on again must have no effect once the car is burnt out.
        car.setSirenState(true);
        Assert.False(car.emergencyLight.bSirenActive);
    }

    [Fact]
    public void What_a_template_lacks_is_skipped_and_a_window_without_its_component_is_named()
    {
        openGround();
        var o = Templates.Get("PassengerCar").Clone(new(0, 0.6f, 0), Quaternion.Identity);
        // The parts are removed while the clone is inactive, so the car's own start-up is what has
        // to cope with the gaps. The calls below then reach for the missing door, bonnet, bumper
        // and fire marker.
        foreach (string name in (string[])["door_l", "hood_ok", "bump_rear", "tag_engineFire"]) DestroyNow(o.FindDeepChild(name));
        DestroyNow(o.FindDeepChild("glass_rear").Get<CarGlass>());
        o.SetActive(true);
        o.Add<RemoveCarGlassesEveryFrame>();
        wait(1);
        var car = o.Get<CarNew>();
        car.openDoor(CarSide.Left);
        for (int i = 0; i < 10; i++) car.onDirectExplosionHit(default, null, null);
        Assert.True(car.engineFire && !car.getDoorObjectForSeat(VehicleSeat.Passenger) && !World.First<CarGlass>());
        car.repairDamage();
        // Single demands exactly one error: the pane without its component is named, and nothing
        // else may be logged as one.
        Assert.Equal($"Error: ERROR - You forget to add CarGlass to glass_rear of {o.Name}", log.Single(x => x.StartsWith("Error")));
    }

    [Fact]
    public void A_part_without_its_car_and_people_beside_one_are_left_whole()
    {
        openGround("""
            - template: PassengerCar
              active: true
              position: [0, 0.7, 0]
              children: [{template: SoldierDefender, active: true, position: [4, -0.7, 0]}]
            """);
        var car = World.First<CarNew>();
        // A copy of the door alone, standing 9 ahead with no car above it. It must still count the
        // hit.
        var door = car.door_left.Object.Clone(new(0, 1, 9), car.Object.Rotation).Get<CarDoor>();
        shoot(car, door, new(-3, 0, 0));
        Assert.Equal(1, door.cntBulletHits);
        Assert.True(World.First<VxThirdPersonAI>());
    }

    [Fact]
    public void A_street_lamp_falls_and_the_car_goes_on()
    {
        openGround("- {template: Street_Lamp, position: [0.3, 0, 25]}");
        var car = sitInCar();
        drive("W", 5);
        Assert.True(car.Object.Position.Z > 40 && tiltOf(car) < 10, $"{car.Object.Position}");
        // The lamp's up vector has a height of 1 when upright; below 0.3 it leans by more than
        // about 72 degrees.
        until(() => World.Find("Street_Lamp").Up.Y < 0.3f, 5);
    }

    [Fact]
    public void A_bench_gives_way_and_who_was_not_hit_does_not_sit_on_without_it()
    {
        openGround("""
            - {name: People, components: [PedsManager: {g_MAX_PEDS: 0}]}
            - {template: Street_Bench, position: [1.2, 0, 25]}
            """);
        var seat = World.All<Hint_Bench>()[0];
        seat.spawnSittingPedNow(0);
        // The sitter is kept in a variable because the seat goes with the bench, and he is still
        // needed to see him walk normally again.
        var sitter = seat.user;
        var car = sitInCar("Ambulance");
        drive("W", 6);
        Assert.True(car.Object.Position.Z > 35 && tiltOf(car) < 30, $"{car.Object.Position}");
        until(() => !seat && sitter.getTopBeh() is VxBehaviourPed { state: PedState.Normal } && sitter.nma.Enabled, 8);
    }

    [Fact]
    public void A_car_that_has_come_to_stand_on_a_fallen_bench_drives_off()
    {
        openGround("- {template: Street_Bench, position: [0, 0.4, 0.5], rotation: [90, 0, 0]}");
        // Without its joint the bench lies loose, and the car is then set down on top of it.
        World.First<PropBreakForce>().deleteJoint();
        wait(1);
        var car = sitInCar("Ambulance", ground: new(0, 0.6f, 0));
        drive("W", 3);
        Assert.True(car.Object.Position.Z > 8 && tiltOf(car) < 10, $"{car.Object.Position}");
    }

    [Fact]
    public void Who_sits_down_just_as_the_bench_is_knocked_over_gets_up_again()
    {
        openGround("- {name: People, components: [PedsManager: {g_MAX_PEDS: 0}]}\n- {template: Street_Bench, position: [4, 0, 5]}");
        var seat = World.All<Hint_Bench>()[0];
        seat.fSpawnPedGoingTowardsToSit();
        var sitter = seat.user;
        until(() => sitter.getTopBeh() is VxBehaviourPed { state: PedState.Sit_SittingDown }, 10);
        // Given up in the middle of sitting down, the state in which he is neither walking nor
        // seated and could get stuck.
        seat.giveUp();
        until(() => sitter.getTopBeh() is VxBehaviourPed { state: PedState.Normal } && sitter.nma.Enabled, 8);
    }

    /// <summary>
    /// Leaves out the first enum value and takes all others, so a new kind of prop is tested
    /// without a change here.
    /// </summary>
    public static TheoryData<TownObjectType> StreetProps => [.. Enum.GetValues<TownObjectType>().Skip(1)];

    [Theory, MemberData(nameof(StreetProps))]
    public void Every_kind_of_streamed_prop_comes_back_and_gives_way_to_a_car(TownObjectType kind)
    {
        // Doubled braces stand for single ones in an interpolated string. The marker is replaced
        // by a streamed prop, which is what the cache holds.
        openGround($"- {{name: Marker, position: [0.3, 0, 25], components: [TownObject: {{type: {kind}}}]}}\n- template: Town_Streamer");
        var car = sitInCar();
        var prop = TownObjectsStreamer.Singleton.cache.Single().inst;
        Assert.Equal(kind, prop.type);
        drive("W", 5);
        Assert.True(car.Object.Position.Z > 35 && tiltOf(car) < 30, $"{car.Object.Position}");
        Assert.True(prop.Get<Body>());
    }

    [Fact]
    public void A_blast_reaches_every_car_of_a_full_car_park()
    {
        openGround();
        // Seven cars to a row, 2.2 apart, in three rows 5 apart. Car 10 is in column 3 of row 1,
        // at (6.6, 0.6, 5), the very middle of the park.
        var parked = Enumerable.Range(0, 21)
            .Select(i => Templates.Get("PassengerCar").Clone(new(i % 7 * 2.2f, 0.6f, i / 7 * 5), Quaternion.Identity)).ToList();
        foreach (var car in parked) car.SetActive(true);
        Frames(2);
        blast(parked[10].Get<CarNew>(), Vector3.UnitY);
        // Exactly 1 also means that no car is counted twice for having several colliders within
        // reach.
        Assert.All(parked, x => Assert.Equal(1, x.Get<CarNew>().directExplosionHitsTaken));
    }

    [Fact]
    public void A_truck_without_wheels_comes_to_rest_on_its_hull()
    {
        openGround();
        var truck = park<CarNew>("DeliveryTruck");
        truck.door_left.ensureHasRigidBodyAndJoint();
        // Each call takes off one wheel, so four calls strip the truck. The loose wheels are then
        // destroyed so that it cannot come to rest on top of them.
        for (int i = 0; i < 4; i++) truck.detachNearestWheel(default);
        foreach (var wheel in World.All<CarWheel>()) Destroy(wheel.Object);
        until(() => truck.rb.Sleeping && truck.Object.Position.Y < 0.25f, 8);
    }

    [Fact]
    public void The_rehearsal_is_over_before_the_loading_cover_lifts_and_leaves_nothing()
    {
        openGround();
        World.First<CarRehearsal>().play();
        // Two looks at the rehearsal: after 0.15 seconds every car has been hit, and 0.3 seconds
        // later no car, part or wheel record may be left.
        wait(0.15f);
        Assert.Equal(cars.Length, World.All<CarNew>().Count(x => x.directExplosionHitsTaken > 0));
        wait(0.3f);
        Assert.False(World.First<CarNew>() || World.First<CarPart>() || World.First<WheelInfo>());
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));
    }
}
