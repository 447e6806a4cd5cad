using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>
/// The smaller copies of textures that are shown from afar. A card makes them itself. So does software OpenGL, but it takes such a
/// texture for one that is being drawn, and whenever it shows it waits until the picture is filled so far.
/// </summary>
static unsafe class SmallerCopies
{
    /// <summary>Of the texture that is being edited: so many pictures one after the other.</summary>
    public static void Make(TextureTarget target, ReadOnlySpan<uint> pixels, int width, int height, int layers = 1)
    {
        if (!Gpu.IsSoftware)
        {
            Gpu.GL.GenerateMipmap(target);
            return;
        }
        for (int level = 1; width > 1 || height > 1; level++)
        {
            pixels = Halve(pixels, ref width, ref height, layers);
            fixed (uint* p = pixels)
                if (target == TextureTarget.Texture2D)
                    Gpu.GL.TexImage2D(target, level, InternalFormat.Rgba8, (uint)width, (uint)height, 0,
                        PixelFormat.Rgba, PixelType.UnsignedByte, p);
                else
                    Gpu.GL.TexImage3D(target, level, InternalFormat.Rgba8, (uint)width, (uint)height, (uint)layers, 0,
                        PixelFormat.Rgba, PixelType.UnsignedByte, p);
        }
    }

    /// <summary>At the quality Low a texture shows the nearest of them, in place of a blend of two.</summary>
    /// <param name="isPlain">What the texture was last told.</param>
    public static void SetFilter(TextureTarget target, uint texture, ref bool? isPlain)
    {
        if (isPlain == Quality.Current.Plain) return;
        isPlain = Quality.Current.Plain;
        Gpu.EditTexture(texture, target);
        var filter = Quality.Current.Plain ? GLEnum.LinearMipmapNearest : GLEnum.LinearMipmapLinear;
        Gpu.GL.TexParameter(target, TextureParameterName.TextureMinFilter, (int)filter);
    }

    static uint[] Halve(ReadOnlySpan<uint> from, ref int width, ref int height, int layers)
    {
        int halfWidth = Math.Max(1, width / 2), halfHeight = Math.Max(1, height / 2), right = width > 1 ? 1 : 0;
        var to = new uint[halfWidth * halfHeight * layers];
        for (int layer = 0, i = 0; layer < layers; layer++)
            for (int y = 0; y < halfHeight; y++)
            {
                var row = from.Slice((layer * height + y * 2) * width, width);
                var below = height > 1 ? from.Slice((layer * height + y * 2 + 1) * width, width) : row;
                for (int x = 0; x < halfWidth; x++, i++)
                {
                    int left = x * 2;
                    to[i] = Mean(row[left], row[left + right], below[left], below[left + right]);
                }
            }
        (width, height) = (halfWidth, halfHeight);
        return to;
    }

    /// <summary>Two of the four bytes at a time, so that none runs over into the next.</summary>
    static uint Mean(uint a, uint b, uint c, uint d)
    {
        const uint even = 0x00ff00ff, half = 0x00020002;
        uint first = (a & even) + (b & even) + (c & even) + (d & even) + half;
        uint second = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + half;
        return first >> 2 & even | (second >> 2 & even) << 8;
    }
}
