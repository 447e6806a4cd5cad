/*
 * Plays the tank mission twice: once standing still for a minute, once driving to the mast and
 * shooting until the map is won. For the second run the test player gets a frame function of its
 * own, which sets the delay of the enemy waves by whether the tank has arrived.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The mission with the tank, played by keys and mouse.</summary>
public class TankAttackTests : SoldierTest
{
    static readonly Vector3[] route = [new(0, 0, -50), new(0, 0, 2), new(0, 0, 22), new(0, 0, 57)];

    [Fact]
    public void Guards_wear_a_tank_down_that_does_nothing_and_spare_each_other()
    {
        Rng.Seed(1);
        TestMatch.Begin("Map_TankAttack", GameMode.NotSet);
        new TestMatch().StandStill(60);
        // One death among all of them is let pass, for a stray shot.
        Assert.InRange(AITargetBase.ai_targets.Sum(x => x.deaths), 0, 1);
        Assert.InRange(player.curVeh.getHealthFrac(), 0, 0.9f);
    }

    [Fact]
    public void The_tank_drives_up_to_the_mast_and_wins()
    {
        Rng.Seed(1);
        TestMatch.Begin("Map_TankAttack", GameMode.NotSet);
        var (map, tank, arrived) = (MapDef.Singleton, Assert.IsType<Tank>(player.curVeh), false);
        var tester = new TestPlayer { Frame = frame };
        Assert.InRange(Maths.Angle(tank.Object.Forward.Flat(), (map.playerAttackGoal.Object.Position - tank.Object.Position).Flat()), 0, 1);
        Assert.Equal(50, map.remEnemiesToSpawn);
        map.remEnemiesToSpawn = 8;
        // Drive returns only when the way is done, so arrived stays false, and the delay stays at
        // 1, during the whole drive.
        Assert.True(arrived = tester.Drive(route), $"at {tank.Object.Position}");
        // Goes back and forth between the last two points of the route: Z 22 after the first wait,
        // Z 57 after the second.
        for (int i = 0; i < 5 && !tester.WaitUntil(() => map.bWon, 50); i++)
            tester.Drive([route[2 + i % 2]]);           // whom a wall hides from the gun he reaches from elsewhere
        Assert.True(map.bWon, $"{map.remEnemiesToSpawn} are still to come, and the tank has {tank.health.health}");

        void frame(double seconds)
        {
            map.waveDelay = arrived ? 0 : 1;            // they come when it has arrived, and at once
            Loop.Frame(seconds);
        }
    }
}
