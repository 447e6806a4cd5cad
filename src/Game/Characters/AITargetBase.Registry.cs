/*
 * Holds the one list of combatants, and counts, searches, sorts and changes them through it. The
 * dead stay in the list, so methods that care test bIsAlive themselves. The counts share one
 * private loop and differ only in their test. Methods that act on everybody choose their loop by
 * what may happen to the list meanwhile.
 */
using System.Numerics;

namespace Pellan.Game;

// The list of all combatants, and what the game asks of it.
public abstract partial class AITargetBase
{
    /// <summary>Everybody from creation to destruction, the dead included, in order of creation.</summary>
    public static readonly List<AITargetBase> ai_targets = [];

    /// <summary>
    /// Nearest first. It compares stored values, so sortValue must be filled just before the sort.
    /// </summary>
    static readonly Comparison<AITargetBase> bySortValue = static (a, b) => a.sortValue.CompareTo(b.sortValue);

    /// <summary>
    /// Goes by isAround, whereas the team counts go by bIsAlive, so their sum may differ from this.
    /// </summary>
    public static int countAlive() => count(static (x, _) => x.isAround);
    public static int countDead() => count(static (x, _) => x.Object.Active && !x.bIsAlive);
    public static int countTeam(AI_Team t) => count(static (x, t) => x.team == t, t);
    public static int countTeamAlive(AI_Team t) => count(static (x, t) => x.team == t && x.bIsAlive, t);
    public static int countTeamDead(AI_Team t) => count(static (x, t) => x.team == t && !x.bIsAlive, t);
    public static int countNotTeamAlive(AI_Team t) => count(static (x, t) => x.team != t && x.bIsAlive, t);
    public static int countNotTeamDead(AI_Team t) => count(static (x, t) => x.team != t && !x.bIsAlive, t);

    /// <summary>
    /// Compares squares, which spares the root. The border counts: 3 m along x and 4 m along z lie
    /// within a radius of 5, as 25 &lt;= 25.
    /// </summary>
    public static List<AITargetBase> getAliveInRadius(Vector3 v, float rad) =>
        ai_targets.FindAll(x => x.bIsAlive && Vector3.DistanceSquared(x.Object.Position, v) <= rad * rad);

    public static List<AITargetBase> getAllInRadius(Vector3 v, float rad) =>
        ai_targets.FindAll(x => Vector3.DistanceSquared(x.Object.Position, v) <= rad * rad);

    /// <summary>A few random tries, then the next one alive from a random place on.</summary>
    public static AITargetBase getRandomAliveAI()
    {
        // As many draws as there are entries. With 1 alive among 10, even draws all miss about 35
        // times in 100, hence the pass below.
        for (int i = 0; i < ai_targets.Count; i++)
        {
            var drawn = Rng.Pick(ai_targets);
            if (drawn.bIsAlive) return drawn;
        }
        foreach (var next in ai_targets.FromAnywhere())
            if (next.bIsAlive) return next;
        // Also the answer for an empty list, as neither loop runs then.
        return null;
    }

    public static void sortByDistanceTo(List<AITargetBase> all, Vector3 position)
    {
        // Distances are worked out once each, not at every comparison. The field belongs to the
        // combatant, so sorting another list overwrites it.
        foreach (var x in all) x.sortValue = Vector3.DistanceSquared(x.Object.Position, position);
        all.Sort(bySortValue);
    }

    public static void killAllExcept(AI_Team t)
    {
        // An index, because foreach would throw if the damage changed the list. Count is read anew
        // each round, so those added meanwhile are reached too.
        for (int i = 0; i < ai_targets.Count; i++)
            if (ai_targets[i] && ai_targets[i].team != t) ai_targets[i].applyDamage(10000, null, null, DamageType.Explosion);
    }

    public static void killAllExceptPlayer()
    {
        for (int i = 0; i < ai_targets.Count; i++)
            if (ai_targets[i] && !ai_targets[i].isPlayer()) ai_targets[i].applyDamage(10000, null, null, DamageType.Explosion);
    }

    public static void removeDeadBodiesExcept(AI_Team t)
    {
        foreach (var x in ai_targets)
            if (!x.bIsAlive && x.team != t) Destroy(x.Object);
    }

    public static void removeDeadBodies()
    {
        // Destroy must leave the list as it is until the loop ends, or foreach throws. The
        // player's body stays.
        foreach (var x in ai_targets)
            if (!x.bIsAlive && !x.isPlayer()) Destroy(x.Object);
    }

    public static void removeAllAIs()
    {
        // Backwards, as RemoveAt moves later entries down and a forward loop would skip one.
        for (int i = ai_targets.Count - 1; i >= 0; i--)
        {
            var x = ai_targets[i];
            if (x.isPlayer()) continue;
            // Out of the list at once, so that counts no longer see it while it is being switched
            // off and destroyed.
            ai_targets.RemoveAt(i);
            x.Enabled = false;
            x.Object.SetActive(false);
            Destroy(x.Object);
        }
    }

    public static void stopAllAttackingPlayer(AI_Team from_team)
    {
        foreach (var x in ai_targets)
            if (x && x.team == from_team) x.stopAttackingPlayer();
    }

    public static void wakeNearbyStatues(Vector3 position, float distance)
    {
        // Strictly nearer, unlike the radius searches: a distance of 0 wakes nobody.
        foreach (var x in ai_targets)
            if (x && Vector3.DistanceSquared(x.Object.Position, position) < distance * distance) x.wakeStatue();
    }

    public static void disableAllAIsForScreenshot()
    {
        foreach (var x in ai_targets)
            if (!x.isPlayer()) x.disableForScreenshot();
    }

    public static bool isPlayerSafe(AITargetBase t) => t && t.isPlayer();
    public static string getNameSafe(AITargetBase a) => a ? a.Object.Name : "NULL";

    public static void printGlobalAIStats()
    {
        int alive = countAlive();
        // Dead here means all who are not around, inactive ones included, which countDead leaves
        // out.
        Log.Info($"Total: {ai_targets.Count} , alive: {alive}, dead {ai_targets.Count - alive}");
        for (var t = AI_Team.Player; t < AI_Team.MaxNormalTeams; t++) printTeamCountIfNonZero(t);
    }

    public static void printTeamCountIfNonZero(AI_Team t)
    {
        int alive = countTeamAlive(t), dead = countTeamDead(t);
        if (alive != 0 || dead != 0) Log.Info($"Team: {t} has {alive} alive and {dead}dead");
    }

    /// <summary>
    /// The team is handed to the test as an argument, so the static lambdas capture nothing and
    /// need no new object per call. Tests without a team ignore the 0.
    /// </summary>
    static int count(Func<AITargetBase, AI_Team, bool> test, AI_Team team = 0)
    {
        int found = 0;
        foreach (var x in ai_targets)
            if (test(x, team)) found++;
        return found;
    }
}
