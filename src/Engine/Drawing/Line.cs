namespace Vorlane.Engine;

/// <summary>Draws a line through a list of points.</summary>
public sealed class Line : Drawable
{
    [Authored(Main = true)] readonly Vector2[] points = [];

    /// <summary>If true, the last point is joined to the first. Needs at least three points.</summary>
    [Authored] public bool Loops;

    /// <summary>If true, the line is a smooth curve through its points, like a stroke of a brush. If false, it has corners.</summary>
    [Authored] public bool Smooth = true;

    /// <summary>Width in the units of the object, so that the object's scale changes it. In world units if <see cref="InWorld"/> is true.</summary>
    [Authored] public float Width = .2f;

    /// <summary>
    /// Factor for the width along the line. The curve's time is 0 at the line's first point and 1 at its last. Null for an even
    /// width.
    /// </summary>
    [Authored] public Curve? Shape;

    /// <summary>
    /// Image that is drawn along the line, its left end at the start. <see cref="Every"/> says whether it is repeated or
    /// stretched. Null for a plain line.
    /// </summary>
    [Authored] public ImageAsset? Strip;

    /// <summary>Length in world units after which the image repeats. 0 stretches the image over the whole line.</summary>
    [Authored] public float Every;

    /// <summary>If true, the points are positions in the world and don't move with the object.</summary>
    [Authored] public bool InWorld;

    readonly Ribbon ribbon = new();
    readonly List<Vector2> currentPoints = [];

    /// <summary>A point of the line, relative to the object unless InWorld is true.</summary>
    public Vector2 this[int index] { get => currentPoints[index]; set => currentPoints[index] = value; }

    /// <summary>Replaces all points. They are relative to the object unless InWorld is true.</summary>
    public void SetPoints(params ReadOnlySpan<Vector2> newPoints)
    {
        currentPoints.Clear();
        currentPoints.AddRange(newPoints);
    }

    /// <summary>
    /// Replaces the points by an arc from start to end. The middle of the arc lies above the straight line between them, by a
    /// quarter of their distance.
    /// </summary>
    public void SetArc(Vector2 start, Vector2 end)
    {
        SetPoints(start, at(.25f), at(.5f), at(.75f), end);

        Vector2 at(float part) => Vector2.Lerp(start, end, part) + Vector2.UnitY * part * (1 - part) * Vector2.Distance(start, end);
    }

    /// <summary>Takes over the points that content has set, unless code has already set others.</summary>
    protected override void Wake()
    {
        if (currentPoints.Count == 0) SetPoints(points);
    }

    public override Rect Bounds
    {
        get
        {
            if (currentPoints.Count == 0) return default;
            Vector2 low = WorldPosition(0), high = low;
            for (int i = 1; i < currentPoints.Count; i++) (low, high) = (Vector2.Min(low, WorldPosition(i)), Vector2.Max(high, WorldPosition(i)));
            return Rect.FromCorners(low, high).Inflate(Width);
        }
    }

    /// <summary>
    /// Length in world units, measured in straight lines from point to point. The piece that <see cref="Loops"/> adds doesn't
    /// count.
    /// </summary>
    public float Length
    {
        get
        {
            float length = 0;
            for (int i = 1; i < currentPoints.Count; i++) length += Vector2.Distance(WorldPosition(i - 1), WorldPosition(i));
            return length;
        }
    }

    /// <summary>Number of points.</summary>
    public int Count => currentPoints.Count;

    /// <summary>Returns the position of a point in the world.</summary>
    public Vector2 WorldPosition(int index) => InWorld ? currentPoints[index] : Object.ToWorld(currentPoints[index]);

    public override void Draw(Batch batch)
    {
        ribbon.Clear();
        float half = Width / 2 * (InWorld ? 1 : Object.Scale.Y);
        var tint = Tint.Premultiplied();
        for (int i = 0; i < currentPoints.Count; i++)
        {
            float width = Shape?.At(i / Math.Max(currentPoints.Count - 1f, 1)) ?? 1;
            ribbon.Add(new(WorldPosition(i), width * half, tint));
        }
        var atlas = App.Current.Graphics.Atlas;
        batch.Use(GetRenderState(atlas.Texture));
        ribbon.Draw(batch, Strip?.Image.Region ?? atlas.SoftStripe, Loops, Every, Smooth);
    }
}
