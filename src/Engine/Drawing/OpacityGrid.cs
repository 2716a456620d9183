using System.Runtime.Intrinsics;

namespace Vorlane.Engine;

/// <summary>
/// Divides an image into square cells, and stores which are clear (completely transparent) and which are solid (completely
/// opaque). Clear cells needn't be drawn, nor anything behind solid ones.
/// </summary>
sealed class OpacityGrid
{
    /// <summary>Width and height of a cell in pixels.</summary>
    public const int Size = 8;

    readonly bool[] clear, solid;

    public OpacityGrid(DecodedImage image)
    {
        (Columns, Rows) = ((image.Width + Size - 1) / Size, (image.Height + Size - 1) / Size);
        (clear, solid) = (new bool[Columns * Rows], new bool[Columns * Rows]);
        int left = Columns, top = Rows, right = 0, bottom = 0;
        for (int i = 0; i < clear.Length; i++)
        {
            Look(image, i);
            if (clear[i]) continue;
            (left, right) = (Math.Min(left, i % Columns), Math.Max(right, i % Columns + 1));
            (top, bottom) = (Math.Min(top, i / Columns), Math.Max(bottom, i / Columns + 1));
        }
        if (right > 0) VisibleBounds = (left, top, right, bottom);
    }

    /// <summary>Number of cells from left to right.</summary>
    public int Columns { get; }

    /// <summary>Number of cells from top to bottom.</summary>
    public int Rows { get; }

    /// <summary>
    /// Smallest rectangle, in cells, that contains all visible pixels. Right and Bottom are exclusive. All are 0 if nothing is
    /// visible.
    /// </summary>
    public (int Left, int Top, int Right, int Bottom) VisibleBounds { get; }

    void Look(DecodedImage image, int cell)
    {
        const uint opaque = 0xFF000000;
        Vector256<uint> any = default, all = Vector256<uint>.AllBitsSet;
        for (int y = 0; y < Size; y++)
        {
            int start = (cell / Columns * Size + y + AtlasPage.Border) * image.PaddedWidth + cell % Columns * Size + AtlasPage.Border;
            var row = Vector256.Create(image.Pixels.Slice(start, Size));
            (any, all) = (any | row, all & row);
        }
        clear[cell] = any == default;
        solid[cell] = Vector256.GreaterThanOrEqualAll(all, Vector256.Create(opaque));
    }

    /// <summary>Returns true if all pixels of the cell in column x and row y are transparent. True for cells outside the image.</summary>
    public bool IsClear(int x, int y) => Get(clear, x, y, outside: true);

    /// <summary>Returns true if all pixels of the cell in column x and row y are opaque. False for cells outside the image.</summary>
    public bool IsSolid(int x, int y) => Get(solid, x, y, outside: false);

    bool Get(bool[] cells, int x, int y, bool outside) => x < 0 || y < 0 || x >= Columns || y >= Rows ? outside : cells[y * Columns + x];
}
