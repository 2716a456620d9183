namespace Vorlane;

/// <summary>Creates all state machines, and updates the running ones late in each frame, in the order of their creation.</summary>
[ExecutionOrder(LateUpdate = -100)]
public sealed class FSMManager : Component
{
    readonly List<BaseFSM> allFSMList = [];
    int updateIndex = -1;

    /// <summary>The only manager. Created at the first access, and kept when the scene changes.</summary>
    public static FSMManager instance => App.Current.Shared<Holder>().Get();

    /// <summary>All state machines that weren't stopped, including paused ones and those that haven't started yet.</summary>
    public IReadOnlyList<BaseFSM> allFSM => allFSMList;

    /// <summary>
    /// Creates a state machine with one type of message (P), but doesn't start it. state: the first state, which start enters.
    /// globalState: a second state that is updated after the current one and also receives all messages. Null: there is none.
    /// </summary>
    public FSM<T, P> createFSM<T, P>(T owner, BaseState<T, P> state, BaseState<T, P>? globalState)
    {
        var fsm = new FSM<T, P>(owner, state, globalState);
        addNewFSMToList(fsm);
        return fsm;
    }

    /// <summary>
    /// Creates a state machine, but doesn't start it. The machine receives messages of the type P from its owner, and of the type
    /// Q from others. state: the first state, which start enters. globalState: a second state that is updated after the current
    /// one and also receives all messages. Null: there is none.
    /// </summary>
    public FSM<T, P, Q> createFSM<T, P, Q>(T owner, BaseState<T, P, Q> state, BaseState<T, P, Q>? globalState)
    {
        var fsm = new FSM<T, P, Q>(owner, state, globalState);
        addNewFSMToList(fsm);
        return fsm;
    }

    /// <summary>Adds a state machine, which is updated from now on until it is stopped. createFSM does this by itself.</summary>
    public void addNewFSMToList(BaseFSM fsm)
    {
        allFSMList.Add(fsm);
        fsm.disposeEvent += onFSMStop;
    }

    /// <summary>
    /// Removes all state machines, so that they aren't updated any more. Doesn't stop them: their current states aren't left.
    /// Called when a level's scene is left.
    /// </summary>
    public void ClearAllFSM() => allFSMList.Clear();

    /// <summary>Updates all running state machines. An exception in one of them is logged, and the others go on.</summary>
    protected override void LateUpdate()
    {
        // State machines may be added and removed during the loop, without another one being skipped.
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

    /// <summary>Keeps the only manager.</summary>
    sealed class Holder
    {
        FSMManager? ins;

        /// <summary>Returns the manager, which is created if necessary.</summary>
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
