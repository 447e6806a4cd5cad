/*
 * Plays level 4 around its truck: the lock, the drive, the gate that stops it and the ways to
 * lose. Truck is looked up anew at each use, so no test holds on to one from before a new try.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Parts run.</summary>
public class Level4Tests : StoryTest
{
    static CarNew Truck => World.Find("Truck").Get<CarNew>();

    [Fact]
    public void The_truck_wants_its_key_and_gets_out_of_the_town()
    {
        Begin(4);
        SkipFilm();
        Assert.True(Truck.bPlayerUsageLocked);
        PlayTo("Drive to the works");
        // At this goal the trestles must lie at Z 20 to 55 and the chasers at -20 to 23, so the
        // two can overlap by 3 at most.
        Assert.All(World.Find("Trestles").Children, x => Assert.InRange(x.Position.Z, 20, 55));
        Assert.All(World.Find("Chasers").Children, x => Assert.InRange(x.Position.Z, -20, 23));

        PlayTo("Hold out");
        Assert.Equal(1, Player.curWeaponIndex);         // not the pistol, with which one gets out
        PlayToTheEnd();
    }

    [Fact]
    public void The_shut_gate_stops_the_truck()
    {
        Begin(4);
        PlayTo("Get out and throw");
        Assert.False(Tester.Drive([new(220, 0, -20)], seconds: 6));
        // A drive that merely ran out of time could also end beyond the gate; the truck must be at
        // X 206 or less, well short of 220.
        Assert.InRange(Truck.Object.Position.X, 180, 206);
    }

    [Fact]
    public void Death_and_a_truck_that_burns_or_is_left_behind_each_end_it()
    {
        Begin(4);
        SkipFilm();
        DieAndTryAgain();
        SkipFilm();
        Truck.startEngineFire();
        TryAgain();

        PlayTo("Drive to the south road");
        Assert.True(Tester.GetOut());
        PlayTo("Get into the truck", 1);
        // Whether he arrives does not matter, only that going so far from the truck loses the
        // level.
        Tester.WalkTo(new Vector3(0, 0, 150), seconds: 40);
        TryAgain();
        Assert.Equal("Get into the truck", Goal);
        Assert.InRange(Vector3.Distance(Truck.Object.Position, Player.Object.Position), 0, 3);
    }
}
