/*
 * Enters itself with Interactionables on its first frame and leaves on destruction; derived
 * classes decide what a use does.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A mover that offers itself to the use button while it stands still.</summary>
public abstract class UsableMover : Mover, Interactionable, PlayerUsable
{
    public override void OnFirstFrame() => Interactionables.registerInteractionableSafe(this);
    public override void OnDestroy() => Interactionables.removeInteractionableSafe(this);

    public virtual bool isInteractionableActive() => !isBusy();
    public Vector3 getInteractionablePosition() => Object.Position;
    public SceneObject getSceneObject() => Object;
    /// <summary>
    /// Multiplies the squared distance, so the limit of 4 is met at about 2.8 metres instead of 2.
    /// </summary>
    public float getInteractionableUseDistanceHackMult() => 0.5f;

    public abstract void onPlayerInteraction(MovementControllerTarnwick player);
}
