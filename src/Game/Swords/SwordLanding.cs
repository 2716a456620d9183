namespace Vorlane;

/// Where a sword is seen: a new one falls out of the sky into the place that it has already, one that
/// sticks trembles and stands in its own way, and several that are held spread like a fan.
public sealed class SwordLanding : Component
{
    [Authored] readonly float fallTime = .3f, fallHeight = 40;

    /// New ones don't all come at once.
    [Authored] readonly float latest = .45f;

    /// Degrees, swings a second, and the part of it that is lost in one.
    [Authored] readonly float quiverTurn = 6, quiverPace = 8, quiverLoss = 4.5f;

    /// No two stand alike in the ground: of the degrees by which it leans a part is lost, and so many come to one side or the other.
    [Authored] readonly float righted = .75f, ownLean = 26;

    /// How deep it may stand.
    [Authored] readonly float shallow = .05f, deep = .7f;

    /// So much faster than in a second it opens into a fan, and comes out of the ground.
    [Authored] readonly float fanPace = 9;

    [Authored] readonly Sprite? look;
    [Authored] readonly SceneObject? mound; // what it throws up around it

    [Authored] readonly Trail? streak;      // what it draws through the sky

    Vector3 place;
    Action? landed;
    float fallen = float.PositiveInfinity, quivered = float.PositiveInfinity, fanned, stands, depth, sunk;
    Vector2 aside; // from its tip to where it is seen to stick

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
        (landed, Lean, fallen, quivered) = (null, null, float.PositiveInfinity, float.PositiveInfinity);
        fanned = stands = depth = sunk = Fan = 0;
        aside = default;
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

    public void Quiver() => quivered = 0;

    /// Degrees by which it is seen to lean while it stands. Below 0 its hilt is on the right.
    public float? Lean { get; private set; }

    /// Is seen to stand in this place of the surface, and leans as far as there is room.
    public void Stand(Vector2 surface, float least, float most)
    {
        var dice = App.Current.LooksDice;
        aside = surface - Object.Place;
        float came = MathF.IEEERemainder(Object.Rotation + 90, 360);
        float lean = (1 - righted) * came + dice.Range(-ownLean, ownLean);
        lean = least < most ? Math.Clamp(lean, least, most) : (least + most) / 2;
        fanned = stands = lean - came;
        Lean = lean;
        sunk = depth = dice.Range(shallow, deep);
        show();
        if (mound is null) return;
        mound.Active = true;
        (mound.Place, mound.Rotation) = (surface, 0);
    }

    public void Leave()
    {
        stands = depth = 0;
        Lean = null;
        aside = default;
        show();
        if (mound is not null) mound.Active = false;
    }

    /// Where it is seen to go into the ground.
    public float SeenX => Object.Place.X - sunk * Object.Right.X;

    protected override void Animate()
    {
        float turn = Fan + stands;
        if (!IsFalling && !IsQuivering && fanned == turn && sunk == depth) return;
        fanned = near(fanned, turn, .1f);
        sunk = near(sunk, depth, .01f);
        fallen += Time.Delta;
        quivered += Time.Delta;
        show();
        if (IsFalling || landed is not { } land) return;
        landed = null;
        land();
    }

    float near(float value, float end, float least) =>
        Math.Abs(end - value) < least ? end : float.Lerp(value, end, Math.Min(fanPace * Time.Delta, 1));

    void show()
    {
        float above = IsFalling ? Math.Min(1 - fallen / fallTime, 1) * fallHeight : 0;
        Object.LocalPosition = place - new Vector3(above, 0, 0);
        if (look is not null) look.SeenTo = sunk > 0 ? -look.Object.LocalPosition.X - sunk : float.PositiveInfinity;
        if (streak is not null) (streak.Follows, streak.IsLeft) = (IsFalling, !IsFalling);
        Object.LocalRotation = fanned
            + (IsQuivering ? quiverTurn * MathF.Exp(-quivered * quiverLoss) * MathF.Sin(quivered * quiverPace * MathF.Tau) : 0);
        if (aside != default || sunk != 0) Object.Place = Object.ToWorld(new(sunk, 0)) + aside;
    }
}
