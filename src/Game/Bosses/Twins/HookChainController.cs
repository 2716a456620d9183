using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// A hook on a chain, thrown by the twins, two bosses. It flies far beyond its target, and is pulled back to where the throw
/// began.
/// </summary>
public sealed class HookChainController : Component
{
    const float Reach = 80;

    [Authored] readonly HookWeapon _HookWeapon = null!;
    [Authored] readonly ChainWeaponNew _ChainWeapon = null!;
    [Authored] readonly SceneObject _HookFlyVFX = null!;

    /// <summary>Called when a heavy sword has broken the hook.</summary>
    public Action? OnHookBrokenAction;

    Vector2 hookStartPos;
    bool isFlying;

    static SoundController sound => SoundController.Instance;

    /// <summary>Puts the hook and its chain into play, hidden, as weapons of this owner.</summary>
    public void Init(BaseActor owner)
    {
        GamePlay.instance!.enemyWeaponManager.RegisterActor(_HookWeapon);
        _ChainWeapon.init();
        foreach (BaseWeapon weapon in (ReadOnlySpan<BaseWeapon>)[_HookWeapon, _ChainWeapon]) (weapon.owner, weapon.curTeam) = (owner, Team.enemySide);
        _HookWeapon.OnDeath = _ =>
        {
            BrokenHook();
            OnHookBrokenAction?.Invoke();
        };
        BrokenHook();
    }

    /// <summary>Throws the hook from startPos in the direction of hookTarget and far beyond. speed: world units per second.</summary>
    public void ShootHook(Vector2 startPos, Vector2 hookTarget, float speed)
    {
        hookStartPos = startPos;
        _ChainWeapon.SetActive(true);
        _ChainWeapon.UpdateLinePosition(0, startPos);
        _ChainWeapon.UpdateLinePosition(1, startPos);
        _HookWeapon.Object.Position2D = startPos;
        _HookWeapon.SetActive(true);
        var dir = Utils.Direction(startPos, hookTarget);
        _HookWeapon.Object.Rotation = MathF.Atan2(dir.Y, dir.X) * 180 / MathF.PI - 90;
        fly(startPos + dir * Reach, speed, null);
        sound.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill01_ChainOut);
    }

    /// <summary>Pulls the hook back, then calls moveBackComplete. speed: world units per second.</summary>
    public void MoveBackHook(float speed, Action moveBackComplete)
    {
        if (!_HookWeapon.Object.Active)
        {
            moveBackComplete();
            return;
        }
        fly(hookStartPos, speed, () =>
        {
            BrokenHook();
            moveBackComplete();
        });
        sound.PlaySoundEvent(SoundEvents.Play_NiuTouMaMian_Skill01_ChainBack);
    }

    void fly(Vector2 target, float speed, Action? arrived)
    {
        isFlying = _HookFlyVFX.Active = true;
        _HookWeapon.OnMoveEnd = () =>
        {
            (_HookWeapon.OnMoveEnd, isFlying, _HookFlyVFX.Active) = (null, false, false);
            arrived?.Invoke();
        };
        _HookWeapon.Fire(target, speed);
        sound.PlaySoundEvent(SoundEvents.Play_VO_NiutouMamian_Skill01);
    }

    /// <summary>Keeps the end of the chain at the flying hook.</summary>
    protected override void Update()
    {
        if (isFlying) _ChainWeapon.UpdateLinePosition(1, _HookWeapon.getAimPos().AsVector2());
    }

    /// <summary>Removes the hook and its chain immediately, wherever they are.</summary>
    public void BrokenHook()
    {
        (_HookWeapon.OnMoveEnd, isFlying, _HookFlyVFX.Active) = (null, false, false);
        _HookWeapon.SetActive(false);
        _ChainWeapon.SetActive(false);
    }
}
