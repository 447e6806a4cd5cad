using System.Numerics;

namespace Pellan.Game;

/// <summary>What the use button can act on.</summary>
public interface Interactionable
{
    bool isInteractionableActive();
    Vector3 getInteractionablePosition();
    SceneObject getSceneObject();
    /// <summary>Below 1 it can be used from farther away.</summary>
    float getInteractionableUseDistanceHackMult();
}
