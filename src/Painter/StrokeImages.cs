namespace Vorlane.Painter;

/// <summary>
/// Paints the strokes that the game draws along lines, such as aiming lines, and behind things that fly. Most of them are white,
/// and tinted when they are drawn.
/// </summary>
static class StrokeImages
{
    /// <summary>Paints the images of all strokes and writes them to the game's content.</summary>
    public static void Paint(ImageWriter writer)
    {
        // Repeats without a seam, since both ends are cut off straight.
        Save(writer, "line", [(-20, 24), (320, 25), (660, 24)],
            new Brush { Ink = 1.5f, DryStart = .35f, Dry = .4f, Bristle = 4, Wobble = .12f, Soft = .15f, Seed = 8 });
        // Starts as a needle, is pressed, and lifts off again.
        Save(writer, "dash", [(6, .3f), (90, 8), (200, 26), (350, 27), (520, 18), (634, 4)],
            new Brush { Ink = 1.8f, DryStart = 0, Dry = .8f, FrayedPart = .7f, Bristle = 4, Wobble = .08f, Soft = .1f, Seed = 5 });

        SaveTrail(writer);
        SaveWake(writer);
        SaveChain(writer);
        SaveTurn(writer);
        SaveBeat(writer);
        SaveGuard(writer);
        SaveAim(writer, "aim", "jade", .9f, 5, 8);
        SaveAim(writer, "aim-short", "jade", 1.7f, 4.2f, 12, 20);
        SaveAim(writer, "aim-thin", "jade", 1.3f, 4.7f, 5.5f, 40);
        SaveAim(writer, "menace", "red", .6f, -4.9f, 9);
        SaveAim(writer, "sickle-1", "jade", 1.1f, 4.5f, 9);
        SaveAim(writer, "sickle-2", "jade", 1.5f, 4.8f, 9, 20);
        SaveAimToo(writer);
        SaveReach(writer, 1);
        SaveReach(writer, 2);
        SaveDrop(writer);
    }

    /// <summary>Saves one straight stroke. <paramref name="line"/> holds half its width at several places.</summary>
    static void Save(ImageWriter writer, string name, (float X, float Half)[] line, Brush brush)
    {
        var canvas = new InkCanvas(640, 64);
        canvas.Stroke([.. line.Select(static place => new Vector3(place.X, 32, place.Half))], brush);
        Keep(writer, name, canvas);
    }

    /// <summary>A few thick hairs that start in one point, separate, and leave the paper at different places.</summary>
    static void SaveTrail(ImageWriter writer)
    {
        var canvas = new InkCanvas(640, 64);
        var wet = new Brush { Ink = 2.3f, Cover = .01f, Rim = .3f, Dry = .7f, DryStart = 0, Bristle = 2.5f, Wobble = .1f, Soft = .1f };
        foreach (var (y, thick, end) in (ReadOnlySpan<(float, float, float)>)
            [(-22, 6, 400), (-10, 9, 560), (3, 7, 470), (13, 8, 634), (25, 4.5f, 350)])
            canvas.Stroke([new(4, 32, .3f), new(80, 32 + .2f * y, .3f * thick), new(170, 32 + .85f * y, thick + 2),
                new(.55f * end, 32 + .85f * y, thick), new(.75f * end, 32 + y, .6f * thick), new(end, 32 + y, .4f)], wet with { Seed = y + 32 });
        Keep(writer, "trail", canvas);
    }

    /// <summary>The trail behind a sword: dry hairs that are separate from the start.</summary>
    static void SaveWake(ImageWriter writer)
    {
        var canvas = new InkCanvas(320, 64);
        var dry = new Brush { Ink = 2.6f, Cover = .01f, Rim = 0, Dry = .8f, DryStart = .4f, Bristle = 1.5f, Wobble = .1f, Soft = .1f };
        foreach (var (y, half, start, end) in (ReadOnlySpan<(float, float, float, float)>)
            [(-25, 3.2f, 22, 210), (-12, 4.8f, 3, 300), (1, 3.6f, 12, 236), (13, 5, 6, 316), (26, 3, 30, 176)])
            canvas.Stroke([new(start, 32 + .8f * y, .5f * half), new(start + 20, 32 + .85f * y, half), new(.6f * end, 32 + y, half),
                new(end, 32 + y, .3f * half)], dry with { Seed = y + 32 });
        Keep(writer, "wake", canvas);
    }

    /// <summary>A chain whose links are seen from the front and from the side by turns. It repeats without a seam.</summary>
    static void SaveChain(ImageWriter writer)
    {
        var canvas = new InkCanvas(640, 64);
        var iron = new Brush { Ink = 2.3f, Cover = 1, Contour = -.8f, Wobble = .06f, Soft = .06f, Seed = 11 };
        var link = new Vector3[25];
        for (int x = 80; x < 640; x += 160)
        {
            for (int i = 0; i < link.Length; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / (link.Length - 1));
                link[i] = new(x + 52 * cos, 32 + 22 * sin, 8);
            }
            canvas.Stroke(link, iron);
        }
        for (int x = 0; x <= 640; x += 160) canvas.Stroke([new(x - 42, 32, 8), new(x + 42, 32, 8)], iron);
        writer.Save("strokes/chain", canvas, new(10, 1), new(0, .5f));
    }

    /// <summary>
    /// A stroke that is flung round something with a full brush: it swells at once and runs dry before the circle closes, and single
    /// hairs stray.
    /// </summary>
    static void SaveTurn(ImageWriter writer)
    {
        var canvas = new InkCanvas(240, 240);
        foreach (var (part, reach, width, dry) in (ReadOnlySpan<(float, float, float, float)>)[(.86f, 97, 19, 1.05f), (.8f, 111, 2.2f, .8f),
            (.7f, 84, 1.8f, .7f), (.96f, 94, 1.6f, .9f)])
        {
            var line = new Vector3[33];
            for (int i = 0; i < line.Length; i++)
            {
                float along = i / (line.Length - 1f), swell = MathF.Sin(along * 7 + 1) * 2.4f;
                var (sin, cos) = MathF.SinCos(.6f - along * part * MathF.Tau);
                line[i] = new(120 + cos * (reach + swell), 120 - sin * (reach - swell),
                    width * (Noise.SmoothStep(0, .22f, along) - along * .84f) + .3f);
            }
            canvas.Stroke(line, new Brush { Ink = 1.5f, Dry = dry, DryStart = .05f, Bristle = 4, Wobble = .12f, Soft = .08f, Seed = reach });
        }
        writer.Save("strokes/turn", canvas.RenderWhite(), canvas.Width, canvas.Height, new(2, 2), new(1, 1));
    }

    /// <summary>
    /// The ring on the ground round the hero that shows the beat: wet on the right, thinner in front of her, and a few dry hairs at
    /// the end.
    /// </summary>
    static void SaveBeat(ImageWriter writer)
    {
        var canvas = new InkCanvas(448, 112);
        var wet = new Brush { Ink = 2.3f, Pigment = "jade", Cover = .01f, Rim = 0, Dry = .6f, DryStart = .3f, Bristle = 3, Wobble = .1f,
            Soft = .06f };
        Pull(.85f, 3.5f, 0, 14, 6, wet);
        Pull(1, 2.4f, 1, 9, 2, new Brush { Ink = .9f, Dry = .9f, DryStart = .1f, Bristle = 3, Wobble = .1f, Soft = .06f });
        foreach (var (start, end, aside, half) in (ReadOnlySpan<(float, float, float, float)>)
            [(2.5f, 4.3f, -7, 1.6f), (2.8f, 3.9f, -2.5f, 2), (2.9f, 4.5f, 2, 1.8f), (2.3f, 3.7f, 6.5f, 1.5f), (2.7f, 4.1f, 11, 1.4f)])
            Pull(start, end, aside, half, half, wet);
        writer.Save("strokes/beat", canvas, new(6.4f, 1.6f), new(3.2f, .8f));

        // Angles are in radians, from the far right corner towards the viewer.
        void Pull(float start, float end, float aside, float first, float last, Brush brush)
        {
            var line = new Vector3[33];
            for (int i = 0; i < line.Length; i++)
            {
                float part = i / (line.Length - 1f);
                var (sin, cos) = MathF.SinCos(float.Lerp(start, end, part) - .9f);
                float half = float.Lerp(first, last, part) * Noise.SmoothStep(-.06f, .34f, part) * Noise.SmoothStep(1, .7f, part);
                line[i] = new(224 + (204 + aside) * cos, 54 + (36 + aside) * sin, half + .3f);
            }
            canvas.Stroke(line, brush with { Seed = aside + 9 });
        }
    }

    /// <summary>
    /// An arc over somebody who is protected, from in front of his knees over his head: heavy at the start, dry behind him, and open
    /// below.
    /// </summary>
    static void SaveGuard(ImageWriter writer)
    {
        var canvas = new InkCanvas(260, 240);
        foreach (var (start, end, aside, width) in (ReadOnlySpan<(float, float, float, float)>)[(0, 1, 0, 15), (.2f, 1.05f, -10, 2.2f),
            (.1f, .7f, 12, 1.8f), (.4f, .97f, 9, 1.6f)])
        {
            var line = new Vector3[33];
            for (int i = 0; i < line.Length; i++)
            {
                float part = i / (line.Length - 1f), along = float.Lerp(start, end, part), reach = 92 + 16 * along + aside;
                var (up, right) = MathF.SinCos(-.5f + 3.5f * along);
                float x = reach * right, y = 1.04f * reach * up;
                line[i] = new(132 - x + .24f * y, 132 - y - .14f * x, width * Noise.SmoothStep(-.03f, .16f, part) * (1.05f - .72f * part) + .3f);
            }
            canvas.Stroke(line, new Brush { Ink = 2, Dry = 1, DryStart = .3f, FrayedPart = .4f, Bristle = 7, Wobble = .12f, Soft = .06f,
                Seed = width });
        }
        writer.Save("strokes/guard", canvas.RenderWhite(), canvas.Width, canvas.Height, new(2.6f, 2.4f), new(1.32f, 1.08f));
    }

    /// <summary>
    /// A fast cut round a target. In jade it is open to the right, where the attack will leave the target; in red it is nearly closed,
    /// and lies round the hero when an enemy aims at her. The "sickle" ones are the hit itself. The brush is wet where the cut
    /// swells, drags ink along its outer edge, and soon leaves dry streaks of bare paper.
    /// </summary>
    static void SaveAim(ImageWriter writer, string name, string pigment, float start, float end, float thick, float seed = 0)
    {
        var paper = new WorldCanvas(200, 100, 100, 120);
        paper.Canvas.Red = EffectImages.Alarm;
        var cut = new ArcStroke(paper, default, 95, thick, start, end);
        var wet = new Brush { Ink = 4.4f, Pigment = pigment, Cover = .01f, Rim = 0, Dry = .9f, DryStart = .05f, FrayedPart = .45f, Bristle = 4,
            Wobble = .12f, Soft = .06f, Seed = seed };
        cut.PaintHair(0, 1.45f, 0, 1.04f, wet);
        cut.PaintHair(2.6f, .2f, .25f, 1.08f, wet with { Seed = seed + 2.5f });
        cut.PaintHair(3.2f, .12f, .34f, .98f, wet with { Seed = seed + 3.1f });
        cut.PaintHair(0, .3f, .02f, .8f, new Brush { Ink = 2, Dry = 1.1f, DryStart = .2f, FrayedPart = .3f, Bristle = 4, Wobble = 0, Soft = .06f,
            Seed = seed + 5 });
        var dry = new Brush { Ink = 0, Cover = 1, DryStart = .3f, Dry = 1, Bristle = 3, FrayedPart = .4f, Soft = .1f };
        cut.PaintHair(.9f, .16f, .45f, .9f, dry with { Seed = seed + 3 }); // not at the start, where the brush is pressed down
        cut.PaintHair(1.7f, .14f, .5f, 1, dry with { Seed = seed + 8 });
        writer.Save("strokes/" + name, paper.Canvas, paper.Size, paper.Foot);
    }

    /// <summary>A thin, short cut round all targets but the first.</summary>
    static void SaveAimToo(ImageWriter writer)
    {
        var canvas = new InkCanvas(160, 160);
        var line = new Vector3[17];
        for (int i = 0; i < line.Length; i++)
        {
            float along = i / (line.Length - 1f);
            var (sin, cos) = MathF.SinCos(4.2f - along * .36f * MathF.Tau);
            line[i] = new(80 + cos * 66, 80 - sin * 66, Math.Min(1, .4f + along * 5) * (5 - along * 4.2f));
        }
        canvas.Stroke(line, new Brush { Ink = 4.4f, Pigment = "jade", Dry = .7f, DryStart = .12f, Bristle = 4, Wobble = .2f, Soft = .08f });
        writer.Save("strokes/aim-too", canvas, new(2, 2), new(1, 1));
    }

    /// <summary>
    /// A stroke that the game bends into a wide arc at the distance at which the hero aims: it swells once, drags ink along its
    /// middle, and runs dry in long streaks. The second kind is upside down.
    /// </summary>
    static void SaveReach(ImageWriter writer, int kind)
    {
        float side = kind == 1 ? 1 : -1, seed = 20 * (kind - 1);
        var canvas = new InkCanvas(640, 64);
        var wet = new Brush { Ink = 4.4f, Pigment = "jade", Cover = .01f, Rim = 0, Dry = .9f, DryStart = .05f, FrayedPart = .5f, Bristle = 4,
            Wobble = .03f, Soft = .08f, Seed = seed };
        Pull(4, 634, 2, 23, wet);
        Pull(170, 610, -23, 2.6f, wet with { Seed = seed + 4 });
        var dark = new Brush { Ink = 9, Dry = 1.1f, DryStart = .3f, FrayedPart = .6f, Bristle = 5, Wobble = .1f, Soft = .08f };
        Pull(30, 400, 8, 7.5f, dark with { Seed = seed + 5 });
        Pull(90, 430, -5, 4, dark with { Seed = seed + 2 });
        var bare = new Brush { Ink = 0, Cover = 1, DryStart = .3f, Dry = .9f, FrayedPart = .4f, Bristle = 3, Soft = .1f };
        Pull(150, 420, 1, 2, bare with { Seed = seed + 3 });
        Pull(270, 600, 12, 1.8f, bare with { Seed = seed + 8 });
        writer.Save($"strokes/reach-{kind}", canvas, new(10, 1), new(0, .5f));

        void Pull(float start, float end, float aside, float half, Brush brush)
        {
            var line = new Vector3[33];
            for (int i = 0; i < line.Length; i++)
            {
                float along = i / (line.Length - 1f), press = MathF.Sin(MathF.PI * MathF.Pow(along, .75f));
                line[i] = new(float.Lerp(start, end, along), 32 + side * aside, half * Math.Max(press, 0) + .3f);
            }
            canvas.Stroke(line, brush);
        }
    }

    /// <summary>One dab of a full brush, under the player's finger, from which the stroke grows.</summary>
    static void SaveDrop(ImageWriter writer)
    {
        var canvas = new InkCanvas(96, 96);
        var wet = new Brush { Ink = 2.1f, Pigment = "jade", Cover = .01f, Rim = .9f, Wobble = .14f, Soft = .08f, Seed = 6 };
        canvas.Stroke([new(22, 32, .5f), new(36, 36, 7), new(50, 46, 14), new(54, 54, 15)], wet);
        writer.Save("strokes/drop", canvas, new(.66f, .66f), new(.36f, .31f));
    }

    /// <summary>Saves a white stroke that is ten world units long, with its origin at the left end.</summary>
    static void Keep(ImageWriter writer, string name, InkCanvas canvas) =>
        writer.Save("strokes/" + name, canvas.RenderWhite(), canvas.Width, canvas.Height, new(10, 1), new(0, .5f));
}
