namespace Vorlane.SwordMaster;

/// <summary>
/// Base class of the skills of the sword master, a boss. He prepares a skill, then attacks with it. Some skills are interrupted
/// by enough damage.
/// </summary>
public abstract class BossSkill : Component
{
    /// <summary>Seconds from the start of this skill's preparation until the next skill of the same attack is prepared.</summary>
    [Authored] protected readonly float prepareDuration = 1;

    // If true, this much damage within so many seconds after the start of the preparation interrupts the skill.
    [Authored] readonly bool isCanBreak;
    [Authored] readonly float _BreakTime, _BreakDamage;

    // Seconds for which the master staggers after an interruption.
    [Authored] readonly float brokenDuration;
    [Authored] readonly SceneObject? prepareVFX, attackVFX, breakVFX;

    Routine? countTime;
    int accumDamage;

    /// <summary>
    /// onSkillPrepareComplete: despite its name, raised when the preparation begins. onSkillAttackComplete: raised when the
    /// attack is over, but not if it was interrupted.
    /// </summary>
    public event Action<BossSkill>? onSkillPrepareComplete, onSkillAttackComplete;

    /// <summary>The routine of the current or last attack. Null before the first one.</summary>
    protected Routine? attackRoutine;

    /// <summary>The running level, with all its managers.</summary>
    protected static GamePlay game => GamePlay.instance!;

    /// <summary>The point on the hero's body at which shots are aimed. Throws if there is no hero.</summary>
    protected static Vector2 heroAim => game.hero!.getAimPos().AsVector2();

    /// <summary>The name under which attack patterns list this skill.</summary>
    public abstract SkillName skillName { get; }

    /// <summary>The sword master who uses the skill.</summary>
    public SwordMaster Owner { get; set; } = null!;

    /// <summary>True from the start of the attack until it is completed or stopped. False during the preparation.</summary>
    public bool isAttacking { get; protected set; }

    /// <summary>True if enough damage in the first seconds of the skill interrupts it.</summary>
    public bool IsCanBreak => isCanBreak;

    /// <summary>Level of the skill, from 0: index of the settings that the skill uses. Set it before each use.</summary>
    public virtual int level { get; set; }

    /// <summary>Number of levels for which the skill has settings.</summary>
    protected abstract int levelCount { get; }

    /// <summary>Name of the skill in error messages.</summary>
    protected abstract string displayName { get; }

    /// <summary>Called once when the master is put into play. Does nothing unless overridden.</summary>
    public virtual void init() { }

    /// <summary>Called when the master is taken out of play. Does nothing unless overridden.</summary>
    public virtual void uninit() { }

    /// <summary>
    /// Returns the seconds from the start of this skill's preparation until the next skill of the same attack is prepared. The
    /// attacks begin later, when all skills are prepared.
    /// </summary>
    public float getPrepareTime() => prepareDuration;

    /// <summary>Returns the approximate duration of the attack in seconds.</summary>
    public abstract float getAttackTime();

    /// <summary>
    /// Starts the preparation. If damage can interrupt the skill, that is possible for some seconds from now on. Overrides must
    /// call the base method.
    /// </summary>
    public virtual void prepare()
    {
        if (!isAttacking) reset();
        onSkillPrepareComplete?.Invoke(this);
        show(prepareVFX, true);
        if (isCanBreak) openBreakWindow();
    }

    /// <summary>
    /// Starts the attack, unless one is already running. If the hero isn't in play, or the skill has no settings for its level,
    /// no attack starts. To find out whether it has started, check <see cref="isAttacking"/>.
    /// </summary>
    public void attack()
    {
        if (isAttacking)
        {
            ZLog.warn("is already attacking!");
            return;
        }
        if (!canBegin())
        {
            reset();
            return;
        }
        isAttacking = true;
        Owner.PlayAttackAnim(skillName);
        attackRoutine = StartRoutine(CoAttack());
        show(prepareVFX, false);
        attackVFX?.Restart();
    }

    bool canBegin()
    {
        if (game.hero is not { hasInit: true }) ZLog.warn("目标已死亡");
        else if (level >= levelCount) ZLog.error(StringHelper.Format("剑客{0}没有等级为{1}的配置", displayName, level));
        else return true;
        return false;
    }

    /// <summary>Routine that carries out the attack. Must end with a call of <see cref="completeAttack"/>.</summary>
    protected abstract IEnumerator<Wait> CoAttack();

    /// <summary>
    /// Gives this sword to the master and prepares it for a shot. speed: maximum speed in world units per second. power: maximum
    /// force. Returns the same sword, or null if sword is null.
    /// </summary>
    protected Sword? takeControl(Sword? sword, int damage, float speed, float power)
    {
        if (sword is null) return null;
        sword.owner = Owner;
        sword.catchDirectly(ControlPower.high, Sword.Holder.Boss);
        sword.setDamage(damage, false);
        float scale = UserDataManager.Instance.GetEnemyShootWeaponScale();
        sword.setShootParam(scale * speed, scale * power);
        return sword;
    }

    /// <summary>Ends the attack as completed and raises <see cref="onSkillAttackComplete"/>.</summary>
    protected void completeAttack()
    {
        onSkillAttackComplete?.Invoke(this);
        isAttacking = false;
        closeBreakWindow();
    }

    /// <summary>Routine that waits until the attack is over, completed or not.</summary>
    public IEnumerator<Wait> WaitForEnd()
    {
        while (isAttacking) yield return Wait.Frame;
    }

    /// <summary>
    /// Ends the preparation, and sets <see cref="isAttacking"/> to false without raising an event. Doesn't stop the routine of a
    /// running attack: overrides can stop <see cref="attackRoutine"/>.
    /// </summary>
    public virtual void reset()
    {
        Owner.ResetAttackAnim(skillName);
        isAttacking = false;
        closeBreakWindow();
        show(prepareVFX, false);
    }

    // ---- interruption

    void openBreakWindow()
    {
        Owner.ShowSkillbar(true);
        Owner.UpdateSkillCountTime(1);
        accumDamage = 0;
        countTime = StartRoutine(CountTime());
    }

    IEnumerator<Wait> CountTime()
    {
        yield return Wait.Seconds(_BreakTime);
        Owner.ShowSkillbar(false);
    }

    // Hides the bar immediately, because the next skill may need it.
    void closeBreakWindow()
    {
        if (countTime is not { IsPending: true }) return;
        countTime.Stop();
        Owner.ShowSkillbar(false);
    }

    /// <summary>
    /// Called when the master is hit while he uses this skill. If IsCanBreak is true, _BreakDamage points of damage in the first
    /// _BreakTime seconds interrupt the skill.
    /// </summary>
    public void onHurt(int damage)
    {
        if (countTime is not { IsPending: true }) return;
        accumDamage += damage;
        Owner.UpdateSkillCountTime(1 - accumDamage / _BreakDamage);
        if (accumDamage >= _BreakDamage) Owner.OnSkillBroken();
    }

    /// <summary>
    /// Routine that resets the skill and lets the master stagger for a moment. An attack with lightSword or heavySword that has
    /// begun still goes on.
    /// </summary>
    public IEnumerator<Wait> doBroken()
    {
        reset();
        if (isCanBreak) Owner.PlayAttackBroken(skillName);
        breakVFX?.Restart();
        yield return Wait.Seconds(brokenDuration);
    }

    // ---- effects

    static void show(SceneObject? effect, bool isOn) => effect?.Active = isOn;
}
