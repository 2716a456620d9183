using System.Diagnostics;

namespace Vorlane;

/// A table lacks what it must have.
public sealed class ConfigException(string message) : Exception(message);

/// The design tables and all questions about them. What does not exist is logged and answered with nothing.
public sealed class ConfigManager : ApplicationSingleton<ConfigManager>
{
    int loadingCount;

    /// Of the game, as players are told it.
    public string Version => typeof(ConfigManager).Assembly.GetName().Version!.ToString(3);

    public SkillConfig[]? SkillConfigs { get; private set; }
    public TipsConfig[]? TipsConfigs { get; private set; }

    public LevelSceneConfig[]? LevelSceneConfigs { get; private set; }

    /// The place of a scene in its chapter's list is its index in saves and targets: the names of the files make the order.
    public Dictionary<ChapterType, List<LevelSceneConfig>> LevelSceneConfigDic { get; } = [];
    public DiffLevelConfig DiffLevelConfig { get; private set; } = new();
    public CommonConfig CommonConfig { get; private set; } = new();
    public EnemyConfig[]? EnemyConfigs { get; private set; }
    public ChapterStoryConfig[]? ChapterStoryConfigs { get; private set; }
    public FragmentStoryConfig[]? FragmentStoryConfigs { get; private set; }
    public TalismanBase[]? TalismanConfigs { get; private set; }

    public bool IsLoading => loadingCount > 0;

    /// Something is wrong with what saves count by: a skill or scene may be missing, and all behind it have moved up.
    public bool AreTablesFaulty => App.Current.Content.IsFaulty<SkillConfig>() || App.Current.Content.IsFaulty<LevelSceneConfig>();

    // ---- loading

    /// The tables that the hub and all levels need. Starts what is missing; IsLoading tells when it has come.
    public IEnumerator<Wait> LoadConfigInHall()
    {
        yield return Wait.Frame;
        if (SkillConfigs is null) StartRoutine(LoadConfigList<SkillConfig>(found => SkillConfigs = found));
        if (TipsConfigs is null) StartRoutine(LoadConfigList<TipsConfig>(found => TipsConfigs = found));
        if (LevelSceneConfigs is null) StartRoutine(LoadConfigList<LevelSceneConfig>(sortIntoChapters));
        if (DiffLevelConfig.DiffLevelItems.Length > 0) yield break;
        StartRoutine(LoadConfigByName<DiffLevelConfig>(nameof(DiffLevelConfig), found => DiffLevelConfig = found ?? DiffLevelConfig));
        StartRoutine(LoadConfigByName<CommonConfig>(nameof(CommonConfig), found => CommonConfig = found ?? CommonConfig));
    }

    public IEnumerator<Wait> LoadConfigInGame()
    {
        var watch = Stopwatch.StartNew();
        yield return StartRoutine(LoadConfigInHall());
        if (EnemyConfigs is null) StartRoutine(LoadConfigList<EnemyConfig>(found => EnemyConfigs = found));
        if (ChapterStoryConfigs is null) StartRoutine(LoadConfigList<ChapterStoryConfig>(found => ChapterStoryConfigs = found));
        if (FragmentStoryConfigs is null) StartRoutine(LoadConfigList<FragmentStoryConfig>(found => FragmentStoryConfigs = found));
        if (TalismanConfigs is null) StartRoutine(LoadConfigList<TalismanBase>(found => TalismanConfigs = found));
        App.Current.Journal.Info("LoadConfigInGame " + watch.ElapsedMilliseconds);
    }

    /// All records of a kind, in the order of their files' names. Also a load that finds nothing ends.
    public IEnumerator<Wait> LoadConfigList<T>(Action<T[]>? callback) where T : DataAsset
    {
        loadingCount++;
        yield return Wait.Frame;
        loadingCount--;
        T[] found = [.. App.Current.Content.Tables<T>()];
        if (found.Length == 0) App.Current.Journal.Info($"There is no {typeof(T).Name}.");
        callback?.Invoke(found);
    }

    /// The record of that file; null if there is none.
    public IEnumerator<Wait> LoadConfigByName<T>(string name, Action<T?>? callback) where T : DataAsset
    {
        loadingCount++;
        yield return Wait.Frame;
        loadingCount--;
        var found = App.Current.Content.Table("tables/" + name) as T;
        if (found is null) App.Current.Journal.Info($"There is no {name}.");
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

    static T? find<T>(T[]? configs, Predicate<T> fits, string otherwise = "", object? asked = null) where T : class
    {
        var found = configs is null ? null : Array.Find(configs, fits);
        if (found is null && otherwise.Length > 0) ZLog.ErrorFormat(otherwise, asked);
        return found;
    }

    public ChapterStoryConfig? GetChapterStoryConfig(string id) => find(ChapterStoryConfigs, config => config.ID == id);
    public FragmentStoryConfig? GetFragmentStoryConfig(string id) => find(FragmentStoryConfigs, config => config.ID == id);
    public EnemyConfig? GetEnemyConfig(EnemyType type) => find(EnemyConfigs, config => config.EnemyType == type);
    public TalismanBase? GetTalismanConfig(TalismanType type) =>
        find(TalismanConfigs, config => config.TalismanType == type, "没有类型为{0}的配置法宝配置", type);

    /// Asked for in every frame of a stroke, so without making anything.
    public SkillConfig? GetSkillConfig(HeroSkillType type)
    {
        foreach (var config in SkillConfigs ?? [])
            if (config.SkillType == type) return config;
        ZLog.ErrorFormat("找不到类型为{0}的技能配置", type);
        return null;
    }

    public TipsConfig? GetTipsConfig(string id)
    {
        var found = find(TipsConfigs, config => config.ID == id);
        if (found is null) App.Current.Journal.Error(StringHelper.Format("没有ID为{0}的提示配置", id));
        return found;
    }

    public DiffLevelConfig GetDiffLevelConfig() => DiffLevelConfig;

    public DiffLevelItem GetDiffLevelItem(int level) =>
        DiffLevelConfig.DiffLevelItems.ElementAtOrDefault(level) ?? throw new ConfigException($"DiffLevelConfig has no item {level}.");

    ChapterEndTips? endTips(ChapterType chapter) => Array.Find(CommonConfig.ChapterEndTips, tips => tips.ChapterType == chapter);
    public string GetChapterEndTips(ChapterType chapter) => endTips(chapter)?.TipsContent ?? "";
    public string GetChapterEndSupplements(ChapterType chapter) => endTips(chapter)?.TipsSupplement ?? "";

    // ---- scenes and levels

    List<LevelSceneConfig>? scenesOf(ChapterType chapter)
    {
        if (LevelSceneConfigDic.TryGetValue(chapter, out var scenes)) return scenes;
        ZLog.ErrorFormat("没有章节{0}的配置", chapter);
        return null;
    }

    /// The one that is played; none for yards and the like.
    public LevelSceneConfig? CurrentScene => find(LevelSceneConfigs, static scene => scene.LevelSceneName == App.Current.Scenes.Active.Name);

    public int GetSceneIndex(ChapterType chapter, string? sceneName)
    {
        int index = LevelSceneConfigDic.GetValueOrDefault(chapter)?.FindIndex(scene => scene.LevelSceneName == sceneName) ?? -1;
        if (index < 0) ZLog.ErrorFormat("没有章节{0} {1}场景的配置", chapter, sceneName);
        return index;
    }

    public string GetSceneName(ChapterType chapter, int sceneIndex) => GetSceneConfig(chapter, sceneIndex)?.LevelSceneName ?? "";
    public LevelSceneConfig? GetSceneConfig(ChapterType chapter, int sceneIndex) => scenesOf(chapter)?.ElementAtOrDefault(sceneIndex);

    public LevelSceneConfig? GetSceneConfig(ChapterType chapter, string sceneName)
    {
        var found = LevelSceneConfigDic.GetValueOrDefault(chapter)?.Find(scene => scene.LevelSceneName == sceneName);
        if (found is null) ZLog.ErrorFormat("没有章节{0} 场景{1} 的配置", chapter, sceneName);
        return found;
    }

    public int GetSceneLevelNum(ChapterType chapter, int sceneIndex)
    {
        if (scenesOf(chapter) is not { } scenes) return 0;
        if (sceneIndex < scenes.Count) return scenes[sceneIndex].LevelConfigs.Length;
        ZLog.ErrorFormat("章节{0}没有第{1}个场景", chapter, sceneIndex);
        return 0;
    }

    public int GetChapterMaxSceneIndex(ChapterType chapter) => scenesOf(chapter) is { } scenes ? scenes.Count - 1 : 0;

    public int GetLevelIndexByName(ChapterType chapter, string sceneName, string levelName) =>
        scenesOf(chapter) is null || GetSceneConfig(chapter, sceneName) is not { } scene ? -1
            : Array.FindIndex(scene.LevelConfigs, level => level.Name == levelName);

    public ChapterType GetChapterType(string sceneName)
    {
        foreach (var (chapter, scenes) in LevelSceneConfigDic)
            if (scenes.Exists(scene => scene.LevelSceneName == sceneName)) return chapter;
        return ChapterType.Chapter01;
    }

    public bool CheckIsRestLevel(ChapterType chapter, int sceneIndex, int levelIndex) =>
        !GameManager.Instance.IsGuideScene
            && scenesOf(chapter)?.ElementAtOrDefault(sceneIndex)?.LevelConfigs.ElementAtOrDefault(levelIndex)?.IsRestLevel == true;

    /// What no table holds is no rest level.
    public bool CheckIsRestLevel(GameManager.JumpLevel jump)
    {
        int sceneIndex = GetSceneIndex(jump.ChapterType, jump.SceneName);
        return sceneIndex >= 0 && CheckIsRestLevel(jump.ChapterType, sceneIndex, jump.LevelIndex);
    }
}
