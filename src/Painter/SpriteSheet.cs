using System.Globalization;
using System.Text;

namespace Vorlane.Painter;

/// <summary>Packs several small images into one image file, and writes a list of their positions beside it.</summary>
sealed class SpriteSheet
{
    const int MaxWidth = 1400, MaxHeight = 2000; // the largest image that the game loads
    const int Gap = 16; // wide enough for mipmaps

    readonly record struct SheetImage(string Name, InkCanvas Canvas, Vector2 Low, Vector2 High);
    readonly record struct Placed(SheetImage Image, int X, int Y);

    readonly List<SheetImage> images = [];

    public bool IsEmpty => images.Count == 0;

    /// <summary>True if there are images, and all of them fit on one sheet.</summary>
    public bool Fits => Pack().Count > 0;

    /// <summary>
    /// Adds an image. <paramref name="name"/> is its name in the list. <paramref name="low"/> and <paramref name="high"/> are its
    /// lower left and upper right corner in the figure's units.
    /// </summary>
    public void Add(string name, InkCanvas canvas, Vector2 low, Vector2 high) => images.Add(new(name, canvas, low, high));

    /// <summary>
    /// Writes all images as one to <paramref name="path"/>.png, and the list of their names and positions to
    /// <paramref name="path"/>.json. Throws an exception if <see cref="Fits"/> is false.
    /// </summary>
    public void Save(string path)
    {
        var placed = Pack();
        int width = placed.Max(static one => one.X + one.Image.Canvas.Width) + Gap / 2;
        int height = placed.Max(static one => one.Y + one.Image.Canvas.Height) + Gap / 2;
        var pixels = new uint[width * height];
        var list = new StringBuilder();
        foreach (var (image, x, y) in placed)
        {
            var painted = image.Canvas.Render();
            for (int row = 0; row < image.Canvas.Height; row++)
                painted.AsSpan(row * image.Canvas.Width, image.Canvas.Width).CopyTo(pixels.AsSpan((y + row) * width + x));
            list.Append(CultureInfo.InvariantCulture, $"    \"{image.Name}\": [{x}, {y}, {image.Canvas.Width}, {image.Canvas.Height}, ");
            list.Append(CultureInfo.InvariantCulture,
                $"{image.Low.X:0.##}, {image.Low.Y:0.##}, {image.High.X:0.##}, {image.High.Y:0.##}],\n");
        }
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Png.Write(path + ".png", pixels, width, height);
        File.WriteAllText(path + ".json", $$"""
            {
              "size": [{{width}}, {{height}}], "foot": [0, 0], // in pixels
              "parts": { // x, y, width, height in pixels; left, bottom, right, top in the figure's units
            {{list}}  }
            }

            """);
    }

    /// <summary>Returns the positions of all images on the smallest sheet that holds them, or an empty list if none does.</summary>
    List<Placed> Pack()
    {
        // Which of these orders leaves less room between them differs from sheet to sheet.
        SheetImage[] tallestFirst = [.. images.OrderByDescending(static image => image.Canvas.Height)];
        SheetImage[] largestFirst = [.. images.OrderByDescending(static image => image.Canvas.Width + image.Canvas.Height)];
        List<Placed> best = [];
        int min = int.MaxValue;
        foreach (var order in new[] { tallestFirst, largestFirst })
            for (int width = MaxWidth; width > 0; width -= 4 * RectanglePacker.Step)
            {
                var packer = new RectanglePacker(width, MaxHeight);
                if (Pack(order, packer) is not { } placed) break;
                if (width * packer.UsedHeight < min) (best, min) = (placed, width * packer.UsedHeight);
            }
        return best;
    }

    static List<Placed>? Pack(SheetImage[] order, RectanglePacker packer)
    {
        var placed = new List<Placed>();
        foreach (var image in order)
        {
            if (packer.TryAllocate(Whole(image.Canvas.Width), Whole(image.Canvas.Height)) is not var (x, y)) return null;
            placed.Add(new(image, x + Gap / 2, y + Gap / 2));
        }
        return placed;
    }

    static int Whole(int length) => (length + Gap + RectanglePacker.Step - 1) / RectanglePacker.Step * RectanglePacker.Step;
}
