/*
 * Copies rows of a glTF file into typed arrays by casting whole spans of bytes. As and
 * TurnedCorners both fetch their bytes through BytesOf, which checks the row's form and closes
 * gaps between items, and then convert them by the row's encoding. Nothing is kept between calls.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SharpGLTF.Schema2;

namespace Pellan.Engine;

/// <summary>The long rows of numbers in a model's file, read in one go. The library's lists go item by item, which is slow.</summary>
static class FileNumbers
{
    /// <summary>Floats or vectors. Whole numbers that stand for shares become those.</summary>
    public static T[] As<T>(Accessor row) where T : unmanaged
    {
        // Counts the floats in T: a Vector3 has 12 / 4 = 3, which BytesOf holds against the file.
        var bytes = BytesOf(row, Unsafe.SizeOf<T>() / sizeof(float));
        var items = new T[row.Count];
        var floats = MemoryMarshal.Cast<T, float>(items.AsSpan());
        if (row.Encoding == EncodingType.FLOAT) bytes.CopyTo(MemoryMarshal.AsBytes(floats));
        else if (row.Encoding == EncodingType.UNSIGNED_BYTE) Widen<byte>(bytes, floats, row.Normalized ? byte.MaxValue : 1);
        else if (row.Encoding == EncodingType.UNSIGNED_SHORT) Widen<ushort>(bytes, floats, row.Normalized ? ushort.MaxValue : 1);
        else throw new InvalidDataException($"its numbers are {row.Encoding}");
        return items;
    }

    /// <summary>Three corners a triangle, the other way round.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static int[] TurnedCorners(Accessor row)
    {
        var bytes = BytesOf(row, 1);
        // Rounds down to whole triangles, so 7 indices give 6 and the swap below stays inside the
        // array.
        var corners = new int[row.Count / 3 * 3];
        var encoding = row.Encoding;
        // Swaps the second and third corner of each triangle: 0, 1, 2 becomes 0, 2, 1, which turns
        // its front round.
        for (int i = 0; i < corners.Length; i++)
            corners[i % 3 == 0 ? i : i % 3 == 1 ? i + 1 : i - 1] = encoding switch
            {
                EncodingType.UNSIGNED_BYTE => bytes[i],
                EncodingType.UNSIGNED_SHORT => MemoryMarshal.Cast<byte, ushort>(bytes)[i],
                _ => MemoryMarshal.Cast<byte, int>(bytes)[i],
            };
        return corners;
    }

    /// <summary>Item after item, without what the file may have between them.</summary>
    static ReadOnlySpan<byte> BytesOf(Accessor row, int numbersEach)
    {
        int size = row.Format.ByteSize, stride = Math.Max(size, row.SourceBufferView.ByteStride);
        // Signed bytes and shorts fail here too, since ByteLength answers 4 for them.
        if (row.IsSparse || size != numbersEach * row.Encoding.ByteLength()) throw new InvalidDataException("a row has another form");
        // No gap follows the last item: three of 12 bytes at stride 16 take 2 * 16 + 12 = 44. An
        // empty row takes 0.
        var stored = row.SourceBufferView.Content.AsSpan(row.ByteOffset, checked(Math.Max(0, (row.Count - 1) * stride + size)));
        if (stride == size) return stored;
        var packed = new byte[row.Count * size];
        for (int i = 0; i < row.Count; i++) stored.Slice(i * stride, size).CopyTo(packed.AsSpan(i * size));
        return packed;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Widen<T>(ReadOnlySpan<byte> bytes, Span<float> into, float whole) where T : unmanaged, System.Numerics.INumber<T>
    {
        var numbers = MemoryMarshal.Cast<byte, T>(bytes);
        // With whole at 255, a byte of 51 becomes 0.2; with 1 it stays 51.
        for (int i = 0; i < into.Length; i++) into[i] = float.CreateTruncating(numbers[i]) / whole;
    }

    static int ByteLength(this EncodingType encoding) =>
        encoding switch { EncodingType.UNSIGNED_BYTE => 1, EncodingType.UNSIGNED_SHORT => 2, _ => 4 };
}
