namespace Vorlane;

public enum ErosionMonkSkillName { Sprint, Divide, Stone }

/// Skills that follow each other, one for each time he gathers.
public sealed class ErosionMonkSkillGroup : DataAsset { public SkillAction[] SkillSequences = []; }

public sealed class SkillAction
{
    public ErosionMonkSkillName SkillName;
    public int Level;
}

/// An art of the monk: he prepares it, then attacks with it, and tells when each is over.
public abstract class ErosionMonkBaseSkill : Component
{
    protected ErosionMonk Boss { get; private set; } = null!;
    protected static GamePlay game => GamePlay.instance!;
    protected static SoundController sound => SoundController.Instance;

    protected static Hero? hero => game.hero is { hasInit: true } here ? here : null;

    public abstract ErosionMonkSkillName SkillName { get; }

    /// Whether hits can throw him off while he prepares it.
    public virtual bool CanBeStopped => false;

    public virtual void Init(ErosionMonk boss) => Boss = boss;
    public virtual void UnInit() => Stop();

    /// One that does not exist leaves the last one.
    public abstract void SetLevel(int level);

    public abstract void Prepare();
    public abstract void Attack();
    public abstract void Broken();

    /// All of it, at once.
    public virtual void Stop() => StopRoutines();

    /// He was hit while this is his art.
    public virtual void onHurt(int damage) { }

    protected static T? levelOf<T>(T[] levels, int level, string fault) where T : class
    {
        if (level < levels.Length) return levels[level];
        App.Current.Journal.Error(fault);
        return null;
    }
}
