using static Vorlane.Painter.Clay;

namespace Vorlane.Painter;

/// Soldiers of clay, as they were buried: all of one mould, and each has lost something else.
static class ClayArmy
{
    public static readonly Painting[] All =
    [
        new("clay-soldier-1", static () => Soldier(hasHead: true, hasBlade: true, 0)),
        new("clay-soldier-2", static () => Soldier(hasHead: true, hasBlade: false, .14f)),
        new("clay-soldier-3", static () => Soldier(hasHead: false, hasBlade: true, -.1f)),
    ];

    /// He looks to the left. turned: a little more than the others.
    static PropCanvas Soldier(bool hasHead, bool hasBlade, float turned)
    {
        var paper = new PropCanvas(420, 560, 20, 64);
        paper.Carve(p =>
        {
            float form = Any(Body(p), Hanging(p));
            if (hasHead) form = Any(form, Head(p));
            return hasBlade ? Any(form, Holding(p), Glaive(p)) : form;
        }, 2.45f + turned);
        return paper;
    }

    static float Body(Vector3 p)
    {
        float legs = 9;
        for (int side = -1; side <= 1; side += 2)
            legs = Any(legs, Rod(p, new(.02f, .1f, .36f * side), .2f, new(0, 1.3f, .3f * side), .3f),
                Ball(p, new(.18f, .1f, .38f * side), new(.42f, .17f, .22f)));
        float plates = .05f * Tiled(-p.Y, .36f);
        float skirt = Rod(p, new(0, 1.25f, 0), .74f, new(0, 2.1f, 0), .5f) + plates;
        float chest = Ball(p, new(.02f, 2.62f, 0), new(.52f, .74f, .62f)) + plates;
        return Any(legs, With(Math.Max(skirt, 1.02f - p.Y), chest, .2f), Ball(p, new(0, 2.05f, 0), new(.56f, .1f, .58f)),
            Ball(p, new(0, 3.02f, .64f), new(.34f, .3f, .3f)), Ball(p, new(0, 3.02f, -.64f), new(.34f, .3f, .3f)));
    }

    static float Hanging(Vector3 p) => Any(Rod(p, new(0, 2.95f, .72f), .2f, new(.02f, 2.2f, .86f), .18f),
        Rod(p, new(.02f, 2.2f, .86f), .19f, new(.2f, 1.6f, .8f), .15f), Ball(p, new(.22f, 1.46f, .8f), new(.16f, .2f, .14f)));

    /// The arm that is nearer to us.
    static float Holding(Vector3 p) => Any(Rod(p, new(0, 2.95f, -.72f), .2f, new(.1f, 2.2f, -.95f), .18f),
        Rod(p, new(.1f, 2.2f, -.95f), .19f, new(.72f, 2.3f, -.92f), .15f), Ball(p, new(.84f, 2.32f, -.92f), new(.2f, .19f, .19f)));

    static float Head(Vector3 p)
    {
        float skull = With(Ball(p, new(.04f, 3.78f, 0), new(.32f, .42f, .3f)), Ball(p, new(.34f, 3.74f, 0), new(.09f, .14f, .06f)), .06f);
        float helmet = Math.Max(Ball(p, new(-.03f, 3.92f, 0), new(.42f, .38f, .4f)), .3f * (p.X - .1f) + 3.86f - p.Y), horns = 9;
        for (int side = -1; side <= 1; side += 2)
            horns = Any(horns, Rod(p, new(-.02f, 4.1f, .32f * side), .11f, new(-.04f, 4.3f, .6f * side), .08f),
                Rod(p, new(-.04f, 4.3f, .6f * side), .08f, new(.02f, 4.66f, .56f * side), .01f));
        return Any(Rod(p, new(0, 3.2f, 0), .17f, new(.02f, 3.5f, 0), .16f), skull, helmet, horns);
    }

    static float Glaive(Vector3 p)
    {
        var blade = p - new Vector3(.84f, 3.8f, -.92f);
        var flat = blade with { Z = 0 };
        float edge = Every(Vector3.Distance(flat, new(-.5f, .5f, 0)) - .95f, .9f - Vector3.Distance(flat, new(-.95f, .5f, 0)));
        return Any(Rod(p, new(.84f, .05f, -.92f), .06f, new(.84f, 4, -.92f), .06f), .8f * Every(edge, MathF.Abs(blade.Z) - .05f, -blade.Y));
    }
}
