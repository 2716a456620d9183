/*
 * Paints one picture, a sleeping face and two jars in layers of earth, on a canvas from
 * Buried.Paper. Face sets the order, from back to front: heaps of earth, the dark lines between
 * them, the sleeper, the jars, and last two strokes of earth over what was laid before. The
 * sleeper and the jars are drawn in coordinates of their own, which a Lying turns into places on
 * the paper, so each can be moved as a whole. Only the heaps draw from the dice.
 */
using static Vorlane.Painter.Gleam;

namespace Vorlane.Painter;

/// Earth that was heaped up for ages, layer upon layer, and who sleeps in it among the jars that were left to him; painted as all that is buried.
static class Shards
{
    public static readonly Painting[] All = [Buried.Sunk("buried-face", Face)];

    static PropCanvas Face()
    {
        var paper = Buried.Paper();
        var dice = new Dice(6);
        // From the top layer down, so that each laps over the one above it: they are 110 apart and
        // about 120 thick. All share one Dice, and each takes six draws, so a further draw in Heap
        // would change the layers after it.
        for (int layer = 0; layer < 5; layer++) Heap(paper, 500 - 110 * layer, dice);
        // These wait until all heaps are laid, as the next heap could cover a line. An end must
        // stay above 600, where the line has its next point, or the stroke would turn back on
        // itself; here the ends are 940, 850 and 760.
        for (int layer = 0; layer < 5; layer++) Part(paper, 462 - 108 * layer, 940 - 90 * (layer % 3));
        Sleeper(paper);
        Jar(paper, new(730, 400, .75f, -.45f));
        Jar(paper, new(-860, 380, .7f, .3f));
        foreach (var (x, y, reach) in (ReadOnlySpan<(float, float, float)>)[(420, 250, 420), (-1000, 230, 330)])
            Close(paper, x, y, reach);
        return paper;
    }

    /// He sleeps, and only half of his face has come out of the earth.
    static void Sleeper(PropCanvas paper)
    {
        // Most strokes come in pairs with x mirrored, dim on the left and bright on the right, so
        // the light falls from the right. A change to one side needs the same on the other.
        Pull(Dim with { Seed = 4 }, (-640, 60, 90), (-600, 260, 120), (-400, 440, 130), (-60, 500, 110)); // brow, and temples
        Pull(Bright with { Seed = 5 }, (640, 60, 90), (600, 260, 120), (400, 440, 130), (60, 500, 110));
        Pull(Dim with { Seed = 6 }, (-560, 130, 60), (-380, 130, 110), (-160, 60, 90)); // cheeks
        Pull(Bright with { Seed = 7 }, (560, 130, 60), (380, 130, 110), (160, 60, 90));
        Pull(Whole with { Turned = -.2f, Seed = 8 }, (-520, 280, 4), (-400, 310, 52), (-240, 300, 54), (-110, 240, 5)); // lids
        Pull(Whole with { Seed = 9 }, (520, 280, 4), (400, 310, 52), (240, 300, 54), (110, 240, 5));
        Pull(Dim with { Seed = 13 }, (-100, 130, 20), (-70, 190, 40), (-40, 150, 20));
        Pull(Bright with { Seed = 14 }, (100, 130, 20), (70, 190, 40), (40, 150, 20));
        // The nose covers the inner ends of the two short strokes before it, and the brows that
        // follow meet across its upper part.
        Pull(Whole with { Seed = 12 }, (0, 380, 40), (4, 300, 42), (6, 210, 62), (0, 150, 58), (0, 110, 20));
        Pull(Whole with { Turned = -.1f, Seed = 10 }, (-560, 350, 4), (-380, 420, 30), (-180, 420, 42), (-50, 400, 40), (10, 330, 4));
        Pull(Bright with { Seed = 11 }, (560, 350, 4), (380, 420, 30), (180, 420, 42), (60, 400, 40), (0, 330, 4));

        void Pull(Gleam gleam, params ReadOnlySpan<Dab> line)
        {
            var head = new Lying(-50, 56, .86f, 0);
            var dabs = new Dab[line.Length];
            for (int i = 0; i < dabs.Length; i++) dabs[i] = head.Dab(line[i].X, line[i].Y, line[i].Half);
            paper.Pull(dabs, gleam);
        }
    }

    /// One more layer, over what lies in those behind it.
    static void Close(PropCanvas paper, float x, float y, float reach) =>
        paper.Stroke([(x, y, 22), (x + .5f * reach, y + 8, 36), (x + reach, y - 4, 20)],
            new() { Ink = 1.2f, Cover = .95f, Rim = 0, Soft = .05f, Bristle = 7, Wobble = .1f, Part = .7f, Seed = x });

    /// Two pulls from the middle, each of which is torn where it runs out.
    static void Heap(PropCanvas paper, float y, Dice dice)
    {
        // Both pulls start 60 beyond the middle, on the other side, so they overlap there and
        // leave no seam. The bend changes sign from dab to dab, which makes the layer wavy.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            float bend = dice.Range(-16f, 16), end = dice.Range(860f, 1020);
            paper.Stroke([(-60 * side, y - bend, 60), (400 * side, y + bend, 64), (700 * side, y - bend, 58), (end * side, y, 40)], new()
                { Ink = dice.Range(1.2f, 1.7f), Cover = .9f, Rim = 0, Soft = .05f, Bristle = 7, Wobble = .1f, Part = .5f, Seed = y + side });
        }
    }

    /// A dark line between two layers.
    static void Part(PropCanvas paper, float y, float end) => paper.Pull([(-end, y, 2), (-600, y + 12, 9), (-300, y - 4, 5), (100, y + 8, 10),
        (500, y - 6, 6), (end, y + 8, 1)], Gone with { Seed = y });

    /// <summary>
    /// Sizes are measured from the middle of the jar, before it is laid down. The body is filled
    /// first, as the bands, the wave and the mouth lie on it.
    /// </summary>
    static void Jar(PropCanvas paper, Lying jar)
    {
        paper.Fill([jar.At(-70, 130), jar.At(-78, 100), jar.At(-150, 55), jar.At(-186, -15), jar.At(-150, -105), jar.At(-75, -168), jar.At(75, -168),
            jar.At(150, -105), jar.At(186, -15), jar.At(150, 55), jar.At(78, 100), jar.At(70, 130)], Whole with { Seed = jar.X }, jar.Aside);
        // The middle of each band hangs some 26 lower than its ends, as a ring does on a round
        // body seen from above.
        foreach (float up in (ReadOnlySpan<float>)[58, -44])
            paper.Pull([jar.Dab(-150, up, 2), jar.Dab(-80, up - 26, 12), jar.Dab(60, up - 28, 13), jar.Dab(150, up, 2)], Gone);
        var wave = new Dab[13]; // between these two lines
        for (int i = 0; i < wave.Length; i++)
        {
            // Runs from -1 to 1 over the 13 dabs, so the 6 must change with their number. Round is
            // about 1 in the middle and .1 at the sides, and bends the zigzag as the bands are
            // bent: its low points go from -17 at the side to -48 in the middle. With 1.01 the
            // root stays clear of zero at both ends.
            float part = i / 6f - 1, round = MathF.Sqrt(1.01f - part * part);
            wave[i] = jar.Dab(172 * part, (i % 2 == 0 ? -14 : 34) - 34 * round, 13);
        }
        paper.Pull(wave, Gone);
        // The mouth is built from back to front: the far lip curves up, the dark opening covers
        // its inner edge, and the near lip curves down over both the opening and the top of the
        // body.
        paper.Pull([jar.Dab(-76, 146, 16), jar.Dab(0, 168, 19), jar.Dab(76, 146, 16)], Lit with { Seed = jar.X }); // its mouth
        paper.Stroke([jar.Dab(-58, 146, 8), jar.Dab(0, 146, 20), jar.Dab(58, 146, 8)], new() { Ink = 3, Cover = 1, Rim = 0 });
        paper.Pull([jar.Dab(-82, 146, 18), jar.Dab(0, 120, 22), jar.Dab(82, 146, 18)], Lit with { Seed = jar.X + 1 });
    }
}
