using static Vorlane.CommonEvent;

namespace Vorlane;

/// What skills are paid with: energy balls, which come with the beats of a fight, and the soul disk, which fills with the damage
/// that the hero deals.
public sealed partial class HeroSkillManager
{
    int currentAccumulateDamage;

    public event Action<float>? OnAccumulateDamageChanged;

    // ---- energy balls

    public int getCurEnergyNum() => energyContainer?.CurrentEnergyNum ?? 0;

    /// An ultimate skill takes all there are, but at least one.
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

    public void InitEnergyContainer()
    {
        energyContainer?.clear();
        energyContainer?.init();
    }

    public void resetSwordSoulPos()
    {
        if (user.IsUnlockSwordSoul) energyContainer?.resetSwordSoulPos();
    }

    /// Every slot that holds a soul adds to the number of energy balls and to the hero's health.
    public void UpdateEnergyMaxNum()
    {
        int max = common.DefaultEnergyMaxNum, health = 0;
        foreach (var (type, data) in HeroSkillDataDic)
        {
            var levels = costs(type) ?? [];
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

    /// Only in fights can the hero be hurt, and has she energy.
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

    /// It outlasts the scene, but not the run.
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

    /// What the ultimate skills deal themselves does not count. Later rounds of the game fill it faster.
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

    /// True when it was full. In the scenes that teach the ultimate skills it stays so.
    public bool UseSoulDiskEnergy()
    {
        if (CurrentAccumulateDamage < common.SoulDiskFullNum) return false;
        if (App.Current.Scenes.Active.Name is "LightUlti" or "HeavyUlti") return true;
        CollectionDataJudge.Instance.gainTypeInfo(EnemyType.NPC_Juhunpan);
        CurrentAccumulateDamage = 0;
        return true;
    }
}
