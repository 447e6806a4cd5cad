using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Can be chosen by the use button. Runs a function of the map's script, and lends itself to what sits beside it and does not offer itself.
/// </summary>
public class TriggerUse : Component, Interactionable
{
    SVMCallbackList onUse;

    public override void OnCreate() => Interactionables.registerInteractionableSafe(this);
    public override void OnDestroy() => Interactionables.removeInteractionableSafe(this);

    public bool isInteractionableActive() => true;
    public Vector3 getInteractionablePosition() => Object.Position;
    public SceneObject getSceneObject() => Object;
    public float getInteractionableUseDistanceHackMult() => 1;

    public void onPlayerUse(MovementControllerTarnwick player) => onUse?.executeAllGo(Object, player.Object);

    public void setOnPlayerUse(string function)
    {
        onUse ??= new SVMCallbackList();
        onUse.setSingle(function);
    }
}
