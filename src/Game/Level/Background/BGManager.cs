namespace Vorlane;

/// <summary>
/// Creates the background objects that its scene lists for the current level and its two neighbours, and destroys those of other
/// levels. Objects of the whole scene are created when they first come into view, and stay.
/// </summary>
public sealed class BGManager : Component
{
    /// <summary>The pieces of each level, in the order of the levels.</summary>
    [Authored(Main = true)] readonly LevelBackgroundConfig[] levelBackgroundConfig = [];

    /// <summary>The pieces that belong to the whole scene.</summary>
    [Authored] readonly GameBGConfig gameBGConfig = new();

    /// <summary>The possible parents of a piece.</summary>
    [Authored] readonly SceneObject[] backgroundRoot = [];

    readonly EventHelper eventHelper = new();
    readonly List<LevelBackgroundData> needSpawnDatas = [];
    readonly Dictionary<LevelBackgroundData, SceneObject> spawnedDatas = [];
    readonly List<GameBGData> unseen = [];
    CameraFrustum? cameraFrustum;

    /// <summary>Subscribes to the event that a level was loaded.</summary>
    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.onLevelLoad, onLevelMsg);

    /// <summary>Stops listening to the event that a level was loaded.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// <summary>Creates the objects for the current level, because the background may have been activated after the level had begun.</summary>
    protected override void Start()
    {
        UpdateBackground(GameManager.Instance.CurJumpLevel.LevelIndex);
        unseen.AddRange(gameBGConfig.gameBGDatas);
    }

    /// <summary>Creates each object of the whole scene when it first comes into view.</summary>
    protected override void Update()
    {
        if (unseen.Count == 0 || CameraManager.instance?.bgCamera is not { } camera) return;
        cameraFrustum ??= new(camera);
        for (int i = unseen.Count - 1; i >= 0; i--)
        {
            if (!cameraFrustum.checkBoundsIsvisible(unseen[i].bounds)) continue;
            unseen[i].Spawn(backgroundRoot);
            unseen.RemoveAt(i);
        }
    }

    bool onLevelMsg(CommonEvent eventObj)
    {
        if (eventObj.eventData is true) UpdateBackground(GameManager.Instance.CurJumpLevel.LevelIndex);
        return false;
    }

    /// <summary>
    /// Creates the background objects of a level and its two neighbours, and destroys those of all other levels. currentLevel:
    /// index of the level in the scene, from 0.
    /// </summary>
    public void UpdateBackground(int currentLevel)
    {
        needSpawnDatas.Clear();
        for (int level = Math.Max(currentLevel - 1, 0); level <= currentLevel + 1 && level < levelBackgroundConfig.Length; level++)
            needSpawnDatas.AddRange(levelBackgroundConfig[level].levelBackgroundDatas);
        foreach (var (data, created) in spawnedDatas.ToArray())
        {
            if (needSpawnDatas.Contains(data)) continue;
            spawnedDatas.Remove(data);
            created.Destroy();
        }
        foreach (var data in needSpawnDatas)
            if (!spawnedDatas.ContainsKey(data)) spawnedDatas.Add(data, data.Spawn(backgroundRoot));
    }
}
