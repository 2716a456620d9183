using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// A part of the light king that can be hit: an arm, or his crown. A defeated part recovers if the other part of its pair, its
/// brother, is alive.
/// </summary>
public class HellSuppresserModule : BaseEnemy
{
    const float RESTORE_DELAY = 3, FlashTime = 4f / Clock.FramesPerSecond, StruckRim = .04f, Spent = .24f, MeltTime = 2;

    [Authored] readonly HellSuppresserModule? _BrotherModule;

    // Names of this part's pieces in the king's figure. They look cracked while the part recovers, and vanish when it dies. Before an
    // attack the first one is marked.
    [Authored] readonly string[] _Parts = [];
    [Authored] readonly Line? _LineRenderer; // band to its brother, shown while this part recovers

    /// <summary>The king to whom the part belongs.</summary>
    protected HellSuppresserBossNew king = null!;

    /// <summary>Raised each time the part is defeated, even if it will recover.</summary>
    public event Action? OnDeathCallback;

    /// <summary>True while the defeated part recovers. It can't be hit meanwhile.</summary>
    public bool IsInRestore { get; private set; }

    /// <summary>Puts the part into play as a piece of the king's figure.</summary>
    public void attach(HellSuppresserBossNew owner)
    {
        king = owner;
        animation = owner.Body;
        Object.GetInChildren<StatusBar>(withInactive: true)!.SetAttackingPart(owner.Body, _Parts[0]);
        Object.Active = true;
        init();
    }

    /// <summary>Takes the part out of play and hides it.</summary>
    public virtual void detach()
    {
        if (hasInit) unInit();
        Object.Active = false;
    }

    /// <summary>Puts the part into play, undamaged.</summary>
    public override void init()
    {
        base.init();
        stopLookAt();
        IsInRestore = false;
        showParts(1);
    }

    /// <summary>Stops what the part does and takes it out of play.</summary>
    public override void unInit()
    {
        StopRoutines();
        base.unInit();
    }

    /// <summary>Sets whether hits reach the part.</summary>
    public void setAtkEnable(bool enable) => colliJudgeAbility!.canReceiveCollision = enable;

    // ---- hits

    /// <summary>Despite its name, applies the hit to this part and shows its effect. Returns the health that was taken.</summary>
    public override int filterDamage(DamageInfo damageInfo)
    {
        int real = base.filterDamage(damageInfo);
        if (real > 0) showHit(damageInfo.OtherPos);
        return real;
    }

    // Shows the effect of a hit halfway between the part and where the attack came from.
    void showHit(Vector2 from)
    {
        var aim = getAimPos().AsVector2();
        if (from == default) from = aim + new Vector2(App.Current.CosmeticRandom.Range(0, 2), App.Current.CosmeticRandom.Range(0, 2));
        game.vfxManager.generateVFX(VFXType.mingBossHit, null, new((aim + from) / 2, 0), aim - from)?.playOnce(1.5f, null, true);
    }

    /// <summary>
    /// Lets the part flash. A defeated part recovers after three seconds if the other part of its pair is alive; otherwise both
    /// are lost.
    /// </summary>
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
            king.Body.SetCracks(part, torn);
            king.Body.SetRim(part, rim);
        }
    }

    /// <summary>Lets the rim of this part flash in the king's figure.</summary>
    public override void FlashWhite() => StartRoutine(CoFlash());

    IEnumerator<Wait> CoFlash()
    {
        showParts(1, rim: StruckRim);
        yield return Wait.Seconds(FlashTime);
        if (isAlive) showParts(1);
    }

    // Recovers after three seconds, with the health that its brother had when this part was defeated.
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
        if (show) _LineRenderer.SetArc(Object.Position2D, _BrotherModule!.Object.Position2D);
    }

    // Defeats the part for good.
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

    // Fades the part out in the first third of the time, while its ink is still in the air.
    IEnumerator<Wait> doMeltDisappear()
    {
        yield return App.Current.Tweens.Number(this, 1, 0, MeltTime, left => showParts(Math.Max(0, 3 * left - 2)));
        detach();
    }
}

/// <summary>One of the light king's two hands that strike with a weapon of their own. While a hand strikes, it can't be hit.</summary>
public sealed class HellSuppresserHandModule : HellSuppresserModule
{
    [Authored] readonly BaseWeapon _HandWeapon = null!;
    [Authored] readonly SceneObject _FistEffect = null!;

    /// <summary>Puts the hand into play, with its weapon hidden.</summary>
    public override void init()
    {
        base.init();
        _HandWeapon.init();
        (_HandWeapon.owner, _HandWeapon.curTeam, _HandWeapon.Object.Active) = (king, curTeam, false);
    }

    /// <summary>Takes the hand and its weapon out of play.</summary>
    public override void unInit()
    {
        _HandWeapon.unInit();
        base.unInit();
    }

    /// <summary>If show is true, plays the effect at the fist from its start. Otherwise hides it.</summary>
    public void TurnFistEffect(bool show)
    {
        if (show) _FistEffect.Restart();
        else _FistEffect.Active = false;
    }

    /// <summary>Starts or ends a strike: the weapon of the hand hurts the hero, and the hand can't be hit meanwhile.</summary>
    public void setWeaponCollideEnable(bool enable)
    {
        colliJudgeAbility!.canReceiveCollision = !enable && isAlive;
        _HandWeapon.Object.Active = enable;
    }
}
