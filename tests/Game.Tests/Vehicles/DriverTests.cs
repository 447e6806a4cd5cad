/*
 * Checks the change between walking and driving: which camera is main, which buttons show, whether
 * the weapon is there and whether keys reach the right body. Tests bring the player into a vehicle
 * by the use key or directly with warpToVehicle, then end the ride by key, destruction, death or a
 * new scene. Many finish in assertOnFootAndInControl, which holds the full list of what must be
 * restored. Keys posted by hand stay down until their Up event, so a test has to release them
 * before that check.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The player gets in and out, by himself or by force, and sees the vehicle from outside.</summary>
public class DriverTests : DrivingTest
{
    /// <summary>
    /// Looks the singleton up at each use, so the value stays current after a test has opened
    /// another scene.
    /// </summary>
    static UICanvasMobile hud => UICanvasMobile.Singleton;

    /// <summary>
    /// Confirms both the state and its effect: no vehicle or parent, main camera, fire button in
    /// place of the brake and a weapon, then a real walk. It needs free ground behind the player
    /// and no movement key still held.
    /// </summary>
    static void assertOnFootAndInControl()
    {
        Assert.False(player.curVeh);
        Assert.False(player.Object.Parent);
        Assert.Same(player.mainCamera, Camera.Main);
        Assert.Equal((true, false), (hud.btnFireA.Object.Active, hud.btnSmartBrake.Object.Active));
        Assert.True(World.Find("Weapon"));
        // Getting out can leave him about four units above the car, so he needs time to land
        // before his walk is measured. Heights are left out of the distance for the same reason.
        drive("", 1.5f);
        var before = player.Object.Position;
        drive("S", 1);
        Assert.InRange(Vector3.Distance(before.Flat(), player.Object.Position.Flat()), 2, 8);
    }

    [Fact]
    public void The_use_key_takes_him_in_and_out_and_the_hud_follows()
    {
        openGround();
        var car = park<CarNew>("PassengerCar", new(-6, 0, 2), yaw: 90);
        player.rotation.X = 30;
        car.bPlayerUsageLocked = true;
        Frames(3);
        // A locked vehicle must ignore the key; the same car is entered below once the lock is
        // off, which shows that he stood and looked right.
        player.onUseKey();
        Assert.False(player.curVeh);
        car.bPlayerUsageLocked = false;
        Frames(3);
        Input.Post(InputEvent.Down("E"));
        Input.Post(InputEvent.Up("E"));             // a short tap, which must not take him out again
        Frames(2);
        Assert.Same(car, player.curVeh);
        Assert.Same(player.vehicleCamera, Camera.Main);
        Assert.Equal((false, true, true), (hud.btnFireA.Object.Active, hud.btnSmartBrake.Object.Active, hud.buttonUse.Active));
        Assert.False(World.Find("Weapon"));

        player.addItem(ItemType.WP_Assault, 30);
        player.activateWeapon(ItemType.WP_Assault);             // as the shop does
        // Picking a weapon while seated must not bring the arms back into view.
        Assert.False(player.arms.Active);
        Input.Post(InputEvent.Move(new(300, 0)));
        Frames(2);
        // The view turns 0.14 degrees for each pixel: 300 * 0.14 = 42.
        Assert.Equal(42, car.yaw, 0.1f);

        Key("E");
        Assert.InRange(player.Object.Position.Y - car.Object.Position.Y, 3.9f, 4);
        Assert.Equal(0, player.rotation.Y);
        assertOnFootAndInControl();
        player.warpToVehicle(car);
        // A second ride has to reuse the vehicle camera and not add another.
        Assert.Single(World.AllNamed("VehicleCamera"));
    }

    [Fact]
    public void The_use_key_takes_no_car_from_its_driver_but_what_lies_beside_it()
    {
        openGround("- {template: Item_Bandage, position: [-6, 0.7, 1]}");
        var car = park<CarNew>("PassengerCar", new(-6, 0, 2), yaw: 90);
        var driver = soldier(new(20, 0, 0));
        car.setDriver(driver);
        player.rotation.X = 30;
        int bandages = player.getTotalAmmo(ItemType.Bandage);
        Frames(3);
        // The key finds both an occupied car and a bandage. The first press picks up the item,
        // worth 2, and leaves the driver alone; the second finds nothing more to take and must
        // still not enter. Only after the driver is gone does the third press open the car.
        player.onUseKey();
        Assert.False(player.curVeh);
        Assert.Equal((bandages + 2, driver), (player.getTotalAmmo(ItemType.Bandage), car.driver));
        player.onUseKey();
        Assert.False(player.curVeh);
        car.setDriver(null);
        player.onUseKey();
        Assert.Same(car, player.curVeh);
    }

    [Theory, InlineData("PassengerCar"), InlineData("BattleTank")]
    public void A_vehicle_that_is_taken_away_leaves_him_behind(string template)
    {
        openGround();
        var vehicle = park<BaseWheeledVehicle>(template);
        player.warpToVehicle(vehicle);
        Destroy(vehicle.Object);
        wait(1);
        // The player object itself must survive, although the vehicle he sat in is destroyed.
        Assert.True(player && !player.curVeh && Camera.Main == player.mainCamera);
        float start = player.Object.Position.Z;
        hold("W", 1);
        Assert.True(player.Object.Position.Z > start + 2);
    }

    [Fact]
    public void A_wreck_burns_once_is_not_mended_and_takes_no_driver()
    {
        openGround();
        var car = sitInCar();
        Scripts.Start("setHealth($PassengerCar, 50); setOnDamageTaken($PassengerCar, 'Hurt'); setOnDeath($PassengerCar, 'Dead');"
            + "linkHealthBar3D($PassengerCar, createHealthBar3D());", "void Hurt() { printf('hurt'); } void Dead() { printf('dead'); }");
        Frames(2);
        // Said hands over the output so far and empties it, so the later comparison sees only what
        // the damage prints.
        Scripts.Said(log);
        int children = car.Object.Children.Count;
        car.health.applyDamage(20, null, DamageType.Bullet);
        // 50 - 20 leaves 30, and 30 / 50 = 0.6.
        Assert.Equal(0.6f, car.health.healthBar.barImage.FillAmount);
        car.healVehicle(100);
        // Healing by 100 stops at the 50 that setHealth gave, not at a higher default.
        Assert.Equal(50, car.health.health);
        // The first blow takes 50 to 0 and the second hits a wreck. Together with the earlier
        // bullet that makes two calls of Hurt and one of Dead, and a single new child on the car.
        for (int i = 0; i < 2; i++) car.health.applyDamage(60, null, DamageType.Explosion);
        car.healVehicle(100);
        Frames(2);
        Assert.Equal(("hurt|hurt|dead", 0, children + 1), (Scripts.Said(log), car.health.health, car.Object.Children.Count));

        Scripts.Start("destroyLinkedHealthBar($PassengerCar);");
        Frames(2);
        Assert.False(World.First<HealthBar3DCanvas>());

        // Destruction does not throw him out; he leaves by the key, and only getting in again is
        // refused.
        Assert.Same(car, player.curVeh);
        player.onUseKey();
        player.onPlayerInteractionBaseVehicle(car);
        Assert.Equal("This vehicle is destroyed.", UIPanelNotifications.instance.Object.Children[^1].Get<Text>().Value);
        assertOnFootAndInControl();
    }

    [Theory]
    [InlineData("shot")]
    [InlineData("falls")]
    [InlineData("restart")]
    public void After_a_death_or_restart_at_the_wheel_he_is_on_foot(string how)
    {
        openGround("- {name: Abyss, position: [0, -10, 0], components: [TriggerKillUnderThisPositionY]}");
        var car = sitInCar();
        player.curHealth = 100;
        // The throttle stays down through the death, so forwardMove can reach 0 only if dying
        // clears it.
        Input.Post(InputEvent.Down("W"));
        Frames(10);
        if (how == "shot") player.applyDamage(100, null, null, DamageType.Bullet);
        // Places the car beyond the ground, so that it drops below the killing height of -10.
        if (how == "falls") car.setPosition(new(0, 0, 160));
        // The else belongs to this last condition alone: a restart opens a new scene, while the
        // shot and the fall both wait for the death and then respawn him.
        if (how == "restart") open("Soldiers");
        else
        {
            until(() => !player.bIsAlive, 5);
            Frames(3);
            Assert.Equal(0, car.forwardMove);
            player.respawnPlayer();
        }
        Input.Post(InputEvent.Up("W"));
        assertOnFootAndInControl();
    }

    [Fact]
    public void A_film_takes_the_picture_and_the_throttle_and_gives_them_back()
    {
        openGround("- {name: Film, tag: MainCamera, components: [Camera: {enabled: false}]}");
        var car = sitInCar();
        Input.Post(InputEvent.Down("W"));
        Frames(30);
        CinematicManager.ensureAllocated();
        CinematicManager.Singleton.activateCamera(World.Find("Film"));
        Frames(5);
        // W is still held here. The film has to suppress it, and the end of the film must restore
        // full throttle without a new key press.
        Assert.Equal(("Film", 0f), (Camera.Main.Object.Name, car.forwardMove));
        CinematicManager.Singleton.disableCinematic();
        Frames(5);
        Assert.Equal(("VehicleCamera", 1f), (Camera.Main.Object.Name, car.forwardMove));
        player.onUseKey();
        Input.Post(InputEvent.Up("W"));
        assertOnFootAndInControl();
    }

    [Fact]
    public void Carried_by_a_walker_he_goes_and_looks_its_way_whatever_he_presses()
    {
        openGround("- {name: Goal, position: [5, 0, -20]}");
        var walker = new SceneObject("Walker").Add<NavAgent>().Add<StandAloneNavAgentPedWander>();
        walker.setPedTarget(World.Find("Goal"));
        player.startMovingAs(walker);
        // Throttle and mouse movement keep arriving during the whole ride, and neither may change
        // his course or view.
        drive("W", 10, () => Input.Post(InputEvent.Move(new(50, 0))));
        Assert.True(isAt(player, new(5, 1.5f, -20), 0.5f));
        Assert.Equal(0, Maths.Angle(player.Object.Forward, walker.Object.Forward), 1f);
    }

    [Fact]
    public void The_camera_moves_evenly_between_physics_steps_and_stays_out_of_walls()
    {
        openGround("- {position: [0, 10, -103.5], scale: [30, 20, 1], static: true, components: [BoxCollider]}");
        var car = sitInCar(ground: new(0, 0, -100));
        var camera = player.vehicleCameraGO;
        foreach (float pitch in new[] { 0, 80, 15 })
        {
            car.pitch = pitch;
            Frames();
            // The wall is centred at -103.5 and 1 thick, so its face is at -103 and the camera
            // belongs at -102.55. The three pitches, one of them steep, must give the same
            // distance.
            Assert.Equal(-103 + 0.2f + 0.25f, camera.Position.Z, 0.02f);
        }
        // Brings the car near its top speed first, so that acceleration adds little to the
        // difference between strides.
        drive("W", 5);
        var before = camera.Position;
        List<float> strides = [];
        drive("W", 0.5f, () => { strides.Add(camera.Position.Z - before.Z); before = camera.Position; }, framesASecond: 144);
        // At 144 frames a second some frames may pass without a physics step. A camera that moved
        // only with the steps would then make strides of zero, and the ratio would leave the range
        // at once.
        Assert.InRange(strides.Max() / strides.Min(), 1, 1.05f);
    }
}
