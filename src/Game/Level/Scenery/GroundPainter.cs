namespace Vorlane;

/// Ground as it is painted: its line in the units of the painting.
sealed record GroundPiece(GroundLine Line, GroundLook Look, float Depth)
{
    public string Shader { get; init; } = "ground-" + Look.face;

    /// How much further to the left its front edge begins: its floor comes towards us, and so to the left.
    public float Brim { get; init; } = Look.face == GroundFace.planks ? 0 : 1.3f;

    public bool Floats => Depth < Ground.Endless;

    /// The other looks the same, is as deep and begins where this one ends.
    public bool GoesOnIn(GroundPiece next) => IsLike(next) && Vector2.Distance(Line.RightEnd, next.Line.LeftEnd) < .2f;

    public bool Holds(GroundPiece part) => IsLike(part) && Line.Left <= part.Line.Left && Line.Right >= part.Line.Right;

    bool IsLike(GroundPiece other) => Look.face == other.Look.face && Look.walled == other.Look.walled && Depth == other.Depth;

    public bool Reaches(in Area area, float beyond) => Line.Left - beyond < area.High.X && Line.Right + beyond > area.X;
}

/// Paints pieces of ground: the shaders do the brushwork, this only lays out their paper along the line.
sealed class GroundPainter(Easel easel, Mood mood)
{
    readonly Picture cliff = new("props/cliff");

    /// The two things in the rock that are nearest to what is painted now, to its left and to its right.
    public (Area Left, Area Right) Buried { get; set; }

    /// Ground is painted in columns so wide, and in wide ones where its line is straight: along each border pixels are painted twice.
    const float Column = .6f, WideColumn = 6;

    /// Pale mist that follows the line, behind the figures: whatever stands there is read against light paper.
    public void Breathe(GroundPiece piece, in Area area)
    {
        const float beyond = 6;
        float height = piece.Floats ? 5.5f : 7;
        float below = piece.Look.posts > 0 ? height : Math.Min(height, piece.Depth); // below boards it takes the feet of the posts
        var line = piece.Line;
        easel.Take("breath", ("strength", mood.breath * (piece.Floats ? .75f : 1)), ("left", line.Left - beyond), ("right", line.Right + beyond));
        float end = Math.Min(line.Right + beyond, area.High.X + 1);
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
        App.Current.Stage.Batch.Quad(Corner(left, low), Corner(right, low), Corner(right, high), Corner(left, high));
    }

    public Look LookOf(GroundPiece piece) => new(cliff.Painted.Texture, piece.Shader);

    /// underLeft, underRight: how far it runs on below the next piece; 0: there is a cliff. stepDown: how much lower a piece beside it is.
    public void PaintFace(GroundPiece piece, float underLeft, float underRight, in Area area, float stepDown = 0)
    {
        var (left, top, right, bottom, page) = cliff.Painted.Region;
        easel.Take(piece.Shader, cliff.Painted.Texture, ("moonlight", mood.moonlight), ("thickness", piece.Depth), ("floats", piece.Floats ? 1 : 0),
            ("level", piece.Line.LeftEnd.Y), ("stairs", piece.Look.stairs), ("cliffPage", page), ("stepDown", stepDown),
            ("walled", piece.Look.walled ? 1 : 0));
        easel.Tell("cliff", new(left, top, right, bottom));
        easel.Tell("hollow", piece.Floats ? default : RoomFor(Buried.Left));
        easel.Tell("nextHollow", piece.Floats ? default : RoomFor(Buried.Right));
        TellClimb(piece.Line.ClimbNear(area.Middle.X));
        LayColumns(piece.Line.Extended(underLeft > 0 ? underLeft : piece.Brim, underRight), piece.Depth, underLeft > 0, underRight > 0, area);
    }

    /// The hollow in which something lies: its middle, how high mist lies in it, half its width, and 1 if it was built, with air behind it.
    public static Vector4 RoomFor(Area buried, bool isBuilt = false)
    {
        const float inSight = 4.3f, inWall = 5.4f; // how much of it is seen while somebody fights above
        const float ragged = 5; // how far the rock breaks in from each side
        if (buried == default) return default;
        return new(buried.Middle.X, buried.High.Y - (isBuilt ? inWall : inSight), buried.Width / 2 + ragged, isBuilt ? 1 : 0);
    }

    /// What the shader has room for.
    public const int MostCornersOfClimb = 8;

    /// Its corners, two in each value; the last one as often as there is room.
    void TellClimb(ReadOnlySpan<Vector2> corners)
    {
        ReadOnlySpan<string> names = ["corners1", "corners2", "corners3", "corners4"];
        for (int i = 0; i < MostCornersOfClimb / 2 && corners.Length > 0; i++)
        {
            Vector2 one = corners[Math.Min(i * 2, corners.Length - 1)], next = corners[Math.Min(i * 2 + 1, corners.Length - 1)];
            easel.Tell(names[i], new(one, next.X, next.Y));
        }
    }

    static void LayColumns(GroundLine line, float depth, bool joinsLeft, bool joinsRight, in Area area)
    {
        const float above = .9f; // room for the floor behind the line, and half a step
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
            if (x > first) App.Current.Stage.Batch.Quad(foot, nextFoot, nextTop, top);
            (top, foot) = (nextTop, nextFoot);
            if (x >= Math.Min(area.High.X, line.Right)) break;
        }
    }

    /// Negative towards the next piece, into which this one passes instead of breaking off.
    static float ToEnd(float distance, bool joins) => joins ? -distance - .01f : distance;

    /// Stones that have come loose where a wall meets a cliff.
    public void DropStones(Vector2 joint)
    {
        const float deep = 7, half = 3.5f;
        easel.Take("rubble");
        easel.Fill(new Area(joint.X - half, joint.Y - deep, half * 2, deep), new(-half, -deep), new(half, 0));
    }

    /// What carries a floor of boards: posts down to the water or out of sight.
    public void RaisePosts(GroundPiece piece, in Area area)
    {
        const float length = 16, half = 2.6f;
        easel.Take("trestle");
        for (float x = piece.Line.Left + 1; x < piece.Line.Right; x += piece.Look.posts * (.5f + 1.2f * MathF.Abs(MathF.Sin(x * 5)))) // never evenly
        {
            if (x < area.X - half || x > area.High.X + half) continue;
            float top = piece.Line.HeightAt(x) - Math.Min(piece.Depth, 1) * .6f, own = MathF.Abs(MathF.Sin(x * 7));
            int inwards = x < piece.Line.Left + half || x < piece.Line.Right - half && own > .5f ? 1 : -1;
            easel.Fill(new Area(x - half, top - length, half * 2, length), new(-half, length), new(half, 0), new(length, own, inwards, 0));
        }
    }
}
