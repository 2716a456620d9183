namespace Vorlane.Engine;

/// <summary>Settings of a simulated chain of hair or cloth.</summary>
public sealed record SoftChainSettings
{
    /// <summary>Length of the chain in figure units, which are those of the figure's file. Rig.Unit converts them to world units.</summary>
    public float Length { get; init; } = 60;

    /// <summary>Factor for gravity, normally 1. The higher it is, the less the air lifts the chain.</summary>
    public float Weight { get; init; } = 1;

    /// <summary>How strongly wind and the figure's own speed carry the chain, normally 1.</summary>
    public float Air { get; init; } = 1;

    /// <summary>How far the chain flutters: 0 is not at all, 0.5 is usual.</summary>
    public float Wave { get; init; } = .5f;

    /// <summary>How much the upper end keeps the direction of the root, from 0, free, to 1, rigid.</summary>
    public float Stiff { get; init; } = .3f;

    /// <summary>How freely each of the chain's pieces rotates against the one above, from 0 to 1.</summary>
    public float Bend { get; init; } = .55f;

    /// <summary>Direction of the root in degrees, relative to its joint: 0 is down, 90 is forward.</summary>
    public float Lean { get; init; }

    /// <summary>
    /// Angle, in degrees, by which the chain is bent from root to tip when it is at rest. Positive values bend a hanging chain
    /// forward, negative ones backward.
    /// </summary>
    public float Curl { get; init; }

    /// <summary>Greatest angle to which the air can lift the chain, in degrees from hanging straight down. 180 is no limit.</summary>
    public float Rise { get; init; } = 180;

    /// <summary>
    /// Greatest distance, in figure units, by which a leg pushes the cloth aside. A leg that reaches farther comes out of the
    /// cloth, as through a slit.
    /// </summary>
    public float Push { get; init; } = 1000;
}

/// <summary>
/// Simulates hair or a hanging edge of cloth as a chain of stiff pieces. Gravity and air rotate the pieces; those near the tip
/// follow later. All positions are relative to the figure, so that the chain stays whole when the figure turns round or is
/// teleported.
/// </summary>
public sealed class SoftChain(SoftChainSettings settings, float seed)
{
    /// <summary>Number of pieces of every chain.</summary>
    public const int Pieces = 8;

    // Limits for joints that fall or turn within one frame, which would break broad hair like a twig: the air that the root's movement stirs, in
    // figure units per second, and the bend between two pieces.
    const float StrongestStir = 300, SharpestBend = 38 * Angles.Degree;

    // Greatest flutter in radians, however strong the wind is: in a gale the chain flies straight.
    const float WidestWave = 1.4f;

    /// <summary>
    /// The ends of all pieces, from the root to the tip, relative to the figure's position. In figure units, which Rig.Unit
    /// converts to world units.
    /// </summary>
    public readonly Vector2[] Points = new Vector2[Pieces + 1];
    readonly float[] angles = new float[Pieces];
    readonly float[] speeds = new float[Pieces];
    bool started;

    float PieceLength => settings.Length / Pieces;

    /// <summary>
    /// Advances the simulation. joint: transform of the joint that holds the chain. anchor: where the chain begins, relative to
    /// the joint. wind: velocity of the air that the figure feels, in figure units per second. gravity: direction of gravity,
    /// with length 1. time: present time in seconds, for the flutter. seconds: duration of this step.
    /// </summary>
    public void Step(in Matrix3x2 joint, Vector2 anchor, Vector2 wind, Vector2 gravity, float time, float seconds)
    {
        var root = Vector2.Transform(anchor, joint);
        if (started) wind -= Stir((root - Points[0]) / seconds);
        if (wind.X > 0) wind.X *= .2f; // wind from behind would wrap the chain around face and legs
        Points[0] = root;
        float above = Angles.Of(joint) + (settings.Lean - 90) * Angles.Degree;
        float stiff = settings.Stiff;
        float aim = Aim(wind, gravity);
        float strength = Math.Min(1.5f, .25f + wind.Length() / 300);
        float widest = Math.Min(WidestWave, settings.Wave * strength);
        for (int i = 0; i < Pieces; i++)
        {
            float part = (i + 1f) / Pieces;
            float wave = MathF.Sin(time * (3 + 3 * strength) - i * .95f + seed) * widest * (.4f + part);
            float target = aim + wave + settings.Curl * Angles.Degree * part;
            target = above + Angles.Shortest(above, target) * (1 - stiff);
            if (started) Turn(i, target, seconds); else angles[i] = target;
            if (i > 0) LimitBend(i);
            Points[i + 1] = Points[i] + Angles.Direction(angles[i]) * PieceLength;
            above = angles[i];
            stiff = 1 - settings.Bend;
        }
        started = true;
    }

    // Returns the direction in which gravity and air pull the chain.
    float Aim(Vector2 air, Vector2 down)
    {
        float aim = Angles.Of(down * settings.Weight + air * (settings.Air / 300)), hanging = Angles.Of(down), max = settings.Rise * Angles.Degree;
        return MathF.Abs(Angles.Shortest(hanging, aim)) <= max ? aim : hanging - max;
    }

    /// <summary>Makes the next step place the chain at rest, without speed.</summary>
    public void Restart() => started = false;

    /// <summary>Copies the shape and movement of another chain of the same length.</summary>
    public void CopyFrom(SoftChain other)
    {
        started = other.started;
        other.Points.CopyTo(Points, 0);
        other.angles.CopyTo(angles, 0);
        other.speeds.CopyTo(speeds, 0);
    }

    /// <summary>Rotates the whole chain by an angle in radians.</summary>
    public void TurnBy(float angle)
    {
        for (int i = 0; i < Pieces; i++) angles[i] += angle;
    }

    void Turn(int piece, float target, float seconds)
    {
        float spring = 260 - 20 * piece, damping = 22; // the spring is weaker towards the tip, which follows later
        speeds[piece] += (Angles.Shortest(angles[piece], target) * spring - speeds[piece] * damping) * seconds;
        angles[piece] += speeds[piece] * seconds;
    }

    // Returns the velocity of the air that the root's own movement causes.
    static Vector2 Stir(Vector2 speed) => speed * Math.Min(.6f, StrongestStir / Math.Max(1, speed.Length()));

    // Limits the bend between this piece and the one above.
    void LimitBend(int piece)
    {
        float bend = Angles.Shortest(angles[piece - 1], angles[piece]);
        if (MathF.Abs(bend) <= SharpestBend) return;
        angles[piece] = angles[piece - 1] + MathF.CopySign(SharpestBend, bend);
        speeds[piece] = speeds[piece - 1];
    }

    /// <summary>
    /// Pushes the cloth out of a leg: in front of the leg if side is 1, behind it if side is -1. gap: distance to keep from the
    /// middle of the leg. All lengths and positions are in figure units.
    /// </summary>
    public void KeepOffLeg(Vector2 hip, Vector2 knee, Vector2 foot, float side, float gap)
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
            if (depth > 0) Points[i] += outward * Math.Min(depth, settings.Push * Math.Min(1, i / 4f));
        }
    }

    /// <summary>
    /// Lays the part of the chain that hangs below the ground flat onto the ground. That part then points to the back of the
    /// figure, or to the front if the chain already swings far forward. ground: height of the ground in figure units.
    /// </summary>
    public void LieOn(float ground)
    {
        float side = 0;
        for (int i = 1; i <= Pieces; i++)
        {
            if (Points[i].Y >= ground && side == 0) continue;
            if (side == 0) side = Points[i].X > Points[i - 1].X + PieceLength * .6f ? 1 : -1;
            float drop = Math.Clamp(Points[i - 1].Y - ground, 0, PieceLength);
            float horizontal = MathF.Sqrt(PieceLength * PieceLength - drop * drop);
            Points[i] = new Vector2(Points[i - 1].X + side * horizontal, Points[i - 1].Y - drop);
        }
        if (side != 0) SoftenCorners();
    }

    void SoftenCorners()
    {
        for (int i = 1; i < Pieces; i++) Points[i] = (Points[i - 1] + Points[i] * 2 + Points[i + 1]) / 4;
    }
}
