using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// <summary>
/// Base class of the pen, book and tablet that fight for the judge, a boss: separate enemies that only he controls. A state
/// machine decides when they prepare and attack.
/// </summary>
public abstract class JudgePart : BaseEnemy
{
    const float WakingTime = 1, DyingTime = 3;
    static readonly Vector3 inFront = new(0, 0, -12);

    [Authored] readonly JudgePartGraph graph = null!;

    /// <summary>Called with this part when it is defeated and has been removed.</summary>
    public Action<BaseActor>? OnDeath;

    /// <summary>All skills of this part. Empty until the part has appeared.</summary>
    protected JudgeBossBaseSkill[] skills { get; private set; } = [];

    /// <summary>The skill that the part was ordered to use last. Null before the first order.</summary>
    protected abstract JudgeBossBaseSkill? currentSkill { get; }

    /// <summary>The animated figure of this part.</summary>
    public Figure Body => animation!;

    /// <summary>True if the part can be ordered to use a skill.</summary>
    public bool IsInIdle() => graph.IsInIdle;

    /// <summary>Reports an event to the state machine of this part.</summary>
    public void Raise(BossEvent bossEvent) => graph.Raise(bossEvent);

    /// <summary>Puts the part into play. It appears, and can be hit and ordered to attack a second later.</summary>
    public override void init()
    {
        if (hasInit) return;
        Object.Active = true;
        base.init();
        stopLookAt();
        setHittable(false);
        Appear();
        StartRoutine(CoWake());
    }

    // After a second, when the part has appeared, lets swords hit it and gets its skills ready.
    IEnumerator<Wait> CoWake()
    {
        yield return Wait.Seconds(WakingTime);
        setHittable(true);
        skills = [.. Object.Components.OfType<JudgeBossBaseSkill>()];
        foreach (var skill in skills)
        {
            skill.RelatedModule = this;
            skill.Init();
            skill.OnPrepareEnd = () => Raise(BossEvent.OnPrepareEnd);
            skill.OnAttackEnd = () => Raise(BossEvent.OnAttackEnd);
            skill.OnBrokenEnd = () => Raise(BossEvent.OnBrokenEnd);
        }
        onReady();
        Raise(BossEvent.BackToIdle);
    }

    /// <summary>Called when the part has appeared and its skills are ready. Does nothing unless overridden.</summary>
    protected virtual void onReady() { }

    /// <summary>Ends the skills of the part and takes it out of play.</summary>
    public override void unInit()
    {
        StopRoutines();
        foreach (var skill in skills) skill.UnInit();
        base.unInit();
    }

    /// <summary>
    /// Called when the judge orders a skill. Selects it, sets its level, and returns whether the part can use it now. Parts with
    /// a single skill always return true.
    /// </summary>
    public virtual bool TrySelectSkill(JudgeBossSkill.SkillAction action)
    {
        SetSkillLevel(action.SkillLevel);
        return true;
    }

    /// <summary>Sets the level of the current skill, from 0. Throws if no skill has been selected.</summary>
    public void SetSkillLevel(int level) => currentSkill!.SetLevel(level);

    /// <summary>Shows the hit, and starts the part's death if no health is left.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (!isAlive) Raise(BossEvent.OnDeath);
    }

    // ---- called by the graph

    /// <summary>Called when the part is idle again. Does nothing unless overridden.</summary>
    public virtual void DoIdle() { }

    /// <summary>Whether the telegraph shows that the part can be interrupted. Has no other effect.</summary>
    protected virtual bool looksInterruptible => false;

    /// <summary>
    /// Called by the state machine of this part. Shows the telegraph, and prepares the current skill. Overrides must call the
    /// base method.
    /// </summary>
    public virtual void DoPrepare()
    {
        myHealth!.setStatus(StatusBar.BarStatus.attack, looksInterruptible);
        currentSkill!.Prepare();
    }

    /// <summary>
    /// Called by the state machine of this part. Ends the telegraph, and attacks with the current skill. Overrides must call the
    /// base method.
    /// </summary>
    public virtual void DoAttack()
    {
        myHealth!.setStatus(StatusBar.BarStatus.idle);
        currentSkill!.Attack();
    }

    /// <summary>Called by the state machine of this part. Ends the telegraph and interrupts the current skill.</summary>
    public void DoBroken()
    {
        myHealth!.setStatus(StatusBar.BarStatus.idle);
        currentSkill!.Broken();
    }

    /// <summary>
    /// Called by the state machine of this part. Plays the part's death for some seconds. Only then removes the part and notifies
    /// the judge.
    /// </summary>
    public void DoDie() => StartRoutine(CoDie());

    IEnumerator<Wait> CoDie()
    {
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_ZhongJianBoss_JiSui);
        game.vfxManager.generateVFX(VFXType.OxHorseDie, null, getAimPos() + inFront, default)?.playOnce(0, null, true);
        currentSkill?.Stop();
        onDefeated();
        Body.Play("die");
        yield return Wait.Seconds(DyingTime);
        dispose();
        OnDeath?.Invoke(this);
    }

    /// <summary>Called when the part is defeated, before its last motion. Makes it impossible to hit; overrides must call the base method.</summary>
    protected virtual void onDefeated() => setHittable(false);

    /// <summary>Sets whether swords can hit the part and are aimed at it.</summary>
    protected void setHittable(bool isHittable) => canBeAimingAt = colliJudgeAbility!.canReceiveCollision = isHittable;
}
