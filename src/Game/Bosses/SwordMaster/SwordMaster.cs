using static Vorlane.SoundController;

namespace Vorlane.SwordMaster;

/// <summary>
/// The old sword master, a boss. In each of three stages he uses attack patterns. At first he prepares on one beat and attacks on
/// the next; from the second stage on, he prepares as soon as an attack is over. Damage can interrupt some of his skills. When
/// defeated he stays in the scene, because the script continues with him.
/// </summary>
public sealed partial class SwordMaster : BaseEnemy, IMessenger
{
    /// <summary>Stages of the fight, by the health that he has left. Each has attack patterns of its own.</summary>
    public enum Stage { one, two, three }

    const float AimHeight = .8f;

    [Authored] Stage stage;
    [Authored] readonly AttackPattern[] stageOnePatterns = [], stageTwoPatterns = [], stageThreePatterns = [];

    // Fractions of the master's health at which the second and the third stage begin.
    [Authored] readonly float secondHealthPercentage = .5f, thirdHealthPercentage = .2f;
    [Authored] readonly Animator animator = null!;

    // Shows how much damage the master can still take before his skill is interrupted.
    [Authored] readonly ProgressBar _SkillBar = null!;

    readonly Dictionary<SkillName, BossSkill> equippedSkills = [];
    readonly Dictionary<SkillName, CustomStateMachineBehaviour> allStateMachineBehaviourDic = [];
    readonly List<BossSkill> currentSkills = [];
    readonly EventHelper eventHelper = new();
    AttackPattern currentPattern = null!;
    int attackNodeIdx = -1;
    SkillNode[] currentAttackNode = [];
    Routine? coPrepare, coAttack, coInterrupt;

    /// <summary>The state machine that decides when he prepares and attacks. Null while he isn't in play.</summary>
    public FSM<SwordMaster, LocalEvent>? fsm { get; private set; }

    static SoundController sound => SoundController.Instance;

    // ---- life

    /// <summary>Puts the master into play with all his skills and starts his state machine.</summary>
    public override void init()
    {
        base.init();
        foreach (var skill in Object.GetAllInChildren<BossSkill>())
        {
            skill.Owner = this;
            skill.init();
            if (!equippedSkills.TryAdd(skill.skillName, skill)) App.Current.Journal.Error($"{Object} has the skill {skill.skillName} twice.");
        }
        foreach (var state in animator.Object.GetAllInChildren<CustomStateMachineBehaviour>()) allStateMachineBehaviourDic[state.SkillName] = state;
        _SkillBar.init();
        ShowSkillbar(false);
        doChangeStage(stage);
        fsm = FSMManager.instance.createFSM(this, new IdleState(), null);
        fsm.start();
    }

    /// <summary>Stops his attack, his skills and his state machine, and takes the master out of play.</summary>
    public override void unInit()
    {
        stopArts();
        foreach (var skill in equippedSkills.Values) skill.uninit();
        equippedSkills.Clear();
        _SkillBar.unInit();
        base.unInit();
        fsm?.stop();
        fsm = null;
    }

    /// <summary>Returns the point that others aim at, somewhat above the centre of his collider.</summary>
    public override Vector3 getAimPos() => base.getAimPos() + new Vector3(0, AimHeight, 0);

    /// <summary>Returns the master himself, or null once he is defeated.</summary>
    public override HashSet<BaseActor>? getWeaknessPoint() => isAlive ? base.getWeaknessPoint() : null;

    /// <summary>Called on each beat, the moment at which all enemies act. Lets the master prepare or attack, unless he is hidden.</summary>
    public override void onTurn()
    {
        if (!Object.Active) return;
        base.onTurn();
        sendEvent(LocalEvent.onTurn);
    }

    void sendEvent(LocalEvent localEvent) => fsm?.onMessage(localEvent);

    // ---- stages and attack patterns

    void doChangeStage(Stage newStage)
    {
        stage = newStage;
        if (newStage == Stage.two)
        {
            eventHelper.fireEvent(CommonEvent.ID.onSwordMasterStageEnv);
            sound.SwitchMusic(BGMusicEvents.Music_C3_boss02_second);
        }
        App.Current.Journal.Info(StringHelper.Format("进入{0}阶段", newStage));
        reSelectPatterns();
    }

    void reSelectPatterns()
    {
        currentPattern = App.Current.Random.Pick(stage switch { Stage.one => stageOnePatterns, Stage.two => stageTwoPatterns,
            _ => stageThreePatterns });
        attackNodeIdx = -1;
    }

    // Chooses the master's next attack. If his health is low enough, the next stage begins, but never two at once.
    void doIdle()
    {
        float health = (float)myHealth!.curHealth / myHealth.maxHealth;
        if (stage == Stage.one && health <= secondHealthPercentage) doChangeStage(Stage.two);
        else if (stage == Stage.two && health <= thirdHealthPercentage) doChangeStage(Stage.three);
        if (attackNodeIdx >= currentPattern.attackNodes.Length - 1) reSelectPatterns();
        attackNodeIdx++;
        foreach (string ending in endings) animator.ResetTrigger(ending);
    }

    SkillNode[] getAttackNode() => currentPattern.attackNodes[attackNodeIdx].skills;

    // True if damage can interrupt the master's next attack.
    bool canBeBroken => Array.Exists(getAttackNode(), node => equippedSkills.TryGetValue(node.name, out var skill) && skill.IsCanBreak);

    // ---- preparing and attacking

    void doPrepare()
    {
        coPrepare?.Stop();
        coPrepare = StartRoutine(coDoPrepare());
    }

    IEnumerator<Wait> coDoPrepare()
    {
        animator.SetTrigger("Prepare");
        currentAttackNode = getAttackNode();
        currentSkills.Clear();
        sound.PlaySoundEvent(SoundEvents.Play_Swordmaster_XuLi);
        foreach (var node in currentAttackNode)
        {
            if (!equippedSkills.TryGetValue(node.name, out var skill)) continue;
            skill.level = node.level;
            skill.prepare();
            currentSkills.Add(skill);
            yield return Wait.Seconds(skill.getPrepareTime());
        }
    }

    void doAttack()
    {
        if (game.hero is { hasInit: true }) coAttack = StartRoutine(coDoAttack());
        else sendEvent(LocalEvent.onAttackEnd);
    }

    // Uses the skills of the current attack, one after the other.
    IEnumerator<Wait> coDoAttack()
    {
        sound.PlaySoundEvent(SoundEvents.Play_Vo_Swordmaster_Skill);
        foreach (var node in currentAttackNode)
        {
            if (node.name == SkillName.none) continue;
            if (!equippedSkills.TryGetValue(node.name, out var skill))
            {
                App.Current.Journal.Error(StringHelper.Format("找不到技能:{0}", node.name));
                continue;
            }
            skill.level = node.level;
            skill.attack();
            if (skill.isAttacking) yield return StartRoutine(skill.WaitForEnd());
        }
        sendEvent(LocalEvent.onAttackEnd);
    }

    void stopArts()
    {
        coPrepare?.Stop();
        coAttack?.Stop();
        coInterrupt?.Stop();
    }

    // ---- hits

    /// <summary>Shows the hit, which can interrupt the master's skills. He is defeated when no health is left.</summary>
    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (myHealth! <= 0)
        {
            CollectionDataJudge.Instance.killEnemy(this);
            playDeathEffect(VFXType.MasterDie);
            fsm?.changeState(new StoryState());
        }
        else if (fsm?.isInState<AttackState>() == true || fsm?.isInState<PrepareState>() == true)
            for (int i = 0; i < currentSkills.Count; i++) currentSkills[i].onHurt(realDamage);
    }

    /// <summary>Called by a skill when damage has interrupted it. The master then staggers.</summary>
    public void OnSkillBroken()
    {
        ShowSkillbar(false);
        sendEvent(LocalEvent.onBroken);
    }

    /// <summary>Shows or hides the bar that tells how much more damage interrupts the master's skill.</summary>
    public void ShowSkillbar(bool show) => _SkillBar.Object.Active = show;

    /// <summary>
    /// Updates the bar that shows how much more damage interrupts the master's skill. fraction: 1 before he has taken any damage,
    /// 0 when it is enough. Despite its name, this has nothing to do with time.
    /// </summary>
    public void UpdateSkillCountTime(float fraction) => _SkillBar.updateValue(fraction);

    void doInterrupt()
    {
        coAttack?.Stop();
        coInterrupt = StartRoutine(coDoInterrupt());
    }

    IEnumerator<Wait> coDoInterrupt()
    {
        yield return Wait.Frame;
        currentSkills.Clear();
        foreach (var node in currentAttackNode)
            if (equippedSkills.TryGetValue(node.name, out var skill)) yield return StartRoutine(skill.doBroken());
        fsm!.changeState(new IdleState());
    }

    // ---- animation

    // The animator's trigger for each skill. "End" and "Broken" are appended for the motions after it.
    static readonly Dictionary<SkillName, string> AnimNames = new()
    {
        [SkillName.lightSword] = "LSAttack", [SkillName.lightSwordWave] = "LWAttack", [SkillName.lightSwordUltima] = "LUAttack",
        [SkillName.heavySword] = "HSAttack", [SkillName.heavySwordWave] = "HWAttack", [SkillName.heavySwordUltima] = "HUAttack",
    };
    static readonly string[] endings = ["LUAttackBroken", "LUAttackEnd", "HWAttackEnd", "HWAttackBroken", "HUAttackEnd", "HUAttackBroken"];

    /// <summary>Plays the master's attack animation for this skill.</summary>
    public void PlayAttackAnim(SkillName skill)
    {
        if (AnimNames.TryGetValue(skill, out string? trigger)) animator.SetTrigger(trigger);
    }

    /// <summary>
    /// Cancels a call of <see cref="PlayAttackAnim"/> whose animation hasn't started yet. An animation that is already playing
    /// continues.
    /// </summary>
    public void ResetAttackAnim(SkillName skill)
    {
        if (AnimNames.TryGetValue(skill, out string? trigger)) animator.ResetTrigger(trigger);
    }

    /// <summary>
    /// Plays the animation that ends the attack with this skill. Only heavySwordWave and both ultimas have one; for other skills
    /// this logs an error.
    /// </summary>
    public void PlayAttackEnd(SkillName skill) => finish(skill, "End", "没有技能{0}的结束动作");

    /// <summary>
    /// Plays the animation for an interruption of this skill. Only heavySwordWave and both ultimas have one; for other skills
    /// this logs an error.
    /// </summary>
    public void PlayAttackBroken(SkillName skill) => finish(skill, "Broken", "没有技能{0}的打断动作");

    void finish(SkillName skill, string suffix, string errorMessage)
    {
        string trigger = AnimNames.GetValueOrDefault(skill) + suffix;
        if (Array.IndexOf(endings, trigger) < 0)
        {
            ZLog.error(StringHelper.Format(errorMessage, skill));
            return;
        }
        App.Current.Journal.Info($"PlayAttack{suffix} {skill}");
        animator.SetTrigger(trigger);
    }

    /// <summary>Routine that waits until the animator has left the state of this skill. Ends at once if the animator isn't in that state.</summary>
    public IEnumerator<Wait> WaitForAttackAnimEnd(SkillName skill)
    {
        if (!allStateMachineBehaviourDic.TryGetValue(skill, out var state)) yield return Wait.Frame;
        else while (state.IsInState) yield return Wait.Frame;
    }
}
