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
        HLSGActionConfig _curConfigs = null!;
        int _curConfigIndex;

        public LRStage stage;

        public bool isBroken => stage == LRStage.dieHaveBroken;

        /// A chance one, unless told which.
        public void getCurConfig(int index = -1)
        {
            var configs = stages[Math.Min((int)stage, stages.Length - 1)];
            (_curConfigs, _curConfigIndex) = (index < 0 ? App.Current.Dice.Pick(configs) : configs[index], 0);
        }

        public T getAndStepAction<T>(Func<HLSGActionConfig, T[]> nodesOf)
        {
            var nodes = nodesOf(_curConfigs);
            var node = nodes[_curConfigIndex++];
            if (_curConfigIndex >= nodes.Length) getCurConfig();
            return node;
        }
    }

    [Authored] readonly HLSGActionConfig[] _LStage1Configs = [], _LStage2Configs = [], _LStage3Configs = [], _RStage1Configs = [],
        _RStage2Configs = [], _RStage3Configs = [];
    [Authored] readonly BaseWeapon HSGSword = null!;

    /// Light blades with its chops: those that stay where they are while it does, and those that follow.
    [Authored] readonly HSGLightSwordSkill _constantLS = null!, _followLS = null!;
    [Authored] readonly ShootSkill _shootSkill = null!;
    [Authored] readonly GravitateSkill _gravitatekill = null!;

    readonly EventHelper _eventHelper = new();
    ArmTurns _L = null!, _R = null!;

    public Pattern pattern { get; private set; }
    public LRStage lStage => _L.stage;
    public LRStage rStage => _R.stage;

    public override EnemyType getType() => EnemyType.HLSGBoss;

    public override void init()
    {
        base.init();
        pattern = Pattern.stay;
        _L = new(_LStage1Configs, _LStage2Configs, _LStage3Configs);
        _R = new(_RStage1Configs, _RStage2Configs, _RStage3Configs);
        HSGSword.init();
        HSGSword.owner = this;
        _constantLS.init(this);
        _followLS.init(this);
        _gravitatekill.init(this);
        foreach (var shot in _HLShootSkills) shot.init(this);
        int first = FirstFight.Begins(nameof(HLSGuardian)) ? 0 : -1;
        _L.getCurConfig(first);
        _R.getCurConfig(first);
        begin(new IdleState(), new GlobalState());
    }

    public override void unInit()
    {
        base.unInit();
        HSGSword.unInit();
        _constantLS.unInit();
        _followLS.unInit();
        _gravitatekill.unInit();
        foreach (var shot in _HLShootSkills) shot.unInit();
    }

    // ---- what becomes of its arms

    public void armStageBreak(HLSGuardianArm arm, LRStage curStage)
    {
        var (turns, other) = arm == leftArm ? (_L, _R) : (_R, _L);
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
        _eventHelper.fireEvent(onNextTask);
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
        _animation!.Empty(HandTrack, .5f);
        _animation.Play("die", loops: false);
        _eventHelper.fireEvent(onNextTask, Dead);
        ActionSequence.create().then(Wait.Seconds(.5f)).then(sinkGround).run();
        CollectionDataJudge.Instance.killEnemy(this);
    }

    // ---- its arts

    /// With it in its hand it hurts whom it touches.
    void setEnableSword(bool enable) => HSGSword.Object.Active = enable;

    void stopLightSword()
    {
        _constantLS.stop();
        _followLS.stop();
    }

    void doLightSwordSkill(LChopType chop)
    {
        stopLightSword();
        if (pattern == Pattern.stay) _constantLS.begin(0);
        else if (lStage is LRStage.stage2 or LRStage.stage3)
        {
            _followLS.setTarget(getOneTarget()?.Object);
            _followLS.begin(chop switch { LChopType.up => 1, LChopType.low => 0, LChopType.up_low => 3, _ => 2 });
        }
    }

    void doShootSkill(int level)
    {
        if (level < 0) return;
        _shootSkill.reset();
        _shootSkill.level = level;
        _shootSkill.attack(Sword.Holder.Boss, this, _shootSkill.Object.Place, diffLevelScale: true);
    }

    void doGraSkill(int level)
    {
        if (level < 0) return;
        _gravitatekill.level = level;
        _gravitatekill.attack(_gravitatekill.Object.Place);
    }
}
