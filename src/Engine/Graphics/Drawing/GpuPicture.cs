using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>A texture that one program draws into and another reads.</summary>
sealed unsafe class GpuPicture
{
    readonly InternalFormat format;
    readonly PixelFormat pixels;
    readonly PixelType type;
    readonly uint frame = Gpu.GL.GenFramebuffer();
    int width, height;
    bool isAttached;

    GpuPicture(InternalFormat format, PixelFormat pixels, PixelType type, GLEnum filter)
    {
        (this.format, this.pixels, this.type) = (format, pixels, type);
        Gpu.EditTexture(Id);
        Set(TextureParameterName.TextureMinFilter, filter);
        Set(TextureParameterName.TextureMagFilter, filter);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
    }

    /// <summary>Blue first, as in windows: software OpenGL has a fast way to scale that.</summary>
    public static GpuPicture OfColors() => new(InternalFormat.Rgba, PixelFormat.Bgra, PixelType.UnsignedByte, GLEnum.Linear);
    public static GpuPicture OfDepth(GLEnum filter = GLEnum.Nearest) =>
        new(InternalFormat.DepthComponent24, PixelFormat.DepthComponent, PixelType.UnsignedInt, filter);
    public static GpuPicture OfMetres() => new(InternalFormat.R32f, PixelFormat.Red, PixelType.Float, GLEnum.Nearest);

    /// <summary>Depth that answers whether something lies behind it, from 0 to 1 between its pixels.</summary>
    public static GpuPicture OfShadows()
    {
        var made = OfDepth(GLEnum.Linear);
        made.Set(TextureParameterName.TextureCompareMode, GLEnum.CompareRefToTexture);
        return made;
    }

    public uint Id { get; } = Gpu.GL.GenTexture();

    /// <summary>Empties it when its size is another, and answers whether it was.</summary>
    public bool Resize(int newWidth, int newHeight)
    {
        if ((width, height) == (newWidth, newHeight)) return false;
        (width, height, isAttached) = (newWidth, newHeight, false);
        Gpu.EditTexture(Id);
        Gpu.GL.TexImage2D(TextureTarget.Texture2D, 0, format, (uint)width, (uint)height, 0, pixels, type, null);
        return true;
    }

    /// <summary>From now on all that is drawn goes here, and nowhere else.</summary>
    public void Begin()
    {
        Bind();
        Gpu.GL.Viewport(0, 0, (uint)width, (uint)height);
    }

    /// <summary>What the bound frame buffer draws goes here, too.</summary>
    public void Attach()
    {
        var place = IsDepth ? FramebufferAttachment.DepthAttachment : FramebufferAttachment.ColorAttachment0;
        Gpu.GL.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2D, Id, 0);
    }

    /// <summary>With pixels that were worked out elsewhere.</summary>
    public void Fill(void* from)
    {
        Gpu.EditTexture(Id);
        Gpu.GL.TexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, (uint)width, (uint)height, pixels, type, from);
    }

    /// <summary>Waits until it is drawn.</summary>
    public void Read(void* to)
    {
        Bind();
        Gpu.GL.ReadPixels(0, 0, (uint)width, (uint)height, pixels, type, to);
    }

    bool IsDepth => pixels == PixelFormat.DepthComponent;

    void Bind()
    {
        Gpu.GL.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        if (isAttached) return;
        isAttached = true;
        Attach();
        if (!IsDepth) return;
        Gpu.GL.DrawBuffer(DrawBufferMode.None);
        Gpu.GL.ReadBuffer(ReadBufferMode.None);
    }

    void Set(TextureParameterName name, GLEnum value) => Gpu.GL.TexParameter(TextureTarget.Texture2D, name, (int)value);
}
