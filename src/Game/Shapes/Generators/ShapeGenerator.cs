using System.Numerics;

namespace Pellan.Game;

/// <summary>The author's handle on the generators. What an action makes stands below this object, in place of all that was there.</summary>
public class ShapeGenerator : Component
{
    const int MostSteps = 100;

    /// <summary>For arenas and tiles; green without one.</summary>
    public Material material;
    /// <summary>Of tunnels and pipes.</summary>
    public Color color = new(0.8f, 0.75f, 0.7f);

    [EditorAction] public void Arena(ArenaType type) => Begin().CreateTestArena(type);
    [EditorAction] public void CreateTestArena() => Begin().CreateTestArena();
    [EditorAction] public void CreateTestTrack() => Begin().CreateTestTrack(Vector3.Zero);
    [EditorAction] public void Tunnel(float length) => Begin(length).createSceneObjectForTunnelStraight(default, End(length), color);
    [EditorAction] public void Cave(float length) => Begin(length).createSceneObjectForTunnel2Straight(default, End(length), color);
    [EditorAction] public void Pipe(float length) => Begin(length).createSceneObjectForPipeStraight(default, End(length), color);

    [EditorAction]
    public void Tiles(int tilesX, int tilesY, float size, float margin, float thickness)
    {
        if (Math.Min(tilesX, tilesY) < 0 || Math.Max(tilesX, tilesY) > MostSteps)
            throw new ArgumentException($"a board has 0 to {MostSteps} steps each way");
        Begin(size, thickness).CreateTilesBoard(tilesX, tilesY, size, margin, thickness, false, material);
    }

    static Vector3 End(float length) => Vector3.UnitZ * length;

    /// <summary>With a size that is no good, what was there stays.</summary>
    ProceduralGeneratorLibrary Begin(params ReadOnlySpan<float> sizes)
    {
        foreach (float size in sizes) ArgumentOutOfRangeException.ThrowIfNegativeOrZero(size);
        Object.DestroyChildrenNow();
        return new() { parent = Object, mainMaterial = material };
    }
}
