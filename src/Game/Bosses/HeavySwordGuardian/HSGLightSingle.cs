using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// A blade of light. A line that widens tells where it will strike.
public sealed class HSGLightSingle : Component
{
    const float strikeTime = .5f, reach = 1000;

    [Authored] readonly Particles _vfx = null!;
    [Authored] readonly SceneObject _strike = null!;
    [Authored] readonly HSGLightSwordLineControl _vfxLine = null!;
    [Authored] readonly Collider _collider = null!;
    [Authored] readonly BaseWeapon _weapon = null!;

    /// How near to its aim it stands still.
    [Authored] readonly float _aimError = .5f;

    /// The slant at which a blade lies that follows sideways.
    [Authored] readonly Vector2 _leanVec2 = new(-1, 4.45f);

    SceneObject? _followTarget;
    float _aimSpeed, _aimStopRatio = 1, _markTime, _curFollowTime;
    bool _isHorizontal, _startShoot;

    public void init(BaseActor owner)
    {
        _weapon.init();
        _weapon.owner = owner;
        stop();
    }

    public void unInit()
    {
        stop();
        _weapon.unInit();
    }

    public void setFollow(SceneObject? followTarget, float aimSpeed, float aimStopRatio, bool isHorizontal) =>
        (_followTarget, _aimSpeed, _aimStopRatio, _isHorizontal, _curFollowTime) = (followTarget, aimSpeed, aimStopRatio, isHorizontal, 0);

    public void shoot(float markTime)
    {
        (_startShoot, _markTime) = (true, markTime);
        _vfx.Duration = markTime;
        _vfx.Play();
        _vfxLine.play(markTime);
        StartRoutine(CoStrike());
    }

    IEnumerator<Wait> CoStrike()
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_JianQiPao_Notice);
        yield return Wait.Seconds(_markTime);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_JianQiPao_Boom);
        setStriking(true);
        yield return Wait.Seconds(strikeTime);
        setStriking(false);
        _startShoot = false;
    }

    void setStriking(bool isOn) => _strike.Active = _collider.Enabled = isOn;

    /// The line is left to its end.
    public void stop()
    {
        StopRoutines();
        (_startShoot, _followTarget) = (false, null);
        setStriking(false);
        _vfx.StopAndClear();
    }

    protected override void Update()
    {
        if (!_startShoot || !_followTarget.Exists()) return;
        if (_curFollowTime / _markTime >= _aimStopRatio) _followTarget = null;
        else follow(_followTarget.Place);
        _curFollowTime += Time.Delta;
    }

    void follow(Vector2 target)
    {
        float distance = _isHorizontal ? getHorizontalDistX(target) : Object.Place.Y - target.Y;
        if (Math.Abs(distance) <= _aimError) return;
        float step = distance > 0 ? -_aimSpeed : _aimSpeed;
        Object.Place += _isHorizontal ? new(step, 0) : new(0, step);
    }

    /// How far it is beside the slanted line through the target.
    float getHorizontalDistX(Vector2 target)
    {
        var (own, aside, along) = (Object.Place, new Vector2(reach, 0), _leanVec2 * reach);
        MathUtil.twoLineSegmentInterSection(own - aside, own + aside, target - along, target + along, out var meeting, out _, out _);
        return own.X - meeting.X;
    }
}
