/*
 * Counts down to the next attempt, clears the dead from its list and then tries to put one zombie
 * on a circle around the player. The list spawned holds those that count towards the limit, and
 * killedZombies, raised in buryTheDead, shortens the waits. tryToSpawnAt finds the ground, checks
 * the place and alerts the new zombie to the player.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Keeps up to four zombies coming at the player from where the fog ends, the sooner the more he has killed.</summary>
public class FogZombieSpawner : Component
{
    const int MostAtOnce = 4;
    const float Distance = 20, CorpseSeconds = 10, RetrySeconds = 0.25f;
    const float RayHeight = 1000;

    /// <summary>The templates that are drawn from.</summary>
    public List<VxThirdPersonAI> pfb_simpleZombies = [];
    /// <summary>Seconds.</summary>
    public float timeUntilNextSpawn = 5;

    [NotStored] public int killedZombies;
    [NotStored] public readonly List<VxThirdPersonAI> spawned = [];

    public override void OnFrame()
    {
        // The pause is tested first, so the countdown stands still during it.
        if (PauseState.bPaused || (timeUntilNextSpawn -= Time.Delta) > 0) return;
        buryTheDead();
        if (spawned.Count < MostAtOnce && !MapDef.bGameReady) return;
        var player = MovementControllerTarnwick.Singleton;
        if (spawned.Count >= MostAtOnce || !player)
        {
            timeUntilNextSpawn = RetrySeconds;
            return;
        }
        // With no kills the wait is 10 to 20 seconds, with five it is 5 to 10, and from ten kills
        // on it stays at half a second to one second.
        float pause = Math.Max(20 - 2 * killedZombies, 1);
        // Set before the attempt, whose result is ignored: a rejected place costs a full wait.
        timeUntilNextSpawn = Rng.Range(pause / 2, pause);
        var (sin, cos) = MathF.SinCos(Rng.Range(0, 360) * Maths.Radians);
        tryToSpawnAt(player.Object.Position + new Vector3(sin, 0, cos) * Distance, getRandomPfb(pfb_simpleZombies), player.Object.Position);
    }

    public static VxThirdPersonAI getRandomPfb(List<VxThirdPersonAI> l) => Rng.Pick(l);

    /// <summary>On the ground below or above a point, unless a tree stands there or no way leads to the player.</summary>
    public bool tryToSpawnAt(Vector3 v, VxThirdPersonAI pfb, Vector3 player)
    {
        // The ray starts 1000 above the point and is twice that long, so it finds ground up to
        // 1000 below it as well.
        var above = v + Vector3.UnitY * RayHeight;
        if (!pfb || !Physics.Ray(above, -Vector3.UnitY, out var ground, 2 * RayHeight, Layers.Default)) return false;
        if (!NavDistanceUtil.IsNavReachable(player, ground.Point, 255) || ground.Object.Name.Contains("baum")) return false;
        var made = pfb.Object.Clone(ground.Point, Maths.Euler(0, Rng.Range(0f, 360f), 0), Object);
        made.SetActive(true);
        var zombie = made.Get<VxThirdPersonAI>();
        zombie.setPosition(ground.Point, false);
        zombie.alertAboutPlayer();
        spawned.Add(zombie);
        return true;
    }

    void buryTheDead()
    {
        // Runs backwards, so that RemoveAt does not shift entries still to be visited.
        for (int i = spawned.Count - 1; i >= 0; i--)
        {
            var zombie = spawned[i];
            if (zombie && zombie.bIsAlive) continue;
            spawned.RemoveAt(i);
            // A zombie whose object is already gone frees his slot but does not count as a kill. A
            // corpse frees it at once, though it lies there for CorpseSeconds more.
            if (!zombie) continue;
            killedZombies++;
            Destroy(zombie.Object, CorpseSeconds);
        }
    }
}
