namespace Vorlane.Painter;

// The part of EffectImages that paints the ink that a swinging brush throws at the paper: streaks that run dry, and drops.
static partial class EffectImages
{
    /// <summary>
    /// Returns the strokes of one drop that was flicked off a brush: a heavy, uneven body on a torn neck, threads beside it, and specks
    /// that fan out ahead. No two are alike. Way is the drop's direction in degrees.
    /// </summary>
    static IEnumerable<Dab[]> Spatter((float X, float Y, float Way, float Size) drop, RandomSource random)
    {
        var (right, up) = Around(drop.Way * MathF.PI / 180, drop.Size);
        float bent = random.Range(-1.2f, 1.2f), fat = random.Range(.75f, 1.05f);
        yield return [Of(-random.Range(4f, 8), bent, .04f), Of(-2.2f, .4f * bent, random.Range(.1f, .34f)), Of(-.4f, 0, .8f * fat), Of(.6f, 0, fat)];
        yield return [Of(-.9f, -.5f * bent, .3f), Of(.5f, -.6f * bent, .6f), Of(1.9f, -.8f * bent, .12f)];
        for (int i = random.Range(0, 3); i > 0; i--) // threads that tore off, some with a bead at their end
        {
            float from = random.Range(-8f, -2), length = random.Range(2f, 5), aside = random.Range(-2.2f, 2.2f);
            yield return [Of(from, aside * .6f, .03f), Of(from + .6f * length, aside * .85f, .12f),
                Of(from + length, aside, random.Range(.06f, .3f))];
        }
        for (int i = random.Range(5, 15); i > 0; i--)
        {
            float far = random.Range(-5f, 5), aside = random.Range(-1f, 1) * (2 + .1f * far),
                thick = 1.2f / drop.Size + .3f * MathF.Pow(random.Unit, 4);
            yield return [Of(far - thick * random.Range(0f, 4), aside * .96f, thick * .5f), Of(far, aside, thick)];
        }

        Dab Of(float far, float aside, float thick) => (drop.X + far * right - aside * up, drop.Y + far * up + aside * right, thick * drop.Size);
    }

    /// <summary>A drop that flies to the right. The variants go from mere specks to a heavy drop.</summary>
    static WorldCanvas Drop(int seed)
    {
        var paper = Paper(60, 22, 96);
        paper.Pour(Spatter((0, 0, 0, 4 + seed * 5 % 12 * .4f), new RandomSource((uint)seed * 7919)), .3f, 1.4f);
        return paper;
    }

    /// <summary>Returns fine drops that fly on from the end of each pull and fan out there.</summary>
    static IEnumerable<Dab[]> Spray(Dab[][] pulls, RandomSource random)
    {
        foreach (var pull in pulls)
        {
            var (before, end) = (pull[^3], pull[^1]);
            float angle = MathF.Atan2(end.Y - before.Y, end.X - before.X), broad = before.Half;
            for (int i = 0; i < broad * .6f; i++)
            {
                float turned = angle + random.Range(-.5f, .5f), size = .9f + 2.6f * MathF.Pow(random.Unit, 3);
                var (x, y) = Around(turned, random.Range(-70f, 50));
                float right = end.X + x, up = end.Y + y + random.Range(-1.6f, 1.6f) * broad, tail = random.Range(0f, 3.4f) * size;
                yield return [(right - tail * MathF.Cos(turned), up - tail * MathF.Sin(turned), size * .3f), (right, up, size)];
            }
        }
    }

    /// <summary>
    /// Returns how long the ink of a loaded brush stays at a point. It is wet at the start, and its hairs leave the paper one after the
    /// other, the outer ones first. A vein beside the middle holds most ink. <paramref name="hairs"/> is the number of hairs across
    /// half the stroke.
    /// </summary>
    static float Worn(float along, float across, float hairs, float seed)
    {
        float aside = across + .6f * along * (Noise.At(along * 2.4f, across + seed) - .5f); // no hair is straight
        float thick = Noise.At(aside * hairs + seed, along * .8f), fine = Noise.At(aside * 2.8f * hairs + seed, along * 1.6f + 9);
        float grain = Noise.At(along * 4, aside * 5 * hairs), load = .4f * thick + .38f * fine + .22f * grain;
        float left = 2 * load - .06f - 1.2f * Noise.SmoothStep(.1f, 1.06f, along) - .1f * across * across;
        float torn = Noise.SmoothStep(.04f, .3f, along) * Math.Max(0, Noise.At(along * 7, across * 2.5f + seed) - .35f);
        float vein = .42f - .24f * along + 1.3f * (load - .5f) - Math.Abs(aside + .2f);
        float held = .27f + .42f * Noise.SmoothStep(.25f, .75f, .5f * fine + .5f * grain) + .5f * Noise.SmoothStep(-.02f, .08f, vein);
        return Math.Min(Math.Min(left, held), .16f + 4 * (1.02f - Math.Abs(across) - .5f * torn));
    }

    /// <summary>
    /// Returns where a point lies on a stroke. Along: 0 at the stroke's start, 1 at its end. Across: 1 at its left border, 0 in
    /// the middle, -1 at its right border. <paramref name="path"/>: the stroke, as <see cref="Path"/> returns it.
    /// </summary>
    public static (float Along, float Across) PositionOnStroke(List<Vector3> path, float x, float y)
    {
        var (found, nearest) = ((0f, 9f), float.MaxValue);
        for (int i = 0; i + 1 < path.Count; i++)
        {
            Vector3 from = path[i], step = path[i + 1] - from;
            var (offset, segment) = (new Vector2(x - from.X, y - from.Y), new Vector2(step.X, step.Y));
            float part = Math.Clamp(Vector2.Dot(offset, segment) / segment.LengthSquared(), 0, 1), half = Math.Max(from.Z + part * step.Z, .5f);
            float away = (offset - part * segment).Length();
            if (away >= nearest) continue;
            nearest = away;
            found = ((i + part) / (path.Count - 1), MathF.CopySign(away / half, segment.X * offset.Y - segment.Y * offset.X));
        }
        return found;
    }

    /// <summary>
    /// Returns many points on a smooth curve through the points of a stroke. X and Y are the position, and Z is half the stroke's
    /// width there.
    /// </summary>
    public static List<Vector3> Path(Dab[] line) => Spline.Subdivide([.. line.Select(static dab => new Vector3(dab.X, dab.Y, dab.Half))], 6);

    /// <summary>Ink that bursts out of a giant, thrown to the right.</summary>
    static WorldCanvas Wound() => Throw(Paper(300, 130, 70), 262, 13, wound, woundDrops);

    /// <summary>Ink that a blade drives out of its target, to the right: a few strokes from one point, wet there and dry at their end.</summary>
    static WorldCanvas Driven(int seed) => Throw(Paper(160, 70, 66), seed, 5, driven[seed - 1], drivenDrops);

    /// <summary>
    /// Paints pulls and drops as one swing of a brush throws them. The larger <paramref name="hair"/>, the thicker the hairs of the
    /// brush.
    /// </summary>
    static WorldCanvas Throw(WorldCanvas paper, int seed, float hair, Dab[][] lines, (float, float, float, float)[] drops)
    {
        var pulls = lines.Select(pull => (Path: Path(pull), Hairs: pull.Max(static dab => dab.Half) / hair)).ToArray();
        paper.Spill(lines, 2, Even(Stays));
        var random = new RandomSource((uint)seed);
        paper.Spill([.. drops.SelectMany(drop => Spatter(drop, random)), .. Spray(lines, random)], .3f, static (_, _) => .5f);
        return paper;

        float Stays(float x, float y)
        {
            float max = 0;
            for (int i = 0; i < pulls.Length; i++)
            {
                var (along, across) = PositionOnStroke(pulls[i].Path, x, y);
                max = Math.Max(max, Worn(along, across, pulls[i].Hairs, 40 + i * 7));
            }
            return max;
        }
    }

    static readonly Dab[][] wound =
    [
        [(-266, 62, 10), (-212, 28, 54), (-110, -8, 68), (10, -24, 54), (120, -14, 40), (214, 20, 25), (288, 74, 11)],
        [(-180, -56, 6), (-90, -88, 19), (30, -104, 18), (140, -88, 11), (210, -58, 4)],
        [(-200, 56, 6), (-100, 62, 17), (20, 70, 15), (110, 104, 6)],
        [(-296, 34, 1), (-246, 18, 18), (-150, -20, 26), (-50, -50, 8)],
        [(-252, -30, 1), (-204, -34, 15), (-130, -52, 18), (-30, -68, 8)],
    ];

    /// <summary>For each drop its position, its direction in degrees, and its size.</summary>
    static readonly (float X, float Y, float Way, float Size)[] woundDrops =
    [
        (-262, 112, 120, 7), (-288, 84, 150, 4), (-250, -58, 240, 8), (-276, -86, 240, 4), (160, 108, 40, 7), (130, 88, 40, 4), (286, -30, 20, 6),
        (-150, 106, 40, 6), (-116, 118, 40, 3.4f), (-220, -90, -50, 5), (250, -84, 10, 4),
    ];

    static readonly Dab[][][] driven =
    [
        [
            [(-150, 0, 3), (-118, 4, 14), (-56, 12, 12), (36, 20, 7), (146, 34, .6f)],
            [(-150, -2, 3), (-122, -10, 12), (-66, -22, 9), (8, -36, 5), (92, -50, .6f)],
            [(-148, 4, 2), (-122, 18, 9), (-82, 34, 6), (-24, 52, 3), (30, 62, .6f)],
            [(-146, 0, 2), (-100, -2, 10), (-20, -8, 7), (60, -12, 4), (118, -14, .6f)],
            [(-148, -6, 2), (-130, -24, 7), (-100, -42, 4), (-62, -60, .6f)], [(-150, 6, 2), (-138, 26, 5), (-120, 44, 3), (-98, 60, .6f)],
        ],
        [
            [(-150, 0, 3), (-118, -6, 15), (-50, -14, 12), (40, -16, 7), (150, -10, .6f)],
            [(-150, 2, 3), (-122, 12, 11), (-70, 26, 8), (-4, 38, 4), (70, 46, .6f)],
            [(-146, 0, 2), (-104, 4, 9), (-30, 8, 7), (50, 14, 4), (104, 20, .6f)],
            [(-148, -4, 2), (-126, -24, 9), (-84, -42, 6), (-30, -56, 3), (14, -62, .6f)],
            [(-150, 6, 2), (-134, 28, 6), (-106, 50, 3), (-84, 62, .6f)],
        ],
    ];

    static readonly (float X, float Y, float Way, float Size)[] drivenDrops =
        [(122, 46, 12, 5), (104, -32, -8, 4), (76, 52, 16, 3), (50, -50, -14, 4), (130, 8, 0, 3)];
}
