using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// One corner of a quad, the only thing there is to draw: sprites, strokes, glyphs and meshes are made of it.
/// Tint is multiplied by its opacity. Fill covers the picture's own colour as far as its alpha says: a flash when something is hit.
[StructLayout(LayoutKind.Sequential)]
public record struct Vertex(Vector2 Place, Vector2 Uv, float Page, uint Tint, uint Fill);

/// Pages of pixels of one size. A target can also be painted into.
public sealed record Texture(int Id, int Width, int Height, int Pages, bool IsTarget);

public enum TextureUse
{
    /// Drawn smaller than painted: every upload also refreshes the smaller copies.
    Picture,
    /// Drawn pixel by pixel.
    Glyphs,
    /// Runs on beyond its left and right border.
    Repeating,
}

public enum Blend { Over, Add, Multiply }

/// How quads are drawn: a shader of content/shaders/, its texture and values. What stands in own covers what stands in shared.
public readonly record struct Look(
    Texture? Texture, string Shader = "sprite", Blend Blend = Blend.Over, Values? Shared = null, Values? Own = null, Area? Clip = null);

/// All that the game asks of a graphics library.
public interface IRenderer : IDisposable
{
    /// The picture that people see, in pixels.
    int Width { get; }
    int Height { get; }

    Texture CreateTexture(int width, int height, int pages = 1, TextureUse use = TextureUse.Picture);
    Texture CreateTarget(int width, int height);
    void Release(Texture texture);

    /// Premultiplied pixels, the top row first.
    void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels);

    /// All that follows is painted into the target, or for null on the screen. The view is spread over it.
    void PaintInto(Texture? target, Area view, Color? clear = null);

    /// Four vertices for each quad, in order round its border.
    void Draw(ReadOnlySpan<Vertex> quads, in Look look);

    /// The pixels of the screen or a target, the top row first.
    uint[] Read(Texture? target = null);
}

/// Draws nothing: for play without a picture.
public sealed class NullRenderer(int width = 1280, int height = 720) : IRenderer
{
    int lastId;

    public int Width => width;
    public int Height => height;

    public Texture CreateTexture(int width, int height, int pages, TextureUse use) => new(++lastId, width, height, pages, false);
    public Texture CreateTarget(int width, int height) => new(++lastId, width, height, 1, true);
    public void Release(Texture texture) { }
    public void Upload(Texture texture, int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels) { }
    public void PaintInto(Texture? target, Area view, Color? clear) { }
    public void Draw(ReadOnlySpan<Vertex> quads, in Look look) { }
    public uint[] Read(Texture? target) => new uint[(target?.Width ?? width) * (target?.Height ?? height)];
    public void Dispose() { }
}
