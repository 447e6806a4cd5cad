/*
 * Finds pictures by name among the content's textures and decodes their bytes into textures, with
 * sprites going through Resources instead.
 */
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Pellan.Engine;

/// <summary>Reads PNG and JPEG pictures.</summary>
static class TextureFile
{
    public static Texture Read(string name)
    {
        // The order decides: with both files present the PNG wins, and with neither the result is
        // null.
        foreach (string ending in (ReadOnlySpan<string>)[".png", ".jpg"])
        {
            string path = Content.PathOf("textures", name + ending);
            if (File.Exists(path)) return Decode(File.ReadAllBytes(path), name);
        }
        return null;
    }

    public static Sprite ReadSprite(string name) => Resources.Find(typeof(Texture), name) is Texture texture && texture ? new Sprite(texture) : null;

    public static Texture Decode(byte[] file, string name)
    {
        var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        var texture = new Texture(image.Width, image.Height, name);
        // Four bytes become one pixel, so the decoder must be asked for all four channels.
        MemoryMarshal.Cast<byte, uint>(image.Data).CopyTo(texture.Pixels);
        texture.Changed();
        return texture;
    }
}
