using static Vorlane.CommonEvent;

namespace Vorlane;

/// One shot of a bullet pattern.
public sealed class DanmakuUintConfig
{
    public WeaponType WeaponType;

    /// Seconds before the warning.
    public float UintDelay;

    /// Shows for a while where it will come into the picture.
    public bool HasWarnning = true;
    public SceneObject StartTrans = null!;

    /// Without one it aims at where the hero was when the delay began.
    public SceneObject? TargetTrans;
}

/// Shoots one weapon from a fixed point, mostly from outside the picture, and reports when that weapon is gone.
public sealed class ScreenDanmaku : Component
{
    const float WARNING_DURATION = 2;

    readonly EventHelper eventHelper = new();
    DanmakuUintConfig _DanmakuUintConfig = null!;
    Action<ScreenDanmaku> _OnRemovedCallback = null!;
    WeaponManager _weapons = null!;
    BaseWeapon? _CurrentWeapon;

    public Vector2 StartPos { get; private set; }
    public Vector2 TargetPos { get; private set; }

    protected override void Wake()
    {
        _weapons = GamePlay.instance!.enemyWeaponManager;
        _weapons.actorRemoveEvent += OnActorRemoved;
    }

    protected override void OnDestroyed() => _weapons.actorRemoveEvent -= OnActorRemoved;

    public void StartCount(DanmakuUintConfig danmakuUintConfig, Action<ScreenDanmaku> removedCallback)
    {
        (_DanmakuUintConfig, _OnRemovedCallback) = (danmakuUintConfig, removedCallback);
        StartRoutine(CoShoot());
    }

    IEnumerator<Wait> CoShoot()
    {
        var aim = _DanmakuUintConfig.TargetTrans?.Position ?? GamePlay.instance!.hero!.getAimPos();
        (StartPos, TargetPos) = (_DanmakuUintConfig.StartTrans.Place, new(aim.X, aim.Y));
        yield return Wait.Seconds(_DanmakuUintConfig.UintDelay);
        if (_DanmakuUintConfig.HasWarnning)
        {
            eventHelper.fireEvent(ID.OnStartWarning, this);
            yield return Wait.Seconds(WARNING_DURATION);
            eventHelper.fireEvent(ID.OnEndWarning, this);
        }
        Fire();
    }

    void Fire()
    {
        var start = _DanmakuUintConfig.StartTrans.Place; // it may have moved
        var way = TargetPos - start;
        float angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI + 180; // art looks left
        _CurrentWeapon = _weapons.GenerateWeapon(_DanmakuUintConfig.WeaponType, start, angle, Team.enemySide);
        if (_CurrentWeapon is null) _OnRemovedCallback(this); // else its group would wait for ever
        else _CurrentWeapon.Fire(start, TargetPos, true);
    }

    void OnActorRemoved(BaseActor actor)
    {
        if (actor != _CurrentWeapon) return;
        _CurrentWeapon = null;
        _OnRemovedCallback(this);
    }
}
