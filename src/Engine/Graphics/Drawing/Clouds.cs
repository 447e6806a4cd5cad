using System.Numerics;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>
/// A picture of the clouds all around, from the horizon up. The sky turns it slowly, as if they drifted. A few of its rows are
/// painted anew in each frame: that is enough for their light to follow the sun.
/// </summary>
sealed class Clouds
{
    const int HeapsUnit = 0, SheetUnit = 1;
    const int Parts = 64, FramesBetween = 4;
    const float Drift = 0.002f;             // radians a second

    readonly GpuPicture picture = GpuPicture.OfColors();
    readonly GpuProgram program = new("sky.vert", "clouds.frag");
    readonly AirUniforms air;
    readonly View view = new();
    readonly int sun, cover, cloudLight, cloudShade;
    readonly Texture heaps = (Texture)Resources.Find(typeof(Texture), "Sky_Heaps");
    (Sky sky, Color? fog, Vector3 sun) painted;
    int frames;             // that have passed

    public Clouds()
    {
        air = new AirUniforms(program);
        (sun, cover) = (program["sun"], program["cover"]);
        (cloudLight, cloudShade) = (program["cloudLight"], program["cloudShade"]);
        program.SetUnit("heaps", HeapsUnit);
        program.SetUnit("sheet", SheetUnit);
    }

    public uint Picture => picture.Id;
    public Texture Sheet { get; } = (Texture)Resources.Find(typeof(Texture), "Sky_Sheet");

    /// <summary>How far they have drifted round the upright axis: cosine and sine.</summary>
    public static Vector2 Turn
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Time.SinceSceneLoad * Drift);
            return new(cos, sin);
        }
    }

    public void Paint(Camera camera)
    {
        var now = (sky: Sky.Current, fog: Fog.On ? Fog.Color : null, sun: Turned(AirUniforms.ToSun));
        int size = Quality.Current.Plain ? 1024 : 2048;
        bool all = picture.Resize(size, size) || (painted.sky, painted.fog) != (now.sky, now.fog)
            || Vector3.Distance(painted.sun, now.sun) > 0.01f;
        if (++frames % FramesBetween != 0 && !all) return;
        painted = now;
        view.Set(camera);
        program.Use();
        air.Set(view);
        GpuProgram.Set(sun, now.sun);
        GpuProgram.Set(cover, heaps && Sheet ? new(now.sky.Heaps, now.sky.Sheet) : Vector2.Zero);
        GpuProgram.Set(cloudLight, now.sky.CloudLight);
        GpuProgram.Set(cloudShade, now.sky.CloudShade);
        Gpu.BindTexture(HeapsUnit, GpuTexture.Of(heaps));
        Gpu.BindTexture(SheetUnit, GpuTexture.Of(Sheet));

        var gl = Gpu.GL;
        int rows = all ? size : size / Parts, first = all ? 0 : frames / FramesBetween % Parts * rows;
        picture.Begin();
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(0, first, (uint)size, (uint)rows);
        Gpu.SetState(false, false, Blending.None, false, false, false);
        Gpu.DrawCorners(3);
        gl.Disable(EnableCap.ScissorTest);
    }

    static Vector3 Turned(Vector3 way)
    {
        var turn = Turn;
        return new(way.X * turn.X + way.Z * turn.Y, way.Y, way.Z * turn.X - way.X * turn.Y);
    }
}
