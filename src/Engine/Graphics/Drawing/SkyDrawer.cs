using System.Numerics;

namespace Pellan.Engine;

/// <summary>Fills what nothing stands in front of.</summary>
sealed class SkyDrawer
{
    readonly GpuProgram program = new("sky.vert", "sky.frag");
    readonly AirUniforms air;
    readonly int inverseViewProjection;
    readonly uint noVertices = Gpu.GL.GenVertexArray();

    public SkyDrawer()
    {
        air = new AirUniforms(program);
        inverseViewProjection = program["inverseViewProjection"];
    }

    public void Draw(View view)
    {
        program.Use();
        air.Set(view.Eye);
        Matrix4x4.Invert(view.Matrix, out var inverse);
        GpuProgram.Set(inverseViewProjection, inverse);
        Gpu.BindVertices(noVertices);
        Gpu.SetState(false, false, Blending.None, true, false, false);
        Gpu.DrawTriangles(0, 3);
    }
}
