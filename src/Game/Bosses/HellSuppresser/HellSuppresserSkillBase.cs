namespace Vorlane;

/// <summary>
/// Skills of the light king, and the parts of his body that do them: Summon (crown), Damaku (claws), Laser (mirrors), Annulus
/// (wheels), Palm (palms). The value of a skill is also the number of the animation track that moves these parts. Only Summon has
/// no track.
/// </summary>
public enum HellSuppresserSkill { Summon, Damaku, Laser, Annulus, Palm }

/// <summary>
/// Base class of the light king's skills, each done by some of his parts. When one of these parts is defeated, the skill is
/// interrupted. When all are defeated, he loses the skill.
/// </summary>
public abstract class HellSuppresserSkillBase : Component
{
    /// <summary>The parts of the king that do this skill.</summary>
    [Authored] protected readonly HellSuppresserModule[] _RelatedModules = [];

    /// <summary>Effect that is shown as long as the telegraph warns of the attack. Null if the skill has none.</summary>
    [Authored] protected readonly SceneObject? _ReadyEffect;

    /// <summary>True from the preparation until the skill is over or interrupted. Overrides of <see cref="DoPrepare"/> must set this.</summary>
    protected bool hasPrepared;

    /// <summary>The king who uses the skill.</summary>
    protected HellSuppresserBossNew king { get; private set; } = null!;

    /// <summary>The running level, with all its managers.</summary>
    protected static GamePlay game => GamePlay.instance!;

    /// <summary>Plays the game's sounds.</summary>
    protected static SoundController sound => SoundController.Instance;

    /// <summary>The hero, or null while she isn't in play.</summary>
    protected static Hero? hero => game.hero is { hasInit: true } current ? current : null;

    /// <summary>Level at which the skill is used next, from 0. Has to be set before <see cref="DoPrepare"/>.</summary>
    public int Level { get; set; }

    /// <summary>Which of the king's skills this is. It also selects the animation track of the skill's arms.</summary>
    public abstract HellSuppresserSkill SkillType { get; }

    /// <summary>
    /// Called once when the king is put into play. Subscribes to the defeats of the parts that do this skill. Overrides must call
    /// the base method.
    /// </summary>
    public virtual void Init(HellSuppresserBossNew owner)
    {
        king = owner;
        hasPrepared = false;
        foreach (var module in _RelatedModules) module.OnDeathCallback += OnRelatedModulesDeath;
    }

    /// <summary>Called when the king is taken out of play. Stops the skill without a report to him. Overrides must call the base method.</summary>
    public virtual void UnInit()
    {
        StopRoutines();
        foreach (var module in _RelatedModules) module.OnDeathCallback -= OnRelatedModulesDeath;
    }

    /// <summary>Seconds between the beat on which the attack starts and its first hit. The telegraph counts down to that hit.</summary>
    protected abstract float FirstHitDelay { get; }

    /// <summary>
    /// Starts the preparation. An override must immediately show the telegraph and set <see cref="hasPrepared"/> to true. If the
    /// skill can't be used now, the override must do neither.
    /// </summary>
    public abstract void DoPrepare();

    /// <summary>Attacks if the skill is prepared. Overrides must call <see cref="complete"/> when the attack is over.</summary>
    public abstract void DoAttack();

    /// <summary>
    /// Stops the skill at once, and reports to the king that it is over. Called whenever one of its parts is defeated, even if
    /// the skill isn't in use.
    /// </summary>
    public virtual void DoBroken()
    {
        StopRoutines();
        complete();
    }

    /// <summary>Ends the skill: hides the telegraph, lets the arms follow the king's own motion again, and reports the end to the king.</summary>
    protected void complete()
    {
        endGesture();
        king.OnCompleted(this);
    }

    /// <summary>Hides the telegraph and lets the arms follow the king's own motion again. Doesn't report the end to the king.</summary>
    protected void endGesture()
    {
        hasPrepared = false;
        showTelegraph(false);
        if (SkillType != HellSuppresserSkill.Summon) king.Body.StopTrack((int)SkillType, .4f);
    }

    /// <summary>True if all parts that do this skill are defeated.</summary>
    protected bool isLost => !Array.Exists(_RelatedModules, static module => module.isAlive);

    /// <summary>True if no part that does this skill is defeated now. Parts that recover count as defeated.</summary>
    public bool IsUsable() => Array.TrueForAll(_RelatedModules, static module => module.isAlive);

    /// <summary>Sets whether hits reach the parts that do this skill.</summary>
    public void atkEnable(bool enable)
    {
        foreach (var module in _RelatedModules) module.setAtkEnable(enable);
    }

    void OnRelatedModulesDeath()
    {
        if (isLost) king.OnSkillDisponse(this);
        DoBroken();
    }

    // ---- motion and telegraph

    /// <summary>
    /// Plays a motion of the king's arms, on the animation track of this skill. Returns its entry on the track, for example to
    /// change the speed.
    /// </summary>
    protected TrackEntry playGesture(string motion, bool loops = true) => king.Body.Play(motion, loops, (int)SkillType);

    /// <summary>
    /// Shows or hides the telegraph on the parts that do this skill. seconds: time until the hit. Leave it out for the first hit
    /// of an attack.
    /// </summary>
    protected void showTelegraph(bool show, float? seconds = null)
    {
        _ReadyEffect?.Active = show;
        foreach (var module in _RelatedModules)
            module.health?.setStatus(show ? StatusBar.BarStatus.attack : StatusBar.BarStatus.idle, seconds: seconds, delayAfterBeat: FirstHitDelay);
    }

    /// <summary>
    /// Returns a wait until the next hit of the attack, and shows a telegraph that counts down to the hit. seconds: time until
    /// the hit. No telegraph is shown if the skill was interrupted, because one of its parts was defeated.
    /// </summary>
    protected Wait waitForHit(float seconds)
    {
        if (hasPrepared) showTelegraph(true, seconds);
        return Wait.Seconds(seconds);
    }
}
