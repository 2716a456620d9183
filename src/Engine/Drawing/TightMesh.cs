namespace Vorlane.Engine;

/// <summary>
/// Draws a large image as a mesh without the image's transparent corners, to save time. For a halo behind an image, the mesh can
/// also leave out the middle, which that image covers.
/// </summary>
sealed class TightMesh
{
    // Where the image begins and ends at this height, measured from the top. All values are from 0 to 1.
    readonly record struct Line(float Height, float Left, float Right);

    const int CellsPerRow = 4;

    // In pixels. Smaller images are drawn faster as a single quad.
    const int Smallest = 100;

    // Images that are drawn smaller than this part of their size become a single quad, too: blurred pixels would be missing outside
    // the mesh, and little would be saved.
    const float SmallestPart = 1 / 3f;

    // A cell is only left out if its neighbours up to this distance could be left out, too: images are blurred when they are drawn
    // smaller, and the copy behind an image is slightly shifted.
    const int Aside = 1;

    readonly OpacityGrid cells;
    readonly Vector2 low, size;
    readonly int left, right, top;
    readonly Line[] lines; // from top to bottom
    readonly List<TextureRegion> border = [];

    TightMesh(OpacityGrid cells, Vector2 low, Vector2 size)
    {
        (this.cells, this.low, this.size) = (cells, low, size);
        (left, top) = ((int)low.X / OpacityGrid.Size, (int)low.Y / OpacityGrid.Size);
        right = (int)(low.X + size.X) / OpacityGrid.Size + 1;
        int bottom = (int)(low.Y + size.Y) / OpacityGrid.Size + 1, rows = (bottom - top + CellsPerRow - 1) / CellsPerRow;
        lines = new Line[rows + 1];
        var above = (From: right, To: left); // an empty range
        for (int row = 0; row <= rows; row++)
        {
            var here = row < rows ? Painted(row) : (From: right, To: left);
            float from = Along(Math.Min(above.From, here.From));
            lines[row] = new(Down(row), from, Math.Max(from, Along(Math.Max(above.To, here.To))));
            above = here;
            if (row < rows) AddBorder(row);
        }
    }

    /// <summary>
    /// Returns a mesh for a part of an image. topLeft and bottomRight: corners of that part, in pixels from the upper left corner
    /// of the image. cells: transparent and opaque parts of the whole image. Returns null if the part is so small that a mesh
    /// saves nothing, or if cells is null.
    /// </summary>
    public static TightMesh? Create(OpacityGrid? cells, Vector2 topLeft, Vector2 bottomRight) =>
        cells is null || Math.Min(bottomRight.X - topLeft.X, bottomRight.Y - topLeft.Y) < Smallest ? null
            : new(cells, topLeft, bottomRight - topLeft);

    /// <summary>
    /// Draws the image into a rectangle. <paramref name="imageRegion"/>: where the image is in the atlas. low and size: lower
    /// left corner and size of the rectangle. transform: brings the rectangle into the world. <paramref name="drawsOnlyBorder"/>:
    /// if true, the opaque middle of the image is left out.
    /// </summary>
    public void Draw(Batch batch, in TextureRegion imageRegion, in Matrix3x2 transform, Vector2 low, Vector2 size, bool drawsOnlyBorder = false)
    {
        float pixels = size.Y * MathF.Sqrt(MathF.Abs(transform.GetDeterminant())) * batch.PixelsPerUnit;
        if (pixels < (imageRegion.Bottom - imageRegion.Top) * AtlasPage.Size * SmallestPart)
        {
            batch.Quad(imageRegion, transform, low, low + size);
            return;
        }
        var (region, world) = (imageRegion, transform);
        batch.Page = region.Page;
        if (drawsOnlyBorder)
        {
            foreach (var (left, top, right, bottom, _) in border)
                batch.Quad(At(left, top), At(right, top), At(right, bottom), At(left, bottom));
            return;
        }
        for (int i = 1; i < lines.Length; i++)
        {
            var (above, below) = (lines[i - 1], lines[i]);
            batch.Quad(At(above.Left, above.Height), At(above.Right, above.Height), At(below.Right, below.Height), At(below.Left, below.Height));
        }

        QuadCorner At(float across, float down) => new(Vector2.Transform(low + new Vector2(across, 1 - down) * size, world), region.At(across, down));
    }

    float Along(int cell) => Math.Clamp((cell * OpacityGrid.Size - low.X) / size.X, 0, 1);
    float Down(int row) => Math.Clamp(((top + row * CellsPerRow) * OpacityGrid.Size - low.Y) / size.Y, 0, 1);

    (int From, int To) Painted(int row)
    {
        int from = left, to = right;
        while (from < right && IsClear(from, row)) from++;
        while (to > from && IsClear(to - 1, row)) to--;
        return from < to ? (from, to) : (right, left);
    }

    void AddBorder(int row)
    {
        for (int x = left, from = left; x <= right; x++)
        {
            if (x < right && !IsClear(x, row) && !IsAll(solid: true, x, row)) continue;
            if (from < x) border.Add(new(Along(from), Down(row), Along(x), Down(row + 1)));
            from = x + 1;
        }
    }

    bool IsClear(int x, int row) => IsAll(solid: false, x, row);

    // Returns true if the cells of this column and row, and their neighbours, are all solid, or else all clear.
    bool IsAll(bool solid, int column, int row)
    {
        int start = top + row * CellsPerRow;
        for (int x = column - Aside; x <= column + Aside; x++)
            for (int y = start - Aside; y < start + CellsPerRow + Aside; y++)
                if (!(solid ? cells.IsSolid(x, y) : cells.IsClear(x, y))) return false;
        return true;
    }
}
