/*
 * Measures that soldiers can walk the desert town by its streets, roofs and canal without long
 * detours. The table names each way with its two ends and a length in metres, and the single test
 * loads the map and hands the table to Measures.AssertShortWays.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class DesertTownTests : GameTest
{
    /// <summary>
    /// Heights of the walking levels: ways on the roofs start and end at 3.45, those in the canal
    /// at -2.5, and the street lies at 0.
    /// </summary>
    const float Roof = 3.45f, CanalBed = -2.5f;

    /// <summary>A plank that misses its gap, or a stall before a stair, shows as a long way round.</summary>
    static readonly (string name, Vector3 from, Vector3 to, float metres)[] ways =
    [
        ("through the market to the tower", new(-110, 0, 0), new(60, 0, 0), 185),
        ("through the northern courts", new(-95, 0, 46), new(85, 0, 46), 205),
        ("through the southern courts", new(-95, 0, -46), new(85, 0, -46), 220),
        ("over the northern roofs", new(-70, Roof, 10.5f), new(8, Roof, 10.5f), 82),
        ("over the southern roofs", new(-70, Roof, -10.5f), new(8, Roof, -10.5f), 82),
        ("over the street", new(-57, Roof, -9), new(-57, Roof, 9), 20),
        ("up from the alley", new(-51, 0, -17), new(-44, Roof, -11), 16),
        ("under the bridges", new(27, CanalBed, -63), new(27, CanalBed, 63), 128),
        ("out of the canal", new(25.5f, CanalBed, 4), new(21, 0, 12), 16),
        ("onto the caravans' gallery", new(-77, 0, 57), new(-70, Roof, 66), 18),
        ("onto the dyers' roof", new(-16, 0, 55), new(-22, Roof, 64), 18),
        ("onto an arcade of the square", new(66, 0, 22), new(73, Roof, 15), 18),
        ("onto the temple", new(59, 0, -33), new(59, 1.6f, -43), 12),
    ];

    [Fact]
    public void Soldiers_have_short_ways_through_the_streets_over_the_roofs_and_along_the_canal()
    {
        // The map has to be running first, since the ways are measured in the loaded scene.
        TestMatch.Begin("Map_DesertTown", GameMode.TrainingWithTargetsOnAnyMap);
        // The lengths leave little to spare: the way through the market is 170 m in a straight
        // line and is given 185, the one over the street 18 m and is given 20. Moving a plank or a
        // stall can therefore use up the margin.
        Measures.AssertShortWays(ways);
    }
}
