/*
 * Lays out one of eight sets of boxes and merges it, to try the BSP on boxes that touch, overlap
 * or lie askew. A key or the editor action leads to setupExample, which takes its brushes from
 * layout. It then clears the last example and shows the single boxes as well as the merged
 * surface.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>A test scene: the keys 1 to 8 lay out boxes and merge them into one surface.</summary>
public class Test_SimpleBSP : BrushScene
{
    static readonly string[] keys = ["1", "2", "3", "4", "5", "6", "7", "8"];

    public Material matBlue;

    public static float myRandSpan(float f) => Rng.Range(-f, f);

    public override void OnFirstFrame() => setupExample(3);

    public override void OnFrame()
    {
        if (Array.FindIndex(keys, Input.Down) is >= 0 and int key) setupExample(key + 1);
    }

    [EditorAction]
    public void setupExample(int n)
    {
        // Comes before the clearing: for a number outside 1 to 8 layout throws, and the scene on
        // show stays.
        brushes = layout(n);
        foreach (var brush in brushes) brush.setAllSidesMaterial(matBlue);
        remove("DebugBrush", "DebugPlane", "DebugWinding", "SidesObject");
        createDebugMeshesForBrushes(matBlue);
        showMerged(dBSPSimple.buildBSP(brushes, true)).Add<FixMyTJunctionsOnStart>();
    }

    static List<Brush> layout(int n)
    {
        var slab = Brush.brushFromBounds(-5, -5, -5, 5, -4, 5);
        return n switch
        {
            1 => [slab, Brush.brushFromBounds(-5, -4, -5, -4, 0, 5), Brush.brushFromBounds(4, -4, -5, 5, 0, 5)],
            2 => [slab, wall(1)],
            3 => [slab, wall(5)],
            4 => [slab, wall(7)],
            5 => [slab, turned(wall(4), new(0, 45, 0))],
            6 => [Brush.brushFromBounds(-5, -1, -5, 5, 1, 5), tumbled(wall(4)), tumbled(wall(4))],
            7 => [anyBox(5), anyBox(5), anyBox(5), anyBox(5)],
            8 => [anyBox(35), anyBox(5), anyBox(5), anyBox(5), anyBox(5)],
            _ => throw new ArgumentOutOfRangeException(nameof(n)),
        };
    }

    /// <summary>
    /// Reaches down to -5 and so passes through the slab, whose top is at -4. Half lengths of 1, 5
    /// and 7 end within the slab's edge, flush with it and 2 beyond it.
    /// </summary>
    static Brush wall(float halfLength) => Brush.brushFromBounds(-halfLength, -5, -1, halfLength, 0, 1);

    /// <summary>
    /// The low corner is at most 0 and the high one at least 1, so no box is flat and each holds
    /// the origin. Turning about the origin keeps that, so these boxes meet there.
    /// </summary>
    static Brush anyBox(int depth) => tumbled(Brush.brushFromBounds(
        Rng.Range(-5, 0), Rng.Range(-5, 0), Rng.Range(-depth, 0), Rng.Range(1, 5), Rng.Range(1, 5), Rng.Range(1, depth)));

    static Brush tumbled(Brush brush) => turned(brush, new(myRandSpan(360), myRandSpan(360), myRandSpan(360)));

    static Brush turned(Brush brush, dVec3 degrees)
    {
        brush.rotateAround(degrees, dVec3.zero);
        return brush;
    }
}
