/*
 * Checks that the village's stairs and water crossings can be walked. The whole table goes to the
 * way measurement with its start, goal and metres, and then the test player walks to two of the
 * goals himself.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class MillValleyTests : GameTest
{
    const float Village = 9;

    /// <summary>Too little headroom on a stair, or a deck that misses its bank, shows as no way or a long way round.</summary>
    static readonly (string name, Vector3 from, Vector3 to, float metres)[] ways =
    [
        ("up the bell tower", new(4, Village, 32), new(9, Village + 18.1f, 31), 60),
        ("up the inn's back stair", new(-11, Village, 41), new(-19.6f, Village + 3.45f, 38.5f), 14),
        ("onto the stone bridge", new(4, 3.3f, -52), new(4, 4.4f, -41), 12),
        ("onto the upper bridge", new(-102.5f, 5.2f, -43), new(-102, 5.9f, -35.2f), 9),
        ("onto the lower bridge", new(63, 3.2f, -45), new(63, 3.9f, -37), 9),
        ("over the dam", new(-44, 5.3f, -63), new(-44, 6, -17), 48),
        ("up the ridge from the west", new(-90, 13, 50), new(-13.5f, 31.4f, 83.5f), 140),
    ];

    [Fact]
    public void Soldiers_have_short_ways_over_the_water_and_up_all_stairs_and_the_player_can_follow_them()
    {
        TestMatch.Begin("Map_Village", GameMode.TrainingWithTargetsOnAnyMap);
        Measures.AssertShortWays(ways);

        var tester = new TestPlayer { FrameSeconds = 0.04 };
        // The range takes the bell tower and the inn's stair, so these two must stay first in the
        // table. Nothing sets him back to way.from, so he starts the second walk where the first
        // one ended.
        Assert.All(ways[..2], way => Assert.True(tester.WalkTo(way.to), $"{way.name} he gets as far as {tester.Feet}"));
    }
}
