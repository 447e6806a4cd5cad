/*
 * Opens the map Test_Marks and follows one game through it: the start inside a tank, the objects
 * left in the level, a second tank that aims at the player, and the flag that ends the level. The
 * steps build on each other, so their order matters.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What a map gets by a single component.</summary>
public class MarkTests : DrivingTest
{
    [Fact]
    public void The_player_begins_alone_in_the_tank_among_what_is_left_and_the_level_ends_at_the_flag()
    {
        open("Test_Marks");
        wait(2);
        Assert.Equal(World.Find("First tank"), player.curVeh.Object);
        Assert.All(AITargetBase.ai_targets, x => Assert.True(x.isPlayer()));
        Assert.Equal("Unseen", World.Find("Crates").Children.Single().Name);
        Assert.False(World.Find("Unseen").Get<Renderer>() || World.First<CarGlass>());
        Assert.True(World.First<CarNew>());

        player.exitCurrentVehicle();
        var tank = World.Find("Other tank").Get<Tank>();
        // Both vectors have length 1, so a product above 0.9 means the barrel points within about
        // 26 degrees of the player.
        Assert.True(Vector3.Dot(tank.tag_barrel.Forward, Vector3.Normalize(player.Object.Position - tank.Object.Position)) > 0.9f);

        player.setPosition(World.Find("End").Position, dropToFloor: true);
        wait(1);
        Assert.True(player.bLockMovement);
        wait(4);
        Assert.True(UIMainMenu.Singleton);
    }
}
