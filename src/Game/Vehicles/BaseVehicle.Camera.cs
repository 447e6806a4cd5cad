using System.Numerics;

namespace Pellan.Game;

public enum VehicleCameraMode { Default, CarTuning, RoofTuning, SpoilerTuning, PlateTuning, WheelTuning }

// The camera circles a point above the vehicle, and comes closer where a wall is in the way.
public abstract partial class BaseVehicle
{
    const float CameraRadius = 0.2f, CameraOffWall = 0.25f;
    const float ShowroomTurn = 15;          // degrees a second

    /// <summary>Degrees by which the camera looks down. A tank's gun follows it.</summary>
    public float pitch;
    /// <summary>The garage's views are made for a saloon. This one is so many times as wide, high and long.</summary>
    public Vector3 tuningViewScale = Vector3.One;

    /// <summary>Degrees by which the camera looks to the right.</summary>
    [NotStored] public float yaw;
    /// <summary>Only while the player drives.</summary>
    [NotStored] public Camera vehCamera;
    [NotStored] public VehicleCameraMode cameraMode;

    public void addYaw(float degrees) => yaw += degrees;
    public void addPitch(float degrees) => pitch += degrees;
    public void setCameraMode(VehicleCameraMode mode) => cameraMode = mode;

    public void setCamera(Camera camera)
    {
        vehCamera = camera;
        MapWeatherController.applyWeatherToCameraNow(camera);
    }

    public void updateVehiclePlayerCamera()
    {
        if (!vehCamera) return;
        switch (cameraMode)
        {
            case VehicleCameraMode.Default: updateVehiclePlayerCamera_Default(); break;
            case VehicleCameraMode.CarTuning: updateVehiclePlayerCamera_Tuning(); break;
            case VehicleCameraMode.RoofTuning or VehicleCameraMode.SpoilerTuning:
                updateVehicleCameraGeneric(1.1f);
                yaw += ShowroomTurn * Time.Delta;
                break;
            default:
                updateVehicleCameraGeneric(0);
                yaw = cameraMode == VehicleCameraMode.PlateTuning ? 180 : 225;
                break;
        }
    }

    public void updateVehiclePlayerCamera_Default() => updateVehicleCameraGeneric(3);

    public void updateVehiclePlayerCamera_Tuning()
    {
        yaw += ShowroomTurn * Time.Delta;
        updateVehicleCameraGeneric(1);
    }

    public void updateVehicleCameraGeneric(float OfsUpY)
    {
        if (!vehCamera) return;
        var (ahead, right, distance) = cameraMode switch
        {
            VehicleCameraMode.RoofTuning => (-1, 0, 2),
            VehicleCameraMode.SpoilerTuning => (-2, 0, 2),
            VehicleCameraMode.PlateTuning => (2, 0, 2),
            VehicleCameraMode.WheelTuning => (1.5f, 0.7f, 2),
            _ => (0f, 0f, 5f),
        };
        var (position, rotation) = Object.DrawnPose;
        var scale = cameraMode == VehicleCameraMode.Default ? Vector3.One : tuningViewScale;
        var pivot = position + Vector3.UnitY * (OfsUpY * scale.Y) + Vector3.Transform(new Vector3(right, 0, ahead) * scale, rotation);
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        var way = Vector3.Transform(new Vector3(-sin, MathF.Sin(pitch * Maths.Radians), -cos), rotation) * (distance * scale.Z);
        vehCamera.Object.Position = Physics.SphereCast(pivot, CameraRadius, way, out var wall, way.Length(), Layers.Default)
            ? pivot + way.Normalized() * wall.Distance + wall.Normal * CameraOffWall
            : pivot + way;
        vehCamera.Object.LookAt(pivot);
    }
}
