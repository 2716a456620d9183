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

    /// <summary>What a discovery unlocked: nothing, a new entry, or the details of a known entry.</summary>
    public enum GainType { none, gain, gainSenior }

    /// <summary>State of a lesson: not due yet (none), due, or shown.</summary>
    public enum LessonState { none, due, shown }

    /// <summary>
    /// A save: the progress of one player, as it is written to disk and to the cloud. Names and order of the members are the
    /// format of the file.
    /// </summary>
    public sealed class UserInfo
    {
        /// <summary>Raised whenever progress is saved. Of two saves, the one with the higher version is newer.</summary>
        public uint Version;

        /// <summary>
        /// SwordSoul: number of sword souls that can still be spent. TotalSoul: number of all that were found, spent ones
        /// included.
        /// </summary>
        public int SwordSoul, TotalSoul;
        /// <summary>
        /// IsUnlockSwordSoul and IsUnlockSoulDisk: whether the story has given the player these means to pay for skills.
        /// IsSoulDiskActive: whether he has spent a soul to activate the disk.
        /// </summary>
        public bool IsUnlockSwordSoul, IsUnlockSoulDisk, IsSoulDiskActive;
        /// <summary>Ids of the unlocked stories about regions, and of the unlocked pieces of other stories.</summary>
        public List<string> UnLockedChapterStoryIDs = [], UnLockedFragmentStoryIDs = [];

        /// <summary>
        /// How often each <see cref="EnemyType"/> was defeated, by its name. For other characters this counts meetings, for the soul disk
        /// its uses.
        /// </summary>
        public Dictionary<string, int> KillEnemyNumDic = [];

        /// <summary>Whether each chapter is unlocked. Not read by the game: for it, a chapter is unlocked as soon as one of its scenes is.</summary>
        public Dictionary<string, bool> ChapterStates = new() { [nameof(ChapterType.Chapter01)] = true };
        /// <summary>Each skill with its sword souls.</summary>
        public List<HeroSkillManager.HeroSkillData> HeroSkillDatas = makeHeroSkillDatas();

        /// <summary>The unlocked scenes, in the order in which they were unlocked.</summary>
        public List<SceneLevelData> SceneLevelDatas = [new(ChapterType.Chapter01, 0, new LevelNodeData(0, false))];
        /// <summary>Number of talismans that can be worn at once.</summary>
        public int TalismanSlotNum = 1;
        /// <summary>The talismans that the player owns.</summary>
        public List<TalismanData> TalismanDatas = [];

        /// <summary>Ids of script steps that have run, and of mechanisms that were triggered. Both happen only once per playthrough.</summary>
        public List<int> HaveBeenRunLevelTasks = [], CacheTriggerGearIDs = [];
        /// <summary>Names under which the save remembers events of the story.</summary>
        public List<string> StoryMarks = [];
        /// <summary>The difficulty.</summary>
        public DiffLevel gameDiffLevel = DiffLevel.hard;

        /// <summary>Seconds played in this save.</summary>
        public float gamePlayTime;
        /// <summary>The rest level in which the hero last was.</summary>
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
            TalismanSlotNum = Math.Clamp(TalismanSlotNum, 1, MaxTalismanSlots);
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

    /// <summary>An unlocked scene and its unlocked levels, in the order in which they were unlocked.</summary>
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

        /// <summary>Returns an unlocked level, or null if the level is locked.</summary>
        public LevelNodeData? GetLevelNodeData(int levelIndex) => LevelNodeDatas.Find(node => node.LevelIndex == levelIndex);
    }

    /// <summary>An unlocked level.</summary>
    public sealed class LevelNodeData
    {
        /// <summary>Index of the level within its scene, from 0.</summary>
        public int LevelIndex;
        /// <summary>True if the level was won, or if it is a rest level, which can't be won.</summary>
        public bool IsFinish;

        /// <summary>Indices of the levels of the same scene to which special exits of this one have led. Null if there are none.</summary>
        public List<int>? ConnectLevelIndexs;

        public LevelNodeData() { }
        public LevelNodeData(int levelIndex, bool isFinish) => (LevelIndex, IsFinish) = (levelIndex, isFinish);
    }

    /// <summary>A talisman that the player owns.</summary>
    public sealed class TalismanData
    {
        /// <summary>The type of the talisman.</summary>
        public TalismanType TalismanType;
        /// <summary>Level of the talisman, counted from 0.</summary>
        public int Level;

        /// <summary>The slot in which the talisman is worn, or -1.</summary>
        public int EquipIndex = -1;

        /// <summary>Number of levels that were won for the first time while the talisman was worn. Enough of them raise its level.</summary>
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
