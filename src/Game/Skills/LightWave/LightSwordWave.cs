using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// The light wave skill: a blade of light grows while the finger is held, and flies towards the finger when that is lifted.
/// Growing uses up charge units, and an energy ball pays for a full set of them.
/// </summary>
public sealed class LightSwordWave() : HeldSkill(ID.onHeroLightWave, ID.onHeroLightWaveEnd)
{
    [Authored] readonly LightSwordWaveShootLine chargeMoveAnchor = null!;

    LightSwordWaveConfig? config;
    int curEnergyCount, unitsBefore, level;
    float levelTime;
    bool isBurning;

    static LightSwordWaveUI? display => skillPanel?.lightSwordWaveUI;

    /// <summary>Number of levels that a wave can reach, and of units in a full set.</summary>
    int maxUnits => config?.waveItemLevelInfo.Length ?? 0;

    // ---- life cycle

    /// <summary>Applies the settings of the current skill level, a LightSwordWaveConfig.</summary>
    public override void SetSkillData(DataAsset? config)
    {
        if (curEnergyCount == maxUnits) curEnergyCount = 0;
        this.config = (LightSwordWaveConfig)config!;
        display?.setItemCount(maxUnits);
        if (hasInit && !isPressing) checkEnergy();
    }

    /// <summary>Lets the player control the skill, and shows how many charge units are left.</summary>
    public override void init()
    {
        base.init();
        chargeMoveAnchor.init();
        checkEnergy();
        eventHelper.addListener(ID.onSkillEnergyRefresh, onSkillEnergyRefresh);
    }

    /// <summary>Cancels the charging, and hides the number of charge units.</summary>
    public override void unInit()
    {
        base.unInit();
        chargeMoveAnchor.unInit();
        eventHelper.fireEvent(ID.onLightSwordWaveNumTips, -1);
    }

    // ---- units

    // Units that are left are enough for a wave, even without an energy ball.
    bool canCharge(SkillAvailableResult result) =>
        !isBlockedBy(result) && (curEnergyCount > 0 || result == SkillAvailableResult.Usable);

    void checkEnergy()
    {
        if (curEnergyCount == 0 && canCharge(HeroSkillManager.Instance.IsCanUseSkill(skillType, 1))) setEnergy(maxUnits);
        else setEnergy(curEnergyCount);
    }

    void setEnergy(int energy)
    {
        curEnergyCount = energy;
        for (int i = 0; i < maxUnits; i++) display?.setItemValue(i, i < energy ? 1 : 0);
        eventHelper.fireEvent(ID.onLightSwordWaveNumTips, energy - 1);
        eventHelper.fireEvent(ID.onLightSwordWaveNumTipsState, energy == maxUnits);
    }

    bool onSkillEnergyRefresh(CommonEvent eventObj)
    {
        if (!isPressing) checkEnergy();
        return false;
    }

    // ---- charging

    /// <summary>Returns true if result is NonFightState, because the skill only works in fights.</summary>
    protected override bool isBlockedBy(SkillAvailableResult result) => result == SkillAvailableResult.NonFightState;

    /// <summary>
    /// Begins to charge, if a charge unit is left or an energy ball can pay for new ones. Otherwise shows what is missing, and
    /// returns false.
    /// </summary>
    protected override bool begin()
    {
        var result = HeroSkillManager.Instance.IsCanUseSkill(skillType, 1);
        if (!canCharge(result))
        {
            skillPanel?.showNoEnergyTips(result);
            return false;
        }
        checkEnergy();
        display?.setEnable(true);
        isBurning = TalismanManager.Instance.IsCanGenerateFire();
        (unitsBefore, level) = (curEnergyCount, 0);
        levelUp();
        aim();
        chargeMoveAnchor.showLine(isBurning);
        return true;
    }

    void levelUp()
    {
        levelTime = 0;
        display?.doUpAni(curEnergyCount - 1);
        chargeMoveAnchor.showLevel(++level);
        setEnergy(curEnergyCount - 1);
        sound.PlaySoundEvent(SoundEvents.Play_Count);
    }

    /// <summary>Turns the blade towards the finger, and lets it grow while charge units are left.</summary>
    public override void update()
    {
        if (!isPressing) return;
        aim();
        if (curEnergyCount == 0 || level >= maxUnits) return;
        levelTime += Time.Delta;
        if (levelTime > config!.itemChargeSecond) levelUp();
        else display?.setItemValue(curEnergyCount - 1, 1 - levelTime / config.itemChargeSecond);
    }

    // Points the wave from the hero, who may be running, to the finger.
    void aim()
    {
        var from = game.hero!.getAimPos().AsVector2();
        chargeMoveAnchor.Object.Position2D = from;
        if (touchingPoint != from) chargeMoveAnchor.Object.Right = touchingPoint - from;
    }

    // ---- end of charging

    /// <summary>Hides the blade, and gives back the charge units that it has used up.</summary>
    protected override void cancel()
    {
        display?.setEnable(false);
        chargeMoveAnchor.stopLine();
        curEnergyCount = unitsBefore;
        checkEnergy();
    }

    /// <summary>Sends the blade towards the finger. One energy ball can pay for several blades.</summary>
    protected override void strike()
    {
        display?.setEnable(false);
        aim();
        if (unitsBefore == maxUnits) HeroSkillManager.Instance.tryUseEnergy(skillType, 1);
        sound.PlaySoundEvent(SoundEvents.Play_JianQiBo_atk);
        sound.PlaySoundEvent(SoundEvents.Play_Vo_Actor_QingJian);
        var anchor = chargeMoveAnchor.Object;
        if (game.swordWaveManager.generateSword(anchor.Position2D, anchor.Rotation) is { } wave)
        {
            wave.shoot(config!, level);
            if (isBurning) wave.GenerateFire();
        }
        chargeMoveAnchor.shoot();
        checkEnergy();
    }
}
