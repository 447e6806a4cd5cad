using System.Numerics;

namespace Pellan.Game;

/// <summary>The author's handle on the generators. What an action makes stands below this object, in place of all that was there.</summary>
public class ShapeGenerator : Component
{
    /// <summary>For arenas and tiles; green without one.</summary>
    public Material material;
    /// <summary>Of tunnels and pipes.</summary>
    public Color color = new(0.8f, 0.75f, 0.7f);

    [EditorAction] public void Arena(ArenaType type) => Begin().CreateTestArena(type);
    [EditorAction] public void CreateTestArena() => Begin().CreateTestArena();
    [EditorAction] public void CreateTestTrack() => Begin().CreateTestTrack(Vector3.Zero);
    [EditorAction] public void Tunnel(float length) => Begin().createSceneObjectForTunnelStraight(default, End(length), color);
    [EditorAction] public void Cave(float length) => Begin().createSceneObjectForTunnel2Straight(default, End(length), color);
    [EditorAction] public void Pipe(float length) => Begin().createSceneObjectForPipeStraight(default, End(length), color);

    [EditorAction]
    public void Tiles(int tilesX, int tilesY, float size, float margin, float thickness)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(Math.Min(size, thickness), "size and thickness");
        Begin().CreateTilesBoard(tilesX, tilesY, size, margin, thickness, false, material);
    }

    static Vector3 End(float length) => length > 0 ? Vector3.UnitZ * length : throw new ArgumentOutOfRangeException(nameof(length));

    ProceduralGeneratorLibrary Begin()
    {
        while (Object.Children.Count > 0) DestroyNow(Object.Children[^1]);
        return new() { parent = Object, mainMaterial = material };
    }
}
