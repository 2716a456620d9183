namespace Vorlane;

/// <summary>Begins or ends a part of the script that is skipped under some condition. Two tasks of the same class enclose such a part.</summary>
public abstract class OptionalPartTask : BaseTask
{
    [Authored] readonly bool _IsEnd;

    /// <summary>The task that marks the end of this part of the script. Null if this task is that end.</summary>
    protected abstract OptionalPartTask? end { get; }

    /// <summary>True if a skippable part ends with this task, false if one begins here.</summary>
    public bool IsEnd => _IsEnd;

    /// <summary>
    /// At the beginning of a part, removes the part from the script if isSkipped returns true. At its end (IsEnd is true), calls
    /// onEndReached.
    /// </summary>
    public sealed override void doTask()
    {
        if (IsEnd) onEndReached();
        else if (end is null) ZLog.ErrorFormat("{0} 没有对应的{1}", Object.Name, GetType().Name);
        else if (isSkipped()) taskManager?.RemoveTaskInRange(end);
        taskFinished();
    }

    /// <summary>Called at the end of the part if it was played, not skipped. Does nothing by default.</summary>
    protected virtual void onEndReached() { }

    /// <summary>Returns whether the part that begins here is to be skipped. Called once, when the script gets there.</summary>
    protected abstract bool isSkipped();

    /// <summary>Returns an error message if the part that begins here has no end, otherwise null.</summary>
    public override string? FindFault(List<BaseTask> script) =>
        IsEnd || end is { IsEnd: true } last && script.IndexOf(last) > script.IndexOf(this)
            ? null : "the optional part of the script that begins here has no end";
}

/// <summary>
/// Encloses a part of the script that is played only once per playthrough: after the player has reached its end, it is always
/// skipped.
/// </summary>
public sealed class CheckSkipTask : OptionalPartTask
{
    [Authored(Main = true)] readonly CheckSkipTask? _CheckSkipTaskEnd;

    protected override OptionalPartTask? end => _CheckSkipTaskEnd;

    /// <summary>Records in the save that the part was played.</summary>
    protected override void onEndReached() => UserDataManager.Instance.MaskTaskBeRun(ID);

    /// <summary>Returns whether the save says that the part was played to its end.</summary>
    protected override bool isSkipped() => UserDataManager.Instance.CheckTaskHasBeenRun(end!.ID);
}

/// <summary>
/// Encloses a part of the script that is skipped if the player has already read its dialogue, for example before a defeat. If
/// more than dialogue happens in the part, content must also allow the skipping (isShownOnce).
/// </summary>
public sealed class UnreadTask : OptionalPartTask
{
    [Authored(Main = true)] readonly UnreadTask? unreadEnd;
    [Authored] readonly DirectorTask? words;

    /// <summary>True if the part may be skipped although more than dialogue happens in it, because nothing later depends on that.</summary>
    [Authored] readonly bool isShownOnce;

    protected override OptionalPartTask? end => unreadEnd;

    /// <summary>
    /// Returns true if the player has read the dialogue, and the part either consists only of dialogue or may be skipped anyway
    /// (isShownOnce).
    /// </summary>
    protected override bool isSkipped() => (isShownOnce || words?.isDialogueOnly == true) && words?.Get<Dialogue>()?.wasRead == true;
}

/// <summary>Encloses a part of the script that is skipped unless the player owns the Bagua talisman.</summary>
public sealed class TalismanCheckShip : OptionalPartTask
{
    [Authored(Main = true)] readonly TalismanCheckShip? _TalismanCheckShipEnd;

    protected override OptionalPartTask? end => _TalismanCheckShipEnd;

    /// <summary>Returns whether the player lacks the Bagua talisman.</summary>
    protected override bool isSkipped() => TalismanManager.Instance?.HaveBagua() != true;
}

/// <summary>Encloses a part of the script for players who have finished the story before. It is skipped in the first playthrough.</summary>
public sealed class LaterRoundTask : OptionalPartTask
{
    [Authored(Main = true)] readonly LaterRoundTask? _LaterRoundTaskEnd;

    protected override OptionalPartTask? end => _LaterRoundTaskEnd;

    /// <summary>Returns whether this is the player's first playthrough.</summary>
    protected override bool isSkipped() => UserDataManager.Instance.CurGameFinishNum < 2;
}

/// <summary>
/// Encloses a part of the script that is played only if earlier events have set certain marks in the player's story. Another part
/// can be given that is played if the marks are missing.
/// </summary>
public sealed class CheckStoryMarkTask : OptionalPartTask
{
    /// <summary>
    /// Where a task looks for story marks. Global: in the save, which keeps marks until the next playthrough. Local: in
    /// GameManager.CacheNextStoryIDs. Exits of crossroads add their marks there when the player takes them; these marks are lost
    /// when the game is closed.
    /// </summary>
    public enum MarkType { Global, Local }

    /// <summary>Whether one of the marks is enough (Or) or all are needed (And).</summary>
    public enum OrAnd { Or, And }

    [Authored] readonly MarkType _MarkType;
    [Authored] readonly OrAnd _OrAnd;
    [Authored(Main = true)] readonly string[] _MarkIDs = [];
    [Authored] readonly CheckStoryMarkTask? _CheckStoryMarkEnd;

    /// <summary>Begins the part for players without these marks.</summary>
    [Authored] readonly CheckStoryMarkTask? _NeedRemovedTasks;

    protected override OptionalPartTask? end => _CheckStoryMarkEnd;

    /// <summary>
    /// Returns true if the player lacks the story marks that this part of the script needs. If he has them, removes the
    /// alternative part of the script.
    /// </summary>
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

/// <summary>
/// Records a mark of the story in the save, on which later parts of scripts can depend. It lasts until the next playthrough.
/// Continues at once.
/// </summary>
public sealed class StoryMarkTask : BaseTask
{
    [Authored(Main = true)] readonly string _MarkID = "";

    /// <summary>Adds the mark to the save, and finishes the task.</summary>
    public override void doTask()
    {
        if (_MarkID.Length > 0) UserDataManager.Instance.RecordStoryMark(_MarkID);
        taskFinished();
    }
}
