namespace Vorlane.Engine;

/// The trace that a moving thing leaves, as a stroke that fades away.
public sealed class Trail : Drawable
{
    /// Seconds for which each point of it is seen.
    [Authored(Main = true)] public float Time = .3f;
    [Authored] public float Width = .5f;

    /// How much of the width it has from the moving thing to its end; without one it gets thinner all the way.
    [Authored] public Curve? Shape;

    /// Painted from left to right, its left end at the moving thing.
    [Authored] public Picture? Strip;

    /// However fast the thing moves, it is no longer than this.
    [Authored] public float Longest = float.PositiveInfinity;

    /// Points lie this far apart at least.
    [Authored] public float Step = .15f;

    /// It begins anew where the thing turned sharply.
    [Authored] public bool BreaksOff;

    /// Over how many points to each side a turn is measured. It is sharp if less than this part of the way goes on.
    const int Reach = 2;
    const float Onwards = .4f;

    /// How many times as long as wide it has to be before it has its whole width: it begins with the tip of the brush, not as a block.
    const int Tip = 4;

    /// The same once it is left alone: then it has a tip at both ends.
    const int BothTips = 9;

    readonly Ribbon ribbon = new();
    readonly List<(Vector2 Place, double Time)> points = []; // the oldest first

    /// While false it only fades, from where it has come to.
    public bool Follows
    {
        get;
        set
        {
            if (field && !value && points.Count > 0) points.Add((Object.Position2D, App.Current.Clock.Now));
            field = value;
        }
    } = true;

    /// The moving thing has gone on without it: it is thin at that end too.
    public bool IsLeft { get; set; }

    /// For a thing that jumps to another place.
    public void Clear() => points.Clear();

    protected override void OnDisabled() => Clear();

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
            var turn = points[^(1 + Reach)].Place;
            Vector2 come = turn - points[^(1 + 2 * Reach)].Place, gone = points[^1].Place - turn;
            return Vector2.Dot(come, gone) < Onwards * come.Length() * gone.Length();
        }
    }

    public override Area Bounds
    {
        get
        {
            Vector2 low = Object.Position2D, high = low;
            foreach (var (place, _) in points) (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
            return Area.Between(low, high).Grow(Width);
        }
    }

    public override void Draw(Batch batch)
    {
        ribbon.Clear();
        double now = App.Current.Clock.Now;
        float length = Math.Min(Length, Longest), along = 0;
        float width = Math.Min(Width, length / (IsLeft ? BothTips : Tip));
        var before = Follows || points.Count == 0 ? Object.Position2D : points[^1].Place;
        Add(before, 0, IsLeft ? 0 : width);
        for (int i = points.Count - 1; i >= 0 && along < Longest; i--)
        {
            float step = Vector2.Distance(before, points[i].Place), end = Math.Min(along + step, Longest);
            var place = step > 0 ? Vector2.Lerp(before, points[i].Place, (end - along) / step) : before;
            Add(place, Math.Max((float)(now - points[i].Time) / Time, end / Longest), IsLeft ? width * Math.Min(1, 2 * end / length) : width);
            (before, along) = (place, end);
        }
        var pictures = App.Current.Stage.Pictures;
        batch.Use(LookOf(pictures.Texture));
        ribbon.Draw(batch, Strip?.Painted.Region ?? pictures.Stripe);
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

    void Add(Vector2 place, float age, float width)
    {
        width *= Shape?.At(age) ?? 1 - age;
        ribbon.Add(new(place, width / 2, Tint.WithAlpha(Tint.A * (1 - age)).Premultiplied()));
    }
}
