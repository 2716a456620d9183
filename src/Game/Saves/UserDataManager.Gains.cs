using static Vorlane.CommonEvent;

namespace Vorlane;

// The part of UserDataManager about what the player collects and unlocks, and about the difficulty.
public sealed partial class UserDataManager
{
    /// <summary>The number of sword souls that a player can find altogether. They are spent on skills.</summary>
    public const int MAX_SWORDSOULNUM = 31;
    /// <summary>The maximum number of talismans that can be worn at once.</summary>
    public const int MaxTalismanSlots = 4;

    int soulDiskAccumulateDamage;

    /// <summary>True if the talisman of revival was used since the last rest. Not saved.</summary>
    public bool QingsuiHasBeenUsed;

    // ---- sword souls and the soul disk

    /// <summary>Number of sword souls that the player can still spend on skills.</summary>
    public int SwordSoul { get => info.SwordSoul; set => info.SwordSoul = value; }

    /// <summary>Number of all sword souls found so far, spent ones included.</summary>
    public int TotalSoul { get => info.TotalSoul; set => info.TotalSoul = value; }

    /// <summary>Returns true if all sword souls were found.</summary>
    public bool SwordSoulIsMax() => info.TotalSoul >= MAX_SWORDSOULNUM;
    /// <summary>True once the story has given the player sword souls, which buy skills.</summary>
    public bool IsUnlockSwordSoul => info.IsUnlockSwordSoul;
    /// <summary>True once the story has given the player the soul disk, which the greatest skills need.</summary>
    public bool IsUnlockSoulDisk => info.IsUnlockSoulDisk;
    /// <summary>Returns true if the player has spent a sword soul on the soul disk, which then fills in fights.</summary>
    public bool IsSoulDiskActive() => info.IsSoulDiskActive;

    /// <summary>Remembers how much damage has filled the soul disk, for the next scene. Not saved.</summary>
    public void SetSoulDiskAccumulateDamage(int damage) => soulDiskAccumulateDamage = damage;
    /// <summary>Returns how much damage has filled the soul disk in the last scene.</summary>
    public int GetSoulDiskAccumulateDamage() => soulDiskAccumulateDamage;

    /// <summary>Gives the player a sword soul and saves. Does nothing at the maximum.</summary>
    public void AddSwordSoul() => OnGetSwordSoul(new(ID.OnGetSwordSoul, 1));

    // Ignores a gain that would exceed the limit. A first soul to spend opens a sword stream at once.
    bool OnGetSwordSoul(CommonEvent eventObj)
    {
        int num = (int)eventObj.eventData!;
        if (num <= 0 || info.TotalSoul + num > MAX_SWORDSOULNUM) return false;
        info.SwordSoul += num;
        info.TotalSoul += num;
        if (info.SwordSoul == 1) App.Current.Find<HeroSkillManager>()?.fillFirstStreamSlots();
        log("获得 {0} 点剑魄", num);
        Save(true);
        return false;
    }

    bool OnUnlockSwordSoul(CommonEvent eventObj)
    {
        HeroSkillManager.SetFirstUnlockFlag("SwordGuide");
        if (info.IsUnlockSwordSoul) return false;
        info.IsUnlockSwordSoul = true;
        Save(true);
        return false;
    }

    bool OnUnlockSoulDisk(CommonEvent eventObj)
    {
        if (info.IsUnlockSoulDisk) return false;
        info.IsUnlockSoulDisk = true;
        Save(true);
        return false;
    }

    /// <summary>Spends a sword soul to activate the soul disk, and saves. Does nothing without a soul, or if the disk is active.</summary>
    public void SetSoulDiskActive()
    {
        if (info.SwordSoul <= 0 || info.IsSoulDiskActive) return;
        info.SwordSoul--;
        info.IsSoulDiskActive = true;
        HeroSkillManager.SetFirstUnlockFlag("Souldisk");
        SaveChoice();
        eventHelper?.fireEvent(ID.OnSwordSoulChanged, HeroSkillType.none);
    }

    /// <summary>Deactivates the soul disk. Its soul and those of the ultimate skills can be spent again.</summary>
    public void ReturnSoulDisk()
    {
        info.SwordSoul++;
        info.IsSoulDiskActive = false;
        SaveChoice();
        HeroSkillManager.Instance?.ReturnAllSwordSoul(HeroSkillType.lightSwordUltima);
        HeroSkillManager.Instance?.ReturnAllSwordSoul(HeroSkillType.heavySwordUltima);
        eventHelper?.fireEvent(ID.OnReturnDiskSoul);
    }

    /// <summary>Resets all skills to those of a new save. The caller has to save, and to load the save again.</summary>
    public void ResetHeroSkillData() => info.HeroSkillDatas = makeHeroSkillDatas();

    /// <summary>Returns true if the lesson with this name is due, and marks it as shown. So it returns true only once.</summary>
    public bool TryStartLesson(string name)
    {
        if (info.Lessons.GetValueOrDefault(name) != LessonState.due) return false;
        info.Lessons[name] = LessonState.shown;
        Save(true);
        return true;
    }

    // ---- talismans

    /// <summary>The talismans that the player owns, worn or not.</summary>
    public IReadOnlyList<TalismanData> TalismanDatas => info.TalismanDatas;

    /// <summary>The number of talismans that can be worn at once. Setting it saves, but does nothing once the maximum is reached.</summary>
    public int EquipSlotNum
    {
        get => info.TalismanSlotNum;
        set
        {
            if (info.TalismanSlotNum >= MaxTalismanSlots) return;
            info.TalismanSlotNum = value;
            Save(false);
        }
    }

    /// <summary>Returns the player's talisman of this type, or null if he doesn't own it.</summary>
    public TalismanData? GetTalismanData(TalismanType kind) => info.TalismanDatas.Find(data => data.TalismanType == kind);

    /// <summary>Returns the talisman worn in this slot, or null.</summary>
    public TalismanData? GetTalismanData(int slotIndex) => info.TalismanDatas.Find(data => data.EquipIndex == slotIndex);

    /// <summary>
    /// Returns the values of the player's talisman at its current level. If he doesn't own it, or its values aren't of type T,
    /// logs an error and returns null.
    /// </summary>
    public T? GetTalismanExConfigInCurLevel<T>(TalismanType kind) where T : TalismanLvConfig
    {
        var owned = GetTalismanData(kind);
        if (owned is not null && config.GetTalismanConfig(kind)?.GetExConfig<T>(owned.Level) is { } values) return values;
        ZLog.ErrorFormat("获取{0}:{1}等级数据失败！", kind, owned?.Level);
        return null;
    }

    /// <summary>
    /// Puts a talisman into the slot equipIndex, or takes it off if that is -1. Written with the next save, or at the latest when
    /// the game ends.
    /// </summary>
    public void UpdateEquipTalisman(TalismanType kind, int equipIndex)
    {
        if (GetTalismanData(kind) is not { } data)
        {
            App.Current.Journal.Error(StringHelper.Format("还没有类型为{0}的法宝", kind));
            return;
        }
        (data.EquipIndex, isSaved) = (equipIndex, false);
        info.Choices++;
        eventHelper?.fireEvent(ID.OnTalismanEquip, data);
    }

    /// <summary>Gives the player a talisman, without saving. Does nothing if he owns it already.</summary>
    public void UnlockTalisman(TalismanType kind)
    {
        if (GetTalismanData(kind) is not null) return;
        info.TalismanDatas.Add(new() { TalismanType = kind });
        eventHelper?.fireEvent(ID.OnUnlockTalisman, kind);
    }

    // Counts a level that was won for the first time for all talismans worn, and raises those that have won enough. Written with the next save.
    void RaiseWornTalismans()
    {
        foreach (var worn in info.TalismanDatas.Where(static data => data.EquipIndex >= 0))
        {
            var level = config.GetTalismanConfig(worn.TalismanType)?.GetExConfig<TalismanLvConfig>(worn.Level);
            if (level is null || ++worn.WonLevelNum != level.UpgradeNeedLevelNum) continue;
            worn.Level++;
            if (TalismanManager.Valid) TalismanManager.Instance.Grow(worn.TalismanType);
        }
    }

    /// <summary>Returns true if the player owns every talisman.</summary>
    public bool IsUnlockAllTalisman() => config.TalismanConfigs?.All(talisman => GetTalismanData(talisman.TalismanType) is not null) == true;

    // ---- stories, kills and marks

    /// <summary>Returns true if the story of this region is unlocked.</summary>
    public bool CheckChapterStoryIsUnlock(string id) => info.UnLockedChapterStoryIDs.Contains(id);
    /// <summary>Returns true if this piece of a story is unlocked.</summary>
    public bool CheckFragmentStoryIsUnlock(string id) => info.UnLockedFragmentStoryIDs.Contains(id);

    /// <summary>Unlocks the story of a region, saves, and returns GainType.gain. Returns GainType.none if it was unlocked before.</summary>
    public GainType addAndJudgeChapterStory(string? id) => gain(info.UnLockedChapterStoryIDs, id);

    /// <summary>Unlocks a piece of a story, saves, and returns GainType.gain. Returns GainType.none if it was unlocked before.</summary>
    public GainType addAndJudgeFragmentStory(string? id) => gain(info.UnLockedFragmentStoryIDs, id);

    GainType gain(List<string> known, string? id)
    {
        if (string.IsNullOrEmpty(id) || known.Contains(id)) return GainType.none;
        known.Add(id);
        Save(true);
        return GainType.gain;
    }

    bool OnGetChapterStory(CommonEvent eventObj)
    {
        if (addAndJudgeChapterStory((string?)eventObj.eventData) == GainType.gain) log("获得地区说明: {0}", eventObj.eventData);
        return false;
    }

    bool OnGetFragmentStory(CommonEvent eventObj)
    {
        if (addAndJudgeFragmentStory((string?)eventObj.eventData) == GainType.gain) log("获得故事碎片: {0}", eventObj.eventData);
        return false;
    }

    bool OnGetEnemyData(CommonEvent eventObj)
    {
        addAndJudgeEnemyData((EnemyType)eventObj.eventData!);
        return false;
    }

    /// <summary>Returns how often an enemy was defeated, by the name of its EnemyType. For other characters, this counts meetings.</summary>
    public int GetEnemyKilledNum(string enemy) => info.KillEnemyNumDic.GetValueOrDefault(enemy);
    /// <summary>Returns true if the player has defeated such an enemy, or met such a character.</summary>
    public bool CheckEnemyIsUnlock(EnemyType kind) => GetEnemyKilledNum(kind.ToString()) > 0;

    /// <summary>
    /// Counts a defeated enemy, a meeting with a character or a use of the soul disk, and returns whether that unlocked an entry or its
    /// details. Written with the next save.
    /// </summary>
    public GainType addAndJudgeEnemyData(EnemyType kind)
    {
        int kills = info.KillEnemyNumDic[kind.ToString()] = GetEnemyKilledNum(kind.ToString()) + 1;
        var result = kills == 1 ? GainType.gain : GainType.none;
        if (config.GetEnemyConfig(kind) is not { } enemy) return result;
        if (enemy.IsSoulDisk && kills >= enemy.UnlockDetailKillNum)
        {
            IsEvilSoulDiskEnd = true;
            RecordStoryMark("EvilSoulDisk"); // this saves both
        }
        return kills == enemy.UnlockDetailKillNum ? GainType.gainSenior : result;
    }

    /// <summary>Returns true if something in the story has happened, which the save remembers under this name.</summary>
    public bool CheckStoryMark(string mark) => info.StoryMarks.Contains(mark);

    /// <summary>Remembers under this name that something in the story has happened, and saves.</summary>
    public void RecordStoryMark(string mark) => addOnce(info.StoryMarks, mark);

    bool addOnce<T>(List<T> known, T added)
    {
        if (known.Contains(added)) return false;
        known.Add(added);
        Save(true);
        return true;
    }

    // ---- what happens only once

    /// <summary>Returns true if the step of a level's script with this id has run. Such steps run only once per playthrough.</summary>
    public bool CheckTaskHasBeenRun(int id) => info.HaveBeenRunLevelTasks.Contains(id);

    /// <summary>Remembers that the step of a level's script with this id has run, so that it is left out from now on. Saves.</summary>
    public void MaskTaskBeRun(int id)
    {
        if (!addOnce(info.HaveBeenRunLevelTasks, id)) ZLog.ErrorFormat("存在ID一样的task {0}:", id);
    }

    /// <summary>Returns true if the mechanism with this id was triggered. Such mechanisms work only once per playthrough.</summary>
    public bool CheckTriggerGearID(int id) => info.CacheTriggerGearIDs.Contains(id);
    /// <summary>Remembers that the mechanism with this id was triggered, and saves.</summary>
    public void CacheTriggerGearID(int id) => addOnce(info.CacheTriggerGearIDs, id);

    // ---- difficulty and time

    DiffLevelItem diffLevel => config.GetDiffLevelItem((int)info.gameDiffLevel);

    /// <summary>Sets the difficulty, saves, and adapts the current level.</summary>
    public void SetDifficulty(DiffLevel level)
    {
        if (level != info.gameDiffLevel) info.Choices++; // the settings page sets the shown difficulty when it opens
        info.gameDiffLevel = level;
        Save(false);
        UpdateBeatLength();
    }

    /// <summary>Applies the difficulty and the assist settings to the beat of the current level.</summary>
    public void UpdateBeatLength() => GamePlay.instance?.SetReboundTime((int)info.gameDiffLevel);

    float assistFactor(float[] scales, uint choice) => SettingConfig.IsOpenAssist && choice < scales.Length ? scales[choice] : 1;

    /// <summary>Factor of the assist settings for the length of a beat. 1 while they are off.</summary>
    public float HelpTurnDurationScale => assistFactor(config.DiffLevelConfig.HelpTurnDurationScales, SettingConfig.GetOnTurnDurationLevel());

    /// <summary>The number of the current playthrough, from 1 to 3. Later ones count as 3. The damage that the hero deals is divided by it.</summary>
    public int CurGameFinishNum => Math.Clamp(info.IsGameFinishs.Count, 1, 3);

    /// <summary>Returns the factor for the damage that enemies deal, from difficulty and assist settings.</summary>
    public float GetEnemyDamageScale() =>
        diffLevel.EnemyDamageScale * assistFactor(config.DiffLevelConfig.HelpEnemyDamageScales, SettingConfig.EnemyPowerLevel);

    /// <summary>Returns the factor of the difficulty for speed and force of what enemies shoot.</summary>
    public float GetEnemyShootWeaponScale() => diffLevel.EnemyShootWeaponScale;
    /// <summary>Returns the factor of the difficulty for the speed of enemies' skills.</summary>
    public float GetEnemySkillSpeedScale() => diffLevel.EnemySkillSpeedScale;

    /// <summary>Returns the factor for the length of a beat, from difficulty and assist settings.</summary>
    public float OnTurnDurationScale() => diffLevel.OnTurnDurationScale * HelpTurnDurationScale;
    /// <summary>Returns the factor of the difficulty for the speed of mechanisms.</summary>
    public float OnGearSpeedScale() => diffLevel.GearSpeedScale;

    /// <summary>
    /// Distance from each enemy within which a beat places a sword, in units, for easier difficulties. 0 leaves all swords where
    /// the level places them.
    /// </summary>
    public float SwordsNearEnemies => diffLevel.SwordsNearEnemies;

    /// <summary>
    /// Returns the factor for the damage that the hero deals: from difficulty and assist settings, divided by the number of the
    /// playthrough.
    /// </summary>
    public float GetHeroPowerScale() =>
        diffLevel.HeroPowerScale * assistFactor(config.DiffLevelConfig.HelpHeroPowerScales, SettingConfig.HeroPowerExtraLevel) / CurGameFinishNum;

    /// <summary>Counts that the player was offered a lower difficulty, and saves.</summary>
    public void CountDifficultyOffer()
    {
        info.PopupDownDiffLevelTimes++;
        Save(false);
    }

    /// <summary>Returns the seconds played in this save.</summary>
    public float GetGamePlayTime() => info.gamePlayTime;
    /// <summary>Sets the seconds played in this save, without saving.</summary>
    public void SetGamePlayTime(float seconds) => info.gamePlayTime = seconds;
}
