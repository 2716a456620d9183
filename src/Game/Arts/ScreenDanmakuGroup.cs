namespace Vorlane;

/// <summary>Settings for a group of shots in a bullet pattern.</summary>
public sealed class ScreenDanmakuGroupConfig
{
    /// <summary>
    /// Seconds from the start of the bullet pattern, or of its repetition, until this group starts. The delay of each shot is
    /// added to that.
    /// </summary>
    public float Delay;

    /// <summary>The shots of the group.</summary>
    public DanmakuUintConfig[] DanmakuUintConfigs = [];
}

/// <summary>A group of shots in a bullet pattern. Reports when all of its weapons are gone.</summary>
public sealed class ScreenDanmakuGroup : Component
{
    readonly List<ScreenDanmaku> usedScreenDanmakus = [];
    ScreenDanmakuGroupConfig danmakuGroupConfig = null!;
    Action<ScreenDanmakuGroup> onRemovedCallback = null!;

    /// <summary>
    /// Waits for the delay in the settings, then starts all shots of the group. removedCallback is called once all of their
    /// weapons are gone.
    /// </summary>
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
