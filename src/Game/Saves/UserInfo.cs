using System.ComponentModel;

namespace Vorlane;

/// The records that the save consists of. Names and order of the members are the format of the file.
public sealed partial class UserDataManager
{
    public enum DiffLevel
    {
        [Description("剑习")] easy,
        [Description("剑客")] normal,
        [Description("剑宗")] hard,
        [Description("剑神")] superHard,
    }

    /// What a gain brought: nothing new, something new, or all there is to know.
    public enum GainType { none, gain, gainSenior }

    /// A lesson waits as soon as what it explains is there.
    public enum LessonState { none, waits, shown }

    public sealed class UserInfo
    {
        public uint Version;
        public int SwordSoul, TotalSoul;
        public bool IsUnlockSwordSoul, IsUnlockSoulDisk, IsSoulDiskActive;
        public List<string> UnLockedChapterStoryIDs = [], UnLockedFragmentStoryIDs = [];
        public Dictionary<string, int> KillEnemyNumDic = [];
        public Dictionary<string, bool> ChapterStates = new() { [nameof(ChapterType.Chapter01)] = true };
        public List<HeroSkillManager.HeroSkillData> HeroSkillDatas = makeHeroSkillDatas();
        public List<SceneLevelData> SceneLevelDatas = [new(ChapterType.Chapter01, 0, new LevelNodeData(0, false))];
        public int TalismanSlotNum = 1;
        public List<TalismanData> TalismanDatas = [];
        public List<int> HaveBeenRunLevelTasks = [], CacheTriggerGearIDs = [];
        public List<string> StoryMarks = [];
        public DiffLevel gameDiffLevel = DiffLevel.hard;
        public float gamePlayTime;
        public GameManager.JumpLevel LatestRestLevel;

        /// One for each time the game was begun; the last is the current one.
        public List<bool> IsGameFinishs = [false];
        public bool IsSeverEvilSoulDiskEnd, IsServerEvilSoulDiskEndPassGame;

        /// How often the player has set difficulty, skills or talismans otherwise. Of two saves of one version the higher number counts.
        public uint Choices;

        public Dictionary<string, LessonState> Lessons = [];

        /// How often an easier game was offered.
        public int PopupDownDiffLevelTimes;

        /// All that is done only once. Each round begins without what was done in the one before.
        internal IEnumerable<object> Feats => [.. IsGameFinishs.Select(static (_, round) => ("round", round)),
            .. StoryMarks, .. HaveBeenRunLevelTasks, .. CacheTriggerGearIDs,
            .. SceneLevelDatas.SelectMany(static scene => scene.LevelNodeDatas.Where(static node => node.IsFinish),
                static (scene, node) => (scene.ChapterType, scene.SceneIndex, node.LevelIndex))];

        /// Whatever stands in the file: no number leads anywhere. True if levels that the game doesn't have are left out.
        internal bool fitToGame()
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

        /// Skills and levels of skills that have come since it was written are added. Those of a newer game stay for that.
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

        /// Older saves know of no lessons. Who has bought a skill there has seen its own, and that of the page.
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

    /// An open scene and its open levels, in the order in which they opened.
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

    public sealed class LevelNodeData
    {
        public int LevelIndex;
        public bool IsFinish;

        /// Levels of the same scene that this one led to by a jump.
        public List<int>? ConnectLevelIndexs;

        public LevelNodeData() { }
        public LevelNodeData(int levelIndex, bool isFinish) => (LevelIndex, IsFinish) = (levelIndex, isFinish);
    }

    public sealed class TalismanData
    {
        public TalismanType TalismanType;
        public int Level;
        public int EquipIndex = -1;

        /// Levels that were won for the first time while it was worn.
        public int WonLevelNum;
    }

    /// Every skill with an empty slot for each of its levels; the first one of all is open.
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
