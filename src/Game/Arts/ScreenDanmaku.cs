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
    DanmakuUintConfig danmakuUintConfig = null!;
    Action<ScreenDanmaku> onRemovedCallback = null!;
    WeaponManager weapons = null!;
    BaseWeapon? currentWeapon;

    public Vector2 StartPos { get; private set; }
    public Vector2 TargetPos { get; private set; }

    protected override void Wake()
    {
        weapons = GamePlay.instance!.enemyWeaponManager;
        weapons.actorRemoveEvent += OnActorRemoved;
    }

    protected override void OnDestroyed() => weapons.actorRemoveEvent -= OnActorRemoved;

    public void StartCount(DanmakuUintConfig danmakuUintConfig, Action<ScreenDanmaku> removedCallback)
    {
        (this.danmakuUintConfig, onRemovedCallback) = (danmakuUintConfig, removedCallback);
        StartRoutine(CoShoot());
    }

    IEnumerator<Wait> CoShoot()
    {
        var aim = danmakuUintConfig.TargetTrans?.Position ?? GamePlay.instance!.hero!.getAimPos();
        (StartPos, TargetPos) = (danmakuUintConfig.StartTrans.Position2D, new(aim.X, aim.Y));
        yield return Wait.Seconds(danmakuUintConfig.UintDelay);
        if (danmakuUintConfig.HasWarnning)
        {
            eventHelper.fireEvent(ID.OnStartWarning, this);
            yield return Wait.Seconds(WARNING_DURATION);
            eventHelper.fireEvent(ID.OnEndWarning, this);
        }
        Fire();
    }

    void Fire()
    {
        var start = danmakuUintConfig.StartTrans.Position2D; // it may have moved
        var way = TargetPos - start;
        float angle = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI + 180; // art looks left
        currentWeapon = weapons.GenerateWeapon(danmakuUintConfig.WeaponType, start, angle, Team.enemySide);
        if (currentWeapon is null) onRemovedCallback(this); // else its group would wait for ever
        else currentWeapon.Fire(start, TargetPos, true);
    }

    void OnActorRemoved(BaseActor actor)
    {
        if (actor != currentWeapon) return;
        currentWeapon = null;
        onRemovedCallback(this);
    }
}
