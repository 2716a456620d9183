namespace Vorlane.Engine;

/// How a soft thing hangs.
public sealed record Hang
{
    public float Length { get; init; } = 60;
    public float Weight { get; init; } = 1;    // pulls down
    public float Air { get; init; } = 1;       // how far wind and speed carry it
    public float Wave { get; init; } = .5f;    // how much it flutters
    public float Stiff { get; init; } = .3f;   // how much it keeps the direction of its root
    public float Bend { get; init; } = .55f;   // how freely each piece turns against the one above
    public float Lean { get; init; }           // direction of its root in degrees; 0 is down, 90 is forward
    public float Curl { get; init; }           // bend along it, in degrees
    public float Rise { get; init; } = 180;    // how far from hanging down the air may turn it, in degrees; if less, always backwards
    public float Push { get; init; } = 1000;   // how far a leg may push it; then the leg shows through the slit
}

/// Hair, sash, hem: pieces of fixed length, each turning towards weight and air with a delay that grows to the tip.
/// Angles cannot stretch or explode, so no solver is needed. It lives in the figure's own mirrored space: turning round
/// or being moved elsewhere never tears it.
public sealed class SoftChain(Hang hang, float seed)
{
    public const int Pieces = 8;

    /// A joint may fall or turn within one frame. What hangs on it follows in a bow: it stirs the air no more than this, in figure units a
    /// second, and no piece turns further against the one above, or broad hair would break like a twig.
    const float StrongestStir = 300, SharpestBend = 38 * Angles.Degree;

    /// However strong the wind is, it makes no wider waves than this: what flies in a gale is straight.
    const float WidestWave = 1.4f;

    public readonly Vector2[] Points = new Vector2[Pieces + 1];
    readonly float[] angles = new float[Pieces];
    readonly float[] speeds = new float[Pieces];
    bool started;

    float PieceLength => hang.Length / Pieces;

    /// air: velocity of the air as the figure feels it, in figure units a second. down: where weight pulls to.
    public void Step(in Matrix3x2 joint, Vector2 anchor, Vector2 air, Vector2 down, float time, float seconds)
    {
        var root = Vector2.Transform(anchor, joint);
        if (started) air -= Stir((root - Points[0]) / seconds);
        if (air.X > 0) air.X *= .2f; // from behind it would wrap everything round her face and legs
        Points[0] = root;
        float above = Angles.Of(joint) + (hang.Lean - 90) * Angles.Degree;
        float stiff = hang.Stiff;
        float aim = Aim(air, down);
        float strength = Math.Min(1.5f, .25f + air.Length() / 300);
        float widest = Math.Min(WidestWave, hang.Wave * strength);
        for (int i = 0; i < Pieces; i++)
        {
            float part = (i + 1f) / Pieces;
            float wave = MathF.Sin(time * (3 + 3 * strength) - i * .95f + seed) * widest * (.4f + part);
            float target = aim + wave + hang.Curl * Angles.Degree * part;
            target = above + Angles.Shortest(above, target) * (1 - stiff);
            if (started) Turn(i, target, seconds); else angles[i] = target;
            if (i > 0) KeepBow(i);
            Points[i + 1] = Points[i] + Angles.Direction(angles[i]) * PieceLength;
            above = angles[i];
            stiff = 1 - hang.Bend;
        }
        started = true;
    }

    float Aim(Vector2 air, Vector2 down)
    {
        float aim = Angles.Of(down * hang.Weight + air * (hang.Air / 300)), hanging = Angles.Of(down), most = hang.Rise * Angles.Degree;
        return MathF.Abs(Angles.Shortest(hanging, aim)) <= most ? aim : hanging - most;
    }

    /// Forgets its movement; the next step starts from rest.
    public void Restart() => started = false;

    /// Takes over place and swing of another one of the same length.
    public void HangLike(SoftChain other)
    {
        started = other.started;
        other.Points.CopyTo(Points, 0);
        other.angles.CopyTo(angles, 0);
        other.speeds.CopyTo(speeds, 0);
    }

    public void TurnBy(float angle)
    {
        for (int i = 0; i < Pieces; i++) angles[i] += angle;
    }

    void Turn(int piece, float target, float seconds)
    {
        float spring = 260 - 20 * piece, damping = 22; // the tip follows later than the root
        speeds[piece] += (Angles.Shortest(angles[piece], target) * spring - speeds[piece] * damping) * seconds;
        angles[piece] += speeds[piece] * seconds;
    }

    /// The anchor's own movement stirs the air.
    static Vector2 Stir(Vector2 speed) => speed * Math.Min(.6f, StrongestStir / Math.Max(1, speed.Length()));

    void KeepBow(int piece)
    {
        float bend = Angles.Shortest(angles[piece - 1], angles[piece]);
        if (MathF.Abs(bend) <= SharpestBend) return;
        angles[piece] = angles[piece - 1] + MathF.CopySign(SharpestBend, bend);
        speeds[piece] = speeds[piece - 1];
    }

    /// Keeps cloth on its side of a leg: +1 in front, -1 behind. The cloth then lies on the leg.
    public void StayBeside(Vector2 hip, Vector2 knee, Vector2 foot, float side, float gap)
    {
        float thigh = Vector2.Distance(hip, knee), shin = Vector2.Distance(knee, foot);
        for (int i = 1; i <= Pieces; i++)
        {
            float along = i * PieceLength - Vector2.Distance(Points[0], hip) * .7f;
            if (along <= 0 || along > thigh + shin) continue;
            bool onThigh = along < thigh;
            var start = onThigh ? hip : knee;
            var direction = onThigh ? (knee - hip) / thigh : (foot - knee) / shin;
            var leg = start + direction * (onThigh ? along : along - thigh);
            var outward = new Vector2(-direction.Y, direction.X) * side;
            float depth = gap - Vector2.Dot(Points[i] - leg, outward);
            if (depth > 0) Points[i] += outward * Math.Min(depth, hang.Push * Math.Min(1, i / 4f));
        }
    }

    /// What reaches the ground lies down on it instead of sinking in: backwards, unless it clearly came down ahead.
    public void LieOn(float ground)
    {
        float side = 0;
        for (int i = 1; i <= Pieces; i++)
        {
            if (Points[i].Y >= ground && side == 0) continue;
            if (side == 0) side = Points[i].X > Points[i - 1].X + PieceLength * .6f ? 1 : -1;
            float drop = Math.Clamp(Points[i - 1].Y - ground, 0, PieceLength);
            float aside = MathF.Sqrt(PieceLength * PieceLength - drop * drop);
            Points[i] = new Vector2(Points[i - 1].X + side * aside, Points[i - 1].Y - drop);
        }
        if (side != 0) SoftenCorners();
    }

    void SoftenCorners()
    {
        for (int i = 1; i < Pieces; i++) Points[i] = (Points[i - 1] + Points[i] * 2 + Points[i + 1]) / 4;
    }
}
