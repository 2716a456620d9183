namespace Vorlane;

/// Places the pieces of this level and the next one as a scene goes on, and takes away those that lie behind and out of sight.
public sealed class BGLoader : SceneSingleton<BGLoader>
{
    const string CONFIG_PATH_NAME = "BGConfigs/{0}/Level{1}BGConfig";

    /// What a piece can belong to: it comes and goes with that.
    [Authored] readonly SceneObject[] backgroundRoot = [];

    readonly Dictionary<int, LevelBackgroundConfig> loadedLevelBGConfigs = [];
    readonly List<LevelBackgroundData> loadBGDatas = [];
    readonly Dictionary<SceneObject, LevelBackgroundData> loadObjectDic = [];
    readonly EventHelper eventHelper = new();
    CameraFrustum? cameraFrustum;

    public int CurLevelIdx => GameManager.Instance.CurJumpLevel.LevelIndex;
    public int LevelCount => GamePlay.instance!.levelManager.levelCount;

    public SceneObject[] Roots => backgroundRoot;

    /// How many pieces stand there now.
    public int Count => loadObjectDic.Count;

    CameraFrustum frustum => cameraFrustum ??= new(CameraManager.instance!.bgCamera!);

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.OnLocateBGRoot, onLocateBGRoot);

    protected override void OnDestroyed()
    {
        eventHelper.removeAllListener();
        base.OnDestroyed();
    }

    bool onLocateBGRoot(CommonEvent eventObj)
    {
        LoadNewLevel();
        return OnEnterLevel(eventObj);
    }

    public bool GetBGConfigPath(int level, out string path)
    {
        path = StringHelper.Format(CONFIG_PATH_NAME, GameManager.Instance.CurJumpLevel.SceneName + "_Copy", level);
        return true;
    }

    /// null where a level has no layout.
    public LevelBackgroundConfig? LoadLevelBGConfigs(int level)
    {
        if (loadedLevelBGConfigs.TryGetValue(level, out var known)) return known;
        GetBGConfigPath(level, out string path);
        App.Current.Journal.Info("path:" + path);
        if (App.Current.Content.Table("tables/" + path) is not LevelBackgroundConfig found) return null;
        return loadedLevelBGConfigs[level] = found;
    }

    public bool CheckIsLoaded(LevelBackgroundData data) => loadObjectDic.Values.Any(made => isLike(made, data));

    static bool isLike(LevelBackgroundData one, LevelBackgroundData other) => one.shortPath.Key == other.shortPath.Key;

    public void LoadNewLevel()
    {
        loadBGDatas.Clear();
        want(CurLevelIdx);
        if (CurLevelIdx + 1 < LevelCount) want(CurLevelIdx + 1);
        foreach (var data in loadBGDatas)
            if (!CheckIsLoaded(data)) loadObjectDic.Add(data.Spawn(backgroundRoot), data);
    }

    void want(int level) => loadBGDatas.AddRange(LoadLevelBGConfigs(level)?.levelBackgroundDatas ?? []);

    /// The level before the last one is done with.
    public bool OnEnterLevel(CommonEvent eventObj)
    {
        if (CurLevelIdx < 2 || LoadLevelBGConfigs(CurLevelIdx - 2) is not { } old) return false;
        unload(made => old.levelBackgroundDatas.Contains(made) && !loadBGDatas.Exists(wanted => isLike(wanted, made)));
        return false;
    }

    /// All that is out of sight; the next level brings back what it needs.
    public void UnloadBGObjects() => unload(static _ => true);

    void unload(Predicate<LevelBackgroundData> isMeant)
    {
        foreach (var (made, data) in loadObjectDic.ToArray())
        {
            if (!isMeant(data) || frustum.checkBoundsIsvisible(data.bounds)) continue;
            loadObjectDic.Remove(made);
            made.Destroy();
        }
    }
}
