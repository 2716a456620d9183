namespace Vorlane;

/// <summary>Creates the background objects of the current and the next level, and removes those of earlier levels.</summary>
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

    /// <summary>Index of the level that is being played, counted from 0 within its scene.</summary>
    public int CurLevelIdx => GameManager.Instance.CurJumpLevel.LevelIndex;

    /// <summary>Number of levels in the scene, including those that aren't loaded.</summary>
    public int LevelCount => GamePlay.instance!.levelManager.levelCount;

    /// <summary>The objects below which background objects are created. <see cref="BGPiece.parentIdx"/> selects one of them.</summary>
    public SceneObject[] Roots => backgroundRoot;

    /// <summary>Number of background objects that this loader has created and not yet destroyed.</summary>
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
    /// Sets path to the name of the content table that lists the background objects of a level. level: index of the level in the
    /// current scene, from 0. The returned value is always true, so it doesn't tell whether the table exists.
    /// </summary>
    public bool GetBGConfigPath(int level, out string path)
    {
        path = StringHelper.Format(CONFIG_PATH_NAME, GameManager.Instance.CurJumpLevel.SceneName + "_Copy", level);
        return true;
    }

    /// <summary>
    /// Returns the list of a level's background objects, or null if there is none. Doesn't create the objects. level: its index
    /// in the current scene, from 0.
    /// </summary>
    public LevelBackgroundConfig? LoadLevelBGConfigs(int level)
    {
        if (loadedLevelBGConfigs.TryGetValue(level, out var known)) return known;
        GetBGConfigPath(level, out string path);
        App.Current.Journal.Info("path:" + path);
        if (App.Current.Content.FindTable("tables/" + path) is not LevelBackgroundConfig found) return null;
        return loadedLevelBGConfigs[level] = found;
    }

    /// <summary>Returns true if an object from the same prefab exists that this loader has created, for any level.</summary>
    public bool CheckIsLoaded(LevelBackgroundData data) => loadObjectDic.Values.Any(loaded => isLike(loaded, data));

    static bool isLike(LevelBackgroundData one, LevelBackgroundData other) => one.shortPath.Key == other.shortPath.Key;

    /// <summary>
    /// Creates the background objects of the current and the next level. Each prefab appears only once: while an object from this
    /// prefab exists, no other one is created.
    /// </summary>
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
    /// Called when a level begins. Destroys the background objects of the level two places before it in the scene, except those
    /// that are in view or needed again. eventObj isn't used; always returns false.
    /// </summary>
    public bool OnEnterLevel(CommonEvent eventObj)
    {
        if (CurLevelIdx < 2 || LoadLevelBGConfigs(CurLevelIdx - 2) is not { } old) return false;
        unload(loaded => old.levelBackgroundDatas.Contains(loaded) && !loadBGDatas.Exists(wanted => isLike(wanted, loaded)));
        return false;
    }

    /// <summary>
    /// Destroys all background objects of this loader that are out of view, even those of the current level. They can appear
    /// again only when the next level begins.
    /// </summary>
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
