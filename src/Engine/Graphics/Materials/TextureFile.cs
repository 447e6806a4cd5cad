using System.Runtime.InteropServices;
using StbImageSharp;

namespace Pellan.Engine;

/// <summary>Reads PNG and JPEG pictures.</summary>
public static class TextureFile
{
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
        const long mostPixels = 4096 * 4096;
        try
        {
            var info = ImageInfo.FromStream(new MemoryStream(file));
            return info is { } size && (long)size.Width * size.Height <= mostPixels ? Decode(file, name) : null;
        }
        catch (Exception e)
        {
            Log.Warning($"The picture {name} cannot be read: {e.Message}");
            return null;
        }
    }

    static Texture Decode(byte[] file, string name)
    {
        var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        var texture = new Texture(image.Width, image.Height, name);
        MemoryMarshal.Cast<byte, uint>(image.Data).CopyTo(texture.Pixels);
        texture.Changed();
        return texture;
    }
}
