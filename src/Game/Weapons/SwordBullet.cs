namespace Vorlane;

/// <summary>A flying sword of an enemy that pursues a target. It turns towards the target more and more quickly.</summary>
public sealed class SwordBullet : BaseWeapon
{
    [Authored] readonly float _MoveSpeed = 12;

    // The fraction of the turn towards the target that the sword makes per second, and how much that grows each second.
    [Authored] readonly float _RotateSpeed = 1, _RotateAcceleration = 1;

    SceneObject? target;
    float flyingDeltaTime;

    /// <summary>
    /// Sets the object that the sword pursues. If null, the sword flies straight on. Call this for each flight, because a reused
    /// sword keeps its last target.
    /// </summary>
    public void SetTarget(SceneObject? target) => this.target = target;

    /// <summary>
    /// Starts the flight in the direction to which the sword's right side points. All arguments are ignored: call
    /// <see cref="SetTarget"/> to choose a target.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect) => (IsFired, flyingDeltaTime) = (true, 0);

    /// <summary>Moves the sword forwards, and turns it towards its target, as long as the target's object is active.</summary>
    protected override void Update()
    {
        if (!IsFired || !hasInit) return;
        Object.Position2D += Object.Right * Time.Delta * _MoveSpeed;
        if (!target.Exists() || !target.Active) return;
        flyingDeltaTime += Time.Delta;
        float part = (_RotateSpeed + _RotateAcceleration * flyingDeltaTime) * Time.Delta;
        float angle = MathUtil.calculRotation(target.Position2D - Object.Position2D, Object.Rotation) - Object.Rotation;
        Object.Rotation += angle * Math.Min(part, 1);
    }

    /// <summary>Destroys the sword with a sound.</summary>
    public override void DestroySelf()
    {
        if (hasInit) playBreakSound();
        base.DestroySelf();
    }
}
