/*
 * Supplies the tool, texts and metal impact for SturdyObstacle, which counts the blows: with
 * hitsRem at 3, three are outlasted and the fourth removes the fence.
 */
namespace Pellan.Game;

/// <summary>A piece of fence that wire cutters take out.</summary>
public class InteractionableCuttableGrid : SturdyObstacle
{
    protected override ItemType tool => ItemType.WireCutter;
    protected override string textWhenUsed => "It seems that you can cut out this fence.";
    protected override string textWhenHit => "The are cutting the fence. Cut it few more times.";
    protected override string textWhenBroken => "You have cut out the fence.";

    protected override void showImpact(in Hit hit) => AssetRef_BulletImpactEffectMetal.instantiateSafe(hit);
}
