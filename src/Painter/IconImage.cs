namespace Vorlane.Painter;

/// <summary>Paints the icon of the program's window: the print of a red seal, with a blade left bare.</summary>
static class IconImage
{
    const int Size = 128;

    /// <summary>Paints the icon and writes it to the game's content.</summary>
    public static void Paint(ImageWriter writer)
    {
        var canvas = new InkCanvas(Size, Size);
        var seal = new Brush { Ink = 2.6f, Pigment = "red", Cover = 1, Dry = .12f, DryStart = .1f, Soft = .05f, Wobble = .05f, Bristle = 6,
            FlatStart = true, FlatEnd = true, Seed = 4 };
        canvas.Stroke([new(8, 64, 55), new(120, 64, 55)], seal);
        canvas.Lift([new(24, 104, 1.5f), new(34, 94, 4.5f), new(84, 44, 6.5f), new(110, 18, .6f)], 1, .1f);
        canvas.Lift([new(26, 78, 3.5f), new(50, 102, 3.5f)], 1, .1f);
        canvas.Stroke([new(44, 84, .8f), new(98, 30, .6f)], new Brush { Ink = 1.6f, Pigment = "red", Soft = .3f });
        writer.Save("icon", canvas, Vector2.One, new(.5f));
    }
}
