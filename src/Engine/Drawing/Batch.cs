namespace Vorlane.Engine;

/// <summary>
/// A rectangle on a page of a texture, in texture coordinates from 0 to 1. Top is smaller than Bottom. Page is the index of the
/// page, from 0.
/// </summary>
public readonly record struct TextureRegion(float Left, float Top, float Right, float Bottom, int Page = 0)
{
    /// <summary>The whole first page of a texture.</summary>
    public static readonly TextureRegion Whole = new(0, 0, 1, 1);

    /// <summary>
    /// Returns the texture coordinate at this point of the region. x: from 0 at the left to 1 at the right. y: from 0 at
    /// the top to 1 at the bottom.
    /// </summary>
    public Vector2 At(float x, float y) => new(float.Lerp(Left, Right, x), float.Lerp(Top, Bottom, y));

    /// <summary>Returns a part of this region. part: the sides of that part, from 0 to 1 relative to this region. Its page is ignored.</summary>
    public TextureRegion SubRegion(in TextureRegion part)
    {
        Vector2 start = At(part.Left, part.Top), end = At(part.Right, part.Bottom);
        return new(start.X, start.Y, end.X, end.Y, Page);
    }
}

/// <summary>A corner of a quad, with its position in world units and its texture coordinates.</summary>
public readonly record struct QuadCorner(Vector2 Position, Vector2 Uv);

/// <summary>
/// Collects quads (rectangles of textures) and draws them in as few calls as possible. First call <see cref="Use"/> and set
/// <see cref="Tint"/>, then add quads.
/// </summary>
public sealed class Batch(IRenderer renderer)
{
    /// <summary>Largest number of quads in one draw call.</summary>
    public const int MaxQuads = 16384;

    readonly Vertex[] vertices = GC.AllocateArray<Vertex>(MaxQuads * 4, pinned: true);
    RenderState state;
    int count;
    Vector4 tint = Vector4.One;
    uint fill;
    Texture? target;
    int targetPage;
    Rect view;
    float fade = 1;
    Rect? clip;
    Matrix3x2 projection;
    bool inDepth;

    /// <summary>The renderer that draws the quads.</summary>
    public IRenderer Renderer => renderer;

    /// <summary>Number of draw calls so far in this frame.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Number of quads that have been drawn in this frame.</summary>
    public int QuadsDrawn { get; private set; }

    /// <summary>Resets the counters of calls and quads for a new frame.</summary>
    internal void BeginFrame() => (DrawCalls, QuadsDrawn) = (0, 0);

    /// <summary>The part of the world, in world units, that is stretched over the target. Set by <see cref="Begin"/>.</summary>
    public Rect View => view;

    /// <summary>Size of a world unit in pixels.</summary>
    public float PixelsPerUnit => Pixels.Height / view.Height;

    /// <summary>Size in pixels of the current target, which is the screen or a texture.</summary>
    public (int Width, int Height) Pixels => target is null ? (renderer.Width, renderer.Height) : (target.Width, target.Height);

    /// <summary>
    /// Colour by which the following quads are multiplied. White leaves them as they are. <see cref="Reset"/> sets it to white
    /// again.
    /// </summary>
    public Color Tint { set => tint = value.Premultiplied() * fade; }

    /// <summary>
    /// Colour that covers the images of the following quads: at an alpha of 0 not at all, at 1 completely. <see cref="Reset"/>
    /// removes it.
    /// </summary>
    public Color Fill { set => fill = value.Bytes(); }

    /// <summary>
    /// Index of the texture page that the following quads show. Only needed for quads that are given by their corners: a
    /// TextureRegion has its own page.
    /// </summary>
    public int Page { get; set; }

    /// <summary>
    /// Transform for the positions of the following quads. Used for objects in front of or behind the gameplay plane: in
    /// perspective they appear larger or smaller. Identity for objects on that plane.
    /// </summary>
    public Matrix3x2 Projection
    {
        get => inDepth ? projection : Matrix3x2.Identity;
        set => (projection, inDepth) = (value, !value.IsIdentity);
    }

    /// <summary>Opacity from 0 to 1 by which the following quads are multiplied. Set by <see cref="SetOpacityAndClip"/>; 1 by default.</summary>
    public float Opacity => fade;

    /// <summary>
    /// Sets the opacity of the following quads, from 0 to 1, and the area outside which nothing is drawn. area: in world units,
    /// or null for no limit. Call <see cref="Use"/> afterwards, because the area only takes effect there. Also resets
    /// <see cref="Tint"/>, <see cref="Fill"/>, <see cref="Page"/> and <see cref="Projection"/>.
    /// </summary>
    public void SetOpacityAndClip(float opacity, Rect? area)
    {
        (fade, clip) = (opacity, area);
        Reset();
    }

    /// <summary>Returns the corner of a pixel that is nearest to this position. Both are in world units.</summary>
    public Vector2 Snap(Vector2 position)
    {
        float pixels = PixelsPerUnit;
        var pixel = (position - view.Min) * pixels;
        return view.Min + new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) / pixels;
    }

    /// <summary>
    /// Starts to draw into a page of a texture, or to the screen if the target is null. view: the part of the world that the
    /// target shows. clear: colour to fill the target with first, or null to draw over what is there. Opacity, clipping, colours
    /// and <see cref="Projection"/> return to their defaults.
    /// </summary>
    public void Begin(Texture? target, Rect view, Color? clear = null, int page = 0)
    {
        Flush();
        (this.target, targetPage, this.view) = (target, page, view);
        renderer.SetTarget(target, view, clear, page);
        SetOpacityAndClip(1, null);
    }

    /// <summary>
    /// Starts to draw into a page of a texture. Dispose of the result to return to the former target and settings. view: the part
    /// of the world that the page shows. clear: colour to fill the page with first, or null to draw over what is there. clipArea:
    /// area in world units outside which nothing is drawn, or null for no limit.
    /// </summary>
    public TargetScope DrawInto(Texture target, Rect view, Color? clear = null, int page = 0, Rect? clipArea = null)
    {
        var scope = new TargetScope(this, this.target, targetPage, this.view, state, tint, fill, Page, Projection, fade, clip);
        Begin(target, view, clear, page);
        SetOpacityAndClip(1, clipArea);
        return scope;
    }

    /// <summary>Returned by <see cref="DrawInto"/>. Dispose of it to return to the batch's former target and settings.</summary>
    public readonly record struct TargetScope(
        Batch Batch, Texture? Target, int TargetPage, Rect View, RenderState State, Vector4 Tint, uint Fill, int Page, Matrix3x2 Projection,
        float Opacity, Rect? Clip) : IDisposable
    {
        /// <summary>Ends drawing into the texture, and restores the previous target and settings.</summary>
        public void Dispose()
        {
            Batch.Begin(Target, View, page: TargetPage);
            Batch.SetOpacityAndClip(Opacity, Clip);
            Batch.Use(State);
            (Batch.tint, Batch.fill, Batch.Page, Batch.Projection) = (Tint, Fill, Page, Projection);
        }
    }

    /// <summary>
    /// Resets <see cref="Tint"/>, <see cref="Fill"/>, <see cref="Projection"/> and the texture's <see cref="Page"/> for the
    /// following quads. The opacity stays.
    /// </summary>
    public void Reset() => (tint, fill, Page, inDepth) = (new(fade), 0, 0, false);

    /// <summary>
    /// Sets the shader, texture, blend mode and shader values of the following quads. An area from
    /// <see cref="SetOpacityAndClip"/> replaces the Clip of the state.
    /// </summary>
    public void Use(in RenderState newState)
    {
        if (clip is not null && newState.Clip != clip)
        {
            Use(newState with { Clip = clip });
            return;
        }
        if (newState.IsLike(state)) return;
        Flush();
        state = newState;
    }

    /// <summary>
    /// Replaces everything in the current target by a copy of a texture. The texture must have the target's size, and come from
    /// <see cref="IRenderer.CreateTarget"/>.
    /// </summary>
    public void CopyFrame(Texture texture)
    {
        Flush();
        renderer.Copy(texture);
    }

    /// <summary>Adds a quad with the current tint, fill and page. The corners must be in order around its border.</summary>
    public void Quad(QuadCorner a, QuadCorner b, QuadCorner c, QuadCorner d) => Quad(At(a), At(b), At(c), At(d));

    /// <summary>
    /// Adds a quad from complete vertices, in order around its border. The settings of the batch, such as the tint, don't change
    /// them. Repeat the third vertex to draw a triangle.
    /// </summary>
    public void Quad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        if (count == vertices.Length) Flush();
        vertices[count++] = a;
        vertices[count++] = b;
        vertices[count++] = c;
        vertices[count++] = d;
    }

    /// <summary>
    /// Adds an image that fills the rectangle between two corners, low (lower left) and high (upper right). region: where the
    /// image is in the texture. transform: brings the rectangle into the world.
    /// </summary>
    public void Quad(in TextureRegion region, in Matrix3x2 transform, Vector2 low, Vector2 high)
    {
        // Single numbers are faster than vectors here. This draws every sprite.
        var world = inDepth ? transform * projection : transform;
        if (count == vertices.Length) Flush();
        float leftX = world.M31 + low.X * world.M11, leftY = world.M32 + low.X * world.M12;
        float rightX = world.M31 + high.X * world.M11, rightY = world.M32 + high.X * world.M12;
        float lowX = low.Y * world.M21, lowY = low.Y * world.M22, highX = high.Y * world.M21, highY = high.Y * world.M22;
        var quad = vertices.AsSpan(count, 4);
        Write(ref quad[0], leftX + lowX, leftY + lowY, region.Left, region.Bottom, region.Page);
        Write(ref quad[1], rightX + lowX, rightY + lowY, region.Right, region.Bottom, region.Page);
        Write(ref quad[2], rightX + highX, rightY + highY, region.Right, region.Top, region.Page);
        Write(ref quad[3], leftX + highX, leftY + highY, region.Left, region.Top, region.Page);
        count += 4;
    }

    void Write(ref Vertex vertex, float x, float y, float u, float v, float page)
    {
        vertex.Position = new(x, y);
        vertex.Uv = new(u, v);
        vertex.Tint = tint;
        vertex.Page = page;
        vertex.Fill = fill;
    }

    Vertex At(QuadCorner corner) =>
        new(inDepth ? Vector2.Transform(corner.Position, projection) : corner.Position, corner.Uv, tint, Page, fill);

    /// <summary>
    /// Returns a vertex that can be passed to Quad. tint: premultiplied colour, used in place of the batch's <see cref="Tint"/>.
    /// The batch's <see cref="Fill"/>, <see cref="Page"/>, <see cref="Projection"/> and <see cref="Opacity"/> are applied.
    /// </summary>
    public Vertex CreateVertex(Vector2 position, Vector2 uv, Vector4 tint) =>
        new(inDepth ? Vector2.Transform(position, projection) : position, uv, tint * fade, Page, fill);

    /// <summary>Adds an image that fills an area of the world. region: where the image is in the texture.</summary>
    public void Quad(in TextureRegion region, in Rect area) => Quad(region, Matrix3x2.Identity, area.Min, area.Max);

    /// <summary>Draws all quads that have been added so far. Call it before you change shader values that these quads use.</summary>
    public void Flush()
    {
        int ready = count;
        count = 0; // after an exception these quads must not be drawn again
        if (ready == 0) return;
        DrawCalls++;
        QuadsDrawn += ready / 4;
        renderer.Draw(vertices.AsSpan(0, ready), state);
    }
}
