using static Pellan.Game.UIPanelNotifications;

namespace Pellan.Game;

/// <summary>A piece of fence that wire cutters take out.</summary>
public class InteractionableCuttableGrid : CrumblingObstacle
{
    /// <summary>The cuts that it outlasts.</summary>
    public int hitsRem = 3;

    protected override ItemType tool => ItemType.WireCutter;

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        AddNotification("It seems that you can cut out this fence.", Color.Yellow, FontStyle.Normal);
        AddNotification("Find some way to break your way trough.", Color.Yellow, FontStyle.Italic);
    }

    public void destroyItWithDebris()
    {
        burst();
        Object.SetActive(false);
    }

    protected override void onToolHit(MovementControllerTarnwick player, in Hit hit)
    {
        AssetRef_BulletImpactEffectMetal.instantiateSafe(hit);
        if (--hitsRem >= 0)
        {
            AddNotification("The are cutting the fence. Cut it few more times.", Color.Green, FontStyle.Italic);
            return;
        }
        destroyItWithDebris();
        AddNotification("You have cut out the fence.", Color.Green, FontStyle.Bold);
    }
}
