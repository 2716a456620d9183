using static Vorlane.Painter.LightStroke;

namespace Vorlane.Painter;

/// <summary>
/// Paints things that people have left in the rock below courts, streets and quarries: a stone lion, the vault of a canal and a
/// hewn block.
/// </summary>
static class Foundations
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("buried-arch", Arch), new("buried-block", Block), new("buried-lion", Lion)];

    /// <summary>The head of a stone lion that once stood over a court.</summary>
    static WorldCanvas Lion()
    {
        var paper = new WorldCanvas(2080, 630, 0, Buried.PixelsPerUnit);
        for (int ring = 0; ring < 2; ring++) // the outer curls are behind
            for (int i = 0; i < 15 - 2 * ring; i++)
            {
                float turn = (i - (14 - 2 * ring) / 2f) * (.27f + .03f * ring), away = 1 - .2f * ring;
                Curl(620 * away * MathF.Sin(turn), 130 + 400 * away * MathF.Cos(turn), 84 - 6 * ring, i + 20 * ring);
            }
        for (int side = -1; side <= 1; side += 2)
        {
            var lit = side > 0 ? Lit : Shaded;
            Half(lit, (360, 100, 70), (380, 250, 90), (280, 390, 86), (60, 440, 76)); // temple
            Half(lit, (330, 110, 60), (270, 200, 90), (160, 216, 76), (60, 180, 40)); // cheek
            Half(Wet, (170, 346, 60), (206, 348, 62)); // eye
            Half(Dark, (158, 338, 21), (172, 340, 21));
            Half(lit, (30, 366, 8), (110, 416, 42), (240, 430, 52), (360, 460, 38), (420, 535, 3)); // brow
            Half(lit, (60, 246, 34), (136, 238, 56), (180, 170, 24)); // muzzle
            Half(lit, (10, 146, 20), (110, 134, 38), (230, 106, 28), (310, 150, 3)); // lip
            Half(Lit, (150, 116, 26), (158, 60, 17), (152, -20, 2)); // fang

            void Half(LightStroke gleam, params ReadOnlySpan<Dab> line)
            {
                var dabs = new Dab[line.Length];
                for (int i = 0; i < dabs.Length; i++) dabs[i] = (side * line[i].X, line[i].Y, line[i].Half);
                paper.PaintLight(dabs, gleam with { Seed = side + line[0].X });
            }
        }
        paper.PaintLight([(0, 410, 42), (0, 360, 46), (0, 312, 100), (0, 276, 94), (0, 240, 30)], Wet with { Seed = 3 });
        return paper;

        void Curl(float x, float y, float size, int seed)
        {
            paper.PaintLight([(x - 4, y, size), (x + 4, y, size)], (x > 0 ? Lit : Wet) with { Seed = seed });
            var line = new Dab[9];
            for (int i = 0; i < line.Length; i++)
            {
                float away = size * (.74f - .085f * i), turn = .85f * i * MathF.Sign(x + 1);
                line[i] = (x + away * MathF.Cos(turn), y + away * MathF.Sin(turn), 9 - .6f * i);
            }
            paper.PaintLight(line, Dark);
        }
    }

    /// <summary>The vault of an old canal below a street: a ring of stones, its thickness on the lit side, and darkness inside.</summary>
    static WorldCanvas Arch()
    {
        const float max = 1.5f, opening = 6.2f, outer = 7.35f, gap = .006f;
        var paper = new WorldCanvas(2080, 700, 0, Buried.PixelsPerUnit); // reaches down to where mist hides the wall
        var random = new RandomSource(4);
        (float, float)[] dark = [.. Enumerable.Range(0, 24).Select(static i => At(max * (i / 11.5f - 1), outer + .05f))];
        Lay(new(dark, 3, 0, 0, 0, 0));
        float each;
        for (float turn = -max; turn < 0; turn += each)
        {
            each = random.Range(.2f, .34f);
            var (low, high) = (At(turn + gap, opening), At(turn + each - gap, opening));
            Lay(new([low, high, Behind(high), Behind(low)], .75f, 0, -turn, .02f));
        }
        for (float turn = -max; turn < max; turn += each)
        {
            each = random.Range(.15f, .27f);
            var (from, to) = (turn + random.Range(0, 2 * gap), turn + each - random.Range(0, 2 * gap));
            Lay(new([At(from, outer), At(to, outer), At(to, opening), At(from, opening)], random.Range(.05f, .4f), random.Range(.15f, .6f), .7f,
                .05f));
        }
        return paper;

        void Lay(RockFace stone) => stone.Paint(paper.Canvas, Buried.PixelsPerUnit, random);

        static (float X, float Y) At(float turn, float away) => (10.4f + away * MathF.Sin(turn), 7.6f - away * MathF.Cos(turn));

        static (float, float) Behind((float X, float Y) edge) => (edge.X + .8f, edge.Y - .2f);
    }

    /// <summary>A hewn block that has begun to split along a row of wedges.</summary>
    static WorldCanvas Block()
    {
        var paper = Buried.Paper();
        var random = new RandomSource(9);
        Hewn(3.2f, 1.9f, 9);
        for (int i = 0; i < 6; i++) // holes for wedges, along which it has begun to split
        {
            float x = -620 + 134 * i + random.Range(-22, 22), y = 350 + 7 * i, deep = random.Range(8, 34);
            paper.Stroke([(x - 9, y - 26 - deep, 2), (x - 2, y - 12, 10), (x + 7, y + 18, 4)], new() { Ink = 3, Rim = 0, Wobble = .3f, Seed = i });
        }
        paper.PaintLight([(-660, 348, 2), (-420, 366, 6), (-240, 362, 3), (-30, 386, 7), (120, 384, 2)], Dark); // the crack between them
        paper.PaintLight([(850, 90, 30), (790, 260, 25), (725, 420, 22), (690, 520, 26)], Lit with { Seed = 3 }); // a pick
        paper.PaintLight([(410, 300, 2), (490, 404, 24), (610, 470, 42), (720, 494, 50), (830, 490, 40), (940, 454, 22), (1030, 384, 2)], Wet);
        return paper;

        void Hewn(float x, float y, float wide) // its front, its top and the side in the light
        {
            float end = x + wide, lift = .05f * wide;
            (float, float)[] edges = [(x - .05f, y), (x + 1.55f, y - 1.25f), (end + 1.55f, y - lift - 1.15f), (end + 1.85f, 7), (x + .35f, 7)];
            Face(edges, (x, y), (end, y), 1.6f, 0);
            Face([(x, y), (end - 1.3f, y - .85f * lift), (end - .9f, y + .5f), (end + .1f, y + .8f), (end + .4f, 7), (x + .4f, 7)],
                (x - 1, 3.4f), (end + 1, 5), .6f, 1);
            // A corner broke off.
            Face([(end - 1.3f, y - .85f * lift), (end, y - lift), (end + .1f, y + .8f), (end - .9f, y + .5f)], (end, y + 1), (end - 1, y), .3f, .5f);
            Face([(end, y - lift), (end + 1.5f, y - lift - 1.1f), (end + 1.8f, 7), (end + .4f, 7)], (end, 8), (end + 1.2f, 3.5f), .12f, .7f);
            Face([(x, y), (x + 1.6f, y - 1.2f), (end + 1.5f, y - lift - 1.1f), (end, y - lift)], (x - 1, y), (x + 6, y - 1), .22f, .7f);
        }

        // The pull over a face begins at wet, and has run out at dry.
        void Face((float X, float Y)[] corners, (float X, float Y) wet, (float X, float Y) dry, float wash, float full) =>
            AxeCut.Pull(paper.Canvas, RoughPolygon.Create([.. corners.Select(In)], 1.1f * Buried.PixelsPerUnit, .25f, .05f, random),
                In(wet), In(dry), wash, full, random.Range(0f, 9));

        static Vector2 In((float X, float Y) place) => Buried.PixelsPerUnit * new Vector2(place.X, place.Y);
    }
}
