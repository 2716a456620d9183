namespace Vorlane;

/// Throws its object in an arc that goes through the target, and on until something ends it.
public sealed class ParabolaMove : Component
{
    float _ShotSpeed, _LimitTime, _G;
    float? _Duration;
    Vector2 _Speed;
    bool _IsMoving;

    /// Scaled time: faster, under gravity that fits.
    public void Init(WeaponData data, float scale)
    {
        (_ShotSpeed, _LimitTime, _G) = (scale * data.maxMoveSpeed, data.minimumTime, scale * scale * data.g);
        _Duration = data.baseDuration ? data.maxMoveSpeed / scale : null;
    }

    public void Move(Vector2 targetPos)
    {
        var way = targetPos - Object.Place;
        float time = _Duration ?? Math.Max(way.Length() / _ShotSpeed, _LimitTime);
        _Speed = way / time - new Vector2(0, _G * time / 2);
        _IsMoving = true;
    }

    public void UnInit() => _IsMoving = false;

    protected override void PhysicsStep()
    {
        if (!_IsMoving) return;
        _Speed.Y += _G * Time.StepLength;
        Object.Place += _Speed * Time.StepLength;
        if (_Speed != default) Object.Rotation = MathF.Atan(_Speed.Y / _Speed.X) * 180 / MathF.PI;
    }
}
