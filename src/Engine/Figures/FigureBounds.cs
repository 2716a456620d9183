namespace Vorlane.Engine;

/// <summary>
/// Computes the areas in the world that a posed figure and its parts cover. toWorld: converts from the figure's own units to the
/// world. frames: the transforms of its joints in its own units, as from Skeleton.Solve. chains: its hair and cloth. The figure's
/// images must be loaded.
/// </summary>
readonly ref struct FigureBounds(Matrix3x2 toWorld, Matrix3x2[] frames, SoftChain[] chains)
{
    /// <summary>Returns the area of all parts, hidden ones included.</summary>
    public Rect AreaOf(Rig rig)
    {
        var extent = new Extent();
        foreach (var part in rig.Parts) Add(part, ref extent);
        return extent.In(toWorld);
    }

    /// <summary>Returns the area of one part.</summary>
    public Rect AreaOf(Part part)
    {
        var extent = new Extent();
        Add(part, ref extent);
        return extent.In(toWorld);
    }

    void Add(Part part, ref Extent extent)
    {
        const float rough = 10; // figure units that bristles reach beyond a stroke's width
        switch (part)
        {
            case PaintedPart { Image: { } image } painted:
                var area = Rect.Around(frames[painted.Joint], image.Low, image.High - image.Low);
                extent.Add(area.Min, 0);
                extent.Add(area.Max, 0);
                break;
            case StrokePart stroke:
                foreach (var point in stroke.Points) extent.Add(Vector2.Transform(point.Offset, frames[point.Joint]), point.Width + rough);
                break;
            case RibbonPart ribbon: Add(chains[ribbon.Chain], ref extent); break;
            case ClothPart cloth:
                for (int i = 0; i < cloth.ChainCount; i++) Add(chains[cloth.FirstChain + i], ref extent);
                break;
        }
    }

    static void Add(SoftChain chain, ref Extent extent)
    {
        const float widest = 50; // half the width of the broadest ribbon, in figure units
        foreach (var point in chain.Points) extent.Add(point, widest);
    }

    // A bounding box in figure units.
    struct Extent()
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);

        /// <summary>
        /// Extends the box to contain a point. <paramref name="margin"/>: room to leave on all sides of the point, in figure
        /// units.
        /// </summary>
        public void Add(Vector2 point, float margin) =>
            (low, high) = (Vector2.Min(low, point - new Vector2(margin)), Vector2.Max(high, point + new Vector2(margin)));

        /// <summary>
        /// Returns the smallest upright rectangle in the world that contains the box. toWorld: converts from the figure's own
        /// units to the world.
        /// </summary>
        public readonly Rect In(in Matrix3x2 toWorld) => Rect.Around(toWorld, low, high - low);
    }
}
