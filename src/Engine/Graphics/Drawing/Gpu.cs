using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Pellan.Engine;

enum Blending { None, Alpha, Add, Beneath }

/// <summary>What a vertex consists of. Shares reach the shader as 0 to 1.</summary>
enum Numbers { Floats, Bytes, ByteShares, ShortShares }

/// <summary>
/// The graphics card. Remembers what is set, so that setting it again costs nothing. All OpenGL calls are in this folder.
/// </summary>
static unsafe partial class Gpu
{
    const int TrianglesAFlush = 12000;
    const int EditUnit = 7;         // no shader reads this one

    static readonly ConcurrentQueue<(uint vertexArray, uint buffer, uint texture)> discarded = new();
    static readonly uint[] boundTextures = new uint[16];            // every card has so many units
    static uint program, vertexArray, noVertices;
    static int flushedAt;
    static (bool cull, bool mirrored, Blending blending, bool depthTest, bool depthWrite, bool decal) state;

    public static GL GL { get; private set; }
    /// <summary>The processor draws in place of a graphics card. Some things take it a hundred times as long.</summary>
    public static bool IsSoftware { get; private set; }

    /// <summary>Drawn since the frame began.</summary>
    public static int Triangles { get; private set; }

    public static void Start(Func<string, nint> address)
    {
        GL = GL.GetApi(address);
        string name = GL.GetStringS(StringName.Renderer);
        IsSoftware = name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("SwiftShader");
        if (IsSoftware && OperatingSystem.IsLinux()) KeepMemory();
        Array.Clear(boundTextures);
        (program, vertexArray, noVertices) = (0, 0, GL.GenVertexArray());
        GL.DepthFunc(DepthFunction.Lequal);         // the sky lies at the very end
        state = (true, true, Blending.Add, false, false, true);
        SetState(true, false, Blending.None, true, true, false);
    }

    /// <summary>
    /// Software OpenGL takes some megabytes for each frame. The C library would give them back to the system after each, and to
    /// get them again, page by page, can take longer than to draw.
    /// </summary>
    static void KeepMemory()
    {
        const int trimThreshold = -1, mapThreshold = -3;
        try
        {
            mallopt(trimThreshold, 1 << 28);
            mallopt(mapThreshold, 1 << 25);
        }
        catch (EntryPointNotFoundException) { }         // other C libraries than the usual one
    }

    [LibraryImport("libc")] private static partial int mallopt(int what, int value);

    /// <summary>Front faces are clockwise; a mirrored object shows them the other way round.</summary>
    public static void SetState(bool cull, bool mirrored, Blending blending, bool depthTest, bool depthWrite, bool decal)
    {
        if (state == (cull, mirrored, blending, depthTest, depthWrite, decal)) return;
        if (state.cull != cull) Switch(EnableCap.CullFace, cull);
        if (state.mirrored != mirrored) GL.FrontFace(mirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
        if (state.blending != blending)
        {
            Switch(EnableCap.Blend, blending != Blending.None);
            SetBlending(blending);
        }
        if (state.depthTest != depthTest) Switch(EnableCap.DepthTest, depthTest);
        if (state.depthWrite != depthWrite) GL.DepthMask(depthWrite);
        if (state.decal != decal)
        {
            Switch(EnableCap.PolygonOffsetFill, decal);
            GL.PolygonOffset(-1, -8);
        }
        state = (cull, mirrored, blending, depthTest, depthWrite, decal);
    }

    static void SetBlending(Blending blending)
    {
        var behind = blending == Blending.Add ? BlendingFactor.One : BlendingFactor.OneMinusSrcAlpha;
        if (blending == Blending.Beneath)
            GL.BlendFuncSeparate(BlendingFactor.OneMinusDstAlpha, BlendingFactor.DstAlpha, BlendingFactor.One, BlendingFactor.Zero);
        else GL.BlendFuncSeparate(BlendingFactor.SrcAlpha, behind, BlendingFactor.Zero, BlendingFactor.One);
    }

    static void Switch(EnableCap what, bool on)
    {
        if (on) GL.Enable(what);
        else GL.Disable(what);
    }

    public static void Use(uint newProgram)
    {
        if (program == newProgram) return;
        GL.UseProgram(program = newProgram);
    }

    public static void BindVertices(uint array)
    {
        if (vertexArray == array) return;
        GL.BindVertexArray(vertexArray = array);
    }

    /// <summary>Tells the bound vertex array how the bound buffer is laid out: part after part, without gaps.</summary>
    public static void DescribeVertices(params ReadOnlySpan<(int count, Numbers kind)> parts)
    {
        int size = 0, offset = 0;
        foreach (var part in parts) size += SizeOf(part);
        for (int i = 0; i < parts.Length; i++)
        {
            var (count, kind) = parts[i];
            var type = kind switch
            {
                Numbers.Floats => VertexAttribPointerType.Float,
                Numbers.ShortShares => VertexAttribPointerType.UnsignedShort,
                _ => VertexAttribPointerType.UnsignedByte,
            };
            GL.EnableVertexAttribArray((uint)i);
            GL.VertexAttribPointer((uint)i, count, type, kind is Numbers.ByteShares or Numbers.ShortShares, (uint)size, (void*)offset);
            offset += SizeOf(parts[i]);
        }

        static int SizeOf((int count, Numbers kind) part) =>
            part.count * (part.kind == Numbers.Floats ? 4 : part.kind == Numbers.ShortShares ? 2 : 1);
    }

    public static void BindTexture(int unit, uint texture, TextureTarget target = TextureTarget.Texture2D)
    {
        if (boundTextures[unit] == texture) return;
        GL.ActiveTexture(TextureUnit.Texture0 + unit);
        GL.BindTexture(target, boundTextures[unit] = texture);
    }

    /// <summary>Binds a texture in order to change it. What shaders read stays as it is.</summary>
    public static void EditTexture(uint texture, TextureTarget target = TextureTarget.Texture2D)
    {
        GL.ActiveTexture(TextureUnit.Texture0 + EditUnit);
        GL.BindTexture(target, boundTextures[EditUnit] = texture);
    }

    /// <summary>Textures and meshes that nobody refers to any more go when the next frame is drawn. Any thread may say so.</summary>
    public static void Discard(uint vertexArray, uint buffer, uint texture) => discarded.Enqueue((vertexArray, buffer, texture));

    public static void BeginFrame()
    {
        Triangles = flushedAt = 0;
        while (discarded.TryDequeue(out var x))
        {
            if (x.vertexArray != 0) GL.DeleteVertexArray(x.vertexArray);
            if (x.buffer != 0) GL.DeleteBuffer(x.buffer);
            if (x.texture != 0) GL.DeleteTexture(x.texture);
            for (int i = 0; i < boundTextures.Length; i++)
                if (boundTextures[i] == x.texture) boundTextures[i] = 0;
            if (vertexArray == x.vertexArray) vertexArray = 0;
        }
    }

    public static void Clear(Vector4? color, bool depth)
    {
        if (depth) SetState(state.cull, state.mirrored, state.blending, state.depthTest, true, state.decal);
        if (color is { } c) GL.ClearColor(c.X, c.Y, c.Z, c.W);
        GL.Clear((color != null ? ClearBufferMask.ColorBufferBit : 0) | (depth ? ClearBufferMask.DepthBufferBit : 0));
    }

    /// <summary>Stretches a picture over the whole window.</summary>
    public static void Fill(Texture picture)
    {
        uint frame = GL.GenFramebuffer();
        GL.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        GL.FramebufferTexture2D(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D,
            GpuTexture.Of(picture), 0);
        GL.BlitFramebuffer(0, 0, picture.Width, picture.Height, 0, Screen.Height, Screen.Width, 0, ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Linear);
        GL.DeleteFramebuffer(frame);
    }

    /// <summary>What the window shows, first row on top, opaque.</summary>
    public static uint[] ReadPixels(int width, int height)
    {
        var pixels = new uint[width * height];
        GL.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        fixed (uint* p = pixels) GL.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, p);
        for (int y = 0; y < height / 2; y++)
            for (int x = 0; x < width; x++)
            {
                int here = y * width + x, there = (height - 1 - y) * width + x;
                (pixels[here], pixels[there]) = (pixels[there], pixels[here]);
            }
        for (int i = 0; i < pixels.Length; i++) pixels[i] |= 0xff000000;
        return pixels;
    }

    public static void DrawTriangles(int first, int count)
    {
        Triangles += count / 3;
        GL.DrawArrays(PrimitiveType.Triangles, first, (uint)count);
    }

    /// <summary>For shaders that know where so many corners lie.</summary>
    public static void DrawCorners(int count)
    {
        BindVertices(noVertices);
        DrawTriangles(0, count);
    }

    public static void DrawIndexed(int first, int count, int instances)
    {
        Triangles += count / 3 * instances;
        // This thread sees to the corners. Meanwhile others can fill what it has told them to begin with.
        if (IsSoftware && Triangles > flushedAt + TrianglesAFlush)
        {
            flushedAt = Triangles;
            GL.Flush();
        }
        GL.DrawElementsInstanced(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedInt, (void*)(first * 4), (uint)instances);
    }
}
