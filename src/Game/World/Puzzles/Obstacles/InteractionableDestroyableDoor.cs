using static Pellan.Game.UIPanelNotifications;

namespace Pellan.Game;

public enum StuckDoorHintType { Door, Vent }

/// <summary>A door that is stuck for good and has to be broken.</summary>
public class InteractionableDestroyableDoor : CrumblingObstacle
{
    /// <summary>The blows that it outlasts.</summary>
    public int hitsRem = 3;
    public ItemType reqItem = ItemType.WP_FireAxe;
    /// <summary>What the messages call it.</summary>
    public StuckDoorHintType hintType;

    protected override ItemType tool => reqItem;

    public string getStrDspType() => hintType == StuckDoorHintType.Vent ? "vent door" : "door";

    public override void onPlayerInteraction(MovementControllerTarnwick player)
    {
        AddNotification($"This {getStrDspType()} is stuck. You can't just open it.", Color.Yellow, FontStyle.Normal);
        AddNotification("Find some way to break your way trough.", Color.Yellow, FontStyle.Italic);
    }

    public void destroyItWithDebris()
    {
        burst();
        Object.SetActive(false);
    }

    protected override void onToolHit(MovementControllerTarnwick player, in Hit hit)
    {
        AssetRef_BulletImpactEffectWood.instantiateSafe(hit);
        if (--hitsRem >= 0)
        {
            AddNotification($"The {getStrDspType()} is cracking. Hit it few more times.", Color.Green, FontStyle.Italic);
            return;
        }
        destroyItWithDebris();
        AddNotification($"You have destroyed the old {getStrDspType()}.", Color.Green, FontStyle.Bold);
    }
}
