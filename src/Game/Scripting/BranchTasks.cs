namespace Vorlane;

/// Begins or ends a part of the script that is played only once: who has seen its end goes on behind it.
public sealed class CheckSkipTask : BaseTask
{
    [Authored] readonly bool _IsEnd;
    [Authored(Main = true)] readonly CheckSkipTask? _CheckSkipTaskEnd;

    public override void doTask()
    {
        var save = UserDataManager.Instance;
        if (_IsEnd) save.MaskTaskBeRun(ID);
        else if (_CheckSkipTaskEnd is null) ZLog.ErrorFormat("{0} 没有对应的CheckSkipTask", Object.Name);
        else if (save.CheckTaskHasBeenRun(_CheckSkipTaskEnd.ID)) taskManager?.RemoveTaskInRange(_CheckSkipTaskEnd);
        taskFinished();
    }
}

/// Begins or ends a part of the script for those who own the talisman of the eight signs.
public sealed class TalismanCheckShip : BaseTask
{
    [Authored] readonly bool _IsEnd;
    [Authored(Main = true)] readonly TalismanCheckShip? _TalismanCheckShipEnd;

    public override void doTask()
    {
        if (_TalismanCheckShipEnd is not null && TalismanManager.Instance?.HaveBagua() != true) taskManager?.RemoveTaskInRange(_TalismanCheckShipEnd);
        else if (!_IsEnd && _TalismanCheckShipEnd is null) ZLog.ErrorFormat("{0} 没有对应的TalismanCheckShip", Object.Name);
        taskFinished();
    }
}

/// Notes in the save that the story has come so far.
public sealed class StoryMarkTask : BaseTask
{
    [Authored(Main = true)] readonly string _MarkID = "";

    public override void doTask()
    {
        if (_MarkID.Length > 0) UserDataManager.Instance.RecordStoryMark(_MarkID);
        taskFinished();
    }
}

/// Begins or ends a part of the script for those whose story has certain marks. Another part may be there for all others.
public sealed class CheckStoryMarkTask : BaseTask
{
    /// Global: marks of the save. Local: those that the way into this scene has left.
    public enum MarkType { Global, Local }
    public enum OrAnd { Or, And }

    [Authored] readonly bool _IsEnd;
    [Authored] readonly MarkType _MarkType;
    [Authored] readonly OrAnd _OrAnd;
    [Authored(Main = true)] readonly string[] _MarkIDs = [];
    [Authored] readonly CheckStoryMarkTask? _CheckStoryMarkEnd;

    /// Where the part for all others begins.
    [Authored] readonly CheckStoryMarkTask? _NeedRemovedTasks;

    public override void doTask()
    {
        if (!_IsEnd && _CheckStoryMarkEnd is null) ZLog.ErrorFormat("{0} 没有对应的CheckStoryMarkTask", Object.Name);
        else if (!_IsEnd) branch(_CheckStoryMarkEnd!);
        taskFinished();
    }

    void branch(CheckStoryMarkTask end)
    {
        if (holds())
        {
            if (_MarkType == MarkType.Local) GameManager.Instance.CacheNextStoryIDs.Clear();
            if (_NeedRemovedTasks?._CheckStoryMarkEnd is { } last) taskManager?.RemoveTaskInRange(_NeedRemovedTasks, last);
            return;
        }
        taskManager?.RemoveTaskInRange(end);
        if (_NeedRemovedTasks?._CheckStoryMarkEnd is not { } otherEnd) return;
        taskManager?.RemoveTask(otherEnd);
        taskManager?.RemoveTask(_NeedRemovedTasks);
    }

    bool holds() => _OrAnd == OrAnd.Or ? _MarkIDs.Any(has) : _MarkIDs.All(has);

    bool has(string mark) =>
        _MarkType == MarkType.Global ? UserDataManager.Instance.CheckStoryMark(mark) : GameManager.Instance.CheckStoryMark(mark);
}
