namespace Pellan.Game;

/// <summary>Stands for the open air: what belongs to no interior belongs here.</summary>
public class FakeInteriorForOutside : Interior
{
    public static FakeInteriorForOutside Singleton;

    public override void OnCreate() => Singleton = this;
    public override bool isFakeInteriorForOutside() => true;

    public static FakeInteriorForOutside getOrAlloc() =>
        Singleton ? Singleton : new SceneObject("FakeInteriorForOutside").Add<FakeInteriorForOutside>();
}
