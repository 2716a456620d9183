namespace Vorlane;

/// The stroke as the player sees it, drawn with one full brush: broad and wet where the finger is slow, rests or turns, narrow and dry where it
/// is quick. Its weight lies in the third behind the finger; from there its hairs run dry one by one, with the paper between them. So does all
/// of it once the finger has lifted.
public sealed class StreamInk : Drawable
{
    [Authored] readonly SwordStream _stream = null!;
    [Authored] readonly float _width = .9f;

    /// In a picture that shows more than so many units across it is broader, up to so many times: giants are seen from afar, and are black.
    [Authored] readonly float _usualView = 46, _largest = 1.6f;

    /// How much of the width it has from the finger to the tail, and how dry the brush is there.
    [Authored] readonly Curve _shape = new([.85f, 1.25f, 1.1f, 1, 1, 1]), _dryness = new([0, .1f, .4f, .55f, .65f, 1.3f]);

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

    /// Places of the point that goes ahead of the finger, and how many times half the width there it is long: that of a flick is blunt.
    const int Tips = 5;
    const float Point = 2.6f, Blunt = 1.3f;

    /// So many times as long as it is wide at least.
    const int Slimmest = 6;

    /// A short one is a flick: pressed down, wet, and torn off. So much is seen of one that isn't at all, and of one that wholly is.
    const float Long = 14, Short = 7;

    /// So much thinner it is at her.
    const float Nearest = .4f;

    /// Where the line has left the place where it was set down its end is hairs, so far.
    const float Frayed = .9f;

    /// Beside the ink, in units: so far the paper stays bare at most.
    const float Margin = .3f;

    /// Way: from where the brush was set down.
    readonly record struct Dab(Vector2 Place, float Pressure, float Way);

    readonly Ribbon ribbon = new();
    readonly List<Dab> dabs = []; // the oldest first
    readonly List<Vector3> points = []; // places and pressure from the finger to the tail, smoothed
    StreamChain? line;
    Vector2 finger;
    float pressure;
    float dried = 1; // from 0: wet
    float flick; // 1: it is short, 0: it is long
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
        Values.Set("onGiants", isAny(static enemy => enemy.bulk == 1) ? 1 : 0);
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
        for (int i = 1; i < points.Count; i++) points[i] += swayAt(points[i].AsVector2()) * Math.Min(i / 12f, 1); // but it begins at the finger
    }

    /// Draws each point, or just those in narrow bends, towards the two beside it. Answers whether there were any.
    bool relax(bool all)
    {
        bool any = false;
        for (int i = 1; i < points.Count - 1; i++)
        {
            if (!all && !isNarrow(i)) continue;
            points[i] = (points[i - 1] + 2 * points[i] + points[i + 1]) / 4;
            any = true;
        }
        points[^1] = 2 * points[^2] - points[^3]; // the tail goes on as it came
        return any;
    }

    bool isNarrow(int index)
    {
        const int reach = 3;
        if (points.Count <= 2 * reach) return false;
        index = Math.Clamp(index, reach, points.Count - 1 - reach); // both ends go on as the line beside them, without a corner
        Vector2 before = (points[index] - points[index - reach]).AsVector2(), after = (points[index + reach] - points[index]).AsVector2();
        return (after - before).LengthSquared() * Narrow * Narrow > before.LengthSquared() * after.LengthSquared();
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

    /// Of the bend there. Where the hand turns back, less of the brush goes with it: it would lie over itself.
    float radiusAt(int index)
    {
        int reach = Math.Min(4, (points.Count - 1) / 2);
        index = Math.Clamp(index, reach, points.Count - 1 - reach);
        Vector2 here = points[index].AsVector2(), before = here - points[index - reach].AsVector2(), after = points[index + reach].AsVector2() - here;
        float length = before.Length() + after.Length();
        return length * (before + after).Length() / 4 / Math.Max((after - before).Length(), 1e-4f);
    }

    float nearHer(Vector2 place)
    {
        if (GamePlay.instance?.hero is not { hasInit: true } hero) return 0;
        var away = place - hero.getAimPos().AsVector2();
        float sash = -2 * Math.Sign(hero.Object.LocalScale.X); // flies behind her
        away -= new Vector2(Math.Clamp(away.X, Math.Min(sash, 0), Math.Max(sash, 0)), Math.Clamp(away.Y, -1.4f, 1.4f)); // she is taller than broad
        return Nearest * Math.Clamp((_full - away.Length()) / (_full - _clear), 0, 1);
    }

    public override Area Bounds
    {
        get
        {
            if (!isReady) return Area.Everywhere;
            Vector2 low = finger, high = finger;
            foreach (var point in points) (low, high) = (Vector2.Min(low, point.AsVector2()), Vector2.Max(high, point.AsVector2()));
            return Area.Between(low, high).Grow(Point * _width);
        }
    }

    public override void Draw(Batch batch)
    {
        bool isSeen = points.Count > 2 && dried < 1;
        if (isReady && !isSeen) return;
        isReady = true;
        Values.Set("paper", App.Current.Shared<Rigs>().AirAt(finger.Y, batch.View)); // what dries behind her has the tone of the air there
        float length = 0;
        for (int i = 1; i < points.Count; i++) length += lengthTo(i);
        flick = Math.Clamp((Long - reachInSight()) / (Long - Short), 0, 1);
        float widest = Math.Min(widthInView, length / Slimmest) / 2;
        if (isSeen) Values.Set("come", dabs[0].Way + length);
        Values.Set("flick", flick);
        Values.Set("hairs", Math.Min(.3f + .7f * widest / (_width / 2), 1)); // a slim one has fewer, as finer ones would break
        batch.Use(LookOf(null));
        if (isSeen) lay(batch, length, widest);
        else batch.Quad(Region.Whole, default(Area)); // nothing: but its shader is there before the first stroke
    }

    /// How far it goes from the finger: what lies beyond her is another stroke to the eye.
    float reachInSight()
    {
        float reach = 0, open = 1;
        for (int i = 1; i < points.Count; i++)
        {
            var place = points[i].AsVector2();
            open = Math.Min(open, 1 - nearHer(place) / Nearest);
            reach = Math.Max(reach, open * Vector2.Distance(finger, place));
        }
        return reach;
    }

    void lay(Batch batch, float length, float widest)
    {
        float behind = 0, gone = dabs[0].Way;
        ribbon.Clear();
        for (int i = 0; i < points.Count; i++)
        {
            if (i > 0) behind += lengthTo(i);
            float part = behind / length;
            float age = float.Lerp(part, 1, Math.Min(dried * (1.6f - .6f * part), 1)); // the end dries first
            var (half, dry, pool) = brushAt(i, widest * float.Lerp(_shape.At(part), 1.1f, flick), _dryness.At(age));
            if (gone > 0) dry += Math.Max(1 - (length - behind) / Frayed, 0);
            var point = new RibbonPoint(points[i].AsVector2(), half + Margin, new(dry, half, -behind, pool));
            if (i == 0) tip(point);
            ribbon.Add(point);
            bool isLast = i == points.Count - 1, turnsBack = i > 0 && !isLast && Vector2.Dot(wayTo(i), wayTo(i + 1)) < 0;
            if (turnsBack || isLast && gone == 0) round(point, wayTo(i));
            if (!turnsBack) continue;
            ribbon.Draw(batch, Region.Whole); // a ribbon can't
            ribbon.Clear();
            ribbon.Add(point);
        }
        ribbon.Draw(batch, Region.Whole);
    }

    /// Half its width on the paper, and how dry it is: of what it would have if the hand went straight and evenly. Pool: of ink, where a flick turns.
    (float Half, float Dry, float Pool) brushAt(int index, float half, float dry)
    {
        const float lightest = .8f, hardest = 1.2f;
        float pressed = Math.Clamp(points[index].Z, lightest, hardest), near = nearHer(points[index].AsVector2());
        half *= pressed * (1 - (1 - .7f * flick) * near); // a flick is as broad where it is torn
        float radius = radiusAt(index), turns = heldAt(dry) * Math.Clamp(1.4f - .4f * radius / half, 0, 1);
        return (Math.Min(half, (.2f + .5f * flick) * half + radius), Math.Max((dry + .4f * (1 - pressed)) * (1 - turns), (1.8f + .7f * flick) * near),
            flick * Math.Clamp(1.3f - .3f * radius / half, 0, 1));
    }

    /// The brush ends in a wet point. In even steps, as the ribbon is bent through all its points.
    void tip(in RibbonPoint start)
    {
        float reach = float.Lerp(Point, Blunt, flick) * (start.HalfWidth - Margin) + Margin;
        var ahead = -Vector2.Normalize(wayTo(1));
        for (int i = Tips; i > 0; i--)
        {
            float away = reach * i / Tips;
            ribbon.Add(start with { Place = start.Place + away * ahead, Tint = start.Tint with { Z = away } });
        }
    }

    /// Bends and round ends hold the ink, but not when it has dried beside them: they would be left alone, like the head of an arrow.
    static float heldAt(float dry) => Math.Clamp(1.6f - 2 * dry, 0, 1);

    /// The end where the brush was set down, or turned back. Its shader knows it by less than no dryness.
    void round(in RibbonPoint end, Vector2 way)
    {
        var beyond = heldAt(end.Tint.X) * end.HalfWidth * Vector2.Normalize(way);
        ribbon.Add(end with { Place = end.Place + beyond, Tint = end.Tint with { X = -end.HalfWidth } });
    }

    Vector2 wayTo(int index) => points[index].AsVector2() - points[index - 1].AsVector2();
    float widthInView => _width * Math.Clamp((CameraManager.instance?.mainCamera.View.Width ?? 0) / _usualView, 1, _largest);
    float lengthTo(int index) => wayTo(index).Length();
}
