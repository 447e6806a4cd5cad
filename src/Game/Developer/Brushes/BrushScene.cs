using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>What the test scenes of brushes share.</summary>
public abstract class BrushScene : Component
{
    [NotStored] public List<Brush> brushes = [];

    protected static SceneObject show(Brush brush, Material material) => brush.getSceneObject(material, "DebugBrush", true);

    protected static void label(float y, string text) => DebugText.Show(0, y, 256, 24, text);

    protected static void remove(params string[] names) => Array.ForEach(names, Test_SimpleCSG.removeAllByName);

    protected static SceneObject showMerged(dBSPSimple bsp) =>
        Brush.convertBrushSidesToSceneObject(bsp.getAllGeometry(), "SidesObject", true);

    /// <summary>One material on the upright sides, the other on the rest.</summary>
    protected static Brush dressed(Brush brush, Material walls, Material others)
    {
        brush.setAllSidesMaterial(others);
        brush.setWallSidesMaterial(walls);
        return brush;
    }

    /// <summary>1, -1 or 0, by which of two keys went down.</summary>
    public static int step(string up, string down) => (Input.Down(up) ? 1 : 0) - (Input.Down(down) ? 1 : 0);

    /// <summary>In their own materials when none is given.</summary>
    protected void createDebugMeshesForBrushes(Material material) => brushes.ForEach(brush => show(brush, material));
}
