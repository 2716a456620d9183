namespace Vorlane;

/// Where a sword is seen: a new one falls out of the sky into the place that it has already, one that
/// sticks trembles and stands in its own way, and several that are held fly in rows along their stroke.
public sealed class SwordLanding : Component
{
    [Authored] readonly float fallTime = .3f, fallHeight = 40;

    /// Seconds by which a new one may be late: they don't all come at once.
    [Authored] readonly float latest = .45f;

    /// How far it quivers, in degrees, how often in a second, and how soon that dies away.
    [Authored] readonly float quiverTurn = 6, quiverPace = 8, quiverLoss = 4.5f;

    /// How deep it may stand: most of even a short blade has to be seen, or one takes it for a stump.
    [Authored] readonly float shallow = .05f, deep = .5f;

    /// How large it looks while it stands: no two were forged alike.
    [Authored] readonly float shortest = .86f, tallest = 1.3f;

    /// By how many degrees the outermost of several that are held is turned.
    [Authored] readonly float fanTurn = 8;

    /// How far from its place a held one may be seen, and how much smaller than a free one: the stroke is what one looks at.
    [Authored] readonly float rowReach = 2.6f, rowSmaller = .14f;

    /// How fast it opens into a fan, and comes out of the ground: 1 takes a second.
    [Authored] readonly float fanPace = 9;

    [Authored] readonly Sprite? look;

    /// Where it breaks the ground, in one of these ways.
    [Authored] readonly Prop? crack;
    [Authored] readonly Picture[] cracks = [];

    [Authored] readonly Trail? streak;      // what it draws through the sky

    Vector3 place;
    Action? landed;
    float fallen = float.PositiveInfinity, quivered = float.PositiveInfinity, fanned, stands, depth, sunk, tall = 1, size = 1;
    float? leans;      // degrees, while it stands; below 0 its hilt is on the right
    Vector2 aside;     // from its tip to where it is seen to stick

    bool isHeld;
    float fan, joined; // its place among those that are held with it, and how far it has turned to where they point
    float way;         // there, in degrees
    Vector2 row, moved; // where it belongs among them, and how far from its own place it is seen

    public bool IsFalling => fallen < fallTime;
    bool IsQuivering => quivered < 2;

    protected override void Wake()
    {
        place = Object.LocalPosition;
        show();
    }

    protected override void OnDisabled()
    {
        (landed, leans, fallen, quivered) = (null, null, float.PositiveInfinity, float.PositiveInfinity);
        fanned = stands = depth = sunk = fan = joined = way = 0;
        tall = size = 1;
        aside = moved = default;
        isHeld = false;
        show();
    }

    public void Fall()
    {
        fallen = -App.Current.Random.Range(0, latest);
        show();
    }

    /// Several that are held are seen beside each other instead of across. place: from -1 to 1; row: where in the world.
    public void Fan(float place, Vector2 way, Vector2 row)
    {
        (fan, isHeld, this.row) = (place, true, row);
        if (way != default) this.way = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
    }

    public void Close() => (fan, isHeld) = (0, false);

    /// At once, or when it has come down.
    public void WhenLanded(Action land)
    {
        if (IsFalling) landed = land;
        else land();
    }

    public void Quiver() => quivered = 0;

    /// Is seen to stand in this place of the surface, and to lean. In degrees.
    public void Stand(Vector2 surface, float lean)
    {
        streak?.Clear(); // it would hang in the air beside the hilt
        fanned = joined = sunk = 0; // how it was seen in the air would else be counted to its place
        moved = default;
        show();
        aside = surface - Object.Position2D;
        leans = lean;
        fanned = stands = lean - MathF.IEEERemainder(Object.Rotation + 90, 360);
        sunk = depth = App.Current.CosmeticRandom.Range(shallow, deep);
        size = tall = App.Current.CosmeticRandom.Range(shortest, tallest);
        show();
        if (crack is null) return;
        crack.Picture = App.Current.CosmeticRandom.Pick(cracks);
        crack.Object.Active = true;
        (crack.Object.Position2D, crack.Object.Rotation) = (surface, 0);
    }

    /// Degrees between it and one that would stand at x; none where their hilts would meet.
    public float DifferenceTo(float x, float lean)
    {
        const float close = 6, height = 2.5f, apart = .5f;
        if (leans is not { } own || Math.Abs(x - SeenX) is var away && away > close) return float.PositiveInfinity;
        float inward = (MathF.Sin(lean * MathF.PI / 180) - MathF.Sin(own * MathF.PI / 180)) * height * Math.Sign(x - SeenX);
        return away - inward < apart ? 0 : Math.Abs(lean - own);
    }

    public void Leave()
    {
        stands = depth = 0;
        tall = 1;
        leans = null;
        aside = default;
        show();
        crack?.Object.Active = false;
    }

    /// Where it is seen to go into the ground.
    public float SeenX => Object.Position2D.X - sunk * Object.Right.X;

    protected override void Animate()
    {
        float turn = fan * fanTurn + stands;
        if (!IsFalling && !IsQuivering && fanned == turn && sunk == depth && size == tall && joined == 0 && !isHeld) return;
        joined = near(joined, isHeld ? 1 : 0, .01f);
        fanned = near(fanned, turn, .1f);
        moved = Vector2.Lerp(moved, isHeld ? toRow : default, Math.Min(fanPace * Time.Delta, 1)); // rows close up without a leap
        if (!isHeld && joined == 0) moved = default;
        sunk = near(sunk, depth, .01f);
        size = near(size, tall, .01f);
        fallen += Time.Delta;
        quivered += Time.Delta;
        show();
        if (IsFalling || landed is not { } land) return;
        landed = null;
        land();
    }

    float near(float value, float end, float least) =>
        Math.Abs(end - value) < least ? end : float.Lerp(value, end, Math.Min(fanPace * Time.Delta, 1));

    /// Degrees from where it points to where all do. There is no leap where it flies the other way: then there are fewer again.
    float offWay
    {
        get
        {
            const float farthest = 140;
            float off = MathF.IEEERemainder(way - (Object.Parent?.Rotation ?? 0), 360);
            return off * Math.Min(1, (180 - Math.Abs(off)) / (180 - farthest));
        }
    }

    Vector2 toRow
    {
        get
        {
            var to = row - (Object.Parent?.Position2D ?? row);
            return to * Math.Min(1, rowReach / Math.Max(to.Length(), .01f));
        }
    }

    void show()
    {
        float above = IsFalling ? Math.Min(1 - fallen / fallTime, 1) * fallHeight : 0, turned = joined * offWay;
        Object.LocalPosition = new(MathUtil.rotateByAngle(new(place.X - above, place.Y), turned), place.Z); // about its middle
        Object.LocalScale = new(size - rowSmaller * joined);
        if (moved != default) Object.Position2D += moved;
        if (look is not null) look.SeenTo = sunk > 0 ? -(look.Object.LocalPosition.X + sunk) / look.Object.LocalScale.X : float.PositiveInfinity;
        streak?.Follows = IsFalling;
        Object.LocalRotation = fanned + turned
            + (IsQuivering ? quiverTurn * MathF.Exp(-quivered * quiverLoss) * MathF.Sin(quivered * quiverPace * MathF.Tau) : 0);
        if (aside != default || sunk != 0) Object.Position2D = Object.ToWorld(new(sunk, 0)) + aside;
    }
}
