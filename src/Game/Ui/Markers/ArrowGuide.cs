using System.Numerics;

namespace Pellan.Game;

/// <summary>Turns the arrow at the top to where the way to a place bends next, and tells how long the whole way is.</summary>
public class ArrowGuide : Component
{
    /// <summary>Metres: from so near a bend it points to the next.</summary>
    const float RoundsBends = 0.4f;

    /// <summary>Metres from the end of a way to what he can reach from there, on a table or a wall.</summary>
    const float Reach = 2.5f;

    /// <summary>And from so near he sees a vehicle. It is a hole in the mesh, so the way would lead him round it.</summary>
    const float SeesVehicle = 5;

    readonly NavPath way = new();

    /// <summary>Call it several times a second. A driver, and whoever cannot walk there, is shown the place itself.</summary>
    [Operation]
    public void leadTo(SceneObject place)
    {
        var player = MovementControllerTarnwick.Singleton;
        Vector3 from = player.Object.Position, to = place.Position;
        bool sees = player.curVeh || place.Get<BaseVehicle>() && Vector3.Distance(from, to) < SeesVehicle;
        bool leads = !sees && Navigation.FindPath(from, to, way) && Vector3.Distance(way.Corners[^1], to) < Reach;
        UITargetArrow.autoDisplayDistance = !leads;
        UITargetArrow.setArrowTarget(leads ? nextBend(from) ?? to : to);
        if (leads) UITargetArrow.setDesc($"{(int)way.Length}m");
    }

    public override void OnDisable() => UITargetArrow.autoDisplayDistance = true;

    /// <summary>Null where the way leads straight to its end.</summary>
    Vector3? nextBend(Vector3 from)
    {
        foreach (var bend in way.Corners[1..^1])
            if ((bend - from).Flat().Length() > RoundsBends) return bend;
        return null;
    }
}
