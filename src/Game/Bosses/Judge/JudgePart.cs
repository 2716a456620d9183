using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// Something the judge fights with: an enemy of its own that only he orders about. What it does when is led by its graph.
public abstract class JudgePart : BaseEnemy
{
    const float WakingTime = 1, DyingTime = 3;
    static readonly Vector3 inFront = new(0, 0, -12);

    [Authored] readonly JudgePartGraph graph = null!;

    /// It is gone.
    public Action<BaseActor>? OnDeath;

    protected JudgeBossBaseSkill[] skills { get; private set; } = [];

    /// What it was ordered to do last.
    protected abstract JudgeBossBaseSkill? currentSkill { get; }

    public Figure Body => animation!;
    public bool IsInIdle() => graph.IsInIdle;
    public void Raise(BossEvent happened) => graph.Raise(happened);

    public override void init()
    {
        if (hasInit) return;
        Object.Active = true;
        base.init();
        stopLookAt();
        setInReach(false);
        Appear();
        StartRoutine(CoWake());
    }

    IEnumerator<Wait> CoWake()
    {
        yield return Wait.Seconds(WakingTime);
        setInReach(true);
        skills = [.. Object.Components.OfType<JudgeBossBaseSkill>()];
        foreach (var skill in skills)
        {
            skill.RelatedModule = this;
            skill.Init();
            skill.OnPrepareEnd = () => Raise(BossEvent.OnPrepareEnd);
            skill.OnAttackEnd = () => Raise(BossEvent.OnAttackEnd);
            skill.OnBrokenEnd = () => Raise(BossEvent.OnBrokenEnd);
        }
        wake();
        Raise(BossEvent.BackToIdle);
    }

    protected virtual void wake() { }

    public override void unInit()
    {
        StopRoutines();
        foreach (var skill in skills) skill.UnInit();
        base.unInit();
    }

    /// Whether it can do that now.
    public virtual bool Take(JudgeBossSkill.SkillAction action)
    {
        SetSkillLevel(action.SkillLevel);
        return true;
    }

    public void SetSkillLevel(int level) => currentSkill!.SetLevel(level);

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (!isAlive) Raise(BossEvent.OnDeath);
    }

    // ---- led by the graph

    public virtual void DoIdle() { }

    protected virtual bool canBeInterrupted => false;

    public virtual void DoPrepare()
    {
        myHealth!.setStatus(StatusBar.BarStatus.attack, canBeInterrupted);
        currentSkill!.Prepare();
    }

    public virtual void DoAttack()
    {
        myHealth!.setStatus(StatusBar.BarStatus.idle);
        currentSkill!.Attack();
    }

    public void DoBroken()
    {
        myHealth!.setStatus(StatusBar.BarStatus.idle);
        currentSkill!.Broken();
    }

    public void DoDie() => StartRoutine(CoDie());

    IEnumerator<Wait> CoDie()
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ZhongJianBoss_JiSui);
        game.vfxManager.generateVFX(VFXType.OxHorseDie, null, getAimPos() + inFront, default)?.playOnce(0, null, true);
        currentSkill?.Stop();
        fall();
        Body.Play("die");
        yield return Wait.Seconds(DyingTime);
        dispose();
        OnDeath?.Invoke(this);
    }

    protected virtual void fall() => setInReach(false);

    protected void setInReach(bool isInReach) => canBeAimingAt = colliJudgeAbility!.canReceiveCollision = isInReach;
}
