namespace Vorlane;

/// <summary>Creates all state machines. Updates the running ones late in each frame, in the order of their creation.</summary>
[ExecutionOrder(Late = -100)]
public sealed class FSMManager : Component
{
    readonly List<BaseFSM> allFSMList = [];
    int updateIndex = -1;

    public static FSMManager instance => App.Current.Shared<Holder>().Get();

    public IReadOnlyList<BaseFSM> allFSM => allFSMList;

    public FSM<T, P> createFSM<T, P>(T owner, BaseState<T, P> state, BaseState<T, P>? globalState)
    {
        var fsm = new FSM<T, P>(owner, state, globalState);
        addNewFSMToList(fsm);
        return fsm;
    }

    public FSM<T, P, Q> createFSM<T, P, Q>(T owner, BaseState<T, P, Q> state, BaseState<T, P, Q>? globalState)
    {
        var fsm = new FSM<T, P, Q>(owner, state, globalState);
        addNewFSMToList(fsm);
        return fsm;
    }

    public void addNewFSMToList(BaseFSM fsm)
    {
        allFSMList.Add(fsm);
        fsm.disposeEvent += onFSMStop;
    }

    /// <summary>Removes all state machines when the scene changes. They aren't notified.</summary>
    public void ClearAllFSM() => allFSMList.Clear();

    // State machines may be added and removed during the loop, without another one being skipped.
    protected override void LateUpdate()
    {
        for (updateIndex = 0; updateIndex < allFSMList.Count; updateIndex++)
        {
            try
            {
                allFSMList[updateIndex].update();
            }
            catch (Exception fault)
            {
                App.Current.Journal.Exception(fault);
            }
        }
        updateIndex = -1;
    }

    void onFSMStop(BaseFSM fsm)
    {
        int index = allFSMList.IndexOf(fsm);
        if (index < 0) return;
        if (fsm.isRunning)
        {
            ZLog.error($"{fsm}", "should stop before delete from list");
            return;
        }
        allFSMList.RemoveAt(index);
        if (index <= updateIndex) updateIndex--;
    }

    sealed class Holder
    {
        FSMManager? ins;

        public FSMManager Get()
        {
            if (ins.Exists()) return ins;
            var scenes = App.Current.Scenes;
            var home = scenes.FindByName("FSMManager") ?? new SceneObject("FSMManager");
            scenes.MakePersistent(home);
            return ins = home.Add<FSMManager>();
        }
    }
}
