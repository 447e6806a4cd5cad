using System.Numerics;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>A long list of vectors that shaders look things up in. Filled anew each frame.</summary>
sealed unsafe class GpuTable
{
    readonly uint buffer = Gpu.GL.GenBuffer(), texture = Gpu.GL.GenTexture();

    public GpuTable()
    {
        Fill([Vector4.Zero]);
        Gpu.GL.ActiveTexture(TextureUnit.Texture0 + 7);     // a unit that nothing else uses
        Gpu.GL.BindTexture(TextureTarget.TextureBuffer, texture);
        Gpu.GL.TexBuffer(TextureTarget.TextureBuffer, SizedInternalFormat.Rgba32f, buffer);
    }

    public void Fill(ReadOnlySpan<Vector4> values)
    {
        if (values.IsEmpty) return;
        Gpu.GL.BindBuffer(BufferTargetARB.TextureBuffer, buffer);
        Gpu.GL.BufferData(BufferTargetARB.TextureBuffer, values, BufferUsageARB.StreamDraw);
    }

    public void Bind(int unit) => Gpu.BindTexture(unit, texture, TextureTarget.TextureBuffer);
}
