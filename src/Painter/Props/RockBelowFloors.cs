namespace Vorlane.Painter;

/// <summary>
/// Paints the rock below the floors. It repeats without a seam, and is quiet, so that it doesn't distract from the fight above it.
/// </summary>
static class RockBelowFloors
{
    /// <summary>The names of all images that this class paints, each with the function that paints it.</summary>
    public static readonly Painting[] All = [new("cliff", Crag)];

    // In world units. It is wider than a screen, so that nothing is seen twice.
    const float Width = 54, Height = 8.4f, PixelsPerUnit = 37.5f;

    /// <summary>
    /// An image of how soon each hair runs dry when a large brush is pulled straight down. The shader "buttresses" cuts the rock from
    /// that.
    /// </summary>
    static WorldCanvas Crag()
    {
        const float broad = 90, min = .02f;
        var paper = new WorldCanvas(100 * Width, 100 * Height, 0, PixelsPerUnit);
        var canvas = paper.Canvas;
        for (int pixel = 0; pixel < canvas.Width * canvas.Height; pixel++)
        {
            float dry = AxeCut.Dryness(new(pixel % canvas.Width, pixel / canvas.Width), 0, broad, 5);
            canvas.CoverPixel(pixel, -MathF.Log(Math.Clamp(.6f * dry + .2f, min, 1)), 1);
        }
        return paper;
    }
}
