using static Vorlane.CommonEvent;

namespace Vorlane;

// The part of UserDataManager about what the player collects and unlocks, and about the difficulty.
public sealed partial class UserDataManager
{
    /// <summary>The number of sword souls in the whole game. The player spends them on skills.</summary>
    public const int MAX_SWORDSOULNUM = 31;

    /// <summary>The maximum number of talismans that can be worn at once.</summary>
    public const int MaxTalismanSlots = 4;

    int soulDiskAccumulateDamage;

    /// <summary>True if the talisman that revives the hero was used since her last rest. Not saved.</summary>
    public bool QingsuiHasBeenUsed;

    // ---- sword souls and the soul disk

    /// <summary>Number of sword souls that the player can still spend on skills. Setting it doesn't save.</summary>
    public int SwordSoul { get => info.SwordSoul; set => info.SwordSoul = value; }

    /// <summary>Number of all sword souls that the player has found, including spent ones. Setting it doesn't save.</summary>
    public int TotalSoul { get => info.TotalSoul; set => info.TotalSoul = value; }

    /// <summary>Returns true if all sword souls were found.</summary>
    public bool SwordSoulIsMax() => info.TotalSoul >= MAX_SWORDSOULNUM;

    /// <summary>True once the story has given the player sword souls, with which he buys skills.</summary>
    public bool IsUnlockSwordSoul => info.IsUnlockSwordSoul;

    /// <summary>True once the story has given the player the soul disk, which fills in fights and which ultimate skills need.</summary>
    public bool IsUnlockSoulDisk => info.IsUnlockSoulDisk;

    /// <summary>Returns true if the player has spent a sword soul on the soul disk. Only then does the disk fill in fights.</summary>
    public bool IsSoulDiskActive() => info.IsSoulDiskActive;

    /// <summary>
    /// Stores how much damage has filled the soul disk so far, so that the next scene can continue with it. Not written to the
    /// save.
    /// </summary>
    public void SetSoulDiskAccumulateDamage(int damage) => soulDiskAccumulateDamage = damage;

    /// <summary>
    /// Returns the damage that SetSoulDiskAccumulateDamage has stored. With this, the soul disk continues in a new scene as full
    /// as before.
    /// </summary>
    public int GetSoulDiskAccumulateDamage() => soulDiskAccumulateDamage;

    /// <summary>
    /// Gives the player a sword soul and saves. In a level, the soul is spent at once if one of the two sword streams has no
    /// level yet. Does nothing if he has found all of them.
    /// </summary>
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

    /// <summary>
    /// Spends a sword soul to activate the soul disk, and saves. Does nothing if the player has no soul left, or if the disk is
    /// already active.
    /// </summary>
    public void SetSoulDiskActive()
    {
        if (info.SwordSoul <= 0 || info.IsSoulDiskActive) return;
        info.SwordSoul--;
        info.IsSoulDiskActive = true;
        HeroSkillManager.SetFirstUnlockFlag("Souldisk");
        SaveChoice();
        eventHelper?.fireEvent(ID.OnSwordSoulChanged, HeroSkillType.none);
    }

    /// <summary>
    /// Deactivates the soul disk, gives back the sword soul that has activated it, and saves. Also gives back the souls spent on
    /// ultimate skills, which don't work without the disk. Call it only while the disk is active: it always gives a soul back.
    /// </summary>
    public void ReturnSoulDisk()
    {
        info.SwordSoul++;
        info.IsSoulDiskActive = false;
        SaveChoice();
        HeroSkillManager.Instance?.ReturnAllSwordSoul(HeroSkillType.lightSwordUltima);
        HeroSkillManager.Instance?.ReturnAllSwordSoul(HeroSkillType.heavySwordUltima);
        eventHelper?.fireEvent(ID.OnReturnDiskSoul);
    }

    /// <summary>Resets all skills to those of a new save. Takes effect only after the caller has saved and loaded the save again.</summary>
    public void ResetHeroSkillData() => info.HeroSkillDatas = makeHeroSkillDatas();

    /// <summary>
    /// Returns true if the lesson with this name is due, and then marks it as shown and saves. So it returns true only once for
    /// each lesson.
    /// </summary>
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

    /// <summary>
    /// The number of talismans that can be worn at once, at most 4. Setting it saves. Once the number is 4, setting it does
    /// nothing.
    /// </summary>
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
    /// Returns the settings of the player's talisman for its current level. Logs an error and returns null if he doesn't own the
    /// talisman, or if its settings aren't of type T.
    /// </summary>
    public T? GetTalismanExConfigInCurLevel<T>(TalismanType kind) where T : TalismanLvConfig
    {
        var owned = GetTalismanData(kind);
        if (owned is not null && config.GetTalismanConfig(kind)?.GetExConfig<T>(owned.Level) is { } values) return values;
        ZLog.ErrorFormat("获取{0}:{1}等级数据失败！", kind, owned?.Level);
        return null;
    }

    /// <summary>
    /// Puts a talisman into a slot, or takes it off. equipIndex: the slot's index, or -1 to take the talisman off. If another
    /// talisman is in the slot, the caller must take that off first. Written with the next save, or at the latest when the game
    /// ends.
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

    /// <summary>Gives the player a talisman, which he doesn't wear yet. Doesn't save. Does nothing if he owns it already.</summary>
    public void UnlockTalisman(TalismanType kind)
    {
        if (GetTalismanData(kind) is not null) return;
        info.TalismanDatas.Add(new() { TalismanType = kind });
        eventHelper?.fireEvent(ID.OnUnlockTalisman, kind);
    }

    // Counts a level that was won for the first time for all talismans worn, and raises those that have won enough. Written with the next save.
    void RaiseWornTalismans()
    {
        foreach (var equipped in info.TalismanDatas.Where(static data => data.EquipIndex >= 0))
        {
            var level = config.GetTalismanConfig(equipped.TalismanType)?.GetExConfig<TalismanLvConfig>(equipped.Level);
            if (level is null || ++equipped.WonLevelNum != level.UpgradeNeedLevelNum) continue;
            equipped.Level++;
            if (TalismanManager.Valid) TalismanManager.Instance.ApplyLevel(equipped.TalismanType);
        }
    }

    /// <summary>Returns true if the player owns every talisman.</summary>
    public bool IsUnlockAllTalisman() => config.TalismanConfigs?.All(talisman => GetTalismanData(talisman.TalismanType) is not null) == true;

    // ---- stories, kills and marks

    /// <summary>Returns true if the player has unlocked the story of the region with this id.</summary>
    public bool CheckChapterStoryIsUnlock(string id) => info.UnLockedChapterStoryIDs.Contains(id);

    /// <summary>Returns true if the player has unlocked the piece of a story with this id.</summary>
    public bool CheckFragmentStoryIsUnlock(string id) => info.UnLockedFragmentStoryIDs.Contains(id);

    /// <summary>
    /// Unlocks the story of the region with this id, saves, and returns GainType.gain. Returns GainType.none if it was unlocked
    /// before, or if id is null or empty.
    /// </summary>
    public GainType addAndJudgeChapterStory(string? id) => gain(info.UnLockedChapterStoryIDs, id);

    /// <summary>
    /// Unlocks the piece of a story with this id, saves, and returns GainType.gain. Returns GainType.none if it was unlocked
    /// before, or if id is null or empty.
    /// </summary>
    public GainType addAndJudgeFragmentStory(string? id) => gain(info.UnLockedFragmentStoryIDs, id);

    GainType gain(List<string> collection, string? id)
    {
        if (string.IsNullOrEmpty(id) || collection.Contains(id)) return GainType.none;
        collection.Add(id);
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

    /// <summary>
    /// Returns how often an enemy was defeated. enemy is the name of its EnemyType. For characters that aren't enemies, returns
    /// how often the player has met them.
    /// </summary>
    public int GetEnemyKilledNum(string enemy) => info.KillEnemyNumDic.GetValueOrDefault(enemy);

    /// <summary>Returns true if the player has defeated an enemy of this type, or has met this character.</summary>
    public bool CheckEnemyIsUnlock(EnemyType kind) => GetEnemyKilledNum(kind.ToString()) > 0;

    /// <summary>
    /// Counts one more defeat of an enemy, or one more meeting with another character. Returns what this has unlocked in the
    /// player's collection.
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

    /// <summary>Returns true if the story event with this name has happened in the current playthrough.</summary>
    public bool CheckStoryMark(string mark) => info.StoryMarks.Contains(mark);

    /// <summary>Remembers that the story event with this name has happened in the current playthrough, and saves.</summary>
    public void RecordStoryMark(string mark) => addOnce(info.StoryMarks, mark);

    bool addOnce<T>(List<T> collection, T added)
    {
        if (collection.Contains(added)) return false;
        collection.Add(added);
        Save(true);
        return true;
    }

    // ---- what happens only once

    /// <summary>
    /// Returns true if the script step with this id has run in the current playthrough. Steps that are remembered here run only
    /// once.
    /// </summary>
    public bool CheckTaskHasBeenRun(int id) => info.HaveBeenRunLevelTasks.Contains(id);

    /// <summary>Remembers that the script step with this id has run, and saves. The step is then left out for the rest of the playthrough.</summary>
    public void MaskTaskBeRun(int id)
    {
        if (!addOnce(info.HaveBeenRunLevelTasks, id)) ZLog.ErrorFormat("存在ID一样的task {0}:", id);
    }

    /// <summary>
    /// Returns true if the mechanism with this id was triggered in the current playthrough. Mechanisms that are remembered here
    /// work only once.
    /// </summary>
    public bool CheckTriggerGearID(int id) => info.CacheTriggerGearIDs.Contains(id);

    /// <summary>Remembers that the mechanism with this id was triggered, and saves. It then doesn't work again in this playthrough.</summary>
    public void CacheTriggerGearID(int id) => addOnce(info.CacheTriggerGearIDs, id);

    // ---- difficulty and time

    DiffLevelItem diffLevel => config.GetDiffLevelItem((int)info.gameDiffLevel);

    /// <summary>Sets the difficulty and saves. The current level uses it at once.</summary>
    public void SetDifficulty(DiffLevel level)
    {
        if (level != info.gameDiffLevel) info.Choices++; // the settings page sets the shown difficulty when it opens
        info.gameDiffLevel = level;
        Save(false);
        UpdateBeatLength();
    }

    /// <summary>
    /// Sets the length of the beat (the interval at which enemies act) in the current level, from difficulty and assist settings.
    /// Does nothing outside of levels.
    /// </summary>
    public void UpdateBeatLength() => GamePlay.instance?.SetReboundTime((int)info.gameDiffLevel);

    float assistFactor(float[] scales, uint choice) => SettingConfig.IsOpenAssist && choice < scales.Length ? scales[choice] : 1;

    /// <summary>Factor of the assist settings for the length of the beat (the interval at which enemies act). 1 while they are off.</summary>
    public float HelpTurnDurationScale => assistFactor(config.DiffLevelConfig.HelpTurnDurationScales, SettingConfig.GetOnTurnDurationLevel());

    /// <summary>
    /// Despite its name, the number of the current playthrough: 1 for the first, 2 for the second, 3 for all later ones. The
    /// damage that the hero deals is divided by this number.
    /// </summary>
    public int CurGameFinishNum => Math.Clamp(info.IsGameFinishs.Count, 1, 3);

    /// <summary>Returns the factor for the damage that enemies deal, which depends on difficulty and assist settings.</summary>
    public float GetEnemyDamageScale() =>
        diffLevel.EnemyDamageScale * assistFactor(config.DiffLevelConfig.HelpEnemyDamageScales, SettingConfig.EnemyPowerLevel);

    /// <summary>Returns the factor for the speed and the force of what enemies shoot, which depends on the difficulty.</summary>
    public float GetEnemyShootWeaponScale() => diffLevel.EnemyShootWeaponScale;

    /// <summary>
    /// Returns the factor for the pause after an enemy's blink (a quick move out of danger), which depends on the difficulty.
    /// Despite its name, a larger factor makes enemies slower, and it affects no other skill.
    /// </summary>
    public float GetEnemySkillSpeedScale() => diffLevel.EnemySkillSpeedScale;

    /// <summary>
    /// Returns the factor for the length of the beat (the interval at which enemies act), which depends on difficulty and assist
    /// settings.
    /// </summary>
    public float OnTurnDurationScale() => diffLevel.OnTurnDurationScale * HelpTurnDurationScale;

    /// <summary>
    /// Returns the speed factor of crumbling ground, which depends on the difficulty. With 2, the ground falls twice as soon
    /// after the first contact.
    /// </summary>
    public float OnGearSpeedScale() => diffLevel.GearSpeedScale;

    /// <summary>
    /// On easier difficulties, a sword appears near each enemy that has none around. This is the maximum distance between the
    /// enemy and that sword, in units. 0 means that no such swords appear.
    /// </summary>
    public float SwordsNearEnemies => diffLevel.SwordsNearEnemies;

    /// <summary>
    /// Returns the factor for the damage that the hero deals. It depends on difficulty and assist settings, and is divided by the
    /// number of the playthrough.
    /// </summary>
    public float GetHeroPowerScale() =>
        diffLevel.HeroPowerScale * assistFactor(config.DiffLevelConfig.HelpHeroPowerScales, SettingConfig.HeroPowerExtraLevel) / CurGameFinishNum;

    /// <summary>Counts one more time that the player was offered a lower difficulty, and saves.</summary>
    public void CountDifficultyOffer()
    {
        info.PopupDownDiffLevelTimes++;
        Save(false);
    }

    /// <summary>Returns how long the player has played with this save, in seconds. The time in the current level is added when that ends.</summary>
    public float GetGamePlayTime() => info.gamePlayTime;

    /// <summary>Sets how long the player has played with this save, in seconds. Doesn't save.</summary>
    public void SetGamePlayTime(float seconds) => info.gamePlayTime = seconds;
}
