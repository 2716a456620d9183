namespace Vorlane;

/// Beside a background: keeps the pieces of this level and of both its neighbours, and no others.
/// Those of the whole scene come when they are first in sight.
public sealed class BGManager : Component
{
    /// One for each level of the scene.
    [Authored(Main = true)] readonly LevelBackgroundConfig[] levelBackgroundConfig = [];
    [Authored] readonly GameBGConfig gameBGConfig = new();
    [Authored] readonly SceneObject[] backgroundRoot = [];

    readonly EventHelper eventHelper = new();
    readonly List<LevelBackgroundData> needSpawnDatas = [];
    readonly Dictionary<LevelBackgroundData, SceneObject> spawnedDatas = [];
    readonly List<GameBGData> unseen = [];
    CameraFrustum? cameraFrustum;

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.onLevelLoad, onLevelMsg);
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// One that is switched on later begins with the level it is switched on for.
    protected override void Start()
    {
        UpdateBackground(GameManager.Instance.CurJumpLevel.LevelIndex);
        unseen.AddRange(gameBGConfig.gameBGDatas);
    }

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

    public void UpdateBackground(int currentLevel)
    {
        needSpawnDatas.Clear();
        for (int level = Math.Max(currentLevel - 1, 0); level <= currentLevel + 1 && level < levelBackgroundConfig.Length; level++)
            needSpawnDatas.AddRange(levelBackgroundConfig[level].levelBackgroundDatas);
        foreach (var (data, made) in spawnedDatas.ToArray())
        {
            if (needSpawnDatas.Contains(data)) continue;
            spawnedDatas.Remove(data);
            made.Destroy();
        }
        foreach (var data in needSpawnDatas)
            if (!spawnedDatas.ContainsKey(data)) spawnedDatas.Add(data, data.Spawn(backgroundRoot));
    }
}
