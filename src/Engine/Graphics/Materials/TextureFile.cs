using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using StbImageSharp;

namespace Pellan.Engine;

/// <summary>Reads PNG and JPEG pictures.</summary>
public static class TextureFile
{
    const int LongestSide = 4096;       // of a square one: a small file from a download may claim gigabytes
    const int MostScans = 200;          // a JPEG has some ten, and each goes through all pixels

    internal static Texture Read(string name)
    {
        if (name == TerrainTiles.NoiseName) return TerrainTiles.MakeNoise();
        if (Content.Find("textures", name) is not { } file) return null;
        var texture = Decode(file.ReadBytes(), name);
        return texture ? texture : throw new InvalidDataException("it is neither PNG nor JPEG");
    }

    internal static Sprite ReadSprite(string name) =>
        Resources.Find(typeof(Texture), name) is Texture texture && texture ? new Sprite(texture) : null;

    /// <summary>For files from elsewhere: null when it is no picture, or one that would fill the memory.</summary>
    public static Texture TryDecode(byte[] file, string name)
    {
        try { return Decode(file, name); }
        catch (Exception e)
        {
            Log.Warning($"The picture {name} cannot be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Null for what is no picture.</summary>
    static Texture Decode(byte[] file, string name)
    {
        if (HasTooManyScans(file)) throw new InvalidDataException($"it has more than {MostScans} scans");
        using var packed = PackedPixels(file);
        if (ImageInfo.FromStream(new MemoryStream(file)) is not { } size) return null;
        if ((long)size.Width * size.Height > LongestSide * LongestSide)
            throw new InvalidDataException($"it has more than {LongestSide} x {LongestSide} pixels");
        // The finest have 8 bytes for a pixel. Marks between the rows come in addition.
        if (UnpacksBeyond((size.Width + 1L) * (size.Height + 7L) * 8, packed))
            throw new InvalidDataException($"it holds more than the {size.Width} x {size.Height} pixels that it says");
        var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
        var texture = new Texture(image.Width, image.Height, name);
        MemoryMarshal.Cast<byte, uint>(image.Data).CopyTo(texture.Pixels);
        texture.Changed();
        return texture;
    }

    static bool HasTooManyScans(ReadOnlySpan<byte> file)
    {
        ReadOnlySpan<byte> jpeg = [0xFF, 0xD8], scan = [0xFF, 0xDA];
        return file.StartsWith(jpeg) && file.Count(scan) > MostScans;
    }

    /// <summary>Those of a PNG. The library makes room for as many bytes as each of its parts says that it has.</summary>
    static MemoryStream PackedPixels(ReadOnlySpan<byte> file)
    {
        ReadOnlySpan<byte> png = [0x89, (byte)'P', (byte)'N', (byte)'G'];
        const int Start = 8, Frame = 12;        // the signature; length, kind and checksum of each part
        var packed = new MemoryStream();
        if (!file.StartsWith(png)) return packed;
        // What some programs append after the end is no part.
        for (int at = Start; at + Frame <= file.Length && !file[(at + 4)..].StartsWith("IEND"u8);)
        {
            uint length = BinaryPrimitives.ReadUInt32BigEndian(file[at..]);
            if (length > file.Length - at - Frame)
                throw new InvalidDataException($"its part at byte {at} claims to be longer than the file");
            if (file[(at + 4)..].StartsWith("IDAT"u8)) packed.Write(file.Slice(at + 8, (int)length));
            at += Frame + (int)length;
        }
        return packed;
    }

    /// <summary>The library unpacks whatever comes, a thousand times as much as the file has.</summary>
    static bool UnpacksBeyond(long most, MemoryStream packed)
    {
        packed.Position = 2;                    // its head
        using var pixels = new DeflateStream(packed, CompressionMode.Decompress);
        var buffer = new byte[1 << 16];
        for (int read; most >= 0 && (read = pixels.Read(buffer)) > 0;) most -= read;
        return most < 0;
    }
}
