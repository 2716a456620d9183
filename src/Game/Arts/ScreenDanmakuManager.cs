namespace Vorlane;

/// <summary>Pools the groups and shots of bullet patterns.</summary>
public sealed class ScreenDanmakuManager : SceneSingleton<ScreenDanmakuManager>
{
    readonly List<ScreenDanmakuGroup> freeDanmakuGroup = [];
    readonly List<ScreenDanmaku> freeScreenDanmaku = [];

    public ScreenDanmakuGroup GetDanmakuGroup() => take(freeDanmakuGroup);
    public void ReturnDanmakuGroup(ScreenDanmakuGroup group) => giveBack(freeDanmakuGroup, group);
    public ScreenDanmaku GetScreenDanmaku() => take(freeScreenDanmaku);
    public void ReturnScreenDanmaku(ScreenDanmaku unit) => giveBack(freeScreenDanmaku, unit);

    /// <summary>Starts the pattern of the given level, an index into <c>levels</c>.</summary>
    public void StartLevel(ScreenDanmakuGroupConfig[] levels, int level)
    {
        if (level < 0 || level >= levels.Length) ZLog.error("技能配置错误");
        else GetDanmakuGroup().StartCount(levels[level], ReturnDanmakuGroup);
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
