using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// A bridge of hewn stone. It comes from the right and ends over the water, where one pier still waits for the rest.
/// Places count along its face, to the right, and up.
static class Bridge
{
    const float Every = 6.5f, First = -.25f, Half = 2.22f, Spring = 1.2f; // its arches, half the width of one, and how high it begins
    const float Deep = 2.5f, End = 15.7f;

    public static readonly Painting[] All = [new("broken-bridge", Paint)];

    static PropCanvas Paint()
    {
        var paper = new PropCanvas(1480, 700, 10, 64, 260);
        paper.Hew(new Piece(static p => Any(Wall(p), Parapet(p)), new(-4.4f, 0, 0), .46f, reach: 20).Outside);
        return paper;
    }

    static float Road(float x) => 5.56f - .01f * (x - 17) * (x - 17);

    /// What is left of it, and round each arch the stones that hold each other up.
    static float Wall(Vector3 p)
    {
        float arch = First + Every * MathF.Round((p.X - First) / Every);
        float away = Rod(p with { Z = 0 }, new(arch, Spring, 0), Half, new(arch, -9, 0), Half);
        float wall = Math.Max(Math.Max(p.Y - Road(p.X), -.2f - p.Y), Across(p, 0));
        float stone = 5 * MathF.Atan2(p.Y - Spring, p.X - arch);
        float ring = Math.Max(Math.Max(MathF.Abs(away - .2f) - .2f - .1f * Noise.At(MathF.Floor(stone), arch), Spring - p.Y), Across(p, .1f));
        ring = Math.Max(ring, .03f - .2f * MathF.Abs(stone - MathF.Round(stone)));
        float bridge = Math.Max(Any(Boulder.Cracked(wall, p, .16f), ring), -away);
        return Math.Max(Any(bridge, Math.Max(MathF.Abs(p.Y - Road(p.X)) - .14f, Across(p, .16f))), Gone(p));
    }

    /// How far it is from what lies so far beyond both faces.
    static float Across(Vector3 p, float beyond) => MathF.Abs(p.Z + Deep / 2) - Deep / 2 - beyond;

    /// Where it broke.
    static float Gone(Vector3 p)
    {
        float torn = GreatSwords.Jagged(.7f * p.Y);
        float pier = Math.Max(Math.Max(p.X - 4.2f - torn, 1.6f - torn - p.X), p.Y - 4.4f - GreatSwords.Jagged(.8f * p.X + .3f));
        return .7f * Any(pier, Math.Max(7.8f - .3f * p.Y - torn - p.X, p.X - End));
    }

    /// Some posts lean, and of the rail the first pieces are gone.
    static float Parapet(Vector3 p)
    {
        float road = p.Y - Road(p.X), front = p.Z + .1f, parapet = float.MaxValue;
        foreach (var (x, high, lean) in (ReadOnlySpan<(float, float, float)>)[(8.1f, .7f, -.2f), (9.85f, 1.2f, .04f), (11.5f, 1.2f, 0),
            (13.45f, 1.15f, -.03f), (15.4f, 1.2f, .02f)])
            parapet = Any(parapet, Box(new(p.X - x - lean * road, road - high / 2, front), Vector3.Zero, new(.16f, high / 2, .16f)));
        foreach (var (up, from) in (ReadOnlySpan<(float, float)>)[(.74f, 9.85f), (.34f, 11.5f)])
            parapet = Any(parapet, Box(new(p.X, road - up, front), new((from + End) / 2, 0, 0), new((End - from) / 2, .09f, .08f)));
        return parapet;
    }
}
