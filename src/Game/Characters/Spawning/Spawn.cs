using System.Numerics;

namespace Pellan.Game;

/// <summary>A place where somebody of a certain kind enters the map. All points are kept in a table by type.</summary>
public class Spawn : Component
{
    // A list and not a dictionary: whoever takes any point gets the type that registered first.
    static readonly List<(SpawnType type, List<Spawn> points)> spawns = [];

    public SpawnType spawnType;
    /// <summary>Where those who start here wander to.</summary>
    public SceneObject preferredGoToTarget;

    public override void OnCreate()
    {
        var box = Get<BoxCollider>();
        if (box) box.Trigger = true;
        var list = getSpawnsByType(spawnType);
        if (list == null) spawns.Add((spawnType, list = []));
        list.Add(this);
    }

    public override void OnDestroy() => getSpawnsByType(spawnType)?.Remove(this);

    /// <summary>Null when no point of this type ever registered.</summary>
    public static List<Spawn> getSpawnsByType(SpawnType st)
    {
        foreach (var (type, points) in spawns)
            if (type == st) return points;
        return null;
    }

    /// <summary>DefaultSpawn for a team without points of its own.</summary>
    public static SpawnType typeOf(AI_Team team) => team switch
    {
        AI_Team.Deathmatch => SpawnType.DeathMatch,
        AI_Team.Attackers => SpawnType.AttackerSpawn,
        AI_Team.Defenders => SpawnType.DefenderSpawn,
        _ => SpawnType.DefaultSpawn,
    };

    public static List<Spawn> getSpawnsByType(AI_Team t) => tryGetType(t, out var type) ? getSpawnsByType(type) : null;

    public static Spawn getRandomSpawnOfType(SpawnType st) => Rng.Pick(getSpawnsByType(st));

    public static Spawn getRandomSpawnOfType(AI_Team t)
    {
        if (tryGetType(t, out var type)) return getRandomSpawnOfType(type);
        Log.Error($"todo - {t}");
        return null;
    }

    public static Spawn getRandomAnySpawn()
    {
        foreach (var (_, points) in spawns)
            if (points.Count > 0) return Rng.Pick(points);
        return null;
    }

    /// <summary>The point farthest away, beyond a smallest distance. Among equals a random one.</summary>
    public static Spawn findFarthestSpawnOfType(Vector3 playerPos, SpawnType type, float minDist, List<Spawn> excluded)
    {
        var points = getSpawnsByType(type);
        if (points == null) return null;
        Spawn best = null;
        float bestSquare = minDist * minDist;
        foreach (var point in points.FromAnywhere())
        {
            float square = Vector3.DistanceSquared(point.Object.Position, playerPos);
            if (square <= bestSquare || excluded != null && excluded.Contains(point)) continue;
            (best, bestSquare) = (point, square);
        }
        return best;
    }

    public static bool isAnySpawnFromTeamInRange(Vector3 pp, AI_Team team, float d)
    {
        if (getSpawnsByType(team) is not { } points) return false;
        foreach (var point in points)
            if (Vector3.DistanceSquared(point.Object.Position, pp) < d * d) return true;
        return false;
    }

    /// <summary>Whether somebody who appears here now would stand within the player.</summary>
    public bool isTakenByPlayer()
    {
        var way = MovementControllerTarnwick.getPositionSafe() - Object.Position;
        return way.Flat().Length() < 1 && MathF.Abs(way.Y) < 2;
    }

    public Vector3 getTransform_DroppedToFloor() =>
        Physics.Ray(Object.Position, -Vector3.UnitY, out var floor, 1000, Layers.Default) ? floor.Point : Object.Position;

    /// <summary>What the level wants to do with the player who has just appeared here.</summary>
    public void executePostSpawnCommands(MovementControllerTarnwick p)
    {
        foreach (var command in Object.GetAllBelow<PlayerSpawnCommand>(inactive: false)) command.executeCommand(p);
        if (PostSpawnController.Singleton) PostSpawnController.Singleton.postProcessPlayerSpawn(this, p);
    }

    [EditorAction] public void fDebugListAvailableHumanModels() => AssetRefVxAI.printList();

    public static void debug_checkSpawnsConsistenty()
    {
        foreach (var (type, points) in spawns)
            foreach (var point in points)
                if (point.spawnType != type) Log.Error("debug_checkSpawnsConsistenty - bad spawn found");
    }

    static bool tryGetType(AI_Team t, out SpawnType type) => (type = typeOf(t)) != SpawnType.DefaultSpawn;
}

public class AttackerSpawn : Spawn
{
    public override void OnCreate()
    {
        spawnType = SpawnType.AttackerSpawn;
        base.OnCreate();
    }
}

public class DefenderSpawn : Spawn
{
    public override void OnCreate()
    {
        spawnType = SpawnType.DefenderSpawn;
        base.OnCreate();
    }
}
