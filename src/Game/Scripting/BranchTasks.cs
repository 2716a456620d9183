namespace Vorlane;

/// <summary>Begins or ends a part of the script that is skipped under some condition. Two tasks of the same class enclose such a part.</summary>
public abstract class OptionalPartTask : BaseTask
{
    [Authored] readonly bool _IsEnd;

    /// <summary>The task that ends the part which begins here. Null for a task that is an end itself.</summary>
    protected abstract OptionalPartTask? end { get; }

    /// <summary>True if a skippable part ends with this task, false if one begins here.</summary>
    public bool IsEnd => _IsEnd;

    /// <summary>
    /// At the beginning of the part, removes the whole part from the script if it is to be skipped. At its end, calls
    /// onEndReached. The script continues at once.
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
/// Encloses a part of the script that is skipped if the player has read its dialogue since last leaving the hub. If more than
/// dialogue happens in the part, it is skipped only if isShownOnce is set.
/// </summary>
public sealed class UnreadTask : OptionalPartTask
{
    [Authored(Main = true)] readonly UnreadTask? unreadEnd;
    [Authored] readonly DirectorTask? words;

    /// <summary>True if the part may be skipped although more than dialogue happens in it, because nothing later depends on that.</summary>
    [Authored] readonly bool isShownOnce;

    protected override OptionalPartTask? end => unreadEnd;
    /// <summary>Returns whether the player has read the dialogue, and nothing else in the part has to be played again.</summary>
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
/// Encloses a part of the script that is skipped unless the player's story has certain marks, which are set by earlier events.
/// Another part can be given for players without these marks.
/// </summary>
public sealed class CheckStoryMarkTask : OptionalPartTask
{
    /// <summary>
    /// Where marks are looked up. Global: in the save, which keeps them until the next playthrough. Local: among the marks of the
    /// crossroads' exits that were taken since the game was started.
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
    /// Returns whether the marks are missing. If they aren't, also removes the alternative part from the script, and forgets the
    /// marks if they are local ones.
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
