/*
 * Chooses between shelling, waiting and driving for a second at a time, so that each call of Act
 * looks again for a target. On foot, or when told to get out, he leaves it to the base class.
 */
using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Iron: he drives up the road until he sees what the arrow points at, and shells it standing still.</summary>
public class TestStory9 : TestStory
{
    const float ShellsWithin = 45;          // metres

    static readonly string[] targets = ["Barricade", "LowerNest", "UpperNest", "Enemy"];
    /// <summary>
    /// Z must rise from point to point, since Act drops those behind him by Z alone: at Z -30 the
    /// point at -29 is too near, and he heads for -11.
    /// </summary>
    static readonly Vector3[] road =
        [new(13, 0, -74), new(6, 0, -55), new(6, 0, -29), new(-6, 0, -11), new(-6, 0, 13), new(6, 0, 29), new(6, 0, 55), new(-6, 0, 71),
        new(-6, 0, 92)];

    protected override void Act()
    {
        string goal = Goal;
        bool Changed() => IsFilm || Goal != goal;
        if (!Player.curVeh || goal.StartsWith("Get out")) base.Act();
        else if (TargetInSight() is var target && target) Tester.Shell(target, Changed, 1);
        else if (goal.StartsWith("Destroy their tank") || IsAmongEnemies()) Tester.WaitUntil(Changed, 1);
        else Tester.Drive(road.Where(x => x.Z > Player.Object.Position.Z + 3).DefaultIfEmpty(road[^1]), seconds: 1, until: Changed);
    }

    static bool IsAmongEnemies() => Goal.StartsWith("Beat back") && Gunner.NearestEnemy() != null;

    /// <summary>
    /// The first name that passes wins, not the nearest.
    /// </summary>
    static SceneObject TargetInSight() => targets.Select(World.Find).FirstOrDefault(x =>
        x && Vector3.Distance(x.Position, UITargetArrow.target) < 3 && Vector3.Distance(x.Position, Player.Object.Position) < ShellsWithin
        && Gunner.Reaches(x.Position));
}
