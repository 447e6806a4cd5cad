using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>Several textures of a material in one, for a shader that picks some of them by their numbers.</summary>
sealed unsafe class GpuLayers
{
    const TextureTarget Target = TextureTarget.Texture2DArray;
    const int LongestSide = 1024;           // seven layers of this size take 29 MB, and as much again while they are made

    readonly uint id = Gpu.GL.GenTexture();
    bool? isPlain;

    GpuLayers(Material material)
    {
        var textures = Array.ConvertAll(material.Shader.Layers, material.Get<Texture>);
        var pixels = Join(textures, out int size);
        var gl = Gpu.GL;
        Gpu.EditTexture(id, Target);
        fixed (uint* first = pixels)
            gl.TexImage3D(Target, 0, InternalFormat.Rgba8, (uint)size, (uint)size, (uint)textures.Length, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, first);
        SmallerCopies.Make(Target, pixels, size, size, textures.Length);
        if (!Gpu.IsSoftware) gl.TexParameter(Target, TextureParameterName.TextureMaxAnisotropy, GpuTexture.Anisotropy);
    }

    ~GpuLayers() => Gpu.Discard(0, 0, id);

    public static void Bind(int unit, Material material)
    {
        var layers = material.GpuLayers ??= new(material);
        SmallerCopies.SetFilter(Target, layers.id, ref layers.isPlain);
        Gpu.BindTexture(unit, layers.id, Target);
    }

    /// <summary>All layers are squares of one size, that of the largest, and are stretched or shrunk to it.</summary>
    internal static uint[] Join(Texture[] textures, out int size)
    {
        size = textures.Max(x => x ? Math.Max(x.Width, x.Height) : 1);
        if (size > LongestSide)
        {
            Log.Warning($"The ground's textures are drawn with {LongestSide} x {LongestSide} pixels: one has a side of {size}");
            size = LongestSide;
        }
        var pixels = new uint[size * size * textures.Length];
        for (int i = 0; i < textures.Length; i++) Fill(pixels.AsSpan(i * size * size, size * size), size, textures[i]);
        return pixels;
    }

    static void Fill(Span<uint> pixels, int size, Texture texture)
    {
        if (!texture) pixels.Fill(uint.MaxValue);
        else
            for (int i = 0; i < pixels.Length; i++)
                pixels[i] = texture.Pixels[i / size * texture.Height / size * texture.Width + i % size * texture.Width / size];
    }
}
