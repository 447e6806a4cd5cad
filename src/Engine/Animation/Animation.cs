namespace Pellan.Engine;

/// <summary>Moves everything that plays clips, once a frame.</summary>
static class Animation
{
    static readonly List<ClipPlayer> playing = [];

    public static void Add(ClipPlayer player) => playing.Add(player);
    public static void Remove(ClipPlayer player) => playing.Remove(player);

    public static void Update()
    {
        for (int i = 0; i < playing.Count; i++) playing[i].Advance(Time.Delta);
    }
}
