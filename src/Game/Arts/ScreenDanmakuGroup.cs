namespace Vorlane;

/// Shots that begin together.
public sealed class ScreenDanmakuGroupConfig
{
    /// Seconds before they do.
    public float Delay;
    public DanmakuUintConfig[] DanmakuUintConfigs = [];
}

/// Shots that belong together. It reports when the weapons of all of them are gone.
public sealed class ScreenDanmakuGroup : Component
{
    readonly List<ScreenDanmaku> _UsedScreenDanmakus = [];
    ScreenDanmakuGroupConfig _DanmakuGroupConfig = null!;
    Action<ScreenDanmakuGroup> _OnRemovedCallback = null!;

    public void StartCount(ScreenDanmakuGroupConfig danmakuGroupConfig, Action<ScreenDanmakuGroup> removedCallback)
    {
        (_DanmakuGroupConfig, _OnRemovedCallback) = (danmakuGroupConfig, removedCallback);
        _UsedScreenDanmakus.Clear();
        StartRoutine(CoStart());
    }

    IEnumerator<Wait> CoStart()
    {
        yield return Wait.Seconds(_DanmakuGroupConfig.Delay);
        foreach (var config in _DanmakuGroupConfig.DanmakuUintConfigs)
        {
            var unit = ScreenDanmakuManager.Instance.GetScreenDanmaku();
            _UsedScreenDanmakus.Add(unit);
            unit.Object.SetParent(Object);
            unit.StartCount(config, OnRemoved);
        }
    }

    void OnRemoved(ScreenDanmaku unit)
    {
        ScreenDanmakuManager.Instance.ReturnScreenDanmaku(unit);
        _UsedScreenDanmakus.Remove(unit);
        if (_UsedScreenDanmakus.Count == 0) _OnRemovedCallback(this);
    }
}
