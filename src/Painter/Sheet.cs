/*
 * Arranges painted canvases in rows on one image 1400 pixels wide, and writes the image together
 * with a list of where each picture lies. Add only collects. Fits and Save each work out the rows
 * afresh through Pack, so they agree as long as nothing is added in between. Save does not ask
 * Fits itself: its caller has to.
 */
using System.Globalization;
using System.Text;

namespace Vorlane.Painter;

/// Several small pictures in one file, with a list of where each of them lies.
sealed class Sheet
{
    const int Width = 1400, MostHeight = 2000; // the game takes no larger ones
    const int Gap = 16; // wide enough for the smaller copies

    readonly List<(string Name, InkCanvas Canvas, Vector2 Low, Vector2 High)> pictures = [];

    public bool IsEmpty => pictures.Count == 0;

    public bool Fits
    {
        get
        {
            Pack(out int height);
            // Pack places a picture that is too broad all the same, so the height alone would not
            // tell; with a gap on both sides 1368 pixels are the most.
            return height <= MostHeight && pictures.TrueForAll(static picture => picture.Canvas.Width + 2 * Gap <= Width);
        }
    }

    /// Low and high are the corners of the picture for whoever draws it, in its own units.
    public void Add(string name, InkCanvas canvas, Vector2 low, Vector2 high) => pictures.Add((name, canvas, low, high));

    public void Save(string path)
    {
        var places = Pack(out int height);
        var pixels = new uint[Width * height];
        var list = new StringBuilder();
        foreach (var (picture, (x, y)) in places)
        {
            var painted = picture.Canvas.Develop();
            for (int row = 0; row < picture.Canvas.Height; row++)
                painted.AsSpan(row * picture.Canvas.Width, picture.Canvas.Width).CopyTo(pixels.AsSpan((y + row) * Width + x));
            list.Append(CultureInfo.InvariantCulture, $"    \"{picture.Name}\": [{x}, {y}, {picture.Canvas.Width}, {picture.Canvas.Height}, ");
            // A decimal comma, as some cultures write it, would split one number into two.
            list.Append(CultureInfo.InvariantCulture,
                $"{picture.Low.X:0.##}, {picture.Low.Y:0.##}, {picture.High.X:0.##}, {picture.High.Y:0.##}],\n");
        }
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Png.Write(path + ".png", pixels, Width, height);
        // Entries end with a comma, the last one too, and there are comments, so whoever reads the
        // list has to allow both.
        File.WriteAllText(path + ".json", $$"""
            {
              "size": [{{Width}}, {{height}}], "foot": [0, 0], // in pixels
              "parts": { // x, y, width, height in pixels; left, bottom, right, top in the figure's units
            {{list}}  }
            }

            """);
    }

    /// In rows, the tallest first.
    List<((string Name, InkCanvas Canvas, Vector2 Low, Vector2 High) Picture, (int X, int Y) Place)> Pack(out int height)
    {
        var places = new List<((string, InkCanvas, Vector2, Vector2), (int, int))>();
        int x = Gap, y = Gap, rowHeight = 0;
        foreach (var picture in pictures.OrderByDescending(p => p.Canvas.Height))
        {
            // The right side is worked out before anything is assigned, so y moves down by the
            // height of the old row. Pictures 600 wide and 300, 200 and 100 high go to (16, 16),
            // (632, 16) and, since 1248 + 600 + 16 exceeds 1400, (16, 332); the sheet is then 448
            // high.
            if (x + picture.Canvas.Width + Gap > Width) (x, y, rowHeight) = (Gap, y + rowHeight + Gap, 0);
            places.Add((picture, (x, y)));
            x += picture.Canvas.Width + Gap;
            rowHeight = Math.Max(rowHeight, picture.Canvas.Height);
        }
        height = y + rowHeight + Gap;
        return places;
    }
}
