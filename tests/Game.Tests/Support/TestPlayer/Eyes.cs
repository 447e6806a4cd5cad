using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>What the test player notices: what is on his screen and not behind something, and enemies who give themselves away.</summary>
static class Eyes
{
    /// <summary>Within so many metres an enemy is felt.</summary>
    const float ArmsLength = 3;

    static readonly int walls = Layers.Mask("Default", "ArenaGround", "Vehicle");

    static MovementControllerTarnwick Player => MovementControllerTarnwick.Singleton;

    static Camera View => Player.curVeh ? Player.vehicleCamera : Player.mainCamera;

    public static Vector3 Position => View.Object.Position;
    public static Vector3 Ahead => View.Object.Forward;

    public static bool IsOnScreen(Vector3 point) =>
        View.ToView(point) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 and var depth } && depth < Player.getZFar();

    /// <summary>Whether nothing but the thing itself is between him and a point of it.</summary>
    public static bool IsInTheOpen(Vector3 point, SceneObject thing) =>
        !Physics.Line(Position, point, out var hit, walls) || hit.Object.IsBelow(thing);

    public static bool IsEnemy(AITargetBase other) =>
        other && other != Player && other.bIsAlive && other.Object.Active && TeamRelations.isEnemy(Player.team, other.team);

    /// <summary>His crosshair is green: a comrade is in the way.</summary>
    public static bool IsOnComrade => DynamicCrosshairController.getLastCrosshairTarget() is var other
        && other && other.bIsAlive && TeamRelations.isFriendly(Player.team, other);

    /// <summary>The chest, or the head when only that shows. Null when he neither sees nor hears this enemy in the open.</summary>
    public static Vector3? Notice(AITargetBase enemy)
    {
        if (!IsEnemy(enemy)) return null;
        Vector3 chest = enemy.getChestPosOrSpineOrOrigin(), head = enemy.getHeadPosOrOrigin();
        var weapon = enemy.getWeapon();
        bool heard = weapon && weapon.delayTilNextShot > 0 || Vector3.Distance(chest, Position) < ArmsLength;
        if (!heard && !IsOnScreen(chest)) return null;
        if (enemy.isZombie() && IsInTheOpen(head, enemy.Object)) return head + enemy.tag_head.Up * 0.1f;        // nothing else stops him
        return IsInTheOpen(chest, enemy.Object) ? chest : IsInTheOpen(head, enemy.Object) ? head : null;
    }

    public static AITargetBase NearestEnemy()
    {
        var (nearest, least) = (default(AITargetBase), float.MaxValue);
        foreach (var other in AITargetBase.ai_targets)
        {
            float distance = Vector3.Distance(other.Object.Position, Position);
            if (distance < least && Notice(other) != null) (nearest, least) = (other, distance);
        }
        return nearest;
    }
}
