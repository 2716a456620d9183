using static Vorlane.Painter.Buildings;

namespace Vorlane.Painter;

/// What stands over a road, so that one knows whose it is.
static class Gates
{
    static readonly Brush Line = Buildings.Line;
    static readonly Brush Stone = new() { Ink = .42f, Cover = 1, Contour = 1.5f, Edge = 2.2f, Rim = .2f, Soft = .03f, Wobble = .05f, Bristle = 7 };
    static readonly Brush Wood = new() { Ink = 1.5f, Cover = 1, Dry = .2f, Rim = .6f, Wobble = .14f, Bristle = 6 };

    public static readonly Painting[] All = [new("gate", Gate), new("stone-gate", StoneGate), new("old-gate", OldGate), new("broken-bridge", BrokenBridge)];

    /// Two pairs of posts, beams and a roof over the road: here somebody's land begins.
    static PropCanvas Gate()
    {
        const float width = 940, near = 240, far = width - near; // the posts of the middle
        var canvas = new PropCanvas(1500, 1060, 20, 40);
        var gate = new Turned(canvas, 424);
        var front = gate.Front();
        var beam = Line with { Cover = 1, Dry = .05f }; // no post is seen through it
        foreach (float x in (ReadOnlySpan<float>)[width, far, near, 0])
        {
            float top = x is 0 or width ? 560 : 850, foot = gate.At(x, 0, 0).X;
            front.Stroke([(x, -4, 24), (x, top / 2, 19), (x, top, 19)], Wall with { Ink = .95f, Rim = 1.1f, Wobble = .05f, Seed = x });
            front.Stroke([(x - 36, 6, 16), (x + 36, 6, 16)], Wall with { Ink = 1.2f, Seed = x + 1 });
            canvas.Settle(foot, 30);
        }
        foreach (float x in (ReadOnlySpan<float>)[far - 40, -70])
        {
            front.Stroke([(x, 500, 13), (x + 350, 500, 13)], beam with { Ink = 1.4f, Seed = x });
            front.Stroke([(x + 10, 430, 7), (x + 330, 430, 7)], beam with { Ink = 1.1f, Seed = x });
        }
        front.Stroke([(near - 70, 690, 15), (far + 70, 690, 15)], beam with { Ink = 1.5f });
        front.Stroke([(near - 30, 560, 11), (far + 30, 560, 11)], beam with { Ink = 1.3f });
        const float middle = width / 2;
        front.Fill(middle - 100, middle + 100, 584, 668, new() { Ink = 1.5f, Pigment = "red", Cover = 1, Wobble = .06f, Soft = .05f });
        foreach (float y in (ReadOnlySpan<float>)[580, 672]) // the frame of the board
            front.Stroke([(middle - 108, y, 7), (middle + 108, y, 7)], Line with { Ink = 1.9f, Cover = 1 });
        foreach (float x in (ReadOnlySpan<float>)[-108, 108])
            front.Stroke([(middle + x, 576, 7), (middle + x, 676, 7)], Line with { Ink = 1.9f, Cover = 1 });
        for (float x = -84; x < 90; x += 24) // rain has washed the name away
            front.Stroke([(middle + x, 660, 3), (middle + x + 3, 592, 2)], Line with { Ink = .8f, Dry = .8f, Seed = x });
        front.Stroke([(near - 110, 770, 13), (far + 110, 770, 13)], beam with { Ink = 1.4f, Seed = 5 });
        gate.Roof(new(near - 170, far + 170, -150, 150, 738), new(near - 30, far + 30, 0, 0, 910), 6);
        return canvas;
    }

    /// Four pillars that reach past their beams, each with a cloud round its neck. Whoever was honoured here is forgotten.
    static PropCanvas StoneGate()
    {
        var paper = new PropCanvas(1500, 1060, 20, 44);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Beam(side * 236, side * 500, 520, 26);
            Beam(side * 236, side * 500, 420, 17);
            paper.Fill([(side * 250, 496), (side * 478, 496), (side * 478, 436), (side * 250, 436)],
                Stone with { Ink = .4f, Contour = .7f, Seed = side });
        }
        Beam(-236, 236, 720, 30);
        Beam(-236, 236, 590, 21);
        paper.Fill([(-214, 692), (214, 692), (214, 610), (-214, 610)], Stone with { Ink = .5f, Contour = .7f });
        for (int i = 0; i < 5; i++) // a cloud on each panel
            paper.Stroke([(-176 + i * 76, 634, 4), (-160 + i * 76, 668, 8), (-130 + i * 76, 660, 8), (-138 + i * 76, 638, 5),
                (-112 + i * 76, 630, 2)], Line with { Ink = 1.2f, Seed = i });
        foreach (float x in (ReadOnlySpan<float>)[-486, -236, 236, 486])
        {
            bool isOuter = Math.Abs(x) > 300;
            float top = isOuter ? 700 : 930, half = isOuter ? 22 : 27;
            paper.Stroke([(x, -4, half + 3), (x, top / 2, half), (x, top, half - 2)], Stone with { FlatStart = true, FlatEnd = true, Seed = x });
            paper.Stroke([(x - half * .4f, 30, 5), (x - half * .5f, top / 2, 9), (x - half * .4f, top - 40, 4)],
                new() { Ink = 1.2f, Dry = .6f, DryStart = .2f, Bristle = 4, Seed = x });
            paper.Stroke([(x - 84, top - 76, 5), (x - 60, top - 98, 14), (x, top - 108, 20), (x + 60, top - 98, 14), (x + 84, top - 76, 5)],
                Stone with { Ink = .3f, Seed = x + 2 });
            paper.Stroke([(x, top, 21), (x, top + 30, 26), (x + 4, top + 66, 17), (x + 10, top + 84, 4)],
                Stone with { Ink = .35f, Seed = x + 3 }); // a beast looks after them
            paper.Stroke([(x - 10, 60, 38), (x - 4, 96, 34)], Stone with { Ink = .3f, Seed = x + 4 });
            paper.Stroke([(x - 8, 78, 12), (x - 4, 80, 12)], Line with { Ink = 1.1f });
            paper.Fill([(x - 62, 34), (x + 60, 36), (x + 68, -8), (x - 70, -8)], Stone with { Ink = .24f, Seed = x + 5 });
            paper.Settle(x, 52);
        }
        paper.Stroke([(-236, 560, 2), (-226, 500, 5), (-244, 420, 4), (-230, 330, 1)], Line with { Ink = 1.9f });
        return paper;

        void Beam(float from, float to, float y, float half) => paper.Stroke([(from, y, half), ((from + to) / 2, y + 3, half), (to, y, half)],
            Stone with { Ink = .5f, FlatStart = true, FlatEnd = true, Seed = y + to });
    }

    /// Four trunks that were never squared, and a roof that weighs more than they can bear.
    static PropCanvas OldGate()
    {
        const float width = 660, deep = 300, eaves = 520;
        var paper = new PropCanvas(1260, 900, 20, 54);
        var gate = new Turned(paper, 262, 3000);
        foreach (float y in (ReadOnlySpan<float>)[deep, 0])
        {
            var (ink, row) = (y > 0 ? .9f : 1.5f, gate.Front(y));
            foreach (float x in (ReadOnlySpan<float>)[width, 0])
            {
                row.Stroke([(x + 8, -20, 40), (x - 4, 90, 27), (x + 10, 330, 24), (x, eaves + 20, 21)],
                    Wood with { Ink = ink, Lit = .6f, Dry = .1f, Wobble = .05f, Bristle = 7, FlatStart = true, Seed = x + y });
                row.Stroke([(x + 14, 10, 3), (x + 14, 180, 8), (x + 20, 460, 1)], Line with { Ink = ink, Dry = .6f, Seed = x }); // a crack
                row.Stroke([(x - 104, eaves - 6, 3), (x - 50, eaves - 26, 12), (x + 50, eaves - 26, 12), (x + 104, eaves - 6, 3)],
                    Line with { Ink = ink, Cover = 1, Seed = x }); // an arm below the eaves
            }
            row.Stroke([(-104, 404, 16), (60, 396, 17), (330, 384, 13), (600, 392, 16), (width + 92, 402, 13)],
                Wood with { Ink = ink, Lit = .5f, Dry = .2f, Wobble = .05f, FlatStart = true, FlatEnd = true, Seed = y });
        }
        // who passes hangs up a wish
        foreach (var (x, length) in (ReadOnlySpan<(float, float)>)[(478, 190), (402, 100), (176, 140)])
            gate.Front(-6).Stroke([(x, 372, 14), (x + 7, 372 - length * .6f, 17), (x - 5, 372 - length, 11)],
                new() { Ink = 1.2f, Pigment = "red", Cover = 1, Dry = .3f, Tail = .8f, Bristle = 5, FlatStart = true, Seed = x });
        gate.Roof(new(-130, width + 130, -130, deep + 130, eaves, Swing: 70), new(90, width - 90, deep / 2, deep / 2, 800), 5);
        return paper;
    }

    /// It comes from the right and ends over the water. One pier still waits for the rest.
    static PropCanvas BrokenBridge()
    {
        var paper = new PropCanvas(2000, 620, 10, 42);
        var stone = new Brush { Ink = .55f, Cover = 1, Rim = .8f, Soft = .02f, Wobble = .05f, Bristle = 13 };
        paper.Fill([(1010, -8), (1010, 350), (700, 440), (430, 492), (250, 512), (120, 508), (146, 462), (84, 430), (130, 396), (112, 352), (196, 346),
            (290, 290), (350, 210), (372, 100), (368, -8), (512, -8), (512, 110), (552, 226), (640, 296), (736, 306), (826, 264), (884, 180), (902, -8)],
            stone);
        paper.Stroke([(514, 0, 9), (516, 110, 10), (560, 222, 12), (644, 288, 13), (736, 298, 13), (822, 256, 12), (880, 172, 10), (900, 0, 9)],
            Line with { Ink = 1.5f, Dry = .2f }); // the ring of its arch
        paper.Stroke([(130, 360, 4), (200, 350, 9), (296, 294, 12), (354, 212, 11), (374, 100, 9), (370, 0, 8)], Line with { Ink = 1.5f, Dry = .2f });
        paper.Stroke([(392, 0, 24), (392, 180, 24), (400, 330, 18), (430, 440, 6)], new() { Ink = .7f, Soft = .8f, Bristle = 7 }); // away from the light
        paper.Fill([(-420, -8), (-412, 268), (-452, 320), (-490, 366), (-436, 398), (-398, 380), (-336, 412), (-254, 402), (-244, 352), (-272, 290),
            (-282, -8)], stone with { Ink = .65f, Seed = 3 });
        paper.Stroke([(-398, 0, 24), (-394, 240, 24), (-430, 350, 12)], new() { Ink = .7f, Soft = .8f, Bristle = 7 });
        foreach (float y in (ReadOnlySpan<float>)[70, 160, 250]) // joints
        {
            paper.Stroke([(-414, y, 2), (-350, y - 4, 5), (-284, y + 4, 1)], Line with { Ink = .9f, Dry = .5f, Seed = y });
            paper.Stroke([(376, y, 2), (430, y + 5, 5), (510, y, 1)], Line with { Ink = .9f, Dry = .5f, Seed = y + 1 });
        }
        paper.Stroke([(116, 514, 7), (430, 500, 12), (700, 448, 11), (1010, 358, 9)], Line with { Ink = 1.8f, Cover = 1, Dry = .1f });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(250, 514), (430, 500), (600, 470), (770, 430), (940, 380)]) // its rail
            paper.Stroke([(x, y - 4, 10), (x + (x < 300 ? -22 : 0), y + 70, 11)], Line with { Ink = 1.5f, Cover = 1, FlatEnd = true, Seed = x });
        paper.Stroke([(430, 548, 6), (600, 518, 8), (770, 478, 8), (1010, 406, 6)], Line with { Ink = 1.4f, Dry = .1f });
        return paper;
    }
}
