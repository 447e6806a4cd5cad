using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Whether a bullet that has reached somebody really hits. Far shots are rare hits, and a new target is hard to hit at first.
/// </summary>
public static class AccuracySimulation
{
    const int Least = 5;

    public static bool shouldHit(AITargetBase target, AITargetBase attacker)
    {
        if (!attacker) return true;             // it died while the bullet flew
        int chance = target.isPlayer() && target.isCrouched() ? 80 : 100;
        chance = Math.Max(Least, chance - 2 * (int)Vector3.Distance(target.Object.Position, attacker.getHeadPosOrOrigin()));
        if (attacker.timeSinceEnemyChange < 2) chance /= 4;
        else if (attacker.timeSinceEnemyChange < 5) chance /= 3;
        return Rng.Range(0, 100) <= chance;
    }
}
