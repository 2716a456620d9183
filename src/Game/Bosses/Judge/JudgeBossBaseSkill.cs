namespace Vorlane.JudgeBossSkill;

/// What a part of the judge can do. It lies beside the part, and reports the end of each of its phases.
public abstract class JudgeBossBaseSkill : Component
{
    public Action? OnPrepareEnd, OnAttackEnd, OnBrokenEnd;

    public int CurrentLevel { get; protected set; }
    public BaseEnemy RelatedModule { get; set; } = null!;
    public abstract JudgeBossSkillName SkillName { get; }

    /// Owns what they fire.
    protected JudgeBossNew Boss => field ??= Object.GetInParents<JudgeBossNew>()!;

    protected static GamePlay game => GamePlay.instance!;
    protected static void play(SoundController.SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound);

    public abstract void Init();
    public virtual void UnInit() { }
    public virtual bool IsCanRelease() => true;
    public virtual void SetLevel(int level) => CurrentLevel = level;

    public abstract void Prepare();
    public abstract void Attack();
    public abstract void Broken();

    /// Its part has fallen.
    public abstract void Stop();
}
