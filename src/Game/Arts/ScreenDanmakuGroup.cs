namespace Vorlane;

/// <summary>Settings for a group of shots.</summary>
public sealed class ScreenDanmakuGroupConfig
{
    /// <summary>Seconds before the group starts. The delays of its shots begin then.</summary>
    public float Delay;
    public DanmakuUintConfig[] DanmakuUintConfigs = [];
}

/// <summary>Shoots a group of weapons, and reports when all of them are gone.</summary>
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
