/*
 * Gives each texture a copy on the card, made when it is first asked for and kept with the
 * texture. Of is the way in: it compares versions, has Renew upload what changed, and returns the
 * name to bind. The first upload sets wrapping, filters and size; later ones replace only rows of
 * pixels.
 */
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>A texture's copy on the graphics card.</summary>
sealed unsafe class GpuTexture
{
    /// <summary>What one looks along, such as the ground, stays sharp. Core only since 4.6, but every card has it.</summary>
    public const float Anisotropy = 8;

    readonly uint id = Gpu.GL.GenTexture();
    /// <summary>
    /// Below zero until the first upload, which Renew tells by it.
    /// </summary>
    int version = -1;
    bool? isPlain;

    /// <summary>
    /// Finalizers run on a thread of their own, without the OpenGL context, so the name is only
    /// queued for Gpu.BeginFrame to delete.
    /// </summary>
    ~GpuTexture() => Gpu.Discard(0, 0, id);

    public static uint Of(Texture texture)
    {
        if (!texture) return White;
        texture.Gpu ??= new GpuTexture();
        if (texture.Gpu.version != texture.Version) texture.Gpu.Renew(texture);
        if (texture.Mipmaps && texture.Smooth) SmallerCopies.SetFilter(TextureTarget.Texture2D, texture.Gpu.id, ref texture.Gpu.isPlain);
        return texture.Gpu.id;
    }

    /// <summary>
    /// Gets its own copy through Of like any other texture, the first time something without a
    /// texture is drawn.
    /// </summary>
    static readonly Texture white = MakeWhite();
    static uint White => Of(white);

    static Texture MakeWhite()
    {
        var made = new Texture(1, 1, "White") { Pixels = { [0] = uint.MaxValue } };
        made.Changed();
        return made;
    }

    void Renew(Texture texture)
    {
        var gl = Gpu.GL;
        // The calls below act on the texture bound here.
        Gpu.EditTexture(id);
        fixed (uint* pixels = texture.Pixels)
        {
            if (version < 0)
            {
                var wrap = texture.Repeat ? GLEnum.Repeat : GLEnum.ClampToEdge;
                Set(TextureParameterName.TextureWrapS, wrap);
                Set(TextureParameterName.TextureWrapT, wrap);
                var filter = texture.Smooth ? GLEnum.Linear : GLEnum.Nearest;
                Set(TextureParameterName.TextureMagFilter, filter);
                Set(TextureParameterName.TextureMinFilter, filter);
                if (texture.Mipmaps && texture.Smooth && !Gpu.IsSoftware)
                    gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxAnisotropy, Anisotropy);
                gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0,
                    PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
            }
            else
            {
                // The end is exclusive: with rows 2 to 5 of a texture 64 wide, 3 rows are sent,
                // beginning at pixel 128.
                var (from, to) = texture.ChangedRows;
                gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, from, (uint)texture.Width, (uint)(to - from),
                    PixelFormat.Rgba, PixelType.UnsignedByte, pixels + from * texture.Width);
            }
        }
        // Takes the whole picture, even when only some rows were sent.
        if (texture.Mipmaps) SmallerCopies.Make(TextureTarget.Texture2D, texture.Pixels, texture.Width, texture.Height);
        texture.ChangedRows = default;
        version = texture.Version;

        void Set(TextureParameterName name, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }
}
