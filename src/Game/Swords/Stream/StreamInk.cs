namespace Vorlane;

/// <summary>
/// Draws the player's stroke like a stroke with a wet brush: thin at the finger, then thick, and split into dry bristles at its
/// tail. Dries when the finger is lifted.
/// </summary>
public sealed class StreamInk : Drawable
{
    [Authored] readonly SwordStream stream = null!;
    [Authored] readonly float width = 1.4f;

    /// <summary>Width along the stroke, from the finger (0) to the tail (1).</summary>
    [Authored] readonly Curve shape = new(new(0, .08f), new(.12f, .32f), new(.26f, .8f), new(.4f, 1), new(.65f, .9f), new(1, .42f));

    /// <summary>Dryness of the brush along the stroke, from the finger (0) to the tail (1).</summary>
    [Authored] readonly Curve dryness = new(new(0, 0), new(.4f, .06f), new(.64f, .2f), new(.84f, .52f), new(1, .9f));

    /// <summary>Pressure of the brush, by the movement of the finger in units per frame.</summary>
    [Authored] readonly Curve pressure = new(new(0, 1.12f), new(.2f, 1), new(.7f, .8f), new(1.4f, .68f));

    /// <summary>
    /// Distance from the hero at which the stroke is thinnest and driest, and from which on it has its full width, in units.
    /// Nothing should cover her.
    /// </summary>
    [Authored] readonly float clear = 1.9f, full = 5.4f;

    /// <summary>
    /// Seconds for which the stroke is visible after the finger was lifted, and the same while an enemy is hit, so that only the
    /// hit is visible.
    /// </summary>
    [Authored] readonly float dryTime = .28f, struckDryTime = .07f;

    /// <summary>
    /// Distance between two dabs of the brush, and smallest radius of a bend, in units. In narrower bends the stroke would fold.
    /// </summary>
    const float DabSpacing = .24f, MinRadius = 2.2f;

    /// <summary>How often the whole line is smoothed, and how often narrow bends are smoothed again at most.</summary>
    const int SmoothingPasses = 8, BendPasses = 40;

    /// <summary>Number of points on each side by which a bend is measured.</summary>
    const int BendWindow = 4;

    /// <summary>How fast the pressure follows the finger, as a fraction of the difference per frame.</summary>
    const float PressureResponse = .22f;

    /// <summary>How far the tip of the stroke is ahead of the finger, in units.</summary>
    const float TipOverhang = .5f;

    /// <summary>How much half the width may change per unit of length, so that the bristles end one by one.</summary>
    const float MaxWidening = .26f;

    /// <summary>Width of the drawn strip, relative to that of its ink.</summary>
    const float StripMargin = 1.15f;

    /// <summary>Length over which the bristles leave the paper at the tail, relative to half the width.</summary>
    const float FadeLength = 4.5f;

    /// <summary>Smallest ratio of length to width.</summary>
    const float MinSlenderness = 5.2f;

    /// <summary>
    /// A dab of the brush. Distance is the length that the brush has travelled. Its start is random, so that no two strokes have
    /// the same bristles.
    /// </summary>
    readonly record struct Dab(Vector2 Position, float Pressure, float Distance);

    readonly Ribbon ribbon = new();
    readonly List<Dab> dabs = []; // oldest first
    readonly List<Vector4> points = []; // smoothed, from the finger to the tail: position, pressure and distance
    readonly List<float> halfWidths = []; // at each point
    StrokeLine? line;
    Vector2 finger;
    float currentPressure;
    float dryProgress = 1; // 0 is wet, 1 has dried and disappeared
    float mainBend, endBend; // sideways bend of the stroke and of its end, as fractions of its length
    bool wasDrawn, isReady;

    /// <summary>Follows the finger with the ink, or lets it dry once the finger was lifted.</summary>
    protected override void LateUpdate()
    {
        bool isDrawn = stream.isDrawing;
        if (!isDrawn && !wasDrawn || stream.line.segmentCount == 0) // wasDrawn: the last segment is added when the finger is lifted
        {
            if (dryProgress < 1) dryProgress += Time.Delta / (isAnyEnemyHit ? struckDryTime : dryTime);
            return;
        }
        wasDrawn = isDrawn;
        if (line != stream.line) beginStroke(line = stream.line);
        addDabs(line.head);
        removeDabsBefore(dabs[^1].Distance - line.length);
        smooth();
        dryProgress = 0;
    }

    static bool isAnyEnemyHit
    {
        get
        {
            if (GamePlay.instance is not { } game) return false;
            var enemies = game.enemyManager.getEnemySet();
            for (int i = 0; i < enemies.Count; i++)
                if (enemies[i] is BaseEnemy { wasJustHit: true }) return true;
            return false;
        }
    }

    void beginStroke(StrokeLine line)
    {
        (finger, currentPressure) = (line[line.segmentCount], 1);
        var random = App.Current.CosmeticRandom;
        dabs.Clear();
        dabs.Add(new(finger, currentPressure, random.Range(0, 900f)));
        mainBend = random.Range(.05f, .1f) * (random.Chance(.5f) ? 1 : -1);
        endBend = random.Chance(.4f) ? -1.2f * mainBend : 0;
    }

    void addDabs(Vector2 head)
    {
        currentPressure = float.Lerp(currentPressure, pressure.At(Vector2.Distance(finger, head)), PressureResponse);
        finger = head;
        var previous = dabs[^1];
        float moved = Vector2.Distance(previous.Position, head);
        if (moved < DabSpacing) dabs[^1] = previous with { Pressure = currentPressure }; // ink gathers where the finger rests
        for (float distance = DabSpacing; distance <= moved; distance += DabSpacing)
            dabs.Add(new(Vector2.Lerp(previous.Position, head, distance / moved),
                float.Lerp(previous.Pressure, currentPressure, distance / moved), previous.Distance + distance));
    }

    void removeDabsBefore(float start)
    {
        int count = 0;
        while (count < dabs.Count - 1 && dabs[count].Distance < start) count++;
        dabs.RemoveRange(0, count);
    }

    // Neither the path nor the pressure of a hand changes abruptly.
    void smooth()
    {
        points.Clear();
        points.Add(new(finger, currentPressure, dabs[^1].Distance));
        for (int i = dabs.Count - 2; i >= 0; i--) // the last dab may be exactly under the finger
            points.Add(new(dabs[i].Position, dabs[i].Pressure, dabs[i].Distance));
        if (points.Count < 3) return;
        for (int round = 0; round < SmoothingPasses; round++) smoothPass(all: true);
        for (int round = 0; round < BendPasses && smoothPass(all: false); round++) { }
        thinOut();
        removeRetracedPart();
        addBend();
        for (int i = 1; i < points.Count; i++) points[i] += noiseAt(points[i].AsVector2()) * Math.Min(i / 12f, 1); // not at the finger
    }

    // Bends the stroke a little, as a turning wrist does. If the player has drawn a bend, it stays as it is.
    void addBend()
    {
        const float maxOffset = .7f; // in units
        Vector2 span = points[^1].AsVector2() - points[0].AsVector2(), normal = new(-span.Y, span.X);
        float straightness = Math.Clamp(5 * normal.Length() / Math.Max(points[0].W - points[^1].W, DabSpacing) - 4, 0, 1);
        normal *= straightness * Math.Min(1, maxOffset / (Math.Abs(mainBend) * normal.Length()));
        for (int i = 1; i < points.Count; i++)
        {
            float part = i / (points.Count - 1f), late = Math.Max(0, 4 * part - 3);
            points[i] += new Vector4((4 * part * (1 - part) * mainBend + late * late * endBend) * normal, 0, 0);
        }
    }

    /// <summary>Moves each point, or only those in narrow bends, towards its neighbours. Returns true if any has moved.</summary>
    bool smoothPass(bool all)
    {
        bool any = false;
        for (int i = 1; i < points.Count - 1; i++)
        {
            if (!all && radiusAt(i) >= MinRadius) continue;
            int far = Math.Min(2, Math.Min(i, points.Count - 1 - i)); // the same number on both sides, otherwise the stroke would shrink
            points[i] = (points[i - far] + points[i - 1] + points[i + 1] + points[i + far]) / 4;
            any = true;
        }
        return any;
    }

    // Points are close together where the finger has turned back.
    void thinOut()
    {
        int kept = 1;
        for (int i = 1; i < points.Count; i++)
            if (Vector2.Distance(points[kept - 1].AsVector2(), points[i].AsVector2()) > DabSpacing / 2) points[kept++] = points[i];
        points.RemoveRange(kept, points.Count - kept);
    }

    // Where the finger has reversed, the stroke covers itself. Only the part around its middle is kept, which is the longer one.
    void removeRetracedPart()
    {
        int end = points.Count / 2;
        while (end < points.Count - 1 && !turnsBackAt(end)) end++;
        points.RemoveRange(end + 1, points.Count - 1 - end);
        int start = points.Count / 2;
        while (start > 0 && !turnsBackAt(start)) start--;
        points.RemoveRange(0, start);
    }

    bool turnsBackAt(int index)
    {
        int reach = Math.Min(BendWindow, Math.Min(index, points.Count - 1 - index));
        var here = points[index].AsVector2();
        return Vector2.Dot(here - points[index - reach].AsVector2(), points[index + reach].AsVector2() - here) < 0;
    }

    /// <summary>
    /// Returns a small change of position and pressure, since no hand draws perfectly. Depends only on the position, so that a
    /// growing stroke doesn't wobble.
    /// </summary>
    static Vector4 noiseAt(Vector2 position)
    {
        const float maxOffset = .45f; // units to each side, and the same for the pressure
        var noise = new Vector3(Noise.At(position.Y * .25f, 7), Noise.At(position.X * .25f, 3), Noise.At(position.X * .4f, position.Y * .4f));
        return new(maxOffset * (2 * noise - Vector3.One), 0);
    }

    /// <summary>Returns the radius of the bend at this point, in units.</summary>
    float radiusAt(int index)
    {
        int reach = Math.Min(BendWindow, (points.Count - 1) / 2);
        index = Math.Clamp(index, reach, points.Count - 1 - reach); // both ends continue the bend of the line beside them
        Vector2 here = points[index].AsVector2(), before = here - points[index - reach].AsVector2(), after = points[index + reach].AsVector2() - here;
        float ahead = (before + after).LengthSquared(), aside = Math.Max((after - before).LengthSquared(), 1e-8f);
        return MathF.Sqrt(ahead * (ahead + aside) / aside) / 4;
    }

    float heroProximity(Vector2 position)
    {
        if (GamePlay.instance?.hero is not { hasInit: true } hero) return 0;
        var offset = position - hero.getAimPos().AsVector2();
        float sash = -2 * Math.Sign(hero.Object.LocalScale.X); // her sash flies behind her
        // The hero is taller than wide.
        offset -= new Vector2(Math.Clamp(offset.X, Math.Min(sash, 0), Math.Max(sash, 0)), Math.Clamp(offset.Y, -1.4f, 1.4f));
        return Math.Clamp((full - offset.Length()) / (full - clear), 0, 1);
    }

    public override Rect Bounds
    {
        get
        {
            if (!isReady) return Rect.Everywhere;
            Vector2 low = finger, high = finger;
            foreach (var point in points) (low, high) = (Vector2.Min(low, point.AsVector2()), Vector2.Max(high, point.AsVector2()));
            return Rect.FromCorners(low, high).Inflate(widthInView);
        }
    }

    public override void Draw(Batch batch)
    {
        bool isSeen = points.Count > 2 && dryProgress < 1;
        if (isReady && !isSeen) return;
        isReady = true;
        batch.Use(GetRenderState(null));
        if (isSeen) drawStroke(batch);
        else batch.Quad(TextureRegion.Whole, default(Rect)); // invisible, but it loads the shader before the first stroke
    }

    void drawStroke(Batch batch)
    {
        float length = 0, behind = 0, brush = widthInView / 2;
        for (int i = 1; i < points.Count; i++) length += lengthTo(i);
        float widest = Math.Min(brush, length / MinSlenderness / 2);
        updateHalfWidths(length, widest);
        ribbon.Clear();
        var tip = points[0].AsVector2();
        var direction = tip - points[Math.Min(BendWindow, points.Count - 1)].AsVector2(); // over several points, because a resting finger trembles
        ribbon.Add(new(tip + TipOverhang * Vector2.Normalize(direction), StripMargin * widest,
            new(0, 0, points[0].W + TipOverhang, StripMargin * widest / brush)));
        for (int i = 0; i < points.Count; i++)
        {
            if (i > 0) behind += lengthTo(i);
            float lifted = Math.Max(0, 1 - (length - behind) / (FadeLength * widest)), room = Math.Min(StripMargin * widest, radiusAt(i));
            float dry = drynessAt(i, behind / length) + 1.5f * lifted * lifted;
            ribbon.Add(new(points[i].AsVector2(), room, new(dry, halfWidths[i] / brush, points[i].W, room / brush)));
        }
        ribbon.Draw(batch, TextureRegion.Whole);
    }

    // Fast strokes are thinner. In bends the width is limited, because the stroke would cover itself.
    void updateHalfWidths(float length, float widest)
    {
        halfWidths.Clear();
        float behind = 0;
        for (int i = 0; i < points.Count; i++)
        {
            if (i > 0) behind += lengthTo(i);
            float half = widest * pressureAt(i) * shape.At(behind / length) * (1 - .5f * heroProximity(points[i].AsVector2()));
            half = Math.Min(half, .85f * radiusAt(i));
            halfWidths.Add(i > 0 ? Math.Min(half, halfWidths[i - 1] + MaxWidening * lengthTo(i)) : half);
        }
        for (int i = halfWidths.Count - 2; i >= 0; i--) halfWidths[i] = Math.Min(halfWidths[i], halfWidths[i + 1] + MaxWidening * lengthTo(i + 1));
    }

    /// <summary>
    /// Returns the dryness at a point. part is its distance from the finger, as a fraction of the length. The tail dries first.
    /// </summary>
    float drynessAt(int index, float part)
    {
        float age = float.Lerp(part, 1, Math.Min(dryProgress * (1.6f - .6f * part), 1));
        return dryness.At(age) + 1 - pressureAt(index) + .6f * heroProximity(points[index].AsVector2());
    }

    float pressureAt(int index) => Math.Clamp(points[index].Z, .8f, 1);
    Vector2 segmentTo(int index) => points[index].AsVector2() - points[index - 1].AsVector2();
    float widthInView => width * Utils.zoomedOutScale;
    float lengthTo(int index) => segmentTo(index).Length();
}
