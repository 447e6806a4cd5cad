namespace Pellan.Game;

public enum ParticleSpace { Local, World }

/// <summary>Sets for all effects below it whether their particles go along with them.</summary>
public class ToolSetAllParticlesSystemSpaceTo : Component
{
    public ParticleSpace space;

    [EditorAction]
    public void ApplySet()
    {
        foreach (var effect in Object.GetAllBelow<ParticleSystem>(inactive: false)) effect.Local = space == ParticleSpace.Local;
    }
}
