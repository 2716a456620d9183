using static Vorlane.CommonEvent;

namespace Vorlane;

// The part of HeroSkillManager about what skills are paid with: energy balls, of which the hero gets one every few seconds of a
// fight, and the soul disk, which fills with the damage that she deals.
public sealed partial class HeroSkillManager
{
    int currentAccumulateDamage;

    /// <summary>
    /// Raised whenever CurrentAccumulateDamage is set, even to the same value. The argument is that value: the damage collected
    /// in the soul disk.
    /// </summary>
    public event Action<float>? OnAccumulateDamageChanged;

    // ---- energy balls

    /// <summary>Returns the number of energy balls that the hero has now.</summary>
    public int getCurEnergyNum() => energyContainer?.CurrentEnergyNum ?? 0;

    /// <summary>
    /// Takes energyNeeded energy balls from the hero and returns true. If she has too few, or there is no fight, takes none and
    /// returns false. An ultimate skill always takes all of them, and needs at least one.
    /// </summary>
    public bool tryUseEnergy(HeroSkillType heroSkillType, int energyNeeded)
    {
        if (energyContainer is null) return false;
        if (isUltima(heroSkillType))
        {
            if (getCurEnergyNum() == 0) return false;
            energyContainer.clear();
            return true;
        }
        if (energyNeeded <= 0 || useEnergyContainer) return energyContainer.tryConsumeEnergy(energyNeeded);
        ZLog.error(heroSkillType.ToString(), "编辑器中没打开 useEnergyContainer");
        return false;
    }

    /// <summary>
    /// Removes all energy balls, and sets their maximum to the default, without the bonuses of skills. UpdateEnergyMaxNum adds
    /// these again.
    /// </summary>
    public void InitEnergyContainer()
    {
        energyContainer?.clear();
        energyContainer?.init();
    }

    /// <summary>
    /// Moves the ball of light that follows the hero outside of fights back to her at once. The method's name calls this ball a
    /// sword soul. It isn't one of the energy balls.
    /// </summary>
    public void resetSwordSoulPos()
    {
        if (user.IsUnlockSwordSoul) energyContainer?.resetSwordSoulPos();
    }

    /// <summary>
    /// Calculates and sets the maximum number of energy balls and the hero's extra health. Every slot that holds a sword soul
    /// adds to both.
    /// </summary>
    public void UpdateEnergyMaxNum()
    {
        int max = common.DefaultEnergyMaxNum, health = 0;
        foreach (var (type, data) in HeroSkillDataDic)
        {
            var levels = levelConfigsOf(type) ?? [];
            for (int i = 0; i < data.SkillItemInfos.Length; i++)
            {
                if (data.SkillItemInfos[i].SwordSoulNum == 0) continue;
                if (i < levels.Length) (max, health) = (max + levels[i].ExtraEnergyNum, health + levels[i].ExtraHealth);
                else App.Current.Journal.Error(StringHelper.Format("{0} 技能配置数组越界", type));
            }
        }
        hero?.SetSkillExtraHealth(health);
        if (user.IsUnlockSwordSoul) energyContainer?.SetMaxEnergyNum(max);
    }

    bool addEnergy(CommonEvent eventObj)
    {
        energyContainer?.addEnergyItem();
        eventHelper.fireEvent(ID.onSkillEnergyRefresh);
        return false;
    }

    // The hero has energy only in fights, and only there can she be hurt.
    bool OnEnergyEnable(CommonEvent eventObj)
    {
        var param = (EnergyParam)eventObj.eventData!;
        hero?.setCanBeHurt(param.Enable);
        if (!user.IsUnlockSwordSoul) return false;
        energyContainer?.SwitchState(param.Enable);
        if (param.Enable) energyContainer?.InitItem(param.ExpEnergyNum);
        return false;
    }

    bool OnHideEnergyBall(CommonEvent eventObj)
    {
        if (user.IsUnlockSwordSoul) energyContainer?.setFollowBallVisiable(false);
        return false;
    }

    bool OnUnlockSwordSoul(CommonEvent eventObj)
    {
        InitEnergyContainer();
        UpdateEnergyMaxNum();
        return false;
    }

    // ---- soul disk

    /// <summary>
    /// Damage that the hero has dealt, collected in the soul disk until this is full. Kept when the scene changes, but not saved.
    /// Setting the value raises OnAccumulateDamageChanged.
    /// </summary>
    public int CurrentAccumulateDamage
    {
        get => currentAccumulateDamage;
        set
        {
            currentAccumulateDamage = value;
            user.SetSoulDiskAccumulateDamage(value);
            if (common.SoulDiskFullNum > 0) OnAccumulateDamageChanged?.Invoke(value);
        }
    }

    // The damage of ultimate skills doesn't count. From the second playthrough on the disk fills faster.
    bool OnEnemyHurt(CommonEvent eventObj)
    {
        var (_, hit, provider) = (EnemyDamageParam)eventObj.eventData!;
        if (!user.IsSoulDiskActive() || CurrentAccumulateDamage >= common.SoulDiskFullNum || hit.team != Team.playerSide || hit.damage <= 0)
            return false;
        if (provider is ISword { type: SwordType.lightUltimaSword or SwordType.heavyUltimaSword }) return false;
        CurrentAccumulateDamage += user.CurGameFinishNum * hit.damage;
        SoundController.Instance.PlaySoundClickedEvent(CurrentAccumulateDamage < common.SoulDiskFullNum
            ? SoundController.UIClickedEvents.Play_UI_Pan_Single : SoundController.UIClickedEvents.Play_UI_Pan_All);
        return false;
    }

    /// <summary>
    /// If the soul disk is full, empties it and returns true. Otherwise returns false. In the scenes that teach the ultimate
    /// skills, the disk stays full.
    /// </summary>
    public bool UseSoulDiskEnergy()
    {
        if (CurrentAccumulateDamage < common.SoulDiskFullNum) return false;
        if (App.Current.Scenes.Active.Name is "LightUlti" or "HeavyUlti") return true;
        CollectionDataJudge.Instance.gainTypeInfo(EnemyType.NPC_Juhunpan);
        CurrentAccumulateDamage = 0;
        return true;
    }
}
