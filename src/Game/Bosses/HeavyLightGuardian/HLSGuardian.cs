using static Vorlane.CommonEvent.ID;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// An ancient guardian, sunk into the ground to its waist.
/// Its left arm chops with a great sword, its right one sends swords and opens gravity fields;
/// each has stages and patterns of its own. Once an arm has lost a third of its health, the guardian stands up and walks.
public sealed partial class HLSGuardian : Guardian<HLSGuardian, HLSGuardianArm, HLSGEvent>, IMessenger
{
    const string Dead = "HLSGDie";

    string[] IMessenger.Messages => [Dead];

    public enum Pattern { stay, walk }

    /// An arm that dies is broken by the end of the same call.
    public enum LRStage { stage1, stage2, stage3, die, dieHaveBroken }

    /// The patterns of an arm, a list for each of its stages, and where it is in the present one.
    sealed class ArmTurns(params HLSGActionConfig[][] stages)
    {
        HLSGActionConfig curConfigs = null!;
        int curConfigIndex;

        public LRStage stage;

        public bool isBroken => stage == LRStage.dieHaveBroken;

        /// A chance one, unless told which.
        public void getCurConfig(int index = -1)
        {
            var configs = stages[Math.Min((int)stage, stages.Length - 1)];
            (curConfigs, curConfigIndex) = (index < 0 ? App.Current.Random.Pick(configs) : configs[index], 0);
        }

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

    /// Light blades with its chops: those that stay where they are while it does, and those that follow.
    [Authored] readonly HSGLightSwordSkill constantLS = null!, followLS = null!;
    [Authored] readonly ShootSkill shootSkill = null!;
    [Authored] readonly GravitateSkill gravitatekill = null!;

    readonly EventHelper eventHelper = new();
    ArmTurns l = null!, r = null!;

    public Pattern pattern { get; private set; }
    public LRStage lStage => l.stage;
    public LRStage rStage => r.stage;

    public override EnemyType getType() => EnemyType.HLSGBoss;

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
        int first = FirstFight.Begins(nameof(HLSGuardian)) ? 0 : -1;
        l.getCurConfig(first);
        r.getCurConfig(first);
        begin(new IdleState(), new GlobalState());
    }

    public override void unInit()
    {
        base.unInit();
        HSGSword.unInit();
        constantLS.unInit();
        followLS.unInit();
        gravitatekill.unInit();
        foreach (var shot in _HLShootSkills) shot.unInit();
    }

    // ---- what becomes of its arms

    public void armStageBreak(HLSGuardianArm arm, LRStage curStage)
    {
        var (turns, other) = arm == leftArm ? (l, r) : (r, l);
        turns.stage = curStage;
        if (curStage != LRStage.die) turns.getCurConfig();
        else
        {
            arm.brokenDark();
            arm.stopChargeVfx();
            lose(arm);
        }
        if (pattern == Pattern.stay) stand();
        if (curStage != LRStage.die) return;
        turns.stage = LRStage.dieHaveBroken;
        fsm?.onMessage(new(other.isBroken ? HLSGEvent.ID.onDie : HLSGEvent.ID.onBroken));
        SoundController.Instance.PlaySoundEvent(other.isBroken ? SoundEvents.Play_Vo_Monster_DieA : SoundEvents.Play_Vo_Monster_Hit);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_JiSui);
    }

    /// The script goes on with it.
    void stand()
    {
        stopLightSword();
        eventHelper.fireEvent(onNextTask);
        pattern = Pattern.walk;
        fsm?.onMessage(new(HLSGEvent.ID.onStand));
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_C1_boss04_second);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_YuanGuShouHuZhe_Appare02);
    }

    /// What remains of it belongs to the script.
    void doDie()
    {
        stopLightSword();
        setEnableSword(false);
        canBeAimingAt = false;
        moveAnimation?.Pause();
        animation!.Empty(HandTrack, .5f);
        animation.Play("die", loops: false);
        eventHelper.fireEvent(onNextTask, Dead);
        ActionSequence.create().then(Wait.Seconds(.5f)).then(sinkGround).run();
        CollectionDataJudge.Instance.killEnemy(this);
    }

    // ---- its arts

    /// With it in its hand it hurts whom it touches.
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
