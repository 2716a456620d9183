namespace Vorlane.Painter;

/// A rock that somebody began to hew: most of it is as it was, and only what had to be told is cut, in a few flats.
sealed class Statue(PropCanvas paper, Aslant place)
{
    static readonly Brush Bare = new() { Ink = .22f, Cover = 1, Rim = 0, Soft = .02f, Wobble = .02f };
    static readonly Brush Flat = new() { Rim = 0, DryStart = .1f, Dry = .75f, Bristle = 14, Soft = .02f, Wobble = .04f };
    static readonly Brush Contour = new() { Ink = 2.4f, Rim = 0, Dry = .3f, Wobble = .1f };

    /// ridge: where light and shade meet, from the top down.
    public void Break(float ink, int seed, (float, float)[] corners, (float, float)[] ridge) =>
        new Cliff(paper.Canvas, place.ToPixels(corners), place.ToPixels(ridge), ink, seed).Paint();

    /// Hides what lies behind, and takes light.
    public void Cut(params ReadOnlySpan<(float, float)> corners) => place.Fill(corners, Bare);

    /// Each flat is one wash.
    public void Shade(float ink, params ReadOnlySpan<(float, float)> corners) =>
        place.Fill(corners, Flat with { Ink = ink, Seed = ink + corners.Length }, new(-.3f, 1));

    /// One plane of a stone, as the side of a large brush leaves it: see AxeCut. Its edges are chipped.
    public void Hew(float load, float angle, params ReadOnlySpan<(float, float)> corners)
    {
        const float chip = 7;
        var (canvas, outline) = (paper.Canvas, place.ToPixels(corners));
        for (int i = 0; i < canvas.Width * canvas.Height; i++)
        {
            var at = new Vector2(i % canvas.Width + .5f, i / canvas.Width + .5f);
            float held = InkCanvas.Depth(outline, at).Depth - chip * Math.Max(0, Noise.At(at.X * .13f, at.Y * .13f) - .55f) + .5f;
            if (held > 0) canvas.Lay(i, .08f + .25f * load + AxeCut.Ink(at, angle, load), Math.Min(held, 1));
        }
    }

    /// Face and hands were modelled before somebody hewed them. turned: as in PropCanvas.
    public void Carve(Func<Vector3, float> form, float turned, (float, float) at = default) => place.Carve(form, turned, at);

    public void Line(params ReadOnlySpan<Dab> line) => place.Stroke(line, Contour);

    /// Straight from one corner to the next, as a chisel goes.
    public void Chisel(params ReadOnlySpan<Dab> corners)
    {
        const float round = .14f;
        List<Dab> line = [corners[0]];
        for (int i = 1; i < corners.Length; i++)
        {
            line.Add(PropCanvas.Between(corners[i - 1], corners[i], round));
            line.Add(PropCanvas.Between(corners[i - 1], corners[i], 1 - round));
        }
        Line([.. line, corners[^1]]);
    }
}
