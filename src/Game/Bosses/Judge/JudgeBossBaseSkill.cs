namespace Vorlane.JudgeBossSkill;

/// <summary>Base class for the skills of the judge's parts. The skill is a component beside its part, and reports the end of each phase.</summary>
public abstract class JudgeBossBaseSkill : Component
{
    /// <summary>Called at the end of the preparation, of the attack, and of the recovery after an interruption.</summary>
    public Action? OnPrepareEnd, OnAttackEnd, OnBrokenEnd;

    public int CurrentLevel { get; protected set; }

    /// <summary>The part that has this skill.</summary>
    public BaseEnemy RelatedModule { get; set; } = null!;
    public abstract JudgeBossSkillName SkillName { get; }

    /// <summary>The judge, who owns the weapons that the skill fires.</summary>
    protected JudgeBossNew Boss => field ??= Object.GetInParents<JudgeBossNew>()!;

    protected static GamePlay game => GamePlay.instance!;
    protected static void play(SoundController.SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound);

    public abstract void Init();
    public virtual void UnInit() { }

    /// <summary>True if the skill can be used now.</summary>
    public virtual bool IsCanRelease() => true;
    public virtual void SetLevel(int level) => CurrentLevel = level;

    /// <summary>Starts the preparation, which ends with a call of <see cref="OnPrepareEnd"/>.</summary>
    public abstract void Prepare();

    /// <summary>Starts the attack, which ends with a call of <see cref="OnAttackEnd"/>.</summary>
    public abstract void Attack();

    /// <summary>Interrupts the skill. The recovery ends with a call of <see cref="OnBrokenEnd"/>.</summary>
    public abstract void Broken();

    /// <summary>Ends the skill at once. Called when its part is defeated.</summary>
    public abstract void Stop();
}
