using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>A mesh's copy on the graphics card.</summary>
sealed class GpuMesh
{
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    struct Vertex
    {
        public Vector3 Position, Normal;
        public ushort Red, Green, Blue, Occlusion;
        public Vector2 UV, Surface;
        public byte Bone0, Bone1, Bone2, Bone3;
        public byte Weight0, Weight1, Weight2, Weight3;
        public float Sway;
    }

    const int FirstRow = 8;             // the places before it are the vertex's own

    static Vertex[] packed = [];        // reused by all meshes
    static int lastNumber;

    readonly uint vertexArray = Gpu.GL.GenVertexArray(), vertices = Gpu.GL.GenBuffer(), indices = Gpu.GL.GenBuffer();
    int version = -1;

    /// <summary>Where the triangles of each submesh begin in the list of all corners; one entry more for the end.</summary>
    public int[] Starts { get; private set; } = [0];
    /// <summary>Counts up with each mesh, to sort by.</summary>
    public int Number { get; } = ++lastNumber;
    public int Count => Starts[^1];
    public string Name { get; init; }
    /// <summary>The wind moves some of its points.</summary>
    public bool Sways { get; private set; }

    ~GpuMesh()
    {
        Gpu.Discard(vertexArray, vertices, 0);
        Gpu.Discard(0, indices, 0);
    }

    public static GpuMesh Of(Mesh mesh)
    {
        mesh.Gpu ??= new GpuMesh { Name = mesh.Name ?? "" };
        if (mesh.Gpu.version != mesh.Version) mesh.Gpu.Renew(mesh);
        return mesh.Gpu;
    }

    /// <param name="row">Of the table: where the values of the first thing begin that is to be drawn.</param>
    public void Bind(GpuTable things, int row)
    {
        Gpu.BindVertices(vertexArray);
        things.BindRows(row, DrawList.RowsEach, FirstRow);
    }

    void Renew(Mesh mesh)
    {
        var gl = Gpu.GL;
        Gpu.BindVertices(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData(BufferTargetARB.ArrayBuffer, Pack(mesh), BufferUsageARB.StaticDraw);
        if (version < 0)
        {
            Gpu.DescribeVertices((3, Numbers.Floats), (3, Numbers.Floats), (4, Numbers.ShortShares), (2, Numbers.Floats),
                (2, Numbers.Floats), (4, Numbers.Bytes), (4, Numbers.ByteShares), (1, Numbers.Floats));
            GpuTable.AwaitRows(DrawList.RowsEach, FirstRow);
        }

        Starts = new int[mesh.SubmeshCount + 1];
        for (int i = 0; i < mesh.SubmeshCount; i++) Starts[i + 1] = Starts[i] + mesh.GetTriangles(i).Length;
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, (ReadOnlySpan<int>)mesh.Triangles, BufferUsageARB.StaticDraw);
        Sways = mesh.Sway.Length == mesh.Positions.Length && mesh.Sway.AsSpan().ContainsAnyExcept(0);
        version = mesh.Version;
    }

    /// <summary>
    /// What a mesh lacks gets harmless values: white without occlusion, no gloss, no glow. Fast from its first call: a map's
    /// first frame has all its meshes to pack.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static ReadOnlySpan<Vertex> Pack(Mesh mesh)
    {
        int count = mesh.Positions.Length;
        if (packed.Length < count) packed = new Vertex[count];
        bool normals = mesh.Normals.Length == count, colors = mesh.Colors.Length == count, uv = mesh.UV.Length == count,
            surface = mesh.UV2.Length == count, weights = mesh.Weights.Length == count, sway = mesh.Sway.Length == count;
        for (int i = 0; i < count; i++)
        {
            ref var v = ref packed[i];
            v = default;
            v.Position = mesh.Positions[i];
            v.Normal = normals ? mesh.Normals[i] : Vector3.UnitY;
            var color = colors ? mesh.Colors[i] : Vector4.One;
            (v.Red, v.Green, v.Blue, v.Occlusion) = (Share(color.X), Share(color.Y), Share(color.Z), Share(color.W));
            if (uv) v.UV = mesh.UV[i];
            if (surface) v.Surface = mesh.UV2[i];
            if (sway) v.Sway = mesh.Sway[i];
            if (!weights) continue;
            var w = mesh.Weights[i];
            (v.Bone0, v.Bone1, v.Bone2, v.Bone3) = ((byte)w.Bone0, (byte)w.Bone1, (byte)w.Bone2, (byte)w.Bone3);
            (v.Weight0, v.Weight1, v.Weight2, v.Weight3) = (Byte(w.Weight0), Byte(w.Weight1), Byte(w.Weight2), Byte(w.Weight3));
        }
        return packed.AsSpan(0, count);
    }

    static ushort Share(float x) => (ushort)MathF.Round(Math.Clamp(x, 0, 1) * 65535);
    static byte Byte(float x) => (byte)MathF.Round(Math.Clamp(x, 0, 1) * 255);
}
