namespace Vorlane;

/// A ring of pieces that widens until it has reached its full size.
public abstract class RingWeapon : BaseWeapon
{
    [Authored] protected readonly int _SectionCount = 16;
    [Authored] readonly float _InitRadius = 1, _MaxRadius = 18;

    /// Units each time it widens.
    [Authored] readonly float _ExpandSpeed = .1f;

    float radius;

    /// 1 for pieces that follow each other to the left, from the top on.
    protected abstract int turn { get; }

    public override void init()
    {
        base.init();
        radius = _InitRadius;
    }

    /// Each piece reaches from its own corner to the next.
    protected Vector2 corner(int index) =>
        Object.Position2D + radius * MathUtil.rotateByAngle(Vector2.UnitY, Object.Rotation + turn * 360f * index / _SectionCount);

    /// False when it is as large as it gets.
    protected bool widen(float scale)
    {
        radius = Math.Min(radius + _ExpandSpeed * scale, _MaxRadius);
        return radius < _MaxRadius;
    }
}

/// A piece of a ring: a weapon of its own.
public abstract class RingPiece : BaseWeapon
{
    const float Thickness = .5f;

    [Authored] readonly BoxCollider _BoxCollider2D = null!;

    public Vector2 FirstPoint { get; private set; }
    public Vector2 SecondPoint { get; private set; }

    protected Vector2 size => _BoxCollider2D.Size;

    public virtual void Span(Vector2 first, Vector2 second)
    {
        (FirstPoint, SecondPoint) = (first, second);
        Object.Position2D = (first + second) / 2;
        Object.Rotation = MathUtil.calculRotation(second - first, 0);
        _BoxCollider2D.Size = new(Vector2.Distance(first, second), Thickness);
    }

    /// Heard where it is seen.
    protected void crack()
    {
        if (hasInit && isInView()) burstOnStruck();
    }
}
