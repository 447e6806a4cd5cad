using System.Numerics;

namespace Pellan.Engine;

/// <summary>Draws the interface.</summary>
sealed class CanvasDrawer
{
    readonly GpuProgram program = new("canvas.vert", "canvas.frag");
    readonly int projection;

    public CanvasDrawer()
    {
        projection = program["projection"];
        program.SetUnit("image", 0);
    }

    /// <summary>In pixels of the window, over everything.</summary>
    public void DrawOverlays()
    {
        foreach (var batch in CanvasBatch.Shown)
        {
            if (!ReferenceEquals(batch.World, null)) continue;
            Gpu.SetState(false, false, Blending.Alpha, false, false, false);
            Draw(batch, new Matrix4x4(2f / Screen.Width, 0, 0, 0, 0, 2f / Screen.Height, 0, 0, 0, 0, 1, 0, -1, -1, 0, 1));
        }
    }

    public void DrawWorld(View view)
    {
        foreach (var batch in CanvasBatch.Shown)
        {
            if (!batch.World || (view.Layers >> batch.World.Layer & 1) == 0) continue;
            Gpu.SetState(false, false, Blending.Alpha, true, false, false);
            Draw(batch, batch.World.LocalToWorld * view.Matrix);
        }
    }

    void Draw(CanvasBatch batch, in Matrix4x4 matrix)
    {
        program.Use();
        GpuProgram.Set(projection, matrix);
        (batch.Gpu ??= new GpuCanvas()).Draw(batch);
    }
}
