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
    Vector4 tint = Vector4.One;
    uint fill;
    Texture? target;
    Area view;

    public IRenderer Renderer => renderer;

    /// What is seen, in world units.
    public Area View => view;
    public Color Tint { set => tint = value.Premultiplied(); }
    public Color Fill { set => fill = value.Bytes(); }
    public int Page { get; set; }

    /// Moves what lies off the plane of play to where a camera in perspective sees it.
    public Matrix3x2 Projection { get; set; } = Matrix3x2.Identity;

    /// All that follows is painted into the target, or for null on the screen.
    public void Begin(Texture? target, Area view, Color? clear = null)
    {
        Flush();
        (this.target, this.view) = (target, view);
        renderer.PaintInto(target, view, clear);
        Reset();
    }

    /// Paints something into a texture on the way: using (batch.Aside(texture, view, Color.Clear)) { … }
    public Detour Aside(Texture target, Area view, Color? clear = null)
    {
        var detour = new Detour(this, this.target, this.view, tint, fill, Page, Projection);
        Begin(target, view, clear);
        return detour;
    }

    /// Its end takes the batch back to where it was.
    public readonly record struct Detour(Batch Batch, Texture? Target, Area View, Vector4 Tint, uint Fill, int Page, Matrix3x2 Projection) : IDisposable
    {
        public void Dispose()
        {
            Batch.Begin(Target, View);
            (Batch.tint, Batch.fill, Batch.Page, Batch.Projection) = (Tint, Fill, Page, Projection);
        }
    }

    /// Back to plain white ink on the plane of play.
    public void Reset() => (tint, fill, Page, Projection) = (Vector4.One, 0, 0, Matrix3x2.Identity);

    public void Use(in Look next)
    {
        if (next == look) return;
        Flush();
        look = next;
    }

    public void Quad(Corner a, Corner b, Corner c, Corner d) => Quad(At(a), At(b), At(c), At(d));

    /// With all that its corners carry: for meshes and for shaders that paint scenery. The third corner twice makes a triangle.
    public void Quad(in Vertex a, in Vertex b, in Vertex c, in Vertex d)
    {
        if (count == vertices.Length) Flush();
        vertices[count++] = a;
        vertices[count++] = b;
        vertices[count++] = c;
        vertices[count++] = d;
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

    Vertex At(Corner corner) => new(Vector2.Transform(corner.Place, Projection), corner.Uv, tint, Page, fill);

    /// A picture or part of a texture, spread over an area.
    public void Quad(in Region picture, in Area area) => Quad(picture, Matrix3x2.Identity, area.Low, area.High);

    /// Values that changed since the last quad need this: what was gathered is drawn with the ones it was meant for.
    public void Flush()
    {
        int ready = count;
        count = 0; // a fault while drawing must not leave them for the next one
        if (ready > 0) renderer.Draw(vertices.AsSpan(0, ready), look);
    }
}
