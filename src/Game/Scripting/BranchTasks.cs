namespace Vorlane;

/// <summary>Base class for the two tasks that enclose a part of the script which may be skipped.</summary>
public abstract class SectionTask : BaseTask
{
    [Authored] readonly bool _IsEnd;

    /// <summary>The task that ends the part which begins here.</summary>
    protected abstract SectionTask? end { get; }

    public bool IsEnd => _IsEnd;

    public sealed override void doTask()
    {
        if (IsEnd) onEndReached();
        else if (end is null) ZLog.ErrorFormat("{0} 没有对应的{1}", Object.Name, GetType().Name);
        else if (isSkipped()) taskManager?.RemoveTaskInRange(end);
        taskFinished();
    }

    /// <summary>Called when the script reaches the end of the part.</summary>
    protected virtual void onEndReached() { }
    /// <summary>Returns true if the part is to be skipped.</summary>
    protected abstract bool isSkipped();

    public override string? FindFault(List<BaseTask> script) =>
        IsEnd || end is { IsEnd: true } last && script.IndexOf(last) > script.IndexOf(this) ? null : "the part that begins here has no end";
}

/// <summary>Encloses a part that is played only once: after the player has reached its end, it is always skipped.</summary>
public sealed class CheckSkipTask : SectionTask
{
    [Authored(Main = true)] readonly CheckSkipTask? _CheckSkipTaskEnd;

    protected override SectionTask? end => _CheckSkipTaskEnd;
    protected override void onEndReached() => UserDataManager.Instance.MaskTaskBeRun(ID);
    protected override bool isSkipped() => UserDataManager.Instance.CheckTaskHasBeenRun(end!.ID);
}

/// <summary>
/// Encloses a part with dialogue, which is skipped if the player has read it. A part in which more than
/// dialogue happens is played again, unless isShownOnce is set.
/// </summary>
public sealed class UnreadTask : SectionTask
{
    [Authored(Main = true)] readonly UnreadTask? unreadEnd;
    [Authored] readonly DirectorTask? words;

    /// <summary>True if the part may be skipped although more than dialogue happens in it, because nothing later depends on that.</summary>
    [Authored] readonly bool isShownOnce;

    protected override SectionTask? end => unreadEnd;
    protected override bool isSkipped() => (isShownOnce || words?.isDialogueOnly == true) && words?.Get<Dialogue>()?.wasRead == true;
}

/// <summary>Encloses a part for players who own the Bagua talisman.</summary>
public sealed class TalismanCheckShip : SectionTask
{
    [Authored(Main = true)] readonly TalismanCheckShip? _TalismanCheckShipEnd;

    protected override SectionTask? end => _TalismanCheckShipEnd;
    protected override bool isSkipped() => TalismanManager.Instance?.HaveBagua() != true;
}

/// <summary>Encloses a part for players who have finished the story before.</summary>
public sealed class LaterRoundTask : SectionTask
{
    [Authored(Main = true)] readonly LaterRoundTask? _LaterRoundTaskEnd;

    protected override SectionTask? end => _LaterRoundTaskEnd;
    protected override bool isSkipped() => UserDataManager.Instance.CurGameFinishNum < 2;
}

/// <summary>Encloses a part for players whose story has certain marks. Another part may be there for everybody else.</summary>
public sealed class CheckStoryMarkTask : SectionTask
{
    /// <summary>Where marks are looked up. Global: in the save. Local: among the marks of the exits through which the player has come here.</summary>
    public enum MarkType { Global, Local }
    public enum OrAnd { Or, And }

    [Authored] readonly MarkType _MarkType;
    [Authored] readonly OrAnd _OrAnd;
    [Authored(Main = true)] readonly string[] _MarkIDs = [];
    [Authored] readonly CheckStoryMarkTask? _CheckStoryMarkEnd;

    /// <summary>Begins the part for players without these marks.</summary>
    [Authored] readonly CheckStoryMarkTask? _NeedRemovedTasks;

    protected override SectionTask? end => _CheckStoryMarkEnd;

    protected override bool isSkipped()
    {
        bool holds = _OrAnd == OrAnd.Or ? _MarkIDs.Any(has) : _MarkIDs.All(has);
        if (holds && _MarkType == MarkType.Local) GameManager.Instance.CacheNextStoryIDs.Clear();
        if (_NeedRemovedTasks?._CheckStoryMarkEnd is { } otherEnd) applyToOtherPart(_NeedRemovedTasks, otherEnd, isLeftOut: holds);
        return !holds;
    }

    // If the other part is played, the two tasks that enclose it are removed, so that they check no marks.
    void applyToOtherPart(BaseTask start, BaseTask end, bool isLeftOut)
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

/// <summary>Records a mark of the story in the save.</summary>
public sealed class StoryMarkTask : BaseTask
{
    [Authored(Main = true)] readonly string _MarkID = "";

    public override void doTask()
    {
        if (_MarkID.Length > 0) UserDataManager.Instance.RecordStoryMark(_MarkID);
        taskFinished();
    }
}
