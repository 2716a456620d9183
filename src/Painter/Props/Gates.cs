/*
 * Paints four gates, each by a function that All lists under the name of its image. Such a
 * function makes a canvas, puts a PerspectiveBuilding on it, and paints in that building's own
 * coordinates on the walls that Front and Side return, while feet and plinths go straight onto the
 * canvas. Order matters, since later paint lies over earlier: what is further back comes first,
 * and the roof follows the posts whose tops it meets. PaintBoard serves both the wooden gate and
 * the house front, and the brushes are templates shared by all four.
 */
namespace Vorlane.Painter;

/// <summary>Paints gates over roads.</summary>
static class Gates
{
    static readonly Brush Line = Buildings.Line;

    /// <summary>A brush for pale, worn stone.</summary>
    public static readonly Brush Stone = new() { Ink = .18f, Cover = 1, Rim = 0, Soft = .03f, Wobble = .04f, Bristle = 7,
        FlatStart = true, FlatEnd = true };
    static readonly Brush Damp = new() { Ink = 1.6f, Soft = .3f, Dry = .5f, Bristle = 5 };
    /// <summary>
    /// The paintings vary this shared brush using "with", which copies it, so one painting can't
    /// change the wood of another. A Seed taken from the position gives each post or beam strokes
    /// of its own.
    /// </summary>
    static readonly Brush Wood = new() { Ink = 2.5f, Cover = 1, Dry = .2f, Rim = 0, Wobble = .14f, Bristle = 6 };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
        [new("gate", Gate), new("stone-gate", StoneGate), new("old-gate", OldGate), new("door-house", DoorHouse)];

    /// <summary>A wooden gate: two pairs of posts, beams, and a roof over the road.</summary>
    static WorldCanvas Gate()
    {
        // These must stay constants, because the pattern "x is 0 or width" below accepts nothing
        // else. The posts stand at 940, 700, 240 and 0.
        const float width = 940, near = 240, far = width - near; // the posts in the middle
        var canvas = new WorldCanvas(1020, 1060, 20, 52);
        var gate = new PerspectiveBuilding(canvas, 424, ribbed: true);
        var front = gate.Front();
        foreach (float x in (ReadOnlySpan<float>)[width, far, near, 0])
        {
            // The outer posts end at 560, below the eaves at 738, and the inner ones at 850,
            // between eaves and ridge. The lower edge falls with x, from -14 at 0 to about -46 at
            // 940.
            float top = x is 0 or width ? 560 : 850, foot = gate.At(x, 0, 0).X, low = -14 - .034f * x;
            front.Stroke([(x, -4, 27), (x + 3, top * .3f, 21), (x - 2, top * .7f, 18), (x, top, 20)],
                Wood with { Lit = .9f, Wobble = .05f, FlatStart = true, FlatEnd = true, Seed = x });
            front.Foot(x, low, 62);
            canvas.PaintGroundContact(foot, 30);
        }
        // Each pass ties an outer post to its inner neighbour. The first beam runs from 660 to
        // 1010 and the second from -70 to 280, so that both reach 40 past the inner post and 70
        // past the outer one. The lower beam is shorter at both ends.
        foreach (float x in (ReadOnlySpan<float>)[far - 40, -70])
        {
            Beam(x, x + 350, 500, 14);
            Beam(x + 10, x + 330, 430, 8);
        }
        // These beams join only the inner posts. The ones at 690 and 560 leave room for the board
        // between them, which fills 584 to 668.
        Beam(near - 70, far + 70, 690, 16);
        Beam(near - 30, far + 30, 560, 12);
        PaintBoard(front, width / 2, 100, 584, 668);
        Beam(near - 110, far + 110, 770, 14);
        // The roof comes after posts and beams, because the inner posts and the beam at 770 reach
        // above its eaves at 738 and have to vanish behind it.
        gate.Roof(new(near - 170, far + 170, -150, 150, 738), new(near - 30, far + 30, 0, 0, 910), 6);
        return canvas;

        // The line sags: its middle lies 4 below up, and its start 3 above. The seed adds height
        // and start, so the two beams at 500 get 1160 and 430 and don't look alike.
        void Beam(float from, float to, float up, float half) =>
            front.Stroke([(from, up + 3, half), ((from + to) / 2, up - 4, half * .8f), (to, up, half)],
                Wood with { Lit = .8f, Wobble = .06f, FlatStart = true, FlatEnd = true, Seed = up + from });
    }

    /// <summary>Paints a red board in a frame. Rain has washed the name away.</summary>
    static void PaintBoard(PerspectiveWall front, float middle, float half, float low, float high)
    {
        // The red goes on first, so that the frame covers its uneven edges. The frame's lines lie
        // just outside the field, 4 above and below it and 8 to either side, and they overlap at
        // the corners.
        front.Fill(middle - half, middle + half, low, high, new() { Ink = 1.5f, Pigment = "red", Cover = 1, Wobble = .06f, Soft = .05f });
        foreach (float y in (ReadOnlySpan<float>)[low - 4, high + 4])
            front.Stroke([(middle - half - 8, y, 7), (middle + half + 8, y, 7)], Line with { Ink = 1.9f, Cover = 1 });
        foreach (float x in (ReadOnlySpan<float>)[-half - 8, half + 8])
            front.Stroke([(middle + x, low - 8, 7), (middle + x, high + 8, 7)], Line with { Ink = 1.9f, Cover = 1 });
        // Dry, pale streaks 24 apart stand for the washed-out name, and end 8 short of the upper
        // and lower edges. Their number follows from the width: a half of 100 gives eight, from
        // -84 to 84, and a half of 84 gives six, from -68 to 52.
        for (float x = 16 - half; x < half - 10; x += 24)
            front.Stroke([(middle + x, high - 8, 3), (middle + x + 3, low + 8, 2)], Line with { Ink = .8f, Dry = .8f, Seed = x });
    }

    /// <summary>
    /// The house front round a sliding door of the tower, whose leaves vanish behind these walls. The viewer stands right before it.
    /// </summary>
    static WorldCanvas DoorHouse()
    {
        const float door = 226, end = 530, eaves = 790;
        var paper = new WorldCanvas(1600, 1130, 84, 56);
        paper.Stroke([(-end - 84, -64, 4), (-210, -68, 13), (60, -66, 9), (300, -69, 13), (end + 88, -64, 3)],
            new() { Ink = 2.2f, Dry = .4f, Wobble = .2f, Bristle = 5 }); // the sill's shade
        // The three plinths nearly touch: they span -588 to -208, -204 to 224, and 228 to 588.
        // They are painted over the sill's shade, and before the posts that stand on them.
        foreach (var (x, half) in (ReadOnlySpan<(float, float)>)[(-398, 190), (10, 214), (408, 180)]) paper.Plinth(x, -62, half, 56);
        var house = new PerspectiveBuilding(paper, 0, 9000, ribbed: true, frontAngle: 0);
        var front = house.Front();
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The plaster has to come before the posts, which hide its edges. Its middle is at 378
            // on either side and it reaches 150 each way, so it spans 228 to 528, 2 short of the
            // middles of the posts at 226 and 530.
            PaintPlaster(front, side * (door + end) / 2, eaves, side);
            foreach (float post in (ReadOnlySpan<float>)[door, end])
            {
                front.Stroke([(side * post, -4, 27), (side * post + 3, 260, 23), (side * post - 2, 560, 22), (side * post, eaves, 24)],
                    Wood with { Lit = .9f, Wobble = .05f, FlatStart = true, FlatEnd = true, Seed = side * post });
                front.Foot(side * post, -16, 62);
            }
        }
        // Wall is filled between the inner posts only from 720 up to the eaves. Below that no wall
        // is painted, so the doorway stays free, apart from the beam and the board that hang a
        // little lower.
        front.Fill(-door, door, 720, eaves, Buildings.Wall with { Ink = 1.9f, Rim = 0, Bristle = 5 });
        front.Stroke([(-end - 70, 738, 24), (0, 730, 21), (end + 70, 738, 24)],
            Wood with { Lit = .8f, Wobble = .06f, FlatStart = true, FlatEnd = true });
        // The eaves reach 200 beyond the outer posts on both sides. The ridge lies at depth 150,
        // halfway between the eaves at -150 and 450, so both slopes are equally deep. The board
        // follows the roof, so the roof can't cover it.
        house.Roof(new(-730, 730, -150, 450, eaves) { Swing = 70 }, new(-410, 410, 150, 150, 1050), 6);
        PaintBoard(front, 0, 84, 690, 762);
        return paper;
    }

    /// <summary>
    /// Paints plaster between two posts, with a lit window behind bars. <paramref name="side"/> is 1 to the left of the door and -1 to
    /// its right.
    /// </summary>
    static void PaintPlaster(PerspectiveWall front, float x, float eaves, int side)
    {
        front.Fill(x - 150, x + 150, -14, eaves, Buildings.Wall with { Ink = .22f, Rim = 0, Bristle = 5, Seed = side });
        front.Sweep([(x - 140, 30, 44), (x + 140, 20, 38)], new(.8f, .35f, -.3f, side, Ink: .9f)); // damp rises from the ground
        // Multiplying by side mirrors the stroke: it starts at the door, at 228 from the middle of
        // the house, and thins out towards the outer post at 528.
        front.Sweep([(x - side * 150, 690, 34), (x + side * 150, 704, 22)], new(.9f, .4f, .3f * side, side + 4, Ink: 1.2f)); // the beam's shade
        front.Glow(x, 430, 78, 130);
        // The bars are painted over the glow and must follow it. They run from 570 down to 292, a
        // little past the light, which reaches 130 up and down from 430, and the two crossbars
        // below close the window near those ends. Uneven spacing and widths keep them from looking
        // machine-made.
        foreach (var (bar, half) in (ReadOnlySpan<(float, float)>)[(-58, 8), (-19, 5), (16, 9), (55, 6)])
            front.Stroke([(x + bar, 570, half), (x + bar + 3, 430, half * .7f), (x + bar - 2, 292, half)], Line with { Ink = 2.2f, Seed = x + bar });
        foreach (float y in (ReadOnlySpan<float>)[296, 564])
            front.Stroke([(x - 100, y, 7), (x, y + 3, 11), (x + 98, y, 6)], Line with { Ink = 2.3f, Cover = 1, Seed = x + y });
    }

    /// <summary>A stone gate in honour of somebody. Rain has taken the name, and frost the roof over one of the ways through.</summary>
    static WorldCanvas StoneGate()
    {
        const float thick = 54;
        var paper = new WorldCanvas(1500, 1060, 20, 44);
        var gate = new PerspectiveBuilding(paper, 430, 4000);
        // The beams are painted before the posts and lie 14 behind their front, so the posts hide
        // their ends. A post covers x to x + 54: the beam from 596 to 866 starts inside the post
        // at 590 and ends inside the one at 850.
        Beam(596, 866, 420, 486);
        Beam(30, 266, 420, 486);
        Beam(270, 600, 560, 610);
        Beam(270, 600, 690, 760);
        // A dark panel closes the space between the two upper beams of the middle way, which end
        // at 610 and start at 690. It lies deeper than they do, at 20.
        gate.Front(20).Fill(300, 596, 612, 690, Stone with { Ink = 2 });
        foreach (float x in (ReadOnlySpan<float>)[850, 590, 260, 0])
        {
            // The two outer posts carry the low roofs at 560, and the inner ones the high roof at
            // 800.
            float top = x is 0 or 850 ? 560 : 800;
            gate.Side(x).Stroke([(thick / 2, -6, 14), (thick / 2, top, 13)], Stone with { Ink = 2.4f, Seed = x });
            gate.Front().Stroke([(x + thick / 2, -6, 26), (x + thick / 2, top, 24)], Stone with { Seed = x + 1 });
            gate.Front().Stroke([(x + 40, top - 20, 12), (x + 44, top / 2, 9), (x + 38, top / 3, 2)],
                Damp with { Seed = x }); // the rain runs down here
            // The base stands out 26 from the post. Its dark side lies at x - 26 and starts at
            // depth -26, exactly where the left end of its front lies, so the two faces share an
            // edge. Changing one 26 alone would tear them apart.
            gate.Side(x - 26).Fill(-26, thick + 20, -14, 66, Stone with { Ink = 2.4f, Seed = x + 2 });
            gate.Front(-26).Fill(x - 26, x + thick + 26, -14, 66, Stone with { Seed = x + 3 });
            paper.PaintGroundContact(gate.At(x + thick / 2, 0, 0).X, 46);
        }
        // Roofs cover the middle way and the one between 0 and 260. The way between 590 and 850
        // gets no slab, only the broken stump at the top of its outer post.
        Slab(230, 674, 800, 110);
        Slab(-40, 250, 560, 76);
        gate.Front().Fill([(826, 556), (930, 560), (916, 584), (890, 578), (872, 606), (846, 574)], Stone with { Ink = 2 }); // the third roof's stump
        return paper;

        void Beam(float from, float to, float low, float high)
        {
            gate.Front(14).Fill(from, to, low, high, Stone with { Seed = from + low });
            gate.Front(14).Stroke([(from, high - 8, 12), ((from + to) / 2, high - 12, 16), (to, high - 8, 10)],
                Damp with { Ink = 1.1f, Seed = high });
            gate.Front(14).Stroke([(from, low, 3), ((from + to) / 2, low - 2, 6), (to, low, 2)], Line with { Ink = 1.3f, Seed = low });
        }

        // The eaves reach 70 beyond the given ends, and 80 before and behind the posts. The ridge
        // is 30 shorter at each end and lies at depth 27, the middle of -80 and 134.
        void Slab(float from, float to, float up, float high) => gate.Roof(new(from - 70, to + 70, -80, thick + 80, up, Swing: 46),
            new(from + 30, to - 30, thick / 2, thick / 2, up + high), (int)up);
    }

    /// <summary>An old gate: four rough trunks that give way under a heavy roof.</summary>
    static WorldCanvas OldGate()
    {
        const float width = 660, deep = 300, eaves = 520;
        var paper = new WorldCanvas(1260, 900, 20, 54);
        var gate = new PerspectiveBuilding(paper, 262, 3000, ribbed: true);
        // The back row at depth 300 comes first, so that the front row covers it. Its thinner ink,
        // 1 against 2.5, makes it look further away.
        foreach (float y in (ReadOnlySpan<float>)[deep, 0])
        {
            var (ink, row) = (y > 0 ? 1f : 2.5f, gate.Front(y));
            foreach (float x in (ReadOnlySpan<float>)[width, 0])
            {
                // The middle of the trunk wanders from x + 8 to x - 4, x + 10 and x, which makes
                // it crooked. Its top ends 20 above the eaves, where the roof painted at the end
                // covers it.
                row.Stroke([(x + 8, -20, 40), (x - 4, 90, 27), (x + 10, 330, 24), (x, eaves + 20, 21)],
                    Wood with { Ink = ink, Lit = .6f, Dry = .1f, Wobble = .05f, Bristle = 7, FlatStart = true, Seed = x + y });
                // The plinth is painted on the flat canvas, so the trunk's lowest point, at x + 8
                // and height -20, has to be projected first. If the stroke above starts elsewhere,
                // this must follow.
                var foot = gate.At(x + 8, y, -20);
                paper.Plinth(foot.X, foot.Y + 2, 44, 24);
                row.Stroke([(x + 14, 10, 3), (x + 14, 180, 8), (x + 20, 460, 1)], Line with { Ink = ink, Dry = .6f, Seed = x }); // a crack
                row.Stroke([(x - 104, eaves - 6, 3), (x - 50, eaves - 26, 12), (x + 50, eaves - 26, 12), (x + 104, eaves - 6, 3)],
                    Line with { Ink = ink, Cover = 1, Seed = x }); // an arm below the eaves
            }
            row.Stroke([(-104, 404, 16), (60, 396, 17), (330, 384, 13), (600, 392, 16), (width + 92, 402, 13)],
                Wood with { Ink = ink, Lit = .5f, Dry = .2f, Wobble = .05f, FlatStart = true, FlatEnd = true, Seed = y });
        }
        // Wishes, hung up by people who passed.
        foreach (var (x, length) in (ReadOnlySpan<(float, float)>)[(478, 190), (402, 100), (176, 140)])
            gate.Front(-6).Stroke([(x, 372, 14), (x + 7, 372 - length * .6f, 17), (x - 5, 372 - length, 11)],
                new() { Ink = 1.2f, Pigment = "red", Cover = 1, Dry = .3f, Tail = .8f, Bristle = 5, FlatStart = true, Seed = x });
        // The roof follows the wishes and both rows of trunks, since the trunks reach to 540 and
        // its eaves start at 520.
        gate.Roof(RoofEdge.Around(width, deep, 130, eaves) with { Swing = 70 }, RoofEdge.Ridge(width, deep, 90, 800), 5);
        return paper;
    }
}
