namespace Pellan.Game;

/// <summary>Sets for all effects below it which scale they follow.</summary>
public class ToolSetAllParticlesSystemScalingTo : Component
{
    public ParticleScaling scaling;

    [EditorAction]
    public void ApplySet()
    {
        foreach (var effect in Object.GetAllBelow<ParticleSystem>(inactive: false)) effect.Scaling = scaling;
    }
}
