/*
 * Paints one picture, a stone head on its back, from lists of corners in the head's own upright
 * units, which an Aslant brings onto the paper. Paint sets down the rough rocks, and PaintFeatures
 * then clears the face on top of them, shades it in flats and ends with the outline. That order
 * matters, since the bare face covers what was painted before it.
 */
namespace Vorlane.Painter;

/// A giant who fell on his back: a rock with a face, which is its crest however deep the rest has sunk. Upright it is ten units high.
static class SleepingFace
{
    static readonly Brush Bare = new() { Ink = .22f, Cover = 1, Rim = 0, Soft = .02f, Wobble = .02f };
    static readonly Brush Flat = new() { Rim = 0, DryStart = .1f, Dry = .75f, Bristle = 14, Soft = .02f, Wobble = .04f };
    static readonly Brush Contour = new() { Ink = 2.4f, Rim = 0, Dry = .3f, Wobble = .1f };

    public static readonly Painting[] All = [new("giant-face", Paint)];

    static PropCanvas Paint()
    {
        var paper = new PropCanvas(1240, 860, 20, 60);
        var head = new Aslant(paper, new(330, 205), -57, .8f);
        Break(.5f, 11, [(250, 60), (240, -40), (200, -160), (220, -300), (160, -420), (-300, -420), (-330, 100), (-100, 200)], // the neck
            [(240, -40), (120, -130), (20, -260), (-60, -420)]);
        Break(1.3f, 5, [(60, 960), (30, 1080), (-30, 1170), (-130, 1190), (-230, 1150), (-290, 1050), (-240, 920), (-60, 900)], // the knot
            [(40, 1090), (-60, 1060), (-160, 1000), (-280, 960)]);
        // Comes after neck and knot, because corners of both reach into its outline and it has to
        // lie over them.
        Break(1.3f, 7, [(290, 850), (190, 940), (60, 1000), (-60, 1004), (-150, 985), (-270, 925), (-372, 810), (-390, 740), (-440, 660),
            (-438, 520), (-390, 390), (-300, 270), (-200, 160), (60, 100), (100, 500)],
            [(190, 940), (60, 860), (-60, 760), (-200, 600), (-250, 400)]);
        PaintFeatures(head);
        return paper;

        void Break(float ink, int seed, (float, float)[] corners, (float, float)[] ridge) => new Rock(paper.Canvas, head.ToPixels(corners),
            head.ToPixels(ridge), new() { Ink = ink, InkEnd = ink * .6f, Wobble = .05f, Seed = seed }, 1, 0).Paint();
    }

    /// Each flat is one wash.
    static void PaintFeatures(Aslant head)
    {
        // Runs down the front from forehead to throat, with half the width of the contour as the
        // third number. jaw leads back up behind, so one after the other they make a closed
        // outline.
        Dab[] profile = [(284, 868, 1), (340, 760, 5), (366, 640, 3), (400, 596, 8), (384, 546, 6), (404, 470, 2), (474, 345, 4), (484, 306, 9),
            (440, 280, 8), (404, 280, 3), (404, 250, 2), (446, 224, 5), (440, 202, 6), (408, 194, 3), (438, 180, 3), (432, 150, 7), (398, 130, 5),
            (404, 100, 2), (434, 60, 5), (418, 0, 9), (360, -34, 6)];
        (float, float)[] jaw = [(262, -18), (160, 30), (-20, 180), (-60, 330), (-20, 480), (60, 580), (70, 680), (150, 800), (190, 920)];
        head.Fill([.. profile.Select(static dab => (dab.X, dab.Y)), .. jaw], Bare);
        // Ends with jaw just as the bare face does, so the flat reaches the same back edge; a
        // change to jaw moves both.
        Shade(.7f, [(236, 880), (262, 740), (180, 590), (196, 420), (262, 290), (250, 150), (310, 60), (330, 4), .. jaw]);
        // Its first three corners are also in the flat above, so the two share that edge and have
        // to be moved together.
        Shade(.9f, (180, 590), (196, 420), (262, 290), (190, 200), (90, 250), (60, 400), (90, 500)); // below the cheekbone
        // Corners that also stand in profile, such as (400, 596) and (404, 470), bring a flat
        // right up to the contour. Move them in both places.
        Shade(2.4f, (400, 596), (330, 590), (250, 600), (150, 560), (200, 520), (300, 510), (340, 470), (384, 330), (440, 290),
            (404, 470), (384, 546)); // below the brow, and along the nose
        Shade(2.4f, (440, 280), (404, 280), (404, 250), (350, 240), (330, 280), (384, 300));
        Shade(2.4f, (408, 194), (330, 170), (270, 200), (340, 210));
        Shade(2, (398, 130), (404, 100), (340, 80), (310, 120));
        Shade(2, (410, 20), (400, -10), (340, -20), (256, 0), (160, 30), (-20, 180), (180, 70), (300, 30));
        head.Stroke([(318, 478, 3), (285, 438, 11), (220, 428, 14), (130, 476, 3)], Contour); // the lid
        // Comes last, to lie over the edges of the flats that end on it.
        head.Stroke(Hewn(profile), Contour);

        // The seed is made from ink and number of corners, so that flats of equal ink still
        // differ: 2.4 with 11, 6 and 4 corners gives 13.4, 8.4 and 6.4. Adding a corner therefore
        // changes the seed too.
        void Shade(float ink, params ReadOnlySpan<(float, float)> corners) =>
            head.Fill(corners, Flat with { Ink = ink, Seed = ink + corners.Length }, new(-.3f, 1));
    }

    /// Straight from one corner to the next, as a chisel goes.
    static Dab[] Hewn(params ReadOnlySpan<Dab> corners)
    {
        // Each side gives two points, at .14 and .86 of its length, and inner corners are left
        // out, which cuts them off. From (284, 868, 1) to (340, 760, 5) the first is (291.84,
        // 852.88, 1.56). Both ends are kept, so the 21 corners of the profile become 42 points.
        const float round = .14f;
        List<Dab> line = [corners[0]];
        for (int i = 1; i < corners.Length; i++)
        {
            line.Add(Between(corners[i - 1], corners[i], round));
            line.Add(Between(corners[i - 1], corners[i], 1 - round));
        }
        return [.. line, corners[^1]];

        static Dab Between(Dab from, Dab to, float part) =>
            (float.Lerp(from.X, to.X, part), float.Lerp(from.Y, to.Y, part), float.Lerp(from.Half, to.Half, part));
    }
}
