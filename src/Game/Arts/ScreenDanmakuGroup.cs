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
    readonly List<ScreenDanmaku> usedScreenDanmakus = [];
    ScreenDanmakuGroupConfig danmakuGroupConfig = null!;
    Action<ScreenDanmakuGroup> onRemovedCallback = null!;

    public void StartCount(ScreenDanmakuGroupConfig danmakuGroupConfig, Action<ScreenDanmakuGroup> removedCallback)
    {
        (this.danmakuGroupConfig, onRemovedCallback) = (danmakuGroupConfig, removedCallback);
        usedScreenDanmakus.Clear();
        StartRoutine(CoStart());
    }

    IEnumerator<Wait> CoStart()
    {
        yield return Wait.Seconds(danmakuGroupConfig.Delay);
        foreach (var config in danmakuGroupConfig.DanmakuUintConfigs)
        {
            var unit = ScreenDanmakuManager.Instance.GetScreenDanmaku();
            usedScreenDanmakus.Add(unit);
            unit.Object.SetParent(Object);
            unit.StartCount(config, OnRemoved);
        }
    }

    void OnRemoved(ScreenDanmaku unit)
    {
        ScreenDanmakuManager.Instance.ReturnScreenDanmaku(unit);
        usedScreenDanmakus.Remove(unit);
        if (usedScreenDanmakus.Count == 0) onRemovedCallback(this);
    }
}
