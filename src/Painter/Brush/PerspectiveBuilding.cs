namespace Vorlane.Painter;

/// <summary>
/// Paints a building in perspective, with one corner towards the viewer; lengths are in hundredths of a world unit.
/// <paramref name="cornerX"/>: x of this corner on the canvas. <paramref name="viewerDistance"/>: the viewer's distance from the
/// corner. <paramref name="toRight"/>: true if the front lies to the right of the corner. <paramref name="ribbed"/>: whether the
/// roof shows each row of tiles. <paramref name="frontAngle"/>: how far the front is turned away from the viewer, in radians.
/// </summary>
readonly struct PerspectiveBuilding(WorldCanvas paper, float cornerX, float viewerDistance = 2300, bool toRight = false, bool ribbed = false,
    float frontAngle = .46f)
{
    const float Eye = 170; // height of the viewer's eyes
    const float Over = 100; // how far eaves reach beyond their walls
    static readonly Brush Ridge = new() { Ink = 1.6f, Cover = 1, Wobble = .12f, Bristle = 4 };

    readonly (float Sin, float Cos) turn = MathF.SinCos(frontAngle);

    /// <summary>
    /// Converts a point of the building to a point of the canvas. <paramref name="front"/>: its distance from the near corner
    /// along the front wall. <paramref name="side"/>: its distance from that corner along the side wall. <paramref name="up"/>:
    /// its height. <paramref name="half"/>: half the width of a stroke there, which gets smaller with the distance.
    /// </summary>
    public Dab At(float front, float side, float up, float half = 0)
    {
        float near = viewerDistance / (viewerDistance + front * turn.Sin + side * turn.Cos);
        float aside = (side * turn.Sin - front * turn.Cos) * near;
        return (cornerX + (toRight ? -aside : aside), Eye + (up - Eye) * near, half * near);
    }

    /// <summary>
    /// Returns the front wall, for painting on it. <paramref name="behind"/>: if not 0, returns a parallel plane that lies this
    /// far behind the wall, or before it if negative. In hundredths of a world unit.
    /// </summary>
    public PerspectiveWall Front(float behind = 0) => new(this, paper, behind, false);

    /// <summary>
    /// Returns the side wall, for painting on it. <paramref name="behind"/>: if not 0, returns a parallel plane that lies this
    /// far behind the wall, or before it if negative. In hundredths of a world unit.
    /// </summary>
    public PerspectiveWall Side(float behind = 0) => new(this, paper, behind, true);

    /// <summary>
    /// Paints the two visible walls of one storey. <paramref name="front"/> and <paramref name="side"/>: lengths of the ground
    /// floor's walls. <paramref name="foot"/> and <paramref name="top"/>: heights of the storey's lower and upper end.
    /// <paramref name="inside"/>: how far this storey's walls stand behind those of the ground floor.
    /// </summary>
    public void Walls(float front, float side, float foot, float top, float inside = 0)
    {
        var (lit, dark) = (Front(inside), Side(inside));
        var random = new RandomSource((uint)(front + top));
        dark.Fill(inside, side - inside, foot, top, Buildings.Wall with { Ink = 2.5f, Rim = 0, Bristle = 6, Wobble = .05f });
        for (float x = inside + random.Range(50f, 110); x < side - inside - 20; x += random.Range(34f, 150))
            dark.Stroke([(x, foot + random.Range(0f, .3f) * (top - foot), 2), (x + 2, float.Lerp(foot, top, random.Range(.4f, .8f)), 5)],
                new() { Ink = .7f, Cover = .8f, Rim = 0, DryStart = .7f, Dry = .5f, Seed = x });
        lit.Fill(inside, front - inside, foot, top, Buildings.Wall with { Ink = ribbed ? .2f : .1f, Rim = 0, Bristle = 5, Wobble = .04f });
    }

    /// <summary>
    /// Paints the visible parts of a tiled roof, and the shadow below its eaves. <paramref name="low"/> is the line of its eaves.
    /// <paramref name="high"/> is its upper border: a ridge, or the foot of the next storey's walls. <paramref name="seed"/>
    /// selects the random pattern.
    /// </summary>
    public void Roof(RoofEdge low, RoofEdge high, int seed)
    {
        Shadow(low, seed);
        if (frontAngle > 0) Underside(low, high, true);
        Underside(low, high, false);
        // The rafter at the corner.
        paper.Stroke([At(low.Front + Over, low.Side + Over, low.Up - 12, 7), PointOnSlope(low, high, 0, 0, false, 9)], Ridge);
        Lit(low, high, seed);
        if (frontAngle > 0) Dark(low, high, seed + 1);
        foreach (float along in (ReadOnlySpan<float>)[1, 0])
            paper.Stroke([PointOnSlope(low, high, along, -.04f, false, 2), PointOnSlope(low, high, along, .1f, false, 10),
                PointOnSlope(low, high, along, .5f, false, 9), PointOnSlope(low, high, along, 1, false, 9)], Ridge with { Seed = seed + along });
        if (high.Side < high.SideEnd) return; // the roof ends at a wall, without a ridge
        float horn = 1 + Math.Min(.2f, 36 / (high.Up - low.Up));
        paper.Stroke([PointOnSlope(low, high, 1.06f, horn, false, 4), PointOnSlope(low, high, .97f, 1.02f, false, 13),
            PointOnSlope(low, high, .66f, 1, false, 10), PointOnSlope(low, high, .38f, 1, false, 12),
            PointOnSlope(low, high, .03f, 1.02f, false, 15), PointOnSlope(low, high, -.06f, horn, false, 5)], Ridge with { Seed = seed + 2 });
    }

    /// <summary>
    /// Paints a thatched roof, pale in the light and black in the shade, with stones on ropes that hold it in the wind.
    /// <paramref name="low"/> is the line of its eaves, <paramref name="high"/> its ridge. <paramref name="seed"/> selects the
    /// random pattern.
    /// </summary>
    public void Thatch(RoofEdge low, RoofEdge high, int seed)
    {
        Underside(low, high, true);
        Underside(low, high, false);
        Dark(low, high, seed);
        Fill(low, high, false, new() { Ink = .06f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .05f, Bristle = 7, Seed = seed });
        Straw(low, high, seed);
        paper.Stroke([PointOnSlope(low, high, 1.03f, 1, false, 16), PointOnSlope(low, high, .5f, 1.02f, false, 25),
            PointOnSlope(low, high, -.03f, 1, false, 22)], Ridge with { Ink = 1.4f, Wobble = .3f, Dry = .2f });
        foreach (float along in (ReadOnlySpan<float>)[.14f, .37f, .62f, .88f])
        {
            paper.Stroke([PointOnSlope(low, high, along, 1.04f, false, 3), PointOnSlope(low, high, along, .5f, false, 4),
                PointOnSlope(low, high, along, -.05f, false, 4)], Ridge);
            var (x, y, _) = PointOnSlope(low, high, along, -.09f, false, 0);
            paper.Stroke([(x - 6, y, 14), (x + 6, y - 2, 13)], new() { Ink = .4f, Cover = 1, Contour = 1.5f, ContourWidth = 2, Seed = along });
        }
    }

    /// <summary>Paints the ends of the straw where a layer ends, more of them near the corner, where the brush is full.</summary>
    void Straw(RoofEdge low, RoofEdge high, int seed)
    {
        var random = new RandomSource((uint)seed);
        foreach (float up in (ReadOnlySpan<float>)[.62f, .3f, 0])
            for (float along = .01f; along < 1; along += random.Range(.012f, .04f))
            {
                float wet = Noise.At(along * 4 + seed, up * 9) - .25f * along;
                float length = wet * random.Range(.2f, .6f), lean = random.Range(-.008f, .008f), torn = up - random.Range(0f, .06f);
                if (wet > .33f)
                    paper.Stroke([PointOnSlope(low, high, along + lean, torn + length, false, 1),
                        PointOnSlope(low, high, along, torn + .3f * length, false, random.Range(3f, 9)),
                        PointOnSlope(low, high, along - lean, torn, false, 2)],
                        new() { Ink = 1.8f, Rim = 0, DryStart = .6f, Bristle = 4, Seed = along + up });
            }
    }

    /// <summary>
    /// Paints the shadow below the front eaves as one pull of a large brush. It is heaviest at the corner and runs dry before the wall
    /// ends. On a ribbed house it is paler, since black would hide windows and lamps.
    /// </summary>
    void Shadow(RoofEdge low, int seed)
    {
        var (from, to, deep) = (low.Front + Over, low.FrontEnd - Over, 3.4f * MathF.Sqrt(low.FrontEnd - low.Front));
        float At(float part) => float.Lerp(from, to, part);
        Front(low.Side + Over).Sweep([(from, low.Up + 20, deep * 1.1f), (At(.13f), low.Up + 20, deep), (At(.36f), low.Up + 24, deep * .62f),
            (At(.7f), low.Up + 16, deep * .45f), (At(.96f), low.Up + 10, deep * .2f)],
            new(ribbed ? .8f : 1, 0, Seed: seed, Ink: ribbed ? 1.1f : 1.9f));
    }

    /// <summary>Paints the underside of the eaves, between their edge and the wall.</summary>
    void Underside(RoofEdge low, RoofEdge high, bool onSide)
    {
        const int steps = 8;
        var outline = new (float, float)[steps + 3];
        for (int i = 0; i <= steps; i++)
        {
            var (x, y, _) = PointOnSlope(low, high, i / (float)steps, 0, onSide, 0);
            outline[i] = (x, y);
        }
        var far = onSide ? At(low.Front + Over, low.SideEnd - Over, low.Up - 8) : At(low.FrontEnd - Over, low.Side + Over, low.Up - 8);
        var near = At(low.Front + Over, low.Side + Over, low.Up - 8);
        (outline[^2], outline[^1]) = ((far.X, far.Y), (near.X, near.Y));
        paper.Fill(outline, new() { Ink = onSide ? 2 : 1.6f, Cover = 1, Soft = .01f, Wobble = .03f });
    }

    /// <summary>
    /// Returns a point on a slope. <paramref name="along"/> goes from 0 at the corner to 1 at the far end, <paramref name="up"/> from 0
    /// at the eaves to 1 at the upper border. If <paramref name="onSide"/> is true, it is the slope over the side wall. Slopes are
    /// hollow, and eaves swing up at their ends.
    /// </summary>
    Dab PointOnSlope(RoofEdge low, RoofEdge high, float along, float up, bool onSide, float half)
    {
        float front = onSide ? float.Lerp(low.Front, high.Front, up)
            : float.Lerp(float.Lerp(low.Front, low.FrontEnd, along), float.Lerp(high.Front, high.FrontEnd, along), up);
        float side = !onSide ? float.Lerp(low.Side, high.Side, up)
            : float.Lerp(float.Lerp(low.Side, low.SideEnd, along), float.Lerp(high.Side, high.SideEnd, along), up);
        float swing = low.Swing * MathF.Pow(MathF.Abs(2 * along - 1), 5) * (1 - up) * (1 - up), hollow = .4f * up * (1 - up);
        if (!onSide && high.Side == high.SideEnd) // old ridges sag, long ones more
            hollow += Math.Min(.11f, (high.FrontEnd - high.Front) / 7000) * up * up * Noise.SmoothStep(.3f, 0, MathF.Abs(along - .38f));
        return At(front, side, float.Lerp(low.Up, high.Up, up - hollow) + swing, half);
    }

    /// <summary>Fills one slope of a roof.</summary>
    void Fill(RoofEdge low, RoofEdge high, bool onSide, Brush brush)
    {
        const int steps = 10;
        var outline = new (float, float)[4 * steps];
        for (int i = 0; i < outline.Length; i++)
        {
            float part = i % steps / (float)steps;
            var (along, up) = (i / steps) switch { 0 => (part, 0f), 1 => (1, part), 2 => (1 - part, 1), _ => (0, 1 - part) };
            var (x, y, _) = PointOnSlope(low, high, along, up, onSide, 0);
            outline[i] = (x, y);
        }
        paper.Fill(outline, brush, Vector2.UnitY);
    }

    /// <summary>Paints the slope in the shade, as one wet wash.</summary>
    void Dark(RoofEdge low, RoofEdge high, int seed)
    {
        Fill(low, high, true, new() { Ink = 1.7f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .04f, Bristle = 6, Seed = seed });
        paper.Stroke([PointOnSlope(low, high, 0, 0, true, 8), PointOnSlope(low, high, .4f, 0, true, 13), PointOnSlope(low, high, .88f, 0, true, 9),
            PointOnSlope(low, high, 1, 0, true, 3)], Ridge with { Seed = seed });
    }

    /// <summary>
    /// Adds rows of tiles to the shaded slope of a roof that <see cref="Roof"/> has painted, for a house that is seen from near.
    /// <paramref name="low"/> and <paramref name="high"/>: the roof's lower and upper edge. <paramref name="seed"/>: selects the
    /// random pattern.
    /// </summary>
    public void DarkRibs(RoofEdge low, RoofEdge high, int seed)
    {
        var random = new RandomSource((uint)seed);
        for (float along = .1f; along < .97f; along += random.Range(.07f, .19f))
        {
            float half = random.Range(6f, 12);
            paper.Stroke([PointOnSlope(low, high, along, .03f, true, half), PointOnSlope(low, high, along, .4f, true, half * .8f),
                PointOnSlope(low, high, along, random.Range(.6f, .95f), true, 2)], Ridge with { Ink = 2.8f, Cover = 0, Dry = .6f, Seed = along });
        }
    }

    /// <summary>Paints the slope in the light: pale except for some tiles, and without a border at its far end.</summary>
    void Lit(RoofEdge low, RoofEdge high, int seed)
    {
        Fill(low, high, false, new() { Ink = ribbed ? .2f : .06f, Cover = 1, Rim = 0, Soft = .01f, Wobble = .03f, Bristle = 7, Seed = seed });
        Tiles(low, high, seed);
        if (ribbed) Ribs(low, high, seed);
        paper.Stroke([PointOnSlope(low, high, 0, 0, false, 8), PointOnSlope(low, high, .1f, 0, false, 15), PointOnSlope(low, high, .4f, 0, false, 11),
            PointOnSlope(low, high, .74f, 0, false, 4)], Ridge with { Dry = .8f, Seed = seed });
        paper.Stroke([PointOnSlope(low, high, .86f, 0, false, 1), PointOnSlope(low, high, .95f, 0, false, 6),
            PointOnSlope(low, high, 1, 0, false, 2)], Ridge with { Seed = seed });
    }

    /// <summary>
    /// Paints a few rows of tiles from the ridge down to the eaves: wet near the corner, and drier the farther they are from it.
    /// </summary>
    void Tiles(RoofEdge low, RoofEdge high, int seed)
    {
        const float broad = 34;
        float length = low.FrontEnd - low.Front;
        for (float row = broad; row < length; row += 2.3f * broad)
        {
            float along = row / length, load = 1 - .95f * along + .5f * (Noise.At(row * .013f, seed * 7) - .5f);
            paper.Sweep([PointOnSlope(low, high, along, 1, false, .5f * broad), PointOnSlope(low, high, along, .5f, false, .8f * broad),
                PointOnSlope(low, high, along, .04f, false, broad)], new(load, load - .35f, Seed: row + seed, Ink: 1.25f));
        }
    }

    /// <summary>Paints each row of tiles as one dry stroke from the ridge down to the eaves, thinner towards the light.</summary>
    void Ribs(RoofEdge low, RoofEdge high, int seed)
    {
        float length = low.FrontEnd - low.Front;
        var random = new RandomSource((uint)seed);
        for (float row = 24; row < length; row += random.Range(38f, 62))
        {
            float along = row / length, half = float.Lerp(13, 5, along) * random.Range(.7f, 1.3f);
            paper.Stroke([PointOnSlope(low, high, along, 1, false, half * .5f),
                PointOnSlope(low, high, along, random.Range(.4f, .6f), false, half * .7f),
                PointOnSlope(low, high, along, random.Range(.03f, .12f), false, half)],
                new() { Ink = float.Lerp(1.4f, .8f, along), Rim = 0, DryStart = random.Range(0, .5f), Dry = random.Range(.4f, .75f),
                    Bristle = 4, Wobble = .25f, Seed = row });
        }
    }
}

/// <summary>
/// A horizontal edge of a roof, such as its eaves or its ridge, in hundredths of a world unit from the near corner of the house.
/// <paramref name="Front"/> and <paramref name="FrontEnd"/>: where the edge begins and ends along the front.
/// <paramref name="Side"/> and <paramref name="SideEnd"/>: where it begins and ends along the side wall. <paramref name="Up"/>:
/// its height. <paramref name="Swing"/>: how far its ends curve up.
/// </summary>
readonly record struct RoofEdge(float Front, float FrontEnd, float Side, float SideEnd, float Up, float Swing = 55)
{
    /// <summary>
    /// Returns the eaves of a house, or another edge that runs all round it. <paramref name="front"/> and
    /// <paramref name="side"/>: lengths of the house's walls. <paramref name="beyond"/>: how far the edge stands out from the
    /// walls; negative if it lies inside them. <paramref name="up"/>: its height.
    /// </summary>
    public static RoofEdge Around(float front, float side, float beyond, float up) => new(-beyond, front + beyond, -beyond, side + beyond, up);

    /// <summary>
    /// Returns the ridge of a roof, which runs parallel to the front, above the middle of the house. <paramref name="front"/> and
    /// <paramref name="side"/>: lengths of the house's walls. <paramref name="inside"/>: how far each end of the ridge lies
    /// inside the house. <paramref name="up"/>: its height.
    /// </summary>
    public static RoofEdge Ridge(float front, float side, float inside, float up) => new(inside, front - inside, side / 2, side / 2, up);
}
