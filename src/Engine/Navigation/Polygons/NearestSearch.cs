using System.Numerics;

namespace Pellan.Engine;

/// <summary>Keeps the nearest place to a point while it is shown polygons.</summary>
struct NearestSearch(Vector3 point, float radius, int areas, float above, int island)
{
    /// <summary>What the height counts for while the point stands on the ground: enough to decide between two floors.</summary>
    const float StandingWeight = 0.1f;

    float least = MathF.BitIncrement(radius * radius);

    public NavPlace Best { get; private set; }

    /// <summary>How far away something better may lie.</summary>
    public readonly float Reach => MathF.Sqrt(least);

    public readonly bool MayGainIn(in Bounds box)
    {
        var outside = Vector3.MaxNative(box.Min - point, point - new Vector3(0, above, 0) - box.Max);
        return Vector3.MaxNative(outside, Vector3.Zero).LengthSquared() < least;
    }

    public void Try(NavPolygon[] wholes, Bounds[] boxes)
    {
        for (int i = 0; i < boxes.Length; i++)
        {
            if (!MayGainIn(boxes[i]) || island != 0 && wholes[i].Island != island) continue;
            foreach (var piece in wholes[i].Pieces)
                if ((piece.AreaBit & areas) != 0) Try(piece);
        }
    }

    void Try(NavPolygon polygon)
    {
        var at = polygon.Nearest(point.XZ());
        float distance = Vector2.DistanceSquared(at, point.XZ());
        if (distance >= least) return;
        float height = point.Y - polygon.Sheet.HeightAt(at);
        height -= Math.Clamp(height, 0, above) * (1 - StandingWeight);
        distance += height * height;
        if (distance < least) (least, Best) = (distance, new(polygon, at));
    }
}
