namespace Pellan.Game;

/// <summary>Hangs a copy of a template on the outside of each window or door of a house: shutters, flower boxes, porches.</summary>
[Needs<HouseSite>]
public class HouseDressing : Component
{
    /// <summary>Its origin is on the wall, at the height of the floor and in the middle of the hole; it faces outwards.</summary>
    public SceneObject template;
    /// <summary>Window or Door. Holes of more than one letter are left bare.</summary>
    public GridCellType at = GridCellType.Window;
    /// <summary>All, unless some are named; the ground floor is 0.</summary>
    public int[] floors = [];

    public override void OnCreate()
    {
        var site = Get<HouseSite>();
        var plan = site ? site.plan : null;
        if (!template || !plan || !plan.Get<HouseGrid>()) return;
        var letters = plan.letters;
        if (letters.fault != null) return;
        foreach (var (spot, outwards) in letters.outerHoles(at))
        {
            if (floors.Length > 0 && !floors.Contains(spot.Floor)) continue;
            var onWall = plan.placeOf(letters, spot) + outwards * plan.Get<HouseGrid>().step / 2;
            var facing = Maths.Euler(0, outwards.Yaw(), 0);
            PutCopy(template, plan.Object.Point(onWall), plan.Object.Rotation * facing);
        }
    }
}
