namespace Pellan.Game;

/// <summary>Lets a character that is placed in the level aim at something.</summary>
public class SetBehaviourAimAt : AISetUp
{
    public SceneObject aimAtTarget;

    protected override void applyTo(VxThirdPersonAI ai) => ai.addAimAtBehaviorToTop(aimAtTarget);
}
