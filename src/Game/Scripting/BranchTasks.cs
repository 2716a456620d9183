namespace Vorlane;

/// Begins or ends a part of the script that may be left out.
public abstract class SectionTask : BaseTask
{
    [Authored] readonly bool _IsEnd;

    /// Where the part that begins here ends.
    protected abstract SectionTask? end { get; }

    public bool IsEnd => _IsEnd;

    public sealed override void doTask()
    {
        if (IsEnd) passEnd();
        else if (end is null) ZLog.ErrorFormat("{0} 没有对应的{1}", Object.Name, GetType().Name);
        else if (isLeftOut()) taskManager?.RemoveTaskInRange(end);
        taskFinished();
    }

    protected virtual void passEnd() { }
    protected abstract bool isLeftOut();

    public override string? FaultIn(List<BaseTask> script) =>
        IsEnd || end is { IsEnd: true } last && script.IndexOf(last) > script.IndexOf(this) ? null : "the part that begins here has no end";
}

/// Played only once: who has come to its end goes on behind it ever after.
public sealed class CheckSkipTask : SectionTask
{
    [Authored(Main = true)] readonly CheckSkipTask? _CheckSkipTaskEnd;

    protected override SectionTask? end => _CheckSkipTaskEnd;
    protected override void passEnd() => UserDataManager.Instance.MaskTaskBeRun(ID);
    protected override bool isLeftOut() => UserDataManager.Instance.CheckTaskHasBeenRun(end!.ID);
}

/// Words for whoever has not read them yet. Where somebody else has a part in them the scene is played again, unless a level says otherwise.
public sealed class UnreadTask : SectionTask
{
    [Authored(Main = true)] readonly UnreadTask? unreadEnd;
    [Authored] readonly DirectorTask? words;

    /// Nothing that comes later needs what happens meanwhile.
    [Authored] readonly bool isShownOnce;

    protected override SectionTask? end => unreadEnd;
    protected override bool isLeftOut() => (isShownOnce || words?.isOnlyWords == true) && words?.Get<Dialogue>()?.wasRead == true;
}

/// For those who own the talisman of the eight signs.
public sealed class TalismanCheckShip : SectionTask
{
    [Authored(Main = true)] readonly TalismanCheckShip? _TalismanCheckShipEnd;

    protected override SectionTask? end => _TalismanCheckShipEnd;
    protected override bool isLeftOut() => TalismanManager.Instance?.HaveBagua() != true;
}

/// For those who have seen the end, and play again.
public sealed class LaterRoundTask : SectionTask
{
    [Authored(Main = true)] readonly LaterRoundTask? _LaterRoundTaskEnd;

    protected override SectionTask? end => _LaterRoundTaskEnd;
    protected override bool isLeftOut() => UserDataManager.Instance.CurGameFinishNum < 2;
}

/// For those whose story has certain marks. Another part may be there for all others.
public sealed class CheckStoryMarkTask : SectionTask
{
    /// Global: marks of the save. Local: those that the way into this scene has left.
    public enum MarkType { Global, Local }
    public enum OrAnd { Or, And }

    [Authored] readonly MarkType _MarkType;
    [Authored] readonly OrAnd _OrAnd;
    [Authored(Main = true)] readonly string[] _MarkIDs = [];
    [Authored] readonly CheckStoryMarkTask? _CheckStoryMarkEnd;

    /// Where the part for all others begins.
    [Authored] readonly CheckStoryMarkTask? _NeedRemovedTasks;

    protected override SectionTask? end => _CheckStoryMarkEnd;

    protected override bool isLeftOut()
    {
        bool holds = _OrAnd == OrAnd.Or ? _MarkIDs.Any(has) : _MarkIDs.All(has);
        if (holds && _MarkType == MarkType.Local) GameManager.Instance.CacheNextStoryIDs.Clear();
        if (_NeedRemovedTasks?._CheckStoryMarkEnd is { } otherEnd) settleOther(_NeedRemovedTasks, otherEnd, isLeftOut: holds);
        return !holds;
    }

    /// Without its marks the other part is plain script.
    void settleOther(BaseTask start, BaseTask end, bool isLeftOut)
    {
        if (isLeftOut) taskManager?.RemoveTaskInRange(start, end);
        else
        {
            taskManager?.RemoveTask(start);
            taskManager?.RemoveTask(end);
        }
    }

    bool has(string mark) =>
        _MarkType == MarkType.Global ? UserDataManager.Instance.CheckStoryMark(mark) : GameManager.Instance.CheckStoryMark(mark);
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
