namespace Vorlane;

/// The stroke as the player sees it, one pull of a full brush: it begins under the finger as thin as a needle, swells once, behind that, and ends
/// in dry hairs. Once the finger has lifted all of it runs dry.
public sealed class StreamInk : Drawable
{
    [Authored] readonly SwordStream _stream = null!;
    [Authored] readonly float _width = 1.4f;

    /// In a picture that shows more than so many units across it is broader, up to so many times: giants are seen from afar, and are black.
    [Authored] readonly float _usualView = 46, _largest = 1.6f;

    /// How much of the width it has from the finger to the tail, and how dry the brush is there.
    [Authored] readonly Curve _shape = new(new(0, .08f), new(.12f, .32f), new(.24f, .78f), new(.36f, 1), new(1, .9f));
    [Authored] readonly Curve _dryness = new(new(0, 0), new(.3f, .08f), new(.5f, .26f), new(.75f, .52f), new(1, 1.4f));

    /// How hard the brush is pressed by a finger that moves so many units in a frame.
    [Authored] readonly Curve _pressure = new(new(0, 1.12f), new(.2f, 1), new(.7f, .8f), new(1.4f, .68f));

    /// So near to her, in units, it is thin and dry, and so far from her it begins to be: nothing lies across her.
    [Authored] readonly float _clear = 1.9f, _full = 5.4f;

    /// Seconds that it is seen after the finger has lifted, and while an enemy is struck: then only the blow is seen.
    [Authored] readonly float _dryTime = .28f, _struckDryTime = .07f;

    /// Between two dabs, in units. A hand is never so quick that its stroke has corners: they are smoothed so often,
    /// and where a bend would be narrower than the brush, so that it would fold like wire, up to so often again.
    const float Step = .24f, Narrow = 1.5f;
    const int Rounds = 36, Turns = 160;

    /// How fast the brush yields to the hand, as a part of the difference in each frame.
    const float Yield = .22f;

    /// So far its point goes ahead of the finger.
    const float Ahead = .5f;

    /// So much broader than its ink a stroke may be: beside that the paper stays bare.
    const float Room = 1.4f;

    /// So many times as long as it is wide at least.
    const float Slimmest = 6;

    /// Way: from where the brush was set down.
    readonly record struct Dab(Vector2 Place, float Pressure, float Way);

    readonly Ribbon ribbon = new();
    readonly List<Dab> dabs = []; // the oldest first
    readonly List<Vector3> points = []; // places and pressure from the finger to the tail, smoothed
    StreamChain? line;
    Vector2 finger;
    float pressure;
    float dried = 1; // from 0: wet
    float bow; // how far it bends aside, as a part of its length
    float dark; // 1: before giants, who are black, so more of the paper stays bare beside it
    bool wasDrawn, isReady;

    protected override void LateUpdate()
    {
        bool isDrawn = _stream.isDrawing;
        if (!isDrawn && !wasDrawn || _stream.line.segmentNum == 0) // its last piece comes as the finger lifts
        {
            if (dried < 1) dried += Time.Delta / (isAny(static enemy => enemy.isStruck) ? _struckDryTime : _dryTime);
            return;
        }
        wasDrawn = isDrawn;
        if (line != _stream.line) setDown(line = _stream.line);
        press(line.head);
        forget(dabs[^1].Way - line.length);
        smooth();
        dried = 0;
    }

    static bool isAny(Func<BaseEnemy, bool> such)
    {
        if (GamePlay.instance is not { } game) return false;
        var enemies = game.enemyManager.getEnemySet();
        for (int i = 0; i < enemies.Count; i++)
            if (enemies[i] is BaseEnemy enemy && such(enemy)) return true;
        return false;
    }

    void setDown(StreamChain line)
    {
        (finger, pressure) = (line[line.segmentNum], 1);
        dabs.Clear();
        dabs.Add(new(finger, pressure, 0));
        dark = isAny(static enemy => enemy.bulk == 1) ? 1 : 0;
        var dice = App.Current.LooksDice;
        bow = dice.Range(.05f, .1f) * (dice.Chance(.5f) ? 1 : -1);
    }

    void press(Vector2 head)
    {
        pressure = float.Lerp(pressure, _pressure.At(Vector2.Distance(finger, head)), Yield);
        finger = head;
        var last = dabs[^1];
        float moved = Vector2.Distance(last.Place, head);
        if (moved < Step) dabs[^1] = last with { Pressure = pressure }; // ink gathers where it rests
        for (float way = Step; way <= moved; way += Step)
            dabs.Add(new(Vector2.Lerp(last.Place, head, way / moved), float.Lerp(last.Pressure, pressure, way / moved), last.Way + way));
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
        points.Add(new(finger, pressure));
        for (int i = dabs.Count - 2; i >= 0; i--) points.Add(new(dabs[i].Place, dabs[i].Pressure)); // the last one may lie right under the finger
        if (points.Count < 3) return;
        for (int round = 0; round < Rounds; round++) relax(all: true);
        for (int round = 0; round < Turns && relax(all: false); round++) { }
        thinOut();
        swing();
        for (int i = 1; i < points.Count; i++) points[i] += swayAt(points[i].AsVector2()) * Math.Min(i / 12f, 1); // but it begins at the finger
    }

    /// A wrist turns while it draws.
    void swing()
    {
        const float most = .7f; // units
        Vector2 way = points[^1].AsVector2() - points[0].AsVector2(), aside = bow * new Vector2(-way.Y, way.X);
        if (aside.Length() > most) aside *= most / aside.Length();
        for (int i = 1; i < points.Count; i++)
        {
            float part = i / (points.Count - 1f);
            points[i] += new Vector3(4 * part * (1 - part) * aside, 0);
        }
    }

    /// Draws each point, or just those in narrow bends, towards the two beside it. Answers whether there were any.
    bool relax(bool all)
    {
        bool any = false;
        for (int i = 1; i < points.Count - 1; i++)
        {
            if (!all && radiusAt(i) >= Narrow) continue;
            points[i] = (points[i - 1] + 2 * points[i] + points[i + 1]) / 4;
            any = true;
        }
        points[^1] = 2 * points[^2] - points[^3]; // the tail goes on as it came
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

    /// No hand draws straight, or presses evenly. It is the same at the same place whenever one looks: a stroke that grows doesn't crawl.
    static Vector3 swayAt(Vector2 place)
    {
        const float most = .45f; // units to each side, and as much of the pressure
        var noise = new Vector3(Noise.At(place.Y * .25f, 7), Noise.At(place.X * .25f, 3), Noise.At(place.X * .4f, place.Y * .4f));
        return most * (2 * noise - Vector3.One);
    }

    /// Of the bend there.
    float radiusAt(int index)
    {
        int reach = Math.Min(4, (points.Count - 1) / 2);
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
        return Math.Clamp((_full - away.Length()) / (_full - _clear), 0, 1);
    }

    public override Area Bounds
    {
        get
        {
            if (!isReady) return Area.Everywhere;
            Vector2 low = finger, high = finger;
            foreach (var point in points) (low, high) = (Vector2.Min(low, point.AsVector2()), Vector2.Max(high, point.AsVector2()));
            return Area.Between(low, high).Grow(_largest * _width);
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
        float length = 0, behind = 0;
        for (int i = 1; i < points.Count; i++) length += lengthTo(i);
        float widest = Math.Min(widthInView, length / Slimmest) / 2, come = dabs[0].Way + length;
        ribbon.Clear();
        ribbon.Add(new(finger - Ahead * Vector2.Normalize(wayTo(1)), Room * widest, new(0, 0, come + Ahead, dark)));
        for (int i = 0; i < points.Count; i++)
        {
            if (i > 0) behind += lengthTo(i);
            var (half, dry) = brushAt(i, behind / length, widest);
            ribbon.Add(new(points[i].AsVector2(), Room * widest, new(dry, half / widest / Room, come - behind, dark)));
        }
        ribbon.Draw(batch, Region.Whole);
    }

    /// Half its width, and how dry it is, at a part of its way back from the finger. A quick hand presses less, and where it turns, less of the brush
    /// goes with it, or it would lie over itself.
    (float Half, float Dry) brushAt(int index, float part, float widest)
    {
        float pressed = Math.Clamp(points[index].Z, .8f, 1), near = nearHer(points[index].AsVector2());
        float age = float.Lerp(part, 1, Math.Min(dried * (1.6f - .6f * part), 1)); // the end dries first
        return (Math.Min(widest * pressed * _shape.At(part) * (1 - .5f * near), radiusAt(index)), _dryness.At(age) + 1 - pressed + .6f * near);
    }

    Vector2 wayTo(int index) => points[index].AsVector2() - points[index - 1].AsVector2();
    float widthInView => _width * Math.Clamp((CameraManager.instance?.mainCamera.View.Width ?? 0) / _usualView, 1, _largest);
    float lengthTo(int index) => wayTo(index).Length();
}
