/*
 * Plays clips by name on a soldier through a ClipPlayer and checks time, weight and bones after
 * simulated frames. Figure sets up the player with the ending under test. The first test follows
 * the time of one clip past its end, and the second covers overwritten bones, blending, clones and
 * a stopped clock.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class ClipPlayerTests : GameTest
{
    static ClipPlayer Figure(ClipEnd end)
    {
        var figure = new SceneObject("Figure");
        Model.Get("Soldier").AddTo(figure);
        var player = figure.Add<ClipPlayer>();
        (player.Clips, player.End) = (Resources.Get<ClipSet>("People_Clips"), end);
        return player;
    }

    [Theory]
    [InlineData(ClipEnd.HoldLastFrame, 2.5f), InlineData(ClipEnd.Loop, 2.5f), InlineData(ClipEnd.Once, 0)]
    public void Clips_count_their_runs_until_they_are_stopped(ClipEnd end, float expected)
    {
        var player = Figure(end);
        player.Play("Run");
        var state = player["Run"];
        // A hundred steps of a fortieth of the length are 2.5 runs. HoldLastFrame counts on like
        // Loop, although the pose stands still, while Once is back at 0 when it has ended.
        Frames(100, state.Length / 40);
        Assert.Equal(expected, state.NormalizedTime, 0.01f);
        player.Stop();
        Assert.Equal((0, false), (state.NormalizedTime, state.Playing));
        player.Play("no such clip");
        Assert.Single(log);
    }

    [Fact]
    public void Bones_are_written_anew_in_each_frame_and_blend_from_clip_to_clip()
    {
        var player = Figure(ClipEnd.Loop);
        var copy = player.Clone();
        var spine = player.Object.Child("Bip01/Bip01 Pelvis/Bip01 Spine");
        player.Play("Run");
        // At speed 0 the clip gives the same pose in every frame, so a difference could only come
        // from the turns added below, 50 degrees in all if they stayed.
        player["Run"].Speed = 0;
        Frames();
        var pose = spine.LocalRotation;
        for (int i = 0; i < 5; i++)
        {
            spine.LocalRotation *= Maths.Euler(10, 0, 0);       // as somebody who aims
            Frames();
        }
        Assert.Equal(pose, spine.LocalRotation);

        player.Play("Idle", 0.5f);
        Frames(15);
        // 15 frames are a quarter of a second, half of the blend. After 20 more it is over and Run
        // has been switched off.
        Assert.Equal((0.5f, 0.5f), (MathF.Round(player["Run"].Weight, 2), MathF.Round(player["Idle"].Weight, 2)));
        Frames(20);
        Assert.Equal((false, 1), (player["Run"].Playing, player["Idle"].Weight));
        // The clone was made before anything played and has states of its own.
        Assert.False(copy["Idle"].Playing);
        Time.Scale = 0;
        float time = player["Idle"].Time;
        Frames(10);
        Assert.Equal(time, player["Idle"].Time);
    }
}
