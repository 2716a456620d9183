using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The monk, a boss: a temple guardian corrupted by ink. He kneels until a script step wakes him. Then he uses skills in groups,
/// which are chosen at random, and enters a second stage when his health falls below a limit.
/// </summary>
public sealed class ErosionMonk : BaseEnemy
{
    /// <summary>Stages of the fight. Each has skills of its own.</summary>
    public enum Stage { First, Second }

    const float StandupTime = 9.7f, StandupShout = 5.9f, ShowDelay = .1f, ShieldEffectTime = 1.5f, DyingTime = 3;

    [Authored] readonly ErosionMonkSkillGroup[] _FirstSkillGroups = [], _SecondSkillGroups = [];
    [Authored] readonly float _HealthRatioEnterSecondState = .8f, _MeltDuration = 5;
    [Authored] readonly Shield _Shield = null!;
    [Authored] readonly VFXActor _ShieldOpen = null!, _ShieldDisappear = null!, _ShieldBroken = null!;

    /// <summary>The weapon that hurts the hero when the monk strikes or dives. Its object is active only then.</summary>
    [field: Authored] public BaseWeapon Weapon { get; } = null!;
    [Authored] readonly SceneObject _AppearVfx = null!, loopStage2VFX = null!, dieVFX = null!, disappearVFX = null!;
    [Authored] readonly SceneObject amiPos = null!;
    [Authored] readonly BossGraph graph = null!;

    List<ErosionMonkBaseSkill> skills = [];
    ErosionMonkSkillGroup currentSkillGroup = null!;
    ErosionMonkBaseSkill? currentSkill;
    int currentSequenceIndex;
    Stage stage;
    Routine? coShowBody;
    VFXActor[] shieldVFX = [];

    static SoundController sound => SoundController.Instance;

    /// <summary>The monk's animated figure.</summary>
    public Figure Body => animation!;

    /// <summary>False while the monk is hidden and his stone hands fight for him.</summary>
    public bool IsVisible => Body.Object.Active;

    // ---- life

    /// <summary>Puts the monk into play, kneeling. He can't be hit until <see cref="Standup"/> has woken him.</summary>
    public override void init()
    {
        base.init();
        stopLookAt();
        equip(_Shield, OnShieldBroken, letsHeavySwordsThrough: false);
        shieldVFX = [_ShieldOpen, _ShieldDisappear, _ShieldBroken];
        foreach (var effect in shieldVFX) effect.init();
        equip(Weapon);
        skills = Object.GetAllInChildren<ErosionMonkBaseSkill>();
        foreach (var skill in skills) skill.Init(this);
        Body.Play("crouch");
        Body.Values.Set("_Dissolve", 0);
        stage = Stage.First;
        ReSelectPatterns();
        setAwake(false);
    }

    /// <summary>Ends all his skills and effects and takes the monk out of play.</summary>
    public override void unInit()
    {
        StopRoutines();
        foreach (var skill in skills) skill.UnInit();
        foreach (var effect in shieldVFX) effect.unInit();
        base.unInit();
    }

    // Starts or stops the fight: while he isn't awake, his graph is disabled and he can't be hit.
    void setAwake(bool isAwake)
    {
        graph.Enabled = canBeAimingAt = isAwake;
        colliJudgeAbility!.canReceiveCollision = isAwake;
        myHealth!.ShowHealthBar(isAwake);
    }

    /// <summary>Returns the marked point of the monk's body that others aim at.</summary>
    public override Vector3 getAimPos() => amiPos.Position;

    /// <summary>Does nothing: the monk doesn't turn when he moves.</summary>
    protected override void faceDirUpdateEventHandler(PureMoveAbility.FaceDirection dir) { }

    /// <summary>Called on each beat, the moment at which all enemies act. Lets the monk prepare or attack.</summary>
    public override void onTurn()
    {
        base.onTurn();
        if (isAlive) graph.Raise(BossEvent.OnTurn);
    }

    /// <summary>Tells the current skill about the hit, which may interrupt it. If no health is left, the monk dies.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        currentSkill?.onHurt(realDamage);
        if (isAlive) FlashWhite();
        else graph.Raise(BossEvent.OnDeath);
    }

    /// <summary>Script step: the monk stands up, then the fight starts and the task completes.</summary>
    public void Standup(DirectorTask task) => StartRoutine(CoStandup(task));

    IEnumerator<Wait> CoStandup(DirectorTask task)
    {
        Body.Play("standUp", loops: false);
        Body.Queue("idle");
        yield return Wait.Seconds(StandupShout);
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Appear);
        yield return Wait.Seconds(StandupTime - StandupShout);
        setAwake(true);
        task.onSubTaskComplete();
    }

    // ---- choosing skills

    // Chooses a random group of skills for the current stage and starts it from its beginning.
    void ReSelectPatterns()
    {
        currentSkillGroup = App.Current.Random.Pick(stage == Stage.First ? _FirstSkillGroups : _SecondSkillGroups);
        currentSequenceIndex = -1;
    }

    // Selects the skill and the level that the current group has at this step. Of several skills with the same name the last is used.
    void UpdateNextSkill()
    {
        var sequences = currentSkillGroup.SkillSequences;
        if (currentSequenceIndex < 0)
        {
            App.Current.Journal.Warn(StringHelper.Format("_CurrentSequenceIndex:{0} >= SkillSequences.len:{1}",
                currentSequenceIndex, sequences.Length));
            return;
        }
        var action = sequences[currentSequenceIndex];
        foreach (var skill in skills)
        {
            if (skill.SkillName != action.SkillName) continue;
            skill.SetLevel(action.Level);
            currentSkill = skill;
        }
    }

    // ---- called by the graph

    /// <summary>
    /// Starts the second stage of the fight if the monk is in the first one and his health is low enough. Called in each frame
    /// while he is idle and visible.
    /// </summary>
    public void IdleUpdate()
    {
        if (stage != Stage.First || !isAlive || myHealth!.curHealth >= _HealthRatioEnterSecondState * mainConfig.maxHealth) return;
        stage = Stage.Second;
        ReSelectPatterns();
        graph.Raise(BossEvent.OnChangeStage);
    }

    /// <summary>Only plays the idle motion of the current stage. Doesn't make the monk idle: <see cref="OnAttackEnd"/> does.</summary>
    public void DoIdle() => Body.Play(stage == Stage.First ? "idle" : "rage");

    /// <summary>
    /// Routine that shows the monk's change to the second stage, with its music. Then he is idle again. Doesn't change the stage
    /// itself: <see cref="IdleUpdate"/> does.
    /// </summary>
    public IEnumerator<Wait> SwitchState()
    {
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill02_Hands_Hit);
        Body.Play("change", loops: false);
        yield return Wait.Seconds(.7f);
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_BianShen);
        yield return Wait.Seconds(2.3f);
        loopStage2VFX.Active = true;
        sound.SwitchMusic(BGMusicEvents.Music_C2_boss02_second);
        yield return Wait.Seconds(3);
        graph.Raise(BossEvent.BackToIdle);
    }

    /// <summary>
    /// Called by the monk's state machine. Selects the next skill and starts its preparation, with a telegraph. After the last
    /// skill of a group, a random group follows.
    /// </summary>
    public void DoPrepare()
    {
        if (currentSequenceIndex >= currentSkillGroup.SkillSequences.Length - 1) ReSelectPatterns();
        currentSequenceIndex++;
        UpdateNextSkill();
        setStatus(StatusBar.BarStatus.attack);
        currentSkill!.Prepare();
    }

    /// <summary>
    /// Called by the monk's state machine. Hides the telegraph, which has warned of the attack, and attacks with the prepared
    /// skill.
    /// </summary>
    public void DoAttack()
    {
        setStatus(StatusBar.BarStatus.idle);
        currentSkill!.Attack();
    }

    /// <summary>
    /// Called by the monk's state machine. Ends the telegraph and interrupts the current skill. To interrupt him from elsewhere,
    /// call <see cref="TriggerBroken"/>.
    /// </summary>
    public void DoBroken()
    {
        setStatus(StatusBar.BarStatus.idle);
        currentSkill?.Broken();
    }

    void setStatus(StatusBar.BarStatus status) => myHealth!.setStatus(status, currentSkill is { CanBeStopped: true });

    /// <summary>Called by the monk's state machine. Plays the monk's death, which takes some seconds, then removes him.</summary>
    public void DoDie() => StartRoutine(CoDie());

    IEnumerator<Wait> CoDie()
    {
        currentSkill?.Stop();
        Remains.DropToGround(Object);
        TurnOffShield();
        coShowBody?.Stop();
        Body.Object.Active = true;
        Body.Play("die", loops: false);
        loopStage2VFX.Active = false;
        dieVFX.Active = true;
        setStatus(StatusBar.BarStatus.idle);
        myHealth!.ShowHealthBar(false);
        sound.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_JiSui);
        sound.PlaySoundEvent(SoundEvents.Play_Vo_Monster_Man_Die);
        yield return Wait.Seconds(DyingTime);
        disappearVFX.Active = true;
        yield return App.Current.Tweens.Number(Body, 0, 1, _MeltDuration, melted => Body.Values.Set("_Dissolve", melted)).Ease(Ease.Linear);
        dieVFX.Active = disappearVFX.Active = false;
        dispose();
    }

    // ---- called by his skills

    /// <summary>Called by a skill when its preparation is over. The monk attacks on the next beat.</summary>
    public void OnPrepareEnd() => graph.Raise(BossEvent.OnPrepareEnd);

    /// <summary>Called by a skill when its attack is over. The monk is then idle again.</summary>
    public void OnAttackEnd() => finish(BossEvent.BackToIdle);

    /// <summary>Called by a skill when the monk has recovered from an interruption. He is then idle again.</summary>
    public void OnBrokenEnd() => finish(BossEvent.OnBrokenEnd);

    // In the second stage the level of the skill is set again at its end. For SummonStoneSkill this closes the time in which damage
    // interrupts him, so that he can't be interrupted while idle.
    void finish(BossEvent bossEvent)
    {
        if (stage == Stage.Second) UpdateNextSkill();
        graph.Raise(bossEvent);
    }

    /// <summary>Interrupts the monk's current skill. Does nothing unless he is preparing or attacking.</summary>
    public void TriggerBroken() => graph.Raise(BossEvent.OnBroken);

    /// <summary>
    /// Raises the monk's shield, with an effect, until <see cref="TurnOffShield"/> is called. If hits break the shield before,
    /// the monk's skill is interrupted. Does nothing if it is up already.
    /// </summary>
    public void TurnOnShield()
    {
        if (_Shield.isOn) return;
        _ShieldOpen.playOnce(ShieldEffectTime, null, false);
        _Shield.turnOn(-1);
    }

    /// <summary>Lowers the monk's shield, with an effect. Does nothing if it isn't up.</summary>
    public void TurnOffShield()
    {
        if (!_Shield.isOn) return;
        _ShieldDisappear.playOnce(ShieldEffectTime, null, false);
        _Shield.turnOff();
    }

    void OnShieldBroken()
    {
        _ShieldBroken.playOnce(ShieldEffectTime, null, false);
        ZLog.log("OnShieldBroken Monk Broken!");
        TriggerBroken();
    }

    /// <summary>
    /// Shows the monk a moment after the call, or hides him at once. While he is hidden he can't be hit. Hiding him also ends his
    /// buffs, such as fire.
    /// </summary>
    public void ShowBody(bool show)
    {
        coShowBody?.Stop();
        coShowBody = StartRoutine(CoShowBody(show));
    }

    IEnumerator<Wait> CoShowBody(bool show)
    {
        if (show)
        {
            _AppearVfx.Restart();
            yield return Wait.Seconds(ShowDelay);
        }
        else Object.GetInChildren<BuffContainer>()?.UnInit(); // removes buffs, such as fire
        Body.Object.Active = canBeAimingAt = show;
        colliJudgeAbility!.canReceiveCollision = show;
        myHealth!.ShowHealthBar(show);
    }
}
