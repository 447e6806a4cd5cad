/*
 * Holds test scenes for splitting, crossing and cutting flat polygons with the mouse. DragScene
 * turns the pointer into a start and a current point, draws the line between them and calls onDrag
 * while the button is held and once more on release. PolygonScene adds keys that change the shape
 * and calls reset, where its subclasses build their polygon or line. Test_2D_CSG works on
 * DragScene directly and keeps its results in a list of convex pieces that later drags cut
 * further.
 */
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>A test scene in the plane of x and y, drawn in debug lines and worked by dragging the mouse.</summary>
public abstract class DragScene : Component
{
    protected const float Shown = 0.1f;

    protected dVec2 mouseDragStart, mouseDragCur;

    public override void OnFrame()
    {
        bool released = Input.Up("MouseLeft");
        // In the frame of release the button may no longer count as held, so the release is let
        // through separately; otherwise onDrag would never see it.
        if (!Camera.Main || !released && !Input.Held("MouseLeft")) return;
        var ray = Camera.Main.ScreenRay(Input.Pointer);
        // Finds where the ray meets the plane z = 0. From z = -10 with a direction of z = 0.5, the
        // distance along the ray is 10 / 0.5 = 20.
        mouseDragCur = ray.At(-ray.Origin.Z / ray.Direction.Z);
        // Must follow the line above, so that a new drag starts at this frame's point and not at
        // the end of the last drag.
        if (Input.Down("MouseLeft")) mouseDragStart = mouseDragCur;
        draw(mouseDragStart, mouseDragCur, Color.Red);
        onDrag(released);
    }

    protected abstract void onDrag(bool released);

    protected static void draw(dVec2 a, dVec2 b, Color color) => DebugLines.Show(a.toVector3XY(), b.toVector3XY(), color, Shown);
}

/// <summary>R starts over, C and V change the sides, B and N the radius.</summary>
public abstract class PolygonScene : DragScene
{
    public int sides = 4;
    public float radius = 1;

    public override void OnFirstFrame()
    {
        dVec2.testPerpendiculars();
        // The upper end is excluded, so this gives 3 to 6 sides and replaces whatever value the
        // field had.
        sides = Rng.Range(3, 7);
        reset();
    }

    public override void OnFrame()
    {
        int more = BrushScene.step("C", "V"), wider = BrushScene.step("B", "N");
        (sides, radius) = (sides + more, radius + 0.5f * wider);
        // Resets before the base handles the mouse, so a drag in the same frame works on the new
        // shape.
        if (more != 0 || wider != 0 || Input.Down("R")) reset();
        base.OnFrame();
    }

    protected abstract void reset();
}

/// <summary>Each dragged line splits all pieces of a polygon.</summary>
public class Test_2D_Brush : PolygonScene
{
    [NotStored] public List<Brush2D> brushes = [];

    public override void OnFrame()
    {
        foreach (var brush in brushes) brush.debugDrawVertsLineXZ(Color.Yellow, Shown);
        base.OnFrame();
    }

    protected override void reset() => brushes = [Brush2D.createPolygon(sides, radius)];

    protected override void onDrag(bool released)
    {
        // A piece that the line misses has only one half; the missing one is null and is dropped
        // here.
        if (released) brushes = [.. brushes.SelectMany(halves).Where(half => half != null)];
    }

    Brush2D[] halves(Brush2D brush)
    {
        brush.splitBrush(dPlane2D.fromTwoPoints(mouseDragStart, mouseDragCur), out var front, out var back, Brush2D.Epsilon);
        return [front, back];
    }
}

/// <summary>A star shows where the dragged line crosses the green one.</summary>
public class Test_2D_Plane : PolygonScene
{
    dPlane2D plane;

    public override void OnFrame()
    {
        base.OnFrame();
        plane.getLineOnPlane(out var a, out var b, 100);
        draw(a, b, Color.Green);
    }

    /// <summary>
    /// Runs from a random height at x = -10 to height 0 at x = 10, so it is never upright. Sides
    /// and radius play no part, but their keys still draw a new line.
    /// </summary>
    protected override void reset() => plane = dPlane2D.fromTwoPoints(new(-10, Rng.Range(-10, 10)), new(10, 0));

    protected override void onDrag(bool released)
    {
        if (!released && plane.intersectLineSegment(mouseDragStart, mouseDragCur, out var crossing)) drawDebugStar(crossing);
    }

    static void drawDebugStar(dVec2 at)
    {
        // Each line goes through the centre to both sides, so half a turn is enough: 31 steps of
        // 0.1 radians come to 3.1, just short of pi.
        for (int i = 0; i < 32; i++) draw(at - dVec2.polar(i * 0.1, 0.25), at + dVec2.polar(i * 0.1, 0.25), Color.Yellow);
    }
}

/// <summary>
/// ModeTypes marks the end and is no mode itself. changeMode wraps at it and names the first and
/// last modes outright, so a new mode at either end needs a change there too.
/// </summary>
public enum Test2DCSGMode { AddBrush, CutFromWorld, CutAndAdd, ModeTypes }

/// <summary>Each drag makes a polygon that is added, cut out of the others, or both.</summary>
public class Test_2D_CSG : DragScene
{
    public int wantedSideCount = 4;
    public Test2DCSGMode mode;

    [NotStored] public List<Brush2D> brushes = [];

    /// <summary>The original itself when the two do not overlap.</summary>
    public static List<Brush2D> subtractBrush(Brush2D original, Brush2D cutter)
    {
        List<Brush2D> outside = [];
        var rest = original;
        // What lies in front of a side is outside the cutter and is kept; what lies behind goes on
        // to the next side. The rest after the last side is inside the cutter and is left out. A
        // small square cut from the middle of a large one leaves four pieces.
        foreach (var side in cutter.sides)
        {
            rest.splitBrush(side.plane, out var front, out rest, Brush2D.Epsilon);
            // Nothing behind this side means no overlap. The pieces split off so far are given up
            // and the original comes back whole.
            if (rest == null) return [original];
            if (front != null) outside.Add(front);
        }
        return outside;
    }

    public static List<Brush2D> cutBrushFromList(List<Brush2D> brushes, Brush2D cutter) =>
        [.. brushes.SelectMany(brush => subtractBrush(brush, cutter))];

    /// <summary>
    /// Each cutter works on the pieces that the one before it left; without cutters the walls come
    /// back as the same list.
    /// </summary>
    public static List<Brush2D> cutBrushListFromBrushList(List<Brush2D> walls, List<Brush2D> cutters) =>
        cutters.Aggregate(walls, cutBrushFromList);

    /// <summary>
    /// Wraps at both ends: 1 from CutAndAdd reaches ModeTypes and gives AddBrush, -1 from AddBrush
    /// gives CutAndAdd, and 0 keeps the mode.
    /// </summary>
    public void changeMode(int d) =>
        mode = mode + d < 0 ? Test2DCSGMode.CutAndAdd : mode + d >= Test2DCSGMode.ModeTypes ? Test2DCSGMode.AddBrush : mode + d;

    public override void OnFrame()
    {
        base.OnFrame();
        wantedSideCount += BrushScene.step("Q", "W");
        changeMode(BrushScene.step("A", "S"));
        foreach (var brush in brushes) brush.debugDrawVertsLineXZ(Color.Green, Shown);
        DebugText.Show(0, 0, 256, 24, $"Sides: {wantedSideCount} (change Q/W)");
        DebugText.Show(0, 24, 256, 24, $"Mode: {mode} (change A/S)");
    }

    protected override void onDrag(bool released)
    {
        // The drag is the diameter: from (0, 0) to (4, 0) the radius is 2 and the centre (2, 0).
        double radius = mouseDragStart.distance(mouseDragCur) / 2;
        // A polygon without area has no sides to keep anything outside: it would cut everything away.
        if (radius < Brush2D.Epsilon || wantedSideCount < 3) return;
        var creatingBrush = Brush2D.createPolygon(wantedSideCount, radius);
        creatingBrush.translate((mouseDragStart + mouseDragCur) / 2);
        creatingBrush.debugDrawVertsLineXZ(Color.Red, Shown);
        if (!released) return;
        // Cutting comes before adding, or the new polygon would be cut by itself. CutAndAdd passes
        // both conditions.
        if (mode != Test2DCSGMode.AddBrush) brushes = cutBrushFromList(brushes, creatingBrush);
        if (mode != Test2DCSGMode.CutFromWorld) brushes.Add(creatingBrush);
    }
}

/// <summary>Does nothing; scenes may carry it.</summary>
public class Test_2D_BSP : Component;
