/*
 * Clones a projectile template, switches the clone on and gives it damage, owner and speed. The
 * two public overloads only settle where it starts and which way it faces, then leave the rest to
 * launch. Both return null without a template, the second also without a muzzle.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Sends bullets and other projectiles on their way.</summary>
public static class WeaponShared
{
    public static SceneObject spawnProjectile(Ray ray, SceneObject template, AITargetBase owner, float speed, int damage) =>
        template ? launch(template, ray.Origin, Maths.LookRotation(ray.Direction), owner, speed, damage) : null;

    /// <summary>From a muzzle. Characters shoot exactly at the head of their enemy: whether they hit is decided there.</summary>
    public static SceneObject spawnProjectile(SceneObject spawnPoint, SceneObject template, AITargetBase owner, float speed, int damage)
    {
        if (!spawnPoint || !template) return null;
        var from = spawnPoint.Position;
        var enemy = owner && !owner.isPlayer() ? owner.getMyEnemy() : null;
        // The player's shots, and those without an owner or an enemy, go where the muzzle points.
        var rotation = enemy ? Maths.LookRotation(enemy.getHeadPosOrOrigin() - from) : spawnPoint.Rotation;
        return launch(template, from, rotation, owner, speed, damage);
    }

    static SceneObject launch(SceneObject template, Vector3 from, Quaternion rotation, AITargetBase owner, float speed, int damage)
    {
        var made = template.Clone(from, rotation);
        made.SetActive(true);
        var bullet = made.Get<BulletScript>();
        if (bullet) bullet.damage = damage;
        if (owner)
        {
            owner.linkBulletToOwner(made);
            if (owner is MovementControllerTarnwick player) AISoundEvents.onPlayerShoot(player, made);
        }
        var body = made.Get<Body>();
        // The speed acts along the clone's own forward, so the rotation passed in decides the
        // course.
        if (body) body.Velocity = made.Forward * speed;
        return made;
    }
}
