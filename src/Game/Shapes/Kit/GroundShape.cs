namespace Pellan.Game;

public enum GroundShapeMode
{
    /// <summary>To the height of the nodes: terrace, pond, ramp.</summary>
    Set,
    /// <summary>By the nodes' y: mound, trench, brook.</summary>
    Add,
    /// <summary>A band level across and even along: road. An area at its mean height.</summary>
    Smooth,
    /// <summary>No ground at all, in whole cells: cellar, the mouth of a tunnel.</summary>
    Hole,
}

/// <summary>Raises, lowers, levels or opens the terrain within its outline.</summary>
public class GroundShape : GroundPiece
{
    /// <summary>Metres between the heights that a smoothed band follows.</summary>
    const float Pace = 3;

    public GroundShapeMode mode;
    /// <summary>Metres outside the rim over which it blends into the land around.</summary>
    public float edge = 4;
    /// <summary>Metres of crags and ledges on that blend: for cliffs.</summary>
    public float rough;
    /// <summary>Smooth: bumps shorter than so many metres go.</summary>
    public float over = 30;

    public override TerrainStage Stage => TerrainStage.Shape;

    protected override void edit(Terrain terrain, Course course)
    {
        if (!(edge >= 0 && over >= 0)) { Report("edge and over cannot be less than 0"); return; }
        var heights = terrain.Heights;
        if (mode == GroundShapeMode.Hole) { patchOf(course).forCells(terrain, (x, z, _, _) => heights.MakeHole(x, z)); return; }
        if (mode == GroundShapeMode.Smooth) course = course.isClosed && width == 0 ? levelled(terrain, course) : evened(terrain, course);
        float zero = mode == GroundShapeMode.Add ? Object.Position.Y : terrain.Corner.Y;
        patchOf(course).forHeights(terrain, edge, (x, z, outside, y) =>
        {
            float share = outside <= 0 ? 1 : Maths.SmoothStep(edge, 0, outside);
            heights[x, z] += (y - zero - (mode == GroundShapeMode.Add ? 0 : heights[x, z])) * share;
            if (rough != 0) heights[x, z] += rough * 4 * share * (1 - share) * crags(x * terrain.Cell, z * terrain.Cell);
        });
    }

    float crags(float x, float z) => 0.6f - 2 * MathF.Abs(Noise.Layered(x / 8, z / 8, seed + 5, 2));

    static List<float> paces(Course course) => course.stops(0, course.length, false, x => (int)(x / Pace));

    static Course levelled(Terrain terrain, Course course)
    {
        float mean = paces(course).Average(x => terrain.HeightAt(course.pointAt(x)));
        return new(course.points.Select(p => p with { Y = mean }), true);
    }

    /// <summary>At the mean height of the land before and behind each point. Its ends stay on the land, to meet other roads.</summary>
    Course evened(Terrain terrain, Course course)
    {
        float length = course.length;
        return new(paces(course).Select(x => course.pointAt(x) with { Y = mean(x) }), course.isClosed);

        float mean(float distance)
        {
            const int samples = 12;
            float reach = Math.Min(over, course.isClosed ? length : Math.Min(distance, length - distance)), sum = 0;
            for (int i = 1 - samples; i < samples; i++)
            {
                float at = distance + reach * i / samples;
                sum += terrain.HeightAt(course.pointAt(course.isClosed ? (at + length) % length : at)) * (samples - Math.Abs(i));
            }
            return sum / (samples * samples);
        }
    }
}
