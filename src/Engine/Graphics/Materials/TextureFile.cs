using System.Runtime.InteropServices;
using StbImageSharp;

namespace Pellan.Engine;

/// <summary>Reads PNG and JPEG pictures.</summary>
public static class TextureFile
{
    const int LongestSide = 4096;       // of a square one: a small file from a download may claim gigabytes

    internal static Texture Read(string name)
    {
        if (name == TerrainTiles.NoiseName) return TerrainTiles.MakeNoise();
        return Content.Find("textures", name) is { } file ? Decode(file.ReadBytes(), name) : null;
    }

    internal static Sprite ReadSprite(string name) =>
        Resources.Find(typeof(Texture), name) is Texture texture && texture ? new Sprite(texture) : null;

    /// <summary>For files from elsewhere: null when it is no picture, or one that would fill the memory.</summary>
    public static Texture TryDecode(byte[] file, string name)
    {
        try { return ImageInfo.FromStream(new MemoryStream(file)) == null ? null : Decode(file, name); }
        catch (Exception e)
        {
            Log.Warning($"The picture {name} cannot be read: {e.Message}");
            return null;
        }
    }

    static Texture Decode(byte[] file, string name)
    {
        if (ImageInfo.FromStream(new MemoryStream(file)) is { } size && (long)size.Width * size.Height > LongestSide * LongestSide)
            throw new InvalidDataException($"it has more than {LongestSide} x {LongestSide} pixels");
        var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        var texture = new Texture(image.Width, image.Height, name);
        MemoryMarshal.Cast<byte, uint>(image.Data).CopyTo(texture.Pixels);
        texture.Changed();
        return texture;
    }
}
