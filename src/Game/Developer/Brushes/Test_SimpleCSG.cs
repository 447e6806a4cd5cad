/*
 * Keeps a list of solid pieces and one cutter, and shows both. Turning changes only the cutter;
 * cutBrush replaces the list by what the cut leaves, so later cuts work on the earlier result
 * until resetScene. Each of these steps ends in rebuildDebugMeshes, which clears the old meshes
 * before it makes new ones.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>A test scene: a block and a cutter. R starts over, A, S and D turn the cutter, Y cuts.</summary>
public class Test_SimpleCSG : Component
{
    public Material matRedTrans;
    public Material matBlue;

    [NotStored] public List<Brush> brushes = [];
    [NotStored] public Brush cutter;

    public static List<Brush> subtractBrush(Brush original, Brush cutter) => Brush.subtractBrush(original, cutter);

    public static List<Brush> cutBrushFromList(List<Brush> brushes, Brush cutter) => Brush.cutBrushFromList(brushes, cutter);

    public override void OnFirstFrame() => resetScene();

    public override void OnFrame()
    {
        if (Input.Down("R"))
        {
            Log.Info("Reset command!");
            resetScene();
        }
        if (Input.Down("A")) rotateCutter(new(45, 0, 0));
        if (Input.Down("S")) rotateCutter(new(0, 45, 0));
        if (Input.Down("D")) rotateCutter(new(0, 0, 45));
        if (Input.Down("Y"))
        {
            Log.Info("Cutbrush command!");
            cutBrush();
        }
    }

    [EditorAction]
    public void resetScene()
    {
        brushes = [Brush.brushFromBounds(5, 5, 5, -5, -5, -5)];
        // Runs from x = -2 to 8 while the block ends at 5, so the hole is 7 deep and open on one
        // side.
        cutter = Brush.brushFromBounds(-2, -2, -2, 8, 2, 2);
        rebuildDebugMeshes();
    }

    [EditorAction]
    public void cutBrush()
    {
        brushes = cutBrushFromList(brushes, cutter);
        rebuildDebugMeshes();
    }

    public void rebuildDebugMeshes()
    {
        removeDebugObjects();
        cutter.getSceneObject(matRedTrans, "DebugBrush", true);
        createDebugMeshesForBrushes();
    }

    public static void removeDebugObjects()
    {
        removeAllByName("DebugBrush");
        removeAllByName("DebugPlane");
    }

    public static void removeAllByName(string s)
    {
        // Needs DestroyNow: an object that lived on to the end of the frame would be found again,
        // and the loop would not end.
        for (var o = World.Find(s); o; o = World.Find(s)) DestroyNow(o);
    }

    void createDebugMeshesForBrushes()
    {
        foreach (var brush in brushes) brush.getSceneObject(matBlue, "DebugBrush", true);
    }

    void rotateCutter(dVec3 degrees)
    {
        Log.Info("Rotate command!");
        // Turns about the origin, not about the cutter's middle, which starts at (3, 0, 0). From
        // there A rolls it in place, while S and D swing it round.
        cutter.rotateAround(degrees, dVec3.zero);
        rebuildDebugMeshes();
    }
}
