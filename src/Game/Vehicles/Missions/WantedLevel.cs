/*
 * Keeps the player's wanted level and the count of officers killed, both static and so shared by
 * the whole game. Reports of shots, hits and kills raise the level, and only resetWantedLevel
 * brings it down here. Changes go through setWantedLevel, which also updates the stars and makes
 * police and military hostile above 0 and neutral at 0.
 */
namespace Pellan.Game;

/// <summary>How badly the police want the player, from 0 to 5. Only the town's editions have it; in the others it stays 0.</summary>
public static class WantedLevel
{
    /// <summary>By level: how many officers must die until it rises.</summary>
    static readonly int[] killsToRise = [1, 1, 4, 6, 9];

    public static int wantedLevel, killedPoliceWithCurrentLevel;

    public static bool isGameUsingWantedLevelSystem() => CurrentProjectName.isTownEdition();

    public static int getWantedLevel() => wantedLevel;
    /// <summary>
    /// At least 1, so a police car may be about even at level 0.
    /// </summary>
    public static int getMaxActivePoliceCarsForCurrentLevel() => Math.Clamp(wantedLevel, 1, 5);
    public static int countActivePoliceCars() => CarAI.countActivePoliceCars();
    public static bool canSpawnNextPoliceCar() =>
        isGameUsingWantedLevelSystem() && countActivePoliceCars() < getMaxActivePoliceCarsForCurrentLevel();

    public static void setWantedLevel(int wi)
    {
        if (!isGameUsingWantedLevelSystem()) return;
        wantedLevel = wi;
        UIStars.showLevelSafe(wi);
        setPlayerPoliceRelation(wi > 0);
    }

    /// <summary>
    /// Only ever raises, so a lesser offence cannot lower the level. The count of kills is left
    /// alone.
    /// </summary>
    public static void setWantedLevelIfLower(int v)
    {
        if (wantedLevel < v) setWantedLevel(v);
    }

    public static void resetWantedLevel()
    {
        if (!isGameUsingWantedLevelSystem()) return;
        killedPoliceWithCurrentLevel = 0;
        setWantedLevel(0);
    }

    public static void setPlayerPoliceRelation(bool enemy)
    {
        foreach (var team in (ReadOnlySpan<AI_Team>)[AI_Team.Military, AI_Team.Police])
            TeamRelations.setRelation(team, AI_Team.Player, enemy ? TeamRelation.Enemy : TeamRelation.Neutral);
    }

    public static void onPlayerShotSeenByPolice(VxThirdPersonAI ai, AITargetBase src, SceneObject where, SoundEventType type)
    {
        if (!CurrentProjectName.toleratesShots() && !VehicleMissionsController.isPlayerAuthorizedToShootInOpenSpaceSafe())
            setWantedLevelIfLower(1);
    }

    public static void onPlayerShotHitPolice(VxThirdPersonAI self, AITargetBase attacker, DamageType dt) => setWantedLevelIfLower(2);

    public static void onPlayerKilledPolice(VxThirdPersonAI self, AITargetBase attacker, DamageType dt)
    {
        // At level 5 the table has no further entry.
        if (!isGameUsingWantedLevelSystem() || wantedLevel >= killsToRise.Length) return;
        // By kills alone: the first gives level 1 and the second level 2, with the count still at
        // 2. The fourth meets the 4 for level 3, and the count starts again at 0. Six more give
        // level 4, and nine more level 5.
        if (++killedPoliceWithCurrentLevel < killsToRise[wantedLevel]) return;
        if (wantedLevel >= 2) killedPoliceWithCurrentLevel = 0;         // the first two count towards the third star
        setWantedLevel(wantedLevel + 1);
    }
}
