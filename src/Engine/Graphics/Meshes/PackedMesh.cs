/*
 * Packs a mesh into text and back: a mark, then Base64 of a deflated stream. The stream has the
 * name, the two-sided flag, the lists of the points, the bind poses and the corners of each
 * submesh, with no labels between them, so Write and Read must keep the same order and types. Put
 * and Take handle one list each, a length and then raw memory. Read expects a text that Is
 * accepts, and checks the finished mesh before handing it out.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>A whole mesh as one word, for templates that keep what a tool has made.</summary>
static class PackedMesh
{
    const string Mark = "packed:";
    /// <summary>
    /// 64 MB, which is 5,592,405 entries of a Vector3 with its 12 bytes.
    /// </summary>
    const int MostBytes = 1 << 26;          // of one list

    public static bool Is(string text) => text != null && text.StartsWith(Mark, StringComparison.Ordinal);

    public static string Write(Mesh mesh)
    {
        var packed = new MemoryStream();
        // The writer must be closed before ToArray, as the deflater holds back its last bytes
        // until then.
        using (var to = new BinaryWriter(new DeflateStream(packed, CompressionLevel.Optimal)))
        {
            to.Write(mesh.Name);
            to.Write(mesh.TwoSided);
            Put(to, mesh.Positions);
            Put(to, mesh.Normals);
            Put(to, mesh.Tangents);
            Put(to, mesh.Colors);
            Put(to, mesh.UV);
            Put(to, mesh.UV2);
            Put(to, mesh.Weights);
            Put(to, mesh.Sway);
            Put(to, mesh.BindPoses);
            to.Write((ushort)mesh.SubmeshCount);
            for (int i = 0; i < mesh.SubmeshCount; i++) Put(to, mesh.GetTriangles(i));
        }
        return Mark + Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>Throws when the word is damaged.</summary>
    public static Mesh Read(string text)
    {
        var packed = new MemoryStream(Convert.FromBase64String(text[Mark.Length..]));
        using var from = new BinaryReader(new DeflateStream(packed, CompressionMode.Decompress));
        // Initializers run in the order they are written, so moving one here changes what is read
        // into which list.
        var mesh = new Mesh(from.ReadString())
        {
            TwoSided = from.ReadBoolean(), Positions = Take<Vector3>(from), Normals = Take<Vector3>(from), Tangents = Take<Vector4>(from),
            Colors = Take<Vector4>(from), UV = Take<Vector2>(from), UV2 = Take<Vector2>(from), Weights = Take<BoneWeight>(from),
            Sway = Take<float>(from), BindPoses = Take<Matrix4x4>(from), SubmeshCount = from.ReadUInt16(),
        };
        for (int i = 0; i < mesh.SubmeshCount; i++) mesh.SetTriangles(i, Take<int>(from));
        return IsSound(mesh) ? mesh : throw Damaged();
    }

    static bool IsSound(Mesh mesh)
    {
        // BindPoses is left out because it counts bones, not points.
        Array[] channels = [mesh.Normals, mesh.Tangents, mesh.Colors, mesh.UV, mesh.UV2, mesh.Weights, mesh.Sway];
        int count = mesh.Positions.Length;
        // An empty list means that the mesh lacks it. With 4 points, a corner numbered 4 is
        // refused. The squared length is also infinite for huge coordinates, which are refused
        // with it.
        return channels.All(x => x.Length == 0 || x.Length == count) && mesh.Triangles.All(x => x >= 0 && x < count)
            && mesh.Positions.All(p => float.IsFinite(p.LengthSquared()))
            && Enumerable.Range(0, mesh.SubmeshCount).All(x => mesh.GetTriangles(x).Length % 3 == 0);
    }

    /// <summary>
    /// The bytes are those in memory, so changing the fields of an entry such as BoneWeight makes
    /// older texts unreadable. An empty list is only a zero; null throws.
    /// </summary>
    static void Put<T>(BinaryWriter to, T[] list) where T : unmanaged
    {
        to.Write(list.Length);
        to.Write(MemoryMarshal.AsBytes(list.AsSpan()));
    }

    static unsafe T[] Take<T>(BinaryReader from) where T : unmanaged
    {
        uint count = from.ReadUInt32();
        // Checked before the memory is taken, so a damaged length cannot ask for gigabytes. Read
        // as unsigned, a negative length is huge and fails too.
        var list = count <= MostBytes / sizeof(T) ? new T[count] : throw Damaged();
        // Inflating may give fewer bytes at a time than asked for; this goes on until the list is
        // full, and throws if the stream ends first.
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(list.AsSpan()));
        return list;
    }

    static InvalidDataException Damaged() => new("the packed mesh is damaged");
}
