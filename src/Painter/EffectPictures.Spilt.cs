namespace Vorlane.Painter;

/// Wet ink: what somebody was made of, thrown at the paper, running down it, and on the ground.
static partial class EffectPictures
{
    static readonly Brush wet = new() { Ink = 4, Cover = .01f, Rim = 0, Wobble = .12f, Soft = .06f };

    /// A loaded brush was flicked to the right: one bold wet stroke that swells and tears, a few thin ones beside it, and drops ahead of it.
    /// It tells where a blow went, so most of the paper stays bare.
    static PropCanvas Burst(int seed)
    {
        var dice = new Dice((uint)seed * 877);
        var paper = Paper(200, 140, 100);
        float curl = seed == 2 ? -15 : 12, side = seed == 3 ? -1 : 1;
        Flick(0, -122, 140, 22, wet with { Dry = 1.15f, Bristle = 7, Wobble = .1f, Seed = seed });
        Flick(side * 42, -52, 92, 6.5f, wet with { Dry = 1.2f, Bristle = 4, Seed = seed + 4 });
        Flick(side * 62, 14, 100, 2.6f, wet with { Dry = 1, Bristle = 3, Seed = seed + 8 });
        Flick(side * -43, -14, 118, 3.6f, wet with { Dry = 1.1f, Bristle = 3, Seed = seed + 12 });
        for (int i = 0; i < 7; i++) // the finest drops fly farthest
        {
            float far = (i + dice.Unit) / 7, size = dice.Range(4f, 7.5f) * (1.1f - .75f * far), away = 150 + 42 * far;
            Throw(paper, (i * .618f + seed * .3f) % 1 * .6f - .3f - curl * .007f, away - size * dice.Range(2f, 6), away, (.3f, size * .5f, size), i);
        }
        paper.Canvas.CutFree(1.6f);
        return paper;

        void Flick(float aside, float from, float to, float thick, Brush brush) // all on one sweep of the arm, which opens a little
        {
            paper.Stroke([At(0, .1f), At(.1f, .5f), At(.35f, .85f), At(.6f, 1), At(.85f, .8f), At(1, .3f)], brush);

            Dab At(float part, float pressed)
            {
                float x = from + (to - from) * part;
                return (x, aside * (.8f + x / 300) + curl * (.5f - x * x / 10000), thick * pressed);
            }
        }
    }

    /// A tongue of ink, or a drop, from the middle outwards: so thick at its root, in between and at its end.
    static void Throw(PropCanvas paper, float angle, float from, float to, (float Root, float Neck, float End) thick, int seed)
    {
        var ((ax, ay), (bx, by), (cx, cy)) = (Around(angle, from), Around(angle, from * .5f + to * .5f), Around(angle, to));
        paper.Stroke([(ax, ay, thick.Root), (bx, by, thick.Neck), (cx, cy, thick.End)], wet with { Seed = seed });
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

    /// A blow without an edge, to the right: the brush is slammed down and its hairs spread, one bundle of them far ahead of all others.
    static PropCanvas Crush(int seed)
    {
        const int bundles = 11;
        var dice = new Dice((uint)seed * 641);
        var paper = Paper(150, 130, 100);
        for (int i = 0; i < bundles; i++)
        {
            float side = i / (bundles - 1f) * 2 - 1, angle = 1.5f * side * Math.Abs(side) + dice.Range(-.12f, .12f) + seed * .1f - .15f;
            float far = dice.Range(.7f, 1) * (1 - .75f * Math.Abs(side)), inner = 34 + 12 * Math.Abs(side), length = 20 + 88 * far;
            float thick = 2 + 10 * far * far, bend = dice.Range(-.1f, .1f);
            Dab At(float part, float pressed)
            {
                var (x, y) = Around(angle + bend * part * part, inner + length * part);
                return (x, y, thick * pressed);
            }
            paper.Stroke([At(0, .5f), At(.12f, 1), At(.5f, .8f), At(.8f, .4f), At(1, .05f)],
                wet with { Dry = 1.25f, DryStart = .2f, Bristle = 3.5f, Wobble = .2f, Seed = i + seed });
            if (i % 2 == 0) Throw(paper, angle + bend * 1.3f, inner + length * 1.08f, inner + length * 1.08f + 4 + 7 * far,
                (.3f, 1.2f, 1.4f + 2 * far), i);
        }
        paper.Canvas.CutFree(1.4f);
        return paper;
    }
}
