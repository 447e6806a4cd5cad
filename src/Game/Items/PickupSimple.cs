using System.Numerics;

namespace Pellan.Game;

/// <summary>A thing that lies in the world until the player takes it with the use button.</summary>
public class PickupSimple : Component, Interactionable
{
    public ItemType type;
    public int itemCount = 1;
    /// <summary>While this still exists, the thing cannot be taken.</summary>
    public SceneObject mustBeRemovedBeforePickingUp;
    /// <summary>Told as if the player had entered them.</summary>
    public List<TriggerBase> triggerOnPickedUp;

    SVMCallbackList onPlayerPickup;

    public override void OnFirstFrame() => Interactionables.registerInteractionableSafe(this);
    public override void OnDestroy() => Interactionables.removeInteractionableSafe(this);

    public bool isInteractionableActive() => !mustBeRemovedBeforePickingUp;
    public Vector3 getInteractionablePosition() => Object.Position;
    public SceneObject getSceneObject() => Object;
    public float getInteractionableUseDistanceHackMult() => 0.5f;

    public void setOnPlayerPickup(string function)
    {
        onPlayerPickup ??= new SVMCallbackList();
        onPlayerPickup.setSingle(function);
    }

    public void callOnPickupCallbacks(SceneObject player) => onPlayerPickup?.executeAllGo(Object, player);
}
