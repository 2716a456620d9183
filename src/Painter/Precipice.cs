namespace Vorlane.Painter;

/// The rock below the floors, which goes on in itself to both sides.
static class Precipice
{
    public static readonly Painting[] All = [new("cliff", Paint)];

    const float Width = 4400, Height = 640;

    static readonly Brush Stone = new() { Ink = 1.25f, InkEnd = .2f, Wobble = .05f };

    /// A slab of rock: where its left border is below the floor, how wide it is, how far it leans to the right on its way down, how deep it reaches,
    /// and how much of it lies in shade.
    readonly record struct Slab(float X, float Wide, float Lean, float Deep, float Shade);

    static readonly Slab[] slabs = // from the back to the front
    [
        new(-2200, 1000, 500, 1200, .7f), new(-1200, 1000, 560, 1300, .62f), new(-150, 1000, 500, 1300, .7f), new(850, 900, 560, 1200, .6f),
        new(1500, 900, 500, 1200, .7f), new(-1850, 720, 420, 900, .55f), new(-720, 860, 300, 1000, .66f), new(380, 640, 460, 900, .5f),
        new(1330, 560, 300, 800, .6f), new(-2150, 300, 180, 360, .6f), new(-1010, 340, 240, 460, .5f), new(60, 420, 200, 430, .62f),
        new(1120, 260, 120, 300, .5f), new(1840, 330, 260, 500, .55f),
    ];

    static PropCanvas Paint()
    {
        var paper = new PropCanvas(Width, Height, 0, 44);
        paper.Fill([(-Width / 2, 0), (Width / 2, 0), (Width / 2, Height), (-Width / 2, Height)], new() { Ink = .5f, Rim = 0, Wobble = 0 });
        var dice = new Dice(78);
        foreach (var slab in slabs)
        {
            var (corners, ridge) = Broken(slab, dice);
            for (float aside = -Width; aside <= Width; aside += Width) // what sticks out at one side comes in again at the other
                if (corners.Max(static corner => corner.X) + aside > -Width / 2 && corners.Min(static corner => corner.X) + aside < Width / 2)
                    new Rock(paper.Canvas, Moved(corners, aside), Moved(ridge, aside), Stone with { Seed = slab.X + 5000 }, 2,
                        -MathF.Atan2(slab.Lean, slab.Deep)).Paint();
        }
        return paper;

        Vector2[] Moved((float X, float Y)[] line, float aside) => paper.ToPixels([.. line.Select(corner => (corner.X + aside, corner.Y))]);
    }

    /// Its outline, and where light and shade meet.
    static ((float X, float Y)[] Corners, (float X, float Y)[] Ridge) Broken(Slab slab, Dice dice)
    {
        return ([At(0, 0), At(1, 0), At(1, .16f, .05f), At(.94f, .22f, .06f), At(.97f, .45f, .08f), At(.8f, .55f, .08f), At(.78f, .8f, .1f),
                At(.55f, 1), At(.3f, .97f), At(.16f, .72f, .08f), At(.1f, .5f, .06f), At(0, .3f, .06f)],
            [At(slab.Shade, 0), At(slab.Shade, .12f, .06f), At(slab.Shade - .1f, .2f, .05f), At(slab.Shade + .04f, .42f, .06f),
                At(slab.Shade - .08f, .5f), At(slab.Shade, .75f, .08f), At(.45f, 1)]);

        // across: of its width, give or take so much.
        (float, float) At(float across, float down, float unsure = 0) =>
            (slab.X + slab.Wide * (across + dice.Range(-unsure, unsure)) + slab.Lean * down, Height + 40 - slab.Deep * down);
    }
}
