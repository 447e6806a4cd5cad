/*
 * Uploads a batch's corners when its version differs from the one in the buffer, then draws them
 * run by run, each with its own texture.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>A canvas's quads on the graphics card.</summary>
sealed class GpuCanvas
{
    readonly uint vertexArray = Gpu.GL.GenVertexArray(), buffer = Gpu.GL.GenBuffer();
    int version = -1;

    public GpuCanvas()
    {
        Gpu.BindVertices(vertexArray);
        // Attribute pointers remember the buffer bound at this moment, so this comes before the
        // description.
        Gpu.GL.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Gpu.DescribeVertices((2, Numbers.Floats), (2, Numbers.Floats), (4, Numbers.ByteShares), (4, Numbers.ByteShares),
            (1, Numbers.Floats));
    }

    ~GpuCanvas() => Gpu.Discard(vertexArray, buffer, 0);

    public void Draw(CanvasBatch batch)
    {
        Gpu.BindVertices(vertexArray);
        if (version != batch.Version)
        {
            Gpu.GL.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
            ReadOnlySpan<CanvasBatch.Corner> corners = CollectionsMarshal.AsSpan(batch.Corners);
            Gpu.GL.BufferData(BufferTargetARB.ArrayBuffer, corners, BufferUsageARB.DynamicDraw);
            version = batch.Version;
        }
        // A run stores only its end and starts where the last one stopped: ends 6 and 18 draw
        // corners 0 to 5, then 6 to 17.
        int first = 0;
        foreach (var (texture, end) in batch.Runs)
        {
            Gpu.BindTexture(0, GpuTexture.Of(texture));
            Gpu.DrawTriangles(first, end - first);
            first = end;
        }
    }
}
