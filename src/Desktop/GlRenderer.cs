using Silk.NET.OpenGL;
using Texture = Vorlane.Engine.Texture;

namespace Vorlane.Desktop;

/// Draws with OpenGL 3.3. Every texture is an array of pages, so that most of a frame is one call.
public sealed unsafe class GlRenderer : IRenderer
{
    const int MostQuads = 16384;

    readonly GL gl;
    readonly GlTextures textures;
    readonly Programs programs;
    Texture? target;
    Area view;

    public GlRenderer(GL gl, string shaderFolder)
    {
        this.gl = gl;
        textures = new GlTextures(gl);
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
    public Values Common { get; } = new();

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
        int offset = 0;
        Attribute(0, 2, VertexAttribPointerType.Float, 8);
        Attribute(1, 2, VertexAttribPointerType.Float, 8);
        Attribute(2, 4, VertexAttribPointerType.Float, 16);
        Attribute(3, 1, VertexAttribPointerType.Float, 4);
        Attribute(4, 4, VertexAttribPointerType.UnsignedByte, 4);

        void Attribute(uint index, int count, VertexAttribPointerType type, int bytes)
        {
            gl.EnableVertexAttribArray(index);
            gl.VertexAttribPointer(index, count, type, true, (uint)sizeof(Vertex), (void*)offset);
            offset += bytes;
        }
    }

    public Texture CreateTexture(int width, int height, int pages = 1, TextureUse use = TextureUse.Picture) =>
        textures.Create(width, height, pages, use);

    /// Painting goes on where it was.
    public Texture CreateTarget(int width, int height)
    {
        var made = textures.CreateTarget(width, height);
        textures.BindFrame(target);
        return made;
    }

    public void Release(Texture texture) => textures.Release(texture);
    public void Grow(Texture texture, int pages) => textures.Grow(texture, pages);

    public void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) =>
        textures.Upload(texture, page, x, y, width, height, pixels);

    public void PaintInto(Texture? target, Area view, Color? clear = null)
    {
        (this.target, this.view) = (target, view);
        textures.BindFrame(target);
        gl.Viewport(0, 0, (uint)(target?.Width ?? Width), (uint)(target?.Height ?? Height));
        if (clear is not { } color) return;
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    public void Draw(ReadOnlySpan<Vertex> quads, in Look look)
    {
        var program = programs[look.Shader];
        program.Use(look, Common, ViewForShader());
        for (int unit = 0; unit < program.Textures.Count; unit++)
        {
            string name = program.Textures[unit];
            textures.Bind(unit, name == "picture" ? look.Texture : ShaderProgram.Find(name, look, Common)?.Texture);
        }
        SetBlend(look.Blend);
        if (look.Clip is { } clip) ClipTo(clip);
        fixed (Vertex* data = quads)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(quads.Length * sizeof(Vertex)), data, BufferUsageARB.StreamDraw);
        gl.DrawElements(PrimitiveType.Triangles, (uint)quads.Length / 4 * 6, DrawElementsType.UnsignedInt, null);
        if (look.Clip is not null) gl.Disable(EnableCap.ScissorTest);
    }

    /// Textures have their top row first, the screen its lowest: what is painted into a target is turned over.
    Vector4 ViewForShader() => target is null
        ? new(view.X, view.Y, view.Width, view.Height)
        : new(view.X, view.Y + view.Height, view.Width, -view.Height);

    void ClipTo(Area clip)
    {
        var size = new Vector2(target?.Width ?? Width, target?.Height ?? Height);
        var scale = size / new Vector2(view.Width, view.Height);
        var low = Vector2.Clamp((clip.Low - view.Low) * scale, default, size);
        var high = Vector2.Clamp((clip.High - view.Low) * scale, default, size);
        if (target is not null) (low.Y, high.Y) = (size.Y - high.Y, size.Y - low.Y);
        int left = (int)MathF.Round(low.X), bottom = (int)MathF.Round(low.Y);
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(left, bottom, (uint)((int)MathF.Round(high.X) - left), (uint)((int)MathF.Round(high.Y) - bottom));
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
        textures.BindFrame(target);
        var pixels = new uint[width * height];
        fixed (uint* data = pixels) gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        if (target is null) TurnOver(pixels, width);
        textures.BindFrame(this.target);
        return pixels;
    }

    static void TurnOver(uint[] pixels, int width)
    {
        for (int top = 0, bottom = pixels.Length - width; top < bottom; top += width, bottom -= width)
            for (int x = 0; x < width; x++) (pixels[top + x], pixels[bottom + x]) = (pixels[bottom + x], pixels[top + x]);
    }

    public void Dispose() => gl.Dispose();
}
