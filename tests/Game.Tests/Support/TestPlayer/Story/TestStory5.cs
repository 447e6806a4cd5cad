using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>On the ridge he shoots from the nearest lookout, and does not try to walk down to those whom he sees.</summary>
public class TestStory5 : TestStory
{
    static readonly string[] Sniping = ["Shoot", "Cover", "Watch"], Lookouts = ["WestLookout", "Middle", "EastLookout"];

    public static VxThirdPersonAI Tomas => World.Find("Tomas").Get<VxThirdPersonAI>();

    protected override bool StandsStill => Sniping.Any(Goal.StartsWith);

    protected override void Act()
    {
        string goal = Goal;
        if (IsSpared && Tomas.bIsAlive) Tomas.curHealth = 100_000;
        Tester.FightsBack = goal.StartsWith("Hold");
        if (!Sniping.Any(goal.StartsWith)) base.Act();
        else if (Tester.WalkTo(NearestLookout(), 0.3f, seconds: 1)) Tester.Snipe(() => Goal != goal || IsFilm, 5);
    }

    Vector3 NearestLookout() => Lookouts.Select(x => World.Find(x).Position).MinBy(x => Vector3.Distance(x, Tester.Feet));
}
