/*
 * Counts every shot as a hit, whoever fires at whom.
 */
namespace Pellan.Game;

public static class AccuracySimulation
{
    public static bool shouldHit(AITargetBase target, AITargetBase attacker) => true;
}
