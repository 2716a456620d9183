namespace Vorlane.Painter;

sealed record Painting(string Name, Func<PropCanvas> Paint);

/// Everything that stands, grows and lies about in the levels, and what the weather carries.
static class PropPictures
{
    public static void Paint(Pages pages)
    {
        Painting[] all = [.. Things.All, .. Nature.All, .. Buildings.All];
        foreach (var (name, paper) in all.AsParallel().Select(painting => (painting.Name, Paper: painting.Paint())))
            pages.Save("props/" + name, paper.Canvas, paper.Size, paper.Foot);
        PaintGlow(pages);
    }

    /// Light around a flame, to be added to what is behind it.
    static void PaintGlow(Pages pages)
    {
        const int size = 256;
        var pixels = new uint[size * size];
        for (int i = 0; i < pixels.Length; i++)
        {
            var away = new Vector2(i % size + .5f, i / size + .5f) / (size / 2) - Vector2.One;
            float part = Math.Max(0, 1 - away.Length());
            float light = part * part * (.35f + .65f * part);
            pixels[i] = new Color(light, light, light, light).Bytes();
        }
        pages.Save("props/glow", pixels, size, size, Vector2.One, new(.5f));
    }
}
