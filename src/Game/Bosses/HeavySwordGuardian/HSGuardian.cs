using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// A colossus of stone with a sword like a tower. Only its arms can be hurt:
/// with one of them left it fights on with other chops, without any it falls.
/// Nothing interrupts it.
public sealed partial class HSGuardian : Guardian<HSGuardian, HSGuardianArm, HSGEvent>
{
    public enum Stage { one, RTwo, LTwo }
    public enum SkillTypeOne { none, L, R, LR, RL }
    public enum SkillTypeTwo { none, Low, Up }

    /// What it does next. The other stage's part of it is none.
    readonly record struct Chop(SkillTypeOne One, SkillTypeTwo Two)
    {
        public bool IsNone => this == default;

        /// Its motions are called so.
        public override string ToString() => Two == SkillTypeTwo.none ? One.ToString() : Two.ToString();
    }

    [Authored] readonly HSGActionConfig[] _stageOneConfigs = [], _stageTwoConfigs = [];
    [Authored] readonly BaseWeapon HSGSword = null!;

    /// With one arm left it calls light blades with each chop, those of a level.
    [Authored] readonly HSGLightSwordSkill _horizontalLS = null!, _verticalLS = null!;
    [Authored] readonly int _L2LowSkillLevel, _R2UpSkillLevel = 1, _L2UpSkillLevel, _R2LowSkillLevel = 1;

    /// Shown in its place when it has fallen.
    [Authored] readonly SceneObject? _dieModel;

    HSGActionConfig _stageCurConfigs = null!;
    int _curConfigIndex;

    public Stage stage { get; private set; }

    public override EnemyType getType() => EnemyType.HSGBoss;

    public override void init()
    {
        base.init();
        (stage, _animation!.Look) = (Stage.one, "");
        HSGSword.init();
        HSGSword.owner = this;
        _horizontalLS.init(this);
        _verticalLS.init(this);
        _SwordRenderer.Alpha = 0;
        _stageCurConfigs = getCurRandomConfig();
        if (FirstFight.Begins(nameof(HSGuardian))) _stageCurConfigs = _stageOneConfigs[0];
        begin(new IdleState(), new GlobalState());
    }

    public override void unInit()
    {
        HSGSword.unInit();
        _horizontalLS.unInit();
        _verticalLS.unInit();
        base.unInit();
    }

    /// The one that is left gathers what strength there is.
    public void armDestroy(HSGuardianArm arm)
    {
        lose(arm);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_ZhongJianBoss_JiSui);
        if (stage != Stage.one)
        {
            fsm?.onMessage(new HSGEvent(HSGEvent.ID.onDie));
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Vo_Monster_DieA);
            return;
        }
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Vo_Monster_Hit);
        stage = arm == rightArm ? Stage.LTwo : Stage.RTwo;
        (stage == Stage.LTwo ? leftArm : rightArm).setStageTwoHealth();
        _animation!.Look = stage == Stage.LTwo ? "noRight" : "noLeft";
        _stageCurConfigs = getCurRandomConfig();
        fsm?.onMessage(new HSGEvent(HSGEvent.ID.onChangeStage));
    }

    // ---- what it does next

    HSGActionConfig getCurRandomConfig()
    {
        _curConfigIndex = 0;
        return App.Current.Dice.Pick(stage == Stage.one ? _stageOneConfigs : _stageTwoConfigs);
    }

    Chop stepActionConfig()
    {
        var config = _stageCurConfigs;
        int index = _curConfigIndex++;
        if (_curConfigIndex >= (stage == Stage.one ? config.actionNodes.Length : config.actionTwoNodes.Length))
            _stageCurConfigs = getCurRandomConfig();
        return stage == Stage.one ? new(config.actionNodes[index], default) : new(default, config.actionTwoNodes[index]);
    }

    /// With it in its hands it hurts whom it touches.
    void setEnableSword(bool enable) => HSGSword.Object.Active = enable;

    HSGuardianArm[] armsOf(Chop chop) => (stage, chop.One) switch
    {
        (Stage.LTwo, _) or (_, SkillTypeOne.L) => [leftArm],
        (Stage.RTwo, _) or (_, SkillTypeOne.R) => [rightArm],
        _ => [leftArm, rightArm],
    };

    void doLightSword(Chop chop)
    {
        stopLightSword();
        if (chop.Two == SkillTypeTwo.none) return;
        var (skill, level) = (stage, chop.Two) switch
        {
            (Stage.LTwo, SkillTypeTwo.Up) => (_verticalLS, _L2UpSkillLevel),
            (Stage.LTwo, _) => (_horizontalLS, _L2LowSkillLevel),
            (_, SkillTypeTwo.Up) => (_horizontalLS, _R2UpSkillLevel),
            _ => (_verticalLS, _R2LowSkillLevel),
        };
        skill.begin(level);
    }

    void stopLightSword()
    {
        _horizontalLS.stop();
        _verticalLS.stop();
    }

    IEnumerator<Wait> waitDieModel()
    {
        yield return Wait.Seconds(.1f);
        if (_dieModel is not null)
        {
            _dieModel.Position = Object.Position;
            _dieModel.Active = true;
        }
        dispose();
    }
}
