using static Vorlane.SoundController;

namespace Vorlane;

/// How many skills each gathering takes, and from which levels.
public sealed class HSAttackDecision : DataAsset
{
    public RandomAmountStruct[] RandomAmountStructs = [];

    public sealed class RandomAmountStruct { public int RandomAmount = 1, LevelGroupIndex; }
}

/// Groups of levels for each art. One that is left out is used at its lowest.
public sealed class HSLevelGroup : DataAsset
{
    public Dictionary<HellSuppresserSkill, LevelRange>[] SkillLevelRangeDic = [];

    public sealed class LevelRange
    {
        public int Min, Max = 1;

        /// The upper one is not drawn any more.
        public int Range() => App.Current.Random.Range(Min, Max);
    }
}

/// The last of all bosses: a body that nothing hurts, with arms in pairs. Whichever of a pair falls comes back with the other's strength, and
/// what an art needs both for is lost with them. He falls with his last arm.
public sealed class HellSuppresserBossNew : BossOfParts
{
    const float AppearSoundDelay = 1, WakeupTime = 5, DyingTime = 7;

    [Authored] readonly HellSuppresserModule[] _Modules = [];

    /// For one art left, for two, and so on.
    [Authored] readonly Decisions[] _HSAttackDecisions = [];

    [Authored] readonly HSLevelGroup _HSLevelGroup = null!;

    /// For a look at some of his arts: each time he gathers for these.
    [Authored] readonly bool _IsTest;
    [Authored] readonly SkillNode[] _TestSkillNode = [];
    [Authored] readonly SceneObject dieDisappearVFX = null!;
    [Authored] readonly BossGraph _StateMachine = null!;

    public sealed class Decisions { public HSAttackDecision[] Any = []; }

    public sealed class SkillNode
    {
        public HellSuppresserSkill SkillType;
        public int SkillLevel;
    }

    readonly List<HellSuppresserSkillBase> skillsLeft = [], currentSkills = [];
    HSAttackDecision? currentDecision;
    int currentDecisionIndex;
    bool isDeath;

    static SoundController sound => SoundController.Instance;

    public override BaseEnemy[] parts => _Modules;
    public Figure Body => animation!;

    // ---- life

    public override void init()
    {
        base.init();
        foreach (var module in _Modules) module.join(this);
        foreach (var skill in Object.GetAllInChildren<HellSuppresserSkillBase>())
        {
            skill.Init(this);
            skill.atkEnable(false);
            skillsLeft.Add(skill);
        }
        _StateMachine.Enabled = false;
        UpdateAttackDecision();
    }

    public override void unInit()
    {
        foreach (var skill in Object.GetAllInChildren<HellSuppresserSkillBase>()) skill.UnInit();
        foreach (var module in _Modules) module.part();
        skillsLeft.Clear();
        StopRoutines();
        base.unInit();
    }

    public override void onTurn()
    {
        base.onTurn();
        _StateMachine.Raise(BossEvent.OnTurn);
    }

    // ---- steps of the story

    public void appear(DirectorTask task)
    {
        Body.Play("appear", loops: false);
        Body.Queue("idle");
        StartRoutine(CoAppearSound());
        task.onSubTaskComplete();
    }

    static IEnumerator<Wait> CoAppearSound()
    {
        yield return Wait.Seconds(AppearSoundDelay);
        sound.PlaySoundEvent(SoundEvents.Play_MingWang_Appear);
    }

    /// Also without the story.
    public void Wakeup(DirectorTask? task) => StartRoutine(CoWakeup(task));

    IEnumerator<Wait> CoWakeup(DirectorTask? task)
    {
        Body.Play("wakeup", loops: false);
        Body.Queue("idle");
        yield return Wait.Seconds(WakeupTime);
        _StateMachine.Enabled = true;
        foreach (var skill in skillsLeft) skill.atkEnable(true);
        task?.onSubTaskComplete();
    }

    // ---- what comes next

    void UpdateAttackDecision()
    {
        if (skillsLeft.Count == 0) return;
        if (skillsLeft.Count > _HSAttackDecisions.Length)
        {
            ZLog.ErrorFormat("逻辑错误 skillCount:{0}", skillsLeft.Count);
            return;
        }
        currentDecision = App.Current.Random.Pick(_HSAttackDecisions[skillsLeft.Count - 1].Any);
        currentDecisionIndex = 0;
    }

    /// Different ones, each at a level of its own.
    public void DoPrepare()
    {
        currentSkills.Clear();
        if (_IsTest) foreach (var node in _TestSkillNode) prepare(skillsLeft.Find(skill => skill.SkillType == node.SkillType), node.SkillLevel);
        else if (skillsLeft.Count > 0 && currentDecision is { } decision) gather(decision, decision.RandomAmountStructs[currentDecisionIndex]);
        if (currentSkills.Count > 0) sound.PlaySoundEvent(SoundEvents.Play_MingWang_XuLi);
        else _StateMachine.Raise(BossEvent.BackToIdle);
    }

    void gather(HSAttackDecision decision, HSAttackDecision.RandomAmountStruct step)
    {
        List<HellSuppresserSkillBase> candidates = [.. skillsLeft];
        for (int i = 0; i < step.RandomAmount && candidates.Count > 0; i++)
        {
            var skill = App.Current.Random.Pick(candidates);
            candidates.Remove(skill);
            prepare(skill, _HSLevelGroup.SkillLevelRangeDic[step.LevelGroupIndex].GetValueOrDefault(skill.SkillType)?.Range() ?? 0);
        }
        if (++currentDecisionIndex == decision.RandomAmountStructs.Length) UpdateAttackDecision();
    }

    void prepare(HellSuppresserSkillBase? skill, int level)
    {
        if (skill?.IsUsable() != true) return;
        skill.Level = level;
        currentSkills.Add(skill);
        skill.DoPrepare();
    }

    public void DoAttack()
    {
        sound.PlaySoundEvent(SoundEvents.Play_VO_MingWang_Skill);
        foreach (var skill in currentSkills.ToArray()) skill.DoAttack();
    }

    public void OnCompleted(HellSuppresserSkillBase skill)
    {
        currentSkills.Remove(skill);
        if (currentSkills.Count == 0) _StateMachine.Raise(BossEvent.BackToIdle);
    }

    // ---- what he loses

    public void OnSkillDisponse(HellSuppresserSkillBase skill)
    {
        if (!skillsLeft.Remove(skill)) return;
        UpdateAttackDecision();
        if (skillsLeft.Count <= 2) sound.SwitchMusic(BGMusicEvents.Music_C4_Final_boss_third);
        else if (skillsLeft.Count <= 4) sound.SwitchMusic(BGMusicEvents.Music_C4_Final_boss_second);
    }

    public void OnRealModuleDeath(HellSuppresserModule module)
    {
        if (module is HellSuppresserHandModule && Body.Playing()?.Clip != "broken")
        {
            Body.Play("broken", loops: false);
            Body.Queue("idle");
        }
        if (isDeath || Array.Exists(_Modules, static other => other.isAlive)) return;
        isDeath = true;
        _StateMachine.Enabled = false;
        CollectionDataJudge.Instance.killEnemy(this); // and once more as he goes
        CollectionDataJudge.Instance.gainTypeInfo(EnemyType.NPC_SwordSoul);
        var save = UserDataManager.Instance;
        if (save.IsEvilSoulDiskEnd) save.IsEvilSoulDiskEndPassGame = true;
        StartRoutine(CoDie());
    }

    IEnumerator<Wait> CoDie()
    {
        sound.PlaySoundEvent(SoundEvents.Play_MingWang_Disappear);
        sound.PlaySoundEvent(SoundEvents.Play_Vo_Monster_DieB);
        dieDisappearVFX.Active = true;
        Body.Play("die", loops: false);
        float ground = Object.Position.Y; // the border at which he burns away is uneven: it comes from above his flames, and ends below his feet
        yield return App.Current.Tweens.Number(Body, ground + 32, ground - 5, DyingTime, height => Body.Values.Set("_BurntFrom", height))
            .Ease(Ease.Linear);
        dispose();
    }
}
