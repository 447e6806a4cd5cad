using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Shots are heard by everybody of another team who is near enough to the shooter, the dead included:
/// they know what to make of it.
/// </summary>
public static class AISoundEvents
{
    public static void onPlayerShoot(MovementControllerTarnwick pm, SceneObject bullet) =>
        tellOthers(pm, bullet, SoundEventType.PlayerShotHisGun);

    public static void onAIShoot(AITargetBase shooter, AITargetBase desiredTarget, Weapon w) =>
        tellOthers(shooter, shooter.Object, SoundEventType.AIShotHisGun);

    static void tellOthers(AITargetBase source, SceneObject where, SoundEventType type)
    {
        var from = source.Object.Position;
        float far = MapWeatherController.getZFarSafe_SQUARE();
        for (int i = 0; i < AITargetBase.ai_targets.Count; i++)
        {
            var x = AITargetBase.ai_targets[i];
            if (x.team != source.team && Vector3.DistanceSquared(x.Object.Position, from) <= far) x.onSoundEvent(source, where, type);
        }
    }
}
