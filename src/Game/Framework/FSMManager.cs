namespace Vorlane;

/// Makes every state machine and updates the running ones late in each frame, in the order of their making.
[FrameOrder(Late = -100)]
public sealed class FSMManager : Component
{
    readonly List<BaseFSM> _allFSMList = [];
    int _turn = -1;

    public static FSMManager instance => App.Current.Shared<Holder>().Get();

    public IReadOnlyList<BaseFSM> allFSM => _allFSMList;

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
        _allFSMList.Add(fsm);
        fsm.disposeEvent += onFSMStop;
    }

    /// At a scene change: nobody is told, nobody is updated any more.
    public void ClearAllFSM() => _allFSMList.Clear();

    /// The list may grow and shrink under way; nobody misses his turn.
    protected override void LateUpdate()
    {
        for (_turn = 0; _turn < _allFSMList.Count; _turn++)
        {
            try
            {
                _allFSMList[_turn].update();
            }
            catch (Exception fault)
            {
                App.Current.Journal.Fault(fault);
            }
        }
        _turn = -1;
    }

    void onFSMStop(BaseFSM fsm)
    {
        int index = _allFSMList.IndexOf(fsm);
        if (index < 0) return;
        if (fsm.isRunning)
        {
            ZLog.error($"{fsm}", "should stop before delete from list");
            return;
        }
        _allFSMList.RemoveAt(index);
        if (index <= _turn) _turn--;
    }

    sealed class Holder
    {
        FSMManager? _ins;

        public FSMManager Get()
        {
            if (_ins.Exists()) return _ins;
            var scenes = App.Current.Scenes;
            var home = scenes.FindByName("FSMManager") ?? new SceneObject("FSMManager");
            scenes.Keep(home);
            return _ins = home.Add<FSMManager>();
        }
    }
}
