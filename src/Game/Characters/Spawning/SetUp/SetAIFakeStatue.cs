namespace Pellan.Game;

/// <summary>Lets a character stand frozen in a pose until the player comes near.</summary>
[Needs<VxThirdPersonAI>]
public class SetAIFakeStatue : Component
{
    /// <summary>A state of his animator.</summary>
    public string anim = "MaleStandingActionPose";
    /// <summary>Metres.</summary>
    public float alertDistance = 3;

    public override void OnCreate() => Get<VxThirdPersonAI>().startFakeStatue(anim, alertDistance);
}
