using System.Numerics;

namespace Pellan.Game;

public enum AutoAimMode { Default, Forced }

/// <summary>
/// The player: a capsule that walks, looks through the cameras of the weapon it shows, carries the inventory and fights like
/// any other combatant. This file holds what he is and the order of his steps; the others are named after what they add.
/// </summary>
[RunsEarly]
[Needs<Body>]
[Needs<CapsuleCollider>]
public partial class MovementControllerTarnwick : PlayerInputListener, InvModifiedCallback
{
    const float GroundNormal = 0.75f, TeleportRemembered = 2;

    public static new MovementControllerTarnwick Singleton;
    public static int layer_vehicle, layer_player, layer_hitbox, layer_water, mask_playerUse;
    /// <summary>The team mate near enough to get an order.</summary>
    public static AITargetBase commanding_lastBest;

    /// <summary>Metres a second, with two direction keys held.</summary>
    public float movementSpeed = 4;
    /// <summary>The same while he sprints.</summary>
    public float runSpeed = 7;
    /// <summary>Of the weapon's camera, in degrees.</summary>
    public float defaultFOV = 55;
    /// <summary>The same while he sprints.</summary>
    public float runFOV = 65;
    /// <summary>How quickly it goes from one to the other.</summary>
    public float runFOVSpeed = 15;
    /// <summary>How far he can look up, in degrees.</summary>
    public float minXValue = -60;
    /// <summary>How far he can look down.</summary>
    public float maxXValue = 60;
    /// <summary>Height of the standing body, in metres.</summary>
    public float defH = 1.8f;
    /// <summary>Height of the crouched one.</summary>
    public float crouchH = 0.8f;
    /// <summary>The roots of all view models that he can show.</summary>
    public List<SceneObject> weapons = [];
    /// <summary>Carries his eyes.</summary>
    public CameraAnimationContainer camAnim;
    public SoundClip lavaBurningSound;

    [NotStored] public Body rb;
    [NotStored] public CapsuleCollider cc;
    [NotStored] public bool bLockMovement;
    [NotStored] public int stat_meleeHitsTaken, stat_meleeHitsGiven, stat_bulletHitsTaken, stat_headshots, stat_bulletHitEnemies;
    [NotStored] public float timeSinceLastTeleport;

    int rayMaskDefaultHitbox;
    bool lockedByGuard;
    Vector3? heldVelocity;          // while he hangs in the air

    public override void OnCreate()
    {
        layer_vehicle = Layers.Number("Vehicle");
        layer_player = Layers.Number("Player");
        layer_hitbox = Layers.Number("Hitbox");
        layer_water = Layers.Number("Water");
        mask_playerUse = Layers.Mask("Default", "Vehicle", "VehicleParts", "TriggerUse");
        inv.modCallback = this;
        base.OnCreate();
        uiName = "Player";
        Settings.cacheSettingsVars();
    }

    /// <summary>What the mouse did without him, in the menu or in a film, must not turn his view.</summary>
    public override void OnEnable()
    {
        Input.TakeMovement();
        setDriving(true);
    }

    public override void OnDisable() => setDriving(false);

    public override void OnFirstFrame()
    {
        rayMaskDefaultHitbox = Layers.Mask("Default", "Hitbox");
        base.OnFirstFrame();
        team = AI_Team.Player;
        Singleton = this;
        cc = Get<CapsuleCollider>();
        rb = Get<Body>();
        rb.Detection = DetectionMode.ContinuousDynamic;
        rb.SleepSpeed = 0;
        storedMovementSpeed = movementSpeed;
        MapWeatherController.applyWeatherToCameraNow(null);
    }

    public override void OnPhysicsStep()
    {
        denyInputsIfPlayerIsDead();
        timeSinceLastTeleport += Time.Step;
        hangInPause();
        guardCameraFloor();
        readMovementInput();
        bool active = !PauseState.bPaused || isTargeting();
        if (active && !curVeh)
            UICanvasMobile.setUseButtonVisibleSafe(bIsAlive && (ridingAnimal || Interactionables.updateInteractionablesSafe(this) > 0));
        readLookInput(active);
        if (curVeh)
        {
            driveVehicle();
            turnVehicleView();
            return;
        }
        if (!PauseState.bPaused) ground.checkLava();
        updateOrderTarget();
        if (!PauseState.bPaused) selectWeaponByNumber();
        if (!PauseState.bPaused && movingAs) moveAsPed();
        else if (!PauseState.bPaused)
        {
            if (bIsAlive) move();
            movementSpeed = isRunning() ? runSpeed : storedMovementSpeed;
            if (ridingAnimal) steerAnimal();
            else updateDrag();
            DynamicCrosshairController.setCrosshairLinesVisible(bIsAlive && !isAiming());
            applyLookRotation();
            if (camAnim) camAnim.move(this);
            timeUntilNextJump -= Time.Step;
            timeLeftGround += Time.Step;
            if (MapDef.curRole == MissionRole.Officer) searchForCommandingSoldiers();
            else commanding_lastBest = null;
            checkLevelFinish();
        }
        else if (isTargeting()) applyLookRotation();
    }

    /// <summary>View and shots follow the mouse in every frame, not only in physics steps.</summary>
    public override void OnFrame()
    {
        timeSinceLastAttack += Time.Delta;
        bool paused = PauseState.bPaused && !isTargeting();
        if (paused) Input.TakeMovement();
        if (paused || movingAs) return;
        takeMouseMovement();
        if (curVeh)
        {
            turnVehicleView();
            return;
        }
        lookWhereAnimalLooks();
        applyLookRotation();
        updateFieldOfView();
    }

    public override void OnLateFrame() => decayViewKick();

    public override void OnContactStay(Contact contact)
    {
        foreach (var point in contact.Points)
        {
            if (point.Normal.Y <= GroundNormal) continue;
            if (timeLeftGround > 0.5f) onLanding();
            timeLeftGround = 0;
        }
    }

    public override bool isPlayer() => true;
    public override void addForce(Vector3 force) => rb.AddForce(force);
    public override Vector3 getHeadPosOrOrigin() => gunCamera ? gunCamera.Object.Position : Object.Position;
    public override void resetTimeSinceTeleportCounter() => timeSinceLastTeleport = 0;

    public override void setPosition(Vector3 p, bool dropToFloor)
    {
        Object.Position = p;
        resetTimeSinceTeleportCounter();
    }

    public static Camera getMainCameraSafe() => Singleton ? Singleton.mainCamera : null;
    public static Vector3 getPositionSafe() => Singleton ? Singleton.Object.Position : Vector3.Zero;
    public static int getPlayerTeamSafe() => Singleton ? (int)Singleton.team : 0;
    public static bool isPlayerTeamSafe(AI_Team t) => Singleton && Singleton.team == t;
    public static bool hasPlayerJustTeleported() => Singleton && Singleton.timeSinceLastTeleport < TeleportRemembered;

    public static bool isWithinPlayerZFarSafe(Vector3 v)
    {
        if (!Singleton) return false;
        float far = Singleton.getZFar();
        return Vector3.DistanceSquared(Singleton.Object.Position, v) <= far * far;
    }

    public Camera getMainCamera() => curGun ? curGun.mainCamera : null;
    public float getZFar() => eyes ? eyes.Far : 10;
    public float getYaw() => Object.EulerAngles.Y;
    public Vector3 getVelocity() => rb ? rb.Velocity : Vector3.Zero;
    /// <summary>What he wants to do, with the fall that he really does: the weapon sways by it.</summary>
    public Vector3 getFakeVelocity() => new(lastMovement.X, getVelocity().Y, lastMovement.Z);
    public bool isOnGround() => timeLeftGround < 0.2f;
    public bool isSprinting() => bSprintHeld;
    bool isRunning() => bSprintHeld && bIsAlive;
    public bool isFlying() => bFlyingActive;
    public void setLockMovement(bool locked) => bLockMovement = locked;
    public void onLanding() => PlayerAudio.playLandingSoundSafe();

    /// <summary>He picks a place for his team mates while the game stands still.</summary>
    public static bool isTargeting() => UIControllerFindTargetPosition.Singleton && UIControllerFindTargetPosition.Singleton.bTargeting;

    /// <summary>Some levels keep the view above a height: whoever would fall below it stops there until he gets up again.</summary>
    void guardCameraFloor()
    {
        if (!mainCamera) return;
        float height = mainCamera.Object.Position.Y;
        var floor = DontLetCameraFallBelowThisPositionY.Singleton;
        if (floor && floor.Object.Position.Y > height)
        {
            lockedByGuard |= !bLockMovement;
            bLockMovement = true;
            rb.Velocity = Vector3.Zero;
            rb.Kinematic = true;
        }
        var trigger = TriggerWhenPlayerBelowY_Base.Singleton;
        if (trigger && trigger.Object.Position.Y > height) trigger.onPlayerBelowY(this);
    }

    /// <summary>
    /// Nobody steers his jump in a pause: it would end in the pit that he leaps over. Most matches begin in one, and by then he must stand.
    /// </summary>
    void hangInPause()
    {
        if (!PauseState.bPaused || !MapDef.bGameReady || rb.Kinematic)
        {
            if (heldVelocity is { } velocity) (rb.Velocity, rb.Gravity, heldVelocity) = (velocity, true, null);
            return;
        }
        if (heldVelocity == null && (timeLeftGround += Time.Step) < 3 * Time.Step) return;         // he stands
        heldVelocity ??= rb.Velocity;
        (rb.Velocity, rb.Gravity) = (default, false);
    }

    void releaseFromGuard()
    {
        if (lockedByGuard) lockedByGuard = bLockMovement = false;
        rb.Kinematic = curVeh || ridingAnimal;
    }

    void readMovementInput()
    {
        forwardMove = sideMove = 0;
        if (!PauseState.bPaused)
        {
            (forwardMove, sideMove) = readMoveInput();
            if (MapDef.isBelowMap(Object.Position)) applyDamage(10, null, null, DamageType.TriggerFallOutOfMap);
        }
        if (!bLockMovement && bIsAlive) return;
        forwardMove = sideMove = 0;
        bJumpOnceFlag = bSprintHeld = false;
    }

    void selectWeaponByNumber()
    {
        for (int i = 0; i < numberKeys.Length; i++)
            if (Input.Down(numberKeys[i])) activateWeapon(i);
    }

    static readonly string[] numberKeys = ["1", "2", "3", "4", "5", "6", "7", "8", "9"];
}
