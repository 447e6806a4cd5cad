namespace Pellan.Game;

/// <summary>Stands for the open air: what belongs to no interior belongs here.</summary>
public class FakeInteriorForOutside : Interior
{
    public static FakeInteriorForOutside Singleton;

    public override void OnCreate() => Singleton = this;
    public override bool isFakeInteriorForOutside() => true;

    /// <summary>Who sits outside is one of the town's walkers.</summary>
    public override void takeIn(VxThirdPersonAI ped)
    {
        base.takeIn(ped);
        PedsManager.Singleton.walkingPeds.Add(ped);
    }

    public static FakeInteriorForOutside getOrAlloc() =>
        Singleton ? Singleton : new SceneObject("FakeInteriorForOutside").Add<FakeInteriorForOutside>();
}
