/*
 * Drives a tank along a fixed route and shoots enemies until the mission is complete. Each pass of
 * the loop picks the nearest enemy in sight, steers for the next route point, aims if there is an
 * enemy, and lets 0.02 seconds go by. Which keys are down is kept in Input, so hold posts an event
 * only on a change.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The mission with the tank, played by keys and mouse.</summary>
public class TankAttackTests : SoldierTest
{
    static readonly Vector3[] route = [new(0, 0, -50), new(0, 0, 2), new(0, 0, 22), new(0, 0, 57)];
    static readonly int walls = Layers.Mask("Default");

    [Fact]
    public void The_tank_drives_up_to_the_mast_and_wins()
    {
        Rng.Seed(1);
        Settings.setSens(3.5f);
        TestMatch.Begin("Map_TankAttack", GameMode.NotSet);
        var (map, tank, next) = (MapDef.Singleton, Assert.IsType<Tank>(player.curVeh), 0);
        Assert.InRange(Maths.Angle(tank.Object.Forward.Flat(), (map.playerAttackGoal.Object.Position - tank.Object.Position).Flat()), 0, 1);
        Assert.Equal(50, map.remEnemiesToSpawn);
        map.remEnemiesToSpawn = 8;
        while (!map.bMissionCompleteShown && map.timeSpentOnMap < 300 && tank.isAlive() && player.bIsAlive)
        {
            map.waveDelay = next < route.Length ? 1 : 0;        // they come when it has arrived, and at once
            // A point counts as reached within 3 units, with height left out.
            if (next < route.Length && (route[next] - tank.Object.Position).Flat().Length() < 3) next++;
            var enemy = nearestInSight(tank);
            steer(tank, next < route.Length ? route[next] : null);
            if (enemy) shootAt(tank, enemy.Object.Position);
            Frames(1, 0.02);
        }
        Assert.True(map.bMissionCompleteShown, $"{map.remEnemiesToSpawn} are still to come, and the tank has {tank.health.health}");
        Assert.Equal(route.Length, next);
    }

    /// <summary>
    /// Beyond 9 units an enemy counts only if nothing on the Default layer crosses the line from
    /// the gun to a point 1 above his position. Null if there is none.
    /// </summary>
    static AITargetBase nearestInSight(Tank tank) => AITargetBase.ai_targets
        .Where(x => Eyes.IsEnemy(x) && isAt(x, tank.Object.Position, 70)
            && (isAt(x, tank.Object.Position, 9) || !Physics.Line(tank.tag_gun.Position, x.Object.Position + Vector3.UnitY, out _, walls)))
        .MinBy(x => Vector3.Distance(x.Object.Position, tank.Object.Position));

    /// <summary>
    /// Without a goal a point straight ahead is taken, so the angle is 0, both turn keys go up and
    /// Space is held. With a goal at 30 degrees D is held, and W waits until the angle is below 20.
    /// </summary>
    static void steer(Tank tank, Vector3? goal)
    {
        var way = tank.Object.InversePoint(goal ?? tank.Object.Point(Vector3.UnitZ));
        float angle = MathF.Atan2(way.X, way.Z) * Maths.Degrees;
        hold("W", goal != null && MathF.Abs(angle) < 20);
        hold("D", angle > 4);
        hold("A", angle < -4);
        hold("Space", goal == null);
    }

    /// <summary>Moves the mouse until the crosshair is on the place, and fires when the turret has followed.</summary>
    static void shootAt(Tank tank, Vector3 place)
    {
        const float PixelsForADegree = 5;
        var camera = player.vehicleCameraGO;
        var wanted = Maths.LookRotation(place - camera.Point(Vector3.UnitZ * 5)).ToEuler();
        Vector2 off = new(Maths.DeltaAngle(camera.EulerAngles.Y, wanted.Y), Maths.DeltaAngle(camera.EulerAngles.X, wanted.X));
        // Above a pitch of 45 only a positive vertical move passes: an off.Y of 3 gives 0, and -3
        // gives 15 pixels.
        Input.Post(InputEvent.Move(new Vector2(off.X, tank.pitch > 45 ? Math.Max(0, -off.Y) : -off.Y) * PixelsForADegree));
        // A button that is already down is let up on the next call, so each shot is a new press.
        hold("MouseLeft", !Input.Held("MouseLeft") && MathF.Abs(off.X) + MathF.Abs(tank.lastTurretYawDelta) < 5);
    }

    static void hold(string key, bool held)
    {
        if (Input.Held(key) != held) Input.Post(held ? InputEvent.Down(key) : InputEvent.Up(key));
    }
}
