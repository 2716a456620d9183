using System.Globalization;

namespace Vorlane.Painter;

/// <summary>
/// Writes finished images into the folder of the game's content. <paramref name="wanted"/> holds the images or folders that are to be
/// painted; if it is empty, that is all.
/// </summary>
sealed class ImageWriter(string content, string[] wanted)
{
    /// <summary>Path of the folder with the game's content.</summary>
    public string Content => content;

    /// <summary>
    /// Returns true if this image, its folder or everything is to be painted. <paramref name="key"/> is a path like "figures/hero".
    /// </summary>
    public bool IsWanted(string key) => wanted.Length == 0 || wanted.Contains(key) || wanted.Contains(key.Split('/')[0]);

    /// <summary>
    /// Writes an image, and a file that tells the game its size and its foot (the point on which it stands, from the lower left
    /// corner), both in world units.
    /// </summary>
    public void Save(string key, InkCanvas canvas, Vector2 size, Vector2 foot) =>
        Save(key, canvas.Render(), canvas.Width, canvas.Height, size, foot);

    /// <summary>
    /// Writes an image, and a file that tells the game its size and its foot (the point on which it stands, from the lower left
    /// corner), both in world units. <paramref name="width"/> and <paramref name="height"/> are in pixels.
    /// <paramref name="ends"/> is the border, in world units, that keeps its shape when the image is stretched: X at both sides,
    /// Y above and below.
    /// </summary>
    public void Save(string key, uint[] pixels, int width, int height, Vector2 size, Vector2 foot, Vector2 ends = default)
    {
        string path = Path.Combine(content, "pictures", key);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Png.Write(path + ".png", pixels, width, height);
        string more = ends == default ? "" : string.Create(CultureInfo.InvariantCulture, $$""", "ends": [{{ends.X:0.###}}, {{ends.Y:0.###}}]""");
        File.WriteAllText(path + ".json", string.Create(CultureInfo.InvariantCulture,
            $$"""{ "size": [{{size.X:0.###}}, {{size.Y:0.###}}], "foot": [{{foot.X:0.###}}, {{foot.Y:0.###}}]{{more}} }""") + "\n");
    }
}
