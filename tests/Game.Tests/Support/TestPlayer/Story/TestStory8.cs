using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>In the tower he must spare the hostage, and stand still in the basket.</summary>
public class TestStory8 : TestStory
{
    /// <summary>Held or free; null before the eighth floor.</summary>
    public static VxThirdPersonAI Mara => (VxThirdPersonAI)AITargetBase.ai_targets.Find(x => x.Object.Name.StartsWith("Mara"));

    protected override bool StandsStill => Goal.StartsWith("Shoot the man") || Goal.StartsWith("Ride");

    protected override void Act()
    {
        bool isRescue = Goal.StartsWith("Shoot the man");
        Tester.FightsBack = !isRescue && !Goal.StartsWith("Climb to the eighth");
        if (IsSpared && Mara is var mara && mara) mara.curHealth = 10_000;
        if (isRescue) ShootCaptor();
        else if (Goal.StartsWith("Ride")) Tester.WaitUntil(() => false, 0.5f);
        else base.Act();
    }

    void ShootCaptor()
    {
        var captor = World.All<VxThirdPersonAI>().Find(x => x.bIsAlive && x.charType == CharType.CombatCharacter);
        var marker = World.Find("Hostage");
        if (captor && Tester.WalkTo(marker.Position + marker.Forward * 5, 0.4f, 30)) Tester.Snipe(() => !captor.bIsAlive, 10);
    }
}
