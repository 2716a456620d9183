using static Vorlane.CommonEvent;

namespace Vorlane;

/// What the player collects and unlocks, and the difficulty.
public sealed partial class UserDataManager
{
    public const int MAX_SWORDSOULNUM = 31;
    public const int MostTalismanSlots = 4;

    int soulDiskAccumulateDamage;

    /// The talisman of revival has done its work; known only while the game runs.
    public bool QingsuiHasBeenUsed;

    // ---- sword souls and the soul disk

    public int SwordSoul { get => info.SwordSoul; set => info.SwordSoul = value; }
    public int TotalSoul { get => info.TotalSoul; set => info.TotalSoul = value; }
    public bool SwordSoulIsMax() => info.TotalSoul >= MAX_SWORDSOULNUM;
    public bool IsUnlockSwordSoul => info.IsUnlockSwordSoul;
    public bool IsUnlockSoulDisk => info.IsUnlockSoulDisk;
    public bool IsSoulDiskActive() => info.IsSoulDiskActive;
    public void SetSoulDiskAccumulateDamage(int damage) => soulDiskAccumulateDamage = damage;
    public int GetSoulDiskAccumulateDamage() => soulDiskAccumulateDamage;

    public void AddSwordSoul() => OnGetSwordSoul(new(ID.OnGetSwordSoul, 1));

    /// A gain that would pass the limit is dropped whole. A single soul goes into a stream that is not open yet.
    bool OnGetSwordSoul(CommonEvent eventObj)
    {
        int num = (int)eventObj.eventData!;
        if (num <= 0 || info.TotalSoul + num > MAX_SWORDSOULNUM) return false;
        info.SwordSoul += num;
        info.TotalSoul += num;
        if (info.SwordSoul == 1) App.Current.Find<HeroSkillManager>()?.openFirstStreams();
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

    public void SetSoulDiskActive()
    {
        if (info.SwordSoul <= 0 || info.IsSoulDiskActive) return;
        info.SwordSoul--;
        info.IsSoulDiskActive = true;
        HeroSkillManager.SetFirstUnlockFlag("Souldisk");
        SaveChoice();
        eventHelper?.fireEvent(ID.OnSwordSoulChanged, HeroSkillType.none);
    }

    public void ReturnSoulDisk()
    {
        info.SwordSoul++;
        info.IsSoulDiskActive = false;
        SaveChoice();
        HeroSkillManager.Instance?.ReturnAllSwordSoul(HeroSkillType.lightSwordUltima);
        HeroSkillManager.Instance?.ReturnAllSwordSoul(HeroSkillType.heavySwordUltima);
        eventHelper?.fireEvent(ID.OnReturnDiskSoul);
    }

    /// As in a new save. Whoever calls it saves, and loads anew.
    public void ResetHeroSkillData() => info.HeroSkillDatas = makeHeroSkillDatas();

    /// True for a lesson that waits: it counts as shown from now on.
    public bool TakeLesson(string name)
    {
        if (info.Lessons.GetValueOrDefault(name) != LessonState.waits) return false;
        info.Lessons[name] = LessonState.shown;
        Save(true);
        return true;
    }

    // ---- talismans

    public IReadOnlyList<TalismanData> TalismanDatas => info.TalismanDatas;

    public int EquipSlotNum
    {
        get => info.TalismanSlotNum;
        set
        {
            if (info.TalismanSlotNum >= MostTalismanSlots) return;
            info.TalismanSlotNum = value;
            Save(false);
        }
    }

    public TalismanData? GetTalismanData(TalismanType kind) => info.TalismanDatas.Find(data => data.TalismanType == kind);
    public TalismanData? GetTalismanData(int slotIndex) => info.TalismanDatas.Find(data => data.EquipIndex == slotIndex);

    /// The values of a talisman at the level that the player's has reached.
    public T? GetTalismanExConfigInCurLevel<T>(TalismanType kind) where T : TalismanLvConfig
    {
        var owned = GetTalismanData(kind);
        if (owned is not null && config.GetTalismanConfig(kind)?.GetExConfig<T>(owned.Level) is { } values) return values;
        ZLog.ErrorFormat("获取{0}:{1}等级数据失败！", kind, owned?.Level);
        return null;
    }

    /// The next save writes it, at the latest when she leaves.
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

    public void UnlockTalisman(TalismanType kind)
    {
        if (GetTalismanData(kind) is not null) return;
        info.TalismanDatas.Add(new() { TalismanType = kind });
        eventHelper?.fireEvent(ID.OnUnlockTalisman, kind);
    }

    /// A level was won for the first time. The next save writes it.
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

    public bool IsUnlockAllTalisman() => config.TalismanConfigs?.All(talisman => GetTalismanData(talisman.TalismanType) is not null) == true;

    // ---- stories, kills and marks

    public bool CheckChapterStoryIsUnlock(string id) => info.UnLockedChapterStoryIDs.Contains(id);
    public bool CheckFragmentStoryIsUnlock(string id) => info.UnLockedFragmentStoryIDs.Contains(id);
    public GainType addAndJudgeChapterStory(string? id) => gain(info.UnLockedChapterStoryIDs, id);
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

    public int GetEnemyKilledNum(string enemy) => info.KillEnemyNumDic.GetValueOrDefault(enemy);
    public bool CheckEnemyIsUnlock(EnemyType kind) => GetEnemyKilledNum(kind.ToString()) > 0;

    /// Counts a kill; the next save writes it.
    public GainType addAndJudgeEnemyData(EnemyType kind)
    {
        int kills = info.KillEnemyNumDic[kind.ToString()] = GetEnemyKilledNum(kind.ToString()) + 1;
        var result = kills == 1 ? GainType.gain : GainType.none;
        if (config.GetEnemyConfig(kind) is not { } enemy) return result;
        if (enemy.IsSoulDisk && kills >= enemy.UnlockDetailKillNum)
        {
            IsEvilSoulDiskEnd = true;
            RecordStoryMark("EvilSoulDisk"); // which saves both
        }
        return kills == enemy.UnlockDetailKillNum ? GainType.gainSenior : result;
    }

    public bool CheckStoryMark(string mark) => info.StoryMarks.Contains(mark);

    public void RecordStoryMark(string mark) => addOnce(info.StoryMarks, mark);

    bool addOnce<T>(List<T> known, T added)
    {
        if (known.Contains(added)) return false;
        known.Add(added);
        Save(true);
        return true;
    }

    // ---- what happens only once

    public bool CheckTaskHasBeenRun(int id) => info.HaveBeenRunLevelTasks.Contains(id);

    public void MaskTaskBeRun(int id)
    {
        if (!addOnce(info.HaveBeenRunLevelTasks, id)) ZLog.ErrorFormat("存在ID一样的task {0}:", id);
    }

    public bool CheckTriggerGearID(int id) => info.CacheTriggerGearIDs.Contains(id);
    public void CacheTriggerGearID(int id) => addOnce(info.CacheTriggerGearIDs, id);

    // ---- difficulty and time

    DiffLevelItem diffLevel => config.GetDiffLevelItem((int)info.gameDiffLevel);

    public void SetDifficulty(DiffLevel level)
    {
        if (level != info.gameDiffLevel) info.Choices++; // a page that opens sets what it shows
        info.gameDiffLevel = level;
        Save(false);
        KeepBeat();
    }

    /// The beat of the level follows difficulty and help at once.
    public void KeepBeat() => GamePlay.instance?.SetReboundTime((int)info.gameDiffLevel);

    float help(float[] scales, uint choice) => SettingConfig.IsOpenAssist && choice < scales.Length ? scales[choice] : 1;

    public float HelpTurnDurationScale => help(config.DiffLevelConfig.HelpTurnDurationScales, SettingConfig.GetOnTurnDurationLevel());

    /// How often the game was begun, of which three count.
    public int CurGameFinishNum => Math.Clamp(info.IsGameFinishs.Count, 1, 3);

    public float GetEnemyDamageScale() =>
        diffLevel.EnemyDamageScale * help(config.DiffLevelConfig.HelpEnemyDamageScales, SettingConfig.EnemyPowerLevel);
    public float GetEnemyShootWeaponScale() => diffLevel.EnemyShootWeaponScale;
    public float GetEnemySkillSpeedScale() => diffLevel.EnemySkillSpeedScale;
    public float OnTurnDurationScale() => diffLevel.OnTurnDurationScale * HelpTurnDurationScale;
    public float OnGearSpeedScale() => diffLevel.GearSpeedScale;
    public float SwordsNearEnemies => diffLevel.SwordsNearEnemies;
    public float GetHeroPowerScale() =>
        diffLevel.HeroPowerScale * help(config.DiffLevelConfig.HelpHeroPowerScales, SettingConfig.HeroPowerExtraLevel) / CurGameFinishNum;

    public void CountOffer()
    {
        info.PopupDownDiffLevelTimes++;
        Save(false);
    }

    public float GetGamePlayTime() => info.gamePlayTime;
    public void SetGamePlayTime(float seconds) => info.gamePlayTime = seconds;
}
