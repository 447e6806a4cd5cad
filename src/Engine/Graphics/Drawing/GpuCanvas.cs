using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>A canvas's quads on the graphics card.</summary>
sealed unsafe class GpuCanvas
{
    readonly uint vertexArray = Gpu.GL.GenVertexArray(), buffer = Gpu.GL.GenBuffer();
    int version = -1;

    public GpuCanvas()
    {
        var gl = Gpu.GL;
        Gpu.BindVertices(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        for (uint i = 0; i < 5; i++) gl.EnableVertexAttribArray(i);
        uint size = (uint)sizeof(CanvasBatch.Corner);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)8);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)16);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)20);
        gl.VertexAttribPointer(4, 1, VertexAttribPointerType.Float, false, size, (void*)24);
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
        int first = 0;
        foreach (var (texture, end) in batch.Runs)
        {
            Gpu.BindTexture(0, GpuTexture.Of(texture));
            Gpu.DrawTriangles(first, end - first);
            first = end;
        }
    }
}
