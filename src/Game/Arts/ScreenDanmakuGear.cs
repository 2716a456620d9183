namespace Vorlane;

/// Repeats a bullet pattern. It is complete when the last shot of its last round is gone.
public sealed class ScreenDanmakuGear : BaseGearRoot
{
    /// How many rounds it shoots; -1: it never ends.
    [Authored] int _LoopTime = 1;

    /// Seconds from one round to the next, and never less than the longest delay of a group.
    [Authored] float _LoopInterval;
    [Authored(Main = true)] ScreenDanmakuGroupConfig[] _ScreenDanmakuGroupConfigs = [];

    readonly List<ScreenDanmakuGroup> _CurrentDanmakuGroups = [];
    Routine? _CoLoop;
    int _CurrentLoopTime;

    public override GearRootType gearRootType => GearRootType.screenDanmaku;

    /// For whoever makes one in play: set up, then initialised.
    public void SetupConfig(int loopTime, ScreenDanmakuGroupConfig[] dataGroup) =>
        (_LoopTime, _CurrentLoopTime, _ScreenDanmakuGroupConfigs) = (loopTime, 0, dataGroup);

    public override void init()
    {
        base.init();
        activateGear();
    }

    public override void unInit()
    {
        _CoLoop?.Stop();
        base.unInit();
    }

    public override void activateGear()
    {
        if (_ScreenDanmakuGroupConfigs.Length == 0) return;
        foreach (var config in _ScreenDanmakuGroupConfigs) _LoopInterval = Math.Max(_LoopInterval, config.Delay);
        _CoLoop?.Stop();
        _CoLoop = StartRoutine(CoLoop());
    }

    IEnumerator<Wait> CoLoop()
    {
        float time = _LoopInterval;
        while (true)
        {
            time += Time.Delta;
            if (time > _LoopInterval)
            {
                time = 0;
                if (_LoopTime != -1 && _CurrentLoopTime >= _LoopTime) yield break;
                startRound();
            }
            yield return Wait.Frame;
        }
    }

    void startRound()
    {
        _CurrentLoopTime++;
        _CurrentDanmakuGroups.Clear(); // the end waits for the last round only
        foreach (var config in _ScreenDanmakuGroupConfigs)
        {
            var group = ScreenDanmakuManager.Instance.GetDanmakuGroup();
            _CurrentDanmakuGroups.Add(group);
            group.StartCount(config, OnGroupRemoved);
        }
    }

    void OnGroupRemoved(ScreenDanmakuGroup group)
    {
        ScreenDanmakuManager.Instance.ReturnDanmakuGroup(group);
        _CurrentDanmakuGroups.Remove(group);
        if (!hasInit || _LoopTime < 0 || _CurrentLoopTime < _LoopTime || _CurrentDanmakuGroups.Count > 0) return;
        complete();
        App.Current.Journal.Info("ScreenDanmakuGear complete");
    }
}
