namespace Vorlane;

/// <summary>
/// Draws all ground. Pieces that never moved share one painting. A piece that has moved gets its own, which moves with it.
/// </summary>
sealed class GroundRenderer(Mood mood, int seed)
{
    sealed class Piece(Ground ground)
    {
        public readonly Ground Ground = ground;
        public int PaintedAt; // the ground's TransformVersion when it was painted
        public bool Moves;
        public GroundPiece? Still; // its shape in the shared painting
        public Landscape? Own; // its own painting, once it has moved

        public GroundPiece Shape(Vector2 place) => new(Ground.Line.Moved(place), Ground.look, Ground.depth);
    }

    readonly Grounds grounds = App.Current.Shared<Grounds>();
    readonly List<Piece> pieces = [];
    Landscape? still;
    readonly HiddenHeights hidden = new();
    int version = -1;

    /// <summary>Increases whenever ground is added, removed or moved.</summary>
    public int Changes { get; private set; }

    /// <summary>Finds out which ground was added, removed or moved. Call it before drawing anything that ground may hide.</summary>
    public void Refresh()
    {
        if (version != grounds.Version) Renew();
        if (still is not null) FindMoved();
    }

    /// <summary>
    /// Returns how far up the ground and the water hide what is behind them in this view. surface is the height of the water. Null
    /// if no ground is painted yet.
    /// </summary>
    public HiddenHeights? CoverOf(in Rect view, float surface = float.MinValue)
    {
        Refresh();
        hidden.Surface = surface;
        still?.FindHiddenHeights(hidden, view);
        return still is null ? null : hidden;
    }

    public void Draw(Batch batch, in Rect view, Wind wind)
    {
        Refresh();
        still ??= PaintStill();
        still.Draw(batch, view, wind);
        foreach (var piece in pieces)
            if (piece.Moves) DrawMoving(batch, piece, view, wind);
    }

    void Renew()
    {
        Clear();
        pieces.Clear();
        foreach (var ground in grounds.All) pieces.Add(new(ground));
        version = grounds.Version;
    }

    public void Clear()
    {
        ForgetStill();
        foreach (var piece in pieces) piece.Own?.Clear();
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
            if (piece.Moves || piece.Ground.Object.TransformVersion == piece.PaintedAt) continue;
            piece.Moves = true;
            still = still!.Without(piece.Still!);
            Changes++;
        }
    }

    Landscape PaintStill()
    {
        var shapes = new List<GroundPiece>();
        foreach (var piece in pieces)
        {
            if (piece.Moves) continue;
            piece.PaintedAt = piece.Ground.Object.TransformVersion;
            shapes.Add(piece.Still = piece.Shape(piece.Ground.Object.Position2D));
        }
        return new(shapes, mood, seed);
    }

    void DrawMoving(Batch batch, Piece piece, in Rect view, Wind wind)
    {
        var world = piece.Ground.Object.World;
        if (!Matrix3x2.Invert(world, out var toPiece)) return;
        piece.Own ??= new([piece.Shape(default)], mood, seed);
        batch.Projection = world;
        piece.Own.Draw(batch, Rect.Around(toPiece, view.Min, view.Size), wind);
        batch.Projection = Matrix3x2.Identity;
    }
}
