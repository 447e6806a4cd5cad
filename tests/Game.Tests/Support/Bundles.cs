/*
 * Builds zip archives in memory from paths and bytes, with Zipped doing the packing for both
 * Assets and Scripts.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Pellan.Game.Tests;

/// <summary>Packs files as an author would.</summary>
public static class Bundles
{
    public static byte[] Zipped(params IEnumerable<(string path, byte[] bytes)> files)
    {
        var packed = new MemoryStream();
        // The archive writes its directory when disposed, so this block must end before the bytes
        // are taken.
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create))
            foreach (var (path, bytes) in files)
            {
                using var entry = zip.CreateEntry(path, CompressionLevel.Fastest).Open();
                entry.Write(bytes);
            }
        return packed.ToArray();
    }

    /// <summary>
    /// A zip within a zip: the outer one holds a single entry called name.
    /// </summary>
    public static byte[] Assets(string name, params (string path, byte[] bytes)[] files) => Zipped((name, Zipped(files)));

    /// <summary>
    /// Each byte is inverted, 0x50 becoming 0xAF; inverting again restores the zip.
    /// </summary>
    public static byte[] Scripts(params (string path, string text)[] files) =>
        [.. Zipped([.. files.Select(x => (x.path, Bytes(x.text)))]).Select(x => (byte)~x)];

    public static byte[] Bytes(string text) => Encoding.UTF8.GetBytes(text);

    public static string Md5(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
