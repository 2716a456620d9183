using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Settings for one shot of a bullet pattern. (Danmaku means bullet pattern; "Uint" is misspelt for unit.)</summary>
public sealed class DanmakuUintConfig
{
    /// <summary>The weapon that is shot.</summary>
    public WeaponType WeaponType;

    /// <summary>Seconds from the start of the shot's group until the warning, or until the shot if it has no warning.</summary>
    public float UintDelay;

    /// <summary>If true, a warning is shown for two seconds before the shot. The warning marks where the weapon will enter the screen.</summary>
    public bool HasWarnning = true;

    /// <summary>The object from whose position the weapon is shot.</summary>
    public SceneObject StartTrans = null!;

    /// <summary>
    /// The object that the weapon is aimed at, or null for the hero. The aim is fixed when the delay before the shot (UintDelay)
    /// begins.
    /// </summary>
    public SceneObject? TargetTrans;
}

/// <summary>One shot of a bullet pattern: fires a weapon from a fixed point, usually offscreen, and reports when that weapon is gone.</summary>
public sealed class ScreenDanmaku : Component
{
    const float WARNING_DURATION = 2;

    readonly EventHelper eventHelper = new();
    DanmakuUintConfig danmakuUintConfig = null!;
    Action<ScreenDanmaku> onRemovedCallback = null!;
    WeaponManager weapons = null!;
    BaseWeapon? currentWeapon;

    /// <summary>World position from which the weapon is shot. Set by <see cref="StartCount"/>.</summary>
    public Vector2 StartPos { get; private set; }

    /// <summary>World position that the weapon is aimed at. Set by <see cref="StartCount"/>, and then fixed.</summary>
    public Vector2 TargetPos { get; private set; }

    /// <summary>Subscribes to the removal of weapons.</summary>
    protected override void Wake()
    {
        weapons = GamePlay.instance!.enemyWeaponManager;
        weapons.actorRemoveEvent += OnActorRemoved;
    }

    /// <summary>Stops listening to the removal of weapons.</summary>
    protected override void OnDestroyed() => weapons.actorRemoveEvent -= OnActorRemoved;

    /// <summary>
    /// Waits for the delay and the warning in the settings, then fires the weapon. removedCallback is called once the weapon is
    /// gone.
    /// </summary>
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
        var start = danmakuUintConfig.StartTrans.Position2D; // read again, since it may have moved
        var offset = TargetPos - start;
        float angle = MathF.Atan2(offset.Y, offset.X) * 180 / MathF.PI + 180; // weapon sprites face left
        currentWeapon = weapons.GenerateWeapon(danmakuUintConfig.WeaponType, start, angle, Team.enemySide);
        if (currentWeapon is null) onRemovedCallback(this); // otherwise, the group would wait forever
        else currentWeapon.Fire(start, TargetPos, true);
    }

    void OnActorRemoved(BaseActor actor)
    {
        if (actor != currentWeapon) return;
        currentWeapon = null;
        onRemovedCallback(this);
    }
}
