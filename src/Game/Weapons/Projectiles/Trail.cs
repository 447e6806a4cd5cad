using System.Numerics;

namespace Pellan.Game;

/// <summary>Lays particles evenly along the way of its parent, however fast that flies. They stay in the air when it is gone.</summary>
[Needs<ParticleSystem>]
public class Trail : Component
{
    /// <summary>Metres from one particle to the next.</summary>
    public float spacing = 0.3f;

    ParticleSystem particles;
    SceneObject source;

    public override void OnFirstFrame()
    {
        (particles, source) = (Get<ParticleSystem>(), Object.Parent);
        Object.SetParent(null);
    }

    public override void OnLateFrame()
    {
        if (!particles) return;
        if (!source) particles.Stop();
        while (source && spacing > 0 && Vector3.Distance(Object.Position, source.Position) > spacing * 1.01f)
        {
            Object.Position = Maths.MoveTowards(Object.Position, source.Position, spacing);
            particles.Emit(1);
        }
    }
}
