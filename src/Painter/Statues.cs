/*
 * Paints a giant's head that leans back, as layers of brush strokes in the head's own upright
 * units, which an Aslant brings onto the paper. Listener goes from back to front: neck, knot,
 * head, hair, shade and contours; PaintListening then adds the features, the ear and the cracks.
 * Lay covers what lies within an outline, so whatever belongs on a part has to be painted after
 * that part is laid. Hewn makes the angular outlines, and the same points serve for both the fill
 * and the contour.
 */
namespace Vorlane.Painter;

/// Faces that were carved into what stands there.
static class Statues
{
    static readonly Brush Bare = new() { Ink = .08f, Cover = 1, Rim = 0, Soft = .02f, Wobble = .02f };
    static readonly Brush Contour = new() { Ink = 2.8f, Rim = 0, Dry = .3f, Wobble = .1f };
    static readonly Brush Hair = new() { Ink = .5f, DryStart = .45f, Dry = .6f, Bristle = 14, Rim = 0, FlatStart = true };
    static readonly Brush WetShade = new() { Ink = 2.4f, DryStart = .1f, Dry = .6f, Bristle = 12, Rim = 0, Wobble = .05f };
    static readonly Brush DryShade = new() { Ink = 1.6f, DryStart = .5f, Dry = .75f, Bristle = 14, Rim = 0, Seed = 3 };
    static readonly Brush Wedge = new() { Ink = 2.4f, Dry = .6f, Bristle = 6, Rim = 0, Wobble = .05f };
    static readonly Brush Crack = new() { Ink = 2.4f, DryStart = .3f, Dry = .6f, Bristle = 3, Rim = 0 };

    public static readonly Painting[] All = [new("giant-face", Listener)];

    /// One that sank to the neck. He has laid back his head and listens with closed eyes. Upright he is ten units high.
    static PropCanvas Listener()
    {
        var paper = new PropCanvas(980, 1060, 20, 60, -20);
        var head = new Aslant(paper, new(10, 167), -24, .7f);
        // Begins at (190, 940, 2), where skull ends with the same three numbers, so that the two
        // contours meet there in equal width. Change both or neither.
        var profile = Hewn((190, 940, 2), (284, 868, 8), (274, 836, 10), (314, 828, 4), (356, 720, 2), (366, 640, 5), (392, 596, 13), (378, 540, 14),
            (404, 470, 3), (470, 345, 4), (474, 306, 14), (440, 284, 13), (408, 280, 6), (412, 250, 3), (446, 224, 7), (440, 202, 10), (412, 196, 6),
            (438, 180, 5), (432, 150, 12), (402, 132, 9), (404, 100, 3), (430, 66, 6), (418, 0, 16), (360, -34, 20), (262, -18, 12), (160, 30, 8));
        // Goes from the nape over the crown to the forehead. Put before profile it gives one loop,
        // whose open side, from (160, 30) back to (-200, 200), is where the neck joins.
        var skull = Hewn((-200, 200, 4), (-300, 270, 10), (-390, 390, 20), (-438, 520, 10), (-440, 660, 18), (-390, 740, 6), (-372, 810, 14),
            (-270, 925, 5), (-150, 985, 9), (-60, 1004, 3), (60, 1000, 8), (190, 940, 2));
        var knot = Hewn((-60, 960, 6), (-22, 1050, 7), (-30, 1140, 2), (-90, 1215, 5), (-180, 1230, 12), (-264, 1170, 18),
            (-290, 1070, 12), (-240, 920, 14));

        // Its upper end lies inside the outline of the head, which is laid over it later, so no
        // gap shows between them.
        head.Stroke([(-10, 130, 150), (0, -60, 130), (20, -320, 130)], Bare with { Dry = 1 }); // the neck is lost in mist
        Lay(head, knot);
        head.Stroke([(-140, 1205, 20), (-186, 1130, 50), (-180, 1050, 50), (-140, 940, 40)], DryShade);
        head.Stroke([(-170, 1215, 16), (-224, 1150, 36), (-235, 1070, 44), (-190, 940, 44)], WetShade);
        head.Stroke(knot, Contour);
        // Also hides the foot of the knot, with its shade and contour: the knot's ends at (-60,
        // 960) and (-240, 920) lie inside the skull.
        Lay(head, [.. skull, .. profile]);
        // The three strokes of hair start along the hairline drawn further down and run together
        // towards the knot. The two that follow have seeds of their own, so that their dry streaks
        // do not repeat.
        head.Stroke([(166, 866, 60), (0, 925, 56), (-170, 965, 16)], Hair);
        head.Stroke([(110, 752, 90), (-80, 830, 84), (-190, 960, 16)], Hair with { Seed = 5 });
        head.Stroke([(6, 612, 90), (-170, 730, 90), (-205, 950, 16)], Hair with { Seed = 2 });
        head.Stroke([(-170, 920, 20), (-230, 780, 70), (-270, 650, 100), (-260, 520, 110), (-210, 410, 110), (-120, 320, 110), (0, 240, 100),
            (120, 150, 70), (230, 80, 40), (330, 30, 10)], DryShade);
        // Follows the dry shade from the crown down the back of the head and along the jaw, but
        // nearer to the outline. It comes second, so that the dark lies on top where they overlap.
        head.Stroke([(-205, 920, 20), (-305, 780, 66), (-365, 650, 72), (-362, 530, 76), (-316, 420, 80), (-236, 320, 88), (-130, 220, 95),
            (20, 120, 85), (160, 50, 50), (270, 10, 28), (370, -15, 10)], WetShade);
        // Starts within the head: at x = -40 the open side of the outline runs at about y = 124,
        // and the stroke begins at 180, so shade joins head and neck. It fades downwards, as the
        // neck does.
        head.Stroke([(-40, 180, 90), (-40, 0, 90), (-20, -300, 80)], DryShade with { Seed = 8, InkEnd = .1f, Dry = 1 });
        head.Stroke(skull, Contour);
        head.Stroke(profile, Contour);
        head.Stroke([(180, 20, 7), (118, -30, 10), (108, -120, 6), (130, -300, 1)], Contour with { InkEnd = .1f }); // throat
        // Comes after the hair, to cover the flat starts of its strokes.
        head.Stroke([(196, 932, 8), (150, 800, 22), (65, 670, 16), (-40, 570, 22)], Contour with { Dry = .5f }); // where his hair begins
        PaintListening(head);
        return paper;
    }

    /// <summary>
    /// Expects a head that is laid, shaded and outlined, since nothing here is covered again except
    /// by the ear.
    /// </summary>
    static void PaintListening(Aslant head)
    {
        head.Stroke([(388, 598, 6), (345, 584, 26), (262, 588, 17), (140, 540, 2)], Wedge); // below the brow
        head.Stroke([(362, 580, 20), (358, 500, 24), (378, 410, 13), (400, 318, 2)], Wedge with { Seed = 3 }); // along the nose
        head.Stroke([(440, 288, 6), (396, 290, 14), (370, 322, 9), (380, 360, 2)], Contour);
        head.Stroke([(318, 478, 3), (285, 438, 11), (220, 428, 14), (130, 476, 3)], Contour); // the lid
        head.Stroke([(430, 200, 7), (370, 198, 11), (290, 220, 3)], Contour); // lips
        head.Stroke([(408, 140, 3), (375, 136, 12), (325, 150, 2)], Contour);
        // Open in front, between (10, 340) and (20, 500): the fill closes that side, but the
        // contour leaves it without a line.
        var ear = Hewn((20, 500, 5), (0, 570, 10), (-70, 575, 8), (-110, 510, 12), (-90, 400, 8), (-60, 320, 10), (-62, 220, 8), (-30, 190, 10),
            (0, 230, 5), (10, 340, 3));
        // Clears the hair and shade that run beneath the ear, so it has to come before the ear's
        // own lines.
        Lay(head, ear);
        head.Stroke(ear, Contour);
        head.Stroke([(-10, 520, 3), (-60, 510, 9), (-50, 410, 5), (-20, 380, 2)], Contour);
        // Starts beside the notch that the profile has at (274, 836), so that the crack seems to
        // come from there; move them together.
        head.Stroke(Hewn((276, 838, 15), (254, 780, 11), (272, 728, 7), (186, 664, 12), (192, 610, 5), (96, 540, 9), (84, 440, 5), (150, 366, 9),
            (136, 300, 3), (180, 250, 1)), Crack);
        // Branches off at (186, 664), a corner of the long crack. Hewn cuts that corner off, so
        // the long line passes close by it and not through it.
        head.Stroke(Hewn((186, 664, 9), (150, 672, 5), (136, 706, 1)), Crack);
    }

    /// Bare stone within a contour.
    static void Lay(Aslant head, Dab[] contour) => head.Fill([.. contour.Select(static dab => (dab.X, dab.Y))], Bare);

    /// Straight from one corner to the next, as a chisel goes.
    static Dab[] Hewn(params ReadOnlySpan<Dab> corners)
    {
        // Width is interpolated along with the place: from (186, 664, 9) to (150, 672, 5) the
        // first point is (180.96, 665.12, 8.44). Only the first and last corner are kept as they
        // are, which lets skull and profile meet exactly. There must be at least one corner, or
        // the next line throws.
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
