/*
 * Checks the vector and angle helpers with plain values, without a running game. The cases are the
 * awkward ones: opposite directions, tiny remainders, equal or reversed ends, and a vector of
 * length zero.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class MathsTests
{
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(0, 0, -1)]
    [InlineData(1, 0, 0.0005f)]
    [InlineData(-3, 4, 0)]
    public void Small_turns_arrive_and_keep_the_length(float x, float y, float z)
    {
        var (at, goal) = (Vector3.UnitX * 2, new Vector3(x, y, z));
        float last = Maths.Angle(at, goal);
        // 350 turns of 0.01 radians make 3.5, more than the half turn to the opposite goal.
        for (int i = 0; i < 350; i++)
        {
            at = Maths.TurnTowards(at, goal, 0.01f);
            Assert.InRange(last - Maths.Angle(at, goal), -0.0001f, 0.01f * Maths.Degrees + 0.001f);
            last = Maths.Angle(at, goal);
        }
        Assert.True(Vector3.Distance(at, goal.Normalized() * 2) < 1e-5f, $"{at} should point to {goal}");
    }

    [Fact]
    public void Steps_land_exactly_and_angles_take_the_short_way()
    {
        Assert.Equal(0.3f, Maths.MoveTowards(0.25f, 0.3f, 0.1f));
        Assert.Equal(new Vector3(1, 2, 3), Maths.MoveTowards(new(1, 2, 2.95f), new Vector3(1, 2, 3), 0.1f));
        // A reached goal is returned as given, 5 and not 365. On the way there the result is not
        // wrapped: 350 + 15 = 365.
        Assert.Equal((5, 365), (Maths.MoveTowardsAngle(350, 5, 20), Maths.MoveTowardsAngle(350, 20, 15)));
        Assert.Equal((-20, 20, 180), (Maths.DeltaAngle(10, 350), Maths.DeltaAngle(710, 10), Maths.DeltaAngle(0, 540)));
        // Equal ends give 0 instead of dividing by zero. Reversed ends work, and results are cut
        // to 0 and 1.
        Assert.Equal((0, 0, 1), (Maths.InverseLerp(2, 2, 5), Maths.InverseLerp(4, 2, 5), Maths.InverseLerp(4, 2, 1)));
        Assert.Equal(Vector3.Zero, Vector3.Zero.Normalized());
    }
}
