/*
 * Walks a player at the obstacles of the training map and checks how far he gets. Each row of the
 * table gives a start, a heading, an action and a distance. The test puts him there, lets 30
 * frames pass, holds W for 12 rounds of 25 frames, and then measures.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class YardTests : GameTest
{
    /// <summary>Where he starts, what he does when something stops him, and how many metres he gets at least; or at most, if negative.</summary>
    public static readonly TheoryData<string, Vector3, float, string, float> Obstacles = new()
    {
        { "kerb", new(-50, 0, 9), 0, "", 8 },
        { "ramp, platform and stairs", new(-34, 0, 28), 90, "", 16 },
        { "stairs, platform and ramp", new(-18, 0, 28), 270, "", 16 },
        { "wall, on foot", new(-10, 0, 28), 90, "", -3.9f },
        { "wall", new(-10, 0, 28), 90, "jump", 7 },
        { "pipe, upright", new(9, 0, 28), 90, "", -3 },
        { "pipe", new(9, 0, 28), 90, "crouch", 9 },
        { "shooting stand", new(50, 0, -19), 180, "", 10 },
        { "barrel pit", new(5.8f, 0, -12), 0, "", 6 },
        { "gate", new(-54, 0, -15), 270, "", 6 },          // and there it ends
    };

    [Theory]
    [MemberData(nameof(Obstacles))]
    public void The_way_through_the_yard_can_be_walked(string obstacle, Vector3 from, float yaw, string action, float way)
    {
        Play("Map_Training");
        var player = MovementControllerTarnwick.Singleton;
        player.Object.Position = from + new Vector3(0, 1.3f, 0);
        player.rotation.Y = yaw;
        Frames(30);
        if (action == "crouch") player.setCrouched(true);
        Input.Post(InputEvent.Down("W"));
        for (int i = 0; i < 12; i++)
        {
            Frames(25);
            // Jump is pressed again after each round, because the moment he reaches the wall is
            // not known beforehand.
            if (action == "jump") player.onKeyDown(ButtonAction.Jump);
        }
        Input.Post(InputEvent.Up("W"));
        Frames();

        // Only the way along his heading counts, so sliding sideways gains nothing. A row with 7
        // needs at least 7 m; one with -3.9 passes at 3.9 m or less.
        float reached = Vector3.Dot(player.Object.Position - from, player.Object.Forward);
        Assert.True(way > 0 ? reached >= way : reached <= -way, $"{obstacle}: {reached:0.0} m");
        Assert.InRange(player.Object.Position.Y, 0, 3);
    }
}
