namespace Vorlane;

/// <summary>
/// The shape and look of a piece of ground, or of a bank behind it, for painting. Line: its surface, in the coordinates of the
/// painting. Depth: how far it reaches down from there, in world units.
/// </summary>
sealed record GroundPiece(GroundLine Line, GroundLook Look, float Depth)
{
    /// <summary>Name of the shader that paints the piece.</summary>
    public string Shader { get; init; } = "ground-" + Look.face;

    /// <summary>How far the ground is painted beyond the left end of its line, in world units.</summary>
    public float FrontEdgeOffset { get; init; } = Look.face == GroundFace.planks ? 0 : 1.3f;

    /// <summary>True if the piece floats in the air. Other pieces reach down out of view.</summary>
    public bool Floats => Depth < Ground.Endless;

    /// <summary>Returns whether next begins where this piece ends, and looks the same. Both can then be painted as one.</summary>
    public bool ContinuesInto(GroundPiece next) => IsLike(next) && Vector2.Distance(Line.RightEnd, next.Line.LeftEnd) < .2f;

    /// <summary>Returns whether part lies between the left and the right end of this piece, and looks the same.</summary>
    public bool Contains(GroundPiece part) => IsLike(part) && Line.Left <= part.Line.Left && Line.Right >= part.Line.Right;

    bool IsLike(GroundPiece other) => Look.face == other.Look.face && Look.walled == other.Look.walled && Depth == other.Depth;

    /// <summary>
    /// Returns whether the piece and the area overlap horizontally. Their heights don't count. margin: lengthens the piece at
    /// both ends for this test, in world units.
    /// </summary>
    public bool Overlaps(in Rect area, float margin) => Line.Left - margin < area.Max.X && Line.Right + margin > area.X;
}

/// <summary>Paints pieces of ground: their floor and front, the mist above them, and the posts below them.</summary>
sealed class GroundPainter(SceneryPainter painter, Mood mood)
{
    readonly ImageAsset cliff = new("props/cliff");

    /// <summary>
    /// Areas of the half-buried objects around which PaintFace paints hollows in the rock: the nearest one to the left of what is
    /// painted, and the nearest one to the right. Set this before calling PaintFace. An area is empty if there is no such object.
    /// In world units, in the same coordinates as the pieces of ground.
    /// </summary>
    public (Rect Left, Rect Right) NearestBuried { get; set; }

    // Widths of the columns in which ground is painted. Where the line is straight they are wide, because the pixels along each
    // border are painted twice.
    const float Column = .6f, WideColumn = 6;

    /// <summary>Paints pale mist along the piece, as far as it is in the area. Characters stand out against this mist.</summary>
    public void PaintMist(GroundPiece piece, in Rect area)
    {
        const float beyond = 6;
        float height = piece.Floats ? 5.5f : 7;
        float below = piece.Look.posts > 0 ? height : Math.Min(height, piece.Depth); // hides the feet of the posts below boards
        var line = piece.Line;
        painter.UseShader("breath", ("strength", mood.breath * (piece.Floats ? .75f : 1)), ("left", line.Left - beyond),
            ("right", line.Right + beyond));
        float end = Math.Min(line.Right + beyond, area.Max.X + 1);
        for (float x = line.Left - beyond + MathF.Max(0, MathF.Floor(area.X - line.Left + beyond)); x < end; x++)
        {
            Vector2 left = new(x, line.HeightAt(x)), right = new(x + 1, line.HeightAt(x + 1));
            AddMist(left, right, -below, 0, below);
            AddMist(left, right, 0, height, height);
        }
    }

    static void AddMist(Vector2 left, Vector2 right, float low, float high, float whole)
    {
        Vertex Corner(Vector2 side, float up) => new(side + new Vector2(0, up), new(side.X, up / whole), default);
        App.Current.Graphics.Batch.Quad(Corner(left, low), Corner(right, low), Corner(right, high), Corner(left, high));
    }

    /// <summary>Returns the shader and the texture with which the piece is painted. Doesn't paint it.</summary>
    public RenderState RenderStateOf(GroundPiece piece) => new(cliff.Image.Texture, piece.Shader);

    /// <summary>
    /// Paints the floor and the front of a piece of ground, within the area. underLeft, underRight: how far the piece continues
    /// below its neighbours; 0 where it ends in a cliff. stepDown: how much lower the lowest neighbour is. All in world units.
    /// </summary>
    public void PaintFace(GroundPiece piece, float underLeft, float underRight, in Rect area, float stepDown = 0)
    {
        var (left, top, right, bottom, page) = cliff.Image.Region;
        painter.UseShader(piece.Shader, cliff.Image.Texture, ("moonlight", mood.moonlight), ("thickness", piece.Depth),
            ("floats", piece.Floats ? 1 : 0), ("level", piece.Line.LeftEnd.Y), ("stairs", piece.Look.stairs), ("cliffPage", page),
            ("stepDown", stepDown), ("walled", piece.Look.walled ? 1 : 0));
        painter.SetValue("cliff", new(left, top, right, bottom));
        painter.SetValue("hollow", piece.Floats ? default : HollowAround(NearestBuried.Left));
        painter.SetValue("nextHollow", piece.Floats ? default : HollowAround(NearestBuried.Right));
        TellClimb(piece.Line.SlopeNear(area.Center.X));
        LayColumns(piece.Line.Extended(underLeft > 0 ? underLeft : piece.FrontEdgeOffset, underRight),
            piece.Depth, underLeft > 0, underRight > 0, area);
    }

    /// <summary>
    /// Returns the position and size of the hollow around a half-buried object, as shaders expect them. buried: area of the
    /// object. isBuilt: true for an opening in a wall, false for a hollow in rock.
    /// </summary>
    public static Vector4 HollowAround(Rect buried, bool isBuilt = false)
    {
        const float inSight = 4.3f, inWall = 5.4f; // how much of the object is visible during a fight
        const float ragged = 5; // how far the broken edge reaches in from each side
        if (buried == default) return default;
        return new(buried.Center.X, buried.Max.Y - (isBuilt ? inWall : inSight), buried.Width / 2 + ragged, isBuilt ? 1 : 0);
    }

    /// <summary>Largest number of corners that a slope with stairs may have, because the shader has no room for more.</summary>
    public const int MaxClimbCorners = 8;

    // Each shader value holds two corners. The last corner fills the remaining values.
    void TellClimb(ReadOnlySpan<Vector2> corners)
    {
        ReadOnlySpan<string> names = ["corners1", "corners2", "corners3", "corners4"];
        for (int i = 0; i < MaxClimbCorners / 2 && corners.Length > 0; i++)
        {
            Vector2 point = corners[Math.Min(i * 2, corners.Length - 1)], next = corners[Math.Min(i * 2 + 1, corners.Length - 1)];
            painter.SetValue(names[i], new(point, next.X, next.Y));
        }
    }

    static void LayColumns(GroundLine line, float depth, bool joinsLeft, bool joinsRight, in Rect area)
    {
        const float above = .9f; // room for the floor behind the line, and for half a step
        float reach = Math.Min(depth * 1.5f + 1, 40);
        Vertex top = default, foot = default;
        float first = line.Left + MathF.Floor(MathF.Max(0, area.X - line.Left) / Column) * Column;
        for (float x = first; ; x = Math.Min(x + (line.IsStraight(x - 1, x + WideColumn + 1) ? WideColumn : Column), line.Right))
        {
            float y = line.HeightAt(x);
            var numbers = new Vector4(ToEnd(x - line.Left, joinsLeft), ToEnd(line.Right - x, joinsRight), line.HeightAt(x - 1) - y,
                line.HeightAt(x + 1) - y);
            var nextTop = new Vertex(new(x, y + above), new(x, -above), numbers);
            var nextFoot = new Vertex(new(x, y - reach), new(x, reach), numbers);
            if (x > first) App.Current.Graphics.Batch.Quad(foot, nextFoot, nextTop, top);
            (top, foot) = (nextTop, nextFoot);
            if (x >= Math.Min(area.Max.X, line.Right)) break;
        }
    }

    // The shader receives the distance to the end of the piece. It is negative if the piece continues below a neighbour instead of
    // breaking off.
    static float ToEnd(float distance, bool joins) => joins ? -distance - .01f : distance;

    /// <summary>Paints loose stones below a point where a wall meets natural rock.</summary>
    public void PaintLooseStones(Vector2 joint)
    {
        const float deep = 7, half = 3.5f;
        painter.UseShader("rubble");
        painter.Fill(new Rect(joint.X - half, joint.Y - deep, half * 2, deep), new(-half, -deep), new(half, 0));
    }

    /// <summary>Paints the posts below a wooden floor, as far as they are in the area.</summary>
    public void PaintPosts(GroundPiece piece, in Rect area)
    {
        const float length = 16, half = 2.6f;
        painter.UseShader("trestle");
        for (float x = piece.Line.Left + 1; x < piece.Line.Right; x += piece.Look.posts * (.5f + 1.2f * MathF.Abs(MathF.Sin(x * 5)))) // irregular
        {
            if (x < area.X - half || x > area.Max.X + half) continue;
            float top = piece.Line.HeightAt(x) - Math.Min(piece.Depth, 1) * .6f, own = MathF.Abs(MathF.Sin(x * 7));
            int inwards = x < piece.Line.Left + half || x < piece.Line.Right - half && own > .5f ? 1 : -1;
            painter.Fill(new Rect(x - half, top - length, half * 2, length), new(-half, length), new(half, 0), new(length, own, inwards, 0));
        }
    }
}
