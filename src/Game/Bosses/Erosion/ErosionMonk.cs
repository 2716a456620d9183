using static Vorlane.SoundController;

namespace Vorlane;

/// A temple guardian eaten by ink. He kneels until the story wakes him, walks through groups of arts in their order, and turns worse when he
/// has lost a part of his strength. What he does next is led by his graph.
public sealed class ErosionMonk : BaseEnemy
{
    public enum Stage { First, Second }

    const float StandupTime = 9.7f, StandupShout = 5.9f, ShowDelay = .1f, ShieldEffectTime = 1.5f, DyingTime = 3;

    [Authored] readonly ErosionMonkSkillGroup[] _FirstSkillGroups = [], _SecondSkillGroups = [];
    [Authored] readonly float _HealthRatioEnterSecondState = .8f, _MeltDuration = 5;
    [Authored] readonly Shield _Shield = null!;
    [Authored] readonly VFXActor _ShieldOpen = null!, _ShieldDisappear = null!, _ShieldBroken = null!;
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

    public Figure Body => animation!;

    /// The divide hides him while his hands fight.
    public bool IsSeen => Body.Object.Active;

    // ---- life

    public override void init()
    {
        base.init();
        stopLookAt();
        takeUp(_Shield, OnShieldBroken, letsHeavySwordsThrough: false);
        shieldVFX = [_ShieldOpen, _ShieldDisappear, _ShieldBroken];
        foreach (var effect in shieldVFX) effect.init();
        takeUp(Weapon);
        skills = Object.GetAllInChildren<ErosionMonkBaseSkill>();
        foreach (var skill in skills) skill.Init(this);
        Body.Play("crouch");
        Body.Values.Set("_Dissolve", 0);
        stage = Stage.First;
        ReSelectPatterns();
        wake(false);
    }

    public override void unInit()
    {
        StopRoutines();
        foreach (var skill in skills) skill.UnInit();
        foreach (var effect in shieldVFX) effect.unInit();
        base.unInit();
    }

    void wake(bool isAwake)
    {
        graph.Enabled = canBeAimingAt = isAwake;
        colliJudgeAbility!.canReceiveCollision = isAwake;
        myHealth!.ShowHealthBar(isAwake);
    }

    public override Vector3 getAimPos() => amiPos.Position;

    /// He looks where he has always looked.
    protected override void faceDirUpdateEventHandler(PureMoveAbility.FaceDirection dir) { }

    public override void onTurn()
    {
        base.onTurn();
        if (isAlive) graph.Raise(BossEvent.OnTurn);
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        currentSkill?.onHurt(realDamage);
        if (isAlive) FlashWhite();
        else graph.Raise(BossEvent.OnDeath);
    }

    /// A step of the story: from then on it is a fight.
    public void Standup(DirectorTask task) => StartRoutine(CoStandup(task));

    IEnumerator<Wait> CoStandup(DirectorTask task)
    {
        Body.Play("standUp", loops: false);
        Body.Queue("idle");
        yield return Wait.Seconds(StandupShout);
        sound.PlaySoundEvent(SoundEvents.Play_WuSeng_Appear);
        yield return Wait.Seconds(StandupTime - StandupShout);
        wake(true);
        task.onSubTaskComplete();
    }

    // ---- what comes next

    void ReSelectPatterns()
    {
        currentSkillGroup = App.Current.Random.Pick(stage == Stage.First ? _FirstSkillGroups : _SecondSkillGroups);
        currentSequenceIndex = -1;
    }

    /// Of several skills of one name the last is used.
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

    // ---- led by the graph

    /// Only at rest does he turn worse.
    public void IdleUpdate()
    {
        if (stage != Stage.First || !isAlive || myHealth!.curHealth >= _HealthRatioEnterSecondState * mainConfig.maxHealth) return;
        stage = Stage.Second;
        ReSelectPatterns();
        graph.Raise(BossEvent.OnChangeStage);
    }

    public void DoIdle() => Body.Play(stage == Stage.First ? "idle" : "rage");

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

    public void DoPrepare()
    {
        if (currentSequenceIndex >= currentSkillGroup.SkillSequences.Length - 1) ReSelectPatterns();
        currentSequenceIndex++;
        UpdateNextSkill();
        setStatus(StatusBar.BarStatus.attack);
        currentSkill!.Prepare();
    }

    public void DoAttack()
    {
        setStatus(StatusBar.BarStatus.idle);
        currentSkill!.Attack();
    }

    public void DoBroken()
    {
        setStatus(StatusBar.BarStatus.idle);
        currentSkill?.Broken();
    }

    void setStatus(StatusBar.BarStatus status) => myHealth!.setStatus(status, currentSkill is { CanBeStopped: true });

    public void DoDie() => StartRoutine(CoDie());

    IEnumerator<Wait> CoDie()
    {
        currentSkill?.Stop();
        Remains.Drop(Object);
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

    // ---- what his skills ask of him

    public void OnPrepareEnd() => graph.Raise(BossEvent.OnPrepareEnd);
    public void OnAttackEnd() => finish(BossEvent.BackToIdle);
    public void OnBrokenEnd() => finish(BossEvent.OnBrokenEnd);

    /// Later the level of his art is set anew at its end, so that nothing breaks it while he rests.
    void finish(BossEvent happened)
    {
        if (stage == Stage.Second) UpdateNextSkill();
        graph.Raise(happened);
    }

    public void TriggerBroken() => graph.Raise(BossEvent.OnBroken);

    public void TurnOnShield()
    {
        if (_Shield.isOn) return;
        _ShieldOpen.playOnce(ShieldEffectTime, null, false);
        _Shield.turnOn(-1);
    }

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
        else Object.GetInChildren<BuffContainer>()?.UnInit(); // what burnt on him goes out
        Body.Object.Active = canBeAimingAt = show;
        colliJudgeAbility!.canReceiveCollision = show;
        myHealth!.ShowHealthBar(show);
    }
}
