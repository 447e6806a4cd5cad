namespace Pellan.Game;

/// <summary>A place for a breakpoint while one looks for what damages a car.</summary>
public static class DebugVehicleDamage
{
    public static void onVehiclePartDamaged(SceneObject part, VehiclePartType type, SceneObject other) { }
}
