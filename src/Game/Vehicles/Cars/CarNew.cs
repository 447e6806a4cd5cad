namespace Pellan.Game;

/// <summary>A car.</summary>
public partial class CarNew : Car
{
    [NotStored] public readonly List<CarPart> allParts = [];
    [NotStored] public BoxCollider boxColliderToUseInsteadOfWheels;

    public override void OnCreate()
    {
        base.OnCreate();
        boxColliderToUseInsteadOfWheels = Get<BoxCollider>();
    }

    public override void OnFirstFrame()
    {
        setupRandomWheels();
        base.OnFirstFrame();
        setWheelsState(true);
    }
}
