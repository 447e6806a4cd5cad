/*
 * Drops jointed figures onto several grounds and throws them at a thin fence, then checks that
 * they stay whole, above the ground and on the right side. Lay builds a ground and returns its
 * height function, against which resting limbs are measured. Settle steps until the hips sleep and
 * checks the joints in each step, but it does not demand sleep when its time is up, so the caller
 * has to.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class RagdollTests : PhysicsTest
{
    /// <summary>Builds the ground, and tells its height along z.</summary>
    static Func<float, float> Lay(string ground)
    {
        // Has to agree with the steps built below: z = 0.7 gives floor(2.33) = 2 and a height of
        // 0.4, and step 2 reaches from 0.6 to 0.9. The ending matches both kinds of stairs.
        Func<float, float> height = ground.EndsWith("stairs") ? z => Math.Clamp(MathF.Floor(z / 0.3f), -12, 12) * 0.2f
            : ground == "slope" ? z => z * 0.4f : _ => 0;
        if (!ground.EndsWith("stairs")) Floor((_, z) => height(z), cells: 40);
        else for (int i = -12; i <= 12; i++)
        {
            // The outermost steps run on to 20 either way, so no figure can roll off the end of
            // the stairs.
            float from = i == -12 ? -20 : i * 0.3f, to = i == 12 ? 20 : i * 0.3f + 0.3f;
            var step = new SceneObject("Step") { Position = new(0, i * 0.2f - 0.5f, (from + to) / 2), LocalScale = new(40, 1, to - from) };
            if (ground == "stairs") step.Add<BoxCollider>();
            else step.Add<MeshCollider>().Mesh = Resources.Get<Mesh>("Cube");
        }
        return height;
    }

    [Theory]
    [InlineData("floor"), InlineData("slope"), InlineData("stairs"), InlineData("mesh stairs")]
    public void The_fallen_settle_in_one_piece_on_the_ground_and_fall_asleep(string ground)
    {
        var height = Lay(ground);
        // A fixed seed, so that a failing fall can be repeated by its number.
        var random = new Random(5);
        for (int n = 0; n < 6; n++)
        {
            var figure = new Figure();
            figure.Root.SetPose(new(random.NextSingle(), 0.25f, random.NextSingle() * 0.3f), Maths.Euler(0, random.Next(360), 0));
            Steps(1);
            figure.Fall(new Vector3(random.NextSingle() - 0.5f, 0.2f, random.NextSingle() - 0.5f) * (n % 2 == 0 ? 2 : 8));
            Settle(figure);
            Assert.True(figure.Limbs.TrueForAll(x => x.Sleeping), $"fall {n}");
            foreach (var limb in figure.Limbs)
            {
                float radius = limb.Get<CapsuleCollider>() ? limb.Get<CapsuleCollider>().Radius : 0.1f;
                Assert.InRange(limb.WorldCenterOfMass.Y - height(limb.WorldCenterOfMass.Z), radius - 0.02f, 0.9f);
            }
            // Joints without a first swing bend about their axis alone. Such a turn leaves the
            // axis where it is, so the angle measures how far the joint has been forced sideways.
            foreach (var knee in figure.Joints.Where(x => x.Swing1 == 0))
                Assert.InRange(Maths.Angle(knee.Axis, Vector3.Transform(knee.Axis, knee.Object.LocalRotation)), 0, 5);
            DestroyNow(figure.Root);
        }
        Assert.Empty(log);
    }

    [Fact]
    public void A_running_figure_that_a_blast_throws_at_a_fence_stays_in_front_of_it()
    {
        Lay("floor");
        Box("Fence", new(0, 5, 4), new(40, 10, 0.05f));
        for (int n = 0; n < 6; n++)
        {
            var figure = new Figure();
            // Each figure runs one step longer than the last, so the limbs come to the fence from
            // different distances.
            for (int i = 0; i <= n; i++)
            {
                figure.Root.Position += new Vector3(0, 0, 0.07f);
                Steps(1);
            }
            figure.Limbs[5].Object.Turn(Vector3.UnitX, -80);        // beyond its limit, as clips may be
            // At 25 m/s a limb covers 0.5 m in a step, ten times the fence's thickness, so testing
            // only the end positions would miss it.
            figure.Fall(new(0, 3, 25));
            Steps(1);
            Assert.InRange(figure.Hips.Velocity.Z, 22, 28);
            Settle(figure);
            Assert.All(figure.Limbs, x => Assert.InRange(x.WorldCenterOfMass.Z, -5, 4));
            DestroyNow(figure.Root);
        }
    }

    /// <summary>Waits for six seconds at most. No limb may leave its joint meanwhile.</summary>
    static void Settle(Figure figure)
    {
        // At least five steps are taken, since the hips may still count as sleeping right after
        // the fall begins.
        for (int i = 0; i < 300 && (i < 5 || !figure.Hips.Sleeping); i++)
        {
            Steps(1);
            foreach (var joint in figure.Joints) Assert.InRange((joint.Object.LocalPosition - joint.ConnectedAnchor).Length(), 0, 0.001f);
        }
    }
}
