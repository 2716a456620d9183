namespace Vorlane;

/// Calls methods of scene objects one after the other; each reports when it is done.
public sealed class DirectorTask : BaseTask
{
    [Authored(Main = true)] readonly Action<DirectorTask>[] subTaskList = [];

    int _subIdx;

    public void onSubTaskComplete()
    {
        if (++_subIdx < subTaskList.Length) subTaskList[_subIdx](this);
    }
}
