namespace Vorlane.Engine;

/// A stroke through some points.
public sealed class Line : Drawable
{
    [Authored(Main = true)] readonly Vector2[] points = [];
    [Authored] public bool Loops;

    /// Bent like a stroke of the brush, without corners.
    [Authored] public bool Smooth = true;
    [Authored] public float Width = .2f;

    /// How much of the width it has from its start to its end; without one it is even.
    [Authored] public Curve? Shape;

    /// Lies along the line, its left end at the start. Without one it is plain.
    [Authored] public Picture? Strip;

    /// The length after which the strip begins anew; 0: it is stretched over the whole line.
    [Authored] public float Every;

    /// The points are places in the world, and don't move with the object.
    [Authored] public bool InWorld;

    readonly Ribbon ribbon = new();
    readonly List<Vector2> places = [];

    public Vector2 this[int index] { get => places[index]; set => places[index] = value; }

    public void SetPoints(params ReadOnlySpan<Vector2> line)
    {
        places.Clear();
        places.AddRange(line);
    }

    /// In one bow over what lies between them.
    public void Leap(Vector2 from, Vector2 to)
    {
        SetPoints(from, at(.25f), at(.5f), at(.75f), to);

        Vector2 at(float part) => Vector2.Lerp(from, to, part) + Vector2.UnitY * part * (1 - part) * Vector2.Distance(from, to);
    }

    protected override void Wake()
    {
        if (places.Count == 0) SetPoints(points);
    }

    public override Area Bounds
    {
        get
        {
            if (places.Count == 0) return default;
            Vector2 low = PlaceOf(0), high = low;
            for (int i = 1; i < places.Count; i++) (low, high) = (Vector2.Min(low, PlaceOf(i)), Vector2.Max(high, PlaceOf(i)));
            return Area.Between(low, high).Grow(Width);
        }
    }

    /// In world units, from point to point.
    public float Length
    {
        get
        {
            float length = 0;
            for (int i = 1; i < places.Count; i++) length += Vector2.Distance(PlaceOf(i - 1), PlaceOf(i));
            return length;
        }
    }

    public int Count => places.Count;

    /// Where a point is in the world.
    public Vector2 PlaceOf(int index) => InWorld ? places[index] : Object.ToWorld(places[index]);

    public override void Draw(Batch batch)
    {
        ribbon.Clear();
        float half = Width / 2 * (InWorld ? 1 : Object.Scale.Y);
        var tint = Tint.Premultiplied();
        for (int i = 0; i < places.Count; i++)
        {
            float width = Shape?.At(i / Math.Max(places.Count - 1f, 1)) ?? 1;
            ribbon.Add(new(PlaceOf(i), width * half, tint));
        }
        var pictures = App.Current.Stage.Pictures;
        batch.Use(LookOf(pictures.Texture));
        ribbon.Draw(batch, Strip?.Painted.Region ?? pictures.Stripe, Loops, Every, Smooth);
    }
}
