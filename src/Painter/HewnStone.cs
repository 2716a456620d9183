using Line = (float X, float Y)[];

namespace Vorlane.Painter;

/// Stone that somebody cut in large faces, and that has weathered since: a first wash on all of it, a second one on what is turned from the light,
/// and strokes of a dry brush that hang from its edges. Further down all of them pale, as if mist lay there.
/// mist: so high are the last traces of it.
sealed class HewnStone(Aslant paper, uint seed, float mist = 1150)
{
    static readonly Brush First = new() { Cover = 1, Rim = 0, Soft = .02f, Wobble = .02f, Bristle = 7 };
    static readonly Brush Second = new() { Falls = true, Rim = 0, Soft = .02f, Wobble = .02f, Bristle = 9, DryStart = .1f, Dry = .35f };
    static readonly Brush Cast = new() { Falls = true, Rim = 0, Soft = .25f, Wobble = .1f, Bristle = 7, Dry = .45f };
    static readonly Brush Dry = new() { DryStart = .45f, Dry = .95f, Bristle = 8, Soft = .3f, Rim = 0, Wobble = .3f };

    readonly Dice dice = new(seed);

    /// Three lines from its top to its foot: its left border, the ridge between shade and light, and its right border.
    /// ink: how dark it is in the shade. tone: how dark everywhere.
    public void Block(Line left, Line ridge, Line right, float ink = .5f, float tone = .1f)
    {
        (left, ridge, right) = (Worn(left), Worn(ridge), Worn(right));
        Line all = [.. left, .. right.Reverse()], shade = [.. left, .. ridge.Reverse()], light = [.. ridge, .. right.Reverse()];
        Fill([.. all.Select(static at => (at.X - 18, at.Y - 50))], Cast, .6f);
        Fill(all, First, tone);
        Fill(shade, Second, ink);
        Hang(Along(ridge, 16), shade, -.35f, 1.1f * ink);
        Hang(Along([left[0], ridge[0]], 22), shade, -.1f, .8f * ink);
        Hang(Along([ridge[0], right[0]], 60), light, -.1f, .3f);
        Hang(Along(right, 90), light, -.2f, .25f);
    }

    /// Where no light comes.
    public void Hollow(Line corners, float ink = 2.2f) => Fill(corners, Second, ink);

    void Fill(Line corners, Brush brush, float ink) => paper.Fill(corners,
        brush with { Ink = ink * Clear(corners.Max(Y)), InkEnd = ink * Clear(corners.Min(Y)), Seed = dice.Range(0f, 50) }, Vector2.UnitY);

    /// A nearly dry brush, drawn down from these places as far as the face goes.
    void Hang(IEnumerable<Vector2> places, Line face, float aside, float ink)
    {
        Vector2[] outline = [.. face.Select(static at => new Vector2(at.X, at.Y))];
        foreach (var from in places)
        {
            float half = dice.Range(9f, 20), length = dice.Range(60f, 210);
            var way = new Vector2(aside + dice.Range(-.15f, .15f), -1);
            var line = new List<Dab>();
            for (float gone = half; gone < length; gone += half)
            {
                var at = from + way * gone;
                float room = InkCanvas.Depth(outline, at).Depth;
                if (room < 4 && line.Count > 0) break;
                if (room >= 4) line.Add((at.X, at.Y, Math.Min(half, room)));
            }
            if (line.Count > 2) paper.Stroke([.. line], Dry with { Ink = ink * Clear(from.Y), Seed = dice.Range(0f, 50) });
        }
    }

    IEnumerable<Vector2> Along(Line line, float step)
    {
        for (int i = 1; i < line.Length; i++)
        {
            Vector2 from = new(line[i - 1].X, line[i - 1].Y), to = new(line[i].X, line[i].Y);
            for (float gone = dice.Range(0, step); gone < Vector2.Distance(from, to); gone += step)
                yield return Vector2.Lerp(from, to, gone / Vector2.Distance(from, to));
        }
    }

    /// Of the mist: 1 is all of the ink.
    float Clear(float y) => .12f + .88f * Noise.SmoothStep(mist - 900, mist, y);

    static float Y((float X, float Y) at) => at.Y;

    /// No edge is as straight as it was cut.
    Line Worn(Line line)
    {
        var worn = new List<(float, float)>();
        for (int i = 1; i < line.Length; i++) Break(new(line[i - 1].X, line[i - 1].Y), new(line[i].X, line[i].Y));
        return [.. worn, line[^1]];

        void Break(Vector2 from, Vector2 to)
        {
            var along = to - from;
            if (along.Length() < 26)
            {
                worn.Add((from.X, from.Y));
                return;
            }
            var aside = new Vector2(-along.Y, along.X) * Math.Min(.06f, 5 / along.Length());
            var middle = from + along * dice.Range(.3f, .7f) + aside * dice.Range(-1f, 1);
            Break(from, middle);
            Break(middle, to);
        }
    }
}
