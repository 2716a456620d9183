namespace Vorlane.Engine;

/// One page of pictures, in rows from the top.
sealed class Page(int number)
{
    public const int Size = 2048;

    /// Free pixels round each picture, wide enough for the smaller copies. Places are multiples of it.
    public const int Border = 8;

    public const int LargestPicture = Size - 2 * Border;

    readonly List<(int Top, int Height, int Filled)> rows = [];

    public int Number => number;
    public List<Painted> Pictures { get; } = [];

    /// Holds something that is in no file.
    public bool IsKept { get; set; }

    /// When something on it was last drawn.
    public int LastScene { get; set; }

    /// With its free border, which clears what was there before. Null when there is no room.
    public Region? Add(IRenderer renderer, Texture texture, Unpacked picture)
    {
        var (width, height) = (picture.Width, picture.Height);
        if (Take(picture.Across, picture.Down) is not var (x, y)) return null;
        renderer.Upload(texture, number, x, y, picture.Across, picture.Down, picture.Pixels);
        const float scale = 1f / Size;
        float left = (x + Border) * scale, top = (y + Border) * scale;
        return new(left, top, left + width * scale, top + height * scale, number);
    }

    /// Room in the lowest row that is high enough. One more than twice as high is left to others while a new row has room.
    public (int X, int Y)? Take(int across, int down)
    {
        int end = rows.Count > 0 ? rows[^1].Top + rows[^1].Height : 0, best = -1;
        for (int i = 0; i < rows.Count; i++)
            if (rows[i].Height >= down && rows[i].Filled + across <= Size && (best < 0 || rows[i].Height < rows[best].Height)) best = i;
        if (end + down <= Size && across <= Size && (best < 0 || rows[best].Height > 2 * down))
        {
            best = rows.Count;
            rows.Add((end, down, 0));
        }
        if (best < 0) return null;
        var row = rows[best];
        rows[best] = row with { Filled = row.Filled + across };
        return (row.Filled, row.Top);
    }

    public static int Whole(int length) => (length + 3 * Border - 1) / Border * Border;

    /// Its pictures are read again should anybody still want them.
    public void Clear()
    {
        foreach (var picture in Pictures) picture.Page = null;
        Pictures.Clear();
        rows.Clear();
    }
}
