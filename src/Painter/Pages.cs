using System.Globalization;

namespace Vorlane.Painter;

/// The folder of finished pictures.
sealed class Pages(string content, string[] wanted)
{
    public string Content => content;

    /// "figures/hero": itself, its studio or everything is to be painted.
    public bool Wants(string key) => wanted.Length == 0 || wanted.Contains(key) || wanted.Contains(key.Split('/')[0]);

    /// Writes a picture and what the game must know of it. Size and foot (the point it stands on, from the lower left corner) are in world units.
    public void Save(string key, InkCanvas canvas, Vector2 size, Vector2 foot) =>
        Save(key, canvas.Develop(), canvas.Width, canvas.Height, size, foot);

    /// ends: how much at the sides, and above and below, keeps its shape when the picture is stretched.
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
