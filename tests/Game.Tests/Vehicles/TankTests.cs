/*
 * Covers the tank's driving and its gun, and the script functions that steer, aim and fire
 * vehicles. Player tests send keys and mouse movement and compare hull, turret and shell
 * directions; script tests start a small script and read what it printed through Scripts.Said,
 * which also empties the log. Turret and gun need time: a shot flies along the barrel as it
 * stands, and another is refused until about a second has passed, so the waits between shots are
 * part of what is tested.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The tank in the hands of the player, and vehicles in those of scripts.</summary>
public class TankTests : DrivingTest
{
    /// <summary>
    /// Stands across the X axis with its near face at 29.5 and reaches from the ground up to 10.
    /// The line break at the end lets further entries be appended.
    /// </summary>
    const string Wall = "- {name: Wall, position: [30, 5, 0], scale: [1, 10, 30], static: true, components: [BoxCollider]}\n";

    /// <summary>
    /// Gives the tank as an item, which seats the player at once, then lets it settle for two
    /// seconds. The cast fails the test if he sits in something else.
    /// </summary>
    static Tank sitInTank()
    {
        player.giveVehicle(ItemType.Veh_Tank);
        drive("", 2);
        return (Tank)player.curVeh;
    }

    [Fact]
    public void It_turns_on_the_spot_drives_and_stops_when_he_leaves()
    {
        openGround();
        var tank = sitInTank();
        var spot = tank.Object.Position;
        drive("D", 2);
        drive("", 1);
        Assert.InRange(headingOf(tank), 75, 115);
        // Turning must come from the tracks running against each other, without a drift of the
        // hull.
        Assert.Equal(0, Vector3.Distance(spot, tank.Object.Position), 0.3f);
        float scrolled = tank.matTrackLeft.Offset.Y;
        drive("W", 2);
        Assert.InRange(tank.currentSpeed, 6, 9);
        Assert.NotEqual(scrolled, tank.matTrackLeft.Offset.Y);
        player.onUseKey();
        // Measured right after he leaves at 6 to 9 units a second, so the tank has 0.3 units in
        // which to stop.
        spot = tank.Object.Position;
        drive("", 2);
        Assert.Equal(0, Vector3.Distance(spot, tank.Object.Position), 0.3f);
    }

    [Fact]
    public void Who_has_turned_it_until_it_stands_between_two_walls_gets_out_again()
    {
        // The inner faces are at -2.95 and 2.95, a lane 5.9 wide in which the hull fits lengthways
        // but cannot turn round.
        openGround("""
            - {position: [-3.45, 1, 0], scale: [1, 2, 30], static: true, components: [BoxCollider]}
            - {position: [3.45, 1, 0], scale: [1, 2, 30], static: true, components: [BoxCollider]}
            """);
        var tank = park<Tank>("BattleTank");
        player.warpToVehicle(tank);
        drive("A", 4);
        // Free ground would allow far more than 45 degrees in four seconds, so this range shows
        // that the walls have stopped the turn. Reversing from there must still get it moving.
        Assert.InRange(headingOf(tank), -45, -30);
        var spot = tank.Object.Position;
        drive("S", 2);
        Assert.InRange(Vector3.Distance(spot, tank.Object.Position), 5, 15);
    }

    [Fact]
    public void The_gun_follows_the_mouse_and_fires_once_a_second_at_what_is_under_the_crosshair()
    {
        openGround(Wall);
        var tank = sitInTank();
        // At 0.14 degrees a pixel, 643 pixels make a right angle.
        Input.Post(InputEvent.Move(new(643, 0)));
        Frames(2);
        Assert.Equal(90, tank.yaw, 0.1f);
        // The view has already turned but the turret lags behind, and the shell must follow the
        // barrel and not the view.
        Assert.Equal(0, Maths.Angle(shoot().Object.Forward, tank.tag_barrel.Forward), 1f);      // the turret is not round yet
        drive("", 2);
        Assert.Equal(0, Maths.Angle(tank.tag_barrel.Forward, Vector3.UnitX), 1f);

        var shell = shoot();
        Assert.True(Physics.Ray(shell.Object.Position, shell.Object.Forward, out var hit));
        // Follows the shell's line to the wall and projects that point onto the screen, where
        // (0.5, 0.5) is the centre. This covers the offset between camera and barrel, which a
        // comparison of angles would miss.
        Assert.Equal(0, Vector2.Distance(new(0.5f), Camera.Main.ToView(hit.Point).AsVector2()), 0.005f);
        // 0.85 seconds after the shot the gun still refuses; 0.2 later, at 1.05, it fires.
        drive("", 0.85f);
        Assert.False(shoot());
        drive("", 0.2f);
        Assert.True(shoot());

        tank.pitch = -60;
        Frames(2);
        // The view goes up to 60 degrees, but the barrel stops at 45.
        Assert.Equal(45, Maths.Angle(tank.tag_barrel.Forward, Vector3.UnitY), 1f);
        // 5000 pixels would be 700 degrees. The surplus must be dropped: 643 pixels back are 90
        // degrees and have to end at level.
        foreach (int pixels in new[] { 5000, -643 })            // far beyond the steepest view, and straight back from there
        {
            Input.Post(InputEvent.Move(new(0, pixels)));
            Frames(2);
        }
        Assert.Equal(0, tank.pitch, 0.1f);
        tank.health.applyDamage(1_000_000, null, DamageType.Explosion);
        // Waits out the reload time, so only the destruction can be the reason for no shot.
        drive("", 1.1f);
        Assert.False(shoot());

        // Finds the new shell by comparing the projectiles before and after the key press. Gives
        // null when the gun did not fire and throws if one press made more than one.
        static Projectile shoot()
        {
            var before = World.All<Projectile>().ToList();
            player.onKeyDown(ButtonAction.Attack);
            player.onKeyUp(ButtonAction.Attack);
            return World.All<Projectile>().Except(before).SingleOrDefault();
        }
    }

    [Theory]
    [InlineData("Passenger")]
    [InlineData("Tank")]
    public void A_script_sends_it_along_waypoints_and_hears_of_the_end(string name)
    {
        // The middle waypoint floats at height 10 over flat ground, so the drive has to get past
        // it without reaching its height.
        openGround("""
            - {name: First, position: [10, 0, 20], components: [Waypoint: {nextPoint: /Second}]}
            - {name: Second, position: [40, 10, 25], components: [Waypoint: {nextPoint: /Last}]}
            - {name: Last, position: [45, 0, 0], components: [Waypoint]}
            - {name: Here, position: [10, 0.7, -5]}
            """);
        log.Clear();
        Scripts.Start($"v = spawnVehicle('{name}', $Here); setOnPlayerEnter(v, 'In'); startDrivePath(v, $First); waitForMoveDone(v);"
            + "printf('there');", "void In(var who) { printf(isPlayer(who)); }");
        // The count is tested first because the last entry of an empty log cannot be read.
        until(() => log.Count > 0 && log[^1].EndsWith("there"), 40);
        // The enter callback must stay silent while the script drives. It prints 1 only once the
        // player gets in further down.
        Assert.Equal("there", Scripts.Said(log));
        var vehicle = World.First<BaseWheeledVehicle>();
        drive("", 2);
        Assert.InRange(Vector3.Distance(vehicle.Object.Position, new(45, 0.6f, 0)), 0, 4);
        Assert.Equal(0, vehicle.currentSpeed, 0.05f);

        player.warpToVehicle(vehicle);
        drive("S", 1);
        Assert.InRange(vehicle.currentSpeed, -10, -3);
        Assert.Equal("1", Scripts.Said(log));
    }

    [Fact]
    public void A_script_aims_and_fires_and_waits_for_a_clear_line_if_it_asks_for_one()
    {
        openGround(Wall + "- {name: Flag, position: [50, 7, 5]}");
        var tank = park<Tank>("BattleTank");
        log.Clear();
        // Two shots in a row leave one shell, as the second falls into the reload time. The plain
        // aim ignores the wall, while the raycast version waits behind it. In the last part the
        // target vanishes during the aim, and the wait has to end instead of hanging the script.
        Scripts.Start("aimAt($BattleTank, $Flag); waitForAimDone($BattleTank); printf('aimed'); doFire($BattleTank); doFire($BattleTank);"
            + "aimAtWithRaycast($BattleTank, $Flag); waitForAimDone($BattleTank); printf('clear');"
            + "aimAt($BattleTank, $Flag); destroySceneObject($Flag); waitForAimDone($BattleTank); printf('gone');");
        until(() => log.Count > 0, 5);
        Frames();
        var shell = Assert.Single(World.All<Projectile>());
        Assert.Equal(0, Maths.Angle(shell.Object.Forward, World.Find("Flag").Position - tank.tag_barrel.Position), 0.5f);
        drive("", 3);
        Assert.Equal("aimed", Scripts.Said(log));
        Destroy(World.Find("Wall"));
        drive("", 0.5f);
        Assert.Equal("clear|gone", Scripts.Said(log));
    }

    [Fact]
    public void Wrong_calls_are_reported_or_passed_over()
    {
        openGround(Wall);
        log.Clear();
        // Nine calls but six warnings: aimAt($Wall, $Floor) and doFire($Wall), for instance, name
        // real objects that are no tanks, and pass without a word.
        Scripts.Start("aimAt($Wall); aimAtWithRaycast(1, $Wall); aimAt($Wall, $Floor); doFire(); doFire($Wall); setPlayerUsageLocked(1, 1);"
            + "linkHealthBar3D($Wall, $Floor); linkHealthBar3D($Wall, $Floor, 1); destroyLinkedHealthBar();");
        Frames(2);
        Assert.Equal(
            "aimAt: requires two arguments!|aimAtWithRaycast: NULL object given!|doFire: requires argument!|"
            + "setPlayerUsageLocked: NULL object given|linkHealthBar3D: requires two non-null objects|"
            + "destroyLinkedHealthBar: requires object", Scripts.Said(log).Replace("Warning: Function_", ""));
        Assert.False(World.First<VehicleSimpleSteering>());
    }

    [Fact]
    public void Left_to_itself_it_faces_the_player_and_never_fires()
    {
        openGround();
        var tank = park<Tank>("BattleTank", new(20, 0, 10));
        tank.Add<TankAI>();
        // The callback looks for shells during the whole six seconds, so one that has vanished by
        // the end would still be noticed.
        drive("", 6, () => Assert.False(World.First<Projectile>()));
        Assert.InRange(tank.getAngleTowardsTarget(player.Object), 0, 6);
        Assert.Equal(0, Maths.Angle(tank.tag_barrel.Forward, player.Object.Position - tank.tag_barrel.Position), 1f);
    }

    [Fact]
    public void A_map_can_begin_in_it()
    {
        openGround("- {template: BattleTank, active: true, position: [20, 0.6, 0], components: [WarpPlayerToThisVehicleOnStart]}");
        drive("W", 2);
        // The pattern also fails on null, so it proves in one step that he sits in a tank and that
        // it obeys the key.
        Assert.True(player.curVeh is Tank { currentSpeed: > 5 });
    }

    /// <summary>
    /// Values are for 0.2 seconds: 10 units ahead means 50 a second, 10 degrees of heading 50 a
    /// second, and 20 degrees of wheel 100 a second. The two sides have opposite signs when driving
    /// straight and equal ones when turning.
    /// </summary>
    [Theory]
    [InlineData("W", 10, 0, 20, -20), InlineData("S", -10, 0, -20, 20), InlineData("A", 0, -10, 20, 20), InlineData("D", 0, 10, -20, -20)]
    public void A_model_for_show_slides_and_turns_by_the_frame(string key, float ahead, float heading, float left, float right)
    {
        openGround("""
            - name: Model
              components: [SimpleControl: {LeftWheels: [Left], RightWheels: [Right], LeftTrack: Left}]
              children: [{name: Left, components: [MeshRenderer: {mesh: Cube, materials: Concrete}]}, {name: Right}]
            """);
        var model = World.First<SimpleControl>();
        drive(key, 0.2f);
        Assert.Equal(ahead, model.Object.Position.Z, 0.01f);
        // Angles are compared by their difference because they wrap round: a heading of -10 may be
        // read as 350.
        Assert.Equal(0, Maths.DeltaAngle(heading, model.Object.EulerAngles.Y), 0.1f);
        Assert.Equal(0, Maths.DeltaAngle(left, model.LeftWheels[0].LocalEulerAngles.X), 0.1f);
        Assert.Equal(0, Maths.DeltaAngle(right, model.RightWheels[0].LocalEulerAngles.X), 0.1f);
        // The track's texture moves 0.02 for each degree of the left wheels, so 20 degrees shift
        // it by 0.4.
        Assert.Equal(0.02f * left, model.LeftTrack.Get<MeshRenderer>().SharedMaterial.Offset.Y, 0.01f);
    }
}
