using Silk.NET.OpenGL;
using Texture = Vorlane.Engine.Texture;

namespace Vorlane.Desktop;

/// <summary>Renders with OpenGL 3.3. Every texture is a texture array, so that most of a frame needs only one draw call.</summary>
public sealed unsafe class GlRenderer : IRenderer
{
    readonly GL gl;
    readonly DriverFences marks;
    readonly GlTextures textures;
    readonly ShaderCache shaders;
    readonly GpuTimer clock;
    Rect gameArea = new(0, 0, 1280, 720); // the game's part of the window, in pixels
    Rect surface, view; // of the current target: its pixels, and what part of the world they show
    Texture? target;
    int targetPage;
    uint counter;

    public GlRenderer(GL gl, string shaderFolder)
    {
        this.gl = gl;
        marks = new DriverFences(gl);
        textures = new GlTextures(gl, marks);
        clock = new GpuTimer(gl);
        shaders = new ShaderCache(gl, shaderFolder);
        gl.BindVertexArray(gl.GenVertexArray());
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, gl.GenBuffer());
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, gl.GenBuffer());
        gl.BufferData<uint>(BufferTargetARB.ElementArrayBuffer, QuadIndices(), BufferUsageARB.StaticDraw);
        DescribeVertices();
        gl.Enable(EnableCap.Blend);
        gl.Enable(EnableCap.ScissorTest);
        _ = shaders["sprite"]; // throws an exception now if not even this shader works
    }

    public int Width => (int)gameArea.Width;
    public int Height => (int)gameArea.Height;
    public ShaderValues GlobalValues { get; } = new();

    /// <summary>The graphics card and its driver.</summary>
    public DeviceInfo Device => new()
    {
        GraphicsCard = gl.GetStringS(StringName.Renderer) ?? "", GraphicsVendor = gl.GetStringS(StringName.Vendor) ?? "",
        GraphicsVersion = gl.GetStringS(StringName.Version) ?? "",
    };

    /// <summary>
    /// Adapts the renderer to the window's size in pixels. Call it before each frame. Also fills the bars beside the game's part
    /// with the colour of paper.
    /// </summary>
    public void Resize(int width, int height)
    {
        if (width == 0 || height == 0) return; // the window is minimized
        gameArea = AspectRatio.GetGameArea(width, height);
        GlobalValues.Set("screen", new Vector4(gameArea.X, gameArea.Y, gameArea.Width, gameArea.Height));
        var window = new Rect(0, 0, width, height);
        if (gameArea == window) return;
        textures.BindTarget(null);
        Clip(window);
        Clear(Color.Paper);
    }

    static uint[] QuadIndices()
    {
        var indices = new uint[Batch.MaxQuads * 6];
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

    public Texture CreateTexture(int width, int height, int pages = 1, TextureUse use = TextureUse.Image) =>
        textures.Create(width, height, pages, use);

    public Texture CreateTarget(int width, int height, int pages = 1)
    {
        var newTarget = textures.CreateTarget(width, height, pages);
        textures.BindTarget(target, targetPage); // drawing continues where it was
        return newTarget;
    }

    public void Release(Texture texture) => textures.Release(texture);

    public void Reset()
    {
        textures.ReleaseAll();
        GlobalValues.Clear();
        shaders.Reload();
    }

    public void OnSceneLeft() => shaders.OnSceneLeft();

    public void Grow(Texture texture, int pages) => textures.Grow(texture, pages);

    public void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) =>
        textures.Upload(texture, page, x, y, width, height, pixels);

    public void SetTarget(Texture? target, Rect view, Color? clear = null, int page = 0)
    {
        (this.target, targetPage, this.view) = (target, page, view);
        surface = target is null ? gameArea : new Rect(0, 0, target.Width, target.Height);
        textures.BindTarget(target, page);
        gl.Viewport((int)surface.X, (int)surface.Y, (uint)surface.Width, (uint)surface.Height);
        Clip(Seen);
        if (clear is { } color) Clear(color);
    }

    void Clear(Color color)
    {
        gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    Rect Seen => target is { IsHidden: true } ? surface with { Width = 1, Height = 1 } : surface;

    void Clip(Rect pixels) => gl.Scissor((int)pixels.X, (int)pixels.Y, (uint)pixels.Width, (uint)pixels.Height);

    public bool IsOnPaper { get; set; }

    public void Copy(Texture texture)
    {
        var (left, right, low, high) = ((int)surface.X, (int)surface.Max.X, (int)surface.Y, (int)surface.Max.Y);
        if (target is null) (low, high) = (high, low);
        marks.Add();
        textures.ReadFrom(texture);
        gl.Disable(EnableCap.ScissorTest);
        gl.BlitFramebuffer(0, 0, texture.Width, texture.Height, left, low, right, high,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        marks.Add();
        gl.Enable(EnableCap.ScissorTest);
    }

    public void Draw(ReadOnlySpan<Vertex> quads, in RenderState state)
    {
        var program = shaders[state.Shader, SettingOf(state)];
        program.Use(state, GlobalValues, ViewForShader(), WindowForShader(state.Clip));
        for (int unit = 0; unit < program.Textures.Count; unit++)
        {
            string name = program.Textures[unit];
            textures.Bind(unit, name == "picture" ? state.Texture : ShaderProgram.Find(name, state, GlobalValues)?.Texture);
        }
        SetBlend(state.Blend);
        if (state.Clip is { } clip) Clip(PixelsOf(clip));
        fixed (Vertex* data = quads)
            gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(quads.Length * sizeof(Vertex)), data, BufferUsageARB.StreamDraw);
        gl.DrawElements(PrimitiveType.Triangles, (uint)quads.Length / 4 * 6, DrawElementsType.UnsignedInt, null);
        if (state.Clip is not null) Clip(Seen);
    }

    // Shader variants are only used on the screen. Pieces of scenery need none: they are drawn side by side, and soft edges would
    // show. What multiplies the colours below shows the paper's texture anyway.
    ShaderVariant SettingOf(in RenderState state) => target is not (null or { IsWarmupTarget: true }) ? 0
        : (state.Clip is null ? 0 : ShaderVariant.Clipped) | (IsOnPaper && state.Blend != Blend.Multiply ? ShaderVariant.OnPaper : 0);

    public void BeginPixelCount()
    {
        if (counter == 0) counter = gl.GenQuery();
        gl.BeginQuery(QueryTarget.SamplesPassed, counter);
    }

    public long EndPixelCount()
    {
        gl.EndQuery(QueryTarget.SamplesPassed);
        gl.GetQueryObject(counter, QueryObjectParameterName.Result, out uint count);
        return count;
    }

    /// <summary>
    /// Call this before each frame is drawn. Starts to measure how long the graphics card works on the frame, but only if
    /// <see cref="GpuMilliseconds"/> has been read since the last measurement.
    /// </summary>
    public void BeginFrame() => clock.Begin();

    /// <summary>
    /// Call this after each frame has been drawn. Ends the measurement of the graphics card's time, and deletes released textures
    /// that aren't used again.
    /// </summary>
    public void EndFrame()
    {
        clock.End();
        textures.EndFrame();
    }

    public float? GpuMilliseconds => clock.Milliseconds;

    // Textures have their top row first, the screen its lowest: everything drawn into a texture is flipped.
    Vector4 ViewForShader() => target is null
        ? new(view.X, view.Y, view.Width, view.Height)
        : new(view.X, view.Y + view.Height, view.Width, -view.Height);

    // Returns where quads fade out at the upper and lower edge of a clipped area. Null without a clip.
    Vector4? WindowForShader(Rect? clip) => clip is { } part ? new(part.Y, part.Max.Y, view.Height * .03f, 0) : null;

    // Converts a part of the view into whole pixels of the current target.
    Rect PixelsOf(Rect part)
    {
        var scale = surface.Size / view.Size;
        var low = Vector2.Round(Vector2.Clamp((part.Min - view.Min) * scale, default, surface.Size));
        var high = Vector2.Round(Vector2.Clamp((part.Max - view.Min) * scale, default, surface.Size));
        if (target is not null) (low.Y, high.Y) = (surface.Height - high.Y, surface.Height - low.Y);
        return Rect.FromCorners(surface.Min + low, surface.Min + high);
    }

    void SetBlend(Blend blend)
    {
        if (blend == Blend.Replace) gl.Disable(EnableCap.Blend);
        else gl.Enable(EnableCap.Blend);
        gl.BlendEquation(blend == Blend.Lighten ? BlendEquationModeEXT.Max : BlendEquationModeEXT.FuncAdd);
        if (blend == Blend.Over) gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        else if (blend == Blend.Add) gl.BlendFunc(BlendingFactor.One, BlendingFactor.One);
        else if (blend == Blend.Shine) gl.BlendFunc(BlendingFactor.OneMinusDstColor, BlendingFactor.One);
        else if (blend == Blend.Multiply) gl.BlendFunc(BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha);
    }

    public uint[] Read(Texture? target = null)
    {
        int width = target?.Width ?? Width, height = target?.Height ?? Height;
        int left = target is null ? (int)gameArea.X : 0, bottom = target is null ? (int)gameArea.Y : 0;
        textures.BindTarget(target);
        var pixels = new uint[width * height];
        fixed (uint* data = pixels) gl.ReadPixels(left, bottom, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        if (target is null) TurnOver(pixels, width);
        textures.BindTarget(this.target, targetPage);
        return pixels;
    }

    /// <summary>
    /// Copies the pixels of one page into this buffer, which needs room for all of them. They are premultiplied, the top row
    /// first. The texture must come from <see cref="CreateTarget"/>.
    /// </summary>
    public void Read(Texture target, int page, Span<uint> pixels)
    {
        textures.BindTarget(target, page);
        fixed (uint* data = pixels) gl.ReadPixels(0, 0, (uint)target.Width, (uint)target.Height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        textures.BindTarget(this.target, targetPage);
    }

    static void TurnOver(uint[] pixels, int width)
    {
        for (int top = 0, bottom = pixels.Length - width; top < bottom; top += width, bottom -= width)
            for (int x = 0; x < width; x++) (pixels[top + x], pixels[bottom + x]) = (pixels[bottom + x], pixels[top + x]);
    }

    /// <summary>Releases the functions of OpenGL. The window's Dispose frees what they have created.</summary>
    public void Dispose() => gl.Dispose();
}
