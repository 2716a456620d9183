namespace Vorlane.Painter;

/// <summary>Paints the pieces of the interface: strokes, rings, seals, paper, and the signs of the six skills.</summary>
static class InterfaceImages
{
    // Pixels for each unit of the interface, enough for large screens.
    const int Fine = 2;

    const int SignSize = 192;

    static readonly Brush wet = new() { Ink = 2.2f, Dry = .35f, Rim = .2f, Bristle = 5, Wobble = .1f };

    /// <summary>Paints all images of the interface and writes them to the game's content.</summary>
    public static void Paint(ImageWriter writer)
    {
        PaintStrokes(writer);
        PaintRounds(writer);
        PaintSeals(writer);
        PaintSigns(writer);
        PaintTraveller(writer);
        PaintRolledScroll(writer);
        Save(writer, "range", InterfaceShapes.Range(900, 675, 5.1f), 1440, 1080, .625f);
        Save(writer, "mist", InterfaceShapes.Mist(480, 270), 1920, 1080, .25f);
        Save(writer, "paper", InterfaceShapes.Paper(900, 600, 40), 900, 600, 1, new(110));
    }

    /// <summary>
    /// Saves an image. <paramref name="width"/> and <paramref name="height"/> are in units of the interface, <paramref name="fine"/> is
    /// the number of pixels for each of them. <paramref name="ends"/> is the border at the sides, and above and below, that keeps its
    /// shape when the image is stretched.
    /// </summary>
    static void Save(ImageWriter writer, string name, uint[] pixels, int width, int height, float fine = Fine, Vector2 ends = default) =>
        writer.Save("interface/" + name, pixels, (int)(width * fine), (int)(height * fine), new(width, height),
            new Vector2(width, height) / 2, ends);

    static void PaintStrokes(ImageWriter writer)
    {
        Stroke("line", 900, 7, 60,
            new() { Threads = 2, DryStart = .3f, DryEnd = .45f, Sway = .5f, Rough = .3f, Soft = .5f, Ink = 1.7f, Seed = 5 }, .85f);
        Stroke("thick", 640, 20, 26, new() { Threads = 6, DryEnd = .3f, Ink = 2.2f, Seed = 3 }, .85f);
        Stroke("dry", 640, 20, 26, new() { Threads = 6, DryStart = .5f, DryEnd = .62f, Ink = 1.2f, Seed = 6 }, .9f);
        Stroke("band", 800, 80, 230,
            new() { Threads = 13, DryStart = -.3f, DryEnd = 1.04f, Sway = .1f, Rough = .04f, Soft = .06f, Ink = 2.6f, Seed = 2, Lift = 0 }, .95f);
        Stroke("slash", 1900, 330, 0,
            new() { Threads = 30, DryStart = -.1f, DryEnd = 1.02f, Sway = .14f, Rough = .015f, Soft = .03f, Ink = 2.6f, Seed = 4, Lift = 0 }, 1, 1);

        void Stroke(string name, int width, int height, float ends, InterfaceBrush touch, float endWidth, int fine = Fine) =>
            Save(writer, name, InterfaceShapes.Stroke(width * fine, height * fine, touch, endWidth), width, height, fine, new(ends, 0));
    }

    static void PaintRounds(ImageWriter writer)
    {
        Ring("ring", 150, 150, 11, new() { Threads = 4, DryEnd = .55f, Sway = .25f, Rough = .1f, Ink = 2, Seed = 1 });
        Ring("faint-ring", 150, 150, 5, new() { Threads = 2, DryStart = .45f, DryEnd = .55f, Sway = .4f, Rough = .2f, Ink = 1.3f, Seed = 2 });
        Ring("word-ring", 190, 72, 6, new() { Threads = 3, DryEnd = .5f, Sway = .25f, Ink = 2, Seed = 3 });
        Drop("drop", 160, .1f, 1.6f, 3);
        Drop("disc", 160, .08f, 5, 7);
        Drop("bead", 40, .12f, 5, 5);
        Save(writer, "petal",
            InterfaceShapes.Dab(72 * Fine, 40 * Fine,
                new() { Threads = 6, DryStart = .1f, DryEnd = .6f, Sway = .1f, Rough = .05f, Soft = .1f, Ink = 1.5f, Seed = 8 }), 72, 40);

        void Ring(string name, int width, int height, int thickness, InterfaceBrush touch) =>
            Save(writer, name, InterfaceShapes.Ring(width * Fine, height * Fine, thickness * Fine, touch), width, height);
        void Drop(string name, int size, float rough, float ink, float seed) =>
            Save(writer, name, InterfaceShapes.Drop(size * Fine, rough, ink, seed), size, size);
    }

    /// <summary>Paints each seal twice: solid, and as a mere border, which is called "carved-…".</summary>
    static void PaintSeals(ImageWriter writer)
    {
        int seed = 0;
        foreach (var (name, width, height, ends, line) in new[] { ("seal", 240, 72, 30f, 7), ("tall-seal", 92, 176, 0, 8), ("stamp", 80, 80, 0, 7) })
        {
            Save(writer, name, InterfaceShapes.Seal(width * Fine, height * Fine, 0, ++seed), width, height, Fine, new(ends, 0));
            Save(writer, "carved-" + name, InterfaceShapes.Seal(width * Fine, height * Fine, line, ++seed), width, height, Fine, new(ends, 0));
        }
    }

    /// <summary>Paints a traveller under a straw hat, with the sun behind: the avatar of players who have no picture of their own.</summary>
    static void PaintTraveller(ImageWriter writer)
    {
        const int size = 128 * Fine;
        var canvas = new InkCanvas(size, size);
        var straw = new Brush { Ink = .9f, Soft = .1f, Dry = .3f };
        canvas.Stroke([new(-20, 128, 150), new(276, 128, 150)], new Brush { Ink = .1f, Soft = 0, Wobble = 0, Rim = 0 });
        canvas.Stroke([new(186, 66, 34), new(188, 66, 34)], new Brush { Ink = 1.5f, Pigment = "red", Soft = .1f, Wobble = .05f, Seed = 3 });
        canvas.Stroke([new(-14, 290, 20), new(62, 258, 44), new(122, 238, 66), new(184, 258, 44), new(268, 290, 20)],
            new Brush { Ink = 1.9f, Cover = 1, Soft = .05f, Rim = .4f, Wobble = .04f, Bristle = 12, Seed = 2 });
        canvas.Lift([new(120, 196, 1), new(92, 230, 3), new(76, 270, 2)], .7f);
        canvas.Stroke([new(122, 128, 27), new(120, 158, 21)], new Brush { Ink = .08f, Cover = 1, Contour = 1.6f, Soft = .06f, Wobble = .04f });
        canvas.Stroke([new(146, 124, 9), new(150, 160, 8), new(164, 206, 1)], new Brush { Ink = 2.1f, Dry = .3f, Seed = 5 });
        canvas.Stroke([new(18, 125, 1), new(124, 88, 41), new(232, 125, 1)],
            new Brush { Ink = .3f, Cover = 1, Contour = 1.6f, Soft = .04f, Rim = .5f, Wobble = .04f, Seed = 4 });
        foreach (float foot in (ReadOnlySpan<float>)[44, 82, 120, 160, 198])
            canvas.Stroke([new(126, 50, 1), new(foot, 124, 2.6f)], straw with { Seed = foot });
        canvas.Stroke([new(16, 125, 1.5f), new(70, 131, 8), new(178, 131, 8), new(232, 125, 1.5f)], new Brush { Ink = 2, Seed = 7 });
        canvas.Stroke([new(98, 140, 1.5f), new(106, 172, 2.5f), new(122, 186, 2)], new Brush { Ink = 1.8f, Pigment = "red", Soft = .3f });
        writer.Save("interface/traveller", canvas, new Vector2(size, size) / Fine, new Vector2(size, size) / Fine / 2);
    }

    /// <summary>Paints a scroll, rolled up and tied, for texts that the player can't read yet.</summary>
    static void PaintRolledScroll(ImageWriter writer)
    {
        var canvas = new InkCanvas(160, 120);
        var cord = new Brush { Ink = 1.5f, Seed = 5 };
        canvas.Stroke([new(10, 58, 7), new(150, 54, 7)], new Brush { Ink = 1.5f, Dry = .1f, Seed = 2 });
        canvas.Stroke([new(30, 58, 20), new(130, 55, 20)],
            new Brush { Ink = .08f, Cover = 1, Contour = 1.4f, ContourWidth = 3.4f, FlatStart = true, FlatEnd = true, Soft = .05f, Wobble = .03f,
                Seed = 3 });
        canvas.Stroke([new(32, 69, 6), new(128, 66, 6)], new Brush { Ink = .3f, Dry = .3f, Seed = 4 });
        canvas.Stroke([new(31, 39, 2), new(28, 58, 2), new(31, 77, 2)], cord);
        canvas.Stroke([new(129, 36, 2), new(132, 55, 2), new(129, 74, 2)], cord);
        canvas.Stroke([new(78, 37, 3), new(82, 56, 4), new(79, 77, 3), new(66, 90, 3), new(64, 108, 1)], cord);
        canvas.Stroke([new(79, 77, 3), new(92, 84, 3), new(96, 98, 1)], cord);
        writer.Save("interface/rolled-scroll", canvas, new(80, 60), new(40, 30));
    }


    /// <summary>Paints the signs of the skills, and those of a tally. Their strokes are in pixels.</summary>
    static void PaintSigns(ImageWriter writer)
    {
        Sign("light-stream", [(30, 74, 2), (80, 62, 7), (168, 40, 1)], [(22, 112, 2), (90, 100, 8), (172, 78, 1)],
            [(30, 152, 2), (84, 140, 7), (162, 118, 1)]);
        Sign("light-wave", [(52, 30, 2), (118, 52, 14), (130, 104, 17), (96, 160, 2)], [(34, 66, 1), (76, 82, 6), (84, 110, 6), (64, 138, 1)]);
        Sign("light-ultima", Rays());
        Sign("heavy-stream", [(146, 28, 3), (96, 88, 14), (62, 128, 15)], [(38, 112, 5), (62, 132, 6), (82, 150, 5)], [(58, 138, 6), (36, 164, 7)]);
        Sign("heavy-wave", [(96, 26, 4), (152, 46, 9), (146, 112, 11), (96, 168, 4)],
            [(96, 26, 4), (40, 46, 9), (46, 112, 11), (96, 168, 4)], [(96, 64, 4), (96, 124, 9)]);
        Sign("heavy-ultima", [(96, 16, 12), (96, 90, 15), (96, 146, 2)], [(62, 34, 5), (96, 40, 6), (130, 34, 5)],
            [(22, 150, 2), (62, 166, 7), (88, 160, 3)], [(170, 150, 2), (130, 166, 7), (104, 160, 3)]);

        Sign("fire", [(40, 150, 6), (152, 172, 7)], [(152, 150, 6), (40, 172, 7)], [(92, 138, 20), (70, 106, 23), (88, 64, 12), (108, 18, 1)],
            [(120, 138, 15), (138, 108, 15), (130, 76, 1)]);

        // A tally: drops to be counted, spattered from the lower left.
        Dab[][] tally = [[(70, 122, 1), (104, 88, 9), (118, 74, 11)], [(92, 142, 1), (142, 116, 8), (156, 108, 9)],
            [(50, 100, 1), (76, 50, 8), (84, 36, 9)], [(130, 66, 1), (156, 40, 6), (164, 32, 7)], [(34, 128, 1), (34, 92, 5), (34, 82, 6)]];
        for (int i = 1; i <= tally.Length; i++) Sign("tally-" + i, tally[..i]);

        void Sign(string name, params Dab[][] strokes)
        {
            var canvas = new InkCanvas(SignSize, SignSize);
            for (int i = 0; i < strokes.Length; i++) canvas.Stroke(Points(strokes[i]), wet with { Seed = i });
            Save(writer, "signs/" + name, canvas.RenderWhite(), SignSize / Fine, SignSize / Fine);
        }
    }

    /// <summary>Returns the strokes of seven swords that meet in one point.</summary>
    static Dab[][] Rays()
    {
        var rays = new Dab[7][];
        for (int i = 0; i < rays.Length; i++)
        {
            var (sin, cos) = MathF.SinCos((i * 30 + 180) * MathF.PI / 180);
            rays[i] = [(96 + cos * 84, 132 + sin * 100, 1), (96 + cos * 52, 132 + sin * 62, 7), (96 + cos * 20, 132 + sin * 24, 2)];
        }
        return [.. rays, [(60, 160, 2), (96, 166, 6), (132, 160, 2)]];
    }

    static Vector3[] Points(Dab[] line) => [.. line.Select(dab => new Vector3(dab.X, dab.Y, dab.Half))];
}
