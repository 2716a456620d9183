namespace Vorlane.Painter;

/// <summary>An image that can be painted: its name, and the function that paints it on a new canvas.</summary>
sealed record Painting(string Name, Func<WorldCanvas> Paint);

/// <summary>Paints everything that stands, grows and lies about in the levels, and what the weather carries along.</summary>
static class PropImages
{
    /// <summary>
    /// Paints the images of props that were chosen when the painter was started, by default all, and writes them to the game's
    /// content.
    /// </summary>
    public static void Paint(ImageWriter writer)
    {
        Painting[] all = [.. SingleProps.All, .. DragonColumn.All, .. Mechanisms.All, .. Fires.All, .. Nature.All, .. Trees.All, .. Grown.All,
            .. Pines.All, .. OldPine.All, .. Crags.All, .. Mountains.All, .. CloudBanks.All, .. Bamboo.All, .. Buildings.All, .. Huts.All,
            .. Gates.All, .. Bridge.All, .. Pagodas.All, .. Windows.All, .. Halls.All, .. Murals.All, .. Shelves.All, .. Guards.All,
            .. ClayArmy.All, .. GreatSwords.All, .. Foundry.All, .. Kilns.All, .. Heaven.All, .. Underworld.All, .. Swells.All, .. Wrecks.All,
            .. Buried.All, .. Foundations.All, .. Relics.All, .. GraveGoods.All, .. RockBelowFloors.All];
        var paintings = all.Where(painting => writer.IsWanted("props/" + painting.Name));
        foreach (var (name, paper) in paintings.AsParallel().Select(painting => (painting.Name, Paper: painting.Paint())))
            writer.Save("props/" + name, paper.Canvas, paper.Size, paper.Foot);
        PaintGlow(writer);
        PaintBeam(writer);
    }

    /// <summary>Light round a flame, which the game adds to what is behind it.</summary>
    static void PaintGlow(ImageWriter writer) => PaintLight(writer, "glow", 256, 256, Vector2.One, new(.5f), static position =>
    {
        float part = Math.Max(0, 1 - (position * 2 - Vector2.One).Length());
        return part * part * (.35f + .65f * part);
    });

    /// <summary>
    /// Light that falls through a hole far above and widens, like paper that a flat brush left bare. Its hairs part towards both sides.
    /// </summary>
    static void PaintBeam(ImageWriter writer) => PaintLight(writer, "beam", 192, 384, new(15, 30), new(5, 0), static position =>
    {
        float up = 1 - position.Y, middle = .33f + .42f * up, half = .28f - .1f * up, across = (position.X - middle) / half;
        float hairs = .6f * Noise.At(across * 5 + 9, up * 1.7f) + .4f * Noise.At(across * 13 + 40, up * 5);
        float held = Noise.SmoothStep(1, .8f, Math.Abs(across) + .9f * (hairs - .35f));
        float reach = Noise.SmoothStep(0, .3f, up - .25f * hairs) * Noise.SmoothStep(1, .7f, up);
        return held * reach * (.26f + .2f * hairs + .16f * up); // never so bright that the beam itself seems to glow
    });

    /// <summary>Saves an image of white light, whose brightness <paramref name="lightAt"/> returns for points from 0 to 1.</summary>
    static void PaintLight(ImageWriter writer, string name, int width, int height, Vector2 size, Vector2 foot, Func<Vector2, float> lightAt)
    {
        var pixels = new uint[width * height];
        for (int i = 0; i < pixels.Length; i++)
        {
            float light = lightAt(new((i % width + .5f) / width, (i / width + .5f) / height));
            pixels[i] = new Color(light, light, light, light).Bytes();
        }
        writer.Save("props/" + name, pixels, width, height, size, foot);
    }
}
