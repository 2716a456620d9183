namespace Vorlane;

/// <summary>
/// A hook of the twins, two bosses, that drags a stone back with it. It picks up the stone where it stops, and stays there until
/// <see cref="MoveBackHook"/> pulls both back, through whoever stands in between.
/// </summary>
public sealed class HookBehavirour : Component
{
    [Authored] readonly Line _ChainRenderer = null!;

    // Where the hook starts, the hook itself, and where the stone hangs on it.
    [Authored] readonly SceneObject _FirstPoint = null!, _HookTrans = null!, _HookWeaponPoint = null!;

    // Weapon of the hook while it carries no stone.
    [Authored] readonly BaseWeapon _HookWeapon = null!;

    // A stone that is in the scene from the start, if any. Breaking it interrupts the hook, too.
    [Authored] readonly HookStoneWeapon? _HookStoneWeapon;

    // Shown where a stone breaks.
    [Authored] readonly SceneObject _StoneBrokenVFX = null!;

    // Speed in units per second, and the distance from its target at which the hook stops.
    [Authored] readonly float _MoveSpeed = 1, _HookOffset = 4;

    /// <summary>
    /// OnShootCompleteAction: called when the hook has picked up its stone. OnBackCompleteAction: called when the hook is back.
    /// OnStoneBrokenAction: called when a hit, an enemy or another stone has destroyed the stone.
    /// </summary>
    public Action? OnShootCompleteAction, OnBackCompleteAction, OnStoneBrokenAction;

    HookStoneWeapon? currentHookWeapon;

    /// <summary>Puts the hook into play, hidden.</summary>
    public void Init()
    {
        _HookWeapon.init();
        _HookStoneWeapon?.Activate();
        watch(_HookStoneWeapon);
        BrokenHook();
    }

    void watch(HookStoneWeapon? stone) => stone?.OnStoneHasbeDestroy = () => OnStoneDestroyed(stone);

    /// <summary>Throws the hook towards this position, where it picks up a stone.</summary>
    public void ShootHook(Vector2 hookTarget)
    {
        var from = _FirstPoint.Position2D;
        var dir = Utils.Direction(from, hookTarget);
        (_HookTrans.Position2D, _HookTrans.Up) = (from, dir);
        show(true);
        _HookWeapon.Object.Active = true;
        fly(hookTarget - dir * _HookOffset, catchStone);
    }

    void fly(Vector2 target, Action arrived) => _HookTrans.MoveTo(target, speed: _MoveSpeed).Ease(Ease.Linear).OnComplete(arrived);

    void catchStone()
    {
        _HookWeapon.Object.Active = false;
        currentHookWeapon = (HookStoneWeapon?)GamePlay.instance!.enemyWeaponManager.GenerateWeapon(
            WeaponType.HookActivateWeapon, _HookWeaponPoint.Position2D, 0, Team.neutral, Object.GetInParents<BossOfParts>());
        watch(currentHookWeapon);
        OnShootCompleteAction?.Invoke();
    }

    void OnStoneDestroyed(HookStoneWeapon stone)
    {
        stone.OnStoneHasbeDestroy = null;
        if (stone == currentHookWeapon) currentHookWeapon = null;
        crumble(stone);
        _HookWeapon.Object.Active = true;
        OnStoneBrokenAction?.Invoke();
    }

    void crumble(HookStoneWeapon stone)
    {
        _StoneBrokenVFX.Position2D = stone.Object.Position2D;
        _StoneBrokenVFX.Restart();
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_GunShiGuai_RockBroke);
    }

    /// <summary>Pulls the hook back, together with its stone. The stone breaks when it arrives.</summary>
    public void MoveBackHook()
    {
        currentHookWeapon?.curTeam = Team.enemySide; // so that the stone can't hurt the twin on its way back
        fly(_FirstPoint.Position2D, () =>
        {
            if (currentHookWeapon is { } stone) crumble(stone); // the stone breaks in his hand
            BrokenHook();
            OnBackCompleteAction?.Invoke();
        });
    }

    /// <summary>Draws the chain, and keeps the stone at the hook.</summary>
    protected override void Update()
    {
        if (!_HookTrans.Active) return;
        _ChainRenderer.SetPoints(_FirstPoint.Position2D, _HookTrans.Position2D);
        currentHookWeapon?.Object.Position2D = _HookWeaponPoint.Position2D;
    }

    /// <summary>Removes the hook and its stone immediately, wherever they are.</summary>
    public void BrokenHook()
    {
        App.Current.Tweens.Kill(_HookTrans);
        currentHookWeapon?.OnStoneHasbeDestroy = null;
        currentHookWeapon?.DestroySelf();
        currentHookWeapon = null;
        _HookWeapon.Object.Active = false;
        show(false);
    }

    void show(bool isOut) => _HookTrans.Active = _ChainRenderer.Object.Active = isOut;
}
