using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>Parts run: he drives down the middle of the streets and round the wrecks, and holds out where he stands.</summary>
public class TestStory4 : TestStory
{
    static readonly Vector3[] way =
    [
        new(108, 0, 190.5f), new(115, 0, 183), new(115, 0, 150), new(-40, 0, 150), new(-40, 0, -60), new(-5, 0, -62), new(20, 0, -62),
        new(52, 0, -58), new(80, 0, -58), new(115, 0, -60), new(115, 0, -20), new(246, 0, -19),
    ];

    protected override bool StandsStill => Goal.StartsWith("Hold out");

    protected override void Act()
    {
        if (Goal.StartsWith("Hold out")) Tester.WaitUntil(() => false, 1);
        else if (!Player.curVeh || Goal.StartsWith("Get out")) base.Act();
        else Tester.Drive(way.Skip(NearestLeg() + 1), seconds: 5, until: () => IsFilm || Goal.StartsWith("Get out"));
    }

    static int NearestLeg() => Enumerable.Range(0, way.Length - 1)
        .MinBy(i => Polyline.distanceToSegment(Player.Object.Position.Flat(), way[i], way[i + 1]));
}
