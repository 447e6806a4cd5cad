/*
 * Cuts a room, its doors and its windows out of one block and shows the pieces. Each key that
 * changes a size or the windows ends in resetScene, which makes block, cutters and walls anew, so
 * nothing carries over from the last cut. buildBSP merges the walls from that shared list into a
 * surface, and fixTJunctions then works on this surface.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>A test scene: a room with doors and windows cut out of a block. The keys are shown on the screen.</summary>
public class Test_CSGRoomSimple : Component
{
    const float Height = 3, Shell = 0.4f, RoomHeight = 2.6f;

    public bool bAddWindows = true;
    public float sizeX = 5;
    public float sizeZ = 10;
    public Material testMat;
    public Material testMat2;
    public Material matWood;
    public Material matPlaster;
    public Material matConcrete;

    [NotStored] public Brush brush;
    [NotStored] public List<Brush> walls = [];
    [NotStored] public SceneObject sidesObj;

    public static List<Brush> cutBrushListFromBrushList(List<Brush> walls, List<Brush> cutters) =>
        Brush.cutBrushListFromBrushList(walls, cutters);

    public override void OnFirstFrame() => resetScene();

    public override void OnFrame()
    {
        DebugText.Show(0, 0, 256, 24, $"sizeX: {sizeX} (change Q/W)");
        DebugText.Show(0, 24, 256, 24, $"sizeZ: {sizeZ} (change E/R)");
        DebugText.Show(0, 48, 256, 24, $"bAddWindows: {bAddWindows} (change T)");
        DebugText.Show(0, 72, 256, 24, sidesObj ? "Fix tjunctions:  (use U)" : "BuildBSP:  (use Y)");

        if (Input.Down("Q")) resize(-1, 0);
        if (Input.Down("W")) resize(1, 0);
        if (Input.Down("E")) resize(0, -1);
        if (Input.Down("R")) resize(0, 1);
        if (Input.Down("T"))
        {
            bAddWindows = !bAddWindows;
            resetScene();
        }
        if (Input.Down("Y"))
        {
            // The pieces go because the surface takes their place. buildBSP itself leaves them, so
            // its editor action shows both.
            Test_SimpleCSG.removeDebugObjects();
            buildBSP();
        }
        if (Input.Down("U")) fixTJunctions();
    }

    [EditorAction]
    public void resetScene()
    {
        Test_SimpleCSG.removeDebugObjects();
        brush = Brush.brushFromSizes(sizeX, Height, sizeZ);
        brush.setAllSidesMaterial(testMat2);
        brush.setWallSidesMaterial(testMat);
        walls = cutBrushListFromBrushList([brush], makeCutters());
        foreach (var piece in walls) piece.getSceneObject(null, "DebugBrush", true);
    }

    /// <summary>Shows the walls as one surface.</summary>
    [EditorAction]
    public void buildBSP()
    {
        var surface = dBSPSimple.buildBSP(walls, true).getAllGeometry();
        sidesObj = Brush.convertBrushSidesToSceneObject(surface, "SidesObject", true);
    }

    [EditorAction]
    public void fixTJunctions()
    {
        // Does nothing until buildBSP has made the surface.
        if (sidesObj) sidesObj.Add<FixMyTJunctionsOnStart>();
    }

    List<Brush> makeCutters()
    {
        var room = Brush.brushFromSizes(sizeX - Shell, RoomHeight, sizeZ - Shell);
        room.setAllSidesMaterial(testMat2);
        // The sides of a cutter face out of the hole, so the one that faces down lies at the
        // room's floor and the one that faces up at its ceiling.
        room.setDownFacingSidesMat(matWood);
        room.setWallSidesMaterial(matPlaster);
        room.setUpFacingSidesMat(matConcrete);

        // The numbers take the block as centred on the origin: -1.3 is half of RoomHeight below
        // it, the floor. An opening that starts at x = 0 pierces the wall on one side only.
        List<Brush> openings = [Brush.brushFromBounds(-10, -1.3f, -0.5f, 0, 0.5f, 0.5f)];
        // Windows stand 2 apart and stop short of the door that begins at 3.5. A sizeZ of 10 gives
        // floor((5 + 3) * 0.5) = 4 of them, centred at -4, -2, 0 and 2; no size puts a centre
        // beyond 2.
        int windows = bAddWindows ? (int)MathF.Floor((sizeZ * 0.5f + 3) * 0.5f) : 0;
        for (int i = 0; i < windows; i++)
        {
            float z = 1 - sizeZ * 0.5f + 2 * i;
            openings.Add(Brush.brushFromBounds(0, -0.7f, z - 0.5f, 10, 0.7f, z + 0.5f));
        }
        openings.Add(Brush.brushFromBounds(0, -1.3f, 3.5f, 10, 0.5f, 4.5f));
        foreach (var opening in openings) opening.setAllSidesMaterial(testMat2);
        return [room, .. openings];
    }

    void resize(float x, float z)
    {
        sizeX += x;
        sizeZ += z;
        resetScene();
    }
}
