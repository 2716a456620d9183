/*
 * Paints nine small pictures stroke by stroke and hands them to the writer. Paint walks through a
 * table of names and painting methods, gives each method a fresh canvas and saves it before the
 * next one starts, so no picture leaves a mark on another. The methods draw around (0, 0) with y
 * pointing up, and the third number of a dab is how far the brush reaches to either side. Later
 * strokes lie over earlier ones, so grounds come first and details last. The brushes are shared,
 * and a variant is made with a "with" copy, which leaves the shared one as it was.
 */
namespace Vorlane.Painter;

/// <summary>Paints the talismans, the soul of a sword, the disk that gathers souls, and the blossom of the skill tree.</summary>
static class TalismanImages
{
    static readonly Brush jade = new() { Ink = 1.7f, Pigment = "jade", Soft = .25f };
    static readonly Brush red = new() { Ink = 1.9f, Pigment = "red", Soft = .2f, Cover = .01f };
    static readonly Brush dark = new() { Ink = 2.1f, Cover = .01f, Soft = .12f, Rim = .4f };
    static readonly Brush line = new() { Ink = 1.7f, Dry = .3f, Soft = .3f };
    static readonly Brush clay = new() { Ink = .35f, Cover = 1, Contour = 2.2f, Rim = .7f, Soft = .06f, Wobble = .04f };

    /// <summary>Paints the images of the talismans, the soul, the disk and the blossom, and writes them to the game's content.</summary>
    public static void Paint(ImageWriter writer)
    {
        // The name becomes the path under talismans/, and the method beside it fills the canvas. A
        // new picture needs an entry here and a method that takes a WorldCanvas.
        foreach (var (name, paint) in new (string, Action<WorldCanvas>)[]
            { ("medicine", Medicine), ("beads", Beads), ("amulet", Amulet), ("taiji", Taiji), ("tassel", Tassel), ("gourd", Gourd),
                ("soul", Soul), ("disk", Disk), ("blossom", Blossom) })
        {
            // The blossom is picked out by its name, so renaming it in the table above without
            // changing this test would give it 150 like the others.
            var paper = new WorldCanvas(200, 100, 100, name == "blossom" ? 66 : 150); // the blossom is never shown larger than a coin
            paint(paper);
            writer.Save("talismans/" + name, paper.Canvas, paper.Size, paper.Foot);
        }
    }

    /// <summary>Returns the point at this distance from (x, y).</summary>
    static (float X, float Y) Around(float degrees, float distance, float x = 0, float y = 0)
    {
        // Degrees become radians here. With y pointing up, 0 is to the right, 90 is up and -90 is
        // down, so Around(90, 35) gives (0, 35).
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (x + cos * distance, y + sin * distance);
    }

    /// <summary>A medicine pot with a cloth over its mouth, and the herb that is in it.</summary>
    static void Medicine(WorldCanvas paper)
    {
        for (int i = 0; i < 5; i++)
        {
            // The leaves fan from 60 to 124 degrees in steps of 16, and every second one is 8
            // shorter: 52, 44, 52, 44, 52. The first ends near (30, 83).
            var (x, y) = Around(60 + i * 16, 52 - i % 2 * 8, 4, 38);
            paper.Stroke([(4, 34, 1.6f), ((x + 4) / 2 + 3, (y + 34) / 2, 5), (x, y, .8f)], jade with { Seed = i });
        }
        paper.Stroke([(-22, -34, 34), (0, -38, 42), (22, -34, 34)], clay);
        paper.Stroke([(-40, -50, 2), (-8, -60, 5), (30, -54, 2)], line with { Ink = .7f });
        paper.Stroke([(-27, 10, 7), (0, 14, 13), (27, 10, 7)], red);
        paper.Stroke([(-34, 0, 3), (-12, -3, 3.5f), (12, -3, 3.5f), (34, 0, 3)], dark);
        paper.Stroke([(30, 0, 2), (42, -16, 2), (38, -30, .8f)], red);
        // A blank label from y -22 to -48, laid over the clay. The red strokes of its sign follow,
        // because this one covers what is under it.
        paper.Stroke([(0, -22, 12), (0, -48, 12)], new Brush { Ink = 0, Cover = 1, FlatStart = true, FlatEnd = true, Contour = 1.2f });
        paper.Stroke([(-7, -30, 1.6f), (7, -29, 1.6f)], red);
        paper.Stroke([(0, -22, 1.8f), (0, -48, 1.4f)], red);
        paper.Stroke([(-6, -48, .8f), (0, -36, 1.6f), (7, -48, .6f)], red);
    }

    /// <summary>A rosary with one red bead and a tassel.</summary>
    static void Beads(WorldCanvas paper)
    {
        const int beads = 15;
        for (int i = 0; i < beads; i++)
        {
            // Bead 0 sits at the very bottom, at (0, -30), and the others follow 24 degrees apart.
            // Their centres are about 22.5 from each other, so beads of 10.5 nearly touch; more
            // beads would need a smaller size or a wider ring. The 360f keeps the division from
            // being cut to whole degrees for other counts.
            var (x, y) = Around(-90 + i * 360f / beads, 54, 0, 24);
            float size = i == 0 ? 13 : 10.5f;
            paper.Stroke([(x - 1, y, size), (x + 1, y, size)], (i == 0 ? red : dark) with { Seed = i, Wobble = .06f });
            paper.Lift([(x - size * .35f, y + size * .4f, size * .16f), (x, y + size * .5f, size * .1f)]);
        }
        // The knot starts at y -44, just under the red bead, whose lower edge is at -30 - 13 =
        // -43. Moving the ring means moving the knot and the threads with it.
        paper.Stroke([(0, -44, 4), (0, -54, 5)], dark);
        for (int i = -3; i <= 3; i++)
            paper.Stroke([(0, -54, 2), (i * 3.2f, -74, 2), (i * 4.6f, -96 + Math.Abs(i) * 2, .6f)], red with { Seed = i, Dry = .4f });
    }

    /// <summary>A strip of paper on which the word for fire is written.</summary>
    static void Amulet(WorldCanvas paper)
    {
        // The paper covers what is under it, so it has to come before the writing. It reaches 38
        // or 39 to either side, and the strokes of the word stay within that.
        paper.Stroke([(-8, 88, 38), (0, 0, 39), (6, -88, 38)],
            new Brush { Ink = .06f, Cover = 1, Contour = 1.6f, FlatStart = true, FlatEnd = true, Wobble = .03f, Soft = .04f });
        paper.Stroke([(-26, 70, 3), (6, 74, 4), (24, 68, 2)], red);
        paper.Stroke([(0, 72, 3), (-2, 56, 3)], red);
        paper.Stroke([(-4, -44, 12), (-18, -14, 13), (-4, 18, 8), (12, 48, 1)], red);
        paper.Stroke([(6, -44, 10), (22, -18, 10), (18, 8, 1)], red);
        paper.Stroke([(-26, -8, 1), (-28, -30, 5), (-14, -46, 5)], red);
        // Takes ink away again along the middle of the flame, so it can only follow the red
        // strokes it lightens.
        paper.Lift([(2, -40, 5), (-4, -22, 5), (2, -4, .8f)]);
        paper.Stroke([(-22, -62, 2), (0, -66, 4), (24, -62, 1.5f)], red);
        paper.Stroke([(-16, -76, 3), (20, -74, 2)], red with { Dry = .6f });
    }

    /// <summary>Yin and yang, each with a dot of the other, in a circle of eight marks.</summary>
    static void Taiji(WorldCanvas paper)
    {
        paper.Stroke([(-1, 0, 74), (1, 0, 74)], new Brush { Ink = .02f, Cover = 1, Soft = .05f, Contour = 1.2f, Wobble = .02f });
        paper.Stroke([(.5f, 34, 33), (-.5f, 34, 33)], dark with { Wobble = .03f });
        // Nine dabs in steps of 22.5 degrees run from the top (90) over the left side to the
        // bottom (270) and form the dark half. At 180 degrees it reaches 35 + 34 = 69, which stays
        // inside the pale ground of 74.
        var half = new Dab[9];
        for (int i = 0; i < 9; i++)
        {
            var (x, y) = Around(90 + i * 22.5f, 35);
            // The two ends are narrower, 30 instead of 34, because they run into the round heads
            // at the top and the bottom.
            half[i] = (x, y, i is 0 or 8 ? 30 : 34);
        }
        paper.Stroke(half, dark with { Wobble = .03f });
        // The light head covers the lower end of the dark half, which gives the border its S.
        // Painted before the half, it would disappear under it.
        paper.Stroke([(.5f, -34, 34), (-.5f, -34, 34)], new Brush { Ink = .02f, Cover = 1, Soft = .05f, Wobble = .03f });
        paper.Stroke([(.5f, 34, 33), (-.5f, 34, 33)], dark with { Wobble = .03f });
        // The dots come after both heads, each at the centre of its own: a light one lifted out of
        // the dark, a red one set on the light.
        paper.Lift([(-.5f, 34, 9), (.5f, 34, 9)]);
        paper.Stroke([(-.5f, -34, 9), (.5f, -34, 9)], red);
        for (int i = 0; i < 8; i++)
        {
            var (x, y) = Around(i * 45, 88);
            // The direction at a right angle to the spoke, so that each mark lies across it. For i
            // = 0 the mark runs from (88, -13) to (88, 13).
            var (sideX, sideY) = Around(i * 45 + 90, 13);
            paper.Stroke([(x - sideX, y - sideY, 2.4f), (x + sideX, y + sideY, 2.2f)], (i % 2 == 0 ? jade : line) with { Seed = i });
        }
    }

    /// <summary>A ring of jade on a cord, with a long green tassel.</summary>
    static void Tassel(WorldCanvas paper)
    {
        paper.Stroke([(0, 98, 1.6f), (-3, 80, 2), (0, 66, 2)], red);
        // Twelve steps of 30 degrees make a full turn, and the thirteenth dab falls on the first
        // one, which closes the ring. With a radius of 22 and a brush of 9 the hole is 13 wide to
        // each side.
        var ring = new Dab[13];
        for (int i = 0; i < 13; i++)
        {
            var (x, y) = Around(90 + i * 30, 22, 0, 42);
            ring[i] = (x, y, 9);
        }
        paper.Stroke(ring, jade with { Ink = 1.1f, Rim = 1, Soft = .1f });
        paper.Stroke([(-10, 8, 5), (0, 13, 7), (10, 8, 5)], red);
        paper.Stroke([(-7, 0, 4), (7, 0, 4)], red);
        // Eleven threads that spread towards their ends. The sine shifts the tips a little, so
        // that they are not evenly spaced, and the outer ones are shorter: the middle thread ends
        // at y -97, the fifth at -82.
        for (int i = -5; i <= 5; i++)
            paper.Stroke([(i * .8f, -4, 3), (i * 2.6f, -44, 3.4f), (i * 3.6f + MathF.Sin(i * 2) * 3, -97 + Math.Abs(i) * 3, .7f)],
                jade with { Seed = i, Dry = .5f, Ink = 1.5f });
        paper.Stroke([(-8, -10, 2.4f), (8, -10, 2.4f)], dark);
    }

    /// <summary>
    /// Two round bellies that meet at y -2: the lower one reaches up to -46 + 44, the upper one
    /// down to 24 - 26. The red cord is tied just below, after both, so it lies over the waist.
    /// </summary>
    static void Gourd(WorldCanvas paper)
    {
        paper.Stroke([(-3, -46, 44), (3, -46, 44)], clay with { Ink = .55f });
        paper.Stroke([(-2, 24, 26), (2, 24, 26)], clay with { Ink = .55f });
        paper.Stroke([(-30, -60, 3), (-10, -78, 6), (24, -72, 3)], line with { Ink = .6f });
        paper.Lift([(-22, -26, 3), (-27, -44, 5), (-22, -60, 2)]);
        paper.Stroke([(-20, -8, 4), (0, -12, 5), (20, -8, 4)], red);
        paper.Stroke([(18, -8, 2.4f), (40, 2, 2.4f), (46, -20, 2), (34, -34, .8f)], red);
        paper.Stroke([(18, -10, 2), (30, -30, 2.2f), (28, -52, .8f)], red);
        paper.Stroke([(0, 50, 7), (1, 62, 6)], dark);
        paper.Stroke([(1, 62, 3), (8, 78, 2.4f), (22, 86, .8f)], line);
    }

    /// <summary>A flame in the shape of a blade.</summary>
    static void Soul(WorldCanvas paper)
    {
        paper.Stroke([(0, -40, 44), (-6, 0, 46), (2, 40, 24), (6, 88, 4)], jade with { Ink = .3f, Soft = .9f, Rim = .5f, Wobble = .2f, Bristle = 1 });
        // A narrower, darker flame inside the pale one, which therefore has to be there first.
        paper.Stroke([(0, -52, 26), (-8, -14, 30), (4, 26, 17), (2, 74, 1)], jade with { Ink = 1.3f, Rim = .7f });
        paper.Stroke([(-34, -40, 3), (-44, -4, 5), (-26, 30, .8f)], jade with { Seed = 3, Dry = .5f });
        paper.Stroke([(32, -46, 3), (40, -16, 4), (28, 10, .8f)], jade with { Seed = 4, Dry = .5f });
        paper.Lift([(0, -52, 3), (0, -10, 4.5f), (1, 36, .8f)], .4f);
        paper.Lift([(-11, -34, 1.5f), (11, -34, 1.5f)], .4f);
    }

    /// <summary>
    /// A pale disk of 92 with six drops around a red middle, the first pointing up. The drops reach
    /// from 26 - 7 = 19 to 66 + 17 = 83, which leaves a pale ring around the middle and a pale rim
    /// outside.
    /// </summary>
    static void Disk(WorldCanvas paper)
    {
        paper.Stroke([(-1, 0, 92), (1, 0, 92)], new Brush { Ink = .03f, Cover = 1, Soft = .05f, Contour = 1.6f, Wobble = .03f });
        for (int i = 0; i < 6; i++)
        {
            var (x, y) = Around(90 + i * 60, 66);
            var (innerX, innerY) = Around(90 + i * 60, 26);
            paper.Stroke([(innerX, innerY, 7), (x, y, 17)], jade with { Ink = 1.6f, Seed = i });
        }
        paper.Stroke([(-1, 0, 11), (1, 0, 11)], red);
    }

    /// <summary>
    /// Five petals 72 degrees apart, the first pointing up. Their outer dabs are about 54 from each
    /// other but 62 wide, so neighbours overlap and the flower has no gaps.
    /// </summary>
    static void Blossom(WorldCanvas paper)
    {
        for (int i = 0; i < 5; i++)
        {
            var (x, y) = Around(90 + i * 72, 46);
            var (innerX, innerY) = Around(90 + i * 72, 20);
            paper.Stroke([(innerX, innerY, 16), (x, y, 31)], red with { Ink = 1, InkEnd = 1.9f, Rim = .7f, Wobble = .1f, Seed = i });
        }
        for (int i = 0; i < 7; i++)
        {
            // Seven threads in whole steps of 51 degrees; they end at 306, so the last gap is 54
            // instead of 51. They are lifted out of the petals, which is why they come last.
            var (x, y) = Around(i * 51, 26);
            paper.Lift([(0, 0, 1.6f), (x, y, 1.4f)], .2f);
            paper.Lift([(x - 1, y, 4), (x + 1, y, 4)], .2f);
        }
    }
}
