namespace Vorlane;

/// Repeats a bullet pattern. It is complete when the last shot of its last round is gone.
public sealed class ScreenDanmakuGear : BaseGearRoot
{
    /// How many rounds it shoots; -1: it never ends.
    [field: Authored] int LoopTime { get; set; } = 1;

    /// Seconds from one round to the next, and never less than the longest delay of a group.
    [field: Authored] float LoopInterval { get; set; }
    [field: Authored(Main = true)] ScreenDanmakuGroupConfig[] ScreenDanmakuGroupConfigs { get; set; } = [];

    readonly List<ScreenDanmakuGroup> currentDanmakuGroups = [];
    Routine? coLoop;
    int currentLoopTime;

    public override GearRootType gearRootType => GearRootType.screenDanmaku;

    /// For whoever makes one in play: set up, then initialised.
    public void SetupConfig(int loopTime, ScreenDanmakuGroupConfig[] dataGroup) =>
        (LoopTime, currentLoopTime, ScreenDanmakuGroupConfigs) = (loopTime, 0, dataGroup);

    public override void init()
    {
        base.init();
        activateGear();
    }

    public override void unInit()
    {
        coLoop?.Stop();
        base.unInit();
    }

    public override void activateGear()
    {
        if (ScreenDanmakuGroupConfigs.Length == 0) return;
        foreach (var config in ScreenDanmakuGroupConfigs) LoopInterval = Math.Max(LoopInterval, config.Delay);
        coLoop?.Stop();
        coLoop = StartRoutine(CoLoop());
    }

    IEnumerator<Wait> CoLoop()
    {
        float time = LoopInterval;
        while (true)
        {
            time += Time.Delta;
            if (time > LoopInterval)
            {
                time = 0;
                if (LoopTime != -1 && currentLoopTime >= LoopTime) yield break;
                startRound();
            }
            yield return Wait.Frame;
        }
    }

    void startRound()
    {
        currentLoopTime++;
        currentDanmakuGroups.Clear(); // the end waits for the last round only
        foreach (var config in ScreenDanmakuGroupConfigs)
        {
            var group = ScreenDanmakuManager.Instance.GetDanmakuGroup();
            currentDanmakuGroups.Add(group);
            group.StartCount(config, OnGroupRemoved);
        }
    }

    void OnGroupRemoved(ScreenDanmakuGroup group)
    {
        ScreenDanmakuManager.Instance.ReturnDanmakuGroup(group);
        currentDanmakuGroups.Remove(group);
        if (!hasInit || LoopTime < 0 || currentLoopTime < LoopTime || currentDanmakuGroups.Count > 0) return;
        complete();
        App.Current.Journal.Info("ScreenDanmakuGear complete");
    }
}
