namespace Pellan.Game;

/// <summary>Keeps the joints of a ragdoll that has no VxRagdoll from stretching.</summary>
public class EnableJointsProjectionOnStart : Component
{
    public override void OnFirstFrame()
    {
        foreach (var joint in Object.GetAllBelow<CharacterJoint>(inactive: false)) joint.Projection = true;
    }
}
