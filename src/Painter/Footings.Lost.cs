namespace Vorlane.Painter;

/// What somebody has lost, and nobody looked for so deep.
static partial class Footings
{
    /// The rest of him must be as large as the mountain.
    static PropCanvas Hand()
    {
        var paper = Paper(1000);
        var stone = Stone with { Ink = .2f, Contour = 1.6f, Edge = 2.6f, Wobble = .07f };
        Finger([(-150, -430, 54), (-206, -300, 46), (-220, -190, 40), (-186, -110, 33)], 1);
        Finger([(-62, -400, 56), (-84, -250, 49), (-78, -130, 43), (-40, -56, 35)], 2);
        Finger([(34, -400, 55), (44, -260, 48), (70, -150, 42), (112, -86, 33)], 3);
        paper.Fill([(-220, -430), (-120, -376), (0, -366), (104, -390), (170, -450), (176, -560), (150, -620), (-190, -620), (-230, -540)],
            stone with { Seed = 4 });
        Finger([(150, -560, 56), (240, -470, 48), (288, -370, 42), (276, -300, 32)], 5);
        paper.Stroke([(-200, -450, 14), (-206, -530, 44), (-170, -620, 30)], new() { Ink = 1.1f, Dry = .5f, DryStart = .2f, Bristle = 7 });
        paper.Stroke([(-130, -460, 3), (-20, -500, 7), (110, -470, 3)], Cut with { Ink = 1.9f });
        paper.Stroke([(-90, -540, 3), (10, -530, 6), (60, -590, 2)], Cut with { Ink = 1.9f, Seed = 2 });
        paper.Stroke([(-8, -366, 2), (-22, -440, 5), (6, -500, 4), (-20, -610, 2)], Joint);
        Root(paper, -20, -10, -250, -470, 13);
        return paper;

        void Finger(Dab[] line, int seed)
        {
            paper.Stroke(line, stone with { Seed = seed });
            paper.Stroke([.. line.Select(dab => (dab.X - dab.Half * .55f, dab.Y, dab.Half * .3f))],
                new() { Ink = 1.1f, Dry = .6f, DryStart = .2f, Bristle = 5, Seed = seed });
            for (int i = 1; i < 3; i++) // its joints
                paper.Stroke([(line[i].X - line[i].Half * .8f, line[i].Y - 6, 2), (line[i].X, line[i].Y + 8, 5),
                    (line[i].X + line[i].Half * .8f, line[i].Y - 4, 2)],
                    Cut with { Ink = 2, Seed = i + seed });
        }
    }

    /// They were told to lay down their arms, and did, all of them in one pit.
    static PropCanvas Hoard()
    {
        var paper = Paper(1100);
        paper.Stroke([(-360, -470, 30), (-60, -500, 60), (320, -470, 24)],
            new() { Ink = .9f, Dry = .6f, DryStart = .5f, Soft = .3f, Bristle = 12 }); // in whose shade they lie
        foreach (var (x, y, lean, length) in (ReadOnlySpan<(float, float, float, float)>)[(-300, -500, 52, 640), (330, -470, -58, 660),
            (-100, -520, 18, 420)]) // spears
        {
            var spear = new Aslant(paper, new(x, y), lean);
            spear.Stroke([(0, 0, 7), (3, length / 2, 7), (0, length - 90, 6)], Wood with { Ink = 1.1f, Seed = x });
            spear.Fill([(-6, length - 100), (-26, length - 66), (0, length + 30), (26, length - 66), (6, length - 100)],
                Stone with { Ink = .15f, Seed = x });
        }
        foreach (var (x, y, lean, size) in (ReadOnlySpan<(float, float, float, float)>)[(-210, -230, 118, 1.1f), (40, -140, 158, 1.2f),
            (250, -190, -140, 1f), (-40, -330, 84, 1.25f), (330, -400, -96, 1f)])
        {
            var sword = new Aslant(paper, new(x, y), lean, size);
            sword.Fill([(-15, 0), (15, 0), (13, 210), (0, 262), (-13, 210)], Stone with { Ink = .1f, Edge = 2, Seed = x });
            sword.Stroke([(-5, 10, 5), (-4, 200, 3)], Cut with { Seed = y });
            sword.Stroke([(-44, -4, 5), (0, -8, 10), (44, -4, 5)], Dark with { Ink = 1.6f });
            sword.Stroke([(0, -10, 8), (0, -78, 8)], Wood with { Ink = 1.3f });
            sword.Stroke([(-10, -86, 9), (10, -86, 9)], Dark with { Ink = 1.6f });
        }
        paper.Stroke([(-196, -400, 88), (-188, -404, 88)], Wood with { Ink = .7f, Contour = 1.6f, Edge = 3 }); // a shield
        paper.Stroke([(-194, -402, 24), (-190, -402, 24)], Stone with { Ink = .3f });
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + .2f);
            paper.Stroke([(-192 + cos * 66, -402 + sin * 66, 6), (-190 + cos * 66, -402 + sin * 66, 6)], Dark);
        }
        paper.Stroke([(160, -440, 84), (164, -380, 78), (172, -330, 44), (176, -304, 10)],
            Stone with { Ink = .7f, Contour = 1.6f, FlatStart = true }); // a helmet
        paper.Stroke([(64, -440, 9), (162, -430, 14), (262, -446, 7)], Dark with { Ink = 1.7f });
        paper.Stroke([(180, -300, 6), (230, -270, 14), (262, -330, 12), (290, -350, 2)],
            new() { Ink = 1.2f, Pigment = "red", Dry = .5f, Tail = .5f });
        return paper;
    }
}
