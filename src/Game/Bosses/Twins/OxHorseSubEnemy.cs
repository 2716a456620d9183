using static Vorlane.StatusBar;

namespace Vorlane;

/// <summary>
/// Base class of the parts of a twin, one of two bosses, that can be hit. The twin decides what they do, and whether they recover
/// from a defeat.
/// </summary>
public abstract class OxHorseSubEnemy : BaseEnemy
{
    // Names of this part's pieces in the twin's figure. They are hidden while the part is defeated.
    [Authored] readonly string[] models = [];

    // Band to the same part of the other twin, shown while this part recovers.
    [Authored] readonly Line _Link = null!;

    Routine? recovering;

    /// <summary>The twin to which this part belongs.</summary>
    protected OxHorseBoss boss { get; private set; } = null!;

    /// <summary>Level of the current attack, from 0.</summary>
    protected int level { get; private set; }

    /// <summary>Which of the twin's parts this is.</summary>
    public OxHorseSkillType OxHorseSkillType { get; private set; }

    /// <summary>True while the defeated part is hidden and waits for its recovery.</summary>
    public bool IsRecovering => recovering is { IsPending: true };

    /// <summary>Sets the twin and the kind of this part. Has to be called before init.</summary>
    public void Setup(OxHorseBoss boss, OxHorseSkillType oxHorseSkillType)
    {
        (this.boss, OxHorseSkillType, animation) = (boss, oxHorseSkillType, boss.Body);
        Object.Active = true;
    }

    /// <summary>Puts the part into play and shows it in the twin's figure.</summary>
    public override void init()
    {
        base.init();
        stopLookAt();
        showModel(true);
    }

    /// <summary>Stops what the part does and takes it out of play.</summary>
    public override void unInit()
    {
        StopRoutines();
        _Link.Object.Active = false;
        base.unInit();
        canBeAimingAt = false;
    }

    /// <summary>Shows or hides the part in the twin's figure.</summary>
    protected virtual void showModel(bool show)
    {
        App.Current.Tweens.Kill(models); // the part may still be fading in
        boss.Show(models, show ? 1 : 0);
    }

    // ---- called by the twin

    /// <summary>Number of variants of this part's attack. The twin selects one of them by its index, the level. Unlimited by default.</summary>
    protected virtual int levelCount => int.MaxValue;

    /// <summary>Name of the part's skill in error messages. Empty by default.</summary>
    protected virtual string displayName => "";

    /// <summary>Starts the preparation at this level. If there is no such level, uses level 0.</summary>
    public void Prepare(int level)
    {
        if (level >= levelCount) ZLog.error($"{displayName}技能等级越界 Level:{level}");
        this.level = level < levelCount ? level : 0;
        myHealth!.setStatus(BarStatus.attack);
        DoPrepare();
    }

    /// <summary>Called at the start of a preparation, after the telegraph has been shown. Overrides show the part's own effects.</summary>
    protected abstract void DoPrepare();

    /// <summary>Ends the telegraph. Overrides also attack.</summary>
    public virtual void DoAttack() => myHealth!.setStatus(BarStatus.idle);

    /// <summary>Ends the telegraph. Overrides also stop what the part does. When one part is defeated, this is called for all three.</summary>
    public virtual void DoBroken() => myHealth!.setStatus(BarStatus.idle);

    // ---- hits

    /// <summary>Shows the hit. If no health is left, the twin decides whether the part recovers.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (!isAlive) boss.OnPartDeath(this);
    }

    /// <summary>
    /// Hides this defeated part, and brings it back after time seconds. other: the same part of the other twin. This part returns
    /// with as much health as other has now.
    /// </summary>
    public void StartRecover(OxHorseSubEnemy other, float time)
    {
        showModel(false);
        playOnce(VFXType.OxHorseBroken);
        recovering = StartRoutine(CoRecover(other, other.health!.curHealth, time));
    }

    // Shows the band to the other part until the time is over, then restores this part.
    IEnumerator<Wait> CoRecover(OxHorseSubEnemy other, int recoverHealth, float time)
    {
        _Link.Object.Active = true;
        for (float passed = 0; passed <= time; passed += Time.Delta)
        {
            _Link.SetArc(Object.Position2D, other.Object.Position2D);
            yield return Wait.Frame;
        }
        _Link.Object.Active = false;
        restoreHealth(recoverHealth);
        boss.FadeIn(models);
    }

    /// <summary>Removes the part for good. Does nothing if it is gone already.</summary>
    public void Death()
    {
        if (!hasInit) return;
        DoBroken();
        showModel(false);
        playOnce(VFXType.OxHorseDie);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ZhongJianBoss_JiSui);
        unInit();
    }

    void playOnce(VFXType effect) => game.vfxManager.generateVFX(effect, null, getAimPos(), default)?.playOnce(1.5f, null, true);
}
