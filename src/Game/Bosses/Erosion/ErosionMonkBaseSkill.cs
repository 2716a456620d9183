namespace Vorlane;

/// <summary>Skills of the corrupted monk, a boss: he charges, hides among copies or stone hands, or throws a rock.</summary>
public enum ErosionMonkSkillName { Sprint, Divide, Stone }

/// <summary>Skills that the corrupted monk uses in this order, one for each attack.</summary>
public sealed class ErosionMonkSkillGroup : DataAsset { public SkillAction[] SkillSequences = []; }

/// <summary>A skill for the corrupted monk to use, and its level.</summary>
public sealed class SkillAction
{
    /// <summary>The skill to use.</summary>
    public ErosionMonkSkillName SkillName;

    /// <summary>Level of the skill, from 0.</summary>
    public int Level;
}

/// <summary>Base class of the corrupted monk's skills. A skill is prepared, then it attacks, and it reports the end of each to the monk.</summary>
public abstract class ErosionMonkBaseSkill : Component
{
    /// <summary>The monk who uses the skill.</summary>
    protected ErosionMonk Boss { get; private set; } = null!;

    /// <summary>Gives access to the managers of the current level.</summary>
    protected static GamePlay game => GamePlay.instance!;
    protected static SoundController sound => SoundController.Instance;

    /// <summary>The hero, or null while she isn't in play.</summary>
    protected static Hero? hero => game.hero is { hasInit: true } current ? current : null;

    /// <summary>The name under which groups of skills list this one.</summary>
    public abstract ErosionMonkSkillName SkillName { get; }

    /// <summary>True if hits can interrupt the skill. The telegraph shows this.</summary>
    public virtual bool CanBeStopped => false;

    /// <summary>Called once when the monk is put into play, before any other method of the skill.</summary>
    public virtual void Init(ErosionMonk boss) => Boss = boss;

    /// <summary>Called when the monk is taken out of play. Ends the skill.</summary>
    public virtual void UnInit() => Stop();

    /// <summary>Sets the level of the skill, from 0. If the level doesn't exist, the error is logged and the last one stays.</summary>
    public abstract void SetLevel(int level);

    /// <summary>Starts the preparation, which ends with a call of <see cref="ErosionMonk.OnPrepareEnd"/>.</summary>
    public abstract void Prepare();

    /// <summary>Starts the attack, which ends with a call of <see cref="ErosionMonk.OnAttackEnd"/>.</summary>
    public abstract void Attack();

    /// <summary>Interrupts the skill and lets the monk recover, which ends with a call of <see cref="ErosionMonk.OnBrokenEnd"/>.</summary>
    public abstract void Broken();

    /// <summary>Ends everything that the skill does, immediately and without a report to the monk.</summary>
    public virtual void Stop() => StopRoutines();

    /// <summary>Called when the monk is hit while this is his current skill. Does nothing unless overridden.</summary>
    public virtual void onHurt(int damage) { }

    /// <summary>Returns the settings of this level. If there are none, logs the message and returns null.</summary>
    protected static T? settingsOf<T>(T[] levels, int level, string errorMessage) where T : class
    {
        if (level < levels.Length) return levels[level];
        App.Current.Journal.Error(errorMessage);
        return null;
    }
}
