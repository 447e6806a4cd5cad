/*
 * Cuts a first hole into a wall or cube, then lets clicks cut balls out of what is left. reset
 * builds the start and hands its cutter to doCSG, through which the clicks cut too. The field bsp
 * is also the mode: null means that cutting is open. Once B has merged the pieces, clicks do
 * nothing until reset clears it.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>A test scene: a wall or block with a hole cut in it. Clicks cut more; the keys stand on the screen.</summary>
public class Test_TexturedCSG : BrushScene
{
    const float Turn = 15, Reach = 100;

    static readonly string[] startBrushType = ["wall", "box"], typeNames = ["box", "sphere"];

    /// <summary>For the upright sides.</summary>
    public Material testMat;
    public Material testMat2;
    /// <summary>Degrees by which the first cutter is turned.</summary>
    public float rotX = 45, rotY = 45, rotZ = 45;
    /// <summary>Of the ball that clicks cut with.</summary>
    public int cutterSides = 4;

    SceneObject dbgSphere;
    dBSPSimple bsp;
    int startBrushTypeIndex, typeIndex, guiH;

    public override void OnFirstFrame()
    {
        dbgSphere = Primitives.MakeObject("Sphere");
        dbgSphere.LocalScale = new(0.1f);
        // Otherwise the pointer's ray could hit the marker, left at the last point, instead of the
        // brushes.
        foreach (var collider in dbgSphere.GetAllBelow<Collider>(inactive: true)) collider.Enabled = false;
        reset();
    }

    public override void OnFrame()
    {
        readKeys();
        // Follows readKeys, so that B ends the cutting in the same frame.
        if (bsp == null) cutAtPointer();
        guiH = 0;
        doGUILabel($"RotX: {rotX} (change F/G)");
        doGUILabel($"rotY: {rotY} (change E/R)");
        doGUILabel($"rotZ: {rotZ} (change T/Y)");
        doGUILabel("Randomize rots: U");
        doGUILabel($"Shape type: {typeNames[typeIndex]} I");
        doGUILabel($"Start type: {startBrushType[startBrushTypeIndex]} O");
        doGUILabel($"Cutter sides: {cutterSides} H/J");
        doGUILabel(bsp == null ? "Build BSP:  B" : $"BSP ready: {bsp.getNodesCount()} nodes");
    }

    public void doCSG(Brush c)
    {
        remove("DebugBrush", "DebugPlane");
        c.setAllSidesMaterial(testMat2);
        brushes = Test_SimpleCSG.cutBrushFromList(brushes, c);
        createDebugMeshesForBrushes(null);
    }

    void reset()
    {
        bsp = null;
        remove("SidesObject");
        brushes = [dressed(startBrushTypeIndex == 0 ? Brush.brushFromSizes(0.2, 2, 5) : Brush.brushFromSizes(5, 5, 5), testMat, testMat2)];
        var cutter = typeIndex == 0 ? Brush.brushFromSizes(1, 1, 1) : Brush.createBrushSphere(1, 8);
        cutter.rotateAround(new(rotX, rotY, rotZ), dVec3.zero);
        doCSG(cutter);
    }

    void readKeys()
    {
        // Compared below, so that only a change in these five starts over. cutterSides is left
        // out: it shapes just the ball for the clicks, and the cuts made so far stay.
        var before = (rotX, rotY, rotZ, typeIndex, startBrushTypeIndex);
        (rotX, rotY, rotZ) = (rotX + Turn * step("G", "F"), rotY + Turn * step("R", "E"), rotZ + Turn * step("Y", "T"));
        if (Input.Down("U")) (rotX, rotY, rotZ) = (Rng.Range(0, 360), Rng.Range(0, 360), Rng.Range(0, 360));
        // Flips between 0 and 1, which fits the two names; a third would need another way of
        // stepping.
        if (Input.Down("I")) typeIndex ^= 1;
        if (Input.Down("O")) startBrushTypeIndex ^= 1;
        if (before != (rotX, rotY, rotZ, typeIndex, startBrushTypeIndex)) reset();
        cutterSides += step("H", "J");
        if (!Input.Down("B")) return;
        remove("DebugBrush", "DebugPlane", "SidesObject");
        showMerged(bsp = dBSPSimple.buildBSP(brushes, true));
    }

    void cutAtPointer()
    {
        // With no camera, or no hit within Reach, the marker stays where it was and a click does
        // nothing.
        if (!Camera.Main || !Physics.Ray(Camera.Main.ScreenRay(Input.Pointer), out var hit, Reach, Layers.Default)) return;
        dbgSphere.Position = hit.Point;
        var cutter = Brush.createBrushSphere(0.5, cutterSides);
        cutter.rotateAroundBBoxCenter(45, 45, 45);
        cutter.translate(hit.Point);
        cutter.debugDrawEdges(Color.Red, 0.1f);
        // The ball is made and drawn at every hit as a preview; only a click makes it cut.
        if (Input.Down("MouseLeft")) doCSG(cutter);
    }

    void doGUILabel(string text)
    {
        label(guiH, text);
        guiH += 20;
    }
}
