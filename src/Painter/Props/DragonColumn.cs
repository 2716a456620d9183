namespace Vorlane.Painter;

/// <summary>Paints a dragon that winds round a column, up to its weathered end, and looks out from there.</summary>
static class DragonColumn
{
    // Half the widths of the column and of the dragon's body, the height of a turn and of the first one, and the number of turns.
    const float Half = 58, Body = 25, Rise = 152, First = 96, Turns = 3.5f;

    static readonly Brush Stone = new() { Ink = .2f, Cover = 1, Rim = 0, Bristle = 8, Soft = .04f, Wobble = .03f, FlatStart = true, FlatEnd = true };
    static readonly Brush Black = new() { Ink = 2.6f, Cover = 1, Rim = 0, Soft = .05f, Wobble = .06f, Bristle = 5 };
    static readonly Brush Light = new() { Ink = .3f, Cover = 1, Rim = 0, Soft = .1f, Bristle = 4, Wobble = .05f };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("column", Paint)];

    static WorldCanvas Paint()
    {
        var paper = new WorldCanvas(420, 900, 20, 88, 20); // is shown in the distance, as tall as a tower
        for (float turn = .5f; turn < Turns; turn++) Wind(paper, turn);
        Shaft(paper);
        for (float turn = 0; turn < Turns; turn++)
        {
            Fins(paper, turn);
            Wind(paper, turn);
            Scales(paper, turn);
        }
        Head(paper);
        paper.Plinth(0, -14, 109, 30);
        paper.Plinth(0, 15, 87, 27);
        return paper;
    }

    /// <summary>Returns where the dragon is after some turns. Whole turns begin at the left, and run in front of the column.</summary>
    static Vector2 At(float turns) => new(-(Half + 8) * MathF.Cos(turns * MathF.Tau), First + Rise * turns - 14 * MathF.Sin(turns * MathF.Tau));

    /// <summary>Paints half a turn of the dragon's body.</summary>
    static void Wind(WorldCanvas paper, float from)
    {
        var line = new Dab[13];
        for (int i = 0; i < line.Length; i++)
        {
            var at = At(from + i / 24f);
            line[i] = (at.X, at.Y, Body);
        }
        paper.Stroke(line, Black with { Seed = from });
    }

    static void Fins(WorldCanvas paper, float from)
    {
        for (float part = .07f; part < .46f; part += .065f)
        {
            var at = At(from + part);
            paper.Stroke([(at.X + 6, at.Y + 12, 11), (at.X - 2, at.Y + 30, 7), (at.X - 16, at.Y + 50, .5f)], Black with { Seed = part });
        }
    }

    /// <summary>Paints the dragon's back, which lies in the light, with one scale behind the other.</summary>
    static void Scales(WorldCanvas paper, float from)
    {
        var back = new Dab[9];
        for (int i = 0; i < back.Length; i++)
        {
            var at = At(from + .06f + i * .045f);
            back[i] = (at.X + 3, at.Y + 8, 13 * MathF.Sin(MathF.PI * (i + .4f) / 9));
        }
        paper.Stroke(back, Light with { Seed = from });
        for (float part = .09f; part < .42f; part += .032f)
        {
            var at = At(from + part);
            paper.Stroke([(at.X - 6, at.Y + 22, 1), (at.X + 5, at.Y + 10, 2.6f), (at.X - 2, at.Y - 4, 1)], Black with { Seed = part });
        }
    }

    static void Shaft(WorldCanvas paper)
    {
        paper.Fill([(-59, 640), (-55, 782), (-30, 748), (-14, 816), (8, 800), (18, 730), (40, 716), (52, 640)], Stone);
        paper.Stroke([(0, 30, 60), (0, 300, 56), (-4, 690, 56)], Stone);
        paper.Stroke([(-52, 776, 1), (-44, 660, 14), (-38, 480, 20), (-40, 300, 18), (-40, 30, 20)], Black with { Wobble = .1f });
        paper.Stroke([(-20, 772, 1), (-6, 560, 26), (-14, 300, 20), (-8, 30, 28)], Black with { Cover = 0, DryStart = .5f, Dry = .8f, Bristle = 11 });
        foreach (var (x, top, length) in (ReadOnlySpan<(float, float, float)>)[(6, 740, 260), (30, 640, 210), (16, 400, 260), (40, 250, 150)])
            paper.Stroke([(x, top, 1), (x + 2, top - length * .3f, 6), (x, top - length, 2)], // streaks of rain
                new() { Ink = 2, Rim = 0, Dry = .95f, Seed = x });
    }

    /// <summary>Paints the dragon's neck, which comes from behind the column as thick as the body, and the head.</summary>
    static void Head(WorldCanvas paper)
    {
        var neck = At(Turns - .04f);
        foreach (var (x, y, half) in (ReadOnlySpan<(float, float, float)>)[(10, 742, 9), (40, 776, 10), (4, 690, 9), (20, 640, 8)]) // horns and mane
            paper.Stroke([(96, 672, half), ((96 + x) / 2 + 6, (672 + y) / 2 + 14, half * .8f), (x, y, .5f)], Black with { Seed = y });
        paper.Stroke([(neck.X - 8, neck.Y, Body), (86, 630, Body + 2), (104, 664, 30), (136, 672, 25), (172, 662, 18), (196, 668, 13)], Black);
        paper.Stroke([(92, 640, 24), (126, 622, 19), (160, 612, 14), (186, 618, 7)], Black with { Seed = 2 }); // his jaw
        paper.Stroke([(196, 668, 4), (218, 690, 2.5f), (210, 736, .5f)], Black with { Seed = 3 });
        var bare = Light with { Ink = 0 };
        paper.Stroke([(128, 643, 1), (160, 636, 3), (194, 642, 3)], bare);
        foreach (float x in (ReadOnlySpan<float>)[156, 180]) paper.Stroke([(x, 650, 4.5f), (x + 2, 632, .5f)], bare);
        paper.Stroke([(120, 684, 2), (132, 680, 5), (144, 674, 2)], bare);
        paper.Stroke([(100, 690, 2), (128, 696, 5), (164, 680, 4), (190, 680, 1)], Light with { Dry = .6f });
    }
}
