using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>A test scene: a box and a plane. R starts over, T tilts the plane, Y splits by it.</summary>
public class Test_BrushFromBounds : BrushScene
{
    public Material mat;
    public Material redMatTrans;

    dPlane randomPlane;

    public override void OnFirstFrame() => reset();

    public override void OnFrame()
    {
        if (Input.Down("R")) reset();
        if (Input.Down("T")) setPlane(Rng.Range(0f, 5), Rng.Range(-4f, 0), Rng.Range(-4f, 0));
        if (Input.Down("Y")) split();
    }

    void reset()
    {
        remove("DebugBrush");
        brushes = [Brush.brushFromBounds(-1, -1, -5, 1, 1, 1)];
        brushes[0].debugDrawEdges(Color.Red, 100);
        createDebugMeshesForBrushes(mat);
        setPlane(1, -1, -1);
    }

    void setPlane(float a, float b, float c)
    {
        remove("DebugPlane");
        randomPlane = new(new dVec3(0, 10, 0), new dVec3(a, 0, 0), new dVec3(0, b, c));
        randomPlane.getSceneObject(redMatTrans);
    }

    void split()
    {
        remove("DebugBrush");
        brushes = [.. brushes.SelectMany(halves).Where(half => half != null)];
        createDebugMeshesForBrushes(mat);
    }

    Brush[] halves(Brush brush)
    {
        brush.splitBrush(randomPlane, null, out var front, out var back);
        return [front, back];
    }
}

/// <summary>A test scene: a pyramid.</summary>
public class Test_BrushPyramid : BrushScene
{
    public Material mat;

    public override void OnFirstFrame() => show(Brush.brushPyramidFromBounds(new dVec3(1, 4, 1), new dVec3(-1, -1, -1)), mat);
}

/// <summary>A test scene: a ball. A new radius shows when the sides are next changed.</summary>
public class Test_BrushSphere : BrushScene
{
    public Material mat;
    public int curSides = 4;
    public float radius = 1;

    SceneObject go;

    public override void OnFirstFrame() => recreate();

    public override void OnFrame()
    {
        radius += 0.5f * step("R", "E");
        if (step("W", "Q") is not 0 and int more)
        {
            curSides = Math.Max(1, curSides + more);
            recreate();
        }
        label(0, $"Sides: {curSides} (change Q/W)");
        label(24, $"Radius: {radius} (change E/R)");
    }

    void recreate()
    {
        if (go) Destroy(go);
        go = show(Brush.createBrushSphere(radius, curSides), mat);
    }
}

/// <summary>A test scene: a wall in two materials.</summary>
public class Test_TexturedBrush : BrushScene
{
    /// <summary>For the upright sides.</summary>
    public Material testMat;
    public Material testMat2;

    public override void OnFirstFrame() => show(dressed(Brush.brushFromSizes(0.2, 2, 5), testMat, testMat2), null);
}

/// <summary>A test scene: B merges each house that is made of outlines.</summary>
public class Test_PolylineHouseSimplest : BrushScene
{
    public override void OnFrame()
    {
        if (Input.Down("B")) World.All<House>().ForEach(house => house.buildBSP());
        label(0, "Build BSP - B");
        label(24, "qqq");
        label(48, "qqq");
    }
}

/// <summary>Shows the brushes that this object's outline gives.</summary>
public class ConvertPolyLineToBrushOnStart : BrushScene
{
    /// <summary>Metres above the outline.</summary>
    public float posHeight = 3;
    /// <summary>Metres below it.</summary>
    public float negHeight;

    public override void OnFirstFrame()
    {
        var outline = Get<Polyline>();
        if (outline) brushes = outline.convertToBrushes(posHeight, negHeight);
        createDebugMeshesForBrushes(null);
    }
}
