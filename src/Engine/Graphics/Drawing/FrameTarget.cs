/*
 * Holds the framebuffer for the cameras' picture and carries the result into the window. Begin
 * fits its size and samples to the current quality and binds it, and End must follow once the
 * cameras are done. With samples, color and depth lie in renderbuffers and End resolves them by a
 * blit; without, they are textures and End draws the color over the window. CopyDepth can be
 * called in between, and leaves the frame bound again for further drawing.
 */
using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>The picture that the cameras draw into: with more samples or fewer pixels than the window, as the quality says.</summary>
sealed unsafe class FrameTarget
{
    readonly uint frame = Gpu.GL.GenFramebuffer(), samplesColor = Gpu.GL.GenRenderbuffer(), samplesDepth = Gpu.GL.GenRenderbuffer();
    readonly GpuProgram plain = new("picture.vert", "picture.frag", "PLAIN"), smoothing = new("picture.vert", "picture.frag");
    readonly GpuPicture picture = GpuPicture.OfColors(), depth = GpuPicture.OfDepth(), copiedDepth = GpuPicture.OfDepth();
    int samples = -1;

    public int Width { get; private set; }
    public int Height { get; private set; }
    /// <summary>How far away everything is, as a texture, where there is one sample a pixel. Not while it is being drawn into.</summary>
    public uint Depth => depth.Id;

    public FrameTarget()
    {
        plain.SetUnit("picture", 0);
        smoothing.SetUnit("picture", 0);
    }

    public void Begin()
    {
        var quality = Quality.Current;
        // A blit that resolves samples needs source and target of the same size, so a scaled
        // picture goes without them.
        int most = Gpu.IsSoftware || quality.Scale != 1 ? 0 : quality.Samples;
        // At least one pixel each way, even when the window or the scale is tiny; 1920 x 1080 at a
        // scale of 0.75 gives 1440 x 810.
        Resize(Math.Max(1, (int)(Screen.Width * quality.Scale)), Math.Max(1, (int)(Screen.Height * quality.Scale)), most);
        Gpu.GL.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        Gpu.GL.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>How far away everything is that was drawn until now, as a texture.</summary>
    public uint CopyDepth()
    {
        var gl = Gpu.GL;
        copiedDepth.Resize(Width, Height);
        copiedDepth.Begin();
        // Only the reading side goes back to the frame, so that the copy stays the target of the
        // blit. OpenGL allows no filter but Nearest for depth.
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, frame);
        return copiedDepth.Id;
    }

    /// <summary>Brings the picture into the window, which is drawn into from now on.</summary>
    public void End()
    {
        var gl = Gpu.GL;
        if (samples > 0)
        {
            // Only the drawing side changes: the frame must still be bound for reading here.
            gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
            gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Screen.Width, Screen.Height, ClearBufferMask.ColorBufferBit,
                BlitFramebufferFilter.Nearest);
        }
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
        if (samples > 0) return;
        (Quality.Current.Plain ? plain : smoothing).Use();
        Gpu.BindTexture(0, picture.Id);
        Gpu.SetState(false, false, Blending.None, false, false, false);
        Gpu.DrawCorners(6);
    }

    void Resize(int newWidth, int newHeight, int newSamples)
    {
        // Runs in each Begin, so storage is made again only when the size or the wanted samples
        // change.
        if ((Width, Height, samples) == (newWidth, newHeight, newSamples)) return;
        (Width, Height, samples) = (newWidth, newHeight, newSamples);
        var gl = Gpu.GL;
        // The field keeps the wanted number, not the capped one. If 8 are wanted and the card has
        // 4, storing 4 would differ from the next request and rebuild everything in each frame.
        uint used = (uint)Math.Min(samples, gl.GetInteger((GetPName)GLEnum.MaxSamples));
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        if (samples > 0)
        {
            Make(samplesColor, InternalFormat.Rgba8, used);
            Make(samplesDepth, InternalFormat.DepthComponent24, used);
            AttachBuffer(FramebufferAttachment.ColorAttachment0, samplesColor);
            AttachBuffer(FramebufferAttachment.DepthAttachment, samplesDepth);
        }
        else
        {
            picture.Resize(Width, Height);
            picture.Attach();
            depth.Resize(Width, Height);
            depth.Attach();
        }
    }

    static void AttachBuffer(FramebufferAttachment place, uint buffer) =>
        Gpu.GL.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);

    /// <summary>
    /// Takes its size from Width and Height, which Resize must have set before. Color and depth get
    /// the same number of samples, as a complete framebuffer requires.
    /// </summary>
    void Make(uint buffer, InternalFormat format, uint used)
    {
        Gpu.GL.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        Gpu.GL.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, used, format, (uint)Width, (uint)Height);
    }
}
