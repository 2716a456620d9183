using static Vorlane.StatusBar;

namespace Vorlane;

/// A part of a twin that swords can break. The twin decides what it does, and whether it comes back.
public abstract class OxHorseSubEnemy : BaseEnemy
{
    /// Parts of the twin's figure that are gone while it is broken.
    [Authored] readonly string[] models = [];

    /// To the same part of the other twin, while that lends it strength.
    [Authored] readonly Line _Link = null!;

    Routine? recovering;

    protected OxHorseBoss boss { get; private set; } = null!;
    protected int level { get; private set; }
    public OxHorseSkillType OxHorseSkillType { get; private set; }
    public bool IsRecovering => recovering is { IsPending: true };

    public void Setup(OxHorseBoss boss, OxHorseSkillType oxHorseSkillType)
    {
        (this.boss, OxHorseSkillType, animation) = (boss, oxHorseSkillType, boss.Body);
        Object.Active = true;
    }

    public override void init()
    {
        base.init();
        stopLookAt();
        showModel(true);
    }

    public override void unInit()
    {
        StopRoutines();
        _Link.Object.Active = false;
        base.unInit();
        canBeAimingAt = false;
    }

    protected virtual void showModel(bool show)
    {
        App.Current.Tweens.Kill(models); // it may still be taking shape again
        boss.Show(models, show ? 1 : 0);
    }

    // ---- what the twin orders

    /// How many levels it has been given. Whoever calls others counts them himself.
    protected virtual int levels => int.MaxValue;
    protected virtual string art => "";

    public void Prepare(int level)
    {
        if (level >= levels) ZLog.error($"{art}技能等级越界 Level:{level}");
        this.level = level < levels ? level : 0;
        myHealth!.setStatus(BarStatus.attack);
        DoPrepare();
    }

    protected abstract void DoPrepare();

    public virtual void DoAttack() => myHealth!.setStatus(BarStatus.idle);

    /// Any part that breaks interrupts all three.
    public virtual void DoBroken() => myHealth!.setStatus(BarStatus.idle);

    // ---- hits

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (!isAlive) boss.OnPartDeath(this);
    }

    public void StartRecover(OxHorseSubEnemy other, float time)
    {
        showModel(false);
        playOnce(VFXType.OxHorseBroken);
        recovering = StartRoutine(CoRecover(other, other.health!.curHealth, time));
    }

    /// To what the other one had when this one broke.
    IEnumerator<Wait> CoRecover(OxHorseSubEnemy other, int recoverHealth, float time)
    {
        _Link.Object.Active = true;
        for (float passed = 0; passed <= time; passed += Time.Delta)
        {
            _Link.Leap(Object.Position2D, other.Object.Position2D);
            yield return Wait.Frame;
        }
        _Link.Object.Active = false;
        restoreHealth(recoverHealth);
        boss.Melt(models);
    }

    /// It does not come back.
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
