namespace Vorlane;

/// Where a sword is seen: a new one falls out of the sky into the place that it has already, one that
/// sticks trembles about its tip, and several that are held spread like a fan.
public sealed class SwordLanding : Component
{
    [Authored] readonly float fallTime = .3f, fallHeight = 40;

    /// New ones don't all come at once.
    [Authored] readonly float latest = .45f;

    /// Degrees, swings a second, and the part of it that is lost in one.
    [Authored] readonly float quiverTurn = 6, quiverPace = 8, quiverLoss = 4.5f;

    /// So much faster than in a second it opens into a fan.
    [Authored] readonly float fanPace = 9;

    [Authored] readonly SceneObject? mound; // what it throws up around it

    [Authored] readonly Trail? streak;      // what it draws through the sky

    Vector3 place;
    Action? landed;
    float fallen = float.PositiveInfinity, quivered = float.PositiveInfinity, fanned, aside;

    /// Degrees by which it is to be turned about its tip.
    public float Fan { get; set; }

    public bool IsFalling => fallen < fallTime;
    bool IsQuivering => quivered < 2;

    protected override void Wake()
    {
        place = Object.LocalPosition;
        show();
    }

    protected override void OnDisabled()
    {
        (landed, fallen, quivered, fanned, aside, Fan) = (null, float.PositiveInfinity, float.PositiveInfinity, 0, 0, 0);
        show();
    }

    public void Fall()
    {
        fallen = -App.Current.Dice.Range(0, latest);
        show();
    }

    /// At once, or when it has come down.
    public void WhenLanded(Action land)
    {
        if (IsFalling) landed = land;
        else land();
    }

    /// surface: where it went into the ground. It is seen so far aside of that: two that stick in one place would look like one.
    public void Stick(Vector2 surface, float aside)
    {
        (quivered, this.aside) = (0, aside);
        show();
        if (mound is null) return;
        mound.Active = true;
        (mound.Place, mound.Rotation) = (surface + new Vector2(aside, 0), 0);
    }

    public void Leave()
    {
        aside = 0;
        show();
        if (mound is not null) mound.Active = false;
    }

    /// Where the tip is seen.
    public float SeenX => Object.Place.X;

    protected override void Animate()
    {
        if (!IsFalling && !IsQuivering && fanned == Fan) return;
        fanned = Math.Abs(Fan - fanned) < .1f ? Fan : float.Lerp(fanned, Fan, Math.Min(fanPace * Time.Delta, 1));
        fallen += Time.Delta;
        quivered += Time.Delta;
        show();
        if (IsFalling || landed is not { } land) return;
        landed = null;
        land();
    }

    void show()
    {
        float above = IsFalling ? Math.Min(1 - fallen / fallTime, 1) * fallHeight : 0;
        Object.LocalPosition = place - new Vector3(above, 0, 0);
        if (aside != 0) Object.Place += new Vector2(aside, 0);
        if (streak is not null) streak.Follows = IsFalling;
        Object.LocalRotation = fanned
            + (IsQuivering ? quiverTurn * MathF.Exp(-quivered * quiverLoss) * MathF.Sin(quivered * quiverPace * MathF.Tau) : 0);
    }
}
