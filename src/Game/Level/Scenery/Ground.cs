namespace Vorlane;

/// <summary>A piece of ground in a level: the line that actors stand on, and how it looks. The Backdrop paints it.</summary>
public sealed class Ground : Component, IGround
{
    /// <summary>Depth of ground that reaches down out of view, in world units. Ground with less depth floats.</summary>
    public const float Endless = 60;

    /// <summary>The corners of the surface from left to right, relative to the object's position.</summary>
    [field: Authored(Main = true)] public Vector2[] line { get; init; } = null!;

    /// <summary>How the ground is painted, and what lies and grows on it.</summary>
    [field: Authored] public GroundLook look { get; init; } = new();

    /// <summary>How far the ground reaches down from its surface, in world units. Less than <see cref="Endless"/> makes the ground float.</summary>
    [field: Authored] public float depth { get; init; } = Endless;

    /// <summary>Whether actors can walk on the ground.</summary>
    [field: Authored] public bool walk { get; init; } = true;

    /// <summary>
    /// True if new swords can appear on the ground. If actors can't walk on it either (walk is false), flying swords pass through
    /// the ground.
    /// </summary>
    [field: Authored] public bool swords { get; init; } = true;

    GroundLine? known;

    /// <summary>The line of the surface, relative to the object's position.</summary>
    public GroundLine Line => known ??= new(line);

    /// <summary>The left end of the surface in the world.</summary>
    public Vector2 LeftEnd => Object.Position2D + Line.LeftEnd;

    /// <summary>Returns the height of the surface in the world at an x coordinate of the world. Null if the ground doesn't reach there.</summary>
    public float? HeightAt(float x)
    {
        var position = Object.Position2D;
        x -= position.X;
        return x >= Line.Left && x <= Line.Right ? Line.HeightAt(x) + position.Y : null;
    }

    /// <summary>Returns the height of the highest ground at an x coordinate of the world, or null if there is none.</summary>
    public static float? HighestAt(float x) => HeightBelow(new(x, float.PositiveInfinity));

    /// <summary>
    /// Returns the height of the ground on which an actor stands or would land, or null if there is none. feet: position of his
    /// feet, which may be up to half a unit inside the ground.
    /// </summary>
    public static float? HeightBelow(Vector2 feet)
    {
        const float step = .5f; // feet may be this far below the surface
        float? highest = null;
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (ground.HeightAt(feet.X) is { } height && height < feet.Y + step && !(height <= highest)) highest = height;
        return highest;
    }

    /// <summary>
    /// Returns the height of the ground at the position's x coordinate, if that is less than maxDistance units above or below the
    /// position. Otherwise returns null. If several pieces of ground are that close, returns the height of any of them.
    /// </summary>
    public static float? Near(Vector2 position, float maxDistance)
    {
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (ground.HeightAt(position.X) is { } height && Math.Abs(height - position.Y) < maxDistance) return height;
        return null;
    }

    /// <summary>
    /// Finds the first gap in the ground at or after x. From, To: the x coordinates of its ends. From is x itself if there is no
    /// ground at x. To is infinite if no ground follows. Floating ground doesn't count.
    /// </summary>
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

    /// <summary>Creates the terrain blocks by which actors can walk on the ground.</summary>
    protected override void Wake() => GroundBlocks.Make(this);

    /// <summary>Adds the ground to the list of active ground, so that it is painted.</summary>
    protected override void OnEnabled() => App.Current.Shared<Grounds>().Add(this);

    /// <summary>Removes the ground from the list of active ground, so that it is no longer painted.</summary>
    protected override void OnDisabled() => App.Current.Shared<Grounds>().Remove(this);
}

/// <summary>Lists all ground that is active now.</summary>
sealed class Grounds
{
    readonly List<Ground> all = [];

    /// <summary>All active ground, in no particular order.</summary>
    public ReadOnlyListView<Ground> All => new(all);

    /// <summary>Increases whenever a piece of ground is added or removed.</summary>
    public int Version { get; private set; }

    /// <summary>Adds a piece of ground. Called by the ground when it is enabled.</summary>
    public void Add(Ground ground)
    {
        all.Add(ground);
        Version++;
    }

    /// <summary>Removes a piece of ground. Called by the ground when it is disabled.</summary>
    public void Remove(Ground ground)
    {
        all.Remove(ground);
        Version++;
    }
}
