/*
 * Turns the rectangles of the house grid into brushes. createBlock makes the solid mass, and
 * createBox makes a box that boxOver sizes by the kind of cell. Nothing is cut here: the boxes get
 * their materials and go into the lists of HouseGeometry. The rectangle, storey and flood index
 * stay on the box, and through them HouseHoles and HouseDoors get back from a box to the grid.
 */
using Pellan.Geometry;
using static Pellan.Game.HouseGrid;

namespace Pellan.Game;

/// <summary>The solid block of a house, and the boxes that are cut out of it: one for each rectangle of cells.</summary>
public static class HouseBoxes
{
    /// <summary>So deep is the open air cut away below the ground floor, foundation and all.</summary>
    const double BelowGround = 10;
    /// <summary>Of a window with cut corners.</summary>
    const double Bevel = 0.4;

    extension(Brush box)
    {
        public NodeGroup nodeGroup { get => (NodeGroup)box.gridTag; set => box.gridTag = value; }
        public RoomDef roomDef { get => (RoomDef)box.roomTag; set => box.roomTag = value; }
        public StairsDef stairsDef { get => (StairsDef)box.stairsTag; set => box.stairsTag = value; }
    }

    extension(HouseGeometry house)
    {
        public void createBlock()
        {
            var all = new NodeGroup { w = house.grid.w, h = house.grid.h };
            double ground = -house.settings.foundationHeight;
            // With a foundation of its own the block starts at height 0 and a second brush fills
            // the space below. Without one the block itself reaches down to the ground.
            house.mainBrush = house.boxOver(all, house.recipe.bOwnFoundation ? 0 : ground, FloorHeight * house.grid.floors);
            house.mainBrush.setAllSidesMaterial(house.mats.wall);
            if (house.recipe.bHasBareConcrete) house.mainBrush.setUpFacingSidesMat(house.mats.bareDirtyConcrete);
            if (!house.recipe.bOwnFoundation) return;
            house.foundationBrush = house.boxOver(all, ground, 0);
            house.foundationBrush.setAllSidesMaterial(house.mats.foundation);
        }

        public void createBox(NodeGroup g)
        {
            var settings = house.settings;
            // Kinds without a case, such as Wall, get no box, so the block stays solid there.
            switch (g.kind)
            {
                // Ending at RoomHeight leaves the slab above the room standing. EmptyNoCeiling
                // goes up to FloorHeight and takes the slab away too.
                case GridCellType.Empty: house.addRoom(house.boxOver(g, 0, RoomHeight)); break;
                case GridCellType.EmptyNoCeiling: house.addRoom(house.boxOver(g, 0, FloorHeight)); break;
                case GridCellType.Door: addHole(house.doors, house.boxOver(g, 0, DoorHeight), house.mats.ceiling); break;
                case GridCellType.Window: house.addWindow(house.boxOver(g, settings.defaultWindowYDown, settings.defaultWindowYUp)); break;
                case GridCellType.Outside: house.addOpenAir(g, g.floor == 0 ? -BelowGround : 0); break;
                // The air starts only at the height of the wall, so the solid below it is left as
                // the wall.
                case GridCellType.LowWall: house.addOpenAir(g, settings.lowWallHeight); break;
                case GridCellType.HighWall: house.addOpenAir(g, settings.highWallHeight); break;
                case GridCellType.StairsUp: house.addStairs(house.boxOver(g, 0, FloorHeight)); break;
                case GridCellType.SpecialNotOutside: house.nonOutsides.Add(house.boxOver(g, 0, FloorHeight)); break;
            }
        }

        public void getRoomDef(Brush box) => box.roomDef = house.recipe.findRoomDefForBrush(box);

        public void getStairDef(Brush box) => box.stairsDef = house.recipe.findStairsDefForBrush(box);

        /// <summary>Between two heights above the floor of the rectangle's storey.</summary>
        Brush boxOver(NodeGroup g, double bottom, double top)
        {
            // The grid's y becomes z in space. With a step of 0.5, a rectangle from x 2 to endX 6
            // spans 1 to 3 metres.
            double step = house.settings.step, floor = FloorHeight * g.floor;
            dVec3 mins = new(step * g.x, floor + bottom, step * g.y), maxs = new(step * g.endX, floor + top, step * g.endY);
            var box = Brush.brushFromBounds(mins, maxs);
            (box.nodeGroup, box.floorIndex, box.floodIndex) = (g, g.floor, g.flood);
            return box;
        }

        void addRoom(Brush box)
        {
            bool open = house.isConnectedToBorder(box.nodeGroup) || house.isConnectedToOutside(box.nodeGroup);
            // This covers all sides, so floor and ceiling have to be set after it.
            box.setAllSidesMaterial(open ? house.mats.wall : house.mats.tapestry);
            box.setDownFacingSidesMat(house.mats.woodenFloor);
            box.setUpFacingSidesMat(house.mats.ceiling);
            house.getRoomDef(box);
            house.rooms.Add(box);
        }

        void addWindow(Brush box)
        {
            // Cut before addHole, which then gives the new sides their material and recalculates
            // the bounds.
            if (house.settings.windowsType == WindowsType.CutCorners) cutCorners(box);
            addHole(house.windows, box, house.mats.ceiling);
        }

        void addOpenAir(NodeGroup g, double bottom)
        {
            var box = house.boxOver(g, bottom, FloorHeight);
            box.setAllSidesMaterial(house.mats.wall);
            if (house.recipe.bHasBareConcrete) box.setDownFacingSidesMat(house.mats.bareDirtyConcrete);
            house.outsides.Add(box);
        }

        void addStairs(Brush box)
        {
            house.getStairDef(box);
            addHole(house.stairsUps, box, house.mats.concrete);
        }
    }

    /// <summary>One metre along x (0), y (1) or z (2).</summary>
    public static dVec3 unitAlong(int axis) => new() { [axis] = 1 };

    static void addHole(List<Brush> list, Brush box, Material material)
    {
        box.setAllSidesMaterial(material);
        box.recalcMyBounds();
        list.Add(box);
    }

    static void cutCorners(Brush window)
    {
        var bb = window.getBounds();
        int across = bb.getSmallestAxis() == 0 ? 2 : 0;
        dVec3 half = bb.getSizes() / 2, side = unitAlong(across);
        foreach (var (right, up) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, 1), (1, -1), (-1, 1)])
        {
            // A point on the upper or lower edge, Bevel away from the corner; the plane through it
            // slopes at 45 degrees. For a window 2 wide and 1.6 high, the upper right cut runs
            // from (0.6, 0.8) to (1, 0.4), measured from the centre. At a width of 0.8 nothing is
            // left of the flat top.
            var onCut = bb.getCenter() + side * right * (half[across] - Bevel) + dVec3.up * up * half.y;
            var inwards = -(side * right + dVec3.up * up).getNormalized();
            window.addSide(inwards, inwards.dotProduct(onCut));
        }
        // createBrushWindings is called inside the message, so taking out the log line would take
        // out that call as well.
        Log.Info($"After window shaping - valid sides: {window.createBrushWindings()}");
    }
}
