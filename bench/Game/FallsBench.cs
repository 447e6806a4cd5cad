/*
 * Shoots ten soldiers at a time, one on each flight of stairs, for twenty rounds, and reports how
 * far above the steps their trunks come to rest and how long the bodies take to fall asleep. Run
 * builds the scene and owns the two lists; a call of Fall adds one gap and one time per soldier
 * and then removes the soldiers for the next round. The lists are sorted only at the end, so that
 * the last element is the largest and an index stands for a share.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;

/// <summary>How the dead come to lie on stairs.</summary>
static class FallsBench
{
    const int Flights = 10, Rounds = 20;

    /// <summary>Metres between a trunk and the steps from which one sees that it is propped up.</summary>
    const float Off = 0.1f;

    public static void Run()
    {
        BattlesBench.Prepare();
        // The flights stand 6 apart, the same spacing by which Stand places its soldiers; change
        // both together.
        var flights = Enumerable.Range(0, Flights).Select(i => $"- {{template: Stairs, position: [{i * 6}, 0, 0], scale: [2, 1, 1]}}\n");
        SceneFiles.Add("Flights", """
            objects:
            - {template: MapBase, set: {MapDef.forcedGameMode: CustomScriptableMode}}
            - {name: Floor, position: [0, -0.5, 0], scale: [140, 1, 30], static: true, components: [BoxCollider]}
            - {name: Landing, position: [0, 0.8, 4.1], scale: [140, 1.6, 6], static: true, components: [BoxCollider]}
            - {name: Start, position: [0, 1.3, -12], components: [Spawn]}

            """ + string.Concat(flights));
        TestMatch.Begin("Flights", GameMode.NotSet);
        Trial.Player.bNoTarget = true;
        Rng.Seed(1);
        List<float> gaps = [], seconds = [];
        for (int round = 0; round < Rounds; round++) Fall(gaps, seconds);
        gaps.Sort();
        seconds.Sort();
        Head($"{gaps.Count} shot on stairs");
        Row($"those whose trunk lies more than {Off} m off the steps", gaps.Count(x => x > Off), "0");
        Row("the widest gap, m", gaps[^1], "");
        // With 200 times this is index 180, so 19 bodies took at least as long.
        Row("seconds until nine in ten sleep", seconds[seconds.Count * 9 / 10], "");
        Row("  and the last", seconds[^1], "");
    }

    static void Fall(List<float> gaps, List<float> seconds)
    {
        var soldiers = Enumerable.Range(0, Flights).Select(Stand).ToList();
        for (int i = 0; i < 15; i++) Loop.Frame(0.02);
        foreach (var soldier in soldiers)
        {
            soldier.applyDamage(1000, null, null, DamageType.Bullet);
            Limb(soldier, HumanBone.Chest).AddForce(Vector3.Transform(Vector3.UnitZ * 1000, Maths.Euler(0, Rng.Range(0f, 360f), 0)));
        }
        var awake = soldiers.ToList();
        for (int frame = 1; awake.Count > 0; frame++)
        {
            Loop.Frame(0.02);
            // A body counts as asleep only after frame 25, half a second, so that one not yet set
            // moving by the shot isn't taken for settled. Past frame 1000 the rest are removed
            // regardless, which ends the loop; their time is entered as 20.02 s.
            int asleep = awake.RemoveAll(x => frame > 1000 || frame > 25 && Limb(x, HumanBone.Hips).Sleeping);
            seconds.AddRange(Enumerable.Repeat(frame * 0.02f, asleep));
        }
        // The smaller gap counts: a trunk is off the steps only if both hips and chest are.
        gaps.AddRange(soldiers.Select(x => Math.Min(GapUnder(Limb(x, HumanBone.Hips)), GapUnder(Limb(x, HumanBone.Chest)))));
        AITargetBase.removeAllAIs();
        Loop.Frame(0.02);
    }

    static VxThirdPersonAI Stand(int flight)
    {
        var place = new Vector3(flight * 6, 3, Rng.Range(-0.8f, 0.8f));
        var made = Templates.Get("SoldierDefender").Clone(place, Maths.Euler(0, Rng.Range(0f, 360f), 0));
        made.SetActive(true);
        made.Get<VxThirdPersonAI>().setPosition(place, dropToFloor: true);
        return made.Get<VxThirdPersonAI>();
    }

    static Body Limb(VxThirdPersonAI soldier, HumanBone role) => soldier.an.Bone(role).Get<Body>();

    /// <summary>The least height above the steps, of a grid of points in its box.</summary>
    static float GapUnder(Body limb)
    {
        var (box, least) = (limb.Get<BoxCollider>(), float.MaxValue);
        for (int i = 0; i < 125; i++)
        {
            // The index is split into three digits from 0 to 4, which become -0.5 to 0.5 of the
            // box's size. So 0 is one corner, 62 (2, 2, 2) the centre and 124 the opposite corner.
            var point = limb.Object.Point(box.Center + box.Size * (new Vector3(i % 5, i / 5 % 5, i / 25) / 4 - new Vector3(0.5f)));
            // The ray starts 1 above the point, so a point sunk into a step by less than that
            // still finds its surface: distance 1.3 is a gap of 0.3, distance 0.9 one of -0.1.
            if (Physics.Ray(point + Vector3.UnitY, -Vector3.UnitY, out var step, 5, Layers.Default))
                least = Math.Min(least, step.Distance - 1);
        }
        return least;
    }
}
