namespace Vorlane;

/// A piece of ground: a line to stand on, and how it looks. The backdrop paints it; terrain blocks along it carry whoever walks there.
public sealed class Ground : Component, IGround
{
    /// The depth of ground that goes down and out of sight. What has less floats.
    public const float Endless = 60;

    [field: Authored(Main = true)] public Vector2[] line { get; init; } = null!;
    [field: Authored] public GroundLook look { get; init; } = new();
    [field: Authored] public float depth { get; init; } = Endless;

    /// Whether actors find their way over it, and whether swords may lie on it. What is for neither lets swords fly through.
    [field: Authored] public bool walk { get; init; } = true;
    [field: Authored] public bool swords { get; init; } = true;

    GroundLine? known;

    /// Counted from its object.
    public GroundLine Line => known ??= new(line);

    public Vector2 LeftEnd => Object.Position2D + Line.LeftEnd;

    public float? HeightAt(float x)
    {
        var place = Object.Position2D;
        x -= place.X;
        return x >= Line.Left && x <= Line.Right ? Line.HeightAt(x) + place.Y : null;
    }

    /// Of all ground that is there now.
    public static float? HighestAt(float x) => Below(new(x, float.PositiveInfinity));

    /// The surface that somebody stands on whose feet are here, or would fall to.
    public static float? Below(Vector2 feet)
    {
        const float step = .5f; // how deep he may stand in it
        float? highest = null;
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (ground.HeightAt(feet.X) is { } height && height < feet.Y + step && !(height <= highest)) highest = height;
        return highest;
    }

    /// The surface that passes here. within: how much higher or lower it may lie.
    public static float? Near(Vector2 place, float within)
    {
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (ground.HeightAt(place.X) is { } height && Math.Abs(height - place.Y) < within) return height;
        return null;
    }

    /// The first stretch from here on where no ground comes up from below.
    public static (float From, float To) GapAfter(float x)
    {
        float from = EndOfLand(x), to = float.PositiveInfinity;
        foreach (var ground in App.Current.Shared<Grounds>().All)
            if (!ground.Floats && ground.LeftEnd.X > from) to = Math.Min(to, ground.LeftEnd.X);
        return (from, to);
    }

    /// One piece may go on where another one ends.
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

/// The ground that is there now.
sealed class Grounds
{
    readonly List<Ground> all = [];

    public ReadOnlyListView<Ground> All => new(all);

    /// Changes whenever a piece comes or goes.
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
