/*
 * Paints in two ways. The stair and the tripod are strokes and washes laid on a flat WorldCanvas
 * from back to front; the square censer is a distance function that PaintModel renders, and the
 * model it returns then takes brush lines at points in space. The helpers draw on the canvas they
 * are given, so their place among the calls decides what they cover.
 */
using static Vorlane.Painter.DistanceFunctions;

namespace Vorlane.Painter;

/// <summary>Paints stairs and bronze censers above the clouds.</summary>
static class Heaven
{
    static readonly Brush Line = new() { Ink = 1.6f, Dry = .3f, Wobble = .2f };
    static readonly Brush Sunk = new() { Ink = 3, Cover = 1, Rim = 0, Dry = .3f, Bristle = 7, Soft = .04f, FlatStart = true, FlatEnd = true };
    static readonly Brush Raised = new() { Ink = .06f, Cover = 1, Rim = 0, Dry = .4f, Bristle = 4 };
    static readonly Brush Bare = new() { Ink = .05f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .05f, Bristle = 5 };
    static readonly BrushLoad Wet = new(1.15f, .8f, Ink: 1.4f);

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("stair", Stair), new("tripod", Tripod), new("cauldron", Cauldron)];

    /// <summary>One slab of a stair that builds itself.</summary>
    static WorldCanvas Stair()
    {
        var paper = new WorldCanvas(280, 16, 150, 64);
        var rock = new Brush { Ink = .5f, Cover = 1, Rim = .3f, Soft = .02f, Wobble = .04f, Bristle = 5 };
        paper.Fill([(-112, -36), (116, -36), (92, -62), (40, -74), (-8, -104), (-44, -84), (-96, -70)], rock);
        // Shares its left outline with the polygon before it and turns inwards at (-20, -60),
        // which darkens one side of the rock. The two have to be changed together.
        paper.Fill([(-112, -36), (30, -36), (-20, -60), (-8, -104), (-44, -84), (-96, -70)], rock with { Ink = 2, InkEnd = 1.1f, Dry = .6f });
        Mechanisms.Floor(paper, 136, 4);
        paper.Stroke([(40, 13, 1), (28, -10, 3), (33, -38, 4)], Line);
        return paper;
    }

    /// <summary>
    /// A bronze censer: a dark belly on three short legs, and thick ears that lean outwards. Nobody has lit it for a long time.
    /// </summary>
    static WorldCanvas Tripod()
    {
        var paper = new WorldCanvas(600, 680, 20, 60);
        // The far leg: the belly covers its top, while the other two are painted after the belly
        // and stand before it.
        PaintLeg(paper, 20, 10, 44);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) PaintEar(paper, side);
        paper.Stroke([(0, 510, 238), (0, 430, 240), (0, 370, 196), (0, 326, 130)], Bare with { FlatStart = true });
        paper.Sweep([(-160, 540, 130), (-140, 390, 130), (-20, 300, 126), (130, 330, 110), (200, 460, 70)], Wet with { EndCoverage = .34f });
        paper.Sweep([(-210, 486, 60), (0, 464, 60), (230, 490, 30)], Wet with { StartCoverage = .9f, EndCoverage = .1f, Seed = 2 });
        PaintLeg(paper, -136, -36, 56);
        PaintLeg(paper, 142, 34, 52);
        paper.Stroke([(-258, 526, 20), (0, 512, 27), (258, 526, 20)], Bare);
        paper.Sweep([(-264, 518, 17), (0, 496, 20), (264, 518, 8)], Wet with { EndCoverage = .5f, Seed = 3 });
        return paper;
    }

    /// <summary>
    /// aside is how far the leg bends sideways, and its sign gives the direction. The half width
    /// shrinks to .56 of half and grows again for the foot: x = 142, aside = 34 and half = 52 end
    /// near x = 186 with about 45.
    /// </summary>
    static void PaintLeg(WorldCanvas paper, float x, float aside, float half)
    {
        Dab[] leg = [(x, 310, half), (x + aside * .6f, 200, half * .76f), (x + aside, 90, half * .56f), (x + aside * 1.3f, 2, half * .86f)];
        paper.Stroke(leg, Bare with { FlatEnd = true });
        // The wash follows the same path, moved left by a fifth of half, so that a strip of the
        // pale stroke stays uncovered on the right.
        paper.Sweep([.. leg.Select(dab => (dab.X - half * .2f, dab.Y, dab.Half))], Wet with { SideBias = .3f, Seed = x });
    }

    static void PaintEar(WorldCanvas paper, int side)
    {
        Dab[] ear = [(side * 126, 500, 33), (side * 150, 602, 31), (side * 164, 630, 32), (side * 250, 608, 34), (side * 242, 576, 30),
            (side * 210, 500, 29)];
        paper.Stroke(ear, Bare);
        // The shift is not multiplied by side, so both ears stay pale above and on the right,
        // although their shapes are mirrored.
        paper.Sweep([.. ear.Select(static dab => (dab.X - 9, dab.Y - 8, dab.Half))], Wet with { Seed = side });
    }

    /// <summary>A square bronze censer on four legs, with the face of a beast that has no lower jaw and glares at what is offered.</summary>
    static WorldCanvas Cauldron()
    {
        var paper = new WorldCanvas(760, 680, 20, 60);
        var bronze = paper.PaintModel(static p =>
        {
            // Taking x and z as positive lets one leg stand for four, and one ring for two.
            var corner = new Vector3(Math.Abs(p.X), p.Y, Math.Abs(p.Z));
            // A torus at |x| = 1.9 with radius .75 and a tube of .27. The factor .8 stretches it
            // upwards, to about 5 + 1.02 / .8 = 6.3, and the Max further down cuts away what lies
            // below 4.7.
            float ring = new Vector2(new Vector2(p.Z, (p.Y - 5) * .8f).Length() - .75f, corner.X - 1.9f).Length() - .27f;
            float body = Union(Box(p, new(0, 3.3f, 0), new(2.15f, 1.35f, 1.5f)) - .08f, Box(p, new(0, 4.7f, 0), new(2.35f, .18f, 1.7f)));
            return Union(body, Math.Max(ring, 4.7f - p.Y), Capsule(corner, new(1.7f, 2.1f, 1.1f), .52f, new(1.85f, .9f, 1.2f), .34f),
                Math.Max(Capsule(corner, new(1.85f, .9f, 1.2f), .34f, new(1.95f, 0, 1.3f), .5f), -p.Y));
        }, .5f);
        // The front of the body: its half depth 1.5 plus the .08 subtracted from the distance. If
        // the box changes, this has to follow, or the lines leave the surface.
        const float front = 1.58f;
        bronze.Line(paper.Canvas, [(-2.05f, 3.25f, front, 69), (2.05f, 3.25f, front, 69)], Sunk);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Draw(Raised, (.24f, 3.3f, 3), (.7f, 3.66f, 10), (1.5f, 3.85f, 12), (1.88f, 4.1f, 9), (1.6f, 4.32f, 7), (1.15f, 4.2f, 3)); // brow and horn
            Draw(Raised, (.42f, 3.1f, 2), (.95f, 3.26f, 11), (1.3f, 3.36f, 9), (1.75f, 3.56f, 1)); // eye
            Draw(Line with { Ink = 3, Dry = 0 }, (1, 3.36f, 6), (1.04f, 3.24f, 5));
            Draw(Raised, (.02f, 3.5f, 4), (.06f, 3, 7), (.12f, 2.75f, 8), (.42f, 2.6f, 5)); // nose
            Draw(Raised, (.6f, 2.72f, 3), (1.2f, 2.76f, 8), (1.7f, 2.9f, 9), (1.95f, 2.6f, 8), (1.8f, 2.2f, 2)); // the jaw and its teeth
            Draw(Raised, (.82f, 2.7f, 8), (.86f, 2.45f, 6), (.8f, 2.16f, 1));
            Draw(Raised, (1.3f, 2.74f, 7), (1.34f, 2.5f, 5), (1.28f, 2.28f, 1));

            // Mirrors x by side and puts the points on the front plane. The seed is the first x
            // times side, so the two halves of the face get different seeds. line must hold at
            // least one point, because line[0] is read.
            void Draw(Brush brush, params ReadOnlySpan<(float X, float Y, float Half)> line)
            {
                var points = new (float, float, float, float)[line.Length];
                for (int i = 0; i < points.Length; i++) points[i] = (side * line[i].X, line[i].Y, front, line[i].Half);
                bronze.Line(paper.Canvas, points, brush with { Seed = line[0].X * side });
            }
        }
        return paper;
    }
}
