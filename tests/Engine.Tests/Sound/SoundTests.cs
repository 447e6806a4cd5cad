/*
 * Checks how an AudioSource plays, both without a sound device and with a silent one. Without a
 * device the tests can only follow IsPlaying from frame to frame. With Audio.Open they measure the
 * samples in Audio.Heard through Loudness, and close the device in a finally block, because Audio
 * is shared by the tests. Decoding takes a while, so where the timing or level depends on it, a
 * test runs frames until the clip's Buffer is no longer 0.
 */
namespace Pellan.Engine.Tests;

public class SoundTests : GameTest
{
    readonly AudioSource source = new SceneObject("Radio").Add<AudioSource>();
    readonly SoundClip clip = Resources.Get<SoundClip>("Explosion_Barrel");

    [Fact]
    public void Without_a_device_sounds_last_as_long()
    {
        // A separate decoder reads the same bytes, so the clip's length is not checked against
        // itself.
        using (var decoder = new NVorbis.VorbisReader(new MemoryStream(Content.Find("sounds", "Explosion_Barrel").ReadBytes())))
            Assert.Equal((float)decoder.TotalTime.TotalSeconds, clip.Length, 0.0001f);
        // Counts 60 frames to the second and rounds down: a clip of 2.51 s would give 150 frames,
        // not 150.6.
        int frames = (int)(clip.Length * 60);
        source.Clip = clip;
        source.Play();
        Frames(frames / 2);
        source.Play();                  // from its start
        // Together with the half before, this is more than the clip lasts, so it still plays only
        // if the second Play began anew.
        Frames(frames - 1);
        Assert.True(source.IsPlaying);
        Frames(3);
        Assert.False(source.IsPlaying);
        source.Pitch = 2;
        source.Loop = true;
        source.Play();
        // At pitch 2 the clip lasts half as many frames, so this is about two rounds, and only the
        // loop keeps it going.
        Frames(frames);
        Assert.True(source.IsPlaying);
        source.Loop = false;
        // With the loop off, the round under way may end: at most half the frames, and three to
        // spare for rounding.
        Frames(frames / 2 + 3);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Switching_off_silences_and_only_some_start_again()
    {
        source.Clip = clip;
        source.Play();
        source.Object.SetActive(false);
        // A Play while the object is off is not kept for later: switching on leaves the source
        // silent.
        source.Play();
        source.Object.SetActive(true);
        Assert.False(source.IsPlaying);
        // PlayOnCreate also starts the sound when an existing object is switched on again.
        source.PlayOnCreate = true;
        source.Object.SetActive(false);
        source.Object.SetActive(true);
        Assert.True(source.IsPlaying);

        var alarm = new SceneObject("Alarm");
        // The object is off while it is put together, so the handler is in place before its
        // "create" comes. Its Play then falls in the middle of switching on, and must still count.
        alarm.SetActive(false);
        alarm.Add<Recorder>();
        alarm.Add<AudioSource>().Clip = clip;
        Recorder.Do["Alarm create"] = x => x.Get<AudioSource>().Play();
        alarm.SetActive(true);
        Assert.True(alarm.Get<AudioSource>().IsPlaying);
    }

    [Fact]
    public void Sounds_come_from_where_they_are_and_follow_their_source_and_the_loudest_are_heard()
    {
        Audio.Open(silent: true);
        try
        {
            new SceneObject("Eyes") { Tag = "MainCamera" }.Add<Camera>();
            source.Object.Position = new(3, 0, 0);
            source.PlayOnce(clip);
            Frames(10);
            var (left, right) = Loudness();
            Assert.True(right > 0.01f && right > left * 2, $"{left} {right}");
            // The volume must also reach a sound that PlayOnce has already started.
            source.Volume = 0;
            Frames(2);
            Assert.InRange(Loudness().right, 0, right / 100);
            // Ends what PlayOnce started, so that the next measurement hears only the Play below.
            source.Object.SetActive(false);
            source.Object.SetActive(true);
            (source.Clip, source.Volume, source.SpatialBlend) = (clip, 1, 0);
            source.Play();
            Frames(10);
            (left, right) = Loudness();
            // The source is still 3 to the right, but with SpatialBlend 0 its place no longer
            // matters.
            Assert.Equal(left, right, 3);
            Assert.True(left > 0.01f);

            source.Stop();
            for (int i = 0; i < 100; i++)
            {
                var far = new SceneObject("Far") { Position = new(0, 0, 700) }.Add<AudioSource>();
                (far.Clip, far.Loop) = (clip, true);
                far.Play();
            }
            Frames(1);
            source.Play();              // the device is full, and what is far away gives way
            Frames(10);
            // The level is compared with that of the same source alone: near 0 would mean that it
            // got no place among the hundred.
            Assert.InRange(Loudness().left, left / 2, left * 2);
        }
        finally { Audio.Close(); }
    }

    [Fact]
    public void Many_panes_that_break_at_once_are_as_loud_as_the_nearest()
    {
        Audio.Open(silent: true);
        try
        {
            new SceneObject("Eyes") { Tag = "MainCamera" }.Add<Camera>();
            var glass = SoundClip.Read("GlassBreak");
            // Decoded beforehand, or the first measurement would spend some of its frames waiting
            // for the sound.
            glass.Prepare();
            while (glass.Buffer == 0) Frames();
            float one = LoudestOf(1);
            Assert.True(one > 0.01f);
            // One pane lies at z = 5, and forty lie from 44 down to that same 5. So the nearest is
            // equally far in both runs, and the other 39 may change the peak by a tenth at most.
            Assert.InRange(LoudestOf(40), one * 0.9f, one * 1.1f);

            float LoudestOf(int panes)
            {
                // The nearest breaks last.
                for (int i = panes; i > 0; i--) new SceneObject("Pane") { Position = new(0, 0, 4 + i) }.Add<AudioSource>().PlayOnce(glass);
                float loudest = 0;
                // Runs a little longer than the clip, so that these panes are silent before the
                // next call measures.
                for (float t = 0; t < glass.Length + 0.1f; t += 1 / 60f)
                {
                    Frames();
                    loudest = Math.Max(loudest, Loudness().left);
                }
                return loudest;
            }
        }
        finally { Audio.Close(); }
    }

    [Fact]
    public void A_negative_pitch_plays_backwards()
    {
        Audio.Open(silent: true);
        try
        {
            // Its own copy: what the device of another test has decoded is gone with that device.
            (source.Clip, source.SpatialBlend, source.Pitch) = (SoundClip.Read("Explosion_Barrel"), 0, -1);
            source.Play();
            while (source.Clip.BackwardBuffer == 0 || source.Clip.Buffer == 0) Frames();
            // Starts again now that both buffers are there, so that the recording below holds the
            // whole sound.
            source.Play();
            List<float> heard = [];
            for (; source.IsPlaying; Frames()) heard.Add(Loudness().left);
            Assert.InRange(heard.Count / 60f, clip.Length - 0.1f, clip.Length + 0.1f);
            // Forwards the bang comes first. Backwards it must lie in the last 30 frames, more
            // than five times as loud as the quiet end of the clip that is now heard at the start.
            Assert.True(heard[^30..].Max() > 5 * heard[1..30].Max(), "the bang comes last");

            source.Pitch = 1;
            source.Play();
            Frames(20);
            source.Pitch = -1;          // and goes back from where it is
            // Of the 20 frames played forwards, 18 are taken back, which leaves about two. Four
            // more pass the beginning, where a sound going backwards ends. Had it jumped to the
            // clip's end, it would still be playing.
            Frames(18);
            Assert.True(source.IsPlaying);
            Frames(4);
            Assert.False(source.IsPlaying);
        }
        finally { Audio.Close(); }
    }

    /// <summary>The sound library writes beyond its memory where the end of a loop meets the end of a part that it mixes.</summary>
    [Fact]
    public void A_loop_can_be_played_at_any_speed()
    {
        Audio.Open(silent: true);
        try
        {
            new SceneObject("Eyes") { Tag = "MainCamera" }.Add<Camera>();
            (source.Clip, source.SpatialBlend, source.Loop) = (SoundClip.Read("Dry_Click"), 0, true);
            source.Play();
            while (source.Clip.Buffer == 0) Frames();
            // About 3500 speeds of four frames each, so that the loop's end meets the end of a
            // mixed part in many different ways.
            for (source.Pitch = 1.5f; source.Pitch < 5; source.Pitch += 0.001f) Frames(4);
            Assert.True(Loudness().left > 0);
        }
        finally { Audio.Close(); }
    }

    [Fact]
    public void Many_bangs_at_once_do_not_clip()
    {
        Audio.Open(silent: true);
        try
        {
            (source.Clip, source.SpatialBlend) = (SoundClip.Read("Explosion_Barrel"), 0);
            source.Play();
            while (source.Clip.Buffer == 0) Frames();
            float loudest = 0;
            for (int i = 0; i < 60; i++)
            {
                // Twelve more start one frame apart, on top of the one already playing. Their sum
                // must stay within 1 and yet not be turned down below 0.7.
                if (i < 12) source.PlayOnce(source.Clip);
                Frames();
                loudest = Math.Max(loudest, Loudness().left);
            }
            Assert.InRange(loudest, 0.7f, 1);
        }
        finally { Audio.Close(); }
    }

    /// <summary>
    /// Gives the peak of each channel, not an average. The samples alternate left and right: 0.1,
    /// -0.4, -0.3, 0.2 gives (0.3, 0.4). With nothing heard, both are 0.
    /// </summary>
    static (float left, float right) Loudness()
    {
        var (left, right) = (0f, 0f);
        for (int i = 0; i < Audio.Heard.Length; i += 2)
            (left, right) = (Math.Max(left, MathF.Abs(Audio.Heard[i])), Math.Max(right, MathF.Abs(Audio.Heard[i + 1])));
        return (left, right);
    }
}
