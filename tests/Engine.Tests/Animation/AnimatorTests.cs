/*
 * Runs an Animator through simulated frames and compares the states, poses and root motion that
 * come of it. Figure builds a soldier with a Listener and a controller parsed from text, which is
 * Machine unless a test brings its own. A test then sets parameters or asks for states, lets time
 * pass with Frames and looks at the layers, the bones or the Listener, which counts events and
 * sums up motion. Complaints land in the inherited log, so a test can also demand silence or an
 * exact number of lines.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class AnimatorTests : GameTest
{
    const string Machine = """
        clips: People_Clips
        bones: {Chest: Bip01 Spine1, Hips: Bip01 Pelvis, Neck: Tail}
        parameters: {X: 0, Z: 0, Kick: false, Drop: false}
        layers:
        - name: Base Layer
          states:
          - name: Ground.Go
            loop: true
            travel: [X, Z]
            standing: {clip: Idle, free: true}
            clips: [Walk, WalkRight, WalkBack, WalkLeft, Run]
            exits: {to: Kick, when: Kick}
          - {name: Kick, clip: KickAttack, wholeBody: true, exits: {to: Go, atEnd: true}, events: {count: 0.35}}
          - {name: Laps, clip: Run, loop: true, events: {count: 0}}
        - name: Torso
          mask: Bip01 Spine
          steady: 2
          exits: {to: None, when: Drop}
          states:
          - name: None
          - {name: Aim, clip: TorsoRifleAim, loop: true}
          - {name: Punch, clip: PunchLeft}
        """;

    public class Listener : Component
    {
        /// <summary>
        /// Goes up through the operation count, which the events entries of Kick and Laps call by
        /// its name.
        /// </summary>
        public int events;
        public Vector3 way;

        [Operation] public void count() => events++;
        public override void OnRootMotion(Vector3 move, Quaternion turn) => way += move;
    }

    /// <summary>
    /// The name given to Parse is the one that stands in front of faults in the machine.
    /// </summary>
    static Animator Figure(string machine = Machine)
    {
        var figure = new SceneObject("Figure");
        Model.Get("Soldier").AddTo(figure);
        figure.Add<Listener>();
        var animator = figure.Add<Animator>();
        animator.Controller = AnimatorFile.Read(DataNode.Parse(machine, "Machine.yaml"));
        return animator;
    }

    [Fact]
    public void Asking_in_every_frame_changes_nothing_but_a_state_that_is_being_left_starts_anew()
    {
        var animator = Figure();
        animator.CrossFade("Punch");
        // The bare name is enough to find the state in the second layer, and the first layer takes
        // no part in the transition.
        Assert.True(animator.Current(1).Is("None") && animator.IsTransitionNamed(1, "Punch") && !animator.IsInTransition(0));
        // If a repeated request started the clip again, its time would stay near 0. Instead it
        // counts on past the end, to two whole lengths after 72 frames. The full name with its
        // layer means the same state as the bare one.
        for (int i = 0; i < 72; i++)
        {
            animator.CrossFade("Torso.Punch");
            Frames();
        }
        Assert.Equal(2, animator.Current(1).NormalizedTime, 0.01f);

        animator.CrossFade("Aim");
        Frames(2);
        // Punch is still being left here, with its time at about 2. Asked for again, it has to
        // begin at 0 and not go on from there.
        animator.CrossFade("Punch");
        Assert.Equal(0, animator.Next(1).NormalizedTime);
        // Twenty requests without a frame between them: the last one, at i = 19, is for Aim, and
        // only that one may count.
        for (int i = 0; i < 20; i++) animator.CrossFade(i % 2 == 0 ? "None" : "Aim");
        Frames(7);
        Assert.True(animator.Current(1).Is("Aim") && !animator.IsInTransition(1));

        animator.Rebind();
        Assert.Equal((Animator.Hash("Base Layer.Ground.Go"), true), (animator.Current(0).FullHash, animator.Current(1).Is("None")));
        animator.SetBool("Drop", true);         // also from the state itself, or whoever waits for the transition would wait for ever
        Frames();
        Assert.True(animator.IsTransitionNamed(1, "None"));
        Assert.Empty(log);
    }

    [Fact]
    public void A_trigger_opens_its_exit_once_and_events_come_once_a_run()
    {
        var animator = Figure();
        var listener = animator.Get<Listener>();
        animator.SetTrigger("Kick");
        Frames(19);
        // Nineteen frames are enough to be in Kick but not to reach its event at 0.35.
        Assert.Equal((true, 0), (animator.Current(0).Is("Kick"), listener.events));
        Frames(200);
        // The exit has used the trigger up. Were it still set, Go would leave for Kick again and
        // the event would come a second time.
        Assert.Equal((true, 1), (animator.Current(0).Is("Go"), listener.events));

        animator.Play("Laps");
        Frames(100);            // two laps and a half
        // An event at 0 comes at the start of a lap, so two and a half laps give three, and the
        // one from Kick makes four.
        Assert.Equal(4, listener.events);
    }

    [Theory]
    [InlineData(0, 0.5f), InlineData(0, 3), InlineData(0, 7), InlineData(-0.6f, -0.4f), InlineData(2, 2), InlineData(0, 0)]
    public void A_mix_travels_as_fast_as_it_is_asked_to_and_leaves_the_moving_to_others(float x, float z)
    {
        var animator = Figure();
        animator.Object.EulerAngles = new(0, 90, 0);
        animator.SetFloat("X", x);
        animator.SetFloat("Z", z);
        Frames(120);
        Time.Scale = 0;
        Frames(5);
        // 120 frames are two seconds. The figure is turned by 90 degrees, so its own ahead (z) is
        // the world's x and its own right (x) is the world's -z: for x = -0.6 and z = -0.4 the way
        // is (-0.8, 0, 1.2). The five frames at time scale 0 must add nothing to it.
        Assert.Equal(0, Vector3.Distance(animator.Get<Listener>().way, 2 * new Vector3(z, 0, -x)), 0.02f);
        // The motion is only handed to OnRootMotion, and this listener does not pass it on to the
        // object.
        Assert.Equal(Vector3.Zero, animator.Object.Position);
    }

    [Fact]
    public void The_torso_faces_ahead_whatever_the_legs_do_and_late_edits_do_not_add_up()
    {
        var animator = Figure();
        var (chest, hips) = (animator.Bone(HumanBone.Chest), animator.Bone(HumanBone.Hips));
        animator.Play("Aim");
        Frames();
        var (chestBefore, hipsBefore) = (chest.Rotation, hips.Rotation);
        animator.SetFloat("X", -1.25f);
        // Thirty turns of 10 degrees would make 300 if they were kept. The chest stays within one
        // degree because the animator writes it anew, while the hips turn with the sideways walk.
        for (int i = 0; i < 30; i++)
        {
            chest.Turn(Vector3.UnitY, 10);
            Frames();
        }
        Assert.InRange(Maths.Angle(chestBefore, chest.Rotation), 0, 1);
        Assert.InRange(Maths.Angle(hipsBefore, hips.Rotation), 50, 90);

        // This figure never aimed. During Kick, which is marked wholeBody, the aiming torso of the
        // other must give way until both chests agree.
        var plain = Figure();
        foreach (var each in new[] { animator, plain }) each.Play("Kick");
        Frames(20);
        Assert.Equal(0, Maths.Angle(plain.Bone(HumanBone.Chest).Rotation, chest.Rotation), 0.1f);
    }

    [Fact]
    public void What_does_not_exist_costs_one_line()
    {
        var animator = Figure();
        for (int i = 0; i < 3; i++)
        {
            animator.CrossFade("Dance");
            animator.SetFloat("Mood", 1);
            animator.SetFloat("X", float.NaN);
            Frames();
        }
        // One line for Dance and one for Mood, though both are asked for three times. The NaN is
        // dropped without a line, and Go plays on.
        Assert.Equal(2, log.Count);
        Assert.True(animator.Current(0).Is("Go") && !animator.Bone(HumanBone.Neck) && !animator.Current(7).Is("Go"));

        log.Clear();
        Figure(Machine.Replace("PunchLeft", "Slap").Replace("to: Go", "to: Gone").Replace("steady", "firm")).Play("Punch");
        Frames(3);
        // The first 15 characters are the file name and a line number of two digits. The order is
        // that in which the faults are reported, not that of the lines.
        Assert.Equal(["Machine.yaml:17", "Machine.yaml:22", "Machine.yaml:13"], log.Select(x => x[..15]));
        Assert.Equal(0, Exceptions);
    }

    [Fact]
    public void A_giant_does_as_people_do_in_clips_of_its_own()
    {
        var (man, giant) = (Figure("like: Human"), Figure("{like: Human, prefix: Giant}"));
        foreach (var each in new[] { man, giant }) each.Play("PunchRight3", time: 0.17f);
        Frames();
        // The prefix gives the giant another PunchRight3, in which the hand is higher at the same
        // moment. In Waving, further down, the prefix makes no difference and both hands are
        // level.
        Assert.InRange(man.Bone(HumanBone.RightHand).Position.Y, 1, 1.4f);
        Assert.InRange(giant.Bone(HumanBone.RightHand).Position.Y, 1.7f, 2);
        foreach (var each in new[] { man, giant })
        {
            each.Play("TorsoNone");
            each.Play("Waving");
        }
        Frames();
        Assert.Equal(man.Bone(HumanBone.RightHand).Position.Y, giant.Bone(HumanBone.RightHand).Position.Y, 0.001f);
        Assert.Empty(log);
    }
}
