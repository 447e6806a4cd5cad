using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The root of a house template. It puts the child with the <see cref="HousePlan"/> so that this object stands on the ground
/// under the middle of the house. Decoration goes beside that child, where no build removes it.
/// </summary>
public class HouseSite : Component, IHasFootprint
{
    public HousePlan plan => Object.GetBelow<HousePlan>(inactive: true);

    public Bounds footprint => Bounds.FromCenter(Vector3.Zero, plan ? plan.ground.Size : Vector3.Zero);

    public override void OnDataApplied()
    {
        if (plan) plan.Object.LocalPosition = -plan.ground.Center;
    }
}
