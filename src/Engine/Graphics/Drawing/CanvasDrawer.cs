/*
 * Draws the shown canvas batches with two variants of one program, overlays in window pixels and
 * world canvases through the matrices of their object and the view, both by way of the private
 * Draw once the state is set.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>Draws the interface.</summary>
sealed class CanvasDrawer
{
    readonly (GpuProgram program, int projection) onScreen = Make(null), inWorld = Make("WORLD");

    static (GpuProgram, int) Make(string word)
    {
        var program = new GpuProgram("canvas.vert", "canvas.frag", word);
        program.SetUnit("image", 0);
        return (program, program["projection"]);
    }

    /// <summary>In pixels of the window, over everything.</summary>
    public void DrawOverlays()
    {
        foreach (var batch in CanvasBatch.Shown)
        {
            // Compared by reference, so a batch whose object is set but tests false appears
            // neither here nor in DrawWorld.
            if (!ReferenceEquals(batch.World, null)) continue;
            Gpu.SetState(false, false, Blending.Alpha, false, false, false);
            // Maps pixels to -1 to 1: in a window 1920 wide, x = 480 becomes 480 * 2 / 1920 - 1 =
            // -0.5.
            Draw(onScreen, batch, new Matrix4x4(2f / Screen.Width, 0, 0, 0, 0, 2f / Screen.Height, 0, 0, 0, 0, 1, 0, -1, -1, 0, 1));
        }
    }

    public void DrawWorld(View view)
    {
        foreach (var batch in CanvasBatch.Shown)
        {
            if (!batch.World || (view.Layers >> batch.World.Layer & 1) == 0) continue;
            Gpu.SetState(false, false, Blending.Alpha, true, false, false);
            Draw(inWorld, batch, batch.World.LocalToWorld * view.Matrix);
        }
    }

    static void Draw((GpuProgram program, int projection) way, CanvasBatch batch, in Matrix4x4 matrix)
    {
        way.program.Use();
        GpuProgram.Set(way.projection, matrix);
        (batch.Gpu ??= new GpuCanvas()).Draw(batch);
    }
}
