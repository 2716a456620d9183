using System.Runtime.Intrinsics;

namespace Vorlane.Engine;

/// Which cells of a picture are clear and which are solid. The former need not be drawn, nor what lies behind the latter.
sealed class PaintedCells
{
    /// Pixels across and down.
    public const int Size = 8;

    readonly bool[] clear, solid;
    readonly int across, down;

    public PaintedCells(Unpacked picture)
    {
        (across, down) = ((picture.Width + Size - 1) / Size, (picture.Height + Size - 1) / Size);
        (clear, solid) = (new bool[across * down], new bool[across * down]);
        for (int i = 0; i < clear.Length; i++) Look(picture, i);
    }

    void Look(Unpacked picture, int cell)
    {
        const uint opaque = 0xFF000000;
        Vector256<uint> any = default, all = Vector256<uint>.AllBitsSet;
        for (int y = 0; y < Size; y++)
        {
            int start = (cell / across * Size + y + Page.Border) * picture.Across + cell % across * Size + Page.Border;
            var row = Vector256.Create(picture.Pixels.Slice(start, Size));
            (any, all) = (any | row, all & row);
        }
        clear[cell] = any == default;
        solid[cell] = Vector256.GreaterThanOrEqualAll(all, Vector256.Create(opaque));
    }

    public bool IsClear(int x, int y) => Get(clear, x, y, beyond: true);
    public bool IsSolid(int x, int y) => Get(solid, x, y, beyond: false);

    bool Get(bool[] cells, int x, int y, bool beyond) => x < 0 || y < 0 || x >= across || y >= down ? beyond : cells[y * across + x];
}
