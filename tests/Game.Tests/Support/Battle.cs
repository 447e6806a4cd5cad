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

    const float RespawnAfter = 5;

    static readonly Vector3[] goals =
    [
        new(0, 0, 0), new(-20, 0, -20), new(20, 0, -14), new(0, 0, -33), new(-26, 0, 18), new(0, 0, 23), new(-23, 0.1f, -11),
        new(-5, 0.1f, 8), new(7, 0.1f, 8), new(4, 0.1f, 14), new(0, 0.1f, 11), new(-4, 3.3f, 9), new(7, 3.3f, 11),
        new(21, 0.3f, 4.5f), new(21, 3.45f, 4.5f),
    ];

    sealed class Fighter
    {
        public VxThirdPersonAI soldier;
        public SceneObject home;
        public float dead;
    }

    readonly List<Fighter> fighters = [];
    readonly SoldierWatch watch = new(lowestFloor: 0);
    readonly List<(SceneObject leaf, Vector3 hinge)> leaves = World.AllLoaded<Door>().ConvertAll(x => (x.Object, x.Object.Position));

    public List<string> faults => watch.faults;
    public int Shots => fighters.Sum(x => x.soldier.shotsFired);
    public int Deaths => fighters.Sum(x => x.soldier.deaths);
    public float LongestHalt => watch.LongestHalt;
    public long RespawnBytes { get; private set; }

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
        foreach (var fighter in fighters)
        {
            var soldier = fighter.soldier;
            if (!watch.IsWell(soldier) || !soldier.bIsAlive && (fighter.dead += Time.Delta) > RespawnAfter) bringHome(fighter);
            else if (soldier.bIsAlive && (soldier.behs.Count == 0 || soldier.hasAgentReachedTarget() && !soldier.hasAnyAttackBeh()))
                soldier.addInspectBehaviourToTop(goals[Rng.Range(0, goals.Length)]);
        }
    }

    void enlist(string template, Vector3 at, float yaw)
    {
        var home = new SceneObject("Home") { Position = at, Rotation = Maths.Euler(0, yaw, 0) };
        var o = Templates.Get(template).Clone(at, home.Rotation);
        o.SetActive(true);
        fighters.Add(new() { soldier = o.Get<VxThirdPersonAI>(), home = home });
    }

    void bringHome(Fighter fighter)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        fighter.soldier.respawnAtSpawn(fighter.home);
        RespawnBytes += GC.GetAllocatedBytesForCurrentThread() - before;
        fighter.dead = 0;
    }
}
