using System.Globalization;

namespace Vorlane.Painter;

/// <summary>
/// Writes finished images into the folder of the game's content. <paramref name="content"/>: path of that folder.
/// <paramref name="groups"/>: the images and folders of images that are to be painted; if empty, all are.
/// </summary>
sealed class ImageWriter(string content, string[] groups)
{
    /// <summary>Path of the folder with the game's content.</summary>
    public string Content => content;

    /// <summary>
    /// Returns true if this image is to be painted. Only figures and props are chosen one by one: of all other folders, every
    /// image is painted. <paramref name="key"/> is its path within the folder of images, like "figures/hero".
    /// </summary>
    public bool IsWanted(string key) => groups.Length == 0 || groups.Contains(key) || groups.Contains(key.Split('/')[0]);

    /// <summary>
    /// Writes an image, and beside it a file with its size and its origin for the game. <paramref name="key"/>: a path like
    /// "props/gate". <paramref name="size"/>: width and height in world units. <paramref name="origin"/>: the image's origin in
    /// world units, from its lower left corner.
    /// </summary>
    public void Save(string key, InkCanvas canvas, Vector2 size, Vector2 origin) =>
        Save(key, canvas.Render(), canvas.Width, canvas.Height, size, origin);

    /// <summary>
    /// Writes an image, and beside it a file with <paramref name="size"/>, <paramref name="origin"/> and <paramref name="ends"/>
    /// for the game. <paramref name="key"/>: a path like "props/gate". <paramref name="width"/> and <paramref name="height"/>: in
    /// pixels. The rest is in units of the world, or of the interface. <paramref name="size"/>: width and height.
    /// <paramref name="origin"/>: the image's origin, from its lower left corner. <paramref name="ends"/>: width of the borders
    /// that aren't stretched with the image: X at the left and right, Y above and below.
    /// </summary>
    public void Save(string key, uint[] pixels, int width, int height, Vector2 size, Vector2 origin, Vector2 ends = default)
    {
        string path = Path.Combine(content, "pictures", key);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Png.Write(path + ".png", pixels, width, height);
        string more = ends == default ? "" : string.Create(CultureInfo.InvariantCulture, $$""", "ends": [{{ends.X:0.###}}, {{ends.Y:0.###}}]""");
        File.WriteAllText(path + ".json", string.Create(CultureInfo.InvariantCulture,
            $$"""{ "size": [{{size.X:0.###}}, {{size.Y:0.###}}], "foot": [{{origin.X:0.###}}, {{origin.Y:0.###}}]{{more}} }""") + "\n");
    }
}
