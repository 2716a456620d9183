using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Event for the state machine of the older judge. eventData isn't used.</summary>
public readonly record struct JudgeBossEvent(JudgeBossEvent.ID eventID, object? eventData = null)
{
    /// <summary>Kinds of events. Only OnBroken is used: the judge's shield was broken.</summary>
    public enum ID { onHurt, onMoveEnd, onAttackEnd, OnBroken }
}

/// <summary>
/// Older version of the judge of the dead, a boss, shown only in the Old… scenes. He floats, and his skills are timelines in
/// content. He doesn't die: without health he only stops acting.
/// </summary>
public sealed partial class JudgeBoss : JudgeBody
{
    const int JudgeWordSkillID = 100;

    [Authored(Main = true)] readonly SkillConfigData[] _SkillConfigDatas = [];

    // Marks of the positions that the judge visits in turn.
    [Authored] readonly SceneObject[] _TargetPosTrans = [];

    // What the judge's health bar holds while he writes words.
    [Authored] readonly int _JudgeWordSkillHp = 150;
    [Authored] readonly Shield _EnemyShield = null!;

    // Origin of the judge's shots and of his beam. The beam is swept from one angle to the other, in degrees.
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;
    [Authored] readonly BaseWeapon _InkLaserWeapon = null!;
    [Authored] readonly float _InkLaserStartRotateZ = -20, _InkLaserEndRotateZ = 55, _InkLaserRotateDuration = 3;

    readonly List<SkillBase> skillBaseList = [];
    readonly List<VFXActor> wordEffects = [];
    ActionMove move = null!;
    Routine? sweep;

    /// <summary>The state machine that decides when the judge prepares and attacks. Null while he isn't in play.</summary>
    public FSM<JudgeBoss, JudgeBossEvent, CommonEvent>? fsm { get; private set; }

    /// <summary>The skill that the judge prepares or uses, or has used last. Null before the first one.</summary>
    public SkillBase? CurrentSkillBase { get; private set; }

    /// <summary>The current step of the skill's timeline. Null before the first one.</summary>
    public SkillActionData? CurrentActionData { get; private set; }

    // True while the judge's current skill is the one that writes words.
    bool isWriting => CurrentSkillBase?.SkillData.skillId == JudgeWordSkillID;

    /// <summary>True once the preparation of the current skill is over.</summary>
    public bool PrepareEnd { get; private set; }

    /// <summary>True once the current skill is over.</summary>
    public bool SkillEnd { get; private set; }

    /// <summary>
    /// Puts the judge into play with his skills, his beam and his shield. Must not be called while he is in play: that would
    /// create a second state machine.
    /// </summary>
    public override void init()
    {
        base.init();
        move = new(this, _TargetPosTrans);
        if (skillBaseList.Count == 0) Array.ForEach(_SkillConfigDatas, addSkill);
        _InkLaserWeapon.init();
        (_InkLaserWeapon.owner, _InkLaserWeapon.Object.Active) = (this, false);
        _EnemyShield.init();
        _EnemyShield.shieldBroken += OnShieldBroken;
        fsm = FSMManager.instance.createFSM(this, new IdleState(), new GlobalState());
        fsm.start();
    }

    void addSkill(SkillConfigData data)
    {
        var skill = Object.Add<SkillBase>();
        skill.Init(data);
        skill.AddActionDelegate(ActionHandle);
        skill.AddSkillBulletFireDelegate(FireBulletHandle);
        skill.AddSkillEffectFireDelegate(PlaySkillActionEffect);
        skill.AddSkillOverDelegate(SkillOverHandle);
        skill.AddSpecialEventDelegate(DoSpecialEvent);
        skill.AddPrepareEndDelegate(OnPrepareEnd);
        skillBaseList.Add(skill);
    }

    /// <summary>Stops his state machine, his beam and his shield, and takes the judge out of play.</summary>
    public override void unInit()
    {
        fsm?.stop();
        fsm = null;
        endSweep();
        _InkLaserWeapon.unInit();
        _EnemyShield.shieldBroken -= OnShieldBroken;
        _EnemyShield.unInit();
        base.unInit();
    }

    /// <summary>Called on each beat, the moment at which all enemies act. Lets the judge prepare or attack.</summary>
    public override void onTurn()
    {
        base.onTurn();
        fsm?.onMessage(new CommonEvent(ID.onTurn));
    }

    /// <summary>
    /// Interrupts the judge, because a single hit has emptied his health bar. He doesn't die: he has more health, with which the
    /// bar is refilled.
    /// </summary>
    protected override void onHealthBarEmptied() => fsm?.changeState(new BreakState());

    /// <summary>Stops the judge for good, because he has no health left.</summary>
    protected override void onOutOfHealth()
    {
        endSweep();
        fsm?.changeState(new DeadState());
    }

    /// <summary>Called when the judge's shield is broken, which interrupts him.</summary>
    public void OnShieldBroken() => fsm?.onMessage(new JudgeBossEvent(JudgeBossEvent.ID.OnBroken));

    // ---- his skills

    /// <summary>Selects a random skill as <see cref="CurrentSkillBase"/> and returns it. Doesn't start it.</summary>
    public SkillBase SelectSkill()
    {
        (PrepareEnd, SkillEnd) = (false, false);
        return CurrentSkillBase = App.Current.Random.Pick(skillBaseList);
    }

    void OnPrepareEnd() => PrepareEnd = true;

    void SkillOverHandle()
    {
        ClearWordEffect();
        SkillEnd = true;
    }

    /// <summary>
    /// Removes the judge's words and his beam, and plays the motion of an interruption. Doesn't stop his skill:
    /// <see cref="OnShieldBroken"/> does.
    /// </summary>
    public void DoBroken()
    {
        ClearWordEffect();
        endSweep();
        play("Broken");
    }

    void play(string motion) => animation!.Play(motion).MixTime = .1f;

    void FireBulletHandle(WeaponType type)
    {
        if (getOneTarget() is { } target) launch(type, _WeaponSpawnPoint, target.getAimPos().AsVector2());
    }

    void PlaySkillActionEffect(int actionId, int skillId)
    {
        var action = CurrentActionData!;
        var position = new Vector3(Object.ToWorld(action.effectStartPos), 0);
        if (game.vfxManager.generateVFX(action.effectType, action.effectFollowOwner ? Object : null, position, default) is not { } effect) return;
        effect.Object.Rotation = Object.Rotation + action.effectStartAngel;
        effect.playLoop(0, null, false);
        wordEffects.Add(effect);
    }

    /// <summary>Removes the judge's words and refills his health bar, if his current skill wrote words. Otherwise does nothing.</summary>
    public void ClearWordEffect()
    {
        if (!isWriting) return;
        foreach (var word in wordEffects) word.die();
        wordEffects.Clear();
        fillBar();
    }

    void DoSpecialEvent(SpecialEventType type)
    {
        if (type == SpecialEventType.SetTempHp) SetTempHp();
        else if (type == SpecialEventType.InkLaserAttack) sweep = StartRoutine(CoSweep());
    }

    /// <summary>Called when the judge starts to write words. Lowers his health bar, so that a single strong hit can interrupt him.</summary>
    public void SetTempHp()
    {
        RemainHp = myHealth!.curHealth;
        myHealth.reInitHp(_JudgeWordSkillHp, mainConfig.maxHealth);
    }

    IEnumerator<Wait> CoSweep()
    {
        _EnemyShield.turnOn(-1);
        _InkLaserWeapon.Object.Active = true;
        float sweepAngle = _InkLaserEndRotateZ - _InkLaserStartRotateZ;
        for (float part = 0; part < 1; part += Time.Delta / _InkLaserRotateDuration)
        {
            _WeaponSpawnPoint.LocalRotation = _InkLaserStartRotateZ + part * sweepAngle;
            yield return Wait.Frame;
        }
        endSweep();
        play("Idle");
    }

    void endSweep()
    {
        sweep?.Stop();
        _InkLaserWeapon.Object.Active = false;
        _EnemyShield.turnOff();
    }
}
