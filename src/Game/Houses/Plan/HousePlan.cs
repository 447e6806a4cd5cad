using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// The floors of a house, drawn in letters: fills the grid of the <see cref="HouseGrid"/> beside it and makes the markers of its
/// rooms and stairs. <see cref="LetterPlan"/> tells what the letters mean.
/// </summary>
[Needs<HouseGrid>]
public class HousePlan : Component, IChecksItsData
{
    /// <summary>From the ground floor up.</summary>
    public string[] floors = [];
    /// <summary>Anything but None adds a storey of roof over the last floor.</summary>
    public RoofType roof;
    public StairStyle stairs = StairStyle.SimpleStairs;

    public LetterPlan letters => LetterPlan.of(floors, roof != RoofType.None);

    /// <summary>What the letters cover, flat on the ground, in the space of the house.</summary>
    public Bounds ground
    {
        get
        {
            var (house, cells) = (Get<HouseGrid>(), letters.allCells);
            if (!house) return default;
            Vector3 below = -Vector3.UnitY * house.foundationHeight;
            return new(new Vector3(cells.x, 0, cells.y) * house.step + below, new Vector3(cells.endX, 0, cells.endY) * house.step + below);
        }
    }

    public void Check(DataNode written)
    {
        if (letters.fault is not var (floor, row, fault)) return;
        var drawn = written["floors"];
        if (drawn?.Items is { Count: > 0 }) drawn.Items[floor].Report(fault, linesBelow: row + 1);
        else (drawn ?? written).Report(fault);
    }

    public override void OnDataApplied()
    {
        var house = Get<HouseGrid>();
        if (!house || letters.fault != null) return;
        (house.grid, house.bLastFloorIsRoof, house.lastFloorRoofType) = (letters.toGrid(), roof != RoofType.None, roof);
    }

    public override void OnCreate()
    {
        var plan = letters;
        if (plan.fault != null || !Get<HouseGrid>()) Object.SetActive(false);
        else if (!Object.GetBelow<RoomDef>(inactive: true) && !Object.GetBelow<StairsDef>(inactive: true)) addMarkers(plan);
    }

    /// <summary>The first house speaks for all.</summary>
    public override void OnFirstFrame()
    {
        if (HouseGrid.tryToFindTestHouseMats() || World.First<HousePlan>() != this) return;
        var site = Object.GetAbove<HouseSite>();
        (site ? site.Object : Object).Report("houses need the lists of materials that come with the templates MapBase and HouseLists");
    }

    /// <summary>The middle of a letter on its floor, in the space of the house.</summary>
    public Vector3 placeOf(LetterPlan plan, LetterPlan.Spot spot)
    {
        var cells = plan.cellsOf(spot);
        float step = Get<HouseGrid>().step;
        return new((cells.x + cells.w / 2f) * step, (float)HouseGrid.FloorHeight * spot.Floor, (cells.y + cells.h / 2f) * step);
    }

    void addMarkers(LetterPlan plan)
    {
        foreach (var spot in plan.spots)
            if (LetterPlan.roomTypes.TryGetValue(plan[spot], out var type)) mark<RoomDef>(spot).type = type;
        foreach (var flight in plan.flights)
        {
            var def = mark<StairsDef>(flight.First);
            (def.style, def.bReverseDirection) = (stairs, plan[flight.First] is '>' or '^');
        }

        T mark<T>(LetterPlan.Spot spot) where T : Component, new() =>
            new SceneObject(typeof(T).Name, Object) { LocalPosition = placeOf(plan, spot) + Vector3.UnitY }.Add<T>();
    }
}
