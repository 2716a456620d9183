namespace Vorlane;

/// <summary>
/// Creates the objects in the distance for the current and the next level, and destroys those of earlier levels once they are out
/// of view.
/// </summary>
public sealed class BGLoader : SceneSingleton<BGLoader>
{
    const string CONFIG_PATH_NAME = "BGConfigs/{0}/Level{1}BGConfig";

    /// <summary>The possible parents of a piece. A piece is shown and hidden together with its parent.</summary>
    [Authored] readonly SceneObject[] backgroundRoot = [];

    readonly Dictionary<int, LevelBackgroundConfig> loadedLevelBGConfigs = [];
    readonly List<LevelBackgroundData> loadBGDatas = [];
    readonly Dictionary<SceneObject, LevelBackgroundData> loadObjectDic = [];
    readonly EventHelper eventHelper = new();
    CameraFrustum? cameraFrustum;

    /// <summary>Index of the level that is being played.</summary>
    public int CurLevelIdx => GameManager.Instance.CurJumpLevel.LevelIndex;
    /// <summary>Number of levels in the scene.</summary>
    public int LevelCount => GamePlay.instance!.levelManager.levelCount;

    /// <summary>The possible parents of background objects. <see cref="BGPiece.parentIdx"/> is an index in this list.</summary>
    public SceneObject[] Roots => backgroundRoot;

    /// <summary>Number of background objects that exist now.</summary>
    public int Count => loadObjectDic.Count;

    CameraFrustum frustum => cameraFrustum ??= new(CameraManager.instance!.bgCamera!);

    /// <summary>Subscribes to the event that a level begins.</summary>
    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.OnLocateBGRoot, onLocateBGRoot);

    /// <summary>Stops listening to the event that a level begins.</summary>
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

    /// <summary>
    /// Sets path to the name of the content table that lists the level's background objects, whether the table exists or not.
    /// Always returns true.
    /// </summary>
    public bool GetBGConfigPath(int level, out string path)
    {
        path = StringHelper.Format(CONFIG_PATH_NAME, GameManager.Instance.CurJumpLevel.SceneName + "_Copy", level);
        return true;
    }

    /// <summary>Returns the list of the level's background objects, or null if it has none. Doesn't create the objects.</summary>
    public LevelBackgroundConfig? LoadLevelBGConfigs(int level)
    {
        if (loadedLevelBGConfigs.TryGetValue(level, out var known)) return known;
        GetBGConfigPath(level, out string path);
        App.Current.Journal.Info("path:" + path);
        if (App.Current.Content.FindTable("tables/" + path) is not LevelBackgroundConfig found) return null;
        return loadedLevelBGConfigs[level] = found;
    }

    /// <summary>Returns whether an object made from the same prefab exists already, for this or another level.</summary>
    public bool CheckIsLoaded(LevelBackgroundData data) => loadObjectDic.Values.Any(made => isLike(made, data));

    static bool isLike(LevelBackgroundData one, LevelBackgroundData other) => one.shortPath.Key == other.shortPath.Key;

    /// <summary>Creates the background objects of the current and the next level that don't exist yet.</summary>
    public void LoadNewLevel()
    {
        loadBGDatas.Clear();
        want(CurLevelIdx);
        if (CurLevelIdx + 1 < LevelCount) want(CurLevelIdx + 1);
        foreach (var data in loadBGDatas)
            if (!CheckIsLoaded(data)) loadObjectDic.Add(data.Spawn(backgroundRoot), data);
    }

    void want(int level) => loadBGDatas.AddRange(LoadLevelBGConfigs(level)?.levelBackgroundDatas ?? []);

    /// <summary>
    /// Destroys the background objects of the level before the previous one, if they are out of view and no longer needed. The
    /// event isn't read; always returns false.
    /// </summary>
    public bool OnEnterLevel(CommonEvent eventObj)
    {
        if (CurLevelIdx < 2 || LoadLevelBGConfigs(CurLevelIdx - 2) is not { } old) return false;
        unload(made => old.levelBackgroundDatas.Contains(made) && !loadBGDatas.Exists(wanted => isLike(wanted, made)));
        return false;
    }

    /// <summary>Destroys all background objects that are out of view. The next level creates those that it needs again.</summary>
    public void UnloadBGObjects() => unload(static _ => true);

    void unload(Predicate<LevelBackgroundData> isMeant)
    {
        foreach (var (created, data) in loadObjectDic.ToArray())
        {
            if (!isMeant(data) || frustum.checkBoundsIsvisible(data.bounds)) continue;
            loadObjectDic.Remove(created);
            created.Destroy();
        }
    }
}
