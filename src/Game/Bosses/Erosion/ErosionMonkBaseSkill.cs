namespace Vorlane;

/// <summary>Skills of the corrupted monk, a boss: he charges, hides among copies or stone hands, or throws a rock.</summary>
public enum ErosionMonkSkillName { Sprint, Divide, Stone }

/// <summary>Skills that the corrupted monk uses in this order, one for each attack.</summary>
public sealed class ErosionMonkSkillGroup : DataAsset
{
    /// <summary>The skills and their levels, in the order in which they are used.</summary>
    public SkillAction[] SkillSequences = [];
}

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

    /// <summary>The running level, with all its managers.</summary>
    protected static GamePlay game => GamePlay.instance!;

    /// <summary>Plays the game's sounds.</summary>
    protected static SoundController sound => SoundController.Instance;

    /// <summary>The hero, or null while she isn't in play.</summary>
    protected static Hero? hero => game.hero is { hasInit: true } current ? current : null;

    /// <summary>The name under which groups of skills list this one.</summary>
    public abstract ErosionMonkSkillName SkillName { get; }

    /// <summary>
    /// Whether the telegraph shows that hits can interrupt the skill. Has no other effect: to interrupt the skill,
    /// <see cref="onHurt"/> must call <see cref="ErosionMonk.TriggerBroken"/>.
    /// </summary>
    public virtual bool CanBeStopped => false;

    /// <summary>
    /// Called once when the monk is put into play, before any other method of the skill. Overrides must call the base method,
    /// which sets <see cref="Boss"/>.
    /// </summary>
    public virtual void Init(ErosionMonk boss) => Boss = boss;

    /// <summary>Called when the monk is taken out of play. Ends the skill. Overrides must call the base method.</summary>
    public virtual void UnInit() => Stop();

    /// <summary>Sets the level of the skill, from 0. If there is no such level, logs an error and keeps the level that was set before.</summary>
    public abstract void SetLevel(int level);

    /// <summary>Starts the preparation. When it is over, the skill must call <see cref="ErosionMonk.OnPrepareEnd"/>.</summary>
    public abstract void Prepare();

    /// <summary>Starts the attack. When it is over, the skill must call <see cref="ErosionMonk.OnAttackEnd"/>.</summary>
    public abstract void Attack();

    /// <summary>Interrupts the skill and lets the monk recover. After that the skill must call <see cref="ErosionMonk.OnBrokenEnd"/>.</summary>
    public abstract void Broken();

    /// <summary>
    /// Stops the routines of the skill at once, without a report to the monk. Overrides must call the base method, and end
    /// everything else that the skill does.
    /// </summary>
    public virtual void Stop() => StopRoutines();

    /// <summary>
    /// Called when the monk is hit, for the skill that he prepared last. That skill may be over already. Does nothing unless
    /// overridden. damage: the health that he lost.
    /// </summary>
    public virtual void onHurt(int damage) { }

    /// <summary>Returns the settings for this level, from 0. If the level is too high, logs errorMessage and returns null.</summary>
    protected static T? settingsOf<T>(T[] levels, int level, string errorMessage) where T : class
    {
        if (level < levels.Length) return levels[level];
        App.Current.Journal.Error(errorMessage);
        return null;
    }
}
