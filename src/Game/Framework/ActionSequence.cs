namespace Vorlane;

/// Steps that run one after the other: do this, wait that long, do that.
public sealed class ActionSequence : Component
{
    readonly List<ASInstance> allSeq = [];

    /// Finished sequences are handed out again; else they go.
    public static bool reuse { get => held.Reuses; set => held.Reuses = value; }

    static Holder held => App.Current.Shared<Holder>();

    public static ASInstance create()
    {
        var manager = held;
        if (!manager.Instance.Exists())
        {
            var home = new SceneObject("ActionSequenceManager");
            App.Current.Scenes.Active.Add(home);
            manager.Instance = home.Add<ActionSequence>();
        }
        return manager.Instance.take();
    }

    ASInstance take()
    {
        var seq = reuse ? allSeq.Find(static known => known.isFinished) : null;
        if (seq is null) allSeq.Add(seq = Object.Add<ASInstance>());
        seq.begin(onSeqFinished);
        return seq;
    }

    void onSeqFinished(ASInstance seq)
    {
        if (reuse) return;
        allSeq.Remove(seq);
        seq.Destroy();
    }

    /// The scene is left: whoever waits for the end of a sequence hears of it.
    protected override void OnDestroyed()
    {
        foreach (var seq in allSeq.ToArray())
            if (!seq.isFinished) seq.stop();
    }

    sealed class Holder
    {
        public ActionSequence? Instance;
        public bool Reuses = true;
    }
}

public sealed class ASInstance : Component
{
    /// Just one of them is set. A routine of steps takes time; a function doesn't.
    readonly record struct ActionItem(Action? func, Func<IEnumerator<Wait>>? wait);

    readonly Queue<ActionItem> actionSequence = [];

    public event Action<ASInstance>? onFinished;
    public bool isFinished { get; private set; }
    public bool isRunning { get; private set; }

    int use; // counts how often it was begun or ended: the steps of an earlier one don't go on in the next

    /// Anew: whoever heard the end of the last one hears nothing of this one.
    internal void begin(Action<ASInstance> managersHandler)
    {
        clear();
        isFinished = false;
        onFinished = managersHandler;
    }

    void clear()
    {
        StopRoutines();
        actionSequence.Clear();
        use++;
    }

    public ASInstance then(Action? func) => func is null ? this : add(new(func, null));

    public ASInstance then(Wait wait) => add(new(null, () => steps(wait, 1)));

    public ASInstance then(IPending? customYield) => customYield is null ? this : then(Wait.For(customYield));

    public ASInstance then(IEnumerator<Wait>? routine) => routine is null ? this : add(new(null, () => routine));

    public ASInstance then(uint frameCount) => frameCount == 0 ? this : add(new(null, () => steps(Wait.Frame, frameCount)));

    public ASInstance then(Action<object?>? func, object? param1) => func is null ? this : then(() => func(param1));

    /// The sequence does not wait for the continuation: it is only handed on.
    public ASInstance then(Action<object?, Action>? func, object? param, Action myCallBack) =>
        func is null ? this : then(() => func(param, myCallBack));

    ASInstance add(ActionItem item)
    {
        if (isRunning) ZLog.warn("But seq is running. This may cause possible error");
        actionSequence.Enqueue(item);
        return this;
    }

    static IEnumerator<Wait> steps(Wait wait, uint times)
    {
        for (uint i = 0; i < times; i++) yield return wait;
    }

    public void run()
    {
        isRunning = true;
        finishOne();
    }

    /// Goes on with the next step.
    public void finishOne()
    {
        int mine = use;
        try
        {
            while (actionSequence.TryDequeue(out var item))
            {
                item.func?.Invoke();
                if (mine != use) return;
                if (item.wait is null) continue;
                StartRoutine(pass(item.wait()));
                return;
            }
        }
        catch (Exception fault)
        {
            App.Current.Journal.Error(StringHelper.Format("出现异常：{0}", fault));
            if (mine != use) return;
        }
        finish();
    }

    IEnumerator<Wait> pass(IEnumerator<Wait> wait)
    {
        yield return StartRoutine(wait);
        finishOne();
    }

    void finish()
    {
        (isRunning, isFinished) = (false, true);
        onFinished?.Invoke(this);
    }

    public void stop()
    {
        clear();
        finish();
    }
}
