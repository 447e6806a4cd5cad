using Silk.NET.OpenGL;

namespace Pellan.Engine;

/// <summary>The picture that the cameras draw into: with more samples or fewer pixels than the window, as the quality says.</summary>
sealed class FrameTarget
{
    readonly uint frame = Gpu.GL.GenFramebuffer(), joined = Gpu.GL.GenFramebuffer();
    readonly uint color = Gpu.GL.GenRenderbuffer(), depth = Gpu.GL.GenRenderbuffer(), joinedColor = Gpu.GL.GenRenderbuffer();
    int width, height, samples = -1;

    public void Begin()
    {
        float scale = Quality.Current.Scale;
        Resize(Math.Max(1, (int)(Screen.Width * scale)), Math.Max(1, (int)(Screen.Height * scale)), Quality.Current.Samples);
        Gpu.GL.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        Gpu.GL.Viewport(0, 0, (uint)width, (uint)height);
    }

    /// <summary>Brings the picture into the window, which is drawn into from now on.</summary>
    public void End()
    {
        uint from = frame;
        if (samples > 0 && (width, height) != (Screen.Width, Screen.Height))
        {
            Copy(frame, joined, width, height);         // samples cannot be joined and scaled in one go
            from = joined;
        }
        Copy(from, 0, Screen.Width, Screen.Height);
        Gpu.GL.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gpu.GL.Viewport(0, 0, (uint)Screen.Width, (uint)Screen.Height);
    }

    void Copy(uint from, uint to, int toWidth, int toHeight)
    {
        var gl = Gpu.GL;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        bool scaled = (width, height) != (toWidth, toHeight);
        gl.BlitFramebuffer(0, 0, width, height, 0, 0, toWidth, toHeight, ClearBufferMask.ColorBufferBit, scaled ? BlitFramebufferFilter.Linear : BlitFramebufferFilter.Nearest);
    }

    void Resize(int newWidth, int newHeight, int newSamples)
    {
        if ((width, height, samples) == (newWidth, newHeight, newSamples)) return;
        (width, height, samples) = (newWidth, newHeight, newSamples);
        var gl = Gpu.GL;
        uint used = (uint)Math.Min(samples, gl.GetInteger((GetPName)GLEnum.MaxSamples));
        Make(color, InternalFormat.Rgba8, used);
        Make(depth, InternalFormat.DepthComponent24, used);
        Attach(frame, FramebufferAttachment.ColorAttachment0, color);
        Attach(frame, FramebufferAttachment.DepthAttachment, depth);
        Make(joinedColor, InternalFormat.Rgba8, 0);
        Attach(joined, FramebufferAttachment.ColorAttachment0, joinedColor);
    }

    void Make(uint buffer, InternalFormat format, uint used)
    {
        Gpu.GL.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        Gpu.GL.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, used, format, (uint)width, (uint)height);
    }

    static void Attach(uint to, FramebufferAttachment place, uint buffer)
    {
        Gpu.GL.BindFramebuffer(FramebufferTarget.Framebuffer, to);
        Gpu.GL.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
    }
}
