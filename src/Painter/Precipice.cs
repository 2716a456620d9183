namespace Vorlane.Painter;

/// What is seen below the floors, and goes on in itself to both sides: large quiet forms, so that nobody looks away from the fight above them.
static class Precipice
{
    public static readonly Painting[] All =
    [
        new("cliff", Crag),
        // rock that lies in layers, each of which has worn back below the one above it
        new("cliff-ledges", static () => Paint(new(new(1.9f, 3.2f), new(6, 15), 1, new(1.5f, .3f), .5f, .25f), 3)),
        // large stones, with which people have raised a street or a court
        new("cliff-wall", static () => Paint(new(new(1.9f, 2.9f), new(3.5f, 8.5f), 1.1f, new(.9f, .42f), .14f), 7)),
    ];

    /// In units. No two places on one screen are the same.
    const float Width = 54, Height = 8.4f, PixelsPerUnit = 37.5f;

    /// Slabs that lean on each other: one large dark mass, one pale plane, and smaller ones where they meet.
    static PropCanvas Crag()
    {
        const float deep = 14, never = 99; // they go on below the picture, and begin anew only to the side
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        var dice = new Dice(42);
        RockFace[] faces =
        [
            new([(0, 0), (Width, 0), (Width, Height), (0, Height)], .4f, 0, .42f, 0),
            Slab(-2, 19, .5f, 6), Slab(21, 41, .2f, 2.8f), Slab(38.6f, 50, .4f, 4), Slab(17.6f, 24, .1f, 2, 9), Slab(30, 36, .14f, 2, 5),
            Slab(4, 14, .55f, 3.4f, 7), Slab(43, 47, .25f, 2.2f, 4),
        ];
        foreach (var face in faces) face.Paint(paper.Canvas, PixelsPerUnit, new(Width, never), dice);
        return paper;

        static RockFace Slab(float left, float right, float ink, float reach, float down = deep)
        {
            const float lean = .45f;
            float wide = right - left, top = -5 / down; // far enough above the floor that no chip is seen
            return new([At(0, top), At(1, top), At(1, .3f), At(.9f, .55f), At(.7f, .8f), At(.5f, 1), At(.15f, .8f), At(0, .5f)],
                ink, reach, .42f, .2f);

            (float, float) At(float across, float part) => (left + across * wide + lean * part * down, part * down);
        }
    }

    static PropCanvas Paint(Courses.Cut cut, uint seed)
    {
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        new Courses(new(Width, Height), cut, seed).Paint(paper.Canvas, PixelsPerUnit);
        return paper;
    }
}
