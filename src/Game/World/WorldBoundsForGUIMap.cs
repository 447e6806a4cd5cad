using System.Numerics;

namespace Pellan.Game;

/// <summary>The part of the world that the world map shows.</summary>
[Needs<Collider>]
public class WorldBoundsForGUIMap : Published<WorldBoundsForGUIMap>
{
    Collider col;

    public override void OnCreate()
    {
        base.OnCreate();
        col = Get<Collider>();
    }

    /// <summary>0 to 1 from the upper left corner of the map.</summary>
    public void determineFrac(Vector3 p, out float x, out float z)
    {
        var (min, size) = (col.Bounds.Min, col.Bounds.Size);
        x = (p.X - min.X) / size.X;
        z = 1 - (p.Z - min.Z) / size.Z;
    }

    public void determinePlayerFrac(out float x, out float z) => determineFrac(MovementControllerTarnwick.getPositionSafe(), out x, out z);
}
