/*
 * Describes each object as a function that returns the signed distance from a point to its
 * surface, negative inside, and hands it to Relics.Sunk, which makes the painting. Forms grow from
 * simple solids: the smallest distance joins them, the largest keeps what they share, and a
 * negated one cuts away. Coin, Beaker, Tripod, Shell and Jar are modelled upright around their own
 * origin, and ModelPart or Fallen puts them in place. The functions keep no state, so a result
 * depends on the point alone.
 */
using static Vorlane.Painter.DistanceFunctions;

namespace Vorlane.Painter;

/// <summary>Paints grave goods and other forgotten things in the rock below a floor. They are rendered from 3D models.</summary>
static class GraveGoods
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All =
    [
        new("buried-coins", static () => Relics.Sunk(Coins, new(0, 3.4f, 0))),
        new("buried-tripod", static () => Relics.Sunk(Vessels, new(0, 3.3f, 0))),
        new("buried-horse", static () => Relics.Sunk(Horse, new(0, 2.7f, 0))),
        new("buried-bell", static () => Relics.Sunk(Bell, new(.4f, 3.2f, 0), .55f, -7)),
        new("buried-tortoise", static () => Relics.Sunk(Tortoise, new(0, 1.9f, 0), .25f, size: .95f)),
        new("buried-axe", static () => Relics.Sunk(Axe, new(0, 4, 0), leanDegrees: 3)),
        new("buried-helmet", static () => Relics.Sunk(Helmet, new(-1.6f, 2.75f, 0), .55f, -10, .82f)),
        new("buried-shells", static () => Relics.Sunk(Shells, new(0, 2.9f, 0))),
        new("buried-inkstone", static () => Relics.Sunk(Inkstone, new(0, 3.1f, 0), leanDegrees: 2)),
        new("buried-beads", static () => Relics.Sunk(Beads, new(0, 3.1f, 0), leanDegrees: -2, size: .92f)),
        new("buried-jars", static () => Relics.Sunk(Jars, new(0, 2.9f, 0))),
    ];

    /// <summary>Coins on a string that has come apart, with which the dead pay the ferry.</summary>
    static float Coins(Vector3 p)
    {
        // Starts farther away than the coins, so that the first Union replaces it.
        float coins = 99;
        // Neighbours are about 2.6 apart but 3.4 wide, so they overlap. Every second one lies .25
        // nearer, which helps to show them as separate coins on a loose string.
        foreach (var (x, y, near, turned, leans) in (ReadOnlySpan<(float, float, float, float, float)>)[(-7.6f, -.5f, 0, .5f, 14),
            (-4.9f, .1f, .25f, -.35f, -20), (-2.4f, .5f, 0, .75f, 8), (.2f, .3f, .25f, .3f, 30), (2.9f, -.1f, 0, -.5f, -9),
            (5.3f, .2f, .25f, .6f, 17), (8, -.4f, 0, .1f, 40)])
            coins = Union(coins, new ModelPart(Coin, new(x, y, near), turned, leans, 1, 2.2f).DistanceTo(p));
        return coins;
    }

    static float Coin(Vector3 p)
    {
        float away = new Vector2(p.X, p.Y).Length(), square = Math.Max(Math.Abs(p.X), Math.Abs(p.Y));
        // A disc with a radius of 1.7, and .13 thick to either side.
        float coin = Math.Max(away - 1.7f, Math.Abs(p.Z) - .13f);
        // Two raised rims, .24 thick to either side: a round one from 1.45 to 1.71, and a square
        // one around the hole.
        float rims = Math.Max(Math.Min(Math.Abs(away - 1.58f) - .13f, Math.Abs(square - .55f) - .1f), Math.Abs(p.Z) - .24f);
        // The hole is cut last, through disc and rims alike. In the middle square is 0, so the
        // result is .5, outside the coin. At (1, 0, 0) the disc gives -.13 and the hole -.5, and
        // the larger, -.13, lies inside the bronze.
        return Math.Max(Math.Min(coin, rims), .5f - square);
    }

    /// <summary>A bronze tripod, in which people cooked for the dead, and beakers.</summary>
    static float Vessels(Vector3 p) => Union(new ModelPart(Tripod, new(-1, -.6f, 0), .3f, -7, .9f, 5).DistanceTo(p),
        Fallen(p, Beaker, new(5, -.2f, .4f), .55f, 76, 1), Fallen(p, Beaker, new(-7.1f, -.1f, 0), -.5f, -64, .85f));

    /// <summary>Places a form that has tipped over: it leans first, and is then turned about the vertical axis as it lies there.</summary>
    static float Fallen(Vector3 p, Func<Vector3, float> form, Vector3 point, float turned, float leans, float size) =>
        new ModelPart(new ModelPart(form, default, 0, leans, 1, 4).DistanceTo, point, turned, 0, size, 4).DistanceTo(p);

    /// <summary>
    /// The beast's face looks towards positive Z, so the nose and eyes sit at about 2.7 there.
    /// </summary>
    static float Tripod(Vector3 p)
    {
        float round = DistanceFromAxis(p);
        float bowl = Math.Max(Ellipsoid(p, new(0, .6f, 0), new(2.9f, 2.2f, 2.9f)), p.Y - 1.1f);
        // The hollow's middle lies higher than the bowl's, so the bottom is thick: the bowl
        // reaches down to -1.6, the hollow only to -.8.
        bowl = SmoothDifference(bowl, Ellipsoid(p, new(0, 1, 0), new(2.5f, 1.8f, 2.5f)), .05f);
        float rim = new Vector2(round - 2.85f, p.Y - 1.1f).Length() - .2f, belt = new Vector2(round - 2.8f, p.Y + .1f).Length() - .14f;
        float legs = 99;
        for (int i = 0; i < 3; i++)
        {
            // The legs stand a third of a turn apart. The offset of .5 puts two of them, at .5 and
            // 2.59 radians, on the side of the face, and the third, at 4.69, behind.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 3 + .5f);
            legs = Union(legs, Capsule(p, new(1.7f * cos, -.9f, 1.7f * sin), .6f, new(2 * cos, -3.4f, 2 * sin), .42f));
        }
        // Mirrors the point, so that one ear and one eye modelled at positive X appear on both
        // sides. The nose lies on the mirror plane and needs no copy.
        var half = p with { X = Math.Abs(p.X) };
        // The box that is cut out is far wider in X than the ear, so the opening goes right
        // through.
        float ears = Intersection(Box(half, new(2.5f, 1.7f, 0), new(.2f, .62f, .8f)) - .06f, -Box(half, new(2.5f, 1.6f, 0), new(1, .3f, .42f)));
        float eyes = Union(Ellipsoid(half, new(.95f, .55f, 2.7f), new(.42f, .28f, .3f)), // of a beast that devours everything, and has no lower jaw
            Capsule(half, new(.35f, .95f, 2.75f), .1f, new(1.7f, .75f, 2.3f), .14f));
        float nose = Capsule(p, new(0, .8f, 2.85f), .12f, new(0, .05f, 2.85f), .2f);
        return Union(SmoothUnion(bowl, legs, .2f), rim, belt, ears, eyes, nose);
    }

    static float Beaker(Vector3 p)
    {
        // The outline is a parabola, narrowest at the middle with .62. It widens to 1.52 at the
        // mouth, 2.5 up, and only to 1.12 at the foot.
        float round = DistanceFromAxis(p), half = .62f + .16f * p.Y * p.Y * (p.Y > 0 ? .9f : .5f);
        // The outline flares with a slope of up to .72, so round - half can overstate the distance
        // about 1.23 times. The factor of .7 makes up for that without moving the surface, which
        // lies where the value is 0.
        float cup = .7f * Math.Max(round - half, Math.Abs(p.Y) - 2.5f);
        // The hollow starts at height 1 and leaves a wall of .2, so the stem stays solid. Taking
        // Math.Abs of the height gives two rings, at .55 and -.55.
        return Union(Math.Max(cup, -.7f * Math.Max(round - half + .2f, 1 - p.Y)), new Vector2(round - .66f, Math.Abs(p.Y) - .55f).Length() - .14f);
    }

    /// <summary>A clay horse for the army in the tower, as it fell.</summary>
    static float Horse(Vector3 p)
    {
        float body = SmoothUnion(Ellipsoid(p, new(1.6f, .3f, 0), new(2.1f, 1.5f, 1.3f)),
            Ellipsoid(p, new(-1.6f, .2f, 0), new(1.9f, 1.45f, 1.25f)), .9f);
        float neck = Capsule(p, new(-2.4f, .6f, 0), 1.15f, new(-5, 1.3f, .1f), .72f);
        float head = SmoothUnion(Capsule(p, new(-5.1f, 1.35f, .1f), .72f, new(-7.3f, .1f, .3f), .42f),
            Ellipsoid(p, new(-5.5f, 1, .2f), new(.85f, .8f, .6f)), .3f);
        // The eye and the mouth are cut only into the side at positive Z.
        head = SmoothDifference(head, Ellipsoid(p, new(-5.9f, 1.1f, .85f), new(.26f, .18f, .3f)), .04f);
        head = SmoothDifference(head, Capsule(p, new(-7.7f, -.25f, .75f), .07f, new(-6.9f, -.1f, .8f), .05f), .04f);
        float ears = Union(Capsule(p, new(-4.9f, 1.8f, .4f), .22f, new(-4.5f, 2.5f, .5f), .04f),
            Capsule(p, new(-5, 1.8f, -.2f), .22f, new(-4.7f, 2.4f, -.3f), .04f));
        // Keeps only a slice of .4 from a thick capsule, which leaves a crest along the neck.
        float mane = Intersection(Capsule(p, new(-2, 1.4f, 0), .55f, new(-4.8f, 1.75f, .1f), .62f), Math.Abs(p.Z - .05f) - .2f);
        // A shell slightly larger than the body, kept above -.5. Its half width grows with height,
        // from .9 at the lower edge to 1.3 at a height of 1.5.
        float saddle = Intersection(Ellipsoid(p, new(.1f, .3f, 0), new(2.6f, 1.66f, 1.45f)), Math.Abs(p.X - .1f) - 1 - .2f * p.Y, -.5f - p.Y);
        // The foreleg is folded under, with its knee at -4.4 and its hoof back at -3, while both
        // hind legs are stretched out to about 7.
        float legs = Union(Leg(p, new(-2.4f, -.6f, .7f), new(-4.4f, -1.4f, .9f), new(-3, -2.2f, 1)),
            Leg(p, new(2.7f, -.2f, .7f), new(4.8f, -.9f, .9f), new(6.9f, -.3f, .8f)),
            Leg(p, new(2.8f, .4f, -.5f), new(5, .6f, -.5f), new(7.2f, 1.2f, -.5f)));
        float tail = Union(Capsule(p, new(3.4f, .9f, 0), .3f, new(4.6f, 1.7f, 0), .4f), Capsule(p, new(4.6f, 1.7f, 0), .4f, new(6, 1.9f, 0), .08f));
        // The neck goes into both blends. This lets the head melt into it with a tighter curve
        // than the body does, and the plain Union leaves no seam, since both halves contain the
        // same neck.
        return Union(SmoothUnion(SmoothUnion(body, neck, .6f), legs, .3f), SmoothUnion(head, neck, .3f), ears, mane, saddle, tail);
    }

    /// <summary>
    /// The hoof continues .3 in the direction of the shin. Foot and knee must differ, or Normalize
    /// has no direction to return and yields NaN.
    /// </summary>
    static float Leg(Vector3 p, Vector3 hip, Vector3 knee, Vector3 foot) =>
        Union(SmoothUnion(Capsule(p, hip, .75f, knee, .34f), Capsule(p, knee, .33f, foot, .22f), .15f),
            Capsule(p, foot, .36f, foot + .3f * Vector3.Normalize(foot - knee), .42f));

    /// <summary>A bell that was cast, but never hung. Its mouth is to the left.</summary>
    static float Bell(Vector3 p)
    {
        // The bell lies along X, so round is measured from that axis, and along counts from the
        // mouth at X = -4.5 to the closed end at 9.
        float round = new Vector2(p.Y, p.Z).Length(), along = p.X + 4.5f; // from its rim
        // The radius at each place: the exponential flares the lip, 2.35 at 0, and the square,
        // which Math.Max holds back until 6.4, rounds the shoulder until only about .11 is left at
        // 9.
        float half = 2 - .06f * along + .35f * MathF.Exp(-1.6f * along) - .2f * MathF.Pow(Math.Max(along - 6.4f, 0), 2);
        float bell = .75f * Math.Max(Math.Max(round - half, -along), along - 9);
        // Hollows the bell with a wall of .32. Nothing limits the cut at the mouth, so that stays
        // open, while the end from 7 to 9 stays solid.
        bell = Math.Max(bell, -.75f * Math.Max(round - half + .32f, along - 7));
        float belts = 99;
        foreach (float at in (ReadOnlySpan<float>)[.9f, 3.4f, 6.2f]) belts = Union(belts, new Vector2(round - half, along - at).Length() - .13f);
        const float apart = MathF.Tau / 16;
        // Folds the circle into sixteen equal parts, so that one stud for each row stands for all.
        // At 50 degrees turn is 2.22, its distance from a whole number .22, and near about .17, an
        // arc length for a radius of 2.
        float turn = MathF.Atan2(p.Z, p.Y) / apart, near = 2 * apart * (turn - MathF.Round(turn));
        float studs = 99;
        foreach (float at in (ReadOnlySpan<float>)[4.1f, 4.8f, 5.5f])
            studs = Union(studs, new Vector3(near, along - at, round - half).Length() - .24f);
        // A ring around (4, 0), half sunk into the closed end.
        float loop = new Vector2(new Vector2(p.X - 4, p.Y).Length() - .8f, p.Z).Length() - .26f;
        return Union(bell, belts, .8f * studs, loop);
    }

    /// <summary>A stone tortoise that carried a tablet, until that broke.</summary>
    static float Tortoise(Vector3 p)
    {
        float shell = Math.Max(Ellipsoid(p, new(1, .2f, 0), new(4.6f, 2.7f, 3.4f)), -p.Y - .3f);
        // Adding to a distance moves the surface inwards, so this cuts grooves up to .14 deep
        // along the borders of the plates. The division by 1.7 makes the plates that wide. The
        // grooves have steep sides, hence the factor of .8 in the result.
        shell += .14f * Noise.SmoothStep(.12f, .02f, ToBorderOfPlate(new Vector2(p.X - 1, 1.25f * p.Y - .5f * p.Z) / 1.7f));
        float border = Ellipsoid(p, new(1, -.3f, 0), new(5.1f, .55f, 3.8f));
        float neck = SmoothUnion(Capsule(p, new(-2.6f, -.4f, .6f), .95f, new(-5, .9f, 1), .7f),
            Ellipsoid(p, new(-5.9f, 1.3f, 1.1f), new(1.2f, .8f, .8f)), .3f);
        neck = SmoothDifference(neck, Ellipsoid(p, new(-6.3f, 1.55f, 1.8f), new(.24f, .2f, .3f)), .04f);
        neck = SmoothDifference(neck, Capsule(p, new(-7.2f, .95f, 1.4f), .06f, new(-5.7f, 1, 2), .05f), .04f);
        float legs = Union(Capsule(p, new(-2.2f, -.6f, 2.2f), .8f, new(-3.4f, -2.2f, 2.8f), .7f),
            Capsule(p, new(3.6f, -.6f, 2.3f), .8f, new(4.8f, -2.2f, 2.6f), .7f));
        // The break is a slanted plane, whose edge falls by .35 for each unit of X.
        float tablet = CutBeyond(Box(p, new(1, 2.8f, 0), new(1.7f, 1.6f, .5f)), p, new(.35f, 1, 0), 2.95f);
        return Union(.8f * shell, border, neck, legs, tablet);
    }

    /// <summary>Returns the distance to the border of a plate, in a pattern of hexagons that are 1 wide.</summary>
    static float ToBorderOfPlate(Vector2 at)
    {
        var size = new Vector2(1, 1.732f);
        // The centres of the hexagons form two rectangular grids, shifted by half a cell, and the
        // nearer centre owns the point. Math on absolute values then needs only one quarter of the
        // plate.
        Vector2 one = Within(at), other = Within(at - size / 2), near = Vector2.Abs(one.LengthSquared() < other.LengthSquared() ? one : other);
        // size / 2 has a length of 1 and points at a slanted side, so the dot product measures
        // towards that side and near.X towards the upright one. The result is .5 at the centre and
        // 0 at a border, for example at (.5, 0).
        return .5f - Math.Max(Vector2.Dot(near, size / 2), near.X);

        Vector2 Within(Vector2 position) => position - size * new Vector2(MathF.Round(position.X / size.X), MathF.Round(position.Y / size.Y));
    }

    /// <summary>The axe with which a king once opened wars.</summary>
    static float Axe(Vector3 p)
    {
        float shaft = Capsule(p, new(-9, 0, 0), .3f, new(8.6f, 0, 0), .36f);
        var blade = p - new Vector3(-4.6f, 0, 0);
        // The blade widens with the square of down, and its edge is an arc that lies 3.4 below the
        // shaft in the middle. toEdge is 0 there and grows inwards.
        float down = -blade.Y, broad = 1.25f + .17f * down * down, toEdge = 3.4f - new Vector2(.55f * blade.X, down).Length();
        // The half thickness is .06 at the edge and reaches its full .34 where toEdge is .7, which
        // gives a ground bevel. The blade also stands out .9 above the shaft's axis.
        float axe = Intersection(Math.Abs(blade.X) - broad, -toEdge, -.9f - down, Math.Abs(p.Z) - Math.Min(.34f, .06f + .4f * toEdge));
        // A round hole through the blade, with a radius of .5.
        axe = Math.Max(axe, .5f - new Vector2(blade.X, down - 1.35f).Length());
        float bands = 99, round = new Vector2(p.Y, p.Z).Length();
        // The first two bands clasp the blade, 1.5 to either side of its middle at -4.6.
        foreach (float at in (ReadOnlySpan<float>)[-6.1f, -3.1f, 2, 2.6f, 8.4f])
            bands = Union(bands, new Vector2(round - .36f, p.X - at).Length() - .14f);
        return Union(shaft, .7f * axe, bands);
    }

    /// <summary>A general's helmet, with the plume that his men followed. It faces left.</summary>
    static float Helmet(Vector3 p)
    {
        float round = DistanceFromAxis(p), dome = Math.Max(Ellipsoid(p, new(0, .2f, 0), new(2.1f, 2, 1.9f)), -p.Y);
        float ribs = 99;
        for (int i = 0; i < 4; i++)
        {
            // Each slab goes through the axis and so makes two ribs, eight in all. They follow an
            // ellipsoid .12 larger than the dome, and stand out by that much.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            ribs = Union(ribs, Intersection(Math.Abs(p.X * sin + p.Z * cos) - .1f, Ellipsoid(p, new(0, .2f, 0), new(2.22f, 2.12f, 2.02f)), -p.Y));
        }
        float brim = new Vector2(round - 2.05f, p.Y).Length() - .2f,
            visor = Intersection(Ellipsoid(p, new(-1.7f, -.1f, 0), new(1.5f, .3f, 1.5f)), p.X + 1);
        // The offset starts anew every .62, so the neck guard looks like overlapping rows of
        // plates.
        float down = -p.Y, wide = 1.95f + .32f * down, plates = .12f * PlaceOnTile(down, .62f);
        // A thin, widening wall from .05 to 2.55 below the brim. It is cut off at X = -.9, so the
        // face stays open on the left.
        float neck = Intersection(Math.Abs(round - wide - plates) - .12f, Math.Abs(down - 1.3f) - 1.25f, -.9f - p.X);
        float spike = Union(Capsule(p, new(0, 2, 0), .3f, new(0, 2.8f, 0), .1f), Ellipsoid(p, new(0, 2.25f, 0), new(.42f, .3f, .42f)));
        Vector3 blown = new(2.6f, 2.3f, -.6f), sinks = new(5.6f, .9f, -1.4f);
        // Consecutive capsules share their end point and its radius, .75 at blown and .62 at
        // sinks, so the plume has no steps. Change both uses together.
        float plume = SmoothUnion(Capsule(p, new(.1f, 2.5f, 0), .2f, blown, .75f), Capsule(p, blown, .75f, sinks, .62f), .4f);
        plume = SmoothUnion(plume, Capsule(p, sinks, .62f, new(8.6f, .6f, -2), .03f), .4f) + .05f * MathF.Sin(9 * (p.Y + .4f * p.X));
        return Union(dome, ribs, brim, visor, .8f * neck, spike, .8f * plume);
    }

    /// <summary>Shells that were there before the mountain.</summary>
    static float Shells(Vector3 p) => Union(new ModelPart(Shell, new(-3.2f, -.1f, 0), .2f, -40, .92f, 3.6f).DistanceTo(p),
        new ModelPart(Shell, new(2.1f, .4f, -.6f), -.35f, 130, .7f, 3.6f).DistanceTo(p),
        new ModelPart(Shell, new(5.9f, -.5f, 0), .3f, 70, .42f, 3.6f).DistanceTo(p));

    static float Shell(Vector3 p)
    {
        const float size = 1.35f, grows = .2f; // growth with each radian
        float away = new Vector2(p.X, p.Y).Length(), turn = MathF.Atan2(p.Y, p.X), form = 99;
        for (int i = 0; i < 5; i++)
        {
            // The whorls form one spiral, which shrinks to about .28 of its size with each turn.
            // Where the angle jumps from pi to -pi, whorl i meets whorl i + 1 at the same radius,
            // so no seam shows. Only the outermost one ends there, as the shell's mouth.
            float middle = size * MathF.Exp(grows * (turn - MathF.Tau * i));
            // The tube's radius is half the way to the next whorl inside: at a middle of 1.35 that
            // one lies at .38, so half is .48. The ribs scale with it, 26 to a turn.
            float half = .5f * middle * (1 - MathF.Exp(-grows * MathF.Tau)), ribs = .09f * half * MathF.Cos(26 * (turn - MathF.Tau * i));
            form = Union(form, new Vector2(away - middle, p.Z).Length() - half - ribs);
        }
        return .7f * form;
    }

    /// <summary>An inkstone, and the brush with which names were struck out.</summary>
    static float Inkstone(Vector3 p)
    {
        // Turns the point instead of the stone. A rotation keeps lengths, so the distances stay
        // right. The brush below uses p, and doesn't tilt along.
        var flat = Vector3.Transform(p - new Vector3(2.4f, -.6f, 0), Quaternion.CreateFromYawPitchRoll(.16f, -.8f, 0));
        float stone = Box(flat, default, new(4.1f, .5f, 1.9f)) - .16f;
        stone = SmoothDifference(stone, Box(flat, new(0, .8f, 0), new(3.5f, .3f, 1.3f)) - .12f, .05f);
        // This hollow reaches down to -.2, while the flat one above ends at .38, so a deeper well
        // remains at one end.
        stone = SmoothDifference(stone, Box(flat, new(-2.4f, .5f, 0), new(.9f, .5f, 1.1f)) - .2f, .1f); // where the ink gathered
        Vector3 end = new(9, 1.7f, 2), neck = new(-4.6f, .5f, 2), tip = new(-8.8f, -.6f, 2);
        float brush = Union(Capsule(p, end, .3f, neck, .34f), Capsule(p, neck + new Vector3(.5f, .05f, 0), .44f, neck, .5f));
        // The hairs swell from .46 to .72 about a third of the way down, and then run out to a
        // fine tip.
        var middle = Vector3.Lerp(neck, tip, .35f);
        return Union(stone, brush, SmoothUnion(Capsule(p, neck, .46f, middle, .72f), Capsule(p, middle, .72f, tip, .02f), .2f));
    }

    /// <summary>The prayer beads of somebody larger than this mountain.</summary>
    static float Beads(Vector3 p)
    {
        const int count = 21;
        const float apart = 1.46f, reach = 6.3f, bend = 1.5f; // a loop of two straight strands
        // The large bead at 7.2 closes the loop where the two strands end.
        float beads = Ellipsoid(p, new(reach + .9f, 0, 0), new(1.15f, 1.1f, 1.1f));
        for (int i = 0; i < count; i++)
        {
            // A bead's place is its length along the string: 12.6 on the upper strand, about 4.7
            // round the bend, then back along the lower one. Clamping turn to 0 and pi keeps the
            // strands straight at heights 1.5 and -1.5. Bead 10 lies at 14.6, so turn is 1.33, X
            // about -7.76 and the height .35, in the bend.
            float along = i * apart, back = along - 2 * reach - MathF.PI * bend, turn = Math.Clamp(along - 2 * reach, 0, MathF.PI * bend) / bend;
            var (sin, cos) = MathF.SinCos(turn);
            float x = back > 0 ? back - reach : reach - Math.Min(along, 2 * reach) - bend * sin, y = bend * cos;
            // The sine makes the string wavy, and -.3f * y tips the loop, so that its lower strand
            // lies nearer.
            beads = Union(beads, Ellipsoid(p, new(x, y + .18f * MathF.Sin(.8f * x + y), -.3f * y), new(.76f, .7f, .74f)));
        }
        return beads;
    }

    /// <summary>Jars in which wine was left to age.</summary>
    static float Jars(Vector3 p) => Union(Fallen(p, Jar, new(-5.5f, -.1f, 0), .7f, -76, .92f), Fallen(p, Jar, new(.1f, -.5f, -.8f), 0, 7, 1),
        Fallen(p, Jar, new(5.5f, -.2f, .3f), -.7f, 66, .85f));

    static float Jar(Vector3 p)
    {
        // The belly is cut flat at -2, which gives the jar a foot.
        float round = DistanceFromAxis(p), belly = Math.Max(Ellipsoid(p, new(0, -.2f, 0), new(2.2f, 2.3f, 2.2f)), -p.Y - 2);
        float neck = Intersection(round - 1.05f, Math.Abs(p.Y - 2) - .5f), lip = new Vector2(round - 1.1f, p.Y - 2.5f).Length() - .2f;
        float lines = Union(new Vector2(round - 2.05f, p.Y - .7f).Length() - .12f, new Vector2(round - 1.86f, p.Y - 1.1f).Length() - .1f);
        // The hollow is cut before the lip is added. At the lip it has a radius of about .88 and
        // the lip's inside .9, so the mouth stays open.
        return Union(SmoothDifference(SmoothUnion(belly, neck, .3f), Capsule(p, new(0, .6f, 0), .85f, new(0, 4, 0), .9f), .05f), lip, lines);
    }
}
