using System.Buffers.Binary;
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
        try { return Measure(file) == null ? null : Decode(file, name); }
        catch (Exception e)
        {
            Log.Warning($"The picture {name} cannot be read: {e.Message}");
            return null;
        }
    }

    static Texture Decode(byte[] file, string name)
    {
        if (Measure(file) is { } size && (long)size.Width * size.Height > LongestSide * LongestSide)
            throw new InvalidDataException($"it has more than {LongestSide} x {LongestSide} pixels");
        var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        var texture = new Texture(image.Width, image.Height, name);
        MemoryMarshal.Cast<byte, uint>(image.Data).CopyTo(texture.Pixels);
        texture.Changed();
        return texture;
    }

    /// <summary>Null for what is no picture.</summary>
    static ImageInfo? Measure(byte[] file)
    {
        CheckParts(file);
        return ImageInfo.FromStream(new MemoryStream(file));
    }

    /// <summary>The library makes room for as many bytes as a part of a PNG says that it has.</summary>
    static void CheckParts(ReadOnlySpan<byte> file)
    {
        ReadOnlySpan<byte> png = [0x89, (byte)'P', (byte)'N', (byte)'G'];
        const int Start = 8, Frame = 12;        // the signature; length, kind and checksum of each part
        if (!file.StartsWith(png)) return;
        // What some programs append after the end is no part.
        for (int at = Start; at + Frame <= file.Length && !file[(at + 4)..].StartsWith("IEND"u8);)
        {
            uint length = BinaryPrimitives.ReadUInt32BigEndian(file[at..]);
            if (length > file.Length - at - Frame)
                throw new InvalidDataException($"its part at byte {at} claims to be longer than the file");
            at += Frame + (int)length;
        }
    }
}
