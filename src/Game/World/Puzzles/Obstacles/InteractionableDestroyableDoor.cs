namespace Pellan.Game;

public enum StuckDoorHintType { Door, Vent }

/// <summary>A door that is stuck for good and has to be broken.</summary>
public class InteractionableDestroyableDoor : SturdyObstacle
{
    public ItemType reqItem = ItemType.WP_FireAxe;
    /// <summary>What the messages call it.</summary>
    public StuckDoorHintType hintType;

    protected override ItemType tool => reqItem;
    protected override string textWhenUsed => $"This {getStrDspType()} is stuck. You can't just open it.";
    protected override string textWhenHit => $"The {getStrDspType()} is cracking. Hit it few more times.";
    protected override string textWhenBroken => $"You have destroyed the old {getStrDspType()}.";

    public string getStrDspType() => hintType == StuckDoorHintType.Vent ? "vent door" : "door";

    protected override void showImpact(in Hit hit) => AssetRef_BulletImpactEffectWood.instantiateSafe(hit);
}
