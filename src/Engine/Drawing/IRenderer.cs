using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// One corner of a quad, the only thing there is to draw: sprites, strokes, glyphs and meshes are made of it.
/// Tint is multiplied by its opacity and may be brighter than white; shaders that paint scenery get any four numbers there.
/// Fill covers the picture's own colour as far as its alpha says: a flash when something is hit.
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 place, Vector2 uv, Vector4 tint, float page = 0, uint fill = 0)
{
    public Vector2 Place = place, Uv = uv;
    public Vector4 Tint = tint;
    public float Page = page;
    public uint Fill = fill;
}

/// Pages of pixels of one size.
public sealed class Texture(int width, int height, int pages = 1)
{
    public int Width => width;
    public int Height => height;
    public int Pages { get; set; } = pages;

    /// Nobody will see what is painted now: only a corner of it is.
    public bool IsHidden { get; set; }

    /// Only for practice: it is drawn on as the screen would be.
    public bool IsPractice { get; set; }

    /// The renderer's own number for it.
    public int Id { get; set; }
}

public enum TextureUse
{
    /// Drawn smaller than painted: every upload also refreshes the smaller copies.
    Picture,
    /// The same without its full size.
    SmallPicture,
    /// Drawn pixel by pixel.
    Glyphs,
    /// Goes on beyond its borders.
    Repeating,
}

public enum Blend
{
    Over, Add, Multiply,
    /// Light: it adds only what is missing to white.
    Shine,
    /// Covers only what is darker.
    Lighten,
    /// For what covers all: what was there is not even read.
    Replace,
}

/// How quads are drawn: a shader of content/shaders/, its texture and values. What stands in own covers what stands in shared.
/// Nothing is drawn outside the clip, which is in the units of the view.
public readonly record struct Look(
    Texture? Texture, string Shader = "sprite", Blend Blend = Blend.Over, Values? Shared = null, Values? Own = null, Area? Clip = null)
{
    /// Asked for every sprite, so the likely differences come first.
    public bool IsLike(in Look other) =>
        ReferenceEquals(Own, other.Own) && ReferenceEquals(Texture, other.Texture) && ReferenceEquals(Shared, other.Shared)
        && Blend == other.Blend && Shader == other.Shader && Clip == other.Clip;
}

/// All that the game asks of a graphics library.
public interface IRenderer : IDisposable
{
    /// The picture that people see, in pixels.
    int Width { get; }
    int Height { get; }

    /// Nobody will ever see anything: what is only there for the looks need not move.
    bool IsBlind => false;

    /// What every shader can read, unless a look has a value of that name.
    Values Common { get; }

    Texture CreateTexture(int width, int height, int pages = 1, TextureUse use = TextureUse.Picture);

    Texture CreateTarget(int width, int height, int pages = 1);
    void Release(Texture texture);

    /// Forgets all textures and reads the shaders anew: what comes next finds it as at the start.
    void Reset();

    /// Another one begins: what was only for it can be let go.
    void SceneLeft() { }

    /// More pages; what is on the others stays.
    void Grow(Texture texture, int pages);

    /// Premultiplied pixels, the top row first. Of pictures with smaller copies x and y are multiples of 8.
    void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels);

    /// All that follows is painted into a page of the target, or for null on the screen. The view is spread over it.
    void PaintInto(Texture? target, Area view, Color? clear = null, int page = 0);

    /// The screen shows paper already: what is drawn there takes on its fibres by itself.
    bool IsOnPaper { get; set; }

    /// A finished picture, pixel for pixel over all that is painted into, which is as large.
    void Copy(Texture picture);

    /// Four vertices for each quad, in order round its border.
    void Draw(ReadOnlySpan<Vertex> quads, in Look look);

    /// The pixels of the screen or a target, the top row first.
    uint[] Read(Texture? target = null);

    /// One page of a target, into room that is there already.
    void Read(Texture target, int page, Span<uint> pixels);

    /// From now on every pixel that is painted counts, as often as it is; the end waits for the answer.
    void BeginCount();
    long EndCount();

    /// What is painted between the two is one picture. The end tells for how many milliseconds the graphics card lately worked on one; null if
    /// it doesn't say.
    void BeginPicture() { }
    void EndPicture() { }
    float? CardTime => null;
}

/// Draws nothing: for play without a picture. One that is not blind takes all that is drawn, as a graphics library would.
public class NullRenderer(int width = 1280, int height = 720) : IRenderer
{
    public int Width => width;
    public int Height => height;
    public bool IsBlind { get; init; } = true;
    public Values Common { get; } = new();

    public Texture CreateTexture(int width, int height, int pages, TextureUse use) => new(width, height, pages);
    public Texture CreateTarget(int width, int height, int pages) => new(width, height, pages);
    public void Release(Texture texture) { }
    public void Reset() => Common.Clear();
    public void Grow(Texture texture, int pages) => texture.Pages = pages;
    public virtual void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) { }
    public virtual void PaintInto(Texture? target, Area view, Color? clear, int page) { }
    public bool IsOnPaper { get; set; }
    public virtual void Copy(Texture picture) { }
    public virtual void Draw(ReadOnlySpan<Vertex> quads, in Look look) { }
    public void BeginCount() { }
    public long EndCount() => 0;
    public uint[] Read(Texture? target) => new uint[(target?.Width ?? width) * (target?.Height ?? height)];
    public void Read(Texture target, int page, Span<uint> pixels) => pixels.Fill(uint.MaxValue);
    public void Dispose() => GC.SuppressFinalize(this);
}
