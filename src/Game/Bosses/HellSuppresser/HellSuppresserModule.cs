using static Vorlane.SoundController;

namespace Vorlane;

/// An arm of the king, or his crown: what swords are sent at. While its brother stands it comes back.
public class HellSuppresserModule : BaseEnemy
{
    const float RESTORE_DELAY = 3, FlashTime = 4f / Clock.FramesPerSecond, StruckRim = .04f, Spent = .24f, MeltTime = 2;

    [Authored] readonly HellSuppresserModule? _BrotherModule;

    /// Of the figure: they are cracked while it is down, and go with it. It strikes with the first.
    [Authored] readonly string[] _Parts = [];
    [Authored] readonly Line? _LineRenderer; // to its brother

    protected HellSuppresserBossNew king = null!;

    /// Each time it falls, for good or not.
    public event Action? OnDeathCallback;

    public bool IsInRestore { get; private set; }

    public void join(HellSuppresserBossNew owner)
    {
        king = owner;
        animation = owner.Body;
        Object.GetInChildren<StatusBar>(withInactive: true)!.StrikesWith(owner.Body, _Parts[0]);
        Object.Active = true;
        init();
    }

    public virtual void part()
    {
        if (hasInit) unInit();
        Object.Active = false;
    }

    public override void init()
    {
        base.init();
        stopLookAt();
        IsInRestore = false;
        showParts(1);
    }

    public override void unInit()
    {
        StopRoutines();
        base.unInit();
    }

    public void setAtkEnable(bool enable) => colliJudgeAbility!.canReceiveCollision = enable;

    // ---- hits

    public override int filterDamage(DamageInfo damageInfo)
    {
        int real = base.filterDamage(damageInfo);
        if (real > 0) showHit(damageInfo.OtherPos);
        return real;
    }

    /// Half way to where the blow came from, and on from there.
    void showHit(Vector2 from)
    {
        var aim = getAimPos().AsVector2();
        if (from == default) from = aim + new Vector2(App.Current.CosmeticRandom.Range(0, 2), App.Current.CosmeticRandom.Range(0, 2));
        game.vfxManager.generateVFX(VFXType.mingBossHit, null, new((aim + from) / 2, 0), aim - from)?.playOnce(1.5f, null, true);
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (isAlive)
        {
            FlashWhite();
            return;
        }
        activeCollision(false);
        if (_BrotherModule is { isAlive: true }) StartRoutine(WaitToRestore(_BrotherModule.health!.curHealth));
        else
        {
            DoDie();
            _BrotherModule?.DoDie();
        }
        OnDeathCallback?.Invoke();
    }

    void showParts(float alpha, float torn = 0, float rim = 0)
    {
        foreach (string part in _Parts)
        {
            king.Body.SetAlpha(part, alpha);
            king.Body.Tear(part, torn);
            king.Body.SetRim(part, rim);
        }
    }

    public override void FlashWhite() => StartRoutine(CoFlash());

    IEnumerator<Wait> CoFlash()
    {
        showParts(1, rim: StruckRim);
        yield return Wait.Seconds(FlashTime);
        if (isAlive) showParts(1);
    }

    /// To what the brother had when it fell.
    IEnumerator<Wait> WaitToRestore(int restoreHealth)
    {
        IsInRestore = true;
        canBeAimingAt = false;
        showParts(1, Spent);
        for (float waited = 0; waited < RESTORE_DELAY; waited += Time.Delta)
        {
            if (_LineRenderer is not null) showBand(true);
            yield return Wait.Frame;
        }
        if (_LineRenderer is not null) showBand(false);
        IsInRestore = false;
        showParts(1);
        base.restoreHealth(restoreHealth);
        canBeAimingAt = true;
    }

    void showBand(bool show)
    {
        _LineRenderer!.Object.Active = show;
        if (show) _LineRenderer.Leap(Object.Position2D, _BrotherModule!.Object.Position2D);
    }

    /// For good.
    void DoDie()
    {
        if (!hasInit) return;
        StopRoutines();
        if (_LineRenderer is not null) showBand(false);
        canBeAimingAt = IsInRestore = false;
        Object.GetInChildren<BuffContainer>()?.UnInit();
        game.vfxManager.generateVFX(VFXType.mingBossDie, null, Object.Position, default)?.playOnce(1.5f, null, true);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_JiSui);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Vo_Monster_DieA);
        king.OnRealModuleDeath(this);
        StartRoutine(doMeltDisappear());
    }

    /// Gone while its ink is still in the air.
    IEnumerator<Wait> doMeltDisappear()
    {
        yield return App.Current.Tweens.Number(this, 1, 0, MeltTime, left => showParts(Math.Max(0, 3 * left - 2)));
        part();
    }
}

/// One of the two hands that strike themselves. While one strikes it can't be hit.
public sealed class HellSuppresserHandModule : HellSuppresserModule
{
    [Authored] readonly BaseWeapon _HandWeapon = null!;
    [Authored] readonly SceneObject _FistEffect = null!;

    public override void init()
    {
        base.init();
        _HandWeapon.init();
        (_HandWeapon.owner, _HandWeapon.curTeam, _HandWeapon.Object.Active) = (king, curTeam, false);
    }

    public override void unInit()
    {
        _HandWeapon.unInit();
        base.unInit();
    }

    /// From its beginning.
    public void TurnFistEffect(bool show)
    {
        if (show) _FistEffect.Restart();
        else _FistEffect.Active = false;
    }

    public void setWeaponCollideEnable(bool enable)
    {
        colliJudgeAbility!.canReceiveCollision = !enable && isAlive;
        _HandWeapon.Object.Active = enable;
    }
}
