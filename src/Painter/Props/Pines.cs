namespace Vorlane.Painter;

/// <summary>Paints pines: trunks that had to give way to wind and rock, and clouds of needles on long limbs.</summary>
static class Pines
{
    static readonly Brush Body = new() { Ink = .8f, Cover = .95f, Soft = .35f, Rim = 0, Dry = .1f, Bristle = 4 };
    static readonly Brush Bare = new() { Ink = .2f, Cover = 1, Rim = 0, Soft = .1f, DryStart = .4f, Dry = .65f, Bristle = 4, Wobble = .2f };
    static readonly Brush Grain = new() { Ink = 1.3f, IsShadow = true, Rim = 0, DryStart = .7f, Dry = .8f, Bristle = 2, Hair = 1.6f, Wobble = .3f };
    static readonly Dab[] border = [(-1, .7f, .4f), (-.8f, -.5f, 1.5f), (.1f, -1, 2), (.9f, -.3f, 1.2f), (1, .6f, .3f)]; // a scale of bark
    static readonly Brush Needle = new() { Ink = 1.1f, InkEnd = 3.5f, Rim = 0, Soft = .3f, Wobble = .02f };

    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("pine-1", () => Grow(new(820, 780, 20, 54, 30),
            [[(0, 22, 34), (10, 90, 23), (80, 250, 19), (40, 410, 15), (104, 540, 10), (60, 690, 4)],
                [(64, 210, 12), (-60, 270, 8), (-190, 290, 4)], [(70, 330, 12), (170, 350, 8), (290, 340, 4)],
                [(56, 450, 9), (-40, 500, 6), (-130, 500, 3)], [(96, 530, 8), (190, 560, 5), (250, 560, 3)]],
            [(-200, 296, 112), (-90, 314, 70), (290, 346, 116), (180, 362, 60), (-130, 506, 98), (-40, 528, 50), (250, 566, 88), (170, 584, 46),
                (-20, 688, 100), (130, 698, 96), (60, 736, 76)])),
        new("pine-2", () => Grow(new(830, 690, 20, 56, -110),
            [[(0, 24, 36), (-20, 80, 24), (-130, 200, 21), (-130, 350, 16), (-230, 450, 11), (-270, 580, 4)],
                [(-60, 120, 13), (40, 200, 9), (150, 220, 4)], [(-130, 240, 12), (-240, 270, 8), (-370, 240, 4)],
                [(-140, 350, 10), (-30, 400, 7), (90, 390, 3)]],
            [(150, 228, 94), (60, 250, 56), (-370, 248, 104), (-260, 272, 66), (90, 396, 122), (-20, 414, 64), (-360, 580, 98), (-190, 586, 94),
                (-270, 624, 90)])),
        new("pine-3", () => Grow(new(1210, 690, 20, 84, 250), // on a windy height
            [[(2, 38, 50), (-30, 112, 44), (0, 176, 27), (64, 226, 33), (114, 270, 19), (138, 340, 23), (124, 388, 11),
                    (114, 424, 16), (220, 500, 7), (330, 560, 2)],
                [(96, 262, 16), (30, 330, 9), (36, 390, 6), (4, 440, 1)],
                [(96, 246, 20), (220, 326, 15), (380, 304, 11), (520, 344, 8), (600, 340, 6), (740, 312, 2)],
                [(500, 338, 6), (560, 370, 4), (610, 372, 2)],
                [(0, 160, 15), (-70, 250, 10), (-150, 262, 6), (-240, 290, 2)], [(118, 410, 12), (70, 480, 8), (10, 520, 3)]],
            [(-210, 290, 86), (-110, 290, 50), (330, 318, 56), (470, 352, 70), (610, 374, 104), (740, 318, 90), (20, 520, 96), (210, 540, 92),
                (370, 560, 130), (470, 530, 60), (270, 610, 80)])),
    ];

    /// <summary>
    /// Paints a pine. <paramref name="wood"/> is its trunk, followed by its limbs. <paramref name="clouds"/> are the middle and half
    /// the width of each cloud of needles.
    /// </summary>
    static WorldCanvas Grow(WorldCanvas canvas, Dab[][] wood, (float X, float Y, float Half)[] clouds)
    {
        float thick = wood[0][0].Half;
        foreach (float side in (ReadOnlySpan<float>)[-thick, thick]) // its roots
            canvas.Stroke([(side * .2f, thick * 1.1f, thick * .45f), (side * 1.1f, 4, thick * .35f), (side * 2.7f, -12, 2)],
                Trees.Wood with { Seed = side });
        for (int i = wood.Length - 1; i > 0; i--) Trees.Draw(canvas, wood[i]);
        var random = new RandomSource((uint)clouds.Length * 101);
        Trunk(canvas, random, wood[0]);
        foreach (var (x, y, half) in clouds) Cloud(canvas, random, x, y, half);
        return canvas;
    }

    /// <summary>
    /// Paints a trunk, rough with bark: dark on the side away from the light, dry on the other one, and with scales in some places
    /// where they meet.
    /// </summary>
    static void Trunk(WorldCanvas canvas, RandomSource random, Dab[] line)
    {
        canvas.Stroke(line, Trees.Wood with { Wobble = .03f, Dry = .1f, Seed = line[0].X });
        canvas.Stroke([.. line.Select(static dab => (dab.X + .42f * dab.Half, dab.Y + .2f * dab.Half, .5f * dab.Half))], Bare);
        canvas.Stroke([.. line.Select(static dab => (dab.X + .16f * dab.Half, dab.Y + .08f * dab.Half, .2f * dab.Half))], Grain);
        Vector3[] path = [.. line.Select(static dab => new Vector3(dab.X, dab.Y, dab.Half))];
        for (float at = .1f; at < path.Length - 2;)
        {
            var (here, next) = (Spline.At(path, (int)at, at % 1), Spline.At(path, (int)(at + .05f), (at + .05f) % 1));
            var (along, half) = (Vector2.Normalize(new(next.X - here.X, next.Y - here.Y)), here.Z);
            if (random.Unit < (half - 9) / 8 && Noise.At(1.8f * at, half) > .55f) // the young upper part has none
                for (float aside = random.Range(-.05f, .15f); aside < .45f; aside += .34f) Scale(aside, random.Range(.32f, .42f) - .4f * aside);
            var piece = path[(int)at + 1] - path[(int)at];
            at += random.Range(.5f, .8f) * half / new Vector2(piece.X, piece.Y).Length();

            // A scale lies over the one above it, so that only its lower border is seen.
            void Scale(float aside, float size)
            {
                float stray = random.Range(-.2f, .2f);
                var line = new Dab[5];
                for (int i = 0; i < line.Length; i++)
                {
                    var (right, up, broad) = border[i];
                    (right, up) = (aside + size * right, stray + size * up);
                    line[i] = (here.X + half * (right * along.Y + up * along.X), here.Y + half * (up * along.Y - right * along.X), broad);
                }
                canvas.Stroke(line, Trees.Wood with { Rim = 0, Seed = here.Y + aside });
            }
        }
    }

    /// <summary>
    /// Paints a pine that leans out over an edge. <paramref name="x"/> and <paramref name="y"/>: its foot.
    /// <paramref name="height"/>: its height. If negative, the pine leans to the left instead of to the right. All three are in
    /// hundredths of a world unit.
    /// </summary>
    public static void OnRock(WorldCanvas canvas, RandomSource random, float x, float y, float height)
    {
        float high = MathF.Abs(height);
        Trees.Draw(canvas, [At(-.02f, -.06f, .06f), At(.12f, .3f, .05f), At(.02f, .6f, .04f), At(.2f, .8f, .015f)]);
        foreach (var (aside, down) in (ReadOnlySpan<(float, float)>)[(-.34f, .26f), (.3f, .44f), (.02f, .5f)]) // its roots hold on to the rock
            canvas.Stroke([At(.03f, .06f, .045f), At(aside * .6f, -down * .2f, .04f), At(aside * .7f, -down * .6f, .026f), At(aside, -down, .004f)],
                Trees.Wood with { IsShadow = true, Seed = x + aside });
        Crown(canvas, random, At(.1f, .34f, .035f), At(.6f, .4f, .01f), high * .4f);
        Crown(canvas, random, At(.04f, .5f, .025f), At(-.25f, .62f, .01f), high * .34f);
        Crown(canvas, random, At(.05f, .66f, .03f), At(.3f, .9f, .01f), high * .5f);

        Dab At(float aside, float up, float half) => (x + height * aside, y + high * up, high * half);
    }

    /// <summary>
    /// Paints a pine over what is painted already. <paramref name="position"/>: its foot, in pixels. <paramref name="height"/>:
    /// its height in pixels. If negative, the pine leans to the left instead of to the right.
    /// </summary>
    public static void OnRock(InkCanvas canvas, Vector2 position, float height)
    {
        const float usual = 230; // the height of a pine with needles as coarse as these
        float scale = MathF.Abs(height) / usual;
        OnRock(new WorldCanvas(canvas, new Vector2(position.X, canvas.Height - position.Y) / scale / 100, 100 * scale), new(5), 0, 0,
            MathF.CopySign(usual, height));
    }

    /// <summary>
    /// Paints the last piece of a limb, which parts into twigs, with a cloud of needles at its end. <paramref name="from"/> and
    /// <paramref name="to"/>: the ends of that piece: X, Y and half its width there. <paramref name="half"/>: half the cloud's
    /// width, in hundredths of a world unit. <paramref name="near"/>: scales the needles; 1 for a distant tree, more for a nearer
    /// one.
    /// </summary>
    public static void Crown(WorldCanvas canvas, RandomSource random, Dab from, Dab to, float half, float near = 1)
    {
        canvas.Stroke([from, to], Trees.Wood with { Seed = to.X });
        foreach (var (at, aside) in (ReadOnlySpan<(float, float)>)[(.1f, -.6f), (.3f, .62f), (.5f, -.3f), (.65f, .28f)])
        {
            var (x, y, wide) = WorldCanvas.Between(from, to, at);
            float far = to.X + (aside + random.Range(-.1f, .1f)) * half, high = to.Y + .14f * half;
            canvas.Stroke([(x, y, .6f * wide), (float.Lerp(x, far, .55f), float.Lerp(y, high, random.Range(.2f, .6f)), .45f * wide), (far, high, 1)],
                Trees.Wood with { Seed = far });
        }
        Cloud(canvas, random, to.X, to.Y, half, near, ragged: .55f);
    }

    /// <summary>
    /// Paints a cloud of needles, dark above and pale below. <paramref name="x"/> and <paramref name="y"/>: its middle.
    /// <paramref name="half"/>: half its width, in hundredths of a world unit. <paramref name="near"/>: scales the needles; 1 for
    /// a distant tree, more for a nearer one. <paramref name="ragged"/>: how uneven the cloud is; 0 for needles along one twig,
    /// higher for many twigs.
    /// </summary>
    public static void Cloud(WorldCanvas canvas, RandomSource random, float x, float y, float half, float near = 1, float ragged = 0)
    {
        const float rows = 2;
        if (ragged == 0) // they lie on one twig
            canvas.Stroke([(x - half * .8f, y + half * .07f, 1), (x, y, 3.5f), (x + half * .75f, y + half * .09f, 1)], Trees.Wood with { Seed = x });
        float size = (13 + half * .2f) * near;
        for (float row = rows; row >= 0; row--)
        {
            float wide = half * (1 - .3f * row), apart = size * .95f;
            for (float at = random.Range(-wide, apart - wide); at <= wide; at += apart * random.Range(.75f, 1.2f))
            {
                float stray = ragged * (Noise.At(x + 2 * at / size, y + row) - .5f);
                Fan(canvas, random, x + at,
                    y + half * .16f * row - half * .12f * at * at / half / half + random.Range(-.03f, .03f) * half + stray * size,
                    size * random.Range(.8f, 1.2f), -.5f * at / half + 2 * stray, near);
            }
        }
    }

    /// <summary>Paints a fan of needles. <paramref name="lean"/> is in radians, to the right.</summary>
    static void Fan(WorldCanvas canvas, RandomSource random, float x, float y, float size, float lean, float near)
    {
        const int needles = 15;
        canvas.Stroke([(x - size * .6f, y + size * .16f, size * .16f), (x, y + size * .34f, size * .32f),
            (x + size * .6f, y + size * .16f, size * .16f)], Body with { Seed = x });
        for (int i = 0; i < needles; i++)
        {
            float angle = MathF.PI * i / (needles - 1) + lean * .5f + random.Range(-.07f, .07f), length = size * random.Range(.85f, 1.15f);
            var (up, aside) = MathF.SinCos(angle);
            canvas.Stroke([(x + aside * length * .2f, y + up * length * .15f, .6f * near),
                (x + aside * length * .75f, y + up * length * .6f, 1.7f * near), (x + aside * length * 1.15f, y + up * length * .82f, .3f)],
                Needle with { Seed = x + i });
        }
    }
}
