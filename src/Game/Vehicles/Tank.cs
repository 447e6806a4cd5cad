using System.Numerics;

namespace Pellan.Game;

public enum TurretAxis { NotSet, X, Y, Z }

/// <summary>A tracked vehicle that turns on the spot. Turret and gun follow the driver's view, and it fires once a second.</summary>
public class Tank : BaseWheeledVehicle
{
    const float Downforce = 1500, TurnTorque = 15000, FullBrake = 10000;        // newtons, newton metres
    const float ReloadTime = 1, BrakeAfterLeaving = 1;                          // seconds
    const float GunRange = 45;                  // degrees up and down
    const float SightReach = 1000;              // metres
    const float OffBarrel = 0.5f;               // cosine: a shell goes to the crosshair only within this of the barrel
    const float TrackScroll = 0.005f;           // of the texture, for each degree that the wheels turn
    const float TrackSpeedTurning = 100;        // degrees a second

    public static readonly List<Tank> tanks = [];
    static readonly int mask_sight = Layers.Mask("Default", "Vehicle");
    static readonly Grip trackGrip = new(0.2f, 1.6f, 1, 1.4f);

    public SceneObject tag_turret;
    public SceneObject tag_gun;
    /// <summary>The muzzle: shells leave it along its forward axis.</summary>
    public SceneObject tag_barrel;
    /// <summary>The wheels that are seen to turn.</summary>
    public SceneObject[] rightWheels = [];
    public SceneObject[] leftWheels = [];
    /// <summary>Meshes whose texture runs.</summary>
    public SceneObject trackRight;
    public SceneObject trackLeft;
    public SoundClip sndShoot;
    /// <summary>A loop.</summary>
    public SoundClip sndTurretMove;
    public Projectile pfb_projectile;
    /// <summary>The gun's own axis about which it is raised.</summary>
    public TurretAxis gunAxis = TurretAxis.Y;
    /// <summary>The turret's own axis about which it turns.</summary>
    public TurretAxis turretAxis = TurretAxis.Z;
    /// <summary>Newton metres on each wheel.</summary>
    public float maxTankMotorTorque = 5000;
    /// <summary>Degrees of the turret for one of the view: -1 for a model whose axis points down.</summary>
    public float yawMult = 1;
    /// <summary>Degrees a second.</summary>
    public float turretRotationSpeed = 45;

    [NotStored] public Material matTrackRight, matTrackLeft;
    [NotStored] public AudioSource audioSource, audioSourceGun, audioSourceGunMove;
    [NotStored] public float reloadTimeLeft, forcedBreakTime;
    /// <summary>Degrees that the turret had still to go in the last step.</summary>
    [NotStored] public float lastTurretYawDelta = 999;

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        tanks.Add(this);
        audioSource = Object.GetOrAdd<AudioSource>();
        if (tag_turret) audioSourceGun = tag_turret.GetOrAdd<AudioSource>();
        audioSourceGunMove = new SceneObject("GunMoveSoundSource", Object) { Maker = this }.Add<AudioSource>();
        (audioSourceGunMove.Clip, audioSourceGunMove.Loop, audioSourceGunMove.Volume) = (sndTurretMove, true, 0);
        audioSourceGunMove.Play();
        (matTrackLeft, matTrackRight) = (setupTrack(trackLeft), setupTrack(trackRight));
    }

    public override void OnFrame()
    {
        if (reloadTimeLeft >= 0 && !PauseState.bPaused) reloadTimeLeft -= Time.Delta;
        playEngine(audioSource);
        base.OnFrame();
    }

    public override void OnPhysicsStep()
    {
        if (!rb) return;
        base.OnPhysicsStep();
        rb.AddForce(Object.Up * -Downforce);
        bool turretTurns = isAlive() && followView();
        audioSourceGunMove.Volume = Maths.MoveTowards(audioSourceGunMove.Volume, turretTurns ? 1 : 0, 5 * Time.Step);
        if (!isAlive()) forwardMove = sideMove = 0;
        driveWheels();
        rb.AddLocalTorque(new Vector3(0, TurnTorque * sideMove, 0));
        runTracks();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        tanks.Remove(this);
    }

    public static List<Tank> getTanksInRadius(Vector3 v, float rad) => tanks.FindAll(x => Vector3.Distance(x.Object.Position, v) <= rad);

    public override bool isTank() => true;

    public override void onAttackKeyDown() { if (!PauseState.bPaused && isAlive()) doFire(); }

    public override void stopMovement()
    {
        if (!rb) return;
        (rb.Velocity, forcedBreakTime) = (Vector3.Zero, BrakeAfterLeaving);
    }

    public override void doFire()
    {
        if (reloadTimeLeft > 0) return;
        reloadTimeLeft = ReloadTime;
        if (audioSourceGun) audioSourceGun.PlayOnce(sndShoot);
        if (!pfb_projectile) return;
        var shell = pfb_projectile.Object.Clone(tag_barrel.Position, Maths.LookRotation(getShotDirection())).Get<Projectile>();
        (shell.source, shell.sourceVehicle) = (driver, this);
        shell.Object.SetActive(true);
        if (isDrivedByPlayer()) AISoundEvents.onPlayerShoot(MovementControllerTarnwick.Singleton, shell.Object);
    }

    /// <summary>Turns the view that turret and gun follow, the gun by spd degrees a second. Answers the degrees still to go.</summary>
    public float aimTowards(Vector3 v, float spd)
    {
        yaw = getHeadingTo(v);
        float rise = (v - tag_barrel.Position).Normalized().Y - tag_barrel.Forward.Y;
        float goal = pitch - MathF.Asin(Math.Clamp(rise, -1, 1)) * Maths.Degrees;
        pitch = Maths.MoveTowardsAngle(pitch, goal, spd * Time.Delta);
        return MathF.Abs(lastTurretYawDelta) + MathF.Abs(Maths.DeltaAngle(pitch, goal));
    }

    /// <summary>Turns the hull.</summary>
    public void rotateTowards(Vector3 v)
    {
        float angle = getHeadingTo(v);
        sideMove = MathF.Abs(angle) < 5 ? 0 : MathF.Sign(angle);
    }

    /// <summary>One step towards the view. Answers its length in degrees.</summary>
    public float rotateTurretTowards()
    {
        int axis = turretAxis switch { TurretAxis.Y => 1, TurretAxis.Z => 2, _ => 0 };
        var angles = tag_turret.LocalEulerAngles;
        lastTurretYawDelta = Maths.DeltaAngle(angles[axis], yawMult * yaw);
        float step = Math.Min(MathF.Abs(lastTurretYawDelta), turretRotationSpeed * Time.Step);
        if (step < 0.01f) return 0;
        angles[axis] += MathF.CopySign(step, lastTurretYawDelta);
        tag_turret.LocalEulerAngles = angles;
        return step;
    }

    /// <summary>Whether a shell would get as far as the target.</summary>
    public bool checkBarrelRaycast(SceneObject tg)
    {
        var muzzle = tag_barrel.Position;
        if (!Physics.Ray(muzzle, tag_barrel.Forward, out var hit, Vector3.Distance(muzzle, tg.Position), Projectile.mask_projectileHits))
            return true;
        var vehicle = hit.Object.GetAbove<BaseVehicle>();
        return hit.Object == tg || vehicle && vehicle.driver && vehicle.driver.Object == tg;
    }

    public static void rotateWheels(SceneObject[] go, Material ma, float del)
    {
        if (ma) ma.Offset = ma.Offset with { Y = (ma.Offset.Y + del * TrackScroll) % 1 };
        foreach (var wheel in go) wheel.LocalRotation = Quaternion.Normalize(wheel.LocalRotation * Maths.Euler(del, 0, 0));
    }

    public static Material setupTrack(SceneObject t)
    {
        var renderer = t ? t.Get<MeshRenderer>() : null;
        return renderer ? renderer.OwnMaterial : null;
    }

    protected override WheelCollider addWheelCollider(SceneObject to)
    {
        var wc = base.addWheelCollider(to);
        (wc.Tracked, wc.LengthwiseGrip, wc.SidewaysGrip) = (true, trackGrip, trackGrip);
        return wc;
    }

    /// <summary>True while the turret turns.</summary>
    bool followView()
    {
        float raised = Math.Clamp(pitch, -GunRange, GunRange);
        if (tag_gun) tag_gun.LocalEulerAngles = gunAxis == TurretAxis.Y ? new(0, raised, 0) : new(raised, 0, 0);
        return tag_turret && rotateTurretTowards() > 0;
    }

    void driveWheels()
    {
        bool braking = forcedBreakTime > 0 || bBrakePressed || !isAlive();
        if (forcedBreakTime > 0) forcedBreakTime -= Time.Step;
        float torque = getMotorTorque(maxTankMotorTorque);
        foreach (var wheel in whls) (wheel.wc.MotorTorque, wheel.wc.BrakeTorque) = (torque, braking ? FullBrake : 0);
    }

    /// <summary>Only where the player could see it.</summary>
    void runTracks()
    {
        float speed = getMeanRpm() * 0.1f;
        if (MathF.Abs(sideMove) > 0.1f) speed = (speed + TrackSpeedTurning) * -MathF.Sign(sideMove);
        var player = MovementControllerTarnwick.Singleton;
        if (MathF.Abs(speed) <= 0.01f || !player) return;
        if (Vector3.DistanceSquared(player.Object.Position, Object.Position) >= player.getZFar() * player.getZFar() / 2) return;
        rotateWheels(leftWheels, matTrackLeft, speed * Time.Step);
        rotateWheels(rightWheels, matTrackRight, speed * Time.Step);
    }

    /// <summary>The player hits what is under his crosshair, once the turret has come round far enough.</summary>
    Vector3 getShotDirection()
    {
        if (!isDrivedByPlayer() || !vehCamera || !Physics.Ray(vehCamera.ViewRay(new(0.5f, 0.5f)), out var hit, SightReach, mask_sight))
            return tag_barrel.Forward;
        var way = (hit.Point - tag_barrel.Position).Normalized();
        return Vector3.Dot(way, tag_barrel.Forward) > OffBarrel ? way : tag_barrel.Forward;
    }
}
