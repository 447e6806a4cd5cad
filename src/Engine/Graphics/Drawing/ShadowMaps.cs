using System.Numerics;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>What the sun sees, in several widths side by side in one picture: fine near the camera, coarse further out.</summary>
sealed class ShadowMaps
{
    /// <summary>How much wider each map is than the one before.</summary>
    public const float Growth = 3.5f;
    const float Nearest = 12.5f;            // metres to each side that the finest map covers
    const int FramesKept = 3;

    readonly View view = new();
    readonly Matrix4x4[] matrices = new Matrix4x4[3];
    readonly (int age, float reach, Vector3 from, Vector3 ahead)[] drawn = new (int, float, Vector3, Vector3)[3];
    readonly GpuPicture picture = GpuPicture.OfShadows();
    int size;
    float finest;               // metres to each side, in this frame

    public uint Texture => picture.Id;
    public int Count { get; private set; }
    /// <summary>In metres.</summary>
    public float FinestPixel => 2 * finest / size;
    public ReadOnlySpan<Matrix4x4> Matrices => matrices;

    public void Draw(DrawList list, SurfacePrograms programs, Camera camera)
    {
        Prepare();
        picture.Begin();
        var gl = Gpu.GL;
        gl.Enable(EnableCap.DepthClamp);
        gl.Enable(EnableCap.ScissorTest);
        float reach = finest = camera.ParallelHeight > 0 ? camera.ParallelHeight * Camera.Aspect / 2 : Nearest;
        for (int i = 0; i < Count; i++, reach *= Growth)
        {
            if (StillDoes(i, reach, camera)) continue;
            drawn[i] = (0, reach, camera.Object.Position, camera.Object.Forward);
            matrices[i] = Around(camera, reach);
            view.SetShadow(camera, matrices[i], i > 0 ? matrices[i - 1] : null);
            gl.Viewport(i * size, 0, (uint)size, (uint)size);
            gl.Scissor(i * size, 0, (uint)size, (uint)size);
            Gpu.Clear(null, true);
            list.Collect(view);
            list.DrawShadows(programs);
        }
        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.DepthClamp);
    }

    /// <summary>Far away one does not see that shadows move in steps of a few frames; at the quality Low they do so everywhere.</summary>
    bool StillDoes(int map, float reach, Camera camera)
    {
        if (map == 0 && !Quality.Current.Plain) return false;
        ref var x = ref drawn[map];
        return ++x.age < FramesKept && x.reach == reach && Vector3.Distance(x.from, camera.Object.Position) < 1
            && Vector3.Dot(x.ahead, camera.Object.Forward) > 0.985f;
    }

    /// <summary>Moves in whole pixels, or shadows would shimmer whenever the camera moves.</summary>
    Matrix4x4 Around(Camera camera, float reach)
    {
        var toSun = AirUniforms.ToSun;
        var turn = Matrix4x4.CreateLookAtLeftHanded(Vector3.Zero, -toSun, MathF.Abs(toSun.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        float ahead = camera.ParallelHeight > 0 ? camera.Near + reach * 0.2f : reach * 0.7f;
        var center = Vector3.Transform(camera.Object.Position + camera.Object.Forward * ahead, turn);
        float pixel = 2 * reach / size, depth = MathF.Max(60, reach * 2);
        center = new(MathF.Floor(center.X / pixel) * pixel, MathF.Floor(center.Y / pixel) * pixel, center.Z);
        return turn * Matrix4x4.CreateTranslation(-center) * Matrix4x4.CreateScale(1 / reach, 1 / reach, 1 / depth);
    }

    void Prepare()
    {
        int wanted = Quality.Current.ShadowSize / (Gpu.IsSoftware ? 2 : 1), maps = Quality.Current.ShadowMaps;
        if (size == wanted && Count == maps) return;
        (size, Count) = (wanted, maps);
        Array.Clear(drawn);
        picture.Resize(size * Count, size);
    }
}
