using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Something of a puzzle that answers the use button. Unless its kind registers itself, it needs a TriggerUse beside it to be chosen.
/// </summary>
public abstract class PuzzlePart : Component, Interactionable, PlayerUsable
{
    public override void OnDestroy() => Interactionables.removeInteractionableSafe(this);

    public virtual bool isInteractionableActive() => true;
    public virtual Vector3 getInteractionablePosition() => Object.Position;
    public SceneObject getSceneObject() => Object;
    public virtual float getInteractionableUseDistanceHackMult() => 1;

    public abstract void onPlayerInteraction(MovementControllerTarnwick player);
}
