namespace Vorlane.Engine;

/// One page of pictures, which pile up from its upper border.
sealed class Page(int number)
{
    public const int Size = 2048;

    /// Free pixels round each picture, wide enough for the smaller copies. Places are multiples of it.
    public const int Border = 8;

    public const int LargestPicture = Size - 2 * Border;

    /// How far down it is filled, for each column as wide as a border.
    readonly int[] filled = new int[Size / Border];

    public int Number => number;
    public List<Painted> Pictures { get; } = [];

    /// Holds something that is in no file.
    public bool IsKept { get; set; }

    /// When something on it was last drawn.
    public int LastScene { get; set; }
    public int LastPicture { get; set; }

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

    /// The highest place with room.
    public (int X, int Y)? Take(int across, int down)
    {
        int columns = across / Border, best = -1, top = Size - down + 1;
        for (int start = 0; start + columns <= filled.Length; start++)
        {
            int last = start + columns - 1, lowest = 0;
            while (last >= start && filled[last] < top) lowest = Math.Max(lowest, filled[last--]);
            if (last < start) (best, top) = (start, lowest);
            else start = last; // nothing that covers this column is higher
        }
        if (best < 0) return null;
        filled.AsSpan(best, columns).Fill(top + down);
        return (best * Border, top);
    }

    public static int Whole(int length) => (length + 3 * Border - 1) / Border * Border;

    /// Its pictures are read again should anybody still want them.
    public void Clear()
    {
        foreach (var picture in Pictures) picture.Page = null;
        Pictures.Clear();
        Array.Clear(filled);
        LastPicture = 0;
    }
}
