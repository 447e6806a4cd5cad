using System.Numerics;

namespace Pellan.Engine;

/// <summary>A band through some points that always faces the camera: laser sights, tracers, arrows.</summary>
public sealed class LineRenderer : Renderer
{
    Vector3[] points = [];

    /// <summary>In the world, or relative to the object when Local is set. Read as a copy, written as a whole.</summary>
    [Stored] public Vector3[] Points { get => [.. points]; set => points = [.. value]; }
    [Stored] public bool Local { get; set; }
    [Stored] public float StartWidth { get; set; } = 0.1f;
    [Stored] public float EndWidth { get; set; } = 0.1f;
    [Stored] public Color StartColor { get; set; } = Color.White;
    [Stored] public Color EndColor { get; set; } = Color.White;

    public override Bounds Bounds
    {
        get
        {
            var around = Bounds.Empty;
            for (int i = 0; i < points.Length; i++) around = around.With(At(i));
            var reach = new Vector3(Math.Max(StartWidth, EndWidth) / 2);
            return points.Length > 0 ? new(around.Min - reach, around.Max + reach) : new(Object.Position, Object.Position);
        }
    }

    /// <summary>Moves one point without a copy of all.</summary>
    public void SetPoint(int index, Vector3 point) => points[index] = point;

    internal override void Draw(DrawList list)
    {
        if (list.View.IsShadow || points.Length < 2) return;
        int first = list.Dust.Count;
        float shading = SharedMaterial ? SharedMaterial.Shading : 1;
        var lastSide = SideAt(0, list.View.Eye);
        for (int i = 1; i < points.Length; i++)
        {
            var side = SideAt(i, list.View.Eye);
            float from = (i - 1f) / (points.Length - 1), to = (float)i / (points.Length - 1);
            list.Dust.Add(At(i - 1) - lastSide, At(i - 1) + lastSide, At(i) + side, At(i) - side, new(from, 0, to - from, 1),
                CanvasBatch.Pack(Color.Lerp(StartColor, EndColor, from)), CanvasBatch.Pack(Color.Lerp(StartColor, EndColor, to)), shading);
            lastSide = side;
        }
        list.AddDust(SharedMaterial, first, Bounds.Center);
    }

    Vector3 At(int i) => Local ? Object.Point(points[i]) : points[i];

    /// <summary>Half the band's width at a point, square to the line and to the view.</summary>
    Vector3 SideAt(int i, Vector3 eye)
    {
        var along = At(Math.Min(i + 1, points.Length - 1)) - At(Math.Max(i - 1, 0));
        return Vector3.Cross(along, eye - At(i)).Normalized() * Maths.Lerp(StartWidth, EndWidth, (float)i / (points.Length - 1)) / 2;
    }
}
