using static Vorlane.Painter.Buildings;

namespace Vorlane.Painter;

/// Houses beside the road, near enough to walk in.
static class Huts
{
    static readonly Brush Line = Buildings.Line;
    static readonly Brush Post = new() { Ink = 1.7f, Cover = 1, Dry = .15f, Wobble = .2f };
    static readonly Brush Stone = Wall with { Ink = .16f, Contour = 1.5f, Edge = 2, Rim = .2f, Bristle = 6, Wobble = .1f };

    public static readonly Painting[] All = [new("hut", Hut), new("tavern", Tavern), new("cottage", Cottage)];

    /// Plaster that the damp has climbed, one leaf of the door pushed open.
    static PropCanvas Hut()
    {
        const float half = 470, height = 400;
        var canvas = new PropCanvas(1500, 760, 60, 64);
        void Across(float y, float thick, Brush brush) =>
            canvas.Stroke([(-half, y, thick), (0, y, thick), (half, y, thick)], brush with { FlatStart = true, FlatEnd = true, Seed = y });
        Across(height / 2, height / 2, Wall with { Ink = .13f, Rim = .3f, Bristle = 5 });
        Across(30, 62, new() { Ink = .5f, Soft = 1, Dry = .35f, DryStart = .2f, Bristle = 4 });
        Across(345, 105, new() { Ink = .95f, Soft = 1, Bristle = 4 }); // the shadow of the eaves
        PaintWindow(canvas, -308, 196, 84, 58);
        PaintWindow(canvas, 308, 196, 84, 58);
        Across(88, 5, Line with { Ink = .9f, Dry = .6f });
        canvas.Stroke([(0, 0, 118), (0, 278, 118)],
            Line with { Ink = 2, InkEnd = 1.5f, Cover = 1, Dry = 0, FlatStart = true, FlatEnd = true, Wobble = .02f, Soft = .03f });
        PaintWindow(canvas, -62, 186, 46, 84);
        canvas.Stroke([(-62, 8, 50), (-62, 92, 50)], Wall with { Ink = .8f, Rim = .9f });
        foreach (float x in (ReadOnlySpan<float>)[-460, -146, 146, 460])
            canvas.Stroke([(x, -10, 14), (x + 2, 190, 11), (x, height, 12)], Line with { Ink = 1.7f, Cover = 1, Seed = x });
        Across(292, 9, Line with { Cover = 1 });
        canvas.Stroke([(-520, -44, 3), (-100, -46, 9), (400, -42, 10), (600, -38, 1)], new() { Ink = .9f, Dry = .3f, Soft = .3f }); // its shadow
        ReadOnlySpan<float> joints = [-490, -352, -268, -108, 40, 122, 246, 396, 488]; // stones that keep the wall out of the wet
        for (int i = 1; i < joints.Length; i++)
            canvas.Fill([(joints[i - 1], 8), (joints[i] - 3, 6 + i % 3 * 3), (joints[i], -42), (joints[i - 1] + 3, -46)],
                Stone with { Ink = .12f + i * 5 % 4 * .05f, Seed = i });
        canvas.Fill([(-190, -16), (-40, -12), (176, -18), (204, -50), (20, -54), (-206, -48)], Stone with { Ink = .06f, Seed = 9 }); // the step
        for (float x = -600; x <= 600; x += 60) // rafters
            canvas.Stroke([(x, 338 + 40 * x * x / 360000, 7), (x, 400, 7)], Line with { Ink = 1.9f, Cover = 1, Seed = x });
        PaintRoof(canvas, 660, 400, 385, 250, 12);
        PaintTiles(canvas, 660, 400, 385, 250);
        return canvas;
    }

    /// Near enough to see its rows of tiles, each with a round end at the eaves. The rain has washed some of them pale.
    static void PaintTiles(PropCanvas canvas, float eaves, float ridge, float foot, float height)
    {
        var dice = new Dice(7);
        for (float row = -.95f; row < .96f; row += .047f)
        {
            float low = foot + 12 + 44 * row * row * row * row, middle = row * float.Lerp(eaves, ridge, .72f);
            canvas.Stroke([(row * eaves * .97f, low, 7), (middle, foot + height * .5f, 6), (row * ridge, foot + height - 4, 4)],
                dice.Chance(.2f) ? new() { Ink = .6f, Cover = .7f, Dry = .7f, DryStart = .4f, Bristle = 3, Seed = row }
                    : Line with { Ink = 1.7f, Dry = .75f, DryStart = .1f, Bristle = 4, Seed = row });
            canvas.Stroke([(row * eaves * .97f - 2, low - 12, 9), (row * eaves * .97f + 2, low - 12, 9)],
                Line with { Ink = 1.9f, Cover = 1, Dry = 0, Seed = row });
        }
    }

    /// Open towards the road, with rooms above. A gourd hangs out, for those who cannot read.
    static PropCanvas Tavern()
    {
        const float half = 440;
        var canvas = new PropCanvas(1600, 1080, 60, 60);
        void Across(float y, float thick, float reach, Brush brush) =>
            canvas.Stroke([(-reach, y, thick), (0, y, thick), (reach, y, thick)], brush with { FlatStart = true, FlatEnd = true, Seed = y });
        Across(160, 160, half, Wall with { Ink = .95f, InkEnd = .75f, Bristle = 8 });                        // it is dark inside
        foreach (var (x, y, wide) in (ReadOnlySpan<(float, float, float)>)[(-190, 214, 150), (-190, 292, 150)]) // a shelf with jars
            for (float at = x - wide; at < x + wide; at += 52)
            {
                float size = .7f + (at + y) * .37f % .4f;
                if (size > .74f)
                    canvas.Stroke([(at, y - 54, 12 * size), (at, y - 54 + 18 * size, 21 * size),
                        (at, y - 54 + 36 * size, 17 * size), (at, y - 54 + 46 * size, 8 * size)],
                    new() { Ink = .45f + size * .5f, Cover = 1, Contour = .7f, FlatStart = true, FlatEnd = true, Seed = at + y });
            }
        foreach (float y in (ReadOnlySpan<float>)[156, 234]) canvas.Stroke([(-350, y, 6), (-30, y, 6)], new() { Ink = .5f, Cover = 1, Seed = y });
        canvas.Fill([(-400, 112), (60, 112), (60, 4), (-400, 4)], Wall with { Ink = .22f, Contour = 1.3f, Edge = 2 }); // the counter
        canvas.Stroke([(-416, 116, 10), (76, 116, 10)], Post);
        canvas.Row(6, [(-360, 100, 3), (-358, 10, 2)], [(20, 100, 2), (22, 10, 3)], Line with { Ink = .9f });
        canvas.Stroke([(206, 300, 70), (204, 200, 70), (210, 128, 68)],
            new() { Ink = .35f, Cover = 1, Contour = 1.1f, Edge = 2, FlatStart = true, Tail = .8f, Bristle = 6 }); // a blind, half down
        canvas.Row(7, [(138, 290, 2), (276, 290, 2)], [(140, 146, 2), (276, 142, 2)], Line with { Ink = .8f });
        foreach (float x in (ReadOnlySpan<float>)[-430, 100, 312, 430])
            canvas.Stroke([(x, -10, 15), (x + 3, 160, 12), (x, 330, 13)], Post with { Seed = x });
        canvas.Fill([(-500, 6), (-180, 10), (180, 4), (498, 8), (506, -42), (100, -46), (-240, -42), (-506, -46)], Stone with { Ink = .14f });
        foreach (float x in (ReadOnlySpan<float>)[-330, -90, 160, 350]) canvas.Stroke([(x, 6, 3), (x + 3, -42, 3)], Line with { Seed = x });
        PaintRoof(canvas, 590, 440, 320, 92, 4);
        PaintTiles(canvas, 590, 440, 320, 92);
        Across(510, 90, 390, Wall with { Ink = .14f, Bristle = 5 });
        Across(580, 34, 390, new() { Ink = .9f, Soft = 1, Bristle = 4 });
        foreach (float x in (ReadOnlySpan<float>)[-262, 0, 262]) PaintWindow(canvas, x, 512, 92, 52);
        foreach (float x in (ReadOnlySpan<float>)[-384, -132, 132, 384]) canvas.Stroke([(x, 420, 11), (x + 2, 600, 10)], Post with { Seed = x });
        Across(432, 9, 420, Post);
        PaintRoof(canvas, 560, 350, 590, 220, 9);
        PaintTiles(canvas, 560, 350, 590, 220);
        canvas.Stroke([(420, 566, 8), (560, 580, 8), (664, 570, 6)], Post with { Seed = 8 });
        canvas.Stroke([(640, 566, 2), (641, 500, 2)], Line);
        canvas.Stroke([(641, 492, 10), (640, 466, 28), (641, 436, 15), (640, 396, 42), (641, 352, 30)],
            new() { Ink = 1.3f, Pigment = "red", Cover = 1, Rim = .9f, Soft = .05f, Wobble = .06f });
        canvas.Stroke([(626, 436, 4), (656, 436, 4)], Line with { Ink = 2 });
        return canvas;
    }

    /// Of clay and straw. What was harvested dries on the wall, and winter is stacked beside the door.
    static PropCanvas Cottage()
    {
        var canvas = new PropCanvas(1600, 820, 60, 60);
        var dice = new Dice(19);
        canvas.Fill([(-410, -20), (-396, 330), (402, 330), (420, -20)], Wall with { Ink = .16f, Contour = .9f, Edge = 2, Wobble = .1f });
        canvas.Stroke([(-400, 300, 50), (0, 306, 56), (400, 300, 50)], new() { Ink = .95f, Soft = 1, Bristle = 4 });
        canvas.Stroke([(-400, 10, 26), (0, 4, 34), (410, 12, 26)], new() { Ink = .5f, Soft = .9f, Dry = .4f, DryStart = .3f, Bristle = 5 });
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-250, 96), (-196, 96), (-226, 72), (-172, 72), (-252, 48),
            (-200, 48), (316, 190), (262, 166), (314, 166)]) // where the clay has come off
            canvas.Fill([(x - 24, y + 9), (x + 24, y + 10), (x + 23, y - 10), (x - 23, y - 9)], Stone with { Ink = .3f, Edge = 1.4f, Seed = x + y });
        canvas.Fill([(-96, 250), (52, 254), (56, -10), (-94, -10)], Wall with { Ink = 1.15f, Contour = 1.2f });
        canvas.Row(4, [(-58, 240, 3), (-56, 0, 3)], [(22, 240, 3), (24, 0, 3)], Line with { Ink = 2 });
        canvas.Stroke([(-112, 262, 11), (70, 266, 11)], Post);
        canvas.Stroke([(-90, 182, 6), (50, 186, 6)], Post with { Seed = 2 });
        PaintWindow(canvas, -254, 200, 56, 46);
        for (int i = 0; i < 15; i++) // peppers on a string
            canvas.Stroke([(118 + i % 2 * 12, 268 - i * 12, 5), (112 + i % 2 * 26, 250 - i * 12, 6), (110 + i % 2 * 30, 238 - i * 12, 1)],
                new() { Ink = 1.4f, Pigment = "red", Cover = 1, Seed = i });
        for (int row = 0; row < 5; row++)
            for (int i = 0; i < 7 - row / 2; i++) // firewood
            {
                float x = 250 + i * 40 + row % 2 * 20, y = 2 + row * 33;
                canvas.Stroke([(x - 2, y, 18), (x + 2, y, 18)],
                    new() { Ink = dice.Range(.12f, .5f), Cover = 1, Contour = 1.6f, Edge = 2, Wobble = .2f, Seed = x });
                canvas.Stroke([(x - 7, y - 4, 2), (x, y + 3, 3), (x + 6, y - 3, 1)], Line with { Seed = x });
            }
        canvas.Fill([(-590, 300), (-380, 268), (0, 258), (390, 270), (600, 304), (520, 400), (430, 530), (340, 640),
            (0, 676), (-330, 636), (-430, 520), (-520, 400)],
            new() { Ink = .5f, Cover = 1, Rim = .3f, Soft = .03f, Wobble = .12f, Bristle = 8 });
        for (int layer = 0; layer < 5; layer++) // each layer of straw lies over the one below
            for (float part = -1; part < 1.01f; part += .034f)
            {
                float top = 360 + layer * 66 + dice.Range(-14f, 14), reach = float.Lerp(575, 335, (top - 300) / 360), fan = part * reach;
                canvas.Stroke([(fan * .92f, top + 10, 5), (fan * .98f, top - 40, 6),
                    (fan * 1.04f + dice.Range(-8f, 8), top - dice.Range(70f, 108), 1)],
                    dice.Chance(.3f) ? new() { Ink = .3f, Cover = .8f, Dry = .5f, Seed = part }
                        : Line with { Ink = dice.Range(.3f, 1f), Dry = .7f, Seed = part + layer });
            }
        canvas.Stroke([(-372, 640, 18), (-180, 668, 25), (0, 674, 25), (190, 666, 25), (376, 636, 18)],
            new() { Ink = 1.4f, Cover = 1, Wobble = .3f, Bristle = 5, Dry = .2f });
        foreach (float x in (ReadOnlySpan<float>)[-290, -140, 10, 150, 300]) // stones on ropes hold it in the wind
        {
            canvas.Stroke([(x * .94f, 690, 4), (x * 1.2f, 480, 4), (x * 1.5f, 268, 4)], Line with { Ink = 1.9f, Seed = x });
            canvas.Stroke([(x * 1.5f - 6, 246, 15), (x * 1.5f + 6, 244, 15)], Stone with { Ink = .4f, Seed = x, FlatStart = false, FlatEnd = false });
        }
        return canvas;
    }
}
