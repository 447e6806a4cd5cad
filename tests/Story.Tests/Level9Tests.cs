/*
 * Plays level 9, most of it in a tank. The tests cover the fight with the guns and the enemy tank,
 * the ways to lose, targets destroyed too early, and trenches that must stop the tank. Iron is
 * looked up at each use, so after a new try it is the tank of that try.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Iron.</summary>
public class Level9Tests : StoryTest
{
    static Tank Iron => World.Find("Iron").Get<Tank>();

    [Fact]
    public void The_guns_and_their_tank_shoot_back_and_he_is_sent_back_into_the_tank_that_he_leaves()
    {
        Begin(9);
        PlayTo("Destroy the lower gun");
        Assert.True(Tester.GetOut());
        PlayTo("Get into the tank", 1);
        PlayTo("Destroy the lower gun");
        // He must not shoot here, or the gun could be gone before it has hit him.
        Tester.FightsBack = false;
        Assert.True(Tester.WaitUntil(() => Story.VehicleHarm > 0, 30), "The gun does not hit one who stands still");
        Tester.FightsBack = true;

        PlayTo("Destroy their tank");
        var enemy = World.Find("Enemy").Get<Tank>();
        // The shot is known by the vehicle it came from, so one from a gun does not count.
        Assert.True(Tester.WaitUntil(() => World.All<Projectile>().Exists(x => x.sourceVehicle == enemy), 10));
        Assert.True(Tester.WaitUntil(() => enemy.Object.Position.X > -20, 10), "It does not leave its barn");
        PlayToTheEnd();
    }

    [Fact]
    public void Death_and_the_loss_of_Holt_or_of_the_tank_each_end_it()
    {
        Begin(9);
        SkipFilm();
        DieAndTryAgain();
        SkipFilm();
        Kill(World.Find("Holt").Get<AITargetBase>());
        TryAgain();
        SkipFilm();
        // The harm equals all the health that is left, so this one blow is enough whatever the
        // tank starts with.
        Iron.health.applyDamage(Iron.health.health, null, DamageType.Explosion);
        TryAgain();
        SkipFilm();
        // Rolled by 180 degrees it lies on its back, which has to lose the level though nothing
        // has harmed it.
        Iron.Object.SetPose(new(13, 6, -95), Maths.Euler(0, 0, 180));
        TryAgain();
    }

    [Fact]
    public void What_was_destroyed_before_its_turn_is_not_asked_for_again()
    {
        Begin(9);
        foreach (string name in (string[])["Barricade", "LowerNest", "UpperNest"])
            World.Find(name).Get<DestroyableBase>().applyDamage(1000, ItemType.None, DamageType.Explosion);
        // All three targets are gone already, so the goals must pass over them and come to the
        // gate.
        PlayTo("Drive up to the gate");
    }

    [Fact]
    public void The_tank_cannot_be_driven_into_a_trench()
    {
        Begin(9);
        SkipFilm();
        Player.warpToVehicle(Iron);
        Tester.FightsBack = false;
        // This first drive has to succeed; otherwise a tank that cannot move at all would pass the
        // trench checks.
        Assert.True(Tester.Drive([new(13, 0, -72)]));
        foreach (var trench in (Vector3[])[new(0, 0, -82), new(34, 0, -66)])
        {
            // The trenches lie about 16 and 22 from where the tank sets out. It must fail to reach
            // either, and then get back to open ground, which shows that it was stopped at the
            // edge and not caught in it.
            Assert.False(Tester.Drive([trench], seconds: 8));
            Assert.True(Tester.Drive([new(12, 0, -69)], seconds: 20), $"It is stuck at {Iron.Object.Position}");
        }
    }
}
