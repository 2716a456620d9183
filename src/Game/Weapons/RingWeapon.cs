namespace Vorlane;

/// <summary>Base class of rings that widen up to a maximum radius. A ring consists of sections, which are weapons of their own.</summary>
public abstract class RingWeapon : BaseWeapon
{
    /// <summary>Number of sections in the ring.</summary>
    [Authored] protected readonly int _SectionCount = 16;
    [Authored] readonly float _InitRadius = 1, _MaxRadius = 18;

    // World units that the radius grows by in each physics step.
    [Authored] readonly float _ExpandSpeed = .1f;

    float radius;

    /// <summary>Direction in which the sections are numbered, beginning at the top: 1 for counter-clockwise, -1 for clockwise.</summary>
    protected abstract int winding { get; }

    /// <summary>Puts the ring into play with its initial radius.</summary>
    public override void init()
    {
        base.init();
        radius = _InitRadius;
    }

    /// <summary>
    /// Returns the position in the world where a section begins. It ends where the next one begins. index: that of the section,
    /// from 0.
    /// </summary>
    protected Vector2 sectionStart(int index) =>
        Object.Position2D + radius * MathUtil.rotateByAngle(Vector2.UnitY, Object.Rotation + winding * 360f * index / _SectionCount);

    /// <summary>
    /// Widens the ring by as much as it grows in one physics step. scale: factor for that growth. Returns false when the maximum
    /// radius is reached.
    /// </summary>
    protected bool widen(float scale)
    {
        radius = Math.Min(radius + _ExpandSpeed * scale, _MaxRadius);
        return radius < _MaxRadius;
    }
}

/// <summary>Base class of the sections of an expanding ring. Each section is a weapon with its own contacts and health.</summary>
public abstract class RingSection : BaseWeapon
{
    const float Thickness = .5f;

    [Authored] readonly BoxCollider _BoxCollider2D = null!;

    /// <summary>Position in the world where the section begins.</summary>
    public Vector2 FirstPoint { get; private set; }

    /// <summary>Position in the world where the section ends.</summary>
    public Vector2 SecondPoint { get; private set; }

    /// <summary>Length (X) and thickness (Y) of the section, in world units.</summary>
    protected Vector2 size => _BoxCollider2D.Size;

    /// <summary>Moves the section between two points in the world, and makes it as long as their distance.</summary>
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
