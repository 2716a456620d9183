using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// What sank into the earth below roads and arenas. Only what the light falls on is seen there, so all of it is modelled.
static class Wrecks
{
    public static readonly Painting[] All = [new("sunk-cart", Cart), new("sunk-boat", Boat), new("sunk-chain", Chain), new("sunk-fish", Fish),
        new("sunk-coal", Coal)];

    /// It went down in a hole in the road, and one of its wheels came off.
    static PropCanvas Cart()
    {
        var paper = new PropCanvas(1760, 300, 230);
        paper.Carve(static place =>
        {
            var p = Tipped(place - new Vector3(1, 0, 0), .3f, .3f, -.1f);
            float plank = MathF.Round(Math.Clamp(p.Z / .8f, -2, 2)), length = 3.6f + .5f * MathF.Sin(plank * 5);
            float cart = Box(p, new(-.2f, .55f, plank * .8f), new(length, .1f, .34f));
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                cart = Any(cart, Rod(p, new(-3.8f, .3f, side * 1.4f), .2f, new(6 + side * 1.3f, .1f, side), .14f));
            var hub = new Vector3(-.4f, 0, 2.4f);
            cart = Any(cart, Rod(p, hub with { Z = -2.6f }, .2f, hub with { Z = 3 }, .2f), Wheel(p - hub), Wheel(p - hub with { Z = -2.4f }));
            return .8f * Any(cart, Wheel(Tipped(place - new Vector3(-5.4f, -.1f, 0), -.5f, .3f, .5f)));
        }, 0);
        return paper;
    }

    /// It has an axle along z.
    static float Wheel(Vector3 p)
    {
        const float spokes = 9, radius = 1.8f;
        float away = new Vector2(p.X, p.Y).Length(), turn = MathF.Round(MathF.Atan2(p.Y, p.X) / MathF.Tau * spokes) / spokes * MathF.Tau;
        var way = new Vector3(MathF.Cos(turn), MathF.Sin(turn), 0);
        float rim = Box(new(away, 0, p.Z), new(radius, 0, 0), new(.2f, 1, .16f)) - .04f;
        rim = Without(rim, Ball(p, new(-.9f * radius, -.5f * radius, 0), new(.6f, .7f, 1)), .1f);
        return Any(rim, Rod(p, .3f * way, .15f, radius * way, .11f), Rod(p, new(0, 0, -.4f), .42f, new(0, 0, .4f), .34f));
    }

    /// Its planks have gone here and there, but not its ribs.
    static PropCanvas Boat()
    {
        var paper = new PropCanvas(1560, 270, 270);
        paper.Carve(static place =>
        {
            var p = Tipped(place, .25f, .8f, -.2f);
            float bow = .02f * p.X * p.X;
            var q = p with { Y = p.Y - bow };
            float hull = Ball(q, default, new(7.2f, 2.1f, 2.2f)), rib = MathF.Abs(p.X - MathF.Round(p.X / 1.5f) * 1.5f);
            float board = Tiled(q.Y + 9, .55f), planks = MathF.Abs(hull - .08f * board) - .07f;
            planks = Without(planks, Ball(p, new(-2.8f, -.9f, 2), new(2.1f, 1, 1)), .05f);
            planks = Without(planks, Ball(p, new(3.4f, -.2f, 2), new(1.1f, .7f, 1)), .05f);
            float ribs = Math.Max(MathF.Abs(hull + .16f) - .14f, rib - .16f);
            float shell = Math.Max(Any(planks, ribs), q.Y - .05f - .3f * MathF.Abs(MathF.Sin(p.X * 2.3f)) * (rib < .2f ? 1 : 0));
            float bench = Any(Box(q, new(-2.3f, -.3f, 0), new(.35f, .08f, 1.9f)), Box(q, new(2.6f, -.3f, 0), new(.35f, .08f, 1.8f)));
            return .6f * Any(shell, bench, Rod(p, new(.3f, -1.8f, 0), .24f, new(-.3f, 2, .2f), .18f));
        }, 0);
        return paper;
    }

    /// Whatever it held has torn it.
    static PropCanvas Chain()
    {
        var paper = new PropCanvas(1900, 235, 240);
        paper.Carve(static p =>
        {
            float chain = 9;
            for (int i = 0; i < 4; i++)
            {
                var middle = new Vector3(-6.3f + 4.15f * i, .5f * MathF.Cos(i * 1.7f), 0);
                var link = Tipped(p - middle, .1f, i % 2 == 0 ? .35f : 1.25f, .16f * MathF.Sin(i * 2));
                float iron = Link(link);
                if (i == 3) iron = Without(iron, Ball(link, new(1.9f, .7f, 0), new(.8f, .6f, 1)), .05f);
                chain = Any(chain, iron);
            }
            return .8f * chain;
        }, 0);
        return paper;
    }

    static float Link(Vector3 p)
    {
        float around = new Vector2(Math.Max(MathF.Abs(p.X) - 1.25f, 0), p.Y).Length() - 1.25f;
        return new Vector2(around, p.Z).Length() - .45f - .1f * (Noise.At(p.X * 1.3f + 5, p.Y * 1.3f) - .5f);
    }

    /// These mountains lay below the sea once.
    static PropCanvas Fish()
    {
        var paper = new PropCanvas(1700, 225, 260);
        paper.Carve(static place =>
        {
            var p = Tipped(place, -.3f, .25f, .03f);
            p.Y += .012f * p.X * p.X - .4f;
            return .6f * Any(Skull(p), Bones(p));
        }, 0);
        return paper;
    }

    /// It looks along x, with its mouth open.
    static float Skull(Vector3 p)
    {
        var q = p with { Z = MathF.Abs(p.Z) };
        float skull = With(Ball(p, new(3.9f, .1f, 0), new(2.3f, 1.6f, 1.1f)), Ball(p, new(6, .35f, 0), new(1.7f, .75f, .8f)), .8f);
        skull = Without(skull, Ball(p, new(7, -.7f, 0), new(3.1f, .75f, 3)), .2f);
        skull = Without(skull, Ball(q, new(5, .75f, 1.1f), new(.5f, .42f, .6f)), .1f); // eyes
        skull = Without(skull, Rod(q, new(3, 1.1f, 1.2f), .12f, new(2.8f, -1.2f, 1.3f), .3f), .1f); // gills
        skull = With(skull, Rod(q, new(3.6f, -1.4f, .6f), .4f, new(7.4f, -1.9f, .3f), .25f), .2f);
        float tooth = MathF.Round(Math.Clamp(p.X / .6f, 8, 12)) * .6f;
        return Any(skull, Rod(q, new(tooth, .1f, .55f), .16f, new(tooth - .1f, -.65f, .55f), .02f),
            Rod(q, new(tooth - .3f, -1.7f, .5f), .15f, new(tooth - .3f, -1.05f, .5f), .02f));
    }

    /// Its back, from which thorns rise and ribs hang.
    static float Bones(Vector3 p)
    {
        float at = MathF.Round(Math.Clamp(p.X / .95f, -8, 2)) * .95f, part = (at + 8) / 10, reach = 1.7f * MathF.Sqrt(part) + .2f;
        float aside = p.X - at + .35f * MathF.Abs(p.Y);
        float rib = new Vector2(new Vector2(p.Y + reach, p.Z * 1.5f).Length() - reach, aside).Length() - .15f;
        float thorn = Math.Max(new Vector2(aside, p.Z).Length() - .12f, MathF.Abs(p.Y - .8f) - .8f - .5f * part);
        return Any(Rod(p, new(at - .25f, 0, 0), .42f, new(at + .25f, 0, 0), .3f), Math.Max(rib, -p.Y - 1.7f * reach), thorn);
    }

    /// A tree that burnt long ago. Below its bark it has never gone out.
    static PropCanvas Coal()
    {
        var paper = new PropCanvas(1840, 230, 230);
        paper.Canvas.Rust = new(1, .6f, .13f);
        paper.Stroke([(-610, -30, 90), (-300, -10, 120), (300, 10, 95), (420, 30, 60)], new() { Ink = .8f, Pigment = "rust", Rim = 0, Wobble = .1f });
        paper.Carve(static p =>
        {
            float wood = With(Rod(p, new(-9, -.4f, 0), 1.75f, new(3, .2f, 0), 1.35f), Rod(p, new(3, .2f, 0), 1.2f, new(8.6f, 1.1f, .3f), .4f), .5f);
            wood = With(wood, Rod(p, new(2.4f, -.4f, 0), .8f, new(7.4f, -1.7f, .6f), .35f), .5f);
            wood += .3f * (Noise.At(p.X * .8f, p.Y * 1.5f + 4) - .5f);
            float hot = Noise.At(p.X * .3f + 8, p.Y * .4f), bend = .5f * Noise.At(p.X * 1.4f, p.Y * 1.4f);
            float open = .06f + .35f * hot * hot - .1f * Math.Max(p.X - 3, 0) - Crack(new(p.X * .5f + bend, 1.4f * MathF.Atan2(p.Y, p.Z) + bend));
            float end = -8 - p.X + .9f * MathF.Abs(MathF.Sin(3.3f * p.Y)) + .4f * MathF.Abs(MathF.Sin(7 * p.Y + 1));
            return .5f * Math.Max(Math.Max(Math.Max(wood, -.3f - wood), end), Math.Max(open, -p.Z));
        }, 0);
        paper.Stroke([(-900, -110, 170), (900, -60, 170)], new() { Ink = .8f, Falls = true, Rim = 0, Dry = .4f, DryStart = .4f }); // it is charred
        return paper;
    }

    /// How far from the nearest crack a place lies: what dries or burns breaks into pieces, no two of which are alike.
    static float Crack(Vector2 at)
    {
        float near = 9, next = 9;
        for (int i = 0; i < 9; i++)
        {
            var cell = new Vector2(MathF.Floor(at.X) + i % 3 - 1, MathF.Floor(at.Y) + i / 3 - 1);
            var middle = cell + new Vector2(Noise.At(cell.X * 5.3f + .5f, cell.Y * 7.7f + .5f), Noise.At(cell.X * 3.1f + 40.5f, cell.Y * 9.1f + .5f));
            float away = Vector2.Distance(at, middle);
            (near, next) = (Math.Min(near, away), Math.Min(next, Math.Max(near, away)));
        }
        return next - near;
    }

    /// What stands upright turned, leaning towards us and to its left.
    static Vector3 Tipped(Vector3 p, float turned, float forward, float left) =>
        Vector3.Transform(p, Quaternion.Conjugate(Quaternion.CreateFromAxisAngle(Vector3.UnitX, forward)
            * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, left) * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turned)));
}
