namespace Vorlane;

/// The stroke as the player sees it: full of ink near the finger and where it turns, dry towards its tail, and pointed at both ends.
/// It dries up hair by hair once the finger has lifted.
public sealed class StreamInk : Drawable
{
    [Authored] readonly SwordStream _stream = null!;

    /// Painted from left to right, its left end at the finger.
    [Authored] readonly Picture _strip = null!;
    [Authored] readonly float _width = .9f;

    /// How much of the width it has from the finger to the tail.
    [Authored] readonly Curve _shape = new([.2f, 1, .8f, .5f, .5f, .05f]);

    /// How full of ink the brush still was there.
    [Authored] readonly Curve _wetness = new([1, .86f, .66f, .3f]);

    /// So near to her, in units, it has hardly any ink left: she is as black as it is.
    [Authored] readonly float _clear = .9f, _full = 2.5f;

    /// Seconds that it is seen after the finger has lifted.
    [Authored] readonly float _dryTime = .4f;

    /// A hand is never so quick that its stroke has corners: into so many steps is each piece divided, and they are smoothed so often.
    const int Steps = 4, Rounds = 20;

    /// So many times as long as it is wide at least: a short one is drawn with the tip of the brush.
    const int Slimmest = 10;

    readonly Ribbon ribbon = new();
    readonly List<Vector2> points = [];
    double liftedAt;
    bool wasDrawn;

    protected override void LateUpdate()
    {
        bool isDrawn = _stream.isDrawing;
        if (!isDrawn && !wasDrawn || _stream.line.segmentNum == 0) return; // its last piece comes as the finger lifts
        wasDrawn = isDrawn;
        follow(_stream.line);
        liftedAt = App.Current.Clock.Now;
    }

    void follow(StreamChain line)
    {
        points.Clear();
        for (int i = 0; i < line.segmentNum * Steps; i++) points.Add(Vector2.Lerp(line[i / Steps], line[i / Steps + 1], i % Steps / (float)Steps));
        points.Add(line[line.segmentNum]);
        for (int round = 0; round < Rounds; round++)
            for (int i = 1; i < points.Count - 1; i++) points[i] = (points[i - 1] + 2 * points[i] + points[i + 1]) / 4;
        for (int i = 1; i < points.Count; i++) points[i] += swayAt(points[i]) * Math.Min(i / (3f * Steps), 1); // but it begins at the finger
    }

    /// How sharply it bends there, from 0 to 1, and the radius of that bend.
    (float Turn, float Radius) bendAt(int index)
    {
        int reach = Math.Min(Steps, Math.Min(index, points.Count - 1 - index));
        Vector2 before = points[index] - points[index - reach], after = points[index + reach] - points[index];
        float length = before.Length() + after.Length(), turn = (after - before).Length() / Math.Max(length, 1e-4f);
        return (turn, length / 4 / Math.Max(turn, 1e-4f));
    }

    // No hand draws straight, or presses evenly. It is the same at the same place whenever one looks: a stroke that grows doesn't crawl.
    static Vector2 swayAt(Vector2 place) => .9f * new Vector2(Noise.At(place.Y * .5f, 7) - .5f, Noise.At(place.X * .5f, 3) - .5f);

    static float pressureAt(Vector2 place) => float.Lerp(.4f, 1.25f, Noise.SmoothStep(.2f, .8f, Noise.At(place.X * .55f, place.Y * .55f)));

    float inkNearHer(Vector2 place)
    {
        const float least = .35f;
        if (GamePlay.instance?.hero is not { hasInit: true } hero) return 1;
        var away = place - hero.getAimPos().AsVector2();
        away.Y -= Math.Clamp(away.Y, -1.4f, 1.4f); // she is taller than broad
        return Math.Clamp((away.Length() - _clear) / (_full - _clear), least, 1);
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
        ribbon.Clear();
        float length = 0;
        for (int i = 1; i < points.Count; i++) length += Vector2.Distance(points[i - 1], points[i]);
        float widest = Math.Min(_width, length / Slimmest) / 2;
        for (int i = 0; i < points.Count; i++)
        {
            float part = i / (points.Count - 1f), half = _shape.At(part) * pressureAt(points[i]) * widest;
            var (turn, radius) = bendAt(i); // there the brush is slow, and leaves more ink
            if (turn > .2f) half = Math.Min(half * (1 + .3f * turn), radius * .7f); // a broader one would lie over itself
            float wet = float.Lerp(_wetness.At(part), 1, turn) * (1 - dryness) * inkNearHer(points[i]);
            ribbon.Add(new(points[i], half, Tint.WithAlpha(Tint.A * wet).Premultiplied()));
        }
        batch.Use(LookOf(App.Current.Stage.Pictures.Texture));
        ribbon.Draw(batch, _strip.Painted.Region);
    }
}
