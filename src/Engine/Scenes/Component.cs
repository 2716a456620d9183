namespace Vorlane.Engine;

/// Behaviour or looks of a scene object. Override what is needed; the frame calls nothing else.
public abstract class Component
{
    bool enabled = true, awake, isRunning;
    internal PhaseFlags RegisteredPhases;
    internal int RoutineCount;

    public SceneObject Object { get; internal set; } = null!;

    /// Off, it is not called any more; its routines go on.
    public bool Enabled
    {
        get => enabled;
        set { enabled = value; if (Object is not null) UpdateActivity(); }
    }

    public bool IsDestroyed { get; private set; }

    /// Enabled, awake and on an active object.
    public bool IsRunning => isRunning && this.Exists();

    internal int CreationIndex { get; set; }
    internal bool HasStarted { get; private set; }
    internal ComponentTraits Traits => field ??= ComponentTraits.Of(GetType());

    /// Once, inside the call that first makes the object active.
    protected virtual void Wake() { }

    /// Once, before the first update.
    protected virtual void Start() { }

    protected virtual void OnEnabled() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    protected virtual void PhysicsStep() { }
    protected virtual void Update() { }

    /// After updates and routines: clips, figures and all that shows what was decided.
    protected virtual void Animate() { }

    protected virtual void LateUpdate() { }

    /// Runs the routine to its first wait, inside this call.
    public Routine StartRoutine(IEnumerator<Wait> steps) => App.Current.Routines.Start(steps, this);

    public void StopRoutines() => App.Current.Routines.StopAll(this);

    public T? Get<T>() where T : class => Object.Get<T>();

    /// Takes effect at the end of the frame; nothing is called any more from now on.
    public void Destroy()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        App.Current.Scenes.DestroyAtEndOfFrame(this);
    }

    /// Brings the component into line with its object: wakes it, switches it on or off.
    internal void UpdateActivity()
    {
        if (IsDestroyed) return;
        App.Current.Scenes.NoteComponentChange();
        if (Object.ActiveInHierarchy && !awake)
        {
            awake = true;
            InvokeSafely(static component => component.Wake());
        }
        bool runs = awake && enabled && !IsDestroyed && Object.ActiveInHierarchy;
        if (runs == isRunning) return;
        isRunning = runs;
        if (runs)
        {
            App.Current.Phases.Add(this);
            InvokeSafely(static component => component.OnEnabled());
        }
        else InvokeSafely(static component => component.OnDisabled());
    }

    internal void StartOnce()
    {
        if (HasStarted) return;
        HasStarted = true;
        InvokeSafely(static component => component.Start());
    }

    internal void RunPhase(Phase phase)
    {
        switch (phase)
        {
            case Phase.Step: PhysicsStep(); break;
            case Phase.Update: Update(); break;
            case Phase.Animate: Animate(); break;
            case Phase.Late: LateUpdate(); break;
        }
    }

    internal void CompleteDestruction()
    {
        IsDestroyed = true;
        if (isRunning)
        {
            isRunning = false;
            InvokeSafely(static component => component.OnDisabled());
        }
        if (RoutineCount > 0) StopRoutines();
        if (!awake) return;
        awake = false;
        InvokeSafely(static component => component.OnDestroyed());
    }

    /// A fault in one component never stops the others.
    void InvokeSafely(Action<Component> call)
    {
        try
        {
            call(this);
        }
        catch (Exception fault)
        {
            App.Current.Journal.Fault(fault);
        }
    }
}
