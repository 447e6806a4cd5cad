namespace Pellan.Game.Tests;

/// <summary>On the mill road he lets the guards be until one of them has noticed him.</summary>
public class TestStory2 : TestStory
{
    protected override void Act()
    {
        Tester.FightsBack = AITargetBase.ai_targets.Exists(x => x.bIsAlive && x.getMyEnemy() == Player);
        if (Player.isRidingAnimal() && Goal.StartsWith("Mount")) Tester.WaitUntil(() => false, 0.2f);      // another press: off again
        else base.Act();
    }
}
