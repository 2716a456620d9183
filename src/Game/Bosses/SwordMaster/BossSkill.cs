namespace Vorlane.SwordMaster;

/// One of the master's arts. He gathers for it, then does it; enough damage in time breaks those that can be broken.
public abstract class BossSkill : Component
{
    [Authored] protected readonly float prepareDuration = 1;

    /// Within these seconds from the gathering on, this much damage breaks it.
    [Authored] readonly bool isCanBreak;
    [Authored] readonly float _BreakTime, _BreakDamage;

    /// How long he staggers then.
    [Authored] readonly float brokenDuration;
    [Authored] readonly SceneObject? prepareVFX, attackVFX, breakVFX;

    Routine? countTime;
    int accumDamage;

    /// He gathers for it; he has done it, and nothing has broken it.
    public event Action<BossSkill>? onSkillPrepareComplete, onSkillAttackComplete;

    protected Routine? attackCoro;

    protected static GamePlay game => GamePlay.instance!;
    protected static Vector2 heroAim => game.hero!.getAimPos().AsVector2();

    public abstract SkillName skillName { get; }
    public SwordMaster Owner { get; set; } = null!;
    public bool isAttacking { get; protected set; }
    public bool IsCanBreak => isCanBreak;

    /// Which of its settings counts. Set before each use.
    public virtual int level { get; set; }

    /// How many settings it has, and what they are called where one is missing.
    protected abstract int levels { get; }
    protected abstract string art { get; }

    public virtual void init() { }
    public virtual void uninit() { }
    public float getPrepareTime() => prepareDuration;

    /// About as long as it takes, in seconds.
    public abstract float getAttackTime();

    public virtual void prepare()
    {
        if (!isAttacking) reset();
        onSkillPrepareComplete?.Invoke(this);
        show(prepareVFX, true);
        if (isCanBreak) openBreakWindow();
    }

    /// One that cannot begin is over at once, and he goes on.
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
        attackCoro = StartRoutine(CoAttack());
        show(prepareVFX, false);
        attackVFX?.Restart();
    }

    bool canBegin()
    {
        if (game.hero is not { hasInit: true }) ZLog.warn("目标已死亡");
        else if (level >= levels) ZLog.error(StringHelper.Format("剑客{0}没有等级为{1}的配置", art, level));
        else return true;
        return false;
    }

    /// Ends with <see cref="over"/>.
    protected abstract IEnumerator<Wait> CoAttack();

    /// A new sword obeys him.
    protected Sword? lead(Sword? sword, int damage, float speed, float power)
    {
        if (sword is null) return null;
        sword.owner = Owner;
        sword.catchDirectly(ControlPower.high, Sword.Holder.Boss);
        sword.setDamage(damage, false);
        float scale = UserDataManager.Instance.GetEnemyShootWeaponScale();
        sword.setShootParam(scale * speed, scale * power);
        return sword;
    }

    protected void over()
    {
        onSkillAttackComplete?.Invoke(this);
        isAttacking = false;
        closeBreakWindow();
    }

    public IEnumerator<Wait> WaitForEnd()
    {
        while (isAttacking) yield return Wait.Frame;
    }

    public virtual void reset()
    {
        Owner.ResetAttackAnim(skillName);
        isAttacking = false;
        closeBreakWindow();
        show(prepareVFX, false);
    }

    // ---- breaking it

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

    /// At once: the bar may soon be the next one's.
    void closeBreakWindow()
    {
        if (countTime is not { IsPending: true }) return;
        countTime.Stop();
        Owner.ShowSkillbar(false);
    }

    /// What he has just taken, while he gathers for this or does it.
    public void onHurt(int damage)
    {
        if (countTime is not { IsPending: true }) return;
        accumDamage += damage;
        Owner.UpdateSkillCountTime(1 - accumDamage / _BreakDamage);
        if (accumDamage >= _BreakDamage) Owner.OnSkillBroken();
    }

    public IEnumerator<Wait> doBroken()
    {
        reset();
        if (isCanBreak) Owner.PlayAttackBroken(skillName);
        breakVFX?.Restart();
        yield return Wait.Seconds(brokenDuration);
    }

    // ---- looks

    static void show(SceneObject? effect, bool isOn) => effect?.Active = isOn;
}
