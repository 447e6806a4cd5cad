/*
 * Runs the continuous beam of a weapon, one call of runLaserAttack per frame. Each call steers
 * lastTG, a far point that the beam trails after, casts a ray towards it, burns what it meets,
 * then draws the line and repeats the shot effect. Start with bStart true, or the beam swings in
 * from wherever lastTG was left, and end with hideLaserAttack, since the line stays visible until
 * then.
 */
using System.Numerics;

namespace Pellan.Game;

// The beam of weapons that fire without a pause.
public partial class Weapon
{
    const float LaserReach = 1000, LaserLinger = 0.25f, LaserDamageEvery = 0.25f;
    const int LaserDamage = 3;
    const float LaserPulse = 0.1f;          // seconds from one flash and hum to the next

    float timeSinceFireHeldAttempt, laserDamDelayLeft, laserPulseLeft;
    LineRenderer lr;
    Vector3 lastTG;

    /// <summary>One frame of the beam. At its start it points to its target at once, later it follows.</summary>
    public void runLaserAttack(bool bStart)
    {
        if (laserDamDelayLeft > 0) laserDamDelayLeft -= Time.Delta;
        var from = tagBarrel.Position;
        var wanted = from + laserDirection(from) * LaserReach;
        // Closes a share of the gap of ten times the frame time: a fifth at 0.02 s, all of it from
        // 0.1 s.
        lastTG = bStart ? wanted : Maths.MoveTowards(lastTG, wanted, Vector3.Distance(lastTG, wanted) * 10 * Time.Delta);
        var way = (lastTG - from).Normalized();
        var end = from + way * LaserReach;
        if (Physics.Ray(from, way, out var hit, LaserReach, laserHitMask))
        {
            end = hit.Point;
            burn(hit);
        }
        drawLaser(from, end, hit.Collider && hit.Object.GetAbove<MovementControllerTarnwick>());
        pulse();
    }

    public void hideLaserAttack()
    {
        if (lr) lr.Enabled = false;
    }

    Vector3 laserDirection(Vector3 from)
    {
        var ahead = tagBarrel.Forward;
        var enemy = owner && !owner.isPlayer() ? owner.getMyEnemy() : null;
        // Characters other than the player bend the beam three quarters of the way from the
        // barrel's direction to the enemy's head.
        return enemy ? Vector3.Lerp(ahead, (enemy.getHeadPosOrOrigin() - from).Normalized(), 0.75f) : ahead;
    }

    void burn(in Hit hit)
    {
        var target = hit.Object.GetAbove<AITargetBase>();
        // One wait serves all targets, so the beam deals 3 damage at most every 0.25 s, about 12 a
        // second, even when it sweeps over several.
        if (!target || laserDamDelayLeft > 0) return;
        target.onBulletHit(owner, hit.Object, null, LaserDamage);
        laserDamDelayLeft = LaserDamageEvery;
    }

    void pulse()
    {
        laserPulseLeft -= Time.Delta;
        if (laserPulseLeft > 0) return;
        laserPulseLeft = LaserPulse;
        doShotEffect();
    }

    void drawLaser(Vector3 from, Vector3 to, bool endsOnPlayer)
    {
        // Made at the first beam and kept; hiding only switches it off.
        if (!lr)
        {
            lr = Add<LineRenderer>();
            lr.SharedMaterial = laserMaterial;
            lr.Points = [from, to];
            if (laserMaterial) lr.StartColor = laserMaterial.Color;
        }
        lr.EndColor = lr.StartColor.WithAlpha(endsOnPlayer ? 0 : 1);           // right before his eyes it would cover the view
        lr.Enabled = true;
        lr.SetPoint(0, from);
        lr.SetPoint(1, to);
        // The width swings between 0.02 and 0.04.
        lr.StartWidth = lr.EndWidth = 0.03f + 0.01f * MathF.Sin(Time.Now);
    }
}
