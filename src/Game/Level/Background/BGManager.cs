namespace Vorlane;

/// Beside a background: keeps the pieces of this level and of both its neighbours, and no others.
public sealed class BGManager : Component
{
    /// One for each level of the scene.
    [Authored(Main = true)] readonly LevelBackgroundConfig[] _levelBackgroundConfig = [];
    [Authored] readonly SceneObject[] _backgroundRoot = [];

    readonly EventHelper eventHelper = new();
    readonly List<LevelBackgroundData> _needSpawnDatas = [];
    readonly Dictionary<LevelBackgroundData, SceneObject> _spawnedDatas = [];

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.onLevelLoad, onLevelMsg);
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// One that is switched on later begins with the level it is switched on for.
    protected override void Start() => UpdateBackground(GameManager.Instance.CurJumpLevel.LevelIndex);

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
