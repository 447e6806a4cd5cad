namespace Pellan.Engine;

/// <summary>A component that poses bones.</summary>
interface IAnimated
{
    void Advance(float seconds);
}

/// <summary>Moves everything that plays clips, once a frame.</summary>
static class Animation
{
    static readonly PhaseList playing = new();

    public static void Add<T>(T player) where T : Component, IAnimated => playing.Add(player);
    public static void Remove(Component player) => playing.Remove(player);

    public static void Update() => playing.Run(static x => ((IAnimated)x).Advance(Time.Delta));
}
