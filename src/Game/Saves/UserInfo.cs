using System.ComponentModel;

namespace Vorlane;

// The part of UserDataManager with the records that a save consists of. Names and order of their members are the format of the file.
public sealed partial class UserDataManager
{
    /// <summary>The difficulties that the player can choose.</summary>
    public enum DiffLevel
    {
        [Description("剑习")] easy,
        [Description("剑客")] normal,
        [Description("剑宗")] hard,
        [Description("剑神")] superHard,
    }

    /// <summary>
    /// What a discovery has unlocked in the player's collection: nothing (none), a new entry (gain), or the details of an entry,
    /// which may itself be new (gainSenior).
    /// </summary>
    public enum GainType { none, gain, gainSenior }

    /// <summary>State of a lesson, which explains something new to the player: not due yet (none), due, or shown.</summary>
    public enum LessonState { none, due, shown }

    /// <summary>
    /// A save: the progress of one player, as it is written to disk and to the cloud. Don't rename or reorder the members: the
    /// file's format depends on them.
    /// </summary>
    public sealed class UserInfo
    {
        /// <summary>A number that grows whenever progress is saved. Of two saves, the one with the higher number is newer.</summary>
        public uint Version;

        /// <summary>
        /// SwordSoul: number of sword souls that the player can still spend on skills. TotalSoul: number of all that he has
        /// found, including spent ones.
        /// </summary>
        public int SwordSoul, TotalSoul;

        /// <summary>
        /// IsUnlockSwordSoul and IsUnlockSoulDisk: whether the story has given the player sword souls, and the soul disk.
        /// IsSoulDiskActive: whether he has spent a sword soul to activate the disk.
        /// </summary>
        public bool IsUnlockSwordSoul, IsUnlockSoulDisk, IsSoulDiskActive;

        /// <summary>
        /// UnLockedChapterStoryIDs: ids of the unlocked stories about regions. UnLockedFragmentStoryIDs: ids of the unlocked
        /// pieces of other stories.
        /// </summary>
        public List<string> UnLockedChapterStoryIDs = [], UnLockedFragmentStoryIDs = [];

        /// <summary>
        /// Counts by the name of an <see cref="EnemyType"/>: defeats of enemies, meetings with other characters, and uses of the
        /// soul disk.
        /// </summary>
        public Dictionary<string, int> KillEnemyNumDic = [];

        /// <summary>
        /// Whether each chapter is unlocked, by its name. The game doesn't read this: it takes a chapter as unlocked if one of
        /// its scenes is.
        /// </summary>
        public Dictionary<string, bool> ChapterStates = new() { [nameof(ChapterType.Chapter01)] = true };

        /// <summary>For each skill, which of its levels are unlocked, and the sword souls spent on them.</summary>
        public List<HeroSkillManager.HeroSkillData> HeroSkillDatas = makeHeroSkillDatas();

        /// <summary>The unlocked scenes, in the order in which they were unlocked.</summary>
        public List<SceneLevelData> SceneLevelDatas = [new(ChapterType.Chapter01, 0, new LevelNodeData(0, false))];

        /// <summary>Number of talismans that can be worn at once.</summary>
        public int TalismanSlotNum = 1;

        /// <summary>The talismans that the player owns.</summary>
        public List<TalismanData> TalismanDatas = [];

        /// <summary>
        /// HaveBeenRunLevelTasks: ids of script steps that have run. CacheTriggerGearIDs: ids of mechanisms that were triggered.
        /// Both are remembered because they happen only once per playthrough.
        /// </summary>
        public List<int> HaveBeenRunLevelTasks = [], CacheTriggerGearIDs = [];

        /// <summary>Names of the story events that have happened in the current playthrough.</summary>
        public List<string> StoryMarks = [];

        /// <summary>The difficulty that the player has chosen.</summary>
        public DiffLevel gameDiffLevel = DiffLevel.hard;

        /// <summary>How long the player has played with this save, in seconds.</summary>
        public float gamePlayTime;

        /// <summary>
        /// The rest level (one with a campfire instead of enemies) that the hero has entered or unlocked last. The game continues
        /// there.
        /// </summary>
        public GameManager.JumpLevel LatestRestLevel;

        /// <summary>For each playthrough, whether it was finished. The last one is the current playthrough.</summary>
        public List<bool> IsGameFinishs = [false];

        /// <summary>
        /// IsSeverEvilSoulDiskEnd: the player has used the soul disk so often that the story ends differently.
        /// IsServerEvilSoulDiskEndPassGame: he has then also defeated the final boss.
        /// </summary>
        public bool IsSeverEvilSoulDiskEnd, IsServerEvilSoulDiskEndPassGame;

        /// <summary>
        /// How often the player has changed difficulty, skills or talismans. Of two saves with equal progress, the one with the
        /// higher number is newer.
        /// </summary>
        public uint Choices;

        /// <summary>State of each lesson, by the name of the skill or thing that it explains.</summary>
        public Dictionary<string, LessonState> Lessons = [];

        /// <summary>How often the player was offered a lower difficulty.</summary>
        public int PopupDownDiffLevelTimes;

        /// <summary>
        /// Everything in the save that happens only once per playthrough, such as finished levels and story events. Compare those
        /// of two saves to find what only one of them has.
        /// </summary>
        internal IEnumerable<object> Feats => [.. IsGameFinishs.Select(static (_, round) => ("round", round)),
            .. StoryMarks, .. HaveBeenRunLevelTasks, .. CacheTriggerGearIDs,
            .. SceneLevelDatas.SelectMany(static scene => scene.LevelNodeDatas.Where(static node => node.IsFinish),
                static (scene, node) => (scene.ChapterType, scene.SceneIndex, node.LevelIndex))];

        /// <summary>
        /// Corrects invalid values, and adds what older saves lack. Also removes levels that this version of the game lacks, and
        /// then returns true.
        /// </summary>
        internal bool normalize()
        {
            int levelCount = SceneLevelDatas.Sum(static scene => scene.LevelNodeDatas.Count);
            gameDiffLevel = (DiffLevel)Math.Clamp((int)gameDiffLevel, (int)DiffLevel.easy, (int)DiffLevel.superHard);
            (SwordSoul, TotalSoul) = (Math.Clamp(SwordSoul, 0, MAX_SWORDSOULNUM), Math.Clamp(TotalSoul, 0, MAX_SWORDSOULNUM));
            TalismanSlotNum = Math.Clamp(TalismanSlotNum, 1, MaxTalismanSlots);
            gamePlayTime = Math.Max(gamePlayTime, 0);
            (Choices, PopupDownDiffLevelTimes) = (Math.Min(Choices, int.MaxValue), Math.Max(PopupDownDiffLevelTimes, 0));
            foreach (var talisman in TalismanDatas) talisman.WonLevelNum = Math.Max(talisman.WonLevelNum, 0);
            if (IsGameFinishs.Count == 0) IsGameFinishs.Add(false);
            if (ConfigManager.Instance.SkillConfigs is not null) fitSkills();
            fitLessons();
            if (ConfigManager.Instance.LevelSceneConfigDic.Count > 0) fitScenes();
            return SceneLevelDatas.Sum(static scene => scene.LevelNodeDatas.Count) < levelCount;
        }

        // Adds skills and levels of skills that the save doesn't know yet. Skills of a newer version are kept.
        void fitSkills()
        {
            var all = makeHeroSkillDatas();
            foreach (var fresh in all)
            {
                if (HeroSkillDatas.FindLast(data => data.SkillType == fresh.SkillType) is not { } known) HeroSkillDatas.Add(fresh);
                else known.SkillItemInfos = [.. known.SkillItemInfos, .. fresh.SkillItemInfos.Skip(known.SkillItemInfos.Length)];
            }
            foreach (var slot in HeroSkillDatas.SelectMany(static data => data.SkillItemInfos))
                slot.SwordSoulNum = Math.Clamp(slot.SwordSoulNum, 0, MAX_SWORDSOULNUM);
        }

        // Older saves have no lessons. If the player has bought a skill, its lesson counts as shown, and so does the one about the skill page.
        void fitLessons()
        {
            foreach (var data in HeroSkillDatas)
                if (data.IsUseable() && !HeroSkillManager.isStream(data.SkillType)) Lessons.TryAdd(data.SkillType.ToString(), LessonState.shown);
            if (IsSoulDiskActive) Lessons.TryAdd("Souldisk", LessonState.shown);
            if (IsUnlockSwordSoul) Lessons.TryAdd("SwordGuide", Lessons.Count > 0 ? LessonState.shown : LessonState.due);
        }

        void fitScenes()
        {
            SceneLevelDatas.RemoveAll(static scene => levelNum(scene) == 0);
            foreach (var scene in SceneLevelDatas)
            {
                int levels = levelNum(scene);
                scene.LevelNodeDatas.RemoveAll(node => node.LevelIndex < 0 || node.LevelIndex >= levels);
            }
            if (SceneLevelDatas.Count == 0) SceneLevelDatas.Add(new(ChapterType.Chapter01, 0, new LevelNodeData(0, false)));
        }

        static int levelNum(SceneLevelData scene) =>
            ConfigManager.Instance.LevelSceneConfigDic.GetValueOrDefault(scene.ChapterType)
                ?.ElementAtOrDefault(scene.SceneIndex)?.LevelConfigs.Length ?? 0;
    }

    /// <summary>The progress in an unlocked scene.</summary>
    public sealed class SceneLevelData
    {
        /// <summary>The chapter of the scene.</summary>
        public ChapterType ChapterType;

        /// <summary>Index of the scene within its chapter, from 0.</summary>
        public int SceneIndex;

        /// <summary>The unlocked levels, in the order in which they were unlocked.</summary>
        public List<LevelNodeData> LevelNodeDatas = [];

        public SceneLevelData() { }

        public SceneLevelData(ChapterType chapter, int sceneIndex, params IEnumerable<LevelNodeData> levels) =>
            (ChapterType, SceneIndex, LevelNodeDatas) = (chapter, sceneIndex, [.. levels]);

        /// <summary>Returns the progress of a level, or null if the level is locked.</summary>
        public LevelNodeData? GetLevelNodeData(int levelIndex) => LevelNodeDatas.Find(node => node.LevelIndex == levelIndex);
    }

    /// <summary>The progress in an unlocked level.</summary>
    public sealed class LevelNodeData
    {
        /// <summary>Index of the level within its scene, from 0.</summary>
        public int LevelIndex;

        /// <summary>True if the level was won. Always true for rest levels, which can't be won.</summary>
        public bool IsFinish;

        /// <summary>Indexes of the levels in the same scene to which special exits of this level have led. Null if there are none.</summary>
        public List<int>? ConnectLevelIndexs;

        public LevelNodeData() { }
        public LevelNodeData(int levelIndex, bool isFinish) => (LevelIndex, IsFinish) = (levelIndex, isFinish);
    }

    /// <summary>A talisman that the player owns, with its level and the slot in which it is worn.</summary>
    public sealed class TalismanData
    {
        /// <summary>The type of the talisman.</summary>
        public TalismanType TalismanType;

        /// <summary>Level of the talisman, counted from 0.</summary>
        public int Level;

        /// <summary>The slot in which the talisman is worn, or -1.</summary>
        public int EquipIndex = -1;

        /// <summary>
        /// Number of levels that the player has won for the first time while he wore the talisman. Enough of them raise the
        /// talisman's level.
        /// </summary>
        public int WonLevelNum;
    }

    // Returns the skills of a new save: one empty slot per level. Only the first level of the light sword stream is unlocked.
    static List<HeroSkillManager.HeroSkillData> makeHeroSkillDatas()
    {
        List<HeroSkillManager.HeroSkillData> datas = [];
        foreach (var config in ConfigManager.Instance.SkillConfigs ?? [])
        {
            if (config.SkillLevelConfigs.Length == 0)
                App.Current.Journal.Error(StringHelper.Format("{0}技能没有添加技能等级配置信息，请在技能配置的SkillLevelConfigs数组中添加配置", config.SkillType));
            var slots = new HeroSkillManager.SkillItemInfo[config.SkillLevelConfigs.Length];
            for (int i = 0; i < slots.Length; i++)
                slots[i] = new() { IsUnlock = i == 0 && config.SkillType == HeroSkillType.lightSwordStream };
            datas.Add(new() { SkillType = config.SkillType, SkillItemInfos = slots });
        }
        return datas;
    }
}
