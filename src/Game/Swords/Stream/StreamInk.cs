namespace Vorlane;

/// The stroke as the player sees it: a line of wet ink from the finger to its tail, which dries and sinks into the paper once the
/// finger has lifted.
public sealed class StreamInk : Drawable
{
    [Authored] readonly SwordStream _stream = null!;

    /// Painted from left to right, its left end at the finger.
    [Authored] readonly Picture _strip = null!;
    [Authored] readonly float _width = .9f;

    /// How much of the width it has from the finger to the tail.
    [Authored] readonly Curve _shape = new([1, .8f, .3f]);

    /// Seconds that it is seen after the finger has lifted.
    [Authored] readonly float _dryTime = .4f;

    readonly Ribbon ribbon = new();
    readonly List<Vector2> points = [];
    double liftedAt;
    bool wasDrawn;

    protected override void LateUpdate()
    {
        bool isDrawn = _stream.isDrawing;
        if (!isDrawn && !wasDrawn || _stream.line.segmentNum == 0) return; // its last piece comes as the finger lifts
        wasDrawn = isDrawn;
        points.Clear();
        for (int i = 0; i <= _stream.line.segmentNum; i++) points.Add(_stream.line[i]);
        liftedAt = App.Current.Clock.Now;
    }

    public override Area Bounds
    {
        get
        {
            if (points.Count == 0) return default;
            Vector2 low = points[0], high = low;
            foreach (var point in points) (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
            return Area.Between(low, high).Grow(_width);
        }
    }

    public override void Draw(Batch batch)
    {
        float dryness = (float)(App.Current.Clock.Now - liftedAt) / _dryTime;
        if (points.Count < 2 || dryness >= 1) return;
        var tint = Tint.WithAlpha(Tint.A * (1 - dryness)).Premultiplied();
        ribbon.Clear();
        for (int i = 0; i < points.Count; i++)
            ribbon.Add(new(points[i], _shape.At(i / (points.Count - 1f)) * _width / 2 * (1 + dryness * .3f), tint));
        batch.Use(LookOf(App.Current.Stage.Pictures.Texture));
        ribbon.Draw(batch, _strip.Painted.Region);
    }
}
