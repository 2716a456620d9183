/*
 * Builds four pictures, and the list at the top of the class is the only way in to the functions
 * that paint them. Each takes its canvas from Buried.Paper, lays strokes on it and returns it.
 * What lies farther off is painted first, so the order of the calls is the depth of the picture.
 * Cart and Chain leave their repeated shapes to Wheel and Link. The presets of light come from
 * LightStroke, and a stroke that needs other values takes a copy through "with", which leaves the
 * preset as it was.
 */
using static Vorlane.Painter.LightStroke;

namespace Vorlane.Painter;

/// <summary>Paints what lies buried in the rock below roads, forges and mountains: a cart, a boat, a chain and the bones of a fish.</summary>
static class Wrecks
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("sunk-cart", Cart), new("sunk-boat", Boat), new("sunk-chain", Chain), new("sunk-fish", Fish)];

    /// <summary>A cart that has sunk into the road.</summary>
    static WorldCanvas Cart()
    {
        var paper = Buried.Paper();
        Wheel(paper, new(460, 200), 250, Shaded);
        paper.PaintLight([(-1000, 240, 20), (-600, 290, 26), (-100, 340, 30), (400, 420, 34), (760, 480, 30)], Shaded); // shafts
        for (int i = 0; i < 3; i++)
            paper.PaintLight([(50 * i - 420, 360 + 44 * i, 22), (100 + 40 * i, 410 + 40 * i, 30), (700 - 30 * i, 480 + 26 * i, 20)],
                Lit with { Seed = i });
        // The nearer wheel comes last, to stand before the shafts and boards; it is also the
        // larger one, 300 against 250.
        Wheel(paper, new(-120, 220), 300, Wet);
        return paper;
    }

    /// <summary>
    /// Spokes go first, then the rim over their outer ends, then the hub over their inner ones. All
    /// x distances are cut to .9, so the wheel is seen a little from the side.
    /// </summary>
    static void Wheel(WorldCanvas paper, Vector2 hub, float radius, LightStroke gleam)
    {
        const int spokes = 11;
        for (int i = 0; i < spokes; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / spokes + .2f);
            // Spoke 4 is left out as a broken one, which leaves a gap at about 2.5 radians. The
            // others end at .95 of the radius, within the band of the rim: for 250 that is 237,
            // and the rim begins at 216.
            if (i != 4) paper.PaintLight([At(.1f, 20), At(.5f, 14), At(.95f, 20)], gleam with { Seed = i });

            Dab At(float part, float half) => (hub.X + .9f * radius * part * cos, hub.Y + radius * part * sin, half);
        }
        var rim = new Dab[14];
        for (int i = 0; i < rim.Length; i++)
        {
            // Dividing by one less than the number of dabs brings the last one back to the first,
            // which closes the ring.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (rim.Length - 1) - 2);
            rim[i] = (hub.X + .9f * radius * cos, hub.Y + radius * sin, 34);
        }
        paper.PaintLight(rim, gleam);
        paper.PaintLight([(hub.X - 30, hub.Y - 10, 40), (hub.X + 30, hub.Y + 10, 50)], gleam with { Turned = .2f });
    }

    /// <summary>A boat, with its ribs between the two sides.</summary>
    static WorldCanvas Boat()
    {
        var paper = Buried.Paper();
        paper.PaintLight([(-860, 500, 6), (-640, 400, 30), (-200, 330, 40), (300, 330, 40), (700, 410, 30), (960, 530, 8)], Shaded with { Seed = 9 });
        for (float x = -520; x < 600; x += 260) paper.PaintLight([(x, 380, 20), (x + 40, 300, 26), (x + 80, 200, 20)], Lit with { Seed = x });
        // Counts down so that the top plank is painted last and laps over those below. They lie 90
        // apart but are up to 120 thick, so no gap shows between them. Each lower one is shorter:
        // plank 0 runs from -960 to 1010, plank 2 from -780 to 830.
        for (int plank = 2; plank >= 0; plank--)
        {
            float shorter = 90 * plank, y = -90 * plank;
            paper.PaintLight([(shorter - 960, 480 + y, 10), (.7f * shorter - 700, 330 + y, 50), (-200, 230 + y, 60), (300, 230 + y, 60),
                (760 - .7f * shorter, 340 + y, 50), (1010 - shorter, 520 + y, 8)], Wet with { Seed = plank + 20, Turned = -.15f * plank });
        }
        return paper;
    }

    /// <summary>Links of a huge chain.</summary>
    static WorldCanvas Chain()
    {
        var paper = Buried.Paper();
        Link(paper, -640, 350, .12f);
        Link(paper, 140, 350, -.16f);
        // Begins inside the opening of the first link and ends inside that of the second, so it
        // seems to join them.
        paper.PaintLight([(-470, 390, 44), (-250, 400, 62), (-20, 372, 44)], Wet with { Seed = 3 }); // these are seen from their edge
        paper.PaintLight([(330, 330, 44), (540, 350, 62), (740, 270, 60), (880, 60, 50)], Wet with { Seed = 4 }); // rock has closed over the rest
        return paper;
    }

    /// <summary>Paints a link that is longer than high. <paramref name="turned"/> is in radians.</summary>
    static void Link(WorldCanvas paper, float x, float y, float turned)
    {
        var line = new Dab[17];
        var (sin, cos) = MathF.SinCos(turned);
        for (int i = 0; i < line.Length; i++)
        {
            var (up, along) = MathF.SinCos(i * MathF.Tau / (line.Length - 1) - 2);
            // The root pushes points out towards the ends, which makes the long sides flatter than
            // those of an ellipse: a cosine of .25 gives 155, not 78. It is taken of the absolute
            // value, as a negative one would give NaN, and the sign is put back.
            var at = new Vector2(310 * MathF.Sign(along) * MathF.Sqrt(MathF.Abs(along)), 140 * up);
            line[i] = (x + at.X * cos - at.Y * sin, y + at.X * sin + at.Y * cos, 46 + 6 * along);
        }
        paper.PaintLight(line, Wet with { Seed = x });
    }

    /// <summary>The bones of a great fish.</summary>
    static WorldCanvas Fish()
    {
        var paper = Buried.Paper();
        for (int i = 0; i < 11; i++)
        {
            // Ribs shrink towards the tail: reach falls from 190 at x = 150 to 50 at x = -850.
            float x = 150 - 100 * i, y = 330 - 6 * i, reach = 190 - 14 * i;
            paper.PaintLight([(x, y, 22), (x - 70, y + .6f * reach, 20), (x - 150, y + reach, 3)], Lit with { Seed = i });
            paper.PaintLight([(x, y, 22), (x - 60, y - .7f * reach, 22), (x - 160, y - 1.2f * reach, 3)], Wet with { Seed = i + 30 });
        }
        // The spine follows the roots of the ribs, so it is pulled after them.
        paper.PaintLight([(260, 330, 50), (-100, 330, 40), (-600, 290, 28), (-1000, 250, 6)], Wet);
        paper.PaintLight([(300, 220, 60), (560, 140, 60), (860, 150, 34), (1010, 210, 4)], Shaded with { Seed = 2 }); // jaw
        // The skull goes over the front end of the spine and the back end of the jaw, and hides
        // where they start.
        paper.Fill([(110, 350), (150, 440), (230, 500), (360, 530), (540, 515), (760, 430), (960, 390), (1010, 330), (900, 300), (700, 290),
            (520, 250), (400, 200), (300, 170), (250, 220), (150, 270)], Wet with { Open = true }, new(1, -.2f));
        paper.PaintLight([(250, 262, 12), (310, 240, 36), (380, 200, 20)], Wet with { Seed = 5, Open = true }); // the joint of the jaw
        paper.PaintLight([(430, 420, 30), (490, 430, 46), (540, 410, 20)], Dark);
        // The step uses the size that the body has just set, so a root, 44 * size wide, fills the
        // way to the next tooth. The size must stay above zero, or the loop would not end.
        for (float x = 600, size; x < 970; x += 44 * size) // teeth
        {
            size = .6f + .9f * Noise.At(.05f * x, 7);
            // Rises with the lower edge of the skull and stays a little inside it, so that no
            // tooth hangs free: at x = 700 the root is at 305 and the edge at 290.
            float root = 235 + .1f * x;
            paper.PaintLight([(x, root, 22 * size), (x + 8, root - 62 * size, 15 * size), (x - 14, root - 125 * size, 1)],
                Lit with { Seed = x, Open = true });
        }
        return paper;
    }
}
