namespace Pellan.Engine;

/// <summary>Moves all particles, once a frame, whether somebody looks or not: effects end in time without a window, too.</summary>
static class Particles
{
    static readonly List<ParticleSystem> playing = [];

    public static void Add(ParticleSystem system)
    {
        if (!playing.Contains(system)) playing.Add(system);
    }

    public static void Update()
    {
        for (int i = playing.Count - 1; i >= 0; i--)
            if (!playing[i] || !playing[i].Advance(Time.Delta)) playing.RemoveAt(i);
    }
}
