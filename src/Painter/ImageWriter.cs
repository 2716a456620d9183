using System.Globalization;

namespace Vorlane.Painter;

/// <summary>
/// Writes finished images into the folder of the game's content. <paramref name="groups"/> holds the images or folders that are to be
/// painted; if it is empty, that is all.
/// </summary>
sealed class ImageWriter(string content, string[] groups)
{
    /// <summary>Path of the folder with the game's content.</summary>
    public string Content => content;

    /// <summary>
    /// Returns true if this image is to be painted. <paramref name="key"/> is its path within the folder of images, like
    /// "figures/hero".
    /// </summary>
    public bool IsWanted(string key) => groups.Length == 0 || groups.Contains(key) || groups.Contains(key.Split('/')[0]);

    /// <summary>
    /// Writes an image, whatever <see cref="IsWanted"/> says, and a file that tells the game its <paramref name="size"/> and its
    /// <paramref name="foot"/>, both in world units. The foot is the image's origin, measured from the lower left corner.
    /// <paramref name="key"/> is a path like "props/gate".
    /// </summary>
    public void Save(string key, InkCanvas canvas, Vector2 size, Vector2 foot) =>
        Save(key, canvas.Render(), canvas.Width, canvas.Height, size, foot);

    /// <summary>
    /// Writes an image, whatever <see cref="IsWanted"/> says, and a file that tells the game its <paramref name="size"/> and its
    /// <paramref name="foot"/>, both in world units. The foot is the image's origin, measured from the lower left corner.
    /// <paramref name="key"/> is a path like "props/gate"; <paramref name="width"/> and <paramref name="height"/> are in pixels.
    /// <paramref name="ends"/> is the border that keeps its shape when the image is stretched: X at the left and right, Y above
    /// and below.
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
