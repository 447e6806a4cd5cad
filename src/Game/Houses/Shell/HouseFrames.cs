/*
 * Fills door and window holes. createWindowFrame does the work for one hole: it lays an outer and
 * an inner quad in the middle of the wall, spans beams between them, and adds a door leaf, sill,
 * bars, glass or doorstep as the style asks. The pieces are collected in a mesh generator, and
 * windowGenMode decides what becomes of them: helperGenWindowBrush makes a brush of each piece, or
 * keepAsObject keeps the whole mesh as a part. The corner order of quadIn is shared by beams, bars
 * and doors.
 */
using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>What stands in door and window holes: frames, sills, bars and glass, and the steps before a front door.</summary>
public static class HouseFrames
{
    const double BeamWidth = 0.07;
    /// <summary>Frames without a beam at the bottom stand so deep in the wall.</summary>
    const double Sunk = 0.1;
    /// <summary>
    /// The depth is that of the whole sill, through the wall and out on both sides.
    /// </summary>
    const double SillThickness = 0.05, SillDepth = 0.35;
    const float UprightBar = 0.05f, LevelBar = 0.045f;
    const double BarsInFrame = 0.05, GlassThickness = 0.01;
    const double DoorstepHeight = 0.1, DoorstepMargin = 0.15;

    static readonly Color magenta = new(1, 0, 1), blue = new(0, 0, 1), red = new(1, 0, 0);

    extension(HouseGeometry house)
    {
        public void createWindowFrames(List<Brush> holes, HouseGridHoleSettings style)
        {
            foreach (var box in holes) house.createWindowFrame(box, style);
        }

        public void createWindowFrame(Brush box, HouseGridHoleSettings style)
        {
            var bb = box.getBounds();
            // A hole that has a corner in a roof cutter is left bare: no frame, no door, no
            // doorstep.
            if (Brush.listContainsAnyBBCorner(house.roofCutters, bb)) return;
            var type = style.baseType;
            // The axes are x (0) and z (2), so 2 minus one of them gives the other.
            int along = bb.getLargestAxisExceptY(), across = 2 - along;
            var n = HouseBoxes.unitAlong(across);
            bool isDoor = type is WindowType.FrameExceptDown_Door or WindowType.FrameExceptDown_Large_Door;
            foreach (var side in (dVec3[])[n, -n])
                if (house.isOpenTowards(bb.getCenter(), side) && isDoor)
                    house.createDoorstep(side, along, across, bb, box, style.outsideDoorPostStairDistance);

            double bottom = bb.mins.y - (type == WindowType.SimplestFrame ? 0 : Sunk);
            // With the bottom of a door hole at 0, the outer quad ends at -0.1 and the inner one
            // at -0.1 + 0.07 = -0.03. The open lower end, and the door leaf with it, so reaches
            // just below the floor.
            dVec3[] outer = quadIn(bb, bottom, 0), inner = quadIn(bb, bottom, BeamWidth);
            house.showQuad(outer);
            house.showQuad(inner);
            if (isDoor) house.generateDoors(box, inner, n, type, along == 0);

            // Measured through the wall, half of it to each side of the middle.
            double depth = type == WindowType.FrameExceptDown_Large_Door ? bb.getSizes()[across] + style.extendFrameAfterWall : BeamWidth;
            var mesh = new ProceduralGeneratorLibrary();
            for (int k = 0; k < 4; k++)
                if (k != 2 || type == WindowType.SimplestFrame) house.addBeam(mesh, outer, inner, k, n * depth / 2);
            if (type == WindowType.FrameExceptDownAndWindowsil) house.addSill(mesh, bb);
            house.keepAsObject(mesh, type.ToString());
            if (style.fillType != WindowFillType.None) house.createWindowFillType(inner, n, style.fillType, style.bAddGlass);
        }

        /// <summary>From a door of the ground floor down to the ground, on the side that n points to.</summary>
        public void createDoorstep(dVec3 n, int longAxis, int otherAxis, dBounds door, Brush box, double outsideDoorPostStairDistance)
        {
            if (box.floorIndex != 0) return;
            dVec3 left = door.mins, right = door.maxs with { y = door.mins.y };
            // Moves both points onto the face of the wall that n points to, so that the steps
            // begin there and not inside the hole.
            left[otherAxis] = right[otherAxis] = (n[otherAxis] < 0 ? door.mins : door.maxs)[otherAxis];
            double height = house.settings.foundationHeight + DoorstepHeight;
            // The steps reach as far out as they are high, plus the distance asked for. With a
            // foundation of 0.5 and a distance of 1 they are 0.6 high and 1.6 long, and end 0.1
            // below the ground.
            var steps = new dBounds(left, right + n * (height + outsideDoorPostStairDistance) - dVec3.up * height);
            steps.extendAxis(longAxis, DoorstepMargin);
            house.generateStairs(steps, n, otherAxis, StairStyle.SimpleStairs, 0, outsideDoorPostStairDistance, DoorstepHeight);
        }

        /// <summary>Bars across the inside of a frame, and four panes that meet where they cross.</summary>
        public void createWindowFillType(dVec3[] inner, dVec3 n, WindowFillType fillType, bool bAddGlass)
        {
            // The bars run 0.05 past the inner quad. That is less than the 0.07 of a beam, so
            // their ends are hidden in the frame and do not come out behind it.
            dVec3 top = (inner[0] + inner[1]) / 2 + dVec3.up * BarsInFrame, bottom = (inner[2] + inner[3]) / 2 - dVec3.up * BarsInFrame;
            dVec3 further = (inner[1] - inner[0]).getNormalized() * BarsInFrame;
            dVec3 left = (inner[0] + inner[3]) / 2 - further, right = (inner[1] + inner[2]) / 2 + further;
            house.showLine(top, bottom, blue, 100);
            house.showLine(left, right, blue, 100);

            var mesh = new ProceduralGeneratorLibrary();
            if (fillType is WindowFillType.Cross_Half or WindowFillType.Cross_UpperHalf) house.addBar(mesh, bottom, top, UprightBar);
            // The level bar is drawn for every fill type. This one lifts it by a fifth of the
            // upright's length, for example by 0.3 when top and bottom are 1.5 apart.
            var raised = fillType == WindowFillType.OnlyHorizontalLine_Upper ? (top - bottom) * 0.2 : dVec3.zero;
            house.addBar(mesh, left + raised, right + raised, LevelBar);
            house.keepAsObject(mesh, fillType.ToString());
            if (!bAddGlass) return;
            // The panes follow the raised bar, so upper and lower ones may differ in height.
            dVec3 crossing = (left + right) / 2 + raised, half = n * GlassThickness / 2;
            // Two points at the crossing, 0.01 apart through the wall, and one corner of the frame
            // span the box of a pane.
            foreach (var corner in inner) house.setupGlassBrush(crossing + half, crossing - half, corner);
        }

        public void setupGlassBrush(dVec3 a, dVec3 b, dVec3 c)
        {
            var pane = new dBounds(a, b, c);
            if (!house.isBBIntersectingAnyCSGHole(pane)) house.glassBrushes.Add(Brush.brushFromBounds(pane));
        }

        /// <summary>Where frames are brushes: the box around the points that were added last.</summary>
        public void helperGenWindowBrush(int firstVert, ProceduralGeneratorLibrary generator, Material material)
        {
            // firstVert is the number of points before the piece was added. If none came after it,
            // there is nothing to put a box around.
            if (house.settings.windowGenMode != WindowGenMode.Brush || firstVert >= generator.points.Count) return;
            var around = new dBounds(generator.points[firstVert]);
            for (int i = firstVert; i < generator.points.Count; i++) around.addPoint(generator.points[i]);
            house.addFitting(Brush.brushFromBounds(around), material);
        }

        /// <summary>A piece of a frame or of stairs. It keeps its look when it is cut, and counts for no room as a wall.</summary>
        public void addFitting(Brush piece, Material material)
        {
            piece.setAllSidesMaterial(material);
            piece.bNeverCopyMaterialFromCutter = true;
            piece.setWindowFlag();
            house.windowBrushes.Add(piece);
        }

        bool isOpenTowards(dVec3 center, dVec3 side)
        {
            bool open = house.isOutside_includeRoomEmptinesss(center + side * house.settings.step, 0);
            house.showLine(center, center + side / 2, open ? Color.Yellow : magenta, 100);
            return open;
        }

        /// <summary>From corner k to the next. The side against the wall is left open.</summary>
        void addBeam(ProceduralGeneratorLibrary mesh, dVec3[] outer, dVec3[] inner, int k, dVec3 half)
        {
            // Remembered before the quads are added, so that each beam becomes a brush of its own.
            int first = mesh.points.Count, next = (k + 1) % 4;
            bool alongZ = half.x != 0;
            // Front and back name their corners in the same order, so they need opposite flags to
            // face away from each other.
            mesh.addQuad(!alongZ, outer[k] + half, outer[next] + half, inner[next] + half, inner[k] + half);
            mesh.addQuad(alongZ, outer[k] - half, outer[next] - half, inner[next] - half, inner[k] - half);
            mesh.addQuad(alongZ, inner[k] - half, inner[next] - half, inner[next] + half, inner[k] + half);
            house.helperGenWindowBrush(first, mesh, house.mats.wood);
        }

        void addSill(ProceduralGeneratorLibrary mesh, dBounds hole)
        {
            int first = mesh.points.Count, across = 2 - hole.getLargestAxisExceptY();
            // Half of what is missing goes to each side: a hole 0.2 deep grows by 0.075 both ways
            // to 0.35.
            hole.extendAxis(across, (SillDepth - hole.getSizes()[across]) / 2);
            Vector3 corner = hole.mins, size = hole.getSizes();
            mesh.addRect3D(corner.X, corner.Z, size.X, size.Z, (float)SillThickness);
            // The slab is laid out at height 0 and then lifted to the bottom of the hole. Starting
            // at first leaves the beams in the same mesh where they are.
            for (int i = first; i < mesh.points.Count; i++) mesh.points[i] += Vector3.UnitY * corner.Y;
            house.helperGenWindowBrush(first, mesh, house.mats.wood);
        }

        void addBar(ProceduralGeneratorLibrary mesh, dVec3 from, dVec3 to, float thickness)
        {
            int first = mesh.points.Count;
            mesh.addFourQuadTube(from, to, thickness);
            house.helperGenWindowBrush(first, mesh, house.mats.wood);
        }

        void keepAsObject(ProceduralGeneratorLibrary mesh, string name)
        {
            // The counterpart of helperGenWindowBrush: in Brush mode the pieces are already in
            // windowBrushes, and the mesh is dropped.
            if (house.settings.windowGenMode == WindowGenMode.Mesh) house.addWoodenPart(mesh, name, HousePartParent.House);
        }

        void showQuad(dVec3[] quad)
        {
            for (int k = 0; k < 4; k++) house.showLine(quad[k], quad[(k + 1) % 4], red, 1000);
        }
    }

    /// <summary>In the middle of the wall: the two upper corners along the long axis, then back along the bottom.</summary>
    static dVec3[] quadIn(dBounds hole, double bottom, double inset)
    {
        int along = hole.getLargestAxisExceptY();
        dVec3 center = hole.getCenter(), half = HouseBoxes.unitAlong(along) * (hole.getSizes()[along] / 2 - inset);
        dVec3 upper = center with { y = hole.maxs.y - inset }, lower = center with { y = bottom + inset };
        // Callers count on this order: edge 0 is the top, edge 2 the bottom, edges 1 and 3 the
        // uprights. A hole 1 wide and 2 high from height 0, with bottom -0.1 and inset 0.07, gives
        // corners 0.43 to each side of the middle, at heights 1.93 and -0.03.
        return [upper - half, upper + half, lower + half, lower - half];
    }
}
