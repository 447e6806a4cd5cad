using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>Particles, trails and lines of one view: flat pieces that are made anew in each frame, turned to the camera.</summary>
sealed class Dust
{
    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    struct Corner
    {
        public Vector3 Position;
        public Vector2 UV;
        public uint Color;
        public float Shaded, Thickness;
    }

    const int SolidUnit = 3;            // one that surfaces leave alone

    readonly uint vertexArray = Gpu.GL.GenVertexArray(), buffer = Gpu.GL.GenBuffer();
    readonly GpuProgram program = new("dust.vert", "dust.frag", SceneDrawer.Over, Gpu.IsSoftware ? "SEEN_BEFORE" : null);
    readonly AirUniforms air;
    readonly int viewProjection, lastViewProjection, adds, depthCurve;
    Corner[] corners = new Corner[1024];

    public Dust()
    {
        air = new AirUniforms(program);
        (viewProjection, lastViewProjection) = (program["viewProjection"], program["lastViewProjection"]);
        (adds, depthCurve) = (program["adds"], program["depthCurve"]);
        program.SetUnit("image", 0);
        program.SetUnit("solid", SolidUnit);
        Gpu.BindVertices(vertexArray);
        Gpu.GL.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Gpu.DescribeVertices((3, Numbers.Floats), (2, Numbers.Floats), (4, Numbers.ByteShares), (1, Numbers.Floats), (1, Numbers.Floats));
    }

    public int Count { get; private set; }

    public void Clear() => Count = 0;

    /// <summary>A piece with the corners a, b, c, d in a row; the picture's left edge lies on a and b, its upper edge on b and c.</summary>
    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Rect part, uint color, uint endColor, float shaded)
    {
        if (Count + 6 > corners.Length) Array.Resize(ref corners, corners.Length * 2);
        float thickness = (b - a).Length() * 0.3f;
        Corner first = new() { Position = a, UV = new(part.X, part.Top), Color = color, Shaded = shaded, Thickness = thickness },
            second = new() { Position = b, UV = new(part.X, part.Y), Color = color, Shaded = shaded, Thickness = thickness },
            third = new() { Position = c, UV = new(part.Right, part.Y), Color = endColor, Shaded = shaded, Thickness = thickness },
            fourth = new() { Position = d, UV = new(part.Right, part.Top), Color = endColor, Shaded = shaded, Thickness = thickness };
        var to = corners.AsSpan(Count, 6);
        (to[0], to[1], to[2], to[3], to[4], to[5]) = (first, second, third, first, third, fourth);
        Count += 6;
    }

    /// <param name="last">The view of the picture that tells what is solid, where that is the last one.</param>
    public void Upload(View view, in Matrix4x4 last)
    {
        if (Count == 0) return;
        Gpu.GL.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Gpu.GL.BufferData(BufferTargetARB.ArrayBuffer, (ReadOnlySpan<Corner>)corners.AsSpan(0, Count), BufferUsageARB.StreamDraw);
        program.Use();
        GpuProgram.Set(viewProjection, view.Matrix);
        GpuProgram.Set(lastViewProjection, last);
        air.Set(view);
    }

    /// <summary>What lies behind, so that smoke fades where it meets walls and ground.</summary>
    public void SetSolid(uint depth, in Matrix4x4 projection)
    {
        program.Use();
        GpuProgram.Set(depthCurve, new Vector2(projection.M33, projection.M43));
        Gpu.BindTexture(SolidUnit, depth);
    }

    public void Draw(Material material, int first, int count)
    {
        program.Use();
        GpuProgram.Set(adds, material.Adds ? 1 : 0);
        Gpu.BindTexture(0, GpuTexture.Of(material.Texture));
        Gpu.BindVertices(vertexArray);
        Gpu.SetState(false, false, material.Adds ? Blending.Add : Blending.Alpha, true, false, false);
        Gpu.DrawTriangles(first, count);
    }
}
