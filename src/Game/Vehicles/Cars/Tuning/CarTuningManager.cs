using System.Numerics;

namespace Pellan.Game;

/// <summary>A visit to a tuning garage, from the car's arrival until it is sent out again.</summary>
public class CarTuningManager : Published<CarTuningManager>
{
    /// <summary>The door inside the garage.</summary>
    [NotStored] public TriggerInteriorEntrance oi;
    [NotStored] public CarNew tuningTarget;

    public static SceneObject SingletonGO => Singleton ? Singleton.Object : null;

    public static void startFor(CarNew pm, TriggerInteriorEntrance ownerInterior)
    {
        if (!Singleton) new SceneObject("CarTuningManager").Add<CarTuningManager>();
        Singleton.oi = ownerInterior;
        Singleton.beginTuning(pm);
    }

    public static bool isTuningTarget(BaseVehicle vehicle) => Singleton && Singleton.tuningTarget == vehicle;

    public void beginTuning(CarNew car)
    {
        tuningTarget = car;
        car.setCameraMode(VehicleCameraMode.CarTuning);
        UICanvasTuning.showTuning();
        UICanvasMobile.hideMobileCanvas();
    }

    public void stopTuning()
    {
        UICanvasTuning.hideTuning();
        UICanvasMobile.showMobileCanvas();
        DynamicCrosshairController.setCrosshairLinesVisible(true);
        if (!tuningTarget) return;
        tuningTarget.setCameraMode(VehicleCameraMode.Default);
        tuningTarget.yaw = 0;               // the showroom has turned the view
        oi.teleportPlayerCarOut(tuningTarget);
    }

    /// <summary>It may settle on its springs, but not roll away.</summary>
    public void holdCar()
    {
        if (!tuningTarget) return;
        tuningTarget.resetVelocitiesExceptY();
        var (car, door) = (tuningTarget.Object, tuningTarget.lastTeleporterDestinationReached);
        if (!door) return;
        var spot = door.Object.Position with { Y = car.Position.Y };
        // To put it where it is already would disturb its fall.
        if (Vector3.DistanceSquared(spot, car.Position) > 0.0001f) car.Position = spot;
    }
}
