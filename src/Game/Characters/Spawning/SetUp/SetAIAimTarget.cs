namespace Pellan.Game;

/// <summary>Lets a character aim at something. A spawn marker hands it on.</summary>
public class SetAIAimTarget : AISetUp
{
    public SceneObject aimTarget;

    protected override void applyTo(VxThirdPersonAI ai) => ai.addAimAtBehaviorToTop(aimTarget);
}
