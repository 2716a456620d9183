namespace Vorlane.Engine;

/// One page of pictures, filled in rows from the top.
sealed class Page(int number)
{
    public const int Size = 2048;

    /// Free pixels round each picture, wide enough for the smaller copies. Places are multiples of it.
    const int Border = 8;

    public const int LargestPicture = Size - 2 * Border;

    int x, y, rowHeight;

    public int Number => number;
    public List<Painted> Pictures { get; } = [];

    /// Holds something that is in no file.
    public bool IsKept { get; set; }

    /// When something on it was last drawn.
    public int LastScene { get; set; }

    /// With its free border, which clears what was there before. Null when there is no room.
    public Region? Add(IRenderer renderer, Texture texture, ReadOnlySpan<uint> pixels, int width, int height)
    {
        int across = Whole(width), down = Whole(height);
        bool newRow = x + across > Size;
        if (across > Size || down + y + (newRow ? rowHeight : 0) > Size) return null;
        if (newRow) (x, y, rowHeight) = (0, y + rowHeight, 0);
        var bordered = new uint[across * down];
        for (int row = 0; row < height; row++) pixels.Slice(row * width, width).CopyTo(bordered.AsSpan((row + Border) * across + Border));
        renderer.Upload(texture, number, x, y, across, down, bordered);
        const float scale = 1f / Size;
        float left = (x + Border) * scale, top = (y + Border) * scale;
        x += across;
        rowHeight = Math.Max(rowHeight, down);
        return new(left, top, left + width * scale, top + height * scale, number);
    }

    static int Whole(int length) => (length + 3 * Border - 1) / Border * Border;

    /// Its pictures are read again should anybody still want them.
    public void Clear()
    {
        foreach (var picture in Pictures) picture.Page = null;
        Pictures.Clear();
        (x, y, rowHeight) = (0, 0, 0);
    }
}
