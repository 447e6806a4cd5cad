/*
 * Builds a small field with 40 soldiers whose AI is off and times what their bodies alone cost.
 * The same soldiers pass through both stages: Animate has them run and aim, then Fall turns them
 * into ragdolls and finally removes them. The order is therefore fixed, and the last contest, on
 * the empty field, shows what a frame costs without them. Contest does the timing, and Frames lets
 * the scene settle before it.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using static Pellan.Engine.Lifetime;

/// <summary>What soldiers' bodies cost without their minds: moving and aiming, and lying dead.</summary>
static class BodiesBench
{
    const int Crowd = 40;
    const double FrameSeconds = 1 / 60.0;

    public static void Run()
    {
        SceneFiles.Add("Field", """
            objects:
            - {name: Floor, position: [0, -0.5, 0], scale: [100, 1, 100], static: true, components: [BoxCollider]}
            - {name: Eye, tag: MainCamera, components: [Camera]}
            - template: AimOffsets_AlliedSoldier
            """);
        Loop.Start("Field");
        var soldiers = Make(Crowd);
        Animate(soldiers);
        Fall(soldiers);
    }

    static void Animate(VxThirdPersonControl[] soldiers)
    {
        for (int i = 0; i < soldiers.Length; i++)
        {
            var animator = soldiers[i].Get<Animator>();
            soldiers[i].Get<Posture>().Enabled = false;
            // Sine and cosine of the index give each soldier a direction of his own at the same
            // speed of 3.
            animator.SetFloat("Aside", 3 * MathF.Sin(i));           // between two directions and two speeds: the most to mix
            animator.SetFloat("Ahead", 3 * MathF.Cos(i));
            animator.Play("TorsoRifleAim");
        }
        // 1,500 frames are 25 s of game time, so the contest does not measure the start of the
        // animations.
        Frames(1500, Aim);
        Contest.Run($"{Crowd} armed soldiers run and aim (target: 1 ms, 0 B)",
            ("animating and aiming", () => { Physics.Animating = true; Animation.Update(); Aim(); Physics.Animating = false; }),
            ("whole frame with a physics step", () => { Loop.Frame(Time.Step); Aim(); }));

        void Aim()
        {
            foreach (var soldier in soldiers) soldier.aimAt(new(0, 5, 40));
        }
    }

    static void Fall(VxThirdPersonControl[] soldiers)
    {
        foreach (var soldier in soldiers) soldier.Get<VxRagdoll>().RagdollIn();
        // Ten seconds for the bodies to come to rest. Those still awake are counted, since they go
        // on costing physics time.
        Frames(600);
        int awake = soldiers.Count(x => !x.Get<Animator>().Bone(HumanBone.Hips).Get<Body>().Sleeping);
        Contest.Run($"{Crowd} corpses, {awake} of them awake (target: nothing)", ("whole frame", () => Loop.Frame(Time.Step)));
        foreach (var soldier in soldiers) DestroyNow(soldier.Object);
        Contest.Run("The empty field", ("whole frame", () => Loop.Frame(Time.Step)));
    }

    static VxThirdPersonControl[] Make(int count) => [.. Enumerable.Range(0, count).Select(i =>
    {
        // Rows of eight, 3 m apart: soldier 10 stands at x = 2 * 3 - 12 = -6 and z = 3.
        var soldier = Templates.Get("SoldierDefender").Clone(new Vector3(i % 8 * 3 - 12, 0, i / 8 * 3), Quaternion.Identity);
        // Switched off before the soldier is made active, so that the AI does not begin to act.
        soldier.Get<VxThirdPersonAI>().Enabled = false;
        soldier.SetActive(true);
        return soldier.Get<VxThirdPersonControl>();
    })];

    static void Frames(int count, Action afterEach = null)
    {
        for (int i = 0; i < count; i++)
        {
            Loop.Frame(FrameSeconds);
            afterEach?.Invoke();
        }
    }
}
