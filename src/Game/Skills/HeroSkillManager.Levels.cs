using static Vorlane.CommonEvent;

namespace Vorlane;

// The part of HeroSkillManager about the levels of skills. The player puts sword souls into the slots of a skill and can take them back.
public sealed partial class HeroSkillManager
{
    const string Refused = "技能升级错误，检查逻辑";

    /// <summary>A skill in the save: one slot with sword souls for each of its levels.</summary>
    public sealed class HeroSkillData
    {
        /// <summary>The skill to which the slots belong.</summary>
        public HeroSkillType SkillType;

        /// <summary>One slot for each level of the skill, beginning with the first level.</summary>
        public SkillItemInfo[] SkillItemInfos = [];

        /// <summary>True if the player has completed the skill's lesson.</summary>
        public bool IsGuideComplete;

        /// <summary>Returns true if any slot holds a sword soul.</summary>
        // This is a method, because properties are written into the save.
        public bool IsUseable() => Array.Exists(SkillItemInfos, static slot => slot.SwordSoulNum > 0);
    }

    /// <summary>
    /// The slot for one level of a skill. The player gets that level by filling the slot with sword souls, as many as the level
    /// costs.
    /// </summary>
    public sealed class SkillItemInfo
    {
        /// <summary>Number of sword souls in the slot.</summary>
        public int SwordSoulNum;

        /// <summary>True if the player can put sword souls into the slot and take them back.</summary>
        public bool IsUnlock;
    }

    /// <summary>The saved state of each skill: its sword souls and whether its lesson is completed.</summary>
    public Dictionary<HeroSkillType, HeroSkillData> HeroSkillDataDic => user.HeroSkillDataDic;

    bool isUseable(HeroSkillType type) => HeroSkillDataDic.GetValueOrDefault(type)?.IsUseable() == true;

    /// <summary>Returns the skill whose levels count for this one: the heavy stream for riding a sword, otherwise the skill itself.</summary>
    public static HeroSkillType skillWithLevels(HeroSkillType type) =>
        type == HeroSkillType.yujianSword ? HeroSkillType.heavySwordStream : type;

    /// <summary>Returns the highest level whose slot is full, even if a lower slot isn't. Levels count from 1; 0 means none.</summary>
    public int GetSkillLatestLevel(HeroSkillType skillType)
    {
        skillType = skillWithLevels(skillType);
        if (HeroSkillDataDic.GetValueOrDefault(skillType) is not { } data || levelConfigsOf(skillType) is not { } levels) return 0;
        for (int i = Math.Min(levels.Length, data.SkillItemInfos.Length) - 1; i >= 0; i--)
            if (data.SkillItemInfos[i].SwordSoulNum >= levels[i].UpgradeSwordSoulNum) return i + 1;
        return 0;
    }

    /// <summary>Returns what each level of a skill costs and adds, or null if the skill has no levels.</summary>
    static SkillLevelConfig[]? levelConfigsOf(HeroSkillType skillType) => ConfigManager.Instance.GetSkillConfig(skillType)?.SkillLevelConfigs;

    // ---- slots

    /// <summary>Returns the slot for the sword souls of one skill level, or null if there is none. level: counted from 0.</summary>
    public SkillItemInfo? GetHeroSkillItemData(HeroSkillType skillType, int level)
    {
        if (HeroSkillDataDic.GetValueOrDefault(skillType) is not { } data) return null;
        if (level < data.SkillItemInfos.Length) return data.SkillItemInfos[level];
        ZLog.ErrorFormat("{0}没有等级为{1}的配置", skillType, level);
        return null;
    }

    /// <summary>Despite its name, returns true if the slot of a skill level holds at least one sword soul. level: counted from 0.</summary>
    public bool CheckSkillItemIsUnlock(HeroSkillType skillType, int level) => GetHeroSkillItemData(skillType, level)?.SwordSoulNum > 0;

    /// <summary>
    /// Sets whether the player can put sword souls into a slot of the skill and take them back. level: the slot's index, counted
    /// from 0. Doesn't save.
    /// </summary>
    public void SetSkillItemUnlock(HeroSkillType skillType, int level, bool unlock)
    {
        if (GetHeroSkillItemData(skillType, level) is { } slot) slot.IsUnlock = unlock;
        else ZLog.ErrorFormat("SetSkillItemUnlock() 找不到技能{0}的技能数据！", skillType);
    }

    // ---- putting souls in

    /// <summary>
    /// Spends a sword soul on each of the two sword streams that has no level yet, as long as the player has souls. That gives
    /// the stream its first level.
    /// </summary>
    public void fillFirstStreamSlots()
    {
        foreach (var stream in (ReadOnlySpan<HeroSkillType>)[HeroSkillType.lightSwordStream, HeroSkillType.heavySwordStream])
            if (GetSkillLatestLevel(stream) == 0 && user.SwordSoul > 0) SkillAddSwordSoul(1, stream, 0);
    }

    /// <summary>
    /// Puts as many sword souls into a slot as its level costs, and saves. If the player has too few, only logs a warning. For
    /// the first level of a skill, also marks the skill's lesson as due. level: the slot's index, counted from 0.
    /// </summary>
    public void SkillAddSwordSoul(HeroSkillType skillType, int level)
    {
        int cost = levelConfigsOf(skillType) is { } levels && level < levels.Length ? levels[level].UpgradeSwordSoulNum : int.MaxValue;
        if (user.SwordSoul < cost || GetHeroSkillItemData(skillType, level) is not { } slot)
        {
            App.Current.Journal.Warn(Refused);
            return;
        }
        moveSouls(cost, slot);
        if (level == 0 && !isStream(skillType)) SetFirstUnlockFlag(skillType.ToString());
        applyLevelChange(skillType);
    }

    /// <summary>
    /// Puts num sword souls into a slot, and saves. If the player has too few or they don't fit, only logs a warning. level: the
    /// slot's index, counted from 0.
    /// </summary>
    public void SkillAddSwordSoul(int num, HeroSkillType skillType, int level)
    {
        int room = GetHeroSkillItemData(skillType, level) is { } slot && levelConfigsOf(skillType) is { } levels
            ? levels[level].UpgradeSwordSoulNum - slot.SwordSoulNum : -1;
        if (user.SwordSoul < num || num > room)
        {
            App.Current.Journal.Warn(Refused);
            return;
        }
        moveSouls(num, GetHeroSkillItemData(skillType, level)!);
        applyLevelChange(skillType);
        App.Current.Journal.Info(StringHelper.Format("{0}技能升级 {1}", skillType, level));
    }

    /// <summary>Moves sword souls from the player into a slot. A negative number moves them back.</summary>
    static void moveSouls(int num, SkillItemInfo slot)
    {
        user.SwordSoul -= num;
        slot.SwordSoulNum += num;
    }

    void applyLevelChange(HeroSkillType skillType)
    {
        eventHelper?.fireEvent(ID.OnSwordSoulChanged, skillType);
        UpdateEnergyMaxNum();
        user.SaveChoice();
    }

    // ---- taking souls back

    /// <summary>
    /// Moves num sword souls from a slot back to the player's unused ones, and saves. Returns false if the slot is locked or
    /// holds fewer. level: the slot's index, counted from 0.
    /// </summary>
    public bool ReturnSwordSoul(int num, HeroSkillType skillType, int level)
    {
        if (GetHeroSkillItemData(skillType, level) is not { IsUnlock: true } slot || slot.SwordSoulNum < num) return false;
        if (num <= 0) return true;
        moveSouls(-num, slot);
        applyLevelChange(skillType);
        return true;
    }

    /// <summary>
    /// Takes one sword soul back from the slot of a skill level, or all of them if all is true. If the slot is empty then, higher
    /// levels lose their souls, too. level: counted from 0. Always returns true.
    /// </summary>
    public bool ReturnSwordSoul(HeroSkillType skillType, int level, bool all)
    {
        if (GetHeroSkillItemData(skillType, level) is not { } slot) return true;
        if (all || slot.SwordSoulNum < 2) emptySlots(skillType, level);
        else moveSouls(-1, slot);
        applyLevelChange(skillType);
        return true;
    }

    /// <summary>Moves all sword souls from the unlocked slots of a skill back to the player's unused ones, and saves.</summary>
    public void ReturnAllSwordSoul(HeroSkillType skillType)
    {
        bool any = emptySlots(skillType, 0);
        eventHelper?.fireEvent(ID.OnSwordSoulChanged, HeroSkillType.none);
        if (any) UpdateEnergyMaxNum();
        user.SaveChoice();
    }

    /// <summary>Empties every unlocked slot from the top down to this level, counted from 0. Returns true if any of them held souls.</summary>
    bool emptySlots(HeroSkillType skillType, int level)
    {
        bool any = false;
        var slots = HeroSkillDataDic.GetValueOrDefault(skillType)?.SkillItemInfos ?? [];
        for (int i = slots.Length - 1; i >= level; i--)
        {
            if (slots[i] is { IsUnlock: true, SwordSoulNum: > 0 })
            {
                moveSouls(-slots[i].SwordSoulNum, slots[i]);
                any = true;
            }
            else ZLog.ErrorFormat("ReturnSwordSould skillType:{0}, level:{1}", skillType, i);
        }
        return any;
    }
}
