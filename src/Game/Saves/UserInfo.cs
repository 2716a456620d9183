using System.ComponentModel;

namespace Vorlane;

// The records that a save consists of. Names and order of the members are the file format.
public sealed partial class UserDataManager
{
    public enum DiffLevel
    {
        [Description("剑习")] easy,
        [Description("剑客")] normal,
        [Description("剑宗")] hard,
        [Description("剑神")] superHard,
    }

    /// <summary>What a discovery unlocked: nothing, a new entry, or the details of a known entry.</summary>
    public enum GainType { none, gain, gainSenior }

    /// <summary>State of a lesson: not due yet, due, or shown.</summary>
    public enum LessonState { none, waits, shown }

    /// <summary>A save.</summary>
    public sealed class UserInfo
    {
        /// <summary>Raised whenever progress is saved. Of two saves, the one with the higher version is newer.</summary>
        public uint Version;

        /// <summary>SwordSoul: sword souls that can still be spent. TotalSoul: all that were found, spent ones included.</summary>
        public int SwordSoul, TotalSoul;
        public bool IsUnlockSwordSoul, IsUnlockSoulDisk, IsSoulDiskActive;
        public List<string> UnLockedChapterStoryIDs = [], UnLockedFragmentStoryIDs = [];

        /// <summary>
        /// How often each <see cref="EnemyType"/> was defeated, by its name. For other characters this counts meetings, for the soul disk
        /// its uses.
        /// </summary>
        public Dictionary<string, int> KillEnemyNumDic = [];

        /// <summary>Not read by the game: a chapter is unlocked as soon as one of its scenes is.</summary>
        public Dictionary<string, bool> ChapterStates = new() { [nameof(ChapterType.Chapter01)] = true };
        public List<HeroSkillManager.HeroSkillData> HeroSkillDatas = makeHeroSkillDatas();

        /// <summary>The unlocked scenes, in the order in which they were unlocked.</summary>
        public List<SceneLevelData> SceneLevelDatas = [new(ChapterType.Chapter01, 0, new LevelNodeData(0, false))];
        public int TalismanSlotNum = 1;
        public List<TalismanData> TalismanDatas = [];

        /// <summary>Ids of tasks that have run and gears that were triggered, which happen only once per playthrough.</summary>
        public List<int> HaveBeenRunLevelTasks = [], CacheTriggerGearIDs = [];
        public List<string> StoryMarks = [];
        public DiffLevel gameDiffLevel = DiffLevel.hard;

        /// <summary>Seconds played.</summary>
        public float gamePlayTime;
        public GameManager.JumpLevel LatestRestLevel;

        /// <summary>For each playthrough, whether it was finished. The last one is the current playthrough.</summary>
        public List<bool> IsGameFinishs = [false];

        /// <summary>Copies of the flags IsEvilSoulDiskEnd and IsEvilSoulDiskEndPassGame, so that the save takes them to other devices.</summary>
        public bool IsSeverEvilSoulDiskEnd, IsServerEvilSoulDiskEndPassGame;

        /// <summary>
        /// How often the player has changed difficulty, skills or talismans. If two saves have the same version, the higher number is
        /// newer.
        /// </summary>
        public uint Choices;

        /// <summary>State of each lesson, by the name of its skill or subject.</summary>
        public Dictionary<string, LessonState> Lessons = [];

        /// <summary>How often a lower difficulty was offered.</summary>
        public int PopupDownDiffLevelTimes;

        /// <summary>Everything in the save that happens only once per playthrough. Comparing two saves shows what only one of them has.</summary>
        internal IEnumerable<object> Feats => [.. IsGameFinishs.Select(static (_, round) => ("round", round)),
            .. StoryMarks, .. HaveBeenRunLevelTasks, .. CacheTriggerGearIDs,
            .. SceneLevelDatas.SelectMany(static scene => scene.LevelNodeDatas.Where(static node => node.IsFinish),
                static (scene, node) => (scene.ChapterType, scene.SceneIndex, node.LevelIndex))];

        /// <summary>
        /// Corrects values that a damaged or foreign file may hold, and adds what has come with newer versions of the game. Returns true if
        /// unknown levels were removed.
        /// </summary>
        internal bool normalize()
        {
            int places = SceneLevelDatas.Sum(static scene => scene.LevelNodeDatas.Count);
            gameDiffLevel = (DiffLevel)Math.Clamp((int)gameDiffLevel, (int)DiffLevel.easy, (int)DiffLevel.superHard);
            (SwordSoul, TotalSoul) = (Math.Clamp(SwordSoul, 0, MAX_SWORDSOULNUM), Math.Clamp(TotalSoul, 0, MAX_SWORDSOULNUM));
            TalismanSlotNum = Math.Clamp(TalismanSlotNum, 1, MostTalismanSlots);
            gamePlayTime = Math.Max(gamePlayTime, 0);
            (Choices, PopupDownDiffLevelTimes) = (Math.Min(Choices, int.MaxValue), Math.Max(PopupDownDiffLevelTimes, 0));
            foreach (var talisman in TalismanDatas) talisman.WonLevelNum = Math.Max(talisman.WonLevelNum, 0);
            if (IsGameFinishs.Count == 0) IsGameFinishs.Add(false);
            if (ConfigManager.Instance.SkillConfigs is not null) fitSkills();
            fitLessons();
            if (ConfigManager.Instance.LevelSceneConfigDic.Count > 0) fitScenes();
            return SceneLevelDatas.Sum(static scene => scene.LevelNodeDatas.Count) < places;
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
            if (IsUnlockSwordSoul) Lessons.TryAdd("SwordGuide", Lessons.Count > 0 ? LessonState.shown : LessonState.waits);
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

    /// <summary>An unlocked scene and its unlocked levels, in the order in which they were unlocked.</summary>
    public sealed class SceneLevelData
    {
        public ChapterType ChapterType;
        public int SceneIndex;
        public List<LevelNodeData> LevelNodeDatas = [];

        public SceneLevelData() { }

        public SceneLevelData(ChapterType chapter, int sceneIndex, params IEnumerable<LevelNodeData> levels) =>
            (ChapterType, SceneIndex, LevelNodeDatas) = (chapter, sceneIndex, [.. levels]);

        public LevelNodeData? GetLevelNodeData(int levelIndex) => LevelNodeDatas.Find(node => node.LevelIndex == levelIndex);
    }

    /// <summary>An unlocked level.</summary>
    public sealed class LevelNodeData
    {
        public int LevelIndex;
        public bool IsFinish;

        /// <summary>Levels of the same scene that exits of this one have led to. Null if there are none.</summary>
        public List<int>? ConnectLevelIndexs;

        public LevelNodeData() { }
        public LevelNodeData(int levelIndex, bool isFinish) => (LevelIndex, IsFinish) = (levelIndex, isFinish);
    }

    /// <summary>A talisman that the player owns.</summary>
    public sealed class TalismanData
    {
        public TalismanType TalismanType;
        public int Level;

        /// <summary>The slot in which the talisman is worn, or -1.</summary>
        public int EquipIndex = -1;

        /// <summary>Levels won for the first time while the talisman was worn.</summary>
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
