namespace Vorlane.Engine;

/// One page of pictures.
sealed class Page(int number)
{
    public const int Size = 2048;

    /// Free pixels round each picture, wide enough for the smaller copies.
    public const int Border = PaintedCells.Size;

    public const int LargestPicture = Size - 2 * Border;

    readonly Mosaic mosaic = new(Size / Border);

    public List<Painted> Pictures { get; } = [];

    /// Holds something that is in no file.
    public bool IsKept { get; set; }

    /// Holds what was read for a painting that is kept.
    public bool IsForOnce { get; set; }

    /// In which something on it was last drawn.
    public int LastScene { get; set; }

    /// With its free border, which clears what was there before. Null when there is no room.
    public Region? Add(IRenderer renderer, Texture texture, Unpacked picture)
    {
        var (width, height) = (picture.Width, picture.Height);
        if (mosaic.Take(picture.Cells) is not var (column, row)) return null;
        var (x, y) = (column * Border, row * Border);
        renderer.Upload(texture, number, x, y, picture.Across, picture.Down, picture.Pixels);
        const float scale = 1f / Size;
        float left = (x + Border) * scale, top = (y + Border) * scale;
        return new(left, top, left + width * scale, top + height * scale, number);
    }

    /// How much of it such pictures fill.
    public float PartWith(Func<Painted, bool> isSuch) => Pictures.Where(isSuch).Sum(static picture => picture.PartOfPage);

    public static int Whole(int length) => (length + 3 * Border - 1) / Border * Border;

    /// Its pictures are read again should anybody still want them.
    public void Clear()
    {
        foreach (var picture in Pictures) picture.Page = null;
        Pictures.Clear();
        mosaic.Clear();
        LastScene = int.MinValue;
    }
}
