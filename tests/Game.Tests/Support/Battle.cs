using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>
/// Two teams that fight in the depot without end, and somebody who watches for soldiers that are stuck or lost.
/// The dead come back, and whoever has nothing to do is sent somewhere. The bench uses it too.
/// </summary>
public sealed class Battle
{
    /// <summary>The depot with nobody in it. The player stands on the roof, where he is near to all and in nobody's way.</summary>
    public const string Scene = """
        objects:
        - {template: MapBase, set: {MapDef.forcedGameMode: CustomScriptableMode}}
        - template: Depot
        - {name: Start, position: [-3, 8, 10], components: [Spawn]}
        """;

    const float StuckAfter = 20, RespawnAfter = 5, OneSpot = 1;

    static readonly Vector3[] goals =
    [
        new(0, 0, 0), new(-20, 0, -20), new(20, 0, -14), new(0, 0, -33), new(-26, 0, 18), new(0, 0, 23), new(-23, 0.1f, -11),
        new(-5, 0.1f, 8), new(7, 0.1f, 8), new(4, 0.1f, 14), new(0, 0.1f, 11), new(-4, 3.3f, 9), new(7, 3.3f, 11),
        new(21, 0.3f, 4.5f), new(21, 3.45f, 4.5f),
    ];

    sealed class Watch
    {
        public VxThirdPersonAI soldier;
        public SceneObject home;
        public Vector3 spot;
        public float onSpot, dead;
    }

    readonly List<Watch> watches = [];
    readonly List<(SceneObject leaf, Vector3 hinge)> leaves = World.AllLoaded<Door>().ConvertAll(x => (x.Object, x.Object.Position));

    public readonly List<string> faults = [];

    public int Shots => watches.Sum(x => x.soldier.shotsFired);
    public int Deaths => watches.Sum(x => x.soldier.deaths);
    /// <summary>Seconds that anybody with a goal has spent on one spot.</summary>
    public float LongestHalt { get; private set; }

    public Battle(int aSide)
    {
        MovementControllerTarnwick.Singleton.bNoTarget = true;
        for (int i = 0; i < aSide; i++)
        {
            enlist("SoldierAttacker", new(-13 + 2 * i, 0, -26), 0);
            enlist("SoldierDefender", new(-13 + 2 * i, 0, 26.5f), 180);
        }
    }

    /// <summary>After each frame.</summary>
    public void Look()
    {
        if (leaves.RemoveAll(static x => Vector3.Distance(x.leaf.Position, x.hinge) > 0.5f) > 0) faults.Add("a door left its hinge");
        foreach (var watch in watches)
        {
            var soldier = watch.soldier;
            if (soldier.getChestPosOrOrigin().Y < -0.5f) report(watch, "fell through the floor");
            else if (!soldier.bIsAlive)
            {
                if ((watch.dead += Time.Delta) > RespawnAfter) bringHome(watch);
            }
            else if (soldier.nma.Enabled && !soldier.nma.OnMesh) report(watch, "left the mesh");
            else followSteps(watch);
        }
    }

    void enlist(string template, Vector3 at, float yaw)
    {
        var home = new SceneObject("Home") { Position = at, Rotation = Maths.Euler(0, yaw, 0) };
        var o = Templates.Get(template).Clone(at, home.Rotation);
        o.SetActive(true);
        watches.Add(new() { soldier = o.Get<VxThirdPersonAI>(), home = home });
    }

    void followSteps(Watch watch)
    {
        var soldier = watch.soldier;
        bool arrived = soldier.hasAgentReachedTarget();
        if (soldier.behs.Count == 0 || arrived && !soldier.hasAnyAttackBeh())
            soldier.addInspectBehaviourToTop(goals[Rng.Range(0, goals.Length)]);
        bool wantsToMove = !soldier.nma.Enabled || !soldier.nma.Stopped && !arrived;
        if (!wantsToMove || Vector3.Distance(soldier.Object.Position, watch.spot) > OneSpot)
            (watch.spot, watch.onSpot) = (soldier.Object.Position, 0);
        LongestHalt = Math.Max(LongestHalt, watch.onSpot += Time.Delta);
        if (watch.onSpot > StuckAfter) report(watch, "is stuck");
    }

    void report(Watch watch, string fault)
    {
        var soldier = watch.soldier;
        faults.Add($"{Time.Now:0} s: one {fault} at {soldier.Object.Position}: {soldier.getTopBeh()}, {soldier._ragdoll._state}");
        bringHome(watch);
    }

    static void bringHome(Watch watch)
    {
        watch.soldier.respawnAtSpawn(watch.home);
        watch.onSpot = watch.dead = 0;
    }
}
