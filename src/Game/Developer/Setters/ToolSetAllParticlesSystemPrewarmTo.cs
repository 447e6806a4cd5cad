namespace Pellan.Game;

/// <summary>Sets for all effects below it whether they begin as if they had been running.</summary>
public class ToolSetAllParticlesSystemPrewarmTo : Component
{
    public bool newPrewarm;

    [EditorAction]
    public void ApplySet()
    {
        foreach (var effect in Object.GetAllBelow<ParticleSystem>(inactive: false)) effect.Prewarm = newPrewarm;
    }
}
