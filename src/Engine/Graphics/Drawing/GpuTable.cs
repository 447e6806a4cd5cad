using System.Numerics;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>
/// A long list of vectors that shaders look things up in. What is added stays until the list is full and begins anew:
/// the card may still read the old part while the next one is written.
/// </summary>
sealed unsafe class GpuTable
{
    readonly uint buffer = Gpu.GL.GenBuffer(), texture = Gpu.GL.GenTexture();
    int capacity = 1 << 14, used;

    public GpuTable()
    {
        BeginAnew();
        Gpu.EditTexture(texture, TextureTarget.TextureBuffer);
        Gpu.GL.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, buffer);
    }

    /// <summary>Answers where the values begin.</summary>
    public int Add(ReadOnlySpan<Vector4> values)
    {
        if (values.IsEmpty) return 0;
        Gpu.GL.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        if (used + values.Length > capacity)
        {
            while (values.Length * 4 > capacity) capacity *= 2;
            BeginAnew();
        }
        void* to = Gpu.GL.MapBufferRange(BufferTargetARB.TextureBuffer, used * sizeof(Vector4), (nuint)(values.Length * sizeof(Vector4)),
            MapBufferAccessMask.WriteBit | MapBufferAccessMask.UnsynchronizedBit | MapBufferAccessMask.InvalidateRangeBit);
        values.CopyTo(new Span<Vector4>(to, values.Length));
        Gpu.GL.UnmapBuffer(BufferTargetARB.TextureBuffer);
        int start = used;
        used += values.Length;
        return start;
    }

    /// <summary>Hands rows to the bound vertex array, from the given place on, as values that all points of a thing share.</summary>
    public void BindRows(int first, int rowsEach, uint place)
    {
        Gpu.GL.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        for (uint i = 0; i < rowsEach; i++)
        {
            Gpu.GL.VertexAttribPointer(place + i, 4, VertexAttribPointerType.Float, false, (uint)(rowsEach * sizeof(Vector4)),
                (void*)((first + i) * sizeof(Vector4)));
        }
    }

    /// <summary>Once for each vertex array, before rows are handed to it.</summary>
    public static void AwaitRows(int rowsEach, uint place)
    {
        for (uint i = place; i < place + rowsEach; i++)
        {
            Gpu.GL.EnableVertexAttribArray(i);
            Gpu.GL.VertexAttribDivisor(i, 1);
        }
    }

    public void Bind(int unit) => Gpu.BindTexture(unit, texture, TextureTarget.TextureBuffer);

    void BeginAnew()
    {
        Gpu.GL.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        Gpu.GL.BufferData(BufferTargetARB.TextureBuffer, (nuint)(capacity * sizeof(Vector4)), null, BufferUsageARB.StreamDraw);
        used = 0;
    }
}
