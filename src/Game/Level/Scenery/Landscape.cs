namespace Vorlane;

/// <summary>
/// Draws pieces of ground that don't move relative to each other, with everything that lies and grows on them. Most of that is
/// painted only once, into textures that are reused in every frame.
/// </summary>
sealed class Landscape
{
    // How far below the ground line everything has faded, and how far above it nothing stands any more.
    const float DeepBelow = 14, HighAbove = 9;

    // Pieces that are at most this far apart have no gap or step between them.
    const float Near = .3f;

    // How far a piece continues below the next one: at a step, as far as stones have broken off; otherwise, as far as the next piece
    // crumbles.
    const float BehindStep = 4, BehindNext = 2.4f;

    // Height of the view during a fight.
    const float FightHeight = 28;

    readonly List<GroundPiece> pieces, faces;
    readonly List<GroundPiece> painted = [], banks = [];
    readonly GroundPainter groundPainter;
    readonly SceneryPainter painter;
    readonly Mood mood;
    readonly int seed;
    readonly TiledPainting painting;
    readonly SceneryParts parts = App.Current.Shared<SceneryParts>();
    readonly List<PlacedImage> things = [], grass = [];
    readonly List<Buried> buried = [];

    // A stone, an old sword or a tuft of grass.
    readonly record struct PlacedImage(ImageAsset Image, Vector2 Position, float Scale, float Rotation, bool Mirrored);

    // An object in the rock below a floor, or a part of the wall there.
    readonly record struct Buried(ImageAsset Image, Rect Area, bool IsBuilt);

    public Landscape(List<GroundPiece> pieces, Mood mood, int seed, TiledPainting? painted = null)
    {
        (this.pieces, faces, this.mood, this.seed) = (pieces, Joined(pieces), mood, seed);
        painter = new SceneryPainter(mood, seed);
        groundPainter = new GroundPainter(painter, mood);
        painting = painted ?? new TiledPainting(16, Paint);
        foreach (var piece in pieces.OrderByDescending(static piece => piece.Line.Right - piece.Line.Left)) // widest first: there are the fights
            if (piece.Look.buried.Length > 0 && !piece.Floats) Bury(piece, new RandomSource((uint)(seed * 31 + (int)piece.Line.Left)));
        buried.Sort(static (one, other) => one.Area.X.CompareTo(other.Area.X));
        foreach (var piece in pieces) banks.AddRange(Banks.RailsBesideStairs(piece));
        if (mood.sky != SkyFace.wall) Decorate(); // the floor of a hall is clean
        ExpectLooks();
    }

    // Ground of another kind may come into view long after the scene has begun.
    void ExpectLooks()
    {
        var warmup = App.Current.Graphics.ShaderWarmup;
        foreach (var bank in banks) warmup.Add(groundPainter.RenderStateOf(bank));
        foreach (var face in faces)
        {
            warmup.Add(groundPainter.RenderStateOf(face));
            if (face.Look.posts > 0) warmup.Add(new RenderState(null, "trestle"));
            if (face.Look.walled != faces[0].Look.walled) warmup.Add(new RenderState(null, "rubble"));
        }
    }

    void Decorate()
    {
        foreach (var piece in pieces)
        {
            banks.AddRange(Banks.Behind(piece, seed));
            for (int i = 0; i < piece.Look.scatter.Length; i++)
                Strew(piece, piece.Look.scatter[i], new RandomSource((uint)(seed * 31 + i + (int)piece.Line.Left * 7)));
        }
    }

    /// <summary>
    /// Returns a new landscape without one of the pieces. Don't use this landscape afterwards: the new one takes over its painted
    /// images.
    /// </summary>
    public Landscape Without(GroundPiece removed)
    {
        var result = new Landscape([.. pieces.Where(piece => piece != removed)], mood, seed, painting);
        var changed = faces.Find(face => face.Contains(removed))!;
        painting.ReplacePaint(result.Paint, area => changed.Overlaps(area, 6));
        return result;
    }

    /// <summary>
    /// Returns the pieces as a new list, in which neighbours that look the same are joined into one piece. So no border is
    /// visible between them.
    /// </summary>
    public static List<GroundPiece> Joined(List<GroundPiece> pieces)
    {
        var joined = new List<GroundPiece>();
        foreach (var piece in pieces.OrderBy(piece => piece.Floats ? float.MaxValue : piece.Line.Left))
        {
            int before = joined.FindIndex(other => other.ContinuesInto(piece));
            if (before < 0) joined.Add(piece);
            else joined[before] = joined[before] with { Line = joined[before].Line.JoinedWith(piece.Line) };
        }
        return joined;
    }

    /// <summary>Draws the ground in the view, with grass that bends in the wind. Paints it first where necessary.</summary>
    public void Draw(Batch batch, in Rect view, Wind wind)
    {
        // never coarser than for a fight, or the ground would be painted again when one begins
        painting.Draw(batch, view, App.Current.Platform.Renderer.Height / Math.Min(batch.View.Height, FightHeight));
        if (parts.Plants) DrawGrass(batch, view, wind);
    }

    // Grass isn't part of the painting: its pictures are drawn in each frame, with their tops pushed aside by the wind.
    void DrawGrass(Batch batch, in Rect view, Wind wind)
    {
        batch.Use(new RenderState(App.Current.Graphics.Atlas.Texture));
        batch.Tint = mood.ThingTint;
        foreach (var tuft in grass)
        {
            if (tuft.Position.X < view.X - 2 || tuft.Position.X > view.Max.X + 2) continue;
            var painted = tuft.Image.Image;
            float bend = wind.At(tuft.Position.X) * .3f, size = tuft.Scale;
            var frame = new Matrix3x2(tuft.Mirrored ? -size : size, 0, bend * size, size, tuft.Position.X, tuft.Position.Y);
            painted.Draw(batch, frame);
        }
        batch.Tint = Color.White;
    }

    /// <summary>Releases the painted images. They are painted again when the landscape is drawn next.</summary>
    public void Clear() => painting.Clear();

    /// <summary>
    /// Stores in hidden, for each world unit of the view from left to right, the height below which the ground hides everything
    /// behind it.
    /// </summary>
    public void FindHiddenHeights(HiddenHeights hidden, in Rect view) => painting.FindHiddenHeights(hidden, view);

    /// <summary>Paints the area into the current render target. Returns false if there is nothing in it.</summary>
    public bool Paint(Rect area)
    {
        bool filled = false;
        foreach (var piece in pieces) filled |= piece.Overlaps(area, 6) && IsNear(piece, area);
        if (!filled) return false;
        foreach (var bank in banks)
            if (bank.Overlaps(area, 0)) groundPainter.PaintFace(bank, 0, 0, area);
        foreach (var face in faces)
            if (!face.Look.clear && face.Overlaps(area, 6)) groundPainter.PaintMist(face, area);
        foreach (var piece in pieces)
            if (piece.Floats && piece.Look.posts > 0) groundPainter.PaintPosts(piece, area); // other ground would hide them
        painted.Clear();
        groundPainter.NearestBuried = BuriedBeside(area.Center.X);
        foreach (var face in faces) PaintInOrder(face, area);
        foreach (var item in buried)
            if (item.Area.Overlaps(area)) painter.DrawBuried(item.Image, item.Area, GroundPainter.HollowAround(item.Area, item.IsBuilt));
        DropStones(area);
        foreach (var item in things)
            if (item.Position.X > area.X - 5 && item.Position.X < area.Max.X + 5)
                painter.DrawImage(item.Image, item.Position, item.Scale, item.Rotation, item.Mirrored);
        return true;
    }

    static bool IsNear(GroundPiece piece, in Rect area)
    {
        foreach (var point in piece.Line.Points)
            if (point.Y - DeepBelow < area.Max.Y && point.Y + HighAbove > area.Y) return true;
        float y = piece.Line.HeightAt(area.Center.X);
        return y - DeepBelow < area.Max.Y && y + HighAbove > area.Y;
    }

    // Lower neighbours are painted first, so that the front of the higher piece covers them. Blocks on a floor come before that
    // floor, because they stand at its back edge.
    void PaintInOrder(GroundPiece piece, in Rect area)
    {
        if (painted.Contains(piece)) return;
        painted.Add(piece);
        foreach (var other in faces)
            if (ContinuesInto(other, other.Line.LeftEnd, piece) || ContinuesInto(other, other.Line.RightEnd, piece) || StandsOn(other, piece))
                PaintInOrder(other, area);
        if (!piece.Overlaps(area, 4)) return;
        groundPainter.PaintFace(piece, LengthBelowNeighbour(piece, piece.Line.LeftEnd), LengthBelowNeighbour(piece, piece.Line.RightEnd), area,
            StepDown(piece));
    }

    // Returns how much lower the lowest neighbour is that continues below this piece.
    float StepDown(GroundPiece piece)
    {
        float down = 0;
        foreach (var other in faces)
        {
            if (ContinuesInto(other, other.Line.LeftEnd, piece)) down = Math.Max(down, piece.Line.RightEnd.Y - other.Line.LeftEnd.Y);
            if (ContinuesInto(other, other.Line.RightEnd, piece)) down = Math.Max(down, piece.Line.LeftEnd.Y - other.Line.RightEnd.Y);
        }
        return down;
    }

    // Returns the nearest hollow on each side, or an empty area if there is none.
    (Rect Left, Rect Right) BuriedBeside(float x)
    {
        Rect left = default, right = default;
        foreach (var item in buried)
        {
            if (item.IsBuilt) continue;
            if (item.Area.Center.X <= x) left = item.Area; // the list is sorted from left to right
            else if (right == default) right = item.Area;
        }
        return (left, right);
    }

    // Returns how far the piece continues below its neighbour at this end, or 0 if it ends in a cliff.
    float LengthBelowNeighbour(GroundPiece piece, Vector2 end)
    {
        foreach (var next in faces)
            if (ContinuesInto(piece, end, next)) return next.Line.HeightAt(end.X) > end.Y + Near ? BehindStep : BehindNext;
        return 0;
    }

    // Returns whether the next piece continues from this end, at the same height or with a step up. A step up to floating ground
    // doesn't count, because it would hide nothing.
    static bool ContinuesInto(GroundPiece piece, Vector2 end, GroundPiece next)
    {
        const float slab = 3; // a thinner piece hides nothing
        if (piece == next || piece.Floats || next.Depth < slab) return false;
        float up = next.Line.HeightAt(end.X) - end.Y;
        return next.Line.Left <= end.X + Near && next.Line.Right >= end.X - Near && up > -Near && !(next.Floats && up > Near);
    }

    // Returns whether the block stands on this floor. Characters on the floor pass in front of the block.
    static bool StandsOn(GroundPiece block, GroundPiece floor) => !block.Floats && !floor.Floats &&
        IsAbove(block.Line.LeftEnd, floor.Line) && IsAbove(block.Line.RightEnd, floor.Line);

    static bool IsAbove(Vector2 end, GroundLine floor) => floor.Left < end.X && end.X < floor.Right && end.Y > floor.HeightAt(end.X) + Near;

    void DropStones(in Rect area)
    {
        foreach (var piece in faces)
        {
            var joint = piece.Line.RightEnd;
            if (joint.X <= area.X - 4 || joint.X >= area.Max.X + 4 || LengthBelowNeighbour(piece, joint) != BehindNext) continue;
            if (CliffsMeet(joint.X)) groundPainter.PaintLooseStones(joint);
        }
    }

    // Returns whether a wall and natural rock meet at x. Below boards there is only air.
    bool CliffsMeet(float x)
    {
        bool walls = false, rocks = false;
        foreach (var piece in faces)
        {
            if (piece.Line.Left > x + Near || piece.Line.Right < x - Near) continue;
            if (piece.Look.face == GroundFace.planks) return false;
            if (piece.Look.walled) walls = true;
            else rocks = true;
        }
        return walls && rocks;
    }

    void Strew(GroundPiece piece, Scatter scatter, RandomSource random)
    {
        var line = piece.Line;
        int number = random.Range(0, scatter.pictures.Length);
        for (float x = line.Left + random.Range(.4f, scatter.every); x < line.Right - .4f; x += scatter.every * random.Range(.4f, 1.6f), number++)
        {
            var position = scatter.bends ? Rooted(piece, x, random) : new(x, line.HeightAt(x) - .05f);
            if (IsCovered(position)) continue;
            if (piece.Look.stairs > 0 && line.HeightAt(position.X - 1) != line.HeightAt(position.X + 1)) continue; // stairs stay empty
            var image = scatter.pictures[number % scatter.pictures.Length]; // repeated ones are mirrored
            var item = new PlacedImage(image, position, random.Range(scatter.size.X, scatter.size.Y), random.Range(-scatter.lean, scatter.lean),
                number / scatter.pictures.Length % 2 == 0);
            (scatter.bends ? grass : things).Add(item);
        }
    }

    // Moves a plant towards the middle of its clump, which leaves bare ground between clumps. On paving, plants grow only behind the
    // far edge.
    static Vector2 Rooted(GroundPiece piece, float x, RandomSource random)
    {
        const float apart = 7, loose = 3.2f, farEdge = .42f;
        float number = MathF.Round(x / apart), aside = x / apart - number, middle = apart * (number + .3f * MathF.Sin(number * 5)); // irregular
        x = Math.Clamp(middle + loose * aside * MathF.Abs(aside), piece.Line.Left + .4f, piece.Line.Right - .4f);
        return new(x, piece.Line.HeightAt(x) + (piece.Look.face == GroundFace.slabs ? farEdge : random.Range(-.2f, .1f)));
    }

    // Puts objects into the rock right below the floor. One of them is in the middle, where fights show it. They keep away from
    // cliffs, and so far from each other that only one is in view.
    void Bury(GroundPiece piece, RandomSource random)
    {
        const float below = 1.5f, fromCliff = 3, apart = 48;
        var line = piece.Line;
        int max = Math.Max(1, (int)((line.Right - line.Left) / apart)), count = max - 1 + max % 2;
        for (int i = 0; i < count; i++)
        {
            if (random.Chance(piece.Look.empty)) continue;
            float x = float.Lerp(line.Left, line.Right, (i + .5f) / count);
            var image = InTurn(piece.Look.buried, x);
            var size = image.Image.Size;
            float reach = size.X / 2;
            if (x - reach < line.Left + fromCliff || x + reach > line.Right - fromCliff) continue;
            float foot = line.LowestWithin(x - reach, x + reach) - below - size.Y;
            var item = new Buried(image, new(x - reach, foot, size.X, size.Y), piece.Look.built);
            if (!buried.Exists(other => Vector2.Distance(other.Area.Center, item.Area.Center) < apart)) buried.Add(item);
        }
    }

    // The pictures are used in turn along the way. Only the position decides which one it is, so objects stay the same when other
    // ground is removed.
    static ImageAsset InTurn(ImageAsset[] images, float x)
    {
        const float usual = 62; // distance between two objects
        int number = (int)MathF.Floor(x / usual) % images.Length;
        return images[number < 0 ? number + images.Length : number];
    }

    // Returns whether the position is inside a higher piece of ground.
    bool IsCovered(Vector2 position)
    {
        foreach (var piece in pieces)
            if (position.X >= piece.Line.Left && position.X <= piece.Line.Right && piece.Line.HeightAt(position.X) - position.Y is > .2f and < 4)
                return true;
        return false;
    }
}
