/*
 * Runs a simulated car through short drives and checks where it ends up, how fast it goes and how
 * far it tilts. The tests write their ground as scene text, seat the player with sitInCar or park
 * a vehicle, then hold keys for a number of seconds with drive, whose optional callback checks
 * values during the drive. Steps within a test build on each other: speed and position carry over
 * from one drive to the next, so changing one duration shifts the ranges expected after it.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>How a car answers to the keys, and to the ground.</summary>
public class CarDrivingTests : DrivingTest
{
    /// <summary>
    /// Yields one list entry ending in a line break, so that blocks can be joined with a plus. The
    /// position is the centre: height 0 with a vertical scale of 0.4 puts the top at 0.2.
    /// </summary>
    static string block(string position, string scale, string rotation = "0, 0, 0") =>
        $"- {{position: [{position}], scale: [{scale}], rotation: [{rotation}], static: true, components: [BoxCollider]}}\n";

    /// <summary>
    /// The same ranges must hold at 30 and at 144 frames a second, so handling may not depend on
    /// the frame rate. That is why the rate goes into each drive.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void It_pulls_away_takes_a_corner_brakes_and_reverses(int rate)
    {
        openGround();
        var car = sitInCar(ground: new(0, 0, -100));
        // On flat ground at height 0 the car's origin rests at 0.6; other tests add the height of
        // the ground to this.
        Assert.Equal(0.6f, car.Object.Position.Y, 0.01f);
        Assert.Equal(0.2f, car.audioSource.Pitch);
        drive("W", 1.5f, framesASecond: rate);
        Assert.InRange(car.currentSpeed, 8, 12);
        drive("W", 4, framesASecond: rate);
        Assert.InRange(car.currentSpeed, 14, 15);
        Assert.Equal(0, car.Object.Position.X, 0.05f);

        var entry = car.Object.Position;
        drive("W D", 1.5f, () => Assert.InRange(tiltOf(car), 0, 6), rate);
        Assert.InRange(headingOf(car), 75, 110);
        Assert.InRange(car.Object.Position.Z - entry.Z, 8, 15);

        drive("Space", 1.2f, framesASecond: rate);
        Assert.Equal(0, car.currentSpeed, 0.1f);
        drive("S", 1.5f, framesASecond: rate);
        Assert.InRange(car.currentSpeed, -11, -6);
        // The pitch follows the signed speed, so reversing at -9 gives -3. The comparison has no
        // tolerance.
        Assert.Equal(car.currentSpeed / 3, car.audioSource.Pitch);
        drive("W", 0.1f, framesASecond: rate);
        Assert.All(car.whls, x => Assert.Equal(0, x.wc.Rpm));           // the other direction brakes first
    }

    [Fact]
    public void It_climbs_a_kerb_lands_a_jump_and_is_stopped_by_a_thin_wall()
    {
        // A kerb with its top at 0.2, a ramp 8 long that climbs 8 * sin 16° = 2.2, and a wall only
        // 0.1 thick. At 14 units a second even a sixtieth of a second covers 0.23, so the car
        // could skip the wall if only its position at each step were tested.
        openGround(block("0, 0, -85", "10, 0.4, 10") + block("0, 1, -30", "6, 0.2, 8", "-16, 0, 0") + block("0, 2, 20", "20, 4, 0.1"));
        var car = sitInCar(ground: new(0, 0, -95));
        drive("W", 1.6f);
        // The resting height of 0.6 plus the kerb's 0.2.
        Assert.Equal(0.8f, car.Object.Position.Y, 0.05f);
        float highest = 0;
        drive("W", 11, () =>
        {
            highest = Math.Max(highest, car.Object.Position.Y);
            // The lower bound lies under the resting height of 0.6 to leave room for the springs
            // on landing, yet still catches a fall through the ground.
            Assert.InRange(car.Object.Position.Y, 0.25f, 5);
            Assert.InRange(tiltOf(car), 0, 30);
        });
        Assert.InRange(highest, 2.7f, 5);
        // The wall's near face is at 19.95, so the car's centre has to stop about two units short
        // of it.
        Assert.InRange(car.Object.Position.Z, 17.5f, 18.3f);
    }

    [Fact]
    public void The_brake_holds_it_on_a_slope()
    {
        openGround(block("0, 5, 0", "10, 0.2, 40", "-20, 0, 5"));
        var car = sitInCar(ground: new(0, 5.5f, 0));
        // Lets the car settle on its springs first, so that the held position contains no movement
        // from the drop.
        drive("Space", 3);
        var held = car.Object.Position;
        drive("Space D", 5);            // steering keeps it awake
        Assert.Equal(0, Vector3.Distance(held, car.Object.Position), 0.02f);
        drive("Space", 3);
        // Without the brake it must roll backwards, which proves that the slope is steep enough
        // for the check above to mean something.
        drive("", 2);
        Assert.InRange(car.currentSpeed, -4, -1);
    }

    [Theory]
    [InlineData("PassengerCar")]
    [InlineData("BattleTank")]
    public void The_engine_is_heard_only_while_it_runs_and_somebody_drives(string template)
    {
        openGround();
        var vehicle = park<BaseWheeledVehicle>(template);
        var engine = vehicle.Get<AudioSource>();
        Assert.False(engine.IsPlaying);
        player.warpToVehicle(vehicle);
        wait(1);
        Assert.True(engine.IsPlaying);
        player.exitCurrentVehicle();
        wait(1);
        Assert.False(engine.IsPlaying);
        // The first dollar sign is literal text in the interpolated string, so the script reads
        // $PassengerCar. A script counts as a driver here, although the player has got out.
        Scripts.Start($"startDrivePath(${template}, $Start);");
        wait(1);
        Assert.True(engine.IsPlaying);
        vehicle.health.applyDamage(1000, null, DamageType.Explosion);
        wait(1);
        Assert.False(engine.IsPlaying);
    }

    [Theory]
    [InlineData("engine")]
    [InlineData("health")]
    [InlineData("hold")]
    public void It_does_not_move(string because)
    {
        openGround();
        var car = sitInCar();
        if (because == "engine") car.bEngineDead = true;
        else if (because == "health") car.health.applyDamage(1000, null, DamageType.Explosion);
        else car.setResetForcesEventTime(1);
        // The hold lasts one second, so 0.9 seconds of throttle fall inside it and the next second
        // reaches beyond it. Only that case may end past 1; a dead engine and a destroyed car stay
        // put.
        drive("W", 0.9f);
        Assert.Equal(0, car.Object.Position.Z, 0.01f);
        drive("W", 1);
        Assert.Equal(because == "hold", car.Object.Position.Z > 1);
    }

    [Fact]
    public void A_flat_tyre_slows_it_a_little_and_locks_it_when_it_is_left()
    {
        openGround();
        var car = sitInCar(ground: new(0, 0, -100));
        (car.whls[0].tireDestroyed, car.whls[0].wc.SuspensionDistance) = (true, 0.5f);
        drive("W", 5);
        // With four good tyres the car does 14 to 15 after a similar run.
        Assert.InRange(car.currentSpeed, 7, 12.1f);
        player.exitCurrentVehicle();
        drive("", 0.6f);
        Assert.Equal(0, car.currentSpeed, 0.3f);
    }

    /// <summary>
    /// The block is 0.2 thick and centred 0.1 above the given roof, so its underside is at exactly
    /// that height. Under 9 he comes out at full height, 3.95 above the car; under 4.2 he is
    /// lowered to 0.6 below the roof; under 2.3 there is no room on top, so he appears at least 1.2
    /// to the side.
    /// </summary>
    [Theory]
    [InlineData(9, 4.55f, 0)]
    [InlineData(4.2f, 3.6f, 0)]
    [InlineData(2.3f, 1.25f, 1.2f)]
    public void Whoever_gets_out_stands_below_the_roof_and_not_in_the_car(float roof, float eyeLevel, float beside)
    {
        openGround(block($"0, {roof + 0.1f}, 0", "20, 0.2, 20"));
        var car = sitInCar();
        player.exitCurrentVehicle();
        var at = player.Object.Position;
        Assert.Equal(eyeLevel, at.Y, 0.1f);
        Assert.InRange(at.Flat().Length(), beside, beside + 0.8f);
        drive("", 2);
        Assert.InRange(player.Object.Position.Y, 1.2f, roof - 0.55f);
        Assert.Equal(0, car.Object.Position.Flat().Length(), 0.1f);
    }

    [Fact]
    public void Who_is_run_over_falls_and_gets_up_and_the_car_goes_on()
    {
        openGround();
        var walker = soldier(new(0, 0, 0), 180);
        walker.team = player.team;
        var car = sitInCar(ground: new(0, 0, -25));
        int health = walker.curHealth;
        // The key is posted by hand because the drive ends on an event, the fall of the walker,
        // and not after a fixed time.
        Input.Post(InputEvent.Down("W"));
        until(walker.isRagdolled, 4);
        drive("W", 1, () => Assert.InRange(car.currentSpeed, 9, 15));
        until(() => !walker.isRagdolled(), 25);
        Assert.Equal(health, walker.curHealth);
    }

    [Fact]
    public void A_missing_wheel_is_named_and_a_missing_seat_is_made()
    {
        openGround();
        var o = Templates.Get("PassengerCar").Clone(Vector3.UnitY, Quaternion.Identity);
        // The parts go before SetActive and the first frame, so the car meets the gaps when it
        // starts up.
        DestroyNow(o.FindDeepChild("wheel_back_l"));
        DestroyNow(o.FindDeepChild("tag_driver"));
        o.SetActive(true);
        Frames();
        var car = o.Get<CarNew>();
        player.warpToVehicle(car);
        drive("W", 1);
        Assert.Contains($"Error: [{o.Name}] has no wheel \"wheel_back_l\"", log);
        car.spawnTagDriverIfNotPresent(1, 2, 3);
        // The arguments 1, 2, 3 come back as X 2, Y 3, Z 1: the first one is the forward offset.
        Assert.Equal(new(2, 3, 1), car.getTagForSeat(VehicleSeat.Driver).LocalPosition);
    }

    [Fact]
    public void Far_cars_glide_and_wait_for_what_is_in_the_way()
    {
        openGround(block("0, 1, 20", "4, 2, 1"));
        var car = park<CarNew>("PassengerCar");
        car.setFakePhysics(true);
        // At speed 5 the car would reach about 30 in six seconds; the box, whose near face is at
        // 19.5, has to hold it back.
        drive("", 6, () => car.fakeMoveTowards(new(0, 1, 50), 5));
        Assert.InRange(car.Object.Position.Z, 15, 17);
        Assert.Equal(0.6f, car.Object.Position.Y, 0.01f);
        // The test does not switch the fake physics off, so getting in must bring back real
        // driving.
        player.warpToVehicle(car);
        drive("S", 1);
        Assert.InRange(car.currentSpeed, -10, -4);
    }
}
