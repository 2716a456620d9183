namespace Vorlane;

/// <summary>
/// Draws all ground of a scene. Pieces that never moved share one painting. A piece that has moved gets its own, which moves with
/// it.
/// </summary>
sealed class GroundRenderer(Mood mood, int seed)
{
    /// <summary>A piece of ground, and what is known about its painting.</summary>
    sealed class Piece(Ground ground)
    {
        /// <summary>The ground that this entry belongs to.</summary>
        public readonly Ground Ground = ground;
        /// <summary>The ground's TransformVersion when it was painted. Another value means that the ground has moved.</summary>
        public int PaintedVersion;
        /// <summary>True once the ground has moved.</summary>
        public bool HasMoved;
        /// <summary>The shape of the ground in the shared painting.</summary>
        public GroundPiece? SharedShape;
        /// <summary>The ground's own painting, once it has moved. Null before.</summary>
        public Landscape? OwnPainting;

        /// <summary>Returns the shape of the ground for painting it at this position.</summary>
        public GroundPiece ShapeAt(Vector2 position) => new(Ground.Line.Moved(position), Ground.look, Ground.depth);
    }

    readonly Grounds grounds = App.Current.Shared<Grounds>();
    readonly List<Piece> pieces = [];
    Landscape? still;
    readonly HiddenHeights hidden = new();
    int version = -1;

    /// <summary>Increases whenever ground is added, removed or moved.</summary>
    public int Changes { get; private set; }

    /// <summary>Checks which ground was added, removed or moved. Call it before drawing anything that ground may hide.</summary>
    public void Refresh()
    {
        if (version != grounds.Version) Renew();
        if (still is not null) FindMoved();
    }

    /// <summary>
    /// Returns up to which height ground and water hide what is behind them in this view. surface is the height of the water.
    /// Null if no ground is painted yet.
    /// </summary>
    public HiddenHeights? FindHiddenHeights(in Rect view, float surface = float.MinValue)
    {
        Refresh();
        hidden.WaterSurface = surface;
        still?.FindHiddenHeights(hidden, view);
        return still is null ? null : hidden;
    }

    /// <summary>Draws all ground in the view, and paints what hasn't been painted yet.</summary>
    public void Draw(Batch batch, in Rect view, Wind wind)
    {
        Refresh();
        still ??= PaintStill();
        still.Draw(batch, view, wind);
        foreach (var piece in pieces)
            if (piece.HasMoved) DrawMoving(batch, piece, view, wind);
    }

    void Renew()
    {
        Clear();
        pieces.Clear();
        foreach (var ground in grounds.All) pieces.Add(new(ground));
        version = grounds.Version;
    }

    /// <summary>Releases all painted images. The ground is painted again when it is drawn next.</summary>
    public void Clear()
    {
        ForgetStill();
        foreach (var piece in pieces) piece.OwnPainting?.Clear();
    }

    void ForgetStill()
    {
        Changes++;
        still?.Clear();
        still = null;
    }

    void FindMoved()
    {
        foreach (var piece in pieces)
        {
            if (piece.HasMoved || piece.Ground.Object.TransformVersion == piece.PaintedVersion) continue;
            piece.HasMoved = true;
            still = still!.Without(piece.SharedShape!);
            Changes++;
        }
    }

    Landscape PaintStill()
    {
        var shapes = new List<GroundPiece>();
        foreach (var piece in pieces)
        {
            if (piece.HasMoved) continue;
            piece.PaintedVersion = piece.Ground.Object.TransformVersion;
            shapes.Add(piece.SharedShape = piece.ShapeAt(piece.Ground.Object.Position2D));
        }
        return new(shapes, mood, seed);
    }

    void DrawMoving(Batch batch, Piece piece, in Rect view, Wind wind)
    {
        var world = piece.Ground.Object.World;
        if (!Matrix3x2.Invert(world, out var toPiece)) return;
        piece.OwnPainting ??= new([piece.ShapeAt(default)], mood, seed);
        batch.Projection = world;
        piece.OwnPainting.Draw(batch, Rect.Around(toPiece, view.Min, view.Size), wind);
        batch.Projection = Matrix3x2.Identity;
    }
}
