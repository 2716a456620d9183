using static Vorlane.CommonEvent;

namespace Vorlane;

/// Levels of skills: sword souls are put into their slots, and can be taken back.
public sealed partial class HeroSkillManager
{
    const string Refused = "技能升级错误，检查逻辑";

    /// A skill as saved: the souls in each of its slots.
    public sealed class HeroSkillData
    {
        public HeroSkillType SkillType;
        public SkillItemInfo[] SkillItemInfos = [];
        public bool IsGuideComplete;

        /// A method, so that the save does not hold it.
        public bool IsUseable() => Array.Exists(SkillItemInfos, static slot => slot.SwordSoulNum > 0);
    }

    public sealed class SkillItemInfo
    {
        public int SwordSoulNum;
        public bool IsUnlock;
    }

    public Dictionary<HeroSkillType, HeroSkillData> HeroSkillDataDic => user.HeroSkillDataDic;

    bool isUseable(HeroSkillType type) => HeroSkillDataDic.GetValueOrDefault(type)?.IsUseable() == true;

    /// Riding a sword has no levels of its own.
    public static HeroSkillType withLevels(HeroSkillType type) =>
        type == HeroSkillType.yujianSword ? HeroSkillType.heavySwordStream : type;

    /// The highest slot that is full, also above one that is not; 0 for none.
    public int GetSkillLatestLevel(HeroSkillType skillType)
    {
        skillType = withLevels(skillType);
        if (HeroSkillDataDic.GetValueOrDefault(skillType) is not { } data || costs(skillType) is not { } levels) return 0;
        for (int i = Math.Min(levels.Length, data.SkillItemInfos.Length) - 1; i >= 0; i--)
            if (data.SkillItemInfos[i].SwordSoulNum >= levels[i].UpgradeSwordSoulNum) return i + 1;
        return 0;
    }

    static SkillLevelConfig[]? costs(HeroSkillType skillType) => ConfigManager.Instance.GetSkillConfig(skillType)?.SkillLevelConfigs;

    // ---- slots

    public SkillItemInfo? GetHeroSkillItemData(HeroSkillType skillType, int level)
    {
        if (HeroSkillDataDic.GetValueOrDefault(skillType) is not { } data) return null;
        if (level < data.SkillItemInfos.Length) return data.SkillItemInfos[level];
        ZLog.ErrorFormat("{0}没有等级为{1}的配置", skillType, level);
        return null;
    }

    public bool CheckSkillItemIsUnlock(HeroSkillType skillType, int level) => GetHeroSkillItemData(skillType, level)?.SwordSoulNum > 0;

    public void SetSkillItemUnlock(HeroSkillType skillType, int level, bool unlock)
    {
        if (GetHeroSkillItemData(skillType, level) is { } slot) slot.IsUnlock = unlock;
        else ZLog.ErrorFormat("SetSkillItemUnlock() 找不到技能{0}的技能数据！", skillType);
    }

    // ---- souls go in

    /// Found souls open the streams by themselves.
    public void openFirstStreams()
    {
        foreach (var stream in (ReadOnlySpan<HeroSkillType>)[HeroSkillType.lightSwordStream, HeroSkillType.heavySwordStream])
            if (GetSkillLatestLevel(stream) == 0 && user.SwordSoul > 0) SkillAddSwordSoul(1, stream, 0);
    }

    /// Buys the whole slot.
    public void SkillAddSwordSoul(HeroSkillType skillType, int level)
    {
        int cost = costs(skillType) is { } levels && level < levels.Length ? levels[level].UpgradeSwordSoulNum : int.MaxValue;
        if (user.SwordSoul < cost || GetHeroSkillItemData(skillType, level) is not { } slot)
        {
            App.Current.Journal.Warn(Refused);
            return;
        }
        move(cost, slot);
        if (level == 0 && !isStream(skillType)) SetFirstUnlockFlag(skillType.ToString());
        changed(skillType);
    }

    public void SkillAddSwordSoul(int num, HeroSkillType skillType, int level)
    {
        int room = GetHeroSkillItemData(skillType, level) is { } slot && costs(skillType) is { } levels
            ? levels[level].UpgradeSwordSoulNum - slot.SwordSoulNum : -1;
        if (user.SwordSoul < num || num > room)
        {
            App.Current.Journal.Warn(Refused);
            return;
        }
        move(num, GetHeroSkillItemData(skillType, level)!);
        changed(skillType);
        App.Current.Journal.Info(StringHelper.Format("{0}技能升级 {1}", skillType, level));
    }

    /// From the player's souls into a slot; a negative number goes back.
    static void move(int num, SkillItemInfo slot)
    {
        user.SwordSoul -= num;
        slot.SwordSoulNum += num;
    }

    void changed(HeroSkillType skillType)
    {
        eventHelper?.fireEvent(ID.OnSwordSoulChanged, skillType);
        UpdateEnergyMaxNum();
        user.SaveChoice();
    }

    // ---- souls come back

    public bool ReturnSwordSoul(int num, HeroSkillType skillType, int level)
    {
        if (GetHeroSkillItemData(skillType, level) is not { IsUnlock: true } slot || slot.SwordSoulNum < num) return false;
        if (num <= 0) return true;
        move(-num, slot);
        changed(skillType);
        return true;
    }

    /// One soul; the last one, or all on demand, with all that lies in the slots above.
    public bool ReturnSwordSoul(HeroSkillType skillType, int level, bool all)
    {
        if (GetHeroSkillItemData(skillType, level) is not { } slot) return true;
        if (all || slot.SwordSoulNum < 2) empty(skillType, level);
        else move(-1, slot);
        changed(skillType);
        return true;
    }

    public void ReturnAllSwordSoul(HeroSkillType skillType)
    {
        bool any = empty(skillType, 0);
        eventHelper?.fireEvent(ID.OnSwordSoulChanged, HeroSkillType.none);
        if (any) UpdateEnergyMaxNum();
        user.SaveChoice();
    }

    /// Every open slot from the top down to the level.
    bool empty(HeroSkillType skillType, int level)
    {
        bool any = false;
        var slots = HeroSkillDataDic.GetValueOrDefault(skillType)?.SkillItemInfos ?? [];
        for (int i = slots.Length - 1; i >= level; i--)
        {
            if (slots[i] is { IsUnlock: true, SwordSoulNum: > 0 })
            {
                move(-slots[i].SwordSoulNum, slots[i]);
                any = true;
            }
            else ZLog.ErrorFormat("ReturnSwordSould skillType:{0}, level:{1}", skillType, i);
        }
        return any;
    }
}
