/*
 * Takes a snapshot of a house and its markers, from which HouseGeometry later works without
 * reading the scene. The constructor does the gathering: it copies the grid, collects the markers,
 * settles the hole styles and turns the author's cutters into brushes. The key comes last;
 * HouseWorkshop gives recipes of equal key one geometry, so any further input that shapes the
 * geometry must enter the key too.
 */
using System.Runtime.InteropServices;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>All that the geometry of a house depends on, gathered from the scene beforehand: then any thread can make it.</summary>
public sealed class HouseRecipe
{
    const double CutterReach = 3;           // of an outline, to both sides

    /// <summary>For its plain settings; other threads leave its object alone.</summary>
    public readonly HouseGrid house;
    public readonly string name;
    public readonly HGridData grid;
    /// <summary>
    /// The order counts: HouseGeometry.roomsFor swaps markers by index, which works across houses
    /// because describe lists them in this same order.
    /// </summary>
    public readonly RoomDef[] roomDefs;
    public readonly StairsDef[] stairsDefs;
    public readonly RoomTypeDefs roomTypes = RoomTypeDefs.find();
    public readonly HouseGridHoleSettings windowStyle = new(), doorStyle = new();
    public readonly List<Brush> cutterBrushes = [];
    public readonly bool bOwnFoundation, bHasBareConcrete;
    /// <summary>The same text for houses that come out the same.</summary>
    public readonly string key;

    public HouseRecipe(HouseGrid house)
    {
        this.house = house;
        // HouseWorkshop also gathers houses that still wait, so the grid is made sure of before it
        // is copied.
        house.allocGridIfNeeded();
        (name, grid) = (house.Name, new(house.grid));
        roomDefs = [.. house.Object.GetAllBelow<RoomDef>(inactive: false)];
        stairsDefs = [.. house.Object.GetAllBelow<StairsDef>(inactive: false)];
        var settings = house.Get<HouseGridSettings>();
        if (settings) (windowStyle, doorStyle) = (settings.defaultStyleWindows ?? new(), settings.defaultStyleDoors ?? new());
        else doorStyle.initDefaultDoorSettings();
        var foundation = house.tryToFindFoundationMat();
        // With no override both look-ups end at the map's bricks1 and this is false; only a
        // foundation unlike the wall makes it true.
        bOwnFoundation = foundation && foundation != house.tryToFindWallMat();
        bHasBareConcrete = house.tryToFindConcreteBareDirtyMat();
        prepareCSGBrushes();
        // Must follow prepareCSGBrushes, whose cutters it counts. The text of describe leaves
        // cutters out, so a house with even one is keyed by its object's Id instead of its plan.
        key = cutterBrushes.Count > 0 ? $"cut {house.Object.Id}" : describe();
    }

    public RoomDef findRoomDefForBounds(dBounds bb) => Array.Find(roomDefs, def => bb.isInside(def.Object.LocalPosition));

    public RoomDef findRoomDefForBrush(Brush brush) => findRoomDefForBounds(brush.getBounds());

    public StairsDef findStairsDefForBounds(dBounds bb) => Array.Find(stairsDefs, def => bb.isInside(def.Object.LocalPosition));

    public StairsDef findStairsDefForBrush(Brush brush) => findStairsDefForBounds(brush.getBounds());

    /// <summary>The author's own holes, in the space of the house.</summary>
    void prepareCSGBrushes()
    {
        foreach (var hole in house.Object.GetAllBelow<CutMeFromParent>(inactive: false))
        {
            var place = hole.Object.matrixTo(house.Object);
            var outline = hole.Get<Polyline>();
            if (outline) cutterBrushes.AddRange(outline.convertToBrushes(CutterReach, -CutterReach, place));
            var solid = hole.Get<UBrush>();
            if (!solid || solid.br == null) continue;
            var cutter = solid.cutterAt(place);
            int windings = cutter.sides.Count(side => !side.isEmpty());
            Log.Info($"CutMeFromParent [Single brush] has {windings} valid windings and {cutter.sides.Count} sides.");
            cutterBrushes.Add(cutter);
        }
    }

    /// <summary>
    /// Width and height stand beside the cells, which are one flat run: 10 by 12 and 12 by 10 hold
    /// equally many.
    /// </summary>
    string describe() => string.Join('|',
        house.describeSettings(), windowStyle, doorStyle, bOwnFoundation, bHasBareConcrete, roomTypes ? roomTypes.Object.Id : 0,
        string.Concat(roomDefs.Select(def => (def.type, def.Object.LocalPosition))),
        string.Concat(stairsDefs.Select(def => (def.style, def.bReverseDirection, def.Object.LocalPosition))),
        grid.w, grid.h, MemoryMarshal.Cast<GridCellType, char>(grid.data).ToString());
}
