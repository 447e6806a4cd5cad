namespace Pellan.Game;

/// <summary>Lets a character pass the time with an animation.</summary>
public class SetAIIdle : AISetUp
{
    /// <summary>A state of his animator.</summary>
    public string animName;

    protected override void applyTo(VxThirdPersonAI ai) => ai.startIdleAnim(animName);
}
