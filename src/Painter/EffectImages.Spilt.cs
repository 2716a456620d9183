namespace Vorlane.Painter;

// The part of EffectImages that paints the wet ink that figures lose when they are hit: splashes, runs and pools.
static partial class EffectImages
{
    /// <summary>
    /// Much ink, thrown to the right in one swing. It starts in a point, and long tongues fan out, all bent the same way and no two
    /// equally long. They part into hairs and fine spray; some drops fly ahead.
    /// </summary>
    static WorldCanvas Burst(int seed)
    {
        const float heart = -72;
        var random = new RandomSource((uint)seed * 97);
        var paper = Paper(200, 140, 108);
        var (swing, tongues, drops) = throws[seed - 1];
        var lines = new List<Dab[]> { Root(heart) };
        var spray = new List<Dab[]>();
        foreach (var (way, reach, root, bead) in tongues)
        {
            lines.Add([At(way, reach * .16f, root * .5f), At(way, reach * .3f, root * .7f), At(way, reach * .5f, root * .6f),
                At(way, reach * .7f, root * .46f), At(way, reach * .88f, root * .34f), At(way, reach * 1.05f, root * .16f)]);
            for (int i = 0; i < reach / 16; i++)
            {
                float far = reach * random.Range(.7f, 1.12f), aside = way + random.Range(-1f, 1) * root * .35f;
                float size = .6f + bead * .3f * random.Unit * random.Unit;
                spray.Add([At(aside, far - size * random.Range(1f, 7), size * .4f), At(aside, far, size)]);
            }
        }
        foreach (var (way, far, size) in drops)
        {
            var (x, y, _) = At(way, far, size);
            spray.AddRange(Spatter((x, y, way, size), random));
        }
        paper.Spill(lines, 3, Even(Stays));
        paper.Spill(spray, .3f, static (_, _) => .7f);
        return paper;

        Dab At(float way, float far, float half) => Thrown(heart, swing, way, far, half);

        float Stays(float x, float y) // hairs radiate from behind the start, where the hand is, and bend with the tongues
        {
            const float hand = 95;
            float far = MathF.Sqrt((x - heart) * (x - heart) + y * y), dry = Noise.SmoothStep(20, 240, far);
            float way = MathF.Atan2(y, x - heart + hand) - swing * far * far / 40000 * MathF.PI / 180;
            float coarse = .65f * Noise.At(way * 15 + 90, far * .01f + seed) + .35f * Noise.At(way * 36 + 200, far * .014f + seed);
            float hair = float.Lerp(coarse, Noise.At(way * 84 + 300, far * .016f + seed), .7f * Noise.SmoothStep(40, 110, far));
            return Math.Max(.32f - .4f * dry, .72f + 1.3f * (hair - .5f)) - 1.1f * dry * (1.5f - 1.4f * hair);
        }
    }

    /// <summary>
    /// Pools of ink on the ground, seen at a low angle. Each pixel holds how deep inside the pools it lies, from 0 to 1. The shader
    /// "stain" pours ink accordingly.
    /// </summary>
    static WorldCanvas Stain(int kind)
    {
        const float aslant = 4.5f, reach = 45; // how much the view flattens the ground; how far ink creeps out of a pool
        var paper = Paper(200, 25, 40);
        paper.Spill([[(-200, 0, 40), (200, 0, 40)]], 1, Inside);
        return paper;

        float Inside(float x, float y)
        {
            float near = 0;
            foreach (var (middle, aside, length, breadth) in stains[kind - 1])
            {
                float right = (x - middle) / length, up = (y - aside) * aslant / breadth;
                near += MathF.Exp((1 - MathF.Sqrt(right * right + up * up)) * Math.Min(length, breadth) / 7); // pools merge
            }
            return Math.Clamp(.5f + 7 * MathF.Log(near + 1e-9f) / reach / 2, 0, 1);
        }
    }

    /// <summary>
    /// For each variant its pools: x, height above the middle, half the length and half the breadth. Two drops lie to the right, in the
    /// direction of the hit.
    /// </summary>
    static readonly (float X, float Y, float Length, float Breadth)[][] stains =
    [
        [(-70, 0, 92, 66), (20, -3, 56, 34), (108, 3, 18, 17), (148, -2, 10, 10)],
        [(-84, 1, 70, 50), (-10, -2, 84, 44), (116, -3, 15, 14), (160, 2, 11, 11)],
        [(-92, -2, 62, 52), (-16, 2, 70, 58), (88, -2, 20, 18), (126, 3, 10, 10)],
        [(-50, 2, 104, 56), (40, -4, 44, 26), (120, 1, 12, 12), (152, -3, 17, 15)],
        [(-104, 0, 54, 46), (-40, 1, 80, 62), (74, 3, 22, 18), (134, -1, 11, 11)],
        [(-76, 3, 78, 48), (-10, -3, 74, 54), (104, 2, 13, 13), (146, -4, 15, 13)],
    ];

    /// <summary>Like <see cref="Burst"/>, with less ink that is wet all over, so that the tongues end in beads.</summary>
    static WorldCanvas Splash(int seed)
    {
        const float heart = -60;
        var paper = Paper(200, 140, 56);
        var (swing, tongues, drops) = throws[seed - 1];
        var lines = new List<Dab[]> { Root(heart) };
        foreach (var (way, reach, root, bead) in tongues)
            lines.Add([At(way, reach * .12f, root), At(way, reach * .3f, root * .7f), At(way, reach * .5f, root * .36f),
                At(way, reach * .7f, root * .14f + 1), At(way, reach * .88f, 1 + bead * .4f), At(way, reach * .97f, 1 + bead),
                At(way, reach, 1 + bead)]);
        foreach (var (way, far, size) in drops) lines.Add([At(way, far - size * 5, 1.2f), At(way, far - size * 2, size * .5f), At(way, far, size)]);
        paper.Spill(lines, 4, (x, y) => Grain(x, y, seed) - .2f * Math.Abs(x) / 200);
        return paper;

        Dab At(float way, float far, float half) => Thrown(heart, swing, way, far, half);
    }

    /// <summary>Returns how long the paper takes to soak up ink at a point. Its fibres run across.</summary>
    static float Grain(float x, float y, int seed) =>
        .3f + .45f * Noise.At(x * .016f + seed * 9, y * .12f) + .5f * Noise.At(x * .045f, y * .28f + seed);

    /// <summary>The pointed start of a throw, where the blade went in.</summary>
    static Dab[] Root(float heart) => [(heart - 90, 0, .5f), (heart - 50, 0, 10), (heart, 0, 27), (heart + 40, 0, 30)];

    /// <summary>
    /// Returns a point on a tongue of ink. <paramref name="way"/> is the tongue's direction in degrees and <paramref name="far"/> the
    /// distance from <paramref name="heart"/>; <paramref name="swing"/> bends all tongues of a throw alike.
    /// </summary>
    static Dab Thrown(float heart, float swing, float way, float far, float half)
    {
        var (x, y) = Around((way + swing * far * far / 40000) * MathF.PI / 180, far);
        return (heart + x, y, half);
    }

    /// <summary>
    /// For each burst: by how many degrees it bends within two world units, its tongues (direction, length, thickness at the root and
    /// at the end) and its drops (direction, distance, size).
    /// </summary>
    static readonly (float Swing, (float, float, float, float)[] Tongues, (float, float, float)[] Drops)[] throws =
    [
        (-17, [(20, 252, 40, 4), (-9, 176, 30, 8), (-30, 172, 24, 2), (42, 170, 22, 5)],
            [(8, 226, 8), (36, 208, 5), (-12, 212, 3), (47, 182, 2.5f), (-48, 150, 4)]),
        (15, [(-12, 254, 40, 3), (14, 200, 32, 7), (-38, 168, 26, 5), (38, 160, 20, 2)],
            [(2, 224, 4), (12, 236, 3), (-24, 216, 8), (34, 172, 5), (-40, 200, 2.5f)]),
        (-12, [(4, 248, 42, 6), (32, 196, 28, 3), (-24, 150, 28, 8), (-36, 176, 20, 2)],
            [(18, 222, 6), (-12, 208, 4.5f), (-25, 192, 3), (44, 176, 5), (-60, 118, 3)]),
    ];
}
