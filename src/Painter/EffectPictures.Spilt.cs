namespace Vorlane.Painter;

/// Wet ink: what somebody was made of, thrown at the paper, running down it, and on the ground.
static partial class EffectPictures
{
    static readonly Brush wet = new() { Ink = 4, Cover = .01f, Rim = 0, Wobble = .12f, Soft = .06f };

    /// A full bowl of ink, thrown to the right: a pool with tongues between which it is drawn back, long ones ahead, and drops that have left them.
    static PropCanvas Burst(int seed)
    {
        var dice = new Dice((uint)seed * 877);
        var paper = Paper(200, 140, 100);
        for (int i = 0; i < 7; i++)
        {
            var (x, y) = Around(i * .9f + seed, dice.Range(4f, 20));
            paper.Stroke([(x - 6, y * 1.2f, dice.Range(15f, 25)), (x * 1.4f + 10, y * 1.3f, dice.Range(10f, 18))], wet with { Seed = i });
        }
        for (int i = 0; i < 44; i++)
        {
            float angle = (i * .618f % 1 * 2 - 1) * (i % 2 == 0 ? 3.1f : .8f), ahead = Math.Max(MathF.Cos(angle), 0), far = dice.Unit;
            float length = 44 + 18 * far + 116 * ahead * ahead * ahead * far, thick = dice.Range(3f, 6) + 6 * ahead * far;
            float end = dice.Range(.2f, .9f) * thick * .5f;
            Throw(paper, angle, 24, length, (thick * 2.2f, thick * .4f, end), i);
            if (i % 3 == 0)
                Throw(paper, angle + dice.Range(-.05f, .05f), length * dice.Range(1.1f, 1.2f),
                    Math.Min(length * dice.Range(1.25f, 1.45f), 196), (.4f, end * .5f, end * 1.3f), i);
        }
        for (int i = 0; i < 7; i++) // hairs of the brush that threw it
        {
            float angle = (i - 3) * .17f + dice.Range(-.05f, .05f);
            var ((ax, ay), (bx, by), (cx, cy)) = (Around(angle, 30), Around(angle, 90), Around(angle * 1.1f, dice.Range(120f, 190)));
            paper.Stroke([(ax, ay, 3), (bx, by, 8), (cx, cy, 1)], wet with { Dry = 1.4f, DryStart = .3f, Bristle = 4, Seed = i });
        }
        for (int i = 0; i < 3; i++) // it shines
        {
            float x = dice.Range(-20f, 24), y = dice.Range(8f, 24);
            paper.Lift([(x - 9, y - 2, .5f), (x, y, 1.7f), (x + 9, y - 1, .5f)]);
        }
        paper.Canvas.CutFree(1.6f);
        return paper;
    }

    /// A tongue of ink, or a drop, from the middle outwards: so thick at its root, in between and at its end.
    static void Throw(PropCanvas paper, float angle, float from, float to, (float Root, float Neck, float End) thick, int seed)
    {
        var ((ax, ay), (bx, by), (cx, cy)) = (Around(angle, from), Around(angle, from * .5f + to * .5f), Around(angle, to));
        paper.Stroke([(ax, ay, thick.Root), (bx, by, thick.Neck), (cx, cy, thick.End)], wet with { Seed = seed });
    }

    /// It runs down, to the right: a thread that is drawn out of what it leaves, with all its weight at its end.
    static PropCanvas Run(int seed)
    {
        var paper = Paper(60, 10, 96);
        float bend = seed - 2;
        paper.Stroke([(-58, 0, 3.4f), (-20, bend, 1.7f + seed * .3f), (24, -bend, 2), (44, 0, 3.4f + seed * .5f), (50, 0, 3 + seed * .5f)],
            wet with { Seed = seed });
        return paper;
    }

    /// What has fallen to the ground, seen aslant: flat pools that have run together, and flat drops that were flung out of them to both sides.
    static PropCanvas Stain(int seed)
    {
        var dice = new Dice((uint)seed * 331);
        var paper = new PropCanvas(520, 40, 40, 72);
        for (int i = 0; i < 14; i++)
        {
            float x = dice.Range(-1f, 1), y = dice.Range(-12f, 11) * (1 - .5f * Math.Abs(x)), near = 1 - Math.Abs(x);
            Lie(paper, x * 110, y, 30 + 70 * near * dice.Unit, 2 + 7 * near * dice.Unit, wet with { Seed = i });
        }
        for (int i = 0; i < 26; i++)
        {
            float away = dice.Range(.3f, 1), side = i % 2 * 2 - 1, y = dice.Range(-24f, 20) * (1.15f - away), size = dice.Unit * dice.Unit;
            Lie(paper, side * away * 220, y, 5 + 34 * size, 1 + 2.2f * size, wet with { Dry = i % 3 * .7f, Bristle = 3, Seed = i });
        }
        for (int i = 0; i < 4; i++) // it is wet: the sky lies in it
        {
            float x = dice.Range(-45f, 45), y = dice.Range(-5f, 5);
            paper.Lift([(x - 26, y, .2f), (x - 6, y + .5f, 1.3f), (x + 22, y, .2f)]);
        }
        return paper;
    }

    /// A round thing on the ground is far broader than high, and nearly pointed to both sides.
    static void Lie(PropCanvas paper, float x, float y, float reach, float thick, Brush brush) =>
        paper.Stroke([(x - reach, y, thick * .15f), (x - reach * .6f, y, thick * .75f), (x, y, thick),
            (x + reach * .6f, y, thick * .75f), (x + reach, y, thick * .15f)], brush);

    /// A blow without an edge: all that was there is driven out of the middle, further to one side, by a brush that is pressed down and torn away.
    static PropCanvas Crush(int seed)
    {
        var dice = new Dice((uint)seed * 641);
        var paper = Paper(150, 150, 100);
        for (int i = 0; i < 46; i++)
        {
            float angle = i * MathF.Tau / 46 + dice.Range(-.09f, .09f), far = dice.Unit * (.75f + .35f * MathF.Cos(angle));
            float inner = 40 + 14 * Noise.At(angle * 1.5f, seed), outer = inner + 16 + 86 * far * far, thick = dice.Range(3f, 5) + 6 * far;
            float bend = dice.Range(-.08f, .08f);
            var ((ax, ay), (bx, by), (cx, cy)) = (Around(angle - bend, inner), Around(angle, inner + 12), Around(angle + bend, outer));
            paper.Stroke([(ax, ay, thick * .5f), (bx, by, thick), (cx, cy, thick * .15f)],
                wet with { Dry = 1.4f, Bristle = 3.5f, Wobble = .25f, Seed = i });
            if (far > .7f) Throw(paper, angle + bend, outer * 1.06f, outer * 1.13f, (.5f, 1.4f, 2.4f), i);
        }
        paper.Canvas.CutFree(1.6f);
        return paper;
    }
}
