using System.Numerics;

namespace Pellan.Game;

/// <summary>Covers its closed outline with a level sheet at the height of the nodes: ponds, squares.</summary>
[Needs<Polyline>]
public class Fill : Component, ITerrainEdit
{
    public Material material;
    /// <summary>Metres above the nodes: so the outline that digs a pond can also fill it.</summary>
    public float lift;
    /// <summary>Metres by which it reaches beyond the outline, into the banks.</summary>
    public float margin;
    /// <summary>Water never is: one hears the player walk into it.</summary>
    public bool solid = true;

    public TerrainStage Stage => TerrainStage.Paint;

    /// <summary>Nothing is planted below it.</summary>
    public void Edit(Terrain terrain)
    {
        if (!material || outline() is not { } rim) return;
        var spot = terrain.Cover.Spot;
        new Patch(rim, 0).forSpots(terrain, 0, (x, z, _, y) =>
        {
            if (terrain.HeightAt(terrain.Corner + new Vector3((x + 0.5f) * spot.X, 0, (z + 0.5f) * spot.Y)) < y) terrain.Cover.Clear(x, z);
        });
    }

    public override void OnCreate()
    {
        if (!material && !IsWritten(nameof(material))) Report("a fill needs a material");
        if (!material || outline() is not { } rim) return;
        var data = new MeshData();
        foreach (var piece in KitMesh.convexPieces(fromAbove(rim)))
            KitMesh.addFan(data, piece.ConvertAll(p => Object.InversePoint(new(p.X, rim.points[0].Y, p.Y))));
        if (data.points.Count > 0) KitMesh.put(this, data, material, solid);
        else Report("this outline encloses nothing, or crosses itself");
    }

    Course outline()
    {
        if (Course.of(this, 3) is not { } given) return null;
        var course = new Course(given.points, true);
        float y = course.points.Skip(1).Average(p => p.Y) + lift, outwards = KitMesh.isClockwise(fromAbove(course)) ? -margin : margin;
        var nodes = course.stops(0, course.length, false, _ => 1).SkipLast(1);
        return new(nodes.Select(x => (course.pointAt(x) + course.rightAt(x) * outwards) with { Y = y }), true);
    }

    static List<Vector2> fromAbove(Course closed) => [.. closed.points.Skip(1).Select(p => new Vector2(p.X, p.Z))];
}
