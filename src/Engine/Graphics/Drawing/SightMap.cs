using System.Numerics;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>
/// How far one saw in the last picture, in each direction. What lies wholly behind that is left out of the next one: most of a
/// village stands behind its nearest houses. Only for software OpenGL, which has finished one picture before it begins another.
/// </summary>
sealed unsafe class SightMap
{
    const int Side = 4;                     // pixels of the picture for one of the map
    const float Slack = 0.2f;               // metres by which things may move from one picture to the next
    const float Jump = 1;                   // metres; who moves further sees something else
    const float Nearest = 0.5f;             // metres; what is nearer moves along with the eye
    const float LeastShift = 0.5f;          // pixels; nobody notices less
    const float Edge = 1.25f;               // what is so many times as far away as what is beside it stands behind it

    readonly GpuPicture picture = GpuPicture.OfMetres(), copy = GpuPicture.OfMetres();
    readonly GpuProgram program = new("sky.vert", "farthest.frag", $"SIDE {Side}", SceneDrawer.Over);
    readonly int depthCurve;
    float[] seen = [], farthest = [];       // metres, of each pixel: in the last picture, and perhaps in the next
    readonly List<Bounds> gone = [];
    int width, height, layers;
    Matrix4x4 matrix;
    Vector3 eye;
    Vector2 curve;                          // turns depth into metres
    float sharpness;                        // half pictures for something of one metre, one metre away
    bool isDrawn, isKnown;

    public SightMap()
    {
        program.SetUnit("solid", 0);
        depthCurve = program["depthCurve"];
    }

    /// <summary>Metres to what is farthest in each small square of the last picture, as a texture.</summary>
    public uint Seen => copy.Id;
    /// <summary>The view of that picture.</summary>
    public Matrix4x4 SeenFrom { get; private set; }

    /// <summary>The view of the picture that is being drawn, when all is chosen that it shows.</summary>
    public void Remember(View view, Camera camera)
    {
        (matrix, eye, layers) = (view.Matrix, view.Eye, view.Layers);
        (curve, sharpness) = (new(camera.Projection.M33, camera.Projection.M43), camera.Projection.M22);
    }

    /// <summary>When all is drawn: software OpenGL waits until the depth is filled.</summary>
    public void Draw(FrameTarget target)
    {
        (width, height) = ((target.Width + Side - 1) / Side, (target.Height + Side - 1) / Side);
        if (picture.Resize(width, height))
        {
            copy.Resize(width, height);
            (seen, farthest) = (new float[width * height], new float[width * height]);
        }
        picture.Begin();
        program.Use();
        GpuProgram.Set(depthCurve, curve);
        Gpu.BindTexture(0, target.Depth);
        Gpu.SetState(false, false, Blending.None, false, false, false);
        Gpu.DrawCorners(3);
        isDrawn = true;
    }

    /// <summary>Before anything else of the next picture.</summary>
    public void Read(Camera camera)
    {
        float way = Vector3.Distance(eye, camera.Object.Position);
        isKnown = isDrawn && way < Jump;
        if (isDrawn) Read();
        isDrawn = false;
        if (isKnown)
        {
            OpenEdges(way * sharpness * height / 2);
            gone.ForEach(Open);
        }
        gone.Clear();
    }

    void Read()
    {
        fixed (float* to = seen) picture.Read(to);
        SeeThroughHands();
        fixed (float* from = seen) copy.Fill(from);
        SeenFrom = matrix;
    }

    /// <summary>Behind the player's hands one is taken to see as far as beside them: what they uncover shows a frame late.</summary>
    void SeeThroughHands()
    {
        for (int row = 0; row < height; row++)
        {
            var line = seen.AsSpan(row * width, width);
            for (int from = line.IndexOf(0), to; from >= 0; from = line.IndexOf(0))
            {
                to = line[from..].IndexOfAnyExcept(0);
                to = to < 0 ? width : from + to;
                float left = from > 0 ? line[from - 1] : 0, right = to < width ? line[to] : 0, far = MathF.Max(left, right);
                line[from..to].Fill(far > 0 ? far : float.PositiveInfinity);
            }
        }
    }

    /// <summary>For what was there in the last picture and is no more: one may see what it hid.</summary>
    public void Forget(in Bounds b, int layer)
    {
        if ((layer & layers) != 0) gone.Add(b);
    }

    void Open(Bounds b)
    {
        if (!TryPlace(b, out var least, out var most, out float nearest)) (least, most, nearest) = (-Vector2.One, Vector2.One, 0);
        var (columns, rows) = PixelsOf(least, most);
        for (int row = rows.Start.Value; row < rows.End.Value; row++)
            foreach (ref float far in farthest.AsSpan(row * width, width)[columns])
                if (far > nearest) far = float.PositiveInfinity;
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
        if (!isKnown || !TryPlace(b, out var least, out var most, out float nearest)) return false;
        if (MathF.Min(least.X, least.Y) <= -1 || MathF.Max(most.X, most.Y) >= 1) return false;
        var (columns, rows) = PixelsOf(least, most);
        for (int row = rows.Start.Value; row < rows.End.Value; row++)
            foreach (float far in farthest.AsSpan(row * width, width)[columns])
                if (far > nearest) return false;
        return true;
    }

    /// <summary>Where it lay in the last picture, from -1 to 1, and how far ahead. False when it reached past the eye.</summary>
    bool TryPlace(in Bounds b, out Vector2 least, out Vector2 most, out float nearest)
    {
        var half = b.Size / 2 + new Vector3(Slack);
        var (center, m) = (Vector4.Transform(new Vector4(b.Center, 1), matrix), matrix);
        Vector4 x = new Vector4(m.M11, m.M12, m.M13, m.M14) * half.X, y = new Vector4(m.M21, m.M22, m.M23, m.M24) * half.Y,
            z = new Vector4(m.M31, m.M32, m.M33, m.M34) * half.Z;
        nearest = center.W - MathF.Abs(x.W) - MathF.Abs(y.W) - MathF.Abs(z.W);
        (least, most) = (new(float.PositiveInfinity), new(float.NegativeInfinity));
        if (nearest <= 0) return false;
        for (int i = 0; i < 8; i++)
        {
            var corner = center + ((i & 1) == 0 ? x : -x) + ((i & 2) == 0 ? y : -y) + ((i & 4) == 0 ? z : -z);
            var place = new Vector2(corner.X, corner.Y) / corner.W;
            (least, most) = (Vector2.Min(least, place), Vector2.Max(most, place));
        }
        return true;
    }

    (Range columns, Range rows) PixelsOf(Vector2 least, Vector2 most)
    {
        var size = new Vector2(width, height);
        least = Vector2.Clamp((least + Vector2.One) / 2 * size, Vector2.Zero, size);
        most = Vector2.Clamp((most + Vector2.One) / 2 * size + Vector2.One, Vector2.Zero, size);
        return ((int)least.X..(int)most.X, (int)least.Y..(int)most.Y);
    }
}
