/*
 * Keeps a static list of timed lines and draws them as thin strips that face the camera. Show
 * ignores calls while On is false; otherwise it adds to the list, after making the scene object
 * that carries this renderer if there is none. Draw turns the list into dust for a view, and
 * OnFrame drops lines whose time is over.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>Lines in the world that developers look at for a while. Nothing is kept unless they are on.</summary>
public sealed class DebugLines : Renderer
{
    const float Width = 0.01f;          // at 10 m

    readonly record struct Line(Vector3 From, Vector3 To, Color Color, double Until);

    static readonly List<Line> lines = [];
    static DebugLines drawer;

    public static bool On
    {
        get;
        set
        {
            field = value;
            if (!value) lines.Clear();
        }
    }

    internal static int Count => lines.Count;

    /// <summary>Shows a line for so many seconds, at least for one frame.</summary>
    public static void Show(Vector3 from, Vector3 to, Color color, float seconds = 0)
    {
        if (!On) return;
        if (!drawer)
        {
            var o = new SceneObject("DebugLines");
            Scenes.Keep(o);
            drawer = o.Add<DebugLines>();
            drawer.SharedMaterial = new(Shader.Particle, "DebugLines");
        }
        lines.Add(new(from, to, color, Time.ExactNow + seconds));
    }

    /// <summary>The twelve edges of a box that lies in some space.</summary>
    public static void ShowBox(Bounds box, in Matrix4x4 toWorld, Color color, float seconds = 0)
    {
        // Bits 1, 2 and 4 of a corner's number choose the far side in x, y and z. Starting only
        // where the axis bit is clear yields each edge once.
        for (int corner = 0; corner < 8; corner++)
            for (int axis = 1; axis < 8; axis *= 2)
                if ((corner & axis) == 0)
                    Show(Vector3.Transform(Corner(corner), toWorld), Vector3.Transform(Corner(corner | axis), toWorld), color, seconds);

        Vector3 Corner(int bits) => box.Min + box.Size * new Vector3(bits & 1, bits >> 1 & 1, bits >> 2);
    }

    public override Bounds Bounds => new(new(-1e6f), new(1e6f));

    internal override void Draw(DrawList list)
    {
        // The sort key of a shadow view reads the item's mesh, and dust has none.
        if (list.View.IsShadow) return;
        int first = list.Dust.Count;
        var eye = list.View.Eye;
        foreach (var (from, to, color, _) in lines)
        {
            // Half the strip's width is a thousandth of the distance, 0.01 at 10 m and 0.02 at 20
            // m, so both ends look equally thick.
            var across = Vector3.Cross(to - from, eye - from).Normalized() * Width / 10;
            Vector3 start = across * Vector3.Distance(eye, from), end = across * Vector3.Distance(eye, to);
            uint packed = CanvasBatch.Pack(color);
            list.Dust.Add(from - start, from + start, to + end, to - end, new(0, 0, 1, 1), packed, packed, 0);
        }
        // With the eye as center the distance is 0, which sorts the lines last within their render
        // queue.
        list.AddDust(SharedMaterial, first, eye);
    }

    public override void OnFrame() => lines.RemoveAll(static line => line.Until < Time.ExactNow);
}
