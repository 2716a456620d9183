namespace Vorlane.Painter;

/// What is seen below the floors, and goes on in itself to both sides: large quiet forms, so that nobody looks away from the fight above them.
static class Precipice
{
    public static readonly Painting[] All =
    [
        // slabs that lean on each other
        new("cliff", static () => Paint(new(new(3, 5.4f), new(5, 13), .5f, new(1.4f, .22f), .8f, .45f), 3)),
        // rock that lies in layers, each of which has worn back below the one above it
        new("cliff-ledges", static () => Paint(new(new(1.9f, 3.2f), new(6, 15), .8f, new(.8f, .5f), .5f, .2f), 3)),
        // large stones, with which people have raised a street or a court
        new("cliff-wall", static () => Paint(new(new(1.9f, 2.9f), new(3.5f, 8.5f), 1.1f, new(.9f, .42f), .14f), 7)),
    ];

    /// In units. No two places on one screen are the same.
    const float Width = 54, Height = 8.4f, PixelsPerUnit = 37.5f;

    static PropCanvas Paint(Courses.Cut cut, uint seed)
    {
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        new Courses(new(Width, Height), cut, seed).Paint(paper.Canvas, PixelsPerUnit);
        return paper;
    }
}
