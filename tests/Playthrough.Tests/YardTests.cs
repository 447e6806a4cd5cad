using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Game.Tests;

public class YardTests : GameTest
{
    /// <summary>
    /// Where he starts, what he does when something stops him, and how many metres he gets at least; or at most, if negative.
    /// </summary>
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
            if (action == "jump") player.onKeyDown(ButtonAction.Jump);
        }
        Input.Post(InputEvent.Up("W"));
        Frames();

        float reached = Vector3.Dot(player.Object.Position - from, player.Object.Forward);
        Assert.True(way > 0 ? reached >= way : reached <= -way, $"{obstacle}: {reached:0.0} m");
        Assert.InRange(player.Object.Position.Y, 0, 3);
    }

    [Fact]
    public void In_the_pipe_he_can_neither_stand_up_nor_look_out_above()
    {
        Play("Map_Training");
        var player = MovementControllerTarnwick.Singleton;
        player.setCrouched(true);
        player.Object.Position = new(14, 0.8f, 28);
        Frames(30);
        player.onKeyDown(ButtonAction.Crouch);
        player.onKeyDown(ButtonAction.Jump);
        float highest = 0;
        for (int i = 0; i < 60; i++)
        {
            Frames();
            highest = Math.Max(highest, Camera.Main.Object.Position.Y);
        }
        Assert.True(player.isCrouched());
        Assert.InRange(highest, 1.2f, 1.35f);           // the ceiling is at 1.4
    }

    /// <summary>
    /// From the start over all obstacles to the range, where he takes a gun and hits, through a door, and out of the gate.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void A_round_through_the_yard_goes_alike_at_any_frame_rate(int framesASecond)
    {
        Rng.Seed(1);                                    // recoil goes a little aside
        var replay = new InputReplay(Path.Combine(Folder(), "yard.txt"));
        double seconds = 0, frame = 1.0 / framesASecond;
        void until(double time)
        {
            for (; seconds < time; seconds += frame)
            {
                replay.Post(seconds);
                Frames(1, frame);
            }
        }
        Play("Map_Training");
        var player = MovementControllerTarnwick.Singleton;
        void isAt(float x, float y, float z, double time)
        {
            until(time);
            var off = Vector3.Abs(player.Object.Position - new Vector3(x, y, z));
            Assert.True(off is { X: < 0.3f, Y: < 0.06f, Z: < 0.3f }, $"{time} s: {player.Object.Position}");
        }

        isAt(-50, 1.25f, 27.8f, 8);                     // past the kerb
        isAt(-26.2f, 2.85f, 27.8f, 13);                 // on the bridge
        isAt(-6.3f, 2.47f, 27.8f, 17);                  // over the wall
        isAt(13.5f, 0.75f, 27.8f, 21);                  // in the pipe
        isAt(50, 1.35f, -25.6f, 39.7);                    // at the tables
        var targets = World.All<PracticeTarget>();
        until(43);
        Assert.Equal((ItemType.WP_Assault, true), (player.getActiveWeapon(), targets.Exists(x => x.isHit)));
        isAt(-22.9f, 1.34f, -9.1f, 63.4);               // before the closed door of the hut
        isAt(-22.9f, 1.35f, -5.7f, 66);                 // behind it
        until(78);
        Assert.True(MessageBoxYesNoAd.isVisible());
        Assert.Equal((MsgBoxType.LevelCompleteGoodJob, 100), (MessageBoxYesNoAd.Singleton.type, player.curHealth));
    }

    static string Folder([CallerFilePath] string file = null) => Path.GetDirectoryName(file);
}
