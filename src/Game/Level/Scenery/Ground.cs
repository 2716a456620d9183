namespace Vorlane;

/// A piece of ground: a line to stand on, and how it looks.
public sealed class Ground : Component, IGround
{
    /// The depth of ground that goes down and out of sight. What has less floats.
    public const float Endless = 60;

    [Authored(Main = true)] readonly Vector2[] line = null!;
    [Authored] readonly GroundLook look = new();
    [Authored] readonly float depth = Endless;

    GroundLine? known;
    Backdrop? backdrop;

    /// Counted from its object.
    public GroundLine Line => known ??= new(line);
    public GroundLook Look => look;
    public float Depth => depth;

    public Vector2 LeftEnd => Object.Place + Line.LeftEnd;

    public float? HeightAt(float x)
    {
        var place = Object.Place;
        x -= place.X;
        return x >= Line.Left && x <= Line.Right ? Line.HeightAt(x) + place.Y : null;
    }

    protected override void OnEnabled()
    {
        backdrop = Object.GetAbove<Backdrop>() ?? App.Current.Find<Backdrop>();
        backdrop?.Terrain.Add(this);
    }

    protected override void OnDisabled() => backdrop?.Terrain.Remove(this);
}
