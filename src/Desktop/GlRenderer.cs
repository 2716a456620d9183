using Silk.NET.OpenGL;
using Texture = Vorlane.Engine.Texture;

namespace Vorlane.Desktop;

/// Draws with OpenGL 3.3. Every texture is an array of pages, so that most of a frame is one call.
public sealed unsafe class GlRenderer : IRenderer
{
    const int MostQuads = 16384;

    readonly GL gl;
    readonly Dictionary<int, uint> frames = [];
    readonly Programs programs;
    Area view;

    public GlRenderer(GL gl, string shaderFolder)
    {
        this.gl = gl;
        programs = new Programs(gl, shaderFolder);
        gl.BindVertexArray(gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, QuadIndices(), BufferUsageARB.StaticDraw);
        DescribeVertices();
        gl.Enable(EnableCap.Blend);
    }

    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;

    public void Resize(int width, int height) => (Width, Height) = (width, height);

    static uint[] QuadIndices()
    {
        var indices = new uint[MostQuads * 6];
        ReadOnlySpan<uint> corners = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < indices.Length; i++) indices[i] = (uint)(i / 6 * 4) + corners[i % 6];
        return indices;
    }

    void DescribeVertices()
    {
        Attribute(0, 2, VertexAttribPointerType.Float, 0);
        Attribute(1, 2, VertexAttribPointerType.Float, 8);
        Attribute(2, 1, VertexAttribPointerType.Float, 16);
        Attribute(3, 4, VertexAttribPointerType.UnsignedByte, 20);
        Attribute(4, 4, VertexAttribPointerType.UnsignedByte, 24);

        void Attribute(uint index, int size, VertexAttribPointerType type, int offset)
        {
            gl.EnableVertexAttribArray(index);
            gl.VertexAttribPointer(index, size, type, true, (uint)sizeof(Vertex), (void*)offset);
        }
    }

    public Texture CreateTexture(int width, int height, int pages = 1, TextureUse use = TextureUse.Picture)
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2DArray, id);
        int levels = use == TextureUse.Picture ? 4 : 1;
        for (int level = 0; level < levels; level++)
            gl.TexImage3D(TextureTarget.Texture2DArray, level, InternalFormat.Rgba8, (uint)width >> level, (uint)height >> level, (uint)pages, 0,
                PixelFormat.Rgba, PixelType.UnsignedByte, null);
        Parameter(TextureParameterName.TextureMaxLevel, levels - 1);
        Parameter(TextureParameterName.TextureMinFilter, (int)(levels > 1 ? GLEnum.LinearMipmapLinear : GLEnum.Linear));
        Parameter(TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        Parameter(TextureParameterName.TextureWrapS, (int)(use == TextureUse.Repeating ? GLEnum.Repeat : GLEnum.ClampToEdge));
        Parameter(TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        if (levels > 1) gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureLodBias, -.5f);
        return new Texture((int)id, width, height, pages, false);
    }

    void Parameter(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2DArray, name, value);

    public Texture CreateTarget(int width, int height)
    {
        var texture = CreateTexture(width, height, 1, TextureUse.Glyphs);
        uint frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferTextureLayer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, (uint)texture.Id, 0, 0);
        frames[texture.Id] = frame;
        return texture with { IsTarget = true };
    }

    public void Release(Texture texture)
    {
        gl.DeleteTexture((uint)texture.Id);
        if (frames.Remove(texture.Id, out uint frame)) gl.DeleteFramebuffer(frame);
    }

    public void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
    {
        gl.BindTexture(TextureTarget.Texture2DArray, (uint)texture.Id);
        fixed (uint* data = pixels)
            gl.TexSubImage3D(TextureTarget.Texture2DArray, 0, x, y, page, (uint)width, (uint)height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        gl.GenerateMipmap(TextureTarget.Texture2DArray);
    }

    public void PaintInto(Texture? target, Area view, Color? clear = null)
    {
        this.view = view;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target is null ? 0 : frames[target.Id]);
        gl.Viewport(0, 0, (uint)(target?.Width ?? Width), (uint)(target?.Height ?? Height));
        if (clear is not { } color) return;
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    public void Draw(ReadOnlySpan<Vertex> quads, in Look look)
    {
        programs.Use(look.Shader);
        programs.Set("view", new Vector4(view.X, view.Y, view.Width, view.Height));
        Send(look.Shared);
        Send(look.Own);
        if (look.Texture is not null) gl.BindTexture(TextureTarget.Texture2DArray, (uint)look.Texture.Id);
        SetBlend(look.Blend);
        fixed (Vertex* data = quads)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(quads.Length * sizeof(Vertex)), data, BufferUsageARB.StreamDraw);
        gl.DrawElements(PrimitiveType.Triangles, (uint)quads.Length / 4 * 6, DrawElementsType.UnsignedInt, null);
    }

    void Send(Values? values)
    {
        if (values is null) return;
        for (int i = 0; i < values.Entries.Count; i++) programs.Set(values.Entries[i].Name, values.Entries[i].Value);
    }

    void SetBlend(Blend blend)
    {
        if (blend == Blend.Over) gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        else if (blend == Blend.Add) gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
        else gl.BlendFunc(BlendingFactor.DstColor, BlendingFactor.Zero);
    }

    public uint[] Read(Texture? target = null)
    {
        int width = target?.Width ?? Width, height = target?.Height ?? Height;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target is null ? 0 : frames[target.Id]);
        var rows = new uint[width * height];
        fixed (uint* data = rows) gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        var pixels = new uint[rows.Length];
        for (int y = 0; y < height; y++) Array.Copy(rows, (height - 1 - y) * width, pixels, y * width, width);
        return pixels;
    }

    public void Dispose() => gl.Dispose();
}
