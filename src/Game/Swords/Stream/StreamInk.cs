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
    const float Step = .24f, Narrow = 2.2f;

    /// How often the line is smoothed, since no hand is so quick that its stroke has corners; and how often again in bends that are too narrow.
    const int Rounds = 8, Turns = 40;

    /// Over how many points to each side a bend is measured.
    const int Reach = 4;

    /// How fast the brush yields to the hand, as a part of the difference in each frame.
    const float Yield = .22f;

    /// How far its tip runs ahead of the finger.
    const float Ahead = .5f;

    /// How much its half width may grow in each unit: its hairs end one by one, not all at once.
    const float Swell = .26f;

    /// How many times as broad as its ink the strip is on which it is painted.
    const float Room = 1.15f;

    /// The length over which it leaves the paper hair by hair, in halves of its width.
    const float Lift = 4.5f;

    /// How many times as long as wide it is at least.
    const float Slimmest = 5.2f;

    /// Way: how far the brush has come. It begins anywhere, so that no two strokes have the same hairs.
    readonly record struct Dab(Vector2 Place, float Pressure, float Way);

    readonly Ribbon ribbon = new();
    readonly List<Dab> dabs = []; // the oldest first
    readonly List<Vector4> points = []; // places, pressure and way from the finger to the tail, smoothed
    readonly List<float> halves = [];   // of its width at each of them
    StreamChain? line;
    Vector2 finger;
    float pressed;
    float dried = 1; // from 0: wet
    float bow, hook; // how far it bends aside, and its end once more, as a part of its length
    bool wasDrawn, isReady;

    protected override void LateUpdate()
    {
        bool isDrawn = stream.isDrawing;
        if (!isDrawn && !wasDrawn || stream.line.segmentNum == 0) // its last piece comes as the finger lifts
        {
            if (dried < 1) dried += Time.Delta / (isAnyStruck ? struckDryTime : dryTime);
            return;
        }
        wasDrawn = isDrawn;
        if (line != stream.line) setDown(line = stream.line);
        press(line.head);
        forget(dabs[^1].Way - line.length);
        smooth();
        dried = 0;
    }

    static bool isAnyStruck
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

    void setDown(StreamChain line)
    {
        (finger, pressed) = (line[line.segmentNum], 1);
        var dice = App.Current.CosmeticRandom;
        dabs.Clear();
        dabs.Add(new(finger, pressed, dice.Range(0, 900f)));
        bow = dice.Range(.05f, .1f) * (dice.Chance(.5f) ? 1 : -1);
        hook = dice.Chance(.4f) ? -1.2f * bow : 0;
    }

    void press(Vector2 head)
    {
        pressed = float.Lerp(pressed, pressure.At(Vector2.Distance(finger, head)), Yield);
        finger = head;
        var last = dabs[^1];
        float moved = Vector2.Distance(last.Place, head);
        if (moved < Step) dabs[^1] = last with { Pressure = pressed }; // ink gathers where it rests
        for (float way = Step; way <= moved; way += Step)
            dabs.Add(new(Vector2.Lerp(last.Place, head, way / moved), float.Lerp(last.Pressure, pressed, way / moved), last.Way + way));
    }

    void forget(float until)
    {
        int gone = 0;
        while (gone < dabs.Count - 1 && dabs[gone].Way < until) gone++;
        dabs.RemoveRange(0, gone);
    }

    /// Neither the way nor the pressure of a hand has corners.
    void smooth()
    {
        points.Clear();
        points.Add(new(finger, pressed, dabs[^1].Way));
        for (int i = dabs.Count - 2; i >= 0; i--) // the last one may lie right under the finger
            points.Add(new(dabs[i].Place, dabs[i].Pressure, dabs[i].Way));
        if (points.Count < 3) return;
        for (int round = 0; round < Rounds; round++) relax(all: true);
        for (int round = 0; round < Turns && relax(all: false); round++) { }
        thinOut();
        keepLonger();
        swing();
        for (int i = 1; i < points.Count; i++) points[i] += swayAt(points[i].AsVector2()) * Math.Min(i / 12f, 1); // but it begins at the finger
    }

    /// A wrist turns while it draws. Where the hand went round a bend of its own it is left at that.
    void swing()
    {
        const float most = .7f; // units
        Vector2 way = points[^1].AsVector2() - points[0].AsVector2(), aside = new(-way.Y, way.X);
        float straight = Math.Clamp(5 * aside.Length() / Math.Max(points[0].W - points[^1].W, Step) - 4, 0, 1);
        aside *= straight * Math.Min(1, most / (Math.Abs(bow) * aside.Length()));
        for (int i = 1; i < points.Count; i++)
        {
            float part = i / (points.Count - 1f), late = Math.Max(0, 4 * part - 3);
            points[i] += new Vector4((4 * part * (1 - part) * bow + late * late * hook) * aside, 0, 0);
        }
    }

    /// Draws each point, or just those in narrow bends, towards the four beside it. Answers whether there were any.
    bool relax(bool all)
    {
        bool any = false;
        for (int i = 1; i < points.Count - 1; i++)
        {
            if (!all && radiusAt(i) >= Narrow) continue;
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
            if (Vector2.Distance(points[kept - 1].AsVector2(), points[i].AsVector2()) > Step / 2) points[kept++] = points[i];
        points.RemoveRange(kept, points.Count - kept);
    }

    /// Where a hand turned right round, its way back lies on its way there: the longer one is the stroke.
    void keepLonger()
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
        int reach = Math.Min(Reach, Math.Min(index, points.Count - 1 - index));
        var here = points[index].AsVector2();
        return Vector2.Dot(here - points[index - reach].AsVector2(), points[index + reach].AsVector2() - here) < 0;
    }

    /// No hand draws straight, or presses evenly. It is the same at the same place whenever one looks: a stroke that grows doesn't crawl.
    static Vector4 swayAt(Vector2 place)
    {
        const float most = .45f; // units to each side, and as much of the pressure
        var noise = new Vector3(Noise.At(place.Y * .25f, 7), Noise.At(place.X * .25f, 3), Noise.At(place.X * .4f, place.Y * .4f));
        return new(most * (2 * noise - Vector3.One), 0);
    }

    /// Of the bend there.
    float radiusAt(int index)
    {
        int reach = Math.Min(Reach, (points.Count - 1) / 2);
        index = Math.Clamp(index, reach, points.Count - 1 - reach); // both ends go on as the line beside them, without a corner
        Vector2 here = points[index].AsVector2(), before = here - points[index - reach].AsVector2(), after = points[index + reach].AsVector2() - here;
        float ahead = (before + after).LengthSquared(), aside = Math.Max((after - before).LengthSquared(), 1e-8f);
        return MathF.Sqrt(ahead * (ahead + aside) / aside) / 4;
    }

    float nearHer(Vector2 place)
    {
        if (GamePlay.instance?.hero is not { hasInit: true } hero) return 0;
        var away = place - hero.getAimPos().AsVector2();
        float sash = -2 * Math.Sign(hero.Object.LocalScale.X); // flies behind her
        away -= new Vector2(Math.Clamp(away.X, Math.Min(sash, 0), Math.Max(sash, 0)), Math.Clamp(away.Y, -1.4f, 1.4f)); // she is taller than broad
        return Math.Clamp((full - away.Length()) / (full - clear), 0, 1);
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
        bool isSeen = points.Count > 2 && dried < 1;
        if (isReady && !isSeen) return;
        isReady = true;
        batch.Use(LookOf(null));
        if (isSeen) lay(batch);
        else batch.Quad(Region.Whole, default(Area)); // nothing: but its shader is there before the first stroke
    }

    void lay(Batch batch)
    {
        float length = 0, behind = 0, brush = widthInView / 2;
        for (int i = 1; i < points.Count; i++) length += lengthTo(i);
        float widest = Math.Min(brush, length / Slimmest / 2);
        broaden(length, widest);
        ribbon.Clear();
        var tip = points[0].AsVector2();
        var way = tip - points[Math.Min(Reach, points.Count - 1)].AsVector2(); // not just from the next one: a finger that rests trembles
        ribbon.Add(new(tip + Ahead * Vector2.Normalize(way), Room * widest, new(0, 0, points[0].W + Ahead, Room * widest / brush)));
        for (int i = 0; i < points.Count; i++)
        {
            if (i > 0) behind += lengthTo(i);
            float lifted = Math.Max(0, 1 - (length - behind) / (Lift * widest)), room = Math.Min(Room * widest, radiusAt(i));
            float dry = drynessAt(i, behind / length) + 1.5f * lifted * lifted;
            ribbon.Add(new(points[i].AsVector2(), room, new(dry, halves[i] / brush, points[i].W, room / brush)));
        }
        ribbon.Draw(batch, Region.Whole);
    }

    /// A quick hand presses less, and where it turns, less of the brush goes with it, or it would lie over itself.
    void broaden(float length, float widest)
    {
        halves.Clear();
        float behind = 0;
        for (int i = 0; i < points.Count; i++)
        {
            if (i > 0) behind += lengthTo(i);
            float half = widest * pressedAt(i) * shape.At(behind / length) * (1 - .5f * nearHer(points[i].AsVector2()));
            half = Math.Min(half, .85f * radiusAt(i));
            halves.Add(i > 0 ? Math.Min(half, halves[i - 1] + Swell * lengthTo(i)) : half);
        }
        for (int i = halves.Count - 2; i >= 0; i--) halves[i] = Math.Min(halves[i], halves[i + 1] + Swell * lengthTo(i + 1));
    }

    /// At a part of its way back from the finger. The end dries first.
    float drynessAt(int index, float part)
    {
        float age = float.Lerp(part, 1, Math.Min(dried * (1.6f - .6f * part), 1));
        return dryness.At(age) + 1 - pressedAt(index) + .6f * nearHer(points[index].AsVector2());
    }

    float pressedAt(int index) => Math.Clamp(points[index].Z, .8f, 1);
    Vector2 wayTo(int index) => points[index].AsVector2() - points[index - 1].AsVector2();
    float widthInView => width * Utils.scaleFromAfar;
    float lengthTo(int index) => wayTo(index).Length();
}
