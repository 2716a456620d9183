using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// <summary>
/// One corner of a quad. Everything is drawn in quads: sprites, strokes, glyphs and meshes. tint: premultiplied colour by which
/// the image is multiplied. page: index of the texture's page. fill: colour that covers the image, with one byte each for red
/// (the lowest byte), green, blue and alpha. 0 for none.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 uv, Vector4 tint, float page = 0, uint fill = 0)
{
    /// <summary>
    /// Position: in units of the view that is drawn. Uv: texture coordinates, from (0, 0) at the upper left corner of the whole
    /// texture page to (1, 1).
    /// </summary>
    public Vector2 Position = position, Uv = uv;

    /// <summary>
    /// Premultiplied colour by which the image is multiplied. May be brighter than white. With some shaders these four numbers
    /// aren't a colour, but parameters of the shader.
    /// </summary>
    public Vector4 Tint = tint;

    /// <summary>Index of the texture's page that is drawn, from 0. A texture consists of one or more pages of the same size.</summary>
    public float Page = page;

    /// <summary>
    /// Colour that covers the image, for example to flash when something is hit: at an alpha of 0 not at all, at 255 completely.
    /// One byte for each component, red in the lowest.
    /// </summary>
    public uint Fill = fill;
}

/// <summary>
/// Describes a texture on the graphics card: one or more pages of the same size. Only <see cref="IRenderer.CreateTexture"/> and
/// <see cref="IRenderer.CreateTarget"/> create one that can be used.
/// </summary>
public sealed class Texture(int width, int height, int pages = 1)
{
    /// <summary>Width in pixels.</summary>
    public int Width => width;

    /// <summary>Height in pixels.</summary>
    public int Height => height;

    /// <summary>Number of pages. Only <see cref="IRenderer.Grow"/> sets it: setting it doesn't enlarge the texture.</summary>
    public int Pages { get; set; } = pages;

    /// <summary>
    /// If true, everything that is drawn into the texture is clipped to a single pixel, to save time. Set while a loading screen
    /// covers the result.
    /// </summary>
    public bool IsHidden { get; set; }

    /// <summary>True for a texture that nobody sees. Drawing into it only serves to compile the shaders that the screen will need.</summary>
    public bool IsWarmupTarget { get; set; }

    /// <summary>The renderer's own number for the texture.</summary>
    public int Id { get; set; }
}

/// <summary>What a texture is for. Decides whether it has mipmaps, and whether it repeats beyond its borders.</summary>
public enum TextureUse
{
    /// <summary>Images that are mostly drawn smaller than their size. Each upload updates their mipmaps.</summary>
    Image,
    /// <summary>Like <see cref="Image"/>, but stored at half the resolution.</summary>
    HalfResolutionImage,
    /// <summary>Drawn pixel by pixel, without mipmaps.</summary>
    Glyphs,
    /// <summary>A pattern that repeats beyond its borders.</summary>
    Repeating,
}

/// <summary>How new colours are combined with those that are there.</summary>
public enum Blend
{
    Over, Add, Multiply,
    /// <summary>Adds light, less of it the brighter the colour already is, so that nothing exceeds white.</summary>
    Shine,
    /// <summary>Keeps the higher value of each colour component.</summary>
    Lighten,
    /// <summary>Overwrites what is there. Faster than Over for opaque images.</summary>
    Replace,
}

/// <summary>
/// How quads are drawn. Texture: null for plain white. Shader: name of a file in content/shaders/. SharedValues: shader values of
/// a material. OwnValues: those of a single drawable, which override SharedValues. Clip: area outside which nothing is drawn, in
/// units of the view, or null for no limit.
/// </summary>
public readonly record struct RenderState(
    Texture? Texture, string Shader = "sprite", Blend Blend = Blend.Over,
    ShaderValues? SharedValues = null, ShaderValues? OwnValues = null, Rect? Clip = null)
{
    /// <summary>Returns true if both states draw in the same way, so that their quads can share a draw call.</summary>
    public bool IsLike(in RenderState other) =>
        ReferenceEquals(OwnValues, other.OwnValues) && ReferenceEquals(Texture, other.Texture) && ReferenceEquals(SharedValues, other.SharedValues)
        && Blend == other.Blend && Shader == other.Shader && Clip == other.Clip;
}

/// <summary>Draws with the graphics card. Everything that the game needs of a graphics library.</summary>
public interface IRenderer : IDisposable
{
    /// <summary>Width of the game's part of the window, in pixels. Bars at its sides don't count.</summary>
    int Width { get; }

    /// <summary>Height of the game's part of the window, in pixels. Bars above and below it don't count.</summary>
    int Height { get; }

    /// <summary>
    /// True if nothing is ever visible, as in a run without a window. Animations that are only cosmetic can be skipped then.
    /// </summary>
    bool IsHeadless => false;

    /// <summary>
    /// Shader values for everything that is drawn, such as the texture of paper. Values with the same name in a
    /// <see cref="RenderState"/> override them.
    /// </summary>
    ShaderValues GlobalValues { get; }

    /// <summary>
    /// Creates a texture. Fill it by <see cref="Upload"/>. width and height: size of a page in pixels. pages: number of pages.
    /// use: decides whether the texture has mipmaps, and whether it repeats beyond its borders.
    /// </summary>
    Texture CreateTexture(int width, int height, int pages = 1, TextureUse use = TextureUse.Image);

    /// <summary>
    /// Creates a texture that can be drawn into. It may still hold pixels of a released texture. width and height: size in
    /// pixels. pages: number of pages of that size.
    /// </summary>
    Texture CreateTarget(int width, int height, int pages = 1);

    /// <summary>Frees a texture, which must not be used any more.</summary>
    void Release(Texture texture);

    /// <summary>Releases all textures, clears <see cref="GlobalValues"/> and reads the shaders again, as if the renderer were new.</summary>
    void Reset();

    /// <summary>Called when another scene replaces the current one. Releases what only the old scene needed.</summary>
    void OnSceneLeft() { }

    /// <summary>Enlarges a texture to this number of pages. The present pages keep their pixels.</summary>
    void Grow(Texture texture, int pages);

    /// <summary>
    /// Writes pixels into an area of a page. x and y: the area's upper left corner, in pixels from that of the page. If the
    /// texture has mipmaps, x and y must be multiples of 8. pixels: premultiplied, the top row first.
    /// </summary>
    void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels);

    /// <summary>
    /// Starts to draw into a page of a texture, or to the screen if the target is null. The texture must come from
    /// <see cref="CreateTarget"/>. view: the part of the world that the target shows. clear: colour to fill the target with
    /// first, or null to draw over what is there.
    /// </summary>
    void SetTarget(Texture? target, Rect view, Color? clear = null, int page = 0);

    /// <summary>If true, everything that is drawn to the screen looks as if painted on paper. Used for the interface.</summary>
    bool IsOnPaper { get; set; }

    /// <summary>
    /// Copies a texture to the current target, pixel for pixel. Both must have the same size, and the texture must come from
    /// <see cref="CreateTarget"/>.
    /// </summary>
    void Copy(Texture texture);

    /// <summary>Draws quads. Each consists of four vertices, in order around its border. At most <see cref="Batch.MaxQuads"/> at once.</summary>
    void Draw(ReadOnlySpan<Vertex> quads, in RenderState state);

    /// <summary>
    /// Returns the pixels of a render target or of the screen. They are premultiplied, the top row first. target: a texture from
    /// <see cref="CreateTarget"/>, or null for the screen.
    /// </summary>
    uint[] Read(Texture? target = null);

    /// <summary>
    /// Copies all pixels of one page to the given span, which must be large enough. The top row comes first. Each pixel is
    /// premultiplied, with red in its lowest byte. The texture must come from <see cref="CreateTarget"/>.
    /// </summary>
    void Read(Texture target, int page, Span<uint> pixels);

    /// <summary>
    /// Starts to count drawn pixels. Pixels that are drawn several times count each time. <see cref="EndPixelCount"/> ends the
    /// count and returns it.
    /// </summary>
    void BeginPixelCount();

    /// <summary>
    /// Returns how many pixels have been drawn since <see cref="BeginPixelCount"/>. Waits until the graphics card has drawn them.
    /// </summary>
    long EndPixelCount();

    /// <summary>Called before each frame is drawn. Does nothing, unless a renderer implements it.</summary>
    void BeginFrame() { }

    /// <summary>Called after each frame has been drawn. Does nothing, unless a renderer implements it.</summary>
    void EndFrame() { }

    /// <summary>
    /// Milliseconds that the graphics card needed for a recent frame, or null if that isn't known. Reading this property also
    /// starts the next measurement, so the first read returns null.
    /// </summary>
    float? GpuMilliseconds => null;
}

/// <summary>Draws nothing, for runs without a window. width and height: size in pixels that its screen pretends to have.</summary>
public class NullRenderer(int width = 1280, int height = 720) : IRenderer
{
    /// <summary>Width in pixels, as given to the constructor.</summary>
    public int Width => width;

    /// <summary>Height in pixels, as given to the constructor.</summary>
    public int Height => height;

    /// <summary>
    /// If true, which is the default, the drawing code of drawables is never called. If false, that code runs as with a real
    /// graphics card, although nothing appears.
    /// </summary>
    public bool IsHeadless { get; init; } = true;
    public ShaderValues GlobalValues { get; } = new();

    /// <summary>Returns a texture that only stores its size, because nothing is drawn.</summary>
    public Texture CreateTexture(int width, int height, int pages, TextureUse use) => new(width, height, pages);

    /// <summary>Returns a texture that only stores its size, because nothing is drawn.</summary>
    public Texture CreateTarget(int width, int height, int pages) => new(width, height, pages);

    /// <summary>Does nothing.</summary>
    public void Release(Texture texture) { }

    /// <summary>Clears <see cref="GlobalValues"/>.</summary>
    public void Reset() => GlobalValues.Clear();

    /// <summary>Stores the new number of pages.</summary>
    public void Grow(Texture texture, int pages) => texture.Pages = pages;

    /// <summary>Does nothing, unless a derived class overrides it.</summary>
    public virtual void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) { }

    /// <summary>Does nothing, unless a derived class overrides it.</summary>
    public virtual void SetTarget(Texture? target, Rect view, Color? clear, int page) { }

    /// <summary>Has no effect here, because nothing is drawn.</summary>
    public bool IsOnPaper { get; set; }

    /// <summary>Does nothing, unless a derived class overrides it.</summary>
    public virtual void Copy(Texture texture) { }

    /// <summary>Does nothing, unless a derived class overrides it.</summary>
    public virtual void Draw(ReadOnlySpan<Vertex> quads, in RenderState state) { }

    /// <summary>Does nothing.</summary>
    public void BeginPixelCount() { }

    /// <summary>Returns 0, because nothing is drawn.</summary>
    public long EndPixelCount() => 0;

    /// <summary>
    /// Returns an array of transparent pixels, because nothing is drawn. The array has room for the whole target, or for the
    /// screen if the target is null.
    /// </summary>
    public uint[] Read(Texture? target) => new uint[(target?.Width ?? width) * (target?.Height ?? height)];

    /// <summary>Fills the buffer with opaque white pixels.</summary>
    public void Read(Texture target, int page, Span<uint> pixels) => pixels.Fill(uint.MaxValue);

    /// <summary>Does nothing.</summary>
    public void Dispose() => GC.SuppressFinalize(this);
}
