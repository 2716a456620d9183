namespace Vorlane;

/// <summary>Pools the groups and the single shots of bullet patterns.</summary>
public sealed class ScreenDanmakuManager : SceneSingleton<ScreenDanmakuManager>
{
    readonly List<ScreenDanmakuGroup> freeDanmakuGroup = [];
    readonly List<ScreenDanmaku> freeScreenDanmaku = [];

    /// <summary>Returns an unused group of shots, or a new one.</summary>
    public ScreenDanmakuGroup GetDanmakuGroup() => take(freeDanmakuGroup);

    /// <summary>Deactivates a group of shots and keeps it for reuse.</summary>
    public void ReturnDanmakuGroup(ScreenDanmakuGroup group) => giveBack(freeDanmakuGroup, group);

    /// <summary>Returns an unused shot, or a new one.</summary>
    public ScreenDanmaku GetScreenDanmaku() => take(freeScreenDanmaku);

    /// <summary>Deactivates a shot and keeps it for reuse.</summary>
    public void ReturnScreenDanmaku(ScreenDanmaku unit) => giveBack(freeScreenDanmaku, unit);

    /// <summary>Fires the group of shots at this index, from 0. Logs an error if there is none.</summary>
    public void FireGroup(ScreenDanmakuGroupConfig[] groups, int index)
    {
        if (index < 0 || index >= groups.Length) ZLog.error("技能配置错误");
        else GetDanmakuGroup().StartCount(groups[index], ReturnDanmakuGroup);
    }

    T take<T>(List<T> free) where T : Component, new()
    {
        if (free.Count == 0) return new SceneObject(typeof(T).Name + "(Clone)", Object).Add<T>();
        var taken = free[0];
        free.RemoveAt(0);
        taken.Object.Active = true;
        return taken;
    }

    static void giveBack<T>(List<T> free, T used) where T : Component
    {
        if (free.Contains(used)) return;
        free.Add(used);
        used.Object.Active = false;
    }
}
