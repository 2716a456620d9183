namespace Vorlane.Engine;

/// <summary>Base class for the behaviour and the visuals of a scene object. Override the methods that you need.</summary>
public abstract class Component
{
    bool enabled = true, awake, isRunning;

    /// <summary>
    /// For each phase of the frame, such as Update: true while the component is in the list of those that are updated in that
    /// phase.
    /// </summary>
    internal PhaseFlags RegisteredPhases;

    /// <summary>Number of unfinished routines that were started on this component.</summary>
    internal int RoutineCount;

    /// <summary>The scene object that the component belongs to.</summary>
    public SceneObject Object { get; internal set; } = null!;

    /// <summary>
    /// While false, the component isn't updated, but its routines continue. Setting it calls <see cref="OnEnabled"/> or
    /// <see cref="OnDisabled"/> at once, if its object is active.
    /// </summary>
    public bool Enabled
    {
        get => enabled;
        set { enabled = value; if (Object is not null) UpdateActivity(); }
    }

    /// <summary>
    /// True as soon as Destroy was called on the component itself. To check whether a component can still be used, call Exists():
    /// it returns false as soon as the component or its object is destroyed.
    /// </summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>True while the component is enabled, and its object and all ancestors of the object are active.</summary>
    public bool IsRunning => isRunning && this.Exists();

    /// <summary>Order of creation: of components with equal ExecutionOrder, the lower index is updated first.</summary>
    internal int CreationIndex { get; set; }

    /// <summary>True once Start was called.</summary>
    internal bool HasStarted { get; private set; }

    /// <summary>Which update methods the component's class overrides, and in which order they are called.</summary>
    internal ComponentTraits Traits => field ??= ComponentTraits.Of(GetType());

    /// <summary>Called once, as soon as the object is active for the first time, even if the component is disabled.</summary>
    protected virtual void Wake() { }

    /// <summary>Called once, before the component is updated for the first time.</summary>
    protected virtual void Start() { }

    /// <summary>Called each time the component starts to run, because it or its object was enabled.</summary>
    protected virtual void OnEnabled() { }

    /// <summary>Called each time the component stops running, also before OnDestroyed.</summary>
    protected virtual void OnDisabled() { }

    /// <summary>
    /// Called once, when the component is removed: at the end of the frame in which it or its object was destroyed, or when its
    /// scene is unloaded. Not called if <see cref="Wake"/> never was.
    /// </summary>
    protected virtual void OnDestroyed() { }

    /// <summary>Called in each physics step, before the bodies move: sixty times per second of simulation.</summary>
    protected virtual void PhysicsStep() { }

    /// <summary>Called once per frame, after the physics steps. Also called while the simulation is paused; Time.Delta is then 0.</summary>
    protected virtual void Update() { }

    /// <summary>Called once per frame, after all updates and routines. For animations that depend on what these have changed.</summary>
    protected virtual void Animate() { }

    /// <summary>Called once per frame, after Animate, for whatever depends on the final positions of other objects.</summary>
    protected virtual void LateUpdate() { }

    /// <summary>
    /// Starts a coroutine on this component and runs it up to its first yield before returning. It ends when the object is
    /// deactivated. If the object is inactive already, only logs a warning.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => App.Current.Routines.Start(steps, this);

    /// <summary>Stops all routines that were started on this component and haven't ended.</summary>
    public void StopRoutines() => App.Current.Routines.StopAll(this);

    /// <summary>Returns the first component of this type on the same object, or null.</summary>
    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Destroys the component at the end of the frame. Its updates and routines stop immediately.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        App.Current.Scenes.DestroyAtEndOfFrame(this);
    }

    /// <summary>Calls Wake, OnEnabled or OnDisabled if the state of the component or its object requires it.</summary>
    internal void UpdateActivity()
    {
        if (IsDestroyed) return;
        App.Current.Scenes.InvalidateSearches();
        if (Object.ActiveInHierarchy && !awake)
        {
            awake = true;
            InvokeSafely(static component => component.Wake());
        }
        bool shouldRun = awake && enabled && !IsDestroyed && Object.ActiveInHierarchy;
        if (shouldRun == isRunning) return;
        isRunning = shouldRun;
        if (shouldRun)
        {
            App.Current.Phases.Add(this);
            InvokeSafely(static component => component.OnEnabled());
        }
        else InvokeSafely(static component => component.OnDisabled());
    }

    /// <summary>Calls Start, unless it was called before.</summary>
    internal void StartOnce()
    {
        if (HasStarted) return;
        HasStarted = true;
        InvokeSafely(static component => component.Start());
    }

    /// <summary>Calls the component's method for this phase, such as Update.</summary>
    internal void RunPhase(Phase phase)
    {
        switch (phase)
        {
            case Phase.PhysicsStep: PhysicsStep(); break;
            case Phase.Update: Update(); break;
            case Phase.Animate: Animate(); break;
            case Phase.LateUpdate: LateUpdate(); break;
        }
    }

    /// <summary>
    /// Ends the component at once. Calls OnDisabled if it was running, and OnDestroyed if Wake was called before. Also stops its
    /// routines.
    /// </summary>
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

    // An exception in one component is logged and never stops the others.
    void InvokeSafely(Action<Component> call)
    {
        try
        {
            call(this);
        }
        catch (Exception fault)
        {
            App.Current.Journal.Exception(fault);
        }
    }
}
