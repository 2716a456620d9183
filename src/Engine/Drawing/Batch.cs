namespace Vorlane.Engine;

/// A rectangle on a page of a texture, in its coordinates; the top of the picture is the smaller one.
public readonly record struct Region(float Left, float Top, float Right, float Bottom, int Page = 0)
{
    public static readonly Region Whole = new(0, 0, 1, 1);

    /// along: 0 left to 1 right; across: 0 top to 1 bottom.
    public Vector2 At(float along, float across) => new(float.Lerp(Left, Right, along), float.Lerp(Top, Bottom, across));

    /// A part of it, which is given as if this were the whole.
    public Region Inside(in Region part)
    {
        Vector2 start = At(part.Left, part.Top), end = At(part.Right, part.Bottom);
        return new(start.X, start.Y, end.X, end.Y, Page);
    }
}

/// A corner in world units with its place in the texture.
public readonly record struct Corner(Vector2 Place, Vector2 Uv);

/// Gathers quads and hands them to the renderer as few calls. Set Tint, Fill and Page, then add quads.
public sealed class Batch(IRenderer renderer)
{
    /// How many a renderer has to take at once.
    public const int MostQuads = 16384;

    readonly Vertex[] vertices = GC.AllocateArray<Vertex>(MostQuads * 4, pinned: true);
    Look look;
    int count;
    Vector4 tint = Vector4.One;
    uint fill;
    Texture? target;
    int targetPage;
    Area view;
    float fade = 1;
    Area? clip;
    Matrix3x2 projection;
    bool inDepth;

    public IRenderer Renderer => renderer;

    /// Since the picture was begun.
    public int Calls { get; private set; }
    public int QuadsDrawn { get; private set; }

    internal void BeginPicture() => (Calls, QuadsDrawn) = (0, 0);

    /// What is seen, in world units.
    public Area View => view;
    public float PixelsPerUnit => Pixels.Height / view.Height;

    /// Of what is painted into: a camera may have fewer than the screen.
    public (int Width, int Height) Pixels => target is null ? (renderer.Width, renderer.Height) : (target.Width, target.Height);

    public Color Tint { set => tint = value.Premultiplied() * fade; }
    public Color Fill { set => fill = value.Bytes(); }
    public int Page { get; set; }

    /// Moves what lies off the plane of play to where a camera in perspective sees it.
    public Matrix3x2 Projection
    {
        get => inDepth ? projection : Matrix3x2.Identity;
        set => (projection, inDepth) = (value, !value.IsIdentity);
    }

    /// What the group above leaves of it.
    public float Opacity => fade;

    /// For all that follows: how much of its opacity is left, and the part of the view outside of which nothing is drawn.
    public void Confine(float opacity, Area? part)
    {
        (fade, clip) = (opacity, part);
        Reset();
    }

    /// The corner of a pixel that lies nearest.
    public Vector2 Snap(Vector2 place)
    {
        float pixels = PixelsPerUnit;
        var pixel = (place - view.Low) * pixels;
        return view.Low + new Vector2(MathF.Round(pixel.X), MathF.Round(pixel.Y)) / pixels;
    }

    /// All that follows is painted into a page of the target, or for null on the screen.
    public void Begin(Texture? target, Area view, Color? clear = null, int page = 0)
    {
        Flush();
        (this.target, targetPage, this.view) = (target, page, view);
        renderer.PaintInto(target, view, clear, page);
        Confine(1, null);
    }

    /// Paints something into a texture on the way: using (batch.Aside(texture, view, Color.Clear)) { … }
    /// part: outside of it nothing is painted.
    public Detour Aside(Texture target, Area view, Color? clear = null, int page = 0, Area? part = null)
    {
        var detour = new Detour(this, this.target, targetPage, this.view, look, tint, fill, Page, Projection, fade, clip);
        Begin(target, view, clear, page);
        Confine(1, part);
        return detour;
    }

    /// Its end takes the batch back to where it was.
    public readonly record struct Detour(
        Batch Batch, Texture? Target, int TargetPage, Area View, Look Look, Vector4 Tint, uint Fill, int Page, Matrix3x2 Projection,
        float Fade, Area? Clip) : IDisposable
    {
        public void Dispose()
        {
            Batch.Begin(Target, View, page: TargetPage);
            Batch.Confine(Fade, Clip);
            Batch.Use(Look);
            (Batch.tint, Batch.fill, Batch.Page, Batch.Projection) = (Tint, Fill, Page, Projection);
        }
    }

    /// Back to plain white ink on the plane of play.
    public void Reset() => (tint, fill, Page, inDepth) = (new(fade), 0, 0, false);

    public void Use(in Look next)
    {
        if (clip is not null && next.Clip != clip)
        {
            Use(next with { Clip = clip });
            return;
        }
        if (next.IsLike(look)) return;
        Flush();
        look = next;
    }

    /// A finished picture of the whole view, under all that follows.
    public void Cover(Texture picture)
    {
        Flush();
        renderer.Copy(picture);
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

    /// A picture in the rectangle from low to high of the frame's own space. By single numbers: it draws every sprite.
    public void Quad(in Region picture, in Matrix3x2 frame, Vector2 low, Vector2 high)
    {
        var world = inDepth ? frame * projection : frame;
        if (count == vertices.Length) Flush();
        float leftX = world.M31 + low.X * world.M11, leftY = world.M32 + low.X * world.M12;
        float rightX = world.M31 + high.X * world.M11, rightY = world.M32 + high.X * world.M12;
        float lowX = low.Y * world.M21, lowY = low.Y * world.M22, highX = high.Y * world.M21, highY = high.Y * world.M22;
        var quad = vertices.AsSpan(count, 4);
        Write(ref quad[0], leftX + lowX, leftY + lowY, picture.Left, picture.Bottom, picture.Page);
        Write(ref quad[1], rightX + lowX, rightY + lowY, picture.Right, picture.Bottom, picture.Page);
        Write(ref quad[2], rightX + highX, rightY + highY, picture.Right, picture.Top, picture.Page);
        Write(ref quad[3], leftX + highX, leftY + highY, picture.Left, picture.Top, picture.Page);
        count += 4;
    }

    void Write(ref Vertex vertex, float x, float y, float u, float v, float page)
    {
        vertex.Place = new(x, y);
        vertex.Uv = new(u, v);
        vertex.Tint = tint;
        vertex.Page = page;
        vertex.Fill = fill;
    }

    Vertex At(Corner corner) =>
        new(inDepth ? Vector2.Transform(corner.Place, projection) : corner.Place, corner.Uv, tint, Page, fill);

    /// A corner with a tint of its own, for Quad.
    public Vertex At(Vector2 place, Vector2 uv, Vector4 tint) =>
        new(inDepth ? Vector2.Transform(place, projection) : place, uv, tint * fade, Page, fill);

    /// A picture or part of a texture, spread over an area.
    public void Quad(in Region picture, in Area area) => Quad(picture, Matrix3x2.Identity, area.Low, area.High);

    /// Values that changed since the last quad need this: what was gathered is drawn with the ones it was meant for.
    public void Flush()
    {
        int ready = count;
        count = 0; // a fault while drawing must not leave them for the next one
        if (ready == 0) return;
        Calls++;
        QuadsDrawn += ready / 4;
        renderer.Draw(vertices.AsSpan(0, ready), look);
    }
}
