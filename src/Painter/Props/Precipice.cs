namespace Vorlane.Painter;

/// What is seen below the floors, and goes on in itself to both sides. It is quiet, so that nobody looks away from the fight above it.
static class Precipice
{
    public static readonly Painting[] All = [new("cliff", Crag)];

    /// In units. No two places on one screen are the same.
    const float Width = 54, Height = 8.4f, PixelsPerUnit = 37.5f;

    /// No rock yet, but how soon the hairs of a large brush run dry when it is pulled straight down: with that, the shader "buttresses" cuts it.
    static PropCanvas Crag()
    {
        const float broad = 90, least = .02f;
        var paper = new PropCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        var canvas = paper.Canvas;
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            float dry = AxeCut.Dryness(new(pixel % canvas.Width, pixel / canvas.Width), 0, broad, 5);
            canvas.Lay(pixel, -MathF.Log(Math.Clamp(.6f * dry + .2f, least, 1)), 1);
        }
        return paper;
    }
}
