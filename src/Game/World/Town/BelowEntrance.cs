using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Puts an interior under its door in the town, wherever the map has that. So the streets above stay as near as they were and keep
/// their cars and people, and who walks in or out goes on the way he faces.
/// </summary>
[Needs<Interior>]
public class BelowEntrance : Component
{
    const float Depth = 55;                 // metres: who flees indoors looks for a place up to 50 m away

    public override void OnCreate()
    {
        var exit = Object.GetBelow<TriggerInteriorEntrance>(inactive: false);
        var entrance = exit ? TriggerInteriorEntrance.findEntrance(exit.targetInterior) : null;
        if (!entrance) return;
        Object.Rotation = entrance.Object.Rotation * Maths.Euler(0, 180, 0);
        Object.Position += entrance.Object.Position - Vector3.UnitY * Depth - exit.Object.Position;
    }
}
