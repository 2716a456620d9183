namespace Vorlane.JudgeBossSkill;

/// <summary>
/// Base class for the skills of the pen, book and tablet that fight for the judge, a boss. A skill is a component on the same
/// object as its part, and tells the part when each phase has ended.
/// </summary>
public abstract class JudgeBossBaseSkill : Component
{
    /// <summary>
    /// The skill calls these at the end of its preparation, of its attack, and of the recovery after an interruption. Set by the
    /// part that has the skill.
    /// </summary>
    public Action? OnPrepareEnd, OnAttackEnd, OnBrokenEnd;

    /// <summary>Level at which the skill is used, from 0.</summary>
    public int CurrentLevel { get; protected set; }

    /// <summary>The part that has this skill.</summary>
    public BaseEnemy RelatedModule { get; set; } = null!;

    /// <summary>The name by which the judge orders this skill.</summary>
    public abstract JudgeBossSkillName SkillName { get; }

    /// <summary>The judge for whom the part fights. He is the owner of the weapons that the skill fires.</summary>
    protected JudgeBossNew Boss => field ??= Object.GetInParents<JudgeBossNew>()!;

    /// <summary>The running level, with all its managers.</summary>
    protected static GamePlay game => GamePlay.instance!;

    /// <summary>Plays a sound that belongs to no object.</summary>
    protected static void play(SoundController.SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound);

    /// <summary>Called once when the part has appeared, before any other method of the skill.</summary>
    public abstract void Init();

    /// <summary>Called when the part is taken out of play. Does nothing unless overridden.</summary>
    public virtual void UnInit() { }

    /// <summary>True if the skill can be used now. Always true unless overridden.</summary>
    public virtual bool IsCanRelease() => true;

    /// <summary>Sets the level at which the skill is used next, from 0.</summary>
    public virtual void SetLevel(int level) => CurrentLevel = level;

    /// <summary>Starts the preparation. When it is over, the skill must call OnPrepareEnd.</summary>
    public abstract void Prepare();

    /// <summary>Starts the attack. When it is over, the skill must call OnAttackEnd.</summary>
    public abstract void Attack();

    /// <summary>Interrupts the skill and lets its part recover. When the part has recovered, the skill must call OnBrokenEnd.</summary>
    public abstract void Broken();

    /// <summary>Called when the part of this skill is defeated. Must end the skill at once.</summary>
    public abstract void Stop();
}
