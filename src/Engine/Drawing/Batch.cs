namespace Vorlane.Engine;

/// A rectangle on a page of a texture, in its coordinates; the top of the picture is the smaller one.
public readonly record struct Region(float Left, float Top, float Right, float Bottom, int Page = 0)
{
    public static readonly Region Whole = new(0, 0, 1, 1);

    /// along: 0 left to 1 right; across: 0 top to 1 bottom.
    public Vector2 At(float along, float across) => new(float.Lerp(Left, Right, along), float.Lerp(Top, Bottom, across));
}

/// A corner in world units with its place in the texture.
public readonly record struct Corner(Vector2 Place, Vector2 Uv);

/// Gathers quads and hands them to the renderer as few calls. Set Tint, Fill and Page, then add quads.
public sealed class Batch(IRenderer renderer)
{
    const int MostQuads = 16384;

    readonly Vertex[] vertices = GC.AllocateArray<Vertex>(MostQuads * 4, pinned: true);
    Look look;
    int count;
    uint tint = uint.MaxValue, fill;

    public IRenderer Renderer => renderer;
    public Color Tint { set => tint = value.Premultiplied(); }
    public Color Fill { set => fill = value.Plain(); }
    public int Page { get; set; }

    /// Moves what lies off the plane of play to where a camera in perspective sees it.
    public Matrix3x2 Projection { get; set; } = Matrix3x2.Identity;

    public void Begin(Texture? target, Area view, Color? clear = null)
    {
        Flush();
        renderer.PaintInto(target, view, clear);
        Reset();
    }

    /// Back to plain white ink on the plane of play.
    public void Reset()
    {
        (tint, fill, Page, Projection) = (uint.MaxValue, 0, 0, Matrix3x2.Identity);
    }

    public void Use(in Look next)
    {
        if (next == look) return;
        Flush();
        look = next;
    }

    public void Quad(Corner a, Corner b, Corner c, Corner d)
    {
        if (count == vertices.Length) Flush();
        vertices[count++] = At(a);
        vertices[count++] = At(b);
        vertices[count++] = At(c);
        vertices[count++] = At(d);
    }

    /// A picture in the rectangle from low to high of the frame's own space.
    public void Quad(in Region picture, in Matrix3x2 frame, Vector2 low, Vector2 high)
    {
        Page = picture.Page;
        Quad(new(Vector2.Transform(low, frame), picture.At(0, 1)),
            new(Vector2.Transform(new(high.X, low.Y), frame), picture.At(1, 1)),
            new(Vector2.Transform(high, frame), picture.At(1, 0)),
            new(Vector2.Transform(new(low.X, high.Y), frame), picture.At(0, 0)));
    }

    Vertex At(Corner corner) => new(Vector2.Transform(corner.Place, Projection), corner.Uv, Page, tint, fill);

    public void Flush()
    {
        if (count > 0) renderer.Draw(vertices.AsSpan(0, count), look);
        count = 0;
    }
}
