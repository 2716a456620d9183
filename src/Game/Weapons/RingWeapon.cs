namespace Vorlane;

/// <summary>Base class of expanding rings, which consist of sections and widen up to a maximum radius.</summary>
public abstract class RingWeapon : BaseWeapon
{
    /// <summary>Number of sections in the ring.</summary>
    [Authored] protected readonly int _SectionCount = 16;
    [Authored] readonly float _InitRadius = 1, _MaxRadius = 18;

    // World units that the radius grows by in each physics step.
    [Authored] readonly float _ExpandSpeed = .1f;

    float radius;

    /// <summary>1 if the sections are numbered counterclockwise, -1 if clockwise. The first one starts at the top.</summary>
    protected abstract int winding { get; }

    /// <summary>Puts the ring into play with its initial radius.</summary>
    public override void init()
    {
        base.init();
        radius = _InitRadius;
    }

    /// <summary>Returns the world position where the section with this index starts, from 0. It ends where the next one starts.</summary>
    protected Vector2 sectionStart(int index) =>
        Object.Position2D + radius * MathUtil.rotateByAngle(Vector2.UnitY, Object.Rotation + winding * 360f * index / _SectionCount);

    /// <summary>
    /// Widens the ring by one physics step. scale: factor for the normal speed. Returns false once the ring has its maximum
    /// radius.
    /// </summary>
    protected bool widen(float scale)
    {
        radius = Math.Min(radius + _ExpandSpeed * scale, _MaxRadius);
        return radius < _MaxRadius;
    }
}

/// <summary>Base class of the sections of an expanding ring. Each is a weapon with contacts and health of its own.</summary>
public abstract class RingSection : BaseWeapon
{
    const float Thickness = .5f;

    [Authored] readonly BoxCollider _BoxCollider2D = null!;

    /// <summary>World position where the section starts.</summary>
    public Vector2 FirstPoint { get; private set; }

    /// <summary>World position where the section ends.</summary>
    public Vector2 SecondPoint { get; private set; }

    /// <summary>Length and thickness of the section, in world units.</summary>
    protected Vector2 size => _BoxCollider2D.Size;

    /// <summary>Places the section between two points, and makes it as long as their distance.</summary>
    public virtual void PlaceBetween(Vector2 first, Vector2 second)
    {
        (FirstPoint, SecondPoint) = (first, second);
        Object.Position2D = (first + second) / 2;
        Object.Rotation = MathUtil.calculRotation(second - first, 0);
        _BoxCollider2D.Size = new(Vector2.Distance(first, second), Thickness);
    }

    /// <summary>Plays the sound of a breaking section, if the section is on the screen.</summary>
    protected void playCrackSound()
    {
        if (hasInit && isInView()) playBreakSound();
    }
}
