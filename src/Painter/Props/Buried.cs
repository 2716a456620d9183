using static Vorlane.Painter.LightStroke;

namespace Vorlane.Painter;

/// <summary>
/// Paints things that lie in the rock below a floor, larger than the figures above. Each consists of a few pulls of the brush,
/// from back to front, and only where light falls. In the game, rock covers much of the lowest two world units of each image.
/// </summary>
static class Buried
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("buried-lotus", Lotus), new("buried-bones", Bones), new("buried-hand", Hand),
        new("buried-face", Face), new("buried-rhizome", Rhizome), new("buried-dragon", Dragon)];

    /// <summary>Resolution of the images, in pixels per world unit.</summary>
    public const float PixelsPerUnit = 44;

    /// <summary>Creates a new canvas of the size that most buried things have: 20.8 world units wide and 5.4 high.</summary>
    public static WorldCanvas Paper() => new(2080, 540, 0, PixelsPerUnit);

    /// <summary>A carved lotus, like those on the walls of courts.</summary>
    static WorldCanvas Lotus()
    {
        var paper = Paper();
        for (int row = 0; row < 2; row++) // the inner ones are behind
            for (int i = 2; i >= 0; i--)
                for (int side = -1; side <= 1; side += 2)
                {
                    float turn = side * (i * .46f + row * .24f + .1f), high = 360 - 50 * row - 20 * i, broad = 70 + 10 * row;
                    float x = MathF.Sin(turn), y = MathF.Cos(turn), bend = .16f * side;
                    paper.PaintLight([(20 * x, 160, .4f * broad), ((x + bend) * .45f * high, 160 + y * .42f * high, broad),
                        ((x + bend) * .82f * high, 160 + y * .76f * high, .6f * broad), (x * 1.16f * high, 160 + y * 1.06f * high, 1)],
                        (side > 0 ? Lit : Wet) with { Turned = .15f * side, Seed = 9 * row + 3 * i + side, Open = true });
                }
        paper.PaintLight([(0, 165, 30), (-5, 250, 82), (4, 330, 58), (0, 430, 1)], Lit with { Open = true });
        return paper;
    }

    /// <summary>The skeleton of a giant who lies on his back.</summary>
    static WorldCanvas Bones()
    {
        var paper = Relics.Sunk(Relics.Skull, new(-6.6f, 3.3f, 0), .7f, -70, 1.25f);
        for (int i = 7; i >= 0; i--)
        {
            float x = 90 * i - 300, high = 520 - 3.4f * (i - 2) * (i - 2), half = 27 - 1.6f * i;
            paper.PaintLight([(x - 60, 190, half), (x - 90, 320, half), (x - 50, high - 60, half), (x + 50, high, .9f * half),
                (x + 140, high - 50, .6f * half), (x + 180, high - 150, 3)], Wet with { Seed = i, Load = 1.4f - .05f * i });
        }
        for (int i = 0; i < 13; i++) // his spine
            paper.PaintLight([(90 * i - 400, 190 + 4 * (i % 2), 44 - i), (90 * i - 350, 196, 40 - i)], Wet with { Seed = i });
        return paper;
    }

    /// <summary>A giant's hand that holds on to the rock.</summary>
    static WorldCanvas Hand()
    {
        var paper = Paper();
        paper.PaintLight([(-440, 290, 110), (-760, 230, 96), (-1030, 190, 70)], Shaded with { End = 0 }); // his arm is lost in the dark
        paper.PaintLight([(-260, 430, 70), (-420, 420, 80), (-760, 360, 66), (-1030, 320, 50)], Wet with { Seed = 1, End = 0 });
        ReadOnlySpan<(float X, float Y, float Size)> knuckles = [(-150, 440, 1), (-110, 350, 1.06f), (-130, 250, 1), (-210, 160, .85f)];
        foreach (var (x, y, size) in knuckles)
        {
            Bone((-330, -30, 40), (-120, 6, 54), (0, 16, 66));
            Bone((-30, 20, 56), (160, 60, 46), (330, 50, 58));
            Bone((310, 56, 50), (440, -10, 42), (530, -100, 46));
            Bone((530, -80, 42), (560, -180, 32), (540, -290, 3));

            void Bone(params Dab[] line) =>
                paper.PaintLight([.. line.Select(dab => (x + size * dab.X, y + size * dab.Y, size * dab.Half))], Wet with { Seed = y + line[0].X });
        }
        return paper;
    }

    /// <summary>Half a sleeping face, among jars.</summary>
    static WorldCanvas Face()
    {
        var paper = Paper();
        Jar(new(paper, new(845, 330), 12, .8f), 1);
        Jar(new(paper, new(-850, 300), -16, .7f), 2);
        paper.PaintLight([(-640, 60, 90), (-600, 260, 120), (-400, 440, 130), (-60, 500, 110)], Shaded with { Seed = 4 }); // brow, and temples
        paper.PaintLight([(640, 60, 90), (600, 260, 120), (400, 440, 130), (60, 500, 110)], Lit with { Seed = 5 });
        paper.PaintLight([(-560, 130, 60), (-380, 130, 110), (-160, 60, 90)], Shaded with { Seed = 6 }); // cheeks
        paper.PaintLight([(560, 130, 60), (380, 130, 110), (160, 60, 90)], Lit with { Seed = 7 });
        paper.PaintLight([(-520, 280, 4), (-400, 310, 52), (-240, 300, 54), (-110, 240, 5)], Wet with { Turned = -.2f, Seed = 8 }); // lids
        paper.PaintLight([(520, 280, 4), (400, 310, 52), (240, 300, 54), (110, 240, 5)], Wet with { Seed = 9 });
        paper.PaintLight([(-100, 130, 20), (-70, 190, 40), (-40, 150, 20)], Shaded with { Seed = 13 });
        paper.PaintLight([(100, 130, 20), (70, 190, 40), (40, 150, 20)], Lit with { Seed = 14 });
        paper.PaintLight([(0, 380, 40), (4, 300, 42), (6, 210, 62), (0, 150, 58), (0, 110, 20)], Wet with { Seed = 12 });
        paper.PaintLight([(-560, 350, 4), (-380, 420, 30), (-180, 420, 42), (-50, 400, 40), (10, 330, 4)], Wet with { Turned = -.1f, Seed = 10 });
        paper.PaintLight([(560, 350, 4), (380, 420, 30), (180, 420, 42), (60, 400, 40), (0, 330, 4)], Lit with { Seed = 11 });
        return paper.Emerge();
    }

    /// <summary>Paints a jar, with its origin in the middle.</summary>
    static void Jar(TiltedCanvas jar, float seed)
    {
        jar.PaintLight([(-190, -20, 8), (-150, -20, 96), (0, -30, 176), (150, -20, 96), (190, -20, 8)], Wet with { Seed = seed });
        jar.PaintLight([(-70, 138, 30), (70, 138, 30)], Wet with { Seed = seed + 1 });
        jar.PaintLight([(-98, 176, 14), (0, 172, 20), (98, 176, 14)], Lit with { Seed = seed + 2 });
        jar.PaintLight([(-72, 184, 3), (0, 184, 9), (72, 184, 3)], Dark); // its mouth
        foreach (float up in (ReadOnlySpan<float>)[88, 16]) // lines that went round with the wheel
            jar.PaintLight([(-170, up, 4), (-90, up - 30, 17), (70, up - 32, 19), (170, up, 4)], Dark);
    }

    /// <summary>The root of a bamboo that creeps through the earth, from joint to joint.</summary>
    static WorldCanvas Rhizome()
    {
        var paper = Paper();
        Creep(5, 46, (-1000, 330), (-800, 376), (-610, 400), (-400, 452), (-190, 446), (40, 410), (250, 440), (470, 462), (690, 420), (880, 380),
            (1030, 300));
        Creep(9, 36, (-400, 440), (-300, 330), (-130, 270), (60, 236), (250, 150), (400, 130));
        return paper;

        void Creep(uint seed, float half, params ReadOnlySpan<(float X, float Y)> joints)
        {
            var random = new RandomSource(seed);
            foreach (var (x, y) in joints[1..^1])
                for (int hair = random.Range(1, 4); hair > 0; hair--)
                {
                    float aside = random.Range(-90f, 90), down = random.Range(90f, 230);
                    paper.PaintLight([(x, y, 9), (x + .3f * aside, y - .5f * down, 7), (x + aside, y - down, 1)], Shaded with { Seed = x + hair });
                }
            for (int i = 0; i + 1 < joints.Length; i++) // each piece is pressed at both of its joints
            {
                var ((x, y), (toX, toY)) = (joints[i], joints[i + 1]);
                float thick = half * (1 - .05f * i);
                paper.PaintLight([(x, y, thick), (float.Lerp(x, toX, .25f), float.Lerp(y, toY, .25f), .62f * thick),
                    (float.Lerp(x, toX, .8f), float.Lerp(y, toY, .8f), .6f * thick), (toX - 6, toY, .9f * thick)], Wet with { Seed = i + seed });
                paper.PaintLight([(toX, toY + .9f * thick, 3), (toX + 5, toY, 6), (toX, toY - .9f * thick, 3)], Dark);
            }
        }
    }

    /// <summary>A sleeping dragon.</summary>
    static WorldCanvas Dragon()
    {
        var paper = Paper();
        var spine = Spline.Subdivide([new(-450, 320, 80), new(-250, 190, 112), new(40, 160, 124), new(330, 290, 122), new(590, 410, 98),
            new(820, 380, 62), new(1035, 240, 4)], 32);
        for (int i = 8; i < spine.Count - 6; i += 4) // fins
            Along(i, Lit with { Seed = i }, (-20, .7f, 30), (40, 1.2f, 24), (130, 1.5f, 2));
        paper.PaintLight([.. spine.Select(static at => (at.X, at.Y, at.Z))], Wet with { Seed = 1 });
        for (int i = 6; i < spine.Count - 5; i += 2) // scales
            for (float up = i % 4 * .15f - .5f; up < .75f; up += .6f)
                Along(i, Dark, (-26, up + .26f, 2), (8, up + .16f, 8), (10, up - .04f, 8), (-20, up - .16f, 2));
        paper.PaintLight([(-930, 150, 8), (-820, 150, 32), (-680, 190, 50), (-540, 290, 74)], Wet with { Turned = -.15f, Seed = 3 }); // jaw
        for (int i = 0; i < 3; i++)
            Tooth(-890 + 84 * i, 170 + 12 * i, -42, i);
        paper.PaintLight([(-990, 300, 22), (-940, 362, 44), (-850, 330, 50), (-720, 338, 60), (-560, 366, 96)], Wet with { Seed = 4 });
        for (int tuft = 0; tuft < 9; tuft++) // mane
        {
            float y = 440 - 30 * tuft, far = 250 + 130 * (tuft * 5 % 4) / 3f;
            paper.PaintLight([(-610 + 14 * tuft, y - 10, 4), (-470, y + 34 - 9 * tuft, 28), (-430 + .6f * far, y + 12 - 9 * tuft, 17),
                (-430 + far, y + 60 - 20 * tuft, 1)],
                (tuft % 3 == 1 ? Shaded : Lit) with { Seed = 20 + tuft });
        }
        for (int i = 0; i < 5; i++)
            Tooth(-960 + 78 * i, 296, 45 + 16 * (i % 2), i + 5);
        paper.PaintLight([(-970, 366, 5), (-938, 352, 15), (-906, 362, 4)], Dark); // nostril
        paper.PaintLight([(-770, 366, 2), (-706, 352, 22), (-620, 384, 4)], Dark); // eye
        paper.PaintLight([(-710, 356, 8), (-694, 358, 8)], Lit);
        paper.PaintLight([(-840, 366, 4), (-740, 408, 30), (-630, 430, 36), (-500, 500, 3)], Lit with { Seed = 6 }); // brow
        paper.PaintLight([(-600, 440, 34), (-440, 500, 27), (-260, 490, 18), (-90, 535, 1)], Wet with { Seed = 7 }); // horn
        paper.PaintLight([(-980, 320, 8), (-1030, 240, 9), (-990, 110, 8), (-820, 84, 1)], Lit with { Seed = 8 }); // whisker
        return paper;

        void Tooth(float x, float y, float down, float seed) =>
            paper.PaintLight([(x, y, 14), (x - 7, y - down, 9), (x - 21, y - 1.8f * down, 1)], Lit with { Seed = seed });

        // Aside and Half are in hundredths of a unit, Up is a part of half the body's thickness there.
        void Along(int i, LightStroke gleam, params (float Aside, float Up, float Half)[] line)
        {
            var (at, next, last) = (spine[i], spine[i + 1], spine[i - 1]);
            var along = Vector2.Normalize(new(next.X - last.X, next.Y - last.Y));
            paper.PaintLight([.. line.Select(dab => At(dab.Aside, dab.Up * at.Z, dab.Half))], gleam);

            Dab At(float aside, float up, float half) => (at.X + aside * along.X - up * along.Y, at.Y + aside * along.Y + up * along.X, half);
        }
    }
}
