namespace Vorlane;

/// The stroke as the player sees it, one pull of a full brush: thin under the finger, it swells once, behind that, and parts into a few dry hairs
/// where the brush was set down. Once the finger has lifted all of it runs dry.
public sealed class StreamInk : Drawable
{
    [Authored] readonly SwordStream stream = null!;
    [Authored] readonly float width = 1.4f;

    /// How much of the width it has from the finger to the tail, and how dry the brush is there.
    [Authored] readonly Curve shape = new(new(0, .08f), new(.12f, .32f), new(.26f, .8f), new(.4f, 1), new(.65f, .9f), new(1, .42f));
    [Authored] readonly Curve dryness = new(new(0, 0), new(.4f, .06f), new(.64f, .2f), new(.84f, .52f), new(1, .9f));

    /// How hard the brush is pressed, by how many units the finger moves in a frame.
    [Authored] readonly Curve pressure = new(new(0, 1.12f), new(.2f, 1), new(.7f, .8f), new(1.4f, .68f));

    /// How near to her it is thin and dry, and how far from her that begins, in units: nothing lies across her.
    [Authored] readonly float clear = 1.9f, full = 5.4f;

    /// Seconds that it is seen after the finger has lifted, and while an enemy is struck: then only the blow is seen.
    [Authored] readonly float dryTime = .28f, struckDryTime = .07f;

    /// Units from one dab to the next, and the radius of a bend in which the brush would fold like wire.
    const float DabSpacing = .24f, MinRadius = 2.2f;

    /// How often the line is smoothed, since no hand is so quick that its stroke has corners; and how often again in bends that are too narrow.
    const int SmoothingPasses = 8, BendPasses = 40;

    /// Over how many points to each side a bend is measured.
    const int BendWindow = 4;

    /// How fast the brush yields to the hand, as a part of the difference in each frame.
    const float PressureResponse = .22f;

    /// How far its tip runs ahead of the finger.
    const float TipOverhang = .5f;

    /// How much its half width may grow in each unit: its hairs end one by one, not all at once.
    const float MaxWidening = .26f;

    /// How many times as broad as its ink the strip is on which it is painted.
    const float StripMargin = 1.15f;

    /// The length over which it leaves the paper hair by hair, in halves of its width.
    const float FadeLength = 4.5f;

    /// How many times as long as wide it is at least.
    const float MinSlenderness = 5.2f;

    /// Way: how far the brush has come. It begins anywhere, so that no two strokes have the same hairs.
    readonly record struct Dab(Vector2 Position, float Pressure, float Distance);

    readonly Ribbon ribbon = new();
    readonly List<Dab> dabs = []; // the oldest first
    readonly List<Vector4> points = []; // places, pressure and way from the finger to the tail, smoothed
    readonly List<float> halfWidths = [];   // of its width at each of them
    StrokeLine? line;
    Vector2 finger;
    float currentPressure;
    float dryProgress = 1; // from 0: wet
    float mainBend, endBend; // how far it bends aside, and its end once more, as a part of its length
    bool wasDrawn, isReady;

    protected override void LateUpdate()
    {
        bool isDrawn = stream.isDrawing;
        if (!isDrawn && !wasDrawn || stream.line.segmentNum == 0) // its last piece comes as the finger lifts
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
                if (enemies[i] is BaseEnemy { isStruck: true }) return true;
            return false;
        }
    }

    void beginStroke(StrokeLine line)
    {
        (finger, currentPressure) = (line[line.segmentNum], 1);
        var dice = App.Current.CosmeticRandom;
        dabs.Clear();
        dabs.Add(new(finger, currentPressure, dice.Range(0, 900f)));
        mainBend = dice.Range(.05f, .1f) * (dice.Chance(.5f) ? 1 : -1);
        endBend = dice.Chance(.4f) ? -1.2f * mainBend : 0;
    }

    void addDabs(Vector2 head)
    {
        currentPressure = float.Lerp(currentPressure, pressure.At(Vector2.Distance(finger, head)), PressureResponse);
        finger = head;
        var previous = dabs[^1];
        float moved = Vector2.Distance(previous.Position, head);
        if (moved < DabSpacing) dabs[^1] = previous with { Pressure = currentPressure }; // ink gathers where it rests
        for (float distance = DabSpacing; distance <= moved; distance += DabSpacing)
            dabs.Add(new(Vector2.Lerp(previous.Position, head, distance / moved), float.Lerp(previous.Pressure, currentPressure, distance / moved), previous.Distance + distance));
    }

    void removeDabsBefore(float start)
    {
        int count = 0;
        while (count < dabs.Count - 1 && dabs[count].Distance < start) count++;
        dabs.RemoveRange(0, count);
    }

    /// Neither the way nor the pressure of a hand has corners.
    void smooth()
    {
        points.Clear();
        points.Add(new(finger, currentPressure, dabs[^1].Distance));
        for (int i = dabs.Count - 2; i >= 0; i--) // the last one may lie right under the finger
            points.Add(new(dabs[i].Position, dabs[i].Pressure, dabs[i].Distance));
        if (points.Count < 3) return;
        for (int round = 0; round < SmoothingPasses; round++) smoothPass(all: true);
        for (int round = 0; round < BendPasses && smoothPass(all: false); round++) { }
        thinOut();
        removeRetracedPart();
        addBend();
        for (int i = 1; i < points.Count; i++) points[i] += noiseAt(points[i].AsVector2()) * Math.Min(i / 12f, 1); // but it begins at the finger
    }

    /// A wrist turns while it draws. Where the hand went round a bend of its own it is left at that.
    void addBend()
    {
        const float maxOffset = .7f; // units
        Vector2 span = points[^1].AsVector2() - points[0].AsVector2(), normal = new(-span.Y, span.X);
        float straightness = Math.Clamp(5 * normal.Length() / Math.Max(points[0].W - points[^1].W, DabSpacing) - 4, 0, 1);
        normal *= straightness * Math.Min(1, maxOffset / (Math.Abs(mainBend) * normal.Length()));
        for (int i = 1; i < points.Count; i++)
        {
            float part = i / (points.Count - 1f), late = Math.Max(0, 4 * part - 3);
            points[i] += new Vector4((4 * part * (1 - part) * mainBend + late * late * endBend) * normal, 0, 0);
        }
    }

    /// Draws each point, or just those in narrow bends, towards the four beside it. Answers whether there were any.
    bool smoothPass(bool all)
    {
        bool any = false;
        for (int i = 1; i < points.Count - 1; i++)
        {
            if (!all && radiusAt(i) >= MinRadius) continue;
            int far = Math.Min(2, Math.Min(i, points.Count - 1 - i)); // as many on both sides, or the stroke would shrink
            points[i] = (points[i - far] + points[i - 1] + points[i + 1] + points[i + far]) / 4;
            any = true;
        }
        return any;
    }

    /// Where the hand turned back they lie close together.
    void thinOut()
    {
        int kept = 1;
        for (int i = 1; i < points.Count; i++)
            if (Vector2.Distance(points[kept - 1].AsVector2(), points[i].AsVector2()) > DabSpacing / 2) points[kept++] = points[i];
        points.RemoveRange(kept, points.Count - kept);
    }

    /// Where a hand turned right round, its way back lies on its way there: the longer one is the stroke.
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

    /// No hand draws straight, or presses evenly. It is the same at the same place whenever one looks: a stroke that grows doesn't crawl.
    static Vector4 noiseAt(Vector2 position)
    {
        const float maxOffset = .45f; // units to each side, and as much of the pressure
        var noise = new Vector3(Noise.At(position.Y * .25f, 7), Noise.At(position.X * .25f, 3), Noise.At(position.X * .4f, position.Y * .4f));
        return new(maxOffset * (2 * noise - Vector3.One), 0);
    }

    /// Of the bend there.
    float radiusAt(int index)
    {
        int reach = Math.Min(BendWindow, (points.Count - 1) / 2);
        index = Math.Clamp(index, reach, points.Count - 1 - reach); // both ends go on as the line beside them, without a corner
        Vector2 here = points[index].AsVector2(), before = here - points[index - reach].AsVector2(), after = points[index + reach].AsVector2() - here;
        float ahead = (before + after).LengthSquared(), aside = Math.Max((after - before).LengthSquared(), 1e-8f);
        return MathF.Sqrt(ahead * (ahead + aside) / aside) / 4;
    }

    float heroProximity(Vector2 position)
    {
        if (GamePlay.instance?.hero is not { hasInit: true } hero) return 0;
        var offset = position - hero.getAimPos().AsVector2();
        float sash = -2 * Math.Sign(hero.Object.LocalScale.X); // flies behind her
        offset -= new Vector2(Math.Clamp(offset.X, Math.Min(sash, 0), Math.Max(sash, 0)), Math.Clamp(offset.Y, -1.4f, 1.4f)); // she is taller than broad
        return Math.Clamp((full - offset.Length()) / (full - clear), 0, 1);
    }

    public override Area Bounds
    {
        get
        {
            if (!isReady) return Area.Everywhere;
            Vector2 low = finger, high = finger;
            foreach (var point in points) (low, high) = (Vector2.Min(low, point.AsVector2()), Vector2.Max(high, point.AsVector2()));
            return Area.Between(low, high).Grow(widthInView);
        }
    }

    public override void Draw(Batch batch)
    {
        bool isSeen = points.Count > 2 && dryProgress < 1;
        if (isReady && !isSeen) return;
        isReady = true;
        batch.Use(LookOf(null));
        if (isSeen) drawStroke(batch);
        else batch.Quad(Region.Whole, default(Area)); // nothing: but its shader is there before the first stroke
    }

    void drawStroke(Batch batch)
    {
        float length = 0, behind = 0, brush = widthInView / 2;
        for (int i = 1; i < points.Count; i++) length += lengthTo(i);
        float widest = Math.Min(brush, length / MinSlenderness / 2);
        updateHalfWidths(length, widest);
        ribbon.Clear();
        var tip = points[0].AsVector2();
        var direction = tip - points[Math.Min(BendWindow, points.Count - 1)].AsVector2(); // not just from the next one: a finger that rests trembles
        ribbon.Add(new(tip + TipOverhang * Vector2.Normalize(direction), StripMargin * widest, new(0, 0, points[0].W + TipOverhang, StripMargin * widest / brush)));
        for (int i = 0; i < points.Count; i++)
        {
            if (i > 0) behind += lengthTo(i);
            float lifted = Math.Max(0, 1 - (length - behind) / (FadeLength * widest)), room = Math.Min(StripMargin * widest, radiusAt(i));
            float dry = drynessAt(i, behind / length) + 1.5f * lifted * lifted;
            ribbon.Add(new(points[i].AsVector2(), room, new(dry, halfWidths[i] / brush, points[i].W, room / brush)));
        }
        ribbon.Draw(batch, Region.Whole);
    }

    /// A quick hand presses less, and where it turns, less of the brush goes with it, or it would lie over itself.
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

    /// At a part of its way back from the finger. The end dries first.
    float drynessAt(int index, float part)
    {
        float age = float.Lerp(part, 1, Math.Min(dryProgress * (1.6f - .6f * part), 1));
        return dryness.At(age) + 1 - pressureAt(index) + .6f * heroProximity(points[index].AsVector2());
    }

    float pressureAt(int index) => Math.Clamp(points[index].Z, .8f, 1);
    Vector2 segmentTo(int index) => points[index].AsVector2() - points[index - 1].AsVector2();
    float widthInView => width * Utils.scaleFromAfar;
    float lengthTo(int index) => segmentTo(index).Length();
}
