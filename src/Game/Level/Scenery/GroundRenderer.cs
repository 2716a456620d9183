namespace Vorlane;

/// <summary>
/// Draws all ground of a scene. Ground that never moved shares one painting. Each piece that has moved gets a painting of its
/// own, which moves with it.
/// </summary>
sealed class GroundRenderer(Mood mood, int seed)
{
    /// <summary>A piece of ground in the scene. Once it has moved, it has a painting of its own.</summary>
    sealed class Piece(Ground ground)
    {
        /// <summary>The ground that this entry belongs to.</summary>
        public readonly Ground Ground = ground;

        /// <summary>
        /// The ground's TransformVersion at the time when the shared painting was begun. If the ground has another version now,
        /// it has moved.
        /// </summary>
        public int PaintedVersion;

        /// <summary>True once the ground has moved. It then has a painting of its own.</summary>
        public bool HasMoved;

        /// <summary>The ground's shape in the shared painting. Null until that painting is begun.</summary>
        public GroundPiece? SharedShape;

        /// <summary>The painting of this ground alone. Null until the ground has moved and was drawn again.</summary>
        public Landscape? OwnPainting;

        /// <summary>Returns the shape and look of the ground, as they are painted at this position.</summary>
        public GroundPiece ShapeAt(Vector2 position) => new(Ground.Line.Moved(position), Ground.look, Ground.depth);
    }

    readonly Grounds grounds = App.Current.Shared<Grounds>();
    readonly List<Piece> pieces = [];
    Landscape? still;
    readonly HiddenHeights hidden = new();
    int version = -1;

    /// <summary>A counter that increases whenever ground was added or removed or has moved. Refresh updates it.</summary>
    public int Changes { get; private set; }

    /// <summary>Finds out which ground was added or removed or has moved since the last call. Call this before reading Changes.</summary>
    public void Refresh()
    {
        if (version != grounds.Version) Renew();
        if (still is not null) FindMoved();
    }

    /// <summary>Finds out what the ground and the water hide in this view. surface: height of the water. Null if no ground was drawn yet.</summary>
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
