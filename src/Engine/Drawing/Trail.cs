namespace Vorlane.Engine;

/// <summary>Draws a stroke behind a moving object, which fades away.</summary>
public sealed class Trail : Drawable
{
    /// <summary>Seconds after which a point of the trail has faded.</summary>
    [Authored(Main = true)] public float Time = .3f;

    /// <summary>Largest width in world units.</summary>
    [Authored] public float Width = .5f;

    /// <summary>
    /// Curve by which the width is multiplied, from 0 at the object to 1 at the trail's end. Null for a trail that becomes
    /// thinner all the way.
    /// </summary>
    [Authored] public Curve? Shape;

    /// <summary>Image that is drawn along the trail, its left end at the object. Null for a plain trail.</summary>
    [Authored] public ImageAsset? Strip;

    /// <summary>Maximum length of the trail in world units, however fast the object moves.</summary>
    [Authored] public float Longest = float.PositiveInfinity;

    /// <summary>Smallest distance between two points of the trail, in world units. Smaller values follow bends more closely.</summary>
    [Authored] public float Step = .15f;

    /// <summary>If true, a new trail begins where the object turns sharply, and the old one disappears at once.</summary>
    [Authored] public bool BreaksOff;

    // A turn is measured over this many points before and after it.
    const int Reach = 2;

    // A turn is sharp if the cosine of its angle is below this.
    const float Onwards = .4f;

    // A trail has its full width once it is this many times as long as wide. Shorter ones would look like a block, not like the tip
    // of a brush.
    const int Tip = 4;

    // The same for a trail that the object has left behind: it has a tip at both ends.
    const int BothTips = 9;

    readonly Ribbon ribbon = new();
    readonly List<(Vector2 Place, double Time)> points = []; // oldest first

    /// <summary>If false, the trail no longer follows the object: it stays where it is, and fades.</summary>
    public bool Follows
    {
        get;
        set
        {
            if (field && !value && points.Count > 0) points.Add((Object.Position2D, App.Current.Clock.Now));
            field = value;
        }
    } = true;

    /// <summary>
    /// If true, the trail is pointed at both ends. This changes only its shape: the trail still follows the object. To leave the
    /// trail behind, set <see cref="Follows"/> to false.
    /// </summary>
    public bool IsPointedAtBothEnds { get; set; }

    /// <summary>Removes all points. Call it when the object is teleported.</summary>
    public void Clear() => points.Clear();

    /// <summary>Removes the trail.</summary>
    protected override void OnDisabled() => Clear();

    /// <summary>Lets the trail follow the object, and removes points that have faded.</summary>
    protected override void LateUpdate()
    {
        double now = App.Current.Clock.Now;
        int old = 0;
        while (old < points.Count && now - points[old].Time > Time) old++;
        points.RemoveRange(0, old);
        if (!Follows || points.Count > 0 && Vector2.Distance(points[^1].Place, Object.Position2D) < Step) return;
        points.Add((Object.Position2D, now));
        if (BreaksOff && HasTurned) points.RemoveRange(0, points.Count - 1 - Reach);
    }

    bool HasTurned
    {
        get
        {
            if (points.Count <= 2 * Reach) return false;
            var corner = points[^(1 + Reach)].Place;
            Vector2 incoming = corner - points[^(1 + 2 * Reach)].Place, outgoing = points[^1].Place - corner;
            return Vector2.Dot(incoming, outgoing) < Onwards * incoming.Length() * outgoing.Length();
        }
    }

    public override Rect Bounds
    {
        get
        {
            Vector2 low = Object.Position2D, high = low;
            foreach (var (position, _) in points) (low, high) = (Vector2.Min(low, position), Vector2.Max(high, position));
            return Rect.FromCorners(low, high).Inflate(Width);
        }
    }

    public override void Draw(Batch batch)
    {
        ribbon.Clear();
        double now = App.Current.Clock.Now;
        float length = Math.Min(Length, Longest), along = 0;
        float width = Math.Min(Width, length / (IsPointedAtBothEnds ? BothTips : Tip));
        var before = Follows || points.Count == 0 ? Object.Position2D : points[^1].Place;
        Add(before, 0, IsPointedAtBothEnds ? 0 : width);
        for (int i = points.Count - 1; i >= 0 && along < Longest; i--)
        {
            float step = Vector2.Distance(before, points[i].Place), end = Math.Min(along + step, Longest);
            var position = step > 0 ? Vector2.Lerp(before, points[i].Place, (end - along) / step) : before;
            Add(position, Math.Max((float)(now - points[i].Time) / Time, end / Longest),
                IsPointedAtBothEnds ? width * Math.Min(1, 2 * end / length) : width);
            (before, along) = (position, end);
        }
        var atlas = App.Current.Graphics.Atlas;
        batch.Use(GetRenderState(atlas.Texture));
        ribbon.Draw(batch, Strip?.Image.Region ?? atlas.SoftStripe);
    }

    float Length
    {
        get
        {
            float length = 0;
            for (int i = 0; i < points.Count; i++)
                length += Vector2.Distance(points[i].Place, i + 1 < points.Count ? points[i + 1].Place : Object.Position2D);
            return length;
        }
    }

    void Add(Vector2 position, float age, float width)
    {
        width *= Shape?.At(age) ?? 1 - age;
        ribbon.Add(new(position, width / 2, Tint.WithAlpha(Tint.A * (1 - age)).Premultiplied()));
    }
}
