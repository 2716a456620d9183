using System.Diagnostics;

namespace Vorlane;

/// <summary>Thrown when a table of settings lacks a required entry.</summary>
public sealed class ConfigException(string message) : Exception(message);

/// <summary>
/// Loads the tables of settings from content and looks up their records. If a record is missing, most lookups log that, and
/// return null, an empty text, 0 or -1.
/// </summary>
public sealed class ConfigManager : ApplicationSingleton<ConfigManager>
{
    int loadingCount;

    /// <summary>The game's version as players see it, such as 1.2.3.</summary>
    public string Version => typeof(ConfigManager).Assembly.GetName().Version!.ToString(3);

    /// <summary>The hero's skills. Null until loaded.</summary>
    public SkillConfig[]? SkillConfigs { get; private set; }

    /// <summary>Sets of tips for players. Null until loaded.</summary>
    public TipsConfig[]? TipsConfigs { get; private set; }

    /// <summary>The scenes of all chapters, each with its levels. Null until loaded.</summary>
    public LevelSceneConfig[]? LevelSceneConfigs { get; private set; }

    /// <summary>The scenes of each chapter, sorted by file name. A scene's position in its list is its index in saves and jump targets.</summary>
    public Dictionary<ChapterType, List<LevelSceneConfig>> LevelSceneConfigDic { get; } = [];

    /// <summary>The difficulties to choose from. Without entries until loaded.</summary>
    public DiffLevelConfig DiffLevelConfig { get; private set; } = new();

    /// <summary>Settings that belong to no single part of the game. Defaults until loaded.</summary>
    public CommonConfig CommonConfig { get; private set; } = new();

    /// <summary>The enemies and characters as the player's collection shows them. Null until a level is loaded.</summary>
    public EnemyConfig[]? EnemyConfigs { get; private set; }

    /// <summary>The stories about regions. Null until a level is loaded.</summary>
    public ChapterStoryConfig[]? ChapterStoryConfigs { get; private set; }

    /// <summary>The stories about found objects. Null until a level is loaded.</summary>
    public FragmentStoryConfig[]? FragmentStoryConfigs { get; private set; }

    /// <summary>The talismans. Null until a level is loaded.</summary>
    public TalismanBase[]? TalismanConfigs { get; private set; }

    /// <summary>True while at least one table is being loaded.</summary>
    public bool IsLoading => loadingCount > 0;

    /// <summary>True if the table of skills or of scenes contains errors. The game can't be saved then.</summary>
    public bool AreTablesFaulty => App.Current.Content.IsFaulty<SkillConfig>() || App.Current.Content.IsFaulty<LevelSceneConfig>();

    // ---- loading

    /// <summary>
    /// Starts loading the tables that the hub and all levels need, unless they are loaded already. They are ready when this
    /// routine has ended and <see cref="IsLoading"/> is false.
    /// </summary>
    public IEnumerator<Wait> LoadConfigInHall()
    {
        yield return Wait.Frame;
        if (SkillConfigs is null) StartRoutine(LoadConfigList<SkillConfig>(loaded => SkillConfigs = loaded));
        if (TipsConfigs is null) StartRoutine(LoadConfigList<TipsConfig>(loaded => TipsConfigs = loaded));
        if (LevelSceneConfigs is null) StartRoutine(LoadConfigList<LevelSceneConfig>(sortIntoChapters));
        if (DiffLevelConfig.DiffLevelItems.Length > 0) yield break;
        StartRoutine(LoadConfigByName<DiffLevelConfig>(nameof(DiffLevelConfig), loaded => DiffLevelConfig = loaded ?? DiffLevelConfig));
        StartRoutine(LoadConfigByName<CommonConfig>(nameof(CommonConfig), loaded => CommonConfig = loaded ?? CommonConfig));
    }

    /// <summary>
    /// Starts loading all tables that a level needs, including those of the hub. They are ready when this routine has ended and
    /// <see cref="IsLoading"/> is false.
    /// </summary>
    public IEnumerator<Wait> LoadConfigInGame()
    {
        var watch = Stopwatch.StartNew();
        yield return StartRoutine(LoadConfigInHall());
        if (EnemyConfigs is null) StartRoutine(LoadConfigList<EnemyConfig>(loaded => EnemyConfigs = loaded));
        if (ChapterStoryConfigs is null) StartRoutine(LoadConfigList<ChapterStoryConfig>(loaded => ChapterStoryConfigs = loaded));
        if (FragmentStoryConfigs is null) StartRoutine(LoadConfigList<FragmentStoryConfig>(loaded => FragmentStoryConfigs = loaded));
        if (TalismanConfigs is null) StartRoutine(LoadConfigList<TalismanBase>(loaded => TalismanConfigs = loaded));
        App.Current.Journal.Info("LoadConfigInGame " + watch.ElapsedMilliseconds);
    }

    /// <summary>Loads all records of a type, sorted by file name, and passes them to the callback. The array is empty if there are none.</summary>
    public IEnumerator<Wait> LoadConfigList<T>(Action<T[]>? callback) where T : DataAsset
    {
        loadingCount++;
        yield return Wait.Frame;
        loadingCount--;
        T[] found = [.. App.Current.Content.Tables<T>()];
        if (found.Length == 0) App.Current.Journal.Info($"There is no table of the type {typeof(T).Name}.");
        callback?.Invoke(found);
    }

    /// <summary>
    /// Loads the record from the file of that name in the folder tables, and passes it to the callback. Passes null if there is
    /// none.
    /// </summary>
    public IEnumerator<Wait> LoadConfigByName<T>(string name, Action<T?>? callback) where T : DataAsset
    {
        loadingCount++;
        yield return Wait.Frame;
        loadingCount--;
        var found = App.Current.Content.FindTable("tables/" + name) as T;
        if (found is null) App.Current.Journal.Info($"There is no table '{name}'.");
        callback?.Invoke(found);
    }

    void sortIntoChapters(LevelSceneConfig[] scenes)
    {
        LevelSceneConfigs = scenes;
        foreach (var scene in scenes)
        {
            if (!LevelSceneConfigDic.TryGetValue(scene.ChapterType, out var chapter)) LevelSceneConfigDic[scene.ChapterType] = chapter = [];
            chapter.Add(scene);
        }
    }

    // ---- records

    static T? find<T>(T[]? configs, Predicate<T> predicate, string errorFormat = "", object? key = null) where T : class
    {
        var found = configs is null ? null : Array.Find(configs, predicate);
        if (found is null && errorFormat.Length > 0) ZLog.ErrorFormat(errorFormat, key);
        return found;
    }

    /// <summary>Returns the story about a region, by the story's ID, or null.</summary>
    public ChapterStoryConfig? GetChapterStoryConfig(string id) => find(ChapterStoryConfigs, config => config.ID == id);

    /// <summary>Returns the story about a found object, by the story's ID, or null.</summary>
    public FragmentStoryConfig? GetFragmentStoryConfig(string id) => find(FragmentStoryConfigs, config => config.ID == id);

    /// <summary>Returns the collection's record of an enemy or character, or null.</summary>
    public EnemyConfig? GetEnemyConfig(EnemyType type) => find(EnemyConfigs, config => config.EnemyType == type);

    /// <summary>Returns the record of a talisman, or null.</summary>
    public TalismanBase? GetTalismanConfig(TalismanType type) =>
        find(TalismanConfigs, config => config.TalismanType == type, "没有类型为{0}的配置法宝配置", type);

    /// <summary>Returns the record of one of the hero's skills, or null.</summary>
    public SkillConfig? GetSkillConfig(HeroSkillType type)
    {
        // A loop without delegates or allocations, since strokes call this every frame.
        foreach (var config in SkillConfigs ?? [])
            if (config.SkillType == type) return config;
        ZLog.ErrorFormat("找不到类型为{0}的技能配置", type);
        return null;
    }

    /// <summary>Returns the set of tips with this ID, or null.</summary>
    public TipsConfig? GetTipsConfig(string id)
    {
        var found = find(TipsConfigs, config => config.ID == id);
        if (found is null) App.Current.Journal.Error(StringHelper.Format("没有ID为{0}的提示配置", id));
        return found;
    }

    /// <summary>Returns the difficulties to choose from.</summary>
    public DiffLevelConfig GetDiffLevelConfig() => DiffLevelConfig;

    /// <summary>
    /// Returns the settings of a difficulty. level is its index, 0 being the easiest. Throws a ConfigException if there is no
    /// such difficulty.
    /// </summary>
    public DiffLevelItem GetDiffLevelItem(int level) =>
        DiffLevelConfig.DiffLevelItems.ElementAtOrDefault(level) ?? throw new ConfigException($"DiffLevelConfig has no item {level}.");

    ChapterEndTips? endTips(ChapterType chapter) => Array.Find(CommonConfig.ChapterEndTips, tips => tips.ChapterType == chapter);

    /// <summary>Returns the main text at the end of a chapter. Empty if there is none.</summary>
    public string GetChapterEndTips(ChapterType chapter) => endTips(chapter)?.TipsContent ?? "";

    /// <summary>Returns the additional text at the end of a chapter. Empty if there is none.</summary>
    public string GetChapterEndSupplements(ChapterType chapter) => endTips(chapter)?.TipsSupplement ?? "";

    // ---- scenes and levels

    List<LevelSceneConfig>? scenesOf(ChapterType chapter)
    {
        if (LevelSceneConfigDic.TryGetValue(chapter, out var scenes)) return scenes;
        ZLog.ErrorFormat("没有章节{0}的配置", chapter);
        return null;
    }

    /// <summary>The record of the scene that is being played, or null for test scenes, which no table lists.</summary>
    public LevelSceneConfig? CurrentScene => find(LevelSceneConfigs, static scene => scene.LevelSceneName == App.Current.Scenes.Active.Name);

    /// <summary>Returns the scene's index in its chapter, or -1.</summary>
    public int GetSceneIndex(ChapterType chapter, string? sceneName)
    {
        int index = LevelSceneConfigDic.GetValueOrDefault(chapter)?.FindIndex(scene => scene.LevelSceneName == sceneName) ?? -1;
        if (index < 0) ZLog.ErrorFormat("没有章节{0} {1}场景的配置", chapter, sceneName);
        return index;
    }

    /// <summary>Returns the name of the scene's file, or an empty text if there is no such scene.</summary>
    public string GetSceneName(ChapterType chapter, int sceneIndex) => GetSceneConfig(chapter, sceneIndex)?.LevelSceneName ?? "";

    /// <summary>Returns the record of a scene by its index in its chapter, or null.</summary>
    public LevelSceneConfig? GetSceneConfig(ChapterType chapter, int sceneIndex) => scenesOf(chapter)?.ElementAtOrDefault(sceneIndex);

    /// <summary>Returns the record of a scene by the name of its file, or null.</summary>
    public LevelSceneConfig? GetSceneConfig(ChapterType chapter, string sceneName)
    {
        var found = LevelSceneConfigDic.GetValueOrDefault(chapter)?.Find(scene => scene.LevelSceneName == sceneName);
        if (found is null) ZLog.ErrorFormat("没有章节{0} 场景{1} 的配置", chapter, sceneName);
        return found;
    }

    /// <summary>Returns the number of levels in a scene, or 0 if there is no such scene.</summary>
    public int GetSceneLevelNum(ChapterType chapter, int sceneIndex)
    {
        if (scenesOf(chapter) is not { } scenes) return 0;
        if (sceneIndex < scenes.Count) return scenes[sceneIndex].LevelConfigs.Length;
        ZLog.ErrorFormat("章节{0}没有第{1}个场景", chapter, sceneIndex);
        return 0;
    }

    /// <summary>Returns the index of the chapter's last scene, or 0 if there is no such chapter.</summary>
    public int GetChapterMaxSceneIndex(ChapterType chapter) => scenesOf(chapter) is { } scenes ? scenes.Count - 1 : 0;

    /// <summary>Returns the level's index in its scene, or -1.</summary>
    public int GetLevelIndexByName(ChapterType chapter, string sceneName, string levelName) =>
        scenesOf(chapter) is null || GetSceneConfig(chapter, sceneName) is not { } scene ? -1
            : Array.FindIndex(scene.LevelConfigs, level => level.Name == levelName);

    /// <summary>Returns the chapter that the scene belongs to, or the first chapter for a scene that no table lists.</summary>
    public ChapterType GetChapterType(string sceneName)
    {
        foreach (var (chapter, scenes) in LevelSceneConfigDic)
            if (scenes.Exists(scene => scene.LevelSceneName == sceneName)) return chapter;
        return ChapterType.Chapter01;
    }

    /// <summary>
    /// Returns true if the level has a campfire, where the hero can rest. Always false during a guide scene, in which the player
    /// learns a skill.
    /// </summary>
    public bool CheckIsRestLevel(ChapterType chapter, int sceneIndex, int levelIndex) =>
        !GameManager.Instance.IsGuideScene
            && scenesOf(chapter)?.ElementAtOrDefault(sceneIndex)?.LevelConfigs.ElementAtOrDefault(levelIndex)?.IsRestLevel == true;

    /// <summary>
    /// Returns true if the level has a campfire, where the hero can rest. Always false for a scene that no table lists, and
    /// during a guide scene, in which the player learns a skill.
    /// </summary>
    public bool CheckIsRestLevel(GameManager.JumpLevel jump)
    {
        int sceneIndex = GetSceneIndex(jump.ChapterType, jump.SceneName);
        return sceneIndex >= 0 && CheckIsRestLevel(jump.ChapterType, sceneIndex, jump.LevelIndex);
    }
}
