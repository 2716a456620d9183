namespace Vorlane;

/// <summary>
/// Creates sequences of steps that run one after the other: calls, waits and routines. Reuses sequences that have finished, and
/// stops all others when the scene ends.
/// </summary>
public sealed class ActionSequence : Component
{
    readonly List<ASInstance> allSeq = [];

    /// <summary>If true, create may return a finished sequence again; if false, finished sequences are destroyed. True by default.</summary>
    public static bool reuse { get => held.Reuses; set => held.Reuses = value; }

    static Holder held => App.Current.Shared<Holder>();

    /// <summary>
    /// Returns an empty sequence. Add steps with then, and start the sequence with run. Don't use a sequence that has finished:
    /// create may return it again for other steps.
    /// </summary>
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

    /// <summary>Stops all unfinished sequences when the scene ends, so that their onFinished is raised.</summary>
    protected override void OnDestroyed()
    {
        foreach (var seq in allSeq.ToArray())
            if (!seq.isFinished) seq.stop();
    }

    /// <summary>Keeps the only ActionSequence component, and whether finished sequences are reused.</summary>
    sealed class Holder
    {
        /// <summary>
        /// The component that holds all sequences of the scene. Created with the scene's first sequence. Until then, null or the
        /// destroyed component of an earlier scene.
        /// </summary>
        public ActionSequence? Instance;

        /// <summary>True if finished sequences are used again.</summary>
        public bool Reuses = true;
    }
}

/// <summary>A sequence of steps (calls, waits and routines) that run one after the other. ActionSequence.create returns one.</summary>
public sealed class ASInstance : Component
{
    /// <summary>A step: either a function, which takes no time, or a routine.</summary>
    readonly record struct ActionItem(Action? func, Func<IEnumerator<Wait>>? wait);

    readonly Queue<ActionItem> actionSequence = [];

    /// <summary>Raised when the last step is done, and also when the sequence is stopped early or a call has thrown an exception.</summary>
    public event Action<ASInstance>? onFinished;

    /// <summary>True once all steps are done or the sequence was stopped. The sequence may then be reused for other steps.</summary>
    public bool isFinished { get; private set; }

    /// <summary>True from run until the last step is done or the sequence is stopped.</summary>
    public bool isRunning { get; private set; }

    int generation; // changes when the sequence is reused or stopped, so that a step of the previous use doesn't continue the next one

    /// <summary>Removes all steps, for the next use of the sequence. onFinishedHandler becomes the only handler of onFinished.</summary>
    internal void begin(Action<ASInstance> onFinishedHandler)
    {
        clear();
        isFinished = false;
        onFinished = onFinishedHandler;
    }

    void clear()
    {
        StopRoutines();
        actionSequence.Clear();
        generation++;
    }

    /// <summary>Adds a function as the next step. Null adds nothing.</summary>
    public ASInstance then(Action? func) => func is null ? this : add(new(func, null));

    /// <summary>Adds a wait as the next step. The step after it runs when the wait is over.</summary>
    public ASInstance then(Wait wait) => add(new(null, () => steps(wait, 1)));

    /// <summary>Adds a wait until an operation has ended. If customYield is null, adds nothing.</summary>
    public ASInstance then(IPending? customYield) => customYield is null ? this : then(Wait.For(customYield));

    /// <summary>Adds a routine as the next step. The step after it runs when the routine has ended. If routine is null, adds nothing.</summary>
    public ASInstance then(IEnumerator<Wait>? routine) => routine is null ? this : add(new(null, () => routine));

    /// <summary>Adds a wait for a number of frames. 0 adds nothing.</summary>
    public ASInstance then(uint frameCount) => frameCount == 0 ? this : add(new(null, () => steps(Wait.Frame, frameCount)));

    /// <summary>Adds a call of func with param1 as the next step. If func is null, adds nothing.</summary>
    public ASInstance then(Action<object?>? func, object? param1) => func is null ? this : then(() => func(param1));

    /// <summary>Adds the call func(param, myCallBack) as the next step. The sequence continues as soon as func returns.</summary>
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

    /// <summary>Starts the sequence. The steps before the first wait or routine are done before this method returns.</summary>
    public void run()
    {
        isRunning = true;
        finishOne();
    }

    /// <summary>
    /// Despite its name, runs all steps that are left, up to the next wait or routine. Ends the sequence if no step is left or a
    /// call throws an exception. Only the sequence itself calls this; to start a sequence, call run.
    /// </summary>
    public void finishOne()
    {
        int mine = generation;
        try
        {
            while (actionSequence.TryDequeue(out var item))
            {
                item.func?.Invoke();
                if (mine != generation) return;
                if (item.wait is null) continue;
                StartRoutine(pass(item.wait()));
                return;
            }
        }
        catch (Exception fault)
        {
            App.Current.Journal.Error(StringHelper.Format("出现异常：{0}", fault));
            if (mine != generation) return;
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

    /// <summary>Stops the running step, drops all remaining ones and raises onFinished.</summary>
    public void stop()
    {
        clear();
        finish();
    }
}
