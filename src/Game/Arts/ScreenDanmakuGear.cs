namespace Vorlane;

/// <summary>
/// A mechanism of a level that fires a bullet pattern, once or several times. It is complete when all weapons of the last
/// repetition are gone.
/// </summary>
public sealed class ScreenDanmakuGear : BaseGearRoot
{
    /// <summary>The number of rounds. -1 repeats forever.</summary>
    [field: Authored] int LoopTime { get; set; } = 1;

    /// <summary>Seconds between rounds. Raised to the longest delay of a group, if that is longer.</summary>
    [field: Authored] float LoopInterval { get; set; }
    [field: Authored(Main = true)] ScreenDanmakuGroupConfig[] ScreenDanmakuGroupConfigs { get; set; } = [];

    readonly List<ScreenDanmakuGroup> currentDanmakuGroups = [];
    Routine? coLoop;
    int currentLoopTime;

    /// <summary>Always screenDanmaku, the type of mechanisms that fire bullet patterns.</summary>
    public override GearRootType gearRootType => GearRootType.screenDanmaku;

    /// <summary>
    /// Sets how often the pattern is fired (loopTime; -1 repeats it forever) and its groups of shots, for a mechanism created at
    /// run time. Call activateGear afterwards.
    /// </summary>
    public void SetupConfig(int loopTime, ScreenDanmakuGroupConfig[] dataGroup) =>
        (LoopTime, currentLoopTime, ScreenDanmakuGroupConfigs) = (loopTime, 0, dataGroup);

    /// <summary>Puts the mechanism into play and starts the bullet pattern at once.</summary>
    public override void init()
    {
        base.init();
        activateGear();
    }

    /// <summary>Stops repeating the bullet pattern. Groups of shots that have begun continue.</summary>
    public override void unInit()
    {
        coLoop?.Stop();
        base.unInit();
    }

    /// <summary>
    /// Starts to fire the bullet pattern, at once and then at regular intervals. Content or SetupConfig sets how many times it is
    /// fired in total, over all calls. Does nothing once that total is reached, or if there are no shots.
    /// </summary>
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
        currentDanmakuGroups.Clear(); // only the last round decides when the gear is complete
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
