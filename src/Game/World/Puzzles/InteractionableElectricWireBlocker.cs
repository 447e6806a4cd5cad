namespace Pellan.Game;

/// <summary>A live wire that bars the way for as long as its slot holds the item.</summary>
public class InteractionableElectricWireBlocker : ItemSlotChangeListener
{
    /// <summary>Its sparks.</summary>
    public SceneObject fxParent;

    Collider col;

    public override void OnCreate() => col = Get<Collider>();

    public override void onItemSlotStateChanged(InteractionableItemSlot slot) => refreshState();

    public void refreshState() => setEnabled(relatedSlot.bHasItemInSlot);

    public void setEnabled(bool live)
    {
        if (col) col.Enabled = live;
        if (fxParent) fxParent.SetActive(live);
    }
}
