namespace Vorlane;

/// Beside a background: keeps the pieces of this level and of both its neighbours, and no others.
/// Those of the whole scene come when they are first in sight.
public sealed class BGManager : Component
{
    /// One for each level of the scene.
    [Authored(Main = true)] readonly LevelBackgroundConfig[] _levelBackgroundConfig = [];
    [Authored] readonly GameBGConfig _gameBGConfig = new();
    [Authored] readonly SceneObject[] _backgroundRoot = [];

    readonly EventHelper eventHelper = new();
    readonly List<LevelBackgroundData> _needSpawnDatas = [];
    readonly Dictionary<LevelBackgroundData, SceneObject> _spawnedDatas = [];
    readonly List<GameBGData> unseen = [];
    CameraFrustum? _cameraFrustum;

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.onLevelLoad, onLevelMsg);
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// One that is switched on later begins with the level it is switched on for.
    protected override void Start()
    {
        UpdateBackground(GameManager.Instance.CurJumpLevel.LevelIndex);
        unseen.AddRange(_gameBGConfig.gameBGDatas);
    }

    protected override void Update()
    {
        if (unseen.Count == 0 || CameraManager.instance?.bgCamera is not { } camera) return;
        _cameraFrustum ??= new(camera);
        for (int i = unseen.Count - 1; i >= 0; i--)
        {
            if (!_cameraFrustum.checkBoundsIsvisible(unseen[i].bounds)) continue;
            unseen[i].Spawn(_backgroundRoot);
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
        _needSpawnDatas.Clear();
        for (int level = Math.Max(currentLevel - 1, 0); level <= currentLevel + 1 && level < _levelBackgroundConfig.Length; level++)
            _needSpawnDatas.AddRange(_levelBackgroundConfig[level].levelBackgroundDatas);
        foreach (var (data, made) in _spawnedDatas.ToArray())
        {
            if (_needSpawnDatas.Contains(data)) continue;
            _spawnedDatas.Remove(data);
            made.Destroy();
        }
        foreach (var data in _needSpawnDatas)
            if (!_spawnedDatas.ContainsKey(data)) _spawnedDatas.Add(data, data.Spawn(_backgroundRoot));
    }
}
