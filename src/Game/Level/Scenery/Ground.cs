namespace Vorlane;

/// <summary>
/// A piece of ground: a line to stand on, and how it looks. The Backdrop paints it, and terrain blocks along the line carry the
/// actors.
/// </summary>
public sealed class Ground : Component, IGround
{
    /// <summary>The depth of ground that reaches down out of view. Ground with less depth floats.</summary>
    public const float Endless = 60;

    /// <summary>The corners of the surface from left to right, relative to the object.</summary>
    [field: Authored(Main = true)] public Vector2[] line { get; init; } = null!;
    [field: Authored] public GroundLook look { get; init; } = new();

    /// <summary>How far the ground reaches down from its surface, in world units.</summary>
    [field: Authored] public float depth { get; init; } = Endless;

    /// <summary>Whether paths lead across the ground.</summary>
    [field: Authored] public bool walk { get; init; } = true;

    /// <summary>Whether swords can lie on the ground. If neither this nor walking is allowed, swords fly through it.</summary>
    [field: Authored] public bool swords { get; init; } = true;

    GroundLine? known;

    /// <summary>The surface, relative to the object.</summary>
    public GroundLine Line => known ??= new(line);

    public Vector2 LeftEnd => Object.Position2D + Line.LeftEnd;

    /// <summary>Returns the height of the surface at an x coordinate of the world, or null beyond its ends.</summary>
    public float? HeightAt(float x)
    {
        var place = Object.Position2D;
        x -= place.X;
        return x >= Line.Left && x <= Line.Right ? Line.HeightAt(x) + place.Y : null;
    }

    /// <summary>Returns the height of the highest ground at this x coordinate, or null if there is none.</summary>
    public static float? HighestAt(float x) => Below(new(x, float.PositiveInfinity));

    /// <summary>Returns the height of the ground on which these feet stand, or would land if they fell. Null if there is none.</summary>
    public static float? Below(Vector2 feet)
    {
        const float step = .5f; // feet may be this far below the surface
        float? highest = null;
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (ground.HeightAt(feet.X) is { } height && height < feet.Y + step && !(height <= highest)) highest = height;
        return highest;
    }

    /// <summary>Returns the height of a surface that is at most this far above or below the position, or null if there is none.</summary>
    public static float? Near(Vector2 place, float within)
    {
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (ground.HeightAt(place.X) is { } height && Math.Abs(height - place.Y) < within) return height;
        return null;
    }

    /// <summary>Returns the first gap at or after x, where no ground reaches up from below. Floating ground doesn't count.</summary>
    public static (float From, float To) GapAfter(float x)
    {
        float from = EndOfLand(x), to = float.PositiveInfinity;
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (!ground.Floats && ground.LeftEnd.X > from) to = Math.Min(to, ground.LeftEnd.X);
        return (from, to);
    }

    // Another piece may continue where one ends.
    static float EndOfLand(float x)
    {
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (!ground.Floats && ground.LeftEnd.X <= x && x < ground.RightEnd) return EndOfLand(ground.RightEnd);
        return x;
    }

    bool Floats => depth < Endless;
    float RightEnd => Object.Position2D.X + Line.Right;

    protected override void Wake() => GroundBlocks.Make(this);
    protected override void OnEnabled() => App.Current.Shared<Grounds>().Add(this);
    protected override void OnDisabled() => App.Current.Shared<Grounds>().Remove(this);
}

/// <summary>All ground that is active now.</summary>
sealed class Grounds
{
    readonly List<Ground> all = [];

    public ReadOnlyListView<Ground> All => new(all);

    /// <summary>Changes whenever a piece is added or removed.</summary>
    public int Version { get; private set; }

    public void Add(Ground ground)
    {
        all.Add(ground);
        Version++;
    }

    public void Remove(Ground ground)
    {
        all.Remove(ground);
        Version++;
    }
}
