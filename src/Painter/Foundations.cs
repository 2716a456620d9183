using static Vorlane.Painter.Gleam;

namespace Vorlane.Painter;

/// What people have left in the rock below their courts, streets and quarries; drawn as all that is Buried.
static class Foundations
{
    public static readonly Painting[] All = [new("buried-arch", Arch), new("buried-block", Block), new("buried-lion", Lion),
        new("sunk-bell", Bell)];

    /// It looked down on all who were judged in the court.
    static PropCanvas Lion()
    {
        var paper = Buried.Paper();
        for (int ring = 0; ring < 2; ring++) // the outer curls are behind
            for (int i = 0; i < 15 - 2 * ring; i++)
            {
                float turn = (i - (14 - 2 * ring) / 2f) * (.27f + .03f * ring), away = 1 - .2f * ring;
                Curl(620 * away * MathF.Sin(turn), 130 + 400 * away * MathF.Cos(turn), 84 - 6 * ring, i + 20 * ring);
            }
        for (int side = -1; side <= 1; side += 2)
        {
            var lit = Whole with { Turned = .2f * side };
            Half(lit, (360, 100, 70), (380, 250, 90), (280, 390, 86), (60, 440, 76)); // temple
            Half(lit, (330, 110, 60), (270, 200, 90), (160, 216, 76), (60, 180, 40)); // cheek
            Half(Whole, (170, 346, 60), (206, 348, 62)); // eye
            Half(Gone, (158, 338, 21), (172, 340, 21));
            Half(lit, (30, 366, 8), (110, 416, 42), (240, 430, 52), (360, 460, 38), (420, 535, 3)); // brow
            Half(lit, (60, 246, 34), (136, 238, 56), (180, 170, 24)); // muzzle
            Half(lit, (10, 146, 20), (110, 134, 38), (230, 106, 28), (310, 150, 3)); // lip
            Half(Lit, (150, 116, 26), (158, 60, 17), (152, -20, 2)); // fang

            void Half(Gleam gleam, params ReadOnlySpan<Dab> line)
            {
                var dabs = new Dab[line.Length];
                for (int i = 0; i < dabs.Length; i++) dabs[i] = (side * line[i].X, line[i].Y, line[i].Half);
                paper.Pull(dabs, gleam with { Seed = side + line[0].X });
            }
        }
        paper.Pull([(0, 410, 42), (0, 360, 46), (0, 312, 100), (0, 276, 94), (0, 240, 30)], Whole with { Seed = 3 });
        return paper;

        void Curl(float x, float y, float size, int seed)
        {
            paper.Pull([(x - 4, y, size), (x + 4, y, size)], Whole with { Turned = x > 0 ? .25f : 0, Seed = seed });
            var line = new Dab[9];
            for (int i = 0; i < line.Length; i++)
            {
                float away = size * (.74f - .085f * i), turn = .85f * i * MathF.Sign(x + 1);
                line[i] = (x + away * MathF.Cos(turn), y + away * MathF.Sin(turn), 9 - .6f * i);
            }
            paper.Pull(line, Gone);
        }
    }

    /// It was too heavy for its beam, and then for the court.
    static PropCanvas Bell()
    {
        var paper = Buried.Paper();
        var bell = new Lying(-40, 300, 1.4f, 1.25f);
        paper.Pull([bell.Dab(-40, 196, 24), bell.Dab(-32, 244, 25), bell.Dab(32, 244, 25), bell.Dab(40, 196, 24)], Wet with { Seed = 1 });
        paper.Fill([bell.At(-60, 212), bell.At(-112, 184), bell.At(-128, 110), bell.At(-134, 0), bell.At(-146, -110), bell.At(-170, -206),
            bell.At(0, -240), bell.At(170, -206), bell.At(146, -110), bell.At(134, 0), bell.At(128, 110), bell.At(112, 184), bell.At(60, 212)],
            Whole with { Seed = 2 }, bell.Up);
        foreach (float up in (ReadOnlySpan<float>)[132, -118, -146]) // bands
            paper.Pull([bell.Dab(-140, up + 16, 3), bell.Dab(-70, up - 8, 8), bell.Dab(70, up - 8, 8), bell.Dab(140, up + 16, 3)], Gone);
        foreach (float aside in (ReadOnlySpan<float>)[-84, -8, 14, 92])
            paper.Pull([bell.Dab(.86f * aside, 120, 5), bell.Dab(aside, 0, 8), bell.Dab(1.1f * aside, -120, 5)], Gone);
        paper.Stroke([bell.Dab(-136, -212, 16), bell.Dab(0, -212, 46), bell.Dab(136, -212, 16)], new() { Ink = 3, Cover = 1, Rim = 0 });
        var rim = new Dab[17];
        for (int i = 0; i < rim.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (rim.Length - 1) + 1);
            rim[i] = bell.Dab(172 * cos, 50 * sin - 212, 18);
        }
        paper.Pull(rim, Wet with { Seed = 3 });
        return paper;
    }

    /// The street leads over an old canal.
    static PropCanvas Arch()
    {
        var paper = Buried.Paper();
        var dice = new Dice(4);
        const float most = 1.05f, gap = .006f;
        float each;
        for (float turn = -most; turn < most; turn += each)
        {
            each = dice.Range(.12f, .22f);
            float inner = dice.Range(7.9f, 8.1f), outer = dice.Range(9.5f, 10.1f), to = turn + each - gap;
            var corners = new[] { At(turn + gap, outer), At(to, outer), At(to, inner), At(turn + gap, inner) };
            Lay(paper, new(corners, dice.Range(.15f, .5f), .9f, -turn, .04f), dice);
        }
        for (int i = 0; i < 4; i++) // its lanterns shine on the water
            paper.Pull([(-330 + 60 * i, 190 - 44 * i, 1), (-60 + 50 * i, 200 - 44 * i, 9), (260 - 50 * i, 188 - 44 * i, 1)], Lit with { Seed = i });
        return paper;

        static (float, float) At(float turn, float away) => (10.4f + away * MathF.Sin(turn), 10.2f - away * MathF.Cos(turn));
    }

    /// Rock from which people have taken block after block. For the next one the holes were drilled, and then nobody came any more.
    static PropCanvas Block()
    {
        var paper = Buried.Paper();
        Step(paper, 300, 1010, 190, 3);
        Step(paper, -170, 300, 310, 2);
        Step(paper, -1010, -170, 440, 1);
        for (int i = 0; i < 7; i++)
        {
            float x = -860 + 104 * i, y = 476 + 4 * (i % 2);
            paper.Stroke([(x - 15, y - 14, 13), (x + 13, y + 16, 10)], new() { Ink = 3, Rim = 0, Wobble = .2f, Seed = i });
        }
        paper.Stroke([(-560, 490, 3), (-545, 436, 10), (-585, 340, 8), (-550, 250, 9), (-590, 90, 2)],
            new() { Ink = 3, Rim = 0, Wobble = .5f, Bristle = 4 }); // and along this it has begun to
        paper.Pull([(690, 90, 28), (630, 260, 22), (565, 420, 20), (520, 528, 26)], new(1.4f, .9f, .2f, 3)); // a pick
        paper.Pull([(240, 330, 2), (330, 424, 22), (450, 482, 40), (550, 506, 46), (660, 508, 38), (780, 480, 22), (880, 420, 2)],
            new(1.5f, .5f, .15f, 5));
        return paper;
    }

    /// Its front is black below the edge, its top lies in the light.
    static void Step(PropCanvas paper, float left, float right, float top, uint seed)
    {
        Cut(paper, [(left, top), (right, top - 8), (right + 10, -40), (left, -40)], .2f, 1.1f, .45f, seed);
        Cut(paper, [(left + 50, top + 76), (right + 60, top + 70), (right, top - 8), (left, top)], .08f, .35f, .3f, seed + 9);
    }

    /// The brush is put down at the edge between the first two corners. reach: over which part of the way to the others it runs dry.
    static void Cut(PropCanvas paper, (float, float)[] corners, float wash, float full, float reach, uint seed)
    {
        var at = paper.ToPixels(corners);
        Vector2 wet = (at[0] + at[1]) / 2, way = reach * ((at[2] + at[3]) / 2 - wet), aslant = new(.4f * way.Y, 0);
        AxeCut.Pull(paper.Canvas, Chipped.Outline(at, 18, .25f, .035f, new(31 * seed)), wet, wet + way + aslant, wash, full, seed);
    }

    static void Lay(PropCanvas paper, RockFace stone, Dice dice) => stone.Paint(paper.Canvas, Buried.PixelsPerUnit, dice);
}
