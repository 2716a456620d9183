using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A colossus of stone, a boss with a sword like a tower. Only its arms can be hurt. When it has lost one arm, it fights on with
/// other chops; without arms it dies. Hits never interrupt it.
/// </summary>
public sealed partial class HSGuardian : Guardian<HSGuardian, HSGuardianArm, HSGEvent>
{
    /// <summary>Which arms the colossus still has: both, only the right one, or only the left one.</summary>
    public enum Stage { one, RTwo, LTwo }

    /// <summary>Attacks while the colossus has both arms: a chop with the left one, with the right one, or with one after the other.</summary>
    public enum SkillTypeOne { none, L, R, LR, RL }

    /// <summary>Attacks while the colossus has only one arm: a low chop or a high one.</summary>
    public enum SkillTypeTwo { none, Low, Up }

    /// <summary>The next chop of the colossus. One is set while it has both arms, Two when one is left; the other is none.</summary>
    readonly record struct Chop(SkillTypeOne One, SkillTypeTwo Two)
    {
        /// <summary>True if the colossus doesn't strike.</summary>
        public bool IsNone => this == default;

        /// <summary>Returns the ending of the names of this chop's animations, such as LR for attackLR.</summary>
        public override string ToString() => Two == SkillTypeTwo.none ? One.ToString() : Two.ToString();
    }

    [Authored] readonly HSGActionConfig[] stageOneConfigs = [], stageTwoConfigs = [];
    [Authored] readonly BaseWeapon HSGSword = null!;

    // Light blades that come with each chop once an arm is lost.
    [Authored] readonly HSGLightSwordSkill horizontalLS = null!, verticalLS = null!;

    // Levels of those blades: L2 with only the left arm, R2 with only the right one; Low and Up are the chops.
    [Authored] readonly int _L2LowSkillLevel, _R2UpSkillLevel = 1, _L2UpSkillLevel, _R2LowSkillLevel = 1;

    // Shown in place of the colossus when it has died.
    [Authored] readonly SceneObject? dieModel;

    HSGActionConfig stageCurConfigs = null!;
    int curConfigIndex;

    /// <summary>Which arms the colossus still has. Its chops depend on that.</summary>
    public Stage stage { get; private set; }

    /// <summary>Always HSGBoss.</summary>
    public override EnemyType getType() => EnemyType.HSGBoss;

    /// <summary>
    /// Puts the colossus with its sword and skills into play. The first fight against it in a playthrough starts with its first
    /// attack pattern.
    /// </summary>
    public override void init()
    {
        base.init();
        (stage, animation!.Look) = (Stage.one, "");
        HSGSword.init();
        HSGSword.owner = this;
        horizontalLS.init(this);
        verticalLS.init(this);
        _SwordRenderer.Alpha = 0;
        stageCurConfigs = getCurRandomConfig();
        if (FirstFight.TryBegin(nameof(HSGuardian))) stageCurConfigs = stageOneConfigs[0];
        startStateMachine(new IdleState(), new GlobalState());
    }

    /// <summary>Ends its skills and takes the colossus out of play.</summary>
    public override void unInit()
    {
        HSGSword.unInit();
        horizontalLS.unInit();
        verticalLS.unInit();
        base.unInit();
    }

    /// <summary>
    /// Called by an arm that is defeated. The first time, the other arm regains health and fights on; the second time, the
    /// colossus dies.
    /// </summary>
    public void armDestroy(HSGuardianArm arm)
    {
        removeArm(arm);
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
        animation!.Look = stage == Stage.LTwo ? "noRight" : "noLeft";
        stageCurConfigs = getCurRandomConfig();
        fsm?.onMessage(new HSGEvent(HSGEvent.ID.onChangeStage));
    }

    // ---- choosing chops

    HSGActionConfig getCurRandomConfig()
    {
        curConfigIndex = 0;
        return App.Current.Random.Pick(stage == Stage.one ? stageOneConfigs : stageTwoConfigs);
    }

    Chop stepActionConfig()
    {
        var config = stageCurConfigs;
        int index = curConfigIndex++;
        if (curConfigIndex >= (stage == Stage.one ? config.actionNodes.Length : config.actionTwoNodes.Length))
            stageCurConfigs = getCurRandomConfig();
        return stage == Stage.one ? new(config.actionNodes[index], default) : new(default, config.actionTwoNodes[index]);
    }

    // Sets whether the sword hurts whoever touches it.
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
            (Stage.LTwo, SkillTypeTwo.Up) => (verticalLS, _L2UpSkillLevel),
            (Stage.LTwo, _) => (horizontalLS, _L2LowSkillLevel),
            (_, SkillTypeTwo.Up) => (horizontalLS, _R2UpSkillLevel),
            _ => (verticalLS, _R2LowSkillLevel),
        };
        skill.begin(level);
    }

    void stopLightSword()
    {
        horizontalLS.stop();
        verticalLS.stop();
    }

    IEnumerator<Wait> waitDieModel()
    {
        yield return Wait.Seconds(.1f);
        if (dieModel is not null)
        {
            dieModel.Position = Object.Position;
            dieModel.Active = true;
        }
        dispose();
    }
}
