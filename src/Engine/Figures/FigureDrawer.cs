namespace Vorlane.Engine;

/// <summary>
/// Draws the parts of a posed figure. frames: the transforms of its joints, as from Skeleton.Solve. chains: its hair and cloth.
/// grow: figure units by which each part is widened, for outlines.
/// </summary>
readonly ref struct FigureDrawer(Batch batch, Matrix3x2 toWorld, Matrix3x2[] frames, SoftChain[] chains, float grow)
{
    const int ColumnsPerEdge = 3;

    // Pixels on the screen for each figure unit.
    readonly float pixels = MathF.Sqrt(MathF.Abs(toWorld.GetDeterminant())) * batch.PixelsPerUnit;

    // Number of segments for a stroke. Small strokes need fewer.
    int MaxSteps => Math.Clamp((int)(30 * pixels), 10, 40);

    /// <summary>
    /// Draws one part. isCovered: true if the same part will be drawn opaquely on top. The middle may then be left out, to save
    /// time.
    /// </summary>
    public void Draw(Part part, Pose pose, bool isCovered = false)
    {
        var image = part.Image!;
        batch.Page = image.Region.Page;
        switch (part)
        {
            case PaintedPart painted: DrawPainted(painted, pose.Joints[painted.Joint].Stretch, isCovered); break;
            case StrokePart stroke: DrawStroke(stroke); break;
            case RibbonPart ribbon: DrawRibbon(ribbon); break;
            case ClothPart cloth: DrawCloth(cloth); break;
        }
    }

    void DrawPainted(PaintedPart part, float stretch, bool isCovered)
    {
        var frame = Matrix3x2.CreateScale(Skeleton.ScaleForStretch(stretch)) * frames[part.Joint] * toWorld;
        var (image, edge) = (part.Image!, new Vector2(grow));
        var (region, low, size) = (image.Region, image.Low - edge, image.High - image.Low + 2 * edge);
        if (image.Outline is { } outline) outline.Draw(batch, region, frame, low, size, isCovered);
        else batch.Quad(region, frame, low, low + size);
    }

    void DrawStroke(StrokePart part)
    {
        Span<Vector3> line = stackalloc Vector3[part.Points.Length];
        for (int i = 0; i < line.Length; i++)
        {
            var point = part.Points[i];
            line[i] = new Vector3(Vector2.Transform(point.Offset, frames[point.Joint]), point.Width);
        }
        DrawLine(line, part.Image!.Region);
    }

    void DrawRibbon(RibbonPart part)
    {
        var points = chains[part.Chain].Points;
        Span<Vector3> line = stackalloc Vector3[points.Length];
        for (int i = 0; i < line.Length; i++) line[i] = new Vector3(points[i], WidthAt(part.Widths, i / (points.Length - 1f)));
        DrawLine(line, part.Image!.Region);
    }

    static float WidthAt(float[] widths, float fraction)
    {
        float position = fraction * (widths.Length - 1);
        int index = Math.Min((int)position, widths.Length - 2);
        return float.Lerp(widths[index], widths[index + 1], position - index);
    }

    // Draws a brush texture bent along a smooth line. Z of each point is half the width there.
    void DrawLine(ReadOnlySpan<Vector3> line, in TextureRegion region)
    {
        int perPiece = Math.Max(3, MaxSteps / line.Length); // a limb has few points and bends sharply
        int steps = (line.Length - 1) * perPiece;
        float taper = 0;
        for (int i = 1; i < line.Length; i++) taper = Math.Max(taper, 2 * MathF.Abs(line[i].Z - line[i - 1].Z) / perPiece);
        int strips = StripsFor(taper);
        QuadCorner left = default, right = default;
        for (int i = 0; i <= steps; i++)
        {
            int piece = Math.Min(i / perPiece, line.Length - 2);
            float part = i / (float)perPiece - piece;
            var point = Spline.At(line, piece, part);
            var ahead = part < .9f ? Spline.At(line, piece, part + .1f) - point : point - Spline.At(line, piece, part - .1f);
            var offset = Vector2.Normalize(new Vector2(-ahead.Y, ahead.X) + new Vector2(1e-5f, 0))
                * (Math.Max(point.Z, .1f) + grow * Math.Min(1, point.Z / 4));
            var middle = new Vector2(point.X, point.Y);
            float along = i / (float)steps;
            var nextLeft = new QuadCorner(Vector2.Transform(middle + offset, toWorld), region.At(along, 0));
            var nextRight = new QuadCorner(Vector2.Transform(middle - offset, toWorld), region.At(along, 1));
            if (i > 0) DrawPiece(left, nextLeft, nextRight, right, strips);
            (left, right) = (nextLeft, nextRight);
        }
    }

    // Returns into how many strips a stroke is split lengthwise. Where a stroke becomes thinner, the two triangles of a quad would bend its hairs
    // into a zigzag. The number is the same along the whole stroke, or gaps of single pixels would appear where it changes.
    int StripsFor(float taper)
    {
        const float unseen = 1.5f; // pixels
        const int max = 4;
        return grow > 0 ? 1 : Math.Min(max, 1 + (int)(taper * pixels / unseen));
    }

    // Draws one segment of a stroke as one quad for each strip.
    void DrawPiece(QuadCorner left, QuadCorner nextLeft, QuadCorner nextRight, QuadCorner right, int strips)
    {
        for (int strip = 1; strip < strips; strip++)
        {
            float part = 1f / (strips - strip + 1);
            var (near, far) = (Between(left, right, part), Between(nextLeft, nextRight, part));
            batch.Quad(left, nextLeft, far, near);
            (left, nextLeft) = (near, far);
        }
        batch.Quad(left, nextLeft, nextRight, right);
    }

    static QuadCorner Between(QuadCorner a, QuadCorner b, float fraction) =>
        new(Vector2.Lerp(a.Position, b.Position, fraction), Vector2.Lerp(a.Uv, b.Uv, fraction));

    // Draws a grid of quads between the chains, smoothed along and across.
    void DrawCloth(ClothPart part)
    {
        const int rows = SoftChain.Pieces;
        int columns = (part.ChainCount - 1) * ColumnsPerEdge;
        int strips = StripsFor(MathF.Abs(WidthOf(part, rows) - WidthOf(part, 0)) / (rows * columns));
        Span<Vector3> across = stackalloc Vector3[part.ChainCount];
        Span<QuadCorner> above = stackalloc QuadCorner[columns + 1];
        for (int row = 0; row <= rows; row++)
        {
            for (int i = 0; i < across.Length; i++) across[i] = new(chains[part.FirstChain + i].Points[row], 0);
            if (grow > 0) Widen(across);
            QuadCorner before = default;
            for (int column = 0; column <= columns; column++)
            {
                int piece = Math.Min(column / ColumnsPerEdge, across.Length - 2);
                var position = Spline.At(across, piece, column / (float)ColumnsPerEdge - piece);
                var texture = part.Image!.Region.At(row / (float)rows, column / (float)columns);
                var corner = new QuadCorner(Vector2.Transform(new Vector2(position.X, position.Y), toWorld), texture);
                if (row > 0 && column > 0) DrawPiece(above[column - 1], before, corner, above[column], strips);
                if (column > 0) above[column - 1] = before;
                before = corner;
            }
            above[columns] = before;
        }
    }

    float WidthOf(ClothPart part, int row) =>
        Vector2.Distance(chains[part.FirstChain].Points[row], chains[part.FirstChain + part.ChainCount - 1].Points[row]);

    // Moves the two outer edges of the cloth outwards.
    void Widen(Span<Vector3> across)
    {
        var outward = across[^1] - across[0];
        if (outward.LengthSquared() < .01f) return;
        outward = Vector3.Normalize(outward) * grow;
        across[0] -= outward;
        across[^1] += outward;
    }
}
