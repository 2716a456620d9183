using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// <summary>One corner of a quad. Everything is drawn in quads: sprites, strokes, glyphs and meshes.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 uv, Vector4 tint, float page = 0, uint fill = 0)
{
    /// <summary>The position, in units of the view that is drawn, and the texture coordinates from 0 to 1.</summary>
    public Vector2 Place = position, Uv = uv;

    /// <summary>
    /// Premultiplied colour by which the image is multiplied. May be brighter than white. Shaders that paint scenery receive any
    /// four numbers here.
    /// </summary>
    public Vector4 Tint = tint;

    /// <summary>Page of the texture.</summary>
    public float Page = page;

    /// <summary>
    /// Colour that covers the image, as strongly as its alpha says, for example to flash when something is hit. One byte for each
    /// component, red in the lowest.
    /// </summary>
    public uint Fill = fill;
}

/// <summary>A texture on the graphics card: one or more pages of the same size.</summary>
public sealed class Texture(int width, int height, int pages = 1)
{
    /// <summary>Width in pixels.</summary>
    public int Width => width;

    /// <summary>Height in pixels.</summary>
    public int Height => height;

    /// <summary>Number of pages. To change it, call IRenderer.Grow.</summary>
    public int Pages { get; set; } = pages;

    /// <summary>True while a loading screen covers what is drawn into the texture. Only a single pixel is drawn then.</summary>
    public bool IsHidden { get; set; }

    /// <summary>True if the texture is only drawn into to compile shaders. The same shaders are used as for the screen.</summary>
    public bool IsWarmupTarget { get; set; }

    /// <summary>The renderer's own number for the texture.</summary>
    public int Id { get; set; }
}

/// <summary>What a texture is for. Decides about its mipmaps, and about what lies beyond its borders.</summary>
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
/// How quads are drawn: a shader from content/shaders/, its texture, the blend mode and the shader's values. If a value is set
/// twice, that of the drawable itself counts, not that of its material. Nothing is drawn outside the clip, which is in units of
/// the view.
/// </summary>
public readonly record struct RenderState(
    Texture? Texture, string Shader = "sprite", Blend Blend = Blend.Over,
    ShaderValues? SharedValues = null, ShaderValues? OwnValues = null, Rect? Clip = null)
{
    /// <summary>
    /// Returns true if both draw in the same way. Called for every sprite, so the most likely differences are checked first.
    /// </summary>
    public bool IsLike(in RenderState other) =>
        ReferenceEquals(OwnValues, other.OwnValues) && ReferenceEquals(Texture, other.Texture) && ReferenceEquals(SharedValues, other.SharedValues)
        && Blend == other.Blend && Shader == other.Shader && Clip == other.Clip;
}

/// <summary>Draws with the graphics card. Everything that the game needs of a graphics library.</summary>
public interface IRenderer : IDisposable
{
    /// <summary>Width of the game's part of the window, in pixels.</summary>
    int Width { get; }

    /// <summary>Height of the game's part of the window, in pixels.</summary>
    int Height { get; }

    /// <summary>
    /// True if nothing is ever visible, as in a run without a window. Animations that are only cosmetic can be skipped then.
    /// </summary>
    bool IsHeadless => false;

    /// <summary>Values that every shader can read, unless the quads are drawn with a value of the same name.</summary>
    ShaderValues GlobalValues { get; }

    /// <summary>
    /// Creates a texture for pixels that are uploaded. Width and height are in pixels, and its use decides about mipmaps and
    /// borders.
    /// </summary>
    Texture CreateTexture(int width, int height, int pages = 1, TextureUse use = TextureUse.Image);

    /// <summary>Creates a texture that can be drawn into. It may still hold pixels of an earlier one.</summary>
    Texture CreateTarget(int width, int height, int pages = 1);

    /// <summary>Frees a texture, which must not be used any more.</summary>
    void Release(Texture texture);

    /// <summary>Releases all textures and reads the shaders again, as if the renderer were new.</summary>
    void Reset();

    /// <summary>Called when another scene replaces the current one. Releases what only the old scene needed.</summary>
    void OnSceneLeft() { }

    /// <summary>Enlarges a texture to this number of pages. The present pages keep their pixels.</summary>
    void Grow(Texture texture, int pages);

    /// <summary>Writes premultiplied pixels, the top row first. x and y must be multiples of 8 if the texture has mipmaps.</summary>
    void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels);

    /// <summary>
    /// Starts to draw into a page of a texture, or to the screen if the target is null. The view is stretched over all of it.
    /// </summary>
    void SetTarget(Texture? target, Rect view, Color? clear = null, int page = 0);

    /// <summary>
    /// True while everything that is drawn lies on top of a screen that already shows the paper's texture. Shaders then apply it
    /// themselves.
    /// </summary>
    bool IsOnPaper { get; set; }

    /// <summary>Copies a texture to the current target, pixel for pixel. Both must have the same size.</summary>
    void Copy(Texture texture);

    /// <summary>Draws quads. Each consists of four vertices, in order around its border.</summary>
    void Draw(ReadOnlySpan<Vertex> quads, in RenderState state);

    /// <summary>Returns the pixels of the screen or a texture, the top row first.</summary>
    uint[] Read(Texture? target = null);

    /// <summary>Copies the pixels of one page into an existing buffer, the top row first.</summary>
    void Read(Texture target, int page, Span<uint> pixels);

    /// <summary>Starts to count drawn pixels. Pixels that are drawn several times count each time.</summary>
    void BeginPixelCount();

    /// <summary>
    /// Returns how many pixels have been drawn since <see cref="BeginPixelCount"/>. Waits until the graphics card has drawn them.
    /// </summary>
    long EndPixelCount();

    /// <summary>Called before each frame is drawn.</summary>
    void BeginFrame() { }

    /// <summary>Called after each frame has been drawn.</summary>
    void EndFrame() { }

    /// <summary>Milliseconds that the graphics card needed for one of the last frames. Null if that isn't known.</summary>
    float? GpuMilliseconds => null;
}

/// <summary>
/// Draws nothing, for runs without a window. If IsHeadless is false, drawables are still asked to draw, as with a real graphics
/// card.
/// </summary>
public class NullRenderer(int width = 1280, int height = 720) : IRenderer
{
    public int Width => width;
    public int Height => height;
    public bool IsHeadless { get; init; } = true;
    public ShaderValues GlobalValues { get; } = new();

    public Texture CreateTexture(int width, int height, int pages, TextureUse use) => new(width, height, pages);
    public Texture CreateTarget(int width, int height, int pages) => new(width, height, pages);
    public void Release(Texture texture) { }
    public void Reset() => GlobalValues.Clear();

    /// <summary>Stores the new number of pages.</summary>
    public void Grow(Texture texture, int pages) => texture.Pages = pages;

    /// <summary>Does nothing, unless a derived class overrides it.</summary>
    public virtual void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) { }

    /// <summary>Does nothing, unless a derived class overrides it.</summary>
    public virtual void SetTarget(Texture? target, Rect view, Color? clear, int page) { }
    public bool IsOnPaper { get; set; }

    /// <summary>Does nothing, unless a derived class overrides it.</summary>
    public virtual void Copy(Texture texture) { }

    /// <summary>Does nothing, unless a derived class overrides it.</summary>
    public virtual void Draw(ReadOnlySpan<Vertex> quads, in RenderState state) { }

    /// <summary>Does nothing.</summary>
    public void BeginPixelCount() { }

    /// <summary>Returns 0, because nothing is drawn.</summary>
    public long EndPixelCount() => 0;

    /// <summary>Returns transparent pixels, because nothing is drawn.</summary>
    public uint[] Read(Texture? target) => new uint[(target?.Width ?? width) * (target?.Height ?? height)];

    /// <summary>Fills the buffer with white pixels.</summary>
    public void Read(Texture target, int page, Span<uint> pixels) => pixels.Fill(uint.MaxValue);

    /// <summary>Does nothing.</summary>
    public void Dispose() => GC.SuppressFinalize(this);
}
