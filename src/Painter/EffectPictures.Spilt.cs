namespace Vorlane.Painter;

/// Wet ink: what somebody was made of, thrown at the paper, running down it, and on the ground.
static partial class EffectPictures
{
    static readonly Brush wet = new() { Ink = 4, Cover = .01f, Rim = 0, Wobble = .12f, Soft = .06f };

    /// Ink that a brush has flung to the right: it parts into strokes between which the paper stays bare, and those into drops, the finest farthest.
    /// Some of it has soaked in where it hit.
    static PropCanvas Burst(int seed)
    {
        var dice = new Dice((uint)seed * 877);
        var paper = Paper(200, 140, 100);
        paper.Soak((x, y) =>
        {
            float wide = 44 + .3f * (x + 90), across = y / wide, along = (x - 4) / 118;
            float ragged = .6f * Noise.Cloud(x * .022f + seed * 9, y * .05f) + .2f * Noise.Cloud(x * .12f, y * .3f) - .4f;
            float away = MathF.Sqrt(along * along + across * across) + ragged;
            float pool = 1 - Noise.SmoothStep(.66f, .76f, away), gathered = Noise.SmoothStep(.5f, .72f, away);
            return pool * (.14f + .22f * gathered + .2f * Noise.Cloud(x * .05f, y * .05f + seed));
        });
        const float behind = 150; // there, beyond the picture, the brush was
        float curl = seed == 2 ? -.13f : .1f;
        for (int i = 0; i < 24; i++)
        {
            bool isSweep = i < 5, isWet = i % 4 == 3 && !isSweep; // the brush itself, what runs out in a drop, and hairs
            float aside = isSweep ? (i - 2) * .27f + dice.Range(-.07f, .07f) : (i * .618f + seed * .3f) % 1 * 2 - 1, near = 1 - aside * aside;
            float angle = aside * .48f, from = behind - 74 + 34 * Math.Abs(aside) + dice.Range(-6f, isSweep ? 34 : 60);
            float to = behind + 20 + 50 * near + dice.Range(isSweep ? -20f : -40f, 66), thick = isSweep ? dice.Range(5f, 10) : dice.Range(1.2f, 3.6f);
            paper.Stroke([Flung(angle - curl, from, thick * .4f), Flung(angle - curl * .3f, from * .7f + to * .3f, thick * 1.15f),
                Flung(angle, from * .35f + to * .65f, thick * (isWet ? .3f : .9f)), Flung(angle + curl * .6f, to, isWet ? thick * .5f + 1 : .4f)],
                wet with { DryStart = isWet ? 0 : .25f, Dry = isWet ? 0 : 1.35f, Bristle = isSweep ? 5 : 3.5f, Wobble = .22f, Seed = seed * 20 + i });
        }
        for (int i = 0; i < 56; i++) // what has left the hairs
        {
            float far = dice.Unit, angle = (dice.Unit + dice.Unit - 1) * (.95f - .35f * far), away = 62 + 128 * far;
            float size = (i < 9 ? dice.Range(2.6f, 5.4f) : dice.Range(.8f, 2)) * (1.15f - .5f * far);
            Throw(paper, angle, away - size * dice.Range(2f, 7), Math.Min(away, 192), (.3f, size * .5f, size), i);
        }
        for (int i = 0; i < 12; i++) // and what fell back
        {
            float angle = MathF.PI + dice.Range(-1.3f, 1.3f), away = dice.Range(60f, 104), size = dice.Range(.6f, 2);
            Throw(paper, angle, away - size * 3, away, (.3f, size * .5f, size), i);
        }
        paper.Canvas.CutFree(1.6f);
        return paper;

        static Dab Flung(float angle, float away, float thick) => (MathF.Cos(angle) * away - behind, MathF.Sin(angle) * away, thick);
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
