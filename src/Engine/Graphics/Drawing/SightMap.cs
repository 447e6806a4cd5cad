using System.Numerics;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>
/// How far one saw in the last picture, in each direction. What lies wholly behind that is left out of the next one: most of a
/// village stands behind its nearest houses. Only for software OpenGL, which has finished one picture before it begins another.
/// </summary>
sealed unsafe class SightMap
{
    const int Side = 4;                     // pixels of the picture for one of the map; farthest.frag knows it, too
    const float Slack = 0.2f;               // metres by which things may move from one picture to the next
    const float Jump = 1;                   // metres; who moves further sees something else
    const float Nearest = 0.5f;             // metres; what is nearer moves along with the eye
    const float LeastShift = 0.5f;          // pixels; nobody notices less
    const float Edge = 1.25f;               // what is so many times as far away as what is beside it stands behind it

    readonly uint frame = Gpu.GL.GenFramebuffer(), noVertices = Gpu.GL.GenVertexArray();
    readonly GpuPicture picture = GpuPicture.OfMetres();
    readonly GpuProgram program = new("sky.vert", "farthest.frag");
    readonly int depthCurve;
    float[] seen = [], farthest = [];       // metres, of each pixel: in the last picture, and perhaps in the next
    int width, height;
    Matrix4x4 matrix;
    Vector3 eye;
    float sharpness;                        // pixels for something of one metre, one metre away
    bool isDrawn, isKnown;

    public SightMap()
    {
        program.SetUnit("solid", 0);
        depthCurve = program["depthCurve"];
    }

    /// <summary>Remembers a view whose solid things are drawn.</summary>
    public void Draw(View view, Camera camera, FrameTarget target)
    {
        Gpu.GL.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        (width, height) = ((target.Width + Side - 1) / Side, (target.Height + Side - 1) / Side);
        if (picture.Resize(width, height))
        {
            picture.Attach();
            (seen, farthest) = (new float[width * height], new float[width * height]);
        }
        Gpu.GL.Viewport(0, 0, (uint)width, (uint)height);
        program.Use();
        GpuProgram.Set(depthCurve, new Vector2(camera.Projection.M33, camera.Projection.M43));
        Gpu.BindTexture(0, target.Depth);
        Gpu.BindVertices(noVertices);
        Gpu.SetState(false, false, Blending.None, false, false, false);
        Gpu.DrawTriangles(0, 3);
        target.GoOn();
        (matrix, eye, sharpness, isDrawn) = (view.Matrix, view.Eye, camera.Projection.M22 * height / 2, true);
    }

    /// <summary>Before anything else of the next picture.</summary>
    public void Read(Camera camera)
    {
        float way = Vector3.Distance(eye, camera.Object.Position);
        (isKnown, isDrawn) = (isDrawn && way < Jump, false);
        if (!isKnown) return;
        Gpu.GL.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        fixed (float* to = seen) Gpu.GL.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Red, PixelType.Float, to);
        OpenEdges(way * sharpness);
    }

    /// <summary>
    /// After a step one sees past the edges of what is near, and nobody knows what stands there: a strip behind each counts as open.
    /// </summary>
    /// <param name="shift">Pixels by which something moves that is one metre away.</param>
    void OpenEdges(float shift)
    {
        seen.CopyTo(farthest, 0);
        float near = shift / LeastShift;
        if (near < Nearest) return;
        for (int row = 0, i = 0; row < height; row++)
            for (int column = 0; column < width; column++, i++)
            {
                float here = seen[i], edge = here * Edge;
                if (here > near) continue;
                if (column == 0 || seen[i - 1] > edge) Open(i, 1, width - column);
                if (column == width - 1 || seen[i + 1] > edge) Open(i, -1, column + 1);
                if (row == 0 || seen[i - width] > edge) Open(i, width, height - row);
                if (row == height - 1 || seen[i + width] > edge) Open(i, -width, row + 1);
            }

        void Open(int i, int step, int most)
        {
            int count = Math.Min((int)(shift / MathF.Max(seen[i], Nearest)) + 2, most);
            for (; count > 0; count--, i += step) farthest[i] = float.PositiveInfinity;
        }
    }

    /// <summary>Nobody knows what stood beside the picture or partly so: it shows.</summary>
    public bool Hides(in Bounds b)
    {
        if (!isKnown) return false;
        var half = b.Size / 2 + new Vector3(Slack);
        var (center, m) = (Vector4.Transform(new Vector4(b.Center, 1), matrix), matrix);
        Vector4 x = new Vector4(m.M11, m.M12, m.M13, m.M14) * half.X, y = new Vector4(m.M21, m.M22, m.M23, m.M24) * half.Y,
            z = new Vector4(m.M31, m.M32, m.M33, m.M34) * half.Z;
        float nearest = center.W - MathF.Abs(x.W) - MathF.Abs(y.W) - MathF.Abs(z.W);
        if (nearest <= 0) return false;
        Vector2 least = Vector2.One, most = -Vector2.One;
        for (int i = 0; i < 8; i++)
        {
            var corner = center + ((i & 1) == 0 ? x : -x) + ((i & 2) == 0 ? y : -y) + ((i & 4) == 0 ? z : -z);
            var place = new Vector2(corner.X, corner.Y) / corner.W;
            if (MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y)) >= 1) return false;
            (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
        }
        var size = new Vector2(width, height) / 2;
        (least, most) = ((least + Vector2.One) * size, (most + Vector2.One) * size);
        int left = Math.Max(0, (int)least.X), right = Math.Min(width, (int)most.X + 1);
        int bottom = Math.Max(0, (int)least.Y), top = Math.Min(height, (int)most.Y + 1);
        for (int row = bottom; row < top; row++)
            foreach (float far in farthest.AsSpan(row * width + left, right - left))
                if (far > nearest) return false;
        return true;
    }
}
