using System.Numerics;

namespace Pellan.Game;

// In a vehicle he is a passenger without a shape, and only hands on what his keys and his mouse say.
public partial class MovementControllerTarnwick
{
    const float LeavesAbove = 4, FarthestBeside = 6;            // metres
    const float VehicleFieldOfView = 84;
    const float SteepestVehicleView = 90;       // degrees up or down

    [NotStored] public Camera vehicleCamera;
    [NotStored] public SceneObject vehicleCameraGO;

    public void onPlayerInteractionBaseVehicle(BaseVehicle bv)
    {
        if (bv.bPlayerUsageLocked) return;
        if (bv.isAlive()) warpToVehicle(bv);
        else AddNotification("This vehicle is destroyed.", Color.Yellow);
    }

    public void warpToVehicle(BaseVehicle t)
    {
        exitCurrentVehicle();
        exitCurrentAnimal();
        freeHands();
        deactivateAllWeapons();
        curVeh = t;
        showVehicleCamera();
        Object.SetParent(t.Object);
        (Object.LocalPosition, Object.LocalRotation) = (Vector3.UnitY, Quaternion.Identity);
        (rb.Kinematic, cc.Enabled) = (true, false);
        if (t.Get<CarAI>() is var computer && computer) computer.Enabled = false;           // for good
        t.setDriver(this);
        t.setCamera(vehicleCamera);
        t.onPlayerEnteredVehicle(this);
        t.updateVehiclePlayerCamera();
        showHudFor(t);
        UICanvasMobile.setUseButtonVisibleSafe(true);
    }

    public void exitCurrentVehicle()
    {
        if (!curVeh) return;
        var left = curVeh;
        left.setDriver(null);
        left.setCamera(null);
        releaseControls();
        left.stopMovement();
        Object.SetParent(null);
        Object.Position = placeAfterLeaving(left.Object);
        (rb.Kinematic, cc.Enabled) = (false, true);
        rb.Velocity = Vector3.Zero;
        curVeh = null;
        vehicleCameraGO.SetActive(false);
        bFireOnceFlag = bFireHeld = bReloadOnceFlag = bJumpOnceFlag = bCrouchOnceFlag = false;      // were meant for the vehicle
        freeHands();
        if (arms) arms.SetActive(true);             // his eyes, which the dead need too
        // He put his weapon away as he got in. The dead raise none: whoever is revived goes on with that one.
        if (bIsAlive && NewHandsTarnwick.Singleton) NewHandsTarnwick.Singleton.setupWeapon(null, true);
        activateWeapon(0);
        doRotationFromRotationValue();
        MapWeatherController.applyWeatherToCameraNow(null);
        showHudFor(null);
    }

    /// <summary>Puts him into a new tank of that kind, which faces what he is to attack.</summary>
    public void giveVehicle(ItemType t)
    {
        var def = ItemDef.findDefFor(t);
        if (!def || !def.pfb_tank) return;
        var goal = World.First<PlayerAttackGoal>();
        var turn = goal ? Maths.LookRotation((goal.Object.Position - Object.Position).Flat()) : def.pfb_tank.Object.Rotation;
        var tank = def.pfb_tank.Object.Clone(Object.Position + Vector3.UnitY, turn);
        tank.SetActive(true);
        warpToVehicle(tank.Get<Tank>());
    }

    /// <summary>Above it, or as high as a roof lets him stand; where that is still in the vehicle, beside it.</summary>
    Vector3 placeAfterLeaving(SceneObject vehicle)
    {
        float head = cc.Center.Y + defH / 2, feet = cc.Center.Y - defH / 2;
        var from = vehicle.Position;
        bool roofed = Physics.SphereCast(from, cc.Radius, Vector3.UnitY, out var roof, LeavesAbove + head - cc.Radius, Layers.Default);
        var above = from + Vector3.UnitY * (roofed ? roof.Distance + cc.Radius - head : LeavesAbove);
        if (canStandAt(above)) return above;
        Span<Vector3> sides = [-vehicle.Right, vehicle.Right, -vehicle.Forward, vehicle.Forward];
        for (float way = 1; way < FarthestBeside; way += 0.25f)
            foreach (var side in sides)
            {
                var beside = from + side.Flat().Normalized() * way;
                if (Physics.Line(from, beside, out _, Layers.Default)) continue;            // behind a wall
                if (!Physics.Ray(beside, -Vector3.UnitY, out var floor, LeavesAbove, Layers.Default)) continue;
                beside.Y = floor.Point.Y - feet;
                if (canStandAt(beside)) return beside;
            }
        return above;
    }

    bool canStandAt(Vector3 place)
    {
        const float Loose = 0.05f;                  // he may touch floor and roof
        var body = Bounds.FromCenter(place + cc.Center, new(cc.Radius * 2 - Loose, defH - 2 * Loose, cc.Radius * 2 - Loose));
        return Physics.OverlapBox(body, new Collider[1], Layers.Default | Layers.Mask("Vehicle"), triggers: false) == 0;
    }

    void freeHands()
    {
        bAim = false;
        var hands = NewHandsTarnwick.Singleton;
        if (!hands) return;
        if (isAiming()) hands.toggleAim();
        hands.breakOffThrow();
    }

    /// <summary>A film switches him off, and needs the picture for itself.</summary>
    void setDriving(bool on)
    {
        if (!curVeh || !vehicleCamera) return;
        vehicleCamera.Enabled = on;
        if (!on) releaseControls();
    }

    void releaseControls() => (curVeh.sideMove, curVeh.forwardMove, curVeh.bBrakePressed) = (0, 0, false);

    void driveVehicle() => (curVeh.sideMove, curVeh.forwardMove, curVeh.bBrakePressed) = (-sideMove, forwardMove, bBrakeHeld);

    /// <summary>In every frame, as on foot. Beyond the steepest view the mouse would work upside down, and a tank's gun not move.</summary>
    void turnVehicleView()
    {
        var turn = lookToApply * Settings.getSens();
        lookToApply = Vector2.Zero;
        curVeh.addYaw(turn.X);
        curVeh.addPitch(Math.Clamp(curVeh.pitch - turn.Y, -SteepestVehicleView, SteepestVehicleView) - curVeh.pitch);
    }

    void showVehicleCamera()
    {
        if (!vehicleCameraGO)
        {
            vehicleCameraGO = new SceneObject("VehicleCamera") { Tag = "MainCamera" };
            vehicleCamera = vehicleCameraGO.Add<Camera>();
            (vehicleCamera.FieldOfView, vehicleCamera.Layers) = (VehicleFieldOfView, ~Layers.Mask("Viewmodel"));
            if (mainCamera) vehicleCamera.Far = mainCamera.Far;
        }
        vehicleCamera.Enabled = Object.Active;
        vehicleCameraGO.SetActive(true);
    }

    void showHudFor(BaseVehicle vehicle)
    {
        DynamicCrosshairController.setCrosshairLinesVisible(true);
        UICanvasMobile.setModeSafe(!vehicle ? UICanvasMode.Default : vehicle.isCar() ? UICanvasMode.Car : UICanvasMode.Tank, vehicle);
        refreshHealthBar();
    }
}
