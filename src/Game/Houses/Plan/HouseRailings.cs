/*
 * Gathers the railings of all stairwells into one mesh and hangs it on the site as a single
 * object. Each flight in the letter plan gives the rectangle of its hole one storey up; the sides
 * that the plan reports as open get a handrail and uprights.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Railings round the stairwells of a house, wherever one could step into them, in the wood of its stairs.</summary>
[Needs<HouseSite>]
public class HouseRailings : Component
{
    /// <summary>Metres.</summary>
    const float Height = 1, Post = 0.07f, Handrail = 0.08f, Baluster = 0.035f, BalustersApart = 0.28f, Overhang = 0.05f;

    public override void OnCreate()
    {
        var plan = Get<HouseSite>().plan;
        if (!plan || !plan.Get<HouseGrid>() || plan.letters.fault != null) return;
        var (house, letters, mesh) = (plan.Get<HouseGrid>(), plan.letters, new ProceduralGeneratorLibrary());
        foreach (var flight in letters.flights)
        {
            var well = wellAbove(letters, flight, house.step);
            foreach (var outwards in letters.openEdgesAbove(flight))
            {
                // Vectors multiply per axis: with outwards (1, 0, 0) the cross product is (0, 0,
                // 1), so the railing runs along z at the largest x.
                Vector3 middle = well.Center + outwards * well.Size / 2, half = Vector3.Cross(outwards, Vector3.UnitY) * well.Size / 2;
                addRailing(mesh, middle - half, middle + half);
            }
        }
        if (mesh.points.Count > 0) show(mesh.generateVexaMesh("Railings"), house);
    }

    /// <summary>Flat on the floor above, and a little smaller than the hole: the railings stand on its rim.</summary>
    static Bounds wellAbove(LetterPlan letters, LetterPlan.Flight flight, float step)
    {
        // Rows count downwards while z grows upwards, so the first letter holds the smallest x and
        // the largest z, the last letter the reverse.
        NodeGroup first = letters.cellsOf(flight.First), last = letters.cellsOf(flight.Spots.Last());
        var floor = Vector3.UnitY * (float)HouseGrid.FloorHeight * (flight.First.Floor + 1);
        var inset = new Vector3(Overhang, 0, Overhang);
        return new(floor + new Vector3(first.x, 0, last.y) * step + inset, floor + new Vector3(last.endX, 0, first.endY) * step - inset);
    }

    static void addRailing(ProceduralGeneratorLibrary mesh, Vector3 from, Vector3 to)
    {
        // Half a handrail more at both ends fills the corner where two railings meet.
        Vector3 up = Vector3.UnitY * Height, beyond = Vector3.Normalize(to - from) * Handrail / 2;
        mesh.addBeamFromTo(from + up - beyond, to + up + beyond, 6, Handrail / 2, true);
        // Rounding up keeps gaps within 0.28 m: 2 m gives 8 gaps of 0.25 m and 9 uprights.
        int gaps = (int)MathF.Ceiling(Vector3.Distance(from, to) / BalustersApart);
        for (int i = 0; i <= gaps; i++)
        {
            var foot = Vector3.Lerp(from, to, (float)i / gaps);
            mesh.addFourQuadTube(foot, foot + up, i == 0 || i == gaps ? Post : Baluster);
        }
    }

    /// <summary>From afar they are left out.</summary>
    void show(Mesh mesh, HouseGrid house)
    {
        // The points are in the space of the house but the parent is the site, hence the offset.
        var made = new SceneObject(mesh.Name, Object) { LocalPosition = house.Object.LocalPosition, Maker = this };
        var renderer = new MeshRenderer { Mesh = mesh, SharedMaterial = house.tryToFindWoodMat(), CastsShadow = false };
        made.Attach(renderer);
        made.Add<MeshCollider>();
        made.Add<LevelOfDetail>().Levels = [new() { Height = HouseFinishing.WithoutTrim, Renderers = [renderer] }];
    }
}
