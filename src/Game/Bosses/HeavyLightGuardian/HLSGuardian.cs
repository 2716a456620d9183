using static Vorlane.CommonEvent.ID;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// An ancient guardian, a boss sunk into the ground to its waist. Its left arm chops with a great sword; its right arm sends
/// volleys of swords and opens gravity fields. Each arm has three stages with attack patterns of its own. Once an arm has lost a
/// third of its health, the guardian stands up and walks.
/// </summary>
public sealed partial class HLSGuardian : Guardian<HLSGuardian, HLSGuardianArm, HLSGEvent>, IMessenger
{
    const string Dead = "HLSGDie";

    string[] IMessenger.Messages => [Dead];

    /// <summary>Whether the guardian stays in the ground or walks.</summary>
    public enum Pattern { stay, walk }

    /// <summary>
    /// Stages of an arm, by its health. stage1: more than two thirds are left. stage2: at most two thirds. stage3: at most one
    /// third. die: no health is left, but the arm isn't removed yet. dieHaveBroken: the arm is removed.
    /// </summary>
    public enum LRStage { stage1, stage2, stage3, die, dieHaveBroken }

    /// <summary>The attack patterns of an arm, one list for each of its stages, and the progress in the current pattern.</summary>
    sealed class ArmPatterns(params HLSGActionConfig[][] stages)
    {
        HLSGActionConfig curConfigs = null!;
        int curConfigIndex;

        /// <summary>The arm's stage, by the health that it has lost.</summary>
        public LRStage stage;

        /// <summary>True once the arm is defeated.</summary>
        public bool isBroken => stage == LRStage.dieHaveBroken;

        /// <summary>
        /// Despite its name, returns nothing: starts an attack pattern of the current stage. index: that of the pattern, or a
        /// negative number for a random one.
        /// </summary>
        public void getCurConfig(int index = -1)
        {
            var configs = stages[Math.Min((int)stage, stages.Length - 1)];
            (curConfigs, curConfigIndex) = (index < 0 ? App.Current.Random.Pick(configs) : configs[index], 0);
        }

        /// <summary>
        /// Returns the arm's next action and advances the pattern. nodesOf: selects the list of this arm in a pattern,
        /// actionNodesL (left) or actionNodesR (right).
        /// </summary>
        public T getAndStepAction<T>(Func<HLSGActionConfig, T[]> nodesOf)
        {
            var nodes = nodesOf(curConfigs);
            var node = nodes[curConfigIndex++];
            if (curConfigIndex >= nodes.Length) getCurConfig();
            return node;
        }
    }

    [Authored] readonly HLSGActionConfig[] _LStage1Configs = [], _LStage2Configs = [], _LStage3Configs = [], _RStage1Configs = [],
        _RStage2Configs = [], _RStage3Configs = [];
    [Authored] readonly BaseWeapon HSGSword = null!;

    // Light blades that come with the chops: at fixed positions while it is in the ground, later following the hero.
    [Authored] readonly HSGLightSwordSkill constantLS = null!, followLS = null!;
    [Authored] readonly ShootSkill shootSkill = null!;
    [Authored] readonly GravitateSkill gravitatekill = null!;

    readonly EventHelper eventHelper = new();
    ArmPatterns l = null!, r = null!;

    /// <summary>Whether the guardian is still in the ground or already walks.</summary>
    public Pattern pattern { get; private set; }

    /// <summary>Stage of the left arm. Depends only on the health of this arm, and rises with each third that it has lost.</summary>
    public LRStage lStage => l.stage;

    /// <summary>Stage of the right arm. Depends only on the health of this arm, and rises with each third that it has lost.</summary>
    public LRStage rStage => r.stage;

    /// <summary>Always HLSGBoss.</summary>
    public override EnemyType getType() => EnemyType.HLSGBoss;

    /// <summary>
    /// Puts the guardian with its sword and skills into play. In the first fight against it in a playthrough, both arms start
    /// with their first pattern.
    /// </summary>
    public override void init()
    {
        base.init();
        pattern = Pattern.stay;
        l = new(_LStage1Configs, _LStage2Configs, _LStage3Configs);
        r = new(_RStage1Configs, _RStage2Configs, _RStage3Configs);
        HSGSword.init();
        HSGSword.owner = this;
        constantLS.init(this);
        followLS.init(this);
        gravitatekill.init(this);
        foreach (var shot in _HLShootSkills) shot.init(this);
        int first = FirstFight.TryBegin(nameof(HLSGuardian)) ? 0 : -1;
        l.getCurConfig(first);
        r.getCurConfig(first);
        startStateMachine(new IdleState(), new GlobalState());
    }

    /// <summary>Ends all its skills and takes the guardian out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        HSGSword.unInit();
        constantLS.unInit();
        followLS.unInit();
        gravitatekill.unInit();
        foreach (var shot in _HLShootSkills) shot.unInit();
    }

    // ---- losing arms

    /// <summary>
    /// Called by an arm that has lost another third of its health. curStage: the stage that the arm has reached. The first such
    /// call lets the guardian stand up. An arm without health is removed; once both are lost, the guardian dies.
    /// </summary>
    public void armStageBreak(HLSGuardianArm arm, LRStage curStage)
    {
        var (turns, other) = arm == leftArm ? (l, r) : (r, l);
        turns.stage = curStage;
        if (curStage != LRStage.die) turns.getCurConfig();
        else
        {
            arm.brokenDark();
            arm.stopChargeVfx();
            removeArm(arm);
        }
        if (pattern == Pattern.stay) stand();
        if (curStage != LRStage.die) return;
        turns.stage = LRStage.dieHaveBroken;
        fsm?.onMessage(new(other.isBroken ? HLSGEvent.ID.onDie : HLSGEvent.ID.onBroken));
        SoundController.Instance.PlaySoundEvent(other.isBroken ? SoundEvents.Play_Vo_Monster_DieA : SoundEvents.Play_Vo_Monster_Hit);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_JiSui);
    }

    // Lets the guardian stand up, and continues the script.
    void stand()
    {
        stopLightSword();
        eventHelper.fireEvent(onNextTask);
        pattern = Pattern.walk;
        fsm?.onMessage(new(HLSGEvent.ID.onStand));
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_C1_boss04_second);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_Appare02);
    }

    // Plays its death and continues the script, which decides what happens to its body.
    void doDie()
    {
        stopLightSword();
        setEnableSword(false);
        canBeAimingAt = false;
        moveAnimation?.Pause();
        animation!.StopTrack(HandTrack, .5f);
        animation.Play("die", loops: false);
        eventHelper.fireEvent(onNextTask, Dead);
        ActionSequence.create().then(Wait.Seconds(.5f)).then(sinkGround).run();
        CollectionDataJudge.Instance.killEnemy(this);
    }

    // ---- attacks

    // Sets whether the sword hurts whoever touches it.
    void setEnableSword(bool enable) => HSGSword.Object.Active = enable;

    void stopLightSword()
    {
        constantLS.stop();
        followLS.stop();
    }

    void doLightSwordSkill(LChopType chop)
    {
        stopLightSword();
        if (pattern == Pattern.stay) constantLS.begin(0);
        else if (lStage is LRStage.stage2 or LRStage.stage3)
        {
            followLS.setTarget(getOneTarget()?.Object);
            followLS.begin(chop switch { LChopType.up => 1, LChopType.low => 0, LChopType.up_low => 3, _ => 2 });
        }
    }

    void doShootSkill(int level)
    {
        if (level < 0) return;
        shootSkill.reset();
        shootSkill.level = level;
        shootSkill.attack(Sword.Holder.Boss, this, shootSkill.Object.Position2D, diffLevelScale: true);
    }

    void doGraSkill(int level)
    {
        if (level < 0) return;
        gravitatekill.level = level;
        gravitatekill.attack(gravitatekill.Object.Position2D);
    }
}
