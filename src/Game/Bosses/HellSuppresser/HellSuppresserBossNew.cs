using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>A series of attacks of the light king: how many skills each attack uses, and how high their levels are.</summary>
public sealed class HSAttackDecision : DataAsset
{
    /// <summary>The attacks, in their order.</summary>
    public RandomAmountStruct[] RandomAmountStructs = [];

    /// <summary>One attack of the series: how many skills it uses, and how high their levels are.</summary>
    public sealed class RandomAmountStruct
    {
        /// <summary>
        /// RandomAmount: how many different skills are drawn for the attack. Those that can't be used, because an arm is
        /// recovering, are left out. LevelGroupIndex: selects the table in <see cref="HSLevelGroup"/> that says how high the
        /// levels of these skills are.
        /// </summary>
        public int RandomAmount = 1, LevelGroupIndex;
    }
}

/// <summary>Tables of the levels that the light king's skills can have. There are several tables, for easier and harder attacks.</summary>
public sealed class HSLevelGroup : DataAsset
{
    /// <summary>Each table contains a range of levels for each skill. When an attack uses a skill, its level is drawn from this range.</summary>
    public Dictionary<HellSuppresserSkill, LevelRange>[] SkillLevelRangeDic = [];

    /// <summary>Range from which the level of a skill is drawn.</summary>
    public sealed class LevelRange
    {
        /// <summary>Min: the lowest level. Max: one more than the highest level.</summary>
        public int Min, Max = 1;

        /// <summary>Draws a random level, at least Min and less than Max.</summary>
        public int Range() => App.Current.Random.Range(Min, Max);
    }
}

/// <summary>
/// The king of light, the last boss: a body that can't be hurt, with arms in pairs and a crown. He dies when the crown and all
/// arms are lost. If only one arm of a pair is defeated, it recovers.
/// </summary>
public sealed class HellSuppresserBossNew : BossOfParts
{
    const float AppearSoundDelay = 1, WakeupTime = 5, DyingTime = 7;

    [Authored] readonly HellSuppresserModule[] _Modules = [];

    // Series of attacks to choose from: first for one remaining skill, then for two, and so on.
    [Authored] readonly Decisions[] _HSAttackDecisions = [];

    [Authored] readonly HSLevelGroup _HSLevelGroup = null!;

    // For tests: if true, each attack uses exactly the skills listed in _TestSkillNode.
    [Authored] readonly bool _IsTest;
    [Authored] readonly SkillNode[] _TestSkillNode = [];
    [Authored] readonly SceneObject dieDisappearVFX = null!;
    [Authored] readonly BossGraph _StateMachine = null!;

    /// <summary>
    /// Series of attacks from which the light king chooses while he has a certain number of skills left. He loses a skill when
    /// all parts of his body that do it are defeated.
    /// </summary>
    public sealed class Decisions
    {
        /// <summary>The series, one of which is chosen at random.</summary>
        public HSAttackDecision[] Any = [];
    }

    /// <summary>A skill and its level. Only used by test fights, which choose the king's skills.</summary>
    public sealed class SkillNode
    {
        /// <summary>The skill to use.</summary>
        public HellSuppresserSkill SkillType;

        /// <summary>Level of the skill, from 0.</summary>
        public int SkillLevel;
    }

    readonly List<HellSuppresserSkillBase> skillsLeft = [], currentSkills = [];
    HSAttackDecision? currentDecision;
    int currentDecisionIndex;
    bool isDeath;

    static SoundController sound => SoundController.Instance;

    public override BaseEnemy[] parts => _Modules;

    /// <summary>The king's animated figure, which his arms share.</summary>
    public Figure Body => animation!;

    // ---- life

    /// <summary>
    /// Puts the king into play with all his arms and skills. The arms can't be hit until <see cref="Wakeup"/> has started the
    /// fight.
    /// </summary>
    public override void init()
    {
        base.init();
        foreach (var module in _Modules) module.attach(this);
        foreach (var skill in Object.GetAllInChildren<HellSuppresserSkillBase>())
        {
            skill.Init(this);
            skill.atkEnable(false);
            skillsLeft.Add(skill);
        }
        _StateMachine.Enabled = false;
        UpdateAttackDecision();
    }

    /// <summary>Ends all his skills and takes the king with his arms out of play.</summary>
    public override void unInit()
    {
        foreach (var skill in Object.GetAllInChildren<HellSuppresserSkillBase>()) skill.UnInit();
        foreach (var module in _Modules) module.detach();
        skillsLeft.Clear();
        StopRoutines();
        base.unInit();
    }

    /// <summary>Called on each beat, the moment at which all enemies act. Lets the king prepare or attack.</summary>
    public override void onTurn()
    {
        base.onTurn();
        _StateMachine.Raise(BossEvent.OnTurn);
    }

    // ---- script steps

    /// <summary>Script step: the king appears. Completes at once.</summary>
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

    /// <summary>Script step: the king wakes up, then the fight starts and the task completes. task can be null if no script waits for that.</summary>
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

    // ---- choosing skills

    // Chooses a random series of attacks for the number of skills that are left.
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

    /// <summary>
    /// Starts the next attack: prepares one or more different skills, each at its own level. If none can be used, the king is
    /// idle again.
    /// </summary>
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

    /// <summary>Attacks with all skills that were selected for this attack.</summary>
    public void DoAttack()
    {
        sound.PlaySoundEvent(SoundEvents.Play_VO_MingWang_Skill);
        foreach (var skill in currentSkills.ToArray()) skill.DoAttack();
    }

    /// <summary>Called by a skill when it is over or interrupted. After the last one the king is idle again.</summary>
    public void OnCompleted(HellSuppresserSkillBase skill)
    {
        currentSkills.Remove(skill);
        if (currentSkills.Count == 0) _StateMachine.Raise(BossEvent.BackToIdle);
    }

    // ---- losing parts

    /// <summary>
    /// Called when all parts that do a skill are defeated: the king no longer uses it. The music changes with four and with two
    /// skills left.
    /// </summary>
    public void OnSkillDisponse(HellSuppresserSkillBase skill)
    {
        if (!skillsLeft.Remove(skill)) return;
        UpdateAttackDecision();
        if (skillsLeft.Count <= 2) sound.SwitchMusic(BGMusicEvents.Music_C4_Final_boss_third);
        else if (skillsLeft.Count <= 4) sound.SwitchMusic(BGMusicEvents.Music_C4_Final_boss_second);
    }

    /// <summary>Called when an arm or the crown is defeated for good. After the last one the king dies.</summary>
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
        CollectionDataJudge.Instance.killEnemy(this); // dispose counts him again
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
        float ground = Object.Position.Y; // the burning edge is uneven, so it starts above his flames and ends below his feet
        yield return App.Current.Tweens.Number(Body, ground + 32, ground - 5, DyingTime, height => Body.Values.Set("_BurntFrom", height))
            .Ease(Ease.Linear);
        dispose();
    }
}
