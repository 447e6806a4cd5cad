using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Lays and fires the gun of the test player's tank.</summary>
sealed class Gunner(Controls controls)
{
    /// <summary>Metres: he looks for targets so far, and a shell that bursts so near to one will do.</summary>
    const float Range = 70, Blast = 6;

    /// <summary>Degrees: the view cannot be made to look further down.</summary>
    const float SteepestPitch = 60;

    static Tank Tank => (Tank)MovementControllerTarnwick.Singleton.curVeh;

    /// <summary>The view turns round this point, so the crosshair is on whatever lies behind it.</summary>
    static Vector3 Pivot => Tank.Object.Position + Vector3.UnitY * 3;

    /// <summary>The feet of the nearest enemy whom a shell would reach: it flies through people.</summary>
    public static Vector3? NearestEnemy()
    {
        var (nearest, least) = (default(Vector3?), Range);
        foreach (var other in AITargetBase.ai_targets)
        {
            float distance = Vector3.Distance(other.Object.Position, Tank.Object.Position);
            if (distance < least && Eyes.IsEnemy(other) && Reaches(other.Object.Position))
                (nearest, least) = (other.Object.Position, distance);
        }
        return nearest;
    }

    public static bool Reaches(Vector3 point) => Reaches(Tank.tag_gun.Position, point) && Reaches(Pivot, point);

    /// <summary>One frame of bringing the crosshair onto a point. He fires when the turret has followed.</summary>
    public void Attack(Vector3 point)
    {
        var way = point - Pivot;
        if (Tank.pitch > SteepestPitch) way = way.Flat() + Vector3.UnitY * Math.Max(way.Y, way.Flat().Length() * -0.8f);
        float off = controls.TurnTo(way);
        if (off < 2 && MathF.Abs(Tank.lastTurretYawDelta) < 4 && Tank.reloadTimeLeft <= 0) controls.Tap("MouseLeft");
    }

    static bool Reaches(Vector3 from, Vector3 point) =>
        !Physics.Line(from, point + Vector3.UnitY * 0.5f, out var hit, Layers.Default) || Vector3.Distance(hit.Point, point) < Blast;
}
