namespace Vorlane;

/// A hook that catches a stone where it stops, hangs there with it for a while, and is pulled back through whoever stands in between.
public sealed class HookBehavirour : Component
{
    [Authored] readonly Line _ChainRenderer = null!;

    /// Where it is thrown from, the hook, and where on it the stone hangs.
    [Authored] readonly SceneObject _FirstPoint = null!, _HookTrans = null!, _HookWeaponPoint = null!;

    /// What the bare hook hurts with.
    [Authored] readonly BaseWeapon _HookWeapon = null!;

    /// One that stands somewhere from the start: whoever breaks it breaks the hook's hold too.
    [Authored] readonly HookStoneWeapon? _HookStoneWeapon;

    /// What is left of a stone when it breaks.
    [Authored] readonly SceneObject _StoneBrokenVFX = null!;

    /// Units a second, and how far short of its target it stops.
    [Authored] readonly float _MoveSpeed = 1, _HookOffset = 4;

    public Action? OnShootCompleteAction, OnBackCompleteAction, OnStoneBrokenAction;

    HookStoneWeapon? currentHookWeapon;

    public void Init()
    {
        _HookWeapon.init();
        _HookStoneWeapon?.Activate();
        watch(_HookStoneWeapon);
        BrokenHook();
    }

    void watch(HookStoneWeapon? stone) => stone?.OnStoneHasbeDestroy = () => OnStoneDestroyed(stone);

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

    public void MoveBackHook()
    {
        currentHookWeapon?.curTeam = Team.enemySide; // on its way to him it does him no harm
        fly(_FirstPoint.Position2D, () =>
        {
            if (currentHookWeapon is { } stone) crumble(stone); // in his fist
            BrokenHook();
            OnBackCompleteAction?.Invoke();
        });
    }

    protected override void Update()
    {
        if (!_HookTrans.Active) return;
        _ChainRenderer.SetPoints(_FirstPoint.Position2D, _HookTrans.Position2D);
        currentHookWeapon?.Object.Position2D = _HookWeaponPoint.Position2D;
    }

    /// Gone at once, wherever it is, and its stone with it.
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
